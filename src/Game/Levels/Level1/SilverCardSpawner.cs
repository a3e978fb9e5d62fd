/*
 * Spawns a silver card wherever the neighbour drops one, for as long as his event is raised.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;

namespace GoldenApples.Levels.Level1;

/// <summary>The neighbour keeps a card in his pocket. A good shock shakes it out.</summary>
internal sealed class SilverCardSpawner : Component
{
    private InventoryItemSpawner _spawner = null!;
    private IdFactory _ids = null!;

    [Inject]
    public void Construct(InventoryItemSpawner spawner, IdFactory ids) => (_spawner, _ids) = (spawner, ids);

    /// <summary>
    /// Subscribes once, to the neighbour present at the start; without one nothing happens. Each
    /// card gets a new id, so several drops don't share one.
    /// </summary>
    protected override void OnStart() => Neighbor.Current?.OnSilverCardDropped += position =>
        _spawner.Spawn(new InventoryItemSpawnData { itemType = ItemType.CardSilver, uid = _ids.NewId(), position = position, isActive = true });
}
