/*
 * Animates windows and tints through the Tweener passed in and keeps no state of its own. Each
 * animation first kills the tweens on its main element, so that an opening and a closing do not
 * pull it both ways. The out variants set the end values directly when the time is zero or less.
 * ReOpen stands apart and works through the controller's window handler.
 */
using System.Numerics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;

namespace GoldenApples.Ui;

/// <summary>How windows come and go. All of it runs on while the game is paused.</summary>
public static class UiScenarioHelper
{
    /// <summary>The window springs up while what lies behind it dims.</summary>
    public static void ScaleFadeIn(Tweener tweens, Element tint, Element windowRoot, float time, Action? onComplete = null)
    {
        tweens.KillAllOf(windowRoot);
        (windowRoot.Scale, tint.Alpha) = (Vector2.Zero, 0);
        // Join runs the fade alongside the scaling, so a time of 0.3 takes 0.3 in all.
        tweens.Sequence(windowRoot)
            .Append(tweens.To(windowRoot, static e => e.Scale, static (e, v) => e.Scale = v, Vector2.One, time).Ease(Ease.OutBack))
            .Join(Fade(tweens, tint, 1, time))
            .RealTime().OnEnd(onComplete ?? (static () => { }));
    }

    /// <summary>The window shrinks, then the dimness goes.</summary>
    public static void ScaleFadeOut(Tweener tweens, Element tint, Element windowRoot, float time, Action? onComplete = null)
    {
        tweens.KillAllOf(windowRoot);
        if (time <= 0)
        {
            (windowRoot.Scale, tint.Alpha) = (Vector2.Zero, 0);
            return;
        }

        // Append starts the fade after the shrinking, so a time of 0.3 takes 0.6 in all.
        tweens.Sequence(windowRoot)
            .Append(tweens.To(windowRoot, static e => e.Scale, static (e, v) => e.Scale = v, Vector2.Zero, time).Ease(Ease.InBack))
            .Append(Fade(tweens, tint, 0, time))
            .RealTime().OnEnd(onComplete ?? (static () => { }));
    }

    public static void FadeIn(Tweener tweens, Element tint, float time, Action? onComplete = null)
    {
        tweens.KillAllOf(tint);
        tint.Alpha = 0;
        Fade(tweens, tint, 1, time).RealTime().OnEnd(onComplete ?? (static () => { }));
    }

    public static void FadeOut(Tweener tweens, Element tint, float time, Action? onComplete = null)
    {
        tweens.KillAllOf(tint);
        if (time <= 0)
        {
            tint.Alpha = 0;
            return;
        }

        // Starts from the present alpha, so a fade-in cut short at 0.4 goes down from 0.4.
        Fade(tweens, tint, 0, time).RealTime().OnEnd(onComplete ?? (static () => { }));
    }

    /// <summary>Brings a window to the top.</summary>
    public static void ReOpen(IWindowController controller, WindowType windowType)
    {
        // Closing first lets the window get a newly computed order when it opens; it opens without
        // data.
        if (controller.WindowHandler.IsOpen(windowType))
        {
            controller.WindowHandler.CloseWindow(windowType);
        }

        controller.WindowHandler.OpenWindow(windowType);
    }

    private static Tween Fade(Tweener tweens, Element element, float to, float time) =>
        tweens.To(element, static e => e.Alpha, static (e, v) => e.Alpha = v, to, time);
}
