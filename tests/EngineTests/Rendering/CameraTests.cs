/*
 * Checks how a camera maps world to screen and back, and which camera the stage takes as its main
 * one. All tests share a screen of 1600 × 900 and an eye at (1, 2, 3), from which they reckon the
 * expected places.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;

namespace EngineTests.Rendering;

public class CameraTests
{
    private readonly Runtime _runtime = new();
    private readonly Camera _camera;

    public CameraTests()
    {
        _runtime.Single<Stage>().ScreenSize = new Vector2(1600, 900);
        _camera = _runtime.Scenes.Kept.Create("eye").Add(new Camera());
        _camera.Object.Position = new Vector3(1, 2, 3);
    }

    [Fact]
    public void Right_is_minus_x_when_looking_forward()
    {
        // Five metres straight ahead: the middle of the screen, with the depth as Z. A smaller
        // world x lands further right, a greater height gives a smaller Y, and a point behind the
        // eye gets a negative Z.
        var middle = _camera.ToScreen(new Vector3(1, 2, 8));
        Assert.Equal(new Vector3(800, 450, 5), middle);
        Assert.True(_camera.ToScreen(new Vector3(0, 2, 8)).X > 800);
        Assert.True(_camera.ToScreen(new Vector3(1, 3, 8)).Y < 450);
        Assert.True(_camera.ToScreen(new Vector3(1, 2, 0)).Z < 0);
    }

    [Theory]
    [InlineData(null)]
    [InlineData(6f)]
    public void Screen_and_world_lead_back_to_each_other(float? flatHeight)
    {
        _camera.FlatHeight = flatHeight;
        _camera.Object.Rotation = Turn.Euler(20, 130, 5);
        var point = _camera.Object.Position + (_camera.Object.Forward * 7) + (_camera.Object.Right * 2) + _camera.Object.Up;
        var screen = _camera.ToScreen(point);
        Assert.True(Vector3.Distance(point, _camera.ToWorld(screen)) < 1e-3f);
        var (from, along) = _camera.RayAt(new Vector2(screen.X, screen.Y));
        // The cross product vanishes only if the point lies on the line of the ray.
        Assert.True(Vector3.Cross(point - from, along).Length() < 1e-3f);
    }

    [Fact]
    public void The_main_camera_is_the_one_that_shows_the_window()
    {
        var stage = _runtime.Single<Stage>();
        // A camera that draws into a texture takes its picture size from there and no longer
        // counts as the main one.
        _camera.Target = new RenderTexture(64, 64);
        Assert.Equal(new Vector2(64, 64), _camera.PictureSize);
        Assert.Null(stage.MainCamera);
        var main = _runtime.Scenes.Kept.Create("main").Add(new Camera());
        Assert.Same(main, stage.MainCamera);
        main.Object.Active = false;
        Assert.Null(stage.MainCamera);
    }
}
