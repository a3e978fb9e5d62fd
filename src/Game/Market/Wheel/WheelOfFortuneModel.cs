using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Save;
using GoldenApples.Services;

namespace GoldenApples.Market;

/// <summary>
/// The fortune wheel: a free spin a day. What was won stays owed until it is paid, however often the game ends in between.
/// </summary>
public sealed class WheelOfFortuneModel(
    SavedRecord<FortuneData> saved,
    IConfigHolder config,
    Rewards rewards,
    IApplesProvider apples,
    IAdvertisementHandler ads,
    TimeHelper time,
    Random random,
    DesignAnalytics analytics) : IInitializable, ITickable, IDisposable
{
    public const int CountFortuneSector = 8;
    public const int TimerTimeSeconds = 24 * 60 * 60;
    public const int SpeedUpSeconds = 6 * 60 * 60;
    public const int RefreshPrice = 100;

    /// <summary>The name of a bundle that is nothing but more spins.</summary>
    public const string Spin = "Spin";

    private BundlesSettings[] _settings = [];
    private bool _wasCounting;

    /// <summary>There are other bundles on the sectors.</summary>
    public Signal OnRewardInitialized { get; set; } = new();

    public Signal OnTimerStarted { get; set; } = new();

    public Signal OnTimerStopped { get; set; } = new();

    /// <summary>The sector that the next spin wins, for testing.</summary>
    public int? CheatWinIndex { get; set; }

    /// <summary>What is on each sector now.</summary>
    public IReadOnlyList<ItemData> Sectors { get; private set; } = [];

    /// <summary>Won and not yet paid, the next one first.</summary>
    public IReadOnlyList<int> WinSectors => saved.Data.winSectors ?? [];

    public bool IsReadyToSpin => SecondsLeft == 0 && WinSectors.Count == 0;

    /// <summary>Until the next free spin.</summary>
    public long SecondsLeft => Left(ref saved.Data.countedFrom, saved.Data.secondsLeft);

    /// <summary>Until a commercial can shorten the wait again.</summary>
    public long TimeToSpeedUpEnable => Left(ref saved.Data.lastSpeedUpTime, config.CommonConfig.adsWatchCountDownSec);

    public void Initialize()
    {
        _settings = config.Load<WheelOfFortuneData>("RemoteConfigs/" + nameof(WheelOfFortuneData)).FortuneSectorsInfo;
        ads.OnRewardedCompleted += OnRewardedCompleted;
        if (saved.Data.bundles is { Length: CountFortuneSector } bundles && Enumerable.Range(0, CountFortuneSector).All(i => Drawn(bundles[i]) < _settings[i].bundles.Length))
        {
            // As long as spins are owed, none of them may win more spins.
            saved.Data.bundles = WinSectors.Count > 0 ? bundles : [.. bundles.Select(Drawn)];
            ShowBundles();
        }
        else
        {
            saved.Data.winSectors = [];
            DrawBundles();
        }

        _wasCounting = SecondsLeft > 0 || saved.Data.bundles.Any(bundle => bundle < 0);
    }

    public void Dispose() => ads.OnRewardedCompleted -= OnRewardedCompleted;

    public void Tick()
    {
        if (_wasCounting && IsReadyToSpin)
        {
            _wasCounting = false;
            DrawBundles();
            OnTimerStopped.Invoke();
        }
    }

    /// <summary>Decides what is won, and begins the wait for the next free spin. False if it isn't time yet.</summary>
    public bool SaveSpinData()
    {
        if (!IsReadyToSpin)
        {
            return false;
        }

        var won = CheatWinIndex ?? random.Next(CountFortuneSector);
        CheatWinIndex = null;
        var more = Sectors[won].id == Spin ? Sectors[won].count : 0;
        if (more > 0)
        {
            Report(Sectors[won]);
        }

        saved.Data.winSectors = [won, .. Enumerable.Range(0, more).Select(_ => random.Next(CountFortuneSector))];
        (saved.Data.secondsLeft, saved.Data.countedFrom) = (TimerTimeSeconds, time.UtcMilliseconds());
        Save();
        _wasCounting = true;
        OnTimerStarted.Invoke();
        return true;
    }

    /// <summary>Pays the next sector that was won, and tells what it was.</summary>
    public ItemData GiveReward()
    {
        var sector = WinSectors[0];
        var bundle = Sectors[sector];
        saved.Data.winSectors = [.. WinSectors.Skip(1)];
        if (bundle.id == Spin)
        {
            saved.Data.bundles[sector] = ~saved.Data.bundles[sector];
            ShowBundles();
        }
        else
        {
            rewards.Give(bundle, ItemId.Wheel);
            if (bundle.id != Rewards.SkinBox)
            {
                Report(bundle);
            }
        }

        Save();
        return bundle;
    }

    /// <summary>Puts other bundles on all sectors, for apples. False if there are too few.</summary>
    public bool RefreshBundles()
    {
        if (!IsReadyToSpin || apples.GetGoldenApplesCount() < RefreshPrice)
        {
            return false;
        }

        apples.ReduceGoldenApples(RefreshPrice, ResourceAnalytics.ItemType.Play, ItemId.Wheel);
        DrawBundles();
        return true;
    }

    public void RequestSpeedUp() => ads.ShowRewarded(AdPlacement.wheel_speedup, RewardedState.FortuneSpeedUp);

    private static int Drawn(int bundle) => bundle < 0 ? ~bundle : bundle;

    private void OnRewardedCompleted()
    {
        if (ads.RewardedState == RewardedState.FortuneSpeedUp)
        {
            saved.Data.secondsLeft -= SpeedUpSeconds;
            saved.Data.lastSpeedUpTime = time.UtcMilliseconds();
            Save();
        }
    }

    private void DrawBundles()
    {
        saved.Data.bundles = [.. _settings.Select(sector => random.Next(sector.bundles.Length))];
        Save();
        ShowBundles();
    }

    private void ShowBundles()
    {
        Sectors = [.. _settings.Zip(saved.Data.bundles, (sector, bundle) => bundle < 0 ? sector.additional : sector.bundles[bundle])
            .Select(bundle => bundle.id == Spin ? bundle : rewards.Real(bundle))];
        OnRewardInitialized.Invoke();
    }

    private long Left(ref long began, long seconds)
    {
        var before = began;
        var left = time.SecondsLeft(ref began, seconds);
        if (began != before)
        {
            Save();
        }

        return left;
    }

    private void Report(ItemData won) => analytics.DesignEvent(EventId.WheelOfFortune, $"{SubEventId.Get}", Rewards.NameOf(won));

    private void Save() => _ = saved.Save(saved.Data);
}
