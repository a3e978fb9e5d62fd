using System.Numerics;
using Engine;

namespace GoldenApples.Racing;

/// <summary>Bobs up and down in the air, each thing in its own time.</summary>
public sealed class FloatingObject(float offset = 0.25f, float speed = 1.6f) : Component, IFrame
{
    private float _time;

    public void Frame(float seconds)
    {
        _time += seconds * speed;
        Object.LocalPosition = new Vector3(0, MathF.Sin(_time) * offset, 0);
    }

    protected override void OnStart() => _time = Runtime.Random.NextSingle() * MathF.Tau;
}
