using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;

namespace GoldenApples.Levels.Missions.Fireworks;

/// <summary>A quiet night, and what is left of it.</summary>
internal static class FireworksCinematics
{
    private static readonly ParticleStyle Jet = new()
    {
        Shape = ParticleShape.Drop, Rate = 220, Loops = true, Life = new Vector2(0.5f, 0.8f), Speed = new Vector2(7.5f, 9), Spread = 9, Pull = new Vector3(0, -9, 0),
        Size = new Vector2(0.09f, 0.05f), Start = new Color(0.8f, 0.93f, 1, 0.9f),
    };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 bed = new(-6.8f, 4.5f, -22.4f);
        var (far, near) = (scene.AddView(new Vector3(-12, 3.2f, -4.5f), new Vector3(-2, 4.4f, -20)), scene.AddView(new Vector3(-1.8f, 3.6f, -8.2f), new Vector3(-4, 4.8f, -20)));
        var street = scene.AddView(far.Position, far.Position + far.Forward);
        var room = scene.AddView(new Vector3(-3.1f, 5.6f, -21.2f), bed);
        var neighbour = scene.AddActor("Neighbour", new Vector3(-6.75f, 4.18f, -22.4f), new Vector3(-2, 4.18f, -22.4f));
        var cutscene = new Cutscene("FireworksIntro", 6.5f)
            .Shown(0, 6.5f, neighbour)
            .Clip(0, neighbour, "Asleep")
            .Shot(0, street, fieldOfView: 50)
            .Move(street, Ease.InOutSine, (0, far), (3, near))
            .Shot(3.2f, room, fieldOfView: 50)
            .Cue(0.6f, () => speakers?.Play("NeighborSnore", bed))
            .Cue(3.6f, () => speakers?.Play("NeighborSnore", bed));
        return scene.Create("FireworksIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true });
    }

    /// <summary>Fireworks above, water from the side, and a man in the middle who had asked for silence.</summary>
    public static BaseCinematic Shower(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 door = new(0.2f, 0, -16.2f), lawn = new(5.2f, 0, -12.4f), valve = new(12, 0, -11.2f);
        var neighbour = scene.AddActor("Neighbour", door, lawn);
        var (comes, stands) = (scene.AddView(door, lawn), scene.AddView(lawn, valve));
        var sky = scene.AddView(new Vector3(-3, 1.5f, -3.2f), new Vector3(1, 10, -17));
        var garden = scene.AddView(new Vector3(8.6f, 1.7f, -9.9f), lawn + new Vector3(0.3f, 1.2f, 0));
        var hose = scene.AddView(new Vector3(7.6f, 1.2f, -12.4f), lawn);
        // Particles fly upwards from where they are born.
        hose.Rotation = Turn.Euler(0, 0, 66);
        var water = hose.Add(new Particles(Jet) { PlayOnEnable = false });
        var cutscene = new Cutscene("FireworksShower", 11)
            .Cue(0, scene.Require(FireworksPlaces.Sky).Require<FireworksShow>().Start)
            .Shown(0, 11, neighbour)
            .Shot(0, sky, fieldOfView: 70)
            .Shot(4, garden, fieldOfView: 58)
            .Clip(4, neighbour, "Run")
            .Cue(4.1f, () => speakers?.Play("NeighborAngryRuk", lawn))
            .Move(neighbour, Ease.Linear, (0, comes), (4, comes), (5.4f, stands))
            .Clip(5.4f, neighbour, "Angry")
            .Cue(7, water.Play, 4, water.Stop)
            .Cue(7, () => speakers?.Play("FallWater", lawn))
            .Clip(7.5f, neighbour, "Gasp", 1.5f)
            .Clip(9, neighbour, "GiveUp")
            .Cue(9, () => speakers?.Play("NeighborLost", lawn));
        return scene.Create("FireworksShower").Add(new BaseCinematic(cutscene) { EndsOpen = true });
    }
}
