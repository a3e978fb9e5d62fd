/*
 * Moves a round stone out of a passage in one pass that only goes towards open, since Close does
 * nothing. Begin resets the clock and starts the dust. Move then picks its stage by that clock, a
 * shiver first and the roll after it, and returns true once the stone has arrived. Each step is
 * worked out from the place stored in OnCreate, not from the last step, so errors don't add up.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A stone as round as a wheel. It opens once, and makes a show of it: it shivers, rolls aside and leans there.</summary>
/// <param name="way">Where to, in its own space.</param>
public sealed class DoorWithAnimation(Vector3 way) : DoorBase
{
    private const float ShiverSeconds = 0.9f;
    private const float RollSeconds = 3.2f;

    private static readonly ParticleStyle Dust = new()
    {
        Shape = ParticleShape.Puff, Burst = 26, Life = new(0.8f, 2), Speed = new(0.3f, 1.4f), Spread = 80, Drag = 2, Size = new(0.3f, 0.9f), Turning = 50,
        Room = new(0.2f, 0.3f, 2.2f), Start = Color.Hex("#b5ab92").WithAlpha(0.55f), End = Color.Hex("#b5ab92").WithAlpha(0),
    };

    /// <summary>
    /// In world space, taken before anything moves. The way is turned by this rotation, because the
    /// stone's own changes as it rolls.
    /// </summary>
    private (Vector3 Position, Quaternion Rotation) _shut;
    private Particles _dust = null!;
    private float _moved;

    protected override Clips OpenClip => Clips.BasementDoorEntrance;

    protected override bool ClosesWays => !IsOpened;

    private float Radius => Object.Require<BoxCollider>().Size.Y / 2;

    public override void Close()
    {
    }

    protected override void OnCreate()
    {
        _shut = (Object.Position, Object.Rotation);
        // The dust gets an object of its own, so that it doesn't turn with the stone.
        var foot = Scene.Create("Dust");
        foot.Position = _shut.Position - new Vector3(0, Radius * 0.7f, 0);
        _dust = foot.Add(new Particles(Dust));
    }

    protected override void OnStart() => CloseWays(Vector3.Zero, Object.Require<BoxCollider>().Size with { Z = 0.6f });

    protected override void Begin(bool opens)
    {
        _moved = 0;
        _dust.Play();
    }

    protected override bool Move(float seconds)
    {
        var (shivered, rolled) = (_moved >= ShiverSeconds, MathF.Max(0, (_moved - ShiverSeconds) / RollSeconds));
        _moved += seconds;
        if (!shivered)
        {
            Object.Position = _shut.Position + Vector3.Transform(way, _shut.Rotation) * (0.006f * MathF.Sin(_moved * 70));
            return false;
        }

        // It needs a push, and runs on until it meets the wall's end.
        var share = Easing.Of(Ease.InQuad, MathF.Min(1, rolled * 1.15f));
        // Arc length over radius, so it rolls without sliding: a way of 2 with a radius of 1 makes
        // 2 radians.
        var turned = way.Length() * share / Radius;
        Object.Place(
            _shut.Position + Vector3.Transform(way * share, _shut.Rotation),
            _shut.Rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.Sign(way.X) * turned));
        // The factor 1.15 brings share to 1 early, after 3.2 / 1.15 or about 2.8 seconds of
        // rolling.
        if (share < 1)
        {
            return false;
        }

        _dust.Object.Position = Object.Position - new Vector3(0, Radius * 0.7f, 0);
        _dust.Play();
        Runtime.Find<Speakers>()?.Play("HeavyStepStone", Object.Position);
        return true;
    }

    protected override void DoInteract()
    {
        if (IsLocked)
        {
            Lock!.Interact();
        }
        else
        {
            Open();
        }
    }
}
