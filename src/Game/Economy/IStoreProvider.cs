using Engine;
using GoldenApples.Config;

namespace GoldenApples.Economy;

/// <summary>Sells what the catalogue offers, for apples or for a commercial. Every window that sells asks here.</summary>
public interface IStoreProvider
{
    /// <summary>A purchase failed for want of apples.</summary>
    Signal NotEnoughApples { get; set; }

    /// <summary>False until there is a catalogue; nothing can be looked up before.</summary>
    bool IsInit { get; }

    /// <param name="callback">Told whether it was bought. Never called for a commercial that isn't seen to its end.</param>
    void BuyProduct(string productId, Action<bool>? callback = null);

    /// <summary>Sells a product as it is given, such as one that <see cref="ProductExtensions.With"/> has made.</summary>
    /// <inheritdoc cref="BuyProduct(string, Action{bool})"/>
    void BuyProduct(ProductConcrete product, Action<bool>? callback = null);

    /// <summary>By id, whether it may be sold or not.</summary>
    ProductConcrete? GetProduct(string productId);

    /// <summary>The first product on offer of this kind, or null.</summary>
    ProductConcrete? GetProduct(ProductAttribute attribute);

    /// <summary>All on offer of this kind, in catalogue order.</summary>
    IEnumerable<ProductConcrete> GetProducts(ProductAttribute attribute);

    /// <summary>All on offer that pay out nothing else.</summary>
    IEnumerable<ProductConcrete> GetProducts(PayoutId payout);

    /// <summary>Everything the product pays out is the player's for good already.</summary>
    bool IsBought(ProductConcrete product);

    /// <summary>Whether buying it now would bring the player anything.</summary>
    bool IsBuyAllowed(ProductConcrete product);

    /// <summary>Seconds until the product's commercial can be watched again.</summary>
    long GetTimeLeft(ProductConcrete product);
}

/// <summary>The shop's pages, also what its window can be opened with.</summary>
public enum ShopPanel
{
    /// <summary>The counter: a little of everything.</summary>
    None = 0,
    Items = 1,
    Apples = 2,
    Skinboxes = 3,
    Bonuses = 4,
}

/// <summary>Knows whether the player is still being shown around, and the store should point to what he needs.</summary>
public interface IStoreLesson
{
    bool IsOn { get; }
}
