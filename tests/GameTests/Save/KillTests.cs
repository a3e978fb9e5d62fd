using System.Diagnostics;

namespace GameTests.Save;

public class KillTests
{
    private const int AtATime = 5;

    /// <summary>Each costs half a second of one core, so only a run that asks for more gets more.</summary>
    private static readonly int Kills = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "20");

    [Fact]
    public async Task A_killed_game_leaves_every_record_old_or_new()
    {
        var versions = await Task.WhenAll(Enumerable.Range(0, AtATime).Select(KillAgainAndAgain));
        // Otherwise nothing was saved before the kills.
        Assert.All(versions, version => Assert.True(version > Kills / AtATime, $"only {version} saves"));
    }

    private static async Task<int> KillAgainAndAgain(int seed)
    {
        var random = new Random(seed);
        var folder = Path.Combine(Path.GetTempPath(), $"killed-{Environment.ProcessId}-{seed}");
        var saved = 0;
        for (var kill = 0; kill < Kills / AtATime; kill++)
        {
            var begun = await SaveUntilKilled(folder, saved + 1, random);
            using var saves = new SavesFixture(folder);
            foreach (var sample in SampleRecord.All)
            {
                var text = await sample.Load(saves.Records);
                Assert.Contains(text, Enumerable.Range(saved, begun - saved + 1).Select(sample.Text));
            }

            Assert.Empty(saves.Said);
            saved = begun;
            // Some records are a version behind now: bring all to the same.
            await Task.WhenAll(SampleRecord.All.Select(sample => sample.Save(saves.Records, saved)));
        }

        Directory.Delete(folder, recursive: true);
        return saved;
    }

    /// <summary>Returns the version that was being saved.</summary>
    private static async Task<int> SaveUntilKilled(string folder, int version, Random random)
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(SaveLoop).Assembly.Location, folder, $"{version}"])
        {
            RedirectStandardOutput = true,
        })!;
        // The first round tells that it runs and makes all files.
        for (var i = 0; i < 2; i++)
        {
            version = int.Parse((await game.StandardOutput.ReadLineAsync())!);
        }

        await Task.Delay(random.Next(20));
        game.Kill();
        while (await game.StandardOutput.ReadLineAsync() is { } line)
        {
            version = int.TryParse(line, out var begun) ? begun : version;
        }

        await game.WaitForExitAsync();
        return version;
    }
}
