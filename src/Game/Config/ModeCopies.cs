using GoldenApples.Save;

namespace GoldenApples.Config;

/// <summary>The copies of records that ghosts have for themselves, while all other modes share one.</summary>
public static class ModeCopies
{
    private const string Ghost = "_ghost";

    public static IReadOnlyList<DataStorageInfo> All { get; } =
        [new() { postfix = "", pathType = PathType.Persistent }, new() { postfix = Ghost, pathType = PathType.Persistent }];

    public static string PostfixOf(DifficultyMode mode) => mode == DifficultyMode.Ghost ? Ghost : "";
}
