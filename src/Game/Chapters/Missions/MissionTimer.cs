using Engine;
using GoldenApples.Composition;
using GoldenApples.Player;

namespace GoldenApples.Chapters;

/// <summary>
/// Counts a mission's time down and gives stars for what is left of it. It stands while the player is caught, while the game does,
/// and as long as anybody wants it to.
/// </summary>
public sealed class MissionTimer(Clock clock) : ITickable
{
    private int _pauses;

    public Signal StartEvent { get; set; } = new();

    public Signal TimeLeftChangedEvent { get; set; } = new();

    /// <summary>Raised once for every start.</summary>
    public Signal TimeExpiredEvent { get; set; } = new();

    public Signal StarsCountChangedEvent { get; set; } = new();

    public bool IsStarted { get; private set; }

    public bool IsPaused => _pauses > 0 || PlayerControllerNew.Instance is { IsCaught: true };

    /// <summary>What there was at the beginning, in seconds.</summary>
    public int TotalTime { get; private set; }

    /// <summary>What must be left for two stars, in seconds.</summary>
    public int TwoStarsTime { get; private set; }

    /// <summary>What must be left for all three, in seconds.</summary>
    public int ThreeStarsTime { get; private set; }

    public float TimeLeft { get; private set; }

    /// <summary>The seconds played, those that were bought included.</summary>
    public float TimeSpend { get; private set; }

    public int StarsCount => TimeLeft >= ThreeStarsTime ? 3 : TimeLeft >= TwoStarsTime ? 2 : TimeLeft > 0 ? 1 : 0;

    public void Initialize(int twoStarsTime, int threeStarsTime, int totalTime)
    {
        (TwoStarsTime, ThreeStarsTime, TotalTime) = (twoStarsTime, threeStarsTime, totalTime);
        TimeLeft = totalTime;
    }

    public void Start()
    {
        TimeSpend = 0;
        Start(TotalTime);
    }

    /// <summary>Goes on with other seconds on the clock.</summary>
    public void Start(int startAt)
    {
        (TimeLeft, IsStarted) = (startAt, true);
        StartEvent.Invoke();
    }

    public void Pause() => _pauses++;

    /// <summary>Ends one pause. Others go on.</summary>
    public void Resume() => _pauses--;

    /// <summary>Keeps the time as it is.</summary>
    public void Stop() => IsStarted = false;

    public void Tick()
    {
        if (!IsStarted || IsPaused || TimeLeft <= 0 || clock.FrameSeconds <= 0)
        {
            return;
        }

        var stars = StarsCount;
        TimeSpend += MathF.Min(TimeLeft, clock.FrameSeconds);
        TimeLeft = MathF.Max(0, TimeLeft - clock.FrameSeconds);
        TimeLeftChangedEvent.Invoke();
        if (StarsCount != stars)
        {
            StarsCountChangedEvent.Invoke();
        }

        if (TimeLeft == 0)
        {
            TimeExpiredEvent.Invoke();
        }
    }
}
