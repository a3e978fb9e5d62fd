using System.Numerics;
using Engine;

namespace GoldenApples.Levels.Level2;

/// <summary>Goes round and round on the basin's water, and lies still on the ground once that is gone.</summary>
/// <param name="ahead">How far along the way it is, in rounds.</param>
/// <param name="turned">Degrees from its front to where it swims.</param>
internal sealed class ToySwimmer(SceneObject water, float ahead, float turned = 0) : Component, IFrame
{
    private const float Length = 4.7f;
    private const float Width = 2.9f;
    private const float SecondsARound = 46;
    private const float Shallow = 0.4f;

    private float _full;
    private float _height;

    public void Frame(float seconds)
    {
        if (water.Position.Y < _full - Shallow)
        {
            return;
        }

        var time = (float)(Runtime.Clock.Game / SecondsARound % 1) + ahead;
        var (sin, cos) = MathF.SinCos(time * MathF.Tau);
        Object.LocalPosition = new Vector3(cos * Length, _height + (0.02f * MathF.Sin(time * 130)), sin * Width);
        var way = Turn.LookAlong(new Vector3(-sin * Length, 0, cos * Width));
        Object.LocalRotation = way * Turn.Yaw(turned + (5 * MathF.Sin(time * 90)));
    }

    protected override void OnCreate() => (_full, _height) = (water.Position.Y, Object.LocalPosition.Y);
}
