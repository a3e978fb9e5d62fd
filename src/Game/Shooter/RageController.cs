/*
 * Keeps a town's rage between 0 and MaxRage: OnNpcHit raises it, Tick drains it by the clock's
 * frame time. Both go through the CurrentRage setter, which clamps and then tells the listeners.
 * Initialize comes first, since MaxRage is 0 until then and holds the rage at 0.
 */
using Engine;
using GoldenApples.Composition;

namespace GoldenApples.Shooter;

/// <summary>How angry a town is with the player. It calms down all the time.</summary>
public sealed class RageController(Clock clock) : ITickable
{
    private float _decreaseSpeed;
    private float _hitRage;

    public Signal RageChanged { get; set; } = new();

    public Signal MaxRageReached { get; set; } = new();

    public float MaxRage { get; private set; }

    public float CurrentRage
    {
        get;
        set
        {
            // Clamped before it is compared: with a MaxRage of 100, a hit of 10 at 95 gives 100
            // and raises both signals, while another at 100 changes nothing and raises none.
            value = Math.Clamp(value, 0, MaxRage);
            if (field == value)
            {
                return;
            }

            field = value;
            RageChanged.Invoke();
            if (value >= MaxRage)
            {
                MaxRageReached.Invoke();
            }
        }
    }

    /// <summary>Nobody's anger counts just now.</summary>
    public bool IgnoreHits { get; set; }

    /// <summary>The player is being shown where to read it.</summary>
    public bool IsPointedOut
    {
        get;
        set
        {
            field = value;
            RageChanged.Invoke();
        }
    }

    public void Initialize(float maxRage, float decreaseSpeed, float hitRage)
    {
        (MaxRage, _decreaseSpeed, _hitRage) = (maxRage, decreaseSpeed, hitRage);
        CurrentRage = 0;
    }

    public void OnNpcHit()
    {
        if (!IgnoreHits)
        {
            CurrentRage += _hitRage;
        }
    }

    public void Tick()
    {
        if (CurrentRage > 0)
        {
            CurrentRage -= _decreaseSpeed * clock.FrameSeconds;
        }
    }
}
