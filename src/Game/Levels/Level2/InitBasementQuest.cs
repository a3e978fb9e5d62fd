using System.Numerics;
using Engine;
using Engine.Audio;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Level2;

/// <summary>How the neighbour guards his basement.</summary>
/// <param name="PatrolingPoints1">Near the stairs.</param>
/// <param name="PatrolingPoints2">Around his laboratory.</param>
/// <param name="PatrolingPoints3">The rooms at the back.</param>
public sealed record InitBasementQuestData(
    IReadOnlyList<SceneObject> PatrolingPoints1,
    IReadOnlyList<SceneObject> PatrolingPoints2,
    IReadOnlyList<SceneObject> PatrolingPoints3);

/// <summary>
/// For a minute or two the player has the basement for himself. Then the neighbour comes to look after it; earlier if an alarm or
/// something as loud calls him, and in the harder modes if somebody steps into one of his traps.
/// </summary>
public sealed class InitBasementQuest(
    InitBasementQuestData data,
    DifficultyDataHolder difficulty,
    InventoryItemSpawner spawner,
    ItemsHolder itemsHolder,
    IWindowHandler windowHandler,
    Localization texts,
    Noises noises,
    Scene scene) : AlertEvent.ISubscribed
{
    private const int Alarm = 3;
    private const float MINSpawnTime = 60;
    private const float MAXSpawnTime = 120;
    private const float Nearest = 7;

    private Routine? _arrival;
    private bool _isSpawnedOnce;

    /// <summary>From now on he may come at any time.</summary>
    public void CallNeighborIntoBasement()
    {
        LayTraps();
        if (_arrival is not null)
        {
            return;
        }

        noises.Heard += noise =>
        {
            // Steps and doors don't get through to the town.
            if (noise is { Level: >= Alarm, IsPlayers: false })
            {
                SpawnNeighbor(noise.Position);
            }
        };
        _arrival = scene.Run(async stop =>
        {
            await scene.Runtime.Waits.Seconds(float.Lerp(MINSpawnTime, MAXSpawnTime, scene.Runtime.Random.NextSingle()), stop);
            SpawnNeighbor();
        });
    }

    /// <param name="listNumber">1, 2 or 3.</param>
    public void UpdateNeighborPatrollingPoints(int listNumber)
    {
        IReadOnlyList<SceneObject>? points = listNumber switch
        {
            1 => data.PatrolingPoints1,
            2 => data.PatrolingPoints2,
            3 => data.PatrolingPoints3,
            _ => null,
        };
        // A route that he is on already doesn't begin anew.
        if (points is not null && Neighbor.Current is { } neighbor && !neighbor.GetPatrolPoints().SequenceEqual(points))
        {
            neighbor.SetPatrolPoints(points);
        }
    }

    public void OnEvent(Vector3 position, bool isAggressive)
    {
        if (isAggressive)
        {
            SpawnNeighbor(position);
        }
    }

    private void SpawnNeighbor(Vector3? alarm = null)
    {
        if (_isSpawnedOnce || Neighbor.Current is not { Object.Active: false } neighbor)
        {
            return;
        }

        _isSpawnedOnce = true;
        windowHandler.OpenWindow(WindowType.PopupText, texts.Find("SOMEONE_IN_BASEMENT"));
        scene.Runtime.Find<Speakers>()?.Play("BasementDoorEntrance", neighbor.Object.Position);
        var entrance = neighbor.GetPatrolPoints().Prepend(neighbor.Object).FirstOrDefault(IsOutOfSight) ?? neighbor.Object;
        neighbor.Object.Place(entrance.Position, entrance.Rotation);
        neighbor.SetActiveAi(true);
        if (alarm is { } place)
        {
            neighbor.StartWalkToMechanismAlarm(place);
        }
    }

    /// <summary>He comes in by a door, not out of thin air.</summary>
    private static bool IsOutOfSight(SceneObject place) =>
        PlayerControllerNew.Instance is { } player
        && Vector3.Distance(place.Position, player.Object.Position) > Nearest
        && !SightLine.IsFree(place.Position + new Vector3(0, 1.6f, 0), player, self: null);

    /// <summary>A player who carries traps himself has collected his neighbour's.</summary>
    private void LayTraps()
    {
        foreach (var thing in spawner.LoadLevelItems("BasementTrapItems").Where(thing => !itemsHolder.IsInInventory(thing.itemType)))
        {
            if (spawner.Spawn(thing) is Trap trap && difficulty.GetCurrentDifficultyMode is DifficultyMode.Hard or DifficultyMode.Insane)
            {
                trap.OnTrapTriggeredByPlayer += () => SpawnNeighbor(trap.Object.Position);
            }
        }
    }
}
