using System.Numerics;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;

namespace GoldenApples.Levels.Missions.Haunted;

/// <summary>There's no such thing as ghosts. There's only somebody by the coats.</summary>
internal static class HauntedCinematics
{
    private static readonly Vector3 Guest = new(-1.45f, 1.7f, -22), Porch = new(0.2f, 0.3f, -18.6f);

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var neighbour = scene.AddActor("Neighbour", Porch, Porch + Vector3.UnitZ);
        var (far, near) = (scene.AddView(new Vector3(-3.4f, 1.5f, -10.8f), Porch + new Vector3(0, 2.6f, 0)), scene.AddView(new Vector3(-0.9f, 1.7f, -14.6f), Porch + new Vector3(0, 1.3f, 0)));
        var look = scene.AddView(far.Position, far.Position + far.Forward);
        var cutscene = new Cutscene("HauntedIntro", 7)
            .Shown(0, 7, neighbour)
            .Clip(0, neighbour, "Greed", 4)
            .Clip(4, neighbour, "Yawn")
            .Cue(0.4f, () => speakers?.Play("NeighborChuckle", Porch))
            .Cue(4.1f, () => speakers?.Play("NeighborYawn", Porch))
            .Shot(0, look, fieldOfView: 54)
            .Move(look, Ease.InOutSine, (0, far), (5, near));
        return scene.Create("HauntedIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true });
    }

    /// <summary>Whoever doesn't believe in ghosts sleeps elsewhere tonight.</summary>
    public static BaseCinematic Boo(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 back = new(0.2f, 0.3f, -30), meets = new(-0.2f, 0.3f, -22.9f), gate = new(0, 0, -8), street = new(-3, 0, 4), door = new(-4.3f, 0.3f, 11.3f);
        var neighbour = scene.AddActor("Neighbour", back, meets);
        var (comes, stands, flees, out_, over, knocks) = (
            scene.AddView(back, meets), scene.AddView(meets, Guest with { Y = 0.3f }), scene.AddView(Porch, gate with { Y = 0.3f }), scene.AddView(new Vector3(0, 0, -11), gate),
            scene.AddView(street, door with { Y = 0 }), scene.AddView(door, door + Vector3.UnitZ));
        var hall = scene.AddView(new Vector3(1.7f, 1.75f, -20.7f), new Vector3(-0.9f, 1.3f, -23));
        var garden = scene.AddView(new Vector3(-3.6f, 1.5f, -10.6f), Porch + new Vector3(-0.5f, 1.2f, 2));
        var home = scene.AddView(new Vector3(-1.2f, 1.7f, 7.2f), door + new Vector3(0, 1.1f, 0));
        var cutscene = new Cutscene("HauntedBoo", 13)
            .Shown(0, 13, neighbour)
            .Shot(0, hall, fieldOfView: 62)
            .Clip(0, neighbour, "Prowl", 3)
            .Cue(0.2f, () => speakers?.Play("NeighborMumble", back))
            .Clip(3, neighbour, "Wonder", 1)
            .Clip(4, neighbour, "Gasp", 1.4f)
            .Cue(4, () => speakers?.Play("NeighborNotice", meets))
            .Clip(5.4f, neighbour, "Run", 4.6f)
            .Move(neighbour, Ease.Linear, (0, comes), (3, stands), (5.4f, stands), (5.401f, flees), (7.6f, out_), (7.601f, over), (10, knocks))
            .Shot(5.4f, garden, fieldOfView: 56)
            .Cue(5.5f, () => speakers?.Play("NeighborLost", Porch))
            .Shot(7.6f, home, fieldOfView: 56)
            .Clip(10, neighbour, "GiveUp")
            .Cue(10.1f, () => speakers?.Play("KnockWood", door))
            .Cue(10.5f, () => speakers?.Play("KnockWood", door))
            .Cue(11.4f, () => speakers?.Play("NeighborWonder", door));
        return scene.Create("HauntedBoo").Add(new BaseCinematic(cutscene) { EndsOpen = true });
    }
}
