using GoldenApples.Composition;

namespace GoldenApples.Save;

public sealed class DataProtectionProviderInstaler : IInstaller
{
    public void InstallBindings(Bindings bind) => bind.Single<DataProtectionProvider>().As<IDataProtectionProvider>();
}

public sealed class DataProviderInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<LocalDataWriter>().As<IDataWriter>().As<ILocalDataWriter>();
        bind.Single<LocalDataProvider>().As<ILocalDataProvider>();
        bind.Single<JsonDataParser>().As<IDataParser>();
        bind.Single<CipherDataParser>().As<IDataParser>();
        bind.Single<DataFormatHolder>().As<IDataFormatHolder>();
        bind.Single<FilenameHashProvider>().As<IFilenameHashProvider>();
        bind.Single<UserIdentity>();
        bind.Eager<DBHolder>();
        bind.Single<DataHolderLoader>();
        bind.Single<MigrationStatusesDataHolder>();
    }
}

public static class SaveBindings
{
    /// <summary>
    /// Keeps a feature's record through all runs. One line in the installer of the feature's room:
    /// <code>
    /// bind.Saved&lt;SavedRecord&lt;FortuneData&gt;&gt;();   // a plain record: ask for the SavedRecord
    /// bind.Saved&lt;PremiumHolder&gt;();              // with a holder of its own, for whatever goes with it
    /// </code>
    /// </summary>
    public static Binding Saved<THolder>(this Bindings bind)
        where THolder : class, IDataHolder => bind.Single<THolder>().As<IDataHolder>();
}
