namespace GoldenApples.Market;

/// <summary>How far the player is in today's chain of television rewards.</summary>
public struct QuillTvDto
{
    public int amountWatchedVideos;

    /// <summary>In milliseconds of the corrected clock; 0 when there was none.</summary>
    public long lastWatchedVideoAds;
}
