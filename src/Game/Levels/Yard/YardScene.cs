/*
 * Builds the garden, either with a strolling neighbour or, when a game is given, with that game's
 * things and people. Prepare loads models ahead of time; Furnish then places the level, the items
 * to pick up, the player and one of the two variants, and returns an installer with the chapters,
 * windows and people that fit. Both methods branch on whether there is a game, so the playground
 * is loaded just when it will be placed.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Navigation;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Yard;

/// <summary>A small garden to try things out in, by day or by night. The way in is the command line.</summary>
public sealed class YardScene(Context app, Atmosphere atmosphere, YardGame? game = null) : GameScene(app)
{
    private const string Ground = "models/levels/Yard.glb";
    private const string Clips = "models/characters/Clips.glb";

    public override void Prepare(Runtime runtime, Action<float> progress)
    {
        runtime.PrepareLevel(Ground, atmosphere);
        if (game is not null)
        {
            runtime.LoadModel(YardGame.Playground, "the yard");
            // Needed with a game only, since people come from its FindPeople; without one, Furnish
            // leaves them null.
            LevelSpawnController.Prepare(runtime);
        }

        progress(0.5f);
        runtime.LoadModel(Clips, "the yard");
        progress(1);
    }

    protected override IInstaller Furnish(Scene scene)
    {
        scene.Runtime.Single<Stage>().Atmosphere = atmosphere;
        var yard = scene.PlaceLevel(Ground);
        // ShedQuest asks for a DoorRegular by this same name, so without this line it would have
        // no door to wait for.
        DoorRegular.AddTo(yard.Require("ShedDoorLeaf"));
        yard.AddWorldItems();
        AddThings(scene, yard.Require("PlayerStart"));
        scene.AddPlayer(yard.Require("PlayerStart"));
        LevelSpawnData? people = null;
        if (game is null)
        {
            AddNeighbour(scene, yard);
        }
        else
        {
            var things = scene.PlaceModel(YardGame.Playground);
            things.Fit();
            things.AddWorldItems();
            things.CloseWays();
            // The game furnishes the placed model first and is then asked for people, so
            // FindPeople can count on what Furnish has set up.
            game.Furnish(things);
            people = game.FindPeople(things);
        }

        var air = scene.Create("Air");
        air.Add(new Ambience(
            atmosphere == Atmosphere.Day ? ThemeClips.LevelOneTheme : ThemeClips.HouseNightTheme,
            atmosphere == Atmosphere.Day ? "AmbientDay" : "AmbientNight"));
        // A game is itself the installer of its chapters. Without one YardQuests takes that place,
        // with no windows and no people.
        return new LevelInstaller
        {
            Chapters = game ?? (IInstaller)new YardQuests(), Windows = game?.Windows ?? [], People = people is null ? null : new LevelDifficultySpawnData(people),
        };
    }

    /// <summary>Lays out what hands can be tried on, where the player begins.</summary>
    private static void AddThings(Scene scene, SceneObject start)
    {
        string[] things = ["Bottle", "Apple", "Can", "Vase", "Box", "Crate"];
        for (var i = 0; i < things.Length; i++)
        {
            // A row in the start's own space, 0.9 apart: the Bottle at x 2.2, the Apple at 1.3,
            // and so on to the Crate at -2.3. The last argument grows by 25 with each item, from 0
            // to 125.
            scene.PlaceItem(things[i], start.ToWorldPoint(new Vector3(2.2f - (i * 0.9f), 0.3f, 3.2f)), i * 25);
        }
    }

    private static void AddNeighbour(Scene scene, PlacedModel yard)
    {
        var neighbour = scene.PlaceModel("models/characters/Neighbour.glb").Root;
        // The round begins at Walk4 and goes on from Walk6 to Walk1, so places[0], where the
        // neighbour is put, is Walk4.
        var places = ((int[])[4, 5, 6, 1, 2, 3]).Select(i => yard.Require($"Walk{i}")).ToArray();
        neighbour.Place(places[0].Position, places[0].Rotation);
        // The centre is at about half the height, which puts the capsule's lower end at the
        // model's origin.
        neighbour.Add(new CapsuleCollider { Radius = 0.4f, Height = 1.85f, Center = new(0, 0.93f, 0) });
        neighbour.Add(new Body { IsKinematic = true });
        neighbour.Add(new NavAgent { Speed = 1.3f, TurnSpeed = 200 });
        neighbour.Add(new Animator(Moves(), scene.Runtime.LoadModel(Clips, "the yard").Clips));
        // Looked up at once, so an object named Eyes must be in the scene before this method is
        // called.
        neighbour.Add(new LookAt { Target = scene.Require("Eyes") });
        neighbour.Add(new Saunter(places));
    }

    private static AnimationGraph Moves()
    {
        var graph = new AnimationGraph();
        var move = graph.Layers[0].BlendBySpeed("Move", "Speed", "Idle", "Walk", "Run");
        var look = graph.State("LookAround");
        // Look leads from moving to looking around, and a Speed above 0.1 leads back, so he does
        // not walk on in the looking pose.
        move.To(look, fade: 0.4f).On("Look");
        look.To(move, fade: 0.3f).Above("Speed", 0.1f);
        return graph;
    }
}
