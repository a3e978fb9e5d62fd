/*
 * Connects the portal to the rest of the game. Initialize subscribes three reactions: an alert
 * some time after activation, closing the panel when the player is caught, and the change to
 * LEVEL_3 on entering.
 */
using Engine;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using GoldenApples.Ui;
using GoldenApples.World;
using static GoldenApples.Levels.Level2.Level2Places;

namespace GoldenApples.Levels.Level2;

/// <summary>What the portal brings about: somebody who comes running, and another planet.</summary>
public sealed class PortalWatch(
    Scene scene, RebornHandler rebornHandler, GameProgressCtrl gameProgress, AlertEvent alert, IWindowHandler windowHandler)
    : IInitializable
{
    private const float DelayCallNeighborToBasement = 12;

    public void Initialize()
    {
        // Single throws unless the scene holds exactly one panel, so the basement must be
        // furnished before this runs.
        var panel = scene.OfType<PortalPanelController>().Single();
        // Each activation starts its own wait of 12 seconds, then publishes an alert at the
        // panel's button.
        panel.OnPortalActivated += () => scene.Run(async stop =>
        {
            await scene.Runtime.Waits.Seconds(DelayCallNeighborToBasement, stop);
            alert.Publish(scene.Require(PortalPanelButton).Position, true);
        });
        rebornHandler.OnPlayerLoose += panel.Close;
        // The level change is handed to the fade-in as a callback instead of being called here
        // directly.
        scene.Require(PortalZone).Require<EndGame>().EnterPortalEvent += () => windowHandler.OpenWindow(
            WindowType.ScreenBlocker,
            new ScreenBlocker.OpenData(ScreenBlocker.OpenData.OpenTypeEnum.FadeIn, () => gameProgress.EnterLevel(Const.LEVEL_3, windowHandler)));
    }
}
