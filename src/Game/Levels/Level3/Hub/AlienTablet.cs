using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Level3;

/// <summary>The alien tablet's screen: how full the rocket is, and much that nobody can read. It also finds energy cells.</summary>
public sealed class AlienTablet : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>().BindEvent<FindBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class FindBtnClick : EventHub<FindBtnClick>;

    public sealed class Controller(
        AlienTabletView view,
        IWindowHandler windowHandler,
        AlienTabletController tablet,
        ShipChargingStationDataHolder charge,
        EnergyCellModel cells,
        IAdvertisementHandler advertisement,
        InternetCheckerController internet,
        DesignAnalytics analytics,
        TimeManager time,
        Runtime runtime) : Controller<AlienTabletView>(view, windowHandler), CloseBtnClick.ISubscribed, FindBtnClick.ISubscribed
    {
        private const int SixHour = 21600;
        private const int OneDay = 86400;

        private readonly int _randTemperature = runtime.Random.Next(-175, 185);
        private readonly TimeSpan _randTime = TimeSpan.FromSeconds(runtime.Random.Next(SixHour, OneDay));

        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(PopupId.AlienTablet);
            UntilClosed(time.HoldGame());
            Hear(advertisement.OnRewardedCompleted, FindCells);
            Hear(internet.OnNoInternetTimeOutEvent, Close);
            ConcreteView.SetEnergyCells(charge.CurrentChargeValue, charge.MaxChargeValue);
            ConcreteView.SetViewTemperature(_randTemperature);
            ConcreteView.SetDescriptions(_randTime, runtime.Random);
        }

        public override void OnClose() => tablet.Lower();

        void EventHub<CloseBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEventTapBatton(PopupId.AlienTablet, ButtonId.Close);
            Close();
        }

        void EventHub<FindBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEventTapBatton(PopupId.AlienTablet, ButtonId.Find);
            advertisement.ShowRewarded(AdPlacement.find_energy_cells, RewardedState.FindEnergyCells);
        }

        private void FindCells()
        {
            if (advertisement.RewardedState == RewardedState.FindEnergyCells)
            {
                advertisement.RewardedState = RewardedState.Undefined;
                cells.ShowHighlightEnergyCells();
                Close();
            }
        }
    }
}

public sealed class AlienTabletView : Popup<AlienTablet>
{
    private const int ShortestSecret = 10;

    private static readonly Color _deep = Color.Hex("#0d2f3a");
    private static readonly Color _glow = Color.Hex("#7dfbe4");
    private static readonly Color _dim = Color.Hex("#1f6673");

    private readonly Panel _energy = new() { Anchor = Anchor.Bottom, Width = 128, Style = new BoxStyle(_glow) { Radius = 16 } };
    private readonly Element _notches = new() { Anchor = Anchor.Fill };
    private readonly Panel _needle = new()
    {
        Anchor = Anchor.Center, Pivot = new Vector2(0.5f, 1), Width = 12, Height = 150, Style = new BoxStyle(Palette.Tomato) { Radius = 6 },
    };

    private readonly Panel _mercury = new() { Anchor = Anchor.Center, Width = 56, Height = 14, Style = new BoxStyle(Palette.Apple) { Radius = 7 } };
    private readonly Label _counter = Text(96);
    private readonly AlienText _speed = new() { Size = 26, Color = _glow };
    private readonly AlienText _timer = new() { Size = 26, Color = _glow };

    public override WindowType Type => WindowType.AlienTablet;

    public void SetViewTemperature(int temperature) => _mercury.Margin = new Edges(0, 0, 0, temperature);

    public void SetEnergyCells(int current, int maximum)
    {
        var share = Math.Clamp((float)current / Math.Max(1, maximum), 0, 1);
        _energy.Height = MathF.Max(24, 340 * share);
        _needle.Angle = -(120 - (240 * share));
        _counter.Text = $"{current}/{maximum}";
        _notches.Children.Clear();
        for (var i = 1; i < maximum; i++)
        {
            _notches.Children.Add(new Panel { Anchor = Anchor.Bottom, Width = 128, Height = 5, Margin = new Edges(0, 0, 0, 340f * i / maximum), Style = new BoxStyle(_deep) });
        }
    }

