/*
 * Holds what the feet of both main menus share: a controller base with the reactions and a view
 * base with the buttons. Init puts the net guards around the buttons. Open then listens to the
 * wheel and the achievements and paints the dots, and ShowNews repaints them when one of those
 * reports. A derived view builds Shop and Wheel itself, and a derived controller sends clicks on
 * to OpenWheel and OpenAchievements.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Market;
using GoldenApples.Services;
using GoldenApples.Tasks;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>What the feet of both main menus have in common: shop, wheel and achievements, with their news.</summary>
public abstract class BottomBarController<TView, TContractor>(
    TView view,
    IWindowHandler windowHandler,
    WheelOfFortuneModel wheel,
    AchievementController achievements,
    UIInternetResolver internet,
    DesignAnalytics analytics) : Contractor.Controller<TView>(view, windowHandler)
    where TView : BottomBarView<TContractor>
    where TContractor : Contractor, new()
{
    private NoInternetDisablerUI _noInternetDisablerUIAchievements = null!;

    protected DesignAnalytics Analytics => analytics;

    protected UIInternetResolver Internet => internet;

    public override void Init()
    {
        internet.Guard(ConcreteView.Shop);
        internet.Guard(ConcreteView.Wheel);
        // This guard is kept because ShowNews switches it by whether the achievements are known;
        // the other two are left to themselves.
        _noInternetDisablerUIAchievements = internet.Guard(ConcreteView.Achievements);
    }

    public override void Open(object? openData)
    {
        Hear(wheel.OnTimerStarted, ShowNews);
        Hear(wheel.OnTimerStopped, ShowNews);
        Hear(achievements.OnAchievementProgress, ShowNews);
        // The subscriptions only bring later changes, so the present state is painted once by
        // hand.
        ShowNews();
    }

    protected void OpenWheel()
    {
        // The tap puts the dot out at once; the next ShowNews lights it again if a spin is still
        // ready.
        ConcreteView.WheelNews.Disable();
        analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Spin}");
        WindowHandler.OpenWindow(WindowType.WheelOfFortune);
    }

    protected void OpenAchievements()
    {
        analytics.DesignEvent(EventId.TapButton, $"{SubEventId.MainMenu}", $"{ButtonId.Achievments}");
        WindowHandler.OpenWindow(WindowType.AchievementsPanel);
    }

    protected virtual void ShowNews()
    {
        ConcreteView.WheelNews.SetEnable(wheel.IsReadyToSpin);
        ConcreteView.Achievements.Show(achievements);
        _noInternetDisablerUIAchievements.SetEnabled(achievements.IsKnown);
    }
}

public abstract class BottomBarView<TContractor> : Contractor.View<TContractor>
    where TContractor : Contractor, new()
{
    /// <summary>
    /// The click goes through an abstract method, since the event to publish belongs to the derived
    /// window.
    /// </summary>
    protected BottomBarView() => Achievements = new AchievementsButton(ShowAchievements);

    public RedNotifyDotController WheelNews { get; } = new();

    public AchievementsButton Achievements { get; }

    /// <summary>
    /// Null until the derived view has built its buttons, which must happen before the controller's
    /// Init guards them.
    /// </summary>
    public MenuButton Shop { get; protected set; } = null!;

    public MenuButton Wheel { get; protected set; } = null!;

    protected abstract void ShowAchievements();
}

/// <summary>One of the large buttons at the foot of a menu.</summary>
public class MenuButton : BlockButton
{
    public MenuButton(string name, string? term, string icon, Tone tone, Action clicked)
    {
        (Name, Icon, IconSize, Tone, Clicked) = (name, icon, 60, tone, clicked);
        (Height, MinWidth, Radius) = (104, 104, 34);
        if (term is not null)
        {
            (Term, Label.Size) = (term, 36);
        }
    }
}
