using Engine;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Player;

namespace GoldenApples.Enemies;

/// <summary>Sells golden apples at his stall, and takes no nonsense from anybody.</summary>
public sealed class MrCao(NpcCharacter character) : Npc(character)
{
    public const string GreetingZone = "Greeting";

    private PlayerZones? _visitor;

    public override void UpdateHud()
    {
        if (!IsHelpless)
        {
            InputSystem.SpecialButtonState = SpecialButtonStates.Shop;
        }
    }

    public override void Stun(StunType type)
    {
        base.Stun(type);
        if (Difficulty.GetCurrentDifficultySettings.aggroPolicemanProtectCao)
        {
            Policeman.Current?.Protect();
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

    private void Greet(SceneObject zone)
    {
        if (zone.Tag == GreetingZone && !IsHelpless)
        {
            Say("MrCaoGreeting");
            Gesture("Greet");
        }
    }
}
