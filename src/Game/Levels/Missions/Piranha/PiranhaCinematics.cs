using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;

namespace GoldenApples.Levels.Missions.Piranha;

/// <summary>A man, his pool, and the end of a beautiful silence.</summary>
internal static class PiranhaCinematics
{
    private static readonly Vector3 Edge = new(8.2f, 0.12f, -41.4f), Water = new(11, -1.3f, -41), Far = new(14, -1.3f, -39.6f), Jetty = new(30.5f, 0.3f, -41.3f);

    private static readonly ParticleStyle Foam = new()
    {
        Shape = ParticleShape.Drop, Rate = 130, Loops = true, Life = new Vector2(0.4f, 0.9f), Speed = new Vector2(1.5f, 4.5f), Spread = 55, Pull = new Vector3(0, -9, 0),
        Room = new Vector3(0.9f, 0, 0.9f), Size = new Vector2(0.12f, 0.05f), Start = new Color(0.85f, 0.95f, 1, 0.95f),
    };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var neighbour = scene.AddActor("Neighbour", Edge, Water);
        var (stands, dives, floats) = (scene.AddView(Edge, Water with { Y = Edge.Y }), scene.AddView(Water, Far), scene.AddView(Far, Far + Vector3.UnitX));
        var pool = scene.AddView(new Vector3(10.6f, 2, -35.4f), new Vector3(10.2f, 0.5f, -41));
        var pond = scene.AddView(new Vector3(29.2f, 0.9f, -38.7f), Jetty);
        var cutscene = new Cutscene("PiranhaIntro", 8)
            .Shown(0, 5.2f, neighbour)
            .Shot(0, pool, fieldOfView: 55)
            .Clip(0, neighbour, "Happy", 1.6f)
            .Cue(0.2f, () => speakers?.Play("NeighborChuckle", Edge))
            .Move(neighbour, Ease.Linear, (0, stands), (1.8f, stands), (2.6f, dives), (5.2f, floats))
            .Clip(1.6f, neighbour, "JumpIntoPool", 1.5f)
            .Cue(2.5f, () => speakers?.Play("Splash", Water))
            .Clip(3.1f, neighbour, "Swim")
            .Cue(3.4f, () => speakers?.Play("BathSong", Water))
            .Shot(5.2f, pond, fieldOfView: 46)
            .Cue(5.6f, scene.Require(PiranhaPlaces.Piranha).Require<PiranhaRounds>().Show)
            .Cue(5.7f, () => speakers?.Play("WaterBall", Jetty))
            .Cue(7.3f, () => speakers?.Play("Splash", Jetty));
        return scene.Create("PiranhaIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true });
    }

    /// <summary>He goes in alone and comes out in company.</summary>
    public static BaseCinematic Company(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var neighbour = scene.AddActor("Neighbour", Edge, Water);
        var fish = scene.Require(PiranhaPlaces.Piranha);
        fish.Require<PiranhaRounds>().Enabled = false;
        Vector3 surface = new(0, 0.98f, 0), shallow = new(9.8f, -1.2f, -39.8f), rim = new(7.9f, 0.12f, -39.6f), lawn = new(4.4f, 0, -38.8f);
        var (stands, dives, floats) = (scene.AddView(Edge, Water with { Y = Edge.Y }), scene.AddView(Water, Far), scene.AddView(Far, Far + Vector3.UnitX));
        var (rises, lands, runs, stops) = (scene.AddView(shallow, rim with { Y = shallow.Y }), scene.AddView(rim, lawn with { Y = rim.Y }), scene.AddView(lawn, new Vector3(2, 0, -40)), scene.AddView(new Vector3(2.2f, 0, -39.8f), new Vector3(3.6f, 0, -35)));
        var lurks = scene.AddView(new Vector3(9.2f, -0.36f, -37.6f), new Vector3(12, -0.36f, -38));
        var turns = scene.AddView(new Vector3(12.4f, -0.36f, -37.8f), Far with { Y = -0.36f });
        var bites = scene.AddView(Far + surface - new Vector3(0.25f, 0.1f, -0.3f), Far + surface);
        // Where it bites, it stays.
        var hangs = scene.Create("View", neighbour);
        (hangs.LocalPosition, hangs.LocalRotation) = (new Vector3(0, 0.86f, -0.42f), Turn.Euler(-25, 0, 0));
        var foam = scene.AddView(Far + surface, Far + surface + Vector3.UnitZ).Add(new Particles(Foam) { PlayOnEnable = false });
        var pool = scene.AddView(new Vector3(7.4f, 2.1f, -35.6f), new Vector3(12.2f, -0.3f, -40));
        var near = scene.AddView(new Vector3(10.4f, 0.7f, -37.2f), Far + surface);
        var grass = scene.AddView(new Vector3(3.6f, 1.5f, -34.6f), new Vector3(5.2f, 0.8f, -39.4f));
        var cutscene = new Cutscene("PiranhaCompany", 13)
            .Shown(0, 13, neighbour, fish)
            .Shot(0, pool, fieldOfView: 60)
            .Clip(0, neighbour, "Happy", 1.2f)
            .Move(neighbour, Ease.Linear, (0, stands), (1.4f, stands), (2.2f, dives), (5.4f, floats), (7.5f, floats), (7.501f, rises), (7.8f, rises), (8.5f, lands), (9.5f, runs), (10.2f, stops))
            .Clip(1.2f, neighbour, "JumpIntoPool", 1.5f)
            .Cue(2.1f, () => speakers?.Play("Splash", Water))
            .Clip(2.7f, neighbour, "Swim")
            .Cue(2.9f, () => speakers?.Play("BathSong", Water))
            .Move(fish, Ease.InOutSine, (0, lurks), (3.2f, lurks), (4.8f, turns), (6, bites), (7.5f, bites), (7.501f, hangs))
            .Shot(4, near, fieldOfView: 50)
            .Clip(6, neighbour, "Electrocuted", 1.6f)
            .Cue(6, foam.Play, 1.6f, foam.Stop)
            .Cue(6, () => speakers?.Play("NeighborAngryRuk", Far))
            .Cue(6.2f, () => speakers?.Play("Splash", Far))
            .Shot(7.5f, grass, fieldOfView: 56)
            .Clip(7.7f, neighbour, "Jump", 0.8f)
            .Cue(7.6f, () => speakers?.Play("Splash", rim))
            .Clip(8.5f, neighbour, "Run", 1.7f)
            .Cue(8.5f, () => speakers?.Play("NeighborNotice", lawn))
            .Clip(10.2f, neighbour, "GiveUp")
            .Cue(10.4f, () => speakers?.Play("NeighborLost", lawn));
        return scene.Create("PiranhaCompany").Add(new BaseCinematic(cutscene) { EndsOpen = true });
    }
}
