using Engine.Models;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Hud;
using GoldenApples.Racing;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Missions.Races;

/// <summary>Writes a race down: a mission on the lanes of its own model, with the steering instead of belongings.</summary>
public abstract class RaceInstaller<TMission>(MissionChapter chapter, bool isNight = false) : MissionInstaller<TMission>(chapter, isNight)
    where TMission : VehicleMission
{
    /// <summary>Nobody hunts anybody on foot meanwhile.</summary>
    public override LevelDifficultySpawnData Cast(LevelDifficultySpawnData everybody, PlacedModel things) =>
        new(new LevelSpawnData { Townsfolk = everybody.SpawnData.Townsfolk });

    public override void Furnish(PlacedModel things, PlacedModel town)
    {
        RacingHolder.Read(things);
        ClearStreet(town);
    }

    /// <param name="views">The views of what this race shows besides the steering.</param>
    protected static LevelHud RaceHud<THud>(Func<IReadOnlyList<ScenarioViewPoolObject>> views)
        where THud : class, IMissionHudLoader => new(
        static bind =>
        {
            bind.Single<RaceHudSources>();
            bind.Single<THud>().As<IMissionHudLoader>();
            bind.Single<MissionHudManager>().With<IReadOnlyDictionary<Type, Type>>(new Dictionary<Type, Type> { [typeof(TMission)] = typeof(THud) });
        },
        () =>
        [
            new VehicleMoveHudView(), new HudSettingsButtonView(), new HudMissionMainHintView(), new RebornVehicleView(), new MissionTimerBarView(), .. views(),
        ]);
}

/// <summary>For races in which something is to be run over, caught or flown through.</summary>
public sealed class VehicleHudLoader(IWindowHandler windowHandler) : MissionHudLoader(
    windowHandler, WindowType.VehicleMoveHud, WindowType.VehicleHpHud, WindowType.VehicleVictimsHud, WindowType.HudMissionMainHint, WindowType.HudSettingsButton,
    WindowType.SteadyReadyGoTimer)
{
    public static IReadOnlyList<ScenarioViewPoolObject> Views => [new VehicleHpHudView(), new RacingVictimsHudView(), new SteadyReadyGoTimerView()];
}
