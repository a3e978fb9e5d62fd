using Engine;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.World;
using static GoldenApples.Levels.Level2.Level2Places;

namespace GoldenApples.Levels.Level2;

public sealed class FindBlueCardBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : FindItemQuest(config, infrastructure, guard, 1, ItemType.CardBlue, BlueCardSpot);

public sealed class OpenGalleryBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : OpenCardLockQuest(config, infrastructure, guard, 1, BlueLock)
{
    /// <summary>The town's gold card, for those who missed it up there: he has taken it to his den.</summary>
    protected override IEnumerable<InventoryItemSpawnData> Items =>
        Difficulty is DifficultyMode.Hard or DifficultyMode.Insane ? [Lay(ItemType.CardGold, FindItemQuest.Uid(ItemType.CardGold), GoldCardSpot)] : [];

    protected override Task Work() => Opened(Lock, ItemType.CardBlue, FindItemQuest.Uid(ItemType.CardBlue));
}

/// <summary>Its code stands on a wall, for he can't remember numbers.</summary>
public sealed class OpenLaboratoryDoorBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : OpenCardLockQuest(config, infrastructure, guard, 2, LabLock)
{
    protected override object[] GetHintArguments(int hintNumber) => [string.Concat(((LockCode)Lock).Code)];
}

public sealed class FindGreenCardBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : FindItemQuest(config, infrastructure, guard, 1, ItemType.CardGreen, GreenCardSpot);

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

    protected override IEnumerable<InventoryItemSpawnData> Items =>
    [
        .. Has(ItemType.Nippers) ? Array.Empty<InventoryItemSpawnData>() : [Lay(ItemType.Nippers, FindItemQuest.Uid(ItemType.Nippers), NippersSpot)],
        // What they cut open in his den is worth a detour.
        Lay(ItemType.Shocker, FindItemQuest.Uid(ItemType.Shocker), DenStandSpot),
    ];

    protected override SceneObject? Goal => Field.Object;

    /// <summary>A rest of some seconds is enough to slip by.</summary>
    protected override async Task Work() => await Until(() => !Field.IsLive);
}
