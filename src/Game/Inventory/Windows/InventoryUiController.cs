/*
 * Holds what the inventory windows share: choosing, moving, dropping and refusing items. Init
 * hands the view its callbacks, and Open holds the game, forgets the last choice and listens for
 * changes. The handlers ask the inventory to act and leave the redrawing to Update, which runs
 * when a change is heard. A window supplies PlaceElsewhere and may extend Update and DropItem.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>What the windows of the inventories need besides their view.</summary>
public sealed record InventoryWindowParts(
    InventoryDependencyHolder Inventory,
    ItemsReferencesMediator Mediator,
    HeldThings Held,
    IConfigHolder ConfigHolder,
    IAudioSystem AudioSystem,
    TimeManager Time,
    Localization Texts,
    Clock Clock);

/// <summary>Lets the player put his things in order. The game waits meanwhile.</summary>
public abstract class InventoryUiController<TView>(TView view, IWindowHandler windowHandler, InventoryWindowParts parts)
    : Contractor.Controller<TView>(view, windowHandler)
    where TView : ScenarioViewPoolObject, IWindowView, IInventoryView
{
    private const float DoubleClick = 0.4f;

    private (Item? Item, double Time) _lastClick;

    protected InventoryDependencyHolder Inventory => parts.Inventory;

    protected InventoryWindowParts Parts => parts;

    protected Item? Chosen { get; private set; }

    public override void Init()
    {
        ConcreteView.ItemClicked = ItemClicked;
        ConcreteView.ItemMoved = MoveItem;
        ConcreteView.ItemDropped = DropItem;
        Update();
    }

    public override void Open(object? openData)
    {
        parts.AudioSystem.PlaySound(Clips.ShowBigWindow);
        // The hold is handed to UntilClosed, so that the game goes on again when the window
        // closes.
        UntilClosed(parts.Time.HoldGame());
        (Chosen, _lastClick) = (null, default);
        Hear(Inventory.InventoryDataHolder.Changed, Update);
        Hear(parts.Held.Changed, Update);
        Update();
    }

    /// <summary>Where a thing goes that is clicked twice.</summary>
    protected abstract bool PlaceElsewhere(Item item);

    protected virtual void Update()
    {
        foreach (var type in ConcreteView.Shown)
        {
            // Cells are made before UpdateItems fills them; the other way round, new ones would
            // stay empty.
            ConcreteView.BuildSlots(type, Inventory.InventoryMapper.GetInventorySlots(type));
        }

        ConcreteView.UpdateItems(Inventory.ItemsHolder, parts.ConfigHolder.ItemsConfig);
    }

    protected virtual void DropItem(Item item)
    {
        if (!item.IsThrowable())
        {
            Refuse(item, "ITEM_KEEP");
            return;
        }

        parts.AudioSystem.PlaySound(Clips.ThrowOut);
        parts.Mediator.DropItem(item, forceThrow: false);
    }

    /// <summary>Puts a thing into any free place of an inventory, and says so if there is none.</summary>
    protected void Place(Item item, Func<Item, bool> place)
    {
        if (place(item))
        {
            // Asked after the move, so the sound fits the place where the item is now.
            parts.AudioSystem.PlaySound(item.ContainsInInventory(InventoryType.Belt) ? Clips.TakeOffBackpack : Clips.DragOfBackpack);
        }
        else
        {
            Refuse(item, "INVENTORY_FULL");
        }
    }

    protected bool PlaceIn(Item item, InventoryType type) => Inventory.InventoryProvider.PlaceInInventory(item, type);

    private void ItemClicked(Item item)
    {
        var now = parts.Clock.Real;
        var isSecond = _lastClick.Item == item && now - _lastClick.Time < DoubleClick;
        // A second click clears the memory, so a third starts afresh: with clicks at 0, 0.3 and
        // 0.5, the one at 0.3 moves the item and the one at 0.5 counts as a first.
        _lastClick = isSecond ? default : (item, now);
        Chosen = item;
        ConcreteView.Choose(item);
        if (isSecond)
        {
            Place(item, PlaceElsewhere);
        }
    }

    private void MoveItem(Item item, Coord to)
    {
        // A thing let go over its own cell stays there without a sound or a refusal. Further down,
        // to.y is the target inventory as a number, and the fallback to another cell is skipped
        // for an item already in that inventory.
        if (item.Coord == to)
        {
            return;
        }

        // An occupied cell may refuse, but another one beside it will do as well.
        Place(item, i => Inventory.Map.MoveTo(i, to) || (!i.ContainsInInventory((InventoryType)to.y) && PlaceIn(i, (InventoryType)to.y)));
    }

    private void Refuse(Item item, string term)
    {
        parts.AudioSystem.PlaySound(Clips.CanNotTake);
        ConcreteView.Refuse(item);
        WindowHandler.OpenWindow(WindowType.PopupText, parts.Texts.Find(term));
    }
}
