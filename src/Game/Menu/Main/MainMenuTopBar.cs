/*
 * Shows the balance of apples and the state of the daily tasks, and turns four buttons into
 * windows. The view publishes an event for each button, and the controller answers it by opening a
 * window and logging the tap. The controller's Init settles once whether rating is possible at
 * all, while Open ties the balance and the task display to their sources for as long as the bar is
 * open. ShowTasks is the one place that writes the remaining time and the red dot.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Tasks;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>The upper edge of both menus: the golden apples, and the way to the settings.</summary>
public sealed class MainMenuTopBar : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<SettingsBtnClick>().BindEvent<RateUsBtnClick>().BindEvent<ApplesBtnClick>().BindEvent<TasksBtnClick>();

    public sealed class SettingsBtnClick : EventHub<SettingsBtnClick>;

    public sealed class RateUsBtnClick : EventHub<RateUsBtnClick>;

    public sealed class ApplesBtnClick : EventHub<ApplesBtnClick>;

    public sealed class TasksBtnClick : EventHub<TasksBtnClick>;

    public sealed class Controller(
        MainMenuTopBarView view,
        IWindowHandler windowHandler,
        IApplesProvider applesProvider,
        SceneController scenes,
        DesignAnalytics analytics,
        DailyTasksHandler tasks,
        UIInternetResolver internet,
        Links links) : Controller<MainMenuTopBarView>(view, windowHandler),
            SettingsBtnClick.ISubscribed, RateUsBtnClick.ISubscribed, ApplesBtnClick.ISubscribed, TasksBtnClick.ISubscribed
    {
        /// <summary>
        /// The rate button depends on whether a store link exists, which is asked once here and not
        /// on each opening.
        /// </summary>
        public override void Init()
        {
            var canRate = links.Has(SocialNetworks.Store);
            ConcreteView.RateUs.Visible = canRate;
            if (canRate)
            {
                // Only a button that is shown is handed to the internet guard, so nothing else
                // decides about one that stays hidden.
                internet.Guard(ConcreteView.RateUs);
            }
        }

        public override void Open(object? openData)
        {
            UntilClosed(ConcreteView.Balance.Follow(applesProvider));
            // The timer event brings the time text with it. The two below do not bring it, so
            // their handlers read TimeLeft themselves.
            Hear(tasks.OnTimerUpdate, ShowTasks);
            Hear(tasks.OnNewTasksCreated, () => ShowTasks(tasks.TimeLeft));
            Hear(tasks.OnTaskProgress, _ => ShowTasks(tasks.TimeLeft));
            // Fills the display at once, since the events only tell of later changes.
            ShowTasks(tasks.TimeLeft);
        }

        void EventHub<TasksBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Daily}");
            WindowHandler.OpenWindow(WindowType.DailyTasks);
            // Asks again after the window was opened, so that whatever opening it changed about
            // new tasks shows in the dot without waiting for an event.
            ShowTasks(tasks.TimeLeft);
        }

        void EventHub<ApplesBtnClick>.ISubscribed.OnEvent()
        {
            WindowHandler.OpenWindow(WindowType.Shop, ShopPanel.Apples);
            analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.ApplesBalance}");
        }

        void EventHub<SettingsBtnClick>.ISubscribed.OnEvent()
        {
            // The button works as a switch: a second press closes the popup and returns before the
            // log, so only openings are counted.
            if (WindowHandler.IsOpen(WindowType.SettingsPopup))
            {
                WindowHandler.CloseWindow(WindowType.SettingsPopup);
                return;
            }

            WindowHandler.OpenWindow(WindowType.SettingsPopup);
            // The bar is used outside the main menu too, so the place that is logged depends on
            // the current scene.
            analytics.DesignEventTapIcon(IconId.Settings, scenes.IsMainMenu() ? SubEventId.MainMenu : SubEventId.GameWindow);
        }

        void EventHub<RateUsBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Sosial}", $"{SocialNetworks.Store}");
            WindowHandler.OpenWindow(WindowType.RateUs);
        }

        private void ShowTasks(string timeLeft)
        {
            ConcreteView.TasksTime.Text = timeLeft;
            // The dot shows if either holds: tasks are new, or CheckRewards says yes. With old
            // tasks and a reward found it is still on.
            ConcreteView.TasksNews.SetEnable(tasks.IsNewTasks || tasks.CheckRewards());
        }
    }
}

public sealed class MainMenuTopBarView : Contractor.View<MainMenuTopBar>
{
    public override WindowType Type => WindowType.MainMenuTopBar;

    public override bool TakesKeys => true;

    /// <summary>
    /// Null until Initialize has run Compose, so the controller must not touch it earlier.
    /// </summary>
    public AnimatedApplesCounter Balance { get; private set; } = null!;

    /// <summary>Without a page to rate the game on, there is no button for it.</summary>
    public BlockButton RateUs { get; } = new()
    {
        Name = "RateUs", Icon = "heart", Tone = Tone.Apple, Width = 104, Height = 104, IconSize = 64, Radius = 34,
        Anchor = Anchor.TopRight, Margin = new Edges(0, 36, 164, 0),
    };

    /// <summary>How long today's tasks last.</summary>
    public LoudText TasksTime { get; } = new() { Size = 26, Anchor = new Anchor(0.5f, 1.12f) };

    public RedNotifyDotController TasksNews { get; } = new();

    public override void Initialize()
    {
        // This button is made by its property's initializer and not in Compose, so its click is
        // attached here, before it joins the children.
        RateUs.Clicked = Publish<MainMenuTopBar.RateUsBtnClick>;
        Compose();
    }

    private void Compose() => Children.Add(
    [
        Balance = new AnimatedApplesCounter(Tweens) { Anchor = Anchor.TopLeft, Margin = 36, Clicked = Publish<MainMenuTopBar.ApplesBtnClick> },
        new BlockButton
        {
            Name = "Tasks", Icon = "journal", Term = "MENU_TASKS", Tone = Tone.Leaf, Height = 92, IconSize = 56, Radius = 34, Label = { Size = 34 },
            Anchor = Anchor.TopLeft, Margin = new Edges(310, 36, 0, 0), Clicked = Publish<MainMenuTopBar.TasksBtnClick>, Children = { TasksTime, TasksNews },
        },
        RateUs,
        new BlockButton
        {
            Name = "Settings", Icon = "gear", Tone = Tone.Sky, Width = 104, Height = 104, IconSize = 64, Radius = 34,
            Anchor = Anchor.TopRight, Margin = 36, Clicked = Publish<MainMenuTopBar.SettingsBtnClick>,
        },
    ]);
}