    public void SetDescriptions(TimeSpan duration, Random random)
    {
        _speed.Text = Scramble("Speed of the rocket", random);
        _timer.Text = Scramble($"Time to the next storm {duration.ToString("c", CultureInfo.InvariantCulture)}", random);
    }

    protected override Sheet Compose() => new()
    {
        Closed = Publish<AlienTablet.CloseBtnClick>,
        Style = new BoxStyle(_deep) { Below = Color.Hex("#061a22"), Radius = 56 },
        Over = new BoxStyle(Color.Hex("#2d8f9a")) { Radius = 56, Border = 16 },
        Padding = 76,
        Body =
        {
            Across = Across.Center, Gap = 34,
            Children =
            {
                new Stack
                {
                    Along = Along.Right, Gap = 60, Across = Across.Center,
                    Children =
                    {
                        Frame(160, 372, _energy, _notches),
                        new Stack
                        {
                            Across = Across.Center, Gap = 16,
                            Children = { new Image { Source = "ui/icons/charge.svg", Width = 72, Height = 72, Color = _glow }, _counter, _timer },
                        },
                        new Stack
                        {
                            Across = Across.Center, Gap = 16,
                            Children = { new Panel { Width = 320, Height = 320, Style = new BoxStyle(_dim) { Radius = 160 }, Over = Rim(160), Children = { Dial(), _needle, Hub() } }, _speed },
                        },
                        Frame(72, 420, Degrees(), _mercury),
                    },
                },
                new BlockButton { Name = "FindCells", Term = "TABLET_FIND", Icon = "screen", Tone = Tone.Leaf, MinWidth = 460, Clicked = Publish<AlienTablet.FindBtnClick> },
            },
        },
    };

    private static Panel Frame(float width, float height, params Element[] inside)
    {
        var frame = new Panel { Width = width, Height = height, Padding = 16, Style = new BoxStyle(_dim) { Radius = 28 }, Over = Rim(28) };
        frame.Children.Add(inside);
        return frame;
    }

    /// <summary>Marks around the gauge; the last ones are those that one wants to see.</summary>
    private static Element Dial()
    {
        const int marks = 13;
        var dial = new Element { Anchor = Anchor.Fill };
        for (var i = 0; i < marks; i++)
        {
            dial.Children.Add(new Element
            {
                Anchor = Anchor.Center, Pivot = new Vector2(0.5f, 1), Width = 8, Height = 138, Angle = -120 + (240f * i / (marks - 1)),
                Children = { new Panel { Anchor = Anchor.Top, Width = 8, Height = i % 3 == 0 ? 34 : 18, Style = new BoxStyle(i > 9 ? Palette.Leaf : _glow) { Radius = 4 } } },
            });
        }

        return dial;
    }

    private static Panel Hub() => new() { Anchor = Anchor.Center, Width = 46, Height = 46, Style = new BoxStyle(_glow) { Radius = 23 }, Over = new BoxStyle(_deep) { Radius = 23, Border = 8 } };

    private static Element Degrees()
    {
        const int marks = 9;
        var scale = new Element { Anchor = Anchor.Fill };
        for (var i = 0; i < marks; i++)
        {
            scale.Children.Add(new Panel
            {
                Anchor = Anchor.Center, Width = i % 4 == 0 ? 36 : 20, Height = 4, Margin = new Edges(0, 0, 0, (i - (marks / 2)) * 88), Style = new BoxStyle(_glow) { Radius = 2 }, Alpha = 0.6f,
            });
        }

        return scale;
    }

    private static BoxStyle Rim(float radius) => new(_glow) { Radius = radius, Border = 5 };

    private static Label Text(float size) => new() { Size = size, Font = LoudText.Face, Color = _glow, Wraps = false };

    private static string Scramble(string text, Random random) =>
        Base32.EncodeAsBase32String(text, addPadding: false)[..random.Next(ShortestSecret, text.Length)];
}
