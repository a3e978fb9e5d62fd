using Engine;
using GoldenApples.Config;

namespace GoldenApples.Chapters;

/// <summary>The mission that the player has picked, until the end of the run.</summary>
public sealed class ChosenMissionHolder(Log log)
{
    public MissionChapter MissionChapter { get; private set; }

    /// <summary>The chapter's place among the cards, from 0.</summary>
    public int MissionChapterIndex { get; private set; }

    /// <summary>Under which the chapter is saved.</summary>
    public string MissionChapterName { get; private set; } = $"{MissionChapter.Chapter1}";

    public string MissionName { get; private set; } = "";

    public void SetMissionChapter(MissionChapter missionChapter, int index)
    {
        (MissionChapter, MissionChapterName, MissionChapterIndex) = (missionChapter, $"{missionChapter}", index);
        log.Info($"Current mission chapter name is {missionChapter}; index is {index}");
    }

    public void SetMission(string name)
    {
        MissionName = name;
        log.Info($"Current mission name is {name}");
    }
}
