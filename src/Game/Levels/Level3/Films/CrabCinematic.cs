using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Level3;

/// <summary>Far away an alarm goes off. The neighbour would have slept through it, but for the crab.</summary>
internal static class CrabCinematic
{
    private const float Seconds = 9.5f;

    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var (scene, audioSystem) = (infrastructure.Scene, infrastructure.AudioSystem);
        var speakers = scene.Runtime.Find<Speakers>();
        Vector3 bed = new(-30.4f, 0, -5.4f), door = new(-23.5f, 0, -11);
        var neighbour = scene.AddActor("Neighbour", bed, bed + Vector3.UnitZ);
        var (crab, chair) = (scene.AddProp("Crab", bed), scene.AddProp("DeckChair", bed));
        var far = scene.AddView(bed + new Vector3(-2.6f, 0.05f, -1.6f), bed + new Vector3(0, 0.05f, -0.2f));
        var near = scene.AddView(bed + new Vector3(-0.35f, 0.05f, -0.5f), bed + new Vector3(0, 0.05f, -0.2f));
        var (stand, go, gone) = (scene.AddView(bed, bed + Vector3.UnitZ), scene.AddView(bed, door), scene.AddView(door, door + (door - bed)));
        var (behind, after) = (scene.AddView(bed + new Vector3(-0.6f, 0.75f, 0.45f), door), scene.AddView(door + new Vector3(-0.6f, 0.75f, 0.45f), door + (door - bed)));
        var upright = scene.AddView(bed, bed + Vector3.UnitZ);
        var fallen = scene.AddView(bed + new Vector3(0.95f, 0.31f, 0.45f), bed + new Vector3(1.25f, 0.31f, 1.4f));
        fallen.Rotation *= Turn.Euler(0, 0, -90);
        var wide = scene.AddView(bed + new Vector3(1.4f, 1.9f, 4.2f), bed + new Vector3(-0.2f, 0.9f, 0));
        var low = scene.AddView(bed + new Vector3(0.5f, 0.4f, -3.1f), bed + new Vector3(-0.5f, 0.45f, -0.3f));
        var run = scene.AddView(bed + new Vector3(1.5f, 1.6f, 2.8f), bed + new Vector3(3, 1, -4));
        var cutscene = new Cutscene("Crab", Seconds)
            .Cue(0, () => audioSystem.PlaySound(Clips.BasementAlarm))
            .Cue(0.4f, () => audioSystem.PlaySound(Clips.Crab))
            .Shown(0, Seconds, neighbour, crab, chair)
            .Shot(0, wide, fieldOfView: 45)
            .Clip(0, neighbour, "Doze")
            .Move(crab, Ease.InOutSine, (0, far), (1.8f, far), (4.2f, near), (5.9f, near), (6, behind), (9, after))
            .Shot(2, low, fieldOfView: 40)
            .Cue(4.4f, () => speakers?.Play("NeighborWonder", bed))
            .Shot(4.5f, wide, fieldOfView: 38)
            .Clip(4.4f, neighbour, "Jump", 0.8f)
            .Clip(5.1f, neighbour, "Angry", 0.9f)
            .Cue(5.1f, () => audioSystem.PlaySound(Clips.NeighborAngryRuk))
            .Move(neighbour, Ease.Linear, (0, stand), (5.9f, stand), (6, go), (9, gone))
            .Move(chair, Ease.InQuad, (0, upright), (4.5f, upright), (5, fallen))
            .Clip(6, neighbour, "Run")
            .Shot(6.2f, run, blend: 0.5f, fieldOfView: 50);
        return scene.Create("CrabFilm").Add(new BaseCinematic(cutscene) { HoldAudioTheme = false });
    }
}
