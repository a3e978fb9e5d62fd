using GoldenApples.Composition;

namespace GoldenApples.Enemies;

/// <summary>Works for the law, and grins about it.</summary>
public sealed class PumpkinProbeAI : ProbeAI
{
    private PolicemanAlertEvent _policemanAlertEvent = null!;

    [Inject]
    public void Construct(PolicemanAlertEvent policemanAlertEvent) => _policemanAlertEvent = policemanAlertEvent;

    protected override void SetNoise() => _policemanAlertEvent.Publish(Object.Position, true);
}
