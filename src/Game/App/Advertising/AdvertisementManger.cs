using Engine;
using GoldenApples.App.Helpers;
using GoldenApples.Economy;

namespace GoldenApples.App.Advertising;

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
