/*
 * Checks the player's arms, body, cameras and tablet in a running game. Each test drives its own
 * Play by script steps and frames, then measures bones and objects in world space. Player is read
 * from the static Instance at each use, so after a change of level it means the player of the new
 * one. Triangles and Distance serve the test of the grip, which compares finger bones with the
 * surface of the thing held.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Rendering;
using GoldenApples.Controls;
using GoldenApples.Player;
using Playtest;

namespace GameTests.Player;

/// <summary>What the player sees of himself.</summary>
public sealed class FigureTests : IDisposable
{
    private readonly Play _play = new(new PlayOptions());

    private static PlayerControllerNew Player => PlayerControllerNew.Instance!;

    public void Dispose() => _play.Dispose();

    [Theory]
    [InlineData("Apple", ItemSize.Small)]
    [InlineData("Bottle", ItemSize.Small)]
    [InlineData("Can", ItemSize.Small)]
    [InlineData("Blaster", ItemSize.Pistol)]
    [InlineData("Ball", ItemSize.Middle)]
    [InlineData("Vase", ItemSize.Middle)]
    [InlineData("Box", ItemSize.Big)]
    public void Fingers_close_around_a_thing_without_going_into_it(string prop, ItemSize size)
    {
        _play.Do("start Course");
        _play.Do("wait 0.5");
        // The thing is placed half a metre up and one metre ahead of the player. It is an item of
        // the given size made from the bare model, so the grip is tested for that size alone.
        var thing = _play.Scene.Assemble(() =>
        {
            var made = _play.Scene.PlaceModel($"models/props/{prop}.glb").Root;
            made.Position = Player.Object.ToWorldPoint(new Vector3(0, 0.5f, 1));
            return made.Add(new WorldItem(size));
        });
        _play.Frame();
        Player.InteractSystem.Take(thing);
        // The hands need time to reach the thing and close before they are measured.
        _play.Wait(1);

        var surface = Triangles(thing.Object);
        var arms = Player.Eyes.Find("Arms")!.Require<Skeleton>();
        // Middle and big things are held with both hands, small ones and pistols with the right
        // hand only.
        foreach (var left in size is ItemSize.Big or ItemSize.Middle ? [true, false] : (bool[])[false])
        {
            var touching = 0;
            foreach (var bone in Humanoid.Fingers(left))
            {
                // Measured from the position of the bone, which must stay more than 4 mm away from
                // the surface.
                var far = Distance(surface, arms.GetPosition(arms.Require(bone)));
                Assert.True(far > 0.004f, $"{bone} is in the thing's skin");
                // Only the last bone of a finger counts as its tip, and it touches when it is
                // within 3.5 cm. Three tips are enough for each hand.
                touching += bone.EndsWith("Distal") && far < 0.035f ? 1 : 0;
            }

            Assert.True(touching >= 3, $"only {touching} finger tips are at the thing");
        }
    }

    [Fact]
    public void Eyes_and_hands_take_the_chosen_field_of_view_at_once_and_in_the_next_level()
    {
        _play.Do("start Course");
        _play.Do("open SettingsPopup");
        _play.Do("drag FieldOfView GoOn");
        // Two cameras hang at or below the eyes, and both must follow the setting while the popup
        // is still open.
        Assert.Equal([80, 80], Angles());
        _play.Do("close SettingsPopup");
        _play.Do("go Yard");
        Assert.Equal([80, 80], Angles());

        static IEnumerable<float> Angles() => Player.Eyes.GetAllBelow<Camera>().Select(c => c.FieldOfView);
    }

    [Fact]
    public void A_foot_on_the_ground_stays_where_it_is_put()
    {
        _play.Do("start Course");
        _play.Do("wait 0.5");
        var figure = Player.Object.Find("Figure")!.Require<Skeleton>();
        var foot = figure.Require("LeftFoot");
        Player.Object.Rotation = Turn.Yaw(90);
        _play.Input.Press(Key.W);
        _play.Wait(0.4f);
        var (standing, steps, slid) = (false, 0, 0f);
        var place = Vector3.Zero;
        for (var i = 0; i < 50; i++)
        {
            _play.Frame();
            var now = figure.GetPosition(foot);
            Assert.InRange(now.Y, 0.05f, 0.4f);
            // The foot bone counts as standing below 8.5 cm. A step is a change from not standing
            // to standing, so a foot that is already down in the first frame counts as one.
            var stands = now.Y < 0.085f;
            steps += stands && !standing ? 1 : 0;
            // Keeps the longest way the foot went between two neighbouring frames in which it
            // stood. The frame of landing is left out, as the foot was still in the air before it.
            slid = stands && standing ? MathF.Max(slid, Vector3.Distance(now, place)) : slid;
            (standing, place) = (stands, now);
        }

        // In a frame the body goes on by 9 cm.
        Assert.InRange(steps, 1, 2);
        Assert.InRange(slid, 0, 0.03f);
    }

    [Fact]
    public void The_tablet_comes_up_before_the_eyes_and_goes_away_again()
    {
        _play.Do("start Course");
        _play.Do("wait 0.5");
        var taken = 0;
        var place = Player.Hands.TabletPosition!;
        // Counts how often the end of the animation is told: not yet after 0.3 s, and exactly once
        // after a full second.
        Player.Hands.Animation.SetActionWhenAnimFinished(() => taken++);
        Player.TakeTablet();
        _play.Wait(0.3f);
        Assert.Equal(0, taken);
        _play.Wait(0.7f);
        Assert.Equal(1, taken);
        // The way from the tablet to the eyes. A dot product above 0.8 allows about 37 degrees
        // between two directions: first the tablet must face the eyes, then the eyes must look
        // towards the tablet.
        var way = Vector3.Normalize(Player.Eyes.Position - place.Position);
        Assert.True(Vector3.Dot(way, place.Forward) > 0.8f, "it can be read");
        Assert.True(Vector3.Dot(-way, Player.Eyes.Forward) > 0.8f, "it is in the picture");
        Player.HideTablet();
        _play.Wait(0.6f);
        Assert.False(Player.Hands.IsBusy);
    }

    [Fact]
    public void Without_arms_and_figure_the_game_can_be_played()
    {
        _play.Do("start");
        var runtime = _play.Runtime;
        var errors = new List<string>();
        // Messages below an error go in as empty text, which the count at the end passes over.
        runtime.Log.Written += entry => errors.Add(entry.Level == LogLevel.Error ? entry.Message : "");
        foreach (var broken in (string[])["PlayerArms", "Player"])
        {
            // An apple takes the place of the arms and then of the body. This must come before the
            // course is entered, so that the player there is made from the wrong models.
            runtime.Assets.Keep($"models/characters/{broken}.glb", _ => runtime.LoadModel("models/props/Apple.glb", "a test"));
        }

        _play.Do("go Course");
        var apple = _play.Scene.PlaceItem("Apple", Player.Object.ToWorldPoint(new Vector3(0, 0.5f, 1)));
        _play.Frame();
        Player.InteractSystem.Take(apple);
        _play.Wait(0.5f);
        // Even without arms the apple must hang in front of the eyes, and it can be thrown.
        Assert.InRange(Vector3.Distance(apple.Object.Position, Player.Eyes.Position), 0.3f, 1);
        Assert.True(Player.InteractSystem.ThrowItem(0.5f));
        _play.Wait(1);
        Assert.Null(Player.InteractSystem.ItemInHands);
        Assert.Equal(2, errors.Count(e => e.Contains("the player isn't seen")));
    }

    /// <summary>
    /// Gives the corners in world space, three in a row for each triangle.
    /// </summary>
    private static List<Vector3> Triangles(SceneObject thing)
    {
        var corners = new List<Vector3>();
        thing.Require<MeshView>().CopyTriangles(corners);
        return [.. corners.Select(thing.ToWorldPoint)];
    }

    /// <summary>
    /// Lays a grid of points over each triangle in steps of a twentieth of its sides and takes the
    /// nearest. With a and b both 0 the point is the first corner, with both 0.5 it is the middle
    /// of the opposite side. The limit of 1.001 lets points on that side through in spite of
    /// rounding. Without triangles the result is float.MaxValue.
    /// </summary>
    private static float Distance(List<Vector3> triangles, Vector3 point)
    {
        var nearest = float.MaxValue;
        for (var i = 0; i < triangles.Count; i += 3)
        {
            // Fine enough for things of this size, and nothing like what it checks.
            for (var a = 0f; a <= 1; a += 0.05f)
            {
                for (var b = 0f; a + b <= 1.001f; b += 0.05f)
                {
                    var at = triangles[i] + ((triangles[i + 1] - triangles[i]) * a) + ((triangles[i + 2] - triangles[i]) * b);
                    nearest = MathF.Min(nearest, Vector3.Distance(at, point));
                }
            }
        }

        return nearest;
    }
}
