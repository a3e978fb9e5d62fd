using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Controls;

namespace GoldenApples.World;

/// <summary>The room before and behind a door: it opens for whoever but the player walks towards it, and shuts behind him.</summary>
/// <param name="newChildDoor">The door; a locked one stays shut.</param>
public sealed class DoorHolder(DoorBase newChildDoor) : Component, ITriggerStay, ITriggerExit
{
    /// <summary>How far it reaches, both ways together, in metres.</summary>
    public const float Depth = 3;

    // Who walks past a door doesn't open it: he must head within 60° of through it.
    private const float Through = 0.5f;

    private bool _isOpenForHim;

    public void TriggerStay(Collider own, Collider other)
    {
        if (newChildDoor is { IsLocked: true } or { IsOpened: true } or { IsProcessOpen: true } || Passer(other) is not { } enemy)
        {
            return;
        }

        var (ahead, to) = (other.Object.Forward, Object.Position - other.Object.Position);
        if (Vector3.Dot(ahead, to) > 0 && MathF.Abs(Vector3.Dot(ahead, Object.Forward)) > Through)
        {
            newChildDoor.SetInteractingEntity(enemy);
            newChildDoor.Open();
            _isOpenForHim = true;
        }
    }

    public void TriggerExit(Collider own, Collider other)
    {
        if (_isOpenForHim && Passer(other) is not null)
        {
            _isOpenForHim = false;
            newChildDoor.Close();
        }
    }

    private static IInteractingEntity? Passer(Collider who) => who.Object.Tag == Const.PLAYER_TAG ? null : who.Object.Get<IInteractingEntity>();
}
