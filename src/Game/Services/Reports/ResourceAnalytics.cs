/*
 * Reports currency that is earned as Source and currency that is spent as Sink. The overloads
 * differ in how the item is given; each reduces it to an item type and a text id and passes the
 * amount on unchanged. The flow alone tells the direction, so callers don't mark spending with a
 * minus.
 */
using GoldenApples.Config;

namespace GoldenApples.Services;

/// <summary>Reports what the player earns and spends.</summary>
public sealed class ResourceAnalytics(IAnalyticsService service)
{
    public enum ItemType
    {
        Shop, Play, SpecialOffer, Skinbox, Time, MainMenu, PotionMaker,
    }

    /// <summary>What batteries are spent on when a weapon or trap is charged.</summary>
    public static string Charge(string itemIdToRecharge) => $"{ItemId.Charge}{itemIdToRecharge}";

    public void ResourceEventSource(ResourceCurrency currency, float amount, ItemType itemType, ItemId itemId) =>
        service.ResourceEvent(ResourceFlow.Source, currency, amount, itemType, $"{itemId}");

    /// <summary>
    /// A product counts as Shop whatever it is, and goes by its own id.
    /// </summary>
    public void ResourceEventSource(ResourceCurrency currency, float amount, ProductConcrete product) =>
        service.ResourceEvent(ResourceFlow.Source, currency, amount, ItemType.Shop, product.id);

    /// <summary>
    /// The rarity's name is the id, so rewards of the same rarity are reported under one id.
    /// </summary>
    public void ResourceEventSource(ResourceCurrency currency, float amount, SkinRarity itemId) =>
        service.ResourceEvent(ResourceFlow.Source, currency, amount, ItemType.Skinbox, $"{itemId}");

    /// <param name="goodId">What the item came in.</param>
    public void ResourceEventSource(ResourceCurrency currency, float amount, ItemType itemType, string goodId, string itemId) =>
        service.ResourceEvent(ResourceFlow.Source, currency, amount, itemType, $"{goodId}_{itemId}");

    /// <summary>
    /// Writes the member's name and leaves the rest to the text overload, so ItemId.Wheel and
    /// "Wheel" give the same report.
    /// </summary>
    public void ResourceEventSink(ResourceCurrency currency, float amount, ItemType itemType, ItemId itemId) =>
        ResourceEventSink(currency, amount, itemType, $"{itemId}");

    /// <summary>
    /// Takes ids that are put together at run time, such as those from Charge, which makes
    /// "Chargex" of "x".
    /// </summary>
    public void ResourceEventSink(ResourceCurrency currency, float amount, ItemType itemType, string itemId) =>
        service.ResourceEvent(ResourceFlow.Sink, currency, amount, itemType, itemId);

    public void ResourceEventSink(ResourceCurrency currency, float amount, ProductConcrete product) =>
        service.ResourceEvent(ResourceFlow.Sink, currency, amount, ItemType.Shop, product.id);
}
