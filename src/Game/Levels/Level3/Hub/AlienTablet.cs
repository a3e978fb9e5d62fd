/*
 * Runs the window of the alien tablet. Open fills the view with the quest, temperature, scrambled
 * texts and charge, and keeps the charge current while the window is open. The buttons arrive as
 * events: one closes the window, the other shows an advertisement, whose completion highlights the
 * energy cells. OnClose undoes what Open did to the charge event and the HUD, and has the tablet
 * lowered.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Level3;

/// <param name="AlienTabletGO">The tablet in the player's hands.</param>
public sealed record AlienTabletData(SceneObject AlienTabletGO);

/// <summary>
/// The alien tablet's screen: what there is to do, how full the rocket is, and much that nobody can read. It also finds
/// energy cells.
/// </summary>
public sealed class AlienTablet : Contractor
{
    protected override void InstallBindings() => BindController<Controller>().BindEvent<CloseBtnClick>().BindEvent<FindBtnClick>();

    public sealed class CloseBtnClick : EventHub<CloseBtnClick>;

    public sealed class FindBtnClick : EventHub<FindBtnClick>;

    public sealed class Controller(
        AlienTabletView view,
        IWindowHandler windowHandler,
        AlienTabletController tablet,
        ChaptersController chapters,
        ShipChargingStationDataHolder charge,
        EnergyCellModel cells,
        IAdvertisementHandler advertisement,
        InternetCheckerController internet,
        HudHandler hud,
        DesignAnalytics analytics,
        TimeManager time,
        Runtime runtime) : Controller<AlienTabletView>(view, windowHandler), CloseBtnClick.ISubscribed, FindBtnClick.ISubscribed
    {
        private const int SixHour = 21600;
        private const int OneDay = 86400;

        /// <summary>
        /// Drawn once for each controller, from -175 to 184, since the upper bound is left out.
        /// Opening the window again doesn't change it.
        /// </summary>
        private readonly int _randTemperature = runtime.Random.Next(-175, 185);
        /// <summary>
        /// At least six hours and less than a day, so the time is written without a day part.
        /// </summary>
        private readonly TimeSpan _randTime = TimeSpan.FromSeconds(runtime.Random.Next(SixHour, OneDay));

        public override void Open(object? openData)
        {
            analytics.DesignEventShowPopup(PopupId.AlienTablet);
            UntilClosed(time.HoldGame());
            Hear(advertisement.OnRewardedCompleted, FindCells);
            Hear(internet.OnNoInternetTimeOutEvent, Close);
            // Taken off by hand in OnClose; otherwise the charge would go on calling a closed
            // window.
            charge.OnChargeInfoUpdated += ShowCharge;
            hud.SetHudActive(false);
            // Without data, or with data of another type, the view gets null and shows the screen
            // in the window itself.
            ConcreteView.ShowOn((openData as AlienTabletData)?.AlienTabletGO);
            ConcreteView.SetTask(chapters.CurrentChapter?.CurrentQuest);
            ConcreteView.SetViewTemperature(_randTemperature);
            ConcreteView.SetDescriptions(_randTime, runtime.Random);
            ShowCharge();
        }

        public override void OnClose()
        {
            charge.OnChargeInfoUpdated -= ShowCharge;
            hud.SetHudActive(true);
            tablet.Lower();
        }

        void EventHub<CloseBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEventTapBatton(PopupId.AlienTablet, ButtonId.Close);
            Close();
        }

        void EventHub<FindBtnClick>.ISubscribed.OnEvent()
        {
            analytics.DesignEventTapBatton(PopupId.AlienTablet, ButtonId.Find);
            // Nothing is granted here. The state passed along is what FindCells looks for when the
            // advertisement has been completed.
            advertisement.ShowRewarded(AdPlacement.find_energy_cells, RewardedState.FindEnergyCells);
        }

        private void ShowCharge() => ConcreteView.SetEnergyCells(charge.CurrentChargeValue, charge.MaxChargeValue);

        private void FindCells()
        {
            // The event doesn't say which reward was completed, so the state decides. It is reset
            // before anything else, so that a later completion can't count for this one.
            if (advertisement.RewardedState == RewardedState.FindEnergyCells)
            {
                advertisement.RewardedState = RewardedState.Undefined;
                cells.ShowHighlightEnergyCells();
                Close();
            }
        }
    }
}
