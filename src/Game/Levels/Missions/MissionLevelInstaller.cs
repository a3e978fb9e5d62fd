/*
 * Binds the timer, infrastructure, controller, restart and result that a mission runs with, and
 * installs the given mission among them.
 */
using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Menu;
using GoldenApples.Scenes;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Missions;

/// <summary>What every mission needs besides its own quests.</summary>
internal sealed class MissionLevelInstaller(MissionInstaller mission) : IInstaller
{
    /// <summary>
    /// Every read makes new views, for this is a property and not a stored list.
    /// </summary>
    public static IReadOnlyList<ScenarioViewPoolObject> Views =>
    [
        new PopupTimeOffView(), new MissionWinPopupView(), new MissionFailedPopupView(), new MissionExitPopupView(), new PlayerWantedView(),
        new ChapterWinPopupView(), new TugOfWarPopupView(),
    ];

    public void InstallBindings(Bindings bind)
    {
        bind.Single<MissionTimer>();
        bind.Single<MissionInfrastructure>();
        // Here the mission adds its quests and its chapter to the same bindings.
        bind.Install(mission);
        bind.Single<MissionsChaptersController>().As<ChaptersController>();
        bind.Single<MissionLoss>().As<ILevelRestart>();
        bind.Single<ResultStage>();
    }
}
