using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Services;

namespace GoldenApples.Chapters;

/// <summary>
/// One task of a chapter. What the player has to do stands in <see cref="Play"/>, from the first line to the last:
/// <code>
/// Say("TUTOR_OPEN_GATE", gate);
/// await Until(Uses(gate));
/// </code>
/// It ends with the quest, whatever it waits for, and takes along all that it showed.
/// </summary>
public abstract partial class Quest : IReportedQuest, IDisposable
{
    /// <summary>For <see cref="HintsAllowed"/>: whatever the difficulty says.</summary>
    protected const int AllHints = int.MaxValue;

    private readonly SO_QuestConfig _script;
    private readonly QuestInfrastructure _infrastructure;
    private readonly List<string> _hints = [];
    private SO_QuestConfig _config;
    private int _maxHints;
    private Func<SceneObject?>? _aim;
    private QuestStep? _before;
    private bool _neighborPartolPointsApplied;
    private Routine? _play;
    private Routine? _ending;

    protected Quest(SO_QuestConfig config, QuestInfrastructure infrastructure, QuestComponents? components = null)
    {
        (_script, _config, _infrastructure, Components) = (config, config, infrastructure, components);
        _advice = new Advice(infrastructure.ScreenHintsHandler);
    }

    public event Action<Quest>? OnQuestStarted;

    /// <summary>The player has got a hint, which has to be remembered.</summary>
    public event Action? HintUsed;

    /// <summary>Its deed is done. <see cref="QuestFinished"/> follows when that has been shown.</summary>
    public event Action<Quest>? Accomplished;

    public event Action<Quest>? QuestFinished;

    public event Action<Quest>? OnQuestFailed;

    public Signal OnHintsLeftChanged { get; set; } = new();

    /// <summary>The player has dropped what he needs for this quest.</summary>
    public event Action<SceneObject>? OnQuestItemDropped;

    /// <summary>It has been started and waits for the player.</summary>
    public bool isActiveQuest { get; private set; }

    /// <summary>Its saved part; chapters put this very object into their record.</summary>
    public QuestData GetQuestData { get; } = new();

    public int QuestIndex => GetQuestData.QuestIndex;

    public string QuestName => _config.ShortDescription;

    /// <summary>The term of its title.</summary>
    protected virtual string Title => _config.LanguageKey;

    /// <summary>The term of what there is to do now: the title, unless something comes before that.</summary>
    public string LanguageKey => _before?.Term ?? Title;

    /// <summary>What comes before its title just now, or null.</summary>
    public QuestStep? Step => _before;

    /// <summary>What fills the places {0}, {1}… of <see cref="LanguageKey"/>.</summary>
    public object[] Arguments => _before is not { } step ? TitleArguments : step.Argument is { } argument ? [argument] : [];

    public QuestComponents? Components { get; }

    /// <summary>The hints given so far, in the player's language.</summary>
    public virtual IEnumerable<string> GetHints =>
        _hints.Select((key, i) => _infrastructure.Texts.Find(key, GetHintArguments(i + 1)));

    /// <summary>How many more hints the difficulty allows.</summary>
    public int HintsLeft
    {
        get;
        private set
        {
            if (field != value)
            {
                field = value;
                OnHintsLeftChanged.Invoke();
            }
        }
    }

    /// <summary>Its title isn't written over the level.</summary>
    public bool SuppresMainHint => _config.SuppressMainHint;

    string IReportedQuest.ShortDescription => QuestName;

    string IReportedQuest.LanguageKey => _config.LanguageKey;

    protected QuestInfrastructure Infrastructure => _infrastructure;

    protected Scene Scene => _infrastructure.Scene;

    protected DifficultyMode Difficulty => _infrastructure.DifficultyDataHolder.GetCurrentDifficultyMode;

    /// <summary>Whether a hint says nothing and only points.</summary>
    /// <param name="hintNumber">From 1.</param>
    protected bool IsArrow(int hintNumber) => _config.hints.ElementAtOrDefault(hintNumber - 1) == SO_QuestConfig.GreenArrow;

