using Engine;
using Engine.Animation;

namespace GoldenApples.Player;

/// <summary>The three bones of a back.</summary>
public sealed class ChestBones(Skeleton skeleton)
{
    public int Spine { get; } = skeleton.Require(Humanoid.Spine);

    public int Chest { get; } = skeleton.Require(Humanoid.Chest);

    public int UpperChest { get; } = skeleton.Require(Humanoid.UpperChest);

    /// <summary>Shares a turn among the three, on top of how they are posed. For a late frame.</summary>
    public void Bend(float pitch, float yaw)
    {
        var share = Turn.Euler(pitch / 3, yaw / 3, 0);
        foreach (var bone in (ReadOnlySpan<int>)[Spine, Chest, UpperChest])
        {
            skeleton.SetLocalRotation(bone, share * skeleton.GetLocalRotation(bone));
        }
    }
}
