using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using GoldenApples.Inventory;

namespace GoldenApples.Levels.Missions.Rink;

/// <summary>A warm kitchen, and what becomes of it.</summary>
internal static class RinkCinematics
{
    private static readonly Vector3 Kitchen = new(-5, 0.3f, -30);

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 stove = new(-6.84f, 0.3f, -31.62f);
        var neighbour = scene.AddActor("Neighbour", stove, stove - Vector3.UnitX);
        var (pot, ceiling) = (scene.AddView(new Vector3(-2.6f, 1.8f, -29.2f), stove + new Vector3(0, 1.2f, 0)), scene.AddView(new Vector3(-2.6f, 1.8f, -28.2f), Kitchen + new Vector3(0, 2.9f, 0)));
        var look = scene.AddView(pot.Position, pot.Position + pot.Forward);
        var cutscene = new Cutscene("RinkIntro", 6)
            .Shown(0, 6, neighbour)
            .Clip(0, neighbour, "Cook")
            .Cue(0.2f, () => speakers?.Play("NeighborMumble", stove))
            .Shot(0, look, fieldOfView: 55)
            .Move(look, Ease.InOutSine, (0, pot), (2.6f, pot), (4.4f, ceiling));
        return scene.Create("RinkIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true });
    }

    /// <summary>He comes to see what is so cold, and leaves on his back.</summary>
    public static BaseCinematic Skater(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 door = new(-0.8f, 0.3f, -30.4f), edge = new(-2.9f, 0.3f, -31), counter = new(-5.1f, 0.32f, -31.2f);
        var neighbour = scene.AddActor("Neighbour", door, edge);
        var (from, slips, falls, ends) = (scene.AddView(door, edge), scene.AddView(edge, counter), scene.AddView(Vector3.Lerp(edge, counter, 0.4f), counter), scene.AddView(counter, edge));
        // The rest of the way he makes on his back.
        falls.Rotation *= Turn.Euler(-82, 0, 0);
        ends.Rotation *= Turn.Euler(-86, 0, 0);
        var view = scene.AddView(new Vector3(-6.7f, 2.3f, -28.2f), new Vector3(-3.8f, 0.8f, -31));
        var cutscene = new Cutscene("RinkSkater", 6)
            .Shown(0, 6, neighbour)
            .Shot(0, view, fieldOfView: 66)
            .Clip(0, neighbour, "Run", 1.2f)
            .Cue(0.1f, () => speakers?.Play("NeighborNotice", door))
            .Move(neighbour, Ease.Linear, (0, from), (1.2f, slips), (1.7f, falls), (3.4f, ends))
            .Clip(1.2f, neighbour, "Grabbed", 2.2f)
            .Cue(1.2f, () => speakers?.Play("SlowDown", edge))
            .Cue(3.4f, () => speakers?.Play("HitObstacle", counter))
            .Clip(3.4f, neighbour, "Stunned")
            .Cue(3.6f, () => speakers?.Play("NeighborStunned", counter));
        return scene.Create("RinkSkater").Add(new BaseCinematic(cutscene)
        {
            Ending = () =>
            {
                // There he lies. Not for long.
                Neighbor.Current?.SetPosition(edge);
                Neighbor.Current?.Stun(StunType.Hit);
            },
        });
    }
}
