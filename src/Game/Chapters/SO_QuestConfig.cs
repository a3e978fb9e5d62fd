using Engine;

namespace GoldenApples.Chapters;

/// <summary>What is written about a quest, apart from what it does.</summary>
public sealed record SO_QuestConfig
{
    /// <summary>A hint with this key says nothing and only points the guide arrow.</summary>
    public const string GreenArrow = "HINT_GREEN_ARROW";

    private const int StoryHintPrice = 10;

    /// <summary>The name in reports and logs.</summary>
    public required string ShortDescription { get; init; }

    /// <summary>The term of the title.</summary>
    public required string LanguageKey { get; init; }

    /// <summary>Its title isn't written over the level when it begins, because something else is.</summary>
    public bool SuppressMainHint { get; init; }

    /// <summary>In golden apples.</summary>
    public int PriceForHint { get; init; }

    /// <summary>The term of what the player is told at the end, or empty.</summary>
    public string QuestFinishedHintKey { get; init; } = "";

    public QuestInventoryData inventoryData { get; init; } = new();

    /// <summary>Terms, in the order in which hints are given.</summary>
    public IReadOnlyList<string> hints { get; init; } = [];

    /// <summary>A quest of the story, whose hints all cost the same.</summary>
    public static SO_QuestConfig Write(string name, string title, params IReadOnlyList<string> hints) =>
        new() { ShortDescription = name, LanguageKey = title, hints = hints, PriceForHint = StoryHintPrice };
}

/// <summary>What a quest is tied to in its level.</summary>
public class QuestComponents
{
    /// <summary>When it starts beside the current quest.</summary>
    public QuestActivationTrigger ActivationTrigger { get; init; }

    /// <summary>Which quest's start or end starts it.</summary>
    public Type? ActivationQuest { get; init; }

    public QuestCompletionTrigger CompletionTrigger { get; init; }

    /// <summary>Which quest's end ends it.</summary>
    public Type? CompletionQuest { get; init; }

    /// <summary>Things that come and go with it.</summary>
    public IReadOnlyList<QuestStageProperty> StageProperties { get; init; } = [];

    /// <summary>The doors as they are when it begins.</summary>
    public DoorsSetupComponents? Doors { get; init; }

    /// <summary>What the neighbour does once it is done for the first time.</summary>
    public NpcSpawnComponents? NeighborProperties { get; init; }

    /// <summary>Shown when it begins, which doesn't wait for it.</summary>
    public Func<QuestInfrastructure, BaseCinematic>? IntroCinematic { get; init; }

    /// <summary>Shown when it is done, before anybody is told.</summary>
    public Func<QuestInfrastructure, BaseCinematic>? EndCinematic { get; init; }

    /// <summary>Shown when the player has failed, before anybody is told.</summary>
    public Func<QuestInfrastructure, BaseCinematic>? FailCinematic { get; init; }
}

/// <param name="StageProperty">A <see cref="SceneObject"/> by its name in the level's list.</param>
public sealed record QuestStageProperty(
    string StageProperty, StagePropertyActivationTrigger ActivationTrigger, StagePropertyActivationTrigger DeactivationTrigger);

public enum QuestActivationTrigger
{
    None = 0,
    ChapterStart = 1,
    QuestFinish = 2,
    QuestStart = 3,
}

public enum QuestCompletionTrigger
{
    None = 0,
    QuestFinish = 1,
}

public enum StagePropertyActivationTrigger
{
    None = 0,
    ChapterStart = 1,
    ChapterFinish = 2,
    QuestStart = 3,
    QuestFinish = 4,

    /// <summary>A moment that the quest itself chooses.</summary>
    Custom = 5,
}
