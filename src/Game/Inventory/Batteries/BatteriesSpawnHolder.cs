using System.Numerics;
using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.Inventory;

/// <summary>Remembers the batteries of the level.</summary>
public sealed class BatteriesSpawnHolder(
    ILocalDataProvider localDataProvider, IFilenameHashProvider filenameHashProvider, DifficultyDataHolder difficulty)
    : StoryRecord<BatteriesSpawnStatuses>(localDataProvider, filenameHashProvider, difficulty)
{
    /// <summary>The batteries have had their places given.</summary>
    public bool IsSpawn
    {
        get => Data.isSpawn;
        set => Data = Data with { isSpawn = value };
    }

    private List<BatteriesSpawnStatus> Statuses => Data.statuses ?? [];

    public bool Contains(string uid) => Find(uid) >= 0;

    public bool Contains(Vector3 position) => Statuses.Exists(s => Vector3.DistanceSquared(s.position, position) < 1e-10f);

    public Vector3 GetPosition(string uid) => Statuses[Find(uid)].position;

    public bool IsDestroyed(string uid) => Find(uid) is >= 0 and var i && Statuses[i].isDestroyed;

    public void Add(string uid, Vector3 position) => Set(uid, old => old with { uid = uid, position = position });

    /// <summary>A battery is used up and never comes back. Those that the level doesn't count are not its business.</summary>
    public void RegisterDestroyed(string uid)
    {
        if (Contains(uid))
        {
            Set(uid, old => old with { isDestroyed = true });
        }
    }

    protected override BatteriesSpawnStatuses CreateDefault() => new() { statuses = [] };

    private int Find(string uid) => Statuses.FindIndex(s => s.uid == uid);

    // A new list each time: the old one may just be on its way to the file.
    private void Set(string uid, Func<BatteriesSpawnStatus, BatteriesSpawnStatus> change)
    {
        var statuses = Statuses.ToList();
        var i = Find(uid);
        if (i < 0)
        {
            statuses.Add(change(default));
        }
        else
        {
            statuses[i] = change(statuses[i]);
        }

        Data = Data with { statuses = statuses };
    }
}