    /// <param name="hintNumber">From 1.</param>
    protected bool IsLast(int hintNumber) => hintNumber == _config.hints.Count;

    protected bool IsLastHint => _hints.Count == _config.hints.Count;

    private Runtime Runtime => Scene.Runtime;

    public void StartQuest()
    {
        Runtime.Log.Info($"Start quest {QuestName}");
        if (Difficulty != DifficultyMode.Ghost && _infrastructure.Variant == GameVariant.Story)
        {
            // The menu tells where the player's own story goes on.
            Runtime.Preferences.Set(Const.LATEST_RELEVANT_QUEST, _script.LanguageKey);
        }

        Runtime.Preferences.Set(Const.IsDoneBefore, GetQuestData.isDone ? 1 : 0);
        _infrastructure.ProgressAnalytics.ReportQuestProgress(ProgressionStatus.Start, this, Difficulty);
        _config = Choose(_script);
        ResetHintsInTaskJournal();
        RecallHints();
        isActiveQuest = true;
        ProcessActivationTrigger(StagePropertyActivationTrigger.QuestStart);
        Components?.Doors?.Process(_infrastructure.SceneObjectsHolder, Scene);
        _infrastructure.QuestInventoryController.OnQuestStarted(_config.inventoryData);
        _play = Scene.Run(async stop =>
        {
            _stop = stop;
            // Whoever started it has his say first.
            await Runtime.Waits.NextFrame(stop);
            await Play();
            // It may have led away from itself.
            stop.ThrowIfCancellationRequested();
            FinishQuest();
        });
        Beside(KeepUp);
        OnQuestStarted?.Invoke(this);
        if (Components?.IntroCinematic is { } intro)
        {
            Scene.Run(stop => _infrastructure.Show(intro, stop));
        }
    }

    /// <summary>Lays out what there is to be found for it.</summary>
    public void SpawnItems() => _infrastructure.QuestInventoryController.SpawnItems(Items);

    /// <summary>The quest becomes the current one while it runs already.</summary>
    public void ContinueQuest()
    {
        Runtime.Log.Info($"Continue quest {QuestName}");
        Reconsider();
        ShowCurrentHint();
    }

    /// <summary>Looks at once what there is to do now, which it otherwise does a few times a second.</summary>
    public void Reconsider() => PutFirst(_play is null ? null : Before);

    /// <summary>Done, as soon as the player has been told so. Whoever does it again meanwhile gains nothing.</summary>
    public void FinishQuest()
    {
        if (_ending is not null)
        {
            return;
        }

        Accomplish();
        var film = Components?.EndCinematic;
        var seconds = _config.QuestFinishedHintKey.Length > 0 ? _infrastructure.ConfigHolder.QuestsConfigs.finishQuestHintDuration : 0;
        if (film is null && seconds <= 0)
        {
            MarkFinished();
            return;
        }

        _ending = Scene.Run(async stop =>
        {
            EndPlay();
            if (film is not null)
            {
                await _infrastructure.Show(film, stop);
            }

            if (seconds > 0)
            {
                await Praise(seconds, stop);
            }

            _ending = null;
            MarkFinished();
        });
    }

    /// <summary>The deed is done, and counts from this frame on, whatever is shown until the quest ends.</summary>
    protected void Accomplish()
    {
        if (!GetQuestData.isDone)
        {
            GetQuestData.isDone = true;
            Accomplished?.Invoke(this);
        }
    }

    /// <summary>Forgets how far the player was, so that the quest can start anew.</summary>
    public void Undo()
    {
        _ending?.Stop();
        _ending = null;
        _hints.Clear();
        HintsLeft = _maxHints;
        Stop();
    }

