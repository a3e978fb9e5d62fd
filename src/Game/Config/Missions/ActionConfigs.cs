namespace GoldenApples.Config;

/// <summary>What the player throws from his rail.</summary>
public record struct WeaponConfig
{
    public float cooldown, damage, missileSpeed, reloadDuration;

    /// <summary>Below 1 it never runs empty.</summary>
    public int clipSize;
    public int initialMissilesCount;
}

/// <summary>The boss grabs the player, who shakes him off with hits on the head.</summary>
public record struct NeighborAttack1Config
{
    public float distance, damage, stunLockDuration;
    public int stunsCount;
}

/// <summary>The boss charges whenever his health falls below the next of these values.</summary>
public record struct NeighborAttack2Config
{
    public float speedMultiplier, damage;
    public float[] healthTriggers;

    /// <summary>Per cent of his own speed that come on top, for each of the triggers.</summary>
    public float[] speedModifiers;

    /// <summary>Who has no triggers was never read from anywhere, and equals nobody.</summary>
    public readonly bool Equals(NeighborAttack2Config other) =>
        speedMultiplier.Equals(other.speedMultiplier) && damage.Equals(other.damage) && AreSame(healthTriggers, other.healthTriggers) && AreSame(speedModifiers, other.speedModifiers);

    public override readonly int GetHashCode() => HashCode.Combine(speedMultiplier, damage, healthTriggers?.Length, speedModifiers?.Length);

    private static bool AreSame(float[]? some, float[]? others) => some is not null && others is not null && some.SequenceEqual(others);
}

/// <summary>The boss throws something.</summary>
public record struct NeighborAttack3Config
{
    public float delay, damage, throwSpeed;
}

/// <summary>Two pull at one thing: the faster hand wins.</summary>
public record struct TugOfWarConfig
{
    public float startDelay;
    public bool startAfterPress, finishOnLimitScoreReached;
    public float duration, pressScore, scoreDecreaseSpeed, maxScore;
}
