using System.Numerics;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;

namespace GoldenApples.Levels.Missions.Barbecue;

/// <summary>A man, his grill, and a sauce that bites back.</summary>
internal static class BarbecueCinematics
{
    private static readonly Vector3 Grill = new(-9.4f, 0.85f, -35.9f), Cook = new(-8.75f, 0, -35.9f), Sauce = new(-9.42f, 0.95f, -36.45f);

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var neighbour = scene.AddActor("Neighbour", Cook, Grill);
        var (wide, near) = (scene.AddView(new Vector3(-12.1f, 1.6f, -34.2f), Grill + new Vector3(0.4f, 0.3f, 0)), scene.AddView(new Vector3(-8.5f, 1.25f, -37.5f), Sauce));
        var look = scene.AddView(wide.Position, wide.Position + wide.Forward);
        var cutscene = new Cutscene("BarbecueIntro", 6.5f)
            .Shown(0, 6.5f, neighbour)
            .Clip(0, neighbour, "Grill")
            .Cue(0, () => speakers?.Play("GrillSizzle", Grill))
            .Cue(0.4f, () => speakers?.Play("NeighborMumble", Cook))
            .Shot(0, look, fieldOfView: 50)
            .Shot(3.8f, near, fieldOfView: 34);
        return scene.Create("BarbecueIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true });
    }

    /// <summary>One more drop of sauce, and the shortest way into the pool.</summary>
    public static BaseCinematic WellDone(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 lawn = new(1.4f, 0, -39.4f), edge = new(8.2f, 0.1f, -40), water = new(10.6f, -1.3f, -40);
        var grill = scene.AddView(Grill, Grill + Vector3.UnitZ);
        var (flames, blast) = (grill.AddFire(FilmFire.Flames), grill.AddBlast());
        var neighbour = scene.AddActor("Neighbour", Cook, Grill);
        var (trousers, smoke) = (neighbour.AddFire(FilmFire.Flames, new Vector3(0, 0.9f, -0.25f)), neighbour.AddFire(FilmFire.Smoke, new Vector3(0, 1.1f, -0.25f)));
        var (stands, starts, jumps, swims) = (scene.AddView(Cook, Grill with { Y = 0 }), scene.AddView(lawn, edge with { Y = 0 }), scene.AddView(edge, edge + Vector3.UnitX), scene.AddView(water, water - Vector3.UnitX + new Vector3(0, 0, 0.8f)));
        var barbecue = scene.AddView(new Vector3(-5.8f, 1.7f, -33.6f), Grill + new Vector3(0.3f, 0.4f, 0));
        var pool = scene.AddView(new Vector3(6.4f, 1.8f, -35.4f), new Vector3(6.6f, 0.7f, -40));
        var cools = scene.AddView(new Vector3(7.9f, 1.2f, -38.4f), water + new Vector3(0, 1.5f, 0));
        var cutscene = new Cutscene("BarbecueWellDone", 11)
            .Shown(0, 11, neighbour)
            .Shot(0, barbecue, fieldOfView: 52)
            .Clip(0, neighbour, "Grill")
            .Cue(0, () => speakers?.Play("NeighborMumble", Cook))
            .Cue(1.4f, flames.Play, 3, flames.Stop)
            .Cue(1.4f, () => speakers?.Play("GrillSizzle", Grill))
            .Cue(2.6f, blast)
            .Cue(2.6f, () => speakers?.Play("ExplosiveBomb", Grill))
            .Clip(2.7f, neighbour, "Gasp")
            .Cue(3, trousers.Play, 5, trousers.Stop)
            .Cue(3, smoke.Play)
            .Shot(4.6f, pool, fieldOfView: 58)
            .Clip(4.6f, neighbour, "Run")
            .Cue(4.7f, () => speakers?.Play("NeighborNotice", edge))
            .Move(neighbour, Ease.Linear, (0, stands), (4.6f, stands), (4.601f, starts), (7.2f, jumps), (8, swims))
            .Clip(7.2f, neighbour, "Jump", 0.8f)
            .Cue(7.8f, () => speakers?.Play("Splash", water))
            .Shot(8.3f, cools, fieldOfView: 44)
            .Clip(8, neighbour, "GiveUp")
            .Cue(8.8f, () => speakers?.Play("NeighborLost", water));
        return scene.Create("BarbecueWellDone").Add(new BaseCinematic(cutscene) { EndsOpen = true });
    }
}
