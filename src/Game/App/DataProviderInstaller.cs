/*
 * Binds the parts that carry a record to and from disk: data protection, the local writer and
 * reader, and the parsers.
 */
using GoldenApples.Composition;
using GoldenApples.Save;

namespace GoldenApples.App;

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
        // Both parsers go under IDataParser, so the interface alone doesn't say which one is
        // meant.
        bind.Single<JsonDataParser>().As<IDataParser>();
        bind.Single<CipherDataParser>().As<IDataParser>();
    }
}
