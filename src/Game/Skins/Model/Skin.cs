using GoldenApples.Config;

namespace GoldenApples.Skins;

/// <summary>The catalogue's product that buys a skin; its name is the product's id.</summary>
public enum SkinTier
{
    /// <summary>Only boxes give it.</summary>
    none = 0,
    skin_tier1 = 1,
    skin_tier2 = 2,
    skin_tier3 = 3,
}

/// <summary>One look of the neighbour, and whether the player owns it.</summary>
/// <param name="id">Also the term of its name.</param>
/// <param name="model">The file of the costume below "models/characters".</param>
public sealed class Skin(string id, string model, SkinRarity rarity, int sellPrice = 0, SkinTier tier = SkinTier.none)
{
    [field: ThreadStatic]
    public static event Action<Skin>? OnSkinSelected;

    [field: ThreadStatic]
    public static event Action<Skin>? OnSkinUnlocked;

    public string Id => id;

    /// <summary>The term of its description.</summary>
    public string Description => $"{id}_TEXT";

    public string Model => $"models/characters/{model}.glb";

    public SkinRarity Rarity => rarity;

    public SkinState State { get; private set; } = rarity == SkinRarity.DEFAULT ? SkinState.SELECTED : SkinState.LOCKED;

    /// <summary>Golden apples for a second one.</summary>
    public int SellPrice => sellPrice;

    public SkinTier Tier => tier;

    public bool IsHiddenInCatalog { get; init; }

    /// <summary>What he does in the catalogue.</summary>
    public string ShopClip { get; init; } = "Idle";

    /// <summary>Tells whoever watches, also when nothing changed.</summary>
    /// <param name="onlyFor">Another skin's id leaves this one as it is; an empty one fits all.</param>
    public bool SetState(SkinState state, string? onlyFor = null)
    {
        if (!string.IsNullOrEmpty(onlyFor) && onlyFor != id)
        {
            return false;
        }

        State = state;
        switch (state)
        {
            case SkinState.SELECTED:
                OnSkinSelected?.Invoke(this);
                break;
            case SkinState.UNLOCKED:
                OnSkinUnlocked?.Invoke(this);
                break;
        }

        return true;
    }

    public void ResetSkin() => State = rarity == SkinRarity.DEFAULT ? SkinState.SELECTED : SkinState.LOCKED;

    public bool IsUnlocked() => State != SkinState.LOCKED;

    public bool IsSelected() => State == SkinState.SELECTED;
}
