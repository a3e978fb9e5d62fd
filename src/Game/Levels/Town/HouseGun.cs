/*
 * Puts one gun at a given place in the scene, as a story item whose id changes with the calendar
 * day; InstallBindings must have filled the three fields before OnStart uses them.
 */
using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Services;

namespace GoldenApples.Levels.Town;

/// <summary>The neighbour leaves a dart gun lying in his living room. Whoever takes it finds another one there the next day.</summary>
internal sealed class HouseGun(SceneObject place) : Component
{
    private InventoryItemSpawner _spawner = null!;
    private ItemsReferencesMediator _things = null!;
    private TimeHelper _time = null!;

    [Inject]
    public void InstallBindings(InventoryItemSpawner spawner, ItemsReferencesMediator things, TimeHelper time) =>
        (_spawner, _things, _time) = (spawner, things, time);

    protected override void OnStart() => Run(async stop =>
    {
        await Runtime.Waits.Until(() => _things.IsInit, stop);
        // Without a player in the scene no gun is laid out.
        if (PlayerControllerNew.Instance is not null)
        {
            // The id is "HouseGun" plus year, month and day, so two visits on one day ask for the
            // same id and the next day asks for a new one.
            _spawner.Spawn(new InventoryItemSpawnData
            {
                itemType = ItemType.Gun, uid = $"{nameof(HouseGun)}{_time.NowDateTime():yyyyMMdd}", spawnPoint = place, attribute = ItemAttribute.Story, isActive = true,
            });
        }
    });
}
