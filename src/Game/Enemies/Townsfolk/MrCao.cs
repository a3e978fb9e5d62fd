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

    private IWindowHandler _windowHandler = null!;
    private PlayerZones? _visitor;

    /// <summary>Somebody has gone too far.</summary>
    public event Action? OnAngry;

    [Inject]
    public void InstallBindings(IWindowHandler windowHandler) => _windowHandler = windowHandler;

    public override void UpdateHud() =>
        InputSystem.SpecialButtonState = IsHelpless ? SpecialButtonStates.Inactive : SpecialButtonStates.Shop;

    protected override void Suffer(StunType type)
    {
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
        base.OnStart();
        _visitor = PlayerControllerNew.Instance?.Object.Get<PlayerZones>();
        _visitor?.Entered += Greet;
        InputSystem.OnMrCaoShop += Sell;
    }

    protected override void OnDestroy()
    {
        _visitor?.Entered -= Greet;
        InputSystem.OnMrCaoShop -= Sell;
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
