/*
 * Shows the town's rage as a bar with a face that rides on the end of its filling. On opening and
 * at each RageChanged the controller turns the rage into a share of its maximum and hands it to
 * the view's Show, then tells PointOut whether the bar should draw attention. The view remembers
 * the last share to notice a rise, and the arrow's visibility to notice a change in pointing out.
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

namespace GoldenApples.Shooter;

/// <summary>How angry the town is.</summary>
public sealed class HudRageProgress : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(
        HudRageProgressView view, IWindowHandler windowHandler, SettingsHolder settingsHolder, HudHandler hudHandler, RageController rageController)
        : HudStripController<HudRageProgressView>(view, windowHandler, settingsHolder, hudHandler)
    {
        public override void Open(object? openData)
        {
            base.Open(openData);
            Hear(rageController.RageChanged, Show);
            Show();
        }

        private void Show()
        {
            // A maximum of 0 would make the division meaningless, so the bar is then shown empty.
            ConcreteView.Show(rageController.MaxRage > 0 ? rageController.CurrentRage / rageController.MaxRage : 0);
            ConcreteView.PointOut(rageController.IsPointedOut);
        }
    }
}

public sealed class HudRageProgressView : Contractor.View<HudRageProgress>
{
    private const float BarWidth = 620;
    private const float Throb = 0.35f;

    private static readonly Color Hot = Color.Hex("#ff5a36");

    private readonly JuiceBar _bar = new() { Width = BarWidth, Height = 50 };
    private readonly Image _face = new() { Source = "ui/icons/rage.svg", Width = 92, Height = 92, Anchor = Anchor.Left, Pivot = new Vector2(0.5f, 0.5f) };
    private readonly Image _arrow = new() { Name = "RageArrow", Source = "ui/icons/up.svg", Width = 110, Height = 110, Color = Palette.Apple, Anchor = Anchor.Top, Margin = new Edges(0, 166, 0, 0), Visible = false };
    /// <summary>
    /// The share shown last; 0 before the first call, so opening with some rage already makes the
    /// face jump.
    /// </summary>
    private float _rage;

    public override WindowType Type => WindowType.HudRageProgress;

    public override void Initialize()
    {
        CatchesPointer = false;
        _bar.Anchor = Anchor.Top;
        _bar.Margin = new Edges(0, 118, 0, 0);
        _bar.Children.Add(_face);
        Children.Add([_bar, _arrow]);
    }

    /// <summary>Lets the bar throb, with an arrow that hops below it.</summary>
    public void PointOut(bool isPointedOut)
    {
        // Called at each change of rage. Without this return the throbbing would start over every
        // time.
        if (_arrow.Visible == isPointedOut)
        {
            return;
        }

        // The endless tweens must go before the values are reset, or they would go on overwriting
        // them.
        Tweens.KillAllOf(_arrow);
        Tweens.KillAllOf(_bar);
        (_arrow.Visible, _arrow.Offset, _bar.Scale) = (isPointedOut, Vector2.Zero, Vector2.One);
        if (isPointedOut)
        {
            // Loops without end, there and back, until PointOut(false) kills it.
            Tweens.To(_arrow, static a => a.Offset, static (a, v) => a.Offset = v, new Vector2(0, 26), Throb).Ease(Ease.InOutSine).Loop(-1, Loops.Yoyo);
            Tweens.To(_bar, static b => b.Scale, static (b, v) => b.Scale = v, new Vector2(1.1f), Throb).Ease(Ease.InOutSine).Loop(-1, Loops.Yoyo);
        }
    }

    /// <summary>Moves the face to the end of what is filled. It jumps at whoever makes it angrier.</summary>
    /// <param name="rage">From 0 to 1.</param>
    public void Show(float rage)
    {
        _bar.Value = rage;
        _bar.Filled = new BoxStyle(Color.Mix(Palette.Apple, Hot, rage)) { Below = Color.Mix(Palette.AppleLow, Palette.Tomato, rage), Radius = 99 };
        // Kept a little inside both ends: of 620, the face moves between 12.4 and 607.6.
        _face.Offset = new Vector2(BarWidth * Math.Clamp(rage, 0.02f, 0.98f), 0);
        // Only a rise of more than a hundredth counts: from 0.40 to 0.45 the face jumps, to 0.405
        // or downwards it just moves. The old tween is killed first, so that two don't pull at the
        // same scale.
        if (rage > _rage + 0.01f)
        {
            Tweens.KillAllOf(_face);
            _face.Scale = new Vector2(1.6f);
            Tweens.To(_face, static f => f.Scale, static (f, v) => f.Scale = v, Vector2.One, 0.5f).Ease(Ease.OutBack);
        }

        _rage = rage;
    }
}
