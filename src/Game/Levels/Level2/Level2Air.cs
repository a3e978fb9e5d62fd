/*
 * Gives the basement its light and its sounds, and sets the toys swimming in the basin. Dusk is a
 * fixed set of values to read, while AddTo has to be called with the placed model, as it looks up
 * the places by name and adds components to them.
 */
using System.Numerics;
using Engine.Audio;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Level2;

using static Level2Places;

/// <summary>What the basement looks and sounds like, whatever happens there.</summary>
public static class Level2Air
{
    /// <summary>Green dusk: neither sun nor sky gets down here.</summary>
    public static readonly Atmosphere Dusk = new()
    {
        LightSet = "night",
        SunDirection = Vector3.UnitY,
        SunLight = Vector3.Zero,
        SkyLight = new Vector3(0.03f, 0.06f, 0.055f),
        Exposure = 2.2f,
        Mood = new Color(0.35f, 1.3f, 1.2f, 0.35f),
        Zenith = Color.Hex("#06130f"),
        Horizon = Color.Hex("#0d2a22"),
        FogDistance = 52,
        Clouds = 0,
        IsNight = true,
    };

    /// <summary>
    /// Each pair puts one looping place of the model together with its sound; a new hum needs only
    /// a new line here.
    /// </summary>
    private static readonly (string Place, string Sound)[] Hums =
    [
        (BoilerSound, "BoilerHum"), (CoilSound, "CoilCrackle"), (LabSound, "LabBubbles"), (StreamSound, "SewerFall"),
        (LobbySound, "WaitingTune"), (DenSound, "TvMurmur"), (HallSound, "UfoHum"),
    ];

    public static void AddTo(PlacedModel basement)
    {
        basement.Root.Scene.Create("Air").Add(new Ambience(ThemeClips.LevelTwoTheme, "AmbientBasement"));
        foreach (var (place, sound) in Hums)
        {
            basement.Require(place).Add(new AudioSource { Sound = sound, PlayOnStart = true });
        }

        // A family goes for a swim, and something follows.
        var water = basement.Require(BasinWater);
        basement.Require(SharkFin).Add(new ToySwimmer(water, 0, turned: -90));
        string[] ducks = [Duck4, Duck3, Duck2, Duck1];
        for (var i = 0; i < ducks.Length; i++)
        {
            // Each duck gets a value 0.027 above the one before: Duck4 0.09, Duck3 0.117, Duck2
            // 0.144 and Duck1 0.171, while the shark's fin has 0.
            basement.Require(ducks[i]).Add(new ToySwimmer(water, 0.09f + (i * 0.027f)));
        }
    }
}
