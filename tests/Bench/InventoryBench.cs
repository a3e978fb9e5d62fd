/*
 * Measures two costs in separate play sessions: opening the backpack and the chest after buying
 * one of each item, and a step with 300 items lying about. Both are differences, the window frame
 * less a plain frame and the step after spawning less the step before, so that the rest of the
 * game largely drops out. Within each session the order matters, as the baseline has to be taken
 * first.
 */
using System.Diagnostics;
using System.Numerics;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Ui;
using Playtest;

namespace Bench;

/// <summary>What belongings cost: their windows, and the things themselves where they lie.</summary>
internal static class InventoryBench
{
    private const int Things = 300;

    public static IEnumerable<(string What, string Measured, string Aim)> Rows()
    {
        using (var play = new Play(new PlayOptions()))
        {
            play.Do("start Course");
            var inventory = Find<IInventoryProvider>(play);
            foreach (var kind in Enum.GetValues<ItemType>().Where(k => k != ItemType.None))
            {
                inventory.Purchase(kind, 1);
            }

            play.Wait(1);
            foreach (var window in (WindowType[])[WindowType.BackpackView, WindowType.ChestView])
            {
                var first = Open(play, window);
                // The first opening is reported alone, since it may include one-time work; the
                // lowest of eight more shows the repeated cost.
                var next = Enumerable.Range(0, 8).Min(_ => Open(play, window));
                yield return ($"opening a full {window}", $"{first:0.0} ms, later {next:0.0} ms", "under 16 ms");
            }
        }

        using (var play = new Play(new PlayOptions()))
        {
            play.Do("start Level1Day");
            var before = Rest(play);
            var kinds = Enum.GetValues<ItemType>();
            var start = PlayerControllerNew.Instance!.Object;
            for (var i = 0; i < Things; i++)
            {
                // Lays a grid 20 wide and 15 deep around the start, cycling through the kinds but
                // skipping the first enum value. Item 45 lands at x -5, z -5 from the start.
                Find<InventoryItemSpawner>(play).Spawn(new InventoryItemSpawnData
                {
                    itemType = kinds[1 + (i % (kinds.Length - 1))], uid = $"{i}", isActive = true,
                    position = start.Position + new Vector3((i % 20) - 10, 0.4f, (i / 20) - 7),
                });
            }

            play.Wait(20);
            yield return ($"{Things} things at rest in the town", $"{Rest(play) - before:0.00} ms a step", "under 1 ms");
        }
    }

    /// <summary>What the frame in which a window opens costs more than the one before.</summary>
    private static double Open(Play play, WindowType window)
    {
        play.ShowFrame();
        var still = Enumerable.Range(0, 5).Min(_ => Time(play.ShowFrame));
        var opening = Time(() =>
        {
            Find<IWindowHandler>(play).OpenWindow(window);
            play.ShowFrame();
        });
        play.Wait(1);
        play.Do($"close {window}");
        play.Wait(0.2f);
        return opening - still;
    }

    private static double Rest(Play play)
    {
        var best = double.MaxValue;
        for (var i = 0; i < 10; i++)
        {
            // Counts two seconds as 100 steps, so the figure is per step only while a step lasts
            // 0.02 s. The lowest of ten runs is the one least disturbed by other work.
            best = Math.Min(best, Time(() => play.Wait(2)) / 100);
        }

        return best;
    }

    private static double Time(Action action)
    {
        var since = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(since).TotalMilliseconds;
    }

    private static T Find<T>(Play play)
        where T : notnull => play.Scene.OfType<SceneServices>().First().Context.Resolve<T>();
}
