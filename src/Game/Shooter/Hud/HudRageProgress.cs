using System.Numerics;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Shooter;

/// <summary>How angry the town is.</summary>
public sealed class HudRageProgress : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(
        HudRageProgressView view, IWindowHandler windowHandler, SettingsHolder settingsHolder, HudHandler hudHandler, RageController rageController)
        : Controller<HudRageProgressView>(view, windowHandler)
    {
        public override void Open(object? openData)
        {
            Hear(rageController.RageChanged, Show);
            Hear(settingsHolder.OnControlsOpacityChanged, SetAlpha);
            Hear(hudHandler.OnHudActiveSet, SetActive);
            SetAlpha(settingsHolder.ControlsUIOpacity);
            SetActive(hudHandler.IsHudActive);
            Show();
        }

        private void Show() => ConcreteView.Show(rageController.MaxRage > 0 ? rageController.CurrentRage / rageController.MaxRage : 0);

        private void SetAlpha(float alpha) => ConcreteView.Alpha = alpha;

        private void SetActive(bool isActive) => ConcreteView.Visible = isActive;
    }
}

public sealed class HudRageProgressView : Contractor.View<HudRageProgress>
{
    private const float BarWidth = 620;

    private static readonly Color Hot = Color.Hex("#ff5a36");

    private readonly JuiceBar _bar = new() { Width = BarWidth, Height = 50 };
    private readonly Image _face = new() { Source = "ui/icons/rage.svg", Width = 92, Height = 92, Anchor = Anchor.Left, Pivot = new Vector2(0.5f, 0.5f) };
    private float _rage;

    public override WindowType Type => WindowType.HudRageProgress;

    public override void Initialize()
    {
        CatchesPointer = false;
        _bar.Anchor = Anchor.Top;
        _bar.Margin = new Edges(0, 118, 0, 0);
        _bar.Children.Add(_face);
        Children.Add(_bar);
    }

    /// <summary>Moves the face to the end of what is filled. It jumps at whoever makes it angrier.</summary>
    /// <param name="rage">From 0 to 1.</param>
    public void Show(float rage)
    {
        _bar.Value = rage;
        _bar.Filled = new BoxStyle(Color.Mix(Palette.Apple, Hot, rage)) { Below = Color.Mix(Palette.AppleLow, Palette.Tomato, rage), Radius = 99 };
        _face.Offset = new Vector2(BarWidth * Math.Clamp(rage, 0.02f, 0.98f), 0);
        if (rage > _rage + 0.01f)
        {
            Tweens.KillAllOf(_face);
            _face.Scale = new Vector2(1.6f);
            Tweens.To(_face, static f => f.Scale, static (f, v) => f.Scale = v, Vector2.One, 0.5f).Ease(Ease.OutBack);
        }

        _rage = rage;
    }
}
