using System.Numerics;

namespace Engine.Rendering;

/// <summary>The light, the air and the sky of a place at an hour. Light values are linear and go beyond 1.</summary>
public sealed record Atmosphere
{
    /// <summary>A sunny late afternoon.</summary>
    public static readonly Atmosphere Day = new();

    /// <summary>Deep blue, under a moon.</summary>
    public static readonly Atmosphere Night = new()
    {
        LightSet = "night",
        SunDirection = new Vector3(-0.41f, 0.74f, 0.53f),
        SunLight = new Vector3(0.13f, 0.17f, 0.24f),
        SkyLight = new Vector3(0.041f, 0.065f, 0.149f),
        Exposure = 2.3f,
        Mood = new Color(0.3f, 0.85f, 2.5f, 0.5f),
        Zenith = Color.Hex("#0d1a47"),
        Horizon = Color.Hex("#2a4478"),
        FogDistance = 110,
        SunColor = Color.Hex("#e8efff"),
        Clouds = 0.5f,
        CloudColor = Color.Hex("#5a76b0"),
        IsNight = true,
    };

    /// <summary>Which of a level's baked sets of light is shown.</summary>
    public string LightSet { get; init; } = "day";

    /// <summary>Towards the sun or moon.</summary>
    public Vector3 SunDirection { get; init; } = new(-0.555f, 0.559f, 0.616f);

    /// <summary>What a white surface facing the sun shows of it.</summary>
    public Vector3 SunLight { get; init; } = new(1.21f, 0.96f, 0.64f);

    /// <summary>What a white surface shows in the open shade.</summary>
    public Vector3 SkyLight { get; init; } = new(0.31f, 0.42f, 0.62f);

    public float Exposure { get; init; } = 1.3f;

    public Color Zenith { get; init; } = Color.Hex("#3b86d8");

    /// <summary>The sky's colour at the horizon, which is the fog's too.</summary>
    public Color Horizon { get; init; } = Color.Hex("#cfe3ee");

    /// <summary>Metres at which fog has swallowed two thirds; 0 for clear air.</summary>
    public float FogDistance { get; init; } = 160;

    /// <summary>The colour of the sun's or moon's disc and of the sky around it.</summary>
    public Color SunColor { get; init; } = Color.Hex("#ffe2a8");

    /// <summary>How clearly clouds stand in the sky, 0 to 1.</summary>
    public float Clouds { get; init; } = 0.95f;

    /// <summary>The clouds' lit side.</summary>
    public Color CloudColor { get; init; } = Color.Hex("#fffaf0");

    /// <summary>The tint of what is dark; alpha tells how far colours give way to it.</summary>
    public Color Mood { get; init; } = Color.White.WithAlpha(0);

    /// <summary>Stars and a moon in the sky, and light in the windows if there is power.</summary>
    public bool IsNight { get; init; }

    /// <summary>Lamps and windows shine by night.</summary>
    public bool HasPower { get; init; } = true;

    /// <summary>Up to two moons that stand in the sky by day, with the brightest stars. The sun lights them.</summary>
    public IReadOnlyList<Moon> Moons { get; init; } = [];
}

/// <param name="Direction">Towards it.</param>
/// <param name="Radius">In degrees.</param>
public readonly record struct Moon(Vector3 Direction, float Radius, Color Color);
