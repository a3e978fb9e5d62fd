using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>A bar that shows a share, such as progress.</summary>
public class Bar : Element
{
    /// <summary>From 0 to 1.</summary>
    public float Value { get; set => Repaint(ref field, Math.Clamp(value, 0, 1)); }

    public BoxStyle Track { get; set => Repaint(ref field, value); } = new(new Color(0, 0, 0, 0.4f)) { Radius = 100 };

    public BoxStyle Filled { get; set => Repaint(ref field, value); } = new(Color.White) { Radius = 100 };

    /// <summary>Room between the track's edge and what fills it.</summary>
    public float Inset { get; set => Repaint(ref field, value); }

    protected override void OnDraw(Painter painter)
    {
        var area = new Rect(0, 0, Extent.X, Extent.Y);
        painter.List.Box(area, Track);
        var inner = area.Grow(-Inset);
        if (Value > 0)
        {
            // Never narrower than round, so that a little progress is a dot and no sliver.
            painter.List.Box(inner with { Width = MathF.Max(inner.Height, inner.Width * Value) }, Filled);
        }
    }
}

/// <summary>A value set by dragging a knob, by clicking the track, or by arrow keys.</summary>
public class Slider : Area
{
    private float _value;

    public float Min { get; set => Repaint(ref field, value); }

    public float Max { get; set => Repaint(ref field, value); } = 1;

    /// <summary>Values lie this far apart; 0 for any value.</summary>
    public float Step { get; set; }

    public float Value
    {
        get => _value;
        set
        {
            var before = _value;
            SetSilently(value);
            if (before != _value)
            {
                Changed?.Invoke(_value);
            }
        }
    }

    /// <summary>How far the value lies between <see cref="Min"/> and <see cref="Max"/>.</summary>
    public float Share
    {
        get => Max > Min ? (Value - Min) / (Max - Min) : 0;
        set => Value = Min + ((Max - Min) * value);
    }

    public Action<float>? Changed { get; set; }

    public BoxStyle Track { get; set => Repaint(ref field, value); } = new(new Color(0, 0, 0, 0.4f)) { Radius = 100 };

    public BoxStyle Filled { get; set => Repaint(ref field, value); } = new(Color.White) { Radius = 100 };

    public BoxStyle Knob { get; set => Repaint(ref field, value); } = new(Color.White) { Radius = 100 };

    public float TrackHeight { get; set => Repaint(ref field, value); } = 12;

    public override bool CanFocus => true;

    public override bool TakesDrags => true;

    public override float DragThreshold => 0;

    /// <summary>Shows a value without telling <see cref="Changed"/>.</summary>
    public void SetSilently(float value)
    {
        value = Math.Clamp(value, Min, MathF.Max(Min, Max));
        Repaint(ref _value, Step > 0 ? Min + (MathF.Round((value - Min) / Step) * Step) : value);
    }

    protected override void OnPress(Vector2 at)
    {
        Follow(at);
        base.OnPress(at);
    }

    protected override void OnDrag(Vector2 at, Vector2 way)
    {
        Follow(at);
        base.OnDrag(at, way);
    }

    protected override bool OnKey(Key key)
    {
        if (key is not (Key.Left or Key.Right))
        {
            return false;
        }

        var step = Step > 0 ? Step : (Max - Min) / 20;
        Value += key == Key.Left ? -step : step;
        return true;
    }

    protected override void OnDraw(Painter painter)
    {
        var track = new Rect(0, (Extent.Y - TrackHeight) / 2, Extent.X, TrackHeight);
        var knob = new Rect(Share * (Extent.X - Extent.Y), 0, Extent.Y, Extent.Y);
        painter.List.Box(track, Track);
        painter.List.Box(track with { Width = knob.Center.X }, Filled);
        painter.List.Box(IsPressed || IsHovered ? knob.Grow(2) : knob, Knob);
        if (IsFocused && Canvas?.Set is { ShowsFocus: true })
        {
            painter.List.Box(knob.Grow(6), new BoxStyle(Color.White) { Radius = 100, Border = 3 });
        }
    }

    private void Follow(Vector2 at) => Share = Math.Clamp((at.X - (Extent.Y / 2)) / MathF.Max(1, Extent.X - Extent.Y), 0, 1);
}
