/*
 * Sets up the night mission in which the player gathers a gravity gun, a crystal, a crow bar and
 * nippers, opens the barn door and the coffin, and delivers the crystal. Furnish prepares the
 * placed model by hiding the second lid and tagging the crystal, Cast hands three patrol points to
 * the spawn data, and InstallQuestsBindings binds the quests that rely on that tag and that lid.
 * Place names come from CoffinPlaces, the two films from CoffinCinematics.
 */
using System.Numerics;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Levels.Town;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Coffin;

/// <summary>The neighbour's second bed is a coffin. All it lacks is a drive.</summary>
public sealed class Mission_4_4(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : Mission(quests, components, infrastructure);

internal sealed class CoffinMission() : MissionInstaller<Mission_4_4>(MissionChapter.Chapter4, isNight: true)
{
    // Up from the bottom of the pool.
    private static readonly ParticleStyle Shine = CoffinCinematics.Glow with { Rate = 16, Life = new(0.8f, 2.2f), Speed = new(0.7f, 1.4f), Spread = 8, Room = new Vector3(0.3f) };

    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint, Music = ThemeClips.MissionTheme_4, IsPolicemanStrict = true,
        doors = new() { doorsToUnlock = [TownPlaces.GateLeft], doorsToLock = [TownPlaces.BarnDoor] },
        Cinematics = new() { introCinematic = CoffinCinematics.Intro, successCinematic = CoffinCinematics.LiftOff },
    };

    public override void Furnish(PlacedModel things, PlacedModel town)
    {
        // The model has two lids, one in place and one beside the coffin. This one starts hidden
        // and the Open quest swaps them when it finishes; without this line both would show from
        // the start.
        things.Require(CoffinPlaces.LidAside).Active = false;
        var crystal = things.Require(CoffinPlaces.GreenCrystal);
        // The Put quest asks for QuestObjectType.GreenCrystal, not for a model name, so this tag
        // is what makes the crystal count there.
        crystal.Add(new QuestObject(QuestObjectType.GreenCrystal));
        crystal.CreateChild("Shine").Add(new Particles(Shine));
    }

    public override LevelDifficultySpawnData Cast(LevelDifficultySpawnData everybody, PlacedModel things) =>
        everybody.Patrolled(things.Require(CoffinPlaces.PumpkinRound1), things.Require(CoffinPlaces.PumpkinRound2), things.Require(CoffinPlaces.PumpkinRound3));

    protected override void InstallQuestsBindings()
    {
        Find("Gun", ItemType.GravityGun, CoffinPlaces.GunSpot);
        BindQuest<PickupRegularItemQuest, PickupRegularItemComponents>("Crystal", new() { Item = CoffinPlaces.GreenCrystal, HighlightAtQuestStart = true }, isPraised: true);
        Find("CrowBar", ItemType.CrowBar, CoffinPlaces.CrowBarSpot, "Open");
        // It fits every chain.
        Find("Key", ItemType.Nippers, CoffinPlaces.KeySpot, "Door");
        // Components locks this same door at setup, which gives the quest something to open.
        BindQuest<OpenDoorQuest, OpenDoorQuestComponents>("Door", new() { Door = TownPlaces.BarnDoor, DoorLockedMessageKey = "MISSION_4_4_LOCKED" });
        BindQuest<NoisyQuest, InteractWithObjectComponents>("Open", new()
        {
            Interactable = CoffinPlaces.Coffin, RequiredItems = [ItemType.CrowBar], NoRequiredItemsHintKey = "MISSION_4_4_NO_BAR",
            HighlightAtQuestStart = true, InteractSound = Clips.WardrobeOpen,
            StageProperties =
            [
                new(CoffinPlaces.Lid, StagePropertyActivationTrigger.None, StagePropertyActivationTrigger.QuestFinish),
                new(CoffinPlaces.LidAside, StagePropertyActivationTrigger.QuestFinish, StagePropertyActivationTrigger.None),
            ],
        }, isPraised: true);
        BindQuest<DeliverItemsQuest, DeliverItemsComponents>("Put", new()
        {
            PlaceItemsZoneTrigger = CoffinPlaces.CoffinZone, Width = 2.6f, ObjectType = QuestObjectType.GreenCrystal, RemoveCollectedItemsOnQuestFinish = true,
            DeliverSound = Clips.GreenSphere,
        });
    }

    /// <summary>
    /// LastUse is the mission's type name joined to a short quest name: the crow bar gets
    /// Mission_4_4Open, the nippers Mission_4_4Door and the gun, by default, Mission_4_4Put. The
    /// suffix is a plain string, so a renamed quest needs it changed by hand.
    /// </summary>
    private void Find(string name, ItemType kind, string place, string lastUse = "Put") => BindQuest<PickupRequiredBackPackItemQuest, PickupBackpackItemComponents>(
        name, new() { ItemType = kind, SpawnPoint = place, HighlightAtQuestStart = true, LastUse = nameof(Mission_4_4) + lastUse });
}
