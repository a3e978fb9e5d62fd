using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Audio;
using Engine.Models;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;

namespace GoldenApples.Advertising;

/// <summary>The sets that stand in the studio, from left to right.</summary>
public enum Set
{
    Den,
    Bank,
    Park,
    Show,
}

/// <summary>
/// Where a commercial is filmed, far away from every place of the game. Places are metres from the middle of the set's
/// floor: X to the viewer's right, Z towards the viewer. Everything runs in real time, since the game stands still.
/// </summary>
public sealed class Studio : IDisposable
{
    private const string Place = "models/levels/Studio.glb";
    private const string Clips = "models/characters/Clips.glb";
    private const string Props = "models/props";

    private const float Bright = 1.3f;

    private static readonly Atmosphere _lights = Atmosphere.Day with
    {
        SunDirection = new Vector3(0.555f, 0.559f, 0.616f),
        SunLight = new Vector3(0.75f, 0.66f, 0.52f),
        SkyLight = new Vector3(0.62f, 0.55f, 0.5f),
        Exposure = Bright,
    };

    private static readonly AnimationGraph _acting = Acting(
        "Idle", "Walk", "Run", "Sneak", "Catch", "Stunned", "Electrocuted", "Angry", "Jump", "Sit", "LookAround", "Talk", "Happy", "Sad", "Disbelief", "Greed");

    private readonly Runtime _runtime;
    private readonly Speakers _speakers;
    private readonly CancellationToken _stop;
    private readonly SceneObject _all;
    private readonly SceneObject _set;
    private readonly SceneObject _eye;
    private readonly Camera _camera;

    /// <param name="stop">Ends every wait of the film.</param>
    public Studio(Runtime runtime, Speakers speakers, Titles titles, Set set, CancellationToken stop)
    {
        (_runtime, _speakers, Titles, _stop) = (runtime, speakers, titles, stop);
        Tweens = runtime.Find<Tweener>()!;
        var scene = runtime.Scenes.Kept;
        _all = scene.Create(nameof(Studio));
        // Hidden until the film begins: meanwhile the picture of the place is made ready beside the game.
        _all.Active = false;
        var place = Bring(() => scene.PlaceLevel(Place));
        place.Root.SetParent(_all);
        _set = _all.CreateChild("Set");
        _set.Position = place.Require($"Set{(int)set}").Position;
        _eye = _set.CreateChild("Eye");
        _camera = _eye.Add(new Camera { Target = Picture, Background = Color.Hex("#1b1626"), Atmosphere = _lights, Far = 20, Near = 0.1f });
        var lamp = _set.CreateChild("Lamp");
        lamp.LocalPosition = new Vector3(1.2f, 2.4f, 2.6f);
        lamp.Add(new Lamp { Color = Color.Hex("#fff0d8"), Intensity = 3.2f, Range = 9 });
        Look(new Vector3(0, 1.5f, 5.2f), new Vector3(0, 1.2f, 0));
    }

    public RenderTexture Picture { get; } = new(960, 720);

    public Titles Titles { get; }

    public Tweener Tweens { get; }

    /// <summary>How bright the lamps burn; 0 is darkness.</summary>
    public float Light
    {
        set => _camera.Atmosphere = _lights with { Exposure = value * Bright };
    }

    /// <summary>Reads everything that films need, beside the game.</summary>
    public static void Prepare(Runtime runtime, IEnumerable<string> models)
    {
        runtime.LoadModel(Place, "the commercials");
        runtime.LoadModel(Clips, "the commercials");
        foreach (var model in models)
        {
            runtime.LoadModel(model, "the commercials");
        }

        if (runtime.Find<Renderer>() is not null)
        {
            _ = Texture.Load(runtime, Path.ChangeExtension(Place, ".day.png"), "the commercials").Pixels;
        }
    }

    public static string Prop(string name) => $"{Props}/{name}.glb";

    public static string Character(string name) => $"models/characters/{name}.glb";

    /// <summary>The film's own music.</summary>
    public Voice? Jingle { get; private set; }

    public void Begin(string jingle)
    {
        _all.Active = true;
        Jingle = _speakers.Play(jingle);
    }

    public void Dispose()
    {
        _all.Destroy();
        Jingle?.Stop(fadeOut: 0.3f);
    }

