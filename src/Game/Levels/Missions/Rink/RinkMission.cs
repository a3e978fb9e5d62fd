/*
 * Sets up a chapter 1 mission in which a wet floor is frozen under the neighbour. Furnish hangs
 * the sprinkler, the mist and the slippery floor on named objects, and the quests later look up
 * the sprinkler and the floor there to drive them. The fire box starts the water; the fridge stops
 * it and makes the ice.
 */
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Levels.Town;
using GoldenApples.Sound;
using GoldenApples.World;

namespace GoldenApples.Levels.Missions.Rink;

/// <summary>Water from the ceiling, cold from the fridge: the neighbour learns to skate.</summary>
public sealed class Mission_1_5(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : Mission(quests, components, infrastructure);

internal sealed class RinkMission() : MissionInstaller<Mission_1_5>(MissionChapter.Chapter1)
{
    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint,
        Cinematics = new() { introCinematic = RinkCinematics.Intro },
    };

    public override void Furnish(PlacedModel things, PlacedModel town)
    {
        // The door belongs to the town's model and the mist to the mission's, so the mist is
        // handed the door to watch.
        things.Require(RinkPlaces.FridgeMist).Add(new MissionsFridge(town.Require(TownPlaces.FridgeDoor).Require<DoorBase>()));
        // Sprinkler.Start brings out the puddle and SlipperyFloor.Freeze the ice.
        things.Require(RinkPlaces.Puddle).Active = things.Require(RinkPlaces.Ice).Active = false;
        // The zone needs a ZoneTrigger of its own too, because Freeze requires one on the same
        // object.
        things.Require(RinkPlaces.IceZone).Add(new SlipperyFloor(things.Require(RinkPlaces.Ice)));
        things.Require(RinkPlaces.Sprinkler).Add(new Sprinkler(things.Require(RinkPlaces.Puddle)));
    }

    protected override void InstallQuestsBindings()
    {
        // LastUse ends in the name under which the next quest is bound, so renaming that one means
        // a change here.
        BindQuest<PickupNippersQuest, PickupNippersComponents>("Nippers", new()
        {
            ItemType = ItemType.Nippers, SpawnPoint = RinkPlaces.NippersSpot, HighlightAtQuestStart = true, DoorsToUnlock = [TownPlaces.GateLeft],
            LastUse = "Mission_1_5FireBox",
        });
        BindQuest<DisableFireBoxQuest, InteractWithObjectByBackpackItemComponents>("FireBox", new()
        {
            Interactable = RinkPlaces.FireBox, HighlightAtQuestStart = true, RequiredItem = ItemType.Nippers, InteractSound = Clips.ElectricFieldOff,
        });
        BindQuest<InteractWithFridgeQuest, InteractWithObjectComponents>("Fridge", new()
        {
            Interactable = TownPlaces.FridgeDoor, HighlightAtQuestStart = true, InteractSound = Clips.ColdFromFridge, EndCinematic = RinkCinematics.Skater,
        });
        BindQuest<GetIntoZoneQuest, GetIntoZoneComponents>("Leave", new() { ZoneTrigger = RinkPlaces.AwayZone, Way = TownPlaces.GatesZone });
    }
}
