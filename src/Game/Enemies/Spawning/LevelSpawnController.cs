/*
 * Builds the people and machines of a level from its spawn data. Initialize spawns those who come
 * at every difficulty, then those of the current mode, and then raises OnSpawnCompleted. The Spawn
 * that takes a LevelSpawnData hands each entry to a builder for its kind, and each builder makes
 * the object, its collider, body and NavAgent or Flight, then its skin, and last the behaviour
 * that relies on them. Prepare is static and separate: it loads the people's models ahead of time.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;

namespace GoldenApples.Enemies;

/// <summary>Lets the level's people come when everything else is in its place.</summary>
public sealed class LevelSpawnController(LevelDifficultySpawnData data, DifficultyDataHolder difficulty, Scene scene) : IInitializable
{
    private const string NeighborModel = "models/characters/Neighbour.glb";
    private const string PolicemanModel = "models/characters/Policeman.glb";

    // A little above the player's eyes, and through every door.
    private const float ProbeHeight = 1.75f;

    // Who comes close out of curiosity must not stand in the way.
    private const float OverHeads = 2.02f;

    /// <summary>
    /// One tuning object is shared by all neighbours spawned here, and the next one by all
    /// policemen, so a change to it would reach each of them.
    /// </summary>
    private static readonly EnemyTuning NeighborTuning = new();
    private static readonly EnemyTuning PolicemanTuning = new() { WalkSpeed = 1.15f, RunSpeed = 4.1f, DistToCatch = 1.3f };

    /// <summary>Everybody is there.</summary>
    public event Action? OnSpawnCompleted;

    /// <summary>Reads the people's models beside the game, before the level begins.</summary>
    public static void Prepare(Runtime runtime)
    {
        // The clips file is loaded along with the models because it is kept apart from them.
        // Drones and probes aren't in this list.
        foreach (var model in (string[])[CharacterSkin.ClipsFile, NeighborModel, PolicemanModel, .. TownCast.All.Select(who => who.Model)])
        {
            runtime.LoadModel(model, "the level's people");
        }
    }

    public void Initialize()
    {
        Spawn(data.SpawnData);
        // The mode's people are added to the others and don't replace them: a neighbour in both
        // sets would appear twice. A mode without an entry adds nobody.
        if (data.ModeData.TryGetValue(difficulty.GetCurrentDifficultyMode, out var more))
        {
            Spawn(more);
        }

        // Raised after both sets, so listeners find everybody already made, including those who
        // are still switched off.
        OnSpawnCompleted?.Invoke();
    }

    private void Spawn(LevelSpawnData people)
    {
        if (people.Neighbor is { } neighbor)
        {
            // The enemy is made by a function because its skin exists only once the body has been
            // built inside the builder.
            Spawn(neighbor, Const.NEIGHBOR, Const.ENEMY_TAG, NeighborModel, skin => new Neighbor(NeighborTuning) { CharacterSkin = skin, IsAtHome = neighbor.IsAtHome });
        }

        if (people.Policeman is { } policeman)
        {
            Spawn(policeman, "Policeman", Const.COP_TAG, PolicemanModel, skin => new Policeman(PolicemanTuning) { CharacterSkin = skin });
        }

        foreach (var drone in people.GroundDroneDefenders)
        {
            SpawnWatchman(drone);
        }

        foreach (var probe in people.Probes)
        {
            SpawnProbe(probe, "Probe", () => new ProbeAI());
        }

        if (people.AlienProbe is { } alien)
        {
            SpawnAlienProbe(alien);
        }

        foreach (var drone in people.PumpkinDrones)
        {
            SpawnProbe(drone, "PumpkinDrone", () => new PumpkinProbeAI());
        }

        // Each drone gets its own cargo, which may be null for one that carries nothing.
        foreach (var (where, cargo) in people.CargoDrones)
        {
            SpawnProbe(where, "CargoDrone", () => new DroneCargoAI(cargo));
        }

        foreach (var (who, where) in people.Townsfolk)
        {
            Spawn(who, where);
        }
    }

    /// <summary>
    /// Builds a walking enemy. The agent and skin come before the AI, and the AI gets its route,
    /// mode and sight before Patrol sets it going.
    /// </summary>
    private void Spawn(SpawnData where, string name, string tag, string model, Func<ICharacterSkin, BaseAI> make) => scene.Assemble(() =>
    {
        var somebody = CreateBody(name, where.SpawnPoint);
        somebody.Tag = tag;
        somebody.Add(new NavAgent { Acceleration = 6, TurnSpeed = 300, TurnsFirst = true });
        var ai = somebody.Add(make(CharacterSkin.Dress(somebody, model)));
        ai.SetPatrolPoints(where.PatrolPoints);
        ai.PatrolMode = where.PatrolMode;
        // Null leaves the distance the AI already has.
        if (where.DetectDistance is { } metres)
        {
            ai.SetDetectDistance(metres);
        }

        ai.Patrol();
        // The tag alone decides who wears a name, so another enemy given the policeman's tag would
        // be labelled as one too.
        if (tag == Const.COP_TAG)
        {
            somebody.Add(new BillboardTextView("NAME_POLICEMAN"));
        }

        // Switching off comes last, after everything has been added and the patrol ordered, so
        // that whoever calls him later only has to switch him on.
        somebody.Active = !where.DeactivateOnSpawn;
    });

    /// <summary>
    /// Townsfolk get no NavAgent and no route; they are placed where they belong and given a name
    /// to show.
    /// </summary>
    private void Spawn(NpcCharacter who, SceneObject where) => scene.Assemble(() =>
    {
        var somebody = CreateBody(who.Name, where);
        var skin = CharacterSkin.Dress(somebody, who.Model);
        // MrCao is told apart by comparing with his entry in TownCast, and gets a class of his
        // own.
        somebody.Add(who == TownCast.MrCao ? new MrCao(who) { Skin = skin } : new Npc(who) { Skin = skin });
        var name = somebody.Add(new BillboardTextView(who.NameKey));
        if (who == TownCast.MrCao)
        {
            // Customers stand so close that it would be behind their hints.
            name.Above = 2;
        }
    });

    private void SpawnWatchman(SpawnData where) => scene.Assemble(() =>
    {
        var drone = CreateBody(Const.GROUND_DRONE_DEFENDER, where.SpawnPoint);
        drone.Tag = Const.DRONE_TAG;
        // The agent has to be added before the skin, because WatchmanSkin looks for it in its
        // parents when it is created.
        drone.Add(new NavAgent { Acceleration = 4, TurnSpeed = 200, TurnsFirst = true });
        var settings = difficulty.GetCurrentDifficultySettings.groundDroneDefenderSettings;
        var skin = WatchmanSkin.Dress(drone);
        // The gun's muzzle is part of the skin's model, so the skin must exist before the AI.
        // Speeds come from the current difficulty, while the eye height is fixed at 1.15.
        var ai = drone.Add(new GroundDroneDefender(
            new EnemyTuning { WalkSpeed = settings.walkSpeed, RunSpeed = settings.runSpeed, Eyes = 1.15f }, skin.Object.Require("Muzzle"))
        {
            CharacterSkin = skin,
        });
        ai.SetPatrolPoints(where.PatrolPoints);
        ai.PatrolMode = where.PatrolMode;
        ai.Patrol();
    });

    /// <summary>
    /// The model name serves both as the object's name and as its file: "Probe" loads
    /// models/props/Probe.glb. Of the spawn data only the place and the patrol points are used.
    /// </summary>
    private void SpawnProbe(SpawnData where, string model, Func<ProbeAI> make) => scene.Assemble(() =>
    {
        var probe = scene.Create(model);
        probe.Tag = Const.DRONE_TAG;
        probe.Place(where.SpawnPoint.Position, where.SpawnPoint.Rotation);
        probe.Add(new SphereCollider { Radius = 0.34f });
        probe.Add(new Body { IsKinematic = true, UseGravity = false });
        // Hover matches the height constant for probes, while the object itself is placed at the
        // spawn point's own height.
        probe.Add(new NavAgent { Hover = ProbeHeight, Acceleration = 2.5f, TurnsFirst = true });
        scene.PlaceModel($"models/props/{model}.glb", probe, "Skin").Root.Add(new HoverBody());
        probe.Add(make()).SetPatrolPoints(where.PatrolPoints);
    });

    private void SpawnAlienProbe(SceneObject where) => scene.Assemble(() =>
    {
        var probe = scene.Create(nameof(AlienProbe));
        probe.Tag = Const.DRONE_TAG;
        // It starts at its hovering height already, 2.02 above the given place, and gets no patrol
        // points.
        probe.Place(where.Position + new Vector3(0, OverHeads, 0), where.Rotation);
        probe.Add(new SphereCollider { Radius = 0.15f });
        probe.Add(new Body { IsKinematic = true, UseGravity = false });
        probe.Add(new NavAgent { Hover = OverHeads, Acceleration = 5, TurnsFirst = true });
        scene.PlaceModel("models/props/AlienProbe.glb", probe, "Skin").Root.Add(new HoverBody { Pitch = 1.7f });
        probe.Add(new AlienProbe());
    });

    /// <summary>
    /// The part that people and watchmen have in common. The body is kinematic, so physics doesn't
    /// push or drop it; the capsule's centre lies about half its height up, because the origin is
    /// at the feet.
    /// </summary>
    private SceneObject CreateBody(string name, SceneObject where)
    {
        var somebody = scene.Create(name);
        somebody.Place(where.Position, where.Rotation);
        somebody.Add(new CapsuleCollider { Radius = 0.38f, Height = 1.85f, Center = new(0, 0.93f, 0) });
        somebody.Add(new Body { IsKinematic = true, UseGravity = false });
        somebody.Add(new Flight());
        return somebody;
    }
}
