namespace GoldenApples.Inventory;

public interface IMap
{
    /// <exception cref="KeyNotFoundException">There is no such cell.</exception>
    Cell this[Coord coord] { get; }

    bool ContainsKey(Coord coord);

    /// <summary>Moves a resident onto a cell, if whoever stands there agrees.</summary>
    /// <returns>True also if the resident was consumed on the way.</returns>
    bool MoveTo(Resident resident, Coord coordinates);

    /// <summary>Puts a resident onto an empty cell and asks nobody.</summary>
    void Insert(Resident resident, Coord coordinates);

    /// <summary>Takes a resident from its cell, if it has one.</summary>
    void TryRemoveFromMap(Resident resident);
}

public interface ICellBuilder
{
    void AddOrUpdateCell(Cell cellUnit);

    void RemoveCell(Coord coord);

    void Clear();
}

/// <summary>The cells of all inventories.</summary>
public sealed class Map : IMap, ICellBuilder
{
    private readonly Dictionary<Coord, Cell> _cells = [];

    public Cell this[Coord coord] => _cells[coord];

    public bool ContainsKey(Coord coord) => _cells.ContainsKey(coord);

    public bool MoveTo(Resident resident, Coord coordinates)
    {
        var cell = _cells[coordinates];
        if (!cell.CallTriggers(resident))
        {
            return false;
        }

        if (!resident.IsDestroyed)
        {
            TryRemoveFromMap(resident);
            cell.Add(resident);
        }

        return true;
    }

    public void Insert(Resident resident, Coord coordinates) => _cells[coordinates].Add(resident);

    public void TryRemoveFromMap(Resident resident)
    {
        if (resident.Coord != Coord.Default)
        {
            _cells[resident.Coord].Remove(resident);
        }
    }

    public void AddOrUpdateCell(Cell cellUnit) => _cells[cellUnit.Coord] = cellUnit;

    public void RemoveCell(Coord coord) => _cells.Remove(coord);

    public void Clear() => _cells.Clear();
}
