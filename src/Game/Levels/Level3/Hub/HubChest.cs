using System.Numerics;
using Engine;
using Engine.Tweens;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>
/// Keeps what somebody took from the sleeping player's pockets, and the electronic card on top. It stays locked until the
/// tablet is out of its stand.
/// </summary>
public sealed class ChestInventoryController(SceneObject lid) : HouseThing, IChest
{
    private const float OpenAngle = -75;
    private const float Seconds = 0.8f;

    private IInventoryProvider _inventory = null!;
    private ItemsHolder _items = null!;
    private IMap _map = null!;
    private Tweener _tweens = null!;
    private Quaternion _closed;

    public bool IsLocked { get; set; } = true;

    [Inject]
    public void InstallBindings(IInventoryProvider inventory, ItemsHolder items, IMap map, Tweener tweens) =>
        (_inventory, _items, _map, _tweens) = (inventory, items, map, tweens);

    public override void UpdateHud() =>
        InputSystem.SpecialButtonState = IsLocked ? SpecialButtonStates.Locked : SpecialButtonStates.Interact;

    public void AnimateOpen() => Turn(OpenAngle, Clips.HubChestOpen);

    public void AnimateClose() => Turn(0, Clips.HubChestClose);

    protected override void Use()
    {
        if (IsLocked)
        {
            Sound(Clips.BasementDoorLocked);
            Say("HUB_CHEST_LOCKED");
        }
        else
        {
            OpenWindow(WindowType.ChestView, new ChestContractor.OpenData(this));
        }
    }

    protected override void OnCreate() => _closed = lid.LocalRotation;

    protected override void OnStart() => Run(async stop =>
    {
        await Runtime.Waits.Until(() => _inventory.IsInit, stop);
        if (!_items.IsInInventory(ItemType.ElectronicCard))
        {
            Collect();
        }
    });

    /// <summary>The card comes first, then the belt, then the backpack, then what was in the chest before.</summary>
    private void Collect()
    {
        var before = _items.GetItems(static i => i.ContainsInInventory(InventoryType.Chest)).OrderBy(static i => i.Coord.x).ToList();
        before.ForEach(_map.TryRemoveFromMap);
        var card = _inventory.CreateItem(ItemType.ElectronicCard);
        // Without it there is no way out, so it can't be thrown away.
        card.AddAttribute(ItemAttribute.Story | ItemAttribute.Special);
        _inventory.PlaceInInventory(card, InventoryType.Chest);
        _inventory.MoveInventoryItems(InventoryType.Belt, InventoryType.Chest);
        _inventory.MoveInventoryItems(InventoryType.Backpack, InventoryType.Chest);
        before.ForEach(item => _inventory.PlaceInInventory(item, InventoryType.Chest));
    }

    // The game waits while the window is open.
    private void Turn(float angle, Clips sound)
    {
        Sound(sound);
        _tweens.KillAllOf(lid);
        _ = _tweens.RotateLocal(lid, _closed * Engine.Turn.Euler(angle, 0, 0), Seconds).Ease(Ease.OutBack).RealTime();
    }
}
