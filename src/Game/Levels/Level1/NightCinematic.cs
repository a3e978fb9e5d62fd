/*
 * Builds the film that opens the night: the neighbour on his balcony, seen from the street and
 * then closer, and the player waking up in bed. Times count from the start of the film, and the
 * camera is back with the player at 11.4, just before the end at 11.5.
 */
using GoldenApples.Chapters;
using GoldenApples.Sound;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

/// <summary>Over there a light goes on. The player is awake at once.</summary>
internal static class NightCinematic
{
    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "Night", 11.5f);
        // He is needed only until 6, when the picture changes to the pillow.
        var neighbour = film.Actor("Neighbour", NightBalcony, to: 6);
        film.Shot(0, NightStreetView, of: neighbour)
            .Ride(0, 4, NightStreetNearView)
            .Clip(0, neighbour, "LookAround");
        film.Shot(3.6f, NightSpyView, of: neighbour)
            .Sound(5.8f, Clips.WakeUp);
        film.Shot(6, NightPillowView, of: NightCeiling)
            .Ride(7.4f, 8.3f, NightAwakeView, of: HomeWindow3)
            .ToPlayer(9.7f, 11.4f);
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true, EndsOpen = true });
    }
}
