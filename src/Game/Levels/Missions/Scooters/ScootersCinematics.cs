using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Racing;

namespace GoldenApples.Levels.Missions.Scooters;

/// <summary>Two scooters, one canal.</summary>
internal static class ScootersCinematics
{
    // Of the water in the street.
    private const float Level = 0.24f;

    private static readonly ParticleStyle Bubbles = new()
    {
        Shape = ParticleShape.Ring, Rate = 16, Loops = true, Life = new(0.6f, 1.2f), Speed = new(0.4f, 1.2f), Spread = 40, Room = new(1.6f, 0.1f, 1.6f),
        Size = new(0.12f, 0.4f), Start = Color.White, End = Color.Hex("#8fe0f5").WithAlpha(0),
    };

    /// <summary>Over the water in the street, to the two at the start.</summary>
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var start = scene.OfType<VehicleView>().First().Object.Position;
        var rival = scene.OfType<HydroCycleNeighborView>().First().Object.Position;
        var (far, over) = (scene.AddView(new Vector3(14, 5.5f, 4.5f), new Vector3(-20, 0.5f, 0)), scene.AddView(new Vector3(-9, 2.6f, 2.4f), rival + Vector3.UnitY));
        var (face, behind) = (scene.AddView(rival + new Vector3(3.4f, 1.3f, -2.2f), rival + new Vector3(0, 1, 0)), scene.AddView(start + new Vector3(-5.8f, 3.1f, 0), start + new Vector3(6, 0.8f, 0)));
        var (flight, turn) = (scene.AddView(far.Position, far.Position + far.Forward), scene.AddView(face.Position, face.Position + face.Forward));
        var cutscene = new Cutscene("ScootersIntro", 7)
            .Move(flight, Ease.InOutSine, (0, far), (3.4f, over))
            .Shot(0, flight, fieldOfView: 56)
            .Cue(0.2f, () => Say(scene, "WaterNoise", start))
            .Shot(3.4f, turn, fieldOfView: 54)
            .Cue(3.6f, () => Say(scene, "NeighborChuckle", rival))
            .Move(turn, Ease.InOutSine, (3.4f, face), (5, face), (7, behind));
        return scene.Create("ScootersIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true, EndsOpen = true });
    }

    /// <summary>A scooter with a leak, and its captain.</summary>
    public static BaseCinematic Sinks(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        Vector3 place = new(-2, Level, 0.4f), boat = new(-14, Level, -1.6f);
        var wreck = scene.Create("Wreck");
        wreck.Position = place;
        ScootersMission.PlaceScooter(wreck, "characters/Neighbour");
        wreck.Add(new Particles(Bubbles));
        var winner = scene.Create("Winner");
        ScootersMission.PlaceScooter(winner, "characters/Player");
        wreck.Active = winner.Active = false;
        var (up, down) = (scene.AddView(place, place + new Vector3(-1, 0, 0.4f)), scene.AddView(place - new Vector3(0, 1.5f, 0), place + new Vector3(-1, -0.9f, 0.4f)));
        var (from, to) = (scene.AddView(boat, boat + Vector3.UnitX), scene.AddView(boat + new Vector3(38, 0, 0), boat + new Vector3(60, 0, 0)));
        var view = scene.AddView(place + new Vector3(-5.2f, 1.7f, 3.6f), place + new Vector3(0.5f, 0.6f, -0.4f));
        var cutscene = new Cutscene("ScootersSink", 6)
            .Shown(0, 6, wreck, winner)
            .Shot(0, view, fieldOfView: 54)
            .Cue(0.3f, () => Say(scene, "NeighborAngryRuk", place))
            .Cue(0.4f, () => Say(scene, "WaterScooter", boat), 3)
            .Move(winner, Ease.InOutSine, (0.4f, from), (3.4f, to))
            .Move(wreck, Ease.InOutSine, (0, up), (1.4f, up), (5.6f, down));
        return scene.Create("ScootersSink").Add(new BaseCinematic(cutscene) { EndsOpen = true, ObjectsToHide = Racers(scene) });
    }

    /// <summary>A man, a medal, and a very small wave.</summary>
    public static BaseCinematic Laughs(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        Vector3 place = new(-24, Level, 0.2f), loser = new(-29.5f, Level, -1.5f);
        var (first, second) = (scene.Create("First"), scene.Create("Second"));
        ScootersMission.PlaceScooter(first, "characters/Neighbour");
        ScootersMission.PlaceScooter(second, "characters/Player");
        first.Place(place, Turn.LookAlong(new Vector3(1, 0, 0.25f)));
        second.Place(loser, Turn.LookAlong(new Vector3(1, 0, -0.1f)));
        second.Add(new Particles(Bubbles));
        first.Active = second.Active = false;
        var (from, to) = (scene.AddView(place + new Vector3(5.5f, 2.2f, 3.2f), place + new Vector3(-1, 0.9f, 0)), scene.AddView(place + new Vector3(3.4f, 1.5f, 2), place + new Vector3(-0.6f, 1, -0.2f)));
        var view = scene.AddView(from.Position, from.Position + from.Forward);
        var cutscene = new Cutscene("ScootersLaugh", 5)
            .Shown(0, 5, first, second)
            .Move(view, Ease.InOutSine, (0, from), (5, to))
            .Shot(0, view, fieldOfView: 52)
            .Cue(0.6f, () => Say(scene, "NeighborChuckle", place))
            .Cue(2.4f, () => Say(scene, "NeighborChuckle", place));
        return scene.Create("ScootersLaugh").Add(new BaseCinematic(cutscene) { EndsOpen = true, ObjectsToHide = Racers(scene) });
    }

    private static IReadOnlyList<SceneObject> Racers(Scene scene) => [.. scene.OfType<PathFollowerView>().Select(static racer => racer.Object)];

    private static void Say(Scene scene, string sound, Vector3 at) => scene.Runtime.Find<Speakers>()?.Play(sound, at);
}
