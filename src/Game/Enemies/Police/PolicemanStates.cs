/*
 * Carries out what Policeman decides, one state object for each stretch of his night. Waiting and
 * patrolling hand over to each other, and both break off when Policeman.Step sets IsWarning. Step
 * also starts the chase and the catch, which is why no state here measures the reach. A caught
 * player is turned around, shown the verdict, and then the level restarts.
 */
using GoldenApples.Common;
using GoldenApples.Player;
using GoldenApples.Services;
using GoldenApples.Ui;

namespace GoldenApples.Enemies;

public sealed class PolicemanIdleWaitingState(Policeman policeman) : IdleWaitingState(policeman)
{
    private const float Shortest = 2;
    private const float Longest = 4;

    protected override async Task IdleWaiting(CancellationToken stop)
    {
        policeman.Halt();
        policeman.LookAt(null);
        policeman.CharacterSkin.SetBaseTexture();
        policeman.CharacterSkin.Play("IdlePoliceman", 0.4f);
        // Between 2 and 4 seconds: a random 0.5 gives 3. A warning cuts the wait short, and the
        // patrol begun next meets the same flag and raises the arm.
        for (var left = float.Lerp(Shortest, Longest, policeman.Runtime.Random.NextSingle()); left > 0 && !policeman.IsWarning; left -= policeman.Runtime.Clock.FrameSeconds)
        {
            await Waits.NextFrame(stop);
        }

        policeman.Patrol();
    }
}

/// <summary>One leg of his beat.</summary>
public sealed class PolicemanPatrolingState(Policeman policeman) : PatrolingState(policeman)
{
    protected override async Task Patroling(CancellationToken stop)
    {
        if (policeman.HasPatrolPoints)
        {
            policeman.LookAt(null);
            policeman.GoToTargetPosition(policeman.GetNextPatrolPoint().Position);
            policeman.Hurry(policeman.WalkSpeed);
            // False means he was broken off before the point. Either way a new state follows for
            // the next leg.
            if (!await policeman.Arrive(stop, () => policeman.IsWarning))
            {
                await Warn(stop);
            }

            policeman.Patrol();
        }
    }

    /// <summary>An arm that says stop, for as long as somebody needs it.</summary>
    private async Task Warn(CancellationToken stop)
    {
        policeman.Halt();
        while (policeman is { IsWarning: true, Target: { } player })
        {
            policeman.LookAt(player.Eyes);
            await policeman.Face(player.Object.Position, stop);
            // Play gives the clip's seconds, so IsWarning is looked at again only after a whole
            // gesture.
            await Waits.Seconds(policeman.CharacterSkin.Play("Halt", 0.2f), stop);
        }
    }
}

/// <summary>Halt, in the name of the law!</summary>
public sealed class PolicemanChasePlayerState(Policeman policeman) : ChasePlayerState(policeman)
{
    protected override async Task ChasePlayer(CancellationToken stop)
    {
        if (policeman.Target is not { } player)
        {
            policeman.StopChase();
            return;
        }

        policeman.Report(EventId.PrepareEnemy);
        policeman.LookAt(player.Eyes);
        policeman.Halt();
        policeman.Say("PoliceWhistle");
        var call = policeman.CharacterSkin.Play("Halt", 0.1f);
        await policeman.Face(player.Object.Position, stop);
        // Half the clip, after he has turned: of 1.2 seconds he waits 0.6. Until then he stands,
        // which gives the player a start.
        await Waits.Seconds(call / 2, stop);
        policeman.Hurry(policeman.RunSpeed);
        // Aims anew each frame, as the player moves. When he is in reach, Policeman.Step replaces
        // this state with the catch.
        while (!policeman.HasLostPlayer)
        {
            policeman.GoToTargetPosition(player.Object.Position);
            await Waits.NextFrame(stop);
        }

        policeman.StopChase();
    }
}

/// <summary>The night ends here, and begins anew.</summary>
public sealed class PolicemanCatchPlayerState(Policeman policeman) : CatchPlayerState(policeman, WindowType.ScreenBlocker)
{
    // Degrees a second in which the player is turned around.
    private const float TurnSpeed = 220;

    protected override async Task CatchPlayer(PlayerControllerNew player, CancellationToken stop)
    {
        // TurnTo is true while there is still some way to turn. At 220 degrees a second, half a
        // turn takes about 0.8 seconds.
        while (player.View.TurnTo(policeman.Head, TurnSpeed * policeman.Runtime.Clock.FrameSeconds))
        {
            await Waits.NextFrame(stop);
        }

        OpenVerdict(new ScreenBlocker.OpenData(ScreenBlocker.OpenData.OpenTypeEnum.FadeIn, Arrest, "ARREST_TITLE"));
    }

    private void Arrest()
    {
        // Settles the catch first, because EndNight restarts the level.
        Settle();
        policeman.EndNight();
    }
}
