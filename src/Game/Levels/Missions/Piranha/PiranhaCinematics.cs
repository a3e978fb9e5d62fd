/*
 * Builds the two cutscenes of Mission_3_1, which PiranhaMission hands over as its intro and
 * success cinematics. Each method opens a Film of a fixed length, casts the neighbour and the
 * fish, lays out camera shots with clips, walks and sounds, and returns the finished cinematic.
 * All times are seconds from the start of the film, not of the shot, so moving one cue means
 * checking those that meet it. Both need PiranhaRounds on the fish, which PiranhaMission.Furnish
 * puts there.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Chapters;
using static GoldenApples.Levels.Missions.Piranha.PiranhaPlaces;

namespace GoldenApples.Levels.Missions.Piranha;

/// <summary>A man, his pool, and the end of a beautiful silence.</summary>
internal static class PiranhaCinematics
{
    /// <summary>
    /// It loops, so its length comes from the Burn call that uses it. The downward Pull brings the
    /// drops back to the water.
    /// </summary>
    private static readonly ParticleStyle Foam = new()
    {
        Shape = ParticleShape.Drop, Rate = 130, Loops = true, Life = new Vector2(0.4f, 0.9f), Speed = new Vector2(1.5f, 4.5f), Spread = 55, Pull = new Vector3(0, -9, 0),
        Room = new Vector3(0.9f, 0, 0.9f), Size = new Vector2(0.12f, 0.05f), Start = new Color(0.85f, 0.95f, 1, 0.95f),
    };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "PiranhaIntro", 8);
        var neighbour = film.Actor("Neighbour", BatherEdge, to: 5.2f);
        // The clips join end to end: 1.6 + 1.5 = 3.1, where Swim begins.
        film.Shot(0, BatherView, of: neighbour)
            .Clip(0, neighbour, "Happy", 1.6f).Say(0.2f, neighbour, "NeighborChuckle")
            .Clip(1.6f, neighbour, "JumpIntoPool", 1.5f)
            .Walk(neighbour, (1.8f, BatherEdge), (2.6f, BatherDives), (5.2f, BatherFloats)).Say(2.5f, neighbour, "Splash")
            .Clip(3.1f, neighbour, "Swim").Say(3.4f, neighbour, "BathSong");
        // Show sets the fish's round to 2.5 of 3, where its leap begins. Half a round takes 1.8 s,
        // so cued at 5.6 it lands at about 7.4, beside the splash at 7.3.
        var fish = film.Find(PiranhaPlaces.Piranha);
        film.Shot(5.2f, PondView, of: fish)
            .Cue(5.6f, fish.Require<PiranhaRounds>().Show).Say(5.7f, fish, "WaterBall").Say(7.3f, fish, "Splash");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true });
    }

    /// <summary>He goes in alone and comes out in company.</summary>
    public static BaseCinematic Company(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "PiranhaCompany", 13);
        var (neighbour, fish) = (film.Actor("Neighbour", BatherEdge), film.Find(PiranhaPlaces.Piranha));
        // PiranhaRounds writes the fish's position and rotation in its Frame, which would fight
        // the Move keys below.
        fish.Require<PiranhaRounds>().Enabled = false;
        film.Cutscene.Shown(0, 13, fish);

        film.Shot(0, CompanyView, of: neighbour)
            .Clip(0, neighbour, "Happy", 1.2f)
            .Clip(1.2f, neighbour, "JumpIntoPool", 1.5f)
            .Walk(neighbour, (1.4f, BatherEdge), (2.2f, BatherDives), (5.4f, BatherFloats)).Say(2.1f, neighbour, "Splash")
            .Clip(2.7f, neighbour, "Swim").Say(2.9f, neighbour, "BathSong");
        // The fish sets out at 3.2, before the cut, so it is already under way when seen. Bite,
        // shock, foam and cry share second 6 and have to move together.
        film.Shot(4, BiteView, of: fish)
            .Move(fish, (3.2f, FishLurks), (4.8f, FishTurns), (6, FishBites))
            .Clip(6, neighbour, "Electrocuted", 1.6f).Say(6, neighbour, "NeighborAngryRuk")
            .Burn(6, film.Find(FoamSpot).AddFire(Foam), 1.6f).Say(6.2f, FoamSpot, "Splash");
        // BatherRises stands twice to hold him there from 7.5 to 7.8. Jump ends at 8.5, where Run
        // starts, and Run ends at 10.2, where he stops and gives up.
        film.Shot(7.5f, BatherRunsView, of: neighbour)
            .Walk(neighbour, (7.5f, BatherRises), (7.8f, BatherRises), (8.5f, BatherLands), (9.5f, BatherRuns), (10.2f, BatherStops))
            // Where it has bitten, it stays.
            .Move(fish, (7.5f, film.On(neighbour, new(0, 0.86f, -0.42f), Turn.Euler(-25, 0, 0))))
            .Clip(7.7f, neighbour, "Jump", 0.8f).Say(7.6f, neighbour, "Splash")
            .Clip(8.5f, neighbour, "Run", 1.7f).Say(8.5f, neighbour, "NeighborNotice")
            .Clip(10.2f, neighbour, "GiveUp").Say(10.4f, neighbour, "NeighborLost");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true });
    }
}
