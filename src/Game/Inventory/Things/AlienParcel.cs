using GoldenApples.Config;
using GoldenApples.Controls;

namespace GoldenApples.Inventory;

/// <summary>A parcel that the player can have a look at before he takes it: it says who it is for.</summary>
public sealed class AlienParcel() : BackpackItem(ItemType.AlienParcel)
{
    public override void UpdateAimedHud(InputSystem inputSystem) => inputSystem.ThrowButtonState = ThrowButtonStates.ViewInfo;
}
