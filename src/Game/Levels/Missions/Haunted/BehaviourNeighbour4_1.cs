using Engine;
using GoldenApples.Chapters;
using GoldenApples.Enemies;

namespace GoldenApples.Levels.Missions.Haunted;

/// <summary>From now on he looks after one room, and cares for nothing that happens elsewhere.</summary>
public sealed class BehaviourNeighbour4_1 : IDisposable
{
    private const float CalmSeconds = 6;

    private InteractWithCoatHangerComponents? _components;
    private ZoneTrigger? _room;
    private Neighbor? _neighbor;
    private Routine? _calm;

    public void StartLogic(InteractWithCoatHangerComponents components)
    {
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

    /// <summary>Whoever has just been let go is left alone for a moment, even in here.</summary>
    private void OnStateChanged(BaseAI neighbor, StateMachine? state)
    {
        var room = _room!.Object;
        if (state is CatchPlayerState)
        {
            room.Active = false;
            _calm?.Stop();
            _calm = null;
        }
        else if (!room.Active && _calm is null)
        {
            _neighbor!.IsIgnorePlayer = true;
            _calm = room.Scene.Run(async stop =>
            {
                await room.Scene.Runtime.Waits.Seconds(CalmSeconds, stop);
                room.Active = true;
                _calm = null;
            });
        }
    }
}
