using GoldenApples.Common;
using GoldenApples.Economy;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

/// <summary>Somebody who has lost may go on for apples or a commercial.</summary>
public abstract class RebornOfferController<TView>(
    TView view,
    IWindowHandler windowHandler,
    RebornHandler rebornHandler,
    IAdvertisementHandler advertisement,
    IApplesProvider applesProvider,
    DesignAnalytics analytics) : Contractor.Controller<TView>(view, windowHandler)
    where TView : ScenarioViewPoolObject, IWindowView
{
    protected RebornHandler RebornHandler => rebornHandler;

    protected IAdvertisementHandler Advertisement => advertisement;

    /// <returns>True if a commercial will do.</returns>
    protected bool BeginOffer()
    {
        analytics.DesignEventShowPopup(Type);
        Hear(advertisement.OnRewardedCompleted, RewardedFinished);
        rebornHandler.RebornStart();
        return rebornHandler.IsFirstReborn;
    }

    protected void TakeCommercial()
    {
        analytics.DesignEventTapBatton(PopupId.Rebor, ButtonId.ADS);
        advertisement.ShowRewarded(AdPlacement.player_reborn, RewardedState.Reborn);
    }

    protected void TakeApples()
    {
        analytics.DesignEventTapBatton(PopupId.Rebor, ButtonId.Apples);
        var missing = Const.ApplesForReborn - applesProvider.GetGoldenApplesCount();
        if (missing > 0)
        {
            WindowHandler.OpenWindow(WindowType.PopupNotEnoughApples, missing);
            return;
        }

        applesProvider.ReduceGoldenApples(Const.ApplesForReborn, ResourceAnalytics.ItemType.Play, ItemId.StopNeighbour);
        Reborn();
    }

    protected void Refuse()
    {
        analytics.DesignEventTapBatton(PopupId.Rebor, ButtonId.Close);
        Decline();
    }

    protected abstract void Reborn();

    protected abstract void Decline();

    private void RewardedFinished()
    {
        if (advertisement.RewardedState == RewardedState.Reborn)
        {
            Reborn();
        }
    }
}
