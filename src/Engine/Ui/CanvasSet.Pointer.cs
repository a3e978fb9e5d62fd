/*
 * Follows the mouse and turns it into hovering, presses, clicks, drags, drops and turns of the
 * wheel. ReadPointer finds the top-most element and the nearest Area around it, then deals with
 * movement, release, press and wheel in this order. The press lives on in _pressed between frames;
 * once a drag begins, _dragged holds the same area. EndPress empties both and decides between a
 * drop and a click.
 */
using System.Numerics;

namespace Engine.Ui;

/// <summary>The pointer: what it hovers, presses, drags and drops.</summary>
public sealed partial class CanvasSet
{
    private Area? _hovered;
    private Area? _pressed;
    private Area? _dragged;
    private Vector2 _pressedAt;
    private Vector2 _pointer;

    /// <summary>True while something on a canvas lies between the pointer and the world.</summary>
    public bool HasPointer { get; private set; }

    /// <summary>The top-most solid element at a place in the window, or null.</summary>
    public Element? HitTest(Vector2 pixel) => HitTest(pixel, null);

    private static Area? AreaAt(Element? hit)
    {
        while (hit is not null and not Area)
        {
            hit = hit.Parent;
        }

        return hit as Area;
    }

    /// <summary>
    /// Goes from the window to the canvas's pixels and from there back through the element's
    /// transform. Gives zero if the element has no canvas, the pointer can't reach it or the
    /// transform can't be inverted.
    /// </summary>
    private static Vector2 ToUnits(Element element, Vector2 pixel) =>
        element.Canvas?.FromWindow(pixel) is { } at && Matrix3x2.Invert(element.ToWindow, out var inverse) ? Vector2.Transform(at, inverse) : default;

    private Element? HitTest(Vector2 pixel, Element? except)
    {
        for (var i = _canvases.Count - 1; i >= 0; i--)
        {
            if (_canvases[i].HitWindow(pixel, except) is { } hit)
            {
                return hit;
            }
        }

        return null;
    }

    private void ReadPointer()
    {
        var input = _runtime.Input;
        if (input.CursorCaptured)
        {
            HasPointer = false;
            Hover(null);
            EndPress(click: false);
            return;
        }

        var way = input.Pointer - _pointer;
        _pointer = input.Pointer;
        var hit = HitTest(_pointer);
        HasPointer = hit is not null;
        var area = AreaAt(hit);
        // During a press only the pressed area can be hovered, so others don't light up as the
        // pointer passes.
        Hover(area is { IsInteractable: true } && (_pressed is null || _pressed == area) ? area : null);
        if (way != Vector2.Zero)
        {
            Drag(way);
        }

        if (input.WasReleased(Key.MouseLeft) && _pressed is not null)
        {
            // Whoever switches to another program means no click.
            EndPress(click: input.HasFocus);
        }

        if (input.WasPressed(Key.MouseLeft))
        {
            EndPress(click: false);
            Focus(area is { IsInteractable: true, CanFocus: true } ? area : null, byKey: false);
            if (area is { IsInteractable: true })
            {
                (_pressed, _pressedAt) = (area, _pointer);
                _runtime.Guard(this, static s => s._pressed!.Press(ToUnits(s._pressed, s._pointer)));
            }

            // Pressed and let go within one frame: the check for a release above came before this
            // press existed, so the click is made here.
            if (!input.IsDown(Key.MouseLeft))
            {
                EndPress(click: true);
            }
        }

        if (input.Wheel != 0)
        {
            for (var o = hit; o is not null; o = o.Parent)
            {
                if (o is Area { IsInteractable: true } wheel && wheel.Wheel(input.Wheel))
                {
                    break;
                }
            }
        }
    }

    private void Hover(Area? area)
    {
        if (_hovered == area)
        {
            return;
        }

        var before = _hovered;
        _hovered = area;
        before?.SetHovered(false);
        area?.SetHovered(true);
    }

    private void Drag(Vector2 way)
    {
        if (_dragged is null && _pressed is not null)
        {
            var taker = _pressed;
            while (taker is { TakesDrags: false })
            {
                taker = AreaAt(taker.Parent);
            }

            if (taker is null || Vector2.Distance(_pointer, _pressedAt) < taker.DragThreshold)
            {
                return;
            }

            // The way held back by the threshold is made up for: pressed at 100 and first past it
            // at 110, the drag begins with 10, not just the last frame's share.
            way = _pointer - _pressedAt;
            _dragged = taker;
            if (taker != _pressed)
            {
                // The press passes from the inner area to the one that is dragged, so the inner
                // one is released without a click.
                _pressed.Release();
                _pressed = taker;
            }

            _runtime.Guard(taker, static t => t.StartDrag());
        }

        if (_dragged is { Parent: { } parent } dragged)
        {
            // Measured in the parent's units, as the dragged element's own may move along with it.
            // Taking the difference of two places leaves only the movement.
            var units = ToUnits(parent, _pointer) - ToUnits(parent, _pointer - way);
            _runtime.Guard((dragged, At: ToUnits(dragged, _pointer), units), static d => d.dragged.Drag(d.At, d.units));
        }
    }

    private void EndPress(bool click)
    {
        if (_pressed is not { } pressed)
        {
            return;
        }

        // Kept aside because the fields are emptied before any call, so that code run by Release
        // finds no press under way.
        var dragged = _dragged;
        (_pressed, _dragged) = (null, null);
        _runtime.Guard(pressed, static p => p.Release());
        if (dragged is not null)
        {
            // Leaves out the dragged element, which would otherwise hide what lies under the
            // pointer.
            var over = AreaAt(HitTest(_pointer, dragged));
            while (over is { Dropped: null })
            {
                over = AreaAt(over.Parent);
            }

            _runtime.Guard((dragged, Over: click ? over : null), static d => d.dragged.EndDrag(d.Over));
        }
        else if (click && AreaAt(HitTest(_pointer)) == pressed)
        {
            _runtime.Guard(pressed, static p => p.Click());
        }
    }

    private void AfterChange()
    {
        // Removing a canvas detaches its elements, so a hovered area without one is let go here.
        if (_hovered is { Canvas: null })
        {
            _hovered = null;
        }
    }
}
