/*
 * Draws the tablet's screen and keeps its gauges up to date. Initialize composes one screen, which
 * ShowOn moves onto a board on the tablet, or into the window if there is no tablet; OnPush takes
 * it off again for the next time. The setters only change elements that already stand in that
 * screen, so they need Initialize first. Keys and buttons have to be passed on to the board's
 * canvas, which is not the window's own.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Level3;

/// <summary>All of it stands on the tablet itself, in the player's hands; the window only keeps the rest of the game away.</summary>
public sealed class AlienTabletView : Contractor.View<AlienTablet>
{
    private const int ShortestSecret = 10;
    private const float TankHeight = 300;
    private const float SecondsToLight = 0.25f;

    // The screen of the model, in units of what is written there. It lies below the model's middle, which has feelers above.
    private const float UnitSize = 0.000287f;
    /// <summary>
    /// Times the unit size this is about 0.344 by 0.214 in the tablet's space.
    /// </summary>
    private static readonly Vector2 _size = new(1200, 746);
    private static readonly Vector3 _place = new(0, -0.0235f, 0.0185f);

    private static readonly Color _deep = Color.Hex("#0d2f3a");
    private static readonly Color _glow = Color.Hex("#7dfbe4");
    private static readonly Color _dim = Color.Hex("#1f6673");

    private readonly LoudText _task = new() { Name = "Task", Size = 60, MinSize = 30, Wraps = true, Outline = null, Shadow = null, Color = Color.White, Grow = 1, Height = 120 };
    private readonly Panel _energy = new() { Anchor = Anchor.Bottom, Width = 118, Style = new BoxStyle(_glow) { Radius = 16 } };
    private readonly Element _notches = new() { Anchor = Anchor.Fill };
    /// <summary>
    /// The pivot is at the lower end, so the needle turns about the middle of the gauge.
    /// </summary>
    private readonly Panel _needle = new()
    {
        Anchor = Anchor.Center, Pivot = new Vector2(0.5f, 1), Width = 12, Height = 128, Style = new BoxStyle(Palette.Tomato) { Radius = 6 },
    };

    private readonly Panel _mercury = new() { Anchor = Anchor.Center, Width = 52, Height = 14, Style = new BoxStyle(Palette.Apple) { Radius = 7 } };
    private readonly Label _counter = new() { Name = "Charge", Size = 96, Font = LoudText.Face, Color = _glow, Wraps = false };
    private readonly AlienText _speed = new() { Size = 24, Color = _glow };
    private readonly AlienText _timer = new() { Size = 24, Color = _glow };
    /// <summary>
    /// Composed once by Initialize and null until then. It outlives the boards it is shown on.
    /// </summary>
    private Element _screen = null!;
    private SceneObject? _board;

    public override WindowType Type => WindowType.AlienTablet;

    public override IReadOnlyList<WindowAttribute> Attributes => [WindowAttribute.Modal];

    public override void Initialize()
    {
        _screen = Compose();
        // Escape takes the same way as the close button, through the controller.
        Canvas!.Escaped = Publish<AlienTablet.CloseBtnClick>;
    }

    /// <summary>Lights the screen of a tablet; without one it stands in the middle of the window.</summary>
    public void ShowOn(SceneObject? tablet)
    {
        if (tablet is null)
        {
            Children.Add(_screen);
            return;
        }

        _board = tablet.CreateChild("Screen");
        (_board.LocalPosition, _board.Layer) = (_place, tablet.Layer);
        // The buttons now stand on this canvas and not on the window's, so it takes over name,
        // order and click handler from there, and the keys as well.
        var canvas = _board.Add(new Board(_size.X, _size.Y) { UnitSize = UnitSize, TakesPointer = true }).Canvas;
        (canvas.Name, canvas.Order, canvas.TakesKeys, canvas.ButtonClicked) = (Canvas!.Name, Canvas.Order, true, Canvas.ButtonClicked);
        canvas.Children.Add(_screen);
        _screen.Alpha = 0;
        // In real time, because the controller holds the game before it calls ShowOn.
        Tweens.To(_screen, static s => s.Alpha, static (s, alpha) => s.Alpha = alpha, 1, SecondsToLight).RealTime();
    }

    public override void OnPush()
    {
        // The light may still be coming up. Full alpha is put back because ShowOn doesn't set it
        // when there is no tablet.
        Tweens.KillAllOf(_screen);
        _screen.Alpha = 1;
        // Taken off before the board is destroyed, so that the screen doesn't go with it.
        _screen.Remove();
        _board?.Destroy();
        _board = null;
    }

    public override void Block()
    {
        base.Block();
        SetKeys(false);
    }

    public override void Unblock()
    {
        base.Unblock();
        SetKeys(true);
    }

    /// <summary>Says what there is to do now; null if there is nothing.</summary>
    public void SetTask(Quest? quest)
    {
        // The parent is the whole row, so the journal icon vanishes along with the text.
        _task.Parent!.Visible = quest is not null;
        _task.Arguments = quest?.Arguments ?? [];
        _task.Term = quest?.LanguageKey;
    }

    /// <summary>
    /// Scales degrees to the tube: 184 gives a margin of about 148, and -175 about -141.
    /// </summary>
    public void SetViewTemperature(int temperature) => _mercury.Margin = new Edges(0, 0, 0, temperature * (TankHeight / 372));

    public void SetEnergyCells(int current, int maximum)
    {
        // A maximum of zero counts as one, so nothing is divided by zero, and a charge above the
        // maximum still shows as full.
        var share = Math.Clamp((float)current / Math.Max(1, maximum), 0, 1);
        // The tank is 268 high inside its frame. Three of four cells fill 201 of it, and an empty
        // tank still shows 24.
        _energy.Height = MathF.Max(24, (TankHeight - 32) * share);
        // From -120 degrees when empty to 120 when full; three of four cells give 60.
        _needle.Angle = -(120 - (240 * share));
        _counter.Text = $"{current}/{maximum}";
        _notches.Children.Clear();
        // Lines between the cells only, none at the bottom or top. With four cells they lie at 67,
        // 134 and 201, so the filling ends at a line. They are built anew because the maximum may
        // differ.
        for (var i = 1; i < maximum; i++)
        {
            _notches.Children.Add(new Panel { Anchor = Anchor.Bottom, Width = 118, Height = 5, Margin = new Edges(0, 0, 0, (TankHeight - 32) * i / maximum), Style = new BoxStyle(_deep) });
        }
    }

    public void SetDescriptions(TimeSpan duration, Random random)
    {
        _speed.Text = Scramble("Speed of the rocket", random);
        _timer.Text = Scramble($"Time to the next storm {duration.ToString("c", CultureInfo.InvariantCulture)}", random);
    }

    private static Panel Frame(float width, float height, params Element[] inside)
    {
        // The padding takes 32 off the height, which is the 32 that SetEnergyCells subtracts from
        // the tank. Change them together.
        var frame = new Panel { Width = width, Height = height, Padding = 16, Style = new BoxStyle(_dim) { Radius = 28 }, Over = Rim(28) };
        frame.Children.Add(inside);
        return frame;
    }

    /// <summary>Marks around the gauge; the last ones are those that one wants to see.</summary>
    private static Element Dial()
    {
        // Thirteen marks lie 20 degrees apart over the same sweep as the needle. Every third is
        // long, and the last three, from 80 degrees on, are green: the needle gets there at five
        // sixths of the charge.
        const int marks = 13;
        var dial = new Element { Anchor = Anchor.Fill };
        for (var i = 0; i < marks; i++)
        {
            dial.Children.Add(new Element
            {
                Anchor = Anchor.Center, Pivot = new Vector2(0.5f, 1), Width = 8, Height = 118, Angle = -120 + (240f * i / (marks - 1)),
                Children = { new Panel { Anchor = Anchor.Top, Width = 8, Height = i % 3 == 0 ? 30 : 16, Style = new BoxStyle(i > 9 ? Palette.Leaf : _glow) { Radius = 4 } } },
            });
        }

        return dial;
    }

    private static Panel Hub() => new() { Anchor = Anchor.Center, Width = 42, Height = 42, Style = new BoxStyle(_glow) { Radius = 21 }, Over = new BoxStyle(_deep) { Radius = 21, Border = 8 } };

    private static Element Degrees()
    {
        // The middle mark, number 4, gets no margin; the others go by steps of 70 to either side.
        // The first, middle and last are wide.
        const int marks = 9;
        var scale = new Element { Anchor = Anchor.Fill };
        for (var i = 0; i < marks; i++)
        {
            scale.Children.Add(new Panel
            {
                Anchor = Anchor.Center, Width = i % 4 == 0 ? 34 : 18, Height = 4, Margin = new Edges(0, 0, 0, (i - (marks / 2)) * 70), Style = new BoxStyle(_glow) { Radius = 2 }, Alpha = 0.6f,
            });
        }

        return scale;
    }

    private static BoxStyle Rim(float radius) => new(_glow) { Radius = radius, Border = 5 };

    /// <summary>
    /// Cuts the encoded text to a random length, from 10 up to one less than the plain text. Base32
    /// makes a text longer, so the cut stays within it. A text shorter than 10 would make the
    /// random range fail. The 19 letters and spaces of the first text give 10 to 18 signs.
    /// </summary>
    private static string Scramble(string text, Random random) =>
        Base32.EncodeAsBase32String(text, addPadding: false)[..random.Next(ShortestSecret, text.Length)];

    /// <summary>
    /// Places the fields that the setters change into the tree, so it is meant to run once for each
    /// view.
    /// </summary>
    private Panel Compose() => new()
    {
        Anchor = Anchor.Center, Width = _size.X, Height = _size.Y,
        Padding = 36, Style = new BoxStyle(_deep) { Below = Color.Hex("#061a22") },
        Children =
        {
            new Stack
            {
                Anchor = Anchor.Fill, Across = Across.Stretch, Gap = 26,
                Children =
                {
                    new Stack
                    {
                        // The room on the right keeps a long task from running under the close
                        // button, which is 84 wide.
                        Along = Along.Right, Across = Across.Center, Gap = 24, Padding = new Edges(0, 0, 110, 0),
                        Children = { new Image { Source = "ui/icons/journal.svg", Width = 84, Height = 84 }, _task },
                    },
                    new Stack
                    {
                        // Thumbs lie at both edges.
                        Along = Along.Right, Gap = 40, Across = Across.Center, Grow = 1, Padding = new Edges(46, 0),
                        Children =
                        {
                            Frame(150, TankHeight, _energy, _notches),
                            new Stack
                            {
                                Across = Across.Center, Gap = 12, Grow = 1,
                                Children = { new Image { Source = "ui/icons/charge.svg", Width = 72, Height = 72, Color = _glow }, _counter, _timer },
                            },
                            new Stack
                            {
                                Across = Across.Center, Gap = 12,
                                Children = { new Panel { Width = 276, Height = 276, Style = new BoxStyle(_dim) { Radius = 138 }, Over = Rim(138), Children = { Dial(), _needle, Hub() } }, _speed },
                            },
                            Frame(72, TankHeight + 32, Degrees(), _mercury),
                        },
                    },
                    new Stack
                    {
                        Across = Across.Center,
                        Children = { new BlockButton { Name = "FindCells", Term = "TABLET_FIND", Icon = "screen", Tone = Tone.Leaf, MinWidth = 460, Clicked = Publish<AlienTablet.FindBtnClick> } },
                    },
                },
            },
            new BlockButton
            {
                Name = "Close", Tone = Tone.Tomato, Icon = "close", IconSize = 40, Width = 84, Height = 84, Radius = 30, Anchor = Anchor.TopRight, Clicked = Publish<AlienTablet.CloseBtnClick>,
            },
        },
    };

    /// <summary>
    /// Passes the window's blocking on to the board. If the screen stands in the window itself, the
    /// base class has dealt with that canvas; if it stands nowhere, there is none to change.
    /// </summary>
    private void SetKeys(bool taken)
    {
        if (_screen.Canvas is { } canvas && canvas != Canvas)
        {
            canvas.TakesKeys = taken;
        }
    }
}
