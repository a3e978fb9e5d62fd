/*
 * Keeps score of two difficulty modes at once: marks are made under Ghost and Hard, each
 * registered IStoryProgress is told to forget for a Normal game, and then Hard must read empty
 * while Ghost still has its marks.
 */
using GoldenApples.Config;
using GoldenApples.Scenes;
using GoldenApples.World;
using Playtest;

namespace GameTests.Save;

public sealed class NewGameTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Fact]
    public void A_new_game_begins_without_what_was_done_on_Mars_and_leaves_the_ghosts_alone()
    {
        _play.Do("start Level1");
        var (difficulty, mars, cells) = (Get<DifficultyDataHolder>(), Get<Level3ProgressDataHolder>(), Get<EnergyCellDataHolder>());
        foreach (var mode in (DifficultyMode[])[DifficultyMode.Ghost, DifficultyMode.Hard])
        {
            difficulty.SetDifficultyLevel(mode);
            Assert.False(mars.IsTabletTaken);
            mars.SetTabletTaken();
            // "a" is collected twice but may count once, so each mode ends with two cells: "a" and
            // the one named after the mode.
            cells.CollectEnergyCell("a");
            cells.CollectEnergyCell($"{mode}");
            cells.CollectEnergyCell("a");
        }

        foreach (var progress in Get<IEnumerable<IStoryProgress>>())
        {
            progress.Forget(DifficultyMode.Normal);
        }

        // Hard came last in the loop and is still selected, so this reads Hard's records although
        // Forget was given Normal.
        Assert.Equal((false, 0), (mars.IsTabletTaken, cells.Cells.Count));
        difficulty.SetDifficultyLevel(DifficultyMode.Ghost);
        Assert.Equal((true, 2), (mars.IsTabletTaken, cells.Cells.Count));
        _play.Wait(0.5f);
    }

    private T Get<T>()
        where T : notnull => _play.Scene.OfType<SceneServices>().Single().Context.Resolve<T>();
}
