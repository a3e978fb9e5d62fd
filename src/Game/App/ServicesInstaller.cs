/*
 * Binds analytics, the internet check, time, sign-in, achievements and advertising. Several go
 * under an interface, so the class behind it can be exchanged in its line here without touching
 * those who ask for it.
 */
using GoldenApples.Advertising;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Save;
using GoldenApples.Services;

namespace GoldenApples.App;

/// <summary>What the game asks of the world outside, or of this machine in its place.</summary>
public sealed class ServicesInstaller : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<AnalyticsFile>().As<IAnalyticsService>();
        bind.Single<DesignAnalytics>();
        bind.Single<ProgressAnalytics>();
        bind.Single<ResourceAnalytics>();
        bind.Single<AdsAnalytis>();
        bind.Single<Analytics>();
        bind.Single<WebClient>();
        bind.Eager<InternetCheckerController>();
        bind.Eager<LocaleHolder>().As<ILocaleHolder>();
        bind.Eager<ActualTime>();
        bind.Single<TimeHelper>();
        bind.Eager<PlayDeckAuthenticate>().As<IAuthenticateUser>();
        bind.Single<GameService>();
        // Bound with Saved and not with Single, because this service also keeps a record of its
        // own.
        bind.Saved<LocalGamesService>().As<IGamesService>();
        bind.Event<AchievementEvent>();
        bind.Instance(new AdvernoConfigs("Interstitial", "Commercials", "Banner"));
        // The advertising network is answered by a local class; the manager and the handler below
        // are bound apart from it.
        bind.Single<LocalAdvertising>().As<IAdvertisingNetwork>();
        bind.Single<AdvertisementManger>();
        bind.Single<AdvernoManager>().As<IAdvertisementHandler>();
    }
}
