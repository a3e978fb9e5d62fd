using GoldenApples.Controls;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>A part of what lies over a level: as faint as the player likes his controls, and away while all of them are.</summary>
public abstract class HudStripController<TView>(TView view, IWindowHandler windowHandler, SettingsHolder settings, HudHandler hud)
    : Contractor.Controller<TView>(view, windowHandler)
    where TView : ScenarioViewPoolObject, IWindowView
{
    /// <summary>The player has to find it again, however faint all else is.</summary>
    protected virtual bool StaysInSight => false;

    public override void Open(object? openData)
    {
        Hear(settings.OnControlsOpacityChanged, SetAlpha);
        Hear(hud.OnHudActiveSet, SetActive);
        SetAlpha(settings.ControlsUIOpacity);
        SetActive(hud.IsHudActive);
    }

    private void SetAlpha(float alpha) => ConcreteView.Alpha = StaysInSight ? settings.ControlsUIOpacityClamped : alpha;

    private void SetActive(bool isActive) => ConcreteView.Visible = isActive;
}
