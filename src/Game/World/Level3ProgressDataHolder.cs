/*
 * Reads and sets the two flags of the Mars base in the Data that StoryRecord supplies. The setters
 * only ever turn a flag on.
 */
using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.World;

/// <summary>What the player has done on the Mars base.</summary>
public sealed class Level3ProgressDataHolder(
    ILocalDataProvider localDataProvider, IFilenameHashProvider filenameHashProvider, DifficultyDataHolder difficulty)
    : StoryRecord<Level3ProgressData>(localDataProvider, filenameHashProvider, difficulty)
{
    public bool IsTabletTaken => Data.isTabletTaken;

    public bool IsLianHintUsed => Data.isLianHintUsed;

    /// <summary>
    /// Assigns a changed copy of the whole struct, which leaves the other flag as it was.
    /// </summary>
    public void SetTabletTaken() => Data = Data with { isTabletTaken = true };

    public void SetLianHintUsed() => Data = Data with { isLianHintUsed = true };
}
