using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.Services;

namespace GoldenApples.Chapters;

/// <summary>
/// A short evening with one crazy plan: a chapter that is played from its beginning every time, against the clock, for up to
/// three stars. The name of its class is also that of its tuning and of its save.
/// </summary>
public abstract class Mission : Chapter, IReportedMission
{
    private const float OfferSeconds = 5;

    private static readonly WindowType[] Offers = [WindowType.PopupReborn, WindowType.RebornVehicle, WindowType.PopupTimeOff];

    private readonly MissionInfrastructure _infrastructure;
    private readonly MissionTimer _timer;
    private Routine? _title;
    private int _films;
    private bool _isWon;
    private bool _isLost;
    private bool _hasOpened;

    protected Mission(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
        : base("", quests, infrastructure.Quests)
    {
        ChapterData.ChapterName = GetType().Name;
        (Components, _infrastructure, _timer) = (components, infrastructure, infrastructure.MissionTimer);
        MissionsConfigs = infrastructure.ConfigHolder.MissionsConfigs;
        CurrentMissionConfig = infrastructure.ConfigHolder.GetChapterConfig(infrastructure.ChosenMissionHolder.MissionChapter).GetMissionConfig(ChapterName);
    }

    public MissionComponents Components { get; }

    public MissionConfig CurrentMissionConfig { get; }

    public string ChapterName => ChapterData.ChapterName;

    /// <summary>The shortest time in which it had been won before this win, in seconds; 0 for none.</summary>
    public float PrevBestTime { get; private set; }

    /// <summary>It had been won before this run began.</summary>
    public bool WasWonBefore { get; private set; }

    /// <summary>What this run has earned, or may still earn. Whoever wins in the very last moment has won.</summary>
    public int StarsCount => CurrentMissionConfig.isTimed ? Math.Max(_timer.StarsCount, _isWon ? 1 : 0) : ChapterData.stars;

    public int Duration => (int)_timer.TimeSpend;

    /// <summary>What the first win has paid, to be shown.</summary>
    public IReadOnlyList<Reward> Rewards { get; private set; } = [];

    /// <summary>How it was lost, if it was.</summary>
    public ChapterFailReason? LostBy { get; private set; }

    /// <summary>Whoever is caught may buy himself free.</summary>
    public virtual bool NeedRebornPopup => true;

    public override bool IsOpening => !_hasOpened;

    int IReportedMission.Stars => StarsCount;

    protected MissionsConfigs MissionsConfigs { get; }

    /// <summary>The player has been offered something else just now, and may lose the mission by it.</summary>
    protected virtual bool IsAtStake => PlayerControllerNew.Instance is { IsCaught: true };

    private bool IsOver => _isWon || _isLost;

    private Scene Scene => Infrastructure.Scene;

    private ProgressAnalytics Analytics => Infrastructure.ProgressAnalytics;

    public override void StartChapter()
    {
        WasWonBefore = ChapterData.isFinished;
        Analytics.ReportMissionStart(this);
        foreach (var thing in Components.activeStageProperties)
        {
            Scene.Require(thing).Active = true;
        }

        StartTimer();
        base.StartChapter();
        SetChapterMusic(Components.Music);
        Infrastructure.TaskJournalHandler.IsTaskJournalAvailable = true;
    }

    public override void FailChapter() => FailChapter(null);

    public void FailChapter(ChapterFailReason? reason)
    {
        if (IsOver)
        {
            return;
        }

        (_isLost, LostBy) = (true, reason);
        _timer.Stop();
        if (reason is { } why && CurrentQuest is { } quest)
        {
            Analytics.ReportMissionFail(this, quest, why);
        }

        After(Components.Cinematics.failCinematic, OnChapterFailed);
    }

    public void PauseTimer() => _timer.Pause();

    public void ResumeTimer() => _timer.Resume();

    public override void OnFilm(bool isPlaying)
    {
        _hasOpened = true;
        _films += isPlaying ? 1 : -1;
        if (isPlaying)
        {
            PauseTimer();
        }
        else
        {
            ResumeTimer();
        }
    }

    /// <summary>What this run is worth. The best of all runs is kept.</summary>
    protected virtual void SetUpStarsForWin()
    {
        if (!CurrentMissionConfig.isTimed)
        {
            ChapterData.stars = 3;
            return;
        }

        ChapterData.stars = Math.Max(ChapterData.stars, StarsCount);
        PrevBestTime = ChapterData.time;
        ChapterData.time = PrevBestTime == 0 ? _timer.TimeSpend : MathF.Min(PrevBestTime, _timer.TimeSpend);
    }

    /// <summary>Offers more time.</summary>
    protected virtual void OnTimeExpired()
    {
        if (CurrentQuest is { } quest)
        {
            Analytics.ReportMissionFail(this, quest, ChapterFailReason.TimeOff);
        }

        Infrastructure.WindowHandler.OpenWindow(
            WindowType.PopupTimeOff,
            new PopupTimeOff.TimeOffOpenData(MissionsConfigs.overtimePrice, OfferSeconds, FailChapter, ContinueTimer));
    }

    protected void ContinueTimer(PopupTimeOff.RecoverType recoverType) =>
        _timer.Start(recoverType == PopupTimeOff.RecoverType.ForAds ? MissionsConfigs.overtimeForAds : MissionsConfigs.overtimeForApples);

    protected override void OnChapterStated() => Scene.Run(async stop =>
    {
        // Whoever builds on this has put everything in its place by then.
        await Scene.Runtime.Waits.NextFrame(stop);
        await Infrastructure.Advertisement.ShowInterstitialAsync(AdPlacement.new_scene, MissionsConfigs.introInterstitialLoadTime);
        if (Components.Cinematics.introCinematic is { } intro)
        {
            await Infrastructure.Show(intro, stop);
        }

        if (Components.mainHintKey.Length > 0)
        {
            Write(ScreenHintType.MissionMain, Components.mainHintKey, isTerm: true);
        }

        StartQuest();
    });

    protected override void InitializeQuests()
    {
        base.InitializeQuests();
        SpawnQuestItems();
    }

    protected override void StartQuest()
    {
        _hasOpened = true;
        if (Neighbor.Current is { } neighbor)
        {
            Components.neighbor.Apply(neighbor);
        }

        if (Policeman.Current is { } policeman)
        {
            Components.policeman.Apply(policeman);
            policeman.IsIgnoringPlayer &= !Components.IsPolicemanStrict;
        }

        Components.doors.Process(Infrastructure.SceneObjectsHolder, Scene);
        base.StartQuest();
    }

    protected override void OnCurrentQuestChanged()
    {
        base.OnCurrentQuestChanged();
        _title?.Stop();
        if (CurrentQuest is { SuppresMainHint: false } quest)
        {
            _title = Scene.Run(stop => ShowTitle(quest, stop));
        }
    }

    protected override void OnQuestStarted(Quest startedQuest)
    {
        Analytics.ReportQuestProgress(ProgressionStatus.Start, this, startedQuest);
        base.OnQuestStarted(startedQuest);
    }

    protected override void OnQuestAccomplished(Quest quest)
    {
        if (!IsOver)
        {
            base.OnQuestAccomplished(quest);
        }
    }

    protected override void OnQuestFinished(Quest finishedQuest)
    {
        if (_isLost)
        {
            return;
        }

        Analytics.ReportQuestProgress(ProgressionStatus.Complete, this, finishedQuest);
        base.OnQuestFinished(finishedQuest);
    }

    protected override void OnQuestFailed(Quest quest)
    {
        base.OnQuestFailed(quest);
        Analytics.ReportQuestProgress(ProgressionStatus.Fail, this, quest);
        FailChapter(ChapterFailReason.QuestFail);
    }

    /// <summary>Goes back to the quest that was about the lost thing. The others wait where they are.</summary>
    protected override void OnQuestItemDropped(SceneObject item)
    {
        if (IsOver || Quests.FirstOrDefault(quest => quest.IsAbout(item)) is not { } about || HasServed(about))
        {
            return;
        }

        about.Undo();
        about.GetQuestData.isDone = false;
        CurrentQuest = about;
        about.StartQuest();
        about.ShowArrowHint(item);
        SaveQuestsProgress();
    }

    private bool HasServed(Quest find) =>
        find.Components is PickupBackpackItemComponents { LastUse: { } last } && Quests.Any(quest => quest.QuestName == last && quest.GetQuestData.isDone);

    /// <summary>Nothing counts after this, and nothing of it depends on what follows.</summary>
    protected override void Complete()
    {
        base.Complete();
        _isWon = true;
        _timer.Stop();
        Array.ForEach(Offers, Infrastructure.WindowHandler.CloseWindow);
        // Nobody is caught after his triumph.
        Neighbor.Current?.DisableNeighborAI(true);
        SetUpStarsForWin();
        if (!WasWonBefore)
        {
            Rewards = _infrastructure.Purse.Pay(CurrentMissionConfig.reward, 1);
        }

        Analytics.ReportMissionSuccess(this);
    }

    protected override void FinishChapter() => After(Components.Cinematics.successCinematic, base.FinishChapter);

    protected override void OnChapterFailed()
    {
        base.OnChapterFailed();
        Infrastructure.WindowHandler.OpenWindow(WindowType.MissionFailpopup);
    }

    private void StartTimer()
    {
        var windows = Infrastructure.WindowHandler;
        if (!CurrentMissionConfig.isTimed)
        {
            windows.CloseWindow(WindowType.MissionTimerBar);
            return;
        }

        _timer.Initialize(CurrentMissionConfig.twoStarsTime, CurrentMissionConfig.threeStarsTime, CurrentMissionConfig.totalTime);
        _timer.TimeExpiredEvent += () => Scene.Run(EndTime);
        _timer.Start();
        if (!windows.IsOpen(WindowType.MissionTimerBar))
        {
            windows.OpenWindow(WindowType.MissionTimerBar);
        }
    }

    /// <summary>One offer at a time: whoever was caught or wrecked in the last moment decides about that first.</summary>
    private async Task EndTime(CancellationToken stop)
    {
        using (_infrastructure.Time.HoldGame())
        {
            // Everybody else has his say about this frame.
            await Scene.Runtime.Waits.NextFrame(stop);
        }

        await Scene.Runtime.Waits.Until(() => !IsAtStake, stop);
        if (!IsOver)
        {
            OnTimeExpired();
        }
    }

    private void After(Func<QuestInfrastructure, BaseCinematic>? film, Action next)
    {
        if (film is null)
        {
            next();
            return;
        }

        Scene.Run(async stop =>
        {
            await Infrastructure.Show(film, stop);
            next();
        });
    }

    /// <summary>Tells what to do now, as soon as nothing greater is on the screen, and no longer than it is true.</summary>
    private async Task ShowTitle(Quest quest, CancellationToken stop)
    {
        var waits = Scene.Runtime.Waits;
        await waits.NextFrame(stop);
        await waits.Until(() => _films == 0 && Infrastructure.ScreenHintsHandler[ScreenHintType.MissionMain] is not { IsShowed: true }, stop);
        if (quest.GetQuestData.isDone || Infrastructure.ScreenHintsHandler[ScreenHintType.QuestMain] is not { } line)
        {
            return;
        }

        quest.Reconsider();
        var step = quest.Step;
        Write(ScreenHintType.QuestMain, quest.GetQuestTitleDescription(), isTerm: false);
        await waits.Until(() => !line.IsShowed || quest.GetQuestData.isDone || quest.Step != step, stop);
        line.HideHint();
    }

    private void Write(ScreenHintType type, string text, bool isTerm) => Infrastructure.ScreenHintsHandler[type]?.ShowHint(
        text, MissionsConfigs.mainHintDuration, MissionsConfigs.mainHintFadeDuration, isTerm);
}
