using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Skins;
using GoldenApples.Sound;
using GoldenApples.Ui;
using static GoldenApples.Menu.Difficulty;

namespace GoldenApples.Menu;

/// <summary>What the neighbour shall wear for a mission. Opened with the card of that mission.</summary>
public sealed class MissionsChooseSkin : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<MissionsChooseSkinBtnClick>();

    public sealed class MissionsChooseSkinBtnClick : EventHub<MissionsChooseSkinBtnClick, DifficultyBtn>;

    public sealed class Controller(
        MissionsChooseSkinView view,
        IWindowHandler windowHandler,
        MissionDoor door,
        SkinsController skinsController,
        IApplesProvider applesProvider,
        IAudioSystem audioSystem,
        DesignAnalytics analytics) : Controller<MissionsChooseSkinView>(view, windowHandler), MissionsChooseSkinBtnClick.ISubscribed
    {
        private SO_MissionCardData _mission = null!;

        public override void Open(object? openData)
        {
            _mission = (SO_MissionCardData)openData!;
            UntilClosed(ConcreteView.Purse.Follow(applesProvider));
            WindowHandler.OpenWindow(WindowType.SkinSwipe);
            ConcreteView.Show(_mission);
        }

        public override void OnClose() => WindowHandler.CloseWindow(WindowType.SkinSwipe);

        void EventHub<MissionsChooseSkinBtnClick, DifficultyBtn>.ISubscribed.OnEvent(DifficultyBtn button)
        {
            switch (button)
            {
                case DifficultyBtn.Back:
                    analytics.DesignEventTapBatton(PopupId.DiffcultyPanel, ButtonId.Back);
                    Close();
                    break;
                case DifficultyBtn.Play:
                    analytics.DesignEventTapBatton(PopupId.ChooseSkin, ButtonId.Play);
                    var skin = skinsController.GetSelectedSkin();
                    analytics.DesignEvent(EventId.SkinPlay, $"{skin.Tier}", skin.Id);
                    audioSystem.StopMusic();
                    door.Enter(_mission.MissionName);
                    break;
                case DifficultyBtn.Apple:
                    WindowHandler.OpenWindow(WindowType.Shop, ShopPanel.Apples);
                    break;
                default:
                    throw new ArgumentOutOfRangeException(nameof(button), button, null);
            }
        }
    }
}
