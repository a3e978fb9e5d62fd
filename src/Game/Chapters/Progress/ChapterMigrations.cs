/*
 * Brings saved chapters of older shapes up to the present one in two steps: old files become
 * version 2 records, and those become today's ChapterDataContainer. Each migration names its
 * sources and converts one container.
 */
using GoldenApples.Common;
using GoldenApples.Save;

namespace GoldenApples.Chapters;

/// <summary>
/// Pairs each old file with its record key; ghost runs have files of their own and keep separate
/// keys.
/// </summary>
public sealed class ChapterDataMigration1(OldSaves saves) : FileMigration<ChapterData_v1.ChapterDataContainer, ChapterData_v2.ChapterDataContainer>(
    saves, false, ("/Level1.json", "_Level1"), ("/Level1ghost.json", "_Level1_ghost"), ("/Level2.json", "_Level2"), ("/Level2ghost.json", "_Level2_ghost"))
{
    protected override ChapterData_v2.ChapterDataContainer Convert(ChapterData_v1.ChapterDataContainer old) => new() { ChaptersData = old.ChaptersData };
}

/// <summary>
/// Each level yields two keys: one named Level1 would give _Level1 and _Level1_ghost, as written by
/// the first step.
/// </summary>
public sealed class ChapterDataMigration2(OldSaves saves) : RecordMigration<ChapterData_v2.ChapterDataContainer, ChapterDataContainer>(
    saves, 2, [.. Const.Levels.SelectMany(level => (string[])[$"_{level}", $"_{level}_ghost"])])
{
    /// <summary>
    /// Missing lists become empty ones, so that readers can search chapters and quests without a
    /// null check.
    /// </summary>
    protected override ChapterDataContainer Convert(ChapterData_v2.ChapterDataContainer old) => new()
    {
        ChaptersData =
        [
            .. (old.ChaptersData ?? []).Select(chapter => new ChapterData
            {
                ChapterName = chapter.ChapterName, isFinished = chapter.isFinished, QuestsData = chapter.QuestsData ?? [],
            }),
        ],
    };
}

public static class ChapterData_v1
{
    public sealed class ChapterDataContainer
    {
        public List<ChapterData>? ChaptersData;
    }

    /// <summary>
    /// Version 2 uses this type too, so a change here touches both steps.
    /// </summary>
    public sealed class ChapterData
    {
        public string ChapterName = "";
        public bool isFinished;
        public List<QuestData>? QuestsData;
    }
}

public static class ChapterData_v2
{
    /// <summary>It had stars and rewards, too, which nothing ever filled.</summary>
    public sealed class ChapterDataContainer
    {
        public List<ChapterData_v1.ChapterData>? ChaptersData;
    }
}
