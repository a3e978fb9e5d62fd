using GoldenApples.Common;
using GoldenApples.Config;

namespace GoldenApples.Chapters;

/// <summary>How far the player is in the story, for those outside of its levels.</summary>
public sealed class ChapterProgress(ChapterDataProvider chapterDataProvider)
{
    private const int CountedQuests = 36;

    /// <summary>The finished share of the story, as it was saved last.</summary>
    public float ProgressPercentage => Const.Levels
        .SelectMany(level => chapterDataProvider.Load(level, DifficultyMode.Normal).ChaptersData)
        .Where(chapter => chapter.ChapterName != Const.TutorialChapterName)
        .Sum(chapter => chapter.QuestsData.Count(quest => quest.isDone)) * 100 / CountedQuests;
}
