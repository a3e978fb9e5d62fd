using System.Numerics;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;

namespace GoldenApples.Levels.Missions.Purge;

/// <summary>One spoon, one look, and a door that leads to a fountain.</summary>
internal static class PurgeCinematics
{
    private static readonly Vector3 Pot = new(-4.35f, 1.2f, -29.85f), Eater = new(-4.5f, 0.3f, -30.95f), Toilet = new(3.5f, 0.75f, -32.4f);

    private static readonly ParticleStyle Smell = FilmFire.Smoke with { Start = Color.Hex("#a4d65e").WithAlpha(0.75f), End = Color.Hex("#7a9a3a").WithAlpha(0), Rate = 30 };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var neighbour = scene.AddActor("Neighbour", Eater, Pot);
        var (wide, near) = (scene.AddView(new Vector3(-2.4f, 1.95f, -28), Pot + new Vector3(0, 0.45f, -0.4f)), scene.AddView(new Vector3(-3.1f, 1.8f, -28.5f), Pot + new Vector3(0, 0.42f, -0.4f)));
        var look = scene.AddView(wide.Position, wide.Position + wide.Forward);
        var automat = scene.AddView(new Vector3(-14.4f, 1.5f, -2.6f), new Vector3(-16.4f, 1, -5.9f));
        var cutscene = new Cutscene("PurgeIntro", 6.4f)
            .Shown(0, 6.4f, neighbour)
            .Clip(0, neighbour, "Cook")
            .Shot(0, look, fieldOfView: 60)
            .Move(look, Ease.InOutSine, (0, wide), (3.8f, near))
            .Cue(0.2f, () => speakers?.Play("NeighborMumble", Pot))
            .Cue(0.5f, () => speakers?.Play("PotBubble", Pot))
            .Shot(4, automat, fieldOfView: 48)
            .Cue(4.1f, () => speakers?.Play("VendingMachine", automat.Position));
        return scene.Create("PurgeIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true });
    }

    /// <summary>The bathroom is out of order. The bushes aren't.</summary>
    public static BaseCinematic Occupied(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 hall = new(3.1f, 0.3f, -31), bowl = new(3.5f, 0.3f, -31.3f), door = new(-5.2f, 0.1f, -34), bend = new(-7.6f, 0, -37.2f), barn = new(-15.2f, 0, -37.4f);
        var neighbour = scene.AddActor("Neighbour", Eater, Pot);
        var (eats, enters, stands) = (scene.AddView(Eater, Pot with { Y = Eater.Y }), scene.AddView(hall, bowl), scene.AddView(bowl, Toilet with { Y = 0.3f }));
        var (leaves, turns, hides) = (scene.AddView(door, bend with { Y = 0.1f }), scene.AddView(bend, barn), scene.AddView(barn, barn + new Vector3(0, 0, 2)));
        var kitchen = scene.AddView(new Vector3(-3.2f, 1.75f, -28.7f), Pot + new Vector3(-0.05f, 0.2f, -0.5f));
        var bath = scene.AddView(new Vector3(5.7f, 1.8f, -30.3f), Toilet + new Vector3(-0.1f, 0.4f, 0.3f));
        var garden = scene.AddView(new Vector3(-10.2f, 1.7f, -32.6f), new Vector3(-10.8f, 0.9f, -38));
        var spray = scene.AddView(Toilet, Toilet + Vector3.UnitZ).AddFire(PurgeMission.Fountain);
        var smell = neighbour.AddFire(Smell, new Vector3(0, 0.75f, -0.3f));
        var cutscene = new Cutscene("PurgeOccupied", 12)
            .Shown(0, 12, neighbour)
            .Shot(0, kitchen, fieldOfView: 58)
            .Clip(0, neighbour, "Cook")
            .Cue(0.2f, () => speakers?.Play("NeighborMumble", Pot))
            .Clip(2, neighbour, "Wonder")
            .Cue(2, () => speakers?.Play("PotBubble", Eater))
            .Clip(3.6f, neighbour, "Gasp")
            .Cue(3.6f, () => speakers?.Play("NeighborNotice", Eater))
            .Cue(3.7f, smell.Play)
            .Shot(4.5f, bath, fieldOfView: 62)
            .Cue(4.4f, spray.Play)
            .Cue(4.5f, () => speakers?.Play("FallWater", Toilet))
            .Clip(4.5f, neighbour, "Run")
            .Clip(5.1f, neighbour, "Disbelief")
            .Cue(5.4f, () => speakers?.Play("NeighborLost", hall))
            .Shot(7.5f, garden, fieldOfView: 60)
            .Clip(7.5f, neighbour, "Run")
            .Cue(7.6f, () => speakers?.Play("NeighborAngryRuk", door))
            .Move(neighbour, Ease.Linear, (0, eats), (4.49f, eats), (4.5f, enters), (5.1f, stands), (7.49f, stands), (7.5f, leaves), (8.3f, turns), (9.9f, hides))
            .Clip(9.9f, neighbour, "GiveUp")
            .Cue(10.2f, () => speakers?.Play("GreenPoof", barn));
        return scene.Create("PurgeOccupied").Add(new BaseCinematic(cutscene) { EndsOpen = true });
    }
}
