/*
 * Draws a button as a raised face on a block and moves the face with the pointer. A change of
 * state asks the canvas to animate; Animate then glides _rise towards Goal, and both the content's
 * offset and OnDraw follow _rise. Label and icon are created only when first needed, within one
 * stack.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;

namespace GoldenApples.Ui;

/// <summary>
/// Leaf must stay first: a button whose Tone is never set has the value 0.
/// </summary>
public enum Tone
{
    /// <summary>What the player most likely wants.</summary>
    Leaf,
    Apple,
    Sky,
    Tomato,

    /// <summary>Quiet: the other way out.</summary>
    Wood,
}

/// <summary>
/// A thick toy block that sinks when pressed and rises a little under the pointer. With a <see cref="Term"/>, an
/// <see cref="Icon"/>, or both.
/// </summary>
public class BlockButton : Button, IAnimated
{
    private const float Depth = 9;
    private const float Speed = 22;

    // Small buttons need their width for what is on them.
    private const float WidestMargin = 26;
    private const float MarginShare = 0.07f;
    private const float LeastMargin = 8;

    private readonly Stack _content;
    private Label? _label;
    private Image? _icon;
    /// <summary>
    /// How far the face stands above its rest, from 4 when raised down to -7 when pressed.
    /// </summary>
    private float _rise;

    public BlockButton()
    {
        Height = 96;
        Children.Add(_content = new Stack
        {
            Anchor = Anchor.Center, Along = Along.Right, Gap = 16, Margin = new Edges(WidestMargin, 4, WidestMargin, Depth + 4),
        });
    }

    /// <summary>Makes no sound of its own when clicked: what it does can be heard.</summary>
    public bool IsSilent { get; set; }

    public Tone Tone { get; set => Repaint(ref field, value); }

    public string? Term
    {
        get => _label?.Term;
        set => Label.Term = value;
    }

    public string? Text
    {
        get => _label?.Text;
        set => Label.Text = value ?? "";
    }

    /// <summary>The name of a drawing in ui/icons.</summary>
    public string? Icon
    {
        get;
        set
        {
            field = value;
            if (_icon is null)
            {
                // Put in front, so the icon precedes the label whichever of the two is set first.
                _content.Children.Insert(0, _icon = new Image { KeepsShape = true });
            }

            _icon.Source = $"ui/icons/{value}.svg";
            _icon.Width = _icon.Height = IconSize;
        }
    }

    public float IconSize
    {
        get;
        set
        {
            field = value;
            _icon?.Width = _icon.Height = value;
        }
    }
    = 56;

    public float Radius { get; set => Repaint(ref field, value); } = 28;

    /// <summary>The label, to change its size.</summary>
    public Label Label
    {
        get
        {
            // Reading this property creates the label, so the getters of Term and Text ask the
            // field instead.
            if (_label is null)
            {
                _content.Children.Add(_label = new LoudText { Size = 42, Grow = 0 });
            }

            return _label;
        }
    }

    /// <summary>
    /// Pressed is -9 + 2 = -7, which leaves 2 of the block's side in sight. With the pointer
    /// dragged off, a pressed button no longer sinks.
    /// </summary>
    private float Goal => !IsInteractable ? 0 : IsPressed && IsHovered ? -Depth + 2 : IsHovered || ShowsFocus ? 4 : 0;

    bool IAnimated.Animate(float seconds)
    {
        _rise = Glide.Towards(_rise, Goal, Speed, seconds, end: 0.1f);
        _content.Offset = new Vector2(0, -_rise);
        Touch();
        // True asks for another frame. The exact comparison needs Glide.Towards to land on Goal
        // itself in the end.
        return _rise != Goal;
    }

    protected override void OnAttach()
    {
        base.OnAttach();
        if (Width is > 0 and var width)
        {
            // A width of 200 gets 14 on each side; 96 would get 6.72 and is held at 8, 400 would
            // get 28 and is held at 26.
            var margin = Math.Clamp(width * MarginShare, LeastMargin, WidestMargin);
            _content.Margin = _content.Margin with { Left = margin, Right = margin };
        }
    }

    protected override void OnStateChange()
    {
        base.OnStateChange();
        _content.Alpha = IsInteractable ? 1 : 0.6f;
        Canvas?.Set?.Animate(this);
    }

    protected override void OnDraw(Painter painter)
    {
        var (light, dark) = Colors(Tone);
        var list = painter.List;
        var saturation = list.Saturation;
        // The saturation belongs to the list, so it is put back at the end; otherwise what is
        // drawn next would be pale too.
        list.Saturation = IsInteractable ? saturation : 0.25f;
        var face = new Rect(0, -_rise, Extent.X, Extent.Y - Depth);
        // The lower edge stays at Extent.Y, and the top follows only a rising face: with a height
        // of 96 it runs from -2 to 96 at rise 4, and from 2 to 96 at rest or pressed.
        var body = new Rect(0, MathF.Min(face.Y, 0) + 2, Extent.X, Extent.Y - MathF.Min(face.Y, 0) - 2);
        list.Box(body with { Y = body.Y + 7 }, new BoxStyle(Palette.Shade) { Radius = Radius, Softness = 8 });
        list.Box(body, new BoxStyle(Palette.Bark) { Radius = Radius });
        list.Box(body.Grow(-5), new BoxStyle(Color.Mix(dark, Palette.Bark, 0.35f)) { Radius = Radius - 5 });
        list.Box(face, new BoxStyle(Palette.Bark) { Radius = Radius });
        list.Box(face.Grow(-5), new BoxStyle(IsHovered ? Color.Mix(light, Color.White, 0.25f) : light) { Below = dark, Radius = Radius - 5 });
        // A shine along the upper edge, as on glazed wood.
        var corner = MathF.Max(16, Radius * 0.6f);
        list.Box(
            new Rect(face.X + corner, face.Y + 10, face.Width - (corner * 2), MathF.Min(14, face.Height * 0.2f)),
            new BoxStyle(Color.White.WithAlpha(0.35f)) { Radius = 10 });
        if (ShowsFocus)
        {
            list.Box(body.Grow(7), new BoxStyle(Color.White) { Radius = Radius + 7, Border = 4 });
        }

        list.Saturation = saturation;
    }

    /// <summary>
    /// Wood has no case of its own and falls to the last one.
    /// </summary>
    internal static (Color Light, Color Dark) Colors(Tone tone) => tone switch
    {
        Tone.Leaf => (Palette.Leaf, Palette.LeafLow),
        Tone.Apple => (Palette.Apple, Palette.AppleLow),
        Tone.Sky => (Palette.Sky, Palette.SkyLow),
        Tone.Tomato => (Palette.Tomato, Palette.TomatoLow),
        _ => (Palette.Wood, Palette.WoodLow),
    };
}
