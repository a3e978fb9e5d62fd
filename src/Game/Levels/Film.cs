using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Models;
using Engine.Physics;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Chapters;
using GoldenApples.Enemies;
using GoldenApples.Player;
using GoldenApples.Skins;
using GoldenApples.Sound;

namespace GoldenApples.Levels;

/// <summary>
/// A film, told as its story: who does what, and seen from where. Where that is, the model says: its scripts mark
/// what a camera sees with `view`, and where somebody goes with `stand`.
/// </summary>
/// <example><code>
/// var film = new Film(infrastructure, "Home", 7);
/// var neighbour = film.Actor("Neighbour", GateSpot);
/// film.Shot(0, StreetView, of: HomeDoor)
///     .Shot(2.8f, GateView, of: neighbour)
///     .Clip(4.2f, neighbour, "Greed").Say(4.2f, neighbour, "NeighborChuckle");
/// return film.Add(new BaseCinematic(film.Cutscene) { BeginsOpen = true });
/// </code></example>
internal sealed class Film(QuestInfrastructure infrastructure, string name, float seconds)
{
    private readonly Speakers? _speakers = infrastructure.Scene.Runtime.Find<Speakers>();
    private readonly List<IClipHolder?> _sounds = [];

    public Cutscene Cutscene { get; } = new(name, seconds);

    public Scene Scene => infrastructure.Scene;

    public BaseCinematic Add(BaseCinematic cinematic)
    {
        cinematic.Skipped += () => _sounds.ForEach(static sound => sound?.FadeOut());
        return Scene.Create(name).Add(cinematic);
    }

    /// <summary>Somebody who looks like a townsman and only acts. He is there all the time unless told otherwise.</summary>
    public SceneObject Actor(string who, Place at = default, float from = 0, float to = float.MaxValue)
    {
        var called = who + "Actor";
        var actor = who == "Neighbour" ? Cast(Scene.PlaceNeighbor(name: called), at, from, to) : Enter($"characters/{who}", called, at, from, to);
        actor.Add(new ClipPlayer(Scene.Runtime.LoadModel(who is "Cow" or "AlienCat" ? $"models/characters/{who}.glb" : "models/characters/Clips.glb", "cutscenes").Clips));
        if (TownCast.All.FirstOrDefault(townsman => townsman.Name == who) is { } known)
        {
            actor.Add(new CinematicNpc(known.NameKey));
        }

        return actor;
    }

    /// <summary>A thing that is there only for the film.</summary>
    public SceneObject Prop(string prop, Place at = default, float from = 0, float to = float.MaxValue) => Enter($"props/{prop}", prop + "Prop", at, from, to);

    /// <summary>A place beside where a thing is now, in metres to its left, up and ahead.</summary>
    public SceneObject Beside(Place thing, Vector3 at, Quaternion? turn = null)
    {
        var (other, place) = (Find(thing), Scene.Create("Beside"));
        place.Place(other.Position + Vector3.Transform(at, other.Rotation), turn ?? other.Rotation);
        return place;
    }

    /// <summary>A place on a thing, which it takes along wherever it goes.</summary>
    public SceneObject On(Place thing, Vector3 at, Quaternion? turn = null)
    {
        var place = Scene.Create("On", Find(thing));
        (place.LocalPosition, place.LocalRotation) = (at, turn ?? Quaternion.Identity);
        return place;
    }

    /// <summary>Lets one be carried by another from the beginning to the end.</summary>
    public Film Put(SceneObject thing, SceneObject on, Vector3 at, Quaternion? turn = null)
    {
        thing.SetParent(on, keepWorldPose: false);
        (thing.LocalPosition, thing.LocalRotation) = (at, turn ?? Quaternion.Identity);
        return this;
    }

    /// <summary>A view from beside a thing towards another place beside it.</summary>
    public SceneObject ViewBeside(Place thing, Vector3 from, Vector3 to, float lens = 50)
    {
        var view = Beside(thing, from, Find(thing).Rotation * Turn.LookAlong(to - from));
        view.Add(new Camera { Enabled = false, FieldOfView = lens });
        return view;
    }

