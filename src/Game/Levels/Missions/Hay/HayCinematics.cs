/*
 * Builds the opening and closing films of the hay mission on one time line each. The opening films
 * the cow that already stands in the scene, while the closing one brings its own actors and a
 * prop. Both return a cinematic wrapped around the finished cutscene.
 */
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using static GoldenApples.Levels.Missions.Hay.HayPlaces;

namespace GoldenApples.Levels.Missions.Hay;

/// <summary>A traffic jam with horns, and the longest slide of the year.</summary>
internal static class HayCinematics
{
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "HayIntro", 6);
        var cow = film.Find(nameof(Cow));
        film.Shot(0, JamView, of: cow)
            .Ride(0, 3.4f, JamNearView)
            .Say(1.4f, cow, "CowMoo");
        film.Shot(3.9f, BaleView, of: BaleOfPiter)
            .Say(4.1f, cow, "CowMoo");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true });
    }

    /// <summary>One step out of the back door, and the next one is in the pool.</summary>
    public static BaseCinematic Slip(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "HaySlip", 10);
        var (neighbour, cow) = (film.Actor("Neighbour", SlipDoor), film.Actor("Cow", CowWatches, from: 5));
        film.Prop("CowDung", SlipStep, to: 2.9f);
        // One walk runs through all three shots, so it belongs to the film and not to a shot. He
        // reaches SlipStep at 2.8, just as Grabbed starts, and the dung prop goes at 2.9, right
        // under his foot.
        film.Walk(neighbour, (1.9f, SlipDoor), (2.8f, SlipStep), (3.5f, SlipBend), (4.5f, SlipPath), (5.5f, SlipEdge), (6.1f, SlipWater));

        film.Shot(0, SlipView, of: neighbour)
            .Clip(0, neighbour, "Yawn").Say(0.1f, neighbour, "NeighborYawn")
            .Clip(1.9f, neighbour, "Walk").Say(2.8f, neighbour, "StickyHit")
            .Clip(2.8f, neighbour, "Grabbed").Say(2.9f, neighbour, "NeighborNotice");
        film.Shot(3.4f, SlideView, of: neighbour);
        film.Shot(5.1f, SplashView, of: cow)
            .Say(6, neighbour, "Splash")
            .Clip(6.2f, neighbour, "GiveUp")
            .Clip(5, cow, "Idle")
            .Clip(7.6f, cow, "Happy").Say(7.6f, cow, "CowMoo");
        // The scene's own cow is hidden, or there would be two once the actor appears at 5.
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true, ObjectsToHide = [film.Find(nameof(Cow))] });
    }
}
