/*
 * Registers the old saves, the handler that runs the migrations, and the steps themselves.
 * StartInstaller installs it, and StartUp calls the handler before and after the saves are loaded.
 * The sequence of the bindings carries meaning, so a new step belongs behind those of its version
 * whose results it needs.
 */
using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Market;
using GoldenApples.Save;
using GoldenApples.Skins;
using GoldenApples.Tasks;
using GoldenApples.World;

namespace GoldenApples.Menu;

/// <summary>Every step that brings old saves over, in the order in which those of one version run.</summary>
public sealed class DataMigrationInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<OldSaves>();
        bind.Single<DataMigrationHandler>();
        Bind<FortuneDataMigration1>();
        Bind<FortuneDataMigration2>();
        Bind<SkinsDataMigration1>();
        Bind<SkinsDataMigration2>();
        Bind<DailyTasksDataMigration1>();
        Bind<DailyTasksDataMigration2>();
        Bind<LockDataMigration1>();
        Bind<LockDataMigration2>();
        Bind<SaveComponentDataMigration1>();
        Bind<QuillTvDtoMigration1>();
        Bind<QuillTvDtoMigration2>();
        Bind<AchievementsMigration1>();
        Bind<AchievementsMigration2>();
        Bind<ProtectedDataMigration1>();
        Bind<ProtectedDataMigration2>();
        Bind<ChapterDataMigration1>();
        Bind<ChapterDataMigration2>();
        Bind<InventoryDataMigration1>();
        Bind<InventoryDataMigration2>();
        Bind<Level3ProgressDataMigration1>();
        Bind<PremiumDataMigration1>();

        // Offers each step under the one interface, so that the steps can be had together without
        // naming their types. The constraint turns a type that isn't a migration into a compile
        // error.
        void Bind<T>()
            where T : class, IDataMigrate => bind.Single<T>().As<IDataMigrate>();
    }
}