    /// <summary>Gives the next hint, if there is one. Whoever sells it looks at <see cref="HintsLeft"/> first.</summary>
    public void UseNextHint()
    {
        _infrastructure.AchievementEvent.Publish(AchievementKeys.HintUsed, false);
        if (!IsLastHint)
        {
            _hints.Add(_config.hints[_hints.Count]);
            HintsLeft--;
            GetQuestData.hintsUsed = _hints.Count;
            HintUsed?.Invoke();
            // What it gives away may spare him a way.
            Reconsider();
            ShowCurrentHint();
        }
    }

    public int GetHintPrice() => _config.PriceForHint;

    /// <summary>The title in capitals, in the player's language.</summary>
    public string GetQuestTitleDescription() =>
        _infrastructure.Texts.Current.InCapitals(_infrastructure.Texts.Find(LanguageKey, Arguments));

    /// <summary>Takes over the saved state.</summary>
    public void SetQuestData(QuestData data) =>
        (GetQuestData.QuestIndex, GetQuestData.isDone, GetQuestData.hintsUsed) = (data.QuestIndex, data.isDone, data.hintsUsed);

    public void SetQuestIndex(int index) => GetQuestData.QuestIndex = index;

    /// <summary>Brings and takes away the things whose moment this is.</summary>
    public void ProcessActivationTrigger(StagePropertyActivationTrigger trigger)
    {
        foreach (var property in Components?.StageProperties ?? [])
        {
            if (property.ActivationTrigger != trigger && property.DeactivationTrigger != trigger)
            {
                continue;
            }

            if (_infrastructure.SceneObjectsHolder.GetObject<SceneObject>(property.StageProperty) is { } thing)
            {
                thing.Active = property.DeactivationTrigger != trigger;
            }
        }
    }

    /// <summary>Whether this quest is to be done again when the player loses a thing.</summary>
    public virtual bool IsAbout(SceneObject item) => false;

    /// <summary>Points the guide arrow at something, or at nothing.</summary>
    public void ShowArrowHint(SceneObject? target) => Aim(() => target);

