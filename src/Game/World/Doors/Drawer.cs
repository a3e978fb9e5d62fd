using System.Numerics;
using Engine.Physics;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>Slides out of its chest, towards whoever pulls, and back in.</summary>
public sealed class Drawer : DoorLeaf
{
    // Some of it must stay inside.
    private const float Share = 0.75f;

    protected override Clips OpenClip => Clips.Drawer;

    protected override Clips CloseClip => Clips.Drawer;

    protected override bool IsWay => false;

    protected override Place FindOpenPlace()
    {
        var depth = Object.Get<BoxCollider>()?.Size.Z ?? 0.4f;
        return Shut with { Position = Shut.Position + Vector3.Transform(new Vector3(0, 0, depth * Share), Shut.Rotation) };
    }
}
