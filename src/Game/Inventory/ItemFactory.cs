/*
 * Turns an ItemType into a live item. Create looks up the constructor for the kind, adds the
 * configured attributes, injects the data that the item remembers, and only then hands the item to
 * ItemsHolder, where InventoryProvider finds it by kind, id or place. The new item has neither an
 * id nor a cell: InventoryProvider.CreateItem adds the id, and Keep or PlaceInInventory finds the
 * cell.
 */
using GoldenApples.Config;

namespace GoldenApples.Inventory;

public interface IItemFactory
{
    /// <summary>A new item of a kind as configured. It has no id yet.</summary>
    /// <exception cref="KeyNotFoundException">There is no such kind.</exception>
    Item Create(ItemType type);

    /// <param name="additionalData">What it remembers, as its record or as JSON; null for what is configured.</param>
    /// <inheritdoc cref="Create(ItemType)"/>
    Item Create(ItemType type, object? additionalData);
}

/// <summary>Makes every kind of item.</summary>
public sealed class ItemFactory(IConfigHolder configHolder, ItemsHolder itemsHolder, ItemParts parts) : IItemFactory
{
    /// <summary>
    /// One constructor for each kind that can be made; a kind without an entry makes Create throw
    /// KeyNotFoundException. The table is static and shared by all factories, so it can't hold the
    /// parts of one of them: each function gets them as its argument. Functions are stored instead
    /// of items because every call must yield a new one.
    /// </summary>
    private static readonly Dictionary<ItemType, Func<ItemParts, Item>> Kinds = new()
    {
        [ItemType.Apple] = parts => new AppleItem(parts),
        [ItemType.Battery] = parts => new BatteryItem(parts),
        [ItemType.StickyBullet] = parts => new BulletItem(parts),
        [ItemType.Nippers] = parts => new NippersItem(parts),
        [ItemType.SkinBox] = parts => new SkinBoxItem(parts),
        [ItemType.IceTrap] = parts => new FreezeTrapItem(parts),
        [ItemType.ElectroTrap] = parts => new ElectricTrapItem(parts),
        [ItemType.SoundTrap] = parts => new SoundTrapItem(parts),
        [ItemType.Gun] = parts => new ToyGunItem(parts),
        [ItemType.Blaster] = parts => new FreezeGunItem(parts),
        [ItemType.Shocker] = parts => new ShockerGunItem(parts),
        [ItemType.GateKey] = parts => new GateKeyItem(parts),
        [ItemType.MedKey] = parts => new MedKeyItem(parts),
        [ItemType.SilverKey] = parts => new SilverKeyItem(parts),
        [ItemType.GoldKey] = parts => new GoldenKeyItem(parts),
        [ItemType.SecretRocket] = parts => new SecretRocketItem(parts),
        [ItemType.CardSilver] = parts => new CardSilverItem(parts),
        [ItemType.CardBlue] = parts => new CardBlueItem(parts),
        [ItemType.CardGold] = parts => new CardGoldItem(parts),
        [ItemType.CardGreen] = parts => new CardGreenItem(parts),
        [ItemType.CardRed] = parts => new CardRedItem(parts),
        [ItemType.AlienKey] = parts => new AlienKeyItem(parts),
        [ItemType.WaterValve] = parts => new WaterValveItem(parts),
        [ItemType.PrisonKey] = parts => new PrisonKeyItem(parts),
        [ItemType.Puzzle] = parts => new PuzzleItem(parts),
        [ItemType.BrokenCard] = parts => new BrokenCardItem(parts),
        [ItemType.ElectronicCard] = parts => new ElectronicCardItem(parts),
        [ItemType.Shovel] = parts => new ShovelItem(parts),
        [ItemType.AppleGun] = parts => new AppleGunItem(parts),
        [ItemType.AssembledCard] = parts => new AssembledCardItem(parts),
        [ItemType.EnergyCell] = parts => new EnergyCellItem(parts),
        [ItemType.Crystal] = parts => new CrystalItem(parts),
        [ItemType.PaperRoll] = parts => new PaperRollItem(parts),
        [ItemType.AlienParcel] = parts => new AlienParcelItem(parts),
        [ItemType.GlueGun] = parts => new GlueGunItem(parts),
        [ItemType.GravityGun] = parts => new GravityGunItem(parts),
        [ItemType.LovePotion] = parts => new LovePotionItem(parts),
        [ItemType.ShrinkingPotion] = parts => new ShrinkingPotionItem(parts),
        [ItemType.LaxativePotion] = parts => new LaxativePotionItem(parts),
        [ItemType.ZombieTransmitter] = parts => new ZombieTransmitterItem(parts),
        [ItemType.CompactDisk] = parts => new CompactDiskItem(parts),
        [ItemType.TractorsKey] = parts => new TractorsKeyItem(parts),
        [ItemType.FuelTank] = parts => new FuelTankItem(parts),
        [ItemType.Firecracker] = parts => new FirecrackerItem(parts),
        [ItemType.Purge] = parts => new PurgeItem(parts),
        [ItemType.Wrench] = parts => new WrenchItem(parts),
        [ItemType.LighterFluid] = parts => new LighterFluidItem(parts),
        [ItemType.FishNet] = parts => new FishNetItem(parts),
        [ItemType.PiranhaBucket] = parts => new PiranhaBucketItem(parts),
        [ItemType.EmptyBucket] = parts => new EmptyBucketItem(parts),
        [ItemType.Lighter] = parts => new LighterItem(parts),
        [ItemType.FireworksBox] = parts => new FireworksBoxItem(parts),
        [ItemType.HeadScarecrow] = parts => new HeadScarecrow(parts),
        [ItemType.LegsScarecrow] = parts => new LegsScarecrow(parts),
        [ItemType.BodyScarecrow] = parts => new BodyScarecrow(parts),
        [ItemType.FlaskOfOil] = parts => new FlaskOfOilItem(parts),
        [ItemType.Saw] = parts => new SawItem(parts),
        [ItemType.GreenPotion] = parts => new GreenPotionItem(parts),
        [ItemType.RedPotion] = parts => new RedPotionItem(parts),
        [ItemType.CrowBar] = parts => new CrowBarItem(parts),
        [ItemType.Lollipop] = parts => new LollipopItem(parts),
        [ItemType.Pumpkin] = parts => new PumpkinItem(parts),
        [ItemType.MagicPotion] = parts => new MagicPotionItem(parts),
        [ItemType.BucketOfWater] = parts => new BucketOfWaterItem(parts),
    };

