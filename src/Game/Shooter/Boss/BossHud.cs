/*
 * Shows three bars during a boss fight: the player's health, the boss's health and the hits still
 * needed to make the boss let go. For each bar a Contractor binds a controller, which fills a view
 * derived from BossBarView. On opening, the controller subscribes to a signal of PlayerBoss or
 * NeighborBoss and draws once; each later signal draws again from the current values.
 * HudLoaderBossFight names the windows that belong to the fight and supplies their views.
 */
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Hud;
using GoldenApples.Settings;
using GoldenApples.Ui;

namespace GoldenApples.Shooter;

/// <summary>A bar over a fight with the boss.</summary>
public abstract class BossBarView<TContractor>(string icon, Anchor anchor, float top) : Contractor.View<TContractor>
    where TContractor : Contractor, new()
{
    /// <summary>
    /// Only a bar in the top left corner gets the side margin of 34; with another anchor the bar is
    /// moved from the top alone.
    /// </summary>
    private readonly CounterBar _bar = new() { Icon = icon, Anchor = anchor, Margin = new Edges(anchor == Anchor.TopLeft ? 34 : 0, top, 0, 0) };

    public override void Initialize()
    {
        // There is nothing to press here, so the view leaves the pointer alone.
        CatchesPointer = false;
        Children.Add(_bar);
    }

    /// <summary>
    /// Rounding up keeps the bar from showing 0 while something is left: 0.3 shows as 1.
    /// </summary>
    public void Show(float value, float maximum) => _bar.Show((int)MathF.Ceiling(value), (int)maximum, Tweens);

    public void ShowBar(bool isShown) => _bar.Visible = isShown;
}

/// <summary>What the player can still take.</summary>
public sealed class HudPlayerHealth : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(HudPlayerHealthView view, IWindowHandler windowHandler, SettingsHolder settingsHolder, HudHandler hudHandler, PlayerBoss player)
        : HudStripController<HudPlayerHealthView>(view, windowHandler, settingsHolder, hudHandler)
    {
        public override void Open(object? openData)
        {
            base.Open(openData);
            Hear(player.CurrentHealthChanged, Show);
            // The signal tells of changes, so the present health is drawn here without waiting for
            // the first hit.
            Show();
        }

        /// <summary>
        /// Reads both numbers from the player and takes none from the signal, so the first drawing
        /// and the later ones work alike.
        /// </summary>
        private void Show() => ConcreteView.Show(player.CurrentHealth, player.MaxHealth);
    }
}

public sealed class HudPlayerHealthView() : BossBarView<HudPlayerHealth>("human", Anchor.TopLeft, 298)
{
    /// <summary>
    /// HudLoaderBossFight lists this same type, so the two have to change together.
    /// </summary>
    public override WindowType Type => WindowType.BossFightPlayerHealth;
}

/// <summary>What the boss can still take.</summary>
public sealed class HudBossHealth : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(HudBossHealthView view, IWindowHandler windowHandler, SettingsHolder settingsHolder, HudHandler hudHandler, NeighborBoss boss)
        : HudStripController<HudBossHealthView>(view, windowHandler, settingsHolder, hudHandler)
    {
        public override void Open(object? openData)
        {
            base.Open(openData);
            Hear(boss.CurrentHealthChanged, Show);
            Show();
        }

        private void Show() => ConcreteView.Show(boss.CurrentHealth, boss.MaxHealth);
    }
}

/// <summary>
/// Has the same anchor as the stun bar and sits 100 higher, at 30 against 130, which leaves room
/// for both.
/// </summary>
public sealed class HudBossHealthView() : BossBarView<HudBossHealth>("rage", Anchor.Top, 30)
{
    public override WindowType Type => WindowType.BossFightBossHealth;
}

/// <summary>How many hits on the head the boss needs to let go.</summary>
public sealed class HudStunLock : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(HudStunLockView view, IWindowHandler windowHandler, SettingsHolder settingsHolder, HudHandler hudHandler, NeighborBoss boss)
        : HudStripController<HudStunLockView>(view, windowHandler, settingsHolder, hudHandler)
    {
        public override void Open(object? openData)
        {
            base.Open(openData);
            // Listens to the hits left only; a new StunsCount shows at the next change of
            // StunsLeft.
            Hear(boss.StunsLeftChanged, Show);
            Show();
        }

        private void Show()
        {
            // Hides the bar at 0, so it is seen only while hits are still needed. This runs on
            // opening too, so the bar starts hidden unless some are already due.
            ConcreteView.ShowBar(boss.StunsLeft > 0);
            ConcreteView.Show(boss.StunsLeft, boss.StunsCount);
        }
    }
}

public sealed class HudStunLockView() : BossBarView<HudStunLock>("hand", Anchor.Top, 130)
{
    public override WindowType Type => WindowType.BossFightStunLock;
}

/// <summary>For a fight with the boss.</summary>
public sealed class HudLoaderBossFight(IWindowHandler windowHandler) : MissionHudLoader(
    windowHandler, WindowType.BossFightPlayerHealth, WindowType.BossFightBossHealth, WindowType.BossFightStunLock, WindowType.BossFightControls, WindowType.HudBossCenterBar)
{
    /// <summary>The views of everything that is opened, for the scene's list of windows.</summary>
    public static IReadOnlyList<ScenarioViewPoolObject> Views =>
        [new HudPlayerHealthView(), new HudBossHealthView(), new HudStunLockView(), new HudBossFightControlsView(), new HudBossCenterBarView()];
}
