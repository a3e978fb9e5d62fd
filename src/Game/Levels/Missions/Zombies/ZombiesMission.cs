/*
 * Sets up the mission in which four friends wear transmitters that the player has to take off.
 * ZombiesMission places the friends and binds one PickupAndHackBackpackItemQuest for each through
 * Free. When the chapter starts, Mission_2_4 calls Entrance on each of these quests, which
 * entrances the friend and keeps the transmitter on his head until it is taken.
 */
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Levels.Town;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Zombies;

/// <summary>The neighbour has found out how to get his chores done by others. They haven't.</summary>
public sealed class Mission_2_4(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : TugOfWarMission(quests, components, infrastructure)
{
    public override void StartChapter()
    {
        // The base goes first. Entrance leaves its loop at once if the quest has no SpawnedItem,
        // so the transmitter has to be there by then or it won't be held on the head.
        base.StartChapter();
        foreach (var quest in Quests.OfType<PickupAndHackBackpackItemQuest>())
        {
            quest.Entrance();
        }
    }
}

internal sealed class ZombiesMission() : MissionInstaller<Mission_2_4>(MissionChapter.Chapter2)
{
    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint,
        doors = new() { doorsToUnlock = [TownPlaces.GateLeft] },
        Cinematics = new() { introCinematic = ZombiesCinematics.Intro, successCinematic = ZombiesCinematics.Service },
    };

    /// <summary>
    /// Each Place works on the result of the one before. Whoever gets a quest in Free has to be in
    /// the scene, for the quest finds its friend by name with First, which throws when there is
    /// nobody.
    /// </summary>
    public override LevelDifficultySpawnData Cast(LevelDifficultySpawnData everybody, PlacedModel things) => everybody
        .Place(TownCast.Brancy, things.Require(ZombiesPlaces.BrancyPlace))
        .Place(TownCast.Piter, things.Require(ZombiesPlaces.PiterPlace))
        .Place(TownCast.Mery, things.Require(ZombiesPlaces.MaryPlace))
        .Place(TownCast.MrCao, things.Require(ZombiesPlaces.MrCaoPlace));

    protected override void InstallQuestsBindings()
    {
        // Whoever runs this household hears of it far away, so that everybody has a moment to hide.
        Free("Brancy", 0.55f, TownCast.Brancy, ZombiesPlaces.BrancyPlace, TownPlaces.Patrol9);
        Free("Piter", 0.6f, TownCast.Piter, ZombiesPlaces.PiterPlace, TownPlaces.Patrol10);
        // The quest and the place are spelt Mary, the character Mery. Each is looked up by its own
        // spelling, so they can't be made alike on one side only.
        Free("Mary", 0.54f, TownCast.Mery, ZombiesPlaces.MaryPlace, TownPlaces.Patrol6);
        Free("MrCao", 0.46f, TownCast.MrCao, ZombiesPlaces.MrCaoPlace, TownPlaces.Patrol4);
    }

    /// <summary>
    /// The friend's Name does two jobs: it finds the Npc in the scene and is the file name of the
    /// picture in the tug of war. The place is where the transmitter spawns, before Entrance moves
    /// it to the head, and call is where the neighbour comes running from when the pull is over.
    /// </summary>
    private void Free(string name, float crown, NpcCharacter friend, string place, string call) => BindQuest<PickupAndHackBackpackItemQuest, PickupAndHackBackpackItemComponents>(name, new()
    {
        // In whatever order.
        ActivationTrigger = QuestActivationTrigger.ChapterStart,
        ItemType = ItemType.ZombieTransmitter, SpawnPoint = place, HighlightAtQuestStart = true, Friend = friend.Name, Crown = crown, NeighborChaseStartPoint = call,
        TugOfWar = new()
        {
            TitleKey = "POP_HACK_TRANSMITTER", Cursor = "ui/pictures/brain.svg", Participant1 = $"ui/pictures/{friend.Name}.jpg", Participant2 = "ui/items/ZombieTransmitter.png",
            BackSound = Clips.RadioTransmitter, SuccessSound = Clips.HackTransmitterSuccess, SuccessKey = "MISSION_2_4_AWAKE", FailKey = "MISSION_2_4_ZOMBIE",
        },
    });
}
