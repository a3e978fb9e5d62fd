/*
 * Shows a window onto larger content by giving the content a negative offset, with a bar drawn
 * over it. Drag, wheel and bar input all end in Move, which alone changes the position. Dragging
 * and gliding register the view with the canvas's Set, and Animate then carries out a glide, a
 * spring back or inertia until it returns false. Layout measures the content without limit along
 * the scrolled axes, and Room, derived from the result, bounds the movement.
 */
using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Shows a part of something larger, moved by dragging, wheel, keys or its bar.</summary>
public class ScrollView : Area, IAnimated
{
    private const float WheelWay = 120;
    private const float Friction = 4;
    private const float Spring = 14;

    private readonly ScrollBar _bar;
    private Vector2 _position;
    private Vector2 _goal;
    private bool _isDragged;
    private bool _glides;

    public ScrollView()
    {
        Clips = true;
        Children.Add(Content = new Element { Anchor = Anchor.TopLeft });
        // Added last, so it is drawn over the content and is hit before it.
        Children.Add(_bar = new ScrollBar(this));
    }

    /// <summary>What is shown; put children in here.</summary>
    public Element Content
    {
        get;
        set
        {
            if (field is not null)
            {
                Children.Remove(field);
            }

            field = value;
            value.Anchor = Anchor.TopLeft;
            Children.Insert(0, value);
        }
    }

    public bool Horizontal { get; set => Reshape(ref field, value); }

    public bool Vertical { get; set => Reshape(ref field, value); } = true;

    /// <summary>Whether it glides on when let go.</summary>
    public bool HasInertia { get; set; } = true;

