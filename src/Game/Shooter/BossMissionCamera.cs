using System.Numerics;
using Engine;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Settings;

namespace GoldenApples.Shooter;

/// <summary>
/// Looks around on a ride, as far as the mission allows. It turns with the carriage, gently once it is detached, and swings
/// back to where it rests when it is told to and nobody minds.
/// </summary>
/// <param name="cameraParent">The seat, which it never leaves.</param>
public sealed class BossMissionCamera(SceneObject cameraParent) : Component, ILateFrame
{
    // How often in a second it covers two thirds of the way back.
    private const float SmoothTime = 5;

    // The same for a bend of the rails, so that whoever aims isn't torn away.
    private const float BendTime = 2.2f;

    private InputAxes _axes = null!;
    private SettingsHolder _settingsHolder = null!;
    private Quaternion? _free;
    private Vector2 _limits = new(180, 60);
    private float _yaw;
    private float _pitch;
    private bool _smooth;

    /// <summary>Degrees turned left and down in this frame.</summary>
    public Vector2 Turned { get; private set; }

    [Inject]
    public void InstallBindings(InputAxes axes, SettingsHolder settingsHolder) => (_axes, _settingsHolder) = (axes, settingsHolder);

    public void Initialize(in MissionConfig config) =>
        _limits = new(config.cameraFreeHorizontalMovement ? float.PositiveInfinity : config.cameraHorizontalAngle / 2, config.cameraVerticalAngle / 2);

    public void ResetSmooth() => _smooth = true;

    /// <summary>From now on the carriage no longer jerks it along.</summary>
    public void Detach() => _free ??= cameraParent.Rotation;

    public void LateFrame(float seconds)
    {
        // Who waits can't turn round: his time stands still.
        var look = Runtime.Clock.Scale == 0
            ? Vector2.Zero
            : new Vector2(_axes.Get(InputAxes.LookHorizontal), _axes.Get(InputAxes.LookVertical)) * _settingsHolder.ClampedSensitivity;
        var (yaw, pitch) = (_yaw, _pitch);
        if (look != Vector2.Zero)
        {
            _smooth = false;
            _yaw = Math.Clamp(_yaw - look.X, -_limits.X, _limits.X);
            _pitch = Math.Clamp(_pitch - look.Y, -_limits.Y, _limits.Y);
        }
        else if (_smooth)
        {
            _yaw = Glide.Towards(MathF.IEEERemainder(_yaw, 360), 0, SmoothTime, seconds, end: 0.05f);
            _pitch = Glide.Towards(_pitch, 0, SmoothTime, seconds, end: 0.05f);
        }

        if (_free is { } free)
        {
            _free = Quaternion.Slerp(free, cameraParent.Rotation, 1 - MathF.Exp(-BendTime * seconds));
        }

        Turned = new Vector2(_yaw - yaw, _pitch - pitch);
        Object.Place(cameraParent.Position, (_free ?? cameraParent.Rotation) * Turn.Euler(_pitch, _yaw, 0));
    }
}
