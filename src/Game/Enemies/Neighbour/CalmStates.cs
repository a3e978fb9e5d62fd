using System.Numerics;
using Engine;
using GoldenApples.Config;

namespace GoldenApples.Enemies;

/// <summary>Stands about for a moment. After a hunt he shrugs it off.</summary>
public sealed class NeighborIdleWaitingState(Neighbor neighbor) : IdleWaitingState(neighbor)
{
    private static readonly string[] Pastimes = ["Idle", "LookAround", "Yawn"];

    protected override async Task IdleWaiting(CancellationToken stop)
    {
        if (!neighbor.IsOnSwimmingArea())
        {
            neighbor.Halt();
            neighbor.LookAt(null);
            neighbor.Forget();
            neighbor.CharacterSkin.SetBaseTexture();
            if (neighbor.PreviousEnemyState is EnemyState.MoveToPosition or EnemyState.ChasePlayer)
            {
                neighbor.Say("NeighborLost");
                await Waits.Seconds(neighbor.CharacterSkin.Play("GiveUp", 0.3f), stop);
            }
            else
            {
                var pastime = Pastimes[neighbor.Runtime.Random.Next(Pastimes.Length)];
                if (pastime == "Yawn")
                {
                    neighbor.Say("NeighborYawn");
                }

                await new Distraction(neighbor).Linger(neighbor.CharacterSkin.Play(pastime, 0.35f), stop);
            }
        }

        neighbor.Patrol();
    }
}

/// <summary>Walks to the next place of his route, whistling to himself.</summary>
public sealed class NeighborPatrolingState(Neighbor neighbor) : PatrolingState(neighbor)
{
    private const float Near = 2;

    protected override async Task Patroling(CancellationToken stop)
    {
        if (!neighbor.HasPatrolPoints)
        {
            return;
        }

        neighbor.HasShouted = false;
        // A jump on the way doesn't change where he was going.
        var point = neighbor.PreviousEnemyState == EnemyState.Jumping ? neighbor.GetCurrentPatrolPoint() : Choose();
        neighbor.LookAt(null);
        if (neighbor.Runtime.Random.Next(2) == 0)
        {
            neighbor.Say("NeighborMumble");
        }

        var errand = new Distraction(neighbor);
        while (true)
        {
            await errand.Wander(point.Position, stop);
            if (point.Get<SuppressIdle>() is null && !neighbor.IsOnSwimmingArea())
            {
                break;
            }

            point = Choose();
        }

        // A locked door, or his own field, may have kept him from it.
        if (point.Get<CustomIdleAnimation>() is not null && Vector3.Distance(neighbor.Object.Position, point.Position) < Near)
        {
            neighbor.SetState(new NeighborInteractState(neighbor), EnemyState.Interact);
        }
        else
        {
            neighbor.SetState(new NeighborIdleWaitingState(neighbor), EnemyState.Idle);
        }
    }

    /// <summary>At normal difficulty his day can be learned by heart.</summary>
    private SceneObject Choose() => neighbor.Difficulty.GetCurrentDifficultyMode == DifficultyMode.Normal
        ? neighbor.GetNextPatrolPoint()
        : neighbor.GetRandomPatrolPoint();
}

/// <summary>Does what the place he came to is for.</summary>
public sealed class NeighborInteractState(Neighbor neighbor) : InteractState(neighbor)
{
    // From one hum, snore or chuckle to the next.
    private const float Breath = 5;

    private readonly CustomIdleAnimation? _deed = neighbor.GetCurrentPatrolPoint().Get<CustomIdleAnimation>();

    public bool IsAsleep => _deed is { IsAsleep: true };

    public override void Dispose() => Leave();

    protected override async Task Interact(CancellationToken stop)
    {
        neighbor.Halt();
        if (_deed is not null)
        {
            await neighbor.Settle(_deed.Place, _deed.Clip, stop);
            _deed.StartInteract();
            for (var left = _deed.Seconds * neighbor.Temper.Leisure; left > 0; left -= Breath)
            {
                if (_deed.Words != "")
                {
                    neighbor.Say(_deed.Words);
                }

                await Waits.Seconds(MathF.Min(left, Breath), stop);
            }

            Leave();
        }

        neighbor.Patrol();
    }

    /// <summary>Also when something calls him away: nothing is left running.</summary>
    private void Leave()
    {
        _deed?.StopInteract();
        neighbor.Rise();
    }
}
