using System.Numerics;
using Engine;
using Engine.Rendering;

namespace GoldenApples.Racing;

/// <summary>Streaks of air that stand around the way and fly past whoever is fast.</summary>
public sealed class Wind(VehicleView vehicle) : Component, ILateFrame
{
    private const int Streaks = 18;

    // Who is slower than this hears no wind.
    private const float Calm = 0.6f;
    private const float StormAt = 1.6f;

    private const float Near = 9;
    private const float Far = 34;
    private const float Aside = 13;

    // How much of a second's way a streak is long.
    private const float Blur = 0.09f;

    private readonly Beam[] _lines = new Beam[Streaks];
    private readonly Vector3[] _places = new Vector3[Streaks];

    public void LateFrame(float seconds)
    {
        var strength = Math.Clamp((vehicle.Haste - Calm) / (StormAt - Calm), 0, 1);
        var (eye, ahead) = (Object.Position, vehicle.Object.Forward);
        var tail = ahead * (vehicle.Data.Pace * Blur);
        for (var i = 0; i < Streaks; i++)
        {
            var way = _places[i] - eye;
            var depth = Vector3.Dot(way, ahead);
            if (depth < 1 || depth > Far + Near || (way - (ahead * depth)).Length() > Aside)
            {
                _places[i] = Find(eye, ahead);
            }

            _lines[i].StartColor = Color.White.WithAlpha(0.5f * strength);
            _lines[i].EndColor = Color.White.WithAlpha(0);
            _lines[i].SetPoints(_places[i], _places[i] + tail);
        }
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < Streaks; i++)
        {
            _lines[i] = Object.CreateChild("Streak").Add(new Beam { Width = 0.05f, Shines = false });
        }
    }

    /// <summary>A place before him, but never in his way.</summary>
    private Vector3 Find(Vector3 eye, Vector3 ahead)
    {
        var (random, right) = (Runtime.Random, vehicle.Object.Right);
        var (sin, cos) = MathF.SinCos(float.Lerp(-0.25f, MathF.PI + 0.25f, random.NextSingle()));
        return eye + (ahead * float.Lerp(Near, Far, random.NextSingle())) + (((right * cos) + (Vector3.UnitY * sin * 0.6f)) * float.Lerp(3, 8, random.NextSingle()));
    }
}
