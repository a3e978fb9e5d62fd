using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Menu;

/// <summary>A mission is won: its stars, what it has earned the first time, and the ways on.</summary>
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
            Pay(1);
            audioSystem.PlaySound(Clips.MissionWin);
            stage.Show("Angry", "Happy");
        }

        public override void OnClose() => stage.Hide();

        void EventHub<MissionWinPopupBtnClick, MissionWinPopupBtn>.ISubscribed.OnEvent(MissionWinPopupBtn button)
        {
            switch (button)
            {
                case MissionWinPopupBtn.DoubleReward:
                    advertisement.ShowRewarded(AdPlacement.mission_win_double_reward, RewardedState.MissionWin);
                    break;
                case MissionWinPopupBtn.TryAgain:
                    LoadMission();
                    break;
                case var _ when CheckChapterWinPopUpForShow():
                    WindowHandler.OpenWindow(WindowType.ChapterWinPopup, chosenMissionHolder.MissionChapterIndex);
                    break;
                case MissionWinPopupBtn.Next when chapters.GetNextMissionName() is { } next:
                    chosenMissionHolder.SetMission(next);
                    LoadMission();
                    break;
                default:
                    scenes.LoadMissionsMainMenu();
                    break;
            }
        }

        private void OnWatchedRewardVideo()
        {
            if (advertisement.RewardedState == RewardedState.MissionWin)
            {
                advertisement.RewardedState = RewardedState.Undefined;
                Pay(2);
                ConcreteView.EnableRewardButton(false);
            }
        }

        /// <summary>Only the first win pays.</summary>
        private void Pay(int mult)
        {
            var rewards = Mission.WasWonBefore ? [] : purse.Pay(Mission.CurrentMissionConfig.reward, mult);
            ConcreteView.ShowingRewards(rewards);
            ConcreteView.EnableRewardButton(rewards.Count > 0);
        }

        private void LoadMission()
        {
            Close();
            gameProgress.LoadMission(chosenMissionHolder.MissionChapter, chosenMissionHolder.MissionName);
        }

        private bool CheckChapterWinPopUpForShow() =>
            Mission is { IsFinalChapter: true, ChapterData.rewardReceived: false } && chapters.CheckAllChaptersFinished();
    }
}

/// <summary>Hands out what missions and their chapters earn.</summary>
public sealed class MissionPurse(IApplesProvider apples, IInventoryProvider inventory, IConfigHolder config, ResourceAnalytics analytics)
{
    public const string Apple = "ui/items/GoldenApple.png";

    /// <returns>What the player got, to be shown.</returns>
    public IReadOnlyList<Reward> Pay(MissionReward reward, int mult)
    {
        List<Reward> paid = [];
        if (reward.apples * mult is > 0 and var gold)
        {
            apples.AddGoldenApples(gold, ResourceAnalytics.ItemType.Play, ItemId.MissionsReward);
            paid.Add(new Reward(Apple, gold));
        }

        foreach (var item in reward.items ?? [])
        {
            if (item.count * mult is > 0 and var count)
            {
                Give(item.itemType, count);
                paid.Add(new Reward(PictureOf(item.itemType), count));
            }
        }

        return paid;
    }

    public void Give(ItemType type, int count)
    {
        if (type == ItemType.Battery)
        {
            analytics.ResourceEventSource(ResourceCurrency.Batteries, count, ResourceAnalytics.ItemType.Play, ItemId.MissionsReward);
        }

        for (var i = 0; i < count; i++)
        {
            inventory.Keep(inventory.CreateItem(type));
        }
    }

    public string PictureOf(ItemType type) => ItemFace.Of(type, config.ItemsConfig).Picture;
}
