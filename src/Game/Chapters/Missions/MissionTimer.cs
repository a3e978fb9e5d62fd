using Engine;
using GoldenApples.Composition;

namespace GoldenApples.Chapters;

/// <summary>Counts a mission's time down and gives stars for what is left of it.</summary>
public sealed class MissionTimer(Clock clock) : ITickable
{
    public Signal StartEvent { get; set; } = new();

    public Signal TimeLeftChangedEvent { get; set; } = new();

    /// <summary>Raised once for every start.</summary>
    public Signal TimeExpiredEvent { get; set; } = new();

    public Signal StarsCountChangedEvent { get; set; } = new();

    public bool IsStarted { get; private set; }

    public bool IsPaused { get; private set; }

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
        (TimeLeft, IsStarted, IsPaused) = (startAt, true, false);
        StartEvent.Invoke();
    }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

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
