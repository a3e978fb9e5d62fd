/*
 * Ties the kinds of inventory item to their ItemType: the constructor of a concrete class hands
 * its parts, that type and, for many, a stacking flag to the base. Kinds with state of their own
 * derive from Item with a data type, the others from plain Item. That choice reaches further than
 * this list: Potions filters on Item with PotionItemAdditionalData and AlienKey asks for an
 * AlienKeyItem, so another base or data type changes who finds the item. The traps share an
 * abstract base with its own test of likeness, while the alien key and the purge item change state
 * by replacing their data.
 */
using GoldenApples.Config;

namespace GoldenApples.Inventory;

// A class for each kind, so that whoever wants one of them asks for it by type.

public sealed class AppleItem(ItemParts parts) : Item(parts, ItemType.Apple, stacks: true);

public sealed class BatteryItem(ItemParts parts) : Item(parts, ItemType.Battery, stacks: true);

/// <summary>
/// Searches by type must ask for StickyBullet, since the class name differs. It is among the types
/// for which HeldThings puts the next unit into empty hands a second after one has left them.
/// </summary>
public sealed class BulletItem(ItemParts parts) : Item(parts, ItemType.StickyBullet, stacks: true);

public sealed class NippersItem(ItemParts parts) : Item(parts, ItemType.Nippers, stacks: false);

/// <summary>
/// Names no stacking flag, so whatever the generic base does by default holds, as it does for other
/// kinds here that leave it out.
/// </summary>
public sealed class SkinBoxItem(ItemParts parts) : Item<SkinBoxAdditionalData>(parts, ItemType.SkinBox);

/// <summary>One that has fired needs a battery of its own, so it lies apart.</summary>
public abstract class TrapItem(ItemParts parts, ItemType type) : Item<TrapAdditionalData>(parts, type)
{
    /// <summary>
    /// Both sides must have recharge false; one true on either side keeps them apart. Only TrapItem
    /// is asked for, not the kind: a freeze trap and a sound trap, both with false, are alike by
    /// this test alone.
    /// </summary>
    internal override bool IsLike(Item other) => !AdditionalData.recharge && other is TrapItem { AdditionalData.recharge: false };
}

/// <summary>
/// The type is IceTrap, and the electric one below goes by ElectroTrap; ItemsHolder compares these
/// values, not the class names.
/// </summary>
public sealed class FreezeTrapItem(ItemParts parts) : TrapItem(parts, ItemType.IceTrap);

public sealed class ElectricTrapItem(ItemParts parts) : TrapItem(parts, ItemType.ElectroTrap);

public sealed class SoundTrapItem(ItemParts parts) : TrapItem(parts, ItemType.SoundTrap);

/// <summary>
/// Goes by Gun, as FreezeGunItem goes by Blaster. Since the guns with GunAdditionalData share one
/// base, a pattern on that base matches all of them, and only Type or the class tells them apart.
/// </summary>
public sealed class ToyGunItem(ItemParts parts) : Item<GunAdditionalData>(parts, ItemType.Gun);

public sealed class FreezeGunItem(ItemParts parts) : Item<GunAdditionalData>(parts, ItemType.Blaster);

/// <summary>
/// Refuses to stack outright, where the other guns leave that to the default of their base.
/// </summary>
public sealed class ShockerGunItem(ItemParts parts) : Item<GunAdditionalData>(parts, ItemType.Shocker, stacks: false);

public sealed class GateKeyItem(ItemParts parts) : Item(parts, ItemType.GateKey, stacks: false);

public sealed class MedKeyItem(ItemParts parts) : Item(parts, ItemType.MedKey, stacks: false);

public sealed class SilverKeyItem(ItemParts parts) : Item(parts, ItemType.SilverKey, stacks: false);

public sealed class GoldenKeyItem(ItemParts parts) : Item(parts, ItemType.GoldKey, stacks: false);

public sealed class SecretRocketItem(ItemParts parts) : Item(parts, ItemType.SecretRocket, stacks: false);

/// <summary>
/// The colour is part of the type and not of any data, so a search for CardSilver passes over the
/// other cards.
/// </summary>
public sealed class CardSilverItem(ItemParts parts) : Item(parts, ItemType.CardSilver, stacks: false);

public sealed class CardBlueItem(ItemParts parts) : Item(parts, ItemType.CardBlue, stacks: false);

public sealed class CardGoldItem(ItemParts parts) : Item(parts, ItemType.CardGold, stacks: false);

public sealed class CardGreenItem(ItemParts parts) : Item(parts, ItemType.CardGreen, stacks: false);

public sealed class CardRedItem(ItemParts parts) : Item(parts, ItemType.CardRed, stacks: false);

/// <summary>
/// The body in the level looks for this very class to decide whether to glow, so the flag lives
/// here and outlasts any one body.
/// </summary>
public sealed class AlienKeyItem(ItemParts parts) : Item<AlienKeyAdditionalData>(parts, ItemType.AlienKey, stacks: false)
{
    /// <summary>The key glows from now on.</summary>
    public void SetActivated() => AdditionalData = new AlienKeyAdditionalData { isActivated = true };
}

public sealed class WaterValveItem(ItemParts parts) : Item(parts, ItemType.WaterValve, stacks: false);

public sealed class PrisonKeyItem(ItemParts parts) : Item(parts, ItemType.PrisonKey, stacks: false);

public sealed class PuzzleItem(ItemParts parts) : Item<PuzzleItemAdditionalData>(parts, ItemType.Puzzle);

public sealed class BrokenCardItem(ItemParts parts) : Item<BrokenCardAdditionalData>(parts, ItemType.BrokenCard);

public sealed class ElectronicCardItem(ItemParts parts) : Item(parts, ItemType.ElectronicCard, stacks: false);

