using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Level1;

/// <summary>The night in the neighbour's house, from the garden to the door of his basement.</summary>
public sealed class NightChapter(IReadOnlyList<Quest> quests, QuestInfrastructure infrastructure, Night night, GameProgressCtrl gameProgress)
    : StoryChapter(Const.NightChapterName, quests, infrastructure)
{
    /// <summary>Down the stairs another level begins.</summary>
    public override bool EndsLevel => true;

    public override void StartChapter()
    {
        SetChapterMusic(ThemeClips.LevelOneTheme);
        base.StartChapter();
        night.StartNight();
        ShowOpening(NightCinematic.Make);
    }

    protected override void FinishChapter()
    {
        base.FinishChapter();
        gameProgress.EnterLevel(Const.LEVEL_2, Infrastructure.WindowHandler);
    }
}

/// <summary>Waits for whoever comes back from the basement.</summary>
public sealed class DummyChapter(IReadOnlyList<Quest> quests, QuestInfrastructure infrastructure, Night night)
    : StoryChapter(nameof(DummyChapter), quests, infrastructure)
{
    public override void StartChapter()
    {
        SetChapterMusic(ThemeClips.LevelOneTheme);
        base.StartChapter();
        night.Wake();
    }
}
