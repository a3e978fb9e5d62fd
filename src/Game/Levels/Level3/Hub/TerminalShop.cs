/*
 * Opens the shop window on its apples panel when used, except in Ghost mode, where using it does
 * nothing.
 */
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Economy;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>Mr Cao delivers everywhere. Who plays as a ghost has no purse.</summary>
public sealed class TerminalShop : HouseThing
{
    private DifficultyDataHolder _difficulty = null!;

    [Inject]
    public void InstallBindings(DifficultyDataHolder difficulty) => _difficulty = difficulty;

    public override void UpdateHud() => InputSystem.SpecialButtonState = SpecialButtonStates.Shop;

    protected override void Use()
    {
        if (_difficulty.GetCurrentDifficultyMode != DifficultyMode.Ghost)
        {
            AudioSystem.PlaySound(Clips.ShopClick);
            OpenWindow(WindowType.Shop, ShopPanel.Apples);
        }
    }

    /// <summary>
    /// The event is reached through the type, not an instance, so it would go on calling a disabled
    /// terminal. Subscribing here and unsubscribing in OnDisable must stay paired, or one press
    /// would count twice.
    /// </summary>
    protected override void OnEnable() => InputSystem.OnTerminalShop += Interact;

    protected override void OnDisable() => InputSystem.OnTerminalShop -= Interact;
}
