/*
 * Holds battery limits and ids from configuration; a default value is invalid, its marker being
 * false.
 */
using GoldenApples.App.Config;

namespace GoldenApples.Enemies;

public struct BatteriesSpawnConfig : IConfigRecord
{
    public bool correctParseMarker;
    public int maxBatteriesOnFloor;
    public int maxBatteriesInRoom;
    public string[] uids;

    public readonly bool IsValid => correctParseMarker;
}
