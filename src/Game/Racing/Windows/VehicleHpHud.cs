/*
 * Shows the vehicle's health as a row of hearts and flashes a rim over the picture when some is
 * lost. The controller passes the counter on at once and at every change. The view remembers the
 * last value it showed, and only by comparing with it can it tell a loss from a gain.
 */
using System.Numerics;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>What the vehicle can still take, and a red rim around everything when it was hit.</summary>
public sealed class VehicleHpHud : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(VehicleHpHudView view, IWindowHandler windowHandler, RaceHudSources sources)
        : RaceHudController<VehicleHpHudView>(view, windowHandler, sources)
    {
        protected override void Follow(VehicleView vehicle)
        {
            Hear(vehicle.Data.Health.Changed, () => ConcreteView.Show(vehicle.Data.Health));
            ConcreteView.Show(vehicle.Data.Health);
        }
    }
}

public sealed class VehicleHpHudView : Contractor.View<VehicleHpHud>
{
    private const float PulseSeconds = 2;

    private readonly Stack _hearts = new() { Along = Along.Right, Gap = 6, Anchor = Anchor.TopLeft, Margin = new Edges(34, 112, 0, 0) };
    private readonly Image _vignette = new() { Source = "ui/effects/bump.svg", Anchor = Anchor.Fill, Alpha = 0 };
    /// <summary>
    /// Null until the first Show; a comparison with null is false, so opening the window never
    /// looks like a hit.
    /// </summary>
    private int? _shown;

    public override WindowType Type => WindowType.VehicleHpHud;

    public override void Initialize()
    {
        CatchesPointer = false;
        Children.Add([_vignette, _hearts]);
    }

    public void Show(Counter health)
    {
        // Adds only the hearts that are still missing, so repeated calls reuse the row.
        while (_hearts.Children.Count < health.Maximum)
        {
            _hearts.Children.Add(new Image { Source = "ui/icons/heart.svg", Width = 58, Height = 58, KeepsShape = true });
        }

        for (var i = 0; i < _hearts.Children.Count; i++)
        {
            // With 2 of 3 left, hearts 0 and 1 are full and heart 2 is grey and faint.
            _hearts.Children[i].Saturation = i < health.Value ? 1 : 0;
            _hearts.Children[i].Alpha = i < health.Value ? 1 : 0.45f;
        }

        if (_shown > health.Value)
        {
            // The new value is also the index of the first lost heart: from 3 to 2 it is heart 2.
            // Only this one springs, even when several go at once.
            var lost = (Image)_hearts.Children[health.Value];
            Tweens.KillAllOf(lost);
            lost.Scale = new Vector2(1.9f);
            Tweens.To(lost, static i => i.Scale, static (i, v) => i.Scale = v, Vector2.One, 0.5f).Ease(Ease.OutBack).RealTime();
            // A second hit within the two seconds starts the fade again from full strength.
            Tweens.KillAllOf(_vignette);
            _vignette.Alpha = 1;
            Tweens.To(_vignette, static v => v.Alpha, static (v, a) => v.Alpha = a, 0, PulseSeconds).RealTime();
        }

        _shown = health.Value;
    }
}
