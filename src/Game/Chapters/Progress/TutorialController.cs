using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Scenes;

namespace GoldenApples.Chapters;

public enum TutorialState
{
    NotFinished = 0,
    Finished = 1,
}

/// <summary>Whether the day is still to be played, and where the story goes on.</summary>
public sealed class TutorialController(DifficultyDataHolder difficulty, SceneController sceneController, Preferences preferences)
{
    /// <summary>The first level begins by day, with its lessons. Else it is night there, as always for ghosts.</summary>
    public bool IsTutorialAllowed
    {
        get => difficulty.GetCurrentDifficultyMode != DifficultyMode.Ghost && preferences.GetInt(Const.TUTORIAL, 1) == 1;
        set => preferences.Set(Const.TUTORIAL, value ? 1 : 0);
    }

    /// <summary>Whether the day was played to its end before.</summary>
    public TutorialState CurrentState
    {
        get => preferences.GetString(Const.TUTORIAL_PROGRESS) == $"{TutorialState.Finished}" ? TutorialState.Finished : TutorialState.NotFinished;
        set => preferences.Set(Const.TUTORIAL_PROGRESS, $"{value}");
    }

    private string LastVisitedLevel =>
        difficulty.GetCurrentDifficultyMode == DifficultyMode.Ghost ? Const.LAST_VISITED_LEVEL_GHOST_MODE : Const.LAST_VISITED_LEVEL;

    public string GetLevelToNewGame()
    {
        preferences.Set(Const.LEVEL_AFTER_TUTORIAL, Const.LEVEL_1);
        return Const.LEVEL_1;
    }

    public string GetLevelToContinue() =>
        !IsTutorialAllowed && preferences.GetString(LastVisitedLevel) is { Length: > 0 } level ? level : Const.LEVEL_1;

    /// <summary>Remembers the level that is played, unless it is only the day before the story.</summary>
    public void SaveLastVisitedLevel()
    {
        if (!IsTutorialAllowed)
        {
            preferences.Set(LastVisitedLevel, sceneController.ActiveLevelName());
        }
    }

    public void SkipTutorial(ChapterData tutorialChapterData)
    {
        CurrentState = TutorialState.Finished;
        tutorialChapterData.isFinished = true;
    }

    /// <summary>Lets a day that was over begin anew; one that was left half way goes on.</summary>
    public void ResetTutorial(ChapterData tutorialChapterData)
    {
        CurrentState = TutorialState.NotFinished;
        if (!tutorialChapterData.isFinished)
        {
            return;
        }

        tutorialChapterData.isFinished = false;
        tutorialChapterData.QuestsData.ForEach(static quest => quest.isDone = false);
    }
}
