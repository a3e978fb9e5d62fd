/*
 * Exercises four unrelated helpers directly: Base32 coding, weighted drawing, the null test for
 * destroyed objects and the comparison of version strings. The tests share no state, and just the
 * one about destroyed objects needs a Runtime.
 */
using Engine;
using GoldenApples.Common;
using GoldenApples.Config;

namespace GameTests.App;

public class HelperTests
{
    [Theory]
    [InlineData("", "")]
    [InlineData("f", "MY======")]
    [InlineData("fo", "MZXQ====")]
    [InlineData("foo", "MZXW6===")]
    [InlineData("foob", "MZXW6YQ=")]
    [InlineData("fooba", "MZXW6YTB")]
    [InlineData("foobar", "MZXW6YTBOI======")]
    public void Base32_is_the_published_one_both_ways(string text, string code)
    {
        Assert.Equal(code, Base32.EncodeAsBase32String(text, addPadding: true));
        // Stripping the padding and lowering the case makes the decoder take "mzxw6" for
        // "MZXW6===".
        Assert.Equal(text, Base32.DecodeFromBase32String(code.TrimEnd('=').ToLowerInvariant()));
    }

    [Fact]
    public void Weights_decide_how_often_an_index_is_drawn()
    {
        var random = new Random(1);
        var drawn = Enumerable.Range(0, 4000).CountBy(_ => Utilities.WeightedRandom(random, [0, 3, 0, 1])).ToDictionary();
        Assert.Equal([1, 3], drawn.Keys.Order());
        // The weights add up to 4, so index 1 is due 3/4 of 4000 draws, 3000, give or take 150.
        Assert.InRange(drawn[1], 2850, 3150);
        Assert.Throws<ArgumentException>(() => Utilities.WeightedRandom(random, [0, 0]));
    }

    [Fact]
    public void A_destroyed_object_counts_as_none()
    {
        using var runtime = new Runtime();
        var o = runtime.Scenes.Kept.Create("o");
        Assert.False(o.IsNull());
        o.Destroy();
        Assert.True(o.IsNull());
        Assert.False("text".IsNull());
    }

    /// <summary>
    /// Missing parts count as zero, 10 is more than 9, and null or a text without numbers compares
    /// as equal.
    /// </summary>
    [Theory]
    [InlineData("1.4.2", "1.4.2", 0)]
    [InlineData("1.4.2", "1.4", 1)]
    [InlineData("1.4.0.0", "1.4", 0)]
    [InlineData("1.9", "1.10", -1)]
    [InlineData("1.0", "soon", 0)]
    [InlineData("1.0", null, 0)]
    public void Versions_are_compared_by_their_numbers(string own, string? asked, int order) =>
        Assert.Equal(order, VersionConfig.Compare(own, asked));
}
