using Engine;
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
    private Scene Scene => infrastructure.Scene;

    /// <summary>Down the stairs, over the store of a man who has nothing to hide, to what hums behind it.</summary>
    public static BaseCinematic Opening(QuestInfrastructure infrastructure)
    {
        var film = new Film(infrastructure, "BasementOpening", 11);
        film.Shot(0, OpeningStairsView, of: PortalEffect)
            .Ride(1, 4.4f, OpeningStoreView)
            .Ride(5, 7.2f, OpeningHoleView)
            .Ride(7.2f, 9, OpeningPortalView)
            .ToPlayer(9.3f, 11);
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsDark = true, EndsOpen = true });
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
        await infrastructure.Show(means => AtWork(means, Scene.Require(slot), Scene.Require(work)), stop);
    });

    /// <summary>A look at the hand, one over the shoulder at the machine, and back.</summary>
    private static BaseCinematic AtWork(QuestInfrastructure infrastructure, SceneObject slot, SceneObject work)
    {
        var film = new Film(infrastructure, "Machine", 5.2f);
        var eyes = PlayerControllerNew.Instance!.Eyes;
        var towards = Turn.LookAlong((slot.Position - eyes.Position) with { Y = 0 });
        var (hand, wide) = (film.Beside(slot, default, towards), film.Beside(eyes, default, towards));
        film.Ride(0, 0.7f, film.ViewBeside(hand, new(0.35f, 0.5f, -0.5f), default, 50), of: slot)
            .Ride(1.5f, 2, film.ViewBeside(wide, new(0.3f, 0.9f, 0), wide.ToLocalPoint(work.Position), 52), of: work)
            .ToPlayer(4.2f, 5.2f);
        return film.Add(new BaseCinematic(film.Cutscene) { BeginsOpen = true, EndsOpen = true });
    }
}
