using Engine;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Player;

namespace GoldenApples.Chapters;

public class PickupBackpackItemComponents : QuestComponents
{
    public required ItemType ItemType { get; init; }

    /// <summary>Where it lies.</summary>
    public required string SpawnPoint { get; init; }

    /// <summary>It stays there like nailed down until somebody takes it.</summary>
    public bool SpawnAsKinematic { get; init; } = true;

    public bool HighlightAtQuestStart { get; init; }

    /// <summary>The name of the last quest that needs it; who loses it later has lost nothing.</summary>
    public string? LastUse { get; init; }
}

/// <summary>One very thing to be found and taken along. Whoever has it already is done at once.</summary>
public class PickupBackpackItemQuest(SO_QuestConfig config, PickupBackpackItemComponents components, QuestInfrastructure infrastructure)
    : Quest(config, infrastructure, components)
{
    public BackpackItem? SpawnedItem => Infrastructure.ItemsReferencesMediator.FindReference(Uid);

    protected override IEnumerable<InventoryItemSpawnData> Items =>
        [Lay(components.ItemType, Uid, components.SpawnPoint) with { isKinematic = components.SpawnAsKinematic }];

    protected bool IsTaken => SpawnedItem is { } item && Infrastructure.ItemsReferencesMediator.IsConcreteItemInInventory(item);

    private string Uid => $"Quest{QuestName}";

    protected override async Task Play()
    {
        if (components.HighlightAtQuestStart && !IsTaken && SpawnedItem is { } item)
        {
            Line(item.Object);
        }

        await Until(() => IsTaken);
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? SpawnedItem?.Object : null;
}

/// <summary>Something that the player will need: when he drops it, he is to find it again.</summary>
public class PickupRequiredBackPackItemQuest(SO_QuestConfig config, PickupBackpackItemComponents components, QuestInfrastructure infrastructure)
    : PickupBackpackItemQuest(config, components, infrastructure)
{
    public override bool IsAbout(SceneObject item) => SpawnedItem?.Object == item;

    protected override async Task Play()
    {
        await base.Play();
        // Goes on after the quest.
        Scene.Run(Watch);
    }

    private async Task Watch(CancellationToken stop)
    {
        await Scene.Runtime.Waits.Until(() => !IsTaken, stop);
        await Scene.Runtime.Waits.NextFrame(stop);
        // What was used up or built in has served.
        if (SpawnedItem is { WorldItem.Enabled: true, Object: { Active: true } lost })
        {
            DropQuestItem(lost);
        }
    }
}

public class PickupRegularItemComponents : QuestComponents
{
    public required string Item { get; init; }

    public bool HighlightAtQuestStart { get; init; }
}

/// <summary>A thing that fits into no pocket, to be lifted by hand or by tool.</summary>
public class PickupRegularItemQuest(SO_QuestConfig config, PickupRegularItemComponents components, QuestInfrastructure infrastructure)
    : Quest(config, infrastructure, components)
{
    private SceneObject Item => Scene.Require(components.Item);

    /// <summary>What the player carries, by hand or by tool.</summary>
    private static SceneObject? Load => Player.InteractSystem.ItemInHands?.Get<GravityGun>()?.GrabbedObject?.gameObject ?? Player.InteractSystem.ItemInHands;

    /// <summary>Whoever has his arms full already brings that where it belongs.</summary>
    protected override QuestStep? Before => Load is { } held && held != Item
        ? Infrastructure.TaskJournalHandler.Quests.OfType<DeliverItemsQuest>().FirstOrDefault(quest => quest.isActiveQuest && quest.IsWanted(held))?.Delivery
        : null;

    protected override async Task Play()
    {
        var (item, isLifted) = (Item, false);
        if (components.HighlightAtQuestStart)
        {
            Line(item);
        }

        PlayerAction.ObjectGrabbed += Lifted;
        AtEnd(() => PlayerAction.ObjectGrabbed -= Lifted);
        // It may have served already, lifted or not.
        await Until(() => isLifted || Player.InteractSystem.ItemInHands == item || !item.Active);

        void Lifted(IGrabable grabbed) => isLifted |= grabbed.gameObject == item;
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Item : null;
}
