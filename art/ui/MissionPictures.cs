/*
 * Takes the card pictures of chapters and missions, and the square portraits of friends, all in
 * one town that is loaded once. Chapters and faces come from the views table; missions come from
 * their own model files, whose nodes say who stands where and how the camera looks. Both ways
 * gather their things under one scene object, fill it through Pose and hand it to Take, which
 * shoots, saves and then destroys it. Camera, runtime and temporary file are shared, so pictures
 * are taken strictly one after another.
 */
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

// Both the lens for faces and the limit in Take: a picture with this angle or a smaller one is
// cropped to a square.
const float FaceAngle = 30;
Atmosphere day = Atmosphere.Day, night = Atmosphere.Night;
// Missions say themselves what theirs show. Where things stand is as in their scripts: (x east, y north, height).
View[] views =
[
    new("Chapter1", day, At(-14, -6, 1.7f), At(-2, 14, 3.6f), 52, [new("Neighbour", "Angry", At(-9.6f, 2.6f), -160)]),
    new("Chapter2", day, At(-16.6f, 32.2f, 1.6f), At(-14.6f, 38, 1.35f), 54, [new("Cow", "", At(-14.4f, 37.2f), -100), new("Piter", "Greet", At(-15.9f, 36.3f), -150)]),
    new("Chapter3", day, At(4.5f, 35.2f, 1.9f), At(14, 41, 0.5f), 54, [new("Neighbour", "Sit", At(8.72f, 40.6f, -0.34f), 90)]),
    new("Chapter4", night, At(6, 7.5f, 2), At(-4, 24, 5), 60, [new("Neighbour", "Wonder", At(2.7f, 13.4f), 30)]),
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
// A face is asked for by its whole name, such as ../pictures/Piter.
foreach (var view in views.Where(view => IsWanted(view.Name)))
{
    var things = scene.Create("Things");
    foreach (var actor in view.Cast)
    {
        Pose(things, actor);
    }

    Take(view.Name, things, view.Air, view.Angle, view.From, Turn.LookAlong(view.To - view.From));
}

foreach (var name in runtime.Assets.List("models/missions", ".glb").Select(path => Path.GetFileNameWithoutExtension(path)).Where(IsWanted))
{
    var mission = scene.PlaceModel($"models/missions/{name}.glb");
    var things = mission.Root;
    // Frozen by then, and not yet grown.
    things.Find("Puddle")?.Destroy();
    // These nodes are in some missions only, hence the null checks here and around.
    things.Find("Whiskers")?.Destroy();
    things.Find("LidAside")?.Destroy();
    // Always ready to leap.
    things.Find("Piranha")?.Place(At(30.7f, 41.75f, 1.0f), Turn.Euler(-20, 15, 0));
    foreach (var (node, at) in mission.Objects.Where(o => o.Node.Properties.ContainsKey("who")))
    {
        // Only the scale along X is read, so an actor's node should be scaled evenly.
        Pose(things, new Actor(node.Text("who"), node.Text("clip"), at.Position, Turn.ToEuler(at.Rotation).Y, at.LocalScale.X));
    }

    // With no such node the default pair holds nulls and the pattern fails, so a mission without a
    // CardView gets no picture.
    if (mission.Objects.FirstOrDefault(o => o.Node.Name == "CardView") is ({ } eye, { } view))
    {
        Take(name, things, eye.Text("when") == "night" ? night : day, eye.Number("lens"), view.Position, view.Rotation);
    }
    else
    {
        // Take does this for missions that are shot; here it must be done by hand, or the mission
        // would stay in later pictures.
        things.Destroy();
    }
}

File.Delete(shot);

bool IsWanted(string name) => args.Length == 0 || args.Contains(name);

// A name with a slash is a path below models; a plain one is looked up among the characters, so
// Cow becomes models/characters/Cow.glb.
void Pose(SceneObject things, Actor actor)
{
    var somebody = scene.PlaceModel($"models/{(actor.Who.Contains('/') ? "" : "characters/")}{actor.Who}.glb", things).Root;
    somebody.Place(actor.Where, Turn.Yaw(actor.Angle));
    somebody.LocalScale = new Vector3(actor.Size);
    // An empty clip name, as the cow has, leaves the model without a player.
    if (actor.Clip.Length > 0)
    {
        somebody.Add(new ClipPlayer(clips)).Show(actor.Clip, 0.7f);
    }
}

// Takes over the things it is given: they are destroyed once the picture is saved, so callers must
// not use them afterwards.
void Take(string name, SceneObject things, Atmosphere air, float angle, Vector3 from, Quaternion turn)
{
    runtime.Single<Stage>().Atmosphere = air;
    camera.FieldOfView = angle;
    eyes.Place(from, turn);
    for (var i = 0; i < 4; i++)
    {
        runtime.Frame(0.02f);
    }

    renderer.Shoot(shot);
    using var picture = SKBitmap.Decode(shot);
    if (angle <= FaceAngle)
    {
        // Cuts the middle out: of 960 by 760 it keeps 760 by 760, starting at x = 100.
        picture.ExtractSubset(picture, SKRectI.Create((picture.Width - picture.Height) / 2, 0, picture.Height, picture.Height));
    }

    // Only cropped pictures are square here. The others keep their shape, as 640 × 760 / 960 is
    // about 507.
    using var small = picture.Resize(picture.Width == picture.Height ? new SKSizeI(320, 320) : new SKSizeI(640, 507), new SKSamplingOptions(SKCubicResampler.Mitchell));
    // The ../ in the names of faces leads them out of missions into ui/pictures.
    using var file = File.Create(Path.Combine(assets, "ui", "missions", name + ".jpg"));
    small.Encode(file, SKEncodedImageFormat.Jpeg, 88);
    things.Destroy();
}

// North is negative Z and height is Y: At(8.72, 40.6, -0.34) gives (8.72, -0.34, -40.6).
static Vector3 At(float east, float north, float height = 0) => new(east, height, -north);

static string Here([CallerFilePath] string path = "") => path;

internal sealed record View(string Name, Atmosphere Air, Vector3 From, Vector3 To, float Angle, Actor[] Cast);

internal sealed record Actor(string Who, string Clip, Vector3 Where, float Angle, float Size = 1);
