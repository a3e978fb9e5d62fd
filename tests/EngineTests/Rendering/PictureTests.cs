/*
 * Draws small scenes in a real window and checks single pixels of the screenshots. A test builds
 * its runtime, window and renderer, fills the scene with blocks, and calls Shoot, which waits for
 * a steady window size and returns the decoded picture. Colours are compared with wide margins
 * where light plays a part, and exactly only for the flat overlay. Places are given relative to
 * the middle, because the window may get another size than the one asked for.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Rendering;
using Engine.Windowing;

namespace EngineTests.Rendering;

/// <summary>Runs only where a window can be opened.</summary>
public sealed class ScreenFactAttribute : FactAttribute
{
    /// <summary>
    /// xUnit skips a test whose Skip holds a text and runs it when Skip is null.
    /// </summary>
    public ScreenFactAttribute() => Skip =
        OperatingSystem.IsMacOS() ? "On macOS only a program's first thread opens windows, and tests run on others"
        : GameWindow.HasScreen ? null : "There is no screen here";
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
        // The camera looks along +z, where smaller x is further right: the red block at x = -2
        // appears on the right.
        Block(scene, new Vector3(-2, 0, 5), new Vector4(1, 0, 0, 1), 2);
        Block(scene, new Vector3(2, 0, 5), new Vector4(0, 0, 1, 1), 2);
        var layer = new DrawList();
        layer.Box(new Rect(0, 0, 100, 50), Color.Hex("#00ff00"));
        runtime.Single<Stage>().Overlays.Add(layer);

        var picture = Shoot(runtime, window, renderer);
        var (left, right, above) = (picture.At(-0.3f, 0), picture.At(0.3f, 0), picture.At(0, -0.33f));
        Assert.True(right is { X: > 120, Z: < 60 }, $"red on the right, not {right}");
        Assert.True(left is { Z: > 120, X: < 60 }, $"blue on the left, not {left}");
        Assert.Equal(new Vector3(0, 255, 0), picture[20, 20]);
        Assert.True(above.Z > above.X, "sky between them");
        Assert.Empty(log);
    }

    [ScreenFact]
    public void A_line_goes_all_around_a_thing_but_not_over_what_stands_before_it()
    {
        using var runtime = new Runtime();
        var window = runtime.Use(new GameWindow(runtime, new WindowOptions { Width = 640, Height = 360 }));
        var renderer = runtime.Use(new Renderer(runtime, window));
        var scene = runtime.Scenes.Kept;
        var eye = scene.Create("eye");
        // The view goes from (0, 2, 0) through (0, 0.2, 5), so the outlined block is in the middle
        // of the picture, where Line starts to count.
        eye.Place(new Vector3(0, 2, 0), Turn.LookAlong(new Vector3(0, -1.8f, 5)));
        eye.Add(new Camera());
        // A floor: a cube of 20 metres whose top is at y = 0, just where the small block stands.
        Block(scene, new Vector3(0, -10, 0), Vector4.One, 20);
        Block(scene, new Vector3(0, 0.2f, 5), Vector4.One, 0.4f).Look().Outline = Color.Hex("#00ff00");
        var alone = Shoot(runtime, window, renderer);
        // The line may grow with the picture: 3 pixels at a height of 360, 6 at 720.
        var widest = MathF.Ceiling(3f * alone.Height / 360);
        Assert.All([Line(alone, -1, 0), Line(alone, 1, 0), Line(alone, 0, -1), Line(alone, 0, 1)], width => Assert.InRange(width, 1, widest));

        // Its left half disappears.
        Block(scene, new Vector3(0.5f, 1, 3), Vector4.One, 1);
        var hidden = Shoot(runtime, window, renderer);
        Assert.Equal(0, Line(hidden, -1, 0));
        Assert.InRange(Line(hidden, 1, 0), 1, widest);

        // Pixels of the line on the way from the thing's middle.
        static int Line(Picture picture, int x, int y) => Enumerable.Range(0, picture.Height / 6)
            .Count(i => picture[(picture.Width / 2) + 2 + (i * x), (picture.Height / 2) + (i * y)] is { Y: > 150 } c && c.Y > 2 * c.X);
    }

    [ScreenFact]
    public void A_full_screen_lets_other_programs_come_before_it()
    {
        using var runtime = new Runtime();
        var window = runtime.Use(new GameWindow(runtime, new WindowOptions { FullScreen = true }));
        Assert.True(window.FullScreen);
        Assert.False(Raylib_cs.Raylib.IsWindowState(Raylib_cs.ConfigFlags.TopmostWindow));
    }

    /// <summary>In the size that the window has got: some window managers choose it, and take a moment to say so.</summary>
    private static Picture Shoot(Runtime runtime, GameWindow window, Renderer renderer)
    {
        // Any change of size sets the count back, so the picture is taken only after a row of
        // frames with the same size.
        for (var calm = 0; calm < 10; calm++)
        {
            var before = (window.Width, window.Height);
            Thread.Sleep(30);
            runtime.Frame(0.02f);
            calm = before == (window.Width, window.Height) ? calm : 0;
        }

        // A random name keeps runs at the same time from using each other's file.
        var file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName() + ".png");
        Assert.True(renderer.Shoot(file));
        var (width, height, pixels) = ImageFile.Decode(File.ReadAllBytes(file))!.Value;
        File.Delete(file);
        Assert.Equal((window.Width, window.Height), (width, height));
        return new Picture(width, height, pixels);
    }

    private static SceneObject Block(Scene scene, Vector3 at, Vector4 color, float size)
    {
        // The material is white, so the colour of a block comes from its mesh alone.
        var paint = new Material("Paint", Vector4.One, Vector3.Zero, false, null);
        var block = scene.Create("block");
        block.Add(new MeshView(MeshMath.Box(Vector3.One * size, paint, color)));
        block.Position = at;
        return block;
    }

    private sealed record Picture(int Width, int Height, byte[] Pixels)
    {
        /// <summary>From the middle, in heights of the picture: what is seen there doesn't depend on its shape.</summary>
        public Vector3 At(float right, float down) => this[(Width / 2) + (int)(right * Height), (Height / 2) + (int)(down * Height)];

        public Vector3 this[int x, int y]
        {
            get
            {
                // Four bytes for each pixel, row after row from the top; the fourth is left out.
                var at = ((y * Width) + x) * 4;
                return new Vector3(Pixels[at], Pixels[at + 1], Pixels[at + 2]);
            }
        }
    }
}
