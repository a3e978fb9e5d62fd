using System.Numerics;

namespace Engine.Physics;

/// <summary>How the object and the solver's body keep to each other.</summary>
public partial class Body
{
    private const float SlowRoll = 0.5f;

    // A free body: poses of the object in the world. A driven one: poses within its parent.
    private Pose _before;
    private Pose _now;
    private Pose _written;
    private SceneObject? _parent;
    private int _version;
    private bool _placed;
    private bool _movesSmoothly;
    private bool _turnsSmoothly;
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
        _movesSmoothly = _turnsSmoothly = false;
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

        ShowDriven(_now);
        _movesSmoothly = _turnsSmoothly = false;
        (_before, _parent) = (Local, Object.Parent);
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

            _now = _written = Local;
            if (_parent != Object.Parent)
            {
                // It came into other hands since, where the old place means nothing.
                (_before, _parent) = (_now, Object.Parent);
            }

            _movesSmoothly = _now.Position != _before.Position;
            _turnsSmoothly = _now.Rotation != _before.Rotation;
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
            Physics!.KeepOnItsSide(this, _before.Position + Vector3.Transform(_massCenter, _before.Rotation));
            var rotation = solid.Orientation.ToQuaternion();
            var position = solid.Position.ToVector() - Vector3.Transform(_massCenter, rotation);
            _now = new Pose(position, rotation);
            Anchor.Travel = position - _before.Position;
            Write(_now);
            Settle();
        }
        else
        {
            Anchor.Travel = Vector3.Zero;
        }
    }

    /// <summary>Grass and carpets stop what barely rolls any more; nothing else would.</summary>
    private void Settle()
    {
        var solid = Anchor!.Solid;
        if (solid.Contacts.Count > 0
            && solid.Velocity.LengthSquared() < SlowRoll * SlowRoll
            && solid.AngularVelocity.LengthSquared() < 9)
        {
            // Set through the property it would keep the body awake.
            solid.Data.Velocity *= 0.97f;
            solid.Data.AngularVelocity *= 0.97f;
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
        else if (_movesSmoothly || _turnsSmoothly)
        {
            ShowDriven(Pose.Between(_before, _now, fraction));
        }
    }

    /// <summary>Whoever moves or turns the object in frames shows it as they want it.</summary>
    private void ShowDriven(in Pose pose)
    {
        if (_movesSmoothly && (_movesSmoothly = Object.LocalPosition == _written.Position))
        {
            Object.LocalPosition = pose.Position;
        }

        if (_turnsSmoothly && (_turnsSmoothly = Object.LocalRotation == _written.Rotation))
        {
            Object.LocalRotation = pose.Rotation;
        }

        _written = Local;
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
