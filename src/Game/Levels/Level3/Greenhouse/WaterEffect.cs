/*
 * Wets the picture while the player stands in the trigger, and dries it slowly afterwards.
 * TriggerStay only notes the time of the last touch; Frame turns that into a wetness from 0 to 1
 * and hands it to Show and to the sheet. Show owns the canvas, which exists only while there is
 * some wetness, and the wobble of the stage. The sheet draws the veil, streaks and drops from its
 * own clock.
 */
using Engine;
using Engine.Physics;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Player;

namespace GoldenApples.Levels.Level3;

/// <summary>Water before the eyes of whoever puts his head into a jet. It runs down for a while when he has taken it out.</summary>
public sealed class WaterEffect : Component, ITriggerStay, IFrame
{
    private const float SoakSeconds = 0.35f;
    private const float DripSeconds = 2.4f;
    private const float Sway = 0.7f;

    // Steps come less often than frames.
    private const float Patience = 0.1f;

    // Below everything that is to be read.
    private const int BehindAll = -100;

    private readonly Sheet _sheet = new() { Anchor = Anchor.Fill, CatchesPointer = false };
    private Canvas? _canvas;
    /// <summary>
    /// Minus infinity makes the time since the last touch endless, so nobody counts as under water
    /// before the first one.
    /// </summary>
    private double _felt = double.NegativeInfinity;
    private float _wet;

    public bool IsUnderWater => Runtime.Clock.Game - _felt < Patience;

    public void TriggerStay(Collider own, Collider other)
    {
        if (other.Object.Get<PlayerControllerNew>() is not null)
        {
            _felt = Runtime.Clock.Game;
        }
    }

    public void Frame(float seconds)
    {
        // Fully wet after 0.35 seconds in the water, dry again 2.4 seconds after it. A frame of
        // 0.07 seconds in the jet adds 0.2.
        var wet = Math.Clamp(_wet + (IsUnderWater ? seconds / SoakSeconds : -seconds / DripSeconds), 0, 1);
        // Both must be zero. In the frame where the wetness has just reached zero, Show still has
        // to run once to take the canvas away.
        if (wet == 0 && _wet == 0)
        {
            return;
        }

        Show(wet);
        _sheet.Run(seconds, wet, IsUnderWater);
    }

    /// <summary>
    /// Takes canvas and wobble away at once, without the slow drying that Frame does.
    /// </summary>
    protected override void OnDisable() => Show(0);

    private void Show(float wet)
    {
        if (wet > 0 && _canvas is null)
        {
            Runtime.Find<CanvasSet>()?.Add(_canvas = new Canvas { Order = BehindAll, CatchesPointer = false, Children = { _sheet } });
        }
        else if (wet == 0 && _canvas is { } canvas)
        {
            Runtime.Find<CanvasSet>()?.Remove(canvas);
            // The one sheet is used again in the next canvas, so it must leave this one.
            canvas.Children.Clear();
            _canvas = null;
        }

        if (wet != _wet)
        {
            _wet = wet;
            // Squared, so that it fades faster than the wetness: half wet gives 0.175 of the full
            // 0.7.
            Runtime.Single<Stage>().Wobble = wet * wet * Sway;
        }
    }

    /// <summary>What runs down the picture: a bluish veil, streaks while it pours, and single drops.</summary>
    private sealed class Sheet : Element
    {
        private const int Streaks = 34;

        private static readonly Color _water = Color.Hex("#9fe4ff");

        private float _time;
        private float _wet;
        private float _pour;

        /// <summary>
        /// The pouring comes up in a quarter of a second and goes in half a second. Streaks follow
        /// it and end soon, while drops follow the wetness and linger.
        /// </summary>
        public void Run(float seconds, float wet, bool pours)
        {
            (_time, _wet, _pour) = (_time + seconds, wet, Math.Clamp(_pour + (pours ? seconds * 4 : -seconds * 2), 0, 1));
            Touch();
        }

        protected override void OnDraw(Painter painter)
        {
            var list = painter.List;
            list.Box(new Rect(0, 0, Extent.X, Extent.Y), new BoxStyle(_water.WithAlpha(0.1f + (0.24f * _pour * _wet))) { Below = _water.WithAlpha(0.05f * _wet) });
            for (var i = 0; i < Streaks; i++)
            {
                // Spread by the golden ratio, no two alike.
                var (across, kind) = (i * 0.618f % 1, i * 0.377f % 1);
                // Even numbers are fast, long streaks, odd ones slow, small drops: 17 of each.
                var isStreak = i % 2 == 0;
                var (width, height) = isStreak ? (10 + (kind * 34), 260 + (kind * 420)) : (16 + (kind * 22), 22 + (kind * 34));
                var speed = isStreak ? 1100 + (kind * 900) : 90 + (kind * 190);
                var way = Extent.Y + height;
                // Runs from just above the picture to its lower edge and starts over, so nothing
                // pops in or out. At a height of 100 in a picture of 1000, y goes from -100 up to
                // 1000. The term with kind gives each its own start.
                var y = (((_time * speed) + (kind * 7 * way)) % way) - height;
                var alpha = isStreak ? 0.5f * _pour : 0.42f * _wet;
                list.Box(new Rect(across * Extent.X, y, width, height), new BoxStyle(Color.White.WithAlpha(alpha * 0.35f)) { Below = Color.White.WithAlpha(alpha), Radius = width / 2, Softness = 5 });
            }
        }
    }
}
