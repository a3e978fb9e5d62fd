using GoldenApples.Chapters;
using GoldenApples.Controls;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>What lies over a race follows this.</summary>
public sealed record RaceHudSources(ChaptersController Chapters, HudHandler Hud, SettingsHolder Settings)
{
    public VehicleMission Mission => (VehicleMission)Chapters.CurrentChapter!;
}

/// <summary>Shows something about the player's vehicle, from the moment when it is there.</summary>
public abstract class RaceHudController<TView>(TView view, IWindowHandler windowHandler, RaceHudSources sources) : Contractor.Controller<TView>(view, windowHandler)
    where TView : ScenarioViewPoolObject, IWindowView
{
    protected VehicleMission Mission => sources.Mission;

    public override void Open(object? openData)
    {
        Hear(sources.Hud.OnHudActiveSet, SetHudActive);
        Hear(sources.Settings.OnControlsOpacityChanged, SetUiAlpha);
        SetHudActive(sources.Hud.IsHudActive);
        SetUiAlpha(sources.Settings.ControlsUIOpacity);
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

    private void SetHudActive(bool isActive) => ConcreteView.Visible = isActive;

    private void SetUiAlpha(float alpha) => ConcreteView.Alpha = alpha;
}
