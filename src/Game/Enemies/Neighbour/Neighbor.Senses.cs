using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Config;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.Enemies;

/// <summary>What he sees and hears, and what he makes of it. The log tells it too, so that every chase has its reason.</summary>
public sealed partial class Neighbor
{
    // Metres on foot from which he still hears a step, and an alarm.
    private const float StepHearing = 5;
    private const float AlarmHearing = 100;

    private const float Clumsiness = 2.5f;

    // Whoever slips around a corner is still seen going there.
    private const float Guess = 0.8f;

    // Whoever stands so near before his fence means it.
    private const float Provocation = 5;

    private readonly NavPath _wayToNoise = new();
    private Vector3 _trail;
    private double _lastNoticed = double.NegativeInfinity;

    private static PlayerControllerNew? Player => PlayerControllerNew.Instance;

    internal NeighborTemper Temper => NeighborTemper.Of(Difficulty.GetCurrentDifficultyMode);

    /// <summary>He saw or heard the player not long ago, and knows where.</summary>
    internal bool RemembersPlayer => Runtime.Clock.Game - _lastNoticed < Temper.Memory;

    /// <summary>He has the player before his eyes.</summary>
    internal bool IsInSight { get; private set; }

    /// <summary>The player stands before his ground and lets himself be seen.</summary>
    internal bool IsTaunted { get; private set; }

    /// <summary>He neither sees the player nor hears where he went.</summary>
    internal bool HasLostTrail => !IsInSight && Runtime.Clock.Game - _lastNoticed > Guess;

    /// <summary>Whatever he saw or heard is gone from his mind.</summary>
    public void Forget()
    {
        (Target, _lastNoticed, _suspicion, _isPuzzled) = (null, double.NegativeInfinity, 0, false);
        HasShouted = false;
    }

    /// <summary>Something was to be heard. He goes there if the way isn't too long for such a noise, from 1 to 3.</summary>
    /// <param name="isSomebody">Steps and doors are no thing that fell: he runs.</param>
    public void StartWalkToNoise(Vector3 position, int noiseLevel, bool isSomebody = false)
    {
        if (IsAIDisabled || IsIgnorePlayer || LatestState is CatchPlayerState or JumpState || IsFlying || !IsPlayerNear())
        {
            return;
        }

        var reach = noiseLevel switch { 1 => StepHearing, 2 => DistToDetect, 3 => AlarmHearing, _ => 0 };
        if (Vector3.Distance(position, Object.Position) > reach)
        {
            return;
        }

        var far = WalkTo(position);
        if (far <= 0 || far > reach)
        {
            return;
        }

        if (LatestState is ChasePlayerState)
        {
            (NoiseLocation, _lastNoticed) = (position, Runtime.Clock.Game);
            return;
        }

        if (LatestState is WalkToDestinationState)
        {
            // First he looks where he was going; then there.
            NoiseLocation = position;
            return;
        }

        Runtime.Log.Info($"{CharacterId} hears a noise of {noiseLevel} at {position:0.0}, {far:0.0} m on foot");
        WalkToDestination(position, isAlarmed: isSomebody || noiseLevel > 2);
    }

    private void Hear(Noise noise)
    {
        // What falls beside him he knocked over himself.
        if (noise.IsPlayers || Vector3.Distance(noise.Position, Object.Position) > Clumsiness)
        {
            StartWalkToNoise(noise.Position, noise.Level, noise.IsPlayers);
        }
    }

    /// <summary>Takes the player for a target once he sees him.</summary>
    private void Sight(float seconds)
    {
        (IsInSight, IsTaunted) = (false, false);
        if (CurrentState is StunnedState or ParalyzedState or NeighborInteractState { IsAsleep: true }
            || Runtime.Clock.Game < _isMercifulUntil || Player is not { } player)
        {
            return;
        }

        var (now, place) = (Runtime.Clock.Game, player.Object.Position);
        var far = Vector3.Distance(place, Object.Position);
        if (!CanSeePlayer())
        {
            IsTaunted = IsAtHome && !IsIgnorePlayer && far < Provocation && IsOnYard(Object) && IsSeen(player);
        }
        else
        {
            IsInSight = IsSeen(player, RemembersPlayer ? DistToDetect : DistToDetect + Glimpse);
        }

        if (!RemembersPlayer && !IsIgnorePlayer && !MakesOut(player, far, seconds))
        {
            return;
        }

        if (IsInSight)
        {
            if (!RemembersPlayer && !IsIgnorePlayer)
            {
                Runtime.Log.Info($"{CharacterId} sees the player at {place:0.0}, {far:0.0} m away");
            }

            Target = player;
            _lastNoticed = now;
            Track(place);
        }
        else if (CurrentState is ChasePlayerState && now - _lastNoticed < Guess)
        {
            Track(place);
        }
    }

    /// <summary>Which way the player ran when he lost him, once; zero if it was something else that brought him here.</summary>
    internal Vector3 TakeTrail()
    {
        var trail = _trail;
        _trail = Vector3.Zero;
        return trail;
    }

    /// <summary>He knows where the player is, and by that which way he runs.</summary>
    private void Track(Vector3 place)
    {
        var way = (place - NoiseLocation) with { Y = 0 };
        if (way.LengthSquared() is > 1e-4f and < 1)
        {
            _trail = Vector3.Normalize(way);
        }

        NoiseLocation = place;
    }

    /// <summary>A wall or a cupboard stands between him and a place on the ground.</summary>
    internal bool IsHidden(Vector3 place)
    {
        var way = place + (Vector3.UnitY * 0.8f) - Head;
        return PhysicsWorld.Of(Runtime).Ray(Head, way, way.Length(), Layers.All, Triggers.Ignore, out _, Body);
    }

    /// <summary>Where he cares about the player at all.</summary>
    internal bool CanSeePlayer() => IsAtHome
        ? Difficulty.GetCurrentDifficultyMode == DifficultyMode.Insane
            ? Player is { isPlayerInSafeZone: false }
            : Player?.Object.Get<TargetTriggersInteractor>()?.IsInTriggerLocations() == true
        : Player is { isPlayerInSafeZone: false };

    private bool CanChasePlayer() => Target is not null && CanSeePlayer() && !IsIgnorePlayer;

    private bool IsPlayerNear() => !IsAtHome || (Player is { } player && IsOnYard(player.Object));

    /// <summary>How far it is to a place on foot; 0 if he can't get there.</summary>
    internal float WalkTo(Vector3 position)
    {
        if (!NavAgent.Enabled)
        {
            return 0;
        }

        return NavAgent.FindPath(position, _wayToNoise)
            || (NavWorld.Of(Runtime).FindNearest(position, 8, NavAgent.Areas, out var ground) && NavAgent.FindPath(ground.Position, _wayToNoise))
                ? _wayToNoise.Length
                : 0;
    }
}
