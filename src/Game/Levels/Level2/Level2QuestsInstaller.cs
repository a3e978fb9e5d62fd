/*
 * Binds what the basement story consists of: the guard quest, the quests of BasementChapter, the
 * chapter itself and the controllers around it. The local Add builds each quest's text terms from
 * one short stem, so a quest's terms must follow that pattern or be written out, as for
 * EmptyQuest. The patrol routes in guard come from Level2People and are handed to
 * InitBasementQuest here.
 */
using GoldenApples.Chapters;
using GoldenApples.Composition;
using GoldenApples.Enemies;
using static GoldenApples.Chapters.SO_QuestConfig;

namespace GoldenApples.Levels.Level2;

/// <summary>The story below the house.</summary>
public sealed class Level2QuestsInstaller(InitBasementQuestData guard) : IInstaller
{
    public void InstallBindings(Bindings bind)
    {
        bind.Single<InitBasementQuest>().With(guard).As<AlertEvent.ISubscribed>();
        Add<FindBlueCardBasementQuest>("FindBlueCard", "BLUE_CARD");
        // Given hints replace the default arrow, so GreenArrow is named again here. The hints
        // become BASEMENT_GALLERY_HINT, BASEMENT_CABINS_HINT and GreenArrow.
        Add<OpenGalleryBasementQuest>("OpenGallery", "GALLERY", "BASEMENT_CABINS_HINT", GreenArrow);
        // With one further hint and no GreenArrow, this quest ends its list at HINT_QUEST12 and
        // gets no arrow.
        Add<OpenLaboratoryDoorBasementQuest>("OpenLaboratory", "LABORATORY", "HINT_QUEST12");
        Add<FindGreenCardBasementQuest>("FindGreenCard", "GREEN_CARD");
        Add<DisableTurretBasementQuest>("DisableTurret", "TURRET");
        Add<OpenGreenLockBasementQuest>("OpenGreenLock", "GREEN_LOCK");
        Add<FuseElectricFieldBasementQuest>("FuseElectricField", "FIELD");
        Add<FindValveBasementQuest>("FindValve", "VALVE");
        Add<FindAlienKeyBasementQuest>("FindAlienKey", "ALIEN_KEY");
        Add<ActivateAlienKeyBasementQuest>("ActivateAlienKey", "CHARGE_KEY");
        Add<ActivateLeveragesBasementQuest>("ActivateLeverages", "LEVERS");
        Add<FindSecretDoorBasementQuest>("FindSecretDoor", "SECRET_DOOR");
        Add<DrainWaterBasementQuest>("DrainWater", "DRAIN");
        Add<OpenPipeDoorBasementQuest>("OpenPipeDoor", "PIPE_DOOR");
        Add<FindRedCardBasementQuest>("FindRedCard", "RED_CARD");
        Add<UseElevatorBasementQuest>("UseElevator", "LIFT");
        Add<OpenRedDoorBasementQuest>("OpenRedDoor", "RED_DOOR");
        Add<ActivatePortalBasementQuest>("ActivatePortal", "PORTAL");
        Add<EnterToPortalBasementQuest>("EnterToPortal", "ENTER_PORTAL");
        // Written without Add because its hint doesn't share the quest's stem: END would give
        // BASEMENT_END_HINT, while this one reuses the portal's hint.
        bind.Quest<BasementChapter, EmptyQuest>(Write("Empty", "BASEMENT_END_QUEST", "BASEMENT_ENTER_PORTAL_HINT", GreenArrow));
        bind.Chapter<BasementChapter>();
        bind.Single<StoryChaptersController>().As<ChaptersController>();
        bind.Single<BasementQuestsSkipper>();
        bind.Single<BasementFilms>();
        bind.Single<PortalWatch>();

        // The stem VALVE gives BASEMENT_VALVE_QUEST and BASEMENT_VALVE_HINT. DefaultIfEmpty adds
        // GreenArrow only when the caller passes no further hints.
        void Add<TQuest>(string name, string terms, params IReadOnlyList<string> moreHints)
            where TQuest : BasementQuest =>
            bind.Quest<BasementChapter, TQuest>(
                Write(name, $"BASEMENT_{terms}_QUEST", [$"BASEMENT_{terms}_HINT", .. moreHints.DefaultIfEmpty(GreenArrow)]));
    }
}
