using Engine;
using GoldenApples.Common;
using GoldenApples.Economy;

namespace GoldenApples.Advertising;

/// <summary>Remembers that the player has bought the advertisements away.</summary>
public sealed class AdvertisementManger(PremiumHolder premium, Preferences preferences)
{
    public bool IsAdsDisabled() => preferences.GetBool(Const.ADS_PURCHASED);

    public void DisableAds()
    {
        premium.NoAds = true;
        preferences.SetBool(Const.ADS_PURCHASED, true);
    }
}
