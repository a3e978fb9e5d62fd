using System.Numerics;

namespace GoldenApples.Player;

/// <summary>How a hand's fingers are bent: a turn for each joint, in the order of the skeleton's names for them.</summary>
public sealed class FingerTransforms
{
    public Quaternion[] Joints { get; } = new Quaternion[HandBone.JointCount];
}
