/*
 * Builds the films of the broadcast mission: the opening at the van, the look through the kitchen
 * window and the closing song. A method starts a Film with a name and a length, brings in its
 * actors, lays out the shots on one time line and returns a BaseCinematic through film.Add.
 * Cameras and spots are given as names from BroadcastPlaces and TownPlaces, so the models have to
 * contain them. BroadcastMission passes the methods on as delegates, so a film is built when its
 * method is called.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Levels.Town;
using static GoldenApples.Levels.Missions.Broadcast.BroadcastPlaces;

namespace GoldenApples.Levels.Missions.Broadcast;

/// <summary>A hungry van, a look through somebody's kitchen window, and the song that the whole town will hum.</summary>
internal static class BroadcastCinematics
{
    public static BaseCinematic Intro(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BroadcastIntro", 6);
        var brancy = film.Actor("Brancy", ReporterSpot);
        film.Shot(0, ReporterView, of: brancy)
            .Ride(0, 3.2f, VanView)
            .Clip(0, brancy, "Talk");
        film.Shot(3.4f, HouseView, of: TownPlaces.FrontDoor)
            .Say(3.5f, TownPlaces.FrontDoor, "BathSong");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true, ObjectsToHide = [.. Everybody(film.Scene)] });
    }

    /// <summary>There it lies, on the kitchen table.</summary>
    public static BaseCinematic Spy(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BroadcastSpy", 4.5f);
        // The picture rests for 0.8, rides until 2.6 and then stays on the disc for the remaining
        // 1.9 of the 4.5.
        film.Shot(0, SpyView, of: TownPlaces.WindowKitchenNorth)
            .Ride(0.8f, 2.6f, SpyNearView, of: DiscSpot);
        return film.Add(new BaseCinematic(film.Cutscene));
    }

    /// <summary>The town's new favourite song.</summary>
    public static BaseCinematic OnAir(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BroadcastOnAir", 7);
        var (brancy, neighbour) = (film.Actor("Brancy", ReporterSpot), film.Actor("Neighbour", ShameSpot));
        film.Shot(0, OnAirView, of: brancy)
            .Clip(0, brancy, "Happy").Say(0.2f, TvVan, "BathSong");
        // Clip times count from the start of the film, not of the shot: he listens from 0, though
        // the cut to him comes at 3.4, and gives up 1.2 after it.
        film.Shot(3.4f, ShameView, of: neighbour)
            .Clip(0, neighbour, "Listen")
            .Clip(4.6f, neighbour, "GiveUp");
        return film.Add(new BaseCinematic(film.Cutscene) { EndsOpen = true, ObjectsToHide = [.. Everybody(film.Scene)] });
    }

    /// <summary>Brancy acts in person.</summary>
    private static IEnumerable<SceneObject> Everybody(Scene scene) => scene.Find(Enemies.TownCast.Brancy.Name) is { } brancy ? [brancy] : [];
}
