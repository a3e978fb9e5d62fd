/*
 * Puts mission 1-3 together from ready-made parts. The installer names the music and films, places
 * Brancy at the Reporter object and binds the quests in the order fence, backyard, binoculars,
 * disc, van. The quests share names: the thing one of them points to is often what the next one
 * works with, so a changed place or item usually has to change in two bindings.
 */
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Levels.Town;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Broadcast;

/// <summary>Brancy has bought a television van. All that is missing is something worth watching.</summary>
public sealed class Mission_1_3(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : Mission(quests, components, infrastructure);

internal sealed class BroadcastMission() : MissionInstaller<Mission_1_3>(MissionChapter.Chapter1)
{
    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint, Music = ThemeClips.MissionTheme_1_3,
        Cinematics = new() { introCinematic = BroadcastCinematics.Intro, successCinematic = BroadcastCinematics.OnAir },
    };

    public override LevelDifficultySpawnData Cast(LevelDifficultySpawnData everybody, PlacedModel things) =>
        everybody.Place(TownCast.Brancy, things.Require(BroadcastPlaces.Reporter));

    protected override void InstallQuestsBindings()
    {
        // Way does double duty here: GetIntoNeighborsTerritory also looks it up as the crate,
        // whose distance to FenceZone decides which tutorial step is shown.
        BindQuest<GetIntoNeighborsTerritory, GetIntoNeighborsTerritoryComponents>("Fence", new()
        {
            ZoneTrigger = TownPlaces.YardDetection, Way = TownPlaces.TutorialBox, FenceZone = TownPlaces.FenceZone,
        });
        BindQuest<GetIntoZoneQuest, GetIntoZoneComponents>("Backyard", new() { ZoneTrigger = BroadcastPlaces.BackyardZone, Way = BroadcastPlaces.Binoculars });
        // Door has to name an object with a DoorBase, because the quest listens to that door while
        // it runs. EndCinematic shows the disc on the table before the Disc quest asks for it.
        BindQuest<InteractWithBinocularQuest_1_3, InteractWithBinocularComponents_1_3>("Binocular", new()
        {
            Interactable = BroadcastPlaces.Binoculars, HighlightAtQuestStart = true, Door = TownPlaces.BackDoor,
            EndCinematic = BroadcastCinematics.Spy,
        });
        BindQuest<PickupBackpackItemQuest, PickupBackpackItemComponents>("Disc", new()
        {
            ItemType = ItemType.CompactDisk, SpawnPoint = BroadcastPlaces.DiscSpot, HighlightAtQuestStart = true,
        });
        // Wants the same ItemType that the Disc quest gives out; if one changes alone, the player
        // arrives with nothing to deliver.
        BindQuest<DeliverItemsQuest, DeliverItemsComponents>("Van", new()
        {
            PlaceItemsZoneTrigger = BroadcastPlaces.VanZone, ItemType = ItemType.CompactDisk, Npc = TownCast.Brancy.Name, DeliverSound = Clips.MissionStar,
            RemoveCollectedItemsOnQuestFinish = true, Width = 1.8f,
            // From inside it opens.
            Doors = new() { doorsToUnlock = [TownPlaces.GateLeft] },
        });
    }
}