    /// <summary>Points at what the last hint is about.</summary>
    public void ShowMainArrowHint() => Aim(() => FindTarget(_config.hints.Count));

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        isActiveQuest = false;
        _play?.Stop();
    }

    /// <summary>Things that lie in the level for this quest.</summary>
    protected virtual IEnumerable<InventoryItemSpawnData> Items => [];

    /// <summary>All that the player has to do. The quest is done when it returns.</summary>
    protected abstract Task Play();

    /// <summary>Goes on to the next stage, which has a title and hints of its own.</summary>
    protected void Stage(string title, params IReadOnlyList<string> hints)
    {
        _config = _config with { LanguageKey = title, hints = hints };
        GetQuestData.hintsUsed = 0;
        ResetHintsInTaskJournal();
        HideArrowHint();
        _infrastructure.TaskJournalHandler.CurrentQuestChanged.Invoke();
    }

    /// <summary>The player has failed; what that means is up to the chapter.</summary>
    protected void FailQuest()
    {
        if (Components?.FailCinematic is not { } film)
        {
            OnQuestFailed?.Invoke(this);
            return;
        }

        Scene.Run(async stop =>
        {
            await _infrastructure.Show(film, stop);
            OnQuestFailed?.Invoke(this);
        });
    }

    /// <summary>What has to be done first as things are now, such as to fetch what lies about; null if nothing is in the way.</summary>
    protected virtual QuestStep? Before => Needs.Where(kind => !Has(kind)).Select(FindLying).FirstOrDefault(static lost => lost is not null) is { } lost
        ? Fetch(lost)
        : null;

    /// <summary>What the player must have with him. Should it lie about, he is sent for it first.</summary>
    protected virtual IEnumerable<ItemType> Needs => [];

    /// <summary>How many of its hints the player may have.</summary>
    protected virtual int HintsAllowed => _infrastructure.DifficultyDataHolder.GetCurrentDifficultySettings.hintsNumber;

    /// <summary>The title and hints with which it begins this time.</summary>
    protected virtual SO_QuestConfig Choose(SO_QuestConfig config) => config;

    /// <summary>What fills the places {0}, {1}… of the title.</summary>
    protected internal virtual object[] TitleArguments => [];

    /// <summary>Tells the chapter that the player has lost what he needs.</summary>
    protected void DropQuestItem(SceneObject item) => OnQuestItemDropped?.Invoke(item);

    /// <summary>What the guide arrow points at while a hint is the latest, or null.</summary>
    /// <param name="hintNumber">From 1.</param>
    protected virtual SceneObject? GetHintTarget(int hintNumber) => null;

    /// <summary>What is lined together with the guide arrow's target.</summary>
    protected virtual IEnumerable<SceneObject> AlsoMeant => [];

    /// <summary>What fills the places {0}, {1}… of a hint's text.</summary>
    /// <param name="hintNumber">From 1.</param>
    protected virtual object[] GetHintArguments(int hintNumber) => [];

    /// <summary>Tells the player that he has done it.</summary>
    private async Task Praise(float seconds, CancellationToken stop)
    {
        var hint = _infrastructure.ScreenHintsHandler[ScreenHintType.CenterBig];
        hint?.SetTextKey(_config.QuestFinishedHintKey);
        hint?.ShowHint();
        try
        {
            await Runtime.Waits.Seconds(seconds, stop);
        }
        finally
        {
            hint?.HideHint();
        }
    }

    private void ResetHintsInTaskJournal()
    {
        _hints.Clear();
        // Nobody pays for a hint that doesn't exist.
        HintsLeft = _maxHints = Math.Min(HintsAllowed, _config.hints.Count);
    }

    /// <summary>Gives the hints again that the player had on an earlier visit.</summary>
    private void RecallHints()
    {
        _hints.AddRange(_config.hints.Take(Math.Min(GetQuestData.hintsUsed, _maxHints)));
        HintsLeft -= _hints.Count;
        ShowCurrentHint();
    }

    private void ShowCurrentHint()
    {
        if (_hints.Count == 0)
        {
            return;
        }

        var hint = _hints.Count;
        Aim(() => FindTarget(hint));
    }

    private void HideArrowHint()
    {
        if (_aim is not null)
        {
            _aim = null;
            PlayerControllerNew.Instance?.HelpArrow.SetTarget(null);
        }
    }

    private SceneObject? FindTarget(int hintNumber) => GetHintTarget(hintNumber) is { } target ? _before is { } step ? step.Place : target : null;

    private void Aim(Func<SceneObject?> find)
    {
        _aim = find;
        var target = find();
        if (PlayerControllerNew.Instance?.HelpArrow is { } arrow && arrow.Target != target)
        {
            arrow.SetTarget(target, target is null ? [] : [.. AlsoMeant]);
        }
    }

    /// <summary>Whatever the player takes, drops or uses up may change what he has to do next.</summary>
    private async Task KeepUp(CancellationToken stop)
    {
        const float pause = 0.2f;
        for (; ; await Runtime.Waits.Seconds(pause, stop))
        {
            Reconsider();
            if (_aim is { } find)
            {
                Aim(find);
            }
        }
    }

    private void PutFirst(QuestStep? step)
    {
        if (step != _before)
        {
            _before = step;
            _infrastructure.TaskJournalHandler.CurrentQuestChanged.Invoke();
        }
    }

    private void MarkFinished()
    {
        Stop();
        _infrastructure.ProgressAnalytics.ReportQuestProgress(ProgressionStatus.Complete, this, Difficulty);
        Runtime.Log.Info($"Finish quest {QuestName}");
        ProcessActivationTrigger(StagePropertyActivationTrigger.QuestFinish);
        if (!_neighborPartolPointsApplied && Components?.NeighborProperties is { } properties && Neighbor.Current is { } neighbor)
        {
            _neighborPartolPointsApplied = true;
            properties.Apply(neighbor);
        }

        QuestFinished?.Invoke(this);
    }

    private void Stop()
    {
        isActiveQuest = false;
        EndPlay();
    }

    private void EndPlay()
    {
        _play?.Stop();
        _play = null;
        PutFirst(null);
        HideArrowHint();
        TakeAway();
    }
}
