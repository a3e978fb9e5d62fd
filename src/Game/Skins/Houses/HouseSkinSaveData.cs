/*
 * What HouseSkinSavesHolder stores; a default value has both fields null.
 */
namespace GoldenApples.Skins;

public struct HouseSkinSaveData
{
    public string equippedSkinId;
    public List<string> boughSkinId;
}
