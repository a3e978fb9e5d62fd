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

    /// <summary>Makes the player look at a point, by so many degrees at most.</summary>
    /// <returns>True while he doesn't look there yet.</returns>
    public bool TurnTo(Vector3 point, float most)
    {
        var turns = body.TurnTowards(point, most);
        var way = point - spineTarget.Position;
        var wanted = -MathF.Atan2(way.Y, (way with { Y = 0 }).Length()) / Turn.ToRadians;
        var off = Math.Clamp(wanted, -tuning.HighestLook, -tuning.LowestLook) - _pitch;
        _pitch += Math.Clamp(off, -most, most);
        spineTarget.LocalRotation = Turn.Euler(_pitch, 0, 0);
        return turns || MathF.Abs(off) > most;
    }
}
