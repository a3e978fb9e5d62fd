/*
 * Connects the middle of the story's menu to the play action. The view publishes a play press as
 * an event, and the controller subscribed to it logs the tap and opens the difficulty window. Both
 * sit on shared centre bar bases, which are told here that this menu stands for the missions
 * variant.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The middle of the story's menu.</summary>
public sealed class MainMenuCenterBar : Contractor
{
    /// <summary>
    /// All three events are bound here, though the controller itself answers only the play one.
    /// </summary>
    protected override void InstallBindings() => BindController<Controller>().BindEvent<PlayBtnClick>().BindEvent<OtherGameBtnClick>().BindEvent<QuitBtnClick>();

    public sealed class PlayBtnClick : EventHub<PlayBtnClick>;

    public sealed class Controller(MainMenuCenterBarView view, IWindowHandler windowHandler, DesignAnalytics analytics, Runtime runtime, IGameSwitch games)
        : CenterBarController<MainMenuCenterBarView, MainMenuCenterBar>(view, windowHandler, runtime, games, GameVariant.Missions), PlayBtnClick.ISubscribed
    {
        void EventHub<PlayBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Play}");
            WindowHandler.OpenWindow(WindowType.Difficulty);
        }
    }
}

public sealed class MainMenuCenterBarView() : CenterBarView<MainMenuCenterBar>("MENU_MISSIONS")
{
    public override WindowType Type => WindowType.MainMenuCenterBar;

    protected override void Play() => Publish<MainMenuCenterBar.PlayBtnClick>();
}
