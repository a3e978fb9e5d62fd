using System.Numerics;

namespace Engine;

/// <summary>Rotations in degrees. A positive yaw turns left, a positive pitch looks down.</summary>
public static class Turn
{
    public const float ToRadians = MathF.PI / 180f;

    public static Quaternion Yaw(float degrees) => Euler(0, degrees, 0);

    /// <summary>Rolls about Z first, then pitches about X, then yaws about Y.</summary>
    public static Quaternion Euler(float pitch, float yaw, float roll) =>
        Quaternion.CreateFromYawPitchRoll(yaw * ToRadians, pitch * ToRadians, roll * ToRadians);

    public static Quaternion Euler(Vector3 degrees) => Euler(degrees.X, degrees.Y, degrees.Z);

    /// <summary>Pitch, yaw and roll in degrees that <see cref="Euler(Vector3)"/> turns back into the rotation.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        var sinPitch = 2 * ((q.W * q.X) - (q.Y * q.Z));
        var pitch = MathF.Asin(Math.Clamp(sinPitch, -1, 1));
        if (MathF.Abs(sinPitch) > 0.9999f)
        {
            return new Vector3(pitch, 2 * MathF.Atan2(q.Y, q.W), 0) / ToRadians;
        }

        var yaw = MathF.Atan2(2 * ((q.W * q.Y) + (q.X * q.Z)), 1 - (2 * ((q.X * q.X) + (q.Y * q.Y))));
        var roll = MathF.Atan2(2 * ((q.W * q.Z) + (q.X * q.Y)), 1 - (2 * ((q.X * q.X) + (q.Z * q.Z))));
        return new Vector3(pitch, yaw, roll) / ToRadians;
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        from = Vector3.Normalize(from);
        to = Vector3.Normalize(to);
        var cosine = Vector3.Dot(from, to);
        if (cosine < -0.9999f)
        {
            var side = Vector3.Cross(MathF.Abs(from.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY, from);
            return Quaternion.CreateFromAxisAngle(Vector3.Normalize(side), MathF.PI);
        }

        return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + cosine));
    }

    /// <summary>The rotation whose forward points along a direction.</summary>
    public static Quaternion LookAlong(Vector3 direction) => LookAlong(direction, Vector3.UnitY);

    public static Quaternion LookAlong(Vector3 direction, Vector3 up)
    {
        if (direction.LengthSquared() < 1e-10f)
        {
            return Quaternion.Identity;
        }

        var z = Vector3.Normalize(direction);
        var x = Vector3.Cross(up, z);
        x = x.LengthSquared() < 1e-8f ? Vector3.UnitX : Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }
}
