/*
 * Shows how loud a noise was by flashing one of three bars beside an ear. SetNoiseLevel runs two
 * timers: a short one on the bar, which also blocks further noises, and a longer one on the whole
 * meter, which then fades out.
 */
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>An ear, and how much it hears. Nobody sees it while the player is quiet.</summary>
public sealed class NoiseMeter : Ribbon
{
    private const float FlashSeconds = 0.2f;
    private const float StaySeconds = 1.5f;

    private static readonly Color[] Loudness = [Palette.Leaf, Palette.Apple, Palette.Tomato];
    private static readonly Color Silent = Color.White.WithAlpha(0.2f);

    private readonly Panel[] _volumeImages;
    private Tween _noise;

    public NoiseMeter()
    {
        (Padding, Alpha) = (new Edges(12, 6, 16, 6), 0);
        Style = Style with { Color = Palette.Night };
        (Line.Gap, Line.Across) = (6, Across.End);
        Line.Children.Add(new Image { Source = "ui/icons/ear.svg", Width = 36, Height = 36 });
        // The bars rise with their level: 14, 23 and 32 high.
        _volumeImages = [.. Loudness.Select((_, i) => new Panel { Width = 13, Height = 14 + (i * 9), Solid = false, Style = Bar(Silent) })];
        Line.Children.Add([.. _volumeImages]);
    }

    /// <summary>Flashes the bar of a noise's level. What is heard meanwhile isn't shown.</summary>
    public void SetNoiseLevel(Tweener tweens, int level)
    {
        // A louder noise is dropped as well while a bar is lit, and levels below 1 show nothing.
        if (_noise.IsAlive || level < 1)
        {
            return;
        }

        // Level 1 is the first bar, and 3 or more is the last.
        var loudness = Math.Min(level, Loudness.Length) - 1;
        var bar = _volumeImages[loudness];
        bar.Style = Bar(Loudness[loudness]);
        _noise = tweens.Sequence(bar).Pause(FlashSeconds).OnEnd(() => bar.Style = Bar(Silent));
        // A fade from the noise before would go on pulling Alpha to 0. Each noise shown thus gives
        // a full 1.5 seconds before the half-second fade.
        tweens.KillAllOf(this);
        Alpha = 1;
        tweens.Sequence(this).Pause(StaySeconds).Append(tweens.To(this, static m => m.Alpha, static (m, a) => m.Alpha = a, 0, 0.5f));
    }

    private static BoxStyle Bar(Color color) => new(color) { Radius = 5 };
}
