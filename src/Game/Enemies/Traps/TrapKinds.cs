/*
 * Three traps that differ in how they are set off and in what they do to whoever is caught. Each
 * puts its effect into Fire, where the player and the stunnable target may each be null. The ice
 * trap also overrides TryWork, by which it can be spent on something freezable nearby without a
 * victim. Ice and electro act at once, while the sound trap runs on asynchronously and holds
 * IsWorking until its siren is over.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.Enemies;

public sealed class IceTrap() : Trap(ItemType.IceTrap)
{
    private const float Chill = 0.3f;

    private readonly List<Collider> _around = [];

    protected override bool TryWork()
    {
        PhysicsWorld.Of(Runtime).FindInSphere(Object.Position, Chill, Layers.All, Triggers.Include, _around);
        foreach (var collider in _around)
        {
            // The first one whose Freeze returns true ends the search, so a call freezes one thing
            // at most. One that refuses is passed over, and the next is tried.
            if (collider.Object.Get<IFreezable>() is { } water && water.Freeze())
            {
                Freeze();
                return true;
            }
        }

        return false;
    }

    protected override void Fire(PlayerControllerNew? player, IStunnable? target)
    {
        Freeze();
        player?.Freez(Difficulty.GetCurrentDifficultySettings.freezeDuration);
        Paralyze(target, ParalyzedType.Freezed);
    }

    private void Freeze()
    {
        Effects.Pop<Burst>(GunShots.Ice, Object.Position, Quaternion.Identity);
        Runtime.Find<Speakers>()?.Play("MechanicFreezeEffect", Object.Position);
    }
}

public sealed class ElectroTrap() : Trap(ItemType.ElectroTrap)
{
    protected override float HeightOffset => 0.06f;

    protected override bool IsSpinning => false;

    protected override void Fire(PlayerControllerNew? player, IStunnable? target)
    {
        Effects.Pop<Burst>(GunShots.Sparks, Object.Position, Quaternion.Identity);
        Runtime.Find<Speakers>()?.Play("MechanicElectroEffect", Object.Position);
        player?.ShockPlayer(Difficulty.GetCurrentDifficultySettings.shockedDuration);
        Paralyze(target, ParalyzedType.Shocked);
    }
}

/// <summary>Hurts nobody, but everybody comes to look.</summary>
public sealed class SoundTrap() : Trap(ItemType.SoundTrap)
{
    private const float _trapWorkTime = 6;
    private const float SirenSeconds = 3;

    protected override float HeightOffset => 0.08f;

    protected override bool IsOnlyLoud => true;

    protected override void Fire(PlayerControllerNew? player, IStunnable? target) => Run(async stop =>
    {
        // Stays true across the waits. With 6 seconds of work and a siren every 3, the loop runs
        // at 0 and at 3, so there are two sirens and two noises, and the flag falls at 6.
        IsWorking = true;
        for (var passed = 0f; passed < _trapWorkTime; passed += SirenSeconds)
        {
            Runtime.Find<Speakers>()?.Play("SoundTrapSiren", Object.Position);
            Noises.Make(Object.Position, 3, isPlayers: true);
            await Runtime.Waits.Seconds(SirenSeconds, stop);
        }

        IsWorking = false;
    });
}
