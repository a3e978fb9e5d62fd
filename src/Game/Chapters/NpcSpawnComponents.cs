using System.Numerics;
using GoldenApples.Common;
using GoldenApples.Enemies;
using GoldenApples.Player;

namespace GoldenApples.Chapters;

/// <summary>What becomes of somebody at a turn of the story. Places are named by the level's markers.</summary>
public sealed class NpcSpawnComponents
{
    /// <summary>He is gone, and nothing else matters.</summary>
    public bool deactivate { get; init; }

    /// <summary>Where he appears; null leaves him where he is.</summary>
    public string? spawnPoint { get; init; }

    public PatrolMode patrolMode { get; init; }

    /// <summary>His new rounds; empty leaves him the old ones.</summary>
    public IReadOnlyList<string> path { get; init; } = [];

    /// <summary>The neighbour minds the player in <see cref="angerZone"/> too, and gives up a chase at its border.</summary>
    public bool overrideAngerZone { get; init; }

    public IReadOnlyList<string> angerZone { get; init; } = [];
}

public static class NpcSpawnComponentsExtensions
{
    public static void Apply(this NpcSpawnComponents spawnComponents, BaseAI ai)
    {
        if (spawnComponents.deactivate)
        {
            ai.Object.Active = false;
            return;
        }

        var scene = ai.Object.Scene;
        if (spawnComponents.spawnPoint is { } place)
        {
            ai.SetPosition(scene.Require(place).Position);
        }

        if (spawnComponents.path.Count > 0)
        {
            ai.SetPatrolPoints(spawnComponents.path.Select(scene.Require));
            ai.PatrolMode = spawnComponents.patrolMode;
            ai.Patrol();
        }

        if (ai is Neighbor neighbor)
        {
            spawnComponents.SetAngerZone(neighbor);
        }
    }

    /// <summary>He has heard something: he sets out from a place and runs to where the player is now.</summary>
    public static void ComeRunning(this Neighbor neighbor, Vector3 from)
    {
        neighbor.SetPosition(from);
        neighbor.Patrol();
        neighbor.WalkToDestination(PlayerControllerNew.Instance!.Object.Position);
    }

    public static void SetAngerZone(this NpcSpawnComponents spawnComponents, Neighbor neighbor)
    {
        if (!spawnComponents.overrideAngerZone)
        {
            return;
        }

        if (spawnComponents.angerZone.Count == 0)
        {
            throw new ArgumentException("No anger zone set!");
        }

        foreach (var zone in spawnComponents.angerZone)
        {
            neighbor.Object.Scene.Require(zone).Tag = Const.MissionsZone;
        }

        TargetTriggersInteractor.OnPlayerExitTrigerLocation -= neighbor.StopChase;
        TargetTriggersInteractor.OnPlayerExitTrigerLocation += neighbor.StopChase;
    }
}
