using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>What a button of the portal's panel wants.</summary>
public enum PortalKey
{
    CardRed = 0,
    AlienKeyActivated = 1,
    Hand = 2,
}

/// <summary>A slot of the panel for a thing, or its red button, which wants nothing but courage.</summary>
public sealed class PortalBtn(PortalKey portalKey, SceneObject holdPlace)
    : Socket(portalKey == PortalKey.CardRed ? ItemType.CardRed : ItemType.AlienKey, holdPlace)
{
    public event Action<PortalBtn>? OnActivated;

    public PortalKey PortalKey => portalKey;

    public bool IsActivated { get; private set; }

    /// <summary>A cover is in the way.</summary>
    public bool IsDisabled { get; set; }

    public void SetBtnToActivated() => IsActivated = true;

    protected override void Use()
    {
        if (IsDisabled)
        {
            return;
        }

        if (IsActivated)
        {
            Refuse();
        }
        else if (portalKey == PortalKey.Hand)
        {
            Activate();
        }
        else
        {
            base.Use();
        }
    }

    protected override bool Suits(Item item) => item.IsInInventory() && item is not AlienKeyItem { AdditionalData.isActivated: false };

    protected override void Refuse() => Say("VALVE_DENIED");

    protected override void Miss() => Say(portalKey == PortalKey.CardRed ? "YOU_NEED_RED_CARD" : "NEED_ACTIVE_KEY");

    protected override Task Work(BackpackItem thing, CancellationToken cancel)
    {
        Activate();
        return Task.CompletedTask;
    }

    private void Activate()
    {
        IsActivated = true;
        OnActivated?.Invoke(this);
    }
}

/// <summary>Remembers that the portal is open; for once, "locked" means just that.</summary>
public sealed class PortalAlienSaveComponent(int index) : SaveComponentBase(index, isLock: false);

/// <summary>The moving parts and lamps of the portal and its panel.</summary>
public sealed record PortalParts
{
    /// <summary>Swirls between the clamps; nobody is taken anywhere without it.</summary>
    public required SceneObject Effect { get; init; }

    /// <summary>Steps that rise out of the floor, and how far.</summary>
    public required SceneObject Ladder { get; init; }

    /// <summary>They let go of the ring once they have their key.</summary>
    public required IReadOnlyList<SceneObject> Clamps { get; init; }

    /// <summary>Its hinge is behind the red button.</summary>
    public required SceneObject Glass { get; init; }

    public required SceneObject CardMonitor { get; init; }

    public required SceneObject KeyMonitor { get; init; }

    public required IReadOnlyList<SceneObject> AlarmLamps { get; init; }
}

/// <summary>
/// The panel before the portal. With the red card its steps come up, with the charged alien key its clamps open; with both the
/// red button is free. Whoever presses that wakes the whole cellar.
/// </summary>
public sealed class PortalPanelController(PortalBtn card, PortalBtn alienKey, PortalBtn button, PortalParts parts, PortalAlienSaveComponent save)
    : Component
{
    private const float StepsRise = 0.8f;
    private const float ClampTurn = 55;

    private IAudioSystem _audioSystem = null!;

    /// <summary>The player has opened it just now.</summary>
    public event Action? OnPortalActivated;

    public bool IsCardRedSetup => card.IsActivated || card.Held is not null;

    public bool IsAlienKeySetup => alienKey.IsActivated || alienKey.Held is not null;

    public bool IsPortalActivated => save.IsLock;

    public PortalBtn RedButton => button;

    private Tweener Tweens => Runtime.Find<Tweener>()!;

    [Inject]
    public void InstallBindings(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    protected override void OnStart()
    {
        (button.IsDisabled, parts.Effect.Active) = (true, IsPortalActivated);
        parts.CardMonitor.Light(IsPortalActivated);
        parts.KeyMonitor.Light(IsPortalActivated);
        Warn(IsPortalActivated);
        card.OnActivated += _ => Receive(parts.CardMonitor, RaiseSteps);
        alienKey.OnActivated += _ => Receive(parts.KeyMonitor, OpenClamps);
        button.OnActivated += _ => Run(Press);
        if (IsPortalActivated)
        {
            // It stands open as it was left; the alarm has long given up.
            RaiseSteps(0);
            OpenClamps(0);
            OpenGlass(0);
            Array.ForEach([card, alienKey, button], static b => b.SetBtnToActivated());
        }
    }

    private void Receive(SceneObject monitor, Action<float> show)
    {
        _audioSystem.PlaySound3DAtTransform(Clips.AlienLock, monitor);
        monitor.Light(true);
        show(1.6f);
        if (card.IsActivated && alienKey.IsActivated)
        {
            OpenGlass(1);
            Run(async cancel =>
            {
                await Runtime.Waits.Seconds(1, cancel);
                button.IsDisabled = false;
                button.Object.Beckon(true);
            });
        }
    }

    private async Task Press(CancellationToken cancel)
    {
        button.Object.Beckon(false);
        _audioSystem.PlaySound3DAtTransform(Clips.BasementActivatePortalButton, button.Object);
        parts.Effect.Active = true;
        await Tweens.Move(button.Object, button.Object.Position - new Vector3(0, 0.1f, 0), 1).Done(cancel);
        save.Write(true);
        _audioSystem.PlaySound(Clips.BasementAlarm);
        Warn(true);
        OnPortalActivated?.Invoke();
    }

    private void Warn(bool isOn)
    {
        foreach (var lamp in parts.AlarmLamps)
        {
            lamp.Active = isOn;
        }
    }

    private void RaiseSteps(float seconds) => Move(parts.Ladder, new Vector3(0, StepsRise, 0), seconds);

    private void OpenClamps(float seconds)
    {
        foreach (var clamp in parts.Clamps)
        {
            Tilt(clamp, ClampTurn, seconds);
        }
    }

    private void OpenGlass(float seconds) => Tilt(parts.Glass, -100, seconds);

    private void Move(SceneObject part, Vector3 by, float seconds)
    {
        // It lifts whoever stands there already.
        _ = part.Get<Body>() ?? part.Add(new Body { IsKinematic = true });
        if (seconds == 0)
        {
            part.Position += by;
        }
        else
        {
            _ = Tweens.Move(part, part.Position + by, seconds).Ease(Ease.InOutSine);
        }
    }

    private void Tilt(SceneObject part, float angle, float seconds)
    {
        if (seconds == 0)
        {
            part.LocalRotation *= Turn.Euler(angle, 0, 0);
        }
        else
        {
            _ = Tweens.TurnBy(part, new Vector3(angle, 0, 0), seconds).Ease(Ease.InOutSine);
        }
    }
}

/// <summary>A drawing on the wall that shows how the portal is started.</summary>
public sealed class SchemaActivationPortalCaller : HouseThing
{
    protected override void Use() => OpenWindow(Common.WindowType.SchemaPortalActivation, this);
}
