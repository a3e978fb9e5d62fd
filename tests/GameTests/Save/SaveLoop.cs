namespace GameTests.Save;

/// <summary>Saves every record again and again, until the process is killed.</summary>
static class SaveLoop
{
    public static async Task Main(string[] args)
    {
        using var saves = new SavesFixture(args[0]);
        for (var version = int.Parse(args[1]); ; version++)
        {
            Console.WriteLine(version);
            await Task.WhenAll(SampleRecord.All.Select(sample => sample.Save(saves.Records, version)));
        }
    }
}
