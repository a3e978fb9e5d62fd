using System.Numerics;
using Engine.Cutscenes;
using GoldenApples.Chapters;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Level3;

/// <summary>The way home, and what became of the apples.</summary>
internal static class FinalCinematic
{
    private const float Seconds = 8;

    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var scene = infrastructure.Scene;
        var view = scene.AddView(new Vector3(26, 3, -4), new Vector3(34, 5, -11));
        var cutscene = new Cutscene("Final", Seconds)
            .Cue(0, () => infrastructure.AudioSystem.PlaySound(Clips.FinalCinematic))
            .Shot(0, view);
        return scene.Create("Final").Add(new BaseCinematic(cutscene) { HoldAudioTheme = false, EndsDark = true });
    }
}
