using GoldenApples.Common;
using GoldenApples.Hud;
using GoldenApples.Ui;

namespace GoldenApples.Shooter;

/// <summary>For whoever makes a whole town angry from a carriage.</summary>
public sealed class HudLoaderWaterHooligan(IWindowHandler windowHandler) : MissionHudLoader(
    windowHandler, WindowType.TouchPad, WindowType.HudRageProgress, WindowType.BossFightControls, WindowType.HudBossCenterBar, WindowType.HudMissionMainHint,
    WindowType.HudSettingsButton)
{
    /// <summary>The views of everything that is opened, for the scene's list of windows.</summary>
    public static IReadOnlyList<ScenarioViewPoolObject> Views =>
    [
        new MissionTimerBarView(), new HudTouchpadView(), new HudRageProgressView(), new HudBossFightControlsView(), new HudBossCenterBarView(),
        new HudMissionMainHintView(), new HudBlackoutView(), new HudSettingsButtonView(),
    ];
}
