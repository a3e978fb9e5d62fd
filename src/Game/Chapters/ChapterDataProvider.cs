/*
 * Stores one ChapterDataContainer for each pair of scene name and difficulty mode, told apart by a
 * postfix. The public Save, Load and Delete build that postfix and pass it to the base class; the
 * overloads without a scene name first ask the scene controller for the active level.
 * GetDataStorageInfos lists the postfixes with the same GetPostfix, so the list and the calls
 * agree on names.
 */
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Save;
using GoldenApples.Scenes;

namespace GoldenApples.Chapters;

/// <summary>The progress of every level, apart for the mode that keeps it apart, and of every chapter of missions.</summary>
public sealed class ChapterDataProvider(
    ILocalDataProvider localDataProvider, IFilenameHashProvider filenameHashProvider, SceneController sceneController)
    : MultiStorageDataHolder<ChapterDataContainer>(localDataProvider, filenameHashProvider), IStoryProgress
{
    private const int MissionsChapters = 5;

    /// <summary>
    /// Ghost alone gets an ending of its own, and the other modes share a container: "Chapter2"
    /// gives "_Chapter2" in Normal and "_Chapter2_ghost" in Ghost.
    /// </summary>
    public static string GetPostfix(string sceneName, DifficultyMode mode) =>
        $"_{sceneName}{(mode == DifficultyMode.Ghost ? "_ghost" : "")}";

    /// <summary>For the level that is played or on its way.</summary>
    public string GetPostfix(DifficultyMode mode) => GetPostfix(sceneController.ActiveLevelName(), mode);

    public void Save(ChapterDataContainer dataToSave, DifficultyMode mode) => Save(dataToSave, sceneController.ActiveLevelName(), mode);

    public void Save(ChapterDataContainer dataToSave, string sceneName, DifficultyMode mode) =>
        _ = Save(dataToSave, PathType.Persistent, GetPostfix(sceneName, mode), saveToFile: true);

    public ChapterDataContainer Load(DifficultyMode mode) => Load(sceneController.ActiveLevelName(), mode);

    public ChapterDataContainer Load(string sceneName, DifficultyMode mode) => Load(PathType.Persistent, GetPostfix(sceneName, mode));

    public void Delete(string sceneName, DifficultyMode mode) => Delete(PathType.Persistent, GetPostfix(sceneName, mode));

    /// <summary>
    /// Walks the levels only, so the chapters of missions keep their progress.
    /// </summary>
    void IStoryProgress.Forget(DifficultyMode mode)
    {
        foreach (var level in Const.Levels)
        {
            Delete(level, mode);
        }
    }

    /// <summary>
    /// Two entries for each level, but one for each chapter of missions, Chapter1 to Chapter5,
    /// under Normal.
    /// </summary>
    public override IEnumerable<DataStorageInfo> GetDataStorageInfos() =>
    [
        .. Const.Levels.SelectMany(level => (DataStorageInfo[])[InfoOf(level, DifficultyMode.Normal), InfoOf(level, DifficultyMode.Ghost)]),
        .. Enumerable.Range(1, MissionsChapters).Select(chapter => InfoOf($"Chapter{chapter}", DifficultyMode.Normal)),
    ];

    protected override bool HasBackup => true;

    protected override ChapterDataContainer CreateDefault() => new();

    private static DataStorageInfo InfoOf(string name, DifficultyMode mode) =>
        new() { postfix = GetPostfix(name, mode), pathType = PathType.Persistent };
}
