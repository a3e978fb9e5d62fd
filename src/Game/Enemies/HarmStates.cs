/*
 * Runs what happens to an enemy who has been stunned, frozen, shocked, grabbed, thrown or
 * provoked. A state does its work in Live: it shows the harm, waits, and hands him back to the
 * controller through Recover or Patrol. GrabbedState is the exception, for it sets a pose and
 * leaves the way out to others. A cancelled wait skips the rest of Live, so what has to be undone
 * even then stands in Dispose.
 */
using Engine;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.Enemies;

/// <summary>Seeing stars.</summary>
/// <param name="isHit">Somebody has hit him, and is told how well.</param>
public sealed class StunnedState(BaseAI controller, bool isHit = true) : StateMachine(controller, nameof(StunnedState))
{
    internal override async Task Live(CancellationToken stop)
    {
        Controller.Report(EventId.EffectStoned);
        // Without a hit he is still reported, halted and stunned for the same time, but there is
        // neither message nor sound.
        if (isHit)
        {
            Controller.Announce("HIT_ENEMY_P1", Controller.StunnedTime);
            Controller.AudioSystem.PlaySound3DAtTransform(Clips.MechanicHitEffect, Controller.Object);
        }

        Controller.Halt();
        Controller.CharacterSkin.SetAnimation(AnimState.Stun);
        await Waits.Seconds(Controller.StunnedTime, stop);
        Controller.Recover();
    }
}

/// <summary>Frozen stiff, or shaken by a current.</summary>
public sealed class ParalyzedState(BaseAI controller, ParalyzedType type) : StateMachine(controller, nameof(ParalyzedState))
{
    public ParalyzedType Type => type;

    /// <summary>
    /// Clears the frost and a stopped animator even if the thaw was cut short. After a shock there
    /// is no frost to clear.
    /// </summary>
    public override void Dispose() => Controller.CharacterSkin.SetBaseTexture();

    internal override async Task Live(CancellationToken stop)
    {
        Controller.Halt();
        // None and Hit have no case, so with them he is halted and recovers at once.
        switch (type)
        {
            case ParalyzedType.Freezed:
                Controller.Report(EventId.EffectFreeze);
                Controller.Announce("HIT_ENEMY_FROZEN_P1", Controller.FreezingTime);
                Controller.AudioSystem.PlaySound3DAtTransform(Clips.MechanicFreezeEffect, Controller.Object);
                Controller.CharacterSkin.SetFreezeTexture();
                await Waits.Seconds(Controller.FreezingTime, stop);
                break;
            case ParalyzedType.Shocked:
                Controller.Report(EventId.EffectShock);
                Controller.Announce("HIT_ENEMY_STUN_P1", Controller.ShockedTime);
                Controller.AudioSystem.PlaySound3DAtTransform(Clips.MechanicElectroEffect, Controller.Object);
                Controller.CharacterSkin.SetAnimation(AnimState.Shock);
                await Waits.Seconds(Controller.ShockedTime, stop);
                break;
        }

        Controller.Recover();
    }
}

/// <summary>Hangs in the air, held by a beam, until he is thrown.</summary>
public sealed class GrabbedState(BaseAI controller) : StateMachine(controller, nameof(GrabbedState))
{
    internal override Task Live(CancellationToken stop)
    {
        Controller.CharacterSkin.Play("Grabbed");
        return Task.CompletedTask;
    }
}

/// <summary>Flies, lands, gets up.</summary>
public sealed class ThrownState(BaseAI controller) : StateMachine(controller, nameof(ThrownState))
{
    /// <summary>
    /// Land already calls Stand at its end, and a second call changes nothing because IsFlying is
    /// false by then. This one matters when the flight is cut short.
    /// </summary>
    public override void Dispose() => Controller.Flight.Stand();

    internal override async Task Live(CancellationToken stop)
    {
        Controller.CharacterSkin.Play("Grabbed");
        await Controller.Flight.Land(stop);
        // Comes after Land, which has made the body kinematic again, so that physics and the agent
        // don't both move him.
        Controller.NavAgent.Enabled = true;
        Controller.Recover(wasThrown: true);
    }
}

/// <param name="provoker">Whom he is angry with, if it is anybody.</param>
public sealed class AngryState(BaseAI controller, SceneObject? provoker) : StateMachine(controller, "Angry")
{
    internal override async Task Live(CancellationToken stop)
    {
        Controller.Halt();
        if (provoker is { IsDestroyed: false })
        {
            await Controller.Face(provoker.Position, stop);
        }

        Controller.AudioSystem.PlaySound3DAtTransform(Controller.Curse, Controller.Object);
        // Play returns the length of the clip it really chose, so the wait fits a substitute too.
        await Waits.Seconds(Controller.CharacterSkin.Play("Angry"), stop);
        Controller.Patrol();
    }
}
