using System.Numerics;
using Engine;
using GoldenApples.Controls;

namespace GoldenApples.Player;

/// <summary>Turns the player's body sideways and his head up and down.</summary>
public sealed class PlayerView(PlayerTuning tuning, SceneObject body, SceneObject spineTarget, InputAxes axes)
{
    private float _pitch;

    /// <summary>Degrees for each unit of the look axes.</summary>
    public float XSensitivity { get; set; } = 0.2f;

    public float YSensitivity { get; set; } = 0.2f;

    /// <summary>Degrees that the player looks down.</summary>
    public float Pitch => _pitch;

    /// <summary>Once a frame: the axes tell how far hand or finger moved in it.</summary>
    /// <returns>Degrees turned left and down.</returns>
    public Vector2 RotateView()
    {
        var (yaw, up) = (axes.Get(InputAxes.LookHorizontal) * XSensitivity, axes.Get(InputAxes.LookVertical) * YSensitivity);
        if (yaw != 0)
        {
            body.Rotation *= Turn.Yaw(-yaw);
        }

        var before = _pitch;
        if (up != 0)
        {
            _pitch = Math.Clamp(_pitch - up, -tuning.HighestLook, -tuning.LowestLook);
            spineTarget.LocalRotation = Turn.Euler(_pitch, 0, 0);
        }

        return new Vector2(-yaw, _pitch - before);
    }
}
