using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Level1;

/// <summary>The day before the story: a look round the neighbour's garden, and all that hands and feet can do.</summary>
public sealed class TutorialChapter(
    IReadOnlyList<Quest> quests, QuestInfrastructure infrastructure, Day day, TutorialController tutorialController, GameProgressCtrl gameProgress)
    : StoryChapter(Const.TutorialChapterName, quests, infrastructure)
{
    public override bool IsTutorial => true;

    /// <summary>The night is another visit.</summary>
    public override bool EndsLevel => true;

    public override void StartChapter()
    {
        day.InitializeDay(isNew: !ChapterData.QuestsData.Exists(static quest => quest.isDone));
        SetChapterMusic(ThemeClips.TutorialTheme);
        base.StartChapter();
        ShowOpening(OpeningCinematic.Make);
    }

    protected override void Complete()
    {
        base.Complete();
        tutorialController.CurrentState = TutorialState.Finished;
        tutorialController.IsTutorialAllowed = false;
    }

    protected override void FinishChapter()
    {
        base.FinishChapter();
        gameProgress.ContinueLevel(tutorialController.GetLevelToContinue());
    }
}
