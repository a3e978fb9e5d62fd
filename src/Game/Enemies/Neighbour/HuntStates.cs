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
    private const int Guesses = 5;

    // Shares of a look around: the first, while somebody may still be just around the corner, and the others.
    private const float Glance = 0.25f;
    private const float Look = 0.6f;

    protected override async Task WalkToDestination(CancellationToken stop)
    {
        var wonders = neighbor.PreviousEnemyState is not (EnemyState.ChasePlayer or EnemyState.Jumping);
        (neighbor.IsHunting, neighbor.HasShouted) = (true, false);
        neighbor.LookTo(neighbor.Mind.Place + new Vector3(0, 1, 0));
        if (wonders && !neighbor.IsOnSwimmingArea())
        {
            neighbor.Halt();
            neighbor.Say(neighbor.IsAlarmed ? "NeighborNotice" : "NeighborWonder");
            neighbor.CharacterSkin.SetAnimation(AnimState.Run);
            await neighbor.Face(neighbor.Mind.Place, stop);
            await Waits.Seconds(neighbor.CharacterSkin.Play("Wonder") * (neighbor.IsAlarmed ? 0.3f : 0.8f), stop);
        }

        Vector3 heard;
        do
        {
            heard = neighbor.Mind.Place;
            if (neighbor.GoToTargetPosition(heard))
            {
                neighbor.Hurry(neighbor.IsAlarmed || !wonders ? neighbor.RunSpeed : neighbor.SearchSpeed);
                await neighbor.Arrive(stop);
            }

            neighbor.ArriveAtDestination();
            await Rummage(heard, stop);
        }
        while (neighbor.Mind.Place != heard);
        neighbor.SetState(new NeighborIdleWaitingState(neighbor), EnemyState.Idle);
    }

    /// <summary>Looks around there, and into a corner or two nearby, until he hears something new. First where the player went.</summary>
    private async Task Rummage(Vector3 heard, CancellationToken stop)
    {
        var middle = neighbor.Object.Position;
        var trail = neighbor.Mind.TakeTrail();
        for (var corner = 0; corner <= neighbor.Temper.Corners && neighbor.Mind.Place == heard && !neighbor.IsOnSwimmingArea(); corner++)
        {
            neighbor.Halt();
            var isHot = corner == 0 && trail != Vector3.Zero;
            if (isHot)
            {
                await neighbor.Face(neighbor.Object.Position + trail, stop);
            }

            await Waits.Seconds(neighbor.CharacterSkin.Play("Search", 0.3f) * (isHot ? Glance : Look), stop);
            if (corner < neighbor.Temper.Corners && FindCorner(middle, isHot ? trail : Vector3.Zero) is { } place && neighbor.GoToTargetPosition(place))
            {
                neighbor.LookAt(null);
                neighbor.Hurry(neighbor.SearchSpeed);
                await neighbor.Arrive(stop);
            }
        }
    }

    /// <summary>A place nearby that he can't see from here, if there is one.</summary>
    /// <param name="trail">The way to look first, or zero.</param>
    private Vector3? FindCorner(Vector3 middle, Vector3 trail)
    {
        var (ways, random) = (NavWorld.Of(neighbor.Runtime), neighbor.Runtime.Random);
        Vector3? found = null;
        for (var guess = 0; guess < Guesses; guess++)
        {
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            var way = trail == Vector3.Zero ? new Vector3(sin, 0, cos) : Vector3.Normalize((trail * 2) + new Vector3(sin, 0, cos));
            if (ways.FindNearest(middle + (way * Nearby), 1.5f, neighbor.NavAgent.Areas, out var ground)
                && neighbor.WalkTo(ground.Position) is > 0 and < 2 * Nearby)
            {
                found = ground.Position;
                if (neighbor.IsHidden(ground.Position))
                {
                    break;
                }
            }
        }

        return found;
    }
}

/// <summary>He has seen the player, and runs to where he knows him to be.</summary>
public sealed class NeighborChasePlayerState(Neighbor neighbor) : ChasePlayerState(neighbor)
{
    private const float FistRange = 2.8f;

    // Seconds from his shout until he runs, where he isn't at home.
    private const float Startle = 0.8f;

    // Head on, he runs on towards the player.
    private const float Near = 3.5f;

    // Where the player was last, he sees that he isn't there any more.
    private const float There = 0.9f;

    // Who comes no nearer for so long leaps for the player, farther every second.
    private const float Patience = 0.8f;
    private const float Growth = 0.9f;
    private const float Longest = 3.4f;
    private const float Tread = 0.5f;

