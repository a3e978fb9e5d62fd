/*
 * Sets up the mission with the tractor: which doors are open, where the neighbour walks, which
 * films play and which quests there are. TractorMission binds five quests, and three of them,
 * Look, Start and Ride, are the same InteractWithTractorQuest on the same object with different
 * components. That quest goes through up to two pairs of an item and a clip, and lets its base
 * class finish only when no needed item is missing. The films come from TractorCinematics, given
 * as methods and not as finished films.
 */
using Engine.Models;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Levels.Town;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Tractor;

/// <summary>The neighbour's tractor has never seen anything but his garage. Tonight it will.</summary>
public sealed class Mission_2_2(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : Mission(quests, components, infrastructure);

internal sealed class TractorMission() : MissionInstaller<Mission_2_2>(MissionChapter.Chapter2, isNight: true)
{
    /// <summary>
    /// Built anew at each read, so a change made to one result doesn't show in the next.
    /// </summary>
    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint, EndsWanted = true,
        // Tonight he stays in and behind the house: the way to the garage is long enough.
        neighbor = new()
        {
            path = [TownPlaces.Patrol1, TownPlaces.Patrol2, TownPlaces.Patrol3, TownPlaces.Patrol7, TownPlaces.Patrol8, TownPlaces.Patrol9, TownPlaces.Patrol11],
        },
        doors = new() { doorsToUnlock = [TownPlaces.GateLeft] },
        Cinematics = new() { introCinematic = TractorCinematics.Intro, successCinematic = TractorCinematics.Ride },
    };

    /// <summary>He has unplugged the camera over the drive, for it hums at night.</summary>
    public override void Furnish(PlacedModel things, PlacedModel town) => town.Require(TownPlaces.SecurityCamera2).Active = false;

    protected override void InstallQuestsBindings()
    {
        // No clip is set, so both are null and the loop in OnInteracted plays nothing.
        // InteractSound belongs to the base components.
        BindQuest<InteractWithTractorQuest, InteractWithTractorComponents>("Look", new()
        {
            Interactable = TractorPlaces.Tractor, HighlightAtQuestStart = true, InteractSound = Clips.LockedDoor,
        }, isPraised: true);
        BindQuest<PickupRequiredBackPackItemQuest, PickupBackpackItemComponents>("Key", new()
        {
            ItemType = ItemType.TractorsKey, SpawnPoint = TractorPlaces.KeySpot, HighlightAtQuestStart = true,
        });
        // Only the first pair is filled. Without the key the player gets the hint and OnInteracted
        // returns false; with it, SparkAndStop plays.
        BindQuest<InteractWithTractorQuest, InteractWithTractorComponents>("Start", new()
        {
            Interactable = TractorPlaces.Tractor, RequiredItem1 = ItemType.TractorsKey, Clip1 = Clips.SparkAndStop, NoRequiredItemsHintKey = "MISSION_2_2_NO_KEY",
        }, isPraised: true);
        BindQuest<PickupRequiredBackPackItemQuest, PickupBackpackItemComponents>("Fuel", new()
        {
            ItemType = ItemType.FuelTank, SpawnPoint = TractorPlaces.FuelSpot, HighlightAtQuestStart = true,
        });
        // The pairs are checked in order, the fuel first. Without the tank the call ends at the
        // first pair, before either clip is played.
        BindQuest<InteractWithTractorQuest, InteractWithTractorComponents>("Ride", new()
        {
            Interactable = TractorPlaces.Tractor, NoRequiredItemsHintKey = "MISSION_2_2_NO_FUEL",
            RequiredItem1 = ItemType.FuelTank, Clip1 = Clips.ChargeFuel, RequiredItem2 = ItemType.TractorsKey, Clip2 = Clips.TractorStart,
        });
    }
}

/// <summary>
/// Number 1 belongs to 1 and 2 to 2: a clip is played when the item with its number has passed the
/// check.
/// </summary>
public sealed class InteractWithTractorComponents : InteractWithObjectComponents
{
    /// <summary>What it needs, one after the other, each with a sound of its own.</summary>
    public ItemType RequiredItem1 { get; init; }

    public ItemType RequiredItem2 { get; init; }

    /// <summary>
    /// Null for no sound; the item is checked all the same.
    /// </summary>
    public Clips? Clip1 { get; init; }

    public Clips? Clip2 { get; init; }
}

public sealed class InteractWithTractorQuest(SO_QuestConfig config, InteractWithTractorComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    /// <summary>
    /// Both slots are handed out unfiltered, even one that a binding has left unset.
    /// </summary>
    protected override IEnumerable<ItemType> Needs => [components.RequiredItem1, components.RequiredItem2];

    /// <summary>
    /// False means that something is missing, and then the base class isn't asked at all. Otherwise
    /// its answer is the result.
    /// </summary>
    protected override async Task<bool> OnInteracted()
    {
        foreach (var (item, clip) in ((ItemType, Clips?)[])[(components.RequiredItem1, components.Clip1), (components.RequiredItem2, components.Clip2)])
        {
            // None stands for nothing needed and passes without a look at what the player has. Has
            // is only a question: no item is taken away in this method.
            if (item != ItemType.None && !Has(item))
            {
                Remark(components.NoRequiredItemsHintKey);
                return false;
            }

            if (clip is { } sound)
            {
                Infrastructure.AudioSystem.PlaySound(sound);
            }
        }

        return await base.OnInteracted();
    }
}
