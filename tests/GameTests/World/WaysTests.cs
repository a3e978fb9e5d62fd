/*
 * Plays real levels by script and checks the navigation ground against what stands in them. One
 * test looks for walkable spots under the boxes of named things; the other sends the neighbour
 * along a gangway and waits for him to arrive. Both enter through Begin, which skips the opening
 * film first.
 */
using System.Numerics;
using Engine.Navigation;
using Engine.Physics;
using GoldenApples.Enemies;
using GoldenApples.Player;
using Playtest;

namespace GameTests.World;

/// <summary>What a film may move, or a mission has put there, is as solid as the ground for whoever finds his way.</summary>
public sealed class WaysTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData("Level3", "Rocket")]
    [InlineData("Level2", "TurretFreezer")]
    [InlineData("Mission_1_2 game=missions", "Saucer")]
    [InlineData("Mission_1_3 game=missions", "TvVan TripBook")]
    public void No_way_leads_through(string level, string things)
    {
        Begin(level);
        // Boxes whose underside is 1 or more above zero are left out, as one may walk beneath
        // them: height 2 with its centre at 2.5 gives 1.5.
        foreach (var box in things.Split(' ').SelectMany(thing => _play.Scene.Require(thing).GetAllBelow<BoxCollider>()).Where(static box => box.WorldCenter.Y - (box.Size.Y / 2) < 1))
        {
            var foot = box.WorldCenter with { Y = 0.05f };
            // Ground beside a narrow box is allowed. Only a point less than 0.12 away, measured
            // flat, counts as standing inside it.
            Assert.False(
                NavWorld.Of(_play.Runtime).FindNearest(foot, 0.5f, NavAreas.All, out var ground) && ((ground.Position - foot) with { Y = 0 }).Length() < 0.12f,
                $"one can stand at {foot:0.0}");
        }
    }

    [Fact]
    public void He_comes_along_the_gangway()
    {
        Begin("Level3");
        var (him, end) = (Neighbor.Current!, _play.Scene.Require("GangwayEnd").Position);
        // The player must not draw him off, or his walk would say nothing about the gangway.
        him.IsIgnorePlayer = true;
        him.SetActiveAi(true);
        _play.Wait(0.5f);
        him.SetPosition(_play.Scene.Require("GangwayStart").Position);
        him.Patrol();
        him.WalkToDestination(end);
        _play.Until(() => Vector3.Distance(him.Object.Position, end) < 0.7f, 8, () => $"he is at {him.Object.Position:0.0}");
    }

    private void Begin(string level)
    {
        _play.Do($"start {level}");
        _play.Do("click Skip");
        // The player is switched on only after the film, so this wait keeps the tests from acting
        // too early.
        _play.Until(static () => PlayerControllerNew.Instance!.IsOn, 5, static () => "the film goes on");
        _play.Wait(1);
    }
}
