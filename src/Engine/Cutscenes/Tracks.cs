/*
 * Works out what the camera, objects, clips and cues of a cutscene do at a given second. Most of
 * it is computed from the time alone, so moments can be shown in any order; only CueTrack
 * remembers what it did last. ShotTrack stands apart from the other tracks: it returns a camera
 * pose instead of changing the stage itself.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Tweens;

namespace Engine.Cutscenes;

/// <param name="Of">Who or what is to be seen, if anything.</param>
public readonly record struct Shot(float At, SceneObject View, float Blend, float FieldOfView, SceneObject? Of);

internal readonly record struct CameraPose(Vector3 Position, Quaternion Rotation, float FieldOfView);

internal sealed class ShotTrack
{
    private readonly List<Shot> _shots = [];

    public IReadOnlyList<Shot> Shots => _shots;

    public void Add(Shot shot)
    {
        // Goes in before the first later shot, so the list stays sorted and shots of equal time
        // keep the order they were added in.
        var next = _shots.FindIndex(other => other.At > shot.At);
        _shots.Insert(next < 0 ? _shots.Count : next, shot);
    }

    public CameraPose At(float seconds, CameraPose before)
    {
        // Each shot that has begun is laid over the result of those before it, so a blend can
        // start while another is still under way. A shot at 3 with a blend of 1.5 is halfway at
        // 3.75, and from 4.5 on hides all earlier ones.
        var pose = before;
        foreach (var shot in _shots)
        {
            if (shot.At > seconds)
            {
                break;
            }

            var share = shot.Blend > 0 ? Easing.Of(Ease.InOutSine, Math.Min((seconds - shot.At) / shot.Blend, 1)) : 1;
            pose = new CameraPose(
                Vector3.Lerp(pose.Position, shot.View.Position, share),
                Quaternion.Slerp(pose.Rotation, shot.View.Rotation, share),
                float.Lerp(pose.FieldOfView, shot.FieldOfView, share));
        }

        return pose;
    }
}

internal sealed class ShownTrack(float from, float to, SceneObject[] objects) : CutsceneTrack
{
    public override void Show(float seconds, bool aloud)
    {
        // The end is exclusive: shown from 0 to 6, an object is already inactive at 6.
        var shown = seconds >= from && seconds < to;
        foreach (var target in objects)
        {
            if (target.Active != shown)
            {
                target.Active = shown;
            }
        }
    }
}

internal sealed class MoveTrack(SceneObject target) : CutsceneTrack
{
    private readonly List<(Ease Ease, (float At, SceneObject Mark)[] Marks)> _ways = [];

    public SceneObject Target => target;

    /// <summary>
    /// Ways are sorted by their first mark, so each needs at least one; the marks within a way must
    /// come in rising time.
    /// </summary>
    public void Add(Ease ease, (float At, SceneObject Mark)[] marks)
    {
        var next = _ways.FindIndex(way => way.Marks[0].At > marks[0].At);
        _ways.Insert(next < 0 ? _ways.Count : next, (ease, marks));
    }

    public override void Show(float seconds, bool aloud)
    {
        // Finds the last way that has begun. Before any has, the first one is used and holds the
        // object at its first mark.
        var way = _ways.Count - 1;
        while (way > 0 && _ways[way].Marks[0].At > seconds)
        {
            way--;
        }

        var (ease, marks) = _ways[way];
        var next = 0;
        while (next < marks.Length && marks[next].At <= seconds)
        {
            next++;
        }

        if (next == 0 || next == marks.Length)
        {
            var mark = marks[next == 0 ? 0 : ^1].Mark;
            target.Place(mark.Position, mark.Rotation);
            return;
        }

        // Here start <= seconds < end, so the division can't be by zero.
        var ((start, from), (end, to)) = (marks[next - 1], marks[next]);
        var share = Easing.Of(ease, (seconds - start) / (end - start));
        target.Place(Vector3.Lerp(from.Position, to.Position, share), Quaternion.Slerp(from.Rotation, to.Rotation, share));
    }
}

internal sealed class ClipTrack(SceneObject actor) : CutsceneTrack
{
    private const float Fade = 0.2f;

    private readonly List<(float At, string Clip, float Length)> _clips = [];
    private readonly ClipPlayer _player = actor.Require<ClipPlayer>();

    public SceneObject Actor => actor;

    public void Add(float at, string clip, float length)
    {
        _clips.Add((at, clip, length));
        _clips.Sort(static (a, b) => a.At.CompareTo(b.At));
    }

    public override void Show(float seconds, bool aloud)
    {
        var place = _clips.Count - 1;
        while (place >= 0 && _clips[place].At > seconds)
        {
            place--;
        }

        // Before the first clip, in a gap or after a limited length, the player is let go; an
        // infinite length never runs out.
        if (place < 0 || seconds >= _clips[place].At + _clips[place].Length)
        {
            Release();
            return;
        }

        var (at, clip, _) = _clips[place];
        var share = Math.Min((seconds - at) / Fade, 1);
        // Crossfades only if the clip before lasts until this one starts. With one from 0 to 2 and
        // the next at 2, both count half at 2.1. After a gap, the weight rises from 0 instead.
        if (share < 1 && place > 0 && _clips[place - 1] is var before && before.At + before.Length >= at)
        {
            _player.Weight = 1;
            _player.Show(before.Clip, seconds - before.At, clip, seconds - at, share);
            return;
        }

        _player.Show(clip, seconds - at);
        // Who is in the film from its first moment has had no other pose before.
        _player.Weight = at > 0 ? share : 1;
    }

    public override void Release()
    {
        _player.Weight = 1;
        _player.Release();
    }
}

internal sealed class CueTrack(float from, float to, Action start, Action? end) : CutsceneTrack
{
    private bool _on;

    public override void Show(float seconds, bool aloud)
    {
        // Acts only when this changes, so start runs once per entry, not each frame. A silent
        // moment counts as off: it starts nothing, and ends a cue that is running.
        var on = aloud && seconds >= from && seconds < to;
        if (on == _on)
        {
            return;
        }

        // Set before the call, so that a start that throws is still ended by Release.
        _on = on;
        (on ? start : end)?.Invoke();
    }

    public override void Release() => Show(0, false);
}
