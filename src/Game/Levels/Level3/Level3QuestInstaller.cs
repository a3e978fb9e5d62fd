/*
 * Registers the level's shared models, the quests of MarsianChapter and the controller that is
 * handed out as ChaptersController. Level3Scene creates it with the objects that only the placed
 * model can supply.
 */
using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Hud;

namespace GoldenApples.Levels.Level3;

/// <summary>The story on Mars, and what its machines share.</summary>
public sealed class Level3QuestInstaller(InitMarsianBaseData data) : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<HintModel>();
        bind.Eager<EnergyCellModel>();
        bind.Single<ShipChargingStationDataHolder>();
        bind.Single<AlienTabletController>().As<IAlienTablet>();
        // The data holds scene objects, so it is passed on by hand, while the other constructor
        // arguments are left to the container.
        bind.Single<InitMarsianBase>().With(data);
        bind.Quest<MarsianChapter, OpenLaunchMechanismQuest>(Write("OpenLaunchMechanism", "MARS_BOX_QUEST"));
        bind.Quest<MarsianChapter, TakeTabletQuest>(Write("TakeTablet", "MARS_TABLET_QUEST"));
        bind.Quest<MarsianChapter, TakeElectricCardQuest>(Write("TakeElectricCard", "MARS_CARD_QUEST"));
        bind.Quest<MarsianChapter, ChargeShipStationQuest>(Write("ChargeShipStation", "MARS_CHARGE_QUEST"));
        bind.Quest<MarsianChapter, EmptyQuest>(Write("FlyHome", "MARS_HOME_QUEST"));
        bind.Chapter<MarsianChapter>();
        bind.Single<StoryChaptersController>().As<ChaptersController>();
    }

    /// <summary>
    /// For example, the last quest gets FlyHome as its ShortDescription and MARS_HOME_QUEST as its
    /// LanguageKey.
    /// </summary>
    private static SO_QuestConfig Write(string name, string title) => new() { ShortDescription = name, LanguageKey = title };
}
