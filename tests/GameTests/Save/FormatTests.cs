/*
 * Checks what saved records look like on disk, and that they can be read again by another run,
 * after damage or with a changed identifier. A second SavesFixture on the same folder plays the
 * later run, as it shares the files but no objects with the first. Tests that need damage write
 * straight into the files, past the code under test. Said holds what was logged, so it shows
 * whether loading complained.
 */
using System.Text;
using Engine;
using GoldenApples.Config;
using GoldenApples.Save;
using GoldenApples.Settings;
using GoldenApples.World;

namespace GameTests.Save;

public sealed class FormatTests : IDisposable
{
    private readonly SavesFixture _saves = new();

    public void Dispose() => _saves.Dispose();

    [Fact]
    public async Task Every_record_comes_back_as_it_was_in_another_run()
    {
        foreach (var sample in SampleRecord.All)
        {
            await sample.Save(_saves.Records, 7);
        }

        // Nothing the first fixture keeps in memory can help here.
        using var later = new SavesFixture(_saves.Folder);
        foreach (var sample in SampleRecord.All)
        {
            Assert.Equal(sample.Text(7), await sample.Load(later.Records));
        }

        Assert.Empty(later.Said);
    }

    [Fact]
    public async Task Settings_are_plain_text_and_the_rest_is_enciphered()
    {
        await _saves.Records.Save(new SettingsData { sensitivity = 0.5f, sounds = false }, PathType.Persistent);
        // Fields that were not set are written too, with their defaults, after a byte order mark.
        Assert.Equal(
            "\uFEFF{\"sensitivity\":0.5,\"controlsUIOpacity\":1,\"mapUIOpacity\":1,\"pointerUIOpacity\":1,\"music\":true,\"sounds\":false,\"leftHanded\":false}",
            Encoding.UTF8.GetString(File.ReadAllBytes(_saves.PathOf("SettingsData.data"))));

        await _saves.Records.Save(new Level3ProgressData(), PathType.Persistent, "_ghost");
        var file = File.ReadAllBytes(_saves.PathOf("Level3ProgressData_ghost.data"));
        Assert.Equal("Velkorhaus Data\0", Encoding.ASCII.GetString(file, 0, 16));
        // {"isLianHintUsed":false,"isTabletTaken":false} has 46 bytes, so three blocks.
        Assert.Equal(16 + 48, file.Length);
    }

    [Fact]
    public void A_damaged_identifier_costs_no_saves()
    {
        var id = _saves.Get<DeviceId>().GetId();
        File.WriteAllText(Path.Combine(_saves.Folder, "Story", "DeviceId"), "rubbish");
        // A new object has to find the identifier again, with the preferences as the other source.
        Assert.Equal(id, new DeviceId(_saves.Get<StorageRoots>(), _saves.Get<Preferences>(), _saves.Get<Log>()).GetId());
    }

    [Fact]
    public async Task Of_two_identifiers_the_one_that_opens_the_saves_is_right()
    {
        var id = _saves.Get<DeviceId>().GetId();
        // Gives the identifiers something to be tried on: only the right one opens this record.
        await _saves.Records.Save(new LockData(), PathType.Persistent);
        // Differs in the first character only, so it has the right length and form and can't be
        // told apart by its looks.
        var wrong = (id[0] == 'a' ? 'b' : 'a') + id[1..];
        File.WriteAllText(Path.Combine(_saves.Folder, "Story", "DeviceId"), wrong);
        Assert.Equal(id, Again().GetId());
        // Now the other copy is the wrong one, so neither place wins merely by being asked first.
        _saves.Get<Preferences>().Set("DeviceId", wrong);
        Assert.Equal(id, Again().GetId());

        DeviceId Again() => new(_saves.Get<StorageRoots>(), _saves.Get<Preferences>(), _saves.Get<Log>());
    }

    [Fact]
    public async Task A_known_user_id_gets_a_key_of_its_own()
    {
        await _saves.Records.Save(new LockData(), PathType.Persistent, "_before");
        _saves.Get<DBHolder>().SetUserId("someone");
        await _saves.Records.Save(new LockData(), PathType.Persistent, "_after");
        // The last byte of the 16-byte head tells which key was used: 0 before the user was known,
        // 1 after.
        Assert.Equal(0, File.ReadAllBytes(_saves.PathOf("LockData_before.data"))[15]);
        Assert.Equal(1, File.ReadAllBytes(_saves.PathOf("LockData_after.data"))[15]);

        // The writes have to be on disk before another fixture reads the folder.
        await _saves.Get<ILocalDataWriter>().Flush();
        using var later = new SavesFixture(_saves.Folder);
        await later.Records.Load<LockData>(PathType.Persistent, "_after");
        // Nobody told this fixture the user; it learned the id in the run that loads the record.
        Assert.Equal("someone", later.Get<UserIdentity>().UserId);
    }

    [Theory]
    [InlineData("SettingsData", "")]
    [InlineData("SettingsData", "\uFEFF")]
    [InlineData("SettingsData", "null")]
    [InlineData("SettingsData", "{\"music\":tr")]
    [InlineData("LockData", "")]
    [InlineData("LockData", "Velkorhaus Data")]
    [InlineData("LockData", "Velkorhaus Data\0")]
    [InlineData("LockData", "Velkorhaus Data\0fifteen bytes..")]
    [InlineData("LockData", "Velkorhaus Data\u0001of a user nobody knows.....")]
    [InlineData("LockData", "Something else altogether")]
    public async Task A_damaged_file_is_set_aside(string name, string content)
    {
        // The cases for settings are an empty file, a lone byte order mark, null and text cut
        // short. Those for enciphered records are a missing or incomplete head, a head with
        // nothing after it, a body of 15 bytes that fills no block, and an unknown user.
        var bytes = Encoding.UTF8.GetBytes(content);
        // Nothing was saved yet, so the folder may not be there.
        Directory.CreateDirectory(_saves.PathOf(""));
        File.WriteAllBytes(_saves.PathOf(name + ".data"), bytes);
        await Assert.ThrowsAsync<InvalidDataException>(() => name == "LockData"
            ? _saves.Records.Load<LockData>(PathType.Persistent)
            : _saves.Records.Load<SettingsData>(PathType.Persistent));
        // The content is kept byte for byte under the new name, the old name is free again, and
        // exactly one warning was logged.
        Assert.Equal(bytes, File.ReadAllBytes(_saves.PathOf(name + ".data.damaged")));
        Assert.False(File.Exists(_saves.PathOf(name + ".data")));
        Assert.Equal(LogLevel.Warning, Assert.Single(_saves.Said).Level);
    }

    [Fact]
    public void A_record_over_another_changes_only_what_it_names()
    {
        var normal = new DifficultySettings { hintsNumber = 3, flyDroneSettings = FlyDroneSettings.Defaults, correctParseMarker = true };
        // The overlay reaches into nested records: flySpeed becomes 4 while distanceToDetect keeps
        // its default of 8. hintsNumber stays 3, and the unknown name is passed over.
        var hard = RecordJson.Overlay(normal, """{"speedMultiplicator":1.5,"flyDroneSettings":{"flySpeed":4},"unknown":1}""");
        Assert.Equal((1.5f, 3, 4f, 8f, true),
            (hard.speedMultiplicator, hard.hintsNumber, hard.flyDroneSettings.flySpeed, hard.flyDroneSettings.distanceToDetect, hard.IsValid));
    }
}
