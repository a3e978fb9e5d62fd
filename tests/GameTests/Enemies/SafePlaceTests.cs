/*
 * Checks that the neighbour can catch a player who sits on something high or circles the pool.
 * Each test gets its own night level in the hardest mode, with the policeman switched off so that
 * only the neighbour hunts. Meet sets both down and clears his mind; Hunt then feeds him the
 * player's position until he catches him, and buys the player free again. That release lets one
 * test run through several places in a row.
 */
using System.Numerics;
using Engine.Navigation;
using GoldenApples.Enemies;
using GoldenApples.Player;
using Playtest;

namespace GameTests.Enemies;

/// <summary>On his ground nobody is safe for good, however high he sits and however fast he runs in circles.</summary>
public sealed class SafePlaceTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public SafePlaceTests()
    {
        _play.Do("start Level1Night mode=Insane");
        _play.Do("unlock");
        _play.Do("earn 10000");
        Policeman.Current?.SetActiveAi(false);
        _play.Wait(1);
    }

    private static Neighbor Him => Neighbor.Current!;

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    public void Dispose() => _play.Dispose();

    [Fact]
    public void He_gets_at_whoever_sits_high()
    {
        // Each row holds a name for the failure message, the player's perch, and a spot near which
        // he starts; he has 30 seconds per perch.
        foreach (var (what, perch, near) in ((string, Vector3, Vector3)[])
        [
            ("the barrel beside the garage", new(13.1f, 2.9f, -33.5f), new(9, 0, -35)),
            ("hay in the barn", new(-17.2f, 0.9f, -46), new(-5, 0, -37)),
            ("a bookcase below the floor above", new(-5.8f, 5.9f, -24.5f), new(-0.4f, 3.6f, -29)),
            ("a dormer", new(-7.3f, 9.4f, -31.3f), new(-2.3f, 6.9f, -30.6f)),
            ("the corner of the eaves", new(7.3f, 9.9f, -20), new(-2.3f, 6.9f, -30.6f)),
            ("the chimney", new(-2.2f, 14.3f, -23.4f), new(-2.3f, 6.9f, -30.6f)),
        ])
        {
            Meet(perch, near);
            Hunt(30, static () => { }, () => $"{what} is safe: he stands {Player.Object.Position - Him.Object.Position:0.0} off in {Him.CurrentState}");
        }
    }

    [Fact]
    public void He_meets_whoever_runs_around_the_pool()
    {
        _play.Do("difficulty Normal");
        Vector3[] corners = [new(8.2f, 0, -36.2f), new(17.4f, 0, -36.2f), new(17.4f, 0, -43.8f), new(8.2f, 0, -43.8f)];
        Meet(corners[0], new Vector3(8.2f, 0, -41));
        var next = 1;
        Hunt(50, Run, static () => "they run for ever");

        void Run()
        {
            // Height is left out of the distance, so only the way along the ground counts. Within
            // 0.4 metres the next corner is taken, and after index 3 it wraps: (3 + 1) % 4 is 0.
            next = ((corners[next] - Player.Object.Position) with { Y = 0 }).Length() < 0.4f ? (next + 1) % corners.Length : next;
            Player.Object.TurnTowards(corners[next], 10);
            _play.Hands.Walk(Him.IsChasing);
        }
    }

    private void Meet(Vector3 player, Vector3 his)
    {
        Him.SetState(new NoneState(Him), EnemyState.None);
        Player.Object.Position = player + new Vector3(0, 0.1f, 0);
        // His place is moved to the nearest walkable ground within reach of the given point, so
        // the coordinates in the tables need not be exact.
        NavWorld.Of(_play.Runtime).FindNearest(his, 1, NavAreas.All, out var ground);
        Him.SetPosition(ground.Position);
        _play.Wait(0.5f);
        Him.Forget();
    }

    /// <summary>He knows all the while where the player is.</summary>
    private void Hunt(float seconds, Action run, Func<string> otherwise)
    {
        _play.Until(
            () =>
            {
                run();
                Him.SetTarget(Player);
                // Target and sighting are renewed at every check, so he can't lose the player from
                // sight and only his ability to reach him is tested.
                Him.Mind.See(new Sighting(Player.Object.Position, 0, IsVisible: true), 1);
                return Him.CurrentState is CatchPlayerState;
            },
            seconds,
            otherwise);
        // Lets go of the walking that the run may have left on before the window is clicked.
        _play.Hands.Rest();
        _play.Do("expect text Gotcha");
        _play.Do("click RebornApples");
        // Gives him time to get over the release, so that the next round doesn't begin while he
        // still spares the player.
        _play.Wait(Him.StunnedTime + 3);
    }
}
