/*
 * Builds the films before and after the fireworks mission: the neighbour asleep, then the
 * neighbour caught between rockets and a garden hose. Both put an actor in place, add shots and
 * hang clips and sounds on them at times counted from the start of the film. Shower depends on the
 * FireworksShow that FireworksMission.Furnish adds to Sky.
 */
using System.Numerics;
using Engine.Rendering;
using GoldenApples.Chapters;
using static GoldenApples.Levels.Missions.Fireworks.FireworksPlaces;

namespace GoldenApples.Levels.Missions.Fireworks;

/// <summary>A quiet night, and what is left of it.</summary>
internal static class FireworksCinematics
{
    private static readonly ParticleStyle Jet = new()
    {
        Shape = ParticleShape.Drop, Rate = 220, Loops = true, Life = new Vector2(0.5f, 0.8f), Speed = new Vector2(7.5f, 9), Spread = 9, Pull = new Vector3(0, -9, 0),
        Size = new Vector2(0.09f, 0.05f), Start = new Color(0.8f, 0.93f, 1, 0.9f),
    };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "FireworksIntro", 6.5f);
        var neighbour = film.Actor("Neighbour", BedSpot);
        film.Shot(0, NightView, of: Town.TownPlaces.FrontDoor)
            .Ride(0, 3, NightNearView)
            .Say(0.6f, neighbour, "NeighborSnore");
        // His clip starts at 0, not at 3.2, so he is already asleep when the cut comes.
        film.Shot(3.2f, BedView, of: neighbour)
            .Clip(0, neighbour, "Asleep").Say(3.6f, neighbour, "NeighborSnore");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true });
    }

    /// <summary>Fireworks above, water from the side, and a man in the middle who had asked for silence.</summary>
    public static BaseCinematic Shower(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "FireworksShower", 11);
        var neighbour = film.Actor("Neighbour", ComesOut);
        // Start does nothing while a show is still running, so one begun by the Light quest simply
        // goes on.
        film.Shot(0, SkyView, of: Sky)
            .Cue(0, film.Find(Sky).Require<FireworksShow>().Start);
        // Arrival at 5.4 ends the run and begins the anger; the 1.5 s gasp from 7.5 leads straight
        // into giving up at 9. The jet runs from 7 for 4 seconds, up to the film's end at 11.
        film.Shot(4, ShowerView, of: neighbour)
            .Walk(neighbour, (4, ComesOut), (5.4f, ShowerSpot))
            .Clip(4, neighbour, "Run").Say(4.1f, neighbour, "NeighborAngryRuk")
            .Clip(5.4f, neighbour, "Angry")
            .Burn(7, film.Find(Hose).AddFire(Jet), 4).Say(7, neighbour, "FallWater")
            .Clip(7.5f, neighbour, "Gasp", 1.5f)
            .Clip(9, neighbour, "GiveUp").Say(9, neighbour, "NeighborLost");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true });
    }
}
