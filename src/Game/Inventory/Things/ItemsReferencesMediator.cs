using System.Numerics;
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>
/// Joins the items that the player owns with the things in the level: whatever happens to one of them happens to the other.
/// </summary>
public sealed class ItemsReferencesMediator : IInitializable
{
    private readonly Scene _scene;
    private readonly ItemsHolder _itemsHolder;
    private readonly IItemFactory _itemFactory;
    private readonly IInventoryProvider _inventoryProvider;
    private readonly KnownThings _things;
    private readonly GroundKeeper _ground;
    private readonly IWindowHandler _windowHandler;
    private readonly Localization _texts;
    private readonly GameVariant _game;
    private readonly IConfigHolder _config;

    public ItemsReferencesMediator(
        Scene scene,
        ItemsHolder itemsHolder,
        IItemFactory itemFactory,
        IInventoryProvider inventoryProvider,
        KnownThings things,
        GroundKeeper ground,
        IWindowHandler windowHandler,
        Localization texts,
        GameVariant game,
        IConfigHolder config)
    {
        (_game, _config) = (game, config);
        (_scene, _itemsHolder, _itemFactory, _inventoryProvider) = (scene, itemsHolder, itemFactory, inventoryProvider);
        (_things, _ground, _windowHandler, _texts) = (things, ground, windowHandler, texts);
    }

    /// <summary>A thing became the player's.</summary>
    public Signal<BackpackItem> OnPickUpItem { get; set; } = new();

    /// <summary>A thing is the player's no longer. At this moment it belongs to no item at all.</summary>
    public Signal<BackpackItem> OnDropItem { get; set; } = new();

    /// <summary>True once every thing of the level has its item.</summary>
    public bool IsInit { get; private set; }

    private static PlayerInteractSystem? Hands => PlayerControllerNew.Instance?.InteractSystem;

    public void Initialize() => _scene.Run(async cancel =>
    {
        if (!_scene.OfType<PlayerControllerNew>().Any())
        {
            // Nobody here has hands to take anything.
            IsInit = true;
            return;
        }

        await _scene.Runtime.Waits.Until(() => _inventoryProvider.IsInit && Hands is not null, cancel);
        var ground = _ground.Restore();
        foreach (var thing in _scene.OfType<BackpackItem>().ToArray())
        {
            Register(thing);
        }

        _ground.LayOut(ground);
        IsInit = true;
    });

    /// <summary>The item that a thing is a unit of, or null.</summary>
    public Item? GetItem(BackpackItem thing) => _itemsHolder.GetItemByUid(thing.Uid, thing.ItemType);

    /// <summary>The item that a thing is a unit of; a new one that lies in no inventory if it has none.</summary>
    public Item CreateItemWithUid(BackpackItem thing)
    {
        if (thing.Uid == "")
        {
            thing.RandomUid();
        }

        if (GetItem(thing) is { } known)
        {
            return known;
        }

        var item = _itemFactory.Create(thing.ItemType);
        item.AddUid(thing.Uid);
        return item;
    }

    /// <summary>Makes a thing known, without a word to anyone. One whose unit the player owns already goes to him.</summary>
    public void Register(BackpackItem thing)
    {
        var item = CreateItemWithUid(thing);
        _things.Add(thing);
        if (item.IsInInventory())
        {
            KnownThings.Park(thing);
        }
        else
        {
            item.AddAttribute(_game.Lent());
        }
    }

    /// <summary>Gives a thing to the player, who keeps it out of sight.</summary>
    /// <returns>False if he has no room; nothing has changed then.</returns>
    public bool AddToInventory(BackpackItem thing)
    {
        var item = CreateItemWithUid(thing);
        if (!_inventoryProvider.PlaceInInventory(item) && !(MakeRoomFor(item) && _inventoryProvider.PlaceInInventory(item)))
        {
            return false;
        }

        _things.Add(thing);
        _ground.Remove(thing);
        KnownThings.Park(thing);
        OnPickUpItem.Invoke(thing);
        return true;
    }

    /// <summary>A new thing of a kind that is the player's at once, in the chest if he has no room with him.</summary>
    public BackpackItem AddToInventory(ItemType type)
    {
        var item = _inventoryProvider.CreateItem(type);
        item.AddAttribute(_game.Lent());
        var uid = item.UId[0];
        if (!_inventoryProvider.PlaceInInventory(item))
        {
            MakeRoomFor(item);
            _inventoryProvider.Keep(item);
        }

        var thing = _things.Find(_itemsHolder.GetItemByUid(uid, type)!, uid);
        OnPickUpItem.Invoke(thing);
        return thing;
    }

    /// <summary>Takes one unit out of the inventory, whatever becomes of the thing itself.</summary>
    public TBackpackItem RemoveFromInventory<TBackpackItem>(TBackpackItem thing)
        where TBackpackItem : BackpackItem
    {
        if (GetItem(thing) is not { } item || !item.IsInInventory())
        {
            return thing;
        }

        var kept = item.ToContainer();
        item.RemoveUid(thing.Uid);
        var free = _itemFactory.Create(kept.type, kept.addData is "" ? null : kept.addData);
        try
        {
            OnDropItem.Invoke(thing);
        }
        finally
        {
            free.AddAttribute(ItemAttribute.Story | (kept.attributes & (ItemAttribute.Bought | ItemAttribute.Mission)));
            free.AddUid(thing.Uid);
        }

        return thing;
    }

