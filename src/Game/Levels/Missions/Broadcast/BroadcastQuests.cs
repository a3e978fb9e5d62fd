using Engine;
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using GoldenApples.World;

namespace GoldenApples.Levels.Missions.Broadcast;

public sealed class GetIntoNeighborsTerritoryComponents : GetIntoZoneComponents
{
    /// <summary>A crate, and where it helps: shown to whoever has no hints left.</summary>
    public required string BoxZone { get; init; }

    public required string FenceZone { get; init; }
}

/// <summary>Into the garden, over the fence or however else.</summary>
public sealed class GetIntoNeighborsTerritory(SO_QuestConfig config, GetIntoNeighborsTerritoryComponents components, QuestInfrastructure infrastructure)
    : GetIntoZoneQuest(config, components, infrastructure)
{
    protected override async Task Play()
    {
        Beside(async stop =>
        {
            await Scene.Runtime.Waits.Until(() => GetHints.Any() && HintsLeft == 0, stop);
            Line(Scene.Require(components.BoxZone));
            Mark(Scene.Require(components.FenceZone));
        });
        await base.Play();
    }
}

/// <summary>Behind the house, where he likes to be as well.</summary>
public sealed class GetIntoNeighborsBackyardQuest(SO_QuestConfig config, GetIntoZoneComponents components, QuestInfrastructure infrastructure)
    : GetIntoZoneQuest(config, components, infrastructure)
{
    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Neighbor.Current?.Object : null;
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
        AtEnd(() => door.OnInteracted -= Remind);
        await base.Play();

        void Remind() => Remark("SEE_TO_BINOCULARS_HINT");
    }
}
