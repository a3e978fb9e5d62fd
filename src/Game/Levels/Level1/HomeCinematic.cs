/*
 * Builds the short film of coming home, first at the door and then at the neighbour watching it.
 * Times count from the start of the film, not of the shot.
 */
using GoldenApples.Chapters;
using GoldenApples.Sound;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

/// <summary>Safe at home. But somebody has seen which door it was.</summary>
internal static class HomeCinematic
{
    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "Home", 7);
        var neighbour = film.Actor("Neighbour", HomeSpy);
        film.Shot(0, HomeFarView, of: HomeDoor)
            .Ride(0, 3, HomeNearView)
            .Sound(0.2f, Clips.DoorClose);
        // He starts to look around at 0, so he is already moving when the camera cuts to him at
        // 2.8.
        film.Shot(2.8f, HomeSpyView, of: neighbour)
            .Clip(0, neighbour, "LookAround")
            .Clip(4.2f, neighbour, "Greed").Say(4.2f, neighbour, "NeighborChuckle");
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsOpen = true });
    }
}
