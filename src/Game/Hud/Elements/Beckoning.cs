/*
 * Adds a call for attention to any element, as extensions of Tweener. Beckon first puts the
 * element to rest and then plays one sequence of growing, turning and shrinking, which ends where
 * Rest would leave it: scale 1, angle 0.
 */
using System.Numerics;
using Engine.Tweens;
using Engine.Ui;

namespace GoldenApples.Hud;

public static class Beckoning
{
    /// <summary>Lets an element hop and shake until the player looks.</summary>
    public static Tween Beckon(this Tweener tweens, Element element)
    {
        // Without this a second call would run against the first and start from a half-turned
        // pose.
        tweens.Rest(element);
        // The steps follow one another and take 0.82 seconds together.
        return tweens.Sequence(element)
            .Append(tweens.Grow(element, 1.2f, 0.16f).Ease(Ease.OutSine))
            .Append(tweens.Turn(element, -9, 0.07f))
            .Append(tweens.Turn(element, 9, 0.11f))
            .Append(tweens.Turn(element, -6, 0.1f))
            .Append(tweens.Turn(element, 0, 0.08f))
            .Append(tweens.Grow(element, 1, 0.3f).Ease(Ease.OutBack));
    }

    /// <summary>Ends all that.</summary>
    public static void Rest(this Tweener tweens, Element element)
    {
        // Ends the element's other tweens too, such as a fade. It comes before the reset, or a
        // running tween could overwrite the values.
        tweens.KillAllOf(element);
        (element.Scale, element.Angle) = (Vector2.One, 0);
    }

    private static Tween Grow(this Tweener tweens, Element element, float to, float seconds) =>
        tweens.To(element, static e => e.Scale, static (e, v) => e.Scale = v, new Vector2(to), seconds);

    private static Tween Turn(this Tweener tweens, Element element, float to, float seconds) =>
        tweens.To(element, static e => e.Angle, static (e, v) => e.Angle = v, to, seconds);
}
