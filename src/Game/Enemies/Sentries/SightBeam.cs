using System.Numerics;
using Engine;
using Engine.Rendering;

namespace GoldenApples.Enemies;

/// <summary>The light in which a machine sees, in the colour of its thoughts. It lights the machine itself a little, too.</summary>
internal sealed class SightBeam(SignalLights lights) : Component, IFrame
{
    private const float Length = 3.6f;
    private const float FadesNear = 1.2f;
    private const int Pieces = 9;

    // One within the other: bright in the middle.
    private static readonly (float Width, float Strength)[] Rays = [(0.13f, 0.3f), (0.34f, 0.16f), (0.7f, 0.09f)];

    private readonly Beam[] _rays = new Beam[Rays.Length];
    private Lamp _lamp = null!;

    public bool IsOpen { get; set; } = true;

    public void Frame(float seconds)
    {
        for (var i = 0; i < _rays.Length; i++)
        {
            _rays[i].Enabled = IsOpen;
            (_rays[i].StartColor, _rays[i].EndColor) = (lights.Color.WithAlpha(Rays[i].Strength), lights.Color.WithAlpha(0));
        }

        _lamp.Color = lights.Color;
    }

    protected override void OnCreate()
    {
        Vector3[] line = [.. Enumerable.Range(0, Pieces + 1).Select(static i => new Vector3(0, 0, Length * i / Pieces))];
        for (var i = 0; i < _rays.Length; i++)
        {
            _rays[i] = Object.CreateChild("Ray").Add(new Beam { Width = Rays[i].Width, InWorld = false, FadesNear = FadesNear });
            _rays[i].SetPoints(line);
        }

        _lamp = Object.CreateChild("Shine").Add(new Lamp { Intensity = 0.7f, Range = 4 });
        _lamp.Object.LocalPosition = new Vector3(0, 0.25f, 0.5f);
    }
}
