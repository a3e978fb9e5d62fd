/*
 * Counts the scare from 0 to 100 and tells listeners of each change.
 */
namespace GoldenApples.Levels.Missions.Haunted;

/// <summary>How scared the neighbour is.</summary>
public sealed class ScareController
{
    public const int SCARE_VALUE = 20;
    public const int MAX_SCARE_VALUE = 100;

    public event Action? ScareChanged;

    public event Action? MaxScareReached;

    public float MaxScare => MAX_SCARE_VALUE;

    public float CurrentScare
    {
        get;
        set
        {
            // Clamped first, so a raise at 100 changes nothing and fires nothing. The value is
            // stored before the events, so handlers read the new one.
            var scare = Math.Clamp(value, 0, MaxScare);
            if (scare == field)
            {
                return;
            }

            field = scare;
            ScareChanged?.Invoke();
            if (scare >= MaxScare)
            {
                MaxScareReached?.Invoke();
            }
        }
    }

    public void Increase() => CurrentScare += SCARE_VALUE;
}
