namespace GoldenApples.Player;

/// <summary>Every number that makes up the feel of the player, in metres, seconds and degrees.</summary>
public sealed record PlayerTuning
{
    public static readonly PlayerTuning Default = new();

    // Walking
    public float Speed { get; init; } = 4.6f;

    /// <summary>Share of the speed while seated.</summary>
    public float SeatedSpeed { get; init; } = 0.5f;

    public float BackwardSpeed { get; init; } = 0.85f;

    public float GroundAcceleration { get; init; } = 42;

    /// <summary>How fast the player stops without a key held.</summary>
    public float GroundBraking { get; init; } = 50;

    /// <summary>What a jump on the spot can be steered to; a run-up gives more. Short hops onto things need it slow.</summary>
    public float AirSpeed { get; init; } = 2.4f;

    public float AirAcceleration { get; init; } = 22;

    /// <summary>Whoever lets go of the keys in the air comes down where he is.</summary>
    public float AirBraking { get; init; } = 36;

    public float StepHeight { get; init; } = 0.35f;

    // Jumping
    public float JumpHeight { get; init; } = 1.1f;

    /// <summary>From one jump to the next.</summary>
    public float JumpPause { get; init; } = 1;

    /// <summary>A jump still works this long after the last ground.</summary>
    public float LateJump { get; init; } = 0.13f;

    /// <summary>A jump asked for this long before it is possible still happens.</summary>
    public float EarlyJump { get; init; } = 0.2f;

    /// <summary>Gravity on the way down, so that a jump doesn't float.</summary>
    public float FallGravity { get; init; } = 1.45f;

    /// <summary>Who can't stand up hops if there is so much room above him.</summary>
    public float LowestHop { get; init; } = 0.15f;

    /// <summary>Edges that a jump misses by no more than this still carry the player up.</summary>
    public float EdgeHelp { get; init; } = 0.32f;

    // Body
    public float Radius { get; init; } = 0.3f;

    public float StandingHeight { get; init; } = 1.6f;

    public float SeatedHeight { get; init; } = 1;

    public float StandingEyes { get; init; } = 1.5f;

    public float SeatedEyes { get; init; } = 0.86f;

    public float SitSeconds { get; init; } = 0.2f;

    public float Mass { get; init; } = 70;

    // Water
    public float SwimSpeed { get; init; } = 0.6f;

    /// <summary>Speed when the water reaches the hips.</summary>
    public float WadeSpeed { get; init; } = 0.6f;

    /// <summary>Deeper than this the feet leave the ground.</summary>
    public float SwimDepth { get; init; } = 1.15f;

    /// <summary>How deep the feet hang while the player floats.</summary>
    public float FloatDepth { get; init; } = 1.24f;

    /// <summary>Speed upwards for each metre too deep.</summary>
    public float Buoyancy { get; init; } = 4;

    public float SinkSpeed { get; init; } = 1.5f;

    /// <summary>How fast water lifts the player at most; a jump in it is as fast.</summary>
    public float RiseSpeed { get; init; } = 1.8f;

    /// <summary>The highest edge above the water that can be climbed.</summary>
    public float ClimbOut { get; init; } = 0.9f;

    /// <summary>Speed towards that edge.</summary>
    public float ClimbSpeed { get; init; } = 1.8f;

    /// <summary>Whoever swims against an edge for so long climbs out without a jump.</summary>
    public float ClimbPatience { get; init; } = 0.3f;

    public float StrokeLength { get; init; } = 4;

    // Steps and bobbing
    public float StepLength { get; init; } = 1.6f;

    public float Bob { get; init; } = 0.028f;

    /// <summary>How fast the eyes follow feet on stairs; higher is sooner.</summary>
    public float StairSmoothing { get; init; } = 15;

    /// <summary>How fast the eyes begin to dip, as a share of the fall's speed.</summary>
    public float LandingDip { get; init; } = 0.352f;

    // Looking
    public float LowestLook { get; init; } = -82;

    public float HighestLook { get; init; } = 82;

    /// <summary>A mouse on a table moves further than a finger on a screen.</summary>
    public float MouseShare { get; init; } = 0.5f;

    // Hands
    public float Reach { get; init; } = 2.5f;

    /// <summary>Whoever swims puts his head under for what has sunk.</summary>
    public float SwimReach { get; init; } = 3.4f;

    /// <summary>Seconds between two looks at what is ahead.</summary>
    public float LookPause { get; init; } = 0.04f;

    /// <summary>A thing this far beside the middle of the view still counts as looked at.</summary>
    public float AimHelp { get; init; } = 0.07f;

    /// <summary>Seconds until the next thing can be taken.</summary>
    public float TakePause { get; init; } = 1;

    /// <summary>In which a thing comes from its place into the hands.</summary>
    public float TakeSeconds { get; init; } = 0.2f;

    // Throwing
    /// <summary>Impulse of the strongest throw.</summary>
    public float ThrowImpulse { get; init; } = 30;

    /// <summary>Weaker throws put things down on what is close ahead.</summary>
    public float PutPower { get; init; } = 0.25f;

    /// <summary>From the eyes.</summary>
    public float PutReach { get; init; } = 2.5f;

    public float PutSeconds { get; init; } = 0.16f;

    /// <summary>Nothing leaves the hand faster, however light it is.</summary>
    public float FastestThrow { get; init; } = 19;

    /// <summary>Holding the button this long makes the strongest throw.</summary>
    public float ThrowCharge { get; init; } = 0.5f;

    /// <summary>How fast the player steps back where a throw has no room.</summary>
    public float ThrowStepBack { get; init; } = 1.8f;

    /// <summary>The steepest rise that brings a throw to where the player looks.</summary>
    public float ThrowRise { get; init; } = 14;

    /// <summary>Aims at things up to this far away.</summary>
    public float ThrowAim { get; init; } = 22;

    /// <summary>With nothing to aim at, a throw keeps to the line of sight up to here.</summary>
    public float ThrowFlat { get; init; } = 7.5f;
}
