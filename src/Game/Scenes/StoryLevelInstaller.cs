/*
 * Gathers the bindings that story levels share: windows, player, HUD and the chase sound, which is
 * bound as a subscriber of the alert event declared in the same method.
 */
using GoldenApples.App.Composition;
using GoldenApples.App.Sound;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.Ui.Windows;

namespace GoldenApples.Scenes;

/// <summary>What every level of the story needs, whatever happens in it.</summary>
public sealed class StoryLevelInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Event<AlertEvent>();
        bind.Install(new SceneWindows([.. HudLoaderBase.Views, new SettingsPopupView()]));
        bind.Install(new PlayerInstaller());
        bind.Eager<HudLoaderRegular>();
        bind.Eager<ChaseSoundController>().As<AlertEvent.ISubscribed>();
    }
}
