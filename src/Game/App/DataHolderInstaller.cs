/*
 * Binds the holders of saved data under the shared IDataHolder interface, so that they can be
 * handled as one list, and the DataHolderLoader beside them. Moving a line changes the load order,
 * so a holder that reads another must stay below it.
 */
using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Hud;
using GoldenApples.Save;
using GoldenApples.Services;
using GoldenApples.Settings;
using GoldenApples.World;

namespace GoldenApples.App;

/// <summary>The holders of all saved records, in the order in which they are loaded.</summary>
public sealed class DataHolderInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<ProtectedDataHolder>().As<IDataHolder>();
        bind.Single<ChapterDataProvider>().As<IDataHolder>();
        bind.Single<Level3ProgressDataHolder>().As<IDataHolder>();
        bind.Single<TaskJournalDataHolder>().As<IDataHolder>();
        bind.Single<SettingsHolder>().As<IDataHolder>();
        bind.Single<PremiumHolder>().As<IDataHolder>();
        bind.Single<LocalGamesService>().As<IDataHolder>().As<IGamesService>();
        bind.Single<DataHolderLoader>();
    }
}
