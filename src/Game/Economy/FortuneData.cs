namespace GoldenApples.Economy;

/// <summary>The saved state of the fortune wheel.</summary>
public struct FortuneData
{
    /// <summary>Until the next free spin; 0 or less means it is ready.</summary>
    public int secondsLeft;

    /// <summary>By sector, the index of its present bundle. Empty until some were drawn.</summary>
    public int[] bundles;

    /// <summary>Sectors won by the last spin and not yet paid, the next one first.</summary>
    public List<int> winSectors;

    /// <summary>In milliseconds of the corrected clock.</summary>
    public long lastSpeedUpTime;
}
