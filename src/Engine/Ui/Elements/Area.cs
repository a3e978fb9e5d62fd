using System.Numerics;

namespace Engine.Ui;

/// <summary>A part of the screen that the pointer can press, drag, and drop other areas on.</summary>
public class Area : Element
{
    public Area() => Solid = true;

    public Action? Pressed { get; set; }

    /// <summary>The press that began here has ended, wherever the pointer is now.</summary>
    public Action? Released { get; set; }

    /// <summary>Pressed and released here, or chosen by key.</summary>
    public Action? Clicked { get; set; }

    public Action<bool>? Hovered { get; set; }

    public Action? DragStarted { get; set; }

    /// <summary>Called with the way since the last call, in the units of the area's parent.</summary>
    public Action<Vector2>? Dragged { get; set; }

    /// <summary>Called with the area on which the drag ended, if it takes drops.</summary>
    public Action<Area?>? DragEnded { get; set; }

    /// <summary>Takes drops: called with the area that was dragged here.</summary>
    public Action<Area>? Dropped { get; set; }

    /// <summary>What the area stands for, for those who get it dropped.</summary>
    public object? Payload { get; set; }

    public bool IsHovered { get; private set; }

    public bool IsPressed { get; private set; }

    /// <summary>True while keys act on it.</summary>
    public bool IsFocused { get; private set; }

    /// <summary>True if keys can move the focus here.</summary>
    public virtual bool CanFocus => false;

    /// <summary>True if it wants to be dragged rather than let an area around it have the drag.</summary>
    public virtual bool TakesDrags => Dragged is not null;

    /// <summary>How many pixels the pointer moves before a press becomes a drag.</summary>
    public virtual float DragThreshold => 6;

    public void Click()
    {
        if (IsInteractable)
        {
            OnClick();
        }
    }

    protected virtual void OnClick() => Clicked?.Invoke();

    /// <param name="at">Where, in the area's own units.</param>
    protected virtual void OnPress(Vector2 at) => Pressed?.Invoke();

    protected virtual void OnRelease() => Released?.Invoke();

    protected virtual void OnDragStart() => DragStarted?.Invoke();

    /// <param name="at">Where, in the area's own units.</param>
    /// <param name="way">The way since the last call, in the units of the parent.</param>
    protected virtual void OnDrag(Vector2 at, Vector2 way) => Dragged?.Invoke(way);

    protected virtual void OnDragEnd(Area? over) => DragEnded?.Invoke(over);

    /// <summary>Returns false to leave the wheel to an area around it.</summary>
    protected virtual bool OnWheel(float notches) => false;

    /// <summary>A key while it has the focus, again and again while held. Returns false if it has no use for it.</summary>
    protected virtual bool OnKey(Key key) => false;

    protected virtual void OnType(char letter)
    {
    }

    /// <summary>Hover, press, focus or <see cref="Element.IsInteractable"/> has changed.</summary>
    protected virtual void OnStateChange() => Touch();

    protected override void OnInteractable() => OnStateChange();

    internal void SetHovered(bool hovered)
    {
        if (IsHovered != hovered)
        {
            IsHovered = hovered;
            OnStateChange();
            Hovered?.Invoke(hovered);
        }
    }

    internal void SetFocused(bool focused)
    {
        if (IsFocused != focused)
        {
            IsFocused = focused;
            OnStateChange();
        }
    }

    internal void Press(Vector2 at)
    {
        IsPressed = true;
        OnStateChange();
        OnPress(at);
    }

    internal void Release()
    {
        IsPressed = false;
        OnStateChange();
        OnRelease();
    }

    internal void StartDrag() => OnDragStart();

    internal void Drag(Vector2 at, Vector2 way) => OnDrag(at, way);

    internal void EndDrag(Area? over)
    {
        over?.Dropped?.Invoke(this);
        OnDragEnd(over);
    }

    internal bool Wheel(float notches) => OnWheel(notches);

    internal bool PressKey(Key key) => OnKey(key);

    internal void Type(char letter) => OnType(letter);
}
