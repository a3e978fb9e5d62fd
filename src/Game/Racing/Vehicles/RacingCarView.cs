using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>A kart with wheels that roll, dust behind it, and fire when it is boosted.</summary>
/// <param name="wheels">The first two steer.</param>
public sealed class RacingCarView(SceneObject body, IReadOnlyList<SceneObject> wheels) : VehicleView(body, "CarEngine")
{
    private const float WheelRadius = 0.24f;
    private const float MostSteer = 28;

    private static readonly ParticleStyle Dust = new()
    {
        Shape = ParticleShape.Puff, Rate = 26, Loops = true, Life = new Vector2(0.5f, 0.9f), Speed = new Vector2(0.5f, 1.6f), Spread = 50,
        Room = new Vector3(1.1f, 0.05f, 0.2f), Size = new Vector2(0.25f, 0.9f), Start = new Color(0.85f, 0.76f, 0.6f, 0.5f), End = new Color(0.85f, 0.76f, 0.6f, 0),
    };

    private static readonly ParticleStyle Fire = new()
    {
        Shape = ParticleShape.Soft, Rate = 90, Loops = true, Life = new Vector2(0.12f, 0.28f), Speed = new Vector2(2, 4), Spread = 12,
        Room = new Vector3(0.5f, 0.05f, 0.05f), Size = new Vector2(0.34f, 0.05f), Start = Palette.Apple, End = Palette.Tomato.WithAlpha(0), Shines = true, Follows = true,
    };

    private Particles _dust = null!, _fire = null!;
    private float _roll;
    private float _steer;
    private float _boostLeft;

    public override void Frame(float seconds)
    {
        base.Frame(seconds);
        _roll = (_roll + (Data.Pace * seconds * (Track.IsOpen ? 1 : 0) / WheelRadius / Engine.Turn.ToRadians)) % 360;
        _steer = Glide.Towards(_steer, Math.Clamp((SideTurn * 1.6f) - (Lean * 1.2f), -MostSteer, MostSteer), 14, seconds);
        for (var i = 0; i < wheels.Count; i++)
        {
            wheels[i].LocalRotation = Engine.Turn.Euler(_roll, i < 2 ? _steer : 0, 0);
        }

        _boostLeft -= seconds;
        Keep(_fire, _boostLeft > 0);
        Keep(_dust, Track.IsOpen && Haste > 0.3f);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _dust = Emit(Dust, new Vector3(0, 0.1f, -1.1f), -20);
        _fire = Emit(Fire, new Vector3(0, 0.55f, -1.3f), -80);
    }

    protected override void OnSpeedChanged(bool isFaster, float seconds) => _boostLeft = isFaster ? seconds : 0;

    private static void Keep(Particles particles, bool playing)
    {
        if (particles.IsPlaying != playing)
        {
            if (playing)
            {
                particles.Play();
            }
            else
            {
                particles.Stop();
            }
        }
    }

    private Particles Emit(ParticleStyle style, Vector3 at, float pitch)
    {
        var tail = Object.CreateChild("Tail");
        (tail.LocalPosition, tail.LocalRotation) = (at, Engine.Turn.Euler(pitch, 0, 0));
        return tail.Add(new Particles(style) { PlayOnEnable = false });
    }
}
