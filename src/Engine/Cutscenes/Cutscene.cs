using Engine.Animation;
using Engine.Rendering;
using Engine.Tweens;

namespace Engine.Cutscenes;

/// <summary>
/// What happens on a stage over some seconds, written like a screenplay:
/// <code>
/// var wakeUp = new Cutscene("WakeUp", 8)
///     .Shot(0, capsuleView)
///     .Shot(3, doorView, blend: 1.5f)
///     .Shown(0, 6, sleeper)
///     .Clip(1, sleeper, "Yawn")
///     .Signal(6, "LidOpen");
/// </code>
/// </summary>
public sealed class Cutscene(string name, float seconds)
{
    private readonly List<CutsceneTrack> _tracks = [];
    private readonly List<(float At, string Name)> _signals = [];
    private readonly ShotTrack _shots = new();

    public string Name => name;

    public float Seconds => seconds;

    public IReadOnlyList<CutsceneTrack> Tracks => _tracks;

    /// <summary>In the order of their times.</summary>
    public IReadOnlyList<Shot> Shots => _shots.Shots;

    internal CameraPose PoseAt(float seconds, CameraPose before) => _shots.At(seconds, before);

    internal IReadOnlyList<(float At, string Name)> Signals => _signals;

    /// <summary>Adds any other kind of track; features bring their own.</summary>
    public Cutscene Add(CutsceneTrack track)
    {
        _tracks.Add(track);
        return this;
    }

    /// <summary>
    /// Looks through an object from a moment on, which may itself move. With a blend the camera travels there from
    /// the shot before, or from where the player looked.
    /// </summary>
    /// <param name="of">Who or what is to be seen.</param>
    /// <param name="fieldOfView">That of the view's own <see cref="Camera"/> unless given.</param>
    public Cutscene Shot(float at, SceneObject view, float blend = 0, float? fieldOfView = null, SceneObject? of = null)
    {
        _shots.Add(new Shot(at, view, blend, fieldOfView ?? view.Get<Camera>()?.FieldOfView ?? 55, of));
        return this;
    }

    /// <summary>Keeps objects active for a while and inactive before and after it.</summary>
    public Cutscene Shown(float from, float to, params SceneObject[] objects) => Add(new ShownTrack(from, to, objects));

    /// <summary>Moves an object from mark to mark. Another way of the same object begins at its first mark, wherever the last one ended.</summary>
    public Cutscene Move(SceneObject target, params (float At, SceneObject Mark)[] marks) => Move(target, Ease.InOutSine, marks);

    /// <inheritdoc cref="Move(SceneObject, ValueTuple{float, SceneObject}[])"/>
    public Cutscene Move(SceneObject target, Ease ease, params (float At, SceneObject Mark)[] marks)
    {
        var track = _tracks.OfType<MoveTrack>().FirstOrDefault(t => t.Target == target);
        if (track is null)
        {
            track = new MoveTrack(target);
            _tracks.Add(track);
        }

        track.Add(ease, marks);
        return this;
    }

    /// <summary>Plays a clip of the object's <see cref="ClipPlayer"/>; without a length, until the next one or the end.</summary>
    public Cutscene Clip(float at, SceneObject actor, string clip, float length = float.PositiveInfinity)
    {
        var track = _tracks.OfType<ClipTrack>().FirstOrDefault(t => t.Actor == actor);
        if (track is null)
        {
            track = new ClipTrack(actor);
            _tracks.Add(track);
        }

        track.Add(at, clip, length);
        return this;
    }

    /// <summary>Starts something and ends it again: a sound, a cloud of steam.</summary>
    public Cutscene Cue(float at, Action start, float length = float.PositiveInfinity, Action? end = null) =>
        Add(new CueTrack(at, at + length, start, end));

    /// <summary>Tells the game that a moment has come; a skipped cutscene tells it too.</summary>
    public Cutscene Signal(float at, string signal)
    {
        var place = _signals.FindIndex(s => s.At > at);
        _signals.Insert(place < 0 ? _signals.Count : place, (at, signal));
        return this;
    }
}
