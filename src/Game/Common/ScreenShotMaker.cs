/*
 * Looks for the key on each tick and numbers the pictures from a counter in the preferences, so
 * that numbering goes on from one launch to the next.
 */
using Engine;
using Engine.Rendering;
using GoldenApples.Composition;

namespace GoldenApples.Common;

/// <summary>F12 keeps the picture in the folder "screenshots" beside the saves.</summary>
public sealed class ScreenShotMaker(Runtime runtime) : ITickable
{
    private const string Counter = "CurScreen";

    public void Tick()
    {
        if (!runtime.Input.WasPressed(Key.F12) || runtime.Find<Renderer>() is not { } renderer || runtime.Options.DataFolder is not { } data)
        {
            return;
        }

        var number = runtime.Preferences.GetInt(Counter) + 1;
        // Counted before the picture is written, so a failed write leaves a gap: with 7 stored,
        // this try is 008.png and the next one 009.png.
        runtime.Preferences.Set(Counter, number);
        var path = Path.Combine(data, "screenshots", $"{number:000}.png");
        runtime.Log.Info(renderer.Shoot(path) ? $"Kept the picture as {path}" : $"The picture can't be written to {path}");
    }
}
