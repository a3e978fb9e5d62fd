/*
 * Gives the race's HUD strips their shared sources and one way to get at the player's vehicle.
 */
using GoldenApples.Chapters;
using GoldenApples.Controls;
using GoldenApples.Hud;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>What lies over a race follows this.</summary>
public sealed record RaceHudSources(ChaptersController Chapters, HudHandler Hud, SettingsHolder Settings)
{
    /// <summary>
    /// Looked up on each access; a current chapter of another kind makes the cast throw.
    /// </summary>
    public VehicleMission Mission => (VehicleMission)Chapters.CurrentChapter!;
}

/// <summary>Shows something about the player's vehicle, from the moment when it is there.</summary>
public abstract class RaceHudController<TView>(TView view, IWindowHandler windowHandler, RaceHudSources sources)
    : HudStripController<TView>(view, windowHandler, sources.Settings, sources.Hud)
    where TView : ScenarioViewPoolObject, IWindowView
{
    protected VehicleMission Mission => sources.Mission;

    public override void Open(object? openData)
    {
        base.Open(openData);
        // The vehicle may be there before the window or come later, so Follow runs either within
        // Open or on VehicleSpawned.
        if (Mission.Vehicle is { } vehicle)
        {
            Follow(vehicle);
        }
        else
        {
            Hear(Mission.VehicleSpawned, Follow);
        }
    }

    protected abstract void Follow(VehicleView vehicle);
}
