/*
 * Represents one capsule whose type, fixed at construction, decides the HUD button, the sparks and
 * what using it does. A working one only raises FallsAsleep, and the others play the locked sound
 * and say why. Use never moves the lid: that is left to whoever calls SetOpen, which needs
 * OnCreate to have run first, since that records the closed rotation.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Controls;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Level3;

public enum CapsuleType
{
    UsedBySomeone = 0,
    NotWorking = 1,
    Working = 2,
}

/// <summary>A sleep capsule. Who lies down in the one that works wakes up where he dreamt of.</summary>
public sealed class CapsuleView(CapsuleType capsuleType, SceneObject lid) : HouseThing
{
    private const float Open = -75;

    private static readonly ParticleStyle Sparks = new()
    {
        Shape = ParticleShape.Star, Burst = 12, Duration = 3.4f, Loops = true, Life = new Vector2(0.2f, 0.6f), Speed = new Vector2(0.6f, 2.2f), Spread = 70,
        Size = new Vector2(0.07f, 0.01f), Pull = new Vector3(0, -6, 0), Start = Color.Hex("#fff3b0"), End = Color.Hex("#ff8a2a").WithAlpha(0), Shines = true,
    };

    private Quaternion _closed;

    /// <summary>The player lies down.</summary>
    public event Action? FallsAsleep;

    public CapsuleType CapsuleType => capsuleType;

    public override void UpdateHud() =>
        InputSystem.SpecialButtonState = capsuleType == CapsuleType.Working ? SpecialButtonStates.Interact : SpecialButtonStates.Locked;

    public void SetOpen(bool isOpen, float seconds = 1)
    {
        Sound(isOpen ? Clips.CapsulOpen : Clips.CapsulClose);
        var tweens = Runtime.Find<Tweener>()!;
        // A turn still running would pull the lid against the new one, so it is ended first.
        tweens.KillAllOf(lid);
        // The target is built from the closed rotation, not the present one, so repeated or
        // interrupted calls never add up: true ends 75 degrees from closed, false exactly at
        // closed.
        _ = tweens.RotateLocal(lid, _closed * Turn.Euler(isOpen ? Open : 0, 0, 0), seconds).Ease(Ease.InOutSine);
    }

    protected override void OnCreate()
    {
        _closed = lid.LocalRotation;
        if (capsuleType == CapsuleType.NotWorking)
        {
            Object.Add(new Particles(Sparks));
        }
    }

    protected override void Use()
    {
        if (capsuleType == CapsuleType.Working)
        {
            FallsAsleep?.Invoke();
            return;
        }

        Sound(Clips.BasementDoorLocked);
        Say(capsuleType == CapsuleType.NotWorking ? "CAPSULE_BROKEN" : "CAPSULE_TAKEN");
    }
}
