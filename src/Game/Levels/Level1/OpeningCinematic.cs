using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Cutscenes;
using Engine.Models;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Level1;

/// <summary>Why one can't leave this neighbour alone: he has golden apples, and doesn't want to share.</summary>
internal static class OpeningCinematic
{
    private const float Seconds = 16;

    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var (scene, player, audioSystem) = (infrastructure.Scene, PlayerControllerNew.Instance!, infrastructure.AudioSystem);
        Vector3 tree = new(-6.4f, 0, -12.4f), beside = new(-4.9f, 0, -11.7f), porch = new(-0.3f, 0.3f, -18.4f);
        var neighbour = scene.AddActor("Neighbour", beside, tree);
        var apple = scene.PlaceModel("models/props/GoldenApple.glb").Root;
        apple.Require<Body>().IsKinematic = true;
        PutBetweenHands(neighbour, apple);
        var sky = scene.AddView(new Vector3(2, 11, 17), new Vector3(-2, 4, -20));
        var flight = scene.AddView(sky.Position, sky.Position + sky.Forward);
        var fence = scene.AddView(new Vector3(-8.3f, 2.5f, -7.4f), new Vector3(-5.3f, 1.4f, -11.9f));
        var face = scene.AddView(new Vector3(-6.75f, 1.62f, -10.9f), new Vector3(-5.1f, 1.46f, -11.75f));
        var street = scene.AddView(new Vector3(-2.6f, 2.5f, -7.2f), new Vector3(-1.6f, 1.5f, -18));
        var picking = scene.AddView(beside, tree);
        var (start, end) = (scene.AddView(beside, porch with { Y = 0 }), scene.AddView(porch, porch with { Z = -20 }));
        var cutscene = new Cutscene("Opening", Seconds)
            .Shown(0, 14, neighbour)
            .Move(flight, Ease.InOutSine, (0, sky), (4.4f, fence))
            .Shot(0, flight, fieldOfView: 50)
            .Clip(0, neighbour, "Greed")
            .Shot(5.2f, face, fieldOfView: 47)
            .Cue(7.8f, () => audioSystem.PlaySound(Clips.GoldenRing))
            .Clip(7.8f, neighbour, "LookAround")
            .Cue(10, () => audioSystem.PlaySound(Clips.NeighborAngryRuk))
            .Clip(10, neighbour, "Angry", 1.6f)
            .Shot(11.4f, street, fieldOfView: 50)
            .Clip(11.4f, neighbour, "Walk")
            .Move(neighbour, Ease.Linear, (0, picking), (11.3f, picking), (11.4f, start), (16.5f, end))
            .Shot(14, player.Eyes, blend: 1.8f, player.Eyes.Require<Camera>().FieldOfView);
        return scene.Create("Opening").Add(new BaseCinematic(cutscene) { BeginsDark = true, EndsOpen = true });
    }

    /// <summary>He polishes it, and whatever he does then, it stays in his left hand.</summary>
    private static void PutBetweenHands(SceneObject neighbour, SceneObject apple)
    {
        neighbour.Active = true;
        neighbour.Require<ClipPlayer>().Show("Greed", 0);
        var skeleton = neighbour.Require<Skeleton>();
        var (left, right) = (skeleton.Socket(Humanoid.LeftHand), skeleton.Socket(Humanoid.RightHand));
        apple.Place(((left.Position + right.Position) / 2) + (neighbour.Forward * 0.09f), Turn.Yaw(30));
        apple.LocalScale = new Vector3(1.3f);
        apple.SetParent(left);
        neighbour.Active = false;
    }
}
