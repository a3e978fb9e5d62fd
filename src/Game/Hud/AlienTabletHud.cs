/*
 * Shows a tablet button and a ribbon with the current quest, and keeps both in step with the game.
 * A click on the button is published as OpenBtnClick, which the controller answers by disabling
 * the button and asking for the tablet. The journal key takes the same path through the view's
 * Press, so that key and click have the same effect. Signals heard in Open drive the rest: the
 * state of the HUD decides what is visible, and a change of quest renews the ribbon.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The tablet that the player has found on Mars, and takes out when he wants to look something up.</summary>
public interface IAlienTablet
{
    /// <summary>Raised with true when it is in the player's hands.</summary>
    Signal<bool> OnAlienTabletActivated { get; set; }

    /// <summary>Takes it out as soon as the hands are free; nothing happens if they stay full.</summary>
    void ShowTablet();
}

/// <summary>Takes out the alien tablet.</summary>
public sealed class AlienTabletHud : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<OpenBtnClick>();

    public sealed class OpenBtnClick : EventHub<OpenBtnClick>;

    public sealed class Controller(
        AlienTabletHudView view,
        IWindowHandler windowHandler,
        IAlienTablet alienTablet,
        ChaptersController chapters,
        TaskJournalHandler tasks,
        Localization texts,
        HudHandler hudHandler,
        InputSystem inputSystem,
        DesignAnalytics analytics) : Controller<AlienTabletHudView>(view, windowHandler), OpenBtnClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            // The signal's value goes straight to the button, which a click has disabled until
            // then.
            Hear(alienTablet.OnAlienTabletActivated, ConcreteView.SetInteractableBtn);
            Hear(hudHandler.OnHudActiveSet, OnHudActiveSet);
            Hear(hudHandler.OnAlienTabletActiveSet, OnHudActiveSet);
            Hear(inputSystem.OnJournal, Press);
            Hear(tasks.CurrentQuestChanged, ShowTask);
            // Signals tell only of later changes, so the present state is fetched here once. The
            // ribbon stays hidden until the second call passes on whether the HUD is active.
            ShowTask();
            OnHudActiveSet(true);
        }

        void EventHub<OpenBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEventTapBatton(PopupId.AlienTabletPopup, ButtonId.AlienTablet);
            ConcreteView.SetInteractableBtn(false);
            alienTablet.ShowTablet();
        }

        private void ShowTask() => ConcreteView.SetTask(chapters.CurrentChapter?.CurrentQuest);

        private void Press()
        {
            if (hudHandler.IsAlienTabletActive)
            {
                ConcreteView.Press();
            }
            else
            {
                WindowHandler.OpenWindow(WindowType.PopupText, texts.Find("TABLET_LATER"));
            }
        }

        // Either of the two may have changed.
        private void OnHudActiveSet(bool _)
        {
            // The argument is ignored and both flags are read afresh, since either signal ends up
            // here. The button needs both, the ribbon only the HUD.
            ConcreteView.SetActive(hudHandler is { IsHudActive: true, IsAlienTabletActive: true });
            ConcreteView.SetTaskActive(hudHandler.IsHudActive);
        }
    }
}

public sealed class AlienTabletHudView : Contractor.View<AlienTabletHud>
{
    private readonly HudButton _alienTabletHudBtn = new(92, "tablet", PlayerKeys.JournalName)
    {
        Name = "Tablet", Tone = Tone.Sky, Anchor = Anchor.TopLeft, Margin = new Edges(40, 108, 0, 0), Visible = false,
    };

    private readonly TaskRibbon _task = new();
    private bool _isTaskActive;

    public override WindowType Type => WindowType.AlienTabletHud;

    public override void Initialize()
    {
        _alienTabletHudBtn.Clicked = Publish<AlienTabletHud.OpenBtnClick>;
        Children.Add([_alienTabletHudBtn, _task]);
    }

    /// <inheritdoc cref="TaskJournalHudView.Press"/>
    public void Press()
    {
        // The controller has checked only that the tablet is active. With the HUD off the button
        // is hidden all the same, and the key must then do nothing.
        if (_alienTabletHudBtn.IsVisible)
        {
            _alienTabletHudBtn.Click();
        }
    }

    public void SetActive(bool isActive)
    {
        // Beckons only on the step from hidden to visible. Two signals lead here, and a repeated
        // true would otherwise start the hop again.
        if (isActive && !_alienTabletHudBtn.Visible)
        {
            ShowAttentionAnimation();
        }

        _alienTabletHudBtn.Visible = isActive;
    }

    public void SetTask(Quest? quest)
    {
        _task.SetTask(quest);
        // The new quest may have a task where the old one had none, or the reverse, so visibility
        // is worked out again from the last wish.
        SetTaskActive(_isTaskActive);
        Tweens.Rest(_task);
        Tweens.Beckon(_task);
    }

    /// <summary>
    /// The wish is stored even if there is no task to show. After SetTaskActive(true) without a
    /// task the ribbon stays hidden, and a later SetTask with one brings it out.
    /// </summary>
    public void SetTaskActive(bool isActive) => _task.Visible = (_isTaskActive = isActive) && _task.HasTask;

    public void SetInteractableBtn(bool isInteractable) => _alienTabletHudBtn.Interactable = isInteractable;

    public void ShowAttentionAnimation() => Tweens.Beckon(_alienTabletHudBtn);
}