    /// <summary>Stands a thing on its foot.</summary>
    public SceneObject Put(string prop, Vector3 at, float yaw = 0, float scale = 1)
    {
        var thing = _set.CreateChild(prop);
        var model = Bring(() => _runtime.Scenes.Kept.PlaceModel(Prop(prop), thing));
        model.Root.LocalPosition = new Vector3(0, HeightOf(prop) / 2, 0);
        (thing.LocalPosition, thing.LocalRotation, thing.LocalScale) = (at, Turn.Yaw(yaw), new Vector3(scale));
        return thing;
    }

    /// <summary>Props have their origin in their middle.</summary>
    public float HeightOf(string prop)
    {
        var heights = _runtime.LoadModel(Prop(prop), "the commercials").Nodes.SelectMany(n => n.Mesh).SelectMany(m => m.Positions).Select(p => p.Y).ToArray();
        return heights.Max() - heights.Min();
    }

    /// <summary>Calls in an actor.</summary>
    public SceneObject Cast(string character, Vector3 at, float yaw = 0, string clip = "Idle")
    {
        var actor = Bring(() => _runtime.Scenes.Kept.PlaceModel(Character(character), _set)).Root;
        (actor.LocalPosition, actor.LocalRotation) = (at, Turn.Yaw(yaw));
        actor.Add(new Animator(_acting, _runtime.LoadModel(Clips, "the commercials").Clips) { UsesRealTime = true });
        Act(actor, clip, 0);
        return actor;
    }

    public static void Act(SceneObject actor, string clip, float fade = 0.25f) => actor.Require<Animator>().Play(clip, fade: fade);

    /// <summary>Cuts to another view.</summary>
    public void Look(Vector3 from, Vector3 to, float fieldOfView = 42)
    {
        Tweens.KillAllOf(_eye);
        _camera.FieldOfView = fieldOfView;
        _eye.LocalPosition = from;
        _eye.LocalRotation = Turn.LookAlong(to - from);
    }

    /// <summary>Moves the camera slowly along.</summary>
    public void Glide(Vector3 from, Vector3 to, float seconds)
    {
        Tweens.KillAllOf(_eye);
        Tweens.MoveLocal(_eye, from, seconds).Ease(Ease.InOutSine).RealTime();
        Tweens.RotateLocal(_eye, Turn.LookAlong(to - from), seconds).Ease(Ease.InOutSine).RealTime();
    }

    public void Shake(float strength = 0.08f) => Tweens.Shake(_eye, strength, 0.4f).RealTime();

    public Tween Move(SceneObject thing, Vector3 to, float seconds, Ease ease = Ease.InOutSine) =>
        Tweens.MoveLocal(thing, to, seconds).Ease(ease).RealTime();

    /// <summary>Lets a thing jump to a place, stretched on its way and squashed where it lands.</summary>
    public async Task Hop(SceneObject thing, Vector3 to, float height = 0.35f, float seconds = 0.4f)
    {
        var (from, size) = (thing.LocalPosition, thing.LocalScale);
        await Tweens.Value(thing, 0f, 1f, seconds, (t, share) =>
        {
            t.LocalPosition = Vector3.Lerp(from, to, share) + new Vector3(0, 4 * height * share * (1 - share), 0);
            t.LocalScale = size * new Vector3(1, 1 + (0.25f * MathF.Sin(share * MathF.PI)), 1);
        }).RealTime().Done(_stop);
        _ = Tweens.Value(thing, 0f, 1f, 0.3f, (t, share) =>
        {
            var press = 0.3f * Easing.Of(Ease.Punch, share);
            t.LocalScale = size * new Vector3(1 + (press / 2), 1 - press, 1 + (press / 2));
        }).RealTime();
    }

    public void Sound(string name, float volume = 1) => _speakers.Play(name, volume: volume);

    public ValueTask Wait(float seconds) => _runtime.Waits.RealSeconds(seconds, _stop);

    private static AnimationGraph Acting(params string[] clips)
    {
        var graph = new AnimationGraph();
        foreach (var clip in clips)
        {
            graph.State(clip);
        }

        return graph;
    }

    /// <summary>Places a model that is only looked at.</summary>
    private PlacedModel Bring(Func<PlacedModel> place) => _runtime.Scenes.Kept.Assemble(() =>
    {
        var placed = place();
        foreach (var part in placed.Root.GetAllBelow<Component>().Where(p => p is Body or Collider).ToArray())
        {
            part.Destroy();
        }

        return placed;
    });
}
