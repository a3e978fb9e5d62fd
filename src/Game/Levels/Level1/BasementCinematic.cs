using System.Numerics;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Level1;

/// <summary>Down there something hums. Up here somebody has noticed that his door is open.</summary>
internal static class BasementCinematic
{
    private const float Seconds = 10;

    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var (scene, player, audioSystem) = (infrastructure.Scene, PlayerControllerNew.Instance!, infrastructure.AudioSystem);
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 hall = new(1.5f, 0.3f, -30.4f), door = new(1.5f, 0.3f, -28), below = new(1.5f, -1.9f, -23.6f);
        var neighbour = scene.AddActor("Neighbour", hall, door);
        var (top, deep) = (scene.AddView(new Vector3(1.5f, 1.6f, -27.4f), below), scene.AddView(new Vector3(1.5f, 0.75f, -26.5f), below));
        var descent = scene.AddView(top.Position, top.Position + top.Forward);
        var back = scene.AddView(new Vector3(1.35f, -0.5f, -24.9f), new Vector3(1.5f, 1.5f, -28));
        var (far, near) = (scene.AddView(hall, door), scene.AddView(door, below with { Y = door.Y }));
        var cutscene = new Cutscene("Basement", Seconds)
            .Shot(0, descent, blend: 1.4f, fieldOfView: 60)
            .Cue(0.6f, () => speakers?.Play("PortalHum", below))
            .Move(descent, Ease.InOutSine, (0, top), (1.4f, top), (5, deep))
            .Shown(5, Seconds, neighbour)
            .Shot(5, back, fieldOfView: 50)
            .Clip(5, neighbour, "Walk", 1.5f)
            .Move(neighbour, Ease.Linear, (0, far), (5, far), (6.5f, near))
            .Clip(6.5f, neighbour, "Gasp", 1.8f)
            .Cue(6.6f, () => speakers?.Play("NeighborWonder", door))
            .Clip(8.3f, neighbour, "Angry")
            .Cue(9.6f, () => audioSystem.PlaySound(Clips.DoorClose));
        return scene.Create("Basement").Add(new BaseCinematic(cutscene) { BeginsOpen = true, EndsDark = true });
    }
}
