using Engine;

namespace GoldenApples.Racing;

/// <summary>Counts between nothing and a maximum, and tells whenever it was written.</summary>
public sealed class Counter(int maximum, int value = 0)
{
    public Signal Changed { get; set; } = new();

    public int Maximum => maximum;

    /// <summary>What has been decided isn't counted any more.</summary>
    public bool IsFixed { get; set; }

    public bool IsFull => Value >= maximum;

    public int Value
    {
        get;
        set
        {
            if (IsFixed)
            {
                return;
            }

            field = Math.Clamp(value, 0, maximum);
            Changed.Invoke();
        }
    } = value;
}

/// <summary>The player's vehicle in numbers.</summary>
/// <param name="maxVictims">How much is to be run over, caught or flown through.</param>
public class VehicleData(IReadOnlyList<Lane> lanes, int lane, float speed, int health, int maxVictims, int maxCircles = 0)
    : PathFollowerData(lanes, lane, 0, speed)
{
    public Counter Health { get; } = new(health, health);

    public Counter Victims { get; } = new(maxVictims);

    public Counter Circles { get; } = new(maxCircles);

    public void RestoreHp() => Health.Value = Health.Maximum;
}
