/*
 * Registers the objects of the inventory: one installer covers what lasts for the whole run, the
 * other what a level needs to give items bodies. The objects of the run reach each other through
 * their constructors: InventoryProvider asks for IMap, IItemFactory, ItemsHolder and
 * InventoryMapper, and ItemFactory in turn asks for ItemParts. A new constructor parameter in one
 * of them therefore needs its type bound as well.
 */
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.Inventory;

/// <summary>The player's belongings, for the whole run.</summary>
public sealed class InventoryInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Saved<InventoryDataHolder>();
        bind.SavedStory<BatteriesSpawnHolder>();
        bind.Single<Map>().As<IMap>().As<ICellBuilder>();
        bind.Single<InventoryMapper>();
        bind.Single<ItemsHolder>();
        bind.Single<StackableTrigger>();
        bind.Single<SwapTrigger>();
        bind.Single<BeltShiftTrigger>();
        // Its constructor takes IMap, the three triggers and InventoryDataHolder, so all of these
        // must stay bound.
        bind.Single<ItemParts>();
        bind.Single<ItemFactory>().As<IItemFactory>();
        bind.Single<InventoryProvider>().As<IInventoryProvider>();
        bind.Eager<InventoryHandler>();
        bind.Single<GunCharges>().As<IStoryProgress>();
        bind.Eager<StoryBelongings>().As<IStoryProgress>();
        bind.Single<InventoryDependencyHolder>();
    }
}

/// <summary>What a level needs in which the player's belongings have bodies.</summary>
public sealed class InventoryLevelInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Install(new DodInstaller());
        bind.Install(new GunsInstaller());
        // The kind is paired with a function, not a finished body, so each call makes a new
        // Rocket.
        bind.Instance(new ItemBody(ItemType.SecretRocket, () => new Rocket()));
        bind.Instance(new ItemBody(ItemType.AlienKey, () => new AlienKey()));
        bind.Instance(new ItemBody(ItemType.AlienParcel, () => new AlienParcel()));
        bind.Single<ItemBodies>();
        bind.Single<KnownThings>();
        bind.Single<HeldThings>();
        bind.Single<GroundKeeper>();
        bind.Single<ItemsReferencesMediator>();
        bind.Single<InventoryItemSpawner>();
        bind.Single<InventoryWindowParts>();
    }
}
