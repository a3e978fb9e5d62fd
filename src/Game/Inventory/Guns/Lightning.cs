using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>Lets the beam of its object be lightning.</summary>
public sealed class Zigzag : Component, ILateFrame
{
    private const float TailLength = 1.6f;
    private const float Width = 0.3f;

    private readonly Vector3[] _points = new Vector3[12];
    private Beam _beam = null!;

    /// <summary>Where it comes from; null lets it follow the object like a tail.</summary>
    public Vector3? From { get; set; }

    public void LateFrame(float seconds)
    {
        var way = From is { } from ? from - Object.Position : Object.Forward * -TailLength;
        for (var i = 0; i < _points.Length; i++)
        {
            // Its ends keep still.
            var part = i / (_points.Length - 1f);
            _points[i] = Object.Position + (way * part) + (new Vector3(Next(), Next(), Next()) * (Width * MathF.Sin(part * MathF.PI)));
        }

        _beam.SetPoints(_points);
    }

    protected override void OnCreate() => _beam = Object.Require<Beam>();

    private static float Next() => Random.Shared.NextSingle() - 0.5f;
}

/// <summary>The flash that stands in the air for a moment where a bolt went.</summary>
public sealed class LightningArc : ViewPoolable, IFrame
{
    private const float Stays = 0.22f;

    private float _time;

    public required Zigzag Zigzag { get; init; }

    public void Show(Vector3 from) => (Zigzag.From, _time) = (from, 0);

    public void Frame(float seconds)
    {
        _time += seconds;
        if (_time > Stays)
        {
            Push();
        }
    }
}
