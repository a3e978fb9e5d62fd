/*
 * Checks the arithmetic of racing, nearly all of it without a scene: how a follower moves along
 * and between lanes, how its speed is bounded, where a track leaves gaps, and how a counter
 * clamps. The lanes are rings around the origin, so the distance from it tells where a follower
 * is. Advance drives one in steps of 0.02 seconds.
 */
using System.Numerics;
using Engine;
using GoldenApples.Racing;

namespace GameTests.Racing;

public sealed class TrackTests
{
    private const float Step = 0.02f;

    // The outer lane is a third longer than the inner one.
    private static readonly Lane[] Lanes = [Ring(20), Ring(17.5f), Ring(15)];

    [Fact]
    public void A_lane_is_changed_without_a_jump_however_many_laps_were_driven()
    {
        // The fixed seed makes each run turn at the same steps.
        var (data, random) = (new PathFollowerData(Lanes, 1, 0, 15), new Random(3));
        var (last, longest) = (data.Look().Point, 0f);
        for (var i = 0; i < 200_000; i++)
        {
            if (random.Next(20) == 0)
            {
                data.Turn((Turning)random.Next(2));
            }

            data.Advance(Step);
            var at = data.Look().Point;
            longest = MathF.Max(longest, Vector3.Distance(last, at));
            // Lanes are chains of 48 straight pieces, which dip to about 14.97 between the points
            // of the inner ring; hence the slack.
            Assert.InRange(at.Length(), 14.9f, 20.1f);
            last = at;
        }

        Assert.True(data.Laps > 100);
        // The way ahead, and the way across at its quickest.
        Assert.InRange(longest, 0.25f, 1.2f);
    }

    [Fact]
    public void Nobody_becomes_more_than_twice_as_fast_and_everybody_calms_down()
    {
        var data = new PathFollowerData(Lanes, 1, 0, 10);
        // Three times 10 would be 30, but the speed stops at 20.
        data.ChangeSpeed(3, 2);
        Advance(data, 1.9f);
        Assert.Equal(20, data.Speed);
        Advance(data, 3);
        Assert.Equal(10, data.Pace, 0.1f);
    }

    [Fact]
    public void There_is_no_lane_beyond_the_outer_ones()
    {
        var data = new PathFollowerData(Lanes, 0, 0.999f, 15);
        Assert.False(data.Turn(Turning.Left));
        // Left leads to lower lane numbers and right to higher ones, so from lane 0 two turns
        // reach the last.
        Assert.True(data.Turn(Turning.Right) && data.Turn(Turning.Right));
        Assert.False(data.Turn(Turning.Right));
        Advance(data, 0.3f);
        Assert.Equal(1, data.Laps);
        // Progress goes on past 1: 0.3 seconds at 15 are 4.5 units, about 0.05 of the inner ring,
        // added to 0.999.
        Assert.InRange(data.Progress, 1, 1.1f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void There_is_a_way_through_between_crates_whatever_else_lies_about(int seed)
    {
        using var runtime = new Runtime(new RuntimeOptions { Seed = seed });
        var track = runtime.Scenes.Kept.Create("Track").Add(new RacingHolder([Ring(56), Ring(53)]));
        var crates = new List<float>();
        for (var i = 0; i < 12; i++)
        {
            // Plain gaps are asked for in between, as they must not spoil the distance between
            // crates.
            track.FindGap();
            crates.Add(track.FindGap(blocks: true));
        }

        crates.Sort();
        var around = MathF.Tau * 56;
        // Places are shares of a lap. On a ring of about 352 units, 9 units are 0.026 of it.
        Assert.All(crates.Zip(crates.Skip(1)), pair => Assert.True((pair.Second - pair.First) * around > 9, $"only {(pair.Second - pair.First) * around} m"));
    }

    [Fact]
    public void Driving_leaves_no_garbage()
    {
        var data = new PathFollowerData(Lanes, 1, 0, 15);
        // What the first steps may allocate just once stays out of the count.
        Advance(data, 1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Advance(data, 10);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void A_counter_keeps_its_bounds_and_tells_of_every_writing()
    {
        var (counter, told) = (new Counter(3, 3), 0);
        counter.Changed += () => told++;
        // 3 - 5 stops at 0, 0 + 9 stops at 3, and one more stays at 3, yet that last writing is
        // told as well.
        counter.Value -= 5;
        Assert.Equal((0, 1), (counter.Value, told));
        counter.Value += 9;
        counter.Value++;
        Assert.Equal((3, 3, true), (counter.Value, told, counter.IsFull));
    }

    private static void Advance(PathFollowerData data, float seconds)
    {
        for (var left = seconds; left > 0; left -= Step)
        {
            data.Advance(Step);
        }
    }

    /// <summary>
    /// Point 0 lies at +Z and point 12 at +X, all at height 0.
    /// </summary>
    private static Lane Ring(float radius) => new(
        [.. Enumerable.Range(0, 48).Select(i => new Vector3(MathF.Sin(i * MathF.Tau / 48) * radius, 0, MathF.Cos(i * MathF.Tau / 48) * radius))]);
}
