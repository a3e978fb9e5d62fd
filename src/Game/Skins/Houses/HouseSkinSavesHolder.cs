/*
 * Keeps the owned looks and the equipped one in local storage; each change is written to Data
 * first and then saved.
 */
using GoldenApples.Save;

namespace GoldenApples.Skins;

/// <summary>The looks of the house that the player has bought, and the one he chose.</summary>
public sealed class HouseSkinSavesHolder(ILocalDataProvider localDataProvider) : SingleStorageDataHolder<HouseSkinSaveData>(localDataProvider)
{
    public const string SkinDefault = "SKIN_DEFAULT";

    public string? EquippedSkin => Data.equippedSkinId;

    public bool IsSkinBought(string id) => Data.boughSkinId?.Contains(id) == true;

    public void UnlockSkin(string skinId)
    {
        Data.boughSkinId.Add(skinId);
        _ = Save(Data);
    }

    public void SetEquippedSkin(string id)
    {
        // Doesn't check that the look is owned; callers do that beforehand.
        Data.equippedSkinId = id;
        _ = Save(Data);
    }

    protected override HouseSkinSaveData CreateDefault() => new() { equippedSkinId = SkinDefault, boughSkinId = [SkinDefault] };

    /// <summary>
    /// Loaded data may lack the list, and UnlockSkin adds to it without a check.
    /// </summary>
    protected override void OnLoaded() => Data.boughSkinId ??= [SkinDefault];
}
