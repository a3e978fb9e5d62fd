/*
 * Checks that preferences, the log and groups of files come through damage, locked files and
 * sudden ends. Each test works in its own temporary folder, which Dispose removes, and _said
 * gathers what the log reports. Many tests leave the disk as a killed program would, then open or
 * finish it anew and look at what is there. Two names matter for this: a file being written has
 * the ending .new, and unfinished.json lists the files of a group that have yet to take their
 * places.
 */
using System.Text;
using Engine;

namespace EngineTests;

public sealed class StorageTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("storage").FullName;
    private readonly Log _log = new();
    private readonly List<string> _said = [];

    public StorageTests() => _log.Written += entry => _said.Add(entry.Message);

    /// <summary>
    /// The runtime uses the same name inside its data folder, so a test can read back what the
    /// runtime has saved.
    /// </summary>
    private string FilePath => Path.Combine(_folder, "preferences.json");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Preferences_outlive_a_run_damage_and_a_file_that_others_hold()
    {
        var first = new Preferences(FilePath, _log);
        first.Set("Volume", 0.5f);
        first.Set("Level", 3);
        first.Flush();
        var kept = File.ReadAllBytes(FilePath);

        // Nobody else can open the file meanwhile. Preferences that couldn't read it must not
        // write either, or Level 1 would replace everything kept; the trouble is reported just
        // once.
        using (new FileStream(FilePath, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            var blind = new Preferences(FilePath, _log);
            Assert.False(blind.Has("Level"));
            blind.Set("Level", 1);
            blind.Flush();
            Assert.Single(_said);
        }

        Assert.Equal(kept, File.ReadAllBytes(FilePath));
        var second = new Preferences(FilePath, _log);
        Assert.Equal((0.5f, 3), (second.GetFloat("Volume"), second.GetInt("Level")));

        // Values of the wrong kind: null and a number that is none give the default, while the
        // text "7" is still read as 7.
        File.WriteAllText(FilePath, """{ "Language": null, "Volume": "NaN", "Level": "7" }""");
        var odd = new Preferences(FilePath, _log);
        Assert.Equal(("English", 0.7f, 7), (odd.GetString("Language", "English"), odd.GetFloat("Volume", 0.7f), odd.GetInt("Level")));

        File.WriteAllText(FilePath, "{ \"Level\": ");
        Assert.False(new Preferences(FilePath, _log).Has("Level"));
        // The unreadable file is kept under another name. Its message is the second one, after
        // that of the locked file; the odd values caused none.
        Assert.True(File.Exists(FilePath + ".damaged"));
        Assert.Equal(2, _said.Count);
    }

    [Fact]
    public void Preferences_that_find_no_room_are_written_when_there_is_some()
    {
        // A folder in the place of the temporary file makes the writing fail.
        Directory.CreateDirectory(FilePath + ".new");
        var preferences = new Preferences(FilePath, _log);
        preferences.Set("Level", 3);
        preferences.Flush();
        Assert.Single(_said);
        Directory.Delete(FilePath + ".new");
        // Nothing was set since the failure, so the change must have stayed pending.
        preferences.Flush();
        Assert.Equal(3, new Preferences(FilePath, _log).GetInt("Level"));
    }

    [Fact]
    public void A_preference_is_on_the_disk_soon_after_its_change()
    {
        // Never disposed: as if the program had been killed.
        var runtime = new Runtime(new RuntimeOptions { DataFolder = _folder });
        runtime.Preferences.Set("Language", "Italian");
        runtime.Frame(0.02f);
        runtime.Preferences.Set("Language", "French");
        // Saving goes on while frames run, without Flush or Dispose. A fresh Preferences reads the
        // disk each time, and ten seconds is the limit, not the expected time.
        Assert.True(SpinWait.SpinUntil(
            () =>
            {
                runtime.Frame(0.02f);
                return new Preferences(FilePath, _log).GetString("Language") == "French";
            },
            TimeSpan.FromSeconds(10)));
        // Writes what may still be pending before Dispose deletes the folder.
        runtime.Preferences.Flush();
    }

    [Fact]
    public void A_log_that_cant_be_written_stops_nothing()
    {
        var closed = new StringWriter();
        // Writing to a disposed StringWriter throws; the log has to swallow that and still tell
        // its listeners.
        closed.Dispose();
        var log = new Log(closed);
        log.Written += entry => _said.Add(entry.Message);
        log.Info("Hello");
        log.Exception(new IOException("disk full"));
        Assert.Equal(2, _said.Count);
    }

    [Fact]
    public void Files_of_a_group_are_all_old_or_all_new()
    {
        Put("apples", "30");
        Put("old", "x");
        // A name can lead into a subfolder that doesn't exist yet, and null removes the file.
        FileGroup.Replace(_folder, new Dictionary<string, byte[]?> { ["apples"] = "20"u8.ToArray(), ["goods/trap"] = "1"u8.ToArray(), ["old"] = null });
        Assert.Equal(("20", "1", false), (Get("apples"), Get("goods/trap"), File.Exists(Path.Combine(_folder, "old"))));

        // Killed before all was ready: nothing counts.
        Put("apples.new", "half");
        // Without unfinished.json the group was never complete, so apples.new is not taken over.
        FileGroup.Finish(_folder);
        Assert.Equal("20", Get("apples"));

        // Killed in the middle of taking their places, with a list that somebody has meddled with.
        Put("apples.new", "10");
        // goods/trap has no .new file any more, as if it had been moved before the end came, and
        // keeps its content. The name that leads out of the folder is ignored.
        Put("unfinished.json", """{ "apples": true, "goods/trap": true, "../outside": false }""");
        var outside = Path.Combine(Path.GetDirectoryName(_folder)!, "outside");
        File.WriteAllText(outside, "");
        FileGroup.Finish(_folder);
        Assert.Equal(("10", "1", true), (Get("apples"), Get("goods/trap"), File.Exists(outside)));
        File.Delete(outside);
        Assert.False(File.Exists(Path.Combine(_folder, "unfinished.json")));

        void Put(string name, string text) => File.WriteAllText(Path.Combine(_folder, name), text);
        string Get(string name) => File.ReadAllText(Path.Combine(_folder, name));
    }

    [Theory]
    [InlineData("")]
    [InlineData("\0\0\0\0")]
    [InlineData("null")]
    [InlineData("[1]")]
    [InlineData("{ \"apples\": tr")]
    [InlineData("{ \"apples\": null }")]
    [InlineData("{ \"\u00ff\": true }")]
    [InlineData("""{ "../outside": false, "": true, "a\u0000b": false }""")]
    public void A_list_that_makes_no_sense_stops_no_group(string list)
    {
        // The group lives one level down, so "../outside" still falls into the folder that Dispose
        // removes.
        var (folder, outside) = (Directory.CreateDirectory(Path.Combine(_folder, "saves")).FullName, Path.Combine(_folder, "outside"));
        File.WriteAllText(outside, "");
        File.WriteAllText(Path.Combine(folder, "unfinished.json"), list, Encoding.Latin1);
        FileGroup.Finish(folder);
        Assert.Empty(Directory.GetFiles(folder));

        File.WriteAllText(Path.Combine(folder, "unfinished.json"), list, Encoding.Latin1);
        // A senseless list left in place must not hinder the next group either; afterwards apples
        // is the only file.
        FileGroup.Replace(folder, new Dictionary<string, byte[]?> { ["apples"] = "20"u8.ToArray() });
        Assert.Equal("20", File.ReadAllText(Assert.Single(Directory.GetFiles(folder))));
        // A name outside the folder is refused when the caller gives it, while in a list found on
        // the disk it is only passed over.
        Assert.Throws<ArgumentException>(() => FileGroup.Replace(folder, new Dictionary<string, byte[]?> { ["../outside"] = null }));
        Assert.True(File.Exists(outside));
    }

    [Fact]
    public void What_cant_take_its_place_for_a_while_does_so_later()
    {
        FileGroup.Replace(_folder, Group("old"));
        // Nothing can be moved there as long as it is a folder with something in it.
        var (place, held) = (Path.Combine(_folder, "b"), Path.Combine(_folder, "b/held"));
        File.Delete(place);
        Directory.CreateDirectory(held);
        // Frees the place after a tenth of a second, while Replace is still trying.
        var scanner = new Thread(() =>
        {
            Thread.Sleep(100);
            Directory.Delete(place, recursive: true);
        });
        scanner.Start();
        FileGroup.Replace(_folder, Group("new"));
        scanner.Join();
        Assert.Equal("new new new", Read());

        File.Delete(place);
        Directory.CreateDirectory(held);
        // Nobody frees the place this time, so Replace gives up, but what it has prepared stays on
        // the disk.
        Assert.ThrowsAny<Exception>(() => FileGroup.Replace(_folder, Group("newer")));
        // A later group must not lose the earlier one: a gets the newest text, while b and c still
        // get theirs once the place is free.
        FileGroup.Replace(_folder, new Dictionary<string, byte[]?> { ["a"] = "newest"u8.ToArray() });
        Directory.Delete(place, recursive: true);
        FileGroup.Finish(_folder);
        Assert.Equal("newest newer newer", Read());
        // Only a, b and c: no .new file and no list is left.
        Assert.Equal(3, Directory.GetFiles(_folder).Length);

        static Dictionary<string, byte[]?> Group(string text) => new() { ["a"] = Bytes(text), ["b"] = Bytes(text), ["c"] = Bytes(text) };
        static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text);
        string Read() => string.Join(' ', "abc".Select(name => File.ReadAllText(Path.Combine(_folder, $"{name}"))));
    }

    [Fact]
    public void A_folder_belongs_to_one_run_at_a_time()
    {
        Assert.True(Folders.TryClaim(_folder, out var first));
        // The claim holds even against the same process, until the first one is disposed.
        Assert.False(Folders.TryClaim(_folder, out _));
        first!.Dispose();
        Assert.True(Folders.TryClaim(_folder, out var second));
        second!.Dispose();
    }

    [Fact]
    public void A_file_is_replaced_while_others_look_at_it()
    {
        Folders.WriteWhole(FilePath, "old"u8);
        File.WriteAllText(FilePath + ".new", "left behind");
        // A reader that lets others write and delete, as a scanner would, holds the leftover
        // temporary file open.
        using var scanner = new FileStream(FilePath + ".new", FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        Folders.WriteWhole(FilePath, "new"u8);
        Assert.Equal("new", File.ReadAllText(FilePath));
    }
}
