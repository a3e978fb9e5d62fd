using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Models;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.World;

namespace GoldenApples.Levels.Missions.Hay;

/// <summary>A traffic jam with horns, and the longest slide of the year.</summary>
internal static class HayCinematics
{
    private const string CowModel = "models/characters/Cow.glb";

    private static readonly Vector3 Road = new(2.4f, 0, 1);

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var (wide, near) = (scene.AddView(new Vector3(-5.5f, 2.1f, 4.6f), Road + new Vector3(0, 0.8f, 0)), scene.AddView(new Vector3(-0.3f, 1.2f, 2.8f), Road + new Vector3(0, 1, 0)));
        var look = scene.AddView(wide.Position, wide.Position + wide.Forward);
        var bale = scene.AddView(new Vector3(-20.6f, 1.5f, 6), new Vector3(-22.9f, 0.3f, 8.7f));
        var cutscene = new Cutscene("HayIntro", 6)
            .Shot(0, look, fieldOfView: 52)
            .Move(look, Ease.InOutSine, (0, wide), (3.4f, near))
            .Cue(1.4f, () => speakers?.Play("CowMoo", Road))
            .Shot(3.9f, bale, fieldOfView: 50)
            .Cue(4.1f, () => speakers?.Play("CowMoo", Road));
        return scene.Create("HayIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true });
    }

    /// <summary>One step out of the back door, and the next one is in the pool.</summary>
    public static BaseCinematic Slip(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 door = new(-5.2f, 0.3f, -33.3f), step = new(-5.2f, 0.02f, -35.1f), bend = new(-3.4f, 0.02f, -38), path = new(2, 0.02f, -39.6f),
            edge = new(8.2f, 0.1f, -40), water = new(11.2f, -1.3f, -40);
        var neighbour = scene.AddActor("Neighbour", door, step);
        var dung = scene.AddProp("CowDung", step);
        var (opens, slips, turns, glides, flies, swims) = (View(door, step), View(step, step - Vector3.UnitZ), View(bend, bend - Vector3.UnitX),
            View(path, path + Vector3.UnitZ), View(edge, edge - Vector3.UnitX), View(water, water - Vector3.UnitX + new Vector3(0, 0, 0.6f)));
        var cow = scene.PlaceModel(CowModel, name: "Spectator").Root;
        cow.Add(new ClipPlayer(scene.Runtime.LoadModel(CowModel, "cutscenes").Clips));
        cow.Place(new Vector3(14.6f, 0.05f, -35.4f), Turn.LookAlong((water - new Vector3(14.6f, 0, -35.4f)) with { Y = 0 }));
        cow.Active = false;
        var doorway = scene.AddView(new Vector3(-7.7f, 1.25f, -37.6f), new Vector3(-5.1f, 0.95f, -34.2f));
        var garden = scene.AddView(new Vector3(3.4f, 1.9f, -35.2f), path + new Vector3(0, 0.9f, 0));
        var pool = scene.AddView(new Vector3(10.2f, 1.9f, -44.6f), new Vector3(12.6f, 0.3f, -38.4f));
        var cutscene = new Cutscene("HaySlip", 10)
            .Shown(0, 10, neighbour)
            .Shown(0, 2.9f, dung)
            .Shown(5, 10, cow)
            .Shot(0, doorway, fieldOfView: 56)
            .Clip(0, neighbour, "Yawn")
            .Cue(0.1f, () => speakers?.Play("NeighborYawn", door))
            .Clip(1.9f, neighbour, "Walk")
            .Cue(2.8f, () => speakers?.Play("StickyHit", step))
            .Clip(2.8f, neighbour, "Grabbed")
            .Cue(2.9f, () => speakers?.Play("NeighborNotice", step))
            .Move(neighbour, Ease.Linear, (0, opens), (1.9f, opens), (2.8f, slips), (3.5f, turns), (4.5f, glides), (5.5f, flies), (6.1f, swims))
            .Shot(3.4f, garden, fieldOfView: 62)
            .Shot(5.1f, pool, fieldOfView: 56)
            .Cue(6, () => speakers?.Play("Splash", water))
            .Clip(6.2f, neighbour, "GiveUp")
            .Clip(5, cow, "Idle")
            .Clip(7.6f, cow, "Happy")
            .Cue(7.6f, () => speakers?.Play("CowMoo", cow.Position));
        return scene.Create("HaySlip").Add(new BaseCinematic(cutscene) { EndsOpen = true, ObjectsToHide = [scene.Require(nameof(Cow))] });

        SceneObject View(Vector3 at, Vector3 to) => scene.AddView(at, to with { Y = at.Y });
    }
}
