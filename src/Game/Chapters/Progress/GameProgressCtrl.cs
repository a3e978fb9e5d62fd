/*
 * Starts, continues and restarts the story, its missions and ghost runs, and keeps the preferences
 * that tell where the story is. The starting methods set _newGame and then ask the SceneController
 * for a scene; the wipe itself waits for GameLoadingEvent, where OnGameLoading reads the flag and
 * clears it. Ghost runs are the exception and are wiped at once. Separately, FindStory rebuilds
 * lost preferences from the saved chapters. Dispose takes back both registrations made in the
 * constructor.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Save;
using GoldenApples.Scenes;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

/// <summary>Starts the story, goes on with it, and wipes what a new one begins without.</summary>
public sealed class GameProgressCtrl : ILevelRestart, IDisposable
{
    private readonly IEnumerable<IStoryProgress> _progress;
    private readonly DifficultyDataHolder _difficulty;
    private readonly TutorialController _tutorial;
    private readonly SceneController _sceneController;
    private readonly Preferences _preferences;
    private readonly IEnumerable<SO_MissionCardData> _missions;
    private readonly ChapterDataProvider _chapters;
    /// <summary>
    /// Whether the next loading of the game shall wipe the progress. It has to be set before the
    /// scene is asked for.
    /// </summary>
    private bool _newGame;

    public GameProgressCtrl(
        IEnumerable<IStoryProgress> progress,
        DifficultyDataHolder difficulty,
        TutorialController tutorial,
        SceneController sceneController,
        Preferences preferences,
        IEnumerable<SO_MissionCardData> missions,
        ChapterDataProvider chapters)
    {
        (_progress, _difficulty, _tutorial) = (progress, difficulty, tutorial);
        (_sceneController, _preferences, _missions, _chapters) = (sceneController, preferences, missions, chapters);
        _sceneController.GameLoadingEvent += OnGameLoading;
        // FindStory reads saved chapters, so it is handed to their provider instead of being
        // called here.
        _chapters.CallOnInit(FindStory);
    }

    /// <summary>The player's own story has begun, in whatever mode. There is never more than one.</summary>
    public bool IsStoryRunning => _preferences.GetBool(Const.NEW_GAME_STARTED);

    /// <summary>Something was done in it, be it only by day.</summary>
    public bool HasDoneAnything => Const.Levels.Any(level =>
        _chapters.Load(level, DifficultyMode.Normal).ChaptersData.Exists(static chapter => chapter.QuestsData.Exists(static quest => quest.isDone)));

    /// <summary>The mode in which it runs.</summary>
    public DifficultyMode StoryMode
    {
        get
        {
            // While a ghost run is stored, the story's own mode stands under PREVIOUS_MODE. With
            // Ghost stored and Normal as the previous mode, the answer is Normal; an empty or
            // unreadable value gives Normal, too.
            var stored = _preferences.GetString(Const.DIFFICULTY_MODE);
            return Enum.TryParse<DifficultyMode>(stored == $"{DifficultyMode.Ghost}" ? _preferences.GetString(Const.PREVIOUS_MODE) : stored, out var mode)
                ? mode
                : DifficultyMode.Normal;
        }
    }

    /// <summary>The terms of the mode in which it runs, and of how far it has come.</summary>
    public (string Mode, string Place) WhereStoryIs =>
    (
        $"DIFFICULTY_{StoryMode}".ToUpperInvariant(),
        _preferences.GetString(Const.LAST_VISITED_LEVEL) switch
        {
            Const.LEVEL_2 => "STORY_IN_BASEMENT",
            Const.LEVEL_3 => "STORY_ON_MARS",
            _ when _chapters.Load(Const.LEVEL_1, DifficultyMode.Normal).GetChapterData(Const.TutorialChapterName) is { isFinished: false } => "STORY_BY_DAY",
            _ => "STORY_BY_NIGHT",
        });

    public void StartNewGame()
    {
        // Nothing is wiped yet; that happens in OnGameLoading.
        _newGame = true;
        _sceneController.LoadLoadingScene(_tutorial.GetLevelToNewGame());
    }

    public void ContinueLevel(string levelName)
    {
        // Clears a wish for a new game that was not yet carried out, or going on would wipe the
        // story.
        _newGame = false;
        _sceneController.LoadLoadingScene(levelName);
    }

    /// <summary>Leads on to another level, or to the end of the story while there is none.</summary>
    public void EnterLevel(string levelName, IWindowHandler windows)
    {
        // The only check for a level's existence is here; ContinueLevel loads whatever name it is
        // given.
        if (_sceneController.HasScene(levelName))
        {
            ContinueLevel(levelName);
        }
        else
        {
            windows.OpenWindow(WindowType.FinishGame);
        }
    }

    /// <summary>Enters a mission, from its beginning.</summary>
    public void LoadMission(MissionChapter chapter, string missionName)
    {
        // If no card matches both chapter and name, nothing happens and the flag stays as it was.
        if (_missions.FirstOrDefault(mission => mission.Chapter == chapter && mission.MissionName == missionName) is { } card)
        {
            _newGame = false;
            _sceneController.LoadMission(card.environmentScene, card.missionScene);
        }
    }

    public void RestartCurrentLevel()
    {
        _newGame = false;
        _sceneController.PlayAgain();
    }

    /// <summary>Begins a run that leaves the player's own story alone.</summary>
    public void StartGhostMode()
    {
        // Done right away, because OnGameLoading skips its reset in ghost mode.
        Forget(DifficultyMode.Ghost);
        // Kept for StoryMode, which looks here while the stored mode is Ghost.
        _preferences.Set(Const.PREVIOUS_MODE, _preferences.GetString(Const.DIFFICULTY_MODE, $"{DifficultyMode.Normal}"));
        _newGame = true;
        _sceneController.LoadLoadingScene(Const.LEVEL_1);
    }

    public void Dispose()
    {
        _sceneController.GameLoadingEvent -= OnGameLoading;
        _chapters.Unregister(FindStory);
    }

    /// <summary>The preferences may get lost. What was begun then follows from the saved chapters.</summary>
    private void FindStory(IDataHolder chapters)
    {
        // Stops if the preferences still know of a story, or if no level was begun. Of several
        // begun levels the last in the order of Const.Levels counts: with the first two begun, it
        // is the second.
        if (_preferences.Has(Const.NEW_GAME_STARTED)
            || Const.Levels.LastOrDefault(level => BegunIn(level).Any()) is not { } begun)
        {
            return;
        }

        // It is still day only if the first level is the furthest and none of its chapters is
        // finished. One quest done there gives a tutorial value of 1; a finished chapter, or a
        // later level begun, gives 0.
        var isDay = begun == Const.LEVEL_1 && !BegunIn(begun).Any(static chapter => chapter.isFinished);
        _preferences.Set(Const.NEW_GAME_STARTED, 1);
        // The start mark is known to be missing and was simply set; these may have survived, and
        // then their values are kept.
        Restore(Const.LAST_VISITED_LEVEL, begun);
        Restore(Const.DIFFICULTY_MODE, $"{DifficultyMode.Normal}");
        Restore(Const.TUTORIAL, isDay ? "1" : "0");
    }

    /// <summary>
    /// A chapter counts as begun once it is finished or has one quest done. Only the normal mode is
    /// looked at, so ghost runs don't bring a story back.
    /// </summary>
    private IEnumerable<ChapterData> BegunIn(string level) => _chapters.Load(level, DifficultyMode.Normal).ChaptersData
        .Where(static chapter => chapter.isFinished || chapter.QuestsData.Exists(static quest => quest.isDone));

    private void Restore(string key, string value)
    {
        if (!_preferences.Has(key))
        {
            _preferences.Set(key, value);
        }
    }

    private void OnGameLoading()
    {
        // A ghost run must not touch the story's preferences, which ResetGameProgress overwrites.
        if (_newGame && _difficulty.GetCurrentDifficultyMode != DifficultyMode.Ghost)
        {
            ResetGameProgress();
        }

        // Cleared on each loading, so that one new game wipes only once.
        _newGame = false;
    }

    private void ResetGameProgress()
    {
        // Only progress in the current mode is forgotten. The preferences below are overwritten
        // whether present or not, unlike in Restore, and the start mark keeps FindStory from
        // guessing later.
        Forget(_difficulty.GetCurrentDifficultyMode);
        _preferences.Set(Const.NEW_GAME_STARTED, 1);
        _preferences.Set(Const.LATEST_RELEVANT_QUEST, "NIGHT_SNEAK_QUEST");
        _preferences.Set(Const.LAST_VISITED_LEVEL, Const.LEVEL_1);
        _preferences.Set(Const.DIFFICULTY_MODE, $"{_difficulty.GetCurrentDifficultyMode}");
        _preferences.Set(Const.BLASTER_SHOTS, 0);
    }

    private void Forget(DifficultyMode mode)
    {
        foreach (var holder in _progress)
        {
            holder.Forget(mode);
        }
    }
}
