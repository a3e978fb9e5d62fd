using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The upper edge of both menus: the golden apples, and the way to the settings.</summary>
public sealed class MainMenuTopBar : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<SettingsBtnClick>().BindEvent<RateUsBtnClick>();

    public sealed class SettingsBtnClick : EventHub<SettingsBtnClick>;

    public sealed class RateUsBtnClick : EventHub<RateUsBtnClick>;

    public sealed class Controller(
        MainMenuTopBarView view,
        IWindowHandler windowHandler,
        IApplesProvider applesProvider,
        SceneController scenes,
        DesignAnalytics analytics,
        UIInternetResolver internet,
        Links links) : Controller<MainMenuTopBarView>(view, windowHandler), SettingsBtnClick.ISubscribed, RateUsBtnClick.ISubscribed
    {
        public override void Init()
        {
            var canRate = links.Has(SocialNetworks.Store);
            ConcreteView.RateUs.Visible = canRate;
            if (canRate)
            {
                internet.Guard(ConcreteView.RateUs);
            }
        }

        public override void Open(object? openData)
        {
            Hear(applesProvider.OnApplesChange, UpdateBalance);
            Hear(applesProvider.OnApplesAdd, ConcreteView.ShowGain);
            UpdateBalance();
        }

        void EventHub<SettingsBtnClick>.ISubscribed.OnEvent()
        {
            if (WindowHandler.IsOpen(WindowType.SettingsPopup))
            {
                WindowHandler.CloseWindow(WindowType.SettingsPopup);
                return;
            }

            WindowHandler.OpenWindow(WindowType.SettingsPopup);
            analytics.DesignEventTapIcon(IconId.Settings, scenes.IsMainMenu() ? SubEventId.MainMenu : SubEventId.GameWindow);
        }

        void EventHub<RateUsBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Sosial}", $"{SocialNetworks.Store}");
            WindowHandler.OpenWindow(WindowType.RateUs);
        }

        private void UpdateBalance() => ConcreteView.UpdateBalance(applesProvider.GetGoldenApplesCount());
    }
}

public sealed class MainMenuTopBarView : Contractor.View<MainMenuTopBar>
{
    private readonly LoudText _balanceText = new() { Size = 48, Color = Palette.Apple, Align = TextAlign.Left, MinSize = null };
    private readonly LoudText _gain = new() { Size = 40, Alpha = 0, Anchor = Anchor.Bottom };

    public override WindowType Type => WindowType.MainMenuTopBar;

    public override bool TakesKeys => true;

    /// <summary>Without a page to rate the game on, there is no button for it.</summary>
    public BlockButton RateUs { get; } = new()
    {
        Name = "RateUs", Icon = "heart", Tone = Tone.Apple, Width = 104, Height = 104, IconSize = 64, Radius = 34,
        Anchor = Anchor.TopRight, Margin = new Edges(0, 36, 164, 0),
    };

    public override void Initialize()
    {
        RateUs.Clicked = Publish<MainMenuTopBar.RateUsBtnClick>;
        Compose();
    }

    private void Compose() => Children.Add(
    [
        new Panel
        {
            Anchor = Anchor.TopLeft, Margin = 36, Height = 92, MinWidth = 230, Padding = new Edges(24, 8, 34, 8),
            Style = new BoxStyle(Palette.Night.WithAlpha(0.75f)) { Radius = 46 },
            Over = new BoxStyle(Palette.Bark) { Radius = 46, Border = 6 },
            Children =
            {
                new Stack
                {
                    Anchor = Anchor.Left, Along = Along.Right, Gap = 14,
                    Children = { new Image { Source = "ui/icons/apple.svg", Width = 72 }, _balanceText },
                },
                _gain,
            },
        },
        RateUs,
        new BlockButton
        {
            Name = "Settings", Icon = "gear", Tone = Tone.Sky, Width = 104, Height = 104, IconSize = 64, Radius = 34,
            Anchor = Anchor.TopRight, Margin = 36, Clicked = Publish<MainMenuTopBar.SettingsBtnClick>,
        },
    ]);

    public void UpdateBalance(int balance) => _balanceText.Text = $"{balance}";

    /// <summary>Lets the number of new apples drop out of the balance.</summary>
    public void ShowGain(int value)
    {
        if (value <= 0)
        {
            return;
        }

        Tweens.KillAllOf(_gain);
        _gain.Text = $"+ {value}";
        (_gain.Alpha, _gain.Offset) = (1, new Vector2(0, 30));
        Tweens.Sequence(_gain)
            .Append(Tweens.To(_gain, static g => g.Offset, static (g, v) => g.Offset = v, new Vector2(0, 80), 1.2f).Ease(Ease.OutCubic))
            .Join(Tweens.To(_gain, static g => g.Alpha, static (g, v) => g.Alpha = v, 0f, 1.2f).Ease(Ease.InQuart))
            .RealTime();
    }
}
