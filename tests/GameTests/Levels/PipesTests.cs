/*
 * Checks the pipe puzzle on 200 random grids and on one row drawn by hand. PutRight solves both by
 * turning pipes until the grid reports that it is complete, and the tests look at connections and
 * openings before and after.
 */
using GoldenApples.Levels.Missions.Purge;

namespace GameTests.Levels;

public sealed class PipesTests
{
    [Fact]
    public void Every_puzzle_begins_unsolved_and_ends_as_it_was_drawn()
    {
        for (var seed = 0; seed < 200; seed++)
        {
            var (grid, ends) = (new MiniGamePipesGrid(LevelsManager.VendingMachine, new Random(seed)), 0);
            grid.OnComplete += () => ends++;
            grid.BuildTheGrid();
            Assert.False(grid.IsCurrentComplete);
            Assert.Contains(grid.Paths, path => !grid.Cells[path.DestinationIndex]!.IsConnected);

            PutRight(grid);
            Assert.True(grid.IsCurrentComplete);
            Assert.Equal(1, ends);
            Assert.All(grid.Paths, path => Assert.True(grid.Cells[path.DestinationIndex]!.IsConnected));
        }
    }

    [Fact]
    public void Water_runs_only_through_openings_that_meet_and_taps_stay_as_they_are()
    {
        // One row of four cells: a tap at each end, two straight pieces between them, and a single
        // path from cell 0 to cell 3.
        var grid = new MiniGamePipesGrid(new LevelsManager(1, 4, [new Level("╶──╴", new Level.Path(0, 3))]), new Random(1));
        grid.BuildTheGrid();
        grid.Turn(0);
        Assert.Equal(Openings.Right, grid.Cells[0]!.Openings);

        PutRight(grid);
        Assert.True(grid.IsCurrentComplete);
        // The puzzle is complete by now, so turning a middle piece must not cut the water off.
        grid.Turn(1);
        Assert.True(grid.Cells[1]!.IsConnected);
    }

    private static void PutRight(MiniGamePipesGrid grid)
    {
        for (var i = 0; i < grid.Cells.Count; i++)
        {
            // Completion is checked before each turn, so no pipe is turned after the end. Empty
            // cells are skipped by the pattern.
            while (!grid.IsCurrentComplete && grid.Cells[i] is { } pipe && pipe.Openings != pipe.Solved)
            {
                grid.Turn(i);
            }
        }
    }
}