    /// <summary>Uses one thing of a kind up. False if the player has none.</summary>
    public bool RemoveFromInventory(ItemType type)
    {
        if (GetItemByTypeFromInventory(type) is not { } item)
        {
            return false;
        }

        // What he holds goes first: he sees it go.
        var held = Hands?.ItemInHands?.Get<BackpackItem>();
        Destroy(held?.ItemType == type && !held.IsDestroyed ? held : FindReference(item));
        return true;
    }

    /// <summary>Uses up so many things of a kind, or none if the player has fewer.</summary>
    public bool TryRemoveItemsFromInventory(ItemType type, int count)
    {
        if (_inventoryProvider.GetInventoryItemsCount(type) < count)
        {
            return false;
        }

        for (var i = 0; i < count; i++)
        {
            RemoveFromInventory(type);
        }

        return true;
    }

    /// <summary>Takes a thing out of the game, wherever it is.</summary>
    public void Destroy(BackpackItem thing)
    {
        if (Hands is { } hands && hands.ItemInHands == thing.Object)
        {
            hands.HideItemInHands();
        }

        RemoveFromInventory(thing);
        _ground.Remove(thing);
        thing.Object.Active = false;
    }

    public bool IsConcreteItemInInventory(BackpackItem thing) => GetItem(thing)?.IsInInventory() ?? false;

    /// <summary>Lays one unit before the player's feet. Things that can't be thrown stay, unless forced.</summary>
    public void DropItem(Item item, bool forceThrow)
    {
        if ((!item.IsThrowable() && !forceThrow) || PlayerControllerNew.Instance is not { } player)
        {
            return;
        }

        var thing = player.InteractSystem.ItemInHands?.Get<BackpackItem>() is { } held && item.UId.Contains(held.Uid) ? held : FindReference(item);
        if (player.InteractSystem.ItemInHands == thing.Object)
        {
            player.InteractSystem.ThowItemNoAnim();
            return;
        }

        player.InteractSystem.DropBeforeFeet(thing.Object);
        Leave(thing);
    }

    /// <summary>The thing with an id that lies in the level or waits with the player, or null.</summary>
    public BackpackItem? FindReference(string uid) => _things.Find(uid);

    public bool ExistReference(string uid) => FindReference(uid) is not null;

    /// <summary>The thing of an item's last unit. If there is none yet, it is made and waits with the player.</summary>
    public BackpackItem FindReference(Item itemToFind) => _things.Find(itemToFind, itemToFind.UId[^1]);

    /// <summary>The first such thing in any inventory.</summary>
    public Item? GetItemByTypeFromInventory(ItemType type, Func<Item, bool>? condition = null) =>
        _itemsHolder.Items.FirstOrDefault(i => i.Type == type && i.IsInInventory() && (condition?.Invoke(i) ?? true));

    public Item[] GetItemsByTypeFromInventory(ItemType type) => [.. _itemsHolder.GetItemsInInventoryByType(type)];

    public IEnumerable<Item> GetItemsByType(ItemType type) => _itemsHolder.GetItemsByType(type);

    public Item? GetItemByTypeFromScene(ItemType type) => _itemsHolder.Items.FirstOrDefault(i => i.Type == type && !i.IsInInventory());

    /// <summary>The player reaches for a thing.</summary>
    internal bool Take(BackpackItem thing)
    {
        if (IsConcreteItemInInventory(thing))
        {
            return false;
        }

        if (!AddToInventory(thing))
        {
            _windowHandler.OpenWindow(WindowType.PopupText, _texts.Find("INVENTORY_FULL"));
            return false;
        }

        return true;
    }

    private bool MakeRoomFor(Item item)
    {
        if (_inventoryProvider.MakeRoomFor(item) is not { } spare)
        {
            return false;
        }

        _windowHandler.OpenWindow(WindowType.PopupText, _texts.Find("INVENTORY_MADE_ROOM", _texts.Find(ItemFace.Of(spare, _config.ItemsConfig).Name)));
        return true;
    }

    /// <summary>A thing was thrown or dropped: it stays where it comes to rest, until somebody takes it.</summary>
    internal void Leave(BackpackItem thing)
    {
        RemoveFromInventory(thing);
        _ground.Add(thing);
    }

    /// <summary>Takes a thing of a kind from the player, if he has one, and lays it to a place, where it stays.</summary>
    public void LayBack(ItemType type, SceneObject place)
    {
        if (GetItemByTypeFromInventory(type) is { } item)
        {
            var thing = RemoveFromInventory(FindReference(item));
            KnownThings.Free(thing, place.Position, place.Rotation);
            thing.WorldItem.Rigidbody?.IsKinematic = true;
        }
    }

    /// <summary>A thing was shot from among the player's belongings.</summary>
    internal void LetFly(BackpackItem thing, Vector3 position, Vector3 velocity)
    {
        KnownThings.Free(thing, position, Turn.LookAlong(velocity));
        thing.WorldItem.Rigidbody?.Continuous = true;
        thing.WorldItem.Rigidbody?.Velocity = velocity;
        Leave(thing);
    }

    /// <summary>A thing burst or dissolved. What the player owns isn't changed by that.</summary>
    internal void Forget(BackpackItem thing)
    {
        _things.Forget(thing);
        _ground.Remove(thing);
        if (GetItem(thing) is { } item && !item.IsInInventory())
        {
            item.RemoveUid(thing.Uid);
        }
    }
}
