using GoldenApples.Chapters;
using GoldenApples.Player;
using GoldenApples.Sound;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

/// <summary>A peek into the room with the screens. Somebody peeks back, and comes out.</summary>
internal static class WindowCinematic
{
    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "Window", 12);
        var neighbour = film.Actor("Neighbour", WindowChair);
        film.Ride(0, 1.6f, WindowRoomView, of: neighbour)
            .Clip(0, neighbour, "WatchTv");
        film.Shot(5.4f, WindowFaceView, of: neighbour)
            .Walk(neighbour, (5.4f, WindowDucks), (6.6f, WindowDucks), (6.9f, WindowStares))
            .Clip(5.4f, neighbour, "Disbelief")
            .Clip(8.4f, neighbour, "Angry", 1.5f).Sound(8.3f, Clips.NeighborAngryRuk);
        film.Shot(9.9f, WindowGardenView, of: neighbour).Sound(9.9f, Clips.DoorOpen)
            .Walk(neighbour, (9.9f, WindowDoor), (10.6f, WindowSteps), (12, WindowPath))
            .Clip(9.9f, neighbour, "Run");
        return film.Add(new BaseCinematic(film.Cutscene)
        {
            BeginsOpen = true, EndsOpen = true,
            Ending = () =>
            {
                // Back at the window, and with an eye on the corner that he will come around.
                var player = PlayerControllerNew.Instance!;
                player.Object.Position = film.Find(LookPosition).Position;
                player.View.TurnTo(film.Find(WindowCorner).Position, 360);
            },
        });
    }
}
