using System.Numerics;

namespace Engine.Animation;

/// <summary>Brings a hand or foot to a target by bending the two bones above it, after the clips.</summary>
public sealed class Reach(string end) : Component, IPoser
{
    private Skeleton _skeleton = null!;
    private int _end;
    private int _middle;
    private int _start;

    public SceneObject? Target { get; set; }

    /// <summary>0 leaves the limb to the clips, 1 puts it on the target.</summary>
    public float Weight { get; set; } = 1;

    /// <summary>Gives the hand the target's rotation too.</summary>
    public bool Turns { get; set; } = true;

    int IPoser.Order => 3;

    private bool IsReaching => Weight > 0 && Target is { IsDestroyed: false };

    void IPoser.Advance()
    {
        if (IsReaching)
        {
            _skeleton.Invalidate();
        }
    }

    void IPoser.Pose()
    {
        if (!IsReaching)
        {
            return;
        }

        var (shoulder, elbow, hand) = (_skeleton.GetPosition(_start), _skeleton.GetPosition(_middle), _skeleton.GetPosition(_end));
        var goal = Vector3.Lerp(hand, Target!.Position, Weight);
        var (upper, lower) = (Vector3.Distance(shoulder, elbow), Vector3.Distance(elbow, hand));
        var far = Math.Clamp(Vector3.Distance(shoulder, goal), Math.Abs(upper - lower) + 1e-3f, upper + lower - 1e-3f);
        var handTurn = _skeleton.GetRotation(_end);

        // First bend the limb to the right length, then swing it as a whole.
        var axis = Vector3.Cross(shoulder - elbow, hand - elbow);
        axis = axis.LengthSquared() > 1e-8f ? Vector3.Normalize(axis) : Vector3.Transform(Vector3.UnitX, Object.Rotation);
        var now = Angle(shoulder - elbow, hand - elbow);
        var wanted = MathF.Acos(Math.Clamp(((upper * upper) + (lower * lower) - (far * far)) / (2 * upper * lower), -1, 1));
        _skeleton.SetRotation(_middle, Quaternion.CreateFromAxisAngle(axis, wanted - now) * _skeleton.GetRotation(_middle));
        var swing = Turn.Between(_skeleton.GetPosition(_end) - shoulder, goal - shoulder);
        _skeleton.SetRotation(_start, swing * _skeleton.GetRotation(_start));
        _skeleton.SetRotation(_end, Turns ? Quaternion.Slerp(handTurn, Target.Rotation, Weight) : handTurn);
    }

    protected override void OnCreate()
    {
        _skeleton = Object.Require<Skeleton>();
        _end = _skeleton.Require(end);
        _middle = _skeleton.Parents[_end];
        _start = _skeleton.Parents[_middle];
    }

    protected override void OnEnable() => Animations.Of(this).Add(this, _skeleton);

    protected override void OnDisable() => Animations.Of(this).Remove(this, _skeleton);

    private static float Angle(Vector3 a, Vector3 b) =>
        MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(a), Vector3.Normalize(b)), -1, 1));
}
