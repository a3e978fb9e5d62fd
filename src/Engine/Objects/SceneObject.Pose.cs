/*
 * Keeps an object's pose relative to its parent and works out the one in the world only when
 * asked. Setters go through TouchPose, which marks the object and all below it stale; reading
 * World or Rotation calls RefreshPose, which climbs to the parents as far as they are stale too.
 * The result depends on Parent as well, so a change of parent also needs TouchPose.
 */
using System.Numerics;

namespace Engine;

/// <summary>Where the object stands. Forward is +Z, up +Y and right −X.</summary>
public sealed partial class SceneObject
{
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private Quaternion _worldRotation = Quaternion.Identity;
    private bool _stale = true;

    /// <summary>Grows with every change of the object's place in the world, whoever caused it.</summary>
    public int PoseVersion { get; private set; }

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            _localPosition = value;
            TouchPose();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            _localRotation = Quaternion.Normalize(value);
            TouchPose();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            _localScale = value;
            TouchPose();
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocalPoint(value);
    }

    public Quaternion Rotation
    {
        get
        {
            RefreshPose();
            return _worldRotation;
        }
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>The product of all scales above; exact where no turned object is scaled unevenly.</summary>
    public Vector3 WorldScale => Parent is null ? _localScale : _localScale * Parent.WorldScale;

    public Matrix4x4 World
    {
        get
        {
            RefreshPose();
            return _world;
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Right => Vector3.Transform(-Vector3.UnitX, Rotation);

    public Vector3 ToWorldPoint(Vector3 local) => Vector3.Transform(local, World);

    /// <summary>
    /// A scale of zero leaves no inverse; the result is then the plain offset in world axes.
    /// </summary>
    public Vector3 ToLocalPoint(Vector3 world) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(world, inverse) : world - Position;

    /// <summary>Sets place and turn together.</summary>
    public void Place(Vector3 position, Quaternion rotation)
    {
        // Sets the fields directly, so that one TouchPose serves both and PoseVersion rises by
        // one.
        _localPosition = Parent?.ToLocalPoint(position) ?? position;
        _localRotation = Quaternion.Normalize(Parent is null ? rotation : Quaternion.Inverse(Parent.Rotation) * rotation);
        TouchPose();
    }

    /// <summary>Turns about the upright axis towards a point, by so many degrees at most.</summary>
    /// <returns>True while it doesn't look there yet.</returns>
    public bool TurnTowards(Vector3 point, float most)
    {
        var (way, forward) = (point - Position, Forward);
        if (MathF.Abs(way.X) + MathF.Abs(way.Z) < 1e-4f)
        {
            return false;
        }

        var off = MathF.Atan2(way.X, way.Z) - MathF.Atan2(forward.X, forward.Z);
        // Takes the shorter way round: from 170 to −170 degrees, the difference of −340 becomes
        // 20.
        off = MathF.IEEERemainder(off, 2 * MathF.PI) / Turn.ToRadians;
        if (MathF.Abs(off) > 0.01f)
        {
            // Multiplied from the left, the yaw turns about the world's upright axis and keeps any
            // tilt. A negative limit makes Math.Clamp throw.
            Rotation = Turn.Yaw(Math.Clamp(off, -most, most)) * Rotation;
        }

        // Judges by the angle before the turn: with a limit of 5, 20 off gives true, while 5 off
        // gives false, as this turn gets there.
        return MathF.Abs(off) > most + 0.01f;
    }

    private void TouchPose()
    {
        PoseVersion++;
        _stale = true;
        // Goes on even where a child is stale already, since its PoseVersion must still rise.
        for (var i = 0; i < _children.Count; i++)
        {
            _children[i].TouchPose();
        }
    }

    private void RefreshPose()
    {
        if (!_stale)
        {
            return;
        }

        _stale = false;
        var local = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
        local.Translation = _localPosition;
        // Matrices here apply from left to right, child before parent; quaternions apply from
        // right to left, hence the opposite order below.
        _world = Parent is null ? local : local * Parent.World;
        // Kept apart from the matrix, whose axes uneven scales may skew.
        _worldRotation = Parent is null ? _localRotation : Parent.Rotation * _localRotation;
    }
}
