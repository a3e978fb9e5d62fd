#:project ../../src/Engine/Engine.csproj
// Takes the pictures on the cards of missions and their chapters: dotnet run art/ui/MissionPictures.cs [NAME...]
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Rendering;
using Engine.Windowing;
using SkiaSharp;

const float FaceAngle = 30;
Atmosphere day = Atmosphere.Day, night = Atmosphere.Night;
// Where things stand is as in the scripts of art/missions: (x east, y north, height).
View[] views =
[
    new("Chapter1", day, At(-14, -6, 1.7f), At(-2, 14, 3.6f), 52, [new("Neighbour", "Angry", At(-9.6f, 2.6f), -160)]),
    new("Chapter2", day, At(-16.6f, 32.2f, 1.6f), At(-14.6f, 38, 1.35f), 54, [new("Cow", "", At(-14.4f, 37.2f), -100), new("Piter", "Greet", At(-15.9f, 36.3f), -150)]),
    new("Chapter3", day, At(4.5f, 35.2f, 1.9f), At(14, 41, 0.5f), 54, [new("Neighbour", "Sit", At(9.2f, 40.6f), 90)]),
    new("Chapter4", night, At(6, 7.5f, 2), At(-4, 24, 5), 60, [new("Neighbour", "Wonder", At(2.7f, 13.4f), 30)]),
    new("Mission_1_1", day, At(5.9f, -3.5f, 1.15f), At(1.4f, -0.75f, 1.5f), 56,
        [new("Player", "Happy", At(-1.6f, -1.25f, 0.66f), 70), new("Neighbour", "Drenched", At(2.9f, 1.9f, -0.1f), 25)]),
    new("Mission_1_2", day, At(-8.0f, -4.6f, 1.5f), At(-11.2f, -1.2f, 0.95f), 60, [new("Neighbour", "Wonder", At(-10.3f, -2.0f), -35), new("AlienCat", "", At(-9.55f, -3.2f, 0.42f), 20)]),
    new("Mission_1_3", day, At(-12.2f, -5.6f, 1.7f), At(-7.9f, -2.2f, 1.2f), 54, [new("Brancy", "Greet", At(-9.8f, -1.8f), -130)]),
    new("Mission_1_4", day, At(-24.4f, -1.5f, 0.75f), At(-29.5f, 0.4f, 0.85f), 56,
    [
        new("props/Kart", "", At(-29.2f, 0.5f, -0.1f), 90), new("Player", "Sit", At(-29.5f, 0.5f, 0), 90),
        new("props/Crab", "", At(-26.6f, -0.7f, -0.1f), 60), new("props/Crab", "", At(-27.2f, 1.7f, -0.1f), 110), new("props/Crab", "", At(-28.3f, -1.9f, -0.1f), 75),
    ]),
    new("Mission_1_5", day, At(-6.7f, 28.2f, 2.1f), At(-4.8f, 30.9f, 0.95f), 62, [new("Neighbour", "Grabbed", At(-5.5f, 31.2f, 0.32f), -40)]),
    new("Mission_2_1", day, At(-0.6f, -3.4f, 1.45f), At(2.6f, -0.8f, 0.95f), 58, [new("Cow", "", At(2.4f, -1.0f, -0.1f), -130), new("Neighbour", "Angry", At(1.7f, 2.3f, -0.1f), -30)]),
    new("Mission_2_2", night, At(9.0f, 17.4f, 1.6f), At(11.6f, 21.8f, 1.0f), 54, []),
    new("Mission_2_4", day, At(-7.6f, 37.7f, 1.7f), At(-9.6f, 35.9f, 1.45f), 60, [
        new("Piter", "Zombie", At(-10.4f, 36), 80), new("props/ZombieTransmitter", "", At(-10.4f, 36, 2.14f), 80, 2), new("Neighbour", "Happy", At(-9.1f, 34.7f), 190)]),
    new("Mission_2_5", day, At(4.9f, 10.4f, 1.5f), At(6.8f, 13.1f, 1.15f), 56, [new("Neighbour", "Greed", At(6.75f, 13.95f), 20)]),
    new("Mission_3_1", day, At(28.7f, 40.6f, 0.9f), At(30.3f, 41.0f, 0.95f), 64, [new("Player", "Gasp", At(30.9f, 39.6f, 0.4f), 190)]),
    new("Mission_3_2", day, At(-3.3f, 28.6f, 1.75f), At(-4.4f, 30.2f, 1.3f), 60, [new("Neighbour", "Grabbed", At(-4.5f, 30.95f, 0.32f), 20)]),
    new("Mission_3_3", day, At(1.5f, -3.2f, 1.5f), At(-4.6f, 0.3f, 1.15f), 56,
    [
        new("props/WaterScooter", "", At(-3.0f, -1.2f, 0.1f), 62), new("Player", "Sit", At(-3.2f, -1.3f, 0.42f), 62),
        new("props/WaterScooter", "", At(-6.4f, 2.2f, 0.1f), 75), new("Neighbour", "Sit", At(-6.6f, 2.1f, 0.42f), 75),
    ]),
    new("Mission_2_3", day, At(-27, 64.4f, 2.3f), At(-34, 66.4f, 2), 58, [new("props/Harvester", "", At(-35.6f, 67, 0.75f), 90), new("Neighbour", "Gasp", At(-30.6f, 65.4f, 0.85f), 90)]),
    new("Mission_3_4", day, At(-10.9f, 37.6f, 1.5f), At(-9.0f, 36.0f, 1.15f), 58, [new("Neighbour", "Grill", At(-8.75f, 35.9f), -90)]),
    new("Mission_3_5", night, At(8.2f, 10.4f, 1.4f), At(4.8f, 13.6f, 1.1f), 60, [new("Neighbour", "Angry", At(4.2f, 14.2f), 140)]),
    new("Mission_4_1", night, At(1.7f, 20.7f, 1.75f), At(-1.0f, 23.2f, 1.45f), 66, [new("Neighbour", "Gasp", At(-0.1f, 23.4f, 0.3f), -40)]),
    new("Mission_4_4", night, At(-12.2f, 40.1f, 1.7f), At(-14.5f, 42.0f, 0.8f), 66, [new("Neighbour", "Yawn", At(-15.8f, 42.2f, 0.1f), 70)]),
    new("Mission_4_5", night, At(11.7f, 45.0f, 1.6f), At(14.2f, 46.9f, 1.0f), 58, [new("Neighbour", "Greed", At(14.3f, 47.7f), -10)]),
    new("Mission_4_2", night, At(-2.2f, 11.4f, 1.5f), At(-5.2f, 13.6f, 1.7f), 60, [new("Neighbour", "Greed", At(-4.2f, 13.9f), -90)]),
    new("Mission_4_3", night, At(14.5f, -8.4f, 9.6f), At(9, -4.2f, 10.1f), 54, [new("props/FlyingBroom", "", At(9.6f, -4.6f, 9.4f), 55), new("Player", "Sit", At(9.6f, -4.6f, 9.45f), 55), new("props/GoldenRing", "", At(5.6f, -1.2f, 10.6f), 40)]),
    // Faces, for whoever pulls at their thoughts, and for parcels.
    .. (((string, string, float)[])
        [("Brancy", "Happy", 1.73f), ("Piter", "Greet", 1.73f), ("Mery", "Happy", 1.73f), ("MrCao", "Greed", 1.49f), ("Agata", "Happy", 1.62f), ("Neighbour", "Greed", 1.78f)]).Select(static friend =>
        new View($"../pictures/{friend.Item1}", Atmosphere.Day, At(-2.2f, 43.9f, friend.Item3 + 0.03f), At(-2.2f, 45.6f, friend.Item3), FaceAngle, [new(friend.Item1, friend.Item2, At(-2.2f, 45.6f), 10)])),
];

