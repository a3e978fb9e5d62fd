using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>An energy cell that something still holds. Only what comes off is a thing to be taken.</summary>
/// <param name="refusal">The term of why it can't be had by hand.</param>
public class CellGrip(string refusal) : HouseThing
{
    private InventoryItemSpawner _spawner = null!;

    /// <summary>It is free.</summary>
    public event Action? OnLetGo;

    [Inject]
    public void InstallSpawner(InventoryItemSpawner spawner) => _spawner = spawner;

    /// <summary>Puts a held cell to its place.</summary>
    public static TGrip Hold<TGrip>(SceneObject place, TGrip grip)
        where TGrip : CellGrip => place.Scene.Assemble(() =>
    {
        var cell = place.Scene.PlaceModel($"models/props/{ItemType.EnergyCell}.glb", name: place.Name).Root;
        cell.Place(place.Position, place.Rotation);
        cell.Require<Body>().IsKinematic = true;
        return cell.Add(grip);
    });

    public override void UpdateHud() => InputSystem.SpecialButtonState = SpecialButtonStates.Locked;

    /// <param name="push">Its first speed.</param>
    public BackpackItem? LetGo(Vector3 push = default)
    {
        if (!Object.Active)
        {
            return null;
        }

        Object.Active = false;
        var cell = _spawner.Spawn(new InventoryItemSpawnData
        {
            itemType = ItemType.EnergyCell, uid = Object.Name, spawnPoint = Object, attribute = ItemAttribute.Story, isActive = true,
        });
        cell.WorldItem.Rigidbody?.Velocity = push;
        OnLetGo?.Invoke();
        return cell;
    }

    protected override void Use()
    {
        Sound(Clips.CanNotTake);
        Say(refusal);
    }
}

/// <summary>Buried up to its tip. It wants a shovel.</summary>
/// <param name="mound">The earth over it.</param>
public sealed class EnergyCellShovel(SceneObject mound) : CellGrip("CELL_BURIED")
{
    private ItemsHolder _itemsHolder = null!;
    private ItemsReferencesMediator _things = null!;
    private HintModel _hints = null!;

    [Inject]
    public void InstallBindings(ItemsHolder itemsHolder, ItemsReferencesMediator things, HintModel hints) =>
        (_itemsHolder, _things, _hints) = (itemsHolder, things, hints);

    public override void UpdateHud() => InputSystem.SpecialButtonState =
        _itemsHolder.CanTakeFromInventory(ItemType.Shovel) ? SpecialButtonStates.Interact : SpecialButtonStates.Locked;

    protected override void Use()
    {
        if (!_things.TakeIntoHands(_itemsHolder, ItemType.Shovel))
        {
            base.Use();
            if (Scene.OfType<BackpackItem>().FirstOrDefault(static thing => thing.ItemType == ItemType.Shovel) is { } shovel)
            {
                _hints.ShowHint(new HintSettings(shovel.Object, "hand", shovel.Object));
                _things.OnPickUpItem += Forget;
            }

            return;
        }

        Sound(Clips.Drawer);
        mound.Active = false;
        LetGo()?.WorldItem.Interact();
    }

    protected override void OnDestroy() => _things.OnPickUpItem -= Forget;

    private void Forget(BackpackItem thing)
    {
        if (thing.ItemType == ItemType.Shovel)
        {
            _hints.HideHint(thing.Object);
        }
    }
}

/// <summary>Out of reach, and loose: whatever hits it brings it down.</summary>
public sealed class EnergyCellCollisionDetection() : CellGrip("CELL_HIGH"), IContactEnter, IStunnable
{
    public void ContactEnter(in Contact contact)
    {
        if (contact.Other.Object.GetInParents<WorldItem>() is not null)
        {
            Stun(StunType.Hit);
        }
    }

    public void Stun(StunType type) => Scene.Run(async stop =>
    {
        // Not in the middle of a physics step.
        await Runtime.Waits.NextFrame(stop);
        LetGo();
    });
}

/// <summary>What machines do with the player's hands.</summary>
internal static class Tools
{
    /// <summary>Brings a tool that the player has with him into his hands, in place of whatever is there.</summary>
    /// <returns>False if he has none.</returns>
    public static bool TakeIntoHands(this ItemsReferencesMediator things, ItemsHolder itemsHolder, ItemType kind)
    {
        if (itemsHolder.TakeableItem(kind) is not { } tool)
        {
            return false;
        }

        PlayerControllerNew.Instance?.InteractSystem.TakeFromInventory(things.FindReference(tool).WorldItem);
        return true;
    }
}
