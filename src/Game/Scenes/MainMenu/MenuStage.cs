/*
 * Shows the yard model behind the menu through a camera at the player's start. Prepare loads the
 * model, and Build then places it, sets the dusk and puts the eyes 1.6 above the start.
 * SpriteParallax takes the rotation it finds on creation as its rest position, so the eyes are
 * placed before it is added.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Rendering;

namespace GoldenApples.Scenes;

/// <summary>What is behind the menu: the neighbour's place at dusk, seen by someone who doesn't stand quite still.</summary>
internal static class MenuStage
{
    private const string Place = "models/levels/Yard.glb";

    private static readonly Atmosphere _dusk = Atmosphere.Night with
    {
        Exposure = 1.9f,
        Zenith = Color.Hex("#27306b"),
        Horizon = Color.Hex("#d9775a"),
        SkyLight = new Vector3(0.1f, 0.09f, 0.17f),
    };

    public static void Prepare(Runtime runtime, Action<float> progress)
    {
        runtime.LoadModel(Place, "the menu");
        progress(1);
    }

    public static void Build(Scene scene)
    {
        scene.Runtime.Single<Stage>().Atmosphere = _dusk;
        var place = scene.PlaceLevel(Place);
        var start = place.Require("PlayerStart");
        var eyes = scene.Create("Eyes");
        eyes.Place(start.Position + new Vector3(0, 1.6f, 0), start.Rotation);
        eyes.Add(new Camera { FieldOfView = 55 });
        eyes.Add(new SpriteParallax());
    }
}

/// <summary>Turns the view a little towards the pointer, slowly.</summary>
public sealed class SpriteParallax : Component, IFrame
{
    private Quaternion _straight;
    private Vector2 _offset;

    /// <summary>Degrees sideways and up at the window's edges.</summary>
    public Vector2 Most { get; init; } = new(2.5f, 1.5f);

    public void Frame(float seconds)
    {
        // Maps the pointer to -1 to 1: on a width of 1920, 960 gives 0 and 1920 gives 1. The lower
        // bound of one keeps a window without size from dividing by zero.
        var share = (Runtime.Input.Pointer / Vector2.Max(Vector2.One, Runtime.Single<Stage>().ScreenSize) * 2) - Vector2.One;
        // Two unequal rhythms keep the sway from repeating soon. It is added after the clamp, so
        // the view can go past Most, sideways up to 1.35 * 2.5 = 3.375 degrees.
        var breath = new Vector2(MathF.Sin((float)Runtime.Clock.Real * 0.31f), MathF.Sin((float)Runtime.Clock.Real * 0.23f)) * 0.35f;
        var goal = (Vector2.Clamp(share, -Vector2.One, Vector2.One) + breath) * Most;
        // Covers about 63% of the remaining way in half a second, whatever the frame rate.
        _offset += (goal - _offset) * (1 - MathF.Exp(-2 * Runtime.Clock.RealFrameSeconds));
        // Starts from the rest position each frame, so turns don't add up.
        Object.LocalRotation = _straight * Turn.Euler(_offset.Y, -_offset.X, 0);
    }

    protected override void OnCreate() => _straight = Object.LocalRotation;
}
