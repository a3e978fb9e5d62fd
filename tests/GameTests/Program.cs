/*
 * Runs one job for a test in a separate process, chosen by the number of arguments and the name in
 * the first. Arguments that fit no pattern go to the save loop, which needs a whole number second.
 */
using GameTests.Market;
using GameTests.Save;
using GameTests.World;

namespace GameTests;

/// <summary>What tests start as processes of their own.</summary>
static class Program
{
    public static async Task Main(string[] args)
    {
        if (args is [nameof(RepeatTests.Fall)])
        {
            Console.Write(RepeatTests.Fall());
            return;
        }

        if (args is [nameof(MarketKillTests), var folder, var day])
        {
            MarketKillTests.Loop(folder, int.Parse(day));
        }

        if (args is [nameof(MigrationTests), var saves])
        {
            MigrationTests.Begin(saves);
        }

        await SaveLoop.Run(args[0], int.Parse(args[1]));
    }
}
