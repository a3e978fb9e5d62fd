/*
 * Registers the saved records, the balance, the store and the kinds of payout, so that a purchase
 * finds all it needs.
 */
using GoldenApples.Composition;
using GoldenApples.Save;

namespace GoldenApples.Economy;

/// <summary>What both games pay with.</summary>
public sealed class EconomyInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Saved<ProtectedDataHolder>();
        bind.Saved<PremiumHolder>();
        bind.Saved<ShopViewedAdsHolder>();
        bind.Single<ApplesProvider>().As<IApplesProvider>();
        bind.Eager<StoreProviderConcrete>().As<IStoreProvider>();
        bind.Single<PurchaseHandler>();
        bind.Event<PurchaseEvent>();
        bind.Single<Payouts>();
        // Payouts files its kinds by Id in a dictionary that throws on a repeated key, so each
        // IPayout bound here needs an Id of its own.
        bind.Single<NoAdsPayout>().As<IPayout>();
        bind.Single<PremiumPayout>().As<IPayout>();
        bind.Single<SkinCounter>();
        bind.Single<SkinPayout>().As<IPayout>();
        bind.Single<SkinBoxPayout>().As<IPayout>();
        bind.Single<HouseSkinPayout>().As<IPayout>();
    }
}
