/*
 * Takes interstitial, rewarded and banner advertisements from loading to closing. Once the network
 * is ready, Initialize requests the two full-screen kinds; Request replaces the entry in _ads and
 * hooks up its events. The handlers set the flags that the show methods wait for, and closing an
 * advertisement requests the next one. The kinds share _adPlacement, so a report names the
 * placement asked for last, whichever kind it is about.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Services;

namespace GoldenApples.Advertising;

/// <summary>
/// Keeps one advertisement of each full-screen kind ready, waits for a late one only so long, and reports every event.
/// </summary>
public sealed class AdvernoManager(
    IAdvertisingNetwork network,
    AdvernoConfigs configs,
    InternetCheckerController internet,
    PremiumHolder premium,
    AchievementEvent achievements,
    AdsAnalytis reports,
    DesignAnalytics design,
    GlobalAsyncProcessor host,
    Runtime runtime) : IAdvertisementHandler, IInitializable, IDisposable
{
    private const float CancellationTime = 5;
    /// <summary>
    /// Measured on the real clock, whereas CancellationTime is measured on the game clock.
    /// </summary>
    private const float RewardedPatience = 4;
    private const string SdkName = "advernoe";

    private readonly Dictionary<AdType, Advertisement> _ads = [];
    /// <summary>
    /// Indexed by the number of the AdType, which must therefore stay within 0 to 2.
    /// </summary>
    private readonly int[] _shown = new int[3];
    private AdPlacement _adPlacement;
    private bool _isInitialized;
    private bool _isInterstitialShowing;
    /// <summary>
    /// Lets ShowInterstitialAsync stop waiting early; Request clears it for each new interstitial.
    /// </summary>
    private bool _hasInterstitialFailed;
    /// <summary>
    /// Stays true once set, so one rewarded failure is reported in the life of this object.
    /// </summary>
    private bool _hasRewardedFailureShown;
    /// <summary>
    /// RewardedState can be set from outside; this copy keeps who asked until the reward comes.
    /// </summary>
    private RewardedState _requester;
    private bool _isRewardReceived;

    public Signal OnRewardedCompleted { get; set; } = new();

    public Signal OnRewardedStartLoading { get; set; } = new();

    public Signal OnRewardedFinishLoading { get; set; } = new();

    public Signal OnInterstitialClosed { get; set; } = new();

    public RewardedState RewardedState { get; set; }

    /// <summary>
    /// True from an accepted request until the advertisement closes or the wait for it is given up.
    /// </summary>
    public bool IsRewardedBusy { get; private set; }

    public bool HasInterstitial => !premium.NoAds && _ads.TryGetValue(AdType.Interstitial, out var ad) && ad.IsLoaded;

    private bool CanLoad => internet.HasInternet && runtime.Input.HasFocus;

    public void Initialize() => InitializeAds();

    public void InitializeAds() => host.Run(async stop =>
    {
        network.PausesGame = true;
        // The network may call back before Initialize returns, as LocalAdvertising does; the wait
        // below then finds the flag already set.
        network.Initialize(() => _isInitialized = true);
        await runtime.Waits.Until(() => _isInitialized, stop);
        Request(AdType.Interstitial);
        Request(AdType.RewardedVideo);
    });

    public void ShowInterstitial(AdPlacement adPlacement) => _ = ShowInterstitialAsync(adPlacement, CancellationTime);

    /// <summary>
    /// Completes when the interstitial has closed or failed, or at once when there is none to show.
    /// </summary>
    public async Task ShowInterstitialAsync(AdPlacement adPlacement, float loadCancelationTime)
    {
        _adPlacement = adPlacement;
        if (!_isInitialized || premium.NoAds || !_ads.TryGetValue(AdType.Interstitial, out var ad))
        {
            return;
        }

        if (!ad.IsLoaded && CanLoad)
        {
            // The old advertisement is disposed of here, so the wait must look at the new one.
            ad = Request(AdType.Interstitial);
            // With the game clock at 20 and a limit of 5, waiting ends at 25 at the latest, or
            // sooner on success or failure.
            var end = runtime.Clock.Game + loadCancelationTime;
            await runtime.Waits.Until(() => ad.IsLoaded || _hasInterstitialFailed || runtime.Clock.Game >= end);
        }

        if (ad.IsLoaded)
        {
            // It may open a moment later.
            _isInterstitialShowing = true;
            ad.Show();
            // Ended by OnInterstitialClosing or OnInterstitialFailed, which both clear the flag.
            await runtime.Waits.Until(() => !_isInterstitialShowing);
        }
    }

    public void ShowRewarded(AdPlacement adPlacement, RewardedState rewardedType)
    {
        // Who asked first gets the reward of what is shown or waited for.
        if (IsRewardedBusy)
        {
            return;
        }

        (_adPlacement, RewardedState, _requester) = (adPlacement, rewardedType, rewardedType);
        // Leaves IsRewardedBusy false, so the player can ask again later.
        if (!_isInitialized || !_ads.TryGetValue(AdType.RewardedVideo, out var ad))
        {
            return;
        }

        if (ad.IsLoaded)
        {
            IsRewardedBusy = true;
            ad.Show();
        }
        else if (CanLoad)
        {
            // Set before the routine starts, so that a second request is turned away during the
            // wait too.
            IsRewardedBusy = true;
            host.Run(AwaitRewarded);
        }
    }

    public void ShowBanner(AdPlacement adPlacement)
    {
        if (premium.NoAds || !CanLoad)
        {
            return;
        }

        _adPlacement = adPlacement;
        // The first call only requests a banner; Show is called from the next one on.
        if (!_ads.TryGetValue(AdType.Banner, out var ad))
        {
            Request(AdType.Banner);
            return;
        }

        // Counted here and not on Opening, which for a banner means a click.
        Count(AdType.Banner);
        Report(AdAction.Show, AdType.Banner);
        ad.Show();
    }

    public void HideBanner() => _ads.GetValueOrDefault(AdType.Banner)?.Hide();

    public void Dispose()
    {
        foreach (var ad in _ads.Values)
        {
            ad.Dispose();
        }

        _ads.Clear();
    }

    private async Task AwaitRewarded(CancellationToken stop)
    {
        var ad = Request(AdType.RewardedVideo);
        OnRewardedStartLoading.Invoke();
        var end = runtime.Clock.Real + RewardedPatience;
        await runtime.Waits.Until(() => ad.IsLoaded || runtime.Clock.Real >= end, stop);
        OnRewardedFinishLoading.Invoke();
        // When patience runs out, the player may ask again. An advertisement that loads later
        // stays in _ads and is shown at the next request.
        IsRewardedBusy = ad.IsLoaded;
        if (ad.IsLoaded)
        {
            ad.Show();
        }
    }

    /// <summary>Begins to load an advertisement in place of the one there was.</summary>
    private Advertisement Request(AdType type)
    {
        // Disposing of the old one cuts its events, so a late callback can't change the flags of
        // its successor.
        if (_ads.Remove(type, out var old))
        {
            old.Dispose();
        }

        var ad = _ads[type] = network.Create(type, type switch
        {
            AdType.Interstitial => configs.InterstitialAdID,
            AdType.RewardedVideo => configs.RewardedAdID,
            _ => configs.BannerAdID,
        });
        switch (type)
        {
            case AdType.Interstitial:
                _hasInterstitialFailed = false;
                ad.FailedToLoad += OnInterstitialFailed;
                ad.Opening += OnInterstitialOpening;
                ad.Closed += OnInterstitialClosing;
                break;
            case AdType.RewardedVideo:
                ad.FailedToLoad += OnRewardedFailed;
                ad.Opening += () => CountAndReport(AdType.RewardedVideo);
                ad.UserEarnedReward += OnReward;
                ad.Closed += OnRewardedClosing;
                break;
            default:
                ad.FailedToLoad += _ => reports.AdsEventTemplate(AdAction.FailedShow, AdType.Banner, SdkName, _adPlacement, NoAdReason.Unknown);
                ad.Opening += () => Report(AdAction.Clicked, AdType.Banner);
                ad.Closed += () => Request(AdType.Banner);
                break;
        }

        // Comes last because an advertisement may fail inside Load, as LocalAdvertising's NoFill
        // does, and the handlers must hear of it.
        ad.Load();
        return ad;
    }

    private void OnInterstitialFailed(string why)
    {
        (_hasInterstitialFailed, _isInterstitialShowing) = (true, false);
        Report(AdAction.FailedShow, AdType.Interstitial);
    }

    private void OnInterstitialOpening()
    {
        _isInterstitialShowing = true;
        CountAndReport(AdType.Interstitial);
    }

    private void OnInterstitialClosing()
    {
        _isInterstitialShowing = false;
        Tell(OnInterstitialClosed);
        achievements.Publish(AchievementKeys.AdsWatched, true);
        // Disposes of the advertisement that has just closed, so it follows everything done on its
        // behalf.
        Request(AdType.Interstitial);
    }

    private void OnRewardedFailed(string why)
    {
        if (!_hasRewardedFailureShown)
        {
            _hasRewardedFailureShown = true;
            Report(AdAction.FailedShow, AdType.RewardedVideo);
        }
    }

    private void OnReward()
    {
        // One advertisement gives one reward, even if the network tells of it twice;
        // OnRewardedClosing resets this.
        if (_isRewardReceived)
        {
            return;
        }

        _isRewardReceived = true;
        // Listeners read from RewardedState what to hand out; it is valid only while they run and
        // Undefined afterwards.
        RewardedState = _requester;
        Tell(OnRewardedCompleted);
        RewardedState = RewardedState.Undefined;
        Report(AdAction.RewardReceived, AdType.RewardedVideo);
        design.DesignEvent(EventId.AdClimed, $"{SubEventId.Reward}");
        achievements.Publish(AchievementKeys.AdsWatched, true);
    }

    private void OnRewardedClosing()
    {
        // Closed without a reward means broken off, so the reward has to be told before the
        // closing.
        if (!_isRewardReceived)
        {
            design.DesignEvent(EventId.AdInterrapted, $"{SubEventId.Reward}");
        }

        (_isRewardReceived, IsRewardedBusy) = (false, false);
        Request(AdType.RewardedVideo);
    }

    /// <summary>One listener's fault takes nothing from the others.</summary>
    private void Tell(Signal signal)
    {
        // A signal without listeners gives an empty list, so null needs no check.
        foreach (var listener in Delegate.EnumerateInvocationList(signal.Listeners))
        {
            runtime.Guard(listener, static l => l());
        }
    }

    private void CountAndReport(AdType type)
    {
        Count(type);
        Report(AdAction.Show, type);
    }

    private void Count(AdType type)
    {
        var name = type switch
        {
            AdType.Interstitial => SubEventId.Interstitial,
            AdType.RewardedVideo => SubEventId.Reward,
            _ => SubEventId.Banner,
        };
        // After two interstitials and one rewarded video, the next interstitial sends 3 under its
        // own name and then 4 under Any. The increment must come before the sum.
        design.DesignEvent(EventId.AdCountSession, $"{name}", $"{++_shown[(int)type]}");
        design.DesignEvent(EventId.AdCountSession, $"{SubEventId.Any}", $"{_shown.Sum()}");
    }

    private void Report(AdAction action, AdType type) => reports.AdsEventTemplate(action, type, SdkName, _adPlacement);
}
