using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The game's name and the ways from the menu: into the game, over to the other game, and out.</summary>
public sealed class MainMenuCenterBar : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<PlayBtnClick>().BindEvent<OtherGameBtnClick>().BindEvent<QuitBtnClick>();

    public sealed class PlayBtnClick : EventHub<PlayBtnClick>;

    public sealed class OtherGameBtnClick : EventHub<OtherGameBtnClick>;

    public sealed class QuitBtnClick : EventHub<QuitBtnClick>;

    public sealed class Controller(
        MainMenuCenterBarView view,
        IWindowHandler windowHandler,
        SceneController sceneController,
        DesignAnalytics analytics,
        Runtime runtime,
        IGameSwitch games,
        GameVariant variant)
        : Controller<MainMenuCenterBarView>(view, windowHandler), PlayBtnClick.ISubscribed, OtherGameBtnClick.ISubscribed, QuitBtnClick.ISubscribed
    {
        private readonly bool _isStory = variant == GameVariant.Story;
        private bool _isLeaving;

        // The top bar lies over this one, also after a popup above both has closed.
        public override void Open(object? openData)
        {
            var hasMissions = runtime.Scenes.Has(Const.MISSION_LEVEL_1);
            ConcreteView.ShowGames(canPlay: _isStory || hasMissions, _isStory ? "MENU_MISSIONS" : "MENU_STORY", canChange: !_isStory || hasMissions);
            UiScenarioHelper.ReOpen(this, WindowType.MainMenuTopBar);
        }

        public override void Unblock() => UiScenarioHelper.ReOpen(this, WindowType.MainMenuTopBar);

        void EventHub<PlayBtnClick>.ISubscribed.OnEvent()
        {
            if (_isLeaving)
            {
                return;
            }

            analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Play}");
            if (_isStory)
            {
                WindowHandler.OpenWindow(WindowType.Difficulty);
            }
            else
            {
                _isLeaving = true;
                sceneController.LoadLoadingScene(Const.MISSION_LEVEL_1);
            }
        }

        void EventHub<OtherGameBtnClick>.ISubscribed.OnEvent()
        {
            games.Start(_isStory ? GameVariant.Missions : GameVariant.Story);
        }

        void EventHub<QuitBtnClick>.ISubscribed.OnEvent()
        {
            runtime.Close();
        }
    }
}

public sealed class MainMenuCenterBarView : Contractor.View<MainMenuCenterBar>
{
    private readonly Logo _logo = new() { Anchor = new Anchor(0.27f, 0.3f) };
    private BlockButton _play = null!;
    private BlockButton _otherGame = null!;

    public override WindowType Type => WindowType.MainMenuCenterBar;

    public override bool TakesKeys => true;

    public override void Initialize()
    {
        Children.Add(
        [
            _logo,
            new Stack
            {
                Anchor = new Anchor(0.27f, 0.76f), Gap = 26, Across = Across.Center,
                Children =
                {
                    (_play = new BlockButton
                    {
                        Name = "Play", Term = "MENU_PLAY", Icon = "play", Width = 470, Height = 150, IconSize = 78, Radius = 44,
                        Label = { Size = 76 }, Clicked = Publish<MainMenuCenterBar.PlayBtnClick>,
                    }),
                    (_otherGame = new BlockButton
                    {
                        Name = "OtherGame", Tone = Tone.Apple, Width = 400, Height = 96, Clicked = Publish<MainMenuCenterBar.OtherGameBtnClick>,
                    }),
                    new BlockButton
                    {
                        Name = "Quit", Term = "MENU_QUIT", Icon = "leave", Tone = Tone.Wood, Width = 320, Height = 88,
                        Clicked = Publish<MainMenuCenterBar.QuitBtnClick>,
                    },
                },
            },
            new Label
            {
                Anchor = Anchor.BottomRight, Margin = 24, Size = 20, Color = Color.White.WithAlpha(0.6f),
                Term = "VERSION", Arguments = [VersionConfig.Own],
            },
        ]);
        Canvas!.Default = _play;
    }

    /// <param name="otherGame">The term for the way to the other game.</param>
    public void ShowGames(bool canPlay, string otherGame, bool canChange)
    {
        _play.Visible = canPlay;
        (_otherGame.Term, _otherGame.Visible) = (otherGame, canChange);
    }

    public override void OnPop()
    {
        Tweens.KillAllOf(_logo);
        _logo.Scale = new Vector2(0.7f);
        Tweens.To(_logo, static l => l.Scale, static (l, v) => l.Scale = v, Vector2.One, 0.9f).Ease(Ease.OutElastic).RealTime();
    }
}
