using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Player;

namespace GoldenApples.World;

/// <summary>Keeps a lift from swallowing the player, or what he may need yet.</summary>
/// <param name="landing">Where to find what fell onto the cabin's roof; null for a lift without one.</param>
public sealed class ElevatorStrays(Elevator lift, SceneObject? landing = null) : Component, IStep
{
    private const float Pause = 1;

    // Above the roof: also what lies on top of something else, and who jumps.
    private const float Height = 1.2f;

    // Who only leans over the edge of the shaft isn't on the roof.
    private const float Rim = 0.3f;

    // Above the floor: no fall that would drive it in again.
    private const float Gap = 0.01f;

    private readonly List<Collider> _found = [];
    private BoxCollider _floor = null!;
    private BoxCollider _roof = null!;
    private float _rest;

    public void Step(float seconds)
    {
        if (landing is not null)
        {
            LiftOut();
        }

        _rest -= seconds;
        if (_rest > 0)
        {
            return;
        }

        _rest = Pause;
        if (landing is not null)
        {
            ClearRoof(landing.Position);
        }

        if (!lift.IsMoving)
        {
            RaiseSunken();
        }
    }

    protected override void OnCreate()
    {
        BoxCollider[] parts = [.. Object.GetAllBelow<BoxCollider>().OrderBy(static part => part.WorldCenter.Y)];
        (_floor, _roof) = (parts[0], parts[^1]);
    }

    private static Vector3 SizeOf(BoxCollider part) => part.Size * part.Object.WorldScale;

    private static WorldItem? Loose(Collider part) => part.Object.GetInParents<WorldItem>() is { Rigidbody.IsKinematic: false } thing ? thing : null;

    /// <summary>No button can be reached from the roof: it brings whoever fell onto it level with the landing, and waits until he is off.</summary>
    private void LiftOut()
    {
        lift.IsHeld = false;
        if (lift is { IsRaised: true, IsMoving: false })
        {
            return;
        }

        FindOnRoof(Rim);
        if (_found.Exists(static part => part.Body is CharacterBody))
        {
            lift.IsHeld = lift.Depth <= _roof.WorldCenter.Y - Object.Position.Y;
            lift.Use();
        }
    }

    /// <summary>Not back to where it was thrown from: that may be in the shaft, and lead to the roof again.</summary>
    private void ClearRoof(Vector3 to)
    {
        FindOnRoof(rim: 0);
        foreach (var part in _found)
        {
            if (Loose(part) is { } thing)
            {
                thing.SetHome(to + new Vector3(0, thing.Shape.HalfSize.Length(), 0));
                thing.ComeBack();
            }
        }
    }

    /// <summary>Bodies may rest a little inside each other, and a card is thinner than that: neither eyes nor hands would find it.</summary>
    private void RaiseSunken()
    {
        var half = SizeOf(_floor) / 2;
        Find(_floor.WorldCenter, 2 * half);
        foreach (var part in _found)
        {
            if (Loose(part) is { } thing && Vector3.Transform(thing.Rigidbody!.WorldCenterOfMass - _floor.WorldCenter, Quaternion.Inverse(Object.Rotation)) is var at
                && MathF.Abs(at.X) < half.X && MathF.Abs(at.Z) < half.Z && at.Y < half.Y)
            {
                thing.Object.Position += new Vector3(0, half.Y - at.Y + Gap, 0);
            }
        }
    }

    private void FindOnRoof(float rim) =>
        Find(_roof.WorldCenter + new Vector3(0, Height / 2, 0), (SizeOf(_roof) - new Vector3(2 * rim)) with { Y = Height });

    private void Find(Vector3 middle, Vector3 size) => PhysicsWorld.Of(Runtime).FindInBox(middle, size, Object.Rotation, Layers.All, Triggers.Ignore, _found);
}
