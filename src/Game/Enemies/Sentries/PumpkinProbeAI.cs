using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Ui;

namespace GoldenApples.Enemies;

/// <summary>Works for the law, and grins about it.</summary>
public sealed class PumpkinProbeAI : ProbeAI
{
    private PolicemanAlertEvent _policemanAlertEvent = null!;
    private IWindowHandler _windows = null!;
    private Localization _texts = null!;

    [Inject]
    public void Construct(PolicemanAlertEvent policemanAlertEvent, IWindowHandler windows, Localization texts) =>
        (_policemanAlertEvent, _windows, _texts) = (policemanAlertEvent, windows, texts);

    /// <summary>Nobody has to guess whom it will call.</summary>
    protected override void Notice() => _windows.OpenWindow(WindowType.PopupText, _texts.Find("PUMPKIN_STARES"));

    protected override void SetNoise() => _policemanAlertEvent.Publish(Object.Position, true);
}
