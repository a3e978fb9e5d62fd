using Engine.Rendering;
using Engine.Ui;

namespace GoldenApples.Ui;

/// <summary>A wheel of pictures, turned by dragging it, by its two buttons or by keys.</summary>
public sealed class PictureWheel : Stack
{
    private const float Size = 150;

    private readonly UI_MagneticInfiniteScrollExtended _scroll;
    private readonly BlockButton _up;
    private readonly BlockButton _down;

    /// <param name="name">Its buttons are called by it.</param>
    /// <param name="icons">Names of drawings in ui/icons.</param>
    public PictureWheel(string name, params IReadOnlyList<string> icons)
    {
        (Across, Gap) = (Across.Center, 14);
        _scroll = new UI_MagneticInfiniteScrollExtended { Along = Along.Down, Spacing = Size, Anchor = Anchor.Fill, OnNewSelect = _ => Settled?.Invoke() };
        Children.Add(
        [
            _up = Arrow("Up", -1),
            new Panel
            {
                Width = Size + 40, Height = Size + 10, Style = new BoxStyle(Palette.Paper) { Below = Palette.PaperLow, Radius = 26 },
                Over = new BoxStyle(Palette.Bark) { Radius = 26, Border = 6 }, Children = { _scroll },
            },
            _down = Arrow("Down", 1),
        ]);
        _scroll.SetNewItems(icons.Select(static icon => new Image
        {
            Source = $"ui/icons/{icon}.svg", KeepsShape = true, Width = Size - 40, Height = Size - 40, Anchor = Anchor.Center, Solid = false,
        }));

        BlockButton Arrow(string way, int step) => new()
        {
            Name = $"{name}{way}", Icon = step < 0 ? "up" : "down", IconSize = 40, Tone = Tone.Wood, Width = 120, Height = 70,
            Clicked = () => Turn((_scroll.Selected + step + Count) % Count),
        };
    }

    /// <summary>Another picture has come to rest in the middle.</summary>
    public Action? Settled { get; set; }

    public int Count => _scroll.Items.Count;

    /// <summary>The picture in the middle.</summary>
    public int Selected => _scroll.Selected;

    /// <summary>It can't be turned by hand.</summary>
    public bool IsHeld
    {
        get;
        set
        {
            field = value;
            _scroll.Solid = !value;
            (_up.Interactable, _down.Interactable) = (!value, !value);
        }
    }

    public void Show(int index) => _scroll.SetContentInPivot(index);

    public void Turn(int index) => _scroll.ScrollTo(index);
}
