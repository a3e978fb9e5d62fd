using System.Numerics;

namespace Engine.Tweens;

public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InExpo, OutExpo, InOutExpo,
    InBack, OutBack, InOutBack,
    OutElastic,
    OutBounce,

    /// <summary>Swings towards the goal and back, weaker each time, and ends where it began.</summary>
    Punch,

    /// <summary>Trembles around the start, weaker and weaker, each axis in its own rhythm.</summary>
    Shake,
}

public static class Easing
{
    private const float Overshoot = 1.70158f;

    /// <summary>Begins and ends a way from 0 to 1 gently, for few calculations.</summary>
    public static float Soften(float t) => t * t * (3 - (2 * t));

    /// <summary>How much of the way is done after the share <paramref name="t"/> of the time.</summary>
    public static float Of(Ease ease, float t) => ease switch
    {
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InQuad => t * t,
        Ease.OutQuad => 1 - ((1 - t) * (1 - t)),
        Ease.InOutQuad => Both(Ease.InQuad, t),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => 1 - Of(Ease.InCubic, 1 - t),
        Ease.InOutCubic => Both(Ease.InCubic, t),
        Ease.InQuart => t * t * t * t,
        Ease.OutQuart => 1 - Of(Ease.InQuart, 1 - t),
        Ease.InOutQuart => Both(Ease.InQuart, t),
        Ease.InExpo => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        Ease.OutExpo => 1 - Of(Ease.InExpo, 1 - t),
        Ease.InOutExpo => Both(Ease.InExpo, t),
        Ease.InBack => t * t * (((Overshoot + 1) * t) - Overshoot),
        Ease.OutBack => 1 - Of(Ease.InBack, 1 - t),
        Ease.InOutBack => Both(Ease.InBack, t),
        Ease.OutElastic => t is <= 0 or >= 1 ? t : 1 + (MathF.Pow(2, -10 * t) * MathF.Sin(((t * 10) - 0.75f) * MathF.PI * 2 / 3)),
        Ease.OutBounce => Bounce(t),
        Ease.Punch => Wave(t, 3),
        Ease.Shake => Wave(t, 7),
        _ => t,
    };

    /// <summary>The share for each of up to four numbers; they differ only in a shake.</summary>
    internal static Vector4 Each(Ease ease, float t) =>
        ease == Ease.Shake ? new Vector4(Wave(t, 7), -Wave(t, 9), Wave(t, 11), -Wave(t, 8)) : new Vector4(Of(ease, t));

    private static float Both(Ease half, float t) => t < 0.5f ? Of(half, t * 2) / 2 : 1 - (Of(half, (1 - t) * 2) / 2);

    private static float Wave(float t, int halves) => t is <= 0 or >= 1 ? 0 : MathF.Sin(t * MathF.PI * halves) * (1 - t) * (1 - t);

    private static float Bounce(float t)
    {
        const float height = 7.5625f;
        const float width = 2.75f;
        return t switch
        {
            < 1 / width => height * t * t,
            < 2 / width => (height * (t - (1.5f / width)) * (t - (1.5f / width))) + 0.75f,
            < 2.5f / width => (height * (t - (2.25f / width)) * (t - (2.25f / width))) + 0.9375f,
            _ => (height * (t - (2.625f / width)) * (t - (2.625f / width))) + 0.984375f,
        };
    }
}
