/*
 * Brings copies of old saves through the real start of the game and checks that the result is
 * complete, also after damage, a failing step or a kill. NewFolder lays out the old files and
 * preferences, Start builds the app and runs the migration frame by frame, and CheckAll compares
 * the outcome with fixed values. For the kill test the same assembly runs as a child process that
 * enters Begin, and a second Start on its folder has to finish the work. The expected values
 * belong to the files in Save/OldSaves, so both must change together.
 */
using System.Diagnostics;
using Engine;
using GoldenApples.App;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Market;
using GoldenApples.Menu;
using GoldenApples.Save;
using GoldenApples.Skins;
using GoldenApples.Tasks;
using GoldenApples.World;
using Playtest;

namespace GameTests.Save;

/// <summary>A folder of saves from earlier versions is brought over whole, once, whatever happens on the way.</summary>
public sealed class MigrationTests : IDisposable
{
    private const int AtATime = 4;

    /// <summary>
    /// Shared out in whole numbers: the default 12 gives each of the 4 workers 3 kills, and a
    /// remainder would be dropped.
    /// </summary>
    private static readonly int Kills = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "12");

    /// <summary>
    /// The test class is created anew for each test and each row of data, so no test sees a folder
    /// that another has already migrated.
    /// </summary>
    private readonly string _folder = NewFolder();

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Everything_in_an_old_folder_is_there_and_stays_as_it_is_from_then_on()
    {
        using (var first = new Start(_folder))
        {
            CheckAll(first);
            Assert.Contains("Rubber Chicken", Assert.Single(first.Said, text => text.Contains("unknown")));
            // These two changes tell a second migration from none: a step that ran again would
            // bring back 250 apples of currency or the 7 apples in the inventory.
            first.Get<IApplesProvider>().ReduceGoldenApples(100, GoldenApples.Services.ResourceAnalytics.ItemType.Play, "test");
            // The spread hands over a copy of the ids, so the argument does not shrink while ids
            // are being removed.
            first.Get<ItemsHolder>().GetItemsByType(ItemType.Apple).ForEach(apple => apple.RemoveUid([.. apple.UId]));
        }

        Assert.Equal(0, OldFiles(_folder));
        using var second = new Start(_folder);
        // 250 brought over less the 100 spent before the restart.
        Assert.Equal(150, second.Get<IApplesProvider>().GetGoldenApplesCount());
        Assert.Equal(0, second.Count(ItemType.Apple));
        Assert.Equal(5, second.Count(ItemType.Battery));
        // A step for each, and no file of theirs that could run again.
        Assert.Equal(21, second.Get<MigrationStatusesDataHolder>().Data.statuses.Count(status => status.completed));
    }

    [Theory]
    [InlineData("protected_data.json", "")]
    [InlineData("Level1_locks.json", "{\"Locks\":")]
    [InlineData("saveAllInventoryItemsData.json", "rubbish")]
    [InlineData("AppData/Level3ProgressData.json", "[]")]
    public void A_damaged_old_save_is_set_aside_and_the_others_come(string file, string content)
    {
        var path = Path.Combine(_folder, "Story", file);
        File.WriteAllText(path, content);
        using var start = new Start(_folder);
        Assert.False(File.Exists(path));
        Assert.Equal(content, File.ReadAllText(path + ".damaged"));
        Assert.Equal(Notices.SavesDamaged, start.Get<Notices>().Take());
        // Level1.json is in none of the rows, so its progress must arrive whichever other file is
        // damaged.
        Assert.True(start.Get<ChapterDataProvider>().Load(Const.LEVEL_1, DifficultyMode.Normal).ChaptersData[0].isFinished);
        // The balance comes from protected_data.json alone. Damage there leaves 0, and damage
        // elsewhere leaves the full 250.
        Assert.Equal(file.StartsWith("protected") ? 0 : 250, start.Get<IApplesProvider>().GetGoldenApplesCount());
    }

    [Fact]
    public void Odd_entries_stop_no_start()
    {
        (string File, string Content)[] odd =
        [
            ("saveAllInventoryItemsData.json", """{"_slots":[null,{"CollectableNumber":3},{"_name":null},{"_name":"Battery","isCollectable":true,"CollectableNumber":2000000000}]}"""),
            ("protected_data.json", """{"Apples":2000000000,"BoughtSlotsNumber":2000000000}"""),
            ("skins.json", """{"Skins":[null,{"State":2},{"Id":"SKIN_COOK","State":99}]}"""),
            ("Level1.json", """{"ChaptersData":[null,{},{"ChapterName":"NightChapter","QuestsData":[null,{"QuestIndex":-5,"isDone":true}]}]}"""),
            ("Level1_locks.json", """{"Locks":[null,{}]}"""),
            ("Level2_saveComponent.json", """{"Locks":[null]}"""),
            ("achievements.json", """{"Container":[null,{},{"Key":"Nobody knows"}],"FreeRewards":-3}"""),
            ("daily_tasks.json", """{"GeneratedTime":"soon","Tasks":[null,{},{"Id":"DAILY_NEWS","Progress":1e30}]}"""),
            ("fortune.json", """{"Time":"never","Bundles":[99],"WinSectors":[null,77,-1]}"""),
        ];
        // All of these parse as JSON, so they get past the check for damage and reach the steps
        // with nulls, missing fields, unknown enum values and huge numbers. No value is compared;
        // the screens that show the data only have to open.
        using var play = new Play(new PlayOptions { Saves = odd.ToDictionary(one => $"Story/{one.File}", one => System.Text.Encoding.UTF8.GetBytes(one.Content)) });
        foreach (var step in (string[])["start", "wait 1", "click Tasks", "wait 1", "press Escape", "click Achievements", "wait 1", "press Escape", "click Play", "wait 1", "click Continue"])
        {
            play.Do(step);
            // Checked after each step, so that a complaint in the log points to the step that
            // caused it.
            play.CheckLog();
        }
    }

    [Fact]
    public void A_step_that_fails_for_no_reason_of_the_disk_sets_its_files_aside_and_the_others_come()
    {
        // The file has to exist, as it is what must be set aside when its step fails.
        var path = Path.Combine(_folder, "Story/hopeless.json");
        File.WriteAllText(path, "{}");
        using (var start = new Start(_folder, more: new Installer(bind => bind.Single<Hopeless>().As<IDataMigrate>())))
        {
            CheckAll(start);
            Assert.Equal(Notices.SavesDamaged, start.Get<Notices>().Take());
        }

        Assert.Equal((false, true), (File.Exists(path), File.Exists(path + ".damaged")));
    }

    [Fact]
    public void Steps_that_the_last_version_has_done_stay_done()
    {
        // Marks one step as done while its old file still lies in the folder. The balance
        // therefore stays 0, and the silver card shows that the other steps still ran.
        File.WriteAllText(Path.Combine(_folder, "Story/AppData/MigrationStatuses.json"), """{"statuses":[{"completed":true,"type":"ProtectedDataMigration1"}]}""");
        using var start = new Start(_folder);
        Assert.Equal(0, start.Get<IApplesProvider>().GetGoldenApplesCount());
        Assert.Equal(1, start.Count(ItemType.CardSilver));
    }

    [Fact]
    public async Task Nothing_is_lost_or_doubled_when_the_game_is_killed_on_the_way()
    {
        // Worker 0 takes kills 0, 4 and 8, worker 1 takes 1, 5 and 9, so each number comes up
        // once. KillAndStart blocks, hence a Task.Run for each worker.
        var onTheWay = await Task.WhenAll(Enumerable.Range(0, AtATime).Select(first => Task.Run(() =>
            Enumerable.Range(0, Kills / AtATime).Count(kill => KillAndStart(first + (kill * AtATime))))));
        // Guards against a test that proves nothing because the kills came too early or too late.
        // Of 12 kills, at least 5 must have hit a half-finished migration.
        Assert.True(onTheWay.Sum() > Kills / 3, $"only {onTheWay.Sum()} of {Kills} kills came on the way");
    }

    /// <summary>True if some of the old files were done with, and others not.</summary>
    private static bool KillAndStart(int kill)
    {
        var folder = NewFolder();
        using (var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(MigrationTests).Assembly.Location, nameof(MigrationTests), folder]) { RedirectStandardOutput = true })!)
        {
            // Blocks until the child has built its app and is about to migrate. A child that died
            // earlier gives null and fails here.
            Assert.Equal("ready", game.StandardOutput.ReadLine());
            // A little later each time.
            SpinWait.SpinUntil(() => OldFiles(folder) <= 20 - (kill % 20), TimeSpan.FromSeconds(30));
            // The child gets no chance to dispose or flush anything. If the wait above timed out
            // it is killed all the same, and the count below tells where it stood.
            game.Kill();
            game.WaitForExit();
        }

        // Counted before the next start, which takes away the rest.
        var left = OldFiles(folder);
        using (var start = new Start(folder))
        {
            CheckAll(start);
        }

        Directory.Delete(folder, recursive: true);
        return left is > 0 and < 20;
    }

    /// <summary>What the killed process does.</summary>
    internal static void Begin(string folder)
    {
        using var start = new Start(folder, () => Console.WriteLine("ready"));
        // Keeps the process from returning, which would dispose the start and close it in good
        // order. It ends only by being killed.
        Thread.Sleep(Timeout.Infinite);
    }

    /// <summary>
    /// Counts what is still to be migrated. Files set aside end in .damaged and do not match.
    /// </summary>
    private static int OldFiles(string folder) => Directory.GetFiles(Path.Combine(folder, "Story"), "*.json", SearchOption.AllDirectories).Length;

    /// <summary>
    /// Holds for an untouched migration, so call it before a test spends or removes anything.
    /// </summary>
    private static void CheckAll(Start start)
    {
        Assert.Equal((250, 10), (start.Get<IApplesProvider>().GetGoldenApplesCount(), start.Get<ProtectedDataHolder>().GetBoughtSlotsNumber()));

        var premium = start.Get<PremiumHolder>().Data;
        Assert.Equal(("123", "456", true), (premium.PremiumStartDate, premium.EndPremiumDate, premium.NoAds));
        // The premium entries move out of the preferences into the record, and the old NoAds entry
        // must not stay behind.
        Assert.False(start.Runtime.Preferences.Has("NoAds"));

        var wheel = start.Get<SavedRecord<FortuneData>>().Data;
        Assert.Equal((3600, 2, new DateTimeOffset(2029, 1, 2, 3, 4, 5, TimeSpan.Zero).ToUnixTimeMilliseconds()), (wheel.secondsLeft, wheel.winSectors.Single(), wheel.lastSpeedUpTime));
        var television = start.Get<QuillTvDataHolder>().Data;
        Assert.Equal((2, 86_400_000), (television.amountWatchedVideos, television.lastWatchedVideoAds));

        Assert.Equal([("SKIN_NEIGHBOUR", 1), ("SKIN_COOK", 2), ("SKIN_SAILOR", 0)], start.Get<SkinsDataHolder>().Data.skinContainers.Select(skin => (skin.id, (int)skin.state)));

        var daily = start.Get<DailyTasksDataHolder>().Data;
        Assert.Equal(("05/04/2029 18:00:00", 1), (daily.generatedTime, daily.bundlesId));
        Assert.Equal([("DAILY_NEWS", 1, false, 0.4f), ("DAILY_GO_WINDOW", 2, true, 1), ("DAILY_FIND_WEAPON", 3, false, 0)], daily.tasks.Select(task => (task.id, task.groupId, task.isRewardReceived, task.progress)));
        var achievements = start.Get<AchievementsDataHolder>().Data;
        // Single also fails if a second achievement has its reward marked as received.
        Assert.Equal(("NotesRead", 43, 1), (achievements.containers.Single(one => one.isRewardReceived).key, achievements.containers.Count, achievements.freeRewards));

        // Both difficulties of both levels, with different finished flags and lock names, so that
        // records swapped between modes or levels would show.
        foreach (var (level, mode, chapter, isFinished, ear) in ((string, DifficultyMode, string, bool, string)[])
            [
                (Const.LEVEL_1, DifficultyMode.Normal, "NightChapter", true, "silver lock"), (Const.LEVEL_1, DifficultyMode.Ghost, "NightChapter", false, "ghost lock"),
                (Const.LEVEL_2, DifficultyMode.Normal, "BasementChapter", false, "cellar lock"), (Const.LEVEL_2, DifficultyMode.Ghost, "BasementChapter", true, "ghost cellar"),
            ])
        {
            var progress = Assert.Single(start.Get<ChapterDataProvider>().Load(level, mode).ChaptersData);
            Assert.Equal((chapter, isFinished), (progress.ChapterName, progress.isFinished));
            Assert.Equal([true, true, false], progress.QuestsData.Select(quest => quest.isDone));
            // Two locks with the same description and index, the first open and the second locked,
            // so the order counts as well.
            Assert.Equal([(ear, 2, false), (ear, 2, true)], start.Get<LockDataProvider>().Load(level, mode).locks.Select(one => (one.lockDescription, one.index, one.isLocked)));
        }

        Assert.Equal(new SaveComponentLockContainer { index = 4, isLocked = true }, Assert.Single(start.Get<SaveComponentDataHolder>().Load(DifficultyMode.Normal).locks));
        Assert.Equal(new SaveComponentLockContainer { index = 5 }, Assert.Single(start.Get<SaveComponentDataHolder>().Load(DifficultyMode.Ghost).locks));
        Assert.True(start.Get<Level3ProgressDataHolder>() is { IsTabletTaken: true, IsLianHintUsed: false });

        // One bought battery makes the whole stack a bought one.
        (ItemType Type, int All, int Bought)[] things =
            [(ItemType.Apple, 7, 0), (ItemType.Battery, 5, 5), (ItemType.CardSilver, 1, 0), (ItemType.ElectronicCard, 1, 0), (ItemType.IceTrap, 3, 3), (ItemType.Gun, 1, 1)];
        Assert.Equal(things, things.Select(thing => (thing.Type, start.Count(thing.Type), start.Count(thing.Type, ItemAttribute.Bought))));
        // 7 + 5 + 1 + 1 + 3 + 1 = 18, so nothing beyond the things listed above has come into the
        // inventory.
        Assert.Equal(18, start.Get<IInventoryProvider>().GetItemsCount());
    }

    private static string NewFolder()
    {
        // The workers share one process id, so the Guid is what keeps their folders apart.
        var folder = Path.Combine(Path.GetTempPath(), $"old-{Environment.ProcessId}-{Guid.NewGuid():N}");
        var from = Path.Combine(AppContext.BaseDirectory, "Save/OldSaves");
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            // Keeps the subfolders, such as AppData, since the steps look for their files by
            // relative path.
            var to = Path.Combine(folder, "Story", Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            File.Copy(file, to);
        }

        // Preferences are written through a runtime of their own, flushed and closed on return,
        // before a Start opens the same folder.
        using var runtime = new Runtime(new RuntimeOptions { DataFolder = folder });
        runtime.Preferences.Set("NoAds", 1);
        runtime.Preferences.Set("PremiumStartDate", "123");
        runtime.Preferences.Set("EndPremiumDate", "456");
        runtime.Preferences.Flush();
        return folder;
    }

    /// <summary>
    /// A step whose failure has nothing to do with the disk, so trying again could not help.
    /// </summary>
    private sealed class Hopeless : IDataMigrate
    {
        public int Version => 1;

        /// <summary>
        /// Relative to the Story folder, with a leading slash.
        /// </summary>
        public IEnumerable<string> OldFiles => ["/hopeless.json"];

        /// <summary>
        /// Throws from the call itself and not through a failed task, so the caller has to guard
        /// the call as well as the await.
        /// </summary>
        public Task<bool> Migrate() => throw new KeyNotFoundException("Nobody has thought of this");

        public void DeleteObsoleteData()
        {
        }
    }

    /// <summary>The start of the game up to the menu, without any picture.</summary>
    private sealed class Start : IDisposable
    {
        private readonly Context _app;
        private readonly Context _scene;

        public Start(string folder, Action? begins = null, IInstaller? more = null)
        {
            Runtime = new Runtime(new RuntimeOptions { DataFolder = folder });
            // Subscribed before any context is built, so that messages from the installers and
            // from the migration are kept too.
            Runtime.Log.Written += entry => Said.Add(entry.Message);
            Task ready;
            using (Runtime.Enter())
            {
                _app = new Context(new PlatformInstaller(Runtime, GameVariant.Story, folder), new MurkwellProjectInstaller());
                _app.Initialize(Runtime);
                // The app is ready but no step has run yet. The kill test sends its "ready" from
                // here.
                begins?.Invoke();
                _scene = _app.Child(new DataMigrationInstaller(), new Installer(bind => bind.Single<StartUp>()), more ?? new Installer(static _ => { }));
                ready = _scene.Resolve<StartUp>().Run(CancellationToken.None);
            }

            // Nothing moves on by itself, so frames are stepped until the start has ended and the
            // inventory has loaded.
            Runtime.Until(() =>
            {
                Frame();
                return ready.IsCompleted && Get<IInventoryProvider>().IsInit;
            });
            // IsCompleted is also true for a task that failed. This throws its exception here
            // instead of letting the checks run on a broken start.
            ready.GetAwaiter().GetResult();
            Frame();
        }

        public Runtime Runtime { get; }

        public List<string> Said { get; } = [];

        /// <summary>
        /// Looks in the app's context and not in the scene's child, where StartUp and the migration
        /// steps are bound.
        /// </summary>
        public T Get<T>()
            where T : notnull => _app.Resolve<T>();

        /// <summary>
        /// Adds up the sizes of the stacks, so one stack of five batteries counts as 5. The default
        /// None has to match all items for the totals to come out.
        /// </summary>
        public int Count(ItemType type, ItemAttribute attribute = ItemAttribute.None) =>
            Get<ItemsHolder>().GetItems(item => item.Type == type && item.HasAttribute(attribute)).Sum(item => item.Count);

        public void Dispose()
        {
            // From the inside out: the scene's context is a child of the app's, and both run on
            // the runtime.
            _scene.Dispose();
            _app.Dispose();
            Runtime.Dispose();
        }

        private void Frame()
        {
            Runtime.Frame(0.02f);
            _app.Tick(Runtime);
            // Comes last, after the runtime and the app have had their turn to ask for saves in
            // this frame.
            Get<ILocalDataWriter>().EndFrame();
        }
    }
}
