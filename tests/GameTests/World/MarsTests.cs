using System.Numerics;
using Engine.Navigation;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Levels.Level3;
using GoldenApples.World;
using Playtest;

namespace GameTests.World;

public sealed class MarsTests : IDisposable
{
    private const float Reach = 2.1f;

    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Fact]
    public void All_twelve_cells_come_to_lie_within_reach()
    {
        _play.Do("start Level3 mode=Ghost");
        _play.Wait(3);
        _play.Do("press Escape");
        _play.Wait(1);
        _play.Scene.OfType<DoorBase>().ToList().ForEach(static door => door.ForceUnlock());
        _play.Do("appear FountainLeverOff ahead=1");
        _play.Do("look FountainLeverOff");
        _play.Wait(0.3f);
        _play.Do("use");
        foreach (var grip in _play.Scene.OfType<CellGrip>().ToArray())
        {
            grip.LetGo();
        }

        _play.Wait(3);
        var cells = _play.Scene.OfType<BackpackItem>().Where(static thing => thing.ItemType == ItemType.EnergyCell).ToArray();
        Assert.Equal(12, cells.Select(static cell => cell.Uid).Distinct().Count());
        // The floating platform leads to one, another is fished out over the fountain's rim, and porters come along.
        Assert.Equal([Level3Places.CellPlateau, Level3Places.CellFountain], cells.Where(cell => cell.Uid.StartsWith("Cell") && !IsWithinReach(cell)).Select(static cell => cell.Uid));
    }

    private bool IsWithinReach(BackpackItem thing)
    {
        var (ways, path) = (NavWorld.Of(_play.Runtime), new NavPath());
        return ways.FindNearest(_play.Scene.Require(Level3Places.CorridorWest).Position, 1.5f, NavAreas.All, out var from)
            && ways.FindNearest(thing.Object.Position, Reach, NavAreas.All, out var to)
            && Vector3.Distance(to.Position, thing.Object.Position) < Reach
            && ways.FindPath(from.Position, to.Position, NavAreas.All, path)
            && path.State == PathState.Complete;
    }
}
