/*
 * Holds the records of what some kinds of item remember besides type, attributes and ids.
 * Item<TAdditionalData> keeps one, writes it as JSON into the saved container and reads it back in
 * InjectData. They are structs, so reading AdditionalData gives a copy: to change a field, change
 * the copy and assign it back, which also updates the saved data.
 */
using GoldenApples.Config;

namespace GoldenApples.Inventory;

public struct GunAdditionalData
{
    public int shotsCount;
    public float stunDurability;
    public ItemType projectileType;
}

public struct TrapAdditionalData
{
    public float detectRange, detectSense, detectDelay;
    public string[] detectTargets;
    public float effectDelay, effectPower, effectRange, effectTime;
    public bool recharge, pickup, disarm;
}

public struct GravityGunAdditionalData
{
    public float minDetectionDistance, maxDetectionDistance;
}

public struct SkinBoxAdditionalData
{
    public string[] skins;
}

public struct AlienKeyAdditionalData
{
    public bool isActivated;
}

/// <summary>
/// ItemFace.ShapeOf builds the picture's name from the number: LeftTop gives Puzzle, RightTop
/// Puzzle2 and RightBottom Puzzle4.
/// </summary>
public enum PuzzleType
{
    LeftTop = 0,
    RightTop = 1,
    LeftBottom = 2,
    RightBottom = 3,
}

public struct PuzzleItemAdditionalData
{
    public PuzzleType puzzleType;
}

public enum BrokenCardType
{
    Left = 0,
    Right = 1,
}

public struct BrokenCardAdditionalData
{
    public BrokenCardType cardType;
}

public struct EnergyCellAdditionalData
{
    public int cellIndex;
    public bool isCollected;
}

/// <summary>
/// Neighbor has no case of its own in ItemFace and gets the general parcel name.
/// </summary>
public enum AlienParcelReceiver
{
    Mery = 0,
    Piter = 1,
    Agata = 2,
    Brancy = 3,
    MrCao = 4,
    Neighbor = 5,
}

public struct AlienParcelItemAdditionalData
{
    public AlienParcelReceiver receiver;

    /// <summary>Null for somebody from far away.</summary>
    public AlienParcelReceiver? sender;
}

public enum PotionIngredient
{
    Human = 0,
    Alien = 1,
    Cow = 2,
    Heart = 3,
    Poop = 4,
    Shrink = 5,
}

public struct PotionItemAdditionalData
{
    public PotionIngredient ingredient;
}

public struct PurgeAdditionalData
{
    public bool canRemoveItem;
}
