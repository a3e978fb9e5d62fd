/*
 * Registers the loading view and the services that react to a lost connection or a loading
 * commercial.
 */
using GoldenApples.Composition;

namespace GoldenApples.Ui;

/// <summary>What shows the player in any scene how the game's services are.</summary>
public sealed class OnlineWindows : IInstaller
{
    public static IReadOnlyList<ScenarioViewPoolObject> Views => [new LoadingAdsView()];

    public void InstallBindings(Bindings bind)
    {
        bind.Instance(new NoInternetrestrictionElementData("RESTRICTION_MAP", "map"));
        bind.Instance(new NoInternetrestrictionElementData("RESTRICTION_RATING", "heart"));
        bind.Single<UIInternetResolver>();
        bind.Single<InternetCheckerUiLoader>();
        // Bound under its interface, because WindowHandlerWrapper takes guards and rules as
        // collections of IWindowGuard and IWindowQueueRule.
        bind.Single<OfflineGuard>().As<IWindowGuard>();
        bind.Single<OfflineDue>().As<IWindowQueueRule>();
        bind.Single<LoadingAdsOpener>();
    }
}
