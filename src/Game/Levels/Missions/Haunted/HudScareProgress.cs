/*
 * Draws the scare bar with its ghost and keeps it in step with ScareController. The contractor
 * binds the controller, which listens for ScareChanged only between Open and Close and passes the
 * view a share from 0 to 1. Opening sets the bar at once through Set, while later changes go
 * through Raise and are animated.
 */
using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Hud;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Levels.Missions.Haunted;

/// <summary>Shows how scared the neighbour is, below the time that is left.</summary>
public sealed class HudScareProgress : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(HudScareProgressView view, IWindowHandler windowHandler, ScareController scare, SettingsHolder settingsHolder, HudHandler hudHandler)
        : HudStripController<HudScareProgressView>(view, windowHandler, settingsHolder, hudHandler)
    {
        public override void Open(object? openData)
        {
            base.Open(openData);
            scare.ScareChanged += Show;
            // Both values are floats, so 40 of 100 gives 0.4. Scare gathered before the window
            // opened shows without a jump.
            ConcreteView.Set(scare.CurrentScare / scare.MaxScare);
        }

        public override void Close()
        {
            // Without this, a closed strip would go on animating at each change.
            scare.ScareChanged -= Show;
            base.Close();
        }

        private void Show() => ConcreteView.Raise(scare.CurrentScare / scare.MaxScare);
    }
}

public sealed class HudScareProgressView : Contractor.View<HudScareProgress>
{
    private readonly JuiceBar _bar = new() { Width = 420, Height = 36, Filled = new BoxStyle(Color.Hex("#cbb2ff")) { Below = Color.Hex("#7a52d6"), Radius = 99 } };
    private readonly Image _ghost = new() { Source = "ui/icons/ghost.svg", Width = 62, Height = 62 };

    public override WindowType Type => WindowType.HudScareProgress;

    public override void Initialize()
    {
        CatchesPointer = false;
        Children.Add(new Stack { Anchor = Anchor.Top, Margin = new Edges(0, 104, 0, 0), Along = Along.Right, Gap = 14, Children = { _ghost, _bar } });
    }

    public void Set(float share) => _bar.Value = share;

    /// <summary>Boo!</summary>
    public void Raise(float share)
    {
        // Running tweens are stopped first, or two of them would write the same value when scares
        // follow closely. The bar starts from where it stands, and the ghost leaps to double size
        // and settles back to 1. OutBack overshoots a little before it rests.
        Tweens.KillAllOf(_bar);
        Tweens.To(_bar, static bar => bar.Value, static (bar, value) => bar.Value = value, share, 0.7f).Ease(Ease.OutBack);
        Tweens.KillAllOf(_ghost);
        _ghost.Scale = new Vector2(2);
        Tweens.To(_ghost, static ghost => ghost.Scale, static (ghost, scale) => ghost.Scale = scale, Vector2.One, 0.8f).Ease(Ease.OutBack);
    }
}
