using System.Numerics;

namespace GoldenApples.Inventory;

/// <summary>Where this game's batteries were placed and which are used up.</summary>
public struct BatteriesSpawnStatuses
{
    public bool isSpawn;
    public List<BatteriesSpawnStatus> statuses;
}

public struct BatteriesSpawnStatus
{
    public string uid;
    public bool isDestroyed;
    public Vector3 position;
}
