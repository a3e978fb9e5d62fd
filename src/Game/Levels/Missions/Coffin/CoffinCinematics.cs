/*
 * Builds the opening and closing films of the coffin mission. In the closing one the neighbour
 * sleeps in the real coffin, which floats up, breaks through the barn roof and crosses in front of
 * the moon. Just the coffin is moved, and he rides on it. Its way is given as timed places for
 * each shot, the last of them computed from the light's direction instead of read from the model.
 * Glow is public, so it can be used outside these films too.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Chapters;
using static GoldenApples.Levels.Missions.Coffin.CoffinPlaces;

namespace GoldenApples.Levels.Missions.Coffin;

/// <summary>He lies down like a count and goes up like a rocket.</summary>
internal static class CoffinCinematics
{
    /// <summary>What shines up from the bottom of the pool, and out of the coffin.</summary>
    public static readonly ParticleStyle Glow = new()
    {
        Shape = ParticleShape.Soft, Rate = 60, Loops = true, Life = new(0.5f, 1.1f), Speed = new(1, 2.6f), Spread = 25, Room = new Vector3(0.5f, 0, 1.5f),
        Size = new(0.35f, 0.05f), Start = Color.Hex("#b8ff9a"), End = Color.Hex("#3fdc5a").WithAlpha(0), Shines = true,
    };

    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "CoffinIntro", 7);
        var neighbour = film.Actor("Neighbour", CountSpot);
        // The ride ends at 5 and the view then holds for 2 more, while he yawns from 3.6 on.
        film.Shot(0, CryptView, of: neighbour)
            .Ride(0, 5, CryptNearView)
            .Clip(0, neighbour, "Greed", 3.6f).Say(0.3f, neighbour, "NeighborChuckle")
            .Clip(3.6f, neighbour, "Yawn").Say(3.7f, neighbour, "NeighborYawn");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true });
    }

    /// <summary>Count down.</summary>
    public static BaseCinematic LiftOff(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "CoffinLiftOff", 12.5f);
        // The class name is needed: inside this namespace a bare Coffin would mean the namespace
        // Coffin.
        var coffin = film.Find(CoffinPlaces.Coffin);
        var neighbour = film.Actor("Neighbour");
        // Lays him 0.16 above the coffin's origin and ties him to it, so the moves below need no
        // counterpart for him.
        film.Put(neighbour, on: coffin, new(0, 0.16f, 0));

        film.Shot(0, LiftView, of: neighbour)
            .Clip(0, neighbour, "Asleep", 7).Say(0.3f, neighbour, "NeighborSnore")
            .Cue(1.8f, coffin.AddFire(Glow).Play).Say(1.8f, coffin, "GravityGunGrab").Say(3.4f, coffin, "UfoHum")
            .Move(coffin, (2.2f, CoffinStands), (4.6f, CoffinFloats));
        // The coffin jumps to the roof with the cut at 5. The same place at 5 and 5.8 holds it
        // still, and the blast at 5.7 goes off just before it shoots out.
        film.Shot(5, BarnView, of: coffin)
            .Move(coffin, (5, CoffinInRoof), (5.8f, CoffinInRoof), (8.2f, CoffinOverBarn))
            .Cue(5.7f, film.Find(BarnRidge).AddBlast()).Say(5.7f, BarnRidge, "ExplosiveBomb")
            .Clip(7, neighbour, "Sit");

        // Past the moon, wherever it stands.
        var moon = film.Scene.Runtime.Single<Stage>().Atmosphere.SunDirection * 17;
        // A sideways step of 9, level and square to the moon's direction, plus 1.6 upwards. With
        // the moon at (0, 0, 17) it is (9, 1.6, 0), so the coffin flies from (-9, -1.6, 17) to (9,
        // 1.6, 17) and passes the moon halfway. The direction must not be straight up or down,
        // where the cross product is zero and gives no side.
        var aside = (Vector3.Normalize(Vector3.Cross(Vector3.UnitY, moon)) * 9) + new Vector3(0, 1.6f, 0);
        // Leaves out the climb, so the coffin points along its way but stays level.
        var along = Turn.LookAlong(aside with { Y = 0 });
        // The camera stands at MoonSpot and looks towards the moon, and the coffin's way is
        // measured from the same spot; that is what keeps the two in line.
        film.Shot(8.2f, film.ViewBeside(MoonSpot, default, moon, 38), of: coffin)
            .Move(coffin, (8.2f, film.Beside(MoonSpot, moon - aside, along)), (12.5f, film.Beside(MoonSpot, moon + aside, along)))
            .Say(8.6f, neighbour, "NeighborLost");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true });
    }
}
