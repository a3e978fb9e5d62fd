/*
 * Hangs an item in the drone's claw and lets it be taken only while the drone is stunned. The stun
 * and return steps of ProbeAI are extended to switch the item's WorldItem on and off, and both
 * leave it alone once it is destroyed or hangs elsewhere.
 */
using Engine;
using Engine.Physics;
using GoldenApples.Inventory;

namespace GoldenApples.Enemies;

/// <summary>Carries something about, and holds on to it for as long as it is in its senses.</summary>
/// <param name="cargo">Null if it was robbed before.</param>
public sealed class DroneCargoAI(BackpackItem? cargo) : ProbeAI
{
    private const float MoreToDo = 2;

    private SceneObject _claw = null!;

    /// <summary>It isn't paid for watching.</summary>
    protected override float Patience => base.Patience * MoreToDo;

    private bool IsLoaded => cargo is { IsDestroyed: false } && cargo.Object.Parent == _claw;

    public override void ContactEnter(in Contact contact)
    {
        // What hangs in the claw may touch the drone without counting as a hit on it.
        if (contact.Other.Object.Parent != _claw)
        {
            base.ContactEnter(contact);
        }
    }

    protected override void ParalizeDrone(StunType type)
    {
        base.ParalizeDrone(type);
        SetCargoAvailableToTake(true);
    }

    protected override void ReturnDroneToPatrolingState()
    {
        base.ReturnDroneToPatrolingState();
        SetCargoAvailableToTake(false);
    }

    protected override void OnStart()
    {
        // This already runs ReturnDroneToPatrolingState while the claw is unset, so the item is
        // switched off again below.
        base.OnStart();
        _claw = Object.GetAllBelow<HoverBody>().First().Object.Require("Cargo");
        if (cargo is not null)
        {
            cargo.WorldItem.Rigidbody?.IsKinematic = true;
            cargo.Object.SetParent(_claw, keepWorldPose: false);
            cargo.Object.LocalPosition = default;
            SetCargoAvailableToTake(false);
        }
    }

    private void SetCargoAvailableToTake(bool available)
    {
        if (IsLoaded)
        {
            cargo!.WorldItem.Enabled = available;
        }
    }
}
