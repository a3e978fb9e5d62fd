using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Physics;
using Engine.Tweens;

namespace GoldenApples.Player;

/// <summary>A foot of the player's figure. While it carries him it stays where it is put.</summary>
internal sealed class PlayerFoot
{
    // How far a foot on the ground moves past the body, in metres and as a share of a cycle of two steps.
    private const float Reach = 0.54f;
    private const float OnGround = 0.17f;
    private const float Lift = 0.17f;

    private const float Ankle = 0.08f;
    private const float Aside = 0.125f;

    // What a leg can bridge.
    private const float HighestStep = 0.4f;

    private readonly CharacterBody _body;
    private readonly SceneObject _root;
    private readonly SceneObject _target;
    private readonly int _side;
    private float _ground;

    public PlayerFoot(SceneObject root, CharacterBody body, bool left)
    {
        (_root, _body, _side) = (root, body, left ? 1 : -1);
        _target = body.Object.CreateChild(left ? "LeftFootTarget" : "RightFootTarget");
        root.Add(new Reach(left ? Humanoid.LeftFoot : Humanoid.RightFoot) { Target = _target });
    }

    public void Step(in Gait gait, float seconds)
    {
        var time = gait.Cycle + (_side > 0 ? 0 : 0.5f);
        time -= MathF.Floor(time);
        var swing = MathF.Max(0, (time - OnGround) / (1 - OnGround));
        var past = time < OnGround ? 0.5f - (time / OnGround) : Easing.Soften(swing) - 0.5f;
        var heel = time < OnGround ? time / OnGround * 25 : MathF.Cos(swing * MathF.PI * 0.6f) * 40;

        var place = _root.LocalPosition + Vector3.Transform(new Vector3(Aside * _side, 0, 0), _root.LocalRotation);
        place += gait.Way * (past * Reach * (1 - (0.4f * gait.Sits)) * gait.Walks);
        place.Z += gait.Forward;
        _ground = Glide.Towards(_ground, FindGround(place), 22, seconds);
        place.Y = _ground + Ankle + (MathF.Sin(swing * MathF.PI) * Lift * (1 - (0.65f * gait.Sits)) * gait.Walks);

        // In a jump one knee leads. In the water both legs kick.
        place += new Vector3(0, _side > 0 ? 0.2f : 0.08f, _side > 0 ? 0.14f : -0.12f) * (gait.Flies * (1 - gait.Sits));
        var kick = MathF.Sin(((float)_body.Runtime.Clock.Game * 7) + (_side * MathF.PI / 2));
        place += new Vector3(0, 0.14f + (kick * 0.05f), -0.22f + (kick * 0.12f)) * gait.Swims;

        _target.LocalPosition = place;
        _target.LocalRotation = _root.LocalRotation
            * Turn.Euler((heel * gait.Walks) + (gait.Flies * 20) + (gait.Swims * 35), _side * 8, 0);
    }

    private float FindGround(Vector3 place)
    {
        var player = _body.Object;
        var above = player.Position + Vector3.Transform(place with { Y = HighestStep }, player.Rotation);
        return _body.IsGrounded
            && PhysicsWorld.Of(_body.Runtime).Ray(
                above, -Vector3.UnitY, HighestStep * 2, Layers.All, Triggers.Ignore, out var hit, _body)
            ? hit.Point.Y - player.Position.Y
            : 0;
    }
}

/// <summary>What the player's legs do; shares go from 0 to 1.</summary>
/// <param name="Cycle">In pairs of steps; the left foot comes down at every whole one.</param>
/// <param name="Way">Where he goes, in his own space.</param>
/// <param name="Forward">Metres that the feet are ahead of the hips.</param>
internal readonly record struct Gait(float Cycle, Vector3 Way, float Walks, float Sits, float Flies, float Swims, float Forward);
