using System.Numerics;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Level1;

/// <summary>Safe at home. But somebody has seen which door it was.</summary>
internal static class HomeCinematic
{
    private const float Seconds = 7;

    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var (scene, audioSystem) = (infrastructure.Scene, infrastructure.AudioSystem);
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 gate = new(-0.8f, 0, -8.9f), door = new(-4.3f, 1.4f, 12.5f);
        var neighbour = scene.AddActor("Neighbour", gate, door);
        var (far, near) = (scene.AddView(new Vector3(0.5f, 1.7f, 3), door), scene.AddView(new Vector3(-1, 1.7f, 5.6f), door));
        var home = scene.AddView(far.Position, far.Position + far.Forward);
        var watched = scene.AddView(new Vector3(-0.2f, 1.75f, -6.2f), new Vector3(-0.7f, 1.6f, -8.9f));
        var cutscene = new Cutscene("Home", Seconds)
            .Shown(0, Seconds, neighbour)
            .Move(home, Ease.InOutSine, (0, far), (3, near))
            .Shot(0, home, fieldOfView: 50)
            .Cue(0.2f, () => audioSystem.PlaySound(Clips.DoorClose))
            .Shot(2.8f, watched, fieldOfView: 45)
            .Clip(0, neighbour, "LookAround")
            .Clip(4.2f, neighbour, "Greed")
            .Cue(4.2f, () => speakers?.Play("NeighborChuckle", gate));
        return scene.Create("Home").Add(new BaseCinematic(cutscene) { BeginsOpen = true });
    }
}
