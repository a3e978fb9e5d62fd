using Engine;
using GoldenApples.Config;
using GoldenApples.World;

namespace GoldenApples.Chapters;

public class GetIntoZoneComponents : QuestComponents
{
    public required string ZoneTrigger { get; init; }

    /// <summary>The way in, by the name of what the guide arrow points at; null for a place that one can stand in the middle of.</summary>
    public string? Way { get; init; }

    /// <summary>What is to be found there: whoever has it already needn't go back.</summary>
    public ItemType Find { get; init; }
}

/// <summary>Somewhere to go.</summary>
public class GetIntoZoneQuest(SO_QuestConfig config, GetIntoZoneComponents components, QuestInfrastructure infrastructure)
    : Quest(config, infrastructure, components)
{
    private ZoneTrigger Zone => Part<ZoneTrigger>(components.ZoneTrigger);

    protected override async Task Play() => await Until(() => Zone.IsPlayerInside || (components.Find != ItemType.None && Has(components.Find)));

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Scene.Require(components.Way ?? components.ZoneTrigger) : null;
}

public class OpenDoorQuestComponents : QuestComponents
{
    public required string Door { get; init; }

    /// <summary>The term of what the player reads on trying it while it is locked; empty for the door's own.</summary>
    public string DoorLockedMessageKey { get; init; } = "";
}

/// <summary>A door to be opened, by whatever means.</summary>
public class OpenDoorQuest(SO_QuestConfig config, OpenDoorQuestComponents components, QuestInfrastructure infrastructure)
    : Quest(config, infrastructure, components)
{
    private DoorBase Door => Part<DoorBase>(components.Door);

    protected override async Task Play()
    {
        if (components.DoorLockedMessageKey.Length > 0)
        {
            Door.Lock?.LockedMessage = components.DoorLockedMessageKey;
        }

        await Until(() => Door.IsOpened);
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Door.Object : null;
}
