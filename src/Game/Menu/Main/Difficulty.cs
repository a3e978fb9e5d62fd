/*
 * Runs the window where the player picks a mode and then continues, starts anew or haunts. The
 * view publishes DifficultyBtnClick and TutorialToggleClick, and the controller turns them into a
 * change of mode, a window, an advertisement or the start of a game. ChangeMode is the centre: it
 * stores the mode, then has the view redraw its bars, buttons and story text. A ghost game starts
 * only by way of a completed rewarded advertisement.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>Between the menu and the story: how hard it shall be, and whether it goes on or begins anew.</summary>
public sealed class Difficulty : Contractor
{
    /// <summary>The first four are the modes themselves.</summary>
    public enum DifficultyBtn
    {
        /// <summary>
        /// The view casts a DifficultyMode to this enum and the controller casts it back, so these
        /// four numbers must agree with those of DifficultyMode.
        /// </summary>
        Ghost = 0,
        Normal = 1,
        Hard = 2,
        Insane = 3,
        Back = 4,
        Play = 5,
        PlayNew = 6,
        PlayForAds = 7,
        Apple = 8,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<DifficultyBtnClick>().BindEvent<TutorialToggleClick>();

    public sealed class DifficultyBtnClick : EventHub<DifficultyBtnClick, DifficultyBtn>;

    public sealed class TutorialToggleClick : EventHub<TutorialToggleClick, bool>;

    public sealed class Controller(
        DifficultyView view,
        IWindowHandler windowHandler,
        DifficultyDataHolder difficulty,
        IAdvertisementHandler advertisement,
        TutorialController tutorial,
        Localization texts,
        GameProgressCtrl gameProgress,
        StoryDoor story,
        IAudioSystem audioSystem,
        IApplesProvider applesProvider,
        DesignAnalytics analytics,
        Preferences preferences)
        : Controller<DifficultyView>(view, windowHandler), DifficultyBtnClick.ISubscribed, TutorialToggleClick.ISubscribed
    {
        public override void Open(object? openData)
        {
            Hear(advertisement.OnRewardedCompleted, StartGhostMode);
            Hear(texts.Changed, ShowStory);
            UntilClosed(ConcreteView.Purse.Follow(applesProvider));
            WindowHandler.OpenWindow(WindowType.SkinSwipe);
            // Starts with the mode of the stored story, so a running story can be continued
            // without picking a tab first.
            ChangeMode(gameProgress.StoryMode);
        }

        /// <summary>
        /// Open brought up the skin window beside this one, so it has to go along with it.
        /// </summary>
        public override void OnClose() => WindowHandler.CloseWindow(WindowType.SkinSwipe);

        void EventHub<DifficultyBtnClick, DifficultyBtn>.ISubscribed.OnEvent(DifficultyBtn button)
        {
            switch (button)
            {
                case DifficultyBtn.Back:
                    analytics.DesignEventTapBatton(PopupId.DiffcultyPanel, ButtonId.Back);
                    Close();
                    break;
                case DifficultyBtn.Play:
                    analytics.DesignEventTapBatton(PopupId.DiffcultyPanel, ButtonId.Play);
                    Continue();
                    break;
                case DifficultyBtn.PlayNew:
                    analytics.DesignEventTapBatton(PopupId.DiffcultyPanel, ButtonId.NewGame);
                    StartNewGame();
                    break;
                case DifficultyBtn.Apple:
                    WindowHandler.OpenWindow(WindowType.Shop, ShopPanel.Apples);
                    break;
                case DifficultyBtn.PlayForAds:
                    analytics.DesignEventTapBatton(PopupId.DiffcultyPanel, ButtonId.ADS);
                    // Only asks for the advertisement; the game itself starts in StartGhostMode
                    // once the reward is reported.
                    advertisement.ShowRewarded(AdPlacement.ghost_mode, RewardedState.GhostMode);
                    break;
                default:
                    // The mode buttons land here. The ButtonId is found by name, Hard giving
                    // ButtonId.Hard, so a mode without a namesake there would throw before the
                    // mode changes.
                    analytics.DesignEventTapBatton(PopupId.DiffcultyPanel, Enum.Parse<ButtonId>($"{button}"));
                    ChangeMode((DifficultyMode)button);
                    break;
            }
        }

        void EventHub<TutorialToggleClick, bool>.ISubscribed.OnEvent(bool isOn)
        {
            analytics.DesignEventTapBatton(PopupId.DiffcultyPanel, ButtonId.TutorialTogle);
            tutorial.IsTutorialAllowed = isOn;
        }

        /// <summary>
        /// The order matters: the level is set before its settings are read, and ShowChoices comes
        /// before ShowStory, whose quest text depends on whether the haunt button is visible. With
        /// a story running in Hard, picking Normal gives isBegun false, so only a new game is
        /// offered.
        /// </summary>
        private void ChangeMode(DifficultyMode mode)
        {
            difficulty.SetDifficultyLevel(mode);
            ConcreteView.ChangeMode(mode, difficulty.GetCurrentDifficultySettings);
            // Only what was begun can go on.
            var isBegun = gameProgress.IsStoryRunning && gameProgress.StoryMode == mode;
            ConcreteView.ShowChoices(mode == DifficultyMode.Ghost, isBegun, tutorial.IsTutorialAllowed);
            ShowStory();
        }

        /// <summary>
        /// Also called when the language changes, because mode and place are handed over as texts
        /// already looked up.
        /// </summary>
        private void ShowStory()
        {
            var isRunning = gameProgress.IsStoryRunning;
            var (mode, place) = gameProgress.WhereStoryIs;
            ConcreteView.ShowStory(isRunning ? [texts.Find(mode), texts.Find(place)] : null);
            ConcreteView.UpdateQuestText(isRunning ? RelevantQuest() : null);
        }

        /// <summary>
        /// A stored quest wins. Without one the last visited level decides: none or the first gives
        /// the sneaking quest, the second gives the basement hint, and others give null, for which
        /// the view has a text of its own.
        /// </summary>
        private string? RelevantQuest() => preferences.GetString(Const.LATEST_RELEVANT_QUEST) is { Length: > 0 } quest ? quest
            : preferences.GetString(Const.LAST_VISITED_LEVEL) switch
            {
                "" or Const.LEVEL_1 => "NIGHT_SNEAK_QUEST",
                Const.LEVEL_2 => "CH2_CHECKBASEMENT_HINT1",
                _ => null,
            };

        private void Continue()
        {
            // Looked up once, so that the door and the continued game get the same level.
            var level = tutorial.GetLevelToContinue();
            story.Open(() => gameProgress.ContinueLevel(level), level);
        }

        private void StartNewGame()
        {
            // With earlier progress nothing is started here; the StartNewGame window takes over.
            if (gameProgress.HasDoneAnything)
            {
                WindowHandler.OpenWindow(WindowType.StartNewGame);
                return;
            }

            story.Open(gameProgress.StartNewGame);
        }

        private void StartGhostMode()
        {
            // The completion event does not say which reward was earned, so the state passed to
            // ShowRewarded is compared; rewards asked for elsewhere are ignored.
            if (advertisement.RewardedState == RewardedState.GhostMode)
            {
                audioSystem.StopMusic();
                gameProgress.StartGhostMode();
            }
        }
    }
}
