using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>
/// A knob to be pushed about in a hollow, for walking without keys. Dragged, it jumps back when let go; a click leaves it
/// where it was clicked, until the next one, so that the pointer is free for other things on the way.
/// </summary>
public sealed class Joystick : Area
{
    private const float Size = 250;
    private const float Knob = 52;

    private Vector2 _clicked;
    private bool _stays;

    public Joystick()
    {
        (Width, Height) = (Size, Size);
        Dragged = static _ => { };
        ReadOnlySpan<Anchor> sides = [Anchor.Top, Anchor.Left, Anchor.Bottom, Anchor.Right];
        for (var i = 0; i < sides.Length; i++)
        {
            Children.Add(new KeyCap(PlayerKeys.WalkNames[i], 34) { Anchor = sides[i], Pivot = new Vector2(0.5f) });
        }
    }

    /// <summary>Right and up positive, 1 at the rim.</summary>
    public Vector2 Push { get; private set => Repaint(ref field, value); }

    public override bool CanFocus => false;

    /// <summary>Lets the knob jump back, as if the player had let go of it.</summary>
    public void LetGo()
    {
        Push = Vector2.Zero;
        _stays = false;
    }

    protected override void OnPress(Vector2 at)
    {
        base.OnPress(at);
        PushTo(at);
        // The click that ends a walk goes nowhere.
        _clicked = _stays ? Vector2.Zero : Push;
    }

    protected override void OnDrag(Vector2 at, Vector2 way) => PushTo(at);

    protected override void OnRelease()
    {
        base.OnRelease();
        LetGo();
    }

    protected override void OnClick()
    {
        base.OnClick();
        (Push, _stays) = (_clicked, _clicked != Vector2.Zero);
    }

    protected override void OnDraw(Painter painter)
    {
        var list = painter.List;
        var area = new Rect(0, 0, Extent.X, Extent.Y);
        list.Box(area, new BoxStyle(Palette.Night.WithAlpha(0.45f)) { Radius = Size });
        list.Box(area, new BoxStyle(Palette.Bark) { Radius = Size, Border = 7 });
        list.Box(area.Grow(-7), new BoxStyle(Palette.Paper.WithAlpha(0.8f)) { Radius = Size, Border = 4 });
        var at = (Extent / 2) + (new Vector2(Push.X, -Push.Y) * ((Size / 2) - Knob - 4));
        var knob = new Rect(at.X - Knob, at.Y - Knob, Knob * 2, Knob * 2);
        list.Box(knob with { Y = knob.Y + 7 }, new BoxStyle(Palette.Shade) { Radius = Knob, Softness = 8 });
        list.Box(knob, new BoxStyle(Palette.Bark) { Radius = Knob });
        list.Box(knob.Grow(-6), new BoxStyle(_stays ? Palette.Leaf : Palette.Apple) { Below = _stays ? Palette.LeafLow : Palette.AppleLow, Radius = Knob });
        list.Box(new Rect(knob.X + 28, knob.Y + 14, Knob * 0.8f, 14), new BoxStyle(Color.White.WithAlpha(0.5f)) { Radius = 8 });
    }

    private void PushTo(Vector2 at)
    {
        var way = (at - (Extent / 2)) / ((Size / 2) - Knob);
        way = way.Length() > 1 ? Vector2.Normalize(way) : way;
        Push = new Vector2(way.X, -way.Y);
    }
}
