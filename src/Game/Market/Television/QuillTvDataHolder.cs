using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Save;
using GoldenApples.Services;

namespace GoldenApples.Market;

/// <summary>
/// The television's chain: a reward for each commercial, in order, with a wait between them; on a new day it begins anew.
/// </summary>
public sealed class QuillTvDataHolder(
    ILocalDataProvider localDataProvider, IConfigHolder config, IAdvertisementHandler ads, Lazy<Rewards> rewards, TimeHelper time, Random random,
    DesignAnalytics analytics)
    : SingleStorageDataHolder<QuillTvDto>(localDataProvider), IInitializable, IDisposable
{
    private const string AnyTrap = "RndTrap";

    private static readonly string[] _traps = ["IceTrap", "SoundTrap", "ElectroTrap"];

    private ItemData[]? _items;

    /// <summary>Something was watched, or a new day has begun.</summary>
    public Signal QuillTvDataChanged { get; set; } = new();

    /// <summary>Tells what a commercial has earned, just before it is there.</summary>
    public Signal<ItemData> Won { get; set; } = new();

    public IReadOnlyList<ItemData> Items => [.. (_items ??= Draw()).Select(rewards.Value.Real)];

    public int AmountWatchedVideos => Data.amountWatchedVideos;

    public bool IsMaxAmountRewards => AmountWatchedVideos >= Items.Count;

    /// <summary>Seconds until the next commercial.</summary>
    public long TimeToEnable
    {
        get
        {
            var since = Data.lastWatchedVideoAds;
            var left = time.SecondsLeft(ref since, config.CommonConfig.adsWatchCountDownSec);
            if (since != Data.lastWatchedVideoAds)
            {
                _ = Save(Data with { lastWatchedVideoAds = since });
            }

            return left;
        }
    }

    /// <summary>Until the chain begins anew.</summary>
    public TimeSpan TimeToNewDay => time.NowDateTime().Date.AddDays(1) - time.NowDateTime();

    /// <summary>Begins the chain anew if the last watch was on another day.</summary>
    public void BeginDay()
    {
        if (AmountWatchedVideos > 0 && DayOf(Data.lastWatchedVideoAds) != time.NowDateTime().Date)
        {
            _ = Save(default);
            QuillTvDataChanged.Invoke();
        }
    }

    public void Watch()
    {
        if (!IsMaxAmountRewards && TimeToEnable == 0)
        {
            ads.ShowRewarded(AdPlacement.quilltv_reward, RewardedState.QuillTv);
        }
    }

    public void Initialize() => ads.OnRewardedCompleted += OnRewardedCompleted;

    public void Dispose() => ads.OnRewardedCompleted -= OnRewardedCompleted;

    /// <summary>A commercial was seen to its end, and pays, whatever became of the window that it was asked for in.</summary>
    public void WatchedVideos()
    {
        var reward = Items[AmountWatchedVideos];
        _ = Save(new QuillTvDto { amountWatchedVideos = AmountWatchedVideos + 1, lastWatchedVideoAds = time.UtcMilliseconds() });
        Won.Invoke(reward);
        rewards.Value.Give(reward, ItemId.QuillTV);
        if (reward.id == Rewards.GoldenApple)
        {
            analytics.DesignEvent(EventId.QuillTv, $"{SubEventId.Get}", Rewards.NameOf(reward));
        }

        QuillTvDataChanged.Invoke();
    }

    private void OnRewardedCompleted()
    {
        if (ads.RewardedState == RewardedState.QuillTv && !IsMaxAmountRewards)
        {
            WatchedVideos();
        }
    }

    protected override QuillTvDto CreateDefault() => default;

    private ItemData[] Draw() =>
        [.. (config.QuillTvSettings.items ?? []).Select(item => item.id == AnyTrap ? item with { id = _traps[random.Next(_traps.Length)] } : item)];

    private DateTime DayOf(long utcMilliseconds) =>
        DateTimeOffset.FromUnixTimeMilliseconds(utcMilliseconds + time.NowMilliseconds() - time.UtcMilliseconds()).UtcDateTime.Date;
}
