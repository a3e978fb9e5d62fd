using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;

namespace GoldenApples.Levels.Missions.Ladder;

/// <summary>Up he goes, and down he comes, and in between he falls asleep.</summary>
internal static class LadderCinematics
{
    private static readonly Vector3 Foot = new(-4.75f, 0, -13.6f), High = new(-5.35f, 1.35f, -13.6f), Tree = new(-6.6f, 2.6f, -13.6f), Table = new(-3.2f, 1, -21.4f);

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var neighbour = scene.AddActor("Neighbour", Foot, Tree);
        var (wide, near) = (scene.AddView(new Vector3(-0.4f, 1.8f, -9.4f), new Vector3(-5.4f, 1.9f, -13.6f)), scene.AddView(new Vector3(-2, 1.6f, -10.3f), new Vector3(-5.3f, 1.8f, -13.6f)));
        var (potions, look) = (scene.AddView(new Vector3(-4.5f, 1.5f, -22.4f), Table), scene.AddView(wide.Position, wide.Position + wide.Forward));
        var cutscene = new Cutscene("LadderIntro", 7)
            .Shown(0, 4, neighbour)
            .Clip(0, neighbour, "Greed")
            .Cue(0.3f, () => speakers?.Play("NeighborChuckle", Foot))
            .Shot(0, look, fieldOfView: 52)
            .Move(look, Ease.InOutSine, (0, wide), (3.8f, near))
            .Shot(4, potions, fieldOfView: 44)
            .Cue(4.2f, () => speakers?.Play("PotBubble", Table));
        return scene.Create("LadderIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true });
    }

    /// <summary>He doesn't even wake up.</summary>
    public static BaseCinematic SweetDreams(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var top = scene.Require(LadderPlaces.LadderTop);
        var neighbour = scene.AddActor("Neighbour", Foot, Tree);
        var (stands, climbs) = (scene.AddView(Foot, Tree with { Y = 0 }), scene.AddView(High, Tree with { Y = High.Y }));
        var (falls, lies) = (scene.AddView(new Vector3(-3.9f, 0.9f, -13.3f), new Vector3(-9, 0.9f, -13.3f)), scene.AddView(new Vector3(-3.5f, 0.05f, -13.2f), new Vector3(-9, 0.05f, -13.2f)));
        var (whole, tilts, down) = (scene.Create("View"), scene.Create("View"), scene.Create("View"));
        whole.Place(top.Position, top.Rotation);
        tilts.Place(top.Position + new Vector3(0.4f, 0, 0.5f), Turn.Euler(0, 0, -50) * top.Rotation);
        down.Place(new Vector3(-4.6f, 0.06f, -12.2f), Turn.Euler(0, 30, -108) * top.Rotation);
        var garden = scene.AddView(new Vector3(-1.4f, 1.7f, -11.9f), new Vector3(-5, 1.5f, -13.6f));
        var bed = scene.AddView(new Vector3(-1.5f, 1.7f, -11.4f), new Vector3(-4, 0.3f, -13.3f));
        var cutscene = new Cutscene("LadderSweetDreams", 11)
            .Shown(0, 11, neighbour)
            .Shot(0, garden, fieldOfView: 66)
            .Clip(0, neighbour, "Yawn")
            .Cue(0.1f, () => speakers?.Play("NeighborYawn", Foot))
            .Move(neighbour, Ease.Linear, (0, stands), (2.2f, stands), (4.4f, climbs), (6.2f, climbs), (6.6f, falls), (6.9f, lies))
            .Clip(2.2f, neighbour, "Climb")
            .Clip(4.4f, neighbour, "Yawn", 1.6f)
            .Clip(6, neighbour, "Asleep")
            .Cue(4.5f, () => speakers?.Play("NeighborSnore", High))
            .Cue(6, () => speakers?.Play("HitObstacle", High))
            .Move(top, Ease.InSine, (0, whole), (6, whole), (6.5f, tilts), (6.9f, down))
            .Cue(6.9f, () => speakers?.Play("KnockWood", Foot))
            .Shot(7.4f, bed, fieldOfView: 44)
            .Cue(7.8f, () => speakers?.Play("NeighborSnore", Foot));
        return scene.Create("LadderSweetDreams").Add(new BaseCinematic(cutscene) { EndsOpen = true });
    }
}
