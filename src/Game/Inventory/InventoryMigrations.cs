/*
 * Carries the belongings of old saves over in two steps. The first rewrites each slot list as a
 * plain item list under a new file name; the second counts those lists by kind and creates the
 * items through IInventoryProvider. The files written by step one are the only link between them,
 * so its destination names must be the ones step two reads. Deleting the old files is a separate
 * call in both.
 */
using Engine;
using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.Inventory;

/// <summary>The player's things once were slots of two lists: all he had, and what he had bought.</summary>
public sealed class InventoryDataMigration1(OldSaves saves) : IDataMigrate
{
    internal const string AllInventoryFileName = "/allItemsInventory.json";
    internal const string BoughtInventoryFileName = "/boughtItemsInventory.json";

    private static readonly (string Source, string Destination)[] Lists =
        [("/saveAllInventoryItemsData.json", AllInventoryFileName), ("/saveBoughtInventoryItemsData.json", BoughtInventoryFileName)];

    public int Version => 1;

    public async Task<bool> Migrate()
    {
        // Both lists are read before either is written, so a read that throws leaves no new file
        // behind.
        List<(string Path, ItemsDataContainer Items)> found = [];
        foreach (var (source, destination) in Lists)
        {
            if (await saves.ReadFile<SlotsData>(source) is { } slots)
            {
                // A file without slots still counts as found: it is written as an empty list and
                // Migrate returns true.
                found.Add((destination, new ItemsDataContainer { _items = slots._slots ?? [] }));
            }
        }

        found.ForEach(list => saves.Write(list.Path, list.Items));
        return found.Count > 0;
    }

    public IEnumerable<string> OldFiles => Lists.Select(static list => list.Source);

    public void DeleteObsoleteData() => Array.ForEach(Lists, list => saves.Delete(list.Source));

    public sealed class SlotsData
    {
        public List<ItemData>? _slots;
    }

    public sealed class ItemsDataContainer
    {
        public List<ItemData>? _items;
    }

    public struct ItemData
    {
        public string? _name;
        public bool isCollectable;

        /// <summary>How many there are, of what can be collected.</summary>
        public int CollectableNumber;
    }
}

/// <summary>Gives the player what was on the lists.</summary>
public sealed class InventoryDataMigration2(OldSaves saves, IInventoryProvider inventory, Waits waits) : IDataMigrate
{
    // More of a kind than anybody has ever collected.
    private const int Most = 999;

    // Kinds that once had another name.
    private static readonly Dictionary<string, ItemType> OldNames = new()
    {
        ["Card Silver"] = ItemType.CardSilver,
        ["Card Blue"] = ItemType.CardBlue,
        ["Card Gold"] = ItemType.CardGold,
        ["Card Green"] = ItemType.CardGreen,
        ["Card Red"] = ItemType.CardRed,
        ["Water Valve"] = ItemType.WaterValve,
        ["PolicemanCard"] = ItemType.ElectronicCard,
    };

    public int Version => 2;

    public bool NeedsBelongings => true;

    public async Task<bool> Migrate()
    {
        var all = await Count(InventoryDataMigration1.AllInventoryFileName);
        var bought = await Count(InventoryDataMigration1.BoughtInventoryFileName);
        // These are numbers of kinds, not of units; a kind listed with zero units still gets past
        // this check.
        if (all.Count + bought.Count == 0)
        {
            return false;
        }

        // Items may only be handed out once the saved belongings are there, which is what IsInit
        // reports.
        await waits.Until(() => inventory.IsInit, CancellationToken.None);
        foreach (var (type, count) in all)
        {
            // The first list includes the bought units, so they are taken off here and given with
            // their mark below: 5 in all with 2 bought makes 3 plain and 2 bought. If more were
            // bought than listed, the difference is negative and Give does nothing.
            Give(type, count - bought.GetValueOrDefault(type), ItemAttribute.None);
        }

        foreach (var (type, count) in bought)
        {
            Give(type, count, ItemAttribute.Bought);
        }

        return true;
    }

    public IEnumerable<string> OldFiles => [InventoryDataMigration1.AllInventoryFileName, InventoryDataMigration1.BoughtInventoryFileName];

    public void DeleteObsoleteData()
    {
        foreach (var path in OldFiles)
        {
            saves.Delete(path);
        }
    }

    /// <summary>
    /// Makes one item per unit, as Purchase does, and marks it before Keep, which may put it onto a
    /// stack. Keep throws if even the chest has no room.
    /// </summary>
    private void Give(ItemType type, int count, ItemAttribute attribute)
    {
        for (var i = 0; i < count; i++)
        {
            var item = inventory.CreateItem(type);
            item.AddAttribute(attribute);
            inventory.Keep(item);
        }
    }

    private async Task<Dictionary<ItemType, int>> Count(string path)
    {
        Dictionary<ItemType, int> counts = [];
        foreach (var item in (await saves.ReadFile<InventoryDataMigration1.ItemsDataContainer>(path))?._items ?? [])
        {
            var name = item._name ?? "";
            // Former names are tried first, then the names of the enum. TryParse also accepts
            // numerals, even undefined ones, so the range check is needed to turn away what lies
            // outside the kinds after None up to AppleGun.
            if (!OldNames.TryGetValue(name, out var type) && (!Enum.TryParse(name, out type) || type is <= ItemType.None or > ItemType.AppleGun))
            {
                saves.Log.Warning($"An old save has something unknown in it: {name}");
                continue;
            }

            // Entries of one kind add up, and one that isn't collectable counts as a single unit.
            // Clamping before adding keeps a huge number from overflowing the sum: 1200 becomes
            // 999, -3 becomes 0, and 600 plus 600 ends at 999.
            counts[type] = Math.Min(Most, counts.GetValueOrDefault(type) + (item.isCollectable ? Math.Clamp(item.CollectableNumber, 0, Most) : 1));
        }

        return counts;
    }
}
