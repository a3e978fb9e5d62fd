using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Something to click, by pointer or by key. Looks as its colours say; a theme may draw it otherwise.</summary>
public class Button : Area
{
    public BoxStyle Style { get; set => Repaint(ref field, value); } = new(Color.Clear);

    /// <summary>Multiplies the box's colour while the pointer is over it.</summary>
    public Color HoverTint { get; set; } = new(0.92f, 0.92f, 0.92f);

    public Color PressTint { get; set; } = new(0.75f, 0.75f, 0.75f);

    public Color DisabledTint { get; set; } = new(0.6f, 0.6f, 0.6f, 0.6f);

    public override bool CanFocus => true;

    /// <summary>True while it has the focus and keys were used last.</summary>
    protected bool ShowsFocus => IsFocused && Canvas?.Set is { ShowsFocus: true };

    protected override void OnClick()
    {
        Canvas?.ButtonClicked?.Invoke(this);
        base.OnClick();
    }

    protected override void OnDraw(Painter painter)
    {
        var area = new Rect(0, 0, Extent.X, Extent.Y);
        var tint = !IsInteractable ? DisabledTint : IsPressed ? PressTint : IsHovered ? HoverTint : Color.White;
        if (Style.Color.A > 0)
        {
            painter.List.Box(area, Style with { Color = Style.Color * tint, Below = Style.Below * tint });
        }

        if (ShowsFocus)
        {
            painter.List.Box(area.Grow(5), new BoxStyle(Color.White) { Radius = Style.Radius + 5, Border = 3 });
        }
    }
}
