namespace Engine;

/// <summary>The clocks of a run. Game time obeys <see cref="Scale"/>; real time doesn't.</summary>
public sealed class Clock(TimeProvider wall)
{
    /// <summary>Length of a simulation step in game seconds.</summary>
    public const float StepSeconds = 1f / 50f;

    private float _scale = 1;

    /// <summary>Speed of game time: 0 stands still, 1 is real time.</summary>
    public float Scale
    {
        get => _scale;
        set => _scale = float.IsFinite(value) && value >= 0
            ? value
            : throw new ArgumentOutOfRangeException(nameof(value), value, "A time scale is 0 or more");
    }

    /// <summary>Game seconds since the start.</summary>
    public double Game { get; private set; }

    /// <summary>Real seconds since the start, as counted by the frames that ran.</summary>
    public double Real { get; private set; }

    /// <summary>Game seconds of this frame.</summary>
    public float FrameSeconds { get; private set; }

    /// <summary>Real seconds of this frame.</summary>
    public float RealFrameSeconds { get; private set; }

    public long FrameCount { get; private set; }

    public long StepCount { get; internal set; }

    /// <summary>How far the frame lies between the last two simulation steps, 0 to 1.</summary>
    public float StepFraction { get; internal set; }

    /// <summary>The date and time of day; set by whoever started the run.</summary>
    public DateTimeOffset Now => wall.GetLocalNow();

    public TimeProvider Wall => wall;

    internal void Advance(float realSeconds)
    {
        RealFrameSeconds = realSeconds;
        FrameSeconds = realSeconds * _scale;
        Real += realSeconds;
        Game += FrameSeconds;
        FrameCount++;
    }
}
