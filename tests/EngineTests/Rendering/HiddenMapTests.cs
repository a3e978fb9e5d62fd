/*
 * Checks that a map filled with wall triangles hides a box or a sphere only if nothing of it can
 * be seen from the eye at the origin.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;

namespace EngineTests.Rendering;

public class HiddenMapTests
{
    private readonly HiddenMap _map = new();

    public HiddenMapTests()
    {
        var eye = new Runtime().Scenes.Kept.Create("eye").Add(new Camera());
        // Begin sets the view for the triangles that follow, so it comes before Add.
        _map.Begin(eye.View * eye.Projection);
        // A wall of 8 × 4 metres, 5 metres ahead, that faces the viewer; its lower left quarter is a door.
        _map.Add([new(4, 0, 5), new(-4, 2, 5), new(4, 2, 5), new(4, 0, 5), new(-4, 0, 5), new(-4, 2, 5)]);
        _map.Add([new(0, -2, 5), new(-4, 0, 5), new(0, 0, 5), new(0, -2, 5), new(-4, -2, 5), new(-4, 0, 5)]);
    }

    [Theory]
    [InlineData(-2, 0, 8, true)]
    [InlineData(-2, 0, 4, false)]
    [InlineData(2, -1, 8, false)]
    [InlineData(2, 1.5f, 8, true)]
    [InlineData(-7.2f, 0, 8, false)]
    [InlineData(0, 0, -8, true)]
    public void Only_what_lies_wholly_behind_the_wall_is_hidden(float x, float y, float z, bool hidden)
    {
        // Seen from the eye, x = 2, y = -1 at depth 8 crosses the wall's plane near (1.25, -0.6),
        // inside the door. What lies behind the eye counts as hidden too.
        var center = new Vector3(x, y, z);
        Assert.Equal(hidden, _map.Hides(center - new Vector3(0.4f), center + new Vector3(0.4f)));
        if (z > 0)
        {
            Assert.Equal(hidden, _map.Hides(center, 0.4f));
        }
    }

    [Fact]
    public void A_long_thing_that_reaches_through_the_wall_is_seen() =>
        Assert.False(_map.Hides(new Vector3(-2, 0, 3), new Vector3(-1, 1, 30)));
}
