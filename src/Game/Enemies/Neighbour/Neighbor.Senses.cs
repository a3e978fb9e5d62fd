using System.Numerics;
using Engine;
using Engine.Navigation;
using GoldenApples.Common;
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

    // Unseen and unheard for so long, the player is gone.
    private const float Memory = 5;

    // Whoever slips around a corner is still seen going there.
    private const float Guess = 0.8f;

    private readonly NavPath _wayToNoise = new();
    private double _lastNoticed = double.NegativeInfinity;

    private static PlayerControllerNew? Player => PlayerControllerNew.Instance;

    /// <summary>He saw or heard the player not long ago, and knows where.</summary>
    internal bool RemembersPlayer => Runtime.Clock.Game - _lastNoticed < Memory;

    /// <summary>Whatever he saw or heard is gone from his mind.</summary>
    public void Forget() => (Target, _lastNoticed) = (null, double.NegativeInfinity);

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
    private void Sight()
    {
        if (CurrentState is StunnedState or ParalyzedState or NeighborInteractState { IsAsleep: true } || Player is not { } player)
        {
            return;
        }

        var now = Runtime.Clock.Game;
        if (CanSeePlayer() && IsSeen(player))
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

    /// <summary>Where he cares about the player at all.</summary>
    internal bool CanSeePlayer() => IsInTown
        ? Difficulty.GetCurrentDifficultyMode == DifficultyMode.Insane
            ? Player is { isPlayerInSafeZone: false }
            : Player?.Object.Get<TargetTriggersInteractor>()?.IsInTriggerLocations() == true
        : Scene.Name is Const.LEVEL_2 or Const.LEVEL_3;

    private bool CanChasePlayer() => Target is not null && CanSeePlayer() && !IsIgnorePlayer;

    private bool IsInTown => Scene.Name.StartsWith(Const.LEVEL_1) || Scene.Name == "MissionLevel1";

    private bool IsPlayerNear() => !IsInTown || (Player is { } player && IsOnYard(player));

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
