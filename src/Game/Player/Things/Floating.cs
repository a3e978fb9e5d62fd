/*
 * Makes a loose thing react to pool areas: TriggerEnter gives a fast fall its sound and drops, and
 * TriggerStay lifts and brakes the thing in each step. Both pass over other colliders and things
 * without a movable body, and both use the shape that OnCreate measures once.
 */
using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Common;

namespace GoldenApples.Player;

/// <summary>Lets a loose thing splash into water, and swim there or sink, by what it is made of.</summary>
internal sealed class Floating(Matter matter, NoiseGenerator noise) : Component, ITriggerEnter, ITriggerStay
{
    // Shares of its speed that a thing loses in a second under water.
    private const float Braking = 2.5f;
    private const float SpinBraking = 3;

    // Slower things slip into the water.
    private const float Plunge = 1.5f;

    private static readonly ParticleStyle Drops = new()
    {
        Shape = ParticleShape.Drop, Burst = 26, Duration = 0.1f, Life = new(0.35f, 0.7f), Speed = new(1, 3.2f), Spread = 38,
        Room = new(0.25f, 0, 0.25f), Pull = new(0, -9, 0), Size = new(0.09f, 0.04f),
        Start = Color.Hex("#f2fbff"), End = Color.Hex("#a6dcf2").WithAlpha(0.4f),
    };

    private ItemShape _shape;

    public void TriggerEnter(Collider own, Collider other)
    {
        // Only speed downwards counts: a thing that flies 5 m/s sideways but falls at 1 makes no
        // splash.
        if (other.Object.Tag != Const.POOL_AREA || Object.Get<Body>() is not { IsKinematic: false } body || -body.VelocityBefore.Y < Plunge)
        {
            return;
        }

        var speed = body.VelocityBefore.Length();
        var at = own.WorldCenter with { Y = SurfaceOf(other) };
        noise.Hit(_shape.HalfSize.Length() > 0.2f ? "Splash" : "StepWater", speed, at);
        var splash = Object.Scene.Create("Splash");
        splash.Position = at;
        // Bigger things throw drops wider: a half diagonal of 0.2 gives a scale of 1.6.
        splash.Add(new Particles(Drops) { RoomScale = 1 + (_shape.HalfSize.Length() * 3) });
        splash.Add(new DestroyInTime(1));
    }

    public void TriggerStay(Collider own, Collider other)
    {
        if (other.Object.Tag != Const.POOL_AREA || Object.Get<Body>() is not { IsKinematic: false, IsAsleep: false } body)
        {
            return;
        }

        // Eight parts that are lifted each for itself, so that it rocks and turns over.
        var (surface, gravity) = (SurfaceOf(other), -PhysicsWorld.Of(Runtime).Gravity.Y);
        // Half the height of one part. A level thing with a half height of 0.2 has parts that
        // reach 0.1 above and below their middles.
        var half = Vector3.Abs(Vector3.Transform(_shape.HalfSize * Object.WorldScale, Object.Rotation)).Y / 2;
        // All eight parts under water together give the weight divided by Draught. At 0.5 the
        // thing floats half under; above 1 the lift can't carry it and it sinks.
        var (wet, lift) = (0f, gravity * body.Mass * Clock.StepSeconds / (8 * matter.Draught));
        for (var corner = 0; corner < 8; corner++)
        {
            // The three bits of corner pick the sides: 5 gives (0.5, -0.5, 0.5).
            var aside = new Vector3((corner & 1) - 0.5f, ((corner >> 1) & 1) - 0.5f, (corner >> 2) - 0.5f);
            var at = Object.ToWorldPoint(_shape.Middle + (_shape.HalfSize * aside));
            // The share of this part under water: with half at 0.1 and the surface 0.05 above its
            // middle, 0.75.
            var under = Math.Clamp((surface - at.Y + half) / (2 * half), 0, 1);
            body.AddImpulse(new Vector3(0, lift * under, 0), at);
            wet += under / 8;
        }

        // Braking grows with the wet share, so a thing half under loses half as much speed as one
        // fully under.
        body.Velocity *= 1 - (Braking * wet * Clock.StepSeconds);
        body.AngularVelocity *= 1 - (SpinBraking * wet * Clock.StepSeconds);
    }

    protected override void OnCreate() => _shape = ItemShape.Of(Object);

    /// <summary>
    /// Holds for an upright water box that is one unit high before scaling.
    /// </summary>
    private static float SurfaceOf(Collider water) => water.WorldCenter.Y + (water.Object.WorldScale.Y / 2);
}
