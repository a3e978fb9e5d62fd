/*
 * Runs a single chosen mission as a chapter: loads the saved records of its mission chapter, picks
 * the mission whose name the holder carries, and starts it once the level has spawned. A win leads
 * to SetNextChapter, which saves, pays the chapter prize if it is due, and opens a closing window
 * instead of starting another chapter. Loading and saving share the holder's chapter name and
 * Normal difficulty, and must keep matching.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

/// <summary>Begins the chosen mission, saves what it earned, and knows which one follows.</summary>
public sealed class MissionsChaptersController(
    IEnumerable<Chapter> chapters,
    ChapterDataProvider chapterDataProvider,
    ItemsReferencesMediator items,
    Scene scene,
    ChosenMissionHolder chosenMissionHolder,
    IMissionsConfigHolder configHolder,
    ChapterPrizes prizes,
    Analytics analytics,
    SceneController scenes,
    IWindowHandler windowHandler)
    : ChaptersController(chapters, chapterDataProvider, items, scene), IMissionTrip
{
    /// <summary>
    /// Read once at construction, so the holder must carry the right chapter before this object is
    /// created.
    /// </summary>
    private readonly MissionChapterConfig _chapterConfig = configHolder.GetChapterConfig(chosenMissionHolder.MissionChapter);

    public int CurrentMissionChapterIndex => chosenMissionHolder.MissionChapterIndex;

    /// <summary>−1 for a mission that isn't in its chapter's list.</summary>
    public int CurrentMissionIndex => Array.FindIndex(Missions, mission => mission.name == CurrentChapter?.ChapterData.ChapterName);

    /// <summary>What the whole chapter has paid during this run, to be shown.</summary>
    public IReadOnlyList<Reward> Prize { get; private set; } = [];

    private MissionConfig[] Missions => _chapterConfig.missions ?? [];

    /// <summary>The mission to be played after this one; null after the last.</summary>
    public string? GetNextMissionName()
    {
        // An order from analytics, looked up by the chapter's place among the cards, goes before
        // the list's own sequence.
        var next = analytics.MissionOrders is { } orders && CurrentMissionChapterIndex < orders.Length
            ? GetNextIndexByOrderMission(orders[CurrentMissionChapterIndex], CurrentMissionIndex)
            : CurrentMissionIndex + 1;
        return next < Missions.Length ? Missions[next].name : null;
    }

    public override void SaveProgress()
    {
        if (CurrentChapter is { ChapterData: var data })
        {
            DataContainer.SetChapterData(data.ChapterName, data);
            // Pay reads the record just stored and marks the prize as received in the same
            // container, so it must stand between storing and saving. A later save gets an empty
            // list back, and the earlier prize is kept for showing.
            Prize = prizes.Pay(chosenMissionHolder.MissionChapter, DataContainer) is { Count: > 0 } paid ? paid : Prize;
            ChapterDataProvider.Save(DataContainer, chosenMissionHolder.MissionChapterName, DifficultyMode.Normal);
        }
    }

    protected override void OnInitialized()
    {
        DataContainer = ChapterDataProvider.Load(chosenMissionHolder.MissionChapterName, DifficultyMode.Normal);
        LoadProgress();
        // Stays null when no chapter bears the chosen name; OnLevelSpawnCompleted then returns to
        // the menu.
        CurrentChapter = Chapters.FirstOrDefault(mission => mission.ChapterData.ChapterName == chosenMissionHolder.MissionName);
    }

    protected override void OnLevelSpawnCompleted()
    {
        if (CurrentChapter is not { } mission)
        {
            Log.Error($"There is no mission {chosenMissionHolder.MissionName} here");
            scenes.LoadMissionsMainMenu();
            return;
        }

        Log.Info($"Current chapter is {mission.ChapterData.ChapterName}");
        mission.StartChapter();
        Log.Info("Finish init chapters controller");
    }

    protected override void SetNextChapter()
    {
        // Comes before the window, so that Prize is already filled when it opens.
        SaveProgress();
        windowHandler.OpenWindow(CurrentChapter is Mission { Components.EndsWanted: true } ? WindowType.PlayerWanted : WindowType.MissionWinpopup);
    }

    private static int GetNextIndexByOrderMission(int[] order, int currIndexMission)
    {
        var place = Array.IndexOf(order, currIndexMission);
        // With order [0, 2, 1], mission 2 is followed by 1. After 1, or for a mission not in the
        // order, int.MaxValue exceeds any list length and makes GetNextMissionName return null.
        return place >= 0 && place + 1 < order.Length ? order[place + 1] : int.MaxValue;
    }
}
