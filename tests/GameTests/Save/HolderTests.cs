/*
 * Checks the holders that keep settings, locks and the apple balance in memory over the saved
 * records. A holder is loaded with LoadAll before its values are trusted, and a fresh holder on
 * the same records plays the part of the next start. The tests damage, block or edit the files
 * between two holders, or let a save, a removal or a gain cross a load, and then compare what is
 * in memory with what is on disk.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Economy;
using GoldenApples.Save;
using GoldenApples.Settings;
using GoldenApples.World;

namespace GameTests.Save;

public sealed class HolderTests : IDisposable
{
    private readonly SavesFixture _saves = new();

    public void Dispose() => _saves.Dispose();

    /// <summary>
    /// Makes a new holder at each use, so two uses share only the files. Keep the result in a
    /// variable where the loaded state matters.
    /// </summary>
    private SettingsHolder Settings => new(_saves.Records);

    [Fact]
    public async Task Both_copies_are_written_and_each_can_stand_in_for_the_other()
    {
        await Settings.Save(new SettingsData { sensitivity = 0.5f });
        File.WriteAllText(_saves.PathOf("SettingsData.data"), "");
        var holder = Settings;
        await holder.LoadAll();
        Assert.Equal(0.5f, holder.Sensitivity);
        Assert.Equal([LogLevel.Warning], _saves.Said.Select(entry => entry.Level));

        // Only the second copy is emptied here. The first is still empty from above, as the load
        // did not rewrite it, so nothing readable is left and the default 0.36 comes with IsLost
        // set.
        File.WriteAllText(_saves.PathOf("SettingsData2.data"), "");
        holder = Settings;
        await holder.LoadAll();
        Assert.Equal((0.36f, true), (holder.Sensitivity, holder.IsLost));
    }

    [Fact]
    public async Task A_save_during_a_load_wins()
    {
        await Settings.Save(new SettingsData { sensitivity = 0.1f });
        var holder = Settings;
        var load = holder.LoadAll();
        // The load has been started but not awaited, so the save falls between its start and its
        // end. The 0.1 from the file must not replace the newer 0.2.
        _ = holder.Save(new SettingsData { sensitivity = 0.2f });
        await load;
        Assert.Equal(0.2f, holder.Sensitivity);

        var locks = new Locks(_saves);
        await locks.Write("_a", 1);
        load = locks.LoadAll();
        // The same race with a removal: the load must not bring index 1 back, so Read falls to the
        // empty default.
        locks.Remove("_a");
        await load;
        Assert.Empty(locks.Read("_a").locks);
    }

    [Fact]
    public async Task Files_that_cannot_be_read_now_are_neither_reset_nor_written_over()
    {
        await Settings.Save(new SettingsData { sensitivity = 0.5f });
        foreach (var name in new[] { "SettingsData.data", "SettingsData2.data" })
        {
            // Whoever runs the tests may be allowed to read anything, but nobody reads a link that leads to itself.
            File.Move(_saves.PathOf(name), _saves.PathOf(name + ".away"));
            File.CreateSymbolicLink(_saves.PathOf(name), _saves.PathOf(name));
        }

        var holder = Settings;
        await Assert.ThrowsAsync<IOException>(holder.LoadAll);
        Assert.False(holder.IsInit);
        // The move replaces the link itself. The second copy stays unreadable, so the same holder
        // must recover from its failed load with one good file.
        File.Move(_saves.PathOf("SettingsData.data.away"), _saves.PathOf("SettingsData.data"), overwrite: true);
        await holder.LoadAll();
        Assert.Equal(0.5f, holder.Sensitivity);
    }

    [Theory]
    [InlineData("{}", 0.36f, 1, true)]
    [InlineData("""{"sensitivity":"NaN","mapUIOpacity":1e30,"sounds":false}""", 0.36f, 1, false)]
    [InlineData("""{"sensitivity":0.5,"mapUIOpacity":0}""", 0.5f, 0, true)]
    public async Task Settings_changed_by_hand_stay_sensible(string text, float sensitivity, float map, bool sounds)
    {
        // Nothing has been saved yet, and WriteAllText makes no folder. With only the first copy
        // present and parsable, IsLost stays false. In the second row "NaN" gives the default 0.36
        // and 1e30 is brought down to 1, while sounds keeps its false.
        Directory.CreateDirectory(_saves.PathOf(""));
        File.WriteAllText(_saves.PathOf("SettingsData.data"), text);
        var holder = Settings;
        await holder.LoadAll();
        Assert.Equal((sensitivity, map, sounds, false), (holder.Sensitivity, holder.MapUIOpacity, holder.Sounds, holder.IsLost));
    }

    [Fact]
    public async Task Listeners_hear_every_load_and_late_ones_at_once()
    {
        var heard = new List<string>();
        var holder = Settings;
        void Early(IDataHolder _) => heard.Add("early");
        void Late(IDataHolder _) => heard.Add("late");
        holder.CallOnInit(Early);
        Assert.Empty(heard);
        await holder.LoadAll();
        // The holder is loaded by now, so Late is called within this line. The second load then
        // reaches Late alone, which makes early, late, late.
        holder.CallOnInit(Late);
        holder.Unregister(Early);
        await holder.LoadAll();
        Assert.Equal(["early", "late", "late"], heard);
    }

    [Fact]
    public async Task Copies_of_one_record_live_apart()
    {
        var locks = new Locks(_saves);
        await locks.LoadAll();
        await locks.Write("_a", 1);
        // Kept in memory only: this holder reads 2, but the next one finds no file and gets the
        // empty default.
        await locks.Write("_a_ghost", 2, saveToFile: false);
        Assert.Equal((1, 2), (locks.Read("_a").locks[0].index, locks.Read("_a_ghost").locks[0].index));
        Assert.Throws<InvalidOperationException>(() => locks.Read("_unlisted"));

        var later = new Locks(_saves);
        await later.LoadAll();
        Assert.Equal(1, later.Read("_a").locks[0].index);
        Assert.Empty(later.Read("_a_ghost").locks);
        later.Remove("_a");
        Assert.Empty(later.Read("_a").locks);
        Assert.False(_saves.Records.Exist<LockData>(PathType.Persistent, "_a"));
    }

    [Theory]
    [InlineData(3, -5, 0)]
    [InlineData(int.MaxValue, 5, int.MaxValue)]
    [InlineData(3, 0, 3)]
    public async Task The_balance_stays_within_its_bounds(int balance, int change, int expected)
    {
        var apples = new ProtectedDataHolder(_saves.Records, _saves.Get<Preferences>());
        await apples.LoadAll();
        apples.AddApples(balance);
        // The sum is clamped, not wrapped: 3 - 5 ends at 0, and int.MaxValue + 5 stays at
        // int.MaxValue.
        apples.AddApples(change);
        Assert.Equal(expected, apples.GetApples());
    }

    [Fact]
    public async Task An_old_balance_replaces_the_saved_one_once_and_early_gains_are_kept()
    {
        var preferences = _saves.Get<Preferences>();
        await _saves.Records.Save(new ProtectedData { apples = 7 }, PathType.Persistent);
        preferences.Set(Const.GOLDEN_APPLES, 40);
        var apples = new ProtectedDataHolder(_saves.Records, preferences);
        // Added before the load, so it has to be put on top of whatever the load finds: 40 from
        // the preferences plus 2 makes 42, and the saved 7 is dropped.
        apples.AddApples(2);
        await apples.LoadAll();
        Assert.Equal(42, apples.GetApples());
        await _saves.Get<ILocalDataWriter>().Flush();
        Assert.Equal(42, (await _saves.Records.Load<ProtectedData>(PathType.Persistent, "2")).apples);
        // The old entry goes in its own time after the balance is stored, hence the polling for up
        // to five seconds. The load after it must add neither the 40 nor the 2 again.
        Assert.True(SpinWait.SpinUntil(() => !preferences.Has(Const.GOLDEN_APPLES), 5000));
        await apples.LoadAll();
        Assert.Equal(42, apples.GetApples());
    }

    /// <summary>
    /// Opens the base class's load, save and delete to the tests for two listed postfixes. A
    /// postfix outside the list makes Read throw.
    /// </summary>
    private sealed class Locks(SavesFixture saves) : MultiStorageDataHolder<LockData>(saves.Records, new FilenameHashProvider())
    {
        public override IEnumerable<DataStorageInfo> GetDataStorageInfos() => [new() { postfix = "_a" }, new() { postfix = "_a_ghost" }];

        public LockData Read(string postfix) => Load(PathType.Persistent, postfix);

        public Task Write(string postfix, int index, bool saveToFile = true) =>
            Save(new LockData { locks = [new() { index = index }] }, PathType.Persistent, postfix, saveToFile);

        public void Remove(string postfix) => Delete(PathType.Persistent, postfix);

        /// <summary>
        /// What Read gives where nothing is stored or after a removal. The list must be empty and
        /// not null, because the tests look into it.
        /// </summary>
        protected override LockData CreateDefault() => new() { locks = [] };
    }
}
