using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Models;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;

namespace GoldenApples.Levels.Missions.Parcels;

/// <summary>What falls from the sky in the morning purrs on a doormat in the evening.</summary>
internal static class ParcelsCinematics
{
    private const string Cat = "models/characters/AlienCat.glb";

    private static readonly Vector3 Saucer = new(-12.2f, 0, 1.2f), Door = new(0.2f, 0.3f, -19.4f);

    private static readonly ParticleStyle Poof = new()
    {
        Shape = ParticleShape.Puff, Burst = 45, Life = new(0.6f, 1.5f), Speed = new(1, 4), Spread = 100, Drag = 3, Size = new(0.35f, 1.1f), Turning = 60,
        Start = Color.Hex("#7dffc4").WithAlpha(0.9f), End = Color.Hex("#c07df0").WithAlpha(0),
    };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var saucer = scene.Require(ParcelsPlaces.Saucer);
        var (sky, road) = (scene.AddView(saucer.Position + new Vector3(-9, 13, -3), saucer.Position), scene.Create("View"));
        road.Place(saucer.Position, saucer.Rotation);
        (sky.Rotation, saucer.Position) = (Turn.Euler(0, 200, 12) * saucer.Rotation, sky.Position);
        var street = scene.AddView(new Vector3(-4.4f, 1.5f, 5.2f), Saucer + new Vector3(0.5f, 1.7f, 0));
        var parcels = scene.AddView(new Vector3(-7.6f, 1.35f, 2.9f), new Vector3(-9.8f, 0.45f, 1.8f));
        var cutscene = new Cutscene("ParcelsIntro", 6.4f)
            .Cue(0.1f, () => speakers?.Play("NLO", Saucer))
            .Shot(0, street, fieldOfView: 62)
            .Move(saucer, Ease.OutCubic, (0, sky), (2.8f, road))
            .Cue(2.7f, () => speakers?.Play("KnockMetal", Saucer))
            .Shot(3.9f, parcels, fieldOfView: 44)
            .Cue(4.3f, () => speakers?.Play("KnockCarton", Saucer))
            .Cue(5.1f, () => speakers?.Play("CatMeow", Saucer));
        return scene.Create("ParcelsIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true, Ending = () => saucer.Place(road.Position, road.Rotation) });
    }

    /// <summary>Three parcels, one man, and no air holes.</summary>
    public static BaseCinematic Unpacked(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 garden = new(3.6f, 0, -11.4f);
        var neighbour = scene.AddActor("Neighbour", Door, garden);
        var (stands, steps, flees) = (scene.AddView(Door, Door + Vector3.UnitZ), scene.AddView(new Vector3(0.4f, 0, -16.4f), garden), scene.AddView(garden, garden + new Vector3(4, 0, 1)));
        var porch = scene.AddView(new Vector3(0.5f, 1.95f, -15.3f), Door + new Vector3(-0.05f, 0.62f, 0.9f));
        var lawn = scene.AddView(new Vector3(6.4f, 1.8f, -9.2f), new Vector3(2.2f, 0.9f, -13.2f));
        var cutscene = new Cutscene("ParcelsUnpacked", 10)
            .Shown(0, 10, neighbour)
            .Shot(0, porch, fieldOfView: 54)
            .Clip(0, neighbour, "Wonder")
            .Clip(2.4f, neighbour, "Greed")
            .Cue(0.2f, () => speakers?.Play("NeighborWonder", Door));
        for (var i = 0; i < 3; i++)
        {
            Vector3 at = new(-0.7f + (i * 0.85f), 0.31f, -18.2f + (i % 2 * 0.35f));
            var box = scene.AddProp("AlienParcel", at);
            var (lies, hops) = (scene.AddView(at, at + new Vector3(0.2f * i, 0, 1)), scene.AddView(at + new Vector3(0, 0.22f, 0), at + new Vector3(0.5f, 0.35f, 1)));
            var cat = scene.PlaceModel(Cat, name: "Surprise").Root;
            cat.Add(new ClipPlayer(scene.Runtime.LoadModel(Cat, "cutscenes").Clips));
            cat.Active = false;
            var (born, hunts) = (scene.AddView(at, Door), scene.AddView(garden + new Vector3(-1.5f + (i * 0.9f), 0, -1.5f + (i % 2 * 0.7f)), garden));
            var leaves = scene.AddView(new Vector3(at.X, 0, -16.2f), garden);
            var puff = scene.AddView(at + new Vector3(0, 0.2f, 0), at + Vector3.UnitZ).AddFire(Poof);
            var (shakes, bursts) = (0.5f + (i * 0.45f), 3.3f + (i * 0.35f));
            cutscene.Shown(0, bursts, box)
                .Move(box, Ease.OutSine, (0, lies), (shakes, lies), (shakes + 0.12f, hops), (shakes + 0.25f, lies), (shakes + 1.3f, lies), (shakes + 1.42f, hops), (shakes + 1.55f, lies), (bursts, lies))
                .Cue(shakes + 0.25f, () => speakers?.Play("KnockCarton", at))
                .Cue(bursts, puff.Play)
                .Cue(bursts, () => speakers?.Play("GreenPoof", at))
                .Cue(bursts + 0.3f, () => speakers?.Play("CatMeow", at))
                .Shown(bursts, 10, cat)
                .Clip(bursts, cat, "Meow")
                .Clip(5.6f, cat, "Pounce")
                .Clip(8.3f, cat, "Sit")
                .Move(cat, Ease.Linear, (0, born), (5.8f + (i * 0.15f), born), (6.5f + (i * 0.15f), leaves), (8.3f, hunts));
        }

        cutscene.Clip(3.4f, neighbour, "Gasp")
            .Cue(3.5f, () => speakers?.Play("NeighborNotice", Door))
            .Clip(5, neighbour, "Run")
            .Move(neighbour, Ease.Linear, (0, stands), (5, stands), (5.8f, steps), (7.6f, flees))
            .Shot(5.5f, lawn, fieldOfView: 58)
            .Clip(7.6f, neighbour, "GiveUp")
            .Cue(8, () => speakers?.Play("NeighborLost", garden))
            .Cue(8.6f, () => speakers?.Play("CatPurr", garden));
        return scene.Create("ParcelsUnpacked").Add(new BaseCinematic(cutscene) { EndsOpen = true });
    }
}