var assets = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "../../assets"));
using var runtime = new Runtime(new RuntimeOptions { AssetsFolder = assets, LogOutput = Console.Out });
var window = runtime.Use(new GameWindow(runtime, new WindowOptions { Width = 960, Height = 760, VerticalSync = false }));
var renderer = runtime.Use(new Renderer(runtime, window));
var scene = runtime.Scenes.Kept;
scene.PlaceLevel("models/levels/Town.glb");
var eyes = scene.Create("Eyes");
var camera = eyes.Add(new Camera());
var clips = runtime.LoadModel("models/characters/Clips.glb", "the pictures").Clips;
var shot = Path.GetTempFileName() + ".png";
foreach (var view in views.Where(view => args.Length == 0 || args.Contains(view.Name)))
{
    var things = scene.Create("Things");
    var model = $"models/missions/{view.Name}.glb";
    if (runtime.Assets.Exists(model))
    {
        things = scene.PlaceModel(model).Root;
        // Frozen by then, and not yet grown.
        things.Find("Puddle")?.Destroy();
        things.Find("Whiskers")?.Destroy();
        things.Find("LidAside")?.Destroy();
        // Always ready to leap.
        things.Find("Piranha")?.Place(At(30.7f, 41.75f, 1.0f), Turn.Euler(-20, 15, 0));
    }

    foreach (var actor in view.Cast)
    {
        var somebody = scene.PlaceModel($"models/{(actor.Who.Contains('/') ? "" : "characters/")}{actor.Who}.glb", things).Root;
        somebody.Place(actor.Where, Turn.Yaw(actor.Angle));
        somebody.LocalScale = new Vector3(actor.Size);
        if (actor.Clip.Length > 0)
        {
            var player = somebody.Add(new ClipPlayer(clips));
            player.Show(actor.Clip, 0.7f);
        }
    }

    runtime.Single<Stage>().Atmosphere = view.Air;
    camera.FieldOfView = view.Angle;
    eyes.Place(view.From, Turn.LookAlong(view.To - view.From));
    for (var i = 0; i < 4; i++)
    {
        runtime.Frame(0.02f);
    }

    renderer.Shoot(shot);
    using var picture = SKBitmap.Decode(shot);
    if (view.Angle <= FaceAngle)
    {
        picture.ExtractSubset(picture, SKRectI.Create((picture.Width - picture.Height) / 2, 0, picture.Height, picture.Height));
    }

    using var small = picture.Resize(picture.Width == picture.Height ? new SKSizeI(320, 320) : new SKSizeI(640, 507), new SKSamplingOptions(SKCubicResampler.Mitchell));
    using var file = File.Create(Path.Combine(assets, "ui", "missions", view.Name + ".jpg"));
    small.Encode(file, SKEncodedImageFormat.Jpeg, 88);
    things.Destroy();
}

File.Delete(shot);

static Vector3 At(float east, float north, float height = 0) => new(east, height, -north);

static string Here([CallerFilePath] string path = "") => path;

internal sealed record View(string Name, Atmosphere Air, Vector3 From, Vector3 To, float Angle, Actor[] Cast);

internal sealed record Actor(string Who, string Clip, Vector3 Where, float Angle, float Size = 1);