    /// <summary>
    /// Null data means that the configured data is used, if there is any.
    /// </summary>
    public Item Create(ItemType type) => Create(type, null);

    /// <summary>
    /// The order matters: whatever throws on the way, be it an unknown kind or unreadable data,
    /// does so before the item is in ItemsHolder, so no half-made item can be found there.
    /// </summary>
    public Item Create(ItemType type, object? additionalData)
    {
        // The parts bring the map, the stacking and swapping rules and the data holder; the
        // constructor of the kind decides whether it stacks.
        var item = Kinds[type](parts);
        var conf = configHolder.ItemsConfig.GetConfByItemType(type);
        // A kind may have no attributes configured, hence the empty list. Attributes are combined
        // as flags, so one that is listed twice does no harm.
        foreach (var attribute in conf.attributes ?? [])
        {
            item.AddAttribute(attribute);
        }

        // Data from the caller wins over the configured data. The test for empty text comes after
        // that choice, so an empty text from the caller means nothing to inject and does not fall
        // back to the configuration. Item.ToContainer writes just such a text for kinds that keep
        // nothing.
        if ((additionalData ?? conf.additionalData) is { } data and not "")
        {
            // Kinds without a record ignore this. The others read a string as JSON and cast
            // anything else to their own record type, so a record of another kind throws
            // InvalidCastException. Setting the record also calls UpdateData on the data holder,
            // at a time when the item is not yet in ItemsHolder.
            item.InjectData(data);
        }

        // From here on the queries of ItemsHolder can return the item, though it stands on no cell
        // until a caller places it.
        itemsHolder.Add(item);
        return item;
    }
}
