using System.Globalization;
using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Market;
using GoldenApples.Scenes;
using GoldenApples.Services;

namespace GoldenApples.Tasks;

/// <summary>How long a set of tasks lasts, and what it pays.</summary>
public struct DailyTasksHandlerData
{
    public int TasksCooldownInMinutes;

    /// <summary>One of them is drawn for a set: a reward for each task, then the bonus.</summary>
    public ItemData[][] RewardsData;
}

/// <summary>
/// The day's three tasks. A set begins at six in the evening and makes room for the next one a day later, but never before the
/// player has taken what he earned with it.
/// </summary>
public sealed class DailyTasksHandler(
    DailyTasksDataHolder saved,
    Streaks streaks,
    Pockets pockets,
    IConfigHolder config,
    IInventoryProvider inventory,
    InternetCheckerController internet,
    DifficultyDataHolder difficulty,
    SceneController scenes,
    IAdvertisementHandler ads,
    Rewards rewards,
    DesignAnalytics analytics,
    Clock clock,
    Random random,
    Deeds? deeds = null) : IInitializable, ITickable, IDisposable
{
    private const int TASKS_COUNT = 3;
    private const string Bonus = "Bonus";
    private const string StampFormat = "yyyy-MM-dd HH:mm:ss";

    private static readonly TimeSpan Opening = TimeSpan.FromHours(18);

    private readonly List<DailyTask> _tasks = [];
    private DailyTasksHandlerData _settings;
    private DateTime _stamp;
    private DailyTask? _askedFor;
    private (int Seconds, bool IsOnline)? _told;

    // A set that lasts less than a day may be over when it is drawn, so being over is not enough to end it.
    private bool _mayEnd;

    /// <summary>There are other tasks than before.</summary>
    public Signal OnNewTasksCreated { get; set; } = new();

    /// <summary>A task moved, on or back, or its reward was taken.</summary>
    public Signal<DailyTask> OnTaskProgress { get; set; } = new();

    /// <summary>Once a second, with the time until the next set; empty while the player is offline.</summary>
    public Signal<string> OnTimerUpdate { get; set; } = new();

    /// <summary>Who asks has seen them: they are no news any more.</summary>
    public IReadOnlyList<DailyTask> GetTasks
    {
        get
        {
            IsNewTasks = false;
            return _tasks;
        }
    }

    /// <summary>The set was drawn in this scene, and nobody has looked at it yet.</summary>
    public bool IsNewTasks { get; private set; }

    /// <summary>What the tasks pay, in their order, and at last the bonus.</summary>
    public IReadOnlyList<ItemData> GetBundles { get; private set; } = [];

    public bool BonusRewardReceived => saved.Data.bonusRewardReceived;

    /// <summary>The first reward of a set is free.</summary>
    public bool IsFreeRewardAvailable => !_tasks.Exists(task => task.IsRewardGetted);

    /// <summary>Ghosts leave no traces, and who is offline can't prove a thing.</summary>
    public bool IsCounting => internet.HasInternet && !IsGhost;

    /// <summary>The run that is played is a ghost's; in the menu nobody is one.</summary>
    public bool IsGhost => deeds is not null && difficulty.GetCurrentDifficultyMode == DifficultyMode.Ghost;

    /// <summary>The time until the next set, or empty.</summary>
    public string TimeLeft => internet.HasInternet ? $"{TimeSpan.FromSeconds(SecondsLeft):c}" : "";

    private int SecondsLeft
    {
        get
        {
            var passed = (clock.Now.DateTime - _stamp).TotalSeconds;
            // A stamp in the future was made by a clock since set back.
            return passed < 0 ? 0 : (int)Math.Max(0, Math.Ceiling((_settings.TasksCooldownInMinutes * 60) - passed));
        }
    }

    private bool HasBonus => _tasks.Count > 0 && _tasks.TrueForAll(task => task.IsComplete) && !BonusRewardReceived;

    public void Initialize()
    {
        _settings = config.Load<DailyTasksHandlerData>("RemoteConfigs/" + nameof(DailyTasksHandlerData));
        if (TryLoadTasks())
        {
            _mayEnd = true;
            // Who shows them may have been there first.
            OnNewTasksCreated.Invoke();
        }
        else
        {
            GenerateNewTasks();
        }

        deeds?.Done += Count;
        inventory.PurchaseItemEvent += Recount;
        scenes.GameLoadingEvent += EndVisit;
        ads.OnRewardedCompleted += OnRewardedCompleted;
        Recount();
    }

    public void Dispose()
    {
        deeds?.Done -= Count;
        inventory.PurchaseItemEvent -= Recount;
        scenes.GameLoadingEvent -= EndVisit;
        ads.OnRewardedCompleted -= OnRewardedCompleted;
    }

    public void Tick()
    {
        var now = (SecondsLeft, internet.HasInternet);
        if (now != _told)
        {
            _mayEnd |= _told is not null;
            _told = now;
            OnTimerUpdate.Invoke(TimeLeft);
        }

        if (_mayEnd && now is (0, true) && !CheckRewards())
        {
            GenerateNewTasks();
        }

        _mayEnd = false;
    }

    /// <summary>Whether there is something to take.</summary>
    public bool CheckRewards() => HasBonus || _tasks.Exists(task => task is { IsComplete: true, IsRewardGetted: false });

    public void GenerateNewTasks()
    {
        var groups = DailyTaskKind.All.GroupBy(kind => kind.Group).Select(group => group.ToArray()).ToArray();
        random.Shuffle(groups);
        SetNewTasks([.. groups.Take(TASKS_COUNT).Select(group => group[random.Next(group.Length)])]);
    }

    /// <summary>Begins a set with these tasks.</summary>
    public void SetNewTasks(IReadOnlyList<DailyTaskKind> kinds)
    {
        streaks.Clear();
        _tasks.Clear();
        _tasks.AddRange(kinds.Select(kind => new DailyTask(kind, streaks)));
        var now = clock.Now.DateTime;
        _stamp = now.Date + Opening - (now.TimeOfDay < Opening ? TimeSpan.FromDays(1) : default);
        saved.Data.bonusRewardReceived = false;
        ChooseBundles(random.Next(_settings.RewardsData.Length));
        Save();
        Recount();
        IsNewTasks = true;
        OnNewTasksCreated.Invoke();
    }

    /// <summary>Pays a finished task, once.</summary>
    public void TakeReward(DailyTask task, bool isFromAD)
    {
        if (task is { IsComplete: true, IsRewardGetted: false } && _tasks.IndexOf(task) is >= 0 and var place)
        {
            task.IsRewardGetted = true;
            Pay(GetBundles[place], task.Kind.Key, isFromAD);
            OnTaskProgress.Invoke(task);
        }
    }

    /// <summary>Pays for a whole set, once.</summary>
    public void TakeBonus()
    {
        if (HasBonus)
        {
            saved.Data.bonusRewardReceived = true;
            Pay(GetBundles[^1], Bonus, isFromAD: false);
        }
    }

    /// <summary>Shows a commercial; who has seen it has the task's reward.</summary>
    public void RequestTaskForAds(DailyTask task)
    {
        _askedFor = task;
        ads.ShowRewarded(_tasks.Count(other => other.IsRewardGetted) == 1 ? AdPlacement.daily_2 : AdPlacement.daily_3, RewardedState.Daily);
    }

    private void OnRewardedCompleted()
    {
        if (ads.RewardedState == RewardedState.Daily && _askedFor is { } task)
        {
            (_askedFor, ads.RewardedState) = (null, RewardedState.Undefined);
            TakeReward(task, isFromAD: true);
        }
    }

    /// <summary>Reward and receipt reach the disk together.</summary>
    private void Pay(ItemData reward, string what, bool isFromAD)
    {
        rewards.Give(reward, ItemId.DailyTaskReward);
        Save();
        _mayEnd = true;
        analytics.DesignEvent(EventId.TakeRewardDaily, what, $"{(isFromAD ? SubEventId.ForAds : SubEventId.ForFree)}");
    }

    private void Count(Deed deed)
    {
        Move(task => task.Count(deed));
        if (deed.Kind == DeedKind.Pocketed)
        {
            Recount();
        }
    }

    private void Recount(Item item) => Recount();

    private void Recount()
    {
        if (pockets.IsKnown)
        {
            Move(task => task.Count(pockets));
        }
    }

    private void Move(Func<DailyTask, bool> count)
    {
        if (IsCounting)
        {
            Tell(_tasks.FindAll(task => count(task)));
        }
    }

    private void EndVisit() => Tell(_tasks.FindAll(task => task.EndVisit()));

    private void Tell(List<DailyTask> moved)
    {
        if (moved.Count > 0)
        {
            Save();
            moved.ForEach(OnTaskProgress.Invoke);
        }
    }

    private bool TryLoadTasks()
    {
        foreach (var entry in saved.Data.tasks)
        {
            if (DailyTaskKind.Find(entry.groupId, entry.id) is { } kind)
            {
                var task = new DailyTask(kind, streaks);
                task.SetTaskProgress(entry.progress, entry.isRewardReceived);
                _tasks.Add(task);
            }
        }

        ChooseBundles(saved.Data.bundlesId);
        var text = saved.Data.generatedTime;
        // Earlier versions wrote it the way of the player's country.
        _ = DateTime.TryParseExact(text, StampFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out _stamp) || DateTime.TryParse(text, out _stamp);
        return _tasks.Count == TASKS_COUNT;
    }

    private void ChooseBundles(int index)
    {
        saved.Data.bundlesId = index >= 0 && index < _settings.RewardsData.Length ? index : 0;
        GetBundles = [.. _settings.RewardsData[saved.Data.bundlesId].Select(rewards.Real)];
    }

    private void Save()
    {
        saved.Data.generatedTime = _stamp.ToString(StampFormat, CultureInfo.InvariantCulture);
        saved.Data.tasks =
        [
            .. _tasks.Select(task => new DailyTasksData.TaskData
            {
                id = task.Kind.Key, groupId = task.Kind.Group, isRewardReceived = task.IsRewardGetted, progress = task.GetProgressValue(),
            }),
        ];
        _ = saved.Save(saved.Data);
    }
}
