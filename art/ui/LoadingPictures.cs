#:project ../../src/Game/Game.csproj
// Takes the pictures of the loading screen in the finished levels: dotnet run art/ui/LoadingPictures.cs [LEVEL]
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Engine.Models;
using Engine.Rendering;
using Engine.Windowing;
using GoldenApples.Levels.Level2;
using GoldenApples.Levels.Level3;
using SkiaSharp;

(string Level, string Model, (string Name, Atmosphere Air, Vector3 From, Vector3 To, float Angle)[] Views)[] places =
[
    ("Level1", "Town",
    [
        ("front", Atmosphere.Day, new(-6, 2, -2), new(2, 5, -24), 50),
        ("garden", Atmosphere.Day, new(15, 3.2f, -47), new(0, 3.5f, -29), 55),
        ("street", Atmosphere.Day, new(-30, 7, 3), new(4, 3, -10), 48),
        ("night", Atmosphere.Night, new(6, 2, -7.5f), new(-4, 5, -24), 60),
    ]),
    ("Level2", "Level2",
    [
        ("hall", Level2Air.Dusk, new(1.2f, 0.2f, -11), new(11.5f, -4.6f, -6), 62),
        ("laboratory", Level2Air.Dusk, new(9.5f, 1.5f, -19.3f), new(1.5f, 1.6f, -24.4f), 62),
        ("sewers", Level2Air.Dusk, new(-10.5f, 1.9f, -8.9f + 18), new(2, -0.4f, 17), 62),
    ]),
    ("Level3", "Level3",
    [
        ("rocket", MarsAir.Dusk, new(25.4f, 6.9f, -8.6f), new(37, 5.2f, -13), 62),
        ("greenhouse", MarsAir.Dusk, new(-29.5f, 1.9f, -4.5f), new(-41, 3.3f, -14), 66),
        ("hub", MarsAir.Dusk, new(5.2f, 1.9f, 5), new(-3, 2.1f, -3), 66),
        ("moons", MarsAir.Dusk, new(0.4f, 2.2f, 9.6f), new(0.3f, 2.6f, 24), 60),
    ]),
];
var assets = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "../../assets"));
var shot = Path.GetTempFileName() + ".png";
foreach (var (level, model, views) in places.Where(p => args.Length == 0 || args.Contains(p.Level)))
{
    using var runtime = new Runtime(new RuntimeOptions { AssetsFolder = assets, LogOutput = Console.Out });
    var window = runtime.Use(new GameWindow(runtime, new WindowOptions { Width = 1920, Height = 1080, VerticalSync = false }));
    var renderer = runtime.Use(new Renderer(runtime, window));
    runtime.Single<Stage>().Atmosphere = views[0].Air;
    runtime.Scenes.Kept.PlaceLevel($"models/levels/{model}.glb");
    var eyes = runtime.Scenes.Kept.Create("Eyes");
    var camera = eyes.Add(new Camera());
    var folder = Directory.CreateDirectory(Path.Combine(assets, "ui", "loading", level)).FullName;
    foreach (var (name, air, from, to, angle) in views)
    {
        runtime.Single<Stage>().Atmosphere = air;
        camera.FieldOfView = angle;
        eyes.Place(from, Turn.LookAlong(to - from));
        for (var i = 0; i < 3; i++)
        {
            runtime.Frame(0.02f);
        }

        renderer.Shoot(shot);
        using var picture = SKBitmap.Decode(shot);
        using var file = File.Create(Path.Combine(folder, name + ".jpg"));
        picture.Encode(file, SKEncodedImageFormat.Jpeg, 88);
    }
}

File.Delete(shot);

static string Here([CallerFilePath] string path = "") => path;
