/*
 * Puts a frame rate label on a canvas of its own, which is added on enabling and removed on
 * disabling. Frame averages over short spans and only then rewrites the text, so the number stays
 * readable.
 */
using Engine;
using Engine.Rendering;
using Engine.Ui;

namespace GoldenApples.Ui;

public enum Corner
{
    None = 0,
    UpLeft = 1,
    UpRight = 2,
    DownLeft = 3,
    DownRight = 4,
}

/// <summary>Shows how many pictures a second the player gets, over everything and through scene changes.</summary>
public sealed class FPSDisplay(CanvasSet canvases) : Component, IFrame
{
    /// <summary>
    /// Seconds between two readings.
    /// </summary>
    private const float frequency = 0.2f;
    private const int InFrontOfAll = 100_000;

    private readonly Label _label = new() { Size = 40, Color = new Color(0.2f, 1, 0.2f), Outline = Color.Black, Width = 200, Height = 60, Align = TextAlign.Left };
    private Canvas? _canvas;
    private long _frames;
    private double _since;

    public void Frame(float seconds)
    {
        var clock = Runtime.Clock;
        if (clock.Real - _since >= frequency)
        {
            // 12 frames in 0.2 seconds make 60 fps. The check above also keeps the divisor from
            // being zero.
            _label.Text = $"{(clock.FrameCount - _frames) / (clock.Real - _since):0} fps";
            (_frames, _since) = (clock.FrameCount, clock.Real);
        }
    }

    public void SetCornerPosition(Corner corner) => _label.Anchor = corner switch
    {
        Corner.UpLeft => Anchor.TopLeft,
        Corner.UpRight => Anchor.TopRight,
        Corner.DownLeft => Anchor.BottomLeft,
        Corner.DownRight => Anchor.BottomRight,
        _ => new Anchor(0.5f, 0.1f),
    };

    protected override void OnEnable()
    {
        // Undoes any corner chosen earlier, so call SetCornerPosition after enabling.
        SetCornerPosition(Corner.None);
        canvases.Add(_canvas = new Canvas { Order = InFrontOfAll, CatchesPointer = false, Children = { _label } });
    }

    protected override void OnDisable() => canvases.Remove(_canvas!);
}
