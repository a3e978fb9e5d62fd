/*
 * Runs a race on water scooters that is won by sinking the neighbour or by finishing the laps
 * before him. ScootersMission binds the quest and builds the player's scooter. Mission_3_3 fills
 * the track, adds the neighbour and hands him to SplashTownQuest, which needs him for its
 * counters, its reports and the race itself. After a win, the neighbour's remaining health decides
 * the stars. PlaceScooter is shared by both racers and by the films.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Hud;
using GoldenApples.Levels.Missions.Races;
using GoldenApples.Racing;
using GoldenApples.Services;
using GoldenApples.Skins;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Missions.Scooters;

/// <summary>The street is under water, and there is room on it for only one water scooter.</summary>
public sealed class Mission_3_3(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : VehicleMission(quests, components, infrastructure)
{
    /// <summary>
    /// Counted from zero, so this is the second lane and the track needs at least two.
    /// </summary>
    private const int StartLane = 1;
    private const int WeaponsOfAKind = 2;

    private HydroCycleNeighborView _neighbor = null!;

    protected override VehicleData MakeVehicleData(MissionConfig config, int lane) => new HydroCycleBoyData(Track.Lanes, lane, config);

    protected override void SpawnBuffers()
    {
        Track.AddStreetThings(CurrentMissionConfig);
        for (var lane = 0; lane < Track.Lanes.Count; lane++)
        {
            // Two bombs and two water boosters make four on each lane, or 12 on a track of three.
            for (var i = 0; i < WeaponsOfAKind; i++)
            {
                AddWeapon("BombBooster", lane, static data => data.Bomb);
                AddWeapon("WaterBooster", lane, static data => data.WaterProjectile);
            }
        }

        var boat = Track.Object.CreateChild("WaterEnemyRacer");
        var look = ScootersMission.PlaceScooter(boat, "Neighbour");
        boat.Add(new TrackBody(new Vector3(1.2f, 1.6f, 2.6f)));
        // Takes the player's vehicle, which must therefore exist before this method runs.
        _neighbor = boat.Add(new HydroCycleNeighborView(look, CurrentMissionConfig, Vehicle!));
        _neighbor.Data = new PathFollowerData(Track.Lanes, StartLane, CurrentMissionConfig.neighborSpawnPointOnRacing, CurrentMissionConfig.neighborSpeed);
        ((SplashTownQuest)VehicleQuest).Neighbor = _neighbor;
    }

    /// <summary>The less is left of the neighbour, the better. The best of all runs is kept.</summary>
    protected override void SetUpStarsForWin()
    {
        var (left, config) = (_neighbor.Health.Value * 100f / _neighbor.Health.Maximum, CurrentMissionConfig);
        // Three stars include their limit; two need less than both other limits, so the lower one
        // counts. With limits of 20, 50 and 80 for three, two and one, 30 health of 120 is 25
        // percent and earns two stars, while 60 percent earns one.
        var stars = left <= config.threeStarsWinPercentage ? 3 : left < config.oneStarWinPercentage && left < config.twoStarsWinPercentage ? 2 : 1;
        ChapterData.stars = Math.Max(ChapterData.stars, stars);
    }

    /// <summary>
    /// The prop is both the object's name and the model's, so \"BombBooster\" loads
    /// props/BombBooster. The function picks the counter which the bubble fills.
    /// </summary>
    private void AddWeapon(string prop, int lane, Func<HydroCycleBoyData, Counter> fill)
    {
        var bubble = Track.Object.CreateChild(prop);
        bubble.PlaceLook($"props/{prop}", 1.4f);
        Track.Place(bubble, lane, Track.FindGap());
        bubble.Add(new TrackBody(new Vector3(1.4f, 1.6f, 1.2f)));
        bubble.Add(new WeaponBoosterView(fill));
    }
}

internal sealed class ScootersMission() : RaceInstaller<Mission_3_3>(MissionChapter.Chapter3)
{
    // How deep a scooter lies in the water.
    private const float Draught = 0.22f;

    public override LevelHud Hud => RaceHud<VehicleHudLoader_3_3>(static () => VehicleHudLoader_3_3.Views);

    protected override MissionComponents Components => new VehicleMissionComponents
    {
        Music = ThemeClips.RaceBackground, Vehicle = MakeScooter,
        Cinematics = new() { introCinematic = ScootersCinematics.Intro, successCinematic = ScootersCinematics.Sinks, failCinematic = ScootersCinematics.Laughs },
    };

    /// <summary>Somebody on a water scooter.</summary>
    public static SceneObject PlaceScooter(SceneObject vehicle, string rider)
    {
        var scooter = vehicle.PlaceLook("props/WaterScooter", 1.25f);
        scooter.LocalPosition = new Vector3(0, -Draught, 0);
        // Only this exact word gets the neighbour; another name is taken for a model under
        // characters. The rider hangs on the scooter, not on the vehicle, and so moves with it.
        var somebody = rider == "Neighbour" ? vehicle.Scene.PlaceNeighbor(scooter) : scooter.PlaceLook($"characters/{rider}");
        (somebody.LocalPosition, somebody.LocalScale) = (new Vector3(0, 0.32f, -0.28f), new Vector3(0.85f));
        somebody.Add(new ClipPlayer(vehicle.Runtime.LoadModel("models/characters/Clips.glb", "a race").Clips)).Play("Sit");
        return scooter;
    }

    /// <summary>
    /// Must stay a SplashTownQuest, because SpawnBuffers casts the quest to that type to hand over
    /// the neighbour.
    /// </summary>
    protected override void InstallQuestsBindings() => BindQuest<SplashTownQuest, QuestComponents>("Race", new(), hints: 0, isSilent: true);

    private static VehicleView MakeScooter(SceneObject vehicle)
    {
        var scooter = PlaceScooter(vehicle, "Player");
        vehicle.Add(new TrackBody(new Vector3(1.2f, 1.4f, 2.6f)));
        // This method is static and gets nothing but the vehicle, so it finds the tuning through
        // the scene's services. The cast holds only while Mission_3_3 is the current chapter.
        var mission = (Mission_3_3)vehicle.Scene.OfType<Scenes.SceneServices>().First().Context.Resolve<ChaptersController>().CurrentChapter!;
        var boy = vehicle.Add(new HydroCycleBoyView(scooter, mission.CurrentMissionConfig));
        vehicle.Add(new Armoury(boy));
        CameraSmoothFollow.AddTo(boy, new Vector3(0, 3.1f, -5.8f), new Vector3(0, 0.8f, 6));
        return boy;
    }
}

/// <summary>For a race that is also a fight.</summary>
public sealed class VehicleHudLoader_3_3(IWindowHandler windowHandler) : MissionHudLoader(
    windowHandler, WindowType.VehicleMoveHud, WindowType.VehicleWeaponsHud, WindowType.VehicleCirclesHud, WindowType.HudMissionMainHint, WindowType.HudSettingsButton)
{
    public static IReadOnlyList<ScenarioViewPoolObject> Views => [new VehicleWeaponsHudView(), new VehicleCirclesHudView()];
}

/// <summary>Sink the neighbour, or be round before him.</summary>
public sealed class SplashTownQuest(SO_QuestConfig config, QuestComponents components, QuestInfrastructure infrastructure, TimeManager time)
    : VehicleQuest(config, components, infrastructure, time)
{
    /// <summary>
    /// Null until SpawnBuffers has set it. Counters, Report and Race all read it, so none of them
    /// may run earlier.
    /// </summary>
    public HydroCycleNeighborView Neighbor { get; set; } = null!;

    protected override IEnumerable<Counter> Counters => [.. base.Counters, Neighbor.Health];

    /// <summary>
    /// Laps driven in whole percent, rounded down: 1 of 3 gives 33. The lower bound of 1 avoids a
    /// division by zero.
    /// </summary>
    protected override int Score => Data.Circles.Value * 100 / Math.Max(1, Data.Circles.Maximum);

    public override void Report(ProgressionStatus status)
    {
        base.Report(status);
        Infrastructure.ProgressAnalytics.RacingNeighborAndPlayerHp(status, QuestName, $"{Percent(Neighbor.Health)}", $"{Percent(Data.Health)}");
    }

    protected override async Task Race()
    {
        Go();
        Tell("MISSION_3_3_Q1");
        // Runs next to the race, so the second message comes four seconds after the first without
        // holding up the loop.
        Beside(async stop =>
        {
            await Scene.Runtime.Waits.Seconds(4, stop);
            Tell("MISSION_3_3_Q2");
        });
        var laps = 0;
        while (Neighbor.Health.Value > 0 && !Data.Circles.IsFull)
        {
            // Wakes when the neighbour sinks or the player's lap count changes. If he is done
            // while the player is on the way to lap 2, the race is lost as soon as the count
            // reaches 2.
            await Until(() => Neighbor.Health.Value < 1 || Data.Circles.Value != laps);
            laps = Data.Circles.Value;
            if (Neighbor is { Health.Value: > 0, IsDone: true })
            {
                // He has been waiting for the player to see it.
                Report(ProgressionStatus.Fail);
                FailQuest();
                // Waits for something that never comes true. Race returns only when the neighbour
                // has sunk or the laps are full, so a lost race must not get to its end.
                await Until(static () => false);
            }
        }
    }

    protected override void OnHpChanged()
    {
        base.OnHpChanged();
        // Silent at full health and at zero: of 100, the message comes from 99 down to 1.
        if (Data.Health.Value > 0 && Data.Health.Value < Data.Health.Maximum)
        {
            Tell("MISSING_BOMB_HP");
        }
    }

    /// <summary>
    /// Rounds down as well, so 1 of 150 is reported as 0 although he is still afloat.
    /// </summary>
    private static int Percent(Counter health) => health.Value * 100 / Math.Max(1, health.Maximum);
}
