namespace GoldenApples.App.Analytics;

/// <summary>Where reports about the game's use go.</summary>
public interface IAnalyticsService
{
    void DesignEvent(string name, float? value = null);
}
