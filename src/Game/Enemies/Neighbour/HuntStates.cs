using System.Numerics;
using Engine;
using Engine.Navigation;
using GoldenApples.Common;
using GoldenApples.Player;
using GoldenApples.Services;

namespace GoldenApples.Enemies;

/// <summary>Something was there. He wonders, and goes to have a look.</summary>
public sealed class NeighborWalkToDestinationState(Neighbor neighbor) : WalkToDestinationState(neighbor)
{
    private const float Nearby = 4;

    protected override async Task WalkToDestination(CancellationToken stop)
    {
        var wonders = neighbor.PreviousEnemyState is not (EnemyState.ChasePlayer or EnemyState.Jumping);
        neighbor.IsHunting = true;
        neighbor.LookTo(neighbor.NoiseLocation + new Vector3(0, 1, 0));
        if (wonders && !neighbor.IsOnSwimmingArea())
        {
            neighbor.Halt();
            neighbor.Say(neighbor.IsAlarmed ? "NeighborNotice" : "NeighborWonder");
            neighbor.CharacterSkin.SetAnimation(AnimState.Run);
            await neighbor.Face(neighbor.NoiseLocation, stop);
            await Waits.Seconds(neighbor.CharacterSkin.Play("Wonder") * (neighbor.IsAlarmed ? 0.3f : 0.8f), stop);
        }

        Vector3 heard;
        do
        {
            heard = neighbor.NoiseLocation;
            if (neighbor.GoToTargetPosition(heard))
            {
                neighbor.Hurry(neighbor.IsAlarmed || !wonders ? neighbor.RunSpeed : neighbor.SearchSpeed);
                await neighbor.Arrive(stop);
            }

            neighbor.ArriveAtDestination();
            await Rummage(heard, stop);
        }
        while (neighbor.NoiseLocation != heard);
        neighbor.SetState(new NeighborIdleWaitingState(neighbor), EnemyState.Idle);
    }

    /// <summary>Looks around there, and into a corner or two nearby, until he hears something new.</summary>
    private async Task Rummage(Vector3 heard, CancellationToken stop)
    {
        var (ways, random) = (NavWorld.Of(neighbor.Runtime), neighbor.Runtime.Random);
        var middle = neighbor.Object.Position;
        for (var corner = 0; corner <= neighbor.Temper.Corners && neighbor.NoiseLocation == heard && !neighbor.IsOnSwimmingArea(); corner++)
        {
            neighbor.Halt();
            await Waits.Seconds(neighbor.CharacterSkin.Play("Search", 0.3f) * 0.6f, stop);
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            if (corner < neighbor.Temper.Corners
                && ways.FindNearest(middle + (new Vector3(sin, 0, cos) * Nearby), 1.5f, neighbor.NavAgent.Areas, out var ground)
                && neighbor.WalkTo(ground.Position) is > 0 and < 2 * Nearby
                && neighbor.GoToTargetPosition(ground.Position))
            {
                neighbor.LookAt(null);
                neighbor.Hurry(neighbor.SearchSpeed);
                await neighbor.Arrive(stop);
            }
        }
    }
}

/// <summary>He has seen the player, and runs to where he knows him to be.</summary>
public sealed class NeighborChasePlayerState(Neighbor neighbor) : ChasePlayerState(neighbor)
{
    // The share of his gasp that is over before his feet move.
    private const float Startled = 0.7f;

    private const float FistRange = 2.8f;

    protected override async Task ChasePlayer(CancellationToken stop)
    {
        if (neighbor.Target is not { } target)
        {
            neighbor.SetState(new NeighborIdleWaitingState(neighbor), EnemyState.Idle);
            return;
        }

        neighbor.IsHunting = true;
        neighbor.LookAt(target.Eyes);
        neighbor.Report(EventId.PrepareEnemy);
        if (neighbor.PreviousEnemyState is not (EnemyState.MoveToPosition or EnemyState.Jumping or EnemyState.Thrown) && !neighbor.IsOnSwimmingArea())
        {
            neighbor.Halt();
            neighbor.Say("NeighborNotice");
            var gasp = neighbor.CharacterSkin.Play("Gasp", 0.08f);
            await neighbor.Face(target.Object.Position, stop);
            await Waits.Seconds(gasp * Startled, stop);
        }

        neighbor.Hurry(neighbor.RunSpeed);
        neighbor.NavAgent.Brakes = false;
        while (neighbor.RemembersPlayer && Vector3.Distance(target.Object.Position, neighbor.Object.Position) < neighbor.DistToDetect)
        {
            if (!neighbor.CanSeePlayer() && Vector3.Distance(target.Object.Position, neighbor.Object.Position) < FistRange)
            {
                // Off his ground he does nothing to anybody. But he has something to say.
                neighbor.Provoke(target.Object);
                return;
            }

            neighbor.GoToTargetPosition(neighbor.NoiseLocation);
            await Waits.NextFrame(stop);
        }

        neighbor.Runtime.Log.Info($"{neighbor.CharacterId} lost the player");
        neighbor.Forget();
        neighbor.SetState(new NeighborWalkToDestinationState(neighbor), EnemyState.MoveToPosition);
    }
}

/// <summary>Got him. What follows is the player's choice.</summary>
public sealed class NeighborCatchPlayerState(Neighbor neighbor) : CatchPlayerState(neighbor)
{
    protected override Task CatchPlayer(PlayerControllerNew player, CancellationToken stop)
    {
        neighbor.Say("NeighborCatch");
        neighbor.WindowHandler.OpenWindow(
            WindowType.PopupReborn,
            new RebornOpenData
            {
                Catcher = neighbor.Object,
                OnTimeOutCanceledAdditional = () => neighbor.LetGo(player),
            });
        return Task.CompletedTask;
    }
}
