/*
 * Starts the basement's story: the level's music, then the base chapter's own start, then the
 * opening film, and last the guard's traps and the wait for his arrival.
 */
using GoldenApples.Chapters;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Level2;

/// <summary>From the foot of the cellar stairs to another planet.</summary>
public sealed class BasementChapter(IReadOnlyList<Quest> quests, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : StoryChapter(nameof(BasementChapter), quests, infrastructure)
{
    public override void StartChapter()
    {
        SetChapterMusic(ThemeClips.LevelTwoTheme);
        base.StartChapter();
        ShowOpening(BasementFilms.Opening);
        guard.CallNeighborIntoBasement();
    }
}
