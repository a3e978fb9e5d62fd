using System.Globalization;
using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Services;

namespace GoldenApples.Chapters;

/// <summary>
/// One task of a chapter. A quest of its own listens in <see cref="Subscribe"/> to whatever the player has to do, and calls
/// <see cref="FinishQuest"/> when he has done it; everything around that is here.
/// </summary>
public abstract class Quest(SO_QuestConfig config, QuestInfrastructure infrastructure, QuestComponents? components = null)
    : IReportedQuest, IDisposable
{
    private readonly List<string> _hints = [];
    private int _maxHints;
    private bool _arrowHintShowed;
    private Routine? _ending;

    public event Action<Quest>? OnQuestStarted;

    public event Action<Quest>? QuestFinished;

    public event Action<Quest>? OnQuestFailed;

    public event Action? OnHintsLeftChanged;

    /// <summary>The player has dropped what he needs for this quest.</summary>
    public event Action<SceneObject>? OnQuestItemDropped;

    /// <summary>It has been started and listens to the player.</summary>
    public bool isActiveQuest { get; private set; }

    /// <summary>Its saved part; chapters put this very object into their record.</summary>
    public QuestData GetQuestData { get; } = new();

    public int QuestIndex => GetQuestData.QuestIndex;

    public string QuestName => config.ShortDescription;

    public string LanguageKey => config.LanguageKey;

    public QuestComponents? Components => components;

    /// <summary>The terms of the hints given so far.</summary>
    public IReadOnlyList<string> GetHints => _hints;

    /// <summary>How many more hints the difficulty allows.</summary>
    public int HintsLeft
    {
        get;
        private set
        {
            if (field != value)
            {
                field = value;
                OnHintsLeftChanged?.Invoke();
            }
        }
    }

    string IReportedQuest.ShortDescription => QuestName;

    protected QuestInfrastructure Infrastructure => infrastructure;

    protected bool IsLastHint => _hints.Count == config.hints.Count;

    private DifficultyMode Difficulty => infrastructure.DifficultyDataHolder.GetCurrentDifficultyMode;

    private Runtime Runtime => infrastructure.Scene.Runtime;

    public virtual void StartQuest()
    {
        Runtime.Log.Info($"Start quest {QuestName}");
        InitializeHintsUI();
        Runtime.Preferences.Set(Const.LATEST_RELEVANT_QUEST, LanguageKey);
        Runtime.Preferences.Set(Const.IsDoneBefore, GetQuestData.isDone ? 1 : 0);
        infrastructure.ProgressAnalytics.ReportQuestProgress(ProgressionStatus.Start, this, Difficulty);
        ResetHintsInTaskJournal();
        Subscribe();
        isActiveQuest = true;
        ProcessActivationTrigger(StagePropertyActivationTrigger.QuestStart);
        OnQuestStarted?.Invoke(this);
        UpdateLocalization();
    }

    /// <summary>The quest becomes the current one while it runs already.</summary>
    public void ContinueQuest()
    {
        Runtime.Log.Info($"Continue quest {QuestName}");
        ShowCurrentHint();
    }

    /// <summary>Done, as soon as the player has been told so. Whoever does it again meanwhile gains nothing.</summary>
    public virtual void FinishQuest()
    {
        var seconds = infrastructure.ConfigHolder.QuestsConfigs.finishQuestHintDuration;
        if (_ending is not null)
        {
            return;
        }

        if (config.QuestFinishedHintKey.Length == 0 || seconds <= 0)
        {
            MarkFinished();
            return;
        }

        _ending = infrastructure.Scene.Run(async stop =>
        {
            var hint = infrastructure.ScreenHintsHandler[ScreenHintType.CenterBig];
            hint?.SetTextKey(config.QuestFinishedHintKey);
            hint?.ShowHint();
            try
            {
                await Runtime.Waits.Seconds(seconds, stop);
            }
            finally
            {
                hint?.HideHint();
            }

            _ending = null;
            MarkFinished();
        });
    }

    /// <summary>Forgets how far the player was, so that the quest can start anew.</summary>
    public virtual void Undo()
    {
        _ending?.Stop();
        _ending = null;
        InitializeHintsUI();
        HideArrowHint();
        _hints.Clear();
        HintsLeft = _maxHints;
        StopListening();
    }

    /// <summary>Gives the next hint, if there is one. Whoever sells it looks at <see cref="HintsLeft"/> first.</summary>
    public void UseNextHint() => UseHint();

    public int GetHintPrice() => config.PriceForHint;

    /// <summary>The title in capitals, in the player's language.</summary>
    public virtual string GetQuestTitleDescription() =>
        infrastructure.Texts.Find(LanguageKey).ToUpper(CultureInfo.GetCultureInfo(infrastructure.Texts.Current.Code));

    /// <summary>Takes over the saved state.</summary>
    public void SetQuestData(QuestData data) => (GetQuestData.QuestIndex, GetQuestData.isDone) = (data.QuestIndex, data.isDone);

    public void SetQuestIndex(int index) => GetQuestData.QuestIndex = index;

    /// <summary>Brings and takes away the things whose moment this is.</summary>
    public void ProcessActivationTrigger(StagePropertyActivationTrigger trigger)
    {
        foreach (var property in components?.StageProperties ?? [])
        {
            if (property.ActivationTrigger != trigger && property.DeactivationTrigger != trigger)
            {
                continue;
            }

            if (infrastructure.SceneObjectsHolder.GetObject<SceneObject>(property.StageProperty) is { } thing)
            {
                thing.Active = property.DeactivationTrigger != trigger;
            }
        }
    }

    /// <summary>Points the guide arrow at something, or at nothing.</summary>
    public virtual void ShowArrowHint(SceneObject? target)
    {
        _arrowHintShowed = true;
        PlayerControllerNew.Instance?.HelpArrow.SetTarget(target);
    }

    /// <summary>Points at what the last hint is about.</summary>
    public void ShowMainArrowHint() => ShowArrowHint(GetHintTarget(config.hints.Count));

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        StopListening();
    }

    protected virtual void Subscribe() => infrastructure.Texts.Changed += UpdateLocalization;

    protected virtual void Unsubscribe() => infrastructure.Texts.Changed -= UpdateLocalization;

    /// <summary>Writes the quest's own texts again.</summary>
    protected virtual void UpdateLocalization()
    {
    }

    /// <summary>Prepares what the quest writes over the level.</summary>
    protected virtual void InitializeHintsUI()
    {
    }

    /// <summary>The player has failed; what that means is up to the chapter.</summary>
    protected void FailQuest() => OnQuestFailed?.Invoke(this);

    protected void DropQuestItem(SceneObject item) => OnQuestItemDropped?.Invoke(item);

    protected virtual void UseHint()
    {
        infrastructure.AchievementEvent.Publish(AchievementKeys.HintUsed, false);
        if (!IsLastHint)
        {
            _hints.Add(GetHintKey(_hints.Count + 1));
            HintsLeft--;
            ShowCurrentHint();
        }
    }

    /// <param name="hintNumber">From 1.</param>
    protected virtual string GetHintKey(int hintNumber) => config.hints[hintNumber - 1];

    /// <summary>What the guide arrow points at while a hint is the latest, or null.</summary>
    /// <param name="hintNumber">From 1.</param>
    protected virtual SceneObject? GetHintTarget(int hintNumber) => null;

    protected virtual void HideArrowHint()
    {
        if (_arrowHintShowed)
        {
            _arrowHintShowed = false;
            PlayerControllerNew.Instance?.HelpArrow.SetTarget(null);
        }
    }

    protected void ResetHintsInTaskJournal()
    {
        _hints.Clear();
        HintsLeft = _maxHints = infrastructure.DifficultyDataHolder.GetCurrentDifficultySettings.hintsNumber;
    }

    private void ShowCurrentHint()
    {
        if (_hints.Count == 0)
        {
            return;
        }

        var target = GetHintTarget(_hints.Count);
        if (target is not null || _hints[^1] == SO_QuestConfig.GreenArrow)
        {
            ShowArrowHint(target);
        }
        else
        {
            HideArrowHint();
        }
    }

    private void MarkFinished()
    {
        StopListening();
        HideArrowHint();
        infrastructure.ProgressAnalytics.ReportQuestProgress(ProgressionStatus.Complete, this, Difficulty);
        GetQuestData.isDone = true;
        Runtime.Log.Info($"Finish quest {QuestName}");
        ProcessActivationTrigger(StagePropertyActivationTrigger.QuestFinish);
        QuestFinished?.Invoke(this);
    }

    private void StopListening()
    {
        if (isActiveQuest)
        {
            isActiveQuest = false;
            Unsubscribe();
        }
    }
}
