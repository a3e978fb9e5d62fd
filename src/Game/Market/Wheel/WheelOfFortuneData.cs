using GoldenApples.Config;

namespace GoldenApples.Market;

/// <summary>What the wheel can have on its eight sectors.</summary>
public struct WheelOfFortuneData
{
    public BundlesSettings[] FortuneSectorsInfo;
}

public struct BundlesSettings
{
    /// <summary>One of them is drawn for the sector; <see cref="WheelOfFortuneModel.Spin"/> stands for more spins.</summary>
    public ItemData[] bundles;

    /// <summary>Takes the place of more spins once they are won.</summary>
    public ItemData additional;
}
