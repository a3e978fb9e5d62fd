/*
 * Holds the quests for parcels that carry an address. PickupAlienParcelQuest lays out parcels
 * already addressed to the neighbour; DeliverAlienParcel accepts only those for its own receiver,
 * outlines them while they lie about, and points to one when none is carried. RingAndRunQuest is
 * such a delivery with a warning before and a commotion after. What joins them is the receiver in
 * the item's additional data.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;

namespace GoldenApples.Levels.Missions.Parcels;

public sealed class DeliverAlienParcelComponents : DeliverItemsComponents
{
    /// <summary>Whose name stands on it.</summary>
    public required AlienParcelReceiver Receiver { get; init; }

    /// <summary>Where the parcel waits; null if others have brought theirs.</summary>
    public string? SpawnPoint { get; init; }
}

/// <summary>A parcel for somebody, who takes no other.</summary>
public class DeliverAlienParcel(SO_QuestConfig config, DeliverAlienParcelComponents components, QuestInfrastructure infrastructure)
    : DeliverItemsQuest(config, components, infrastructure)
{
    private ItemsReferencesMediator Belongings => Infrastructure.ItemsReferencesMediator;

    /// <summary>
    /// Without a SpawnPoint nothing is laid out, and the quest relies on parcels that other quests
    /// brought. With one, the address is written on the parcel here, for IsMine to read later.
    /// </summary>
    protected override IEnumerable<InventoryItemSpawnData> Items => components.SpawnPoint is { } place
        ? [Lay(ItemType.AlienParcel, $"Quest{QuestName}", place) with { additionalData = new AlienParcelItemAdditionalData { receiver = components.Receiver } }]
        : [];

    protected override Task Play()
    {
        // The list is fixed before the tasks begin, and each parcel gets its own, which runs
        // beside the quest until that parcel is in the inventory.
        foreach (var parcel in Lying().ToArray())
        {
            Beside(async stop =>
            {
                // Once on the way it needs no line any more.
                while (!Belongings.IsConcreteItemInInventory(parcel))
                {
                    // Asked again each frame, so the rim comes back if something cleared it, while
                    // another outline already there is left alone.
                    parcel.Object.Look().Outline ??= HelpArrow.Rim;
                    await Scene.Runtime.Waits.NextFrame(stop);
                }

                parcel.Object.Look().Outline = null;
            });
        }

        return base.Play();
    }

    /// <summary>
    /// The base decides first, so the address is only read from things it would take anyway.
    /// </summary>
    protected override bool CanCollect(SceneObject thing) => base.CanCollect(thing) && IsMine(thing.Require<BackpackItem>());

    protected override void OnItemCollected(SceneObject thing)
    {
        base.OnItemCollected(thing);
        Leave(thing);
    }

    /// <summary>
    /// Null means nothing needs finding: either a fitting parcel is already carried, or none is
    /// lying about.
    /// </summary>
    protected override SceneObject? FindLost() =>
        Array.Exists(Belongings.GetItemsByTypeFromInventory(ItemType.AlienParcel), IsMine) ? null : Lying().FirstOrDefault()?.Object;

    private bool IsMine(BackpackItem parcel) => IsMine(Belongings.GetItem(parcel));

    /// <summary>
    /// False for null, for an item of another kind and for a parcel without additional data, so
    /// such things are simply not taken.
    /// </summary>
    private bool IsMine(Item? parcel) => parcel is AlienParcelItem { AdditionalData.receiver: var receiver } && receiver == components.Receiver;

    /// <summary>
    /// Only parcels that are visible, can still be picked up, aren't carried and bear the right
    /// address. It looks afresh at the scene each time it is run through.
    /// </summary>
    private IEnumerable<BackpackItem> Lying() => Scene.OfType<BackpackItem>().Where(
        thing => thing is { ItemType: ItemType.AlienParcel, Object.Active: true, WorldItem.Enabled: true }
            && !Belongings.IsConcreteItemInInventory(thing) && IsMine(thing));
}

public sealed class PickupAlienParcelComponents : PickupBackpackItemComponents
{
    public required AlienParcelReceiver Sender { get; init; }
}

/// <summary>A parcel that somebody is glad to be rid of. It is for the neighbour now.</summary>
public sealed class PickupAlienParcelQuest(SO_QuestConfig config, PickupAlienParcelComponents components, QuestInfrastructure infrastructure)
    : PickupBackpackItemQuest(config, components, infrastructure)
{
    /// <summary>
    /// Keeps the place and the rest of what the base lays out and changes only the address: a
    /// parcel from Brancy has Brancy as sender and the neighbour as receiver.
    /// </summary>
    protected override IEnumerable<InventoryItemSpawnData> Items => base.Items.Select(parcel => parcel with
    {
        additionalData = new AlienParcelItemAdditionalData { receiver = AlienParcelReceiver.Neighbor, sender = components.Sender },
    });
}

/// <summary>Every parcel rings his bell, and he comes to see who that was.</summary>
public sealed class RingAndRunQuest(SO_QuestConfig config, DeliverAlienParcelComponents components, QuestInfrastructure infrastructure)
    : DeliverAlienParcel(config, components, infrastructure)
{
    /// <summary>
    /// The bell is mentioned only below this distance from the doormat, and only if the base has no
    /// step of its own to put first.
    /// </summary>
    private const float Near = 5;

    /// <summary>Whoever stands at his door had better know.</summary>
    protected override QuestStep? Before =>
        base.Before ?? (Vector3.Distance(Player.Object.Position, Place.Position) < Near ? new("MISSION_1_2_BELL", Place) : null);

    /// <summary>
    /// Runs for each parcel, so three parcels raise three commotions at the doormat, each after the
    /// base has dealt with its parcel.
    /// </summary>
    protected override void OnItemCollected(SceneObject thing)
    {
        base.OnItemCollected(thing);
        Commotion.Raise(Scene, Place.Position);
    }
}
