/*
 * Ties the neighbour to one room, whose trigger zone decides whether he notices the player.
 * StartLogic looks the room up, hooks the events and moves him in; from then on the handlers
 * switch his IsIgnorePlayer, and Dispose unhooks them. The three fields are set together before
 * any event is hooked, so the handlers may rely on them.
 */
using GoldenApples.Chapters;
using GoldenApples.Enemies;

namespace GoldenApples.Levels.Missions.Haunted;

/// <summary>From now on he looks after one room, and cares for nothing that happens elsewhere.</summary>
public sealed class BehaviourNeighbour4_1 : IDisposable
{
    private InteractWithCoatHangerComponents? _components;
    private ZoneTrigger? _room;
    private Neighbor? _neighbor;

    public void StartLogic(InteractWithCoatHangerComponents components)
    {
        // Takes effect once. Without a current neighbour nothing is stored, so a later call can
        // still succeed.
        if (_components is not null || Neighbor.Current is not { } neighbor)
        {
            return;
        }

        var scene = neighbor.Object.Scene;
        (_components, _neighbor, _room) = (components, neighbor, scene.Require(components.RoomZoneTrigger).Require<ZoneTrigger>());
        _room.OnPlayerInZone += OnPlayerInRoom;
        _room.OnPlayerExitZone += OnPlayerExitRoom;
        neighbor.OnStateChanged += OnStateChanged;
        neighbor.SetPatrolPoints(components.RoomPatrolPoints.Select(scene.Require));
        neighbor.SetPosition(scene.Require(components.RoomPatrolPoints[0]).Position);
        OnPlayerExitRoom();
        // OnPlayerExitRoom has just set this to true; a player who already stands in the room must
        // be noticed at once.
        neighbor.IsIgnorePlayer = !_room.IsPlayerInside;
    }

    public void Dispose()
    {
        _room?.OnPlayerInZone -= OnPlayerInRoom;
        _room?.OnPlayerExitZone -= OnPlayerExitRoom;
        _neighbor?.OnStateChanged -= OnStateChanged;
    }

    private void OnPlayerInRoom() => _neighbor!.IsIgnorePlayer = false;

    private void OnPlayerExitRoom()
    {
        _neighbor!.IsIgnorePlayer = true;
        _neighbor.Forget();
        _neighbor.Patrol();
    }

    /// <summary>Nobody comes or goes while he is held.</summary>
    private void OnStateChanged(BaseAI neighbor, StateMachine? state) => _room!.Object.Active = state is not CatchPlayerState;
}
