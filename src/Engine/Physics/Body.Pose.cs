using System.Numerics;

namespace Engine.Physics;

/// <summary>How the object and the solver's body keep to each other.</summary>
public partial class Body
{
    // A free body: poses of the object in the world. A driven one: poses within its parent.
    private Pose _before;
    private Pose _now;
    private Pose _written;
    private int _version;
    private bool _placed;
    private bool _smooth;
    private Vector3 _massCenter;

    private Vector3 ObjectPosition => IsDriven ? Object.Position : _now.Position;

    private Quaternion ObjectRotation => IsDriven ? Object.Rotation : _now.Rotation;

    /// <summary>Where the physics has the object, also while a frame shows it elsewhere.</summary>
    protected Vector3 TruePosition
    {
        get => _now.Position;
        set => _now.Position = value;
    }

    protected void ResetPose()
    {
        _smooth = false;
        _placed = true;
        _version = Object.PoseVersion;
        _now = _before = _written = IsDriven ? Local : World;
    }

    /// <summary>Puts the object where the physics has it, before the parts' steps.</summary>
    internal void BeforeStep()
    {
        if (!IsDriven)
        {
            Absorb();
            Write(_now);
            return;
        }

        if (_smooth)
        {
            _smooth = false;
            if (Local == _written)
            {
                WriteLocal(_now);
            }
        }

        _before = Local;
    }

    /// <summary>Brings the solver what the game did to the object.</summary>
    internal virtual void Sync(float seconds)
    {
        var anchor = Anchor!;
        if (IsDriven)
        {
            if (_placed)
            {
                _placed = false;
                anchor.Jump(Object.Position, Object.Rotation);
            }
            else if (_version != Object.PoseVersion || anchor.IsMoving)
            {
                anchor.Drive(Object.Position, Object.Rotation, seconds);
            }

            _version = Object.PoseVersion;

            _now = Local;
            _smooth = _now != _before;
            VelocityBefore = anchor.Solid.Velocity.ToVector();
            return;
        }

        Absorb();
        if (_placed)
        {
            _placed = false;
            anchor.Jump(_now.Position + Vector3.Transform(_massCenter, _now.Rotation), _now.Rotation);
            Wake();
        }

        VelocityBefore = Velocity;
    }

    /// <summary>Brings the object what the solver did to it.</summary>
    internal virtual void AfterStep(float seconds)
    {
        if (IsDriven)
        {
            return;
        }

        var solid = Anchor!.Solid;
        _before = _now;
        if (solid.IsActive)
        {
            var rotation = solid.Orientation.ToQuaternion();
            var position = solid.Position.ToVector() - Vector3.Transform(_massCenter, rotation);
            _now = new Pose(position, rotation);
            Anchor.Travel = position - _before.Position;
            Write(_now);
        }
        else
        {
            Anchor.Travel = Vector3.Zero;
        }
    }

    /// <summary>Shows the object between the last two steps.</summary>
    internal void Show(float fraction)
    {
        if (!IsDriven)
        {
            Absorb();
            Write(_before == _now ? _now : Pose.Between(_before, _now, fraction));
        }
        else if (_smooth)
        {
            // Whoever moves the object in frames shows it as they want it.
            if (Local == _written || Local == _now)
            {
                WriteLocal(Pose.Between(_before, _now, fraction));
            }
            else
            {
                _smooth = false;
            }
        }
    }

    protected void Write(in Pose pose)
    {
        if (pose == _written)
        {
            return;
        }

        Object.Place(pose.Position, pose.Rotation);
        _written = pose;
        _version = Object.PoseVersion;
    }

    protected void MoveTo(Vector3 position)
    {
        _before = _now;
        _now.Position = position;
        Write(_now);
    }

    private Pose World => new(Object.Position, Object.Rotation);

    private Pose Local => new(Object.LocalPosition, Object.LocalRotation);

    private void WriteLocal(in Pose pose)
    {
        Object.LocalPosition = pose.Position;
        Object.LocalRotation = pose.Rotation;
        _written = Local;
    }

    /// <summary>
    /// Takes over what others did to the object since it was written. Turning it alone, as a player's view does in
    /// every frame, leaves its smooth way alone.
    /// </summary>
    private void Absorb()
    {
        if (_version == Object.PoseVersion)
        {
            return;
        }

        _version = Object.PoseVersion;
        var pose = World;
        if (Vector3.DistanceSquared(pose.Position, _written.Position) > 1e-10f)
        {
            _now.Position = _before.Position = pose.Position;
            _placed = true;
        }

        if ((pose.Rotation - _written.Rotation).LengthSquared() > 1e-12f)
        {
            _now.Rotation = _before.Rotation = pose.Rotation;
            _placed = true;
        }

        _written = pose;
    }

    protected record struct Pose(Vector3 Position, Quaternion Rotation)
    {
        public static Pose Between(in Pose a, in Pose b, float fraction) =>
            new(Vector3.Lerp(a.Position, b.Position, fraction), Quaternion.Slerp(a.Rotation, b.Rotation, fraction));
    }
}
