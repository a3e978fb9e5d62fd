/*
 * Builds a ten-second film in two halves: until 5 the camera rides down towards the hum in the
 * cellar, then it cuts to the neighbour, who walks to the cellar door.
 */
using GoldenApples.Chapters;
using GoldenApples.Sound;
using GoldenApples.World;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

/// <summary>Down there something hums. Up here somebody has noticed that his door is open.</summary>
internal static class BasementCinematic
{
    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "Basement", 10);
        var neighbour = film.Actor("Neighbour", CellarHall, from: 5);
        // Done while the film is being made, not at a cue within it.
        film.Find(BasementDoor).Require<DoorBase>().ForceUnlockAndOpen();
        // The second ride names no subject, so it keeps CellarHum from the one begun at 0.
        film.Ride(0, 1.4f, CellarTopView, of: CellarHum)
            .Say(0.6f, CellarHum, "PortalHum")
            .Ride(1.4f, 5, CellarDeepView);
        film.Shot(5, CellarBackView, of: neighbour)
            .Walk(neighbour, (5, CellarHall), (6.5f, CellarDoor))
            .Clip(5, neighbour, "Walk", 1.5f)
            .Clip(6.5f, neighbour, "Gasp", 1.8f).Say(6.6f, neighbour, "NeighborWonder")
            .Clip(8.3f, neighbour, "Angry").Sound(9.6f, Clips.DoorClose);
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsOpen = true, EndsDark = true });
    }
}
