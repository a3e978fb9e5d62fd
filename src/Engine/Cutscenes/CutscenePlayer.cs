using Engine.Rendering;

namespace Engine.Cutscenes;

/// <summary>
/// Plays one cutscene at a time, and moves its own object as the camera. A <see cref="Camera"/> on it shows the picture
/// while shots are played, in place of the one that <see cref="ViewBefore"/> has.
/// </summary>
public sealed class CutscenePlayer : Component, IFrame
{
    private readonly HashSet<CutsceneTrack> _broken = [];
    private int _told;
    private CameraPose _before;
    private Camera? _camera;
    private Camera? _rested;

    /// <summary>Raised when a cutscene ended, was stopped or was skipped.</summary>
    public event Action<CutscenePlayer>? Stopped;

    public event Action<string>? Signal;

    /// <summary>What is playing, or was last.</summary>
    public Cutscene? Cutscene { get; set; }

    public bool IsPlaying { get; private set; }

    public float Seconds { get; private set; }

    /// <summary>Goes on while the game is paused.</summary>
    public bool UsesRealTime { get; set; }

    /// <summary>Where a first shot with a blend starts: usually the player's eyes.</summary>
    public SceneObject? ViewBefore { get; set; }

    public void Play(Cutscene? cutscene = null)
    {
        if (IsPlaying)
        {
            Stop();
        }

        Cutscene = cutscene ?? Cutscene ?? throw new InvalidOperationException($"'{Object.Path}' has no cutscene to play");
        IsPlaying = true;
        _told = 0;
        _broken.Clear();
        var eyes = ViewBefore ?? Object;
        _before = new CameraPose(eyes.Position, eyes.Rotation, (eyes.Get<Camera>() ?? _camera)?.FieldOfView ?? 60);
        if (_camera is not null && Cutscene.Shots.Count > 0)
        {
            _rested = ViewBefore?.Get<Camera>() is { Enabled: true } view && view != _camera ? view : null;
            Swap(_camera, _rested);
        }

        Show(0, aloud: true);
    }

    /// <summary>Shows one moment without playing.</summary>
    public void Evaluate(float seconds)
    {
        if (Cutscene is not null)
        {
            Show(Math.Clamp(seconds, 0, Cutscene.Seconds), aloud: false);
        }
    }

    /// <summary>Ends at once and leaves the stage as it stands.</summary>
    public void Stop()
    {
        if (!IsPlaying)
        {
            return;
        }

        IsPlaying = false;
        if (_camera is not null)
        {
            Swap(_rested, _camera);
            _rested = null;
        }

        foreach (var track in Cutscene!.Tracks)
        {
            Runtime.Guard(track, static t => t.Release());
        }

        Stopped?.Invoke(this);
    }

    /// <summary>Leaves the stage as if the rest had been watched, told signals included.</summary>
    public void Skip()
    {
        if (IsPlaying)
        {
            Advance(Cutscene!.Seconds, aloud: false);
        }
    }

    void IFrame.Frame(float seconds)
    {
        if (IsPlaying)
        {
            Advance(Seconds + (UsesRealTime ? Runtime.Clock.RealFrameSeconds : seconds));
        }
    }

    protected override void OnCreate()
    {
        _camera = Object.Get<Camera>();
        if (_camera is not null)
        {
            _camera.Enabled = false;
        }
    }

    protected override void OnDisable() => Stop();

    private static void Swap(Camera? shown, Camera? hidden)
    {
        if (shown is not null)
        {
            shown.Enabled = true;
        }

        if (hidden is not null)
        {
            hidden.Enabled = false;
        }
    }

    private void Advance(float to, bool aloud = true)
    {
        var cutscene = Cutscene!;
        Show(Math.Min(to, cutscene.Seconds), aloud);
        while (IsPlaying && _told < cutscene.Signals.Count && cutscene.Signals[_told].At <= to)
        {
            Signal?.Invoke(cutscene.Signals[_told++].Name);
        }

        if (IsPlaying && Cutscene == cutscene && Seconds >= cutscene.Seconds)
        {
            Stop();
        }
    }

    /// <summary>A track that fails is left out from then on, so that the player still gets to the end.</summary>
    private void Show(CutsceneTrack track, float seconds, bool aloud)
    {
        if (_broken.Contains(track))
        {
            return;
        }

        try
        {
            track.Show(seconds, aloud);
        }
        catch (Exception error)
        {
            _broken.Add(track);
            Runtime.Log.Exception(error, this);
        }
    }

    private void Show(float seconds, bool aloud)
    {
        Seconds = seconds;
        for (var i = 0; i < Cutscene!.Tracks.Count; i++)
        {
            Show(Cutscene.Tracks[i], seconds, aloud);
        }

        if (Cutscene.Shots.Count > 0)
        {
            var pose = Cutscene.PoseAt(seconds, _before);
            Object.Place(pose.Position, pose.Rotation);
            if (_camera is not null)
            {
                _camera.FieldOfView = pose.FieldOfView;
            }
        }
    }
}
