using System.Numerics;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Player;
using GoldenApples.Sound;
using static GoldenApples.Levels.Level1.Level1Places;

namespace GoldenApples.Levels.Level1;

/// <summary>A peek into the room with the screens. Somebody peeks back.</summary>
internal static class WindowCinematic
{
    private const float Seconds = 11.4f;

    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var (scene, player, audioSystem) = (infrastructure.Scene, PlayerControllerNew.Instance!, infrastructure.AudioSystem);
        var (pane, face) = (scene.Require(LookCamera), scene.Require(LookNeighbour).Position);
        Vector3 desk = new(5.4f, face.Y, -23.35f), screens = new(5.6f, 1.3f, -24.4f);
        var neighbour = scene.AddActor("Neighbour", desk, screens);
        var (work, turned) = (scene.AddView(desk, screens with { Y = desk.Y }), scene.AddView(desk, face));
        var (there, stares) = (scene.AddView(face, pane.Position with { Y = face.Y }), scene.AddView(new Vector3(7.75f, 1.85f, pane.Position.Z + 0.12f), face + new Vector3(0, 1.58f, 0)));
        var room = scene.AddView(new Vector3(7.8f, 1.85f, pane.Position.Z + 0.2f), new Vector3(5.2f, 1.1f, -23.6f));
        var eyes = player.Eyes.Require<Camera>().FieldOfView;
        var cutscene = new Cutscene("Window", Seconds)
            .Shown(0, Seconds, neighbour)
            .Shot(0, room, blend: 1.6f, fieldOfView: 55)
            .Clip(0, neighbour, "Greed")
            .Move(neighbour, Ease.InOutSine, (0, work), (5.4f, work), (6, turned), (7.2f, there), (11, there))
            .Clip(3.4f, neighbour, "Search", 2)
            .Clip(6, neighbour, "Walk", 1.2f)
            .Shot(7, stares, fieldOfView: 46)
            .Clip(7.2f, neighbour, "Disbelief", 1.5f)
            .Cue(8.6f, () => audioSystem.PlaySound(Clips.NeighborAngryRuk))
            .Clip(8.7f, neighbour, "Angry")
            .Shot(10.6f, player.Eyes, blend: 0.6f, eyes);
        return scene.Create("Window").Add(new BaseCinematic(cutscene) { BeginsOpen = true, EndsOpen = true });
    }
}
