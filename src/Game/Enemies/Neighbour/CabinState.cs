using System.Numerics;
using Engine;
using GoldenApples.Player;

namespace GoldenApples.Enemies;

/// <summary>
/// He saw the player slip into a cabin. At first he has manners: he stands before it and grumbles until he has had enough. In the
/// harder modes he pulls the curtain open.
/// </summary>
public sealed class NeighborCabinState(Neighbor neighbor, Cabin cabin) : WalkToDestinationState(neighbor)
{
    private const int Curses = 3;
    private const float Glare = 1.8f;

    // From his hand on the curtain until it is open: the last moment for who wants to slip out past him.
    private const float Pull = 0.9f;
    private const float Arm = 2;

    protected override async Task WalkToDestination(CancellationToken stop)
    {
        neighbor.LookTo(cabin.Object.Position);
        neighbor.GoToTargetPosition(cabin.Front);
        neighbor.Hurry(neighbor.RunSpeed);
        await neighbor.Arrive(stop, () => !IsInside());
        neighbor.Halt();
        await neighbor.Face(cabin.Object.Position, stop);
        if (neighbor.Temper.HasManners)
        {
            for (var i = 0; i < Curses && IsInside(); i++)
            {
                neighbor.AudioSystem.PlaySound3DAtTransform(neighbor.Curse, neighbor.Object);
                await Waits.Seconds(neighbor.CharacterSkin.Play("Angry", 0.25f), stop);
                neighbor.CharacterSkin.Play("Glare", 0.3f);
                await Waits.Seconds(Glare, stop);
            }
        }
        else if (IsInside())
        {
            neighbor.CharacterSkin.Play("OpenDoor", 0.1f);
            await Waits.Seconds(Pull, stop);
            if (IsInside() && Vector3.Distance(neighbor.Object.Position, cabin.Object.Position) < Arm)
            {
                neighbor.SetState(new NeighborCatchPlayerState(neighbor), EnemyState.Catch);
                return;
            }
        }

        neighbor.SetState(new NeighborIdleWaitingState(neighbor), EnemyState.Idle);
    }

    private bool IsInside() => PlayerControllerNew.Instance is { } player && cabin.Holds(player);
}
