/*
 * Builds the two films of the parcels mission: a saucer lands in the intro, and three parcels
 * burst into cats once all is done. Intro and Unpacked each fill one Film and hand it back as a
 * BaseCinematic. Unpacked leaves the parcels to Unpack, called once for each, and adds the
 * neighbour's part itself; both write to the same film, so their seconds must agree.
 */
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using static GoldenApples.Levels.Missions.Parcels.ParcelsPlaces;

namespace GoldenApples.Levels.Missions.Parcels;

/// <summary>What falls from the sky in the morning purrs on a doormat in the evening.</summary>
internal static class ParcelsCinematics
{
    private static readonly ParticleStyle Poof = new()
    {
        Shape = ParticleShape.Puff, Burst = 45, Life = new(0.6f, 1.5f), Speed = new(1, 4), Spread = 100, Drag = 3, Size = new(0.35f, 1.1f), Turning = 60,
        Start = Color.Hex("#7dffc4").WithAlpha(0.9f), End = Color.Hex("#c07df0").WithAlpha(0),
    };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "ParcelsIntro", 6.4f);
        var saucer = film.Find(Saucer);
        // The place where the saucer stands in the model, without any offset. It serves as the end
        // of the flight and again as the resting place in Ending.
        var road = film.Beside(saucer, default);
        film.Shot(0, LandingView, of: saucer)
            .Say(0.1f, road, "NLO")
            .Move(saucer, Ease.OutCubic, (0, SaucerInSky), (2.8f, road)).Say(2.7f, saucer, "KnockMetal");
        film.Shot(3.9f, ParcelsView, of: ForBrancyCrate)
            .Say(4.3f, saucer, "KnockCarton").Say(5.1f, saucer, "CatMeow");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true, Ending = () => saucer.Place(road.Position, road.Rotation) });
    }

    /// <summary>Three parcels, one man, and no air holes.</summary>
    public static BaseCinematic Unpacked(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "ParcelsUnpacked", 10);
        var neighbour = film.Actor("Neighbour", DoorSpot);
        // The number becomes part of the markers' names, such as Parcel1, CatBorn1 and CatHunts1.
        // A fourth parcel would need a fourth of each in the model.
        for (var i = 1; i <= 3; i++)
        {
            Unpack(film, i);
        }

        film.Shot(0, UnpackView, of: neighbour)
            .Clip(0, neighbour, "Wonder").Say(0.2f, neighbour, "NeighborWonder")
            .Clip(2.4f, neighbour, "Greed")
            .Clip(3.4f, neighbour, "Gasp").Say(3.5f, neighbour, "NeighborNotice");
        // He starts running at 5, half a second before the picture changes, so this view finds him
        // already on his way.
        film.Shot(5.5f, CaughtView, of: neighbour)
            .Walk(neighbour, (5, DoorSpot), (5.8f, DoorSteps), (7.6f, CaughtSpot))
            .Clip(5, neighbour, "Run")
            .Clip(7.6f, neighbour, "GiveUp").Say(8, neighbour, "NeighborLost").Say(8.6f, neighbour, "CatPurr");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true });
    }

    /// <summary>A parcel hops twice, then bursts, and what was in it is curious about its new home.</summary>
    private static void Unpack(Film film, int i)
    {
        // Each parcel starts a little after the one before. The first shakes at 0.5 and bursts at
        // 3.3, the third shakes at 1.4 and bursts at 4. The last hop ends 1.55 after the first
        // shake, thus at 2.95 for the third, well before it bursts.
        var (shakes, bursts) = (0.05f + (i * 0.45f), 2.95f + (i * 0.35f));
        var (lies, hops) = (film.Find($"Parcel{i}"), film.Beside($"Parcel{i}", new(0, 0.22f, 0), film.Find($"Parcel{i}").Rotation * Turn.Euler(-6, 20, 0)));
        // The box is there until the burst and the cat from the burst on, so the two never show
        // together, and the puff covers the exchange.
        var (box, cat) = (film.Prop("AlienParcel", lies, to: bursts), film.Actor("AlienCat", $"CatBorn{i}", from: bursts));
        // The first cat sets off at 5.8 and the third at 6.1, but all reach their hunting places
        // at 8.3, when they sit.
        film.Move(box, Ease.OutSine, (shakes, lies), (shakes + 0.12f, hops), (shakes + 0.25f, lies), (shakes + 1.3f, lies), (shakes + 1.42f, hops), (shakes + 1.55f, lies))
            .Say(shakes + 0.25f, box, "KnockCarton")
            .Cue(bursts, film.Beside(box, new(0, 0.2f, 0)).AddFire(Poof).Play).Say(bursts, box, "GreenPoof")
            .Clip(bursts, cat, "Meow").Say(bursts + 0.3f, cat, "CatMeow")
            .Walk(cat, (5.65f + (i * 0.15f), $"CatBorn{i}"), (6.35f + (i * 0.15f), $"CatLeaves{i}"), (8.3f, $"CatHunts{i}"))
            .Clip(5.6f, cat, "Pounce")
            .Clip(8.3f, cat, "Sit");
    }
}
