/*
 * Trades a crystal from the inventory for an open door. Open looks for the crystal, moves it into
 * the idol's hands and only then calls Unlock. ComeOff adds the pause, the sound and the change of
 * the eyes, while StandOpen and StandLocked set the end states at once.
 */
using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>An idol with empty hands. It opens its door for a crystal, and keeps that.</summary>
/// <param name="holdPlace">Its hands.</param>
/// <param name="eyes">Red until it has what it wants.</param>
/// <param name="crystalDummy">What lies in its hands at later visits.</param>
public sealed class PazuzuLock(int index, string description, SceneObject holdPlace, SceneObject eyes, SceneObject crystalDummy) : LockBase(index, description)
{
    private ItemsReferencesMediator _things = null!;

    protected override bool StaysInUse => true;

    protected override string LockedMessageKey => "PAZUZU_TEXT";

    [Inject]
    public void InstallThings(ItemsReferencesMediator things) => _things = things;

    public override void UpdateHud() => InputSystem.SpecialButtonState = SpecialButtonStates.Interact;

    protected override void OnCreate()
    {
        base.OnCreate();
        crystalDummy.Active = false;
        eyes.Signal(false);
    }

    protected override void Use()
    {
        if (!IsLocked)
        {
            Say("VALVE_DENIED");
        }

        base.Use();
    }

    protected override void Open()
    {
        // Without a crystal the idol only speaks, and returns before anything is taken or
        // unlocked. A LockedMessage goes before the general text.
        if (_things.GetItemByTypeFromInventory(ItemType.Crystal) is not { } item)
        {
            Say(LockedMessage ?? LockedMessageKey);
            return;
        }

        var crystal = _things.FindReference(item);
        _things.RemoveFromInventory(crystal);
        crystal.WorldItem.Enabled = false;
        PlayerControllerNew.Instance!.InteractSystem.InsertItem(crystal.Object, holdPlace, makeColliderTrigger: true);
        Unlock();
    }

    protected override async Task ComeOff(CancellationToken cancel)
    {
        const float thinks = 1.1f;
        await Runtime.Waits.Seconds(thinks, cancel);
        Sound(Clips.Hit);
        eyes.Signal(true);
    }

    protected override void StandOpen()
    {
        // Nothing was put into the hands on this path, so the dummy has to show the crystal.
        // ComeOff leaves it hidden, because the real one lies there then.
        crystalDummy.Active = true;
        eyes.Signal(true);
    }

    protected override void StandLocked()
    {
        crystalDummy.Active = false;
        eyes.Signal(false);
    }
}
