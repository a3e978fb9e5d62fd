using Engine.Models;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;
using static GoldenApples.Levels.Level3.Level3Places;

namespace GoldenApples.Levels.Level3;

/// <summary>What there is to be found on Mars: tools, and twelve energy cells, but for those that were found before.</summary>
internal sealed class MarsThings
{
    private readonly PlacedModel _mars;
    private readonly KnownCells _known;

    public MarsThings(PlacedModel mars, KnownCells known)
    {
        (_mars, _known) = (mars, known);
        Nippers = Lay(ItemType.Nippers, SpotNippers);
        Lay(ItemType.Shovel, SpotShovel);
        foreach (var place in (string[])[CellCorridor, CellGallery, CellPlateau])
        {
            LayCell(place);
        }

        Hold(CellHigh, new EnergyCellCollisionDetection());
        if (Hold(CellBuried, new EnergyCellShovel(mars.Require(Mound))) is null)
        {
            mars.Require(Mound).Active = false;
        }

        InVine = Hold(CellVine, new CellGrip("CELL_HANGS"));
        InFountain = Hold(CellFountain, new CellGrip("CELL_WET"));
        OnFountain = Hold(CellBowl, new CellGrip("CELL_BOWL"));
    }

    public BackpackItem Nippers { get; }

    public CellGrip? InVine { get; }

    /// <summary>Under water.</summary>
    public CellGrip? InFountain { get; }

    /// <summary>In the upper bowl.</summary>
    public CellGrip? OnFountain { get; }

    /// <summary>A cell to be taken as it is, or null if the player has found it before.</summary>
    /// <param name="uid">The place's name unless given.</param>
    public BackpackItem? LayCell(string place, string? uid = null) => _known.Contains(uid ?? place) ? null : Lay(ItemType.EnergyCell, place, uid);

    private BackpackItem Lay(ItemType kind, string place, string? uid = null) => _mars.Root.Scene.Assemble(() =>
    {
        var spot = _mars.Require(place);
        var thing = spot.Scene.Create(place);
        thing.AddItem($"{kind}");
        thing.Place(spot.Position, spot.Rotation);
        var item = thing.Add(new BackpackItem(kind));
        item.SetItemUId(uid ?? place);
        return item;
    });

    private CellGrip? Hold(string place, CellGrip grip) => _known.Contains(place) ? null : CellGrip.Hold(_mars.Require(place), grip);
}
