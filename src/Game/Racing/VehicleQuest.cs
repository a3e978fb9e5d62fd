using Engine;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Services;

namespace GoldenApples.Racing;

/// <summary>What is to be done in a race. Whoever has no health left may buy it back, or has lost.</summary>
public abstract class VehicleQuest(SO_QuestConfig config, QuestComponents components, QuestInfrastructure infrastructure, TimeManager time)
    : Quest(config, infrastructure, components)
{
    private const float HintSeconds = 2;
    private const float HintFade = 0.2f;
    private const float CoastSeconds = 0.8f;

    private double _startTime;

    /// <summary>The seconds until the start, down to −1.</summary>
    public Signal<int> OnTimerChanged { get; set; } = new();

    protected VehicleView Vehicle { get; private set; } = null!;

    protected VehicleData Data => Vehicle.Data;

    protected RacingHolder Track { get; private set; } = null!;

    /// <summary>Per cent of what is to be done.</summary>
    protected virtual int Score => Data.Victims.Maximum > 0 ? Data.Victims.Value * 100 / Data.Victims.Maximum : 0;

    /// <summary>What is counted until the race is won.</summary>
    protected virtual IEnumerable<Counter> Counters => [Data.Health, Data.Victims, Data.Circles];

    private ScreenHint? Hint => Infrastructure.ScreenHintsHandler[ScreenHintType.MissionMain];

    public void SetUpVehicle(VehicleView vehicle, RacingHolder track) => (Vehicle, Track) = (vehicle, track);

    /// <summary>Tells how far the player has come, and in how many seconds.</summary>
    public virtual void Report(ProgressionStatus status) => Infrastructure.ProgressAnalytics.RacingQuestProgression(
        status, QuestName, $"{Score}", (int)(Scene.Runtime.Clock.Game - _startTime));

    protected sealed override async Task Play()
    {
        _startTime = Scene.Runtime.Clock.Game;
        Report(ProgressionStatus.Start);
        Data.Health.Changed += OnHpChanged;
        AtEnd(() => Data.Health.Changed -= OnHpChanged);
        await Race();
        foreach (var counter in Counters)
        {
            counter.IsFixed = true;
        }

        Accomplish();
        Report(ProgressionStatus.Complete);
        Data.ChangeSpeed(0.1f, CoastSeconds * 2);
        await Seconds(CoastSeconds);
        Track.IsOpen = false;
    }

    /// <summary>From the start to the finish. The race is won when it returns.</summary>
    protected abstract Task Race();

    /// <summary>Everybody sets off, at once.</summary>
    protected void Go() => Track.IsOpen = true;

    /// <summary>Everything waits, and then everybody sets off.</summary>
    protected async Task CountDown()
    {
        using (time.HoldGame())
        {
            for (var seconds = 3; seconds >= -1; seconds--)
            {
                OnTimerChanged.Invoke(seconds);
                if (seconds >= 0)
                {
                    await RealSeconds(1);
                }
            }
        }

        Go();
    }

    /// <summary>Enough is run over, caught or flown through, by a vehicle that still holds together.</summary>
    protected ValueTask Collected() => Until(() => Data.Victims.IsFull && Data.Health.Value > 0);

    /// <summary>Says something in the middle of the race.</summary>
    protected void Tell(string term) => Hint?.ShowHint(term, HintSeconds, HintFade, useTextKey: true);

    /// <summary>Says something until it has happened.</summary>
    protected async Task Tell(string term, Func<ValueTask> until)
    {
        Hint?.SetTextKey(term);
        Hint?.ShowHint();
        try
        {
            await until();
        }
        finally
        {
            Hint?.HideHint();
        }
    }

    /// <summary>The same, and nothing goes on meanwhile.</summary>
    protected async Task Teach(string term, Func<ValueTask> until)
    {
        using (time.HoldGame())
        {
            await Tell(term, until);
        }
    }

    /// <summary>Waits whether or not the game goes on.</summary>
    protected ValueTask RealSeconds(float seconds)
    {
        var due = Scene.Runtime.Clock.Real + seconds;
        return Until(() => Scene.Runtime.Clock.Real >= due);
    }

    /// <summary>The player's vehicle has been hit, or mended.</summary>
    protected virtual void OnHpChanged()
    {
        if (Data.Health.Value < 1)
        {
            Report(ProgressionStatus.Fail);
            Hint?.HideHint();
            Infrastructure.WindowHandler.OpenWindow(WindowType.RebornVehicle);
        }
    }
}
