/*
 * Sells catalogue products for golden apples or for a watched advertisement. Take fills the lookup
 * by id from the configuration, and the product lists filter it anew each time they are
 * enumerated. BuyProduct settles a purchase with apples at once, while one for an advertisement
 * waits in _pending until OnRewardedCompleted grants it. Both ways end in
 * PurchaseHandler.PurchaseSuccessHandle. Dispose ends the subscriptions made in the constructor.
 */
using Engine;
using GoldenApples.Config;
using GoldenApples.Services;

namespace GoldenApples.Economy;

/// <summary>The store over the configured catalogue.</summary>
public sealed class StoreProviderConcrete : IStoreProvider, IDisposable
{
    private readonly IConfigHolder _config;
    private readonly IAdvertisementHandler _ads;
    private readonly ILocaleHolder _locale;
    private readonly IApplesProvider _apples;
    private readonly ShopViewedAdsHolder _viewedAds;
    private readonly Lazy<PurchaseHandler> _purchases;
    private readonly Lazy<Payouts> _payouts;
    private readonly Log _log;
    private readonly Dictionary<string, ProductConcrete> _byId = [];
    private (ProductConcrete Product, Action<bool>? Callback)? _pending;

    // Goods come from features that ask for the store themselves: they are looked up when they are needed.
    public StoreProviderConcrete(
        IConfigHolder config,
        IAdvertisementHandler ads,
        ILocaleHolder locale,
        IApplesProvider apples,
        ShopViewedAdsHolder viewedAds,
        Lazy<PurchaseHandler> purchases,
        Lazy<Payouts> payouts,
        Log log)
    {
        (_config, _ads, _locale, _apples, _viewedAds) = (config, ads, locale, apples, viewedAds);
        (_purchases, _payouts, _log) = (purchases, payouts, log);
        ads.OnRewardedCompleted += OnRewardedCompleted;
        // Subscribing comes before the check, so a catalogue that is already there is taken now
        // and later ones replace it through the event.
        config.ProductCatalogConcreteEvent += Take;
        if (config.IsInit)
        {
            Take(config.ProductCatalogConcrete);
        }
    }

    public Signal NotEnoughApples { get; set; } = new();

    /// <summary>
    /// An empty catalogue counts as not initialised, just as one that hasn't arrived.
    /// </summary>
    public bool IsInit => _byId.Count > 0;

    /// <summary>
    /// Both GetProducts overloads start from this filter; GetProduct by id skips it and also finds
    /// products that aren't on offer.
    /// </summary>
    private IEnumerable<ProductConcrete> Offered =>
        _byId.Values.Where(product => product.IsValid(_locale) && _purchases.Value.CanGrant(product));

    public void Dispose()
    {
        _ads.OnRewardedCompleted -= OnRewardedCompleted;
        _config.ProductCatalogConcreteEvent -= Take;
    }

    public void BuyProduct(string productId, Action<bool>? callback = null) =>
        BuyProduct(GetProduct(productId) ?? throw new KeyNotFoundException("No such product in store " + productId), callback);

    public void BuyProduct(ProductConcrete product, Action<bool>? callback = null)
    {
        // Products for real money are refused here, whatever their state.
        if (product.Has(ProductAttribute.RealMoney) || !IsBuyAllowed(product))
        {
            callback?.Invoke(false);
        }
        else if (product.Has(ProductAttribute.ForAds))
        {
            if (GetTimeLeft(product) == 0)
            {
                _pending = (product, callback);
                _ads.ShowRewarded(product.FirstPayout(PayoutId.GoldenApple) is null ? AdPlacement.none : AdPlacement.free_apples, RewardedState.Shop);
            }
        }
        else if (_apples.GetGoldenApplesCount() < product.price)
        {
            NotEnoughApples.Invoke();
            callback?.Invoke(false);
        }
        else
        {
            _purchases.Value.PurchaseSuccessHandle(product);
            callback?.Invoke(true);
        }
    }

    public ProductConcrete? GetProduct(string productId) => _byId.GetValueOrDefault(productId);

    public ProductConcrete? GetProduct(ProductAttribute attribute) => GetProducts(attribute).FirstOrDefault();

    public IEnumerable<ProductConcrete> GetProducts(ProductAttribute attribute) => Offered.Where(product => product.Has(attribute));

    /// <summary>
    /// Each payout must be of this kind, so a bundle of apples and a skin is listed under neither.
    /// </summary>
    public IEnumerable<ProductConcrete> GetProducts(PayoutId payout) => Offered.Where(product => product.payouts.All(p => p.id == payout));

    /// <summary>
    /// All is true for an empty sequence; without Any, a product that has no goods would count as
    /// bought and could never be purchased.
    /// </summary>
    public bool IsBought(ProductConcrete product) => product.Goods().Any() && product.Goods().All(_payouts.Value.IsOwned);

    /// <summary>
    /// A product goes out of sale through disableIfProductBought only once all the listed ones are
    /// bought: with two listed and one bought it stays allowed. An id that the catalogue lacks
    /// counts as not bought. Owning DisableAds also blocks any bundle that contains DisableAds or
    /// PremiumDay.
    /// </summary>
    public bool IsBuyAllowed(ProductConcrete product) =>
        !IsBought(product)
        && !(product.payouts.Any(p => p.id is PayoutId.DisableAds or PayoutId.PremiumDay) && _payouts.Value.IsOwned(new ProductPayout { id = PayoutId.DisableAds }))
        && (product.disableIfProductBought.Length == 0 || !product.disableIfProductBought.All(id => GetProduct(id) is { } other && IsBought(other)));

    public long GetTimeLeft(ProductConcrete product) =>
        product.Has(ProductAttribute.ForAds) ? _viewedAds.GetTimeLeft(product.id, _config.CommonConfig.adsWatchCountDownSec) : 0;

    private void OnRewardedCompleted()
    {
        // The pattern matches only when a purchase is pending, and the state keeps rewards of
        // other placements from granting it.
        if (_ads.RewardedState == RewardedState.Shop && _pending is var (product, callback))
        {
            // Cleared before the callback runs, so that a callback which starts another
            // advertisement purchase doesn't lose it.
            _pending = null;
            _viewedAds.SetWatched(product.id);
            _purchases.Value.PurchaseSuccessHandle(product);
            callback?.Invoke(true);
        }
    }

    private void Take(ProductCatalogConcrete catalogue)
    {
        // The new catalogue replaces the old one entirely; a null product list leaves the store
        // empty.
        _byId.Clear();
        foreach (var product in catalogue.products ?? [])
        {
            if (!_byId.TryAdd(product.id, product))
            {
                _log.Error($"The catalogue has two products '{product.id}'; the first one counts");
            }
        }
    }
}
