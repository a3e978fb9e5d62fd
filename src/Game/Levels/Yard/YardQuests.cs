/*
 * Gives the player three small quests in the garden: hold the apple, use the shed door, step into
 * the pool area. YardQuests binds them together with YardChapter and the chapters controller, and
 * YardScene installs it when no YardGame is given. The chapter spawns the quest items, opens the
 * task journal and starts a quest, and each quest's Play waits until its one condition holds.
 */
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
        bind.Single<VisitChaptersController>().As<ChaptersController>();
    }

    /// <summary>
    /// Whatever follows the title becomes the hints, in that order: the apple has two, a key of its
    /// own and then the arrow, the shed and the pond just the arrow.
    /// </summary>
    private static SO_QuestConfig Write(string name, string title, params IReadOnlyList<string> hints) =>
        new() { ShortDescription = name, LanguageKey = title, hints = hints, PriceForHint = 5 };
}

public sealed class YardChapter(IReadOnlyList<Quest> quests, QuestInfrastructure infrastructure)
    : Chapter(nameof(YardChapter), quests, infrastructure)
{
    protected override void InitializeQuests()
    {
        base.InitializeQuests();
        SpawnQuestItems();
    }

    protected override void OnChapterStated()
    {
        Infrastructure.TaskJournalHandler.IsTaskJournalAvailable = true;
        StartQuest();
    }

    /// <summary>Who has failed here tries again.</summary>
    protected override void OnQuestFailed(Quest quest) => SetCurrentQuest(quest);
}

public sealed class AppleQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    private const string Apple = "Apple";

    /// <summary>
    /// Goes by the item's name, so anything called Apple counts. Empty hands give null, which
    /// equals no name, and the wait goes on.
    /// </summary>
    protected override async Task Play() => await Until(static () => Player.InteractSystem.ItemInHands?.Name == Apple);

    /// <summary>
    /// The apple has two hints, and only the last, the arrow, needs something to point at; before
    /// that there is no target.
    /// </summary>
    protected override SceneObject? GetHintTarget(int hintNumber) => IsLastHint ? Scene.Find(Apple) : null;
}

public sealed class ShedQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    /// <summary>
    /// Looked up anew at each use. The name has to match the leaf that YardScene turns into a
    /// DoorRegular.
    /// </summary>
    private DoorRegular Door => Part<DoorRegular>("ShedDoorLeaf");

    protected override async Task Play() => await Until(Uses(Door));

    protected override SceneObject GetHintTarget(int hintNumber) => Door.Object;
}

public sealed class PondQuest(SO_QuestConfig config, QuestInfrastructure infrastructure) : Quest(config, infrastructure)
{
    protected override async Task Play() => await Until(static () => Player.Object.Require<PlayerZones>().IsIn(Const.POOL_AREA));

    /// <summary>
    /// Found by the object's name, while Play asks the player's zones for Const.POOL_AREA; a change
    /// to one does not carry over to the other.
    /// </summary>
    protected override SceneObject? GetHintTarget(int hintNumber) => Scene.Find("PondZone");
}
