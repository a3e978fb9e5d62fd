using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Racing;

namespace GoldenApples.Levels.Missions.Broom;

/// <summary>A boy, a broom, and a roof that he doesn't own.</summary>
internal static class BroomCinematics
{
    private static readonly Vector3 Deck = new(0.6f, 12.78f, -21.3f);

    /// <summary>Out of the shadows and up.</summary>
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var vehicle = scene.OfType<VehicleView>().First().Object;
        var (start, ahead) = (vehicle.Position, vehicle.Forward);
        var (side, front) = (vehicle.Right, scene.AddView(start + (ahead * 5) + (vehicle.Right * 2.2f) + new Vector3(0, 0.4f, 0), start + new Vector3(0, 0.7f, 0)));
        var behind = scene.AddView(start - (ahead * 6) + new Vector3(0, 2.5f, 0), start + (ahead * 8) + new Vector3(0, 0.6f, 0));
        var (far, near) = (scene.AddView(new Vector3(-30, 22, -66), new Vector3(2, 8, -20)), scene.AddView(new Vector3(-20, 18, -50), start));
        var (roofs, broom) = (scene.AddView(far.Position, far.Position + far.Forward), scene.AddView(front.Position, front.Position + front.Forward));
        var cutscene = new Cutscene("BroomIntro", 7)
            .Shot(0, roofs, fieldOfView: 50)
            .Move(roofs, Ease.InOutSine, (0, far), (3.4f, near))
            .Shot(3.4f, broom, fieldOfView: 58)
            .Cue(3.5f, () => speakers?.Play("PurplePoof", start))
            .Move(broom, Ease.InOutSine, (0, front), (4.8f, front), (6.9f, behind));
        return scene.Create("BroomIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true, EndsOpen = true });
    }

    /// <summary>Nobody sees him dance up there.</summary>
    public static BaseCinematic Roof(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var view = scene.AddView(Deck + new Vector3(-2.1f, 1.6f, -2.7f), Deck + new Vector3(0.3f, 0.8f, 0));
        var boy = scene.AddActor("Player", Deck, view.Position);
        SceneObject[] things = [scene.AddProp("FlyingBroom", Deck + new Vector3(-0.9f, 0, 0.6f)), .. Enumerable.Range(0, 5).Select(i => scene.AddProp("GoldenRing", Deck + new Vector3(1.7f + (i % 2 * 0.12f), 0.1f + (i * 0.17f), -0.2f)))];
        foreach (var ring in things[1..])
        {
            ring.Rotation = Turn.Euler(90, 0, 0);
        }

        var cutscene = new Cutscene("BroomRoof", 5)
            .Shown(0, 5, [boy, .. things])
            .Clip(0, boy, "Happy")
            .Cue(0.3f, () => speakers?.Play("GoldenRing", Deck))
            .Shot(0, view, fieldOfView: 56);
        return scene.Create("BroomRoof").Add(new BaseCinematic(cutscene) { EndsOpen = true, ObjectsToHide = [Race(scene)] });
    }

    /// <summary>Brooms come down as they like. Somebody is woken by it.</summary>
    public static BaseCinematic Chimney(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var view = scene.AddView(Deck + new Vector3(-2.1f, 1.6f, -2.7f), Deck + new Vector3(0.4f, 0.8f, 0));
        var (boy, neighbour) = (scene.AddActor("Player", Deck + new Vector3(0.4f, 0, 0.3f), view.Position), scene.AddActor("Neighbour", Deck + new Vector3(1.7f, 0, -0.3f), Deck));
        var broom = scene.AddProp("FlyingBroom", Deck + new Vector3(-0.8f, 0.1f, 0.5f));
        broom.Rotation = Turn.Euler(14, 50, 70);
        var cutscene = new Cutscene("BroomChimney", 5)
            .Shown(0, 5, boy, broom)
            .Shown(1.4f, 5, neighbour)
            .Clip(0, boy, "Sad")
            .Clip(1.4f, neighbour, "Angry")
            .Cue(0.1f, () => speakers?.Play("HitObstacle", Deck))
            .Cue(1.5f, () => speakers?.Play("NeighborAngryRuk", Deck))
            .Shot(0, view, fieldOfView: 58);
        return scene.Create("BroomChimney").Add(new BaseCinematic(cutscene) { EndsOpen = true, ObjectsToHide = [Race(scene)] });
    }

    private static SceneObject Race(Scene scene) => scene.OfType<RacingHolder>().First().Object;
}
