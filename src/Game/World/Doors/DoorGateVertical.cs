using Engine;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A way back: its halves part for the player who comes from the far side, for nobody else, and stay apart.</summary>
/// <param name="from">The side that it opens to.</param>
public sealed class DoorGateVertical(IEnumerable<SceneObject> halves, InteractSide from) : DoorAutomatic(halves, [])
{
    protected override Clips OpenClip => Clips.BasementDoorAutomaticalVerticalOpen;

    protected override bool ClosesWays => !IsOpened;

    protected override bool IsWelcoming => InteractingEntity is PlayerControllerNew && Side == from;

    public override void Close()
    {
    }

    public override void UpdateHud() => InputSystem.SpecialButtonState = IsOpened ? SpecialButtonStates.Inactive : SpecialButtonStates.Locked;

    protected override void DoInteract()
    {
        if (!IsOpened)
        {
            Sound(Clips.BasementDoorLocked);
            Say("LOCK_OTHER_SIDE");
        }
    }
}
