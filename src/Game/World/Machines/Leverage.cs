/*
 * Runs a lock made of levers. Pulling a Leverage flips turnOn, swings the arm and raises
 * CheckCombo, which RandomLeverage answers by looking at the whole bank. At the start one lever
 * picked at random is down and the others are up, unless the lock is open already. Once all are
 * up, the bank sets IsFast on each, so that further pulls change nothing, and calls Unlock.
 */
using System.Numerics;
using Engine;
using Engine.Tweens;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>One lever of a bank.</summary>
public sealed class Leverage : HouseThing
{
    private const float Seconds = 0.7f;
    // In degrees from how it was made.
    private const float Up = -35;
    private const float Down = 65;

    /// <summary>
    /// Both end positions are reckoned from this rotation, so repeated pulls can't add up to a
    /// drift.
    /// </summary>
    private Quaternion _made;

    public event Action? CheckCombo;

    /// <summary>It points up.</summary>
    public bool turnOn { get; private set; }

    /// <summary>The bank is content and holds its levers.</summary>
    internal bool IsFast { get; set; }

    internal void SetStartPos(bool isOn)
    {
        // Sets the state without raising CheckCombo, so placing the levers neither solves the lock
        // nor counts as a try.
        turnOn = isOn;
        Swing();
    }

    protected override void OnCreate() => _made = Object.LocalRotation;

    protected override void Use()
    {
        if (IsFast)
        {
            Say("DOOR_OPEN");
            return;
        }

        Analytics.DesignEvent(EventId.ActiveEntity, $"{SubEventId.GameWindow}", nameof(Leverage));
        turnOn = !turnOn;
        Swing();
        Sound(Clips.Leverarm);
        CheckCombo?.Invoke();
    }

    private void Swing()
    {
        var tweens = Runtime.Find<Tweener>()!;
        // A quick second pull would otherwise leave two tweens turning the same lever towards
        // different ends.
        tweens.KillAllOf(Object);
        _ = tweens.RotateLocal(Object, _made * Turn.Euler(turnOn ? Up : Down, 0, 0), Seconds).Ease(Ease.OutBack);
    }
}

/// <summary>A lock of three levers. All of them must point up; somebody has left one of them down.</summary>
/// <param name="monitor">Shows whether it is content.</param>
/// <param name="lamps">Red until it is.</param>
public sealed class RandomLeverage(int index, string description, IReadOnlyList<Leverage> leverage, SceneObject monitor, SceneObject lamps)
    : LockBase(index, description)
{
    private int _turnsCount;

    public bool IsDoorOpened => !IsLocked;

    protected override string LockedMessageKey => "LEVERS_WANTED";

    protected override void OnStart()
    {
        // The upper bound is exclusive: with three levers it gives 0, 1 or 2. A 1 leaves levers 0
        // and 2 up and lever 1 down.
        var down = Runtime.Random.Next(leverage.Count);
        for (var i = 0; i < leverage.Count; i++)
        {
            leverage[i].SetStartPos(isOn: IsDoorOpened || i != down);
            leverage[i].IsFast = IsDoorOpened;
            leverage[i].CheckCombo += CheckCombination;
        }

        Shine(IsDoorOpened);
    }

    protected override void Open() => Refuse();

    protected override async Task ComeOff(CancellationToken cancel)
    {
        await Runtime.Waits.Seconds(1, cancel);
        Sound(Clips.AlienLock);
        Shine(true);
    }

    protected override void ReportSuccess() => Report(EventId.ActiveEntitySucces, nameof(Leverage));

    protected override void StandOpen() => Shine(true);

    protected override void StandLocked() => Shine(false);

    private void CheckCombination()
    {
        if (leverage.All(static lever => lever.turnOn))
        {
            foreach (var lever in leverage)
            {
                lever.IsFast = true;
            }

            monitor.Signal(true);
            // The monitor is green at once, while the lamps turn only in ComeOff, after its
            // one-second wait.
            Unlock();
        }
        else if (++_turnsCount % 3 == 0)
        {
            // Only pulls that leave some lever down are counted, so this is said at the 3rd, 6th
            // and 9th of them.
            Say("COMBINATION_WRONG");
        }
    }

    private void Shine(bool isGood)
    {
        lamps.Signal(isGood);
        monitor.Signal(isGood);
    }
}
