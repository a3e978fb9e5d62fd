using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Controls;
using GoldenApples.Player;

namespace GoldenApples.World;

/// <summary>The room before and behind a door: it opens for whoever but the player walks towards it, and shuts behind him.</summary>
/// <param name="newChildDoor">The door; a locked one stays shut.</param>
public sealed class DoorHolder(DoorLeaf newChildDoor) : Component, ITriggerStay, ITriggerExit
{
    /// <summary>How far it reaches, both ways together, in metres.</summary>
    public const float Depth = 3;

    // Who walks past a door doesn't open it: he must head within 60° of through it.
    private const float Through = 0.5f;

    // Who is after somebody doesn't see the door until he runs against it. One that was shut in his face holds him longer: whoever did
    // it has lost half a second with that, and should have won more.
    private const float Nose = 0.75f;
    private const int Blows = 5;
    private const float Slammed = 6;
    private const float BreathSeconds = 0.25f;
    private const float RattleSeconds = 0.05f;
    private const float RattleAngle = 1.6f;
    private const int Rattles = 6;

    private bool _isOpenForHim;
    private bool _isRammed;

    public void TriggerStay(Collider own, Collider other)
    {
        // One that is just being shut is in his way already.
        if (_isRammed || newChildDoor is { IsLocked: true } or { IsOpened: true } || Passer(other) is not { } enemy)
        {
            return;
        }

        var (ahead, to) = (other.Object.Forward, Object.Position - other.Object.Position);
        if (Vector3.Dot(ahead, to) > 0 && MathF.Abs(Vector3.Dot(ahead, Object.Forward)) > Through)
        {
            if (!enemy.IsRushing)
            {
                if (!newChildDoor.IsProcessOpen)
                {
                    OpenFor(enemy);
                }
            }
            else if (MathF.Abs(Vector3.Dot(to, Object.Forward)) < Nose)
            {
                Ram(enemy);
            }
        }
    }

    public void TriggerExit(Collider own, Collider other)
    {
        if (_isOpenForHim && Passer(other) is not null)
        {
            _isOpenForHim = false;
            if (!IsPlayerAtIt())
            {
                newChildDoor.Close();
            }
        }
    }

    /// <summary>Nobody shuts a door in his face.</summary>
    private bool IsPlayerAtIt() =>
        PlayerControllerNew.Instance is { } player && Vector3.Distance(player.Object.Position with { Y = Object.Position.Y }, Object.Position) < Depth / 2;

    private void Ram(IInteractingEntity enemy)
    {
        _isRammed = true;
        Run(stop => GiveWay(enemy, stop));
    }

    private void OpenFor(IInteractingEntity enemy)
    {
        newChildDoor.SetInteractingEntity(enemy);
        newChildDoor.Open();
        _isOpenForHim = true;
    }

    /// <summary>Bangs and rattles, and the door flies open. It costs him the moment that somebody else may need.</summary>
    private async Task GiveWay(IInteractingEntity enemy, CancellationToken stop)
    {
        try
        {
            enemy.Hold(true);
            var blows = Runtime.Clock.Game - newChildDoor.ShutByPlayerAt < Slammed ? Blows : 1;
            for (var blow = 0; blow < blows && !newChildDoor.IsOpened; blow++)
            {
                Runtime.Find<Speakers>()?.Play("DoorRam", Object.Position);
                for (var i = 0; i < Rattles; i++)
                {
                    newChildDoor.Rattle(i % 2 == 0 ? RattleAngle : -RattleAngle);
                    await Runtime.Waits.Seconds(RattleSeconds, stop);
                }

                newChildDoor.Rattle(0);
                if (blow < blows - 1)
                {
                    await Runtime.Waits.Seconds(BreathSeconds, stop);
                }
            }

            OpenFor(enemy);
        }
        finally
        {
            _isRammed = false;
            enemy.Hold(false);
        }
    }

    private static IInteractingEntity? Passer(Collider who) => who.Object.Tag == Const.PLAYER_TAG ? null : who.Object.Get<IInteractingEntity>();
}
