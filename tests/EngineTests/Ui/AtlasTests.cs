/*
 * Fills one PageRoom with random boxes until it refuses one, checking that each lies inside the
 * page and overlaps no earlier one, then demands that over 70 percent is covered.
 */
using Engine.Ui;

namespace EngineTests.Ui;

public class AtlasTests
{
    [Fact]
    public void A_page_is_well_filled_before_it_counts_as_full()
    {
        const int side = 1024;
        var random = new Random(5);
        var room = new PageRoom(side);
        var taken = new List<(int X, int Y, int Width, int Height)>();
        while (true)
        {
            // Texts in a few sizes, with and without outlines.
            var size = (1 << random.Next(4)) * 10;
            // For a size of 80, widths run from 40 to 79 and heights from 40 to 119.
            var (width, height) = (size / 2 + random.Next(size / 2), size / 2 + random.Next(size));
            if (!room.TryPlace(width, height, out var x, out var y))
            {
                break;
            }

            Assert.True(x + width <= side && y + height <= side);
            // Strict comparisons let neighbours share an edge.
            Assert.DoesNotContain(taken, t => x < t.X + t.Width && t.X < x + width && y < t.Y + t.Height && t.Y < y + height);
            taken.Add((x, y, width, height));
        }

        var share = taken.Sum(t => (double)t.Width * t.Height) / (side * side);
        Assert.True(share > 0.7, $"full at {share:P0}");
    }
}
