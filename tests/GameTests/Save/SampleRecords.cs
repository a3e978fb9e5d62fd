/*
 * Supplies one sample for each listed record type, with a factory that turns a version number into
 * a filled record. Save hands the factory's result to the provider, Load reads the stored record
 * back as JSON text, and Text gives the JSON that the same version should have. A caller can
 * therefore walk the list, save a version and compare strings without knowing the record types.
 * SaveLoop uses the list that way to write all samples of a version side by side.
 */
using System.Numerics;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Hud;
using GoldenApples.Inventory;
using GoldenApples.Market;
using GoldenApples.Save;
using GoldenApples.Services;
using GoldenApples.Settings;
using GoldenApples.Skins;
using GoldenApples.Tasks;
using GoldenApples.World;

namespace GameTests.Save;

/// <summary>Every kind of record that the game saves, filled so that a number tells which version it is.</summary>
internal abstract record SampleRecord
{
    /// <summary>
    /// The factory runs anew for each save, so two saves share no record object. Quotes,
    /// backslashes, Cyrillic and Chinese letters, 1f / 3, 1e-7f and long.MaxValue test escaping and
    /// exact numbers, and the lists of 40 make longer records. Two samples tell less than the
    /// version: Level3ProgressData knows only odd from even (3 gives true, 4 gives false), and
    /// DBDto is the same for every n.
    /// </summary>
    public static readonly SampleRecord[] All =
    [
        new Of<FortuneData>(n => new() { secondsLeft = n, bundles = [n, 2], winSectors = [n], lastSpeedUpTime = long.MaxValue }),
        new Of<ProtectedData>(n => new() { apples = n, boughtSlotsNumber = 10 }),
        new Of<SkinsData>(n => new() { skinContainers = [new() { id = "ayakashi", state = SkinState.SELECTED }], skinboxesNeedToOpen = n }),
        new Of<SkinboxesData>(n => new() { wereBoughtPreviously = true, totalDrops = new() { tier2 = n } }),
        new Of<MigrationStatuses>(n => new() { statuses = [new() { completed = true, type = $"Step{n}" }] }),
        new Of<DailyTasksData>(n => new() { tasks = [new() { id = "key", groupId = n, progress = 1f / 3 }] }),
        new Of<ChapterDataContainer>(n => new() { ChaptersData = [.. Enumerable.Range(0, 40).Select(_ => Chapter(n))] }),
        new Of<AchievementsData>(n => new() { containers = [new() { key = "Box\"es\\" }], freeRewards = n }),
        new Of<QuillTvDto>(n => new() { amountWatchedVideos = n }),
        new Of<LockData>(n => new() { locks = [new() { lockDescription = "Ворота 門", index = n, isLocked = true }] }),
        new Of<SaveComponentData>(n => new() { locks = [new() { index = n }] }),
        new Of<Level3ProgressData>(n => new() { isTabletTaken = n % 2 == 1 }),
        new Of<InventoryDto>(n => new() { items = [.. Enumerable.Range(0, 40).Select(i => Item(n, i))] }),
        new Of<BatteriesSpawnStatuses>(n => new() { statuses = [new() { uid = "a", position = new Vector3(n, -0.5f, 1e-7f) }] }),
        new Of<TaskJournalData>(n => new() { LastAdsHint = n.ToString() }),
        new Of<ShopViewedAds>(n => new() { Items = [new() { ShopItemId = $"{n}" }] }),
        new Of<EnergyCellContainerDto>(n => new() { EnergyCellsDto = [new() { uid = $"{n}", IsCollected = true }] }),
        new Of<DBDto>(n => new() { userId = "" }),
        new Of<ActualTimeData>(n => new() { offsetUnixTime = n }),
        new Of<SettingsData>(n => new() { sensitivity = n + 0.36f, music = true }),
        new Of<PremiumData>(n => new() { EndPremiumDate = $"{n}", NoAds = true }),
        new Of<PromocodesSaveData>(n => new() { SaveData = [new() { promocode = $"{n}" }] }),
        new Of<HouseSkinSaveData>(n => new() { equippedSkinId = $"{n}", boughSkinId = ["SKIN_DEFAULT"] }),
    ];

    public abstract string Name { get; }

    /// <summary>
    /// Completes when the provider's save does, so saves of different samples may be started
    /// together and awaited as one.
    /// </summary>
    public abstract Task Save(ILocalDataProvider records, int version);

    /// <summary>The stored record's text, which tells its version and every field.</summary>
    public abstract Task<string> Load(ILocalDataProvider records);

    /// <summary>
    /// Goes through the same RecordJson.Write as Load, which is what makes the two texts
    /// comparable.
    /// </summary>
    public abstract string Text(int version);

    private static ChapterData Chapter(int n) =>
        new() { ChapterName = "NightChapter", time = n, QuestsData = [new() { QuestIndex = 1, isDone = true }] };

    /// <summary>
    /// The version is in uid, while i sets the column, so the 40 items of a record lie at x = 0 to
    /// 39 and differ from each other. addData is JSON within a string, whose quotes must survive
    /// being written as JSON again.
    /// </summary>
    private static ItemContainer Item(int n, int i) => new()
    {
        type = ItemType.AlienParcel,
        coord = new() { x = i, y = (int)InventoryType.Chest },
        attributes = ItemAttribute.Bought | ItemAttribute.Unique,
        addData = "{\"receiver\":2}",
        uid = [$"{n}"],
    };

    /// <summary>
    /// Holds on to T, which the provider's generic Save and Load need, so that the list can mix
    /// record types.
    /// </summary>
    private sealed record Of<T>(Func<int, T> Make) : SampleRecord
    {
        public override string Name => typeof(T).Name;

        public override Task Save(ILocalDataProvider records, int version) => records.Save(Make(version), PathType.Persistent);

        public override async Task<string> Load(ILocalDataProvider records) =>
            RecordJson.Write(await records.Load<T>(PathType.Persistent));

        public override string Text(int version) => RecordJson.Write(Make(version));
    }
}
