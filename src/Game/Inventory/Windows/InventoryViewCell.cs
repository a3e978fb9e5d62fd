/*
 * Shows one inventory cell and turns input on it into callbacks. The owner calls UpdateView with
 * the item at this coord, and the setters of IsChosen and IsInHands ask for a repaint. Keys, drags
 * and letting go reach the owner through the handlers given at creation; without Carried the cell
 * takes neither focus nor drags.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Config;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>One cell of an inventory on the screen, with the picture of what lies in it.</summary>
public sealed class InventoryViewCell : Button
{
    public const float Size = 100;

    private const float Round = 22;

    private readonly Image _image = new() { Anchor = Anchor.Fill, Margin = 9, KeepsShape = true };
    private readonly LoudText _countText = new() { Size = 30, Anchor = Anchor.BottomRight, Margin = new Edges(0, 0, 9, 3) };
    /// <summary>
    /// The count that the text now stands for, so the text is set again just when the number
    /// changes. It starts at 0, which fits a cell without text.
    /// </summary>
    private int _shownCount;

    /// <param name="key">The key that reaches here, if there is one.</param>
    public InventoryViewCell(Coord coord, string? key = null, float size = Size)
    {
        Coord = coord;
        (Width, Height) = (size, size);
        // Made from inventory and place, counted from 1: x = 2 on the belt gives Belt3.
        Name = $"{(InventoryType)coord.y}{coord.x + 1}";
        Children.Add([_image, _countText]);
        if (key is not null)
        {
            Children.Add(new BodyText
            {
                Text = key, Size = 22, Font = new Font(Weight.Bold), Color = Palette.BarkSoft, Anchor = Anchor.TopLeft, Margin = new Edges(10, 5, 0, 0),
            });
        }
    }

    public Coord Coord { get; }

    public Item? CurrentItem { get; private set; }

    /// <summary>True for what the player is looking at in detail.</summary>
    public bool IsChosen { get; set => Repaint(ref field, value); }

    public bool IsInHands { get; private set => Repaint(ref field, value); }

    public Action<Key>? KeyPressed { get; init; }

    /// <summary>Called with the pointer's place in the window.</summary>
    public Action<Vector2>? Carried { get; init; }

    /// <summary>Called with where it was let go, if anything takes it there.</summary>
    public Action<Area?>? LetGo { get; init; }

    public override bool CanFocus => Carried is not null;

    public override bool TakesDrags => CurrentItem is not null && Carried is not null;

    /// <summary>The picture is in the player's hand for now.</summary>
    public bool IsLifted
    {
        // The picture is dimmed but stays, which marks the cell that the item will go back to if
        // nothing takes it.
        set => _image.Alpha = value ? 0.25f : 1;
    }

    public void UpdateView(Item? item, ItemsConfig config, bool isInHands)
    {
        (CurrentItem, IsInHands) = (item, isInHands);
        _image.Source = item is null ? null : ItemFace.Of(item, config).Picture;
        _image.Visible = item is not null;
        var count = item?.Count ?? 0;
        if (count != _shownCount)
        {
            _shownCount = count;
            // A single item shows no number; from 2 on the count appears.
            _countText.Text = count > 1 ? $"{count}" : "";
        }
    }

    protected override bool OnKey(Key key)
    {
        // Takes five digits and Delete. The owner subtracts D1 to get a belt place, so this range
        // and the belt's places belong together.
        if (key is (>= Key.D1 and <= Key.D5) or Key.Delete)
        {
            KeyPressed?.Invoke(key);
            return true;
        }

        return false;
    }

    /// <summary>
    /// The pointer comes in the cell's own coordinates and is passed on in the window's, which the
    /// owner can turn into its own.
    /// </summary>
    protected override void OnDrag(Vector2 at, Vector2 way) => Carried?.Invoke(Vector2.Transform(at, ToWindow));

    protected override void OnDragEnd(Area? over) => LetGo?.Invoke(over);

    protected override void OnDraw(Painter painter)
    {
        var (list, area) = (painter.List, new Rect(0, 0, Extent.X, Extent.Y));
        // Being in the hands outranks being chosen, so a cell that is both gets the colour of the
        // hands.
        var rim = IsInHands ? Palette.AppleLow : IsChosen ? Palette.SkyLow : Palette.Bark;
        list.Box(area, new BoxStyle(rim) { Radius = Round });
        // A negative growth draws the paper inside the rim, which leaves a rim of 6 for a marked
        // cell and 4 for a plain one.
        list.Box(area.Grow(IsInHands || IsChosen ? -6 : -4), new BoxStyle(IsHovered ? Palette.Paper : Palette.PaperLow)
        {
            Below = IsInHands ? Palette.Apple : Palette.Hollow, Radius = Round - 4,
        });
        if (ShowsFocus)
        {
            list.Box(area.Grow(5), new BoxStyle(Color.White) { Radius = Round + 5, Border = 4 });
        }
    }
}
