using System.Numerics;
using GoldenApples.Enemies;
using Playtest;

namespace GameTests.Enemies;

/// <summary>Nothing in his own basement keeps the neighbour from anybody.</summary>
public sealed class BasementHuntTests
{
    [Theory]
    [InlineData("down by the lift", 12, -2.4f, 17, 13, -7, 3)]
    [InlineData("up again", 13, -7, 3, 12, -2.4f, 17)]
    [InlineData("into the water", 4, 0, 9.5f, 0, -0.4f, 15)]
    public void He_gets(string where, float fromX, float fromY, float fromZ, float toX, float toY, float toZ)
    {
        using var play = new Play(new PlayOptions());
        play.Do("start Level2");
        play.Do("unlock");
        play.Do("wait 2");
        play.Do("click Skip");
        play.Do("wait 1");
        var (him, goal) = (Neighbor.Current!, new Vector3(toX, toY, toZ));
        him.IsIgnorePlayer = true;
        him.SetActiveAi(true);
        play.Wait(0.5f);
        him.SetPosition(new Vector3(fromX, fromY, fromZ));
        him.SetState(new NoneState(him), EnemyState.None);
        play.Wait(0.2f);
        him.WalkToDestination(goal);
        play.Until(
            () => Vector3.Distance(him.Object.Position, goal) < 2.2f,
            30,
            () => $"he doesn't get {where}, but is at {him.Object.Position:0.0} in {him.CurrentState}");
    }
}
