/*
 * Refines two general quests for the broadcast mission. GetIntoNeighborsTerritory chooses a
 * tutorial step from where the crate is and marks the fence when the hints run out;
 * InteractWithBinocularQuest_1_3 sends the player back to the binoculars when he tries the door
 * first. Both set up their extras in Play and then await the base quest, which decides when they
 * are done.
 */
using System.Numerics;
using Engine;
using GoldenApples.Chapters;
using GoldenApples.World;

namespace GoldenApples.Levels.Missions.Broadcast;

public sealed class GetIntoNeighborsTerritoryComponents : GetIntoZoneComponents
{
    /// <summary>Where a crate helps.</summary>
    public required string FenceZone { get; init; }
}

/// <summary>Into the garden, over the fence or however else.</summary>
public sealed class GetIntoNeighborsTerritory(SO_QuestConfig config, GetIntoNeighborsTerritoryComponents components, QuestInfrastructure infrastructure)
    : GetIntoZoneQuest(config, components, infrastructure)
{
    private const float Near = 1.8f;

    private SceneObject Crate => Scene.Require(components.Way!);

    private SceneObject Fence => Scene.Require(components.FenceZone);

    /// <summary>
    /// The first match wins: a crate in the hands gives the fence step at any distance. Set down
    /// 1.5 from the fence it gives the jump step, at 2 nothing.
    /// </summary>
    protected override QuestStep? Before => Player.InteractSystem.ItemInHands == Crate ? new("TUTOR_TO_FENCE", Fence)
        : Vector3.Distance(Crate.Position, Fence.Position) < Near ? new("TUTOR_JUMP_FENC", Crate)
        : null;

    protected override async Task Play()
    {
        // Runs next to the quest, so it must start before base.Play is awaited. The Any test keeps
        // a quest without hints from marking the fence.
        Beside(async stop =>
        {
            await Scene.Runtime.Waits.Until(() => GetHints.Any() && HintsLeft == 0, stop);
            Mark(Fence);
        });
        await base.Play();
    }
}

public sealed class InteractWithBinocularComponents_1_3 : InteractWithObjectComponents
{
    /// <summary>Whoever is too hasty tries it first.</summary>
    public required string Door { get; init; }
}

/// <summary>First look, then walk in.</summary>
public sealed class InteractWithBinocularQuest_1_3(SO_QuestConfig config, InteractWithBinocularComponents_1_3 components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    protected override async Task Play()
    {
        var door = Part<DoorBase>(components.Door);
        door.OnInteracted += Remind;
        // Registered before the wait, so that the door stops reminding once the quest is over.
        AtEnd(() => door.OnInteracted -= Remind);
        await base.Play();

        void Remind() => Remark("SEE_TO_BINOCULARS_HINT");
    }
}
