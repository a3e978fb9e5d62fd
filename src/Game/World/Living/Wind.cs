using System.Numerics;
using Engine;
using GoldenApples.Ui;

namespace GoldenApples.World;

/// <summary>Wanders around its place: whatever looks at it knows where the wind comes from.</summary>
public sealed class Wind : UnitView, IFrame
{
    private const float Distance = 20;

    private Vector3 _middle;

    public void Frame(float seconds)
    {
        // Long calms, quick turns, never the same twice.
        var time = (float)Runtime.Clock.Game;
        var angle = (MathF.Sin(time * 0.11f) * 2.1f) + (MathF.Sin(time * 0.047f) * 2.9f) + (MathF.Sin(time * 1.3f) * 0.12f);
        Object.Position = _middle + (new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * Distance);
    }

    protected override void OnCreate() => _middle = Object.Position;
}
