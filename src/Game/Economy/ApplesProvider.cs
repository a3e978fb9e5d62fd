/*
 * Changes the balance of golden apples and tells the signals and the analytics service about it.
 * The public overloads only settle an item type and a text id; additions end in Add, deductions in
 * the ReduceGoldenApples that takes a string. Both change ProtectedDataHolder, which owns and
 * saves the number, before they raise the signals, so once the record is loaded a listener reads
 * the new balance. Neither checks whether the balance covers a price.
 */
using Engine;
using GoldenApples.Config;
using GoldenApples.Services;

namespace GoldenApples.Economy;

/// <summary>The player's golden apples. Whoever sells something compares the price with the balance first.</summary>
public interface IApplesProvider
{
    /// <summary>Also raised once when the saved balance has been read.</summary>
    Signal OnApplesChange { get; set; }

    Signal<int> OnApplesAdd { get; set; }

    /// <summary>Tells the amount asked for, even if there were fewer.</summary>
    Signal<int> OnApplesReduce { get; set; }

    /// <param name="itemType">Where they come from, for the reports.</param>
    /// <param name="itemId">What for.</param>
    void AddGoldenApples(int value, ResourceAnalytics.ItemType itemType, ItemId itemId);

    void AddGoldenApples(int value, ProductConcrete product);

    /// <summary>For a skin that is sold.</summary>
    void AddGoldenApples(int value, SkinRarity rarity);

    int GetGoldenApplesCount();

    void ReduceGoldenApples(int value, ResourceAnalytics.ItemType itemType, ItemId itemId);

    void ReduceGoldenApples(int value, ResourceAnalytics.ItemType itemType, string itemId);

    void ReduceGoldenApples(int value, ProductConcrete product);
}

public sealed class ApplesProvider : IApplesProvider
{
    private readonly ProtectedDataHolder _protectedDataHolder;
    private readonly IAnalyticsService _analytics;

    public ApplesProvider(ProtectedDataHolder protectedDataHolder, IAnalyticsService analytics)
    {
        _analytics = analytics;
        _protectedDataHolder = protectedDataHolder;
        // Whoever asked before the load was told 0, so this makes listeners read again. The
        // property is looked up when the callback runs, so a signal set in the meantime is the one
        // raised.
        protectedDataHolder.CallOnInit(_ => OnApplesChange.Invoke());
    }

    public Signal OnApplesChange { get; set; } = new();

    public Signal<int> OnApplesAdd { get; set; } = new();

    public Signal<int> OnApplesReduce { get; set; } = new();

    public void AddGoldenApples(int value, ResourceAnalytics.ItemType itemType, ItemId itemId) => Add(value, itemType, $"{itemId}");

    public void AddGoldenApples(int value, ProductConcrete product) => Add(value, ResourceAnalytics.ItemType.Shop, product.id);

    public void AddGoldenApples(int value, SkinRarity rarity) => Add(value, ResourceAnalytics.ItemType.Skinbox, $"{rarity}");

    /// <summary>
    /// Changes made before the load don't show here yet; the holder collects them and adds them to
    /// the balance when the record arrives.
    /// </summary>
    public int GetGoldenApplesCount() => _protectedDataHolder.IsInit ? _protectedDataHolder.GetApples() : 0;

    public void ReduceGoldenApples(int value, ResourceAnalytics.ItemType itemType, ItemId itemId) => ReduceGoldenApples(value, itemType, $"{itemId}");

    public void ReduceGoldenApples(int value, ProductConcrete product) => ReduceGoldenApples(value, ResourceAnalytics.ItemType.Shop, product.id);

    public void ReduceGoldenApples(int value, ResourceAnalytics.ItemType itemType, string itemId)
    {
        _analytics.ResourceEvent(ResourceFlow.Sink, ResourceCurrency.Apples, value, itemType, itemId);
        // The holder stops at 0: taking 50 from 30 leaves 0, while the report and OnApplesReduce
        // both carry 50.
        _protectedDataHolder.AddApples(-value);
        OnApplesChange.Invoke();
        OnApplesReduce.Invoke(value);
    }

    private void Add(int value, ResourceAnalytics.ItemType itemType, string itemId)
    {
        // The holder caps the sum at int.MaxValue instead of letting it wrap round to a negative
        // balance.
        _protectedDataHolder.AddApples(value);
        OnApplesChange.Invoke();
        OnApplesAdd.Invoke(value);
        _analytics.ResourceEvent(ResourceFlow.Source, ResourceCurrency.Apples, value, itemType, itemId);
    }
}
