using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Ui;
using GoldenApples.World;

namespace GoldenApples.Hud;

/// <summary>What the windows over a level share.</summary>
public sealed class HudInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Install(new InventoryLevelInstaller());
        bind.Single<QuestsProgressBar>();
        bind.Single<TopHudSources>();
    }
}

/// <summary>Opens what lies over a level while it is played.</summary>
public abstract class HudLoaderBase
{
    private static readonly WindowType[] Common =
        [WindowType.HudCenterBar, WindowType.TouchPad, WindowType.HudMinimapBar, WindowType.HudTopBar, WindowType.HudControlBar, WindowType.BeltView];

    private readonly IWindowHandler _windowHandler;
    private readonly WindowType[] _windows;

    protected HudLoaderBase(IWindowHandler windowHandler, params WindowType[] own)
    {
        (_windowHandler, _windows) = (windowHandler, [.. Common, .. own]);
        OpenHud();
    }

    /// <summary>The views of what every loader opens, for the level's list of windows.</summary>
    protected static IReadOnlyList<ScenarioViewPoolObject> CommonViews =>
        [new HudCenterBarView(), new HudTouchpadView(), new HudMinimapBarView(), new HudTopBarView(), new HudControllerBarView(), .. InventoryWindows.Views];

    public void OpenHud() => Array.ForEach(_windows, window => _windowHandler.OpenWindow(window));

    public void CloseHud() => Array.ForEach(_windows, _windowHandler.CloseWindow);
}

/// <summary>The neighbour's street and his basement.</summary>
public sealed class HudLoaderRegular(IWindowHandler windowHandler) : HudLoaderBase(windowHandler, WindowType.TaskJournalHud)
{
    /// <summary>The views of everything that is opened, for the level's list of windows.</summary>
    public static IReadOnlyList<ScenarioViewPoolObject> Views => [.. CommonViews, new TaskJournalHudView()];
}

/// <summary>The base on Mars, which begins with a scene to be watched.</summary>
public sealed class HudLoaderLevel3 : HudLoaderBase
{
    public HudLoaderLevel3(IWindowHandler windowHandler, Level3ProgressDataHolder progress, HudHandler hudHandler)
        : base(windowHandler, WindowType.AlienTabletHud)
    {
        hudHandler.SetHudActive(false);
        hudHandler.AlienTabletActiveSet(progress.IsTabletTaken);
    }

    /// <inheritdoc cref="HudLoaderRegular.Views"/>
    public static IReadOnlyList<ScenarioViewPoolObject> Views => [.. CommonViews, new AlienTabletHudView()];
}

/// <summary>What lies over a mission. Opened and closed by the <see cref="MissionHudManager"/>.</summary>
public interface IMissionHudLoader
{
    void OpenHud();

    void CloseHud();
}
