/*
 * Runs a scene's chapters from a dark screen to the last one. Initialize waits for the saved data
 * and the items, subscribes to each chapter, then calls OnInitialized to prepare and
 * OnLevelSpawnCompleted to start. From there a finished chapter raises OnChapterFinished, which
 * leads to SetNextChapter, and a changed one leads to SaveProgress. The story's controller loads
 * and writes its container through ChapterDataProvider; the one for visits does neither and simply
 * takes the next unfinished chapter.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;

namespace GoldenApples.Chapters;

/// <summary>Leads through the chapters of a scene, one after the other.</summary>
public abstract class ChaptersController : IInitializable, IDisposable
{
    private readonly ItemsReferencesMediator _items;

    protected ChaptersController(
        IEnumerable<Chapter> chapters, ChapterDataProvider chapterDataProvider, ItemsReferencesMediator items, Scene scene)
    {
        _items = items;
        (Chapters, ChapterDataProvider, Scene) = ([.. chapters], chapterDataProvider, scene);
        foreach (var chapter in Chapters)
        {
            Log.Info($"Create chapters controller with {chapter.GetType().Name}");
        }
    }

    public event Action? CurrentChapterChanged;

    /// <summary>Null until the saved progress is there, and in a scene without chapters.</summary>
    public Chapter? CurrentChapter
    {
        get;
        protected set
        {
            // Raised only on a real change and after the field is set, so listeners already read
            // the new chapter, or null when none is left.
            if (field != value)
            {
                field = value;
                CurrentChapterChanged?.Invoke();
            }
        }
    }

    protected IReadOnlyList<Chapter> Chapters { get; }

    protected ChapterDataProvider ChapterDataProvider { get; }

    protected ChapterDataContainer DataContainer { get; set; } = new();

    protected Scene Scene { get; }

    protected Log Log => Scene.Runtime.Log;

    public void Initialize() => Scene.Run(async stop =>
    {
        // A film may come first, and nobody shall see more before it than the dark after the loading picture.
        using var dark = Darken();
        // Everybody else of the level comes in this one.
        await Scene.Runtime.Waits.NextFrame(stop);
        // The story's OnInitialized loads through the provider, so it must not run before this.
        await Scene.Runtime.Waits.Until(() => ChapterDataProvider.IsInit && _items.IsInit, stop);
        Log.Info("Start init chapters controller");
        foreach (var chapter in Chapters)
        {
            // Subscribed before anything starts, because a story chapter already asks to be saved
            // inside its StartChapter.
            chapter.OnChapterFinished += SetNextChapter;
            chapter.SaveChangesEvent += SaveProgress;
        }

        OnInitialized();
        OnLevelSpawnCompleted();
        // The dark is disposed of when this method ends, so it lasts until the current chapter is
        // no longer opening. Without a current chapter the wait is over at once.
        await Scene.Runtime.Waits.Until(() => CurrentChapter is not { IsOpening: true }, stop);
    });

    /// <summary>
    /// Removing a handler that was never added does nothing, so this also works if Initialize
    /// didn't get as far as subscribing.
    /// </summary>
    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        foreach (var chapter in Chapters)
        {
            chapter.OnChapterFinished -= SetNextChapter;
            chapter.SaveChangesEvent -= SaveProgress;
        }
    }

    /// <summary>The chapter after the current one, finished or not; null after the last.</summary>
    public virtual Chapter? GetNextChapter() =>
        CurrentChapter is null ? Chapters.FirstOrDefault() : Chapters.SkipWhile(chapter => chapter != CurrentChapter).ElementAtOrDefault(1);

    /// <summary>
    /// Searches from the start, not from the current chapter: with the first and third finished, it
    /// gives the second even while the third is current.
    /// </summary>
    public Chapter? GetNextUnfinishedChapter() => Chapters.FirstOrDefault(chapter => !chapter.ChapterData.isFinished);

    /// <summary>
    /// The chapter that just ended must already be marked finished, or it is found again and
    /// started a second time.
    /// </summary>
    public void StartNextUnfinishedChapter()
    {
        CurrentChapter = GetNextUnfinishedChapter();
        CurrentChapter?.StartChapter();
    }

    /// <summary>
    /// Collects the chapters' own ChapterData objects without copying them. This stays in memory;
    /// writing is left to an override. Saved parts that belong to no chapter in the list are
    /// dropped.
    /// </summary>
    public virtual void SaveProgress() =>
        DataContainer = new ChapterDataContainer { ChaptersData = [.. Chapters.Select(chapter => chapter.ChapterData)] };

    /// <summary>Reads the saved progress and chooses the current chapter.</summary>
    protected abstract void OnInitialized();

    /// <summary>The level is complete: the current chapter can begin.</summary>
    protected abstract void OnLevelSpawnCompleted();

    protected abstract void SetNextChapter();

    /// <summary>
    /// In a scene without canvases this is null, which a using declaration accepts.
    /// </summary>
    private Darkness? Darken() => Scene.Runtime.Find<CanvasSet>() is { } canvases ? new Darkness(canvases) : null;

    /// <summary>Hands the chapters their saved parts; one without keeps its new one.</summary>
    protected void LoadProgress()
    {
        foreach (var chapter in Chapters)
        {
            // Matched by name, so the saved order need not be that of the list.
            chapter.ChapterData = DataContainer.GetChapterData(chapter.ChapterData.ChapterName) ?? chapter.ChapterData;
        }
    }
}

/// <summary>The chapters of a level of the story.</summary>
public sealed class StoryChaptersController(
    IEnumerable<Chapter> chapters,
    ChapterDataProvider chapterDataProvider,
    DifficultyDataHolder difficulty,
    TutorialController tutorialController,
    ItemsReferencesMediator items,
    Scene scene)
    : ChaptersController(chapters, chapterDataProvider, items, scene)
{
    public override void SaveProgress()
    {
        // The base call fills DataContainer, so it has to come before the write.
        base.SaveProgress();
        ChapterDataProvider.Save(DataContainer, difficulty.GetCurrentDifficultyMode);
    }

    protected override void OnInitialized()
    {
        DataContainer = ChapterDataProvider.Load(difficulty.GetCurrentDifficultyMode);
        // An empty container means that nothing is saved yet for this level and mode, so the new
        // chapters are written as they are.
        if (DataContainer.ChaptersData.Count > 0)
        {
            LoadProgress();
        }
        else
        {
            SaveProgress();
        }

        // Needs at least one chapter. SetNextChapter reads this mark and starts nothing after it.
        Chapters[^1].IsFinalChapter = true;
        // Comes after LoadProgress, which replaces the ChapterData objects, and before the choice
        // below, which reads isFinished from them.
        if (Chapters.FirstOrDefault(static chapter => chapter.IsTutorial) is { } lessons)
        {
            if (tutorialController.IsTutorialAllowed)
            {
                tutorialController.ResetTutorial(lessons.ChapterData);
            }
            else
            {
                tutorialController.SkipTutorial(lessons.ChapterData);
            }
        }

        // With everything finished, the last chapter is current again, so the level is not left
        // without one.
        CurrentChapter = GetNextUnfinishedChapter() ?? Chapters[^1];
    }

    protected override void OnLevelSpawnCompleted()
    {
        if (CurrentChapter is { } chapter)
        {
            // Finished chapters aren't started, but their items still belong in the level. The
            // current one is left out since a story chapter lays out its own in StartChapter.
            foreach (var past in Chapters.Where(past => past.ChapterData.isFinished && past != chapter))
            {
                past.SpawnQuestItems();
            }

            Log.Info($"Current chapter is {chapter.GetType().Name}");
            chapter.StartChapter();
            tutorialController.SaveLastVisitedLevel();
        }

        Log.Info("Finish init chapters controller");
    }

    protected override void SetNextChapter()
    {
        // After the final chapter, or one that ends the level, the current chapter stays and only
        // the progress is saved.
        if (CurrentChapter is { IsFinalChapter: false, EndsLevel: false })
        {
            StartNextUnfinishedChapter();
        }

        SaveProgress();
    }
}

/// <summary>The chapters of a place that begins anew at every visit, if it has any.</summary>
public sealed class VisitChaptersController(
    IEnumerable<Chapter> chapters, ChapterDataProvider chapterDataProvider, ItemsReferencesMediator items, Scene scene)
    : ChaptersController(chapters, chapterDataProvider, items, scene)
{
    protected override void OnInitialized()
    {
    }

    /// <summary>
    /// Nothing was loaded, so the search begins with the chapters as they were made. With none,
    /// CurrentChapter stays null.
    /// </summary>
    protected override void OnLevelSpawnCompleted() => StartNextUnfinishedChapter();

    protected override void SetNextChapter() => StartNextUnfinishedChapter();
}
