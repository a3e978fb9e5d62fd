using Engine;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Player;
using GoldenApples.Services;

namespace GoldenApples.Racing;

public class VehicleMissionComponents : MissionComponents
{
    /// <summary>Puts together what the player drives, on an object of its own.</summary>
    public required Func<SceneObject, VehicleView> Vehicle { get; init; }

    /// <summary>A drawing in ui/icons of what is to be run over, caught or flown through.</summary>
    public string VictimsIcon { get; init; } = "";
}

/// <summary>
/// A race: a mission in which the player walks nowhere. It begins with his vehicle on the second lane from the left; whoever
/// builds on it puts everything else on the track.
/// </summary>
public abstract class VehicleMission : Mission
{
    private const int StartLane = 1;

    protected VehicleMission(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
        : base(quests, components, infrastructure) => VehicleQuest = Find<VehicleQuest>();

    public new VehicleMissionComponents Components => (VehicleMissionComponents)base.Components;

    /// <summary>The player's vehicle is on the track.</summary>
    public Signal<VehicleView> VehicleSpawned { get; set; } = new();

    /// <summary>Null until the mission begins.</summary>
    public VehicleView? Vehicle { get; private set; }

    public VehicleQuest VehicleQuest { get; }

    protected RacingHolder Track { get; private set; } = null!;

    public override void StartChapter()
    {
        var scene = Infrastructure.Scene;
        Track = scene.OfType<RacingHolder>().First();
        Vehicle = scene.Assemble(() =>
        {
            var vehicle = Components.Vehicle(Track.Object.CreateChild("Vehicle"));
            vehicle.Object.Add(new Steering(vehicle));
            return vehicle;
        });
        Vehicle.Data = MakeVehicleData(CurrentMissionConfig, StartLane);
        VehicleQuest.SetUpVehicle(Vehicle, Track);
        scene.Assemble(SpawnBuffers);
        PlayerControllerNew.Instance?.Object.Active = false;
        VehicleSpawned.Invoke(Vehicle);
        base.StartChapter();
    }

    protected virtual VehicleData MakeVehicleData(MissionConfig config, int lane) =>
        new(Track.Lanes, lane, config.vehicleSpeed, config.vehicleHealth, config.smashedVictimsAmount, config.maxCirclesAmount);

    /// <summary>Puts everything on the track that makes the race.</summary>
    protected abstract void SpawnBuffers();

    protected override bool IsAtStake => Vehicle is { Data.Health.Value: < 1 };

    protected override void OnTimeExpired()
    {
        VehicleQuest.Report(ProgressionStatus.Fail);
        base.OnTimeExpired();
    }
}
