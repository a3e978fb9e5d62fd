/*
 * Runs the daily tasks window. The view publishes clicks as events, the controller turns them into
 * calls to DailyTasksHandler, and the handler's signals lead back to redraws of the rows, the
 * bonus card and the timer. A reward taken for free and one earned with a commercial reach the
 * screen the same way, through OnTaskProgress. The bonus raises no such signal, so the controller
 * turns its card itself.
 */
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Tasks;

/// <summary>The day's three tasks, what they pay, and when the next ones come.</summary>
public sealed class DailyTasks : Contractor
{
    /// <summary>
    /// A button's event needs its binding here, a Publish in the view's Compose and a handler in
    /// Controller.
    /// </summary>
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>().BindEvent<TakeBtnClick>().BindEvent<AdsBtnClick>().BindEvent<BonusBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class TakeBtnClick : EventHub<TakeBtnClick, DailyTask>;

    public sealed class AdsBtnClick : EventHub<AdsBtnClick, DailyTask>;

    public sealed class BonusBtnClick : EventHub<BonusBtnClick>;

    public sealed class Controller(
        DailyTasksView view,
        IWindowHandler windowHandler,
        DailyTasksHandler tasks,
        InternetCheckerController internet,
        TimeManager time,
        DesignAnalytics analytics)
        : Controller<DailyTasksView>(view, windowHandler), CloseBtnClick.ISubscribed, TakeBtnClick.ISubscribed, AdsBtnClick.ISubscribed, BonusBtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            UntilClosed(time.HoldGame());
            Hear(tasks.OnTimerUpdate, ShowTimer);
            Hear(tasks.OnTaskProgress, _ => ShowRows());
            Hear(tasks.OnNewTasksCreated, Show);
            Hear(internet.OnNoInternetTimeOutEvent, Close);
            // The signals tell only of changes, so the first picture has to be drawn here.
            Show();
        }

        void EventHub<CloseBtnClick>.ISubscribed.OnEvent() => Close();

        void EventHub<TakeBtnClick, DailyTask>.ISubscribed.OnEvent(DailyTask task) => tasks.TakeReward(task, isFromAD: false);

        /// <summary>
        /// Pays nothing yet: the handler remembers the task and pays when the commercial is
        /// completed.
        /// </summary>
        void EventHub<AdsBtnClick, DailyTask>.ISubscribed.OnEvent(DailyTask task) => tasks.RequestTaskForAds(task);

        void EventHub<BonusBtnClick>.ISubscribed.OnEvent()
        {
            tasks.TakeBonus();
            ConcreteView.Bonus.AnimateRewardTake();
        }

        private void Show()
        {
            ShowRows();
            // A new set comes with its bonus not taken, which puts the card back on its front
            // without a turn.
            ConcreteView.Bonus.IsTaken = tasks.BonusRewardReceived;
            ShowTimer(tasks.TimeLeft);
        }

        private void ShowRows()
        {
            // Reading GetTasks also clears IsNewTasks, so drawing the rows marks the set as seen.
            ConcreteView.Show(tasks.GetTasks, tasks.GetBundles, tasks.IsFreeRewardAvailable);
            ConcreteView.Bonus.Show(tasks.GetTasks.Count(task => task.IsComplete), tasks.GetBundles[^1]);
        }

        /// <summary>
        /// Offline is tested first, so it is the reason given when both hold.
        /// </summary>
        private void ShowTimer(string left) => ConcreteView.ShowTimer(
            left, !internet.HasInternet ? "DAILY_OFFLINE" : tasks.IsGhost ? "DAILY_GHOST" : null);
    }
}

public sealed class DailyTasksView : Popup<DailyTasks>
{
    private readonly DailyTaskPanel[] _rows = [new(1), new(2), new(3)];
    private readonly BodyText _timer = new() { Size = 28, Color = Palette.BarkSoft, Height = 38 };

    public override WindowType Type => WindowType.DailyTasks;

    /// <summary>
    /// Null until Compose has run, so ShowTimer has to come after it.
    /// </summary>
    public DailyBonusPanel Bonus { get; private set; } = null!;

    public void Show(IReadOnlyList<DailyTask> tasks, IReadOnlyList<ItemData> rewards, bool isFree)
    {
        // Zip stops at the shortest list: with three rows and four rewards, the last reward, which
        // is the bonus, is left out.
        foreach (var (row, task, reward) in _rows.Zip(tasks, rewards))
        {
            row.Show(task, reward, isFree);
        }
    }

    /// <param name="hindrance">The term of why nothing counts, if so.</param>
    public void ShowTimer(string left, string? hindrance)
    {
        // A hindrance replaces the whole line, so the time is passed as an argument only without
        // one.
        _timer.Color = hindrance is null ? Palette.BarkSoft : Palette.TomatoLow;
        (_timer.Term, _timer.Arguments) = (hindrance ?? "DAILY_NEXT", hindrance is null ? [left] : []);
        Bonus.ShowTimer(left);
    }

    protected override Sheet Compose()
    {
        foreach (var row in _rows)
        {
            row.Taken = Publish<DailyTasks.TakeBtnClick, DailyTask>;
            row.Watched = Publish<DailyTasks.AdsBtnClick, DailyTask>;
            row.Tweens = Tweens;
        }

        Bonus = new DailyBonusPanel(Tweens) { Taken = Publish<DailyTasks.BonusBtnClick> };
        return new Sheet
        {
            Title = "DAILY_TITLE",
            Closed = Publish<DailyTasks.CloseBtnClick>,
            Body = { Gap = 18, Across = Engine.Ui.Across.Center, Children = { _rows, Bonus, _timer } },
        };
    }
}
