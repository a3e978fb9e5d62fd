/*
 * Runs a shopkeeper on top of Npc: he greets visitors, opens the shop window, and calls the police
 * when he is hurt or carried off. OnStart notes where his stall is, and Land brings him back there
 * after a throw. The shop input goes through Sell, which refuses while he is helpless. OnStart and
 * OnDestroy pair the subscriptions to the visitor's zones and to the static input event.
 */
using System.Numerics;
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Enemies;

/// <summary>Sells golden apples at his stall, and takes no nonsense from anybody.</summary>
public sealed class MrCao(NpcCharacter character) : Npc(character)
{
    public const string GreetingZone = "Greeting";

    private const float StallWidth = 1;
    private const float LongestAbsence = 10;

    private IWindowHandler _windowHandler = null!;
    private (Vector3 Position, Quaternion Rotation) _stall;
    private PlayerZones? _visitor;

    /// <summary>Somebody has gone too far.</summary>
    public event Action? OnAngry;

    [Inject]
    public void InstallBindings(IWindowHandler windowHandler) => _windowHandler = windowHandler;

    public override void UpdateHud() =>
        InputSystem.SpecialButtonState = IsHelpless ? SpecialButtonStates.Inactive : SpecialButtonStates.Shop;

    protected override void Suffer(StunType type)
    {
        // Gesture keeps his mood at Idle, where base.Suffer would make him angry for 5 seconds.
        // Freezing and shocking still go there.
        if (type == StunType.Hit)
        {
            // A dart, on his best apron!
            Say(Character.AngryVoice);
            Gesture("Disbelief");
        }
        else
        {
            base.Suffer(type);
        }

        CallPolice();
    }

    protected override void Struck()
    {
        base.Struck();
        CallPolice();
    }

    /// <summary>Nobody sees him walk, but his shop is never shut for long.</summary>
    protected override async Task Land(CancellationToken stop)
    {
        if (Vector3.Distance(Object.Position, _stall.Position) < StallWidth)
        {
            return;
        }

        CallPolice();
        Say(Character.AngryVoice);
        await Runtime.Waits.Seconds(Skin.Play("Angry", 0.25f), stop);
        Skin.Play(Character.IdleClip, 0.4f);
        var latest = Runtime.Clock.Game + LongestAbsence;
        // His mood is still Thrown here, so Sell refuses until he is back. He moves once both
        // places are out of view, or after 10 seconds even if the player looks on.
        await Runtime.Waits.Until(() => (!IsSeen(Object.Position) && !IsSeen(_stall.Position)) || Runtime.Clock.Game > latest, stop);
        Object.Place(_stall.Position, _stall.Rotation);
    }

    /// <summary>Opens his shop. Who plays as a ghost has no purse.</summary>
    protected override void Use()
    {
        base.Use();
        if (Difficulty.GetCurrentDifficultyMode != DifficultyMode.Ghost)
        {
            _windowHandler.OpenWindow(WindowType.Shop, ShopPanel.Apples);
        }
    }

    protected override void OnStart()
    {
        _stall = (Object.Position, Object.Rotation);
        base.OnStart();
        // Kept in a field so that OnDestroy unsubscribes from the same object, even if the
        // player's instance has changed by then.
        _visitor = PlayerControllerNew.Instance?.Object.Get<PlayerZones>();
        _visitor?.Entered += Greet;
        InputSystem.OnMrCaoShop += Sell;
    }

    protected override void OnDestroy()
    {
        _visitor?.Entered -= Greet;
        InputSystem.OnMrCaoShop -= Sell;
    }

    private static bool IsSeen(Vector3 place)
    {
        const float corner = 0.5f;
        // For a unit Forward, a dot product over 0.5 means less than 60 degrees off the line of
        // view. Walls and distance don't count, and with no player nothing is seen.
        return PlayerControllerNew.Instance?.Eyes is { } eyes && Vector3.Dot(eyes.Forward, Vector3.Normalize(place - eyes.Position)) > corner;
    }

    private void Sell()
    {
        if (!IsHelpless)
        {
            Interact();
        }
    }

    private void CallPolice()
    {
        // Listeners hear of it on every difficulty; only the policeman depends on the setting.
        OnAngry?.Invoke();
        if (Difficulty.GetCurrentDifficultySettings.aggroPolicemanProtectCao)
        {
            Policeman.Current?.Protect();
        }
    }

    private void Greet(SceneObject zone)
    {
        if (zone.Tag == GreetingZone && !IsHelpless)
        {
            Say("MrCaoGreeting");
            Gesture("Greed");
        }
    }
}
