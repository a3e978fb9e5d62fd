using System.Numerics;
using Engine;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Player;
using GoldenApples.Sound;
using GoldenApples.World;
using static GoldenApples.Levels.Level2.Level2Places;

namespace GoldenApples.Levels.Level2;

/// <summary>The short films of the basement. Most of them watch a machine at its work.</summary>
public sealed class BasementFilms(QuestInfrastructure infrastructure) : IInitializable
{
    private const float MachineSeconds = 5.2f;

    private Scene Scene => infrastructure.Scene;

    /// <summary>Down the stairs, over the store of a man who has nothing to hide, to what hums behind it.</summary>
    public static BaseCinematic Opening(QuestInfrastructure infrastructure)
    {
        const float seconds = 11;
        var (scene, player) = (infrastructure.Scene, PlayerControllerNew.Instance!);
        var portal = scene.Require(PortalEffect).Position;
        var cellar = new Vector3(-4, 1, -4.5f);
        var (stairs, hole) = (scene.AddView(new Vector3(-9.4f, 3.9f, -1.6f), cellar), scene.AddView(new Vector3(-2.6f, 2.1f, -4.2f), portal));
        var (near, ring) = (scene.AddView(new Vector3(1.2f, 0.4f, -4.4f), portal), scene.AddView(new Vector3(4.5f, -4.6f, -5.2f), portal));
        var flight = scene.AddView(stairs.Position, cellar);
        var cutscene = new Cutscene("BasementOpening", seconds)
            .Shot(0, flight, fieldOfView: 58)
            .Move(flight, Ease.InOutSine, (0, stairs), (1, stairs), (4.4f, hole), (5, hole), (7.2f, near), (9, ring))
            .Shot(9.3f, player.Eyes, blend: 1.7f, player.Eyes.Require<Camera>().FieldOfView);
        return scene.Create("BasementOpening").Add(new BaseCinematic(cutscene) { BeginsDark = true, EndsOpen = true });
    }

    public void Initialize()
    {
        Watch(Scene.Require(KeyConsole).Require<AlienKeyButtonActivationPanel>(), KeyConsoleKey, KeyConsoleJoystick, Clips.BasementCinematicActivateAlienKey);
        Watch(Scene.Require(PortalPanelCard).Require<PortalBtn>(), PortalPanelCard, PortalLadder, Clips.BasementSecondCinematic);
        Watch(Scene.Require(PortalPanelKey).Require<PortalBtn>(), PortalPanelKey, PortalEffect, Clips.BasementFirstCinematicAudio);
    }

    /// <param name="slot">Where the thing goes.</param>
    /// <param name="work">What moves because of it.</param>
    private void Watch(Socket machine, string slot, string work, Clips sound) => machine.OnReceived += () => Scene.Run(async stop =>
    {
        infrastructure.AudioSystem.PlaySound(sound);
        await infrastructure.Show(_ => Film(Scene.Require(slot).Position, Scene.Require(work).Position), stop);
    });

    private BaseCinematic Film(Vector3 slot, Vector3 work)
    {
        var eyes = PlayerControllerNew.Instance!.Eyes;
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, slot - eyes.Position));
        var hand = Scene.AddView(slot + new Vector3(0, 0.5f, 0) + (side * 0.35f) - (Vector3.Normalize(slot - eyes.Position) * 0.5f), slot);
        var wide = Scene.AddView(eyes.Position + new Vector3(0, 0.9f, 0) + (side * 0.3f), work);
        var cutscene = new Cutscene("Machine", MachineSeconds)
            .Shot(0, hand, blend: 0.7f, fieldOfView: 50)
            .Shot(1.5f, wide, blend: 0.5f, fieldOfView: 52)
            .Shot(MachineSeconds - 1, eyes, blend: 1, eyes.Require<Camera>().FieldOfView);
        return Scene.Create("Machine").Add(new BaseCinematic(cutscene) { BeginsOpen = true, EndsOpen = true });
    }
}
