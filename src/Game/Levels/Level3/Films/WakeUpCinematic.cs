using System.Numerics;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Level3;

/// <summary>A strange ceiling, a strange lid, and somebody on it who looks in. Whoever wakes up here has had better mornings.</summary>
internal static class WakeUpCinematic
{
    private const float Seconds = 8;

    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var (scene, player) = (infrastructure.Scene, PlayerControllerNew.Instance!);
        var capsule = scene.Require(Level3Places.Capsule1Touch).Require<CapsuleView>();
        Vector3 pillow = new(-20.2f, 0.92f, 4.15f), seat = new(-20.2f, 1.35f, 2.9f);
        var lying = scene.AddView(pillow, new Vector3(-20.2f, 3.4f, 3.2f));
        var aside = scene.AddView(pillow, new Vector3(-17.6f, 1.2f, 3.2f));
        var sitting = scene.AddView(seat, new Vector3(-19.5f, 1.65f, 5));
        var eyes = scene.AddView(lying.Position, lying.Position + lying.Forward);
        var lid = new LidCrab(scene, pillow);
        var cutscene = new Cutscene("WakeUp", Seconds)
            .Cue(0, () => infrastructure.AudioSystem.PlaySound(Clips.WakeUp))
            .Move(eyes, Ease.InOutSine, (0, lying), (2.9f, lying), (3.8f, aside), (4.5f, aside), (6.4f, sitting))
            .Shot(0, eyes, fieldOfView: 62)
            .Shown(0, 3.2f, lid.Crab)
            .Move(lid.Crab, Ease.InOutSine, (0, lid.LooksIn), (1, lid.LooksIn), (1.6f, lid.ComesNearer), (2.1f, lid.ComesNearer), (2.7f, lid.Away))
            .Cue(0.9f, lid.Knock)
            .Cue(1.3f, lid.Knock)
            .Cue(2.1f, () => capsule.SetOpen(true, 1.6f))
            .Shot(6.6f, player.Eyes, blend: 1.3f, player.Eyes.Require<Camera>().FieldOfView);
        return scene.Create("WakeUp").Add(new BaseCinematic(cutscene) { BeginsDark = true, EndsOpen = true, Ending = () => capsule.SetOpen(false) });
    }
}
