/*
 * Starts a second process that trades over a folder of saves, kills it at a random moment, then
 * opens the same folder here and checks that the accounts balance. Loop is the child's work, and
 * BuyUntilKilled starts it and waits for its "ready" line before the countdown to the kill. The
 * folder is kept from round to round, so apples, goods and the number of spins add up over all
 * kills. Each round has a clock of its own, later than the last.
 */
using System.Diagnostics;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Market;
using GoldenApples.Save;

namespace GameTests.Market;

/// <summary>Whenever the game is killed between a price and its goods, both have changed hands or neither.</summary>
public class MarketKillTests
{
    private const int Start = 1_000_000;
    /// <summary>
    /// KILLS sets the number of rounds, 8 if it is absent. Text that is no number makes the parse
    /// throw before a test can run.
    /// </summary>
    private static readonly int Kills = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "8");

    [Fact]
    public async Task Apples_and_goods_add_up_after_every_kill()
    {
        var folder = Path.Combine(Path.GetTempPath(), $"market-{Environment.ProcessId}");
        // The seed fixes the delays, 0 to 149 milliseconds, but not what the child is doing when
        // they end.
        var random = new Random(7);
        var spins = 0;
        for (var kill = 0; kill < Kills; kill++)
        {
            await BuyUntilKilled(folder, kill, random.Next(150));
            var later = Clock(kill);
            // The child moves its clock a day with each spin, so this run starts far beyond it.
            // 3000 days are still less than the ten years to the next round.
            later.Pass(TimeSpan.FromDays(3000));
            using var run = new MarketRun(folder, later);
            var watched = run.Get<QuillTvDataHolder>();
            var given = watched.Items.Take(watched.AmountWatchedVideos).ToArray();
            int Given(string id) => given.Where(item => item.id == id).Sum(item => item.count);
            // Every battery that was not a gift stands for 40 apples and every sticky bullet for
            // 3. With 2 bought batteries and 10 bullets, 110 apples are gone and 999,890 plus the
            // gifts must be left.
            Assert.Equal(
                Start + Given(Rewards.GoldenApple),
                run.Apples + ((run.Count(ItemType.Battery) - Given("Battery")) * 40) + (run.Count(ItemType.StickyBullet) * 3));
            Assert.Equal(given.Count(item => item.id.EndsWith("Trap")), run.Count(ItemType.IceTrap) + run.Count(ItemType.SoundTrap) + run.Count(ItemType.ElectroTrap));

            // Each spin began a day after the one before; every one that was saved is owed or paid, once.
            var lastSpin = run.Get<SavedRecord<FortuneData>>().Data.countedFrom;
            // A round's first spin falls on day 0, hence the one added below: a last spin on day 2
            // means three spins. This needs at least one saved spin in each round, which "ready"
            // promises.
            var begun = DateTimeOffset.FromUnixTimeMilliseconds(lastSpin) - Clock(kill).GetUtcNow();
            spins += begun.Days + 1;
            Assert.Equal(spins, run.Count(ItemType.Lollipop) + run.Wheel.WinSectors.Count);
            Assert.DoesNotContain(run.Said, text => text.Contains("damaged"));
        }

        Assert.True(spins >= Kills, $"only {spins} spins");
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>What the killed process does: buys, spins and watches as fast as it can.</summary>
    internal static void Loop(string folder, int day)
    {
        var clock = Clock(day);
        using var run = new MarketRun(folder, clock);
        var (store, television) = (run.Get<IStoreProvider>(), run.Get<QuillTvDataHolder>());
        // The folder outlives the process, so the gift's name keeps later rounds from adding the
        // starting sum again. The account above counts it once.
        if (run.Get<ProtectedDataHolder>().TakeGift("start"))
        {
            run.Get<ProtectedDataHolder>().AddApples(Start);
        }

        var random = new Random(day);
        var (hasSpun, isReady) = (false, false);
        while (true)
        {
            // A prize that is owed goes before a new spin. When no guard holds, the turn does
            // nothing but run a frame.
            switch (random.Next(4))
            {
                case 0:
                    store.BuyProduct("battery_1");
                    break;
                case 1:
                    store.BuyProduct("sticky_bullets");
                    break;
                case 2 when !television.IsMaxAmountRewards:
                    television.WatchedVideos();
                    break;
                case 3 when run.Wheel.WinSectors.Count > 0:
                    run.Wheel.GiveReward();
                    break;
                case 3 when run.Wheel.IsReadyToSpin:
                    run.Wheel.SaveSpinData();
                    // Makes the wheel ready again and lets the test count spins by their dates.
                    clock.Pass(TimeSpan.FromDays(1));
                    hasSpun = true;
                    break;
            }

            run.Frame();
            if (hasSpun && !isReady)
            {
                // However busy the machine is, something was saved before the kill.
                isReady = true;
                // Blocks until the spin is on the disk. Only then may the parent hear "ready" and
                // start its countdown.
                run.Get<ILocalDataWriter>().Flush().Wait();
                Console.WriteLine("ready");
            }
        }
    }

    /// <summary>
    /// Round 0 begins in 2030, round 1 in 2040.
    /// </summary>
    private static LeapingClock Clock(int day) => new(new DateTimeOffset(2030, 1, 1, 0, 0, 0, TimeSpan.Zero).AddYears(day * 10));

    private static async Task BuyUntilKilled(string folder, int day, int milliseconds)
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(MarketKillTests).Assembly.Location, nameof(MarketKillTests), folder, $"{day}"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        // Read alongside the output, so that a full error pipe cannot hold the child up, and kept
        // for the failure message.
        var errors = game.StandardError.ReadToEndAsync();
        if (await game.StandardOutput.ReadLineAsync() is not "ready")
        {
            Assert.Fail($"The game ended before it began: {await errors}");
        }

        await Task.Delay(milliseconds);
        game.Kill();
        // The folder is opened again right after this, so the killed process must be gone first.
        await game.WaitForExitAsync();
    }
}
