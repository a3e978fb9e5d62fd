/*
 * Builds the films around the crab race: Intro before it, Retreat after a win and Dance after a
 * loss. Intro films the live kart, while the other two place a kart prop at KartSpot and hide the
 * race through Race. March lays out the rows of crabs for Intro and Retreat, and Dance moves its
 * own ring of them. Times of shots, clips and sounds count from the start of the film, not of the
 * shot.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Chapters;
using GoldenApples.Racing;
using static GoldenApples.Levels.Missions.Crabs.CrabsPlaces;

namespace GoldenApples.Levels.Missions.Crabs;

/// <summary>They come in numbers, and leave flat. Or not.</summary>
internal static class CrabsCinematics
{
    /// <summary>
    /// Mission_1_4 keeps its own constant of the same value for the crabs on the track; change
    /// both, or crabs change size between film and race.
    /// </summary>
    private const float CrabSize = 1.3f;

    private static readonly ParticleStyle Smoke = new()
    {
        Shape = ParticleShape.Puff, Rate = 9, Loops = true, Life = new Vector2(1.4f, 2.2f), Speed = new Vector2(0.5f, 1.1f), Spread = 14,
        Size = new Vector2(0.2f, 0.9f), Start = new Color(0.22f, 0.2f, 0.22f, 0.7f), End = new Color(0.4f, 0.4f, 0.42f, 0),
    };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "CrabsIntro", 6.4f);
        // This is the kart built for the race, so a VehicleView has to be in the scene by now:
        // First throws if there is none.
        var kart = film.Scene.OfType<VehicleView>().First().Object;
        var townsman = film.Actor("MrCao", GaspSpot, to: 2.9f);
        var first = March(film, MarchStart, 7, inRow: 3, 2.9f, metres: 11);

        film.Shot(0, MarchView, of: first)
            .Clip(0, townsman, "Gasp").Say(0.2f, first, "Crab").Say(1.6f, first, "Crab");
        // The ride ends on the same two offsets that MakeKart gives to CameraSmoothFollow, so the
        // race can take over from the same view.
        film.Shot(2.9f, film.ViewBeside(kart, new(-1.5f, 1.1f, 4.2f), new(0, 1, 0), 60), of: kart)
            .Say(3, kart, "TractorStart")
            .Ride(4.2f, 6.3f, film.ViewBeside(kart, new(0, 3.3f, -5.4f), new(0, 0.7f, 6), 60));
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true, EndsOpen = true });
    }

    /// <summary>The rest of them remember an appointment at the seaside.</summary>
    public static BaseCinematic Retreat(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "CrabsRetreat", 6);
        film.Prop("Kart", KartSpot);
        var boy = film.Actor("Player", film.Beside(KartSpot, new(0, 0.45f, 0)));
        var last = March(film, RetreatStart, 8, inRow: 2, 6, metres: 24);

        film.Shot(0, RetreatView, of: last).Say(0.2f, last, "Crab");
        film.Shot(3, CheerView, of: boy).Clip(0, boy, "Happy");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true, ObjectsToHide = Race(film.Scene) });
    }

    /// <summary>They dance around what is left of the kart.</summary>
    public static BaseCinematic Dance(QuestInfrastructure infrastructure)
    {
        const int dancers = 7;
        var film = new Film(infrastructure, "CrabsDance", 5.5f);
        var kart = film.Prop("Kart", film.Beside(KartSpot, new(0, 0.28f, 0), Turn.Euler(9, 70, 24)));
        var boy = film.Actor("Player", LoserSpot);
        for (var i = 0; i < dancers; i++)
        {
            var crab = film.Prop("Crab");
            crab.LocalScale = new Vector3(CrabSize);
            // Twelve keys half a second apart run from 0 to 5.5 s, the length of the film. Dancers
            // start a seventh of a turn apart and move on by 0.045 turns a step, about half a turn
            // by the end, hopping 0.35 up on odd steps.
            film.Move(crab, [.. Enumerable.Range(0, 12).Select(step =>
            {
                var (sin, cos) = MathF.SinCos(((i / (float)dancers) + (step * 0.045f)) * MathF.Tau);
                return (step * 0.5f, (Place)film.Beside(KartSpot, new(sin * 2, step % 2 * 0.35f, cos * 2.4f), Turn.LookAlong(new Vector3(-cos * 2.4f, 0, sin * 2))));
            })]);
        }

        film.Shot(0, DanceView, of: boy)
            .Clip(0, boy, "Sad").Say(0.2f, kart, "Crab").Say(2.2f, kart, "Crab")
            .Cue(0, film.Beside(kart, new(0, 0.6f, 0), Quaternion.Identity).AddFire(Smoke).Play);
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true, ObjectsToHide = Race(film.Scene) });
    }

    private static IReadOnlyList<SceneObject> Race(Scene scene) => [scene.OfType<RacingHolder>().First().Object];

    /// <summary>Crabs waddle along the street in rows.</summary>
    /// <returns>One from their middle.</returns>
    private static SceneObject March(Film film, string start, int count, int inRow, float seconds, float metres)
    {
        const int steps = 12;
        var heading = film.Find(start).Rotation;
        SceneObject[] crabs = [.. Enumerable.Range(0, count).Select(i =>
        {
            var crab = film.Prop("Crab", to: seconds);
            crab.LocalScale = new Vector3(CrabSize);
            // The minus belongs to i, and integer division cuts towards zero, so later rows fall
            // behind the first: with three in a row, crab 4 gets x = 2.4 + 0.6 = 3 and z = -1 *
            // 2.2 = -2.2.
            var place = new Vector3((i % inRow * 2.4f) + (i / inRow * 0.6f), 0, -i / inRow * 2.2f);
            // Thirteen keys, as both ends count: for 2.9 s and 11 m, step 6 falls at 1.45 s and
            // 5.5 m. The yaw flips between 17 and -17 to make the waddle.
            film.Walk(crab, [.. Enumerable.Range(0, steps + 1).Select(step => (
                seconds * step / steps, (Place)film.Beside(start, place + new Vector3(0, 0, metres * step / steps), heading * Turn.Yaw(step % 2 == 0 ? 17 : -17))))]);
            return crab;
        })];
        return crabs[count / 2];
    }
}
