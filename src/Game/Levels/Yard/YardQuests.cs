using Engine;
using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Player;
using GoldenApples.World;

namespace GoldenApples.Levels.Yard;

/// <summary>A few small things to do in the garden.</summary>
public sealed class YardQuests : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Quest<YardChapter, AppleQuest>(Write("Apple", "YARD_APPLE", "YARD_APPLE_HINT", SO_QuestConfig.GreenArrow));
        bind.Quest<YardChapter, ShedQuest>(Write("Shed", "YARD_SHED", SO_QuestConfig.GreenArrow));
        bind.Quest<YardChapter, PondQuest>(Write("Pond", "YARD_POND", SO_QuestConfig.GreenArrow));
        bind.Chapter<YardChapter>();
        bind.Single<YardChaptersController>().As<ChaptersController>();
    }

    private static SO_QuestConfig Write(string name, string title, params IReadOnlyList<string> hints) =>
        new() { ShortDescription = name, LanguageKey = title, hints = hints, PriceForHint = 5 };
}

public sealed class YardChapter(IReadOnlyList<Quest> quests, QuestInfrastructure infrastructure)
    : Chapter(nameof(YardChapter), quests, infrastructure)
{
    protected override void OnChapterStated()
    {
        Infrastructure.TaskJournalHandler.IsTaskJournalAvailable = true;
        StartQuest();
    }
}

/// <summary>Begins anew at every visit.</summary>
public sealed class YardChaptersController(IEnumerable<Chapter> chapters, ChapterDataProvider chapterDataProvider, Scene scene)
    : ChaptersController(chapters, chapterDataProvider, scene)
{
    protected override void OnInitialized()
    {
    }

    protected override void OnLevelSpawnCompleted() => StartNextUnfinishedChapter();

    protected override void SetNextChapter()
    {
    }
}

public sealed class AppleQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    private const string Apple = "Apple";

    protected override void Subscribe()
    {
        base.Subscribe();
        PlayerAction.Take += OnTake;
    }

    protected override void Unsubscribe()
    {
        base.Unsubscribe();
        PlayerAction.Take -= OnTake;
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsLastHint ? Infrastructure.Scene.Find(Apple) : null;

    private void OnTake()
    {
        if (PlayerControllerNew.Instance?.InteractSystem.ItemInHands?.Name == Apple)
        {
            FinishQuest();
        }
    }
}

public sealed class ShedQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    private readonly SwingDoor _door = infrastructure.Scene.Require("ShedDoorLeaf").Require<SwingDoor>();

    protected override void Subscribe()
    {
        base.Subscribe();
        _door.OnInteracted += FinishQuest;
    }

    protected override void Unsubscribe()
    {
        base.Unsubscribe();
        _door.OnInteracted -= FinishQuest;
    }

    protected override SceneObject GetHintTarget(int hintNumber) => _door.Object;
}

public sealed class PondQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    private PlayerZones? _zones;

    protected override void Subscribe()
    {
        base.Subscribe();
        _zones = PlayerControllerNew.Instance?.Object.Require<PlayerZones>();
        _zones?.Entered += OnEntered;
    }

    protected override void Unsubscribe()
    {
        base.Unsubscribe();
        _zones?.Entered -= OnEntered;
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => Infrastructure.Scene.Find("PondZone");

    private void OnEntered(SceneObject zone)
    {
        if (zone.Tag == Const.POOL_AREA)
        {
            FinishQuest();
        }
    }
}
