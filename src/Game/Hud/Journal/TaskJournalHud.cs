/*
 * Puts the journal button on the HUD with a ribbon naming the current quest, and makes it beckon
 * when the quest changes. The controller subscribes in Init and unsubscribes in Dispose, so it
 * keeps up with availability, quest, opacity and HUD state even while closed. A click and the
 * journal key share one path: the key makes the view click its own button, which publishes
 * TaskJournalBtnClick, and OnEvent opens the journal. Opening it also ends the beckoning.
 */
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The way to the journal. It fidgets when there is news.</summary>
public sealed class TaskJournalHud : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<TaskJournalBtnClick>();

    public sealed class TaskJournalBtnClick : EventHub<TaskJournalBtnClick>;

    public sealed class Controller(
        TaskJournalHudView view,
        IWindowHandler windowHandler,
        TaskJournalHandler taskJournalHandler,
        ChaptersController chaptersController,
        SettingsHolder settingsHolder,
        HudHandler hudHandler,
        Localization texts,
        InputSystem inputSystem) : Controller<TaskJournalHudView>(view, windowHandler), TaskJournalBtnClick.ISubscribed, IDisposable
    {
        /// <summary>Listens for good: news must not be missed while the strip is closed.</summary>
        public override void Init()
        {
            taskJournalHandler.OnAvailabilityChanged += ConcreteView.SetTaskButtonActivate;
            taskJournalHandler.CurrentQuestChanged += ShowNews;
            settingsHolder.OnControlsOpacityChanged += ConcreteView.SetAlpha;
            hudHandler.OnHudActiveSet += ConcreteView.SetActive;
            inputSystem.OnJournal += Press;
            // The events only report changes, so the present state is fetched once. The quest is
            // shown without beckoning, as it isn't news.
            ConcreteView.SetTaskButtonActivate(taskJournalHandler.IsTaskJournalAvailable);
            ConcreteView.ShowTask(chaptersController.CurrentChapter?.CurrentQuest);
        }

        /// <summary>
        /// Init hears only later changes of the opacity, so the present value is read on opening.
        /// </summary>
        public override void Open(object? openData) => ConcreteView.SetAlpha(settingsHolder.ControlsUIOpacity);

        public void Dispose()
        {
            // Mirrors Init line by line. A subscription added there needs its counterpart here, or
            // the longer-lived sender would go on calling this controller.
            taskJournalHandler.OnAvailabilityChanged -= ConcreteView.SetTaskButtonActivate;
            taskJournalHandler.CurrentQuestChanged -= ShowNews;
            settingsHolder.OnControlsOpacityChanged -= ConcreteView.SetAlpha;
            hudHandler.OnHudActiveSet -= ConcreteView.SetActive;
            inputSystem.OnJournal -= Press;
        }

        void EventHub<TaskJournalBtnClick>.ISubscribed.OnEvent()
        {
            // Without a current quest the click does nothing, and the sign of news stays on.
            if (chaptersController.CurrentChapter is { CurrentQuest: not null })
            {
                ConcreteView.SetTaskBtnAnimationOn(false);
                WindowHandler.OpenWindow(WindowType.PopupTaskJournal);
            }
        }

        private void Press()
        {
            // The key works even when the button is hidden, so the player is told that the journal
            // comes later instead of getting no answer.
            if (taskJournalHandler.IsTaskJournalAvailable)
            {
                ConcreteView.Press();
            }
            else
            {
                WindowHandler.OpenWindow(WindowType.PopupText, texts.Find("JOURNAL_LATER"));
            }
        }

        private void ShowNews()
        {
            // CurrentQuestChanged can leave no quest at all; ShowTask takes null, and the ribbon
            // is then judged by HasTask.
            ConcreteView.ShowTask(chaptersController.CurrentChapter?.CurrentQuest);
            ConcreteView.SetTaskBtnAnimationOn(true);
        }
    }
}

public sealed class TaskJournalHudView : Contractor.View<TaskJournalHud>
{
    private readonly HudButton _taskJournalBtn = new(92, "journal", PlayerKeys.JournalName)
    {
        Name = "Journal", IsSilent = false, Tone = Tone.Apple, Anchor = Anchor.TopLeft, Margin = new Edges(40, 108, 0, 0), Visible = false,
    };

    private readonly RedNotifyDotController _news = new();
    private readonly TaskRibbon _task = new();

    public override WindowType Type => WindowType.TaskJournalHud;

    public override void Initialize()
    {
        // The click is only published; whether a window opens is decided in the controller.
        _taskJournalBtn.Clicked = Publish<TaskJournalHud.TaskJournalBtnClick>;
        _taskJournalBtn.Children.Add(_news);
        Children.Add([_taskJournalBtn, _task]);
    }

    /// <summary>Does what a click on the button does, if there is one to be seen.</summary>
    public void Press()
    {
        if (_taskJournalBtn.IsVisible)
        {
            _taskJournalBtn.Click();
        }
    }

    public void SetTaskButtonActivate(bool isActive)
    {
        _taskJournalBtn.Visible = isActive;
        // The ribbon needs both an available journal and a task. ShowTask works out the same
        // condition, so the two may be called in any order.
        _task.Visible = isActive && _task.HasTask;
    }

    /// <summary>Says beside the button what there is to do now.</summary>
    public void ShowTask(Quest? quest)
    {
        _task.SetTask(quest);
        _task.Visible = _taskJournalBtn.Visible && _task.HasTask;
    }

    public void SetTaskBtnAnimationOn(bool isOn)
    {
        // Brings the button to rest first in both cases: news that arrives while it beckons starts
        // the loop afresh instead of adding a second one.
        Tweens.Rest(_taskJournalBtn);
        _news.SetEnable(isOn);
        if (isOn)
        {
            Tweens.Beckon(_taskJournalBtn).Pause(1.5f).Loop();
        }
    }

    public void SetAlpha(float alpha) => Alpha = alpha;

    /// <summary>
    /// Hides or shows the whole view and leaves the button's own visibility alone, so the button is
    /// seen only if both the HUD and the journal allow it.
    /// </summary>
    public void SetActive(bool isActive) => Visible = isActive;
}
