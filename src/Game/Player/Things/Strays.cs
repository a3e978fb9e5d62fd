using System.Numerics;
using Engine;

namespace GoldenApples.Player;

/// <summary>Brings back what was thrown out of the map, to where the player had it from: he may need it yet.</summary>
internal sealed class Strays : Component, IStep
{
    private const float Pause = 2;

    // From the zones to the walls behind them.
    private const float Rim = 0.5f;

    // Deeper than any cellar.
    private const float Deepest = -20;

    private readonly Vector2 _low = new(float.MaxValue);
    private readonly Vector2 _high = new(float.MinValue);
    private float _rest;

    /// <param name="limits">Zones along the edges of the map; without any, things may go as far as there is ground.</param>
    public Strays(IEnumerable<SceneObject> limits)
    {
        foreach (var limit in limits)
        {
            var (at, half) = (Over(limit.Position), (Over(limit.WorldScale) / 2) + new Vector2(Rim));
            (_low, _high) = (Vector2.Min(_low, at - half), Vector2.Max(_high, at + half));
        }
    }

    public void Step(float seconds)
    {
        _rest -= seconds;
        if (_rest > 0)
        {
            return;
        }

        _rest = Pause;
        LookAt(Object.Scene.Roots);
    }

    // By index: the scene is large, and walking its lists otherwise would allocate.
    private void LookAt(IReadOnlyList<SceneObject> things)
    {
        for (var i = 0; i < things.Count; i++)
        {
            var thing = things[i];
            if (thing.Get<WorldItem>() is { Rigidbody.IsKinematic: false } item && IsOutside(thing.Position))
            {
                item.ComeBack();
            }
            else if (thing.Get<SimpleGrabable>() is { Rigidbody.IsKinematic: false } heavy && IsOutside(thing.Position))
            {
                heavy.ComeBack();
            }

            LookAt(thing.Children);
        }
    }

    private static Vector2 Over(Vector3 v) => new(v.X, v.Z);

    private bool IsOutside(Vector3 at) =>
        at.Y < Deepest || (_low.X < _high.X && (at.X < _low.X || at.Z < _low.Y || at.X > _high.X || at.Z > _high.Y));
}
