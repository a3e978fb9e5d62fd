using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>Whoever leaves a mission has to begin it anew, and is asked first.</summary>
public sealed class MissionExitPopup : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<ToMenuBtnClick>().BindEvent<CloseBtnClick>();

    public sealed class ToMenuBtnClick : EventHub<ToMenuBtnClick>;

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class Controller(
        MissionExitPopupView view, IWindowHandler windowHandler, SceneController scenes, DesignAnalytics analytics, TimeManager time)
        : Controller<MissionExitPopupView>(view, windowHandler), ToMenuBtnClick.ISubscribed, CloseBtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            UntilClosed(time.HoldGame());
        }

        void EventHub<ToMenuBtnClick>.ISubscribed.OnEvent() => scenes.LoadMissionsMainMenu();

        void EventHub<CloseBtnClick>.ISubscribed.OnEvent() => Close();
    }
}

public sealed class MissionExitPopupView : Popup<MissionExitPopup>
{
    public override WindowType Type => WindowType.MissionExitPopup;

    protected override Sheet Compose() => new()
    {
        Title = "MISSION_EXIT",
        Closed = Publish<MissionExitPopup.CloseBtnClick>,
        Body =
        {
            Across = Across.Center,
            Children =
            {
                new BodyText { Term = "MISSION_EXIT_TEXT", Width = 760, Size = 36 },
                new Stack
                {
                    Along = Along.Right, Gap = 30, Margin = new Edges(0, 16, 0, 0),
                    Children =
                    {
                        new BlockButton { Name = "Yes", Term = "MISSION_EXIT_YES", Icon = "leave", Tone = Tone.Wood, MinWidth = 320, Height = 110, Clicked = Publish<MissionExitPopup.ToMenuBtnClick> },
                        new BlockButton { Name = "No", Term = "MISSION_EXIT_NO", Icon = "play", MinWidth = 360, Height = 110, Clicked = Publish<MissionExitPopup.CloseBtnClick> },
                    },
                },
            },
        },
    };
}
