/*
 * Keeps one set of expanding rings for each non-trigger collider in the water whose object has an
 * IInteractingEntity. TriggerStay only stamps the current game time on that collider's Ripple;
 * Frame compares the stamp with the clock, so leaving needs no exit event: the stamp grows old,
 * the rings fade, and Frame drops the entry once Spread returns false. Disabling the component
 * ends every ripple at once.
 */
using Engine;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Controls;

namespace GoldenApples.World;

/// <summary>Draws rings on the water around whoever stands or swims in it.</summary>
public sealed class InPoolZone : Component, ITriggerStay, IFrame
{
    // Steps come less often than frames.
    private const float Patience = 0.1f;

    private readonly List<Ripple> _ripples = [];

    public void TriggerStay(Collider own, Collider other)
    {
        if (other.IsTrigger || other.Object.Get<IInteractingEntity>() is null)
        {
            return;
        }

        var ripple = _ripples.Find(one => one.Who == other);
        if (ripple is null)
        {
            _ripples.Add(ripple = new Ripple(other));
        }

        ripple.Felt = Runtime.Clock.Game;
    }

    public void Frame(float seconds)
    {
        if (_ripples.Count == 0)
        {
            return;
        }

        var water = Object.Require<BoxCollider>();
        var surface = water.WorldCenter.Y + (water.Size.Y * Object.WorldScale.Y / 2);
        // Runs backwards because RemoveAt moves the later entries down, and those have already
        // been visited.
        for (var i = _ripples.Count - 1; i >= 0; i--)
        {
            if (!_ripples[i].Spread(Scene, surface, Runtime.Clock.Game - _ripples[i].Felt < Patience, seconds))
            {
                _ripples.RemoveAt(i);
            }
        }
    }

    protected override void OnDisable()
    {
        _ripples.ForEach(static ripple => ripple.End());
        _ripples.Clear();
    }

    /// <summary>A few rings that grow and fade, one after another.</summary>
    private sealed class Ripple(Collider who)
    {
        private const int Rings = 3;
        private const float Seconds = 2.1f;
        private const float Smallest = 0.42f;
        private const float Largest = 1.5f;
        private const float FadeSeconds = 0.8f;
        private const float Above = 0.025f;

        private FlatView? _rings;
        private float _time;
        /// <summary>
        /// Runs from 0 to 1 over FadeSeconds while wet and back again when dry: a wet frame of 0.04
        /// s adds 0.05.
        /// </summary>
        private float _strength;

        public Collider Who => who;

        public double Felt { get; set; }

        /// <returns>False once nothing is to be seen any more.</returns>
        public bool Spread(Scene scene, float surface, bool isWet, float seconds)
        {
            if (_rings is null)
            {
                var place = scene.Create(nameof(Ripple));
                place.Rotation = Turn.Euler(-90, 0, 0);
                _rings = place.Add(new FlatView());
            }

            (_time, _strength) = (_time + seconds, Math.Clamp(_strength + ((isWet ? seconds : -seconds) / FadeSeconds), 0, 1));
            if (_strength == 0 && !isWet)
            {
                End();
                return false;
            }

            // Out of the water the rings stay at their last place and fade there.
            if (isWet && who.IsOn)
            {
                _rings.Object.Position = who.WorldCenter with { Y = surface + Above };
            }

            _rings.List.Clear();
            for (var i = 0; i < Rings; i++)
            {
                // Phase from 0 to 1, the rings a third of a cycle apart: at 0.7 s they stand at
                // about 0.33, 0.67 and 0. Opacity is zero at both ends of the phase, so the jump
                // back to the smallest size can't be seen.
                var grown = ((_time / Seconds) + ((float)i / Rings)) % 1;
                var radius = (Smallest + ((Largest - Smallest) * grown)) / _rings.UnitSize;
                _rings.List.Box(new Rect(-radius, -radius, radius * 2, radius * 2), new BoxStyle(Color.White.WithAlpha(0.5f * _strength * (1 - grown) * MathF.Min(1, grown * 6)))
                {
                    Radius = radius, Border = 4.5f - (2 * grown), Softness = 2,
                });
            }

            return true;
        }

        public void End()
        {
            _rings?.Object.Destroy();
            _rings = null;
        }
    }
}
