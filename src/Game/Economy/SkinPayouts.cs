using GoldenApples.Config;

namespace GoldenApples.Economy;

/// <summary>Who hands out looks that were paid for.</summary>
public interface ISkinPayouts
{
    void UnlockSkin(string skinId);

    /// <summary>They are opened one after another, the first as soon as nothing else is shown.</summary>
    void AddSkinBoxes(int count);

    /// <summary>They are the player's, who opens them when he likes.</summary>
    void KeepSkinBoxes(int count);

    /// <summary>Opens all that he has, one after another.</summary>
    void OpenSkinBoxes();

    /// <summary>Opens the next of those that are to be opened, unless something is shown still.</summary>
    void CheckOpeningSkinBoxes();

    void UnlockHouseSkin(string skinId);
}

/// <summary>Leads to the wardrobe of the scene that is played, if it has one.</summary>
public sealed class SkinCounter
{
    public ISkinPayouts? Wardrobe { get; set; }
}

internal sealed class SkinPayout(SkinCounter counter) : IPayout
{
    public PayoutId Id => PayoutId.Skin;

    public bool CanGive(ProductPayout payout) => counter.Wardrobe is not null;

    public void Give(ProductPayout payout) => counter.Wardrobe!.UnlockSkin(payout.name);
}

internal sealed class SkinBoxPayout(SkinCounter counter) : IPayout
{
    public PayoutId Id => PayoutId.SkinBox;

    public bool CanGive(ProductPayout payout) => counter.Wardrobe is not null;

    public void Give(ProductPayout payout) => counter.Wardrobe!.AddSkinBoxes(payout.count);
}

internal sealed class HouseSkinPayout(SkinCounter counter) : IPayout
{
    public PayoutId Id => PayoutId.HouseSkin;

    public bool CanGive(ProductPayout payout) => counter.Wardrobe is not null;

    public void Give(ProductPayout payout) => counter.Wardrobe!.UnlockHouseSkin(payout.name);
}
