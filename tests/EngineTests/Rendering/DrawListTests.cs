/*
 * Checks the triangles and batches that a draw list gathers, without drawing them. Each test calls
 * the shape methods on a fresh list and then reads Batches or Vertices. A batch carries one clip
 * and at most one texture, so a change of either is what splits the list.
 */
using System.Numerics;
using Engine.Rendering;

namespace EngineTests.Rendering;

public class DrawListTests
{
    private readonly DrawList _list = new();

    [Fact]
    public void Clips_narrow_each_other_and_follow_the_transform()
    {
        _list.Transform = Matrix3x2.CreateScale(2);
        _list.PushClip(new Rect(10, 10, 50, 50));
        // Doubled by the transform, the clips span 20 to 120 and 0 to 60; what they share is 20 to
        // 60, a rectangle of 40 × 40.
        _list.PushClip(new Rect(0, 0, 30, 30));
        _list.Box(new Rect(0, 0, 5, 5), Color.White);
        _list.PopClip();
        _list.Box(new Rect(0, 0, 5, 5), Color.White);
        _list.PopClip();
        _list.Box(new Rect(0, 0, 5, 5), Color.White);
        Assert.Equal([new Rect(20, 20, 40, 40), new Rect(20, 20, 100, 100), null], _list.Batches.Select(b => b.Clip));
    }

    [Fact]
    public void Shapes_and_one_picture_share_a_batch()
    {
        var (a, b) = (new Texture(8, 8), new Texture(8, 8));
        _list.Box(new Rect(0, 0, 5, 5), Color.White);
        _list.Image(a, new Rect(0, 0, 5, 5), Color.White);
        _list.Box(new Rect(0, 0, 5, 5), Color.White);
        _list.Image(b, new Rect(0, 0, 5, 5), Color.White);
        // Each rectangle is two triangles, so six vertices. Plain boxes join the batch of picture
        // a, even the one drawn before it; picture b needs its own.
        Assert.Equal([(a, 18), (b, 6)], _list.Batches.Select(x => (x.Texture!, x.Count)));
    }

    [Fact]
    public void Nine_slices_keep_their_edges()
    {
        var picture = new Texture(30, 30);
        _list.NineSlice(picture, new Rect(0, 0, 100, 50), new Vector4(10), Color.White);
        // The set drops repeated positions, so nine slices leave a grid of 4 × 4 corners.
        var corners = _list.Vertices.ToArray().Select(v => v.Position).ToHashSet();
        foreach (var x in (float[])[0, 10, 90, 100])
        {
            foreach (var y in (float[])[0, 10, 40, 50])
            {
                Assert.Contains(new Vector2(x, y), corners);
            }
        }

        Assert.Equal(16, corners.Count);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.25f, 0.25f)]
    [InlineData(0.6f, 0.5908f)]
    [InlineData(1, 1)]
    public void Sectors_cover_their_part_of_the_square(float fraction, float area)
    {
        // 0.6 is half the square plus a tenth of a turn: a triangle of 5 × 5 × tan 36° / 2 = 9.08,
        // which makes 0.5908 of 100.
        _list.Sector(null, new Rect(0, 0, 10, 10), Color.White, fraction);
        var sum = 0f;
        for (var i = 0; i < _list.Count; i += 3)
        {
            var (a, b, c) = (_list.Vertices[i].Position, _list.Vertices[i + 1].Position, _list.Vertices[i + 2].Position);
            // A signed area: triangles that turned the other way would be subtracted.
            sum += (((b.X - a.X) * (c.Y - a.Y)) - ((b.Y - a.Y) * (c.X - a.X))) / 2;
        }

        Assert.Equal(area, sum / 100, 3);
    }
}
