/*
 * Remembers used codes by their hash, so that none pays twice.
 */
namespace GoldenApples.Market;

public struct PromocodesSaveData
{
    public List<PromocodeSaveData> SaveData;
}

public struct PromocodeSaveData
{
    public string promocode;
    public bool isUsed;
}
