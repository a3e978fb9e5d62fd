/*
 * Builds the opening film, in which the neighbour admires a golden apple, notices that he is
 * watched and walks off to his house. Make first fixes the apple to his hand and then lays out
 * three shots on one timeline, the last of which hands the camera over to the player.
 */
using Engine;
using Engine.Animation;
using GoldenApples.Chapters;
using GoldenApples.Sound;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

/// <summary>Why one can't leave this neighbour alone: he has golden apples, and doesn't want to share.</summary>
internal static class OpeningCinematic
{
    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "Opening", 16);
        var neighbour = film.Actor("Neighbour", OpeningPicks, to: 14);
        PutBetweenHands(neighbour, film.Prop("GoldenApple"));

        film.Shot(0, OpeningSkyView, of: neighbour)
            .Ride(0, 4.4f, OpeningTreeView)
            .Clip(0, neighbour, "Greed");
        film.Shot(5.2f, OpeningFaceView, of: neighbour).Sound(7.8f, Clips.GoldenRing)
            .Clip(7.8f, neighbour, "LookAround")
            .Clip(10, neighbour, "Angry", 1.6f).Sound(10, Clips.NeighborAngryRuk);
        // The porch is set for 16.5, but he is in the film only until 14, so he is still on his
        // way when he goes.
        film.Shot(11.4f, OpeningHouseView, of: neighbour)
            .Walk(neighbour, (11.4f, OpeningLeaves), (16.5f, OpeningPorch))
            .Clip(11.4f, neighbour, "Walk")
            .ToPlayer(14, 15.8f);
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true, EndsOpen = true });
    }

    /// <summary>He polishes it, and whatever he does then, it stays in his left hand.</summary>
    private static void PutBetweenHands(SceneObject neighbour, SceneObject apple)
    {
        // He has to be active and in the first pose of "Greed" before the hands are read, as the
        // apple's place is worked out from where they are in that pose.
        neighbour.Active = true;
        neighbour.Require<ClipPlayer>().Show("Greed", 0);
        var skeleton = neighbour.Require<Skeleton>();
        var (left, right) = (skeleton.Socket(Humanoid.LeftHand), skeleton.Socket(Humanoid.RightHand));
        // The middle between both hands, moved 0.09 forward: with hands at 0 and 0.2 across, the
        // apple sits at 0.1.
        apple.Place(((left.Position + right.Position) / 2) + (neighbour.Forward * 0.09f), Turn.Yaw(30));
        apple.LocalScale = new(1.3f);
        // Comes after placing, which needs both hands; from here on the apple follows the left one
        // alone.
        apple.SetParent(left);
        // Shown only for measuring.
        neighbour.Active = false;
    }
}
