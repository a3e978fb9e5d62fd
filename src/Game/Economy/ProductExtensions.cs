using GoldenApples.Config;
using GoldenApples.Services;

namespace GoldenApples.Economy;

/// <summary>What a product's record says about it.</summary>
public static class ProductExtensions
{
    public static bool Has(this ProductConcrete product, ProductAttribute attribute) => product.attributes.Contains(attribute);

    /// <summary>Whether the product may be offered at all, and to this player.</summary>
    public static bool IsValid(this ProductConcrete product, ILocaleHolder locale) =>
        product is { id.Length: > 0, price: >= 0, attributes.Length: > 0 } && !product.Has(ProductAttribute.RealMoney)
        && (product.allowedCountries.Length == 0 || locale.IsIn(product.allowedCountries)) && !locale.IsIn(product.deniedCountries);

    /// <summary>Its payouts, without those that stand for nothing.</summary>
    public static IEnumerable<ProductPayout> Goods(this ProductConcrete product) =>
        product.payouts.Where(payout => payout.id is not (PayoutId.None or PayoutId.Plasma));

    /// <summary>What costs neither apples nor a commercial could be taken without end, so it has no button unless it names one.</summary>
    public static bool HasButton(this ProductConcrete product) =>
        product.price > 0 || product.Has(ProductAttribute.ForAds) || product.button.view is { Length: > 0 };

    public static ProductPayout? FirstPayout(this ProductConcrete product, PayoutId kind) =>
        product.payouts.Where(payout => payout.id == kind).Select(payout => (ProductPayout?)payout).FirstOrDefault();

    /// <summary>In percent, whatever the record says.</summary>
    public static int Discount(this ProductConcrete product) => Math.Clamp(product.discount, 0, 100);

    /// <summary>What it would cost without the discount.</summary>
    public static int OriginalPrice(this ProductConcrete product) => product.Discount() is > 0 and < 100 and var discount
        ? (int)Math.Round(product.price / ((100 - discount) / 100m))
        : product.price;

    private static bool IsIn(this ILocaleHolder locale, string[] places) => places.Contains(locale.CountryCode) || places.Contains(locale.ContinentName);

    public static string GetPriceString(this ProductConcrete product) => $"{product.price}";

    /// <summary>The same product, giving this one of many; null if it gives nothing of the kind.</summary>
    public static ProductConcrete? With(this ProductConcrete product, PayoutId kind, string name)
    {
        var at = Array.FindIndex(product.payouts, payout => payout.id == kind);
        if (at < 0)
        {
            return null;
        }

        var copy = product.Copy();
        copy.payouts = [.. product.payouts];
        copy.payouts[at].name = name;
        return copy;
    }
}
