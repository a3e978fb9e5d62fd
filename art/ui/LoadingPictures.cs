/*
 * Photographs the levels from fixed viewpoints and saves the pictures as JPEGs in one assets
 * folder per level. Each chosen level gets its own runtime, window and renderer, and its model is
 * placed once. Its views then share one camera, which is moved, while the neighbour is placed anew
 * for a view that wants him and removed after it. Shots pass through a single temporary PNG, which
 * is deleted at the end.
 */
#:project ../../src/Game/Game.csproj
// Takes the pictures of the loading screen in the finished levels: dotnet run art/ui/LoadingPictures.cs [LEVEL]
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Rendering;
using Engine.Windowing;
using GoldenApples.Levels.Level2;
using GoldenApples.Levels.Level3;
using SkiaSharp;

// In the town the neighbour is in the picture: what he does, where he stands and which way he faces.
(string Level, string Model, (string Name, Atmosphere Air, Vector3 From, Vector3 To, float Angle, (string Clip, Vector3 Where, float Turn)? Neighbour)[] Views)[] places =
[
    ("Level1", "Town",
    [
        ("front", Atmosphere.Day, new(-6, 2, -2), new(2, 5, -24), 50, ("Angry", new(-2.4f, 0, -7.2f), -35)),
        ("garden", Atmosphere.Day, new(4.3f, 2, -35), new(14, 1.6f, -41), 54, ("Sit", new(8.72f, -0.34f, -40.6f), 90)),
        ("street", Atmosphere.Day, new(-30, 7, 3), new(4, 3, -10), 48, null),
    ]),
    ("Level1Night", "Town",
    [
        ("front", Atmosphere.Night, new(6, 2, -7.5f), new(-4, 5, -24), 60, ("Wonder", new(2.7f, 0, -13.4f), 30)),
        ("street", Atmosphere.Night, new(-14, 2.1f, 6.2f), new(4, 4.4f, -16), 52, null),
        ("home", Atmosphere.Night, new(-8.2f, 1.6f, -1.5f), new(-2, 2, 14), 56, ("Wonder", new(-3.4f, -0.1f, 3.1f), 25)),
        ("cellar", Atmosphere.Night, new(1.46f, 1.75f, -27.1f), new(1.46f, -1.3f, -24.6f), 78, null),
    ]),
    ("Level2", "Level2",
    [
        ("hall", Level2Air.Dusk, new(1.2f, 0.2f, -11), new(11.5f, -4.6f, -6), 62, null),
        ("laboratory", Level2Air.Dusk, new(9.5f, 1.5f, -19.3f), new(1.5f, 1.6f, -24.4f), 62, null),
        ("sewers", Level2Air.Dusk, new(-10.5f, 1.9f, -8.9f + 18), new(2, -0.4f, 17), 62, null),
    ]),
    ("Level3", "Level3",
    [
        ("rocket", MarsAir.Dusk, new(25.4f, 6.9f, -8.6f), new(37, 5.2f, -13), 62, null),
        ("greenhouse", MarsAir.Dusk, new(-29.5f, 1.9f, -4.5f), new(-41, 3.3f, -14), 66, null),
        ("hub", MarsAir.Dusk, new(5.2f, 1.9f, 5), new(-3, 2.1f, -3), 66, null),
        ("moons", MarsAir.Dusk, new(0.4f, 2.2f, 9.6f), new(0.3f, 2.6f, 24), 60, null),
    ]),
];
var assets = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "../../assets"));
// One file serves all shots; each is decoded before the next overwrites it.
var shot = Path.GetTempFileName() + ".png";
// Without arguments all levels are taken. Names must match exactly, case included, and an unknown
// one simply selects nothing.
foreach (var (level, model, views) in places.Where(p => args.Length == 0 || args.Contains(p.Level)))
{
    // Disposed at the end of the pass, so that nothing placed for one level shows up in the
    // pictures of the next.
    using var runtime = new Runtime(new RuntimeOptions { AssetsFolder = assets, LogOutput = Console.Out });
    var window = runtime.Use(new GameWindow(runtime, new WindowOptions { Width = 1920, Height = 1080, VerticalSync = false }));
    var renderer = runtime.Use(new Renderer(runtime, window));
    runtime.Single<Stage>().Atmosphere = views[0].Air;
    runtime.Scenes.Kept.PlaceLevel($"models/levels/{model}.glb");
    var eyes = runtime.Scenes.Kept.Create("Eyes");
    var camera = eyes.Add(new Camera());
    // Does nothing if the folder is there already, so the script can be run again over its earlier
    // results.
    var folder = Directory.CreateDirectory(Path.Combine(assets, "ui", "loading", level)).FullName;
    foreach (var (name, air, from, to, angle, neighbour) in views)
    {
        runtime.Single<Stage>().Atmosphere = air;
        camera.FieldOfView = angle;
        // To is a point to look at, not a direction, hence the difference: from (-6, 2, -2) to (2,
        // 5, -24) looks along (8, 3, -22).
        eyes.Place(from, Turn.LookAlong(to - from));
        // Created even for a view without the neighbour, so that the clean-up below needs no case
        // of its own.
        var somebody = runtime.Scenes.Kept.Create("Somebody");
        if (neighbour is { } him)
        {
            var body = runtime.Scenes.Kept.PlaceModel("models/characters/Neighbour.glb", somebody).Root;
            body.Place(him.Where, Turn.Yaw(him.Turn));
            body.Add(new ClipPlayer(runtime.LoadModel("models/characters/Clips.glb", "the pictures").Clips)).Show(him.Clip, 0.7f);
        }

        // The new air, camera and pose need frames before they can be shot. Three of 0.02 s let
        // only 0.06 s pass.
        for (var i = 0; i < 3; i++)
        {
            runtime.Frame(0.02f);
        }

        renderer.Shoot(shot);
        using var picture = SKBitmap.Decode(shot);
        using var file = File.Create(Path.Combine(folder, name + ".jpg"));
        picture.Encode(file, SKEncodedImageFormat.Jpeg, 88);
        // Takes the neighbour below it along; otherwise he would stand in the level's later views
        // as well.
        somebody.Destroy();
    }
}

File.Delete(shot);

static string Here([CallerFilePath] string path = "") => path;
