using System.Numerics;
using Engine.Rendering;
using GoldenApples.Skins;

namespace GoldenApples.Levels.Town;

/// <summary>The air over a town whose golden apples have got out of hand.</summary>
public static class AppleFever
{
    public static readonly TownLook Look = new("models/houses/HOUSE_VERNAK.glb", Wardrobe.Vernak);

    /// <summary>A sun that ripens too fast, behind golden haze.</summary>
    public static readonly Atmosphere Day = Atmosphere.Day with
    {
        SunLight = new Vector3(1.38f, 1.02f, 0.42f),
        SkyLight = new Vector3(0.36f, 0.46f, 0.34f),
        Exposure = 1.2f,
        Mood = new Color(1.2f, 1.1f, 0.5f, 0.16f),
        Zenith = Color.Hex("#2f9a86"),
        Horizon = Color.Hex("#f4d98a"),
        FogDistance = 95,
        SunColor = Color.Hex("#ffd257"),
        CloudColor = Color.Hex("#fff0b0"),
    };

    /// <summary>It never gets quite dark: the horizon glows like juice.</summary>
    public static readonly Atmosphere Night = Atmosphere.Night with
    {
        SunLight = new Vector3(0.15f, 0.22f, 0.13f),
        SkyLight = new Vector3(0.05f, 0.11f, 0.08f),
        Exposure = 2.5f,
        Mood = new Color(0.55f, 1.35f, 1.35f, 0.42f),
        Zenith = Color.Hex("#0b3a3c"),
        Horizon = Color.Hex("#a39a3c"),
        FogDistance = 85,
        SunColor = Color.Hex("#ffd45a"),
        CloudColor = Color.Hex("#c9b04a"),
    };
}
