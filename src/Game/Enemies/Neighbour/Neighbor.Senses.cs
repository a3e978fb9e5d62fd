using System.Numerics;
using Engine;
using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Config;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.Enemies;

/// <summary>His eyes and ears. What he makes of it is told in the log, too, so that every chase has its reason.</summary>
public sealed partial class Neighbor
{
    private readonly NavPath _wayToNoise = new();

    /// <summary>What he knows.</summary>
    internal Awareness Mind { get; private set; } = null!;

    /// <summary>Where he saw the player slip in, until he comes out again.</summary>
    internal Cabin? Hideout { get; private set; }

    internal NeighborTemper Temper => NeighborTemper.Of(Difficulty.GetCurrentDifficultyMode);

    private static PlayerControllerNew? Player => PlayerControllerNew.Instance;

    private Senses Senses => Senses.Of(Difficulty.GetCurrentDifficultyMode);

    /// <summary>Whatever he saw or heard is gone from his mind.</summary>
    public void Forget()
    {
        (Target, HasShouted, Hideout) = (null, false, null);
        Mind.Forget();
    }

    /// <summary>Something was to be heard. He goes there if the way isn't too long for such a noise, from 1 to 3.</summary>
    /// <param name="isSomebody">Steps and doors are no thing that fell: he runs.</param>
    public void StartWalkToNoise(Vector3 position, int noiseLevel, bool isSomebody = false)
    {
        if (IsAIDisabled || IsIgnorePlayer || LatestState is CatchPlayerState or JumpState || IsFlying || !IsPlayerNear())
        {
            return;
        }

        var notion = Mind.Hear(position, Object.Position, noiseLevel, isSomebody);
        // Who is on his way already looks there first.
        if (notion != Notion.Nothing && LatestState is not (ChasePlayerState or WalkToDestinationState))
        {
            Runtime.Log.Info($"{CharacterId} hears a noise of {noiseLevel} at {position:0.0}, {Vector3.Distance(position, Object.Position):0.0} m away");
            WalkToDestination(position, isAlarmed: notion == Notion.Sure);
        }
    }

    private void Hear(Noise noise)
    {
        if (noise.IsPlayers || Vector3.Distance(noise.Position, Object.Position) > Senses.Clumsiness)
        {
            StartWalkToNoise(noise.Position, noise.Level, noise.IsPlayers);
        }
    }

    /// <summary>Takes the player for a target once he is sure of him.</summary>
    private void Sight(float seconds)
    {
        if (CurrentState is StunnedState or ParalyzedState or NeighborInteractState { IsAsleep: true }
            || Runtime.Clock.Game < _isMercifulUntil || Player is not { } player)
        {
            Mind.LookAway();
            return;
        }

        var (place, isMinded, knew) = (player.Object.Position, CanSeePlayer(), Mind.Remembers);
        if (isMinded)
        {
            Hideout = null;
        }
        else if (Mind.IsInSight)
        {
            Hideout = Cabin.Around(player);
        }

        var within = isMinded ? Mind.Sight : IsAtHome && !IsIgnorePlayer && IsOnYard(Object) ? Senses.Provocation : 0;
        var far = Vector3.Distance(place, Object.Position);
        var sighting = new Sighting(place, far / DistToDetect, IsSeen(player, within))
        {
            IsOutside = !isMinded,
            IsDucked = player.Movement.IsSitted,
            IsStill = player.Movement.Pace <= 0.05f,
            IsInTheDark = Runtime.Single<Stage>().Atmosphere.IsNight,
        };
        if (Mind.See(sighting, seconds, IsIgnorePlayer) == Notion.Sure)
        {
            Target = player;
            if (!knew && !IsIgnorePlayer)
            {
                Runtime.Log.Info($"{CharacterId} sees the player at {place:0.0}, {far:0.0} m away");
            }
        }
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
