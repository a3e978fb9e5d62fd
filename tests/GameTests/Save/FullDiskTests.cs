/*
 * Puts a full disk under the record store and checks that a failed save costs neither the old
 * contents nor the new ones. Version 1 of each sample is stored, links to the full device then
 * take the place of the temporary files, and four saves of version 2 fail. A second fixture on the
 * same folder shows what the disk holds, while the first goes on to write what had to wait.
 */
using GoldenApples.Common;
using GoldenApples.Save;

namespace GameTests.Save;

public class FullDiskTests
{
    private const string FullDisk = "/dev/full";

    [FullDiskFact]
    public async Task A_full_disk_loses_nothing_and_is_told_once()
    {
        using var saves = new SavesFixture();
        foreach (var sample in SampleRecord.All)
        {
            await sample.Save(saves.Records, 1);
        }

        // New contents go to a file beside the old one first; whatever is written to this device finds it full.
        var temporary = SampleRecord.All.Select(sample => saves.PathOf(sample.Name + ".data.new")).ToArray();
        foreach (var path in temporary)
        {
            File.CreateSymbolicLink(path, FullDisk);
        }

        foreach (var sample in SampleRecord.All.Take(4))
        {
            var error = await Assert.ThrowsAsync<IOException>(() => sample.Save(saves.Records, 2));
            Assert.Contains("space", error.Message);
        }

        Assert.Equal(Notices.SaveFailed, saves.Get<Notices>().Take());
        Assert.Null(saves.Get<Notices>().Take());
        using (var later = new SavesFixture(saves.Folder))
        {
            foreach (var sample in SampleRecord.All)
            {
                Assert.Equal(sample.Text(1), await sample.Load(later.Records));
            }
        }

        // Deleting a link leaves the device alone. Save is not called again before the loads, so
        // version 2 has to come from what the failed calls left waiting.
        Array.ForEach(temporary, File.Delete);
        await saves.Get<ILocalDataWriter>().Flush();
        foreach (var sample in SampleRecord.All.Take(4))
        {
            Assert.Equal(sample.Text(2), await sample.Load(saves.Records));
        }

        foreach (var sample in SampleRecord.All)
        {
            await sample.Save(saves.Records, 3);
            Assert.Equal(sample.Text(3), await sample.Load(saves.Records));
        }
    }

    private sealed class FullDiskFactAttribute : FactAttribute
    {
        public FullDiskFactAttribute() => Skip = File.Exists(FullDisk) ? null : $"This system has no {FullDisk}";
    }
}
