/*
 * Drives the journal window: it lists the quests, shows the hints of the current one and grants
 * new hints for apples or a watched advertisement. Open takes hold of the current quest, fills the
 * view and starts the countdown that locks the advertisement button. Buttons arrive through
 * BtnClick in OnEvent; a purchase or a finished advertisement calls UseNextHint on the quest, and
 * its OnHintsLeftChanged event leads back to UpdateHints. OnClose lets go of the quest and stops
 * the countdown.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>
/// The player's journal: what is done, what is to be done now, and that there is more to come. Hints for the current quest are
/// sold here. The game waits meanwhile.
/// </summary>
public sealed class PopupTaskJournal : Contractor
{
    public enum BtnType
    {
        Close = 0,
        HintsAds = 1,
        HintsApples = 2,

        /// <summary>A click beside the journal.</summary>
        ClosePanel = 4,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<BtnClick>();

    public sealed class BtnClick : EventHub<BtnClick, BtnType>;

    public sealed class Controller(
        PopupTaskJournalView view,
        IWindowHandler windowHandler,
        TaskJournalHandler taskJournalHandler,
        ChaptersController chaptersController,
        TaskJournalDataHolder dataHolder,
        DifficultyDataHolder difficulty,
        IAdvertisementHandler advertisement,
        IApplesProvider applesProvider,
        IConfigHolder configHolder,
        TimeManager time,
        DesignAnalytics analytics,
        Localization texts,
        Scene scene) : Controller<PopupTaskJournalView>(view, windowHandler), BtnClick.ISubscribed
    {
        /// <summary>
        /// The quest as it was when the journal opened. OnClose unsubscribes from this same object,
        /// even if the chapter has moved on since; null if there was none.
        /// </summary>
        private Quest? _quest;
        private Routine? _countdown;

        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(Type);
            UntilClosed(time.HoldGame());
            _quest = chaptersController.CurrentChapter?.CurrentQuest;
            _quest?.OnHintsLeftChanged += UpdateHints;
            Hear(texts.Changed, UpdateTasks);
            Hear(advertisement.OnRewardedCompleted, OnRewardedCompleted);
            // Whoever wants it hard gets no help.
            ConcreteView.ShowHintsPage(_quest is not null && difficulty.GetCurrentDifficultyMode != DifficultyMode.Insane);
            UpdateTasks();
            // Needs the rows that UpdateTasks has just built. A change of language builds them
            // again without scrolling.
            ConcreteView.SnapToCurrent();
            // With a wait of 300 seconds and 100 passed, 200 are left. If 400 have passed the
            // result is -100, and with no time on record it is -1; both skip the countdown and
            // offer the button at once.
            DisableWatchButtonFor(dataHolder.TimeFromLastWatch is > 0 and var passed ? configHolder.CommonConfig.adsWatchCountDownSec - passed : -1);
        }

        public override void OnClose()
        {
            _quest?.OnHintsLeftChanged -= UpdateHints;
            _countdown?.Stop();
        }

        void EventHub<BtnClick, BtnType>.ISubscribed.OnEvent(BtnType type)
        {
            switch (type)
            {
                case BtnType.HintsAds:
                    analytics.DesignEventTapBatton(PopupId.Tasks, ButtonId.ADS);
                    advertisement.ShowRewarded(AdPlacement.quest_hint, RewardedState.Hint);
                    break;
                case BtnType.HintsApples:
                    analytics.DesignEventTapBatton(PopupId.Tasks, ButtonId.Apples);
                    BuyHint();
                    break;
                // Close and ClosePanel both end up here.
                default:
                    analytics.DesignEventTapBatton(PopupId.Tasks, ButtonId.Close);
                    Close();
                    break;
            }
        }

        private void BuyHint()
        {
            // Without a quest, or with no hints left, nothing is charged.
            if (_quest is not { HintsLeft: > 0 } quest)
            {
                return;
            }

            // With a price of 50 and 30 apples, 20 are missing: the other window is told that
            // number, and nothing is bought. At 0 or below the player can pay.
            var missing = quest.GetHintPrice() - applesProvider.GetGoldenApplesCount();
            if (missing > 0)
            {
                WindowHandler.OpenWindow(WindowType.PopupNotEnoughApples, missing);
                return;
            }

            // Paid first, then granted. The page isn't redrawn from here; that is left to
            // OnHintsLeftChanged.
            applesProvider.ReduceGoldenApples(quest.GetHintPrice(), ResourceAnalytics.ItemType.Play, ItemId.GetHint);
            quest.UseNextHint();
        }

        private void OnRewardedCompleted()
        {
            // The event is heard for rewarded advertisements in general, so the state tells
            // whether this one was watched for a hint.
            if (advertisement.RewardedState == RewardedState.Hint)
            {
                dataHolder.SetWatched();
                DisableWatchButtonFor(configHolder.CommonConfig.adsWatchCountDownSec);
                _quest?.UseNextHint();
            }
        }

        private void DisableWatchButtonFor(long seconds)
        {
            // Only one countdown may run, or two would write to the same button in turn.
            _countdown?.Stop();
            _countdown = scene.Run(async stop =>
            {
                // Zero is shown too: 3 seconds give 3, 2, 1, 0, each for one second. Real seconds
                // are counted, because Open holds the game.
                for (var left = seconds; left >= 0; left--)
                {
                    ConcreteView.SetCountDown(left);
                    await scene.Runtime.Waits.RealSeconds(1, stop);
                }

                ConcreteView.SetCountDown(null);
            });
        }

        private void UpdateTasks()
        {
            // IndexOf gives -1 for a scene that isn't among the levels; plus one that is 0, and
            // the chapter line gets an empty text, which hides it. The first level becomes 1.
            var level = Const.Levels.ToList().IndexOf(scene.LevelName()) + 1;
            ConcreteView.SetChapterText(level > 0 ? texts.Find("LVL_NAME", level) : "");
            ConcreteView.SetTasks(taskJournalHandler.Quests, _quest);
            UpdateHints();
        }

        private void UpdateHints()
        {
            // Without a quest there is nothing to fill in, and Open has hidden the page anyway.
            if (_quest is { } quest)
            {
                ConcreteView.SetHintText($"{texts.Find("BUTTON_HINT")}: {quest.HintsLeft}");
                ConcreteView.SetPriceForHint(quest.GetHintPrice());
                ConcreteView.ActivateButtons(quest.HintsLeft > 0);
                ConcreteView.SetHints([.. quest.GetHints]);
            }
        }
    }
}
