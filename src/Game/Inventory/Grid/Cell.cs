/*
 * Holds at most one resident and keeps the link two-sided: Add and Remove change the cell's
 * Resident and the resident's Coord together and raise the cell's event last. CallTriggers only
 * asks for leave and moves nobody itself.
 */
namespace GoldenApples.Inventory;

/// <summary>A place for one resident.</summary>
public sealed class Cell(Coord coord)
{
    public event Action? AddResidentEvent;

    public event Action? RemoveResidentEvent;

    public Coord Coord => coord;

    public Resident? Resident { get; private set; }

    /// <summary>Asks the occupant's rules, from left to right, whether somebody may move in. They may act on both.</summary>
    internal bool CallTriggers(Resident invader)
    {
        if (Resident is not { Triggers: { Length: > 0 } triggers })
        {
            return true;
        }

        var agreed = false;
        foreach (var (type, trigger) in triggers)
        {
            // No operator binds tighter than another. For A, Or B, And C: if A agrees, the answer
            // is yes and neither B nor C is called; if A refuses, B is called, and C only if B
            // agreed.
            if (type == SplitterType.Or && agreed)
            {
                return true;
            }

            if (type == SplitterType.And && !agreed)
            {
                return false;
            }

            agreed = trigger.Call(invader, Resident);
        }

        return agreed;
    }

    internal void Add(Resident resident)
    {
        if (Resident is not null)
        {
            throw new InvalidOperationException(
                $"Uncorrected add resident. Coord{coord}. Resident: {Resident}. Invader resident : {resident}");
        }

        Resident = resident;
        resident.Coord = coord;
        AddResidentEvent?.Invoke();
    }

    internal void Remove(Resident resident)
    {
        if (Resident != resident)
        {
            throw new InvalidOperationException("Uncorrected remove resident.");
        }

        Resident = null;
        resident.Coord = Coord.Default;
        RemoveResidentEvent?.Invoke();
    }
}
