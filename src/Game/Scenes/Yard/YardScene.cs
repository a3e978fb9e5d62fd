/*
 * Builds a small scene from a level model, a walking player and a neighbour who watches them.
 * Prepare loads the level and the animation clips and reports progress. Furnish places the level
 * and finds its way by named objects, so the model must contain ShedDoorLeaf, PlayerStart and
 * Walk1. It returns the scene itself as the installer, whose InstallBindings supplies the alert
 * event and the chase sound that subscribes to it.
 */
using Engine;
using Engine.Animation;
using Engine.Audio;
using Engine.Models;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.App.Composition;
using GoldenApples.App.Scenes;
using GoldenApples.App.Sound;
using GoldenApples.Enemies;

namespace GoldenApples.Scenes.Yard;

/// <summary>A small garden to try things out in, by day or by night. The way in is the command line.</summary>
public sealed class YardScene(Context app, Atmosphere atmosphere) : GameScene(app), IInstaller
{
    private const string Ground = "models/levels/Yard.glb";
    private const string Clips = "models/characters/Clips.glb";

    public override void Prepare(Runtime runtime, Action<float> progress)
    {
        runtime.LoadModel(Ground, "the yard");
        progress(0.5f);
        runtime.LoadModel(Clips, "the yard");
        progress(1);
    }

    public void InstallBindings(Bindings bind)
    {
        bind.Event<AlertEvent>();
        bind.Eager<ChaseSoundController>().As<AlertEvent.ISubscribed>();
    }

    protected override IInstaller Furnish(Scene scene)
    {
        scene.Runtime.Single<Stage>().Atmosphere = atmosphere;
        var yard = scene.PlaceLevel(Ground);
        yard.Require("ShedDoorLeaf").Add(new SwingDoor());
        // Has to come before the neighbour, whose LookAt requires the Eyes object created here.
        AddPlayer(scene, yard.Require("PlayerStart"));
        AddNeighbour(scene, yard);
        var air = scene.Create("Air");
        // Only Day is tested: whatever else the atmosphere may be gets the night theme and night
        // ambience.
        air.Add(new Ambience(
            atmosphere == Atmosphere.Day ? ThemeClips.LevelOneTheme : ThemeClips.HouseNightTheme,
            atmosphere == Atmosphere.Day ? "AmbientDay" : "AmbientNight"));
        return this;
    }

    private static void AddPlayer(Scene scene, SceneObject start)
    {
        var player = scene.Create("Player");
        player.Tag = "Player";
        player.Place(start.Position, start.Rotation);
        // The centre lies at half the height, so the capsule stands on the object's origin, which
        // is put at PlayerStart. The eyes, at 1.65, stay below its top.
        player.Add(new CapsuleCollider { Radius = 0.35f, Height = 1.8f, Center = new(0, 0.9f, 0) });
        player.Add(new CharacterBody { Mass = 70 });
        var eyes = player.CreateChild("Eyes");
        eyes.LocalPosition = new(0, 1.65f, 0);
        eyes.Add(new Camera { FieldOfView = 65 });
        eyes.Add(new AudioListener());
        // Comes after the CharacterBody, which Stroller requires in its OnCreate.
        player.Add(new Stroller(eyes));
    }

    private static void AddNeighbour(Scene scene, PlacedModel yard)
    {
        var neighbour = scene.PlaceModel("models/characters/Neighbour.glb").Root;
        var start = yard.Require("Walk1");
        neighbour.Place(start.Position, start.Rotation);
        var graph = new AnimationGraph();
        graph.Layers[0].BlendBySpeed("Move", "Speed", "Idle", "Walk", "Run");
        neighbour.Add(new Animator(graph, scene.Runtime.LoadModel(Clips, "the yard").Clips));
        neighbour.Add(new LookAt { Target = scene.Require("Eyes") });
    }
}
