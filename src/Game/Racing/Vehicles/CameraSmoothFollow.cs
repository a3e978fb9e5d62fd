/*
 * Moves the race camera, which is an object of its own and not a child of the vehicle. LateFrame
 * eases position, turn, haste, roll and shake towards what the target reports, then places the
 * camera from these eased values. OnStart sets position and turn to the target's, so the first
 * frame doesn't fly in from the origin.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Scenes;

namespace GoldenApples.Racing;

/// <summary>Where the player sees the race from: behind his vehicle, late into every curve, and wide-eyed when it is fast.</summary>
/// <param name="behind">Where it stands, in the vehicle's space.</param>
/// <param name="ahead">What it looks at, in the vehicle's space.</param>
public sealed class CameraSmoothFollow(VehicleView target, Vector3 behind, Vector3 ahead) : Component, ILateFrame, IOffStage
{
    private const float Usual = 62;
    private const float Widest = 82;

    private Camera _camera = null!;
    private Quaternion _turn;
    private Vector3 _at;
    private float _shake;
    private float _roll;
    private float _back;

    public Vector3 Behind => behind;

    public Vector3 Ahead => ahead;

    public static void AddTo(VehicleView vehicle, Vector3 behind, Vector3 ahead)
    {
        var camera = vehicle.Scene.Create("RaceCamera");
        camera.Add(new CameraSmoothFollow(vehicle, behind, ahead));
        camera.Add(new Wind(vehicle));
    }

    public void LateFrame(float seconds)
    {
        var haste = target.Haste;
        // The exponential makes the easing independent of the frame rate. At 60 frames a second
        // the position closes about 31% of its gap per frame, the turn below only about 9%, which
        // is why the view lags in curves.
        _at = Vector3.Lerp(_at, target.SeenAt, 1 - MathF.Exp(-22 * seconds));
        _turn = Quaternion.Slerp(_turn, target.Object.Rotation, 1 - MathF.Exp(-5.5f * seconds));
        _back = Glide.Towards(_back, haste, 3, seconds);
        _roll = Glide.Towards(_roll, target.Lean * 0.45f, 5, seconds);
        _shake = Glide.Towards(_shake, 0, 5, seconds);
        // At usual speed _back is 1 and the angle 62; at 1.5 it is 73. It stops at 82 from about
        // 1.9 upwards, and at 54 below about 0.64.
        _camera.FieldOfView = Math.Clamp(Usual + ((_back - 1) * 22), Usual - 8, Widest);
        var from = _at + Vector3.Transform(behind * new Vector3(1, 1, 0.85f + (_back * 0.15f)), _turn);
        var to = _at + Vector3.Transform(ahead, _turn);
        var time = (float)Runtime.Clock.Game * 47;
        // Only the camera's place shakes, not the point it looks at, so the vehicle stays in view.
        from += new Vector3(MathF.Sin(time), MathF.Sin(time * 1.31f), MathF.Sin(time * 0.83f)) * _shake;
        Object.Place(from, Turn.LookAlong(to - from) * Turn.Euler(0, 0, _roll));
    }

    protected override void OnCreate()
    {
        _camera = Object.Add(new Camera { FieldOfView = Usual, Far = 400 });
        Object.Add(new AudioListener());
        target.Damaged += () => _shake = 0.35f;
    }

    protected override void OnStart() => (_at, _turn, _back) = (target.SeenAt, target.Object.Rotation, 1);
}
