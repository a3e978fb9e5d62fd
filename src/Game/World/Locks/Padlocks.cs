using Engine;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A padlock that drops as a whole.</summary>
public sealed class LockDefault(int index, string description) : KeyLock(index, description)
{
    protected override async Task ComeOff(CancellationToken cancel)
    {
        await Runtime.Waits.Seconds(0.5f, cancel);
        Sound(Clips.Lock);
        Object.Drop(Object.Forward * 0.5f);
        await Runtime.Waits.Seconds(1, cancel);
    }
}

/// <summary>A padlock whose body drops first and its shackle, the first of its parts, later.</summary>
public class LockEar(int index, string description) : KeyLock(index, description)
{
    protected override async Task ComeOff(CancellationToken cancel)
    {
        Sound(Clips.Lock);
        await Runtime.Waits.Seconds(0.3f, cancel);
        var (ear, away) = (Parts[0], Object.Forward);
        ear.SetParent(Object.Parent);
        Object.Drop(away * 0.5f);
        await Runtime.Waits.Seconds(0.5f, cancel);
        ear.Drop(away * 0.3f);
        await Runtime.Waits.Seconds(0.7f, cancel);
    }
}

/// <summary>A padlock with boards nailed across the door. They come off one by one.</summary>
public sealed class LockEarWithWoodenPlanks(int index, string description) : LockEar(index, description)
{
    protected override async Task ComeOff(CancellationToken cancel)
    {
        var away = Object.Forward;
        await base.ComeOff(cancel);
        foreach (var plank in Parts.Skip(1))
        {
            await plank.PullOff(away, cancel);
        }

        await Runtime.Waits.Seconds(0.5f, cancel);
    }
}
