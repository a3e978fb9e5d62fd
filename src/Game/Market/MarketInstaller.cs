/*
 * Binds the market's payouts, rewards, window rules, promo codes and saved records. The payouts,
 * the guard and the queue rule are bound as their interfaces, so whoever works with those need not
 * know the classes.
 */
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Save;
using GoldenApples.Ui;

namespace GoldenApples.Market;

/// <summary>What is sold and won, for the whole run.</summary>
public sealed class MarketInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<ItemPayout>().As<IPayout>();
        bind.Single<SlotPayout>().As<IPayout>();
        bind.Single<Rewards>();
        bind.Single<StoreGuard>().As<IWindowGuard>();
        bind.Single<SaleDue>().As<IWindowQueueRule>();
        bind.Saved<SavedRecord<FortuneData>>();
        bind.Saved<QuillTvDataHolder>();
        // PromocodeController takes this record in its constructor and cannot be made without it.
        bind.Saved<SavedRecord<PromocodesSaveData>>();
        bind.Single<PromocodeController>();
        bind.Instance(new NoInternetrestrictionElementData("MENU_SHOP", "shop"));
        bind.Instance(new NoInternetrestrictionElementData("WHEEL_TITLE", "wheel"));
    }
}
