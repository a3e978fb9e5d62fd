namespace GoldenApples.Config;

/// <summary>What the shop offers, in display order.</summary>
public struct ProductCatalogConcrete : IConfigRecord
{
    public ProductConcrete[] products;
    public bool correctParseMarker;

    public readonly bool IsValid => correctParseMarker;
}

public sealed class ProductConcrete
{
    public string id = "";

    /// <summary>In golden apples.</summary>
    public int price;

    /// <summary>In percent.</summary>
    public int discount;
    public ProductContent view;
    public ProductImage background;
    public ProductContent content;
    public ProductContent button;
    public ProductImage image;
    public ProductText label;
    public ProductText additionalText;
    public ProductAttribute[] attributes = [];

    /// <summary>Country codes or continent names; empty allows all.</summary>
    public string[] allowedCountries = [];
    public string[] deniedCountries = [];

    /// <summary>Not offered once all of these products are owned.</summary>
    public string[] disableIfProductBought = [];
    public Description description;
    public ProductPayout[] payouts = [];

    public ProductConcrete Copy() => (ProductConcrete)MemberwiseClone();
}

/// <summary>A pooled view by name; a scale of 0 means 1.</summary>
public struct ProductContent
{
    public string view;
    public float offsetX, offsetY, scale;
}

/// <summary>A picture by name; a scale of 0 keeps the element's own.</summary>
public struct ProductImage
{
    public string sprite;
    public float offsetX, offsetY, scale;
}

public struct ProductText
{
    public string textId;
    public ProductContent content;
}

public struct Description
{
    public string titleId;
    public string descriptionId;
}

public struct ProductPayout
{
    public PayoutId id;

    /// <summary>Which skin, item kind, slots or chapter, as the kind of payout wants it.</summary>
    public string name;
    public int count;
    public string view;
}

public enum PayoutId
{
    None = 0,
    GoldenApple = 100,
    DisableAds = 200,
    SkinBox = 300,
    Skin = 350,
    BackPackSlot = 400,
    BackPackItem = 500,
    PremiumDay = 600,
    Plasma = 700,
    HouseSkin = 800,
    UnlockChapter = 900,
}

/// <summary>Where and how a product is offered.</summary>
public enum ProductAttribute
{
    None = 0,
    BigIcon = 100,
    ForAds = 200,
    Sale = 300,
    MainPanel = 400,
    RealMoney = 500,
    ItemsPage = 600,
    ApplesPage = 700,
    SkinBoxesPage = 800,
    BonusesPage = 900,
    TutorialItem = 1000,
    NotEnoughtApples = 1200,
    HouseSkin = 1300,
}
