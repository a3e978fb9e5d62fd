/*
 * Shows the crosshair of the ride with two rings, one for the cooldown and one for reloading. The
 * controller listens to the weapon, the raycaster, the settings and the HUD's own switch, and
 * passes each change on to the view, which keeps no state beyond its elements. All values are also
 * set once on opening, because the signals tell only of changes.
 */
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Hud;
using GoldenApples.Player;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Shooter;

/// <summary>What whoever throws aims with. A ring around it tells when he can throw again.</summary>
public sealed class HudBossCenterBar : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(
        HudBossCenterBarView view,
        IWindowHandler windowHandler,
        SettingsHolder settingsHolder,
        HudHandler hudHandler,
        PlayerRaycaster playerRaycaster,
        PlayerBoss player) : Controller<HudBossCenterBarView>(view, windowHandler)
    {
        public override void Open(object? openData)
        {
            Hear(settingsHolder.OnPointerOpacityChanged, SetAlpha);
            Hear(hudHandler.OnHudActiveSet, SetActive);
            Hear(player.Weapon.CooldownChanged, Show);
            Hear(player.Weapon.ReloadTimeleftChanged, Show);
            Hear(playerRaycaster.OnTarget, Open);
            Hear(playerRaycaster.OffTarget, Shut);
            SetAlpha(settingsHolder.PointerUIOpacity);
            SetActive(hudHandler.IsHudActive);
            Show();
        }

        private void Show() => ConcreteView.Show(player.Weapon.CooldownNormalized, player.Weapon.ReloadTimeleftNormalized);

        /// <summary>
        /// NeedReload is read at the moment a target is found: with something left to throw, the
        /// crosshair stays closed.
        /// </summary>
        private void Open() => ConcreteView.Target.IsOpen = player.Weapon.NeedReload;

        private void Shut() => ConcreteView.Target.IsOpen = false;

        private void SetAlpha(float alpha) => ConcreteView.Alpha = alpha;

        private void SetActive(bool isActive) => ConcreteView.Visible = isActive;
    }
}

public sealed class HudBossCenterBarView : Contractor.View<HudBossCenterBar>
{
    private readonly Image _weaponCooldownImage = Ring(70, Color.White.WithAlpha(0.9f));
    private readonly Image _weaponReloadImage = Ring(104, Palette.Apple);

    public override WindowType Type => WindowType.HudBossCenterBar;

    public Crosshair Target { get; } = new() { Anchor = Anchor.Center };

    public override void Initialize()
    {
        CatchesPointer = false;
        Children.Add([Target, _weaponCooldownImage, _weaponReloadImage]);
    }

    /// <summary>Both from 1, just begun, to 0, over.</summary>
    public void Show(float cooldown, float reload)
    {
        // Reloading goes first: while it lasts the cooldown ring is hidden, so there is never more
        // than one ring to see.
        _weaponCooldownImage.Visible = cooldown > 0 && reload <= 0;
        _weaponCooldownImage.Amount = cooldown;
        _weaponReloadImage.Visible = reload > 0;
        // Turned round, so this ring fills while the other one empties: with 0.25 of the reload
        // left it is three quarters full.
        _weaponReloadImage.Amount = 1 - reload;
    }

    /// <summary>
    /// Hidden at first; Show decides when a ring appears. Amount then sets how much of the circle
    /// is drawn.
    /// </summary>
    private static Image Ring(float size, Color color) => new()
    {
        Source = "ui/icons/ring.svg", Width = size, Height = size, Anchor = Anchor.Center, Fill = Fill.Clockwise, Color = color, Visible = false,
    };
}
