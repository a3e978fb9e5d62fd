/*
 * Puts Mission_3_1 together: the neighbour's patrol, the tree house lock, the swimming fish and
 * four quests. The quests hang together by their items: Net and Bucket yield what Catch requires,
 * and Catch rewards the PiranhaBucket that Pool wants delivered. Places come by name from
 * PiranhaPlaces and TownPlaces, and the cutscenes from PiranhaCinematics.
 */
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Levels.Town;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Missions.Piranha;

/// <summary>A new pool, and nobody may swim in it but the neighbour. Somebody in the pond would love to.</summary>
public sealed class Mission_3_1(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : TugOfWarMission(quests, components, infrastructure);

internal sealed class PiranhaMission() : MissionInstaller<Mission_3_1>(MissionChapter.Chapter3)
{
    /// <summary>
    /// The constant's own name is the layer's name, so renaming it changes which layer Furnish
    /// looks up.
    /// </summary>
    private const string Water = nameof(Water);

    /// <summary>
    /// The cinematics are passed as methods, not as finished films, so nothing is looked up in the
    /// scene until one is called.
    /// </summary>
    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint, Music = ThemeClips.MissionTheme_3,
        // He guards his pool, and wants to know who is at the pond.
        neighbor = new()
        {
            spawnPoint = TownPlaces.Patrol3, patrolMode = PatrolMode.Loop, overrideAngerZone = true, angerZone = [PiranhaPlaces.PondShore],
            path = [TownPlaces.Patrol4, TownPlaces.ErrandGrill, TownPlaces.Patrol3, TownPlaces.Patrol5, TownPlaces.Patrol6, TownPlaces.Patrol7],
        },
        doors = new() { doorsToUnlock = [TownPlaces.GateLeft] },
        Cinematics = new() { introCinematic = PiranhaCinematics.Intro, successCinematic = PiranhaCinematics.Company },
    };

    public override void Furnish(PlacedModel things, PlacedModel town)
    {
        // KeyType has to match the MedKey that FindEmptyBucketQuest lays at KeySpot. That quest
        // also asks this same door whether it is locked, to decide if the key still needs pointing
        // out.
        things.Require(PiranhaPlaces.TreeHouseLock).Add(new LockEar(0, "tree house lock")
        {
            KeyType = ItemType.MedKey, Door = things.Require(PiranhaPlaces.TreeHouseDoor).Require<DoorBase>(),
            Parts = [things.Require(PiranhaPlaces.TreeHouseLockEar)],
        });
        // PiranhaRounds takes the fish's place at creation as the middle of its circle, so moving
        // the fish in the model moves the whole round. Both cutscenes require this component.
        things.Require(PiranhaPlaces.Piranha).Add(new PiranhaRounds());
        // It can be looked at, and nothing else.
        things.Root.Runtime.Layers.SetTouching(Water, "Default", touching: false);
    }

    protected override void InstallQuestsBindings()
    {
        // LastUse ends in the name that the catching quest is bound under below, so the two have
        // to change together.
        BindQuest<PickupRequiredBackPackItemQuest, PickupBackpackItemComponents>("Net", new()
        {
            ItemType = ItemType.FishNet, SpawnPoint = PiranhaPlaces.NetSpot, HighlightAtQuestStart = true, LastUse = "Mission_3_1Catch",
        });
        // Door and KeySpot serve the quest's own extra: it lays the key there and outlines it
        // while the door is locked and the player has no key.
        BindQuest<FindEmptyBucketQuest, FindEmptyBucketComponents>("Bucket", new()
        {
            ItemType = ItemType.EmptyBucket, SpawnPoint = PiranhaPlaces.BucketSpot, HighlightAtQuestStart = true, LastUse = "Mission_3_1Catch",
            Door = PiranhaPlaces.TreeHouseDoor, KeySpot = PiranhaPlaces.KeySpot,
        });
        // Both items are needed to begin. The quest takes the empty bucket from the inventory
        // before the tug of war starts, and puts the fish and the fishing spot out of action at
        // the end.
        BindQuest<CatchPiranhaQuest, CatchPiranhaComponents>("Catch", new()
        {
            Interactable = PiranhaPlaces.FishingSpot, RequiredItems = [ItemType.EmptyBucket, ItemType.FishNet], NoRequiredItemsHintKey = "GAME_HINT_CATCH_PIRANHA",
            RewardItems = [ItemType.PiranhaBucket], Fish = PiranhaPlaces.Piranha, NeighborChaseStartPoint = PiranhaPlaces.ChaseStart,
            TugOfWar = new()
            {
                TitleKey = "POP_CATCH_PIRANHA", Cursor = "ui/pictures/float.svg", Participant1 = "ui/items/FishNet.png", Participant2 = "ui/pictures/piranha.svg",
                BackSound = Clips.CatchingFish, SuccessSound = Clips.CatchFishSuccess, SuccessKey = "MISSION_3_1_CAUGHT", FailKey = "MISSION_3_1_ESCAPED",
            },
        });
        // ItemType has to be what Catch gives as its reward, or there is nothing to deliver.
        BindQuest<DeliverItemsQuest, DeliverItemsComponents>("Pool", new()
        {
            PlaceItemsZoneTrigger = PiranhaPlaces.SwimZone, ItemType = ItemType.PiranhaBucket, RemoveCollectedItemsOnQuestFinish = true, DeliverSound = Clips.WaterBall,
            Width = 5,
        });
    }
}
