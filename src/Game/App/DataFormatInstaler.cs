/*
 * Fills one table from record type to the format it is saved in, and binds the holder through
 * which the save code reads it. InstallBindings hands the table over and then adds a row per
 * record by way of BindFormatData. A new kind of saved record needs its row here. The format is
 * part of what is on disk, so changing it for a record also concerns saves that exist already.
 */
using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Enemies;
using GoldenApples.Hud;
using GoldenApples.Inventory;
using GoldenApples.Save;
using GoldenApples.Services;
using GoldenApples.Settings;
using GoldenApples.Skins;
using GoldenApples.Tasks;
using GoldenApples.World;
using static GoldenApples.Save.DataFormatType;

namespace GoldenApples.App;

/// <summary>Every record that can be saved, and how.</summary>
public sealed class DataFormatInstaler : IInstaller
{
    private readonly Dictionary<Type, DataFormatInfo> _formatInfos = [];

    public void InstallBindings(Bindings bind)
    {
        // What is passed is a reference to a dictionary that is still empty; the calls below fill
        // it before this method returns.
        bind.Single<DataFormatHolder>().As<IDataFormatHolder>().With<IReadOnlyDictionary<Type, DataFormatInfo>>(_formatInfos);
        BindFormatData<FortuneData>(ProtectedWithUserId);
        BindFormatData<ProtectedData>(ProtectedWithUserId);
        BindFormatData<SkinsData>(ProtectedWithUserId);
        BindFormatData<SkinboxesData>(ProtectedWithUserId);
        BindFormatData<MigrationStatuses>(ProtectedWithUserId);
        BindFormatData<DailyTasksData>(ProtectedWithUserId);
        BindFormatData<ChapterDataContainer>(ProtectedWithUserId);
        BindFormatData<AchievementsData>(ProtectedWithUserId);
        BindFormatData<QuillTvDto>(ProtectedWithUserId);
        BindFormatData<LockData>(ProtectedWithUserId);
        BindFormatData<SaveComponentData>(ProtectedWithUserId);
        BindFormatData<Level3ProgressData>(ProtectedWithUserId);
        BindFormatData<InventoryDto>(ProtectedWithUserId);
        BindFormatData<BatteriesSpawnStatuses>(ProtectedWithUserId);
        BindFormatData<TaskJournalData>(ProtectedWithUserId);
        BindFormatData<ShopViewedAds>(ProtectedWithUserId);
        BindFormatData<EnergyCellContainerDto>(ProtectedWithUserId);
        // This record and the next are tied to the device and not to the user, unlike the other
        // protected ones.
        BindFormatData<DBDto>(ProtectedWithDeviceId);
        BindFormatData<ActualTimeData>(ProtectedWithDeviceId);
        // Settings are the one record registered as plain Json.
        BindFormatData<SettingsData>(Json);
        BindFormatData<PremiumData>(ProtectedWithUserId);
        BindFormatData<PromocodesSaveData>(ProtectedWithUserId);
        BindFormatData<HouseSkinSaveData>(ProtectedWithUserId);
        BindFormatData<GameAchievements>(ProtectedWithUserId);
        bind.Single<UserIdentity>();
        bind.Eager<DBHolder>();
    }

    /// <summary>
    /// The key is the exact type T, so a derived record needs a row of its own. A second call for
    /// the same T replaces the first without an error.
    /// </summary>
    private void BindFormatData<T>(DataFormatType dataFormatType) => _formatInfos[typeof(T)] = new DataFormatInfo(dataFormatType);
}