    private Vector3 _spot;
    private float _onSpot;

    /// <summary>His shout comes first. Until it is out he grabs nobody.</summary>
    public bool IsStartled { get; private set; } = true;

    /// <summary>By how much his arms are longer where he leaps.</summary>
    public float Leap => Math.Clamp((_onSpot - Patience) * Growth, 0, Longest);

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
        if (!neighbor.HasShouted)
        {
            neighbor.HasShouted = true;
            neighbor.Halt();
            neighbor.Say("NeighborNotice");
            if (!neighbor.IsOnSwimmingArea())
            {
                neighbor.CharacterSkin.Play("Gasp", 0.08f);
            }

            var (began, far) = (neighbor.Runtime.Clock.Game, Vector3.Distance(target.Object.Position, neighbor.Object.Position));
            await neighbor.Face(target.Object.Position, stop);
            await Waits.Seconds((neighbor.IsAtHome ? neighbor.Temper.Startle(far) : Startle) - (float)(neighbor.Runtime.Clock.Game - began), stop);
        }

        IsStartled = false;
        var (laps, foothold) = (new Laps(), new Foothold(neighbor));
        neighbor.Hurry(neighbor.RunSpeed);
        neighbor.NavAgent.Brakes = false;
        while (neighbor.Mind.Remembers && Vector3.Distance(target.Object.Position, neighbor.Object.Position) < neighbor.DistToDetect)
        {
            if (neighbor.Hideout is { } cabin)
            {
                neighbor.SetState(new NeighborCabinState(neighbor, cabin), EnemyState.MoveToPosition);
                return;
            }

            if (neighbor.Mind.IsTaunted || (!neighbor.CanSeePlayer() && Vector3.Distance(target.Object.Position, neighbor.Object.Position) < FistRange))
            {
                // Off his ground he does nothing to anybody. But he has something to say.
                neighbor.Provoke(target.Object);
                return;
            }

            if (neighbor.Mind.HasLostTrail && Vector3.Distance(neighbor.Mind.Place, neighbor.Object.Position) < There)
            {
                break;
            }

            if (laps.Run(neighbor.Object.Position) is { } behind)
            {
                // Whoever runs in circles meets him on the other side.
                neighbor.GoToTargetPosition(behind);
                await neighbor.Arrive(stop, () => IsMet(target.Object.Position));
            }

            neighbor.GoToTargetPosition(foothold.Find(neighbor.Mind.Place));
            await Waits.NextFrame(stop);
            LeapFor(target);
        }

        neighbor.Runtime.Log.Info($"{neighbor.CharacterId} lost the player");
        neighbor.Forget();
        neighbor.SetState(new NeighborWalkToDestinationState(neighbor), EnemyState.MoveToPosition);
    }

    private bool IsMet(Vector3 player) =>
        neighbor.Mind.IsInSight && Vector3.Distance(player, neighbor.Object.Position) < Near && neighbor.NavAgent.Velocity.Length() > neighbor.RunSpeed / 2;

    /// <summary>No barrel and no hay is a safe place.</summary>
    private void LeapFor(PlayerControllerNew target)
    {
        var (place, wasLeaping) = (neighbor.Object.Position, Leap > 0);
        if (Vector3.Distance(_spot, place) > Tread || neighbor.NavAgent.IsStopped || neighbor.IsOnSwimmingArea())
        {
            (_spot, _onSpot) = (place, 0);
            if (wasLeaping)
            {
                neighbor.Hurry(neighbor.RunSpeed);
            }

            return;
        }

        _onSpot += neighbor.Runtime.Clock.FrameSeconds;
        if (Leap > 0 && !neighbor.CharacterSkin.IsStatePlaying("Jump", isLoopAllowed: false))
        {
            neighbor.Object.TurnTowards(target.Object.Position, 360);
            neighbor.CharacterSkin.Play("Jump", 0.1f);
        }
    }
}

/// <summary>Got him. What follows is the player's choice.</summary>
public sealed class NeighborCatchPlayerState(Neighbor neighbor) : CatchPlayerState(neighbor, WindowType.PopupReborn)
{
    protected override Task CatchPlayer(PlayerControllerNew player, CancellationToken stop)
    {
        neighbor.Say("NeighborCatch");
        OpenVerdict(new RebornOpenData
        {
            Catcher = neighbor.Object,
            OnDeclined = Settle,
            OnTimeOutCanceledAdditional = () =>
            {
                Settle();
                neighbor.LetGo(player);
            },
        });
        return Task.CompletedTask;
    }
}
