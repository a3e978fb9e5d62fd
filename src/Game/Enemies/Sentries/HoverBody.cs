/*
 * Animates a flying body frame by frame: rotors, height, sway, pose, hum, beam and eyelid. Its
 * owner sets Target, IsDown and the colour of Lights, and Frame eases the looks towards them. The
 * parent must carry the NavAgent, whose Hover at creation is kept as the flying height. Parts are
 * found by name, and the lid and the projector may be missing.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Navigation;

namespace GoldenApples.Enemies;

/// <summary>The looks of what flies on rotors: it leans into its way, looks at what it cares about, blinks, and drops when it is hit.</summary>
internal sealed class HoverBody : Component, IFrame
{
    private const float Bob = 0.05f;
    private const float BobSpeed = 2.1f;
    private const float Lean = 9;
    private const float SpinSpeed = 1300;
    private const float Haste = 5;
    private const float FallSpeed = 2.6f;
    private const float OnGround = 0.32f;

    // Who carries something falls onto his side, so that it can be reached.
    private static readonly Quaternion Tumbled = Turn.Euler(24, 0, 38);
    private static readonly Quaternion OnItsSide = Turn.Euler(-12, 0, 82);

    private const float Blink = 0.16f;

    // An eyelid's turn: shut, doubtful, half open, wide open.
    private const float Shut = 62;
    private const float Doubtful = 14;
    private const float Relaxed = -2;
    private const float Wide = -24;

    private SceneObject[] _rotors = [];
    private SceneObject? _lid;
    private NavAgent _legs = null!;
    private AudioSource _hum = null!;
    private SightBeam? _sight;
    private Quaternion _lidRest;
    private Quaternion _fallen;
    private float _lidTurn;
    private float _height;
    private float _spin = 1;
    private float _time;
    private double _blinkAt;

    /// <summary>Small ones hum higher.</summary>
    public float Pitch { get; init; } = 1;

    /// <summary>What it looks at; null for where it flies.</summary>
    public SceneObject? Target { get; set; }

    /// <summary>It lies on the ground and doesn't feel well.</summary>
    public bool IsDown { get; set; }

    public SignalLights Lights { get; private set; } = null!;

    public void Frame(float seconds)
    {
        _time += seconds;
        // Runs down in half a second and up again in a whole one. Hum and sway are scaled by it
        // too, so a fallen body lies silent and still.
        _spin += Math.Clamp((IsDown ? 0 : 1) - _spin, -2 * seconds, seconds);
        for (var i = 0; i < _rotors.Length; i++)
        {
            _rotors[i].LocalRotation *= Turn.Yaw((i % 2 == 0 ? SpinSpeed : -SpinSpeed) * _spin * seconds);
        }

        // Drops at 2.6 a second and climbs at half of that: from a height of 2 it is down in about
        // 0.65 seconds and up again in 1.3.
        _legs.Hover += Math.Clamp((IsDown ? OnGround : _height) - _legs.Hover, -FallSpeed * seconds, FallSpeed / 2 * seconds);
        _hum.Volume = _spin;
        Object.LocalPosition = new Vector3(0, Bob * _spin * MathF.Sin(_time * BobSpeed), 0);
        // The exponent makes the turn equally quick at any frame rate; at 60 frames a second each
        // one covers about 8 percent of what is left.
        Object.Rotation = Quaternion.Slerp(Object.Rotation, Pose(), 1 - MathF.Exp(-Haste * seconds));
        _sight?.IsOpen = !IsDown;
        MoveLid(seconds);
    }

    protected override void OnCreate()
    {
        _legs = Object.Parent!.Require<NavAgent>();
        _height = _legs.Hover;
        _fallen = Object.Find("Cargo") is null ? Tumbled : OnItsSide;
        _rotors = [.. Object.Children.Where(part => part.Name.StartsWith("Rotor", StringComparison.Ordinal))];
        _lid = Object.Find("LidTop");
        _lidRest = _lid?.LocalRotation ?? default;
        Lights = SignalLights.Of(Object);
        Lights.Color = SignalLights.Calm;
        _sight = Object.Find("Projector")?.Add(new SightBeam(Lights));
        _hum = Object.Add(new AudioSource { Sound = "ProbeHover", Pitch = Pitch, PlayOnStart = true });
    }

    private Quaternion Pose()
    {
        var ahead = Object.Parent!.Rotation;
        if (IsDown)
        {
            return ahead * _fallen;
        }

        if (Target is { IsDestroyed: false } target)
        {
            return Turn.LookAlong(target.Position - Object.Position);
        }

        // Leans by the share of its top speed, so half speed gives 4.5. The lower bound of 1
        // avoids dividing by zero.
        return ahead * Turn.Euler(Lean * _legs.Velocity.Length() / MathF.Max(_legs.Speed, 1), 0, 3 * MathF.Sin(_time * 1.3f));
    }

    private void MoveLid(float seconds)
    {
        if (_lid is null)
        {
            return;
        }

        var now = Runtime.Clock.Game;
        // The lid is shut from _blinkAt for 0.16 seconds; then the next blink is set 1.5 to 5.5
        // seconds ahead.
        if (now > _blinkAt + Blink)
        {
            _blinkAt = now + 1.5 + (Runtime.Random.NextDouble() * 4);
        }

        // The order matters: lying down or blinking goes before anger, and anger before the
        // doubtful stare.
        var goal = IsDown || now > _blinkAt ? Shut
            : Lights.Color == SignalLights.Angry ? Wide
            : Target is not null ? Doubtful
            : Relaxed;
        // Fast enough to cover about 98 percent of its way within one blink.
        _lidTurn += (goal - _lidTurn) * (1 - MathF.Exp(-25 * seconds));
        _lid.LocalRotation = Turn.Euler(_lidTurn, 0, 0) * _lidRest;
    }
}
