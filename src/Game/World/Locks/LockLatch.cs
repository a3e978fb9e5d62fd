using System.Numerics;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A bolt that is drawn by hand, from its own side only.</summary>
/// <param name="drawn">How far it slides, in its own space.</param>
public sealed class LockLatch(int index, string description, Vector3 drawn) : KeyLock(index, description)
{
    private const float Seconds = 1;

    private Vector3 Drawn => Object.LocalPosition + Vector3.Transform(drawn, Object.LocalRotation);

    // It sits on the leaf and swings with it.
    protected override void OnCreate()
    {
        Object.SetParent(Door?.Object);
        base.OnCreate();
    }

    protected override async Task ComeOff(CancellationToken cancel)
    {
        Sound(Clips.BoltLock);
        await Runtime.Find<Tweener>()!.MoveLocal(Object, Drawn, Seconds)
            .Ease(Ease.InOutSine).Done(cancel);
        Object.Get<Collider>()?.Enabled = false;
        Sound(Clips.Lock);
    }

    protected override void StandOpen()
    {
        Object.LocalPosition = Drawn;
        Object.Get<Collider>()?.Enabled = false;
    }
}
