/*
 * Turns pointer and keys into first-person movement of a physics body. Frame handles looking,
 * jumping and touching doors, while Step sets the walking velocity; both need the CharacterBody
 * that OnCreate fetches. Yaw turns the whole object but pitch only the eyes, so walking stays
 * level wherever the player looks.
 */
using System.Numerics;
using Engine;
using Engine.Physics;

namespace GoldenApples.Scenes.Yard;

/// <summary>Legs, eyes and a hand for doors: all it takes to stroll through the yard.</summary>
public sealed class Stroller(SceneObject eyes) : Component, IStep, IFrame
{
    private const float Speed = 3.5f;
    private const float JumpSpeed = 4.5f;
    private const float DegreesPerPixel = 0.12f;
    private const float Reach = 2.2f;

    private CharacterBody _body = null!;
    private float _pitch;

    public void Frame(float seconds)
    {
        var input = Runtime.Input;
        // The sum is clamped, not the single move, so the view stops 5 degrees short of straight
        // up or down.
        _pitch = Math.Clamp(_pitch + (input.PointerMove.Y * DegreesPerPixel), -85, 85);
        eyes.LocalRotation = Turn.Euler(_pitch, 0, 0);
        Object.Rotation *= Turn.Yaw(-input.PointerMove.X * DegreesPerPixel);
        if (input.WasPressed(Key.Space) && _body.IsGrounded)
        {
            _body.AddVelocity(new Vector3(0, JumpSpeed, 0));
        }

        if (input.WasPressed(Key.E) || input.WasPressed(Key.MouseLeft))
        {
            Touch();
        }
    }

    public void Step(float seconds)
    {
        var way = (Object.Forward * (Push(Key.W) - Push(Key.S))) + (Object.Right * (Push(Key.D) - Push(Key.A)));
        // Normalizing a zero vector would give NaN. W and D together have length 1.41 and are
        // brought to 3.5, so diagonals are no faster.
        way = way == Vector3.Zero ? way : Vector3.Normalize(way) * Speed;
        // Y stays the body's own, or each step would wipe out falling and the jump from Frame.
        _body.Velocity = way with { Y = _body.Velocity.Y };
    }

    protected override void OnCreate() => _body = Object.Require<CharacterBody>();

    protected override void OnEnable() => Runtime.Input.CursorCaptured = true;

    protected override void OnDisable() => Runtime.Input.CursorCaptured = false;

    private float Push(Key key) => Runtime.Input.IsDown(key) ? 1 : 0;

    private void Touch()
    {
        if (PhysicsWorld.Of(Runtime).Ray(eyes.Position, eyes.Forward, Reach, Layers.All, Triggers.Ignore, out var hit, _body))
        {
            hit.Object.GetInParents<SwingDoor>()?.Use();
        }
    }
}
