/*
 * Turns the neck and head bones towards a target by a share that grows and shrinks over time.
 * Advance chooses the direction, moves the share towards 1 or 0 and invalidates the skeleton; Pose
 * then applies both to the bones. The direction is kept in the object's space, so the head follows
 * when the object itself turns.
 */
using System.Numerics;

namespace Engine.Animation;

/// <summary>Turns a character's head towards something, as far as a neck allows. Looks away again by itself.</summary>
public sealed class LookAt : Component, IPoser
{
    private const float SecondsToTurn = 0.25f;

    private Skeleton _skeleton = null!;
    private int _neck;
    private int _head;
    private Vector3 _eyes;
    private Vector3 _direction = Vector3.UnitZ;
    private float _share;

    public SceneObject? Target { get; set; }

    /// <summary>How far from straight ahead the head can turn, in degrees.</summary>
    public float Limit { get; set; } = 75;

    /// <summary>Keeps the head as it is, wherever the target goes.</summary>
    public bool Stiff { get; set; }

    int IPoser.Order => 2;

    void IPoser.Advance()
    {
        // Share and direction stay frozen, and Pose goes on aiming with them.
        if (Stiff)
        {
            return;
        }

        var step = Runtime.Clock.FrameSeconds / SecondsToTurn;
        var wanted = 0f;
        if (Target is { IsDestroyed: false, ActiveInScene: true })
        {
            var to = Object.ToLocalPoint(Target.Position) - _eyes;
            if (to.LengthSquared() > 0.01f)
            {
                to = Vector3.Normalize(to);
                var angle = MathF.Acos(Math.Clamp(to.Z, -1, 1)) / Turn.ToRadians;
                // Beyond the limit the last direction is kept while the share falls, so the head
                // turns back from where it was. From rest it takes the new direction at once, as
                // nothing shows yet at share 0.
                wanted = angle <= Limit ? 1 : 0;
                _direction = wanted == 0 ? _direction
                    : _share == 0 ? to
                    : Vector3.Normalize(Vector3.Lerp(_direction, to, Math.Min(step * 2, 1)));
            }
        }

        if (_share > 0 || wanted > 0)
        {
            // A frame of 0.05 seconds gives a step of 0.2, so a full turn takes five frames.
            _share += Math.Clamp(wanted - _share, -step, step);
            _skeleton.Invalidate();
        }
    }

    void IPoser.Pose()
    {
        if (_share > 0)
        {
            // The neck goes first, because the head's turn is measured from the rotation it has
            // afterwards; at full share the head faces the direction exactly.
            Aim(_neck, 0.4f * _share);
            Aim(_head, _share);
        }
    }

    protected override void OnCreate()
    {
        _skeleton = Object.Require<Skeleton>();
        _neck = _skeleton.Require(Humanoid.Neck);
        _head = _skeleton.Require(Humanoid.Head);
        // Where they rest is near enough, and spares posing the unseen.
        for (var bone = _head; bone >= 0; bone = _skeleton.Parents[bone])
        {
            _eyes += _skeleton.Bones[bone].Position;
        }
    }

    protected override void OnEnable() => Animations.Of(this).Add(this, _skeleton);

    protected override void OnDisable()
    {
        Animations.Of(this).Remove(this, _skeleton);
        _share = 0;
    }

    private void Aim(int bone, float share)
    {
        var rotation = _skeleton.GetRotation(bone);
        var from = Vector3.Transform(Vector3.UnitZ, rotation);
        var to = Vector3.Transform(_direction, Object.Rotation);
        // Multiplying from the left applies the turn in world space, where both directions were
        // measured.
        _skeleton.SetRotation(bone, Quaternion.Slerp(Quaternion.Identity, Turn.Between(from, to), share) * rotation);
    }
}
