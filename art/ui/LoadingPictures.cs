#:project ../../src/Engine/Engine.csproj
// Takes the pictures of the loading screen in the finished level: dotnet run art/ui/LoadingPictures.cs
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Engine.Models;
using Engine.Rendering;
using Engine.Windowing;
using SkiaSharp;

(string Name, Atmosphere Air, Vector3 From, Vector3 To, float Angle)[] views =
[
    ("front", Atmosphere.Day, new(-6, 2, -2), new(2, 5, -24), 50),
    ("garden", Atmosphere.Day, new(15, 3.2f, -47), new(0, 3.5f, -29), 55),
    ("street", Atmosphere.Day, new(-30, 7, 3), new(4, 3, -10), 48),
    ("night", Atmosphere.Night, new(6, 2, -7.5f), new(-4, 5, -24), 60),
];
var assets = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "../../assets"));
using var runtime = new Runtime(new RuntimeOptions { AssetsFolder = assets, LogOutput = Console.Out });
var window = runtime.Use(new GameWindow(runtime, new WindowOptions { Width = 1920, Height = 1080, VerticalSync = false }));
var renderer = runtime.Use(new Renderer(runtime, window));
runtime.Scenes.Kept.PlaceLevel("models/levels/Town.glb");
var eyes = runtime.Scenes.Kept.Create("Eyes");
var camera = eyes.Add(new Camera());
var shot = Path.GetTempFileName() + ".png";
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
    using var file = File.Create(Path.Combine(assets, "ui", "loading", name + ".jpg"));
    picture.Encode(file, SKEncodedImageFormat.Jpeg, 88);
}

File.Delete(shot);

static string Here([CallerFilePath] string path = "") => path;
