using Engine;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.World;
using static GoldenApples.Levels.Level2.Level2Places;

namespace GoldenApples.Levels.Level2;

/// <summary>A quest below the house. While it runs the neighbour keeps an eye on its part of the basement.</summary>
/// <param name="route">Which of his routes that is.</param>
public abstract class BasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard, int route)
    : Quest(config, infrastructure)
{
    /// <summary>What the last hint points at.</summary>
    protected abstract SceneObject? Goal { get; }

    protected AlienKeyButtonActivationPanel Console => Part<AlienKeyButtonActivationPanel>(KeyConsole);

    protected PortalPanelController PortalPanel => Scene.OfType<PortalPanelController>().First();

    protected bool HasActiveKey => Infrastructure.ItemsHolder.Items.Any(
        static item => item.IsInInventory() && item is AlienKeyItem { AdditionalData.isActivated: true });

    protected sealed override Task Play()
    {
        guard.UpdateNeighborPatrollingPoints(route);
        return Work();
    }

    /// <summary>What the player has to do.</summary>
    protected abstract Task Work();

    protected override SceneObject? GetHintTarget(int hintNumber) => IsLast(hintNumber) ? Goal : null;
}

/// <summary>Something that lies about down here.</summary>
public abstract class FindItemQuest(
    SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard, int route, ItemType kind)
    : BasementQuest(config, infrastructure, guard, route)
{
    protected override SceneObject? Goal => Thing(Uid(kind));

    protected override IEnumerable<InventoryItemSpawnData> Items => Listed($"{Uid(kind)}Items");

    /// <summary>The thing's own id, the same in every run.</summary>
    public static string Uid(ItemType kind) => $"Basement{kind}";

    protected override async Task Work() => await Until(() => Has(kind));
}

/// <summary>A door whose card was found before.</summary>
public abstract class OpenCardLockQuest(
    SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard, int route, string place)
    : BasementQuest(config, infrastructure, guard, route)
{
    protected LockBase Lock => Part<LockBase>(place);

    protected override SceneObject? Goal => Lock.Object;

    protected override async Task Work() => await Until(() => !Lock.IsLocked);
}
