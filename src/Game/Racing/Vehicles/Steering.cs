/*
 * Turns key presses into lane changes, and opens the settings on Escape or when the game loses
 * focus. Frame first asks IsBusy whether a visible canvas takes the keys, and does nothing then or
 * on the frame after.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>The keys of a race: one press, one lane, at once.</summary>
public sealed class Steering(VehicleView vehicle) : Component, IFrame
{
    private CanvasSet _canvases = null!;
    private IWindowHandler _windowHandler = null!;
    private bool _hadFocus;
    private bool _wasBusy;

    [Inject]
    public void Construct(CanvasSet canvases, IWindowHandler windowHandler) => (_canvases, _windowHandler) = (canvases, windowHandler);

    public void Frame(float seconds)
    {
        var input = Runtime.Input;
        var isBusy = IsBusy();
        // What closed a window was meant for nothing else.
        var (wasBusy, isLeft) = (_wasBusy, _hadFocus && !input.HasFocus);
        (_wasBusy, _hadFocus) = (isBusy, input.HasFocus);
        // Both fields are already updated here, so focus lost behind an open window is used up and
        // doesn't open the settings once that window closes.
        if (isBusy || wasBusy)
        {
            return;
        }

        if (input.WasPressed(Key.Escape) || isLeft)
        {
            _windowHandler.OpenWindow(WindowType.SettingsPopup);
            return;
        }

        if (input.WasPressed(Key.A) || input.WasPressed(Key.Left))
        {
            vehicle.Turn(Turning.Left);
        }

        if (input.WasPressed(Key.D) || input.WasPressed(Key.Right))
        {
            vehicle.Turn(Turning.Right);
        }
    }

    private bool IsBusy()
    {
        for (var i = 0; i < _canvases.Canvases.Count; i++)
        {
            // Both are required: a canvas that is merely visible leaves the keys to the race.
            if (_canvases.Canvases[i] is { Visible: true, TakesKeys: true })
            {
                return true;
            }
        }

        return false;
    }
}
