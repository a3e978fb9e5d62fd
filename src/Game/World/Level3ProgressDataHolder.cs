using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.World;

/// <summary>What the player has done on the Mars base, apart for the mode that keeps its progress apart.</summary>
public sealed class Level3ProgressDataHolder(
    ILocalDataProvider localDataProvider, DifficultyDataHolder difficulty, IFilenameHashProvider filenameHashProvider)
    : MultiStorageDataHolder<Level3ProgressData>(localDataProvider, filenameHashProvider)
{
    private const string GhostPostfix = "_ghost";

    public Level3ProgressData Data => Load(PathType.Persistent, Postfix);

    public bool IsTabletTaken => Data.isTabletTaken;

    public bool IsLianHintUsed => Data.isLianHintUsed;

    public string Postfix => GetPostfix(difficulty.GetCurrentDifficultyMode);

    public static string GetPostfix(DifficultyMode mode) => mode == DifficultyMode.Ghost ? GhostPostfix : "";

    public override IEnumerable<DataStorageInfo> GetDataStorageInfos() =>
        [new() { postfix = "", pathType = PathType.Persistent }, new() { postfix = GhostPostfix, pathType = PathType.Persistent }];

    public void SetTabletTaken() => Save(Data with { isTabletTaken = true });

    public void SetLianHintUsed() => Save(Data with { isLianHintUsed = true });

    public void Delete(DifficultyMode mode) => Delete(PathType.Persistent, GetPostfix(mode));

    protected override Level3ProgressData CreateDefault() => default;

    private void Save(Level3ProgressData data) => _ = Save(data, PathType.Persistent, Postfix, saveToFile: true);
}
