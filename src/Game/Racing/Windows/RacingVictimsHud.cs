/*
 * Shows the race's victim counter as a bar with an icon. The controller waits for the vehicle
 * through its base class, then passes the counter to the view at each change. The view keeps no
 * count of its own and takes value and maximum from the counter it is given.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Hud;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>How much of what the race is about has been run over, caught or flown through.</summary>
public sealed class RacingVictimsHud : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(RacingVictimsHudView view, IWindowHandler windowHandler, RaceHudSources sources)
        : RaceHudController<RacingVictimsHudView>(view, windowHandler, sources)
    {
        protected override void Follow(VehicleView vehicle)
        {
            ConcreteView.SetIcon(Mission.Components.VictimsIcon);
            // Changed tells only of later changes, so the call below fills the bar with the
            // present count.
            Hear(vehicle.Data.Victims.Changed, () => ConcreteView.Show(vehicle.Data.Victims));
            ConcreteView.Show(vehicle.Data.Victims);
        }
    }
}

public sealed class RacingVictimsHudView : Contractor.View<RacingVictimsHud>
{
    private readonly CounterBar _bar = new() { Anchor = Anchor.TopLeft, Margin = new Edges(34, 30, 0, 0) };

    public override WindowType Type => WindowType.VehicleVictimsHud;

    public override void Initialize()
    {
        CatchesPointer = false;
        Children.Add(_bar);
    }

    public void SetIcon(string icon) => _bar.Icon = icon;

    public void Show(Counter counter) => _bar.Show(counter.Value, counter.Maximum, Tweens);
}
