using static GoldenApples.Config.SkinRarity;
using static GoldenApples.Skins.SkinTier;

namespace GoldenApples.Skins;

/// <summary>What hangs in the neighbour's wardrobe. One for the whole run: every scene sees the same states.</summary>
public sealed class Wardrobe
{
    /// <summary>Worn over everything else while his house has a look of its own.</summary>
    public const string Vernak = "SKIN_DEFAULT_vernak";

    public Wardrobe()
    {
        Skin
            plain = new("SKIN_NEIGHBOUR", "Neighbour", DEFAULT),
            pyjamas = new("SKIN_PYJAMAS", "skins/Pyjamas", UNCOMMON, 15, skin_tier1) { ShopClip = "Yawn" },
            cook = new("SKIN_COOK", "skins/Cook", UNCOMMON, 15, skin_tier1) { ShopClip = "Cook" },
            sailor = new("SKIN_SAILOR", "skins/Sailor", UNCOMMON, 15, skin_tier1) { ShopClip = "Greet" },
            fisherman = new("SKIN_FISHERMAN", "skins/Fisherman", UNCOMMON, 15) { ShopClip = "Search" },
            bee = new("SKIN_BEE", "skins/Bee", UNCOMMON, 15) { ShopClip = "Happy" },
            pumpkin = new("SKIN_PUMPKIN", "skins/Pumpkin", UNCOMMON, 15),
            robot = new("SKIN_ROBOT", "skins/Robot", RARE, 35, skin_tier2),
            wizard = new("SKIN_WIZARD", "skins/Wizard", RARE, 35, skin_tier2) { ShopClip = "Wonder" },
            knight = new("SKIN_KNIGHT", "skins/Knight", RARE, 35, skin_tier2),
            snowman = new("SKIN_SNOWMAN", "skins/Snowman", RARE, 35),
            swan = new("SKIN_SWAN", "skins/Swan", RARE, 35) { ShopClip = "Happy" },
            pirate = new("SKIN_PIRATE", "skins/Pirate", RARE, 35),
            hero = new("SKIN_HERO", "skins/Hero", EPIC, 80, skin_tier3) { ShopClip = "Greet" },
            ronin = new("SKIN_RONIN", "skins/Ronin", EPIC, 80, skin_tier3),
            lanterns = new("SKIN_LANTERNS", "skins/Lanterns", EPIC, 80),
            firTree = new("SKIN_FIR_TREE", "skins/FirTree", EPIC, 80),
            golden = new("SKIN_GOLDEN", "skins/Golden", EPIC, 120) { ShopClip = "Greed" },
            vernak = new(Vernak, "skins/Pumpkin", UNCOMMON) { IsHiddenInCatalog = true };
        DefaultSkin = plain;
        Skins =
        [
            plain, pyjamas, cook, sailor, fisherman, bee, pumpkin, robot, wizard, knight, snowman, swan, pirate, hero, ronin, lanterns, firTree,
            golden, vernak,
        ];
        Collections = new SkinsCollections(
            new(SkinsCollection.Default, [plain, pyjamas, cook, sailor, fisherman, bee, robot, wizard, knight, swan, pirate, hero, ronin, lanterns, golden]),
            new("Harvest", [pumpkin, wizard, lanterns]),
            new("Winter", [pyjamas, snowman, firTree]));
    }

    public Skin DefaultSkin { get; }

    /// <summary>Every skin whose state is kept.</summary>
    public IReadOnlyList<Skin> Skins { get; }

    public SkinsCollections Collections { get; }
}
