/*
 * Turns deeds and purchases into achievement events. Entered zones go through Visit, which maps
 * the zone to a key and adds two checks for the house itself; pocketed and bought items lead to
 * LookIntoPockets, which judges by what the player holds now and not by the item that came in.
 * Initialize subscribes and Dispose undoes it.
 */
using Engine;
using Engine.Rendering;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.Services;

namespace GoldenApples.Tasks;

/// <summary>Publishes what the player achieves by going somewhere or by owning something.</summary>
public sealed class DeedAchievements(AchievementEvent achievementEvent, Pockets pockets, IInventoryProvider inventory, Runtime runtime, Deeds? deeds = null)
    : IInitializable, IDisposable
{
    public void Initialize()
    {
        // Without a Deeds object nothing is subscribed, and only purchases and the first look
        // below still count.
        deeds?.Done += Count;
        inventory.PurchaseItemEvent += LookIntoPockets;
        // Catches what the player already owned before the subscription.
        LookIntoPockets(null);
    }

    public void Dispose()
    {
        deeds?.Done -= Count;
        inventory.PurchaseItemEvent -= LookIntoPockets;
    }

    private void Count(Deed deed)
    {
        switch (deed.Kind)
        {
            case DeedKind.Entered:
                Visit(deed.What);
                break;
            case DeedKind.PickedUp when deed.What == $"{ItemType.Apple}":
                achievementEvent.Publish(AchievementKeys.ApplesPicked, true);
                break;
            case DeedKind.Pocketed:
                LookIntoPockets(null);
                break;
        }
    }

    private void Visit(string zone)
    {
        var found = zone switch
        {
            Const.HOUSE_MONITOR_ROOM_AREA => AchievementKeys.MonitorRoomFound,
            Const.HOUSE_SECRET_ROOM_AREA => AchievementKeys.SecretRoomFound,
            Const.HOUSE_BATHROOM_AREA => AchievementKeys.BathroomVisited,
            Const.HOUSE_LAB_AREA => AchievementKeys.LabFound,
            Const.HOUSE_ROOF_AREA => AchievementKeys.RoofReached,
            Const.HOUSE_AREA => AchievementKeys.HouseEntered,
            _ => null,
        };
        if (found is not null)
        {
            achievementEvent.Publish(found, false);
        }

        // Only the house itself goes on to the checks for night and for being unseen.
        if (zone != Const.HOUSE_AREA)
        {
            return;
        }

        if (runtime.Single<Stage>().Atmosphere.IsNight)
        {
            achievementEvent.Publish(AchievementKeys.HouseEnteredAtNight, false);
        }

        // Needs a neighbour who is present, has his AI on, and is neither chasing nor walking to a
        // destination; with no neighbour the pattern fails and nothing is published.
        if (Neighbor.Current is { IsAIDisabled: false, CurrentState: not (ChasePlayerState or WalkToDestinationState) })
        {
            achievementEvent.Publish(AchievementKeys.HouseEnteredUnseen, false);
        }
    }

    private void LookIntoPockets(Item? bought)
    {
        if (pockets.IsKnown && pockets.Count(ItemType.Shocker) > 0)
        {
            achievementEvent.Publish(AchievementKeys.ShockerObtained, false);
            // Stands inside the shocker check, so the full set is four kinds: the shocker and
            // these three.
            if (pockets.Kinds(ItemType.Gun, ItemType.AppleGun, ItemType.Blaster) == 3)
            {
                achievementEvent.Publish(AchievementKeys.WeaponsCollected, false);
            }
        }
    }
}
