namespace GoldenApples.Config;

/// <summary>A record of tuning values, read from JSON by the names of its fields.</summary>
public interface IConfigRecord
{
    /// <summary>Whether the text set its marker; one that didn't is no configuration.</summary>
    bool IsValid { get; }
}

public struct CommonConfig : IConfigRecord
{
    public bool correctParseMarker;

    /// <summary>Golden apples for the first visit to the menu.</summary>
    public int firstEnterReward;

    /// <summary>Until an advertisement can be watched for the same reward again.</summary>
    public int adsWatchCountDownSec;
    public bool showAppOpenAd;

    public readonly bool IsValid => correctParseMarker;
}

public struct QuestsConfigs : IConfigRecord
{
    public bool correctParseMarker;

    /// <summary>How long the hint of a finished quest stays, in seconds.</summary>
    public float finishQuestHintDuration;

    public readonly bool IsValid => correctParseMarker;
}
