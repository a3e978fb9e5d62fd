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
        Lay(ItemType.Nippers, isEasy ? NippersAttic : LockerSpot2);
        Lay(ItemType.SecretRocket, isEasy ? RocketAttic : _mode == DifficultyMode.Hard ? LockerSpot3 : RocketChimney, isKinematic: _mode == DifficultyMode.Insane);
        if (isEasy)
        {
            Lay(ItemType.CardGold, MonitorCardSpot);
        }
        else if (_mode == DifficultyMode.Insane)
        {
            Lay(ItemType.CardSilver, MonitorCardSpot);
        }
    }

    private void Lay(ItemType kind, string place, bool isKinematic = false) => _spawner.Spawn(new InventoryItemSpawnData
    {
        itemType = kind, uid = $"Level1{kind}", spawnPoint = town.Require(place), attribute = ItemAttribute.Story, isActive = true, isKinematic = isKinematic,
    });

    private void OpenGates()
    {
        switch (_mode)
        {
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
