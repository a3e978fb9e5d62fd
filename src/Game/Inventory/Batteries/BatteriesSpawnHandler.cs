/*
 * Places the level's batteries once, after the item references and the remembered spawn places are
 * ready. Each uid in the config stands for one battery; those marked as destroyed are left out.
 * Place serves the important points first, then a spare if one is needed, then the remaining uids.
 * _placed lists the points taken in this run, on which the limits per floor and room rest, while
 * BatteriesSpawnHolder remembers places by uid.
 */
using System.Numerics;
using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;

namespace GoldenApples.Inventory;

/// <summary>
/// Hides the level's batteries: at the first visit by chance, from then on each where it was, but for those used up. Who has
/// none left, neither with him nor where he dropped it, finds one more.
/// </summary>
public sealed class BatteriesSpawnHandler(
    Scene scene,
    IConfigHolder configHolder,
    BatteriesSpawnData spawnData,
    ItemsReferencesMediator itemsReferencesMediator,
    ItemBodies bodies,
    BatteriesSpawnHolder batteriesSpawnHolder,
    ItemsHolder itemsHolder,
    InventoryDataHolder belongings) : IInitializable
{
    private readonly List<Vector3> _placed = [];

    public void Initialize() => scene.Run(async cancel =>
    {
        // Place asks both which uids are destroyed, where they lay and which items exist, so it
        // mustn't run sooner.
        await scene.Runtime.Waits.Until(() => itemsReferencesMediator.IsInit && batteriesSpawnHolder.IsInit, cancel);
        Place();
    });

    private void Place()
    {
        var config = configHolder.BatteriesSpawnConfig;
        var uids = new Queue<string>((config.uids ?? []).Where(uid => !batteriesSpawnHolder.IsDestroyed(uid)));
        if (!batteriesSpawnHolder.IsSpawn)
        {
            // Take keeps Dequeue from an empty queue: with 3 uids and 5 important points, the
            // first 3 points get a battery.
            foreach (var point in spawnData.floors.SelectMany(f => f.rooms).SelectMany(r => r.importantSpawnPoints).Take(uids.Count).ToArray())
            {
                CreateBattery(uids.Dequeue(), point, isKept: true);
            }
        }

        // True only if each configured battery is used up and the player has none. The point is
        // sought last, so no lot is drawn in vain.
        if (uids.Count == 0 && _placed.Count == 0 && !HasBattery() && FindPoint(config) is { } spare)
        {
            // Gets a fresh uid that isn't entered in the holder, so it doesn't count as one of the
            // level's own.
            CreateBattery($"{Guid.NewGuid()}", spare, isKept: false);
        }

        while (uids.TryDequeue(out var uid))
        {
            // A remembered uid returns to its place; a new one gets a drawn place, or a warning if
            // no room is open.
            if ((batteriesSpawnHolder.Contains(uid) ? batteriesSpawnHolder.GetPosition(uid) : FindPoint(config)) is { } point)
            {
                CreateBattery(uid, point, isKept: true);
            }
            else
            {
                scene.Runtime.Log.Warning($"There is no room for the battery '{uid}'");
            }
        }

        batteriesSpawnHolder.IsSpawn = true;
    }

    /// <summary>A free place in a room drawn by lot among those that may have another battery.</summary>
    private Vector3? FindPoint(BatteriesSpawnConfig config)
    {
        // Important points ignore both limits but count towards them: with one battery allowed in
        // a room, an important one closes it to others.
        var rooms = spawnData.floors.Where(floor => Count(floor.rooms) < config.maxBatteriesOnFloor)
            .Select(floor => floor.rooms.Where(room => Count([room]) < config.maxBatteriesInRoom && room.otherSpawnPoints.Any(IsFree)).ToArray())
            .Where(open => open.Length > 0).ToArray();
        if (rooms.Length == 0)
        {
            return null;
        }

        var random = scene.Runtime.Random;
        // The floor is drawn before the room, so floors have equal chances however many rooms are
        // open: a lone room comes up as often as four rooms elsewhere together.
        var floor = rooms[random.Next(rooms.Length)];
        // Within the room the first free point is taken, not a random one. There is one, since
        // rooms without were filtered out.
        return floor[random.Next(floor.Length)].otherSpawnPoints.First(IsFree);
    }

    /// <summary>With him, or where he left it.</summary>
    private bool HasBattery() =>
        itemsHolder.IsInInventory(ItemType.Battery) || belongings.Ground.Any(static lying => lying.item.type == ItemType.Battery);

    private bool IsFree(Vector3 point) => !_placed.Contains(point) && !batteriesSpawnHolder.Contains(point);

    /// <summary>
    /// Compares positions exactly, so a battery counts only if it stands on one of the rooms'
    /// points.
    /// </summary>
    private int Count(IEnumerable<BatteriesSpawnData.Room> rooms) =>
        rooms.Sum(room => room.importantSpawnPoints.Concat(room.otherSpawnPoints).Count(_placed.Contains));

    private void CreateBattery(string uid, Vector3 position, bool isKept)
    {
        // Noted even if no body is made below, so the place stays taken while the item is
        // elsewhere.
        _placed.Add(position);
        if (isKept)
        {
            batteriesSpawnHolder.Add(uid, position);
        }

        // The player may have left it somewhere else.
        if (!itemsReferencesMediator.ExistReference(uid))
        {
            var battery = bodies.Make(ItemType.Battery);
            battery.SetItemUId(uid);
            battery.Object.Place(position, Quaternion.Identity);
            itemsReferencesMediator.Register(battery);
        }
    }
}
