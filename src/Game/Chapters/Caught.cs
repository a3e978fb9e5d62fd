/*
 * Holds the player's view on the catcher for a little over a second, with a tremble. Face does
 * both frame by frame and leaves the eyes at their last tilt, so Calm is needed afterwards to
 * level them.
 */
using System.Numerics;
using Engine;
using GoldenApples.Player;

namespace GoldenApples.Chapters;

/// <summary>Turns a caught player's eyes to the last thing he wants to see.</summary>
internal static class Caught
{
    private const float TurnSpeed = 500;
    private const float FaceSeconds = 1.3f;
    private const float HeadHeight = 1.62f;

    public static async Task Face(SceneObject catcher, CancellationToken stop)
    {
        var waits = catcher.Runtime.Waits;
        var clock = catcher.Runtime.Clock;
        for (var passed = 0f; passed < FaceSeconds; passed += clock.FrameSeconds)
        {
            // Checked anew each frame, since player or catcher may vanish during the wait.
            if (PlayerControllerNew.Instance is not { } player || catcher.IsDestroyed)
            {
                return;
            }

            // The aim follows the catcher's size: at scale 2 it lies 3.24 above his position. At
            // 0.02 seconds a frame the turn is at most 10.
            player.View.TurnTo(catcher.Position + new Vector3(0, HeadHeight * catcher.WorldScale.Y, 0), TurnSpeed * clock.FrameSeconds);
            // Set outright and not added up, so the tremble stays within 0.6 and 0.8 however long
            // it lasts.
            player.Eyes.LocalRotation = Turn.Euler(MathF.Sin(passed * 61) * 0.6f, MathF.Sin(passed * 47) * 0.8f, 0);
            await waits.NextFrame(stop);
        }
    }

    /// <summary>He trembles no longer.</summary>
    public static void Calm()
    {
        if (PlayerControllerNew.Instance is { IsDestroyed: false } player)
        {
            player.Eyes.LocalRotation = Quaternion.Identity;
        }
    }
}
