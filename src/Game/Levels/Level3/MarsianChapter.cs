/*
 * Runs the Mars chapter by joining machines, films, progress and music. When the chapter starts it
 * lets the base be set up, finds the machines in the scene and subscribes to their events; from
 * then on the tablet, the capsules and the launch button drive the story through those handlers.
 * Handlers that show a film run as scene tasks, and what follows the await happens once the film
 * is over.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

/// <summary>From the sleep capsule to the rocket.</summary>
public sealed class MarsianChapter(
    IReadOnlyList<Quest> quests,
    QuestInfrastructure infrastructure,
    InitMarsianBase init,
    Level3ProgressDataHolder progress,
    HudHandler hud,
    Analytics times,
    GameProgressCtrl gameProgress) : StoryChapter("MarsianBaseChapter", quests, infrastructure)
{
    private Scene Scene => Infrastructure.Scene;

    protected override void OnChapterStated()
    {
        base.OnChapterStated();
        SetChapterMusic(ThemeClips.LevelThreeTheme);
        init.Init();
        // The player must exist by now, and First() below throws on an empty scene, so chest,
        // mechanism and tablet have to be there once Init has returned.
        var places = PlayerControllerNew.Instance!.Object.Require<TargetTriggersInteractor>();
        places.OnPlayerWalkToLocation += PlayMusicOf;
        var chest = Scene.OfType<ChestInventoryController>().First();
        var mechanism = Scene.OfType<LaunchMechanismController>().First();
        var tablet = Scene.OfType<DummyTablet>().First();
        // In a resumed game the tablet is gone already and the chest is open to the player without
        // the scene below.
        if (progress.IsTabletTaken)
        {
            tablet.Object.Active = chest.IsLocked = false;
        }

        tablet.OnInteracted += () => Scene.Run(async stop =>
        {
            // Progress is set before the film, as the quests wait for this flag; the tablet's HUD
            // and the neighbour wait until the film has ended.
            progress.SetTabletTaken();
            mechanism.UnlockChest(chest);
            await Infrastructure.Show(CrabCinematic.Make, stop);
            hud.AlienTabletActiveSet(true);
            init.CallNeighbor();
        });
        foreach (var capsule in Scene.OfType<CapsuleView>())
        {
            capsule.FallsAsleep += () => Scene.Run(async stop =>
            {
                await Infrastructure.Show(AsleepCinematic.Make, stop);
                gameProgress.EnterLevel(Const.LEVEL_2, Infrastructure.WindowHandler);
            });
        }

        Scene.OfType<ActivateSpaceShipPanel>().First().Launched += () => Scene.Run(async stop =>
        {
            Scene.OfType<ShipChargingStation>().First().RollAway();
            // The last quest waits for a condition that never comes true, so it has to be finished
            // from here.
            CurrentQuest?.FinishQuest();
            // In Ghost mode the flight leaves the stored quest as it was.
            if (Infrastructure.DifficultyDataHolder.GetCurrentDifficultyMode != DifficultyMode.Ghost)
            {
                Scene.Runtime.Preferences.Set(Const.LATEST_RELEVANT_QUEST, "MARS_OVER");
            }

            await Infrastructure.Show(FinalCinematic.Make, stop);
            Infrastructure.WindowHandler.OpenWindow(WindowType.FinishGame);
        });
        if (!ShowOpening(WakeUp))
        {
            // The film would have brought it along.
            hud.SetHudActive(true);
        }
    }

    /// <summary>Whoever has been home already may fly once more.</summary>
    protected override void StartQuest()
    {
        base.StartQuest();
        // The base found no quest left to start, so the last one is begun again and the rocket can
        // be used. This needs a list with at least one quest.
        if (CurrentQuest is null)
        {
            CurrentQuest = Quests[^1];
            CurrentQuest.StartQuest();
        }
    }

    /// <summary>Reports don't count the seconds in which the player only watched.</summary>
    private BaseCinematic WakeUp(QuestInfrastructure means)
    {
        var film = WakeUpCinematic.Make(means);
        film.CinematicEnd += times.SetTimeSpawn;
        return film;
    }

    private void PlayMusicOf(Locations place)
    {
        // Other places leave the music as it is, so the greenhouse theme plays on until the
        // corridor is reached.
        if (place is Locations.Corridor or Locations.GreenHouse)
        {
            SetChapterMusic(place == Locations.GreenHouse ? ThemeClips.GreenHouse : ThemeClips.LevelThreeTheme);
        }
    }
}