    /// <summary>Looks from a view at somebody or something.</summary>
    public Film Shot(float at, Place view, Place of)
    {
        Cutscene.Shot(at, Find(view), of: Find(of));
        return this;
    }

    /// <summary>Moves the camera on to another view, as a rule of the same.</summary>
    public Film Ride(float from, float to, Place view, Place? of = null)
    {
        Cutscene.Shot(from, Find(view), blend: to - from, of: of is { } other ? Find(other) : Cutscene.Shots.Last(shot => shot.At <= from).Of);
        return this;
    }

    /// <summary>Goes back to what the player sees.</summary>
    public Film ToPlayer(float from, float to)
    {
        Cutscene.Shot(from, PlayerControllerNew.Instance!.Eyes, blend: to - from);
        return this;
    }

    /// <summary>Goes from place to place, always at the same pace between two of them. The next way of the same begins with a cut.</summary>
    public Film Walk(Place who, params (float At, Place Place)[] way) => Move(who, Ease.Linear, way);

    /// <summary>Moves from place to place, gently.</summary>
    public Film Move(Place what, params (float At, Place Place)[] way) => Move(what, Ease.InOutSine, way);

    public Film Move(Place what, Ease ease, params (float At, Place Place)[] way)
    {
        Cutscene.Move(Find(what), ease, [.. way.Select(stop => (stop.At, Find(stop.Place)))]);
        return this;
    }

    /// <summary>Does something until the next thing to do.</summary>
    public Film Clip(float at, SceneObject who, string clip, float length = float.PositiveInfinity)
    {
        Cutscene.Clip(at, who, clip, length);
        return this;
    }

    /// <summary>Is heard from where somebody or something is by then.</summary>
    public Film Say(float at, Place who, string sound)
    {
        var source = Find(who);
        return Cue(at, () => _speakers?.Play(sound, source.Position));
    }

    /// <summary>Is heard everywhere, to its end unless the film is skipped.</summary>
    public Film Sound(float at, Clips clip) => Cue(at, () => _sounds.Add(infrastructure.AudioSystem.PlaySound(clip)));

    /// <summary>Is heard by who wants music, and no longer than the film lasts.</summary>
    public Film Music(float at, Clips clip)
    {
        IClipHolder? music = null;
        return Cue(at, () => music = infrastructure.AudioSystem.PlayMusic(clip), end: () => music?.FadeOut());
    }

    public Film Cue(float at, Action start, float length = float.PositiveInfinity, Action? end = null)
    {
        Cutscene.Cue(at, start, length, end);
        return this;
    }

    /// <summary>Burns, smokes or splashes for a while.</summary>
    public Film Burn(float at, Particles fire, float length = float.PositiveInfinity) => Cue(at, fire.Play, length, fire.Stop);

    public SceneObject Find(Place place) => place.Thing ?? Scene.Require(place.Name!);

    private SceneObject Enter(string model, string called, Place at, float from, float to)
    {
        var thing = Scene.PlaceModel($"models/{model}.glb", name: called).Root;
        thing.Get<Body>()?.IsKinematic = true;
        return Cast(thing, at, from, to);
    }

    /// <summary>Gives a part to something that was made for the film.</summary>
    public SceneObject Cast(SceneObject thing, Place at = default, float from = 0, float to = float.MaxValue)
    {
        if (at != default)
        {
            var place = Find(at);
            thing.Place(place.Position, place.Rotation);
            Move(thing, (0, place));
        }

        thing.Active = false;
        Cutscene.Shown(from, MathF.Min(to, Cutscene.Seconds), thing);
        return thing;
    }
}

/// <summary>Anything that has a place: a marker by its name, or whatever is already known.</summary>
internal readonly record struct Place(string? Name, SceneObject? Thing)
{
    public static implicit operator Place(string name) => new(name, null);

    public static implicit operator Place(SceneObject thing) => new(null, thing);
}
