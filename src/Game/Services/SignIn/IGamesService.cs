namespace GoldenApples.Services;

/// <summary>Knows the player and keeps the achievements. Answers come on the frame loop.</summary>
public interface IGamesService
{
    bool IsAuthenticated { get; }

    void Authenticate(Action<bool> answer);

    void SignOut();

    /// <summary>Called back once, with what the player has achieved so far.</summary>
    void LoadAchievements(Action<IReadOnlyList<GameAchievement>> answer);

    /// <summary>Keeps how far the player is; at 100 percent the achievement is unlocked.</summary>
    void ReportProgress(string id, double percent, Action<bool> answer);

    void Unlock(string id, Action<bool> answer);
}

/// <summary>How far the player is on the way to one achievement.</summary>
public struct GameAchievement
{
    public string id;
    public double percentCompleted;
    public bool completed;
    public bool hidden;
    public DateTime lastReportedDate;
}
