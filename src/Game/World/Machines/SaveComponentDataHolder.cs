/*
 * Stores the switch states of one level in persistent storage, in a separate record for ghost
 * mode. Loading, saving and forgetting all build their postfix with GetPostfix, so they meet the
 * same record for a given mode.
 */
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.World;

/// <summary>The switches of the basement, apart for the mode that keeps its progress apart.</summary>
public sealed class SaveComponentDataHolder(ILocalDataProvider localDataProvider, IFilenameHashProvider filenameHashProvider)
    : MultiStorageDataHolder<SaveComponentData>(localDataProvider, filenameHashProvider), IStoryProgress
{
    /// <summary>
    /// Only Ghost gets its own ending: a scene "X" gives "_X_ghost" there and "_X" in any other
    /// mode. Changing this text cuts off records saved before.
    /// </summary>
    public static string GetPostfix(string sceneName, DifficultyMode mode) => $"_{sceneName}{(mode == DifficultyMode.Ghost ? "_ghost" : "")}";

    public override IEnumerable<DataStorageInfo> GetDataStorageInfos() =>
        from mode in (DifficultyMode[])[DifficultyMode.Normal, DifficultyMode.Ghost]
        select new DataStorageInfo { postfix = GetPostfix(Const.LEVEL_2, mode), pathType = PathType.Persistent };

    public SaveComponentData Load(DifficultyMode mode) => Load(PathType.Persistent, GetPostfix(Const.LEVEL_2, mode));

    public void Save(SaveComponentData data, DifficultyMode mode) =>
        _ = Save(data, PathType.Persistent, GetPostfix(Const.LEVEL_2, mode), saveToFile: true);

    void IStoryProgress.Forget(DifficultyMode mode) => Delete(PathType.Persistent, GetPostfix(Const.LEVEL_2, mode));

    protected override bool HasBackup => true;

    /// <summary>
    /// Starts with an empty list, as the struct's own default would leave locks null.
    /// </summary>
    protected override SaveComponentData CreateDefault() => new() { locks = [] };
}
