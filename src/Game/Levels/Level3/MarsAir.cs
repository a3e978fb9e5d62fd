using System.Numerics;
using Engine.Rendering;

namespace GoldenApples.Levels.Level3;

/// <summary>The sky over the base.</summary>
public static class MarsAir
{
    /// <summary>A small sun with a pale blue gleam around it, low over red dust. Two moons are up already.</summary>
    public static readonly Atmosphere Dusk = new()
    {
        SunDirection = new Vector3(-0.59f, 0.326f, -0.739f),
        SunLight = new Vector3(0.62f, 0.42f, 0.3f),
        SkyLight = new Vector3(0.4f, 0.28f, 0.25f),
        Exposure = 1.3f,
        Zenith = Color.Hex("#4a2a4c"),
        Horizon = Color.Hex("#e39a6c"),
        FogDistance = 420,
        SunColor = Color.Hex("#c8ecff"),
        Clouds = 0.2f,
        CloudColor = Color.Hex("#f2b98c"),
        Moons =
        [
            new(new Vector3(-0.16f, 0.2f, 0.97f), 3.6f, Color.Hex("#f3d9c4")),
            new(new Vector3(0.17f, 0.33f, 0.93f), 1.2f, Color.Hex("#e8e2f0")),
        ],
    };
}
