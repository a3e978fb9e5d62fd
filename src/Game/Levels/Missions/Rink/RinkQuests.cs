using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.World;

namespace GoldenApples.Levels.Missions.Rink;

public sealed class PickupNippersComponents : PickupBackpackItemComponents
{
    /// <summary>Open from the moment at which he is sent for them.</summary>
    public required IReadOnlyList<string> DoorsToUnlock { get; init; }
}

/// <summary>The first errand, for which the way is made free.</summary>
public sealed class PickupNippersQuest(SO_QuestConfig config, PickupNippersComponents components, QuestInfrastructure infrastructure)
    : PickupRequiredBackPackItemQuest(config, components, infrastructure)
{
    protected override Task Play()
    {
        foreach (var door in components.DoorsToUnlock)
        {
            Part<DoorRegular>(door).ForceUnlock();
        }

        return base.Play();
    }
}

public sealed class InteractWithObjectByBackpackItemComponents : InteractWithObjectComponents
{
    public required ItemType RequiredItem { get; init; }
}

/// <summary>A box that lets go of all its water when somebody cuts the right wire.</summary>
public sealed class DisableFireBoxQuest(
    SO_QuestConfig config, InteractWithObjectByBackpackItemComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    protected override IEnumerable<ItemType> Needs => [components.RequiredItem];

    protected override Task<bool> OnInteracted()
    {
        if (Infrastructure.ItemsHolder.TakeableItem(components.RequiredItem) is not { } item)
        {
            Remark("ELECTRO_FIELDELECTRO_FIELD");
            return Task.FromResult(false);
        }

        Player.InteractSystem.TakeFromInventory(Infrastructure.ItemsReferencesMediator.FindReference(item).WorldItem);
        Part<Sprinkler>(RinkPlaces.Sprinkler).Start();
        return base.OnInteracted();
    }
}

/// <summary>An open fridge, and the water on the floor is ice.</summary>
public sealed class InteractWithFridgeQuest(SO_QuestConfig config, InteractWithObjectComponents components, QuestInfrastructure infrastructure)
    : InteractWithObjectQuest(config, components, infrastructure)
{
    private const float FreezingSeconds = 1;

    protected override async Task<bool> OnInteracted()
    {
        if (!await base.OnInteracted())
        {
            return false;
        }

        // Whoever had opened it before it was asked for has just shut it.
        Target.Require<DoorBase>().Open();
        Part<Sprinkler>(RinkPlaces.Sprinkler).Stop();
        await Part<SlipperyFloor>(RinkPlaces.IceZone).Freeze(FreezingSeconds);
        return true;
    }
}
