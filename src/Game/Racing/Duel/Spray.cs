/*
 * Draws the water behind a boat: foam and drops that run only above a pace of 3, and a wake of two
 * beams laid along the boat's recent path. The owner creates one Spray and calls Show each frame.
 * That call first lets Wake record the boat's position and rebuild both beams, whatever the pace,
 * and then switches the particles.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;

namespace GoldenApples.Racing;

/// <summary>What water does behind something fast.</summary>
internal sealed class Spray
{
    private static readonly ParticleStyle Foam = new()
    {
        Shape = ParticleShape.Soft, Rate = 42, Loops = true, Life = new(0.35f, 0.8f), Speed = new(1.5f, 4), Spread = 32, Pull = new(0, -7, 0),
        Room = new(0.9f, 0.05f, 0.3f), Size = new(0.4f, 1.2f), Start = Color.White.WithAlpha(0.85f), End = Color.Hex("#bfeefa").WithAlpha(0),
    };

    private static readonly ParticleStyle Drops = new()
    {
        Shape = ParticleShape.Drop, Rate = 36, Loops = true, Life = new(0.4f, 0.8f), Speed = new(3, 6), Spread = 26, Pull = new(0, -11, 0),
        Room = new(0.8f, 0.05f, 0.2f), Size = new(0.12f, 0.05f), Start = Color.White, End = Color.Hex("#8fe0f5").WithAlpha(0.4f),
    };

    private readonly SceneObject _boat;
    private readonly Particles[] _parts;
    private readonly Wake _wake;

    public Spray(SceneObject boat)
    {
        _boat = boat;
        var tail = boat.CreateChild("Spray");
        (tail.LocalPosition, tail.LocalRotation) = (new Vector3(0, 0.1f, -1.2f), Turn.Euler(-28, 0, 0));
        _parts = [tail.Add(new Particles(Foam) { PlayOnEnable = false }), tail.Add(new Particles(Drops) { PlayOnEnable = false })];
        _wake = new Wake(tail);
    }

    public void Show(float pace)
    {
        _wake.Follow(_boat);
        foreach (var part in _parts)
        {
            // Play and Stop are called only when the state has to change, so running particles
            // aren't started anew each frame.
            if (part.IsPlaying != pace > 3)
            {
                if (pace > 3)
                {
                    part.Play();
                }
                else
                {
                    part.Stop();
                }
            }
        }
    }
}

/// <summary>Two waves that run away from each other behind a boat.</summary>
internal sealed class Wake
{
    /// <summary>
    /// Eighteen points at most about 0.8 metres apart make a wake of up to some 14 metres.
    /// </summary>
    private const int Length = 18;
    private const float Piece = 0.8f;
    private const float Opening = 0.13f;

    private readonly Beam[] _waves;
    private readonly Vector3[] _line = new Vector3[Length];

    // Where the boat was, latest first, and what was to its right.
    private readonly (Vector3 At, Vector3 Right)[] _way = new (Vector3, Vector3)[Length];

    public Wake(SceneObject tail) => _waves = [Make(tail), Make(tail)];

    public void Follow(SceneObject boat)
    {
        var (at, right) = (boat.Position - (boat.Forward * 0.9f) + new Vector3(0, 0.05f, 0), boat.Right);
        // In normal travel the oldest point is about 14 metres back, so a gap above 28.8 means a
        // jump; without the refill the waves would be drawn right across it.
        if (Vector3.Distance(at, _way[^1].At) > Length * Piece * 2)
        {
            // The first time, and after leaps.
            Array.Fill(_way, (at, right));
        }

        // The newest point moves with the boat each frame, so the distance is taken from the one
        // after it. Once that exceeds 0.8 metres, all points shift back by one and the oldest
        // drops out; Array.Copy copes with the overlap.
        if (Vector3.Distance(at, _way[1].At) > Piece)
        {
            Array.Copy(_way, 0, _way, 1, Length - 1);
        }

        _way[0] = (at, right);
        for (var side = 0; side < _waves.Length; side++)
        {
            for (var i = 0; i < Length; i++)
            {
                // Side 0 gives -1 and side 1 gives 1, so one wave runs left and the other right.
                // The offset grows from 0.35 metres at the boat to 0.35 + 17 * 0.13 = 2.56 at the
                // oldest point.
                _line[i] = _way[i].At + (_way[i].Right * ((side * 2) - 1) * (0.35f + (i * Opening)));
            }

            _waves[side].SetPoints(_line);
        }
    }

    private static Beam Make(SceneObject tail) =>
        tail.CreateChild("Wave").Add(new Beam { Width = 0.34f, Shines = false, StartColor = Color.White.WithAlpha(0.75f), EndColor = Color.White.WithAlpha(0) });
}
