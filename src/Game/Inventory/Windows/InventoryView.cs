/*
 * Draws the cells of several inventories, each in its grid, with a card and two buttons for the
 * chosen item. A derived window composes the picture with MakeGrid and MakeCard; BuildSlots then
 * fills the grids and UpdateItems puts the items in. Cells report clicks, keys and drags to the
 * handlers made in CreateInventoryCell, which pass them on through ItemClicked, ItemMoved and
 * ItemDropped. The view moves no item itself: it shows the result when UpdateItems is called
 * again.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Config;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>What a window of inventories lets its controller do.</summary>
public interface IInventoryView
{
    Action<Item>? ItemClicked { get; set; }

    /// <summary>An item was dragged onto a cell.</summary>
    Action<Item, Coord>? ItemMoved { get; set; }

    /// <summary>An item was dragged off the board.</summary>
    Action<Item>? ItemDropped { get; set; }

    /// <summary>Inventories whose cells the window shows.</summary>
    IEnumerable<InventoryType> Shown { get; }

    /// <summary>Makes the cells that are new, and takes away those that are gone.</summary>
    void BuildSlots(InventoryType type, IReadOnlyList<Coord> cells);

    void UpdateItems(ItemsHolder items, ItemsConfig config);

    void Choose(Item? item);

    void Refuse(Item item);
}

/// <summary>
/// A board with the cells of several inventories, between which things are dragged. What is dragged off the board falls to the
/// player's feet.
/// </summary>
public abstract class InventoryView<TContractor> : Popup<TContractor>, IInventoryView
    where TContractor : Contractor, new()
{
    private const int Columns = 5;
    private const float Gap = 10;

    /// <summary>
    /// Keyed by coord, whose x is the place and whose y is the InventoryType as a number, so one
    /// dictionary serves several inventories.
    /// </summary>
    private readonly Dictionary<Coord, InventoryViewCell> _cells = [];
    private readonly Dictionary<InventoryType, Grid> _grids = [];
    private readonly ItemCard _card = new() { Grow = 1 };
    private readonly BlockButton _move = new() { Name = "MoveItem", Tone = Tone.Sky, Height = 78 };
    private readonly BlockButton _drop = new() { Name = "DropItem", Term = "ITEM_DROP", Tone = Tone.Wood, Height = 78 };
    /// <summary>
    /// Follows the pointer during a drag. It must not catch the pointer, or it would itself be what
    /// lies beneath it when the item is let go.
    /// </summary>
    private readonly Image _lifted = new()
    {
        Width = InventoryViewCell.Size, Height = InventoryViewCell.Size, KeepsShape = true, Anchor = Anchor.TopLeft, Visible = false, CatchesPointer = false,
    };

    private Item? _chosen;
    private ItemsConfig _config;

    public Action<Item>? ItemClicked { get; set; }

    public Action<Item, Coord>? ItemMoved { get; set; }

    public Action<Item>? ItemDropped { get; set; }

    public abstract IEnumerable<InventoryType> Shown { get; }

    /// <summary>
    /// There is one gap fewer than columns: 5 * (100 + 10) - 10 = 540.
    /// </summary>
    protected static float GridWidth => (Columns * (InventoryViewCell.Size + Gap)) - Gap;

    public override void Initialize()
    {
        base.Initialize();
        // Takes what is let go beside the board. The view itself as Payload is the mark by which
        // Drop tells this area from others, so the two have to stay in step.
        Children.Insert(1, new Area { Anchor = Anchor.Fill, Dropped = _ => { }, Payload = this });
        Children.Add(_lifted);
        Canvas!.Default = null;
    }

    public void BuildSlots(InventoryType type, IReadOnlyList<Coord> cells)
    {
        foreach (var coord in cells)
        {
            if (!_cells.ContainsKey(coord))
            {
                GridOf(coord).Children.Add(_cells[coord] = CreateInventoryCell(coord));
            }
        }

        // Looks at cells of this type alone, so building one inventory leaves the others' cells
        // standing. The keys are copied first because the loop removes entries.
        foreach (var gone in _cells.Keys.Where(c => c.y == (int)type && !cells.Contains(c)).ToArray())
        {
            _cells[gone].Destroy();
            _cells.Remove(gone);
        }
    }

    public virtual void UpdateItems(ItemsHolder items, ItemsConfig config)
    {
        _config = config;
        foreach (var (coord, cell) in _cells)
        {
            var item = items.GetItem(coord);
            cell.UpdateView(item, config, item?.HasAttribute(ItemAttribute.InHands) ?? false);
        }

        // Choosing the same item again refreshes its card, label and buttons after a change. An
        // item that is destroyed or in no inventory any more is let go.
        Choose(_chosen is { IsDestroyed: false } && _chosen.IsInInventory() ? _chosen : null);
    }

    public void Choose(Item? item)
    {
        _chosen = item;
        foreach (var cell in _cells.Values)
        {
            // An empty cell has a null CurrentItem, so without the null check choosing nothing
            // would mark the empty cells.
            cell.IsChosen = item is not null && cell.CurrentItem == item;
        }

        _card.Show(item, _config, "BACKPACK_KEYS");
        _move.Visible = _drop.Visible = item is not null;
        if (item is not null)
        {
            (_move.Term, _drop.Interactable) = (MoveTermOf(item), item.IsThrowable());
        }
    }

    /// <summary>The thing shakes its head.</summary>
    public void Refuse(Item item)
    {
        if (_cells.TryGetValue(item.Coord, out var cell))
        {
            Tweens.KillAllOf(cell);
            // The shake that was just stopped may have left the cell off its place. The new one
            // swings about 3.5 times (22 radians), up to 9 to a side, and 1 - t brings it back to
            // 0 at the end.
            cell.Offset = Vector2.Zero;
            Tweens.Value(cell, 0f, 1f, 0.35f, static (c, t) => c.Offset = new Vector2(MathF.Sin(t * 22) * 9 * (1 - t), 0)).RealTime();
        }
    }

    public override void OnPush()
    {
        base.OnPush();
        // Clears what an earlier showing may have left, such as a drag that was never finished.
        _lifted.Visible = false;
        Choose(null);
    }

    /// <summary>The cells of an inventory, to be put into the picture.</summary>
    protected Grid MakeGrid(InventoryType type) => _grids[type] = MakeGrid();

    protected static Grid MakeGrid() => new() { Columns = Columns, Cell = new Vector2(InventoryViewCell.Size), Gap = new Vector2(Gap) };

    protected virtual Grid GridOf(Coord coord) => _grids[(InventoryType)coord.y];

    protected static Element Heading(string term) =>
        new BodyText { Term = term, Size = 30, Font = LoudText.Face, Color = Palette.BarkSoft, Align = TextAlign.Left };

    /// <summary>What tells about the chosen thing, and what can be done with it.</summary>
    protected Element MakeCard(float width, Action move, Action drop)
    {
        (_move.Clicked, _drop.Clicked) = (move, drop);
        return new Panel
        {
            Width = width, Padding = new Edges(22, 22), Style = new BoxStyle(Color.White.WithAlpha(0.6f)) { Radius = 26 },
            Children = { new Stack { Anchor = Anchor.Fill, Across = Across.Stretch, Gap = 12, Children = { _card, _move, _drop } } },
        };
    }

    /// <summary>What it is called to move a thing from where it is to where it can go.</summary>
    protected abstract string MoveTermOf(Item item);

    private InventoryViewCell CreateInventoryCell(Coord coord)
    {
        // Declared before it is made, so that the handlers below can refer to the cell; they read
        // its item when they are called. Belt cells show their key, which is x + 1.
        InventoryViewCell cell = null!;
        cell = new InventoryViewCell(coord, coord.y == (int)InventoryType.Belt ? $"{coord.x + 1}" : null)
        {
            Clicked = () => Tell(cell.CurrentItem, ItemClicked),
            Hovered = isOver => _card.Show(isOver && cell.CurrentItem is { } item ? item : _chosen, _config, "BACKPACK_KEYS"),
            KeyPressed = key => PressKey(cell, key),
            Carried = at => Carry(cell, at),
            LetGo = over => Drop(cell, over),
            Dropped = _ => { },
        };
        return cell;
    }

    private static void Tell(Item? item, Action<Item>? listener)
    {
        if (item is not null)
        {
            listener?.Invoke(item);
        }
    }

    /// <summary>Keys mean what the pointer is at, else what has the focus.</summary>
    private void PressKey(InventoryViewCell focused, Key key)
    {
        // A hovered cell wins even when it is empty, and then the key does nothing: the focused
        // cell isn't tried instead.
        if ((_cells.Values.FirstOrDefault(c => c.IsHovered) ?? focused).CurrentItem is not { } item)
        {
            return;
        }

        if (key == Key.Delete)
        {
            ItemDropped?.Invoke(item);
        }
        else
        {
            // The distance from D1 is the place on the belt: D3 gives x = 2, the third cell.
            ItemMoved?.Invoke(item, new Coord(key - Key.D1, (int)InventoryType.Belt));
        }
    }

    private void Carry(InventoryViewCell cell, Vector2 at)
    {
        cell.IsLifted = _lifted.Visible = true;
        _lifted.Source = cell.CurrentItem is { } item ? ItemFace.Of(item, _config).Picture : null;
        // The cell reports the pointer in window coordinates, while the offset counts within this
        // view, so the view's own transform is undone. Taking off half a cell, 50, centres the
        // picture: a pointer at (300, 200) here gives (250, 150).
        Matrix3x2.Invert(ToWindow, out var inverse);
        _lifted.Offset = Vector2.Transform(at, inverse) - new Vector2(InventoryViewCell.Size / 2);
    }

    private void Drop(InventoryViewCell cell, Area? over)
    {
        // Done before the item is looked at, so the lifted picture goes even if the cell was
        // emptied during the drag.
        cell.IsLifted = _lifted.Visible = false;
        if (cell.CurrentItem is not { } item)
        {
            return;
        }

        // A cell gets the item and the area round the board drops it. Over nothing, or over
        // something else such as the board itself, the item stays where it was.
        if (over is InventoryViewCell target)
        {
            ItemMoved?.Invoke(item, target.Coord);
        }
        else if (over?.Payload == this)
        {
            ItemDropped?.Invoke(item);
        }
    }
}
