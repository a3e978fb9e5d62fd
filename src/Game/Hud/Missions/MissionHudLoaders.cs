using GoldenApples.Common;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>A list of windows that lie over a mission.</summary>
public abstract class MissionHudLoader(IWindowHandler windowHandler, params WindowType[] windows) : IMissionHudLoader
{
    public void OpenHud() => Array.ForEach(windows, window => windowHandler.OpenWindow(window));

    public void CloseHud() => Array.ForEach(windows, windowHandler.CloseWindow);
}

/// <summary>For missions on foot.</summary>
public sealed class HudLoaderMission(IWindowHandler windowHandler) : MissionHudLoader(
    windowHandler, WindowType.MissionTimerBar, WindowType.TaskJournalHud, WindowType.HudCenterBar, WindowType.TouchPad, WindowType.HudMinimapBar,
    WindowType.HudTopBar, WindowType.HudControlBar, WindowType.BeltView, WindowType.HudMissionMainHint)
{
    /// <summary>The views of everything that is opened, for the scene's list of windows.</summary>
    public static IReadOnlyList<ScenarioViewPoolObject> Views =>
    [
        new MissionTimerBarView(), new TaskJournalHudView(), new HudCenterBarView(), new HudTouchpadView(), new HudMinimapBarView(), new MissionsTopHudView(),
        new HudControllerBarView(), .. Inventory.InventoryWindows.Views, new HudMissionMainHintView(),
    ];
}
