/*
 * Shows the state of a water scooter duel and passes on the player's shots. The two controllers
 * subscribe to counters in Follow, and their views redraw from the counters' current values. A
 * click on a weapon button is published as an event, which the controller turns into a call on the
 * boy's vehicle. Armoury makes the same calls straight from the keyboard, without passing through
 * the window.
 */
using System.Numerics;
using Engine;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Hud;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>Laps, and what both can still take.</summary>
public sealed class VehicleCirclesHud : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(VehicleCirclesHudView view, IWindowHandler windowHandler, RaceHudSources sources)
        : RaceHudController<VehicleCirclesHudView>(view, windowHandler, sources)
    {
        protected override void Follow(VehicleView vehicle)
        {
            Show(vehicle.Data.Circles, ConcreteView.Circles);
            Show(vehicle.Data.Health, ConcreteView.Vehicle);
            vehicle.Damaged += ConcreteView.Flash;
            // Looked for once per call; with no rival in the scene, the third bar is given no
            // values.
            if (vehicle.Object.Scene.OfType<HydroCycleNeighborView>().FirstOrDefault() is { } rival)
            {
                Show(rival.Health, ConcreteView.Neighbor);
            }
        }

        private void Show(Counter counter, CounterBar bar)
        {
            // Changed tells only of later changes, so the bar is also drawn once right away. The
            // handler reads the counter when it runs, not the value from now.
            Hear(counter.Changed, () => ConcreteView.Show(bar, counter));
            ConcreteView.Show(bar, counter);
        }
    }
}

public sealed class VehicleCirclesHudView : Contractor.View<VehicleCirclesHud>
{
    private const float PulseSeconds = 2;

    private readonly Image _vignette = new() { Source = "ui/effects/bump.svg", Anchor = Anchor.Fill, Alpha = 0 };

    public override WindowType Type => WindowType.VehicleCirclesHud;

    public CounterBar Circles { get; } = Bar("lap", Anchor.Top, 30);

    public CounterBar Vehicle { get; } = Bar("human", Anchor.TopLeft, 30);

    public CounterBar Neighbor { get; } = Bar("rage", Anchor.TopLeft, 112);

    public override void Initialize()
    {
        CatchesPointer = false;
        Children.Add([_vignette, Circles, Vehicle, Neighbor]);
    }

    public void Show(CounterBar bar, Counter counter) => bar.Show(counter.Value, counter.Maximum, Tweens);

    public void Flash()
    {
        // An older fade would go on writing Alpha beside the new one. After a second hit one
        // second into a fade, the picture starts again at 1 and is gone three seconds after the
        // first hit.
        Tweens.KillAllOf(_vignette);
        _vignette.Alpha = 1;
        Tweens.To(_vignette, static v => v.Alpha, static (v, a) => v.Alpha = a, 0, PulseSeconds);
    }

    /// <summary>
    /// Bars at the left edge stand 34 in from it, the one at the top gets no side margin. The two
    /// at TopLeft share a corner, so their different top values keep them apart.
    /// </summary>
    private static CounterBar Bar(string icon, Anchor anchor, float top) => new() { Icon = icon, Anchor = anchor, Margin = new Edges(anchor == Anchor.Top ? 0 : 34, top, 0, 0) };
}

/// <summary>A bomb and a shot of water, as long as they are there, and the keys for them.</summary>
public sealed class VehicleWeaponsHud : Contractor
{
    public enum WeaponsBtn
    {
        Bomb = 0,
        Fire = 1,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<WeaponsBtnClick>();

    public sealed class WeaponsBtnClick : EventHub<WeaponsBtnClick, WeaponsBtn>;

