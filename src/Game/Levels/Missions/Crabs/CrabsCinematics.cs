using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Racing;

namespace GoldenApples.Levels.Missions.Crabs;

/// <summary>They come in numbers, and leave flat. Or not.</summary>
internal static class CrabsCinematics
{
    private const float CrabSize = 1.3f;

    private static readonly Vector3 Kart = new(-22, -0.1f, 0), East = Vector3.UnitX;

    private static readonly ParticleStyle Smoke = new()
    {
        Shape = ParticleShape.Puff, Rate = 9, Loops = true, Life = new Vector2(1.4f, 2.2f), Speed = new Vector2(0.5f, 1.1f), Spread = 14,
        Size = new Vector2(0.2f, 0.9f), Start = new Color(0.22f, 0.2f, 0.22f, 0.7f), End = new Color(0.4f, 0.4f, 0.42f, 0),
    };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 start = scene.OfType<VehicleView>().First().Object.Position, low = new(4, 0.55f, 0.3f);
        var cutscene = new Cutscene("CrabsIntro", 6.4f);
        for (var i = 0; i < 7; i++)
        {
            Vector3 begin = new(17 + (i / 3 * 2.4f), -0.1f, -2.4f + (i % 3 * 2.3f) + (i / 3 * 0.7f)), to = begin with { X = begin.X - 11 };
            March(scene, cutscene, 2.9f, begin, to, -East);
        }

        var townsman = scene.AddActor("MrCao", new Vector3(10.5f, 0.05f, 5.2f), new Vector3(10, 0, 0));
        var (face, behind) = (scene.AddView(start + new Vector3(4.2f, 1.1f, 1.5f), start + new Vector3(0, 1, 0)), scene.AddView(start + new Vector3(-5.4f, 3.3f, 0), start + new Vector3(6, 0.7f, 0)));
        var kart = scene.AddView(face.Position, face.Position + face.Forward);
        cutscene
            .Shown(0, 2.9f, townsman)
            .Clip(0, townsman, "Gasp")
            .Shot(0, scene.AddView(low, low + new Vector3(6, 0.15f, 0)), fieldOfView: 58)
            .Cue(0.2f, () => speakers?.Play("Crab", low))
            .Cue(1.6f, () => speakers?.Play("Crab", low))
            .Shot(2.9f, kart, fieldOfView: 60)
            .Cue(3, () => speakers?.Play("TractorStart", start))
            .Move(kart, Ease.InOutSine, (0, face), (4.2f, face), (6.3f, behind));
        return scene.Create("CrabsIntro").Add(new BaseCinematic(cutscene) { BeginsDark = true, EndsOpen = true });
    }

    /// <summary>The rest of them remember an appointment at the seaside.</summary>
    public static BaseCinematic Retreat(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var cutscene = new Cutscene("CrabsRetreat", 6);
        for (var i = 0; i < 8; i++)
        {
            Vector3 begin = new(-16 + (i / 2 * 1.9f), -0.1f, -1.7f + (i % 2 * 3) + (i / 2 * 0.4f));
            March(scene, cutscene, 6, begin, begin + (East * 24), East);
        }

        var (kart, boy) = (scene.AddProp("Kart", Kart), scene.AddActor("Player", Kart + new Vector3(0, 0.45f, 0), Kart + East));
        kart.Rotation = Turn.LookAlong(East);
        var view = scene.AddView(Kart + new Vector3(3.4f, 1.2f, -2.9f), Kart + new Vector3(0.6f, 1.1f, 0));
        var away = scene.AddView(Kart + new Vector3(-4.5f, 2.6f, 1.2f), Kart + new Vector3(10, 0.2f, 0));
        cutscene
            .Shown(0, 6, kart, boy)
            .Clip(0, boy, "Happy")
            .Shot(0, away, fieldOfView: 60)
            .Cue(0.2f, () => speakers?.Play("Crab", Kart))
            .Shot(3, view, fieldOfView: 52);
        return scene.Create("CrabsRetreat").Add(new BaseCinematic(cutscene) { EndsOpen = true, ObjectsToHide = Race(scene) });
    }

    /// <summary>They dance around what is left of the kart.</summary>
    public static BaseCinematic Dance(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var speakers = scene.Runtime.Find<Speakers>();
        var cutscene = new Cutscene("CrabsDance", 5.5f);
        const int dancers = 7;
        for (var i = 0; i < dancers; i++)
        {
            var crab = AddCrab(scene, Kart);
            (float, SceneObject)[] steps =
            [
                .. Enumerable.Range(0, 12).Select(step =>
                {
                    var angle = ((i / (float)dancers) + (step * 0.045f)) * MathF.Tau;
                    var at = Kart + new Vector3(MathF.Cos(angle) * 2.4f, step % 2 * 0.35f, MathF.Sin(angle) * 2);
                    return (step * 0.5f, scene.AddView(at, Kart with { Y = at.Y }));
                }),
            ];
            cutscene.Shown(0, 5.5f, crab).Move(crab, Ease.InOutSine, steps);
        }

        var (kart, boy) = (scene.AddProp("Kart", Kart + new Vector3(0, 0.28f, 0)), scene.AddActor("Player", Kart + new Vector3(0.2f, 0.25f, 0), Kart + new Vector3(3, 0, 3)));
        kart.Rotation = Turn.Euler(9, 70, 24);
        var smoke = kart.CreateChild("Smoke");
        (smoke.LocalPosition, smoke.LocalRotation) = (new Vector3(0, 0.6f, -0.6f), Quaternion.Inverse(kart.Rotation));
        smoke.Add(new Particles(Smoke));
        cutscene
            .Shown(0, 5.5f, kart, boy)
            .Clip(0, boy, "Sad")
            .Shot(0, scene.AddView(Kart + new Vector3(4.3f, 1.9f, 4), Kart + new Vector3(0, 0.7f, 0)), fieldOfView: 54)
            .Cue(0.2f, () => speakers?.Play("Crab", Kart))
            .Cue(2.2f, () => speakers?.Play("Crab", Kart));
        return scene.Create("CrabsDance").Add(new BaseCinematic(cutscene) { EndsOpen = true, ObjectsToHide = Race(scene) });
    }

    private static IReadOnlyList<SceneObject> Race(Scene scene) => [scene.OfType<RacingHolder>().First().Object];

    private static SceneObject AddCrab(Scene scene, Vector3 at)
    {
        var crab = scene.AddProp("Crab", at);
        crab.LocalScale = new Vector3(CrabSize);
        return crab;
    }

    private static void March(Scene scene, Cutscene cutscene, float seconds, Vector3 begin, Vector3 end, Vector3 towards)
    {
        var crab = AddCrab(scene, begin);
        const int steps = 12;
        cutscene.Shown(0, seconds, crab).Move(crab, Ease.Linear, [.. Enumerable.Range(0, steps + 1).Select(step =>
        {
            var at = Vector3.Lerp(begin, end, step / (float)steps);
            return (seconds * step / steps, scene.AddView(at, at + towards + new Vector3(0, 0, step % 2 == 0 ? 0.3f : -0.3f)));
        })]);
    }
}
