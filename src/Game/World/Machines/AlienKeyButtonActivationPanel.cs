using System.Numerics;
using Engine;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A laboratory desk that charges the alien key, if somebody pulls its joystick.</summary>
/// <param name="holdPlace">The cradle for the key.</param>
/// <param name="lights">Green once the key is charged.</param>
public sealed class AlienKeyButtonActivationPanel(SceneObject holdPlace, SceneObject joystick, SceneObject lights)
    : Socket(ItemType.AlienKey, holdPlace)
{
    private const float JoystickWay = 25;

    private AchievementEvent _achievementEvent = null!;
    private ItemsReferencesMediator _things = null!;
    private bool _isAlreadyUsed;
    private bool _isReady;
    private bool _joystickLowered;

    public event Action? OnAlienKeyActivated;

    /// <summary>A key is in it, or on its way in, and not taken out again.</summary>
    public bool IsKeySetup => Held is not null;

    [Inject]
    public void InstallBindings(AchievementEvent achievementEvent, ItemsReferencesMediator things) =>
        (_achievementEvent, _things) = (achievementEvent, things);

    /// <summary>Charges the key that lies in it.</summary>
    public void LowerTheJoystick() => _joystickLowered |= _isReady;

    protected override void OnStart()
    {
        lights.Signal(false);
        base.OnStart();
    }

    protected override bool Suits(Item item) => item.IsInInventory() && item is AlienKeyItem { AdditionalData.isActivated: false };

    protected override void Refuse() => Say("VALVE_DENIED");

    protected override void Miss()
    {
        if (_isAlreadyUsed)
        {
            Refuse();
            return;
        }

        Sound(Clips.BasementDoorLocked);
        Say("NEED_KEY");
    }

    /// <summary>A key that isn't charged yet still waits for the joystick.</summary>
    protected override void Recall(BackpackItem left)
    {
        if (left is AlienKey { isActivated: true })
        {
            lights.Signal(true);
            base.Recall(left);
        }
        else
        {
            Hold(left);
            Run(cancel => Work(left, cancel));
        }
    }

    protected override async Task Work(BackpackItem thing, CancellationToken cancel)
    {
        (_isReady, _joystickLowered) = (true, false);
        joystick.Beckon(true);
        await Runtime.Waits.Until(() => _joystickLowered, cancel);
        (_isReady, _isAlreadyUsed) = (false, true);
        joystick.Beckon(false);
        Sound(Clips.BasementJoystickSound);
        await Runtime.Find<Tweener>()!.TurnBy(joystick, new Vector3(JoystickWay, 0, 0), 1).Done(cancel);
        ((AlienKeyItem)_things.GetItem(thing)!).SetActivated();
        Remember(thing);
        lights.Signal(true);
        Say("KEY_ACTIVATED");
        Release();
        _achievementEvent.Publish(AchievementKeys.AlienKeyPowered, false);
        OnAlienKeyActivated?.Invoke();
        await Runtime.Find<Tweener>()!.TurnBy(joystick, new Vector3(-JoystickWay, 0, 0), 1).Done(cancel);
    }
}

/// <summary>The lever of that desk.</summary>
public sealed class AlienPanelJoystick(AlienKeyButtonActivationPanel panel) : Usable
{
    protected override void Use() => panel.LowerTheJoystick();
}
