/*
 * Checks the left button on each run, in the order press, hold, release, and goes on at most once
 * per run. The press is remembered between runs.
 */
using System.Numerics;
using Engine;
using Engine.Ui;

namespace GoldenApples.Inventory;

public enum TouchEventType
{
    TouchBegan = 0,
    TouchMovedOrStationary = 1,
    TouchEnded = 2,
}

/// <summary>
/// Goes on if the left button just does one of these things; inverted, if it does not. What begins on a window is no touch of
/// the world.
/// </summary>
[InputNames("TouchEventTypes", "Invert"), OutputNames("MousePosition")]
public sealed class TouchEventCondition(InputState input, CanvasSet canvases)
    : Processor, IProcessor, IInputProcessor<TouchEventType[], bool>, IOutputProcessor<Vector3>
{
    /// <summary>
    /// Set by a press while the pointer is on no canvas; without it, hold and release aren't looked
    /// at.
    /// </summary>
    private bool _isTouchBegan;

    public override void Invoke()
    {
        var (types, invert) = this.GetData();
        if (Given(types).Contains(TouchEventType.TouchBegan) && !canvases.HasPointer)
        {
            var began = input.WasPressed(Key.MouseLeft);
            _isTouchBegan |= began;
            if (GoesOn(began))
            {
                return;
            }
        }

        if (!_isTouchBegan)
        {
            return;
        }

        // The frame of the press doesn't count as holding, hence the check against WasPressed.
        if (types!.Contains(TouchEventType.TouchMovedOrStationary)
            && GoesOn(input.IsDown(Key.MouseLeft) && !input.WasPressed(Key.MouseLeft)))
        {
            return;
        }

        if (types!.Contains(TouchEventType.TouchEnded))
        {
            _isTouchBegan = false;
            GoesOn(input.WasReleased(Key.MouseLeft));
        }

        // Goes on if happened differs from invert. The pointer is stored before NextInvoke, with Z
        // 0; true tells the caller to stop.
        bool GoesOn(bool happened)
        {
            if (happened == invert)
            {
                return false;
            }

            this.SetData(new Vector3(input.Pointer, 0));
            this.NextInvoke();
            return true;
        }
    }
}
