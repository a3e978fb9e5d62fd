/*
 * Builds the scene behind the menu. Prepare loads the models, and Build then sets the dusk, places
 * the town, and adds a camera that sways with the pointer and an empty object on the balcony. The
 * Watcher on that object assembles the neighbour in its first frame and again after each change of
 * skin, and makes him look at the camera.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Models;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Skins;

namespace GoldenApples.Menu;

/// <summary>What is behind the menu: the neighbour's place at dusk, seen by someone who doesn't stand quite still.</summary>
internal static class MenuStage
{
    private const string Place = "models/levels/Town.glb";
    private const string Neighbour = "models/characters/Neighbour.glb";
    private const string Clips = "models/characters/Clips.glb";

    /// <summary>
    /// The camera stands at _view. _aim only gives its direction: _aim - _view is (-10.5, 2.7,
    /// -28), so it looks slightly upwards.
    /// </summary>
    private static readonly Vector3 _view = new(1, 3.2f, 4);
    private static readonly Vector3 _aim = new(-9.5f, 5.9f, -24);

    private static readonly Atmosphere _dusk = Atmosphere.Night with
    {
        Exposure = 2.2f,
        Zenith = Color.Hex("#2b3474"),
        Horizon = Color.Hex("#e08060"),
        SkyLight = new Vector3(0.1f, 0.09f, 0.17f),
        FogDistance = 200,
    };

    public static void Prepare(Runtime runtime, Action<float> progress)
    {
        // The models load side by side in no fixed order, and the call returns only when all three
        // are done. Progress therefore jumps straight to 1.
        Parallel.ForEach([Place, Clips, Neighbour], file => runtime.LoadModel(file, "the menu"));
        progress(1);
    }

    public static void Build(Scene scene)
    {
        scene.Runtime.Single<Stage>().Atmosphere = _dusk;
        var place = scene.PlaceLevel(Place);
        foreach (var body in place.Root.GetAllBelow<Body>())
        {
            // Locks would fall off their doors: nobody is here to hold them.
            body.IsKinematic = true;
        }

        var eyes = scene.Create("Eyes");
        eyes.Place(_view, Turn.LookAlong(_aim - _view));
        eyes.Add(new Camera { FieldOfView = 44 });
        eyes.Add(new SpriteParallax());
        var (balcony, at) = (scene.Create("Balcony"), place.Require("BalconyTop").Position);
        // With the height taken out of the direction he turns towards the camera but stays
        // upright, however much higher or lower it is.
        balcony.Place(at, Turn.LookAlong((eyes.Position - at) with { Y = 0 }));
        balcony.Add(new Watcher(eyes));
    }

    /// <summary>He has seen you, and he wears what you chose for him.</summary>
    private sealed class Watcher(SceneObject eyes) : Component, IFrame
    {
        private SceneObject? _body;
        /// <summary>
        /// False asks for a new body in the next frame. Several skin changes within one frame thus
        /// cost one rebuild.
        /// </summary>
        private bool _isDressed;

        public void Frame(float seconds)
        {
            if (!_isDressed)
            {
                // Whatever is wrong with him, the menu can do without.
                _isDressed = true;
                // Null in the first frame; later it is the body in the former skin, which must go
                // before the new one comes.
                _body?.Destroy();
                _body = Scene.Assemble(Dress);
            }
        }

        /// <summary>
        /// The event is static and outlives this component, so OnDisable has to unsubscribe, or it
        /// would go on calling a watcher that is gone.
        /// </summary>
        protected override void OnEnable() => Skins.Skin.OnSkinSelected += Change;

        protected override void OnDisable() => Skins.Skin.OnSkinSelected -= Change;

        private void Change(Skins.Skin skin) => _isDressed = false;

        private SceneObject Dress()
        {
            var neighbour = Scene.PlaceNeighbor(Object);
            var graph = new AnimationGraph();
            graph.Layers[0].BlendBySpeed("Move", "Speed", "Idle", "Walk", "Run");
            neighbour.Add(new Animator(graph, Runtime.LoadModel(Clips, "the menu").Clips));
            neighbour.Add(new LookAt { Target = eyes });
            return neighbour;
        }
    }
}

/// <summary>Turns the view a little towards the pointer, slowly.</summary>
public sealed class SpriteParallax : Component, IFrame
{
    private Quaternion _straight;
    private Vector2 _offset;

    /// <summary>Degrees sideways and up at the window's edges.</summary>
    public Vector2 Most { get; init; } = new(2.5f, 1.5f);

    public void Frame(float seconds)
    {
        // Maps the pointer to -1 to 1 on each axis: x = 1440 on a screen 1920 wide gives 0.75 * 2
        // - 1 = 0.5. The lower bound of one keeps a screen size of zero from dividing by zero.
        var share = (Runtime.Input.Pointer / Vector2.Max(Vector2.One, Runtime.Single<Stage>().ScreenSize) * 2) - Vector2.One;
        // Two slow waves of different pace keep the view moving when the pointer rests. They are
        // added after the clamp, so the sideways goal can reach 1.35 * 2.5 = 3.375 degrees.
        var breath = new Vector2(MathF.Sin((float)Runtime.Clock.Real * 0.31f), MathF.Sin((float)Runtime.Clock.Real * 0.23f)) * 0.35f;
        var goal = (Vector2.Clamp(share, -Vector2.One, Vector2.One) + breath) * Most;
        // Covers a share of the remaining way that fits the time passed, so the pace doesn't
        // depend on the frame rate: about 63 % in half a second.
        _offset += (goal - _offset) * (1 - MathF.Exp(-2 * Runtime.Clock.RealFrameSeconds));
        Object.LocalRotation = _straight * Turn.Euler(_offset.Y, -_offset.X, 0);
    }

    /// <summary>
    /// The turn found here is the rest position that all swaying is added to, so the object has to
    /// be placed before it gets this component, as Build does.
    /// </summary>
    protected override void OnCreate() => _straight = Object.LocalRotation;
}
