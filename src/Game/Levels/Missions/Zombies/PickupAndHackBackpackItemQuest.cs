using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Physics;
using GoldenApples.Chapters;
using GoldenApples.Enemies;

namespace GoldenApples.Levels.Missions.Zombies;

public sealed class PickupAndHackBackpackItemComponents : PickupBackpackItemComponents
{
    public required TugOfWarComponents TugOfWar { get; init; }

    /// <summary>The name of whose head it is on.</summary>
    public required string Friend { get; init; }

    /// <summary>How high his hair or hat is above his neck, in metres.</summary>
    public required float Crown { get; init; }

    /// <summary>Where somebody sets out who hears that it is off.</summary>
    public required string NeighborChaseStartPoint { get; init; }
}

/// <summary>A transmitter on a friend's head. It can be taken off, and then it wants to be on the player's.</summary>
public sealed class PickupAndHackBackpackItemQuest(SO_QuestConfig config, PickupAndHackBackpackItemComponents components, QuestInfrastructure infrastructure)
    : PickupBackpackItemQuest(config, components, infrastructure), ITugOfWarQuest
{
    // It can be seen from afar, and shrinks in the hand.
    private const float WornSize = 1.7f;
    private const float NameAbove = 2.9f;
    private const float BodyHeight = 1.5f;

    public TugOfWar TugOfWar => field ??= new TugOfWar(components.TugOfWar, Infrastructure, this);

    private Npc Friend => Scene.OfType<Npc>().First(somebody => somebody.Object.Name == components.Friend);

    /// <summary>Puts it on, and him out of his mind.</summary>
    public void Entrance()
    {
        Friend.MakeEntranced();
        Friend.Object.Get<BillboardTextView>()?.Above = NameAbove;
        // Or his forehead would be in the way of the hand.
        Friend.Object.Require<CapsuleCollider>().Height = BodyHeight;
        Scene.Run(async stop =>
        {
            var head = Friend.Object.GetAllBelow<Skeleton>().First().Socket(Humanoid.Head);
            while (!IsTaken && SpawnedItem is { WorldItem: var worn })
            {
                // Only a hand gets it off.
                worn.IsGrabAllowed = false;
                worn.Object.LocalScale = new Vector3(WornSize);
                worn.Object.Place(head.ToWorldPoint(new Vector3(0, components.Crown, 0)), head.Rotation);
                await Scene.Runtime.Waits.NextFrame(stop);
            }

            SpawnedItem?.Object.LocalScale = Vector3.One;
        });
    }

    protected override async Task Play()
    {
        await base.Play();
        await Pull(TugOfWar);
        if (SpawnedItem is { } transmitter)
        {
            Infrastructure.ItemsReferencesMediator.Destroy(transmitter);
        }

        if (!TugOfWar.IsWon)
        {
            await Lose();
        }

        Friend.LookAround();
        Friend.MakeHappy();
        Neighbor.Current?.ComeRunning(Scene.Require(components.NeighborChaseStartPoint).Position);
    }
}
