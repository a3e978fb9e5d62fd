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

    /// <summary>How a configuration text gives its <see cref="spawnPoint"/>: the name of a marker, or empty.</summary>
    public string place;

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
    public bool isQuestObject;
}

/// <summary>Makes the part by which quests know a thing. Bound where there are quests.</summary>
public sealed record QuestMark(Func<Component> Make);

/// <summary>A list of things as a configuration text has it.</summary>
public struct LevelInventoryItemsData
{
    public InventoryItemSpawnData[] items;
}

/// <summary>Lays things into the level. One that the player has, or has left somewhere, stays there.</summary>
public sealed class InventoryItemSpawner(
    Scene scene, ItemsReferencesMediator mediator, ItemBodies bodies, IItemFactory items, IConfigHolder configHolder, QuestMark? questMark = null)
{
    private const string ListsFolder = "LevelItems/";

    public BackpackItem Spawn(InventoryItemSpawnData data)
    {
        if (mediator.FindReference(data.uid) is { } known)
        {
            return Populate(known, data);
        }

        var thing = data.additionalData is null ? bodies.Make(data.itemType) : MakeSpecial(data);
        thing.SetItemUId(data.uid);
        // A thing whose parent isn't there is better off without one than not there itself.
        thing.Object.SetParent(Find(data.parent), keepWorldPose: false);
        thing.Object.Place(data.spawnPoint?.Position ?? data.position, data.spawnPoint?.Rotation ?? Turn.Euler(data.rotation));
        thing.WorldItem.SetHome(thing.Object.Position);
        thing.WorldItem.Rigidbody?.IsKinematic = data.isKinematic;
        thing.Object.Active = data.isActive;
        mediator.Register(thing);
        return Populate(thing, data);
    }

    /// <summary>Lays out the list of a configuration text.</summary>
    /// <param name="change">Has its say on every thing before it is laid.</param>
    public void SpawnLevelItems(string text, Func<InventoryItemSpawnData, InventoryItemSpawnData> change)
    {
        foreach (var data in LoadLevelItems(text))
        {
            Spawn(change(data));
        }
    }

    /// <summary>The list of a configuration text, ready to be laid. What makes no sense there is logged and left out.</summary>
    public List<InventoryItemSpawnData> LoadLevelItems(string text)
    {
        List<InventoryItemSpawnData> list = [];
        foreach (var data in configHolder.Load<LevelInventoryItemsData>(ListsFolder + text).items ?? [])
        {
            var point = Find(data.place);
            if (data.itemType == ItemType.None || !Enum.IsDefined(data.itemType) || string.IsNullOrEmpty(data.uid))
            {
                scene.Runtime.Log.Error($"'{text}' has a thing without a kind or an id: {data.itemType} '{data.uid}'");
            }
            else if (point is not null || string.IsNullOrEmpty(data.place))
            {
                list.Add(data with { spawnPoint = point, attribute = ItemAttribute.Story });
            }
        }

        return list;
    }

    private BackpackItem Populate(BackpackItem thing, InventoryItemSpawnData data)
    {
        mediator.GetItem(thing)?.AddAttribute(data.attribute);
        if (data.isQuestObject && questMark is not null)
        {
            thing.QuestMark ??= thing.Object.Add(questMark.Make());
        }

        return thing;
    }

    private BackpackItem MakeSpecial(InventoryItemSpawnData data)
    {
        var item = items.Create(data.itemType, data.additionalData);
        item.AddUid(data.uid);
        return bodies.Make(item);
    }

    private SceneObject? Find(string? name)
    {
        if (string.IsNullOrEmpty(name))
        {
            return null;
        }

        var found = scene.Find(name);
        if (found is null)
        {
            scene.Runtime.Log.Error("Cannot find: " + name);
        }

        return found;
    }
}
