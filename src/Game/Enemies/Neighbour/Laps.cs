using System.Numerics;
using Engine;

namespace GoldenApples.Enemies;

/// <summary>Notices when somebody has run in a circle, say around a pool after somebody faster.</summary>
internal sealed class Laps
{
    private const float Stride = 0.7f;
    private const float FullTurn = 320;
    private const float SamePlace = 2.5f;
    private const int Longest = 90;

    private readonly List<(Vector3 Place, float Turned)> _steps = [];

    /// <summary>Tells where he is now.</summary>
    /// <returns>Back where he was: a place a quarter of the circle behind him. Then it counts anew.</returns>
    public Vector3? Run(Vector3 place)
    {
        if (_steps.Count > 0 && Vector3.Distance(_steps[^1].Place, place) < Stride)
        {
            return null;
        }

        _steps.Add((place, _steps.Count > 1 ? _steps[^1].Turned + Turned(_steps[^2].Place, _steps[^1].Place, place) : 0));
        if (_steps.Count > Longest)
        {
            _steps.RemoveAt(0);
        }

        for (var i = _steps.Count - 1; i >= 0; i--)
        {
            if (MathF.Abs(_steps[^1].Turned - _steps[i].Turned) > FullTurn && Vector3.Distance(_steps[i].Place, place) < SamePlace)
            {
                var behind = _steps[(i + (3 * _steps.Count)) / 4].Place;
                _steps.Clear();
                return behind;
            }
        }

        return null;
    }

    private static float Turned(Vector3 from, Vector3 over, Vector3 to)
    {
        var (a, b) = (over - from, to - over);
        return MathF.Atan2((a.Z * b.X) - (a.X * b.Z), (a.X * b.X) + (a.Z * b.Z)) / Turn.ToRadians;
    }
}
