/*
 * Changes the placed town to suit the difficulty, in two stages. OnStart sets the dangerous zone
 * and spawns the level's items once the mediator is ready; what depends on the gate waits until
 * its lock opens. The mode is read once at injection, so a later change of difficulty has no
 * effect on this component.
 */
using Engine;
using Engine.Models;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.World;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

/// <summary>Lays the town out a little differently at each difficulty: where tools lie, who watches what, and where he goes for a walk.</summary>
internal sealed class DifficultySceneManipulator(PlacedModel town) : Component
{
    private const string ItemsConfig = "Level1Items";
    private const string NippersUid = "Level1Nippers";
    private const string RocketUid = "Level1SecretRocket";

    private DifficultyMode _mode;
    private InventoryItemSpawner _spawner = null!;
    private ItemsReferencesMediator _mediator = null!;

    [Inject]
    public void InstallBindings(DifficultyDataHolder difficulty, InventoryItemSpawner spawner, ItemsReferencesMediator mediator) =>
        (_mode, _spawner, _mediator) = (difficulty.GetCurrentDifficultyMode, spawner, mediator);

    protected override void OnStart()
    {
        // Whoever is new to the town isn't arrested in it.
        town.Require(DangerousZone).Active = _mode is DifficultyMode.Hard or DifficultyMode.Insane;
        var gates = town.Require(GateLock).Require<LockBase>();
        gates.OnLockOpen += OpenGates;
        // The event tells only of a lock that opens from now on. A gate that is open already has
        // to be handled here.
        if (!gates.IsLocked)
        {
            OpenGates();
        }

        Run(async stop =>
        {
            await Runtime.Waits.Until(() => _mediator.IsInit, stop);
            LayOutTools();
        });
    }

    private void LayOutTools()
    {
        var isEasy = _mode is DifficultyMode.Ghost or DifficultyMode.Normal;
        // Only the spawn point changes, on a copy of the entry; Hard keeps the list as it is. The
        // rocket, for example, lies in the attic on Normal, at the chimney on Insane, and where
        // the list puts it on Hard.
        _spawner.SpawnLevelItems(ItemsConfig, thing => thing.uid switch
        {
            NippersUid when isEasy => thing with { spawnPoint = town.Require(NippersAttic) },
            RocketUid when isEasy => thing with { spawnPoint = town.Require(RocketAttic) },
            RocketUid when _mode == DifficultyMode.Insane => thing with { spawnPoint = town.Require(RocketChimney), isKinematic = true },
            _ => thing,
        });
        if (isEasy)
        {
            Lay(ItemType.CardGold, MonitorCardSpot);
        }
        else if (_mode == DifficultyMode.Insane)
        {
            Lay(ItemType.CardSilver, MonitorCardSpot);
        }
    }

    /// <summary>
    /// The id is made from the kind, as in Level1CardGold, so a second call with the same kind
    /// would repeat it.
    /// </summary>
    private void Lay(ItemType kind, string place) => _spawner.Spawn(new InventoryItemSpawnData
    {
        itemType = kind, uid = $"Level1{kind}", spawnPoint = town.Require(place), attribute = ItemAttribute.Story, isActive = true,
    });

    private void OpenGates()
    {
        switch (_mode)
        {
            // Adds CityPatrol1 to CityPatrol6 to the points he has. Union leaves out duplicates,
            // and without a neighbour nothing happens. Ghost and Hard change nothing when the gate
            // opens.
            case DifficultyMode.Normal when Neighbor.Current is { } neighbor:
                // Time enough to look around in his house.
                neighbor.SetPatrolPoints(neighbor.GetPatrolPoints().Union(Enumerable.Range(1, 6).Select(i => town.Require($"CityPatrol{i}"))));
                break;
            case DifficultyMode.Insane:
                town.Require(BufferZone).Active = false;
                break;
        }
    }
}
