/*
 * Loads, saves and deletes the lock states of a scene, stored under a postfix made from scene name
 * and mode. Every public operation goes through GetPostfix, so that one rule decides which modes
 * share their data: Ghost has its own, all others use one in common.
 */
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.World;

/// <summary>The locks of the story's levels, apart for the mode that keeps its progress apart.</summary>
public sealed class LockDataProvider(ILocalDataProvider localDataProvider, IFilenameHashProvider filenameHashProvider)
    : MultiStorageDataHolder<LockData>(localDataProvider, filenameHashProvider), IStoryProgress
{
    /// <summary>
    /// One mode stands for each group that GetPostfix tells apart; listing more would only repeat
    /// postfixes.
    /// </summary>
    private static readonly DifficultyMode[] Groups = [DifficultyMode.Normal, DifficultyMode.Ghost];

    /// <summary>
    /// For a scene "A" this gives "_A_locks", or "_A_locksGhost" in Ghost mode.
    /// </summary>
    public static string GetPostfix(string sceneName, DifficultyMode mode) =>
        $"_{sceneName}_locks{(mode == DifficultyMode.Ghost ? "Ghost" : "")}";

    /// <summary>Other scenes have no locks that stay open.</summary>
    public static bool Remembers(string sceneName) => Const.Levels.Contains(sceneName);

    /// <summary>
    /// Every level is paired with both groups, so three levels would give six entries.
    /// </summary>
    public override IEnumerable<DataStorageInfo> GetDataStorageInfos() =>
        from scene in Const.Levels
        from mode in Groups
        select new DataStorageInfo { postfix = GetPostfix(scene, mode), pathType = PathType.Persistent };

    public LockData Load(string sceneName, DifficultyMode mode) => Load(PathType.Persistent, GetPostfix(sceneName, mode));

    public void Save(LockData data, string sceneName, DifficultyMode mode) =>
        _ = Save(data, PathType.Persistent, GetPostfix(sceneName, mode), saveToFile: true);

    public void Delete(string sceneName, DifficultyMode mode) => Delete(PathType.Persistent, GetPostfix(sceneName, mode));

    /// <summary>
    /// Clears all levels for the group that the mode belongs to; any mode but Ghost clears what the
    /// others share with it.
    /// </summary>
    void IStoryProgress.Forget(DifficultyMode mode)
    {
        foreach (var level in Const.Levels)
        {
            Delete(level, mode);
        }
    }

    protected override bool HasBackup => true;

    /// <summary>
    /// The list in a default struct would be null, so a fresh one is given here.
    /// </summary>
    protected override LockData CreateDefault() => new() { locks = [] };
}
