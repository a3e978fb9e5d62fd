using System.Numerics;
using Engine.Models;

namespace GoldenApples.Inventory;

/// <summary>Where batteries can lie in a level, by floors and rooms.</summary>
public sealed record BatteriesSpawnData(IReadOnlyList<BatteriesSpawnData.Floor> floors)
{
    public sealed record Floor(IReadOnlyList<Room> rooms);

    /// <param name="importantSpawnPoints">These get a battery in any case.</param>
    public sealed record Room(IReadOnlyList<Vector3> importantSpawnPoints, IReadOnlyList<Vector3> otherSpawnPoints);

    /// <summary>Reads a level's markers: each begins with one of the floors' prefixes, then its room, then a number.</summary>
    public static BatteriesSpawnData Of(PlacedModel level, params ReadOnlySpan<string> floorPrefixes)
    {
        var floors = new List<Floor>();
        foreach (var prefix in floorPrefixes)
        {
            var markers = level.Objects.Where(o => o.Object.Name.StartsWith(prefix, StringComparison.Ordinal));
            floors.Add(new Floor(
            [
                .. markers.GroupBy(o => o.Object.Name.TrimEnd([.. "0123456789"])).Select(room => new Room(
                    [.. room.Where(o => o.Node.Flag("important")).Select(o => o.Object.Position)],
                    [.. room.Where(o => !o.Node.Flag("important")).Select(o => o.Object.Position)])),
            ]));
        }

        return new BatteriesSpawnData(floors);
    }
}
