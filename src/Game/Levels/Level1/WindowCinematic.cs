using System.Numerics;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Player;
using GoldenApples.Sound;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

/// <summary>A peek into the room with the screens. Somebody peeks back, and comes out.</summary>
internal static class WindowCinematic
{
    private const float Seconds = 12;

    // When the armchair is empty.
    private const float Gone = 5.4f;

    // Where the player stands afterwards, and what he sees coming.
    private static readonly Vector3 Corner = new(7.6f, 1.5f, -17);

    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var (scene, player, audioSystem) = (infrastructure.Scene, PlayerControllerNew.Instance!, infrastructure.AudioSystem);
        var (pane, face) = (scene.Require(LookCamera), scene.Require(LookNeighbour).Position);
        Vector3 door = new(0.2f, 0.3f, -19.2f), steps = new(0.6f, 0, -16.4f), path = new(6.4f, 0, -14.6f);
        // In his armchair before the screens, and then below the sill.
        Vector3 chair = new(5.4f, face.Y, -23.4f), screens = new(5.6f, face.Y, -24.4f), down = new(0, -1.3f, 0);
        var neighbour = scene.AddActor("Neighbour", chair, screens);
        var (seat, there) = (scene.AddView(chair, screens), scene.AddView(face, pane.Position with { Y = face.Y }));
        var hidden = scene.AddView(face + down, there.Position + there.Forward + down);
        var stares = scene.AddView(new Vector3(7.75f, 1.85f, pane.Position.Z + 0.12f), face + new Vector3(0, 1.58f, 0));
        var room = scene.AddView(new Vector3(7.8f, 1.85f, pane.Position.Z + 0.2f), new Vector3(5.2f, 1.4f, -23.6f));
        var (out1, out2, out3) = (scene.AddView(door, steps with { Y = door.Y }), scene.AddView(steps, path), scene.AddView(path, path + (path - steps)));
        var garden = scene.AddView(new Vector3(6.3f, 0.8f, -13.2f), new Vector3(0.6f, 1.5f, -18.6f));
        var cutscene = new Cutscene("Window", Seconds)
            .Shown(0, Seconds, neighbour)
            .Shot(0, room, blend: 1.6f, fieldOfView: 55)
            .Clip(0, neighbour, "WatchTv")
            .Move(neighbour, Ease.Linear, (0, seat), (Gone, seat), (Gone + 0.01f, hidden), (6.6f, hidden), (6.9f, there), (9.9f, there), (9.91f, out1), (10.6f, out2), (12, out3))
            .Shot(Gone, stares, fieldOfView: 46)
            .Clip(Gone, neighbour, "Disbelief")
            .Cue(8.3f, () => audioSystem.PlaySound(Clips.NeighborAngryRuk))
            .Clip(8.4f, neighbour, "Angry", 1.5f)
            .Shot(9.9f, garden, fieldOfView: 50)
            .Cue(9.9f, () => audioSystem.PlaySound(Clips.DoorOpen))
            .Clip(9.9f, neighbour, "Run");
        return scene.Create("Window").Add(new BaseCinematic(cutscene) { BeginsOpen = true, EndsOpen = true, Ending = Turn });

        void Turn()
        {
            player.Object.Position = scene.Require(LookPosition).Position;
            player.View.TurnTo(Corner, 360);
        }
    }
}
