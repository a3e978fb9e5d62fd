using System.Numerics;
using Engine;
using Engine.Physics;
using Engine.Tweens;

namespace GoldenApples.Player;

/// <summary>
/// Gives thrown things room. It reaches out before the player's chest and moves him back from what is too close; and what has
/// left his hands passes through him until the two are apart, so that neither is thrown about.
/// </summary>
internal sealed class ThrowCollider(PlayerTuning tuning, CharacterBody body, CapsuleCollider capsule) : Component
{
    /// <summary>Things on it have just left the hands and can't be taken yet.</summary>
    public const string LeavingLayer = "ItemLeavingHands";

    private const float Radius = 0.15f;
    private const float Thickness = 0.3f;

    private readonly List<SceneObject> _leaving = [];
    private readonly List<Collider> _found = [];
    private uint _layers;
    private int _leavingLayer;
    private int _reaches;
    private bool _isOut;

    /// <param name="size">How far, in thicknesses of itself.</param>
    /// <param name="seconds">In which it gets there.</param>
    public void Reach(float size, float seconds)
    {
        _reaches++;
        _isOut = true;
        var tweens = Runtime.Find<Tweener>()!;
        tweens.KillAllOf(Object);
        Object.LocalPosition = new Vector3(0, capsule.Height - tuning.Radius, 0);
        Object.LocalScale = Vector3.One;
        tweens.Scale(Object, new Vector3(1, 1, size), seconds);
    }

    public void End(float seconds)
    {
        var reach = _reaches;
        Run(async cancel =>
        {
            await Runtime.Waits.Seconds(seconds, cancel);
            // By now there may be another throw.
            _isOut &= reach != _reaches;
        });
    }

    /// <summary>Lets a thing out of the hands and through the player.</summary>
    public void LetPass(SceneObject thing)
    {
        SetTouching(thing, false);
        _leaving.Remove(thing);
        _leaving.Add(thing);
    }

    /// <summary>After the legs have had their say.</summary>
    public void PhysicsWork(float seconds)
    {
        if (_isOut)
        {
            KeepRoom(seconds);
        }

        for (var i = _leaving.Count - 1; i >= 0; i--)
        {
            var thing = _leaving[i];
            if (!thing.IsDestroyed && (thing.Layer == _leavingLayer || IsInPlayer(thing)))
            {
                StepAway(body.Object.Position - thing.Position, thing.Layer == _leavingLayer ? 0 : tuning.ThrowStepBack / 2);
                continue;
            }

            _leaving.RemoveAt(i);
            if (!thing.IsDestroyed)
            {
                SetTouching(thing, true);
            }
        }
    }

    protected override void OnCreate()
    {
        _leavingLayer = Runtime.Layers[LeavingLayer];
        _layers = ~(1u << _leavingLayer);
    }

    private void KeepRoom(float seconds)
    {
        var ahead = body.Object.Forward;
        var length = (Thickness * Object.LocalScale.Z) - Radius;
        if (length > 0
            && PhysicsWorld.Of(Runtime).SphereCast(Object.Position, Radius, ahead, length, _layers, Triggers.Ignore, out var hit, body))
        {
            StepAway(-ahead, MathF.Min((length - hit.Distance) / seconds, tuning.ThrowStepBack));
        }
    }

    private void StepAway(Vector3 way, float speed)
    {
        way.Y = 0;
        way = way.LengthSquared() > 1e-4f ? Vector3.Normalize(way) : -body.Object.Forward;
        // Nobody steps back off a roof.
        var behind = body.Object.Position + (way * tuning.Radius) + new Vector3(0, 0.2f, 0);
        if (speed > 0 && (!body.IsGrounded || PhysicsWorld.Of(Runtime).Ray(
                behind, -Vector3.UnitY, 0.2f + tuning.StepHeight, Layers.All, Triggers.Ignore, out _, body)))
        {
            body.Velocity += way * MathF.Max(speed - Vector3.Dot(body.Velocity, way), 0);
        }
    }

    private bool IsInPlayer(SceneObject thing)
    {
        var shape = ItemShape.Of(thing);
        PhysicsWorld.Of(Runtime).FindInBox(
            thing.ToWorldPoint(shape.Middle), shape.HalfSize * 2 * thing.WorldScale, thing.Rotation,
            1u << capsule.Object.Layer, Triggers.Ignore, _found);
        return _found.Contains(capsule);
    }

    private void SetTouching(SceneObject thing, bool touching)
    {
        foreach (var collider in thing.GetAllBelow<Collider>())
        {
            PhysicsWorld.Of(Runtime).SetTouching(capsule, collider, touching);
        }
    }
}
