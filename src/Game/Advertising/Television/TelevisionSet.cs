/*
 * Builds the television as one canvas and shows a Spot on it. Play slides the cabinet in, creates
 * a Studio behind the snow, puts the studio's picture on the tube and counts the time down while
 * the film runs. SwitchOff is the closing animation and comes after Play; Dispose then releases
 * the studio and the canvas. Animations and waits run in real time, and the token given to Play
 * reaches the studio as well, so one cancellation ends both the countdown and the waits of the
 * film.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Advertising;

/// <summary>The television set that commercials are seen on, in front of everything else.</summary>
public sealed class TelevisionSet : IDisposable
{
    /// <summary>Seconds until there is a picture.</summary>
    public const float WarmUp = 0.5f;

    private const int InFrontOfAll = 100_000;

    private readonly Runtime _runtime;
    private readonly CanvasSet _canvases;
    private readonly Speakers _speakers;
    private readonly Tweener _tweens;
    private readonly Canvas _canvas;
    private readonly Panel _room = new() { Anchor = Anchor.Fill, Solid = true, Style = new BoxStyle(Color.Hex("#120d22e6")) };
    private readonly Element _cabinet = new() { Anchor = Anchor.Center, Width = 1320, Height = 1040 };
    /// <summary>
    /// Holds what must shrink together in SwitchOff: picture, titles and snow.
    /// </summary>
    private readonly Panel _tube;
    private readonly Image _picture = new() { Anchor = Anchor.Fill, Radius = 74 };
    private readonly Titles _titles;
    private readonly Snow _snow = new() { Anchor = Anchor.Fill };
    private readonly Image _dial = new() { Source = "ui/pictures/television-dial.svg", Width = 118, Anchor = Anchor.TopLeft, Pivot = new Vector2(0.5f), Margin = new Edges(1122, 294, 0, 0) };
    private readonly LoudText _left = new() { Size = 62, Color = Palette.Apple, OutlineWidth = 0, Shadow = null, Width = 180, Anchor = Anchor.TopLeft, Margin = new Edges(1032, 415, 0, 0) };
    /// <summary>
    /// Null until Play creates it; owned here and released in Dispose.
    /// </summary>
    private Studio? _studio;

    /// <param name="closed">The player doesn't want to see more.</param>
    public TelevisionSet(Runtime runtime, CanvasSet canvases, Speakers speakers, Action closed)
    {
        (_runtime, _canvases, _speakers) = (runtime, canvases, speakers);
        _tweens = runtime.Find<Tweener>()!;
        _titles = new Titles(_tweens) { Anchor = Anchor.Fill };
        // 856 by 642 is 4:3, the same shape as the studio's 960 by 720 picture, so nothing is
        // distorted.
        _tube = new Panel
        {
            Anchor = Anchor.TopLeft, Margin = new Edges(88, 190, 0, 0), Width = 856, Height = 642, Clips = true,
            Style = new BoxStyle(Color.Hex("#0c0a14")) { Radius = 74 },
            Children = { _picture, _titles, _snow },
        };
        // The dark panel reaches 4 units beyond the tube on each side and is not its child, so it
        // remains as a black screen when SwitchOff squeezes the tube.
        _cabinet.Children.Add(
        [
            new Image { Source = "ui/pictures/television.svg", Anchor = Anchor.Fill },
            new Panel { Anchor = Anchor.TopLeft, Margin = new Edges(84, 186, 0, 0), Width = 864, Height = 650, Style = new BoxStyle(Color.Hex("#0c0a14")) { Radius = 78 } },
            _tube,
            new Image { Source = "ui/pictures/television-glass.svg", Width = 900, Height = 686, Anchor = Anchor.TopLeft, Margin = new Edges(66, 168, 0, 0) },
            _dial,
            _left,
            new BlockButton
            {
                Name = "Close", Tone = Tone.Tomato, Icon = "close", IconSize = 40, Width = 84, Height = 84, Radius = 30,
                Anchor = Anchor.TopRight, Margin = new Edges(0, 110, 10, 0), Clicked = closed,
            },
            new LoudText { Term = "COMMERCIAL_HINT", Size = 32, Anchor = Anchor.Bottom, Margin = new Edges(0, 0, 0, 18), MaxWidth = 860 },
        ]);
        // Escape and the close button both just call closed. Nothing here stops the film; that
        // takes the token passed to Play.
        _canvas = new Canvas { Name = "Television", Order = InFrontOfAll, TakesKeys = true, Escaped = closed, Children = { _room, _cabinet } };
        canvases.Add(_canvas);
    }

    /// <summary>Done when the spot has been seen to its end.</summary>
    public async Task Play(Spot spot, CancellationToken stop)
    {
        ShowTimeLeft(spot.Seconds, spot.Seconds);
        Fade(_room, 0, 1, 0.25f);
        _cabinet.Offset = new Vector2(0, 1100);
        Slide(Vector2.Zero, Ease.OutBack);
        // Created before the warm-up wait, so that the hidden studio gets ready while the snow
        // covers the tube.
        _studio = new Studio(_runtime, _speakers, _titles, spot.Set, stop);
        await _runtime.Waits.RealSeconds(WarmUp, stop);

        _speakers.Play("Button");
        _picture.Picture = _studio.Picture;
        // The jingle's name comes from the class name, as in SpotNibbles for Nibbles, so renaming
        // a spot class changes the sound it asks for.
        _studio.Begin($"Spot{spot.GetType().Name}");
        Fade(_snow, 1, 0, 0.3f);
        var since = _runtime.Clock.Real;
        var film = spot.Play(_studio);
        // Watches the film frame by frame instead of awaiting it, because the countdown has to be
        // redrawn meanwhile. Seconds doesn't cut the film; a longer one runs on with the display
        // at 0.
        while (!film.IsCompleted)
        {
            ShowTimeLeft(spot.Seconds - (float)(_runtime.Clock.Real - since), spot.Seconds);
            await _runtime.Waits.NextFrame(stop);
        }

        // Already completed here; awaiting it passes on an exception thrown by the spot.
        await film;
    }

    /// <summary>The picture shrinks to a line, the line to a dot.</summary>
    public async Task SwitchOff(CancellationToken stop)
    {
        // The 1 is there to avoid dividing zero by zero; the text becomes 0 and the dial stands at
        // 270 degrees.
        ShowTimeLeft(0, 1);
        _titles.Clear();
        _speakers.Play("ElectricFieldOff", volume: 0.5f);
        // The height goes first, to 0.012 of 642 or about 8 units, and the width follows once that
        // is done.
        await _tweens.To(_tube, static t => t.Scale, static (t, v) => t.Scale = v, new Vector2(1, 0.012f), 0.16f).RealTime().Done(stop);
        await _tweens.To(_tube, static t => t.Scale, static (t, v) => t.Scale = v, new Vector2(0, 0.012f), 0.14f).RealTime().Done(stop);
        Slide(new Vector2(0, 1100), Ease.InBack);
        Fade(_room, 1, 0, 0.35f);
        await _runtime.Waits.RealSeconds(0.35f, stop);
    }

    public void Dispose()
    {
        // There is no studio if Play was never called or ended before creating one.
        _studio?.Dispose();
        _canvases.Remove(_canvas);
        _canvas.Destroy();
    }

    /// <summary>
    /// Rounds up, so 0.2 s left still reads 1, and an overrun reads 0. The dial turns from 0 to 270
    /// degrees: with 3 of 12 seconds left it stands at 270 × 0.75 = 202.5. The total must not be
    /// zero.
    /// </summary>
    private void ShowTimeLeft(float seconds, float of)
    {
        _left.Text = $"{MathF.Ceiling(MathF.Max(0, seconds)):0}";
        _dial.Angle = 270 * (1 - Math.Clamp(seconds / of, 0, 1));
    }

    private void Slide(Vector2 to, Ease ease) =>
        _tweens.To(_cabinet, static c => c.Offset, static (c, v) => c.Offset = v, to, 0.45f).Ease(ease).RealTime();

    /// <summary>
    /// Sets the starting alpha at once, so the element doesn't show its old alpha before the tween
    /// begins, and returns without waiting.
    /// </summary>
    private void Fade(Element element, float from, float to, float seconds)
    {
        element.Alpha = from;
        _tweens.To(element, static e => e.Alpha, static (e, v) => e.Alpha = v, to, seconds).RealTime();
    }
}
