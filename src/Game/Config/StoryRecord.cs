using GoldenApples.Composition;
using GoldenApples.Save;

namespace GoldenApples.Config;

/// <summary>
/// A record of one run through the story. Ghosts have a copy of their own, and a new game begins without it. Inherit to give
/// the record words of its own; one that needs none is bound as it is.
/// </summary>
public class StoryRecord<T>(ILocalDataProvider localDataProvider, IFilenameHashProvider filenameHashProvider, DifficultyDataHolder difficulty)
    : MultiStorageDataHolder<T>(localDataProvider, filenameHashProvider), IStoryProgress
    where T : struct
{
    /// <summary>The record of the mode that is played. Setting it keeps it.</summary>
    public T Data
    {
        get => Load(PathType.Persistent, Copy);
        set => _ = Save(value, PathType.Persistent, Copy, saveToFile: true);
    }

    private string Copy => ModeCopies.PostfixOf(difficulty.GetCurrentDifficultyMode);

    public sealed override IEnumerable<DataStorageInfo> GetDataStorageInfos() => ModeCopies.All;

    public void Forget(DifficultyMode mode) => Delete(PathType.Persistent, ModeCopies.PostfixOf(mode));

    protected override bool HasBackup => true;

    protected override T CreateDefault() => default;
}

public static class StoryRecords
{
    /// <summary>Saves what belongs to one run through the story, and forgets it with that run.</summary>
    public static Binding SavedStory<THolder>(this Bindings bind)
        where THolder : class, IDataHolder, IStoryProgress => bind.Saved<THolder>().As<IStoryProgress>();
}
