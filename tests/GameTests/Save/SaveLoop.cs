namespace GameTests.Save;

/// <summary>Saves every record again and again, until the process is killed.</summary>
static class SaveLoop
{
    public static async Task Run(string folder, int version)
    {
        using var saves = new SavesFixture(folder);
        for (; ; version++)
        {
            Console.WriteLine(version);
            await Task.WhenAll(SampleRecord.All.Select(sample => sample.Save(saves.Records, version)));
        }
    }
}
