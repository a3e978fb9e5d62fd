/*
 * Puts together the barbecue mission, with the neighbour's round, the open gate, the films and
 * five quests, one of which has a class of its own here. When the gas quest succeeds, its
 * OnInteracted starts Lure in the scene, where it runs on after the quest. Lure sends the
 * neighbour to TapFront and makes him ignore the player on the way. It borrows his IsIgnorePlayer
 * flag and his arrival event, and gives both back at the end.
 */
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Levels.Town;
using GoldenApples.Sound;

namespace GoldenApples.Levels.Missions.Barbecue;

/// <summary>The neighbour likes it hot. He has no idea how hot.</summary>
public sealed class Mission_3_4(IReadOnlyList<Quest> quests, MissionComponents components, MissionInfrastructure infrastructure)
    : Mission(quests, components, infrastructure);

internal sealed class BarbecueMission() : MissionInstaller<Mission_3_4>(MissionChapter.Chapter3)
{
    protected override MissionComponents Components => new()
    {
        mainHintKey = MainHint, Music = ThemeClips.MissionTheme_3,
        // He leaves his sausages only for what is really important.
        neighbor = new() { spawnPoint = TownPlaces.Patrol3, patrolMode = PatrolMode.Loop, path = [TownPlaces.ErrandGrill, TownPlaces.Patrol3] },
        doors = new() { doorsToUnlock = [TownPlaces.GateLeft] },
        Cinematics = new() { introCinematic = BarbecueCinematics.Intro, successCinematic = BarbecueCinematics.WellDone },
    };

    protected override void InstallQuestsBindings()
    {
        BindQuest<PickupRequiredBackPackItemQuest, PickupBackpackItemComponents>("Fluid", new()
        {
            ItemType = ItemType.LighterFluid, SpawnPoint = BarbecuePlaces.FluidSpot, HighlightAtQuestStart = true,
        });
        // Uses the same GasTap as the quest Gas below, but asks for no item and sounds like a
        // locked door; the wrench is required only there.
        BindQuest<InteractWithObjectQuest, InteractWithObjectComponents>("Try", new()
        {
            Interactable = BarbecuePlaces.GasTap, HighlightAtQuestStart = true, InteractSound = Clips.LockedDoor,
        }, isPraised: true);
        // LastUse reads as the mission's name followed by the quest name Gas bound below. It is
        // plain text that the compiler does not check, so a new name has to be entered in both
        // places.
        BindQuest<PickupRequiredBackPackItemQuest, PickupBackpackItemComponents>("Wrench", new()
        {
            ItemType = ItemType.Wrench, SpawnPoint = BarbecuePlaces.WrenchSpot, HighlightAtQuestStart = true, LastUse = "Mission_3_4Gas",
        });
        BindQuest<InteractWithGasDistributorQuest, InteractWithGasDistributorComponents>("Gas", new()
        {
            Interactable = BarbecuePlaces.GasTap, RequiredItems = [ItemType.Wrench], NoRequiredItemsHintKey = "MISSION_3_4_NO_WRENCH",
            HighlightAtQuestStart = true, InteractSound = Clips.RotateValve, NearGasDistributorPosition = BarbecuePlaces.TapFront,
        }, isPraised: true);
        // Unlike Gas with its wrench, this quest asks for its required item, the lighter fluid, to
        // be removed when it finishes.
        BindQuest<InteractWithObjectQuest, InteractWithObjectComponents>("Sauce", new()
        {
            Interactable = BarbecuePlaces.Sauce, RequiredItems = [ItemType.LighterFluid], NoRequiredItemsHintKey = "MISSION_3_4_NO_FLUID",
            RemoveRequiredItemsOnFinish = true, HighlightAtQuestStart = true, InteractSound = Clips.OilSpill,
        });
    }
}

public sealed class InteractWithGasDistributorComponents : InteractWithObjectComponents
{
    /// <summary>Where somebody stands who wonders what is wrong with it.</summary>
    public required string NearGasDistributorPosition { get; init; }
}

/// <summary>No gas, no barbecue. He comes to see about it, and sees nothing else on the way.</summary>
public sealed class InteractWithGasDistributorQuest(
    SO_QuestConfig config, InteractWithGasDistributorComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    protected override async Task<bool> OnInteracted()
    {
        // The base class decides first. If it says no, nobody is lured and the quest gets the same
        // answer.
        if (!await base.OnInteracted())
        {
            return false;
        }

        // Without a neighbour the quest succeeds all the same; there is just nobody to lure.
        if (Neighbor.Current is { } neighbor)
        {
            // Goes on after the quest.
            Scene.Run(stop => Lure(neighbor, stop));
        }

        return true;
    }

    private async Task Lure(Neighbor neighbor, CancellationToken stop)
    {
        // Remembers whether he minded the player before. If he was already ignoring him, minded is
        // false and the finally block sets the flag to true again, so a state set elsewhere is
        // kept.
        var (minded, isThere) = (!neighbor.IsIgnorePlayer, false);
        neighbor.IsIgnorePlayer = true;
        neighbor.OnReachDestination += Arrive;
        try
        {
            // Sets his destination anew on every frame until Arrive, called by his event, turns
            // isThere to true. An exception, such as from a cancelled wait, also ends it, and the
            // finally block then still unsubscribes and restores the flag.
            while (!isThere)
            {
                // Whatever holds him up, he sets out again.
                neighbor.WalkToDestination(Scene.Require(components.NearGasDistributorPosition).Position, isAlarmed: false);
                await Scene.Runtime.Waits.NextFrame(stop);
            }
        }
        finally
        {
            neighbor.OnReachDestination -= Arrive;
            neighbor.IsIgnorePlayer = !minded;
        }

        void Arrive() => isThere = true;
    }
}
