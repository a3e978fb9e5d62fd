/*
 * Rolls a vehicle's wheels by the distance it covers, turns the first two with its steering and
 * trails dust at speed. OnCreate makes the dust emitter that Frame then switches through Keep, so
 * it has to run before the first frame. Emit and Keep are open to subclasses for effects of their
 * own.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;

namespace GoldenApples.Racing;

/// <summary>A vehicle whose wheels roll as far as it drives, with dust behind them.</summary>
/// <param name="wheels">With their radius. The first two steer.</param>
public abstract class WheeledView(SceneObject body, string engine, IReadOnlyList<(SceneObject Wheel, float Radius)> wheels) : VehicleView(body, engine)
{
    private const float MostSteer = 28;

    private static readonly ParticleStyle Dust = new()
    {
        Shape = ParticleShape.Puff, Rate = 26, Loops = true, Life = new Vector2(0.5f, 0.9f), Speed = new Vector2(0.5f, 1.6f), Spread = 50,
        Room = new Vector3(1.1f, 0.05f, 0.2f), Size = new Vector2(0.25f, 0.9f), Start = new Color(0.85f, 0.76f, 0.6f, 0.5f), End = new Color(0.85f, 0.76f, 0.6f, 0),
    };

    private Particles _dust = null!;
    private float _way;
    private float _steer;

    public override void Frame(float seconds)
    {
        base.Frame(seconds);
        // Adds up distance only while the track is open, so the wheels stand still before and
        // after.
        _way += Track.IsOpen ? Data.Pace * seconds : 0;
        // A SideTurn of 20 without Lean asks for 32 degrees and is cut to 28; Glide then eases
        // towards that.
        _steer = Glide.Towards(_steer, Math.Clamp((SideTurn * 1.6f) - (Lean * 1.2f), -MostSteer, MostSteer), 14, seconds);
        for (var i = 0; i < wheels.Count; i++)
        {
            // Distance by radius is an angle in radians: 1 unit on a radius of 0.5 gives 2, about
            // 115 degrees.
            wheels[i].Wheel.LocalRotation = Engine.Turn.Euler(_way / wheels[i].Radius / Engine.Turn.ToRadians % 360, i < 2 ? _steer : 0, 0);
        }

        Keep(_dust, Track.IsOpen && Haste > 0.3f);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _dust = Emit(Dust, new Vector3(0, 0.1f, -1.1f), -20);
    }

    protected static void Keep(Particles particles, bool playing)
    {
        // Frame asks anew each time, so Play and Stop are called only when the state has to
        // change.
        if (particles.IsPlaying == playing)
        {
            return;
        }

        if (playing)
        {
            particles.Play();
        }
        else
        {
            particles.Stop();
        }
    }

    /// <param name="pitch">Degrees that they fly forward of straight up; with a minus backward.</param>
    protected Particles Emit(ParticleStyle style, Vector3 at, float pitch)
    {
        var tail = Object.CreateChild("Tail");
        (tail.LocalPosition, tail.LocalRotation) = (at, Engine.Turn.Euler(pitch, 0, 0));
        return tail.Add(new Particles(style) { PlayOnEnable = false });
    }
}
