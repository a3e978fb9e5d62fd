using Engine;
using Engine.Models;
using GoldenApples.Enemies;
using GoldenApples.World;
using static GoldenApples.Levels.Level2.Level2Places;

namespace GoldenApples.Levels.Level2;

/// <summary>What guards the basement while its owner is upstairs.</summary>
internal static class Level2Guards
{
    // By these numbers the level's switches are saved.
    private const int TurretIndex = 10;
    private const int FieldIndex = 11;

    /// <summary>Puts up the turret, the field, the gas and what lives in the sewers.</summary>
    public static void AddTo(PlacedModel basement)
    {
        basement.ShapeGround(TurretFreezer);
        TurrelBtn.AddTo(basement.Require(TurretSwitchSpot), Turret.AddTo(basement.Require(TurretSpot))).Object.Add(new TurretSaveComponent(TurretIndex));
        var field = ElectricField.AddTo(basement.Require(FieldBoxSpot), basement.Require(FieldZone));
        field.Object.Add(new LightingTriggerSaveComponent(FieldIndex, field));
        ButtonElectricField.AddTo(basement.Require(FieldButtonSpot), field);
        basement.Require(GasZone).Add(new ToxicSmokeController());
        BasementFog.AddTo(basement.Require(FogSpot));
        basement.Root.Scene.Create(nameof(AlienProbeBasementPatrolPointModel)).Add(new AlienProbeBasementPatrolPointModel(new()
        {
            GalleryPatrolPoints = Rounds(basement, "ProbeGallery"),
            WarehousePatrolPoints = Rounds(basement, "ProbeWarehouse"),
            LaboratoryPatrolPoints = Rounds(basement, "ProbeLaboratory"),
            SawageRoomPatrolPoints = Rounds(basement, "ProbeSewage"),
            PortalRoomPatrolPoints = Rounds(basement, "ProbePortal"),
        }));
    }

    /// <summary>The probe begins in the gallery; more rooms come with the doors that the player opens.</summary>
    public static IReadOnlyList<SpawnData> Probes(PlacedModel basement) =>
        [new(basement.Require(ProbeGallery4), Rounds(basement, "ProbeGallery"))];

    /// <summary>One that never leaves the laboratory.</summary>
    public static IReadOnlyList<SpawnData> MoreProbes(PlacedModel basement) =>
        [new(basement.Require(ProbeLaboratory2), Rounds(basement, "ProbeLaboratory"))];

    private static SceneObject[] Rounds(PlacedModel basement, string room) =>
        [.. basement.Objects.Where(o => o.Node.Name.StartsWith(room, StringComparison.Ordinal)).OrderBy(o => o.Node.Name).Select(o => o.Object)];
}
