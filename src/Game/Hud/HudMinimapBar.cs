/*
 * Shows the minimap, the noise meter and the chase rim, fed by noises, alarms, settings and the
 * HUD's visibility. Init creates the map camera and its cover, Open subscribes and applies the
 * current state, and OnClose withdraws from the two alert events. Both alerts arrive in OnEvent,
 * which lights or clears the rim and keeps a single routine that puts it out once nobody is
 * chasing. The view only holds the elements and their tweens.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Enemies;
using GoldenApples.Settings;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>The map, how loud the player was just now, and a dark rim around the picture while somebody is after him.</summary>
public sealed class HudMinimapBar : Contractor
{
    protected override void InstallBindings() => BindController<Controller>();

    public sealed class Controller(
        HudMinimapBarView view,
        IWindowHandler windowHandler,
        SettingsHolder settingsHolder,
        HudHandler hudHandler,
        AlertEvent alertEvent,
        PolicemanAlertEvent policemanAlertEvent,
        DifficultyDataHolder difficulty,
        UIInternetResolver internet,
        Noises noises,
        Scene scene)
        : Controller<HudMinimapBarView>(view, windowHandler), AlertEvent.ISubscribed, PolicemanAlertEvent.ISubscribed
    {
        // An alarm that brings nobody ends by itself.
        private const float AlarmSeconds = 12;

        /// <summary>
        /// The routine that will put out the rim, or null before the first aggressive alert. It may
        /// already have finished.
        /// </summary>
        private Routine? _alarm;

        /// <summary>
        /// Searches the whole scene at each read, which is why the routine below asks only once a
        /// second.
        /// </summary>
        private bool IsChased => scene.OfType<IChaser>().Any(chaser => chaser.IsChasing);

        public override void Init()
        {
            ConcreteView.SetMap(scene.Create("MinimapCamera").Add(new MinimapCameraController()));
            ConcreteView.Cover(internet.GuardMap());
        }

        public override void Open(object? openData)
        {
            // Read once per opening; a change of difficulty shows when the bar is opened again.
            ConcreteView.SetBorderColor(difficulty.GetCurrentDifficultyMode switch
            {
                DifficultyMode.Normal => Palette.Leaf,
                DifficultyMode.Hard => Palette.Apple,
                DifficultyMode.Insane => Palette.Tomato,
                _ => Color.White,
            });
            // The plus operator is called for its effect, registering this controller with the
            // event; the result is not needed. OnClose undoes it with minus.
            _ = alertEvent + this;
            _ = policemanAlertEvent + this;
            Hear(noises.Heard, OnMakingNoise);
            Hear(settingsHolder.OnMapOpacityChanged, ConcreteView.SetOpacity);
            Hear(hudHandler.OnHudActiveSet, SetActive);
            ConcreteView.SetOpacity(settingsHolder.MapUIOpacity);
            SetActive(hudHandler.IsHudActive);
        }

        public override void OnClose()
        {
            _ = alertEvent - this;
            _ = policemanAlertEvent - this;
        }

        /// <summary>
        /// Takes alerts from both events. An aggressive one lights the rim and starts the wait
        /// anew; a calm one clears the rim, unless a chase is on.
        /// </summary>
        public void OnEvent(Vector3 position, bool aggressive)
        {
            // A calm alert must not put out the rim while somebody is still after the player.
            if (!aggressive && IsChased)
            {
                return;
            }

            // The earlier routine has to stop first, or its end would put out the rim that a newer
            // alarm has just lit.
            _alarm?.Stop();
            ConcreteView.SetVignetteActive(aggressive);
            if (aggressive)
            {
                _alarm = scene.Run(async cancel =>
                {
                    // The rim stays for at least 12 seconds, then goes at the first check that
                    // finds no chaser. If a chase ends 20.4 seconds after the alarm, the checks at
                    // 12, 13 and so on up to 20 keep it lit, and the one at about 21 puts it out.
                    await scene.Runtime.Waits.Seconds(AlarmSeconds, cancel);
                    while (IsChased)
                    {
                        await scene.Runtime.Waits.Seconds(1, cancel);
                    }

                    ConcreteView.SetVignetteActive(false);
                });
            }
        }

        private void SetActive(bool isActive) => ConcreteView.Visible = isActive;

        private void OnMakingNoise(Noise noise)
        {
            // Noises made by others are left out, and so are the player's own while the HUD is
            // hidden.
            if (noise.IsPlayers && hudHandler.IsHudActive)
            {
                ConcreteView.SetNoiseLevel(noise.Level);
            }
        }
    }
}

public sealed class HudMinimapBarView : Contractor.View<HudMinimapBar>
{
    /// <summary>
    /// Groups the disc and the noise meter, so the map's opacity applies to both and leaves the rim
    /// alone.
    /// </summary>
    private readonly Element _map = new() { Anchor = Anchor.TopRight, Margin = new Edges(0, 30, 34, 0) };
    private readonly MapDisc _border = new(264);
    private readonly NoiseMeter _volumeImages = new() { Anchor = new Anchor(0.5f, 1), Pivot = new Vector2(0.5f, 0.4f) };
    private readonly Image _vignette = new() { Source = "ui/effects/chase.svg", Anchor = Anchor.Fill, Visible = false };

    public override WindowType Type => WindowType.HudMinimapBar;

    public override void Initialize()
    {
        _map.Children.Add([_border, _volumeImages]);
        Children.Add([_vignette, _map]);
    }

    /// <summary>Lays something over the map's picture.</summary>
    public void Cover(Element cover)
    {
        // Keeps the cover 12 units inside the disc, so the coloured border stays visible around
        // it.
        cover.Margin = 12;
        _border.Children.Add(cover);
    }

    public void SetMap(MinimapCameraController map) => _border.Map = map;

    public void SetBorderColor(Color color) => _border.BorderColor = color;

    public void SetOpacity(float opacity) => _map.Alpha = opacity;

    public void SetVignetteActive(bool isActive)
    {
        // The old pulse must end before alpha is set back to 1. Otherwise it would go on changing
        // the value, and a second alarm would set two pulses against each other.
        Tweens.KillAllOf(_vignette);
        _vignette.Alpha = 1;
        _vignette.Visible = isActive;
        if (isActive)
        {
            // Fades from 1 to 0.55 in half a second and back again, repeating until KillAllOf ends
            // it.
            Tweens.To(_vignette, static v => v.Alpha, static (v, a) => v.Alpha = a, 0.55f, 0.5f).Ease(Ease.InOutSine).Loop(-1, Loops.Yoyo);
        }
    }

    public void SetNoiseLevel(int level) => _volumeImages.SetNoiseLevel(Tweens, level);
}
