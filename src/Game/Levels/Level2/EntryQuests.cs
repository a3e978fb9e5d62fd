using Engine;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.World;
using static GoldenApples.Levels.Level2.Level2Places;

namespace GoldenApples.Levels.Level2;

public sealed class FindBlueCardBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : FindItemQuest(config, infrastructure, guard, 1, ItemType.CardBlue);

public sealed class OpenGalleryBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : OpenCardLockQuest(config, infrastructure, guard, 1, BlueLock)
{
    /// <summary>The town's gold card, for those who missed it up there: he has taken it to his den.</summary>
    protected override IEnumerable<InventoryItemSpawnData> Items =>
        Difficulty is DifficultyMode.Hard or DifficultyMode.Insane ? Listed("BasementCardGoldItems") : [];

    protected override Task Work() => Opened(Lock, ItemType.CardBlue, FindItemQuest.Uid(ItemType.CardBlue));
}

/// <summary>Its code stands on a wall, for he can't remember numbers.</summary>
public sealed class OpenLaboratoryDoorBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : OpenCardLockQuest(config, infrastructure, guard, 2, LabLock)
{
    protected override object[] GetHintArguments(int hintNumber) => [string.Concat(((LockCode)Lock).Code)];
}

public sealed class FindGreenCardBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : FindItemQuest(config, infrastructure, guard, 1, ItemType.CardGreen);

public sealed class DisableTurretBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : BasementQuest(config, infrastructure, guard, 1)
{
    protected override SceneObject? Goal => Scene.OfType<TurrelBtn>().Single().Object;

    protected override async Task Work()
    {
        var turret = Scene.OfType<Turret>().Single();
        await Until(() => !turret.IsWork);
    }
}

public sealed class OpenGreenLockBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : OpenCardLockQuest(config, infrastructure, guard, 3, GreenLock);

public sealed class FuseElectricFieldBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : BasementQuest(config, infrastructure, guard, 3)
{
    private ElectricField Field => Scene.OfType<ElectricField>().Single();

    /// <summary>Nippers for who has none. What they cut open in his den is worth a detour.</summary>
    protected override IEnumerable<InventoryItemSpawnData> Items =>
        Listed("BasementFieldItems").Where(thing => thing.itemType != ItemType.Nippers || !Has(ItemType.Nippers));

    protected override SceneObject? Goal => Field.Object;

    /// <summary>A rest of some seconds is enough to slip by.</summary>
    protected override async Task Work() => await Until(() => !Field.IsLive);
}
