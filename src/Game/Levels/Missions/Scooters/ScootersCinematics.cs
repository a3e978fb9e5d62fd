/*
 * Builds the films before and after the scooter race. Intro shows the real racers, found in the
 * scene by their views. Sinks, for a win, and Laughs, for a loss, use doubles made by Rider and
 * hide the real racers, so that nobody is seen twice. Each method lays its shots on a timeline in
 * seconds and returns a BaseCinematic.
 */
using Engine;
using Engine.Rendering;
using GoldenApples.Chapters;
using GoldenApples.Racing;
using static GoldenApples.Levels.Missions.Scooters.ScootersPlaces;

namespace GoldenApples.Levels.Missions.Scooters;

/// <summary>Two scooters, one canal.</summary>
internal static class ScootersCinematics
{
    private static readonly ParticleStyle Bubbles = new()
    {
        Shape = ParticleShape.Ring, Rate = 16, Loops = true, Life = new(0.6f, 1.2f), Speed = new(0.4f, 1.2f), Spread = 40, Room = new(1.6f, 0.1f, 1.6f),
        Size = new(0.12f, 0.4f), Start = Color.White, End = Color.Hex("#8fe0f5").WithAlpha(0),
    };

    /// <summary>Over the water in the street, to the two at the start.</summary>
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "ScootersIntro", 7);
        // First throws when nothing is found, so both racers must be in the scene before this film
        // is built.
        var (player, rival) = (film.Scene.OfType<VehicleView>().First().Object, film.Scene.OfType<HydroCycleNeighborView>().First().Object);
        film.Shot(0, CanalView, of: rival)
            .Ride(0, 3.4f, CanalNearView)
            .Say(0.2f, player, "WaterNoise");
        // The second shot takes over at 3.4 and its ride ends at 7, with the film. The last view
        // has the offsets MakeScooter gives the following camera, so the race goes on from the
        // same picture; change them together.
        film.Shot(3.4f, film.ViewBeside(rival, new(2.2f, 1.3f, 3.4f), new(0, 1, 0), 54), of: rival)
            .Say(3.6f, rival, "NeighborChuckle")
            .Ride(5, 7, film.ViewBeside(player, new(0, 3.1f, -5.8f), new(0, 0.8f, 6), 54), of: player);
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true, EndsOpen = true });
    }

    /// <summary>A scooter with a leak, and its captain.</summary>
    public static BaseCinematic Sinks(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "ScootersSink", 6);
        var (wreck, winner) = (Rider(film, "Neighbour", WreckSpot), Rider(film, "Player", WinnerComes));
        wreck.Add(new Particles(Bubbles));
        // The winner passes from 0.4 to 3.4 while the wreck goes down from 1.4 to 5.6, so the
        // sinking starts in his presence and is over before the film ends at 6.
        film.Shot(0, WreckView, of: wreck)
            .Say(0.3f, wreck, "NeighborAngryRuk")
            .Move(winner, (0.4f, WinnerComes), (3.4f, WinnerGoes)).Say(0.4f, winner, "WaterScooter")
            .Move(wreck, (1.4f, WreckSpot), (5.6f, WreckSinks));
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true, ObjectsToHide = Racers(film.Scene) });
    }

    /// <summary>A man, a medal, and a very small wave.</summary>
    public static BaseCinematic Laughs(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "ScootersLaugh", 5);
        var (first, second) = (Rider(film, "Neighbour", FirstSpot), Rider(film, "Player", SecondSpot));
        // The bubbles go to whoever lost: the player here, the neighbour in Sinks.
        second.Add(new Particles(Bubbles));
        film.Shot(0, FirstView, of: first)
            .Ride(0, 5, FirstNearView)
            .Say(0.6f, first, "NeighborChuckle").Say(2.4f, first, "NeighborChuckle");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true, ObjectsToHide = Racers(film.Scene) });
    }

    private static SceneObject Rider(Film film, string who, Place at)
    {
        // The word does double duty: it names the object, as in \"PlayerOnScooter\", and tells
        // PlaceScooter whom to seat, so its spelling matters.
        var scooter = film.Scene.Create(who + "OnScooter");
        ScootersMission.PlaceScooter(scooter, who);
        return film.Cast(scooter, at);
    }

    /// <summary>
    /// Collected at the time of the call; a racer added later would stay visible.
    /// </summary>
    private static IReadOnlyList<SceneObject> Racers(Scene scene) => [.. scene.OfType<PathFollowerView>().Select(static racer => racer.Object)];
}
