/*
 * Renders the characters of a table, one at a time, against a plain coloured sky and packs them
 * into one JPEG sheet beside this script. A single runtime, window, renderer and camera serve the
 * whole run. Each pass of the loop sets the air, places a model, lets its clip run, shoots to a
 * temporary PNG and draws that into its cell under a dark varnish. The model has to go before the
 * next pass, since they stand on the same spot.
 */
#:project ../../../src/Engine/Engine.csproj
// Paints the portraits that hang in the neighbour's house, all of himself: dotnet run art/levels/town/Portraits.cs
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Rendering;
using Engine.Windowing;
using SkiaSharp;

const int Width = 192;
const int Height = 240;
const int Columns = 5;

(string Model, string Clip, float Seconds, float Turn, string Back)[] sitters =
[
    ("skins/Knight", "Idle", 0.5f, 22, "#6d4a3a"),
    ("skins/Pirate", "Angry", 1.1f, -18, "#2c6f78"),
    ("skins/Wizard", "Talk", 0.7f, 16, "#4a2f66"),
    ("skins/Cook", "Greed", 0.6f, -20, "#b98a4a"),
    ("skins/Sailor", "LookAround", 1.6f, 12, "#7fb6cf"),
    ("Neighbour", "Greed", 0.3f, 20, "#3d5a3a"),
    ("skins/Golden", "Happy", 0.4f, -12, "#8a2a3c"),
    ("skins/Robot", "Disbelief", 1.0f, 0, "#c7a23f"),
    ("skins/Pyjamas", "Sad", 1.2f, -14, "#2b3c68"),
    ("skins/Fisherman", "Idle", 0.2f, -26, "#5f7f5a"),
];

// The compiler fills in this script's own path, so the folders are found from wherever the command
// is run.
var art = Path.GetDirectoryName(Here())!;
using var runtime = new Runtime(new RuntimeOptions { AssetsFolder = Path.GetFullPath(Path.Combine(art, "../../../assets")), LogOutput = Console.Out });
// Four times a cell in both directions, with the same proportions, so that scaling down smooths
// the edges without stretching.
var window = runtime.Use(new GameWindow(runtime, new WindowOptions { Width = Width * 4, Height = Height * 4, VerticalSync = false }));
var renderer = runtime.Use(new Renderer(runtime, window));
var scene = runtime.Scenes.Kept;
var eyes = scene.Create("Eyes");
eyes.Add(new Camera { FieldOfView = 27.5f });
eyes.Place(new Vector3(0, 1.76f, 2.6f), Turn.LookAlong(new Vector3(0, -0.02f, -1)));
var clips = runtime.LoadModel("models/characters/Clips.glb", "the portraits").Clips;
// Whole division: 10 sitters in 5 columns give 2 rows, so 960 by 480. Keep the count a multiple of
// Columns, or the last row falls off the sheet.
using var all = new SKBitmap(Width * Columns, Height * (sitters.Length / Columns));
using var canvas = new SKCanvas(all);
var shot = Path.GetTempFileName() + ".png";
for (var i = 0; i < sitters.Length; i++)
{
    var (model, clip, seconds, turn, back) = sitters[i];
    runtime.Single<Stage>().Atmosphere = Atmosphere.Day with
    {
        Zenith = Color.Hex(back), Horizon = Color.Hex(back), Clouds = 0, FogDistance = 0,
        SunDirection = Vector3.Normalize(new Vector3(-0.7f, 0.5f, 0.6f)), SkyLight = new Vector3(0.34f, 0.3f, 0.28f),
    };
    var sitter = scene.PlaceModel($"models/characters/{model}.glb").Root;
    sitter.Place(Vector3.Zero, Turn.Yaw(turn));
    var pose = new AnimationGraph();
    pose.State(clip);
    sitter.Add(new Animator(pose, clips));
    // The clip starts at its beginning, so small steps carry it a little past the time asked for.
    for (var t = 0f; t < seconds + 0.1f; t += 0.05f)
    {
        runtime.Frame(0.05f);
    }

    renderer.Shoot(shot);
    using var picture = SKBitmap.Decode(shot);
    // Cells fill row by row: sitter 7 goes to column 2 of row 1, at (384, 240).
    var area = SKRect.Create(i % Columns * Width, i / Columns * Height, Width, Height);
    canvas.DrawBitmap(picture, area, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    // Varnish that has darkened towards the frame.
    canvas.DrawRect(area, new SKPaint
    {
        Shader = SKShader.CreateRadialGradient(
            new SKPoint(area.MidX, area.MidY - 10), Height * 0.72f, [new SKColor(70, 40, 10, 0), new SKColor(40, 20, 8, 190)], [0.45f, 1], SKShaderTileMode.Clamp),
    });
    sitter.Destroy();
    runtime.Frame(0.02f);
}

File.Delete(shot);
using var file = File.Create(Path.Combine(art, "portraits.jpg"));
all.Encode(file, SKEncodedImageFormat.Jpeg, 88);

static string Here([CallerFilePath] string path = "") => path;
