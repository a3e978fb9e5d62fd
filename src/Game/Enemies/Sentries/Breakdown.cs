/*
 * Plays out what a hit does to a machine: a sound and a message chosen by the kind of stun, then
 * frost or sparks until the time is up. Last does all of this in one awaited call, so the caller
 * simply goes on when it returns. The sparks are built in OnCreate, which must have run before
 * Last.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Inventory;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Enemies;

/// <summary>What a machine suffers from when something hits it: everybody sees it, hears it, and is told how long it lasts.</summary>
internal sealed class Breakdown : Component
{
    private const float FrozenLook = 0.9f;

    private IWindowHandler _windowHandler = null!;
    private Localization _texts = null!;
    private IAudioSystem _audioSystem = null!;
    private Particles _sparks = null!;

    /// <summary>It is out of order.</summary>
    public bool IsBroken { get; private set; }

    [Inject]
    public void InstallBindings(IWindowHandler windowHandler, Localization texts, IAudioSystem audioSystem) =>
        (_windowHandler, _texts, _audioSystem) = (windowHandler, texts, audioSystem);

    /// <param name="isSilent">It wasn't at work anyway.</param>
    public async Task Last(StunType type, float seconds, CancellationToken stop, bool isSilent = false)
    {
        IsBroken = true;
        if (!isSilent)
        {
            // Every kind but freeze and shock gets the plain hit's sound and text.
            var (sound, term) = type switch
            {
                StunType.Freeze => (Clips.MechanicFreezeEffect, "HIT_ENEMY_FROZEN_P1"),
                StunType.Shocked => (Clips.MechanicElectroEffect, "HIT_ENEMY_STUN_P1"),
                _ => (Clips.MechanicHitEffect, "HIT_ENEMY_P1"),
            };
            _audioSystem.PlaySound3DAtTransform(sound, Object);
            _windowHandler.Announce(Object, _texts, term, seconds);
        }

        // Only freezing frosts the look; a shock and a plain hit both give sparks.
        if (type == StunType.Freeze)
        {
            Object.Look().Frost = FrozenLook;
        }
        else
        {
            _sparks.Play();
        }

        await Runtime.Waits.Seconds(seconds, stop);
        // Both effects are taken back whatever the type was, since only one of them was started
        // above.
        Object.Look().Frost = 0;
        _sparks.Stop();
        IsBroken = false;
    }

    protected override void OnCreate()
    {
        var place = Object.CreateChild("Sparks");
        place.LocalPosition = new Vector3(0, 0.2f, 0);
        // Stays quiet until Last plays it, otherwise a healthy machine would spark from the start.
        _sparks = place.Add(new Particles(Ailments.Spark with { Rate = 35, Room = new Vector3(0.7f) }) { PlayOnEnable = false });
    }
}
