using GoldenApples.Config;

namespace GoldenApples.Inventory;

/// <summary>Which cells belong to which inventory.</summary>
public sealed class InventoryMapper
{
    private readonly Dictionary<InventoryType, List<Coord>> _cellsInfo = Enum.GetValues<InventoryType>().ToDictionary(t => t, _ => new List<Coord>());

    public event Action<Coord, InventoryType>? OnCellAdd;

    public event Action<Coord, InventoryType>? OnCellRemove;

    public void AddCell(InventoryType type, Coord coord)
    {
        if (!_cellsInfo[type].Contains(coord))
        {
            _cellsInfo[type].Add(coord);
            OnCellAdd?.Invoke(coord, type);
        }
    }

    public void RemoveCell(Coord coord, InventoryType type)
    {
        _cellsInfo[type].Remove(coord);
        OnCellRemove?.Invoke(coord, type);
    }

    /// <summary>The cells of an inventory as they are now, in the order in which they came.</summary>
    public IReadOnlyList<Coord> GetInventorySlots(InventoryType type) => _cellsInfo[type];

    public bool IsInventorySlotCoord(Coord coord, InventoryType type) => _cellsInfo[type].Contains(coord);
}
