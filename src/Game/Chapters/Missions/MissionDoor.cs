using GoldenApples.Config;

namespace GoldenApples.Chapters;

/// <summary>The way into a mission, from wherever it was chosen.</summary>
public sealed class MissionDoor(
    IEnumerable<SO_ChapterCardData> chapters, ChosenMissionHolder chosenMissionHolder, DifficultyDataHolder difficulty, GameProgressCtrl gameProgress)
{
    /// <returns>False if there is no such mission.</returns>
    public bool Enter(string missionName)
    {
        var (index, chapter) = chapters.Index().FirstOrDefault(chapter => chapter.Item.Missions.Any(mission => mission.MissionName == missionName));
        if (chapter is null)
        {
            return false;
        }

        chosenMissionHolder.SetMissionChapter(chapter.Chapter, index);
        chosenMissionHolder.SetMission(missionName);
        difficulty.SetDifficultyLevel(DifficultyMode.Normal);
        gameProgress.LoadMission(chapter.Chapter, missionName);
        return true;
    }
}
