namespace GoldenApples.Economy;

/// <summary>What was bought for good or for a time. Dates are packed date-times as decimal text.</summary>
public struct PremiumData
{
    public string PremiumStartDate;
    public string EndPremiumDate;
    public bool NoAds;
}
