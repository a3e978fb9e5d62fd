namespace GoldenApples.Enemies;

/// <summary>What kind of state an enemy is in. Whoever asks for a state says which kind it is.</summary>
public enum EnemyState
{
    None = 0,
    Idle = 1,
    Patrol = 2,
    ChasePlayer = 3,
    MoveToPosition = 4,
    Paralyzed = 5,
    Stunned = 6,
    Jumping = 7,
    Catch = 8,
    Grabbed = 9,
    Thrown = 10,
    Angry = 11,
    Interact = 12,
}

public enum ParalyzedType
{
    None = 0,
    Hit = 1,
    Freezed = 2,
    Shocked = 3,
}

/// <summary>How a route goes on at its end.</summary>
public enum PatrolMode
{
    /// <summary>Back the same way.</summary>
    PingPong = 0,
    Loop = 1,
}
