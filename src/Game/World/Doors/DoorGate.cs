using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A garage's gate. At rest it hangs half open, for who ducks; it tilts up under the ceiling and comes back.</summary>
public class DoorGate : DoorLeaf
{
    protected override float Seconds => 1.4f;

    protected override Clips OpenClip => Clips.Gate;

    protected override Clips CloseClip => Clips.Gate;

    // Open, it hangs above everybody's head.
    protected override bool ClosesWays => IsLocked;

    protected override Place FindOpenPlace()
    {
        var height = Object.Require<BoxCollider>().Size.Y;
        return new Place(Shut.Position + new Vector3(0, height * 0.95f, 0), Shut.Rotation * Turn.Euler(-86, 0, 0));
    }
}
