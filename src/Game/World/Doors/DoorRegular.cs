using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Sound;

namespace GoldenApples.World;

/// <summary>A leaf that swings on its hinge, away from whoever opens it, and back.</summary>
public class DoorRegular : DoorLeaf
{
    private const float OpenAngle = 100;

    /// <summary>It refuses the player for as long as the story wants, whatever its lock says. Others pass.</summary>
    public bool IsLockedForTutorial { get; set; }

    /// <summary>Makes a leaf a door, and gives it room to notice who comes.</summary>
    public static DoorRegular AddTo(SceneObject leaf)
    {
        var door = leaf.Add(new DoorRegular());
        door.OpenForOthers();
        return door;
    }

    public override void UpdateHud()
    {
        base.UpdateHud();
        if (IsLockedForTutorial)
        {
            InputSystem.SpecialButtonState = SpecialButtonStates.Locked;
        }
    }

    public override void ForceUnlock()
    {
        IsLockedForTutorial = false;
        base.ForceUnlock();
    }

    protected override void DoInteract()
    {
        if (!IsLockedForTutorial)
        {
            base.DoInteract();
            if (PlayerControllerNew.Instance is { } player)
            {
                // Who ducks opens softly; anybody else is heard all over the house.
                player.SetNoise(player.Movement.IsSitted ? 1 : 3);
                Warn(player);
            }

            return;
        }

        Sound(Clips.LockedDoor);
        Say("USE_LOCKED");
    }

    /// <summary>Says once what a door gives away.</summary>
    private void Warn(PlayerControllerNew player)
    {
        if (!player.Movement.IsSitted && player.Object.Get<TargetTriggersInteractor>()?.IsInTriggerLocations() == true
            && Runtime.Preferences.GetInt(Const.DOOR_CREAKED) == 0)
        {
            Runtime.Preferences.Set(Const.DOOR_CREAKED, 1);
            Say("DOOR_CREAKS");
        }
    }

    protected override Place FindOpenPlace()
    {
        var turn = Object.Parent?.Rotation ?? Quaternion.Identity;
        var leaf = Vector3.Transform(Object.Get<BoxCollider>()?.Center ?? Vector3.UnitX, turn * Shut.Rotation);
        var way = Vector3.Cross(Vector3.UnitY, leaf);
        var who = (InteractingEntity ?? PlayerControllerNew.Instance)?.GetInfo().Object.Position ?? Object.Position - way;
        var side = Vector3.Dot(way, who - Object.Position) < 0 ? 1 : -1;
        return Shut with { Rotation = Shut.Rotation * Turn.Yaw(OpenAngle * side) };
    }
}
