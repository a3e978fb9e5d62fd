using System.Numerics;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Missions.Tractor;

/// <summary>A tractor dreams of the road, and then drives on it.</summary>
internal static class TractorCinematics
{
    private static readonly Vector3 Parked = new(11.2f, 0, -21.6f);

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var (far, near) = (scene.AddView(new Vector3(3.5f, 4, -9.5f), Parked + Vector3.UnitY), scene.AddView(new Vector3(7.4f, 1.5f, -17), Parked + Vector3.UnitY));
        var yard = scene.AddView(far.Position, far.Position + far.Forward);
        var window = scene.AddView(new Vector3(-11.5f, 6.2f, -18), new Vector3(-7.5f, 5.2f, -22.4f));
        var cutscene = new Cutscene("TractorIntro", 6.5f)
            .Shot(0, window, fieldOfView: 46)
            .Cue(0.3f, () => speakers?.Play("NeighborSnore", new Vector3(-7, 5, -22)))
            .Shot(2.6f, yard, fieldOfView: 50)
            .Move(yard, Ease.InOutSine, (0, far), (2.6f, far), (6.2f, near));
        return scene.Create("TractorIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true });
    }

    /// <summary>Through the gate and away. Somebody runs after it in his slippers.</summary>
    public static BaseCinematic Ride(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var tractor = scene.Require(TractorPlaces.Tractor);
        foreach (var leaf in (string[])[Town.TownPlaces.GateLeft, Town.TownPlaces.GateRight])
        {
            scene.Require(leaf).Require<DoorBase>().ForceUnlockAndOpen();
        }

        Vector3 gate = new(0.2f, 0, -9), street = new(0.6f, 0, -1.5f), away = new(24, 0, 1.5f);
        var neighbour = scene.AddActor("Neighbour", new Vector3(0.2f, 0, -17), gate);
        var boy = scene.AddActor("Player", tractor.Position, gate);
        boy.SetParent(tractor, keepWorldPose: false);
        (boy.LocalPosition, boy.LocalRotation) = (new Vector3(0, 0.5f, -0.45f), Quaternion.Identity);
        var (start, curve, through, turn, end) = (
            scene.AddView(Parked, Parked + new Vector3(-0.5f, 0, 3)), scene.AddView(new Vector3(6, 0, -14), gate), scene.AddView(gate, street),
            scene.AddView(street, street + new Vector3(2, 0, 1)), scene.AddView(away, away + Vector3.UnitX));
        var (from, to) = (scene.AddView(new Vector3(0.2f, 0, -17), gate), scene.AddView(new Vector3(0.3f, 0, -6.5f), street));
        var yard = scene.AddView(new Vector3(3.2f, 1.7f, -9.9f), Parked + new Vector3(-1.5f, 1, 0));
        var road = scene.AddView(new Vector3(-5.6f, 1.8f, 4.6f), new Vector3(1.5f, 1.3f, -5));
        var cutscene = new Cutscene("TractorRide", 9)
            .Shown(0, 9, boy)
            .Shown(3.4f, 9, neighbour)
            .Cue(0, () => infrastructure.AudioSystem.PlaySound(Clips.TractorStart))
            .Clip(0, boy, "Sit")
            .Move(tractor, Ease.InOutSine, (0, start), (0.7f, start), (2.9f, curve), (4.4f, through), (5.8f, turn), (9, end))
            .Shot(0, yard, fieldOfView: 55)
            .Shot(3.6f, road, fieldOfView: 52)
            .Clip(3.4f, neighbour, "Run")
            .Move(neighbour, Ease.Linear, (0, from), (3.6f, from), (6.6f, to))
            .Clip(6.6f, neighbour, "Angry")
            .Cue(6.6f, () => speakers?.Play("NeighborAngryRuk", new Vector3(0.3f, 1.5f, -6.5f)));
        return scene.Create("TractorRide").Add(new BaseCinematic(cutscene) { EndsOpen = true });
    }
}
