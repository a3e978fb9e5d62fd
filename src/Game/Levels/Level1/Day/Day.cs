using Engine;
using GoldenApples.Chapters;
using GoldenApples.Config;
using GoldenApples.Enemies;
using GoldenApples.Inventory;
using GoldenApples.World;
using static GoldenApples.Levels.Town.TownPlaces;

namespace GoldenApples.Levels.Level1;

/// <summary>Makes the town harmless: by day nobody minds, and the house stays shut.</summary>
public sealed class Day(Scene scene, TaskJournalHandler taskJournalHandler, ItemsReferencesMediator items)
{
    private static readonly string[] SecurityCameras = [SecurityCamera1, SecurityCamera2, SecurityCamera3, SecurityCamera4];

    private static readonly string[] DoorsLocked =
    [
        FrontDoor, BackDoor, KitchenDoor, MonitorDoor, LaundryDoor, BathroomDoor, LaundryBathDoor, GarageDoor, BarnDoor, BalconyDoor,
        BedroomBalconyDoor, BedroomDoor, GuestDoor,
    ];

    /// <param name="isNew">It begins with a locked gate and its key behind the window, whatever happened in the night after.</param>
    public void InitializeDay(bool isNew)
    {
        if (isNew)
        {
            scene.Require(GateLock).Require<LockBase>().SetUnlockedToLock();
            items.LayBack(ItemType.GateKey, scene.Require(GateKeySpot));
        }

        foreach (var camera in SecurityCameras)
        {
            scene.Require(camera).Active = false;
        }

        foreach (var door in DoorsLocked)
        {
            scene.Require(door).Require<DoorRegular>().IsLockedForTutorial = true;
        }

        Neighbor.Current?.IsIgnorePlayer = true;
        taskJournalHandler.IsTaskJournalAvailable = false;
    }
}
