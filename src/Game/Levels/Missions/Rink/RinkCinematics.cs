/*
 * Builds two films for the rink mission, the intro at the stove and the neighbour's fall on the
 * ice. Each method casts him, lays views, clips and sounds on a timeline in seconds, and wraps the
 * result in a BaseCinematic. Skater also changes the level itself, through the kitchen door and
 * its Ending.
 */
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using GoldenApples.World;
using static GoldenApples.Levels.Missions.Rink.RinkPlaces;

namespace GoldenApples.Levels.Missions.Rink;

/// <summary>A warm kitchen, and what becomes of it.</summary>
internal static class RinkCinematics
{
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "RinkIntro", 6);
        var neighbour = film.Actor("Neighbour", StoveSpot);
        film.Shot(0, StoveView, of: neighbour)
            .Clip(0, neighbour, "Cook").Say(0.2f, neighbour, "NeighborMumble")
            .Ride(2.6f, 4.4f, CeilingView, of: RinkPlaces.Sprinkler);
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true });
    }

    /// <summary>He comes to see what is so cold, and leaves on his back.</summary>
    public static BaseCinematic Skater(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "RinkSkater", 6);
        var neighbour = film.Actor("Neighbour", SkaterDoor);
        film.Find(Town.TownPlaces.KitchenDoor).Require<DoorBase>().Open();
        // Walk and clips share their times: he runs until 1.2, \"Grabbed\" lasts 2.2 from there,
        // and 1.2 + 2.2 = 3.4 is when he arrives and lies stunned. Move one and the others must
        // follow.
        film.Shot(0, SkaterView, of: neighbour)
            .Walk(neighbour, (0, SkaterDoor), (1.2f, SkaterSlips), (1.7f, SkaterFalls), (3.4f, SkaterEnds))
            .Clip(0, neighbour, "Run", 1.2f).Say(0.1f, neighbour, "NeighborNotice")
            .Clip(1.2f, neighbour, "Grabbed", 2.2f).Say(1.2f, neighbour, "SlowDown")
            .Clip(3.4f, neighbour, "Stunned").Say(3.4f, neighbour, "HitObstacle").Say(3.6f, neighbour, "NeighborStunned");
        // Read while the film is built and kept for Ending, which moves him here before he slips.
        var edge = film.Find(SkaterSlips).Position;
        return film.Add(new BaseCinematic(film.Cutscene)
        {
            Ending = () =>
            {
                // There he lies. Not for long.
                Neighbor.Current?.SetPosition(edge);
                Neighbor.Current?.Slip();
            },
        });
    }
}
