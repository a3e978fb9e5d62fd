using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>A mission is won: its stars, what it has earned the first time, and the ways on. All of it is saved and paid before this opens.</summary>
public sealed class MissionWinPopup : Contractor
{
    public enum MissionWinPopupBtn
    {
        Close = 0,
        Next = 1,
        TryAgain = 2,
        DoubleReward = 3,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<MissionWinPopupBtnClick>();

    public sealed class MissionWinPopupBtnClick : EventHub<MissionWinPopupBtnClick, MissionWinPopupBtn>;

    public sealed class Controller(
        MissionWinPopupView view,
        IWindowHandler windowHandler,
        MissionsChaptersController chapters,
        MissionTimer missionTimer,
        ChosenMissionHolder chosenMissionHolder,
        MissionPurse purse,
        ResultStage stage,
        GameProgressCtrl gameProgress,
        SceneController scenes,
        IAdvertisementHandler advertisement,
        IAudioSystem audioSystem,
        UIInternetResolver internet,
        TimeManager time) : Controller<MissionWinPopupView>(view, windowHandler), MissionWinPopupBtnClick.ISubscribed
    {
        private Mission Mission => (Mission)chapters.CurrentChapter!;

        public override void Init()
        {
            ConcreteView.SetStage(stage.Picture);
            internet.Guard(ConcreteView.DoubleReward);
        }

        public override void Open(object? openData)
        {
            Hear(advertisement.OnRewardedCompleted, OnWatchedRewardVideo);
            missionTimer.Stop();
            UntilClosed(time.HoldGame());
            ConcreteView.Show(Mission);
            ShowRewards(Mission.Rewards);
            audioSystem.PlaySound(Clips.MissionWin);
            stage.Show("Angry", "Happy");
        }

        public override void OnClose() => stage.Hide();

        void EventHub<MissionWinPopupBtnClick, MissionWinPopupBtn>.ISubscribed.OnEvent(MissionWinPopupBtn button)
        {
            if (button == MissionWinPopupBtn.DoubleReward)
            {
                advertisement.ShowRewarded(AdPlacement.mission_win_double_reward, RewardedState.MissionWin);
            }
            else if (chapters.Prize.Count > 0)
            {
                WindowHandler.OpenWindow(WindowType.ChapterWinPopup, new ChapterWinPopup.OpenData(chapters.Prize, () => Leave(button)));
            }
            else
            {
                Leave(button);
            }
        }

        private void Leave(MissionWinPopupBtn button)
        {
            if (button == MissionWinPopupBtn.Next && chapters.GetNextMissionName() is { } next)
            {
                chosenMissionHolder.SetMission(next);
            }
            else if (button != MissionWinPopupBtn.TryAgain)
            {
                scenes.LoadMissionsMainMenu();
                return;
            }

            Close();
            gameProgress.LoadMission(chosenMissionHolder.MissionChapter, chosenMissionHolder.MissionName);
        }

        private void OnWatchedRewardVideo()
        {
            if (advertisement.RewardedState == RewardedState.MissionWin)
            {
                advertisement.RewardedState = RewardedState.Undefined;
                ShowRewards(Mission.WasWonBefore ? [] : purse.Pay(Mission.CurrentMissionConfig.reward, 2));
                ConcreteView.EnableRewardButton(false);
            }
        }

        private void ShowRewards(IReadOnlyList<Reward> rewards)
        {
            ConcreteView.ShowingRewards(rewards);
            ConcreteView.EnableRewardButton(rewards.Count > 0);
        }
    }
}
