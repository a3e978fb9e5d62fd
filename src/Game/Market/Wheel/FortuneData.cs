namespace GoldenApples.Market;

/// <summary>The saved state of the fortune wheel.</summary>
public struct FortuneData
{
    /// <summary>From <see cref="countedFrom"/> to the next free spin.</summary>
    public int secondsLeft;

    /// <summary>By sector, the index of its present bundle, or its complement while more spins have given way to the additional one.</summary>
    public int[] bundles;

    /// <summary>Sectors won by the last spin and not yet paid, the next one first.</summary>
    public List<int> winSectors;

    /// <summary>In milliseconds of UTC, as all that waits are counted from.</summary>
    public long lastSpeedUpTime;
    public long countedFrom;
}
