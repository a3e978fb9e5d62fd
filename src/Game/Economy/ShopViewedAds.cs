namespace GoldenApples.Economy;

/// <summary>When the advertisement of each product was last seen to its end.</summary>
public struct ShopViewedAds
{
    public List<ShopAdsItem> Items;
}

public struct ShopAdsItem
{
    public string ShopItemId;
    public string lastTimeWatched;
}
