using System.Numerics;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Level3;

/// <summary>Good night. The lid closes, and somebody looks whether the player is asleep.</summary>
internal static class AsleepCinematic
{
    private const float Seconds = 6.4f;

    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var capsule = scene.Require(Level3Places.Capsule1Touch).Require<CapsuleView>();
        Vector3 pillow = new(-20.2f, 0.92f, 4.15f), seat = new(-20.2f, 1.3f, 3.5f);
        var sitting = scene.AddView(seat, new Vector3(-19.5f, 1, -2));
        var lying = scene.AddView(pillow, new Vector3(-20.2f, 3.4f, 3.2f));
        var eyes = scene.AddView(sitting.Position, sitting.Position + sitting.Forward);
        var lid = new LidCrab(scene, pillow);
        var cutscene = new Cutscene("Asleep", Seconds)
            .Cue(0, () => capsule.SetOpen(true, 0.8f))
            .Shot(0, eyes, blend: 1.2f, fieldOfView: 62)
            .Cue(0.8f, () => infrastructure.AudioSystem.PlaySound(Clips.SleepCinematic))
            .Move(eyes, Ease.InOutSine, (0, sitting), (1.4f, sitting), (3, lying))
            .Cue(3, () => capsule.SetOpen(false, 1.2f))
            .Shown(4.2f, Seconds, lid.Crab)
            .Move(lid.Crab, Ease.InOutSine, (4.2f, lid.Away), (4.9f, lid.LooksIn), (5.5f, lid.LooksIn), (6, lid.ComesNearer))
            .Cue(5.3f, lid.Knock);
        return scene.Create("Asleep").Add(new BaseCinematic(cutscene) { BeginsOpen = true, EndsDark = true });
    }
}
