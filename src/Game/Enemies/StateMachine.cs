using Engine;
using GoldenApples.Common;
using GoldenApples.Player;
using GoldenApples.Services;

namespace GoldenApples.Enemies;

/// <summary>What an enemy does now, written as it happens. Each change makes a new one, and ends the old one's behaviour.</summary>
public abstract class StateMachine(BaseAI controller, string stateName)
{
    public string StateName => stateName;

    protected BaseAI Controller => controller;

    protected Waits Waits => controller.Runtime.Waits;

    /// <summary>Another state takes over.</summary>
    public virtual void Dispose()
    {
    }

    internal abstract Task Live(CancellationToken stop);
}

/// <summary>Stands where he is and does nothing at all, for scenes that move the enemy themselves.</summary>
public sealed class NoneState(BaseAI controller) : StateMachine(controller, nameof(NoneState))
{
    internal override Task Live(CancellationToken stop)
    {
        Controller.Halt();
        Controller.CharacterSkin.SetAnimation(AnimState.Idle);
        return Task.CompletedTask;
    }
}

public abstract class IdleWaitingState(BaseAI controller) : StateMachine(controller, nameof(IdleWaitingState))
{
    protected abstract Task IdleWaiting(CancellationToken stop);

    internal override Task Live(CancellationToken stop) => IdleWaiting(stop);
}

public abstract class PatrolingState(BaseAI controller) : StateMachine(controller, nameof(PatrolingState))
{
    protected abstract Task Patroling(CancellationToken stop);

    internal override Task Live(CancellationToken stop) => Patroling(stop);
}

public abstract class ChasePlayerState(BaseAI controller) : StateMachine(controller, nameof(ChasePlayerState))
{
    protected abstract Task ChasePlayer(CancellationToken stop);

    internal override Task Live(CancellationToken stop) => ChasePlayer(stop);
}

public abstract class WalkToDestinationState(BaseAI controller) : StateMachine(controller, nameof(WalkToDestinationState))
{
    protected abstract Task WalkToDestination(CancellationToken stop);

    internal override Task Live(CancellationToken stop) => WalkToDestination(stop);
}

public abstract class JumpState(BaseAI controller) : StateMachine(controller, nameof(JumpState))
{
    protected abstract Task Jump(CancellationToken stop);

    internal override Task Live(CancellationToken stop) => Jump(stop);
}

public abstract class InteractState(BaseAI controller) : StateMachine(controller, nameof(InteractState))
{
    protected abstract Task Interact(CancellationToken stop);

    internal override Task Live(CancellationToken stop) => Interact(stop);
}

/// <summary>Has the player by the collar. Whatever ends this before the player's fate is settled sets him free.</summary>
/// <param name="verdict">The window in which his fate is settled.</param>
public abstract class CatchPlayerState(BaseAI controller, WindowType verdict) : StateMachine(controller, "Catch")
{
    private PlayerControllerNew? _held;
    private bool _isVerdictOpen;

    public override void Dispose()
    {
        if (_held is not { } player)
        {
            return;
        }

        _held = null;
        if (_isVerdictOpen)
        {
            Controller.WindowHandler.CloseWindow(verdict);
        }

        player.UnStopPlayer();
    }

    /// <summary>What becomes of the player.</summary>
    protected abstract Task CatchPlayer(PlayerControllerNew player, CancellationToken stop);

    protected void OpenVerdict(object openData)
    {
        _isVerdictOpen = true;
        Controller.WindowHandler.OpenWindow(verdict, openData);
    }

    /// <summary>The player has paid or lost, and no blow changes that any more.</summary>
    protected void Settle() => _held = null;

    internal override async Task Live(CancellationToken stop)
    {
        Controller.Halt();
        if (PlayerControllerNew.Instance is not { } player)
        {
            return;
        }

        var isFirst = !player.IsCaught;
        if (isFirst)
        {
            _held = player;
            player.Catch();
            Controller.Report(EventId.CaughtEnemy);
        }

        Controller.LookAt(player.Eyes);
        Controller.CharacterSkin.SetAnimation(AnimState.Catch);
        await Controller.Face(player.Object.Position, stop);
        if (isFirst)
        {
            await CatchPlayer(player, stop);
        }
        else
        {
            await Waits.Until(() => !player.IsCaught, stop);
            Controller.Recover();
        }
    }
}
