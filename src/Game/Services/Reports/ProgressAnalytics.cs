/*
 * Turns the course of quests, missions, races and shooting into progression events with up to
 * three name parts and an optional whole number as score. Quest reports with a difficulty remember
 * the quest last started, so that a new start can first complete the one left open, and they take
 * their score from the time since spawn. The other reports keep no state and pass their arguments
 * on. ShootsStatistic counts shots and hits during play, and ReportShootsStatistics later makes
 * percentages of them.
 */
using System.Globalization;
using GoldenApples.Config;

namespace GoldenApples.Services;

/// <summary>A quest as the reports know it.</summary>
public interface IReportedQuest
{
    string ShortDescription { get; }

    string LanguageKey { get; }
}

/// <summary>A mission as the reports know it.</summary>
public interface IReportedMission
{
    string ChapterName { get; }

    int Stars { get; }

    /// <summary>Seconds played.</summary>
    int Duration { get; }
}

/// <summary>Reports how far the player gets in quests and missions.</summary>
public sealed class ProgressAnalytics(IAnalyticsService service, Analytics analytics)
{
    private const string Shots = "SuccessfulShootsPercentage";

    // Just the name: the quest itself goes with its level.
    private string? _currentQuest;

    /// <summary>Reports a quest of a chapter. One that was left without an end counts as complete when another starts.</summary>
    public void ReportQuestProgress(ProgressionStatus status, IReportedQuest? newQuest, DifficultyMode newQuestDifficult)
    {
        // Without a quest there is nothing to name, so nothing is sent and the remembered quest
        // stays.
        if (newQuest is not null)
        {
            ReportQuestProgress(status, newQuest.ShortDescription, newQuestDifficult);
        }
    }

    /// <summary>
    /// Doesn't touch _currentQuest, so a quest reported with its mission isn't completed by the
    /// start of another.
    /// </summary>
    public void ReportQuestProgress(ProgressionStatus status, IReportedMission mission, IReportedQuest quest) =>
        service.ProgressionEvent(status, null, mission.ChapterName, quest.ShortDescription);

    public void ReportMissionStart(IReportedMission mission) => service.ProgressionEvent(ProgressionStatus.Start, null, mission.ChapterName);

    /// <summary>
    /// An event holds a single score, so a success goes out as two events, told apart by their
    /// second part.
    /// </summary>
    public void ReportMissionSuccess(IReportedMission mission)
    {
        service.ProgressionEvent(ProgressionStatus.Complete, mission.Stars, mission.ChapterName, "Stars");
        service.ProgressionEvent(ProgressionStatus.Complete, mission.Duration, mission.ChapterName, "Duration");
    }

    public void ReportMissionFail(IReportedMission mission, IReportedQuest quest, ChapterFailReason reason) =>
        service.ProgressionEvent(ProgressionStatus.Fail, mission.Duration, mission.ChapterName, quest.ShortDescription, $"{reason}");

    /// <summary>
    /// Total is the share of shots that hit, but an NPC's figure is its share of the hits. With 10
    /// shots and 4 hits, 3 of them on one NPC, Total is 40 and that NPC gets 75.
    /// </summary>
    public void ReportShootsStatistics(string chapterName, ShootsStatistic shootsStatistic)
    {
        var hits = shootsStatistic.PlayerShootsSuccessful;
        service.ProgressionEvent(ProgressionStatus.Complete, Percent(hits, shootsStatistic.PlayerShootsDone), chapterName, Shots, "Total");
        foreach (var (npc, count) in shootsStatistic.PerNpcSuccessfulShoots)
        {
            service.ProgressionEvent(ProgressionStatus.Complete, Percent(count, hits), chapterName, Shots, npc);
        }
    }

    /// <summary>
    /// The score takes only whole numbers, so the health goes as text in the third part. The
    /// invariant culture writes 12.5 the same way on every system.
    /// </summary>
    public void ReportPlayerStatistics(string chapterName, float playerHealth) => service.ProgressionEvent(
        ProgressionStatus.Complete, null, chapterName, "PlayerHealth", playerHealth.ToString(CultureInfo.InvariantCulture));

    public void ReportQuestHackProgress(ProgressionStatus status, IReportedQuest quest, string npc) =>
        service.ProgressionEvent(status, null, quest.LanguageKey, quest.ShortDescription, npc);

    public void ReportQuestMiniGamePipes(ProgressionStatus status, IReportedQuest quest, string additionalText = "")
    {
        ReadOnlySpan<string> parts = [quest.LanguageKey, quest.ShortDescription, additionalText];
        // An empty text is cut off, so that two parts go out instead of three with a blank at the
        // end.
        service.ProgressionEvent(status, null, additionalText.Length > 0 ? parts : parts[..2]);
    }

    public void RacingQuestProgression(ProgressionStatus status, string questName, string scorePercentage, int duration) =>
        service.ProgressionEvent(status, duration, questName, scorePercentage);

    public void RacingNeighborAndPlayerHp(ProgressionStatus status, string questName, string neighborHpPercentage, string playerHpPercentage) =>
        service.ProgressionEvent(status, null, questName, neighborHpPercentage, playerHpPercentage);

    private void ReportQuestProgress(ProgressionStatus status, string quest, DifficultyMode difficulty)
    {
        if (status == ProgressionStatus.Start)
        {
            // Starting B while A is open first sends Complete for A, with B's difficulty; starting
            // A again sends just another Start. The inner call clears _currentQuest, so it has to
            // run before the assignment below.
            if (_currentQuest is { } left && left != quest)
            {
                ReportQuestProgress(ProgressionStatus.Complete, left, difficulty);
            }

            _currentQuest = quest;
        }
        else if (status == ProgressionStatus.Complete)
        {
            // Clears the memory whichever quest is named. A Fail leaves it as it is, so starting
            // the same quest again reports only that Start.
            _currentQuest = null;
        }

        var seconds = (int)analytics.GetElapsedTimeFromSpawn().TotalSeconds;
        // The difficulty goes first as its number times ten, so a mode with the value 1 gives
        // "10". The seconds were cut, not rounded.
        service.ProgressionEvent(status, seconds, $"{(int)difficulty * 10}", quest);
    }

    /// <summary>
    /// A whole of 0 gives 0, so no shots means 0 percent. Halves go to the even number: 1 of 8 is
    /// 12.5 and gives 12.
    /// </summary>
    private static int Percent(int part, int whole) => whole > 0 ? (int)Math.Round(100.0 * part / whole) : 0;
}

/// <summary>The player's shots in a mission, and whom they hit.</summary>
public sealed class ShootsStatistic
{
    public int PlayerShootsDone { get; private set; }

    public int PlayerShootsSuccessful { get; private set; }

    public Dictionary<string, int> PerNpcSuccessfulShoots { get; } = [];

    public void OnPlayerShoot() => PlayerShootsDone++;

    public void OnMissileHitNpc(string npcName)
    {
        PlayerShootsSuccessful++;
        // An NPC not hit before counts from 0, so its first hit stores 1. Both counts grow in the
        // same call, which keeps the NPC shares in line with the total of hits.
        PerNpcSuccessfulShoots[npcName] = PerNpcSuccessfulShoots.GetValueOrDefault(npcName) + 1;
    }
}
