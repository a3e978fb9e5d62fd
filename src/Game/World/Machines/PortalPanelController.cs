using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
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

    public override void UpdateHud() =>
        InputSystem.SpecialButtonState = IsDisabled ? SpecialButtonStates.Locked : SpecialButtonStates.Interact;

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

    protected override async Task Work(BackpackItem thing, CancellationToken cancel)
    {
        await Runtime.Waits.Seconds(1, cancel);
        Activate();
    }

    /// <summary>It goes on from where the player stopped.</summary>
    protected override void Recall(BackpackItem left)
    {
        (Held, left.WorldItem.Enabled) = (left, false);
        Run(async cancel =>
        {
            // The panel may begin after its slots.
            await Runtime.Waits.NextFrame(cancel);
            if (!IsActivated)
            {
                Activate();
            }
        });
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

    /// <summary>Steps that rise out of the floor.</summary>
    public required SceneObject Ladder { get; init; }

    /// <summary>They let go of the ring once they have their key.</summary>
    public required IReadOnlyList<SceneObject> Clamps { get; init; }

    /// <summary>Its hinge is behind the red button.</summary>
    public required SceneObject Glass { get; init; }

    public required IReadOnlyList<SceneObject> CardLights { get; init; }

    public required IReadOnlyList<SceneObject> KeyLights { get; init; }

    /// <summary>They flash once the button was pressed.</summary>
    public required IReadOnlyList<SceneObject> AlarmLamps { get; init; }
}

/// <summary>
/// The panel before the portal. With the red card its steps come up, with the charged alien key its clamps open; with both the
/// red button is free. Whoever presses that wakes the whole cellar.
/// </summary>
public sealed class PortalPanelController(PortalBtn card, PortalBtn alienKey, PortalBtn button, PortalParts parts, PortalAlienSaveComponent save)
    : Component, IFrame
{
    private const float StepsRise = 0.8f;
    private const float ClampWay = 0.35f;
    private const float GlassTurn = -105;
    private const float SwirlSpeed = 70;

    private const int AlarmFlashes = 40;

    private static readonly Color _alarm = Color.Hex("#ff3524");
    private static readonly Color _alarmLow = Color.Hex("#5a1a10");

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

    /// <summary>The next visit finds it shut.</summary>
    public void Close() => save.Write(false);

    public void Frame(float seconds)
    {
        if (parts.Effect.Active)
        {
            parts.Effect.LocalRotation *= Turn.Euler(0, 0, SwirlSpeed * seconds);
        }
    }

    protected override void OnStart()
    {
        (button.IsDisabled, parts.Effect.Active) = (true, IsPortalActivated);
        Light(parts.CardLights, IsPortalActivated);
        Light(parts.KeyLights, IsPortalActivated);
        Light(parts.AlarmLamps, isOn: false);
        card.OnActivated += _ => Receive(parts.CardLights, RaiseSteps);
        alienKey.OnActivated += _ => Receive(parts.KeyLights, OpenClamps);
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

    private static void Light(IReadOnlyList<SceneObject> lamps, bool isOn)
    {
        foreach (var lamp in lamps)
        {
            lamp.Light(isOn);
        }
    }

    private void Receive(IReadOnlyList<SceneObject> lights, Action<float> show)
    {
        _audioSystem.PlaySound3DAtTransform(Clips.AlienLock, lights[0]);
        Light(lights, isOn: true);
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
        OnPortalActivated?.Invoke();
        for (var flash = 0; flash < AlarmFlashes; flash++)
        {
            foreach (var lamp in parts.AlarmLamps)
            {
                lamp.Look().Tint = flash % 2 == 0 ? _alarm : _alarmLow;
            }

            await Runtime.Waits.Seconds(0.4f, cancel);
        }
    }

    private void RaiseSteps(float seconds) => Move(parts.Ladder, new Vector3(0, StepsRise, 0), seconds);

    private void OpenClamps(float seconds)
    {
        foreach (var clamp in parts.Clamps)
        {
            Move(clamp, Vector3.Normalize(clamp.Position - parts.Effect.Position) * ClampWay, seconds);
        }
    }

    private void OpenGlass(float seconds)
    {
        if (seconds == 0)
        {
            parts.Glass.LocalRotation *= Turn.Euler(GlassTurn, 0, 0);
        }
        else
        {
            _ = Tweens.TurnBy(parts.Glass, new Vector3(GlassTurn, 0, 0), seconds).Ease(Ease.InOutSine);
        }
    }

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
}

/// <summary>A drawing on the wall that shows how the portal is started.</summary>
public sealed class SchemaActivationPortalCaller : HouseThing
{
    protected override void Use() => OpenWindow(Common.WindowType.SchemaPortalActivation, this);
}
