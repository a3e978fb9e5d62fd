using Engine;
using GoldenApples.Config;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.Chapters;

/// <summary>
/// Quests in their order. One of them is the current one; others may run beside it. When the current one is done, the first
/// that isn't follows; when none is left, the chapter is finished.
/// </summary>
public abstract class Chapter
{
    private readonly HashSet<SceneObject> _objectsToHideDuringCinematic = [];

    protected Chapter(string chapterName, IReadOnlyList<Quest> quests, QuestInfrastructure infrastructure)
    {
        (Quests, Infrastructure) = (quests, infrastructure);
        ChapterData.ChapterName = chapterName;
        foreach (var quest in quests)
        {
            infrastructure.Scene.Runtime.Log.Info($"Create chapter {GetType().Name} with quest {quest.QuestName}");
        }
    }

    public event Action? OnChapterFinished;

    /// <summary><see cref="ChapterData"/> wants to be written.</summary>
    public event Action? SaveChangesEvent;

    public Signal CurrentQuestChanged { get; set; } = new();

    /// <summary>Its saved part, found again by its name.</summary>
    public ChapterData ChapterData { get; set; } = new();

    /// <summary>No chapter follows it.</summary>
    public bool IsFinalChapter { get; set; }

    /// <summary>It teaches, and who has learned is spared it.</summary>
    public virtual bool IsTutorial => false;

    /// <summary>It has yet to show how it begins.</summary>
    public virtual bool IsOpening => false;

    /// <summary>What follows it is another visit to the level, and another scene.</summary>
    public virtual bool EndsLevel => false;

    public IReadOnlyList<Quest> Quests { get; }

    public Quest? CurrentQuest
    {
        get;
        protected set
        {
            if (field != value)
            {
                field = value;
                OnCurrentQuestChanged();
                CurrentQuestChanged.Invoke();
                Infrastructure.TaskJournalHandler.CurrentQuestChanged.Invoke();
            }
        }
    }

    protected QuestInfrastructure Infrastructure { get; }

    /// <summary>Nothing is left to be done, though the player may still be shown what he did.</summary>
    protected bool IsComplete => FirstLeft() is null;

    public virtual void StartChapter()
    {
        Infrastructure.TaskJournalHandler.Init(Quests);
        InitializeQuests();
        foreach (var quest in Quests)
        {
            quest.OnQuestItemDropped += OnQuestItemDropped;
        }

        OnChapterStated();
    }

    /// <summary>The chapter's quest of a kind.</summary>
    public TQuest Find<TQuest>()
        where TQuest : Quest => Quests.OfType<TQuest>().First();

    /// <summary>Leaps to a quest: those before it count as done, those after it stay as they are.</summary>
    public void SetCurrentQuest(Quest quest)
    {
        CurrentQuest?.Undo();
        // It may run already, beside the current one.
        quest.Undo();
        CurrentQuest = quest;
        quest.GetQuestData.isDone = false;
        foreach (var earlier in Quests.Take(quest.QuestIndex))
        {
            earlier.GetQuestData.isDone = true;
            earlier.Undo();
        }

        quest.StartQuest();
        SaveQuestsProgress();
    }

    /// <summary>Lays out what the quests are about.</summary>
    public void SpawnQuestItems()
    {
        foreach (var quest in Quests)
        {
            quest.SpawnItems();
        }
    }

    /// <summary>Starts everything that isn't done, all at once.</summary>
    public void ActivateAllQuests() => StartWhere(static _ => true);

    /// <summary>Those whom no film of this chapter shows.</summary>
    public IEnumerable<SceneObject> GetObjectsToHideDuringCinematic() => _objectsToHideDuringCinematic;

    public virtual void FailChapter() => OnChapterFailed();

    /// <summary>A film takes the level over, or gives it back.</summary>
    public virtual void OnFilm(bool isPlaying)
    {
    }

    /// <summary>Everything is in its place.</summary>
    protected virtual void OnChapterStated()
    {
    }

    protected virtual void OnChapterFailed()
    {
    }

    protected virtual void OnCurrentQuestChanged()
    {
    }

    protected virtual void OnQuestFailed(Quest quest)
    {
    }

    /// <summary>The last quest is accomplished: what that is worth belongs to the player and is written within this frame.</summary>
    protected virtual void Complete() => ChapterData.isFinished = true;

    protected virtual void OnQuestAccomplished(Quest quest)
    {
        if (IsComplete)
        {
            Complete();
        }

        if (Infrastructure.DifficultyDataHolder.GetCurrentDifficultyMode != DifficultyMode.Ghost)
        {
            SaveQuestsProgress();
        }
    }

    protected virtual void InitializeQuests()
    {
        Infrastructure.Scene.Runtime.Log.Info("Start chapter");
        for (var i = 0; i < Quests.Count; i++)
        {
            var quest = Quests[i];
            quest.SetQuestIndex(i);
            quest.OnQuestStarted += OnQuestStarted;
            quest.Accomplished += OnQuestAccomplished;
            quest.HintUsed += SaveQuestsProgress;
            quest.QuestFinished += OnQuestFinished;
            quest.OnQuestFailed += OnQuestFailed;
            quest.ProcessActivationTrigger(StagePropertyActivationTrigger.ChapterStart);
        }
    }

    protected virtual void StartQuest()
    {
        CurrentQuest = FirstLeft();
        CurrentQuest?.StartQuest();
        StartWhere(static c => c is { ActivationTrigger: QuestActivationTrigger.ChapterStart });
    }

