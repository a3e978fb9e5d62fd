/*
 * Checks a closed curve through 16 points on a circle of radius 10, whose places are given by the
 * distance travelled, also below zero and beyond one lap.
 */
using System.Numerics;
using Engine.Tweens;

namespace EngineTests.Tweens;

public class ClosedWayTests
{
    private static readonly ClosedWay Round = new([.. Enumerable.Range(0, 16).Select(static i =>
        new Vector3(MathF.Sin(i * MathF.Tau / 16), 0, MathF.Cos(i * MathF.Tau / 16)) * 10)]);

    [Fact]
    public void It_goes_round_at_an_even_speed_however_many_laps()
    {
        // Straight lines between the points would give only 62.4 instead of 62.8, so the way must
        // really bend.
        Assert.Equal(MathF.Tau * 10, Round.Length, 0.1f);
        var before = Round.At(-2 * Round.Length);
        for (var distance = (-2 * Round.Length) + 0.1f; distance < 3 * Round.Length; distance += 0.1f)
        {
            var place = Round.At(distance);
            Assert.InRange(Vector3.Distance(before, place), 0.095f, 0.105f);
            // Forward has to be of length one and point to where the distance grows.
            Assert.InRange(Vector3.Dot(place - before, Round.Forward(distance)), 0.095f, 0.105f);
            before = place;
        }
    }

    [Theory]
    [InlineData(0.2f, 0)]
    [InlineData(17.3f, 0)]
    [InlineData(62.7f, 0)]
    [InlineData(30, 5)]
    [InlineData(0.1f, -3)]
    public void The_closest_place_is_found_on_the_same_lap(float within, int lap)
    {
        var distance = within + (lap * Round.Length);
        var beside = Round.At(distance) * 1.2f;
        // The guess is 2 off, and the answer must stay on its lap: 30 on lap 5 is about 344.2, not
        // 30.
        Assert.Equal(distance, Round.Closest(beside, distance + 2, 5), 0.05f);
        // Without a guess the lap is open, so only the places within one lap are compared.
        Assert.Equal(Round.Normalize(distance), Round.Normalize(Round.Closest(beside)), 0.002f);
    }
}
