/*
 * Stands in for an online games service on this computer: being signed in is a flag in memory, and
 * the achievements live in the data that the base class loads and saves. ReportProgress updates
 * the list, then Keep saves it and gives the answer. LoadAchievements waits until the data are
 * there.
 */
using Engine;
using GoldenApples.Save;

namespace GoldenApples.Services;

/// <summary>The achievements, as saved.</summary>
public struct GameAchievements
{
    public List<GameAchievement>? achievements;
}

/// <summary>Whoever sits at this computer is signed in, and the achievements lie beside the other saves.</summary>
public sealed class LocalGamesService(ILocalDataProvider localDataProvider, Clock clock)
    : SingleStorageDataHolder<GameAchievements>(localDataProvider), IGamesService
{
    public bool IsAuthenticated { get; private set; }

    /// <summary>
    /// A save without a list gives null; the first access then puts an empty one into Data, so that
    /// later additions are saved.
    /// </summary>
    private List<GameAchievement> Achievements => Data.achievements ??= [];

    /// <summary>
    /// Answers before it returns, so callers must be ready for that.
    /// </summary>
    public void Authenticate(Action<bool> answer)
    {
        IsAuthenticated = true;
        answer(true);
    }

    public void SignOut() => IsAuthenticated = false;

    public void LoadAchievements(Action<IReadOnlyList<GameAchievement>> answer)
    {
        CallOnInit(Tell);

        void Tell(IDataHolder self)
        {
            // Taking itself off first keeps the answer to a single call.
            Unregister(Tell);
            // Hands out a copy, which later reports don't change.
            answer([.. Achievements]);
        }
    }

    public void ReportProgress(string id, double percent, Action<bool> answer)
    {
        // NaN would pass through Clamp and be saved, so it is refused here.
        if (!IsInit || !double.IsFinite(percent))
        {
            answer(false);
            return;
        }

        var place = Achievements.FindIndex(a => a.id == id);
        var achievement = place < 0 ? new GameAchievement { id = id } : Achievements[place];
        // What was achieved stays so.
        achievement.percentCompleted = Math.Clamp(percent, achievement.percentCompleted, 100);
        // With 80 stored, a report of 60 leaves 80; one of 130 is cut to 100 and completes it.
        achievement.completed |= achievement.percentCompleted >= 100;
        achievement.lastReportedDate = clock.Now.UtcDateTime;
        if (place < 0)
        {
            Achievements.Add(achievement);
        }
        else
        {
            // The achievement is a struct, so the changes were made to a copy and must be written
            // back.
            Achievements[place] = achievement;
        }

        _ = Keep(answer);
    }

    public void Unlock(string id, Action<bool> answer) => ReportProgress(id, 100, answer);

    protected override GameAchievements CreateDefault() => new() { achievements = [] };

    private async Task Keep(Action<bool> answer)
    {
        var kept = true;
        try
        {
            await Save(Data);
        }
        catch (Exception)
        {
            // The storage has told about it.
            kept = false;
        }

        // Outside the try, so that an exception from the caller's answer isn't taken for a failed
        // save and answered twice.
        answer(kept);
    }
}