    public sealed class Controller(VehicleWeaponsHudView view, IWindowHandler windowHandler, RaceHudSources sources)
        : RaceHudController<VehicleWeaponsHudView>(view, windowHandler, sources), WeaponsBtnClick.ISubscribed
    {
        void EventHub<WeaponsBtnClick, WeaponsBtn>.ISubscribed.OnEvent(WeaponsBtn button)
        {
            // Asked for at each click, and null when the vehicle is of another kind; the click
            // then does nothing.
            var boy = Mission.Vehicle as HydroCycleBoyView;
            if (button == WeaponsBtn.Bomb)
            {
                boy?.DropBomb();
            }
            else
            {
                boy?.Fire();
            }
        }

        protected override void Follow(VehicleView vehicle)
        {
            if (vehicle is HydroCycleBoyView { Data: var data })
            {
                // Either counter redraws both buttons, which is harmless because Show skips a
                // button whose visibility stays the same.
                Hear(data.Bomb.Changed, () => ConcreteView.Show(data));
                Hear(data.WaterProjectile.Changed, () => ConcreteView.Show(data));
                ConcreteView.Show(data);
            }
        }
    }
}

public sealed class VehicleWeaponsHudView : Contractor.View<VehicleWeaponsHud>
{
    /// <summary>
    /// Both buttons are made in Initialize, which must have run before Show.
    /// </summary>
    private HudButton _bombBtn = null!;
    private HudButton _fireBtn = null!;

    public override WindowType Type => WindowType.VehicleWeaponsHud;

    public override void Initialize()
    {
        _fireBtn = Make("Fire", "balloon", PlayerKeys.UseName, Tone.Sky, 60, VehicleWeaponsHud.WeaponsBtn.Fire);
        _bombBtn = Make("Bomb", "bomb", PlayerKeys.ThrowName, Tone.Tomato, 260, VehicleWeaponsHud.WeaponsBtn.Bomb);
        Children.Add([_fireBtn, _bombBtn]);
    }

    public void Show(HydroCycleBoyData data)
    {
        Show(_bombBtn, data.Bomb);
        Show(_fireBtn, data.WaterProjectile);
    }

    private void Show(HudButton button, Counter charge)
    {
        // A button is there only while its charge is full: at 2 of 3 it is hidden, at 3 of 3 it
        // appears at one and a half times its size and shrinks to normal in 0.4 seconds. Without
        // this comparison, each change of one counter would set off that effect on the other
        // button too.
        if (button.Visible != charge.IsFull)
        {
            button.Visible = charge.IsFull;
            // Stops a shrinking still under way, so that two tweens don't set Scale at once.
            Tweens.KillAllOf(button);
            button.Scale = new Vector2(1.5f);
            Tweens.To(button, static b => b.Scale, static (b, v) => b.Scale = v, Vector2.One, 0.4f).Ease(Ease.OutBack);
        }
    }

    /// <summary>
    /// The view knows no vehicle: a click only publishes which button it was, and the controller
    /// finds the vehicle.
    /// </summary>
    private HudButton Make(string name, string icon, string key, Tone tone, float right, VehicleWeaponsHud.WeaponsBtn button) => new(170, icon, key)
    {
        Name = name, Tone = tone, Anchor = Anchor.BottomRight, Margin = new Edges(0, 0, right, 250),
        Clicked = () => Publish<VehicleWeaponsHud.WeaponsBtnClick, VehicleWeaponsHud.WeaponsBtn>(button),
    };
}

/// <summary>The keys for what a water scooter carries: those that elsewhere use things and throw them.</summary>
public sealed class Armoury(HydroCycleBoyView boy) : Component, IFrame
{
    private CanvasSet _canvases = null!;

    [Inject]
    public void Construct(CanvasSet canvases) => _canvases = canvases;

    public void Frame(float seconds)
    {
        // Leaves before the keys are read while a key canvas is set or the game clock stands
        // still, so typing or pausing fires nothing.
        if (_canvases.KeyCanvas is not null || Runtime.Clock.Scale == 0)
        {
            return;
        }

        // E and Space pressed in the same frame give one call, not two. F is tested on its own, so
        // a shot and a bomb can go off in one frame.
        if (Runtime.Input.WasPressed(Key.E) || Runtime.Input.WasPressed(Key.Space))
        {
            boy.Fire();
        }

        if (Runtime.Input.WasPressed(Key.F))
        {
            boy.DropBomb();
        }
    }
}
