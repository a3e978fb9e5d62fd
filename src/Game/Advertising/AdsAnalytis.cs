/*
 * Passes advertisement events on to the analytics service, with the placement turned into text and
 * the rest unchanged.
 */
using GoldenApples.Services;

namespace GoldenApples.Advertising;

/// <summary>Reports what becomes of advertisements.</summary>
public sealed class AdsAnalytis(IAnalyticsService service)
{
    public void AdsEventTemplate(AdAction action, AdType adType, string adSdkName, AdPlacement adPlacement, NoAdReason? noAdReason = null) =>
        service.AdEvent(action, adType, adSdkName, $"{adPlacement}", noAdReason);
}
