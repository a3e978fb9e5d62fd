using Engine;
using GoldenApples.World;

namespace GoldenApples.Enemies;

/// <summary>The rooms that the basement's probe looks after, each at least two places.</summary>
public sealed record AlienProbeBasementPatrolPointData
{
    public required IReadOnlyList<SceneObject> GalleryPatrolPoints { get; init; }

    public required IReadOnlyList<SceneObject> WarehousePatrolPoints { get; init; }

    public required IReadOnlyList<SceneObject> LaboratoryPatrolPoints { get; init; }

    public required IReadOnlyList<SceneObject> SawageRoomPatrolPoints { get; init; }

    public required IReadOnlyList<SceneObject> PortalRoomPatrolPoints { get; init; }
}

/// <summary>Whatever door the player opens, the basement's probe looks behind it from then on.</summary>
public sealed class AlienProbeBasementPatrolPointModel(AlienProbeBasementPatrolPointData data) : Component
{
    private const float Pause = 1;

    protected override void OnStart() => Run(async stop =>
    {
        var probe = Scene.OfType<ProbeAI>().First();
        var doors = Scene.OfType<LockBase>().ToList();
        while (doors.Count > 0)
        {
            // Those that a save opens don't say so.
            foreach (var door in doors.FindAll(door => !door.IsLocked))
            {
                doors.Remove(door);
                probe.AddPatrolPoints(door.LockIndex switch
                {
                    0 => data.WarehousePatrolPoints,
                    2 => data.LaboratoryPatrolPoints,
                    6 => data.SawageRoomPatrolPoints,
                    9 => data.PortalRoomPatrolPoints,
                    _ => [],
                });
            }

            await Runtime.Waits.Seconds(Pause, stop);
        }
    });
}
