/*
 * Builds the opening and the success film of the barbecue mission. Both put the neighbour at
 * CookSpot and chain shots, clips, sounds and fires by their time from the start of the film, not
 * of the shot, so moving one shot means moving all that belongs to it.
 */
using GoldenApples.Chapters;
using static GoldenApples.Levels.Missions.Barbecue.BarbecuePlaces;

namespace GoldenApples.Levels.Missions.Barbecue;

/// <summary>A man, his grill, and a sauce that bites back.</summary>
internal static class BarbecueCinematics
{
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BarbecueIntro", 6.5f);
        var neighbour = film.Actor("Neighbour", CookSpot);
        film.Shot(0, GrillView, of: neighbour)
            .Clip(0, neighbour, "Grill").Say(0, GrillTop, "GrillSizzle").Say(0.4f, neighbour, "NeighborMumble");
        film.Shot(3.8f, SauceView, of: Sauce);
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true });
    }

    /// <summary>One more drop of sauce, and the shortest way into the pool.</summary>
    public static BaseCinematic WellDone(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BarbecueWellDone", 11);
        var neighbour = film.Actor("Neighbour", CookSpot);
        var grill = film.Find(GrillTop);
        // Both are added to the neighbour and not to a place, so that they go along when he runs.
        // The flames start at 3 and burn for 5, until 8, just when he reaches PoolSwim.
        var (trousers, smoke) = (neighbour.AddFire(FilmFire.Flames, new(0, 0.9f, -0.25f)), neighbour.AddFire(FilmFire.Smoke, new(0, 1.1f, -0.25f)));

        film.Shot(0, BlastView, of: neighbour)
            .Clip(0, neighbour, "Grill").Say(0, neighbour, "NeighborMumble")
            .Burn(1.4f, grill.AddFire(FilmFire.Flames), 3).Say(1.4f, grill, "GrillSizzle")
            .Cue(2.6f, grill.AddBlast()).Say(2.6f, grill, "ExplosiveBomb")
            .Clip(2.7f, neighbour, "Gasp")
            .Burn(3, trousers, 5).Cue(3, smoke.Play);
        // The jump begins at 7.2, when he is at PoolEdge, and the path needs the 0.8 up to
        // PoolSwim at 8. Change these times together.
        film.Shot(4.6f, LawnView, of: neighbour)
            .Clip(4.6f, neighbour, "Run").Say(4.7f, neighbour, "NeighborNotice")
            .Walk(neighbour, (4.6f, LawnRun), (7.2f, PoolEdge), (8, PoolSwim))
            .Clip(7.2f, neighbour, "Jump", 0.8f).Say(7.8f, neighbour, "Splash");
        // He begins to give up at 8, a little before this shot at 8.3, so he is already at it when
        // the picture changes.
        film.Shot(8.3f, PoolView, of: neighbour)
            .Clip(8, neighbour, "GiveUp").Say(8.8f, neighbour, "NeighborLost");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true });
    }
}
