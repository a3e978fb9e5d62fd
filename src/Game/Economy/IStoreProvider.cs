using GoldenApples.Config;

namespace GoldenApples.Economy;

/// <summary>The shop's counter: looks products up and sells them, for golden apples or for watching a commercial.</summary>
public interface IStoreProvider
{
    /// <summary>A purchase failed for want of apples.</summary>
    event Action? NotEnoughApples;

    /// <summary>The catalogue is there.</summary>
    bool IsInit { get; }

    /// <param name="callback">Told whether the goods were granted.</param>
    void BuyProduct(string productId, Action<bool>? callback = null);

    /// <summary>Sells a product as it is given, such as one that <see cref="ProductExtensions.With"/> has made.</summary>
    void BuyProduct(ProductConcrete product, Action<bool>? callback = null);

    /// <summary>By id, whether it may be sold or not.</summary>
    ProductConcrete? GetProduct(string productId);

    /// <summary>The first product on offer that carries the attribute.</summary>
    ProductConcrete? GetProduct(ProductAttribute attribute);

    /// <summary>In the catalogue's order.</summary>
    IEnumerable<ProductConcrete> GetProducts(ProductAttribute attribute);

    /// <summary>Products all of whose goods are of this kind.</summary>
    IEnumerable<ProductConcrete> GetProducts(PayoutId payout);
}

/// <summary>The pages of the shop, to open it at one.</summary>
public enum ShopPanel
{
    None = 0,
    Items = 1,
    Apples = 2,
    Skinboxes = 3,
    Bonuses = 4,
}

/// <summary>Who hands out looks that were paid for.</summary>
public interface ISkinPayouts
{
    void UnlockSkin(string skinId);

    /// <summary>They are opened one after another, the first as soon as nothing else is shown.</summary>
    void AddSkinBoxes(int count);

    void UnlockHouseSkin(string skinId);
}

public static class ProductExtensions
{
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
