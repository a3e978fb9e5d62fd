using System.Numerics;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Enemies;

namespace GoldenApples.Levels.Missions.Zombies;

/// <summary>First they work for him. Then it's the other way round.</summary>
internal static class ZombiesCinematics
{
    private static readonly Vector3 Grill = new(-8.3f, 0, -35.9f), Porch = new(-1.2f, 0.3f, -18.7f), Table = new(-1.5f, 0, -41.5f);

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var neighbour = scene.AddActor("Neighbour", Grill, Grill - Vector3.UnitX);
        var (eats, takes) = (scene.AddView(Grill, Grill - Vector3.UnitX), scene.AddView(Porch, Porch + new Vector3(-0.9f, 0, 0.5f)));
        var garden = scene.AddView(new Vector3(-7.4f, 1.8f, -38.6f), new Vector3(-9.5f, 1.25f, -35.9f));
        var beds = scene.AddView(new Vector3(-2.2f, 1.8f, -45f), new Vector3(-4.6f, 1.4f, -42.2f));
        var house = scene.AddView(new Vector3(-4.7f, 2f, -17.5f), new Vector3(-1.9f, 1.4f, -19f));
        var cutscene = new Cutscene("ZombiesIntro", 9)
            .Shown(0, 9, neighbour)
            .Move(neighbour, Ease.Linear, (0, eats), (5.6f, eats), (5.601f, takes))
            .Shot(0, garden, fieldOfView: 52)
            .Clip(0, neighbour, "Happy")
            .Cue(0.3f, () => speakers?.Play("NeighborChuckle", Grill))
            .Shot(3.4f, beds, fieldOfView: 46)
            .Cue(3.5f, () => speakers?.Play("RadioTransmitter", new Vector3(-4.7f, 1.9f, -42.2f)))
            .Shot(5.6f, house, fieldOfView: 50)
            .Clip(5.6f, neighbour, "Greed")
            .Cue(6, () => speakers?.Play("NeighborChuckle", Porch));
        return scene.Create("ZombiesIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true });
    }

    /// <summary>Nobody knows who has put it on his head. Four people look at the sky.</summary>
    public static BaseCinematic Service(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 from = new(3.4f, 0, -38.6f), there = new(0.3f, 0, -40.6f);
        var neighbour = scene.AddActor("Neighbour", from, there);
        var (comes, serves) = (scene.AddView(from, there), scene.AddView(there, Table));
        var (transmitter, plate) = (scene.AddProp("ZombieTransmitter", from), scene.AddProp("Plate", from));
        transmitter.LocalScale = new Vector3(1.7f);
        var (worn, held) = (scene.Create("View", neighbour), scene.Create("View", neighbour));
        (worn.LocalPosition, held.LocalPosition) = (new Vector3(0, 2, 0), new Vector3(0, 1.3f, 0.66f));
        var wide = scene.AddView(new Vector3(2.6f, 1.9f, -44.6f), Table + new Vector3(0.8f, 1.25f, 0.4f));
        var near = scene.AddView(new Vector3(-1.2f, 1.6f, -39.6f), there + new Vector3(0, 1.75f, 0));
        var cutscene = new Cutscene("ZombiesService", 11)
            .Shown(0, 11, neighbour, transmitter)
            .Shown(3.2f, 11, plate)
            .Shot(0, wide, fieldOfView: 46)
            .Clip(0, neighbour, "Walk")
            .Move(neighbour, Ease.Linear, (0, comes), (3.2f, serves))
            .Clip(3.2f, neighbour, "Zombie")
            .Move(transmitter, (0, worn), (11, worn))
            .Move(plate, (0, held), (11, held))
            .Cue(0.2f, () => speakers?.Play("RadioTransmitter", there), 10.5f)
            .Shot(4.4f, near, fieldOfView: 52)
            .Cue(4.8f, () => speakers?.Play("NeighborMumble", there))
            .Shot(7.6f, wide, fieldOfView: 42);
        NpcCharacter[] friends = [TownCast.Brancy, TownCast.Piter, TownCast.Mery, TownCast.MrCao];
        string[] deeds = ["Happy", "Greet", "Talk", "Greed"];
        for (var i = 0; i < friends.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(2.1f + (i * 0.95f));
            var friend = scene.AddActor(friends[i].Name, Table + new Vector3(cos * 1.7f, 0, sin * 1.7f), there);
            cutscene.Shown(0, 11, friend).Clip(0, friend, deeds[i]).Clip(7.6f, friend, "Happy");
        }

        return scene.Create("ZombiesService").Add(new BaseCinematic(cutscene)
        {
            EndsOpen = true, ObjectsToHide = [.. scene.OfType<Npc>().Select(static somebody => somebody.Object)],
        });
    }
}
