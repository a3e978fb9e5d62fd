using System.Numerics;
using Engine;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Level1;

/// <summary>Over there a light goes on. The player is awake at once.</summary>
internal static class NightCinematic
{
    private const float Seconds = 11.5f;

    public static BaseCinematic Make(QuestInfrastructure infrastructure)
    {
        var (scene, player, audioSystem) = (infrastructure.Scene, PlayerControllerNew.Instance!, infrastructure.AudioSystem);
        Vector3 balcony = new(0.6f, 3.6f, -18), pillow = new(2.35f, 0.98f, 19.7f), window = new(0.8f, 1.7f, 12.5f);
        var neighbour = scene.AddActor("Neighbour", balcony, new Vector3(-4, 3.6f, 12));
        var (far, near) = (
            scene.AddView(new Vector3(-9, 2.4f, -2), new Vector3(0.5f, 5, -20)),
            scene.AddView(new Vector3(-4.5f, 2.7f, -7), new Vector3(0.5f, 4.9f, -19)));
        var spy = scene.AddView(new Vector3(-0.9f, 4.5f, -15.4f), new Vector3(0.55f, 5.2f, -18));
        var street = scene.AddView(far.Position, far.Position + far.Forward);
        var asleep = scene.AddView(pillow, new Vector3(0.4f, 2.6f, 18.4f));
        asleep.Rotation *= Turn.Euler(0, 0, 38);
        var awake = scene.AddView(new Vector3(1.9f, 1.35f, 19.4f), window);
        var head = scene.AddView(asleep.Position, asleep.Position + asleep.Forward);
        var cutscene = new Cutscene("Night", Seconds)
            .Shown(0, 6, neighbour)
            .Clip(0, neighbour, "LookAround")
            .Move(street, Ease.InOutSine, (0, far), (4, near))
            .Shot(0, street, fieldOfView: 46)
            .Shot(3.6f, spy, fieldOfView: 42)
            .Cue(5.8f, () => audioSystem.PlaySound(Clips.WakeUp))
            .Move(head, Ease.OutBack, (6, asleep), (7.4f, asleep), (8.3f, awake))
            .Shot(6, head, fieldOfView: 60)
            .Shot(9.7f, player.Eyes, blend: 1.7f, player.Eyes.Require<Camera>().FieldOfView);
        return scene.Create("Night").Add(new BaseCinematic(cutscene) { BeginsDark = true, EndsOpen = true });
    }
}
