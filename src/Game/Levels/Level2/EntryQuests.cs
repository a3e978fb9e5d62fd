using Engine;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.World;
using static GoldenApples.Levels.Level2.Level2Places;

namespace GoldenApples.Levels.Level2;

public sealed class FindBlueCardBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : FindItemQuest(config, infrastructure, guard, 1, ItemType.CardBlue, BlueCardSpot);

public sealed class OpenGalleryBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : OpenCardLockQuest(config, infrastructure, guard, 1, BlueLock)
{
    protected override Task Work() => Opened(Lock, ItemType.CardBlue, FindItemQuest.Uid(ItemType.CardBlue));
}

/// <summary>Its code stands on a wall, for he can't remember numbers.</summary>
public sealed class OpenLaboratoryDoorBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : OpenCardLockQuest(config, infrastructure, guard, 2, LabLock)
{
    protected override SceneObject? Goal => Scene.Require(WallCode);

    protected override object[] GetHintArguments(int hintNumber) => [string.Concat(((LockCode)Lock).Code)];
}

public sealed class FindGreenCardBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : FindItemQuest(config, infrastructure, guard, 1, ItemType.CardGreen, GreenCardSpot);

public sealed class DisableTurretBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : BasementQuest(config, infrastructure, guard, 1)
{
    protected override SceneObject? Goal => Button?.Object;

    private TurrelBtn? Button => Scene.OfType<TurrelBtn>().FirstOrDefault();

    protected override async Task Work() => await Until(() => Scene.OfType<Turret>().All(static turret => !turret.IsWork));
}

public sealed class OpenGreenLockBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : OpenCardLockQuest(config, infrastructure, guard, 3, GreenLock);

public sealed class FuseElectricFieldBasementQuest(SO_QuestConfig config, QuestInfrastructure infrastructure, InitBasementQuest guard)
    : BasementQuest(config, infrastructure, guard, 3)
{
    protected override SceneObject? Goal => Scene.OfType<ElectricField>().First().Object;

    protected override async Task Work()
    {
        var field = Scene.OfType<ElectricField>().First();
        await Until(Hears(heard => field.OnTurnOffField += heard, heard => field.OnTurnOffField -= heard));
    }
}
