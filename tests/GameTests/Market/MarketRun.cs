/*
 * Sets up the game's services over a folder of saves so that market tests can use them without a
 * scene. The constructor builds the runtime and the context, runs frames until saves and
 * configuration are loaded, and only then makes the wheel from them. Afterwards the caller moves
 * things on with Frame. The clock belongs to the caller and can be handed to a later run over the
 * same folder.
 */
using Engine;
using GoldenApples.App;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;
using GoldenApples.Market;
using GoldenApples.Save;
using GoldenApples.Services;

namespace GameTests.Market;

/// <summary>The game's services without any scene, over a folder of saves.</summary>
internal sealed class MarketRun : IDisposable
{
    private readonly Context _app;

    public MarketRun(string folder, TimeProvider? wall = null)
    {
        Runtime = new Runtime(new RuntimeOptions { DataFolder = folder, Wall = wall ?? TimeProvider.System });
        // Subscribed before the services exist, so that messages from building and loading are
        // kept too.
        Runtime.Log.Written += entry => Said.Add(entry.Message);
        using (Runtime.Enter())
        {
            _app = new Context(
                new PlatformInstaller(Runtime, GameVariant.Story, folder), new MurkwellProjectInstaller(),
                new Installer(bind => bind.Single<LollipopWheel>().As<IConfigHolder>()));
            _app.Initialize(Runtime);
        }

        Load();
        // Made by hand from resolved parts, so this class starts and disposes it itself. It needs
        // the saved record and the configuration, hence its place after Load.
        Wheel = new WheelOfFortuneModel(
            Get<SavedRecord<FortuneData>>(), Get<IConfigHolder>(), Get<Rewards>(), Get<IApplesProvider>(), Get<IAdvertisementHandler>(),
            Get<TimeHelper>(), Random.Shared, Get<DesignAnalytics>());
        Wheel.Initialize();
    }

    public Runtime Runtime { get; }

    public List<string> Said { get; } = [];

    public WheelOfFortuneModel Wheel { get; }

    public int Apples => Get<IApplesProvider>().GetGoldenApplesCount();

    public T Get<T>()
        where T : notnull => _app.Resolve<T>();

    /// <summary>
    /// Adds up the stacks: 3 and 5 of a type give 8, and none gives 0.
    /// </summary>
    public int Count(ItemType type) => Get<ItemsHolder>().GetItems(item => item.Type == type).Sum(item => item.Count);

    /// <summary>As a frame of the game.</summary>
    public void Frame()
    {
        // The writer's EndFrame comes last, so that it follows whatever the runtime and the
        // services changed in this frame.
        Runtime.Frame(0.02f);
        _app.Tick(Runtime);
        Get<ILocalDataWriter>().EndFrame();
    }

    public void Dispose()
    {
        // Taken down in the reverse order of building, since the wheel uses the context's services
        // and the context uses the runtime.
        Wheel.Dispose();
        _app.Dispose();
        Runtime.Dispose();
    }

    private void Load()
    {
        using (Runtime.Enter())
        {
            // The task is not awaited, because loading is followed by the polling below, which
            // keeps frames running meanwhile.
            _ = Get<DataHolderLoader>().LoadDataHolders();
        }

        Runtime.Until(() =>
        {
            // The condition does the work as well: each time it is asked, one frame passes.
            Frame();
            return Get<DataHolderLoader>().IsLoaded && Get<IConfigHolder>().IsInit && Get<IInventoryProvider>().IsInit;
        });
    }

    /// <summary>The game's configuration, but for a wheel with nothing on it but lollipops, which are easily counted.</summary>
    private sealed class LollipopWheel(IRemoteConfig remote, Assets assets, Log log, DeviceId id) : ConfigHolder(remote, assets, log, id)
    {
        public override T Load<T>(string textAsset)
        {
            var sector = new BundlesSettings { bundles = [new ItemData { id = "Lollipop", count = 1 }] };
            // Every sector is the same single lollipop, so a spin is worth exactly one wherever it
            // stops. The cast through object is needed because the compiler does not connect T
            // with the type just tested.
            return typeof(T) == typeof(WheelOfFortuneData)
                ? (T)(object)new WheelOfFortuneData { FortuneSectorsInfo = [.. Enumerable.Repeat(sector, WheelOfFortuneModel.CountFortuneSector)] }
                : base.Load<T>(textAsset);
        }
    }
}

/// <summary>Goes only where it is sent, back too.</summary>
internal sealed class LeapingClock(DateTimeOffset now) : TimeProvider
{
    private DateTimeOffset _now = now;

    /// <summary>
    /// Only the time of day is replaced. Timestamps and timers of the base class still follow the
    /// real clock.
    /// </summary>
    public override DateTimeOffset GetUtcNow() => _now;

    public void Pass(TimeSpan time) => _now += time;
}
