using Engine.Models;

namespace Engine.Animation;

/// <summary>
/// Plays single clips by name on the objects below its own, or over whatever else poses its skeleton. For lids,
/// levers and staged scenes; a character's life needs an <see cref="Animator"/>.
/// </summary>
public sealed class ClipPlayer : Component, IPoser
{
    private readonly Dictionary<string, Clip> _library = [];
    private readonly Dictionary<string, BoundClip> _bound = [];
    private readonly PoseSum _sum = new();
    private Rig? _rig;
    private Skeleton? _skeleton;
    private BoundClip? _playing;
    private BoundClip? _before;
    private float _beforeSeconds;
    private float _share = 1;
    private float _end;

    public ClipPlayer(params IEnumerable<Clip> clips)
    {
        foreach (var clip in clips)
        {
            _library.TryAdd(clip.Name, clip);
        }
    }

    /// <summary>Raised when a clip ran to its end; not when it was stopped.</summary>
    public event Action<string>? Finished;

    public event Action<string>? ClipEvent;

    public IReadOnlyCollection<Clip> Clips => _library.Values;

    public bool IsPlaying { get; private set; }

    public bool UsesRealTime { get; set; }

    /// <summary>Clips' speed; negative plays backwards.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>How much the clip counts against the pose below it.</summary>
    public float Weight { get; set; } = 1;

    /// <summary>Where the clip stands.</summary>
    public float Seconds { get; private set; }

    int IPoser.Order => 1;

    /// <summary>Plays a clip from its start, or from its end if the speed is negative.</summary>
    public void Play(string name, float speed = 1)
    {
        Speed = speed;
        Show(name, speed < 0 ? Require(name).Seconds : 0);
        IsPlaying = true;
    }

    /// <summary>Holds the pose of a moment in a clip.</summary>
    public void Show(string name, float seconds)
    {
        _before = null;
        Stand(name, seconds);
    }

    /// <summary>Holds a pose between a moment of one clip and a moment of the next.</summary>
    /// <param name="share">How much of the next one, 0 to 1.</param>
    public void Show(string before, float beforeSeconds, string name, float seconds, float share)
    {
        _before = Bind(before);
        (_beforeSeconds, _share) = (Within(_before.Clip, beforeSeconds), share);
        Stand(name, seconds);
    }

    /// <summary>Stops where the clip stands.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Gives a skeleton back to whatever else poses it.</summary>
    public void Release()
    {
        IsPlaying = false;
        _playing = null;
        _skeleton?.Invalidate();
    }

    void IPoser.Advance()
    {
        if (!IsPlaying)
        {
            return;
        }

        var clip = _playing!.Clip;
        var before = Seconds;
        Seconds += (UsesRealTime ? Runtime.Clock.RealFrameSeconds : Runtime.Clock.FrameSeconds) * Speed;
        var ended = !clip.Loops && (Speed < 0 ? Seconds <= 0 : Seconds >= _end);
        var after = Seconds;
        Seconds = clip.Loops ? Seconds - (MathF.Floor(Seconds / _end) * _end) : Math.Clamp(Seconds, 0, _end);
        IsPlaying = !ended;
        Apply();
        for (var i = 0; i < clip.Events.Count; i++)
        {
            var (at, name) = clip.Events[i];
            var passed = (at >= before && at < after) || (ended && Speed > 0 && at >= _end)
                || (clip.Loops && at + _end >= before && at + _end < after);
            if (passed && ClipEvent is not null)
            {
                Runtime.Guard((ClipEvent, name), static c => c.ClipEvent(c.name), this);
            }
        }

        if (ended)
        {
            Finished?.Invoke(clip.Name);
        }
    }

    void IPoser.Pose()
    {
        if (_playing is not null)
        {
            _sum.Begin();
            if (_before is not null)
            {
                _sum.Add(_before, _beforeSeconds, 1 - _share);
            }

            _sum.Add(_playing, Seconds, _before is null ? 1 : _share);
            _sum.LayOver(_rig!, Weight, null);
            (_rig as ObjectRig)?.Write(_sum);
        }
    }

    protected override void OnCreate() => _skeleton = Object.Get<Skeleton>();

    protected override void OnEnable() => Animations.Of(this).Add(this, _skeleton);

    protected override void OnDisable() => Animations.Of(this).Remove(this, _skeleton);

    private void Stand(string name, float seconds)
    {
        _playing = Bind(name);
        IsPlaying = false;
        Seconds = Within(_playing.Clip, seconds);
        _end = _playing.Clip.Seconds;
        Apply();
    }

    private static float Within(Clip clip, float seconds) =>
        clip.Loops && clip.Seconds > 0 ? seconds % clip.Seconds : Math.Clamp(seconds, 0, clip.Seconds);

    private BoundClip Bind(string name)
    {
        if (!_bound.TryGetValue(name, out var bound))
        {
            _rig ??= Rig.For(Object);
            _bound.Add(name, bound = _rig.Bind(Require(name)));
            _sum.Fit(_rig.Count);
        }

        return bound;
    }

    private Clip Require(string name) => _library.GetValueOrDefault(name)
        ?? throw new ArgumentException($"The clip player of '{Object.Path}' has no clip '{name}'", nameof(name));

    private void Apply()
    {
        if (_skeleton is not null)
        {
            _skeleton.Invalidate();
        }
        else
        {
            ((IPoser)this).Pose();
        }
    }
}