    /// <summary>Everything has been shown, and whatever comes next can come.</summary>
    protected virtual void FinishChapter()
    {
        foreach (var quest in Quests)
        {
            quest.OnQuestStarted -= OnQuestStarted;
            quest.Accomplished -= OnQuestAccomplished;
            quest.HintUsed -= SaveQuestsProgress;
            quest.QuestFinished -= OnQuestFinished;
            quest.OnQuestFailed -= OnQuestFailed;
            quest.OnQuestItemDropped -= OnQuestItemDropped;
            quest.ProcessActivationTrigger(StagePropertyActivationTrigger.ChapterFinish);
        }

        OnChapterFinished?.Invoke();
    }

    protected virtual void OnQuestStarted(Quest startedQuest)
    {
        foreach (var quest in Quests)
        {
            if (quest is { isActiveQuest: false, Components: { ActivationTrigger: QuestActivationTrigger.QuestStart } c }
                && c.ActivationQuest == startedQuest.GetType())
            {
                quest.StartQuest();
            }
        }
    }

    protected virtual void OnQuestFinished(Quest finishedQuest)
    {
        if (finishedQuest == CurrentQuest)
        {
            SetNextQuest();
        }

        foreach (var quest in Quests)
        {
            if (quest is { isActiveQuest: false, GetQuestData.isDone: false, Components: { ActivationTrigger: QuestActivationTrigger.QuestFinish } a }
                && a.ActivationQuest == finishedQuest.GetType())
            {
                quest.StartQuest();
            }

            if (quest is { isActiveQuest: true, GetQuestData.isDone: false, Components: { CompletionTrigger: QuestCompletionTrigger.QuestFinish } c }
                && c.CompletionQuest == finishedQuest.GetType())
            {
                quest.FinishQuest();
            }
        }

        if (Infrastructure.DifficultyDataHolder.GetCurrentDifficultyMode != DifficultyMode.Ghost)
        {
            SaveQuestsProgress();
        }
    }

    /// <summary>Goes back to the quest in which the player got what he has lost now, and shows him where it lies.</summary>
    protected virtual void OnQuestItemDropped(SceneObject item)
    {
        if (IsComplete || Quests.LastOrDefault(quest => quest.GetQuestData.isDone) is not { } before)
        {
            return;
        }

        CurrentQuest?.Undo();
        CurrentQuest = before;
        before.GetQuestData.isDone = false;
        before.StartQuest();
        before.ShowArrowHint(item);
        SaveQuestsProgress();
    }

    protected void AddObjectToHideDuringCinematic(SceneObject thing) => _objectsToHideDuringCinematic.Add(thing);

    protected void RemoveObjectFromHideDuringCinematic(SceneObject thing) => _objectsToHideDuringCinematic.Remove(thing);

    protected void SaveQuestsProgress()
    {
        ChapterData.QuestsData = [.. Quests.Select(quest => quest.GetQuestData)];
        SaveChangesEvent?.Invoke();
    }

    protected void LoadQuestsProgress()
    {
        for (var i = 0; i < Quests.Count; i++)
        {
            Quests[i].SetQuestData(ChapterData.QuestsData[i]);
        }
    }

    protected void SetChapterMusic(ThemeClips music)
    {
        Infrastructure.AudioSystem.SetMusic(music);
        Infrastructure.AudioSystem.SetMainBackgroundTheme(music);
    }

    private Quest? FirstLeft() => Quests.FirstOrDefault(quest => !quest.GetQuestData.isDone);

    private void SetNextQuest()
    {
        CurrentQuest = FirstLeft();
        switch (CurrentQuest)
        {
            case null:
                FinishChapter();
                break;
            case { isActiveQuest: true } running:
                running.ContinueQuest();
                break;
            case var next:
                next.StartQuest();
                break;
        }
    }

    private void StartWhere(Func<QuestComponents?, bool> condition)
    {
        foreach (var quest in Quests)
        {
            if (quest is { isActiveQuest: false, GetQuestData.isDone: false } && condition(quest.Components))
            {
                quest.StartQuest();
            }
        }
    }
}

/// <summary>A chapter of the story: it remembers which of its quests are done.</summary>
public abstract class StoryChapter(string chapterName, IReadOnlyList<Quest> quests, QuestInfrastructure infrastructure)
    : Chapter(chapterName, quests, infrastructure)
{
    public override void StartChapter()
    {
        Infrastructure.Advertisement.ShowInterstitial(AdPlacement.new_scene);
        base.StartChapter();
    }

    /// <summary>Opens the chapter with a film, once in its life.</summary>
    /// <returns>False if it has been seen before.</returns>
    protected bool ShowOpening(Func<QuestInfrastructure, BaseCinematic> make)
    {
        const string seen = "OpeningSeen";
        if (ChapterData.GetCustomPropery(seen, "") != "")
        {
            return false;
        }

        ChapterData.SetCustomPropery(seen, "1");
        SaveQuestsProgress();
        Infrastructure.Scene.Run(stop => Infrastructure.Show(make, stop));
        return true;
    }

    protected override void OnChapterStated()
    {
        base.OnChapterStated();
        StartQuest();
    }

    protected override void InitializeQuests()
    {
        base.InitializeQuests();
        SpawnQuestItems();
        if (ChapterData.QuestsData.Count == Quests.Count)
        {
            LoadQuestsProgress();
        }
        else
        {
            // New, or of another version of the chapter.
            SaveQuestsProgress();
        }
    }
}
