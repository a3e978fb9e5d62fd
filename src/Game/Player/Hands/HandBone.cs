using System.Numerics;
using Engine;
using Engine.Animation;

namespace GoldenApples.Player;

/// <summary>
/// One of the player's hands. Its own space begins at the wrist and is turned like the skeleton at rest, where the flat
/// hand points down and outwards.
/// </summary>
public sealed class HandBone
{
    public const int JointCount = 15;

    private readonly Skeleton _skeleton;
    private readonly int[] _bones;
    private readonly Vector3 _mirror;
    private FingerTransforms? _fingers;
    private float _fingerWeight;

    public HandBone(Skeleton skeleton, bool left)
    {
        _skeleton = skeleton;
        IsLeft = left;
        _mirror = new Vector3(left ? 1 : -1, 1, 1);
        _bones = [.. Humanoid.Fingers(left).Select(skeleton.Require)];
        JointOffsets = [.. _bones.Select(b => skeleton.Bones[b].Position)];
        Along = Vector3.Normalize(new Vector3(1, -1, 0)) * _mirror;
        Palm = Vector3.Normalize(new Vector3(-1, -1, 0)) * _mirror;
        Reach = new Reach(left ? Humanoid.LeftHand : Humanoid.RightHand) { Weight = 0 };
    }

    public bool IsLeft { get; }

    /// <summary>Where the flat fingers point, in the hand's space.</summary>
    public Vector3 Along { get; }

    /// <summary>Out of the palm, in the hand's space.</summary>
    public Vector3 Palm { get; }

    /// <summary>Towards the thumb, in the hand's space.</summary>
    public Vector3 Thumb => Vector3.UnitZ;

    /// <summary>From each finger joint's parent to the joint, thumb first, while the hand is flat.</summary>
    public IReadOnlyList<Vector3> JointOffsets { get; }

    /// <summary>Brings the wrist to its anchor.</summary>
    public Reach Reach { get; }

    /// <summary>How the hand is turned when fingers and palm point somewhere, given for the left one.</summary>
    public Quaternion TurnTo(Vector3 fingers, Vector3 palm) =>
        Turn.LookAlong(fingers * _mirror, palm * _mirror) * Quaternion.Inverse(Turn.LookAlong(Along, Palm));

    /// <summary>Moves the anchor that the wrist reaches for.</summary>
    /// <param name="wrist">In the place's space.</param>
    public void SetAnchor(SceneObject place, Vector3 wrist, Quaternion turn)
    {
        var anchor = Reach.Target ??= place.CreateChild(IsLeft ? "LeftHandAnchor" : "RightHandAnchor");
        anchor.SetParent(place);
        (anchor.LocalPosition, anchor.LocalRotation) = (wrist, turn);
    }

    public void SetFingers(FingerTransforms pose) => _fingers = pose;

    /// <summary>How much anchor and grip count against the clips.</summary>
    public void SetWeight(float wrist, float fingers) => (Reach.Weight, _fingerWeight) = (wrist, fingers);

    /// <summary>Lays the grip over the fingers. For a late frame, when the clips have had their say.</summary>
    public void UpdateFingers()
    {
        if (_fingers is null || _fingerWeight <= 0)
        {
            return;
        }

        for (var i = 0; i < _bones.Length; i++)
        {
            _skeleton.SetLocalRotation(
                _bones[i], Quaternion.Slerp(_skeleton.GetLocalRotation(_bones[i]), _fingers.Joints[i], _fingerWeight));
        }
    }
}
