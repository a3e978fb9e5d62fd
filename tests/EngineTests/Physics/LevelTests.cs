/*
 * Places a level from a model file and checks that its marks became working physics: ground to
 * stand on, a tagged trigger zone and a ball with a mass. The hero is added at the level's
 * PlayerStart, and a second of simulation lets it land and the zone report it.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;

namespace EngineTests.Physics;

public class LevelTests : PhysicsFixture
{
    [Fact]
    public void A_placed_level_is_solid_as_its_author_marked_it()
    {
        var errors = new List<string>();
        // Stricter than the fixture, which keeps only entries with an Error: here any log message
        // written while the level is placed fails the test.
        Runtime.Log.Written += e => errors.Add(e.Message);
        var yard = Scene.PlaceLevel("models/levels/Yard.glb");
        Assert.Empty(errors);
        var body = new CharacterBody();
        Thing(
            "hero", yard.Require("PlayerStart").Position + new Vector3(0, 0.2f, 0),
            new CapsuleCollider { Radius = 0.3f, Height = 1.6f, Center = new Vector3(0, 0.8f, 0) }, body);
        Run(1);
        Assert.True(body.IsGrounded);
        Assert.Contains("hero meets YardZone", Told);
        Assert.Equal("Yard", yard.Require("YardZone").Tag);

        var ball = yard.Require("Ball");
        Assert.Equal(1, ball.Require<Body>().Mass);
        Assert.InRange(ball.Position.Y, 0, 1);
    }
}
