/*
 * Drives the game's advertising handler inside a real application context, with a network in which
 * nothing loads, pays or closes until the test says so. The constructor builds the context and
 * writes the handler's events into one list, in order. Tests ask through the handler, answer
 * through the fake Ad of that type, and let time go by with Pass. What was reported is read back
 * from the analytics file.
 */
using Engine;
using GoldenApples.Advertising;
using GoldenApples.App;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Economy;
using GoldenApples.Services;

namespace GameTests.Online;

/// <summary>The advertising service between the features that ask and a network that delivers what the test says.</summary>
public sealed class AdvertisingTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("ads").FullName;
    private readonly Runtime _runtime;
    private readonly Context _app;
    private readonly Network _network = new();
    private readonly List<string> _told = [];

    /// <summary>
    /// The context is built while the runtime is entered, and the fake network is bound beside the
    /// game's own installers.
    /// </summary>
    public AdvertisingTests()
    {
        _runtime = new Runtime(new RuntimeOptions { DataFolder = _folder });
        using (_runtime.Enter())
        {
            _app = new Context(new PlatformInstaller(_runtime, GameVariant.Story, _folder), new MurkwellProjectInstaller(), new NetworkInstaller(_network));
            _app.Initialize(_runtime);
        }

        Ads.OnRewardedStartLoading += () => _told.Add("loading");
        Ads.OnRewardedFinishLoading += () => _told.Add("loaded");
        // Notes the state at the moment of payment, so the test sees for whom it was paid, even
        // though the state is cleared afterwards.
        Ads.OnRewardedCompleted += () => _told.Add($"paid {Ads.RewardedState}");
        Ads.OnInterstitialClosed += () => _told.Add("closed");
        // The rewarded and interstitial ads must exist after these frames, because tests look them
        // up in the network straight away.
        Pass(0.1f);
    }

    private IAdvertisementHandler Ads => _app.Resolve<IAdvertisementHandler>();

    /// <summary>
    /// The context goes before the runtime it was built on, and the folder last, when nothing works
    /// in it any more.
    /// </summary>
    public void Dispose()
    {
        _app.Dispose();
        _runtime.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// The hint asks first and its ad is on screen. Neither the shop's request nor the changed
    /// state may take over the payment, and the second Reward must not pay again.
    /// </summary>
    [Fact]
    public void A_finished_one_pays_who_asked_for_it_once_whatever_else_was_asked_for()
    {
        _network[AdType.RewardedVideo].Deliver();
        Ads.ShowRewarded(AdPlacement.quest_hint, RewardedState.Hint);
        Ads.ShowRewarded(AdPlacement.free_apples, RewardedState.Shop);
        Ads.RewardedState = RewardedState.Daily;
        // Kept in a local, because a newly created ad replaces this one in the network.
        var ad = _network[AdType.RewardedVideo];
        Assert.Equal(1, ad.Shown);
        ad.Reward();
        ad.Reward();
        ad.End();
        Assert.Equal(["paid Hint"], _told);
        Assert.Equal(RewardedState.Undefined, Ads.RewardedState);

        _network[AdType.RewardedVideo].Deliver();
        Ads.ShowRewarded(AdPlacement.free_apples, RewardedState.Shop);
        // Closed without a Reward, so nothing more is told and it is reported as interrupted.
        _network[AdType.RewardedVideo].End();
        Assert.Single(_told);
        var reports = Reports();
        Assert.Contains(reports, r => r.EndsWith("AdClimed:Reward"));
        Assert.Contains(reports, r => r.EndsWith("AdInterrapted:Reward"));
        Assert.Contains(reports, r => r.EndsWith("RewardReceived:RewardedVideo:advernoe:quest_hint"));
        // Both the paid and the interrupted ad count for the session, which makes 2.
        Assert.EndsWith("AdCountSession:Any:2", reports.Last(r => r.Contains("Any")));
    }

    [Fact]
    public void A_late_one_is_waited_for_four_seconds_even_in_a_pause()
    {
        // The game's clock stands still through the whole test, so the waiting has to run on real
        // time.
        _runtime.Clock.Scale = 0;
        Ads.ShowRewarded(AdPlacement.ghost_mode, RewardedState.GhostMode);
        Pass(1);
        _network[AdType.RewardedVideo].Deliver();
        Pass(0.1f);
        Assert.Equal(1, _network[AdType.RewardedVideo].Shown);
        _network[AdType.RewardedVideo].End();

        Ads.ShowRewarded(AdPlacement.ghost_mode, RewardedState.GhostMode);
        _network[AdType.RewardedVideo].Refuse();
        // A refusal doesn't end the wait: after 3.5 seconds the second "loaded" is still missing,
        // and 0.7 more, 4.2 in all, go past the limit.
        Pass(3.5f);
        Assert.Equal(["loading", "loaded", "loading"], _told);
        Pass(0.7f);
        Assert.Equal(["loading", "loaded", "loading", "loaded"], _told);
        // The first ad was shown once, so a count of 0 means that a new Ad has taken its place and
        // was never shown.
        Assert.Equal(0, _network[AdType.RewardedVideo].Shown);
        Ads.ShowRewarded(AdPlacement.ghost_mode, RewardedState.GhostMode);
        _network[AdType.RewardedVideo].Refuse();
        // Only the request that ran out of time is reported; the one just refused is still
        // waiting.
        Assert.Single(Reports(), r => r.Contains("FailedShow:RewardedVideo"));

        _runtime.Input.SetFocus(false);
        Pass(5);
        // Drops whatever the earlier request told during the five seconds, so that only the next
        // one is judged.
        _told.Clear();
        Ads.ShowRewarded(AdPlacement.TimeOff, RewardedState.TimeOff);
        // Without focus the request raises none of the noted events at once, but its state is
        // kept.
        Assert.Equal((0, RewardedState.TimeOff), (_told.Count, Ads.RewardedState));
    }

    [Fact]
    public void Between_two_parts_of_the_game_one_is_waited_for_only_while_it_may_come()
    {
        // The limit is 3 seconds: still open after 2.5, over after 3.5.
        var ended = Ads.ShowInterstitialAsync(AdPlacement.new_scene, 3);
        Pass(2.5f);
        Assert.False(ended.IsCompleted);
        Pass(1);
        Assert.True(ended.IsCompleted);

        ended = Ads.ShowInterstitialAsync(AdPlacement.new_scene, 3);
        // Unlike a rewarded ad, a refused interstitial ends the wait at once instead of using up
        // its 3 seconds.
        _network[AdType.Interstitial].Refuse();
        Pass(0.1f);
        Assert.True(ended.IsCompleted);

        ended = Ads.ShowInterstitialAsync(AdPlacement.new_scene, 3);
        // A slow ad is asked to show but doesn't open by itself, so the task must stay open until
        // End.
        _network[AdType.Interstitial].IsSlow = true;
        _network[AdType.Interstitial].Deliver();
        Pass(1);
        Assert.False(ended.IsCompleted);
        _network[AdType.Interstitial].End();
        Pass(0.1f);
        Assert.True(ended.IsCompleted);
        // Only the ad that was really shown tells of its closing; the two given up before it tell
        // nothing.
        Assert.Equal(["closed"], _told);
    }

    [Fact]
    public void Who_bought_them_away_sees_only_what_pays()
    {
        _network[AdType.Interstitial].Deliver();
        _network[AdType.RewardedVideo].Deliver();
        _app.Resolve<AdvertisementManger>().DisableAds();
        Assert.True(_app.Resolve<PremiumHolder>().NoAds);
        // Completed without a single frame in between, although an interstitial was ready.
        Assert.True(Ads.ShowInterstitialAsync(AdPlacement.game_over, 5).IsCompleted);
        Ads.ShowBanner(AdPlacement.scene_load);
        Ads.ShowRewarded(AdPlacement.free_apples, RewardedState.Shop);
        Assert.Equal((0, 1), (_network[AdType.Interstitial].Shown, _network[AdType.RewardedVideo].Shown));
        Assert.False(_network.Has(AdType.Banner));
    }

    [Fact]
    public void The_first_banner_is_made_the_next_ones_count()
    {
        // The first request only creates the banner and reports nothing; the second is counted as
        // 1.
        Ads.ShowBanner(AdPlacement.scene_load);
        Assert.DoesNotContain(Reports(), r => r.Contains("Banner"));
        Ads.ShowBanner(AdPlacement.scene_load);
        Assert.Contains(Reports(), r => r.EndsWith("AdCountSession:Banner:1"));
    }

    private string[] Reports()
    {
        var file = _app.Resolve<AnalyticsFile>();
        // Waits for the flush, so that lines still held back are in the file before it is read.
        file.Flush().Wait();
        return File.ReadAllLines(file.Path);
    }

    /// <summary>
    /// Goes in frames of 0.05 seconds, so 0.1 makes two. A remainder costs a whole frame, which is
    /// why the tests keep some distance from the limits.
    /// </summary>
    private void Pass(float seconds)
    {
        for (var left = seconds; left > 0; left -= 0.05f)
        {
            _runtime.Frame(0.05f);
        }
    }

    private sealed class NetworkInstaller(Network network) : IInstaller
    {
        public void InstallBindings(Bindings bind) => bind.Instance(network).As<IAdvertisingNetwork>();
    }

    private sealed class Network : IAdvertisingNetwork
    {
        private readonly Dictionary<AdType, Ad> _ads = [];

        public bool PausesGame { get; set; }

        /// <summary>
        /// Throws for a type of which no ad was created; ask Has first where that is possible.
        /// </summary>
        public Ad this[AdType type] => _ads[type];

        public bool Has(AdType type) => _ads.ContainsKey(type);

        public void Initialize(Action ready) => ready();

        /// <summary>
        /// Keeps one ad for each type, the latest, so counts and settings of the one before are
        /// gone from here.
        /// </summary>
        public Advertisement Create(AdType type, string unitId) => _ads[type] = new Ad();
    }

    private sealed class Ad : Advertisement
    {
        public int Shown { get; private set; }

        public bool IsSlow { get; set; }

        /// <summary>
        /// Does nothing, so an ad counts as loaded only after Deliver.
        /// </summary>
        public override void Load()
        {
        }

        public override void Show()
        {
            Shown++;
            // Each showing uses up the loaded ad, and the next needs another Deliver.
            IsLoaded = false;
            if (!IsSlow)
            {
                Open();
            }
        }

        public void Deliver() => IsLoaded = true;

        public void Refuse() => Fail("nothing there");

        public void Reward() => Earn();

        public void End() => Close();
    }
}
