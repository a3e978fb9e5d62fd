/*
 * Binds the tab controller and the pages that the cheat panel asks for through factories, as
 * transients, so that each opening of the panel gets new pages in place of those it cleared away.
 */
using GoldenApples.Composition;

namespace GoldenApples.Menu;

/// <summary>The pages of the cheat panel. Scenes with its view install it.</summary>
public sealed class CheatsInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Transient<TabController>();
        bind.Transient<CheatItemsTabView>();
        bind.Transient<CheatPantryTabView>();
        bind.Transient<CheatFpsTabView>();
        bind.Transient<CheatSkinsTabView>();
        bind.Transient<CheatDailyTaskTabView>();
        bind.Transient<CheatWheelTabView>();
        bind.Transient<CheatMissionsTabView>();
        bind.Transient<CheatSceneTabView>();
    }
}
