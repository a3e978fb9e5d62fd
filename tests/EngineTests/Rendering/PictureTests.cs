using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Rendering;
using Engine.Windowing;

namespace EngineTests.Rendering;

/// <summary>Runs only where a window can be opened.</summary>
public sealed class ScreenFactAttribute : FactAttribute
{
    public ScreenFactAttribute() => Skip = GameWindow.HasScreen ? null : "There is no screen here";
}

public class PictureTests
{
    [ScreenFact]
    public void What_stands_in_the_scene_is_seen_in_its_place()
    {
        using var runtime = new Runtime();
        var log = new List<string>();
        runtime.Log.Written += e => log.Add(e.Message);
        var window = runtime.Use(new GameWindow(runtime, new WindowOptions { Width = 640, Height = 360 }));
        var renderer = runtime.Use(new Renderer(runtime, window));
        var scene = runtime.Scenes.Kept;
        scene.Create("eye").Add(new Camera());
        Block(scene, new Vector3(-2, 0, 5), new Vector4(1, 0, 0, 1));
        Block(scene, new Vector3(2, 0, 5), new Vector4(0, 0, 1, 1));
        var layer = new DrawList();
        layer.Box(new Rect(0, 0, 100, 50), Color.Hex("#00ff00"));
        runtime.Single<Stage>().Overlays.Add(layer);
        runtime.Frame(0.02f);

        var file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName() + ".png");
        Assert.True(renderer.Shoot(file));
        var picture = ImageFile.Decode(File.ReadAllBytes(file))!.Value;
        File.Delete(file);
        Assert.Equal((640, 360), (picture.Width, picture.Height));
        Assert.True(At(480, 180) is { X: > 120, Z: < 60 }, $"red on the right, not {At(480, 180)}");
        Assert.True(At(160, 180) is { Z: > 120, X: < 60 }, $"blue on the left, not {At(160, 180)}");
        Assert.Equal(new Vector3(0, 255, 0), At(20, 20));
        Assert.True(At(320, 60).Z > At(320, 60).X, "sky between them");
        Assert.Empty(log);

        Vector3 At(int x, int y)
        {
            var at = ((y * picture.Width) + x) * 4;
            return new Vector3(picture.Pixels[at], picture.Pixels[at + 1], picture.Pixels[at + 2]);
        }
    }

    private static void Block(Scene scene, Vector3 at, Vector4 color)
    {
        var paint = new Material("Paint", Vector4.One, Vector3.Zero, false, null);
        scene.Create("block").Add(new MeshView(MeshMath.Box(Vector3.One * 2, paint, color))).Object.Position = at;
    }
}
