using GoldenApples.Chapters;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Services;

namespace GoldenApples.Levels.Missions.Purge;

/// <summary>A vending machine that works as soon as its pipes do. Whoever walks away from them may come back.</summary>
public sealed class InteractWithPurgeVeldingAutomat(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    protected override async Task<bool> OnInteracted()
    {
        var (windows, isWon) = (Infrastructure.WindowHandler, false);
        AtEnd(() => windows.CloseWindow(WindowType.MinigamePipes));
        windows.OpenWindow(WindowType.MinigamePipes, new MinigamePipesWindow.OpenData(() => isWon = true));
        await Until(() => isWon || !windows.IsOpen(WindowType.MinigamePipes));
        if (!isWon)
        {
            return false;
        }

        Infrastructure.ProgressAnalytics.ReportQuestMiniGamePipes(ProgressionStatus.Complete, this);
        return await base.OnInteracted();
    }
}

/// <summary>What the machine throws out. Lost, it has to be found again, until it has been poured where it belongs.</summary>
public sealed class PickupRequiredBackPackItemUnsubscribeQuest(SO_QuestConfig config, PickupBackpackItemComponents components, QuestInfrastructure infrastructure)
    : PickupRequiredBackPackItemQuest(config, components, infrastructure)
{
    protected override IEnumerable<InventoryItemSpawnData> Items => base.Items.Select(static item => item with { isActive = false });

    protected override Task Play()
    {
        if (!IsTaken)
        {
            SpawnedItem?.Object.Active = true;
        }

        return base.Play();
    }
}

/// <summary>One pull too many. He hears that, and comes running.</summary>
public sealed class BrokeToiletQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    protected override async Task<bool> OnInteracted()
    {
        if (!await base.OnInteracted())
        {
            return false;
        }

        ProcessActivationTrigger(StagePropertyActivationTrigger.Custom);
        Commotion.Raise(Scene, Target.Position);
        return true;
    }
}

/// <summary>Something for something: the bottle is empty afterwards, and the soup isn't what it was.</summary>
public sealed class InteractWithObjectAndRemoveItemQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    protected override IEnumerable<ItemType> Needs => [ItemType.Purge];

    protected override async Task<bool> OnInteracted()
    {
        var belongings = Infrastructure.ItemsReferencesMediator;
        if (belongings.GetItemByTypeFromInventory(ItemType.Purge) is not PurgeItem purge)
        {
            Infrastructure.ScreenHintsHandler[Controls.ScreenHintType.MissionMain]?.ShowHint("POPUP_TEXT_NEED_PURGE_KEY", 2, 0.5f, true);
            return false;
        }

        purge.SetRemove(true);
        belongings.RemoveFromInventory(ItemType.Purge);
        return await base.OnInteracted();
    }
}
