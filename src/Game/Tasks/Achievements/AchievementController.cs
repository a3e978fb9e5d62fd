/*
 * Keeps two records side by side: how far each achievement is, loaded from the games service, and
 * whether its reward was taken, saved locally. Deeds, purchases and balance changes all end in
 * Report, which drops them until the service has answered. From there progress only grows, is sent
 * to the service, and at 100 percent is announced. TakeReward then pays the apples, marks the
 * container and saves it.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Save;
using GoldenApples.Services;

namespace GoldenApples.Tasks;

public sealed class AchievementsDataHolder(ILocalDataProvider localDataProvider) : SingleStorageDataHolder<AchievementsData>(localDataProvider)
{
    /// <summary>
    /// Two free rewards lower the count from 2 to 0; the third finds 0, costs an interstitial and
    /// sets it back to 2.
    /// </summary>
    public const int FREE_REWARDS_COUNT = 2;

    protected override AchievementsData CreateDefault() => new() { containers = [], freeRewards = FREE_REWARDS_COUNT };

    /// <summary>Achievements that are newer than the record join it.</summary>
    protected override void OnLoaded()
    {
        Data.containers ??= [];
        foreach (var settings in AchievementSettings.All)
        {
            // Only missing keys are added; one that is there keeps its state, so a reward already
            // taken stays taken.
            if (!Data.containers.Exists(container => container.key == settings.Key))
            {
                Data.containers.Add(new AchievementsData.AchievementContainer { key = settings.Key });
            }
        }
    }
}

/// <summary>Counts deeds for the games service, and pays for each achievement once.</summary>
public sealed class AchievementController : EventHub<AchievementEvent, string, bool>.ISubscribed, EventHub<PurchaseEvent, ProductConcrete>.ISubscribed, IDisposable
{
    private readonly AchievementsDataHolder _saved;
    private readonly IGamesService _service;
    private readonly GameService _answers;
    private readonly IApplesProvider _apples;
    private readonly MedalRibbon _ribbon;
    private readonly DesignAnalytics _analytics;
    private readonly Clock _clock;
    private readonly Dictionary<string, GameAchievement> _achievements = [];

    public AchievementController(
        AchievementsDataHolder saved,
        IGamesService service,
        IAuthenticateUser user,
        GameService answers,
        IApplesProvider apples,
        MedalRibbon ribbon,
        GameVariant game,
        DesignAnalytics analytics,
        Clock clock)
    {
        (_saved, _service, _answers, _apples) = (saved, service, answers, apples);
        (_ribbon, _analytics, _clock) = (ribbon, analytics, clock);
        // Only this list is narrowed: loading, Find and the count of waiting rewards go over All.
        Listed = [.. AchievementSettings.All.Where(achievement => game == GameVariant.Story || !achievement.IsOfStory)];
        apples.OnApplesAdd += FollowBalance;
        if (user.IsAuthenticated)
        {
            LoadAchievements();
        }
        else
        {
            user.OnAuthSuccess += LoadAchievements;
        }
    }

    /// <summary>One is complete now, or paid, or they are known at last.</summary>
    public Signal OnAchievementProgress { get; set; } = new();

    /// <summary>Those that can be earned here.</summary>
    public IReadOnlyList<AchievementSettings> Listed { get; }

    /// <summary>False until the games service has told how far the player is.</summary>
    public bool IsKnown => _achievements.Count > 0;

    /// <summary>The next reward costs no interstitial.</summary>
    public bool IsRewardFree => _saved.Data.freeRewards > 0;

    public void Dispose() => _apples.OnApplesAdd -= FollowBalance;

    public void OnEvent(string key, bool isIncremental)
    {
        if (Find(key) is { } settings)
        {
            // A plain deed asks for all steps at once and so completes the achievement; a step of
            // many asks for one more than is done.
            Report(settings, isIncremental ? StepsDone(settings) + 1 : settings.Steps);
        }
    }

    public void OnEvent(ProductConcrete product)
    {
        foreach (var tier in AchievementKeys.Purchases)
        {
            // Whatever the product, one purchase is one step for each tier.
            OnEvent(tier, isIncremental: true);
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float Progress(AchievementSettings achievement) => (float)Percent(achievement) / 100;

    /// <summary>
    /// Only percentages are kept, so steps are worked back from them: 1 of 3 kept as 33 gives 0.99,
    /// which Round makes 1 and a plain cast would make 0.
    /// </summary>
    public int StepsDone(AchievementSettings achievement) => (int)Math.Round(Percent(achievement) * achievement.Steps / 100);

    public bool IsComplete(AchievementSettings achievement) => Percent(achievement) >= 100;

    /// <summary>Its story isn't told before the player has it.</summary>
    public bool IsSecret(AchievementSettings achievement) => !IsComplete(achievement) && _achievements.TryGetValue(achievement.Key, out var known) && known.hidden;

    /// <summary>
    /// False as well when the key has no container, so TakeReward can rely on FindIndex finding
    /// one.
    /// </summary>
    public bool IsRewardNotTaken(AchievementSettings achievement) => _saved.Data.containers?.Exists(c => c.key == achievement.Key && !c.isRewardReceived) ?? false;

    /// <summary>How many rewards wait.</summary>
    public int GetAvaibleRewardsCount() => AchievementSettings.All.Count(achievement => IsComplete(achievement) && IsRewardNotTaken(achievement));

    public int GetUnlockedAchievementsCount() => Listed.Count(IsComplete);

    /// <summary>Pays for a complete achievement, once. Every third reward is followed by an interstitial: true then.</summary>
    public bool TakeReward(AchievementSettings achievement)
    {
        if (!IsComplete(achievement) || !IsRewardNotTaken(achievement))
        {
            return false;
        }

        var wasFree = IsRewardFree;
        // Marked before the apples are added, so whatever reacts to the payment already sees it as
        // taken.
        _saved.Data.containers[_saved.Data.containers.FindIndex(c => c.key == achievement.Key)] = new() { key = achievement.Key, isRewardReceived = true };
        _saved.Data.freeRewards = wasFree ? _saved.Data.freeRewards - 1 : AchievementsDataHolder.FREE_REWARDS_COUNT;
        _apples.AddGoldenApples(achievement.ApplesReward, ResourceAnalytics.ItemType.Play, ItemId.AchivementsReward);
        _ = _saved.Save(_saved.Data);
        _analytics.DesignEvent(EventId.TakeRewardAchievment, achievement.Key, $"{(wasFree ? SubEventId.ForFree : SubEventId.ForAds)}");
        OnAchievementProgress.Invoke();
        return !wasFree;
    }

    private static AchievementSettings? Find(string key) => AchievementSettings.All.FirstOrDefault(achievement => achievement.Key == key);

    /// <summary>
    /// The completed flag wins over the percentage; an achievement not loaded yet counts as 0.
    /// </summary>
    private double Percent(AchievementSettings achievement) =>
        _achievements.TryGetValue(achievement.Key, out var known) ? known.completed ? 100 : known.percentCompleted : 0;

    private void LoadAchievements() => _service.LoadAchievements(known =>
    {
        foreach (var achievement in known)
        {
            _achievements[achievement.id] = achievement;
        }

        foreach (var settings in AchievementSettings.All)
        {
            // What the service told stays; the rest start at 0, so that Report finds an entry for
            // each setting, and IsKnown turns true even after an empty answer.
            _achievements.TryAdd(settings.Key, new GameAchievement { id = settings.Key, hidden = settings.IsHidden });
        }

        OnAchievementProgress.Invoke();
    });

    private void Report(AchievementSettings achievement, int steps)
    {
        // Asking for steps already done ends here, which keeps progress from falling and a
        // complete achievement from being announced again.
        if (!IsKnown || IsComplete(achievement) || steps <= StepsDone(achievement))
        {
            return;
        }

        // 3 of 4 steps give 75; 100.0 keeps the fraction that whole numbers would lose.
        var percent = Math.Min(100, 100.0 * steps / achievement.Steps);
        // Changed here without waiting for the service's reply, so the next step counts on from
        // it.
        _achievements[achievement.Key] = _achievements[achievement.Key] with { percentCompleted = percent };
        _service.ReportProgress(achievement.Key, percent, _answers.OnReportProgressComplete);
        if (percent >= 100)
        {
            _analytics.DesignEvent(EventId.GetAchivements, (int)_clock.Real, achievement.Key);
            _ribbon.Announce(achievement.Name);
            OnAchievementProgress.Invoke();
        }
    }

    /// <summary>The most that the player ever had counts.</summary>
    private void FollowBalance(int gain)
    {
        foreach (var tier in AchievementKeys.ApplesBalance)
        {
            // The balance itself is the number of steps: 120 apples for a tier of 100 give 100.
            // After spending, Report ignores the lower number. Each key in ApplesBalance must have
            // its settings in All.
            Report(Find(tier)!, Math.Min(_apples.GetGoldenApplesCount(), Find(tier)!.Steps));
        }
    }
}
