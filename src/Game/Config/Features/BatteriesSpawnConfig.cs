/*
 * Limits batteries by floor and room; uids is null in a default record.
 */
namespace GoldenApples.Config;

public struct BatteriesSpawnConfig : IConfigRecord
{
    public bool correctParseMarker;
    public int maxBatteriesOnFloor;
    public int maxBatteriesInRoom;
    public string[] uids;

    public readonly bool IsValid => correctParseMarker;
}