public sealed class ShovelItem(ItemParts parts) : Item(parts, ItemType.Shovel, stacks: false);

public sealed class AppleGunItem(ItemParts parts) : Item<GunAdditionalData>(parts, ItemType.AppleGun);

public sealed class AssembledCardItem(ItemParts parts) : Item(parts, ItemType.AssembledCard, stacks: true);

public sealed class EnergyCellItem(ItemParts parts) : Item<EnergyCellAdditionalData>(parts, ItemType.EnergyCell);

public sealed class CrystalItem(ItemParts parts) : Item(parts, ItemType.Crystal, stacks: false);

public sealed class PaperRollItem(ItemParts parts) : Item(parts, ItemType.PaperRoll, stacks: true);

/// <summary>
/// AlienParcel reads sender and receiver from this data to choose its two photographs; where one of
/// them is null, the picture of a ufo takes its place.
/// </summary>
public sealed class AlienParcelItem(ItemParts parts) : Item<AlienParcelItemAdditionalData>(parts, ItemType.AlienParcel, stacks: false);

public sealed class GlueGunItem(ItemParts parts) : Item<GunAdditionalData>(parts, ItemType.GlueGun);

/// <summary>
/// Has a data type of its own, so code that asks for Item with GunAdditionalData doesn't get this
/// one.
/// </summary>
public sealed class GravityGunItem(ItemParts parts) : Item<GravityGunAdditionalData>(parts, ItemType.GravityGun);

/// <summary>
/// Shares its data type with the shrinking and laxative potions. That is what lets Potions handle
/// the three alike and read an ingredient from each.
/// </summary>
public sealed class LovePotionItem(ItemParts parts) : Item<PotionItemAdditionalData>(parts, ItemType.LovePotion);

public sealed class ShrinkingPotionItem(ItemParts parts) : Item<PotionItemAdditionalData>(parts, ItemType.ShrinkingPotion);

public sealed class LaxativePotionItem(ItemParts parts) : Item<PotionItemAdditionalData>(parts, ItemType.LaxativePotion);

public sealed class ZombieTransmitterItem(ItemParts parts) : Item(parts, ItemType.ZombieTransmitter, stacks: false);

public sealed class CompactDiskItem(ItemParts parts) : Item(parts, ItemType.CompactDisk, stacks: true);

public sealed class TractorsKeyItem(ItemParts parts) : Item(parts, ItemType.TractorsKey, stacks: false);

public sealed class FuelTankItem(ItemParts parts) : Item(parts, ItemType.FuelTank, stacks: false);

public sealed class FirecrackerItem(ItemParts parts) : Item(parts, ItemType.Firecracker, stacks: true);

public sealed class PurgeItem(ItemParts parts) : Item<PurgeAdditionalData>(parts, ItemType.Purge, stacks: false)
{
    /// <summary>
    /// Puts new data in place of the old, so nothing else set there before is carried over. Unlike
    /// the activation of the alien key, it can be switched both ways.
    /// </summary>
    public void SetRemove(bool canRemove) => AdditionalData = new PurgeAdditionalData { canRemoveItem = canRemove };
}

public sealed class WrenchItem(ItemParts parts) : Item(parts, ItemType.Wrench, stacks: true);

public sealed class LighterFluidItem(ItemParts parts) : Item(parts, ItemType.LighterFluid, stacks: true);

public sealed class FishNetItem(ItemParts parts) : Item(parts, ItemType.FishNet, stacks: true);

/// <summary>
/// What is in a bucket is told by its type: PiranhaBucket, EmptyBucket and BucketOfWater are
/// separate kinds, and a search for one doesn't find the others.
/// </summary>
public sealed class PiranhaBucketItem(ItemParts parts) : Item(parts, ItemType.PiranhaBucket, stacks: true);

public sealed class EmptyBucketItem(ItemParts parts) : Item(parts, ItemType.EmptyBucket, stacks: true);

public sealed class LighterItem(ItemParts parts) : Item(parts, ItemType.Lighter, stacks: false);

public sealed class FireworksBoxItem(ItemParts parts) : Item(parts, ItemType.FireworksBox, stacks: false);

public sealed class HeadScarecrow(ItemParts parts) : Item(parts, ItemType.HeadScarecrow, stacks: true);

public sealed class LegsScarecrow(ItemParts parts) : Item(parts, ItemType.LegsScarecrow, stacks: true);

public sealed class BodyScarecrow(ItemParts parts) : Item(parts, ItemType.BodyScarecrow, stacks: true);

public sealed class FlaskOfOilItem(ItemParts parts) : Item(parts, ItemType.FlaskOfOil, stacks: false);

public sealed class SawItem(ItemParts parts) : Item(parts, ItemType.Saw, stacks: false);

/// <summary>
/// Carries no potion data, and neither do the red and the magic potion, so the searches in Potions
/// leave them out despite their names.
/// </summary>
public sealed class GreenPotionItem(ItemParts parts) : Item(parts, ItemType.GreenPotion, stacks: false);

public sealed class RedPotionItem(ItemParts parts) : Item(parts, ItemType.RedPotion, stacks: false);

public sealed class CrowBarItem(ItemParts parts) : Item(parts, ItemType.CrowBar, stacks: false);

public sealed class LollipopItem(ItemParts parts) : Item(parts, ItemType.Lollipop, stacks: true);

public sealed class PumpkinItem(ItemParts parts) : Item(parts, ItemType.Pumpkin, stacks: true);

public sealed class MagicPotionItem(ItemParts parts) : Item(parts, ItemType.MagicPotion, stacks: true);

public sealed class BucketOfWaterItem(ItemParts parts) : Item(parts, ItemType.BucketOfWater, stacks: true);
