/*
 * Builds the two cutscenes around the neighbour's spoiled meal. Intro shows him cooking and then
 * the vending machine; Occupied follows him from the spoon to the bathroom and on to the bushes.
 * Each fills a Film with shots whose times count from the start of the film, and returns it as a
 * cinematic.
 */
using Engine.Rendering;
using GoldenApples.Chapters;
using static GoldenApples.Levels.Missions.Purge.PurgePlaces;

namespace GoldenApples.Levels.Missions.Purge;

/// <summary>One spoon, one look, and a door that leads to a fountain.</summary>
internal static class PurgeCinematics
{
    /// <summary>
    /// A changed copy, so FilmFire.Smoke itself stays as it is. It fades out as its end colour has
    /// no opacity.
    /// </summary>
    private static readonly ParticleStyle Smell = FilmFire.Smoke with { Start = Color.Hex("#a4d65e").WithAlpha(0.75f), End = Color.Hex("#7a9a3a").WithAlpha(0), Rate = 30 };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "PurgeIntro", 6.4f);
        var neighbour = film.Actor("Neighbour", EaterSpot);
        // The ride ends at 3.8, just before the cut at 4.
        film.Shot(0, KitchenView, of: neighbour)
            .Ride(0, 3.8f, KitchenNearView)
            .Clip(0, neighbour, "Cook").Say(0.2f, neighbour, "NeighborMumble").Say(0.5f, Soup, "PotBubble");
        film.Shot(4, AutomatView, of: Automat)
            .Say(4.1f, Automat, "VendingMachine");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true });
    }

    /// <summary>The bathroom is out of order. The bushes aren't.</summary>
    public static BaseCinematic Occupied(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "PurgeOccupied", 12);
        var neighbour = film.Actor("Neighbour", EaterSpot);
        film.Shot(0, SpoonView, of: neighbour)
            .Clip(0, neighbour, "Cook").Say(0.2f, neighbour, "NeighborMumble")
            .Clip(2, neighbour, "Wonder").Say(2, neighbour, "PotBubble")
            .Clip(3.6f, neighbour, "Gasp").Say(3.6f, neighbour, "NeighborNotice")
            .Cue(3.7f, neighbour.AddFire(Smell, new(0, 0.75f, -0.3f)).Play);
        // The fountain is cued at 4.4, a moment before the cut at 4.5, so it is already running
        // when the bathroom comes into view.
        film.Shot(4.5f, BathView, of: neighbour)
            .Cue(4.4f, film.Find(Geyser).AddFire(PurgeMission.Fountain).Play).Say(4.5f, Geyser, "FallWater")
            .Walk(neighbour, (4.5f, BathDoor), (5.1f, BathSpot))
            .Clip(4.5f, neighbour, "Run")
            .Clip(5.1f, neighbour, "Disbelief").Say(5.4f, neighbour, "NeighborLost");
        // Run lasts until 9.9, when he reaches BushesSpot and GiveUp takes over; the walk's last
        // key and that clip have to move together.
        film.Shot(7.5f, BushesView, of: neighbour)
            .Walk(neighbour, (7.5f, BushesDoor), (8.3f, BushesBend), (9.9f, BushesSpot))
            .Clip(7.5f, neighbour, "Run").Say(7.6f, neighbour, "NeighborAngryRuk")
            .Clip(9.9f, neighbour, "GiveUp").Say(10.2f, neighbour, "GreenPoof");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true });
    }
}
