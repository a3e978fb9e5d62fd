using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.World;

/// <summary>The energy cells that the rocket home has had.</summary>
public sealed class EnergyCellDataHolder(
    ILocalDataProvider localDataProvider, IFilenameHashProvider filenameHashProvider, DifficultyDataHolder difficulty)
    : StoryRecord<EnergyCellContainerDto>(localDataProvider, filenameHashProvider, difficulty)
{
    public IReadOnlyList<EnergyCellStatusDto> Cells => Data.EnergyCellsDto ?? [];

    // A new list each time: the old one may just be on its way to the file.
    public void CollectEnergyCell(string uid) =>
        Data = new() { EnergyCellsDto = [.. Cells.Where(c => c.uid != uid), new() { uid = uid, IsCollected = true }] };

    protected override EnergyCellContainerDto CreateDefault() => new() { EnergyCellsDto = [] };
}
