using Engine;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A lock from far away. It wants a card, but a strong shock makes it forget why.</summary>
public sealed class LockAlien(int index, string description) : KeyLock(index, description), IStunnable
{
    /// <summary>A shock opens it, too.</summary>
    public bool ShockerLock { get; init; }

    protected override string LockedMessageKey => AimedShocker is { NeedsBattery: true } && !HasKey() ? "NO_BATTERIES" : base.LockedMessageKey;

    private Shocker? AimedShocker => ShockerLock ? PlayerControllerNew.Instance?.InteractSystem.ItemInHands?.Get<Shocker>() : null;

    /// <summary>Whoever points a shocker at it means to shoot, if he can.</summary>
    public override void UpdateHud()
    {
        if (AimedShocker is { NeedsBattery: false } shocker)
        {
            shocker.UpdateHud(InputSystem);
        }
        else
        {
            base.UpdateHud();
        }
    }

    public void Stun(StunType type)
    {
        if (ShockerLock && IsLocked && type == StunType.Shocked)
        {
            Unlock();
        }
    }

    // It sits on the leaf and swings with it.
    protected override void OnCreate()
    {
        Object.SetParent(Door?.Object);
        base.OnCreate();
    }

    protected override async Task ComeOff(CancellationToken cancel)
    {
        Sound(Clips.AlienLock);
        var look = Object.Look();
        for (var blink = 0; blink < 4; blink++)
        {
            look.Shine = blink % 2 == 0 ? Color.Hex("#38ffd0") : Color.Black;
            await Runtime.Waits.Seconds(0.16f, cancel);
        }

        await Runtime.Find<Tweener>()!.TurnBy(Object, new(0, 0, 120), 0.5f).Ease(Ease.InOutBack).Done(cancel);
        StandOpen();
    }

    protected override void StandLocked()
    {
        base.StandLocked();
        Object.Look().Saturation = 1;
    }

    protected override void StandOpen()
    {
        (Object.Look().Saturation, Object.Look().Shine) = (0.15f, Color.Black);
        Object.Get<Collider>()?.Enabled = false;
    }
}
