using GoldenApples.Config;

namespace GoldenApples.Chapters;

/// <summary>How far the player is in the story, for those outside of its levels.</summary>
public sealed class ChapterProgress(ChapterDataProvider chapterDataProvider, IEnumerable<SO_MissionCardData> missions)
{
    /// <summary>Something was written from outside a level.</summary>
    public event Action? ChapterDataChanged;

    /// <param name="chapterName">A level of the story, or a chapter of missions.</param>
    public ChapterDataContainer Load(string chapterName) => chapterDataProvider.Load(chapterName, DifficultyMode.Normal);

    public void Save(ChapterDataContainer data, string chapterName)
    {
        chapterDataProvider.Save(data, chapterName, DifficultyMode.Normal);
        ChapterDataChanged?.Invoke();
    }

    /// <summary>Makes all missions of a chapter as new.</summary>
    public void ResetChapter(MissionChapter missionChapter) => Change(missionChapter, static (data, mission) => data.ResetChapterData(mission));

    /// <summary>Counts all missions of a chapter as finished with so many stars, or with more if more were earned.</summary>
    public void UnlockChapter(MissionChapter missionChapter, int stars) => Change(missionChapter, (data, mission) =>
    {
        data.UnlockChapterData(mission, stars);
        var unlocked = data.GetChapterData(mission)!;
        unlocked.stars = Math.Max(unlocked.stars, stars);
    });

    public void ResetMission(string chapterName, string missionName)
    {
        var data = Load(chapterName);
        data.ResetChapterData(missionName);
        Save(data, chapterName);
    }

    public void UnlockMission(string chapterName, string missionName, int stars)
    {
        var data = Load(chapterName);
        data.UnlockChapterData(missionName, stars);
        Save(data, chapterName);
    }

    private void Change(MissionChapter missionChapter, Action<ChapterDataContainer, string> change)
    {
        var data = Load($"{missionChapter}");
        foreach (var mission in missions.Where(mission => mission.Chapter == missionChapter))
        {
            change(data, mission.MissionName);
        }

        Save(data, $"{missionChapter}");
    }
}
