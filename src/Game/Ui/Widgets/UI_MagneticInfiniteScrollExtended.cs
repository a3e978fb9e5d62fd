/*
 * Scrolls a ring of elements along one axis and settles it on a whole item. The position is
 * counted in items and may run outside the ring; Wrap folds it back when items are placed or
 * chosen. Dragging changes position and speed directly, while the wheel, the keys and ScrollTo set
 * a goal through GoTo. Animate then moves the ring frame by frame: it coasts while there is no
 * goal, glides once there is one, and calls Select on arrival.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;

namespace GoldenApples.Ui;

/// <summary>
/// A row of like things without an end: after the last comes the first. Let go, the next one in the way of the movement
/// comes to rest in the middle and is chosen.
/// </summary>
public sealed class UI_MagneticInfiniteScrollExtended : Area, IAnimated
{
    /// <summary>Items a second below which the snapping begins.</summary>
    private const float maxSpeedForMagnetic = 3;
    private const float Friction = 4;
    private const float Snap = 16;

    private readonly List<Element> _items = [];
    private float _position;
    private float _speed;
    private float? _goal;
    /// <summary>
    /// Sign of the last drag step. It is 0 if that step didn't move along the axis, and then the
    /// nearest item becomes the goal.
    /// </summary>
    private int _direction;
    private bool _isHeld;
    private int _selected;

    public UI_MagneticInfiniteScrollExtended() => Clips = true;

    /// <summary>Told when another item has come to rest in the middle.</summary>
    public Action<int>? OnNewSelect { get; set; }

    /// <summary>Units from one item to the next.</summary>
    public float Spacing { get; set => Reshape(ref field, value); } = 160;

    public Along Along { get; set => Reshape(ref field, value); }

    public IReadOnlyList<Element> Items => _items;

    /// <summary>The item chosen last.</summary>
    public int Selected => _selected;

    /// <summary>Replaces all items. The first one is chosen.</summary>
    public void SetNewItems(IEnumerable<Element> newItems)
    {
        foreach (var old in _items)
        {
            old.Destroy();
        }

        _items.Clear();
        _items.AddRange(newItems);
        Children.Add(_items);
        (_position, _speed, _goal, _selected) = (0, 0, null, 0);
        Place();
    }

    /// <summary>Brings an item to the middle, the short way round.</summary>
    public void ScrollTo(int index)
    {
        if (_items.Count == 0)
        {
            return;
        }

        // With 5 items, position 4 and index 0, the way is -4; that is below -2.5, so 5 is added
        // and the goal becomes 5, one step on, which Wrap folds to 0.
        var way = (index - _position) % _items.Count;
        way += way > _items.Count / 2f ? -_items.Count : way < -_items.Count / 2f ? _items.Count : 0;
        GoTo(_position + way);
    }

    /// <summary>Puts an item in the middle at once.</summary>
    public void SetContentInPivot(int index)
    {
        (_position, _speed, _goal) = (index, 0, null);
        Place();
        Select();
    }

    bool IAnimated.Animate(float seconds)
    {
        // OnDragEnd doesn't start the animation again, so true while held keeps it alive for the
        // coasting that follows.
        if (_isHeld || _items.Count == 0)
        {
            return _isHeld;
        }

        if (_goal is not { } goal)
        {
            _position += _speed * seconds;
            _speed *= MathF.Exp(-Friction * seconds);
            if (MathF.Abs(_speed) < maxSpeedForMagnetic)
            {
                // From 2.3 the goal is 3 going on and 2 going back. The 0.02 forgives a slight
                // overshoot: 3.01 going on still settles on 3, not 4.
                _goal = _direction > 0 ? MathF.Ceiling(_position - 0.02f) : _direction < 0 ? MathF.Floor(_position + 0.02f) : MathF.Round(_position);
            }

            Place();
            return true;
        }

        _position = Glide.Towards(_position, goal, Snap, seconds, end: 0.005f);
        Place();
        // Select waits for exact equality, so the glide has to end on the goal itself and not
        // merely near it.
        if (_position != goal)
        {
            return true;
        }

        _goal = null;
        Select();
        return false;
    }

    protected override void ArrangeContent(Rect area)
    {
        base.ArrangeContent(area);
        Place();
    }

    protected override void OnDragStart()
    {
        (_isHeld, _goal, _speed) = (true, null, 0);
        Canvas?.Set?.Animate(this);
        base.OnDragStart();
    }

    protected override void OnDrag(Vector2 at, Vector2 way)
    {
        // Negative because the items follow the pointer: 75 units down at a Spacing of 150 lowers
        // the position by half an item.
        var items = -(Along == Along.Down ? way.Y : way.X) / Spacing;
        _position += items;
        // Takes 40% of the newest speed, so one jerky step doesn't decide the throw. The lower
        // limit keeps a frame of zero length from dividing by zero.
        _speed = float.Lerp(_speed, items / MathF.Max(0.001f, Canvas!.Set!.FrameSeconds), 0.4f);
        _direction = MathF.Sign(items);
        Place();
    }

    protected override void OnDragEnd(Area? over)
    {
        _isHeld = false;
        base.OnDragEnd(over);
    }

    protected override bool OnWheel(float notches)
    {
        // Counts from the goal if there is one, so quick turns add up instead of starting again
        // from a position between two items.
        GoTo(MathF.Round(_goal ?? _position) - MathF.Sign(notches));
        return true;
    }

    protected override bool OnKey(Key key)
    {
        var (back, on) = Along == Along.Down ? (Key.Up, Key.Down) : (Key.Left, Key.Right);
        if (key != back && key != on)
        {
            return false;
        }

        GoTo(MathF.Round(_goal ?? _position) + (key == on ? 1 : -1));
        return true;
    }

    public override bool CanFocus => true;

    public override bool TakesDrags => true;

    private void GoTo(float position)
    {
        (_goal, _speed) = (position, 0);
        Canvas?.Set?.Animate(this);
    }

    private void Select()
    {
        var index = (int)Wrap(MathF.Round(_position));
        if (index != _selected)
        {
            _selected = index;
            OnNewSelect?.Invoke(index);
        }
    }

    /// <summary>
    /// The remainder keeps the sign of its left side, hence the second one: with 5 items, -1
    /// becomes 4.
    /// </summary>
    private float Wrap(float position) => ((position % _items.Count) + _items.Count) % _items.Count;

    private void Place()
    {
        for (var i = 0; i < _items.Count; i++)
        {
            // Gives the signed distance from the middle, from minus half the count up to just
            // below half. With 5 items at position 4, item 0 gets 1 and so stands right after item
            // 4.
            var from = Wrap(i - _position + (_items.Count / 2f)) - (_items.Count / 2f);
            _items[i].Offset = (Along == Along.Down ? Vector2.UnitY : Vector2.UnitX) * from * Spacing;
        }
    }
}