    /// <summary>Lets the content be dragged beyond its ends, and springs back.</summary>
    public bool IsElastic { get; set; } = true;

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }

    public bool ShowsBar { get; set => Repaint(ref field, value); } = true;

    public Color BarColor { get; set => Repaint(ref field, value); } = new(1, 1, 1, 0.5f);

    public Action? Scrolled { get; set; }

    /// <summary>The part of the content at the upper left of the view.</summary>
    public Vector2 Position
    {
        get => _position;
        set
        {
            // Stops any glide or inertia. The value isn't clamped here; a layout outside a drag
            // does that.
            _goal = value;
            (_glides, Velocity) = (false, Vector2.Zero);
            Move(value);
        }
    }

    /// <summary>0 at the start of the content and 1 at its end.</summary>
    public Vector2 Share
    {
        get => new(Room.X > 0 ? _position.X / Room.X : 0, Room.Y > 0 ? _position.Y / Room.Y : 0);
        set => Position = value * Room;
    }

    /// <summary>How far the content can be moved.</summary>
    public Vector2 Room => Vector2.Max(Vector2.Zero, Content.Extent - Extent + Padding.Sum) * Axes;

    public override bool TakesDrags => Room != Vector2.Zero || Dragged is not null;

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>Glides to a place.</summary>
    public void GlideTo(Vector2 position)
    {
        _goal = Vector2.Clamp(position, Vector2.Zero, Room);
        _glides = true;
        Velocity = Vector2.Zero;
        Canvas?.Set?.Animate(this);
    }

    /// <summary>Glides just far enough that an element below is seen whole.</summary>
    public void ShowChild(Element child)
    {
        Matrix3x2.Invert(ToWindow, out var inverse);
        var matrix = child.ToWindow * inverse;
        var from = Vector2.Transform(Vector2.Zero, matrix) - new Vector2(20);
        var to = Vector2.Transform(child.Extent, matrix) + new Vector2(20);
        // Only a side that sticks out adds a shift. In a view 400 high, a child from 450 to 500
        // gives to = 520 with its margin of 20, so the goal lies 120 further down.
        GlideTo(_position + Vector2.Min(from, Vector2.Zero) + Vector2.Max(to - Extent, Vector2.Zero));
    }

    bool IAnimated.Animate(float seconds)
    {
        // Returning true keeps the view animated, because OnDragEnd doesn't register it again.
        // Damping the speed here means that a pointer held still before letting go leaves little
        // glide.
        if (_isDragged)
        {
            Velocity *= MathF.Exp(-10 * seconds);
            return true;
        }

        if (_glides)
        {
            var left = _goal - _position;
            // Covers the same share of the way in the same time whatever the frame rate, about 21%
            // in 1/60 s. The last half unit is jumped, so position and goal become equal and the
            // glide can end.
            Move(left.Length() < 0.5f ? _goal : _position + (left * (1 - MathF.Exp(-Spring * seconds))));
            return _glides = _position != _goal;
        }

        var inside = Vector2.Clamp(_position, Vector2.Zero, Room);
        if (inside != _position)
        {
            var left = inside - _position;
            Velocity = Vector2.Zero;
            Move(left.Length() < 0.5f ? inside : _position + (left * (1 - MathF.Exp(-Spring * seconds))));
            return true;
        }

        if (!HasInertia || Velocity.Length() < 10)
        {
            Velocity = Vector2.Zero;
            return false;
        }

        // May overshoot an end; the next call then springs back. With Friction 4, a speed of 1000
        // carries about 250 units.
        Move(_position + (Velocity * seconds));
        Velocity *= MathF.Exp(-Friction * seconds);
        return true;
    }

    protected override Vector2 MeasureContent(Vector2 room) => Vector2.Min(Content.Measure(Open(room)), room);

    protected override void ArrangeContent(Rect area)
    {
        var size = Content.Measure(Open(new Vector2(area.Width, area.Height)));
        // Across the way it scrolls, the content is as large as the view.
        size = new Vector2(Horizontal ? MathF.Max(size.X, area.Width) : area.Width, Vertical ? MathF.Max(size.Y, area.Height) : area.Height);
        Content.Arrange(new Vector2(area.X, area.Y), size);
        _bar.Arrange(Vertical ? new Vector2(Extent.X - 14, 0) : new Vector2(0, Extent.Y - 14), Vertical ? new Vector2(14, Extent.Y) : new Vector2(Extent.X, 14));
        // Content that shrank may leave the position past its end. A drag or glide is left alone,
        // so that a layout doesn't cut it short.
        if (!_isDragged && !_glides)
        {
            Move(Vector2.Clamp(_position, Vector2.Zero, Room));
        }
    }

    protected override void OnPress(Vector2 at)
    {
        (_glides, Velocity) = (false, Vector2.Zero);
        base.OnPress(at);
    }

    protected override void OnDragStart()
    {
        (_isDragged, _glides, Velocity) = (true, false, Vector2.Zero);
        Canvas?.Set?.Animate(this);
        base.OnDragStart();
    }

    protected override void OnDrag(Vector2 at, Vector2 way)
    {
        var to = _position - (way * Axes);
        var inside = Vector2.Clamp(to, Vector2.Zero, Room);
        // Half of what lies beyond an end is kept: from 0, a drag of 40 gives -20, and another 40
        // gives -30, as the halving starts from the softened position.
        Move(IsElastic ? inside + ((to - inside) * 0.5f) : inside);
        var seconds = MathF.Max(0.001f, Canvas?.Set?.FrameSeconds ?? 0.016f);
        Velocity = Vector2.Lerp(Velocity, -way * Axes / seconds, 0.4f);
        base.OnDrag(at, way);
    }

    protected override void OnDragEnd(Area? over)
    {
        _isDragged = false;
        base.OnDragEnd(over);
    }

    protected override bool OnWheel(float notches)
    {
        if (Room == Vector2.Zero)
        {
            return false;
        }

        // Notches during a glide add to its goal, so two quick ones go the full 240 units.
        var from = _glides ? _goal : _position;
        GlideTo(from - ((Vertical ? Vector2.UnitY : Vector2.UnitX) * notches * WheelWay));
        return true;
    }

    /// <summary>
    /// Keeps Content.Offset the negative of the position. Scrolled runs only on a real change,
    /// after both are set.
    /// </summary>
    private void Move(Vector2 to)
    {
        if (_position != to)
        {
            _position = to;
            Content.Offset = -to;
            Scrolled?.Invoke();
        }
    }

    private Vector2 Open(Vector2 room) =>
        new(Horizontal ? float.PositiveInfinity : room.X, Vertical ? float.PositiveInfinity : room.Y);

    private sealed class ScrollBar(ScrollView view) : Area
    {
        public override bool TakesDrags => true;

        public override float DragThreshold => 0;

        /// <summary>
        /// Share of the bar that the knob fills: 400 of 1000 units give 0.4. The floor of 0.05
        /// keeps it large enough to grab.
        /// </summary>
        private float Part => Math.Clamp(Along(view.Extent) / MathF.Max(1, Along(view.Content.Extent)), 0.05f, 1);

        protected override void OnPress(Vector2 at)
        {
            var length = Along(Extent);
            // Centres the knob on the pointer, measured over the 1 - Part it can travel: with Part
            // 0.4, a press at 0.8 gives (0.8 - 0.2) / 0.6 = 1. A press on the knob itself moves
            // nothing.
            var share = ((Along(at) / length) - (Part / 2)) / MathF.Max(0.01f, 1 - Part);
            var knob = Along(view.Share) * (1 - Part);
            if (Along(at) / length < knob || Along(at) / length > knob + Part)
            {
                view.Share = Vector2.Clamp(new Vector2(share), Vector2.Zero, Vector2.One);
            }
        }

        /// <summary>
        /// Scales bar units to content units: on a bar 400 long with content of 1000, 10 units move
        /// it 25.
        /// </summary>
        protected override void OnDrag(Vector2 at, Vector2 way) => view.Position = Vector2.Clamp(
            view.Position + (way / MathF.Max(1, Along(Extent)) * Along(view.Content.Extent)) * view.Axes, Vector2.Zero, view.Room);

        protected override void OnDraw(Painter painter)
        {
            if (!view.ShowsBar || Along(view.Room) <= 0)
            {
                return;
            }

            // Clamped because an elastic drag can take the share outside 0 to 1.
            var (from, length) = (Math.Clamp(Along(view.Share), 0, 1) * (1 - Part) * Along(Extent), Part * Along(Extent));
            var thin = IsHovered || IsPressed ? 8f : 5f;
            // The outer edge stays at 11, so the thicker knob grows inwards.
            painter.List.Box(
                view.Vertical ? new Rect(11 - thin, from + 4, thin, length - 8) : new Rect(from + 4, 11 - thin, length - 8, thin),
                new BoxStyle(view.BarColor) { Radius = thin / 2 });
        }

        private float Along(Vector2 v) => view.Vertical ? v.Y : v.X;
    }
}

/// <summary>Something on a canvas that moves by itself for a while.</summary>
public interface IAnimated
{
    /// <summary>Returns false when it has come to rest.</summary>
    bool Animate(float seconds);
}
