/*
 * Adds pipe fire, stop signals and a turning lamp to a wheeled vehicle. OnCreate makes the fire
 * and looks up the other two by name within Body; Frame then sets them anew from IsBoosted and
 * IsSlowed, so they follow the speed without being told when a boost or a slowdown ends.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>A kart with a lamp that turns, fire from its pipes when it is boosted, and stop signals when it is slowed.</summary>
public sealed class RacingCarView(SceneObject body, IReadOnlyList<(SceneObject Wheel, float Radius)> wheels) : WheeledView(body, "CarEngine", wheels)
{
    private const float LampDegrees = 400;

    private static readonly Color StopLight = new(2.6f, 0.3f, 0.15f);

    private static readonly ParticleStyle Fire = new()
    {
        Shape = ParticleShape.Soft, Rate = 90, Loops = true, Life = new Vector2(0.12f, 0.28f), Speed = new Vector2(2, 4), Spread = 12,
        Room = new Vector3(0.5f, 0.05f, 0.05f), Size = new Vector2(0.34f, 0.05f), Start = Palette.Apple, End = Palette.Tomato.WithAlpha(0), Shines = true, Follows = true,
    };

    private Particles _fire = null!;
    private Look _stopSignals = null!;
    private SceneObject _carSignalLamp = null!;
    private float _turned;

    public override void Frame(float seconds)
    {
        base.Frame(seconds);
        Keep(_fire, IsBoosted);
        _stopSignals.Shine = IsSlowed ? StopLight : Color.Black;
        // Depends on time alone, so the lamp also turns before the start, once in 0.9 seconds. Its
        // angle is local and adds to the lean that base.Frame gives Body.
        _turned = (_turned + (LampDegrees * seconds)) % 360;
        _carSignalLamp.LocalRotation = Engine.Turn.Yaw(_turned);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _fire = Emit(Fire, new Vector3(0, 0.55f, -1.3f), -80);
        (_stopSignals, _carSignalLamp) = (Body!.Require("StopSignals").Look(), Body.Require("SignalLamp"));
    }
}
