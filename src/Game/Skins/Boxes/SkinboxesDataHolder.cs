/*
 * Keeps the counters of the skin boxes in local storage.
 */
using GoldenApples.Save;

namespace GoldenApples.Skins;

public sealed class SkinboxesDataHolder(ILocalDataProvider localDataProvider) : SingleStorageDataHolder<SkinboxesData>(localDataProvider)
{
    /// <summary>
    /// At -1 the count of boxes since a duplicate stands still; the first duplicate sets it to 0.
    /// </summary>
    protected override SkinboxesData CreateDefault() => new() { skinboxesFromDuplicate = -1, skinboxDropNotEvent = -1 };
}
