using System.Numerics;
using System.Text.Json.Serialization;
using Engine;
using GoldenApples.Config;

namespace GoldenApples.Inventory;

/// <summary>One thing to be laid into a level.</summary>
public struct InventoryItemSpawnData
{
    public ItemType itemType;

    /// <summary>The same in every run, so that the thing is known again wherever it is by then.</summary>
    public string uid;

    /// <summary>Wins over <see cref="position"/> and <see cref="rotation"/>.</summary>
    [JsonIgnore]
    public SceneObject? spawnPoint;

    /// <summary>The name of the object that it becomes a part of, or empty.</summary>
    public string parent;
    public Vector3 position;

    /// <summary>In degrees.</summary>
    public Vector3 rotation;
    public ItemAttribute attribute;

    /// <summary>What makes it different from others of its kind, as its record; null for what is configured.</summary>
    [JsonIgnore]
    public object? additionalData;
    public bool isActive;
    public bool isKinematic;
}

/// <summary>A list of things as a configuration text has it.</summary>
public struct LevelInventoryItemsData
{
    public InventoryItemSpawnData[] items;
}

/// <summary>Lays things into the level. One that the player has, or has left somewhere, stays there.</summary>
public sealed class InventoryItemSpawner(Scene scene, ItemsReferencesMediator mediator, ItemBodies bodies, IItemFactory items, IConfigHolder configHolder)
{
    public BackpackItem Spawn(InventoryItemSpawnData data)
    {
        if (mediator.FindReference(data.uid) is { } known)
        {
            mediator.GetItem(known)?.AddAttribute(data.attribute);
            return known;
        }

        var thing = data.additionalData is null ? bodies.Make(data.itemType) : MakeSpecial(data);
        thing.SetItemUId(data.uid);
        thing.Object.SetParent(FindParent(data.parent), keepWorldPose: false);
        thing.Object.Place(data.spawnPoint?.Position ?? data.position, data.spawnPoint?.Rotation ?? Turn.Euler(data.rotation));
        thing.WorldItem.SetHome(thing.Object.Position);
        thing.WorldItem.Rigidbody?.IsKinematic = data.isKinematic;
        thing.Object.Active = data.isActive;
        mediator.Register(thing);
        mediator.GetItem(thing)!.AddAttribute(data.attribute);
        return thing;
    }

    private BackpackItem MakeSpecial(InventoryItemSpawnData data)
    {
        var item = items.Create(data.itemType, data.additionalData);
        item.AddUid(data.uid);
        return bodies.Make(item);
    }

    /// <summary>Lays out the list of a configuration text.</summary>
    public void SpawnLevelItems(string text)
    {
        foreach (var data in configHolder.Load<LevelInventoryItemsData>(text).items ?? [])
        {
            Spawn(data with { attribute = ItemAttribute.Story });
        }
    }

    /// <summary>A thing whose place isn't there is better off without one than not there itself.</summary>
    private SceneObject? FindParent(string? name)
    {
        if (string.IsNullOrEmpty(name))
        {
            return null;
        }

        var parent = scene.Find(name);
        if (parent is null)
        {
            scene.Runtime.Log.Error("Cannot find: " + name);
        }

        return parent;
    }
}
