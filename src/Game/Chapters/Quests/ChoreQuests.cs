using Engine;
using GoldenApples.Enemies;

namespace GoldenApples.Chapters;

/// <summary>Paper rolls, or whatever else unrolls and is gone once it has been delivered.</summary>
public class DeliverPaperRoll(SO_QuestConfig config, DeliverItemsComponents components, QuestInfrastructure infrastructure)
    : DeliverItemsQuest(config, components, infrastructure)
{
    protected override void OnItemCollected(SceneObject thing)
    {
        base.OnItemCollected(thing);
        Remove(thing);
    }
}

/// <summary>The place to deliver to rides on the policeman's back.</summary>
public sealed class DeliverItemToPolicemanBack(SO_QuestConfig config, DeliverItemsComponents components, QuestInfrastructure infrastructure)
    : DeliverPaperRoll(config, components, infrastructure)
{
    protected override Task Play()
    {
        Beside(async stop =>
        {
            while (Policeman.Current is { } policeman)
            {
                Place.Position = policeman.Object.ToWorldPoint(new(0, 1.1f, -0.35f));
                await Scene.Runtime.Waits.NextFrame(stop);
            }
        });
        return base.Play();
    }
}

public sealed class GetIntoTheBarnComponents : GetIntoZoneComponents
{
    /// <summary>What the guide arrow points at.</summary>
    public required string GoldCard { get; init; }
}

/// <summary>Get to where something lies that is worth the way.</summary>
public sealed class GetIntoTheBarnQuest(SO_QuestConfig config, GetIntoTheBarnComponents components, QuestInfrastructure infrastructure)
    : GetIntoZoneQuest(config, components, infrastructure)
{
    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Scene.Find(components.GoldCard) : null;
}

public sealed class BeatTheNeighborWithGlueGunComponents : QuestComponents
{
    public int HitsCount { get; init; } = 3;
}

/// <summary>Make the neighbour sticky. Nothing but glue counts.</summary>
public sealed class BeatTheNeighborWithGlueGunQuest(SO_QuestConfig config, BeatTheNeighborWithGlueGunComponents components, QuestInfrastructure infrastructure)
    : Quest(config, infrastructure, components)
{
    protected override async Task Play()
    {
        var (neighbour, hits) = (Neighbor.Current!, 0);
        neighbour.OnGlued += Count;
        AtEnd(() => neighbour.OnGlued -= Count);
        await Until(() => hits >= components.HitsCount);

        void Count() => hits++;
    }

    protected override SceneObject? GetHintTarget(int hintNumber) => IsArrow(hintNumber) ? Neighbor.Current?.Object : null;
}
