using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;

namespace GoldenApples.Levels.Missions.Birthday;

/// <summary>Three guests of clay, a cake of three floors, and one wish.</summary>
internal static class BirthdayCinematics
{
    private const float Bang = 5.2f;

    private static readonly Vector3 Cake = new(6.8f, 0.8f, -12.7f), Host = new(6.75f, 0, -13.95f), Look = new(6.8f, 1.15f, -13.1f);

    private static readonly ParticleStyle Fuses = FilmFire.Flames with { Rate = 90, Speed = new(0.6f, 2.2f), Spread = 60, Room = new(0.12f, 0, 0.12f), Size = new(0.07f, 0.02f) };

    private static readonly ParticleStyle Cream = new()
    {
        Shape = ParticleShape.Puff, Burst = 130, Life = new(0.8f, 1.9f), Speed = new(2, 8), Spread = 100, Drag = 1.4f, Pull = new Vector3(0, -7, 0), Size = new(0.22f, 0.1f),
        Start = Color.Hex("#fff6e8"), End = Color.Hex("#ffb3c7").WithAlpha(0.2f),
    };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var neighbour = scene.AddActor("Neighbour", Host, Cake);
        var (wide, near) = (scene.AddView(new Vector3(2.4f, 2, -9.9f), Look), scene.AddView(new Vector3(5.2f, 1.55f, -10.9f), Look));
        var look = scene.AddView(wide.Position, wide.Position + wide.Forward);
        var cutscene = new Cutscene("BirthdayIntro", 6)
            .Shown(0, 6, neighbour)
            .Clip(0, neighbour, "Happy")
            .Clip(3.6f, neighbour, "Greed")
            .Cue(0.4f, () => speakers?.Play("BathSong", Host))
            .Shot(0, look, fieldOfView: 54)
            .Move(look, Ease.InOutSine, (0, wide), (4.4f, near))
            .Cue(4, () => speakers?.Play("NeighborChuckle", Host));
        return scene.Create("BirthdayIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true });
    }

    /// <summary>He blows. It blows back.</summary>
    public static BaseCinematic MakeAWish(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var cake = scene.Require(BirthdayPlaces.Cake);
        var neighbour = scene.AddActor("Neighbour", Host, Cake);
        var (far, near) = (scene.AddView(new Vector3(-0.6f, 4.6f, 4.4f), Look), scene.AddView(new Vector3(5.1f, 1.6f, -10.3f), Look));
        var look = scene.AddView(far.Position, far.Position + far.Forward);
        var after = scene.AddView(new Vector3(7.7f, 1.55f, -11.9f), Host + new Vector3(0, 1.25f, 0));
        var top = scene.AddView(cake.Position + new Vector3(0, 0.6f, 0), cake.Position + Vector3.UnitZ);
        var (fuses, blast, cream) = (top.AddFire(Fuses), top.AddBlast(), top.AddFire(Cream));
        var cutscene = new Cutscene("BirthdayMakeAWish", 11)
            .Shown(0, 11, neighbour)
            .Shot(0, look, fieldOfView: 40)
            .Move(look, Ease.InOutCubic, (0, far), (0.7f, far), (2.4f, near))
            .Clip(0, neighbour, "Happy")
            .Cue(0.6f, () => speakers?.Play("BathSong", Host))
            .Cue(2.6f, fuses.Play, Bang, fuses.Stop)
            .Cue(2.6f, () => speakers?.Play("GasHiss", Cake))
            .Clip(3.4f, neighbour, "Wonder")
            .Cue(3.5f, () => speakers?.Play("NeighborWonder", Host))
            .Cue(Bang, blast)
            .Cue(Bang, cream.Play)
            .Cue(Bang, () =>
            {
                speakers?.Play("ExplosiveBomb", Cake);
                cake.Active = false;
                // Icing, from head to boots.
                (neighbour.Look().Highlight, neighbour.Look().Saturation) = (Color.Hex("#fff1e0").WithAlpha(0.9f), 0.2f);
            })
            .Clip(Bang, neighbour, "Stunned")
            .Shot(7.2f, after, fieldOfView: 50)
            .Clip(8, neighbour, "GiveUp")
            .Cue(8.2f, () => speakers?.Play("NeighborLost", Host));
        for (var i = 0; i < 3; i++)
        {
            // The guests leave early.
            var guest = scene.Require($"Guest{i + 1}");
            var away = (guest.Position - Cake) with { Y = 0 };
            var (sits, flies, gone) = (scene.Create("View"), scene.Create("View"), scene.Create("View"));
            sits.Place(guest.Position, guest.Rotation);
            flies.Place(guest.Position + (away * 1.2f) + new Vector3(0, 3.2f + i, 0), Turn.Euler(150, 40, 0) * guest.Rotation);
            gone.Place(guest.Position + (away * 2.6f) + new Vector3(0, 9 + (2 * i), 0), Turn.Euler(290, 90, 0) * guest.Rotation);
            cutscene.Move(guest, Ease.Linear, (0, sits), (Bang, sits), (Bang + 0.5f, flies), (Bang + 1.4f, gone));
        }

        return scene.Create("BirthdayMakeAWish").Add(new BaseCinematic(cutscene) { EndsOpen = true });
    }
}
