/*
 * Moves the watchman's body by arithmetic instead of animation clips. SetAnimation keeps the state
 * and at once sets the lights and sparks; Frame then reads that state, the look target and the
 * speed of the NavAgent above it to pose wheels, body, head and gun. The sight beam shares the
 * same SignalLights and so follows their colour.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Models;
using Engine.Navigation;
using Engine.Rendering;

namespace GoldenApples.Enemies;

/// <summary>The watchman's body: it rolls, rocks, salutes with its gun and turns its cap.</summary>
internal sealed class WatchmanSkin : Component, ICharacterSkin, IFrame
{
    private const string Model = "models/props/GroundDroneDefender.glb";

    private const float WheelRadius = 0.14f;
    private const float Sway = 3;
    private const float NeckTurn = 75;
    private const float Haste = 7;
    private const float SpinWhenStunned = 420;

    private readonly SceneObject[] _wheels = new SceneObject[3];
    private SceneObject _head = null!;
    private SceneObject _gun = null!;
    private SignalLights _lights = null!;
    private Particles _sparks = null!;
    private AudioSource _motor = null!;
    private NavAgent _legs = null!;
    private SceneObject? _target;
    private AnimState _state;
    private bool _isFrozen;
    private float _time;

    public static WatchmanSkin Dress(SceneObject character) =>
        character.Scene.PlaceModel(Model, character, "Skin").Root.Add(new WatchmanSkin());

    public void SetAnimation(AnimState state)
    {
        _state = state;
        _lights.Color = state switch
        {
            AnimState.Catch => SignalLights.Angry,
            AnimState.Stun or AnimState.Shock => SignalLights.Asleep,
            _ => SignalLights.Calm,
        };
        if (state is AnimState.Stun or AnimState.Shock)
        {
            _sparks.Play();
        }
        else
        {
            _sparks.Stop();
        }
    }

    /// <summary>
    /// There are no clips to play, so a name is turned into a state: "Grabbed" looks stunned, and
    /// anything else idles. The length returned is 1 for either.
    /// </summary>
    public float Play(string clip, float fade = 0.2f)
    {
        SetAnimation(clip == "Grabbed" ? AnimState.Stun : AnimState.Idle);
        return 1;
    }

    public bool IsStatePlaying(string clip, bool isLoopAllowed) => false;

    public void LookAt(SceneObject? target) => _target = target;

    public void SetBaseTexture() => (Object.Look().Frost, _isFrozen) = (0, false);

    public void SetFreezeTexture() => (Object.Look().Frost, _isFrozen) = (0.85f, true);

    public void Frame(float seconds)
    {
        // A frozen body keeps its pose, and since _time stands still too, the swaying goes on from
        // the same point after thawing.
        if (_isFrozen)
        {
            return;
        }

        _time += seconds;
        var speed = _legs.Velocity.Length();
        _motor.Volume = MathF.Min(speed, 1) * 0.8f;
        foreach (var wheel in _wheels)
        {
            // Distance over radius gives the angle rolled. At a speed of 1.4 that is 10 radians,
            // or about 573 degrees, a second.
            wheel.LocalRotation *= Turn.Euler(speed / WheelRadius / Turn.ToRadians * seconds, 0, 0);
        }

        var isDizzy = _state is AnimState.Stun or AnimState.Shock;
        // It leans 2 degrees for each unit of speed and rocks up to 3 degrees while driving.
        // Standing still it doesn't rock, unless dizzy, when it rocks up to 9 degrees at any
        // speed.
        Object.LocalRotation = Turn.Euler(speed * 2, 0, MathF.Sin(_time * 4) * Sway * (isDizzy ? 3 : MathF.Min(speed, 1)));
        if (isDizzy)
        {
            _head.LocalRotation *= Turn.Yaw(SpinWhenStunned * seconds);
        }
        else
        {
            // A target that was destroyed but never cleared must not be asked for its position;
            // the head then looks straight ahead.
            var way = _target is { IsDestroyed: false } ? Object.ToLocalPoint(_target.Position) : Vector3.UnitZ;
            // With no target the head sweeps 35 degrees to either side, there and back in about 8
            // seconds.
            var turn = _target is null ? 35 * MathF.Sin(_time * 0.8f) : MathF.Atan2(way.X, way.Z) / Turn.ToRadians;
            // A target right beside it lies at 90 degrees, but the neck stops at 75.
            Ease(_head, Turn.Yaw(Math.Clamp(turn, -NeckTurn, NeckTurn)), seconds);
        }

        // The gun is level only while catching, and tilted by 55 degrees otherwise.
        Ease(_gun, Turn.Euler(_state == AnimState.Catch ? 0 : 55, 0, 0), seconds);
    }

    protected override void OnCreate()
    {
        // The agent sits on the character above the skin and must be there first; Frame reads its
        // speed without a check.
        _legs = Object.GetInParents<NavAgent>()!;
        (_head, _gun) = (Object.Require("Head"), Object.Require("Gun"));
        for (var i = 0; i < _wheels.Length; i++)
        {
            // The model counts its wheels from 1: Wheel1 to Wheel3.
            _wheels[i] = Object.Require($"Wheel{i + 1}");
        }

        _lights = SignalLights.Of(Object);
        _lights.Color = SignalLights.Calm;
        Object.Require("Projector").Add(new SightBeam(_lights));
        var chest = Object.CreateChild("Sparks");
        chest.LocalPosition = new Vector3(0, 0.8f, 0);
        _sparks = chest.Add(new Particles(Ailments.Spark) { PlayOnEnable = false });
        _motor = Object.Add(new AudioSource { Sound = "DroneRoll", PlayOnStart = true });
    }

    /// <summary>
    /// Covers a share of the remaining way that doesn't depend on the frame rate, about 63 percent
    /// in a seventh of a second.
    /// </summary>
    private static void Ease(SceneObject part, Quaternion goal, float seconds) =>
        part.LocalRotation = Quaternion.Slerp(part.LocalRotation, goal, 1 - MathF.Exp(-Haste * seconds));
}
