using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Rendering;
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

    // Who ducks takes him so many times longer to make out. In the dark it helps more, most of all to keep still besides.
    private const float Ducked = 2;
    private const float DuckedInTheDark = 4;
    private const float Motionless = 4;

    // So sure he turns his head to whatever it is.
    private const float Suspicious = 0.3f;

    private readonly NavPath _wayToNoise = new();
    private double _lastNoticed = double.NegativeInfinity;
    private float _suspicion;
    private bool _isPuzzled;

    private static PlayerControllerNew? Player => PlayerControllerNew.Instance;

    internal NeighborTemper Temper => NeighborTemper.Of(Difficulty.GetCurrentDifficultyMode);

    /// <summary>He saw or heard the player not long ago, and knows where.</summary>
    internal bool RemembersPlayer => Runtime.Clock.Game - _lastNoticed < Temper.Memory;

    /// <summary>Whatever he saw or heard is gone from his mind.</summary>
    public void Forget() => (Target, _lastNoticed, _suspicion) = (null, double.NegativeInfinity, 0);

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
        if (CurrentState is StunnedState or ParalyzedState or NeighborInteractState { IsAsleep: true } || Player is not { } player)
        {
            return;
        }

        var now = Runtime.Clock.Game;
        var isSeen = CanSeePlayer() && IsSeen(player);
        if (!RemembersPlayer && !IsIgnorePlayer && !MakesOut(player, isSeen, seconds))
        {
            return;
        }

        if (isSeen)
        {
            if (!RemembersPlayer && !IsIgnorePlayer)
            {
                var far = Vector3.Distance(player.Object.Position, Object.Position);
                Runtime.Log.Info($"{CharacterId} sees the player at {player.Object.Position:0.0}, {far:0.0} m away");
            }

            (Target, NoiseLocation, _lastNoticed) = (player, player.Object.Position, now);
        }
        else if (CurrentState is ChasePlayerState && now - _lastNoticed < Guess)
        {
            NoiseLocation = player.Object.Position;
        }
    }

    /// <summary>A glimpse isn't enough. The farther away and the lower somebody is, the longer he wonders what it is.</summary>
    private bool MakesOut(PlayerControllerNew player, bool isSeen, float seconds)
    {
        var far = Vector3.Distance(player.Object.Position, Object.Position) / DistToDetect;
        var patience = Temper.Doubt * far;
        if (player.Movement.IsSitted)
        {
            patience *= !Runtime.Single<Stage>().Atmosphere.IsNight ? Ducked
                : player.Movement.Pace > 0.05f ? DuckedInTheDark
                : DuckedInTheDark * Motionless;
        }

        _suspicion = Math.Clamp(_suspicion + (isSeen ? seconds / patience : -seconds), 0, 1);
        var isPuzzled = _suspicion > Suspicious;
        if (isPuzzled != _isPuzzled && CurrentState is PatrolingState or IdleWaitingState)
        {
            _isPuzzled = isPuzzled;
            if (isPuzzled)
            {
                LookTo(player.Object.Position + Vector3.UnitY);
                if (player.Movement.IsSitted)
                {
                    // Time to get out of his sight.
                    Say("NeighborWonder");
                }
            }
            else
            {
                LookAt(null);
            }
        }

        return _suspicion >= 1;
    }

    /// <summary>Where he cares about the player at all.</summary>
    internal bool CanSeePlayer() => IsAtHome
        ? Difficulty.GetCurrentDifficultyMode == DifficultyMode.Insane
            ? Player is { isPlayerInSafeZone: false }
            : Player?.Object.Get<TargetTriggersInteractor>()?.IsInTriggerLocations() == true
        : Player is { isPlayerInSafeZone: false };

    private bool CanChasePlayer() => Target is not null && CanSeePlayer() && !IsIgnorePlayer;

    private bool IsPlayerNear() => !IsAtHome || (Player is { } player && IsOnYard(player));

    private bool IsWithinReach() =>
        Player is { } player
        && Vector3.Distance(player.Object.Position, Object.Position) <= Tuning.DistToCatch
        && SightLine.IsFree(Head, player, Body);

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
