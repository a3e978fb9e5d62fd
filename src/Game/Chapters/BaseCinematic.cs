/*
 * Plays a cutscene inside a running level and restores the level afterwards. Play darkens a
 * curtain, TakeOver hides the cast and returns an action that undoes it, Watch waits for the end
 * or a skip, and the curtain opens on the level again. Construct and OnCreate must both have run
 * before Play, since they supply the services and the film player. The undoing sits in finally
 * blocks, so a cancelled film also gives the level back. Curtain, canvas and skip flag are shared
 * by all the steps.
 */
using Engine;
using Engine.Audio;
using Engine.Cutscenes;
using Engine.Rendering;
using Engine.Tweens;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Chapters;

/// <summary>
/// Takes a level over for a cutscene and gives it back as it was: the player and whoever else would be in the picture are
/// away meanwhile, and the HUD makes way for the bars of a film. The player may skip it.
/// </summary>
public sealed class BaseCinematic(Cutscene cutscene) : Component
{
    private const float CurtainSeconds = 0.4f;
    /// <summary>
    /// The button stays hidden this long, counted from when Watch begins.
    /// </summary>
    private const float SkipSeconds = 1.5f;

    private readonly Panel _curtain = new() { Anchor = Anchor.Fill, Style = new BoxStyle(Color.Black), Alpha = 0 };
    private readonly Canvas _canvas = new() { Name = nameof(BaseCinematic), Order = 5000, TakesKeys = true };
    private readonly BlockButton _skipButton = new()
    {
        Name = "Skip", Term = "CINEMATIC_SKIP", Tone = Tone.Wood, Anchor = Anchor.BottomRight, Margin = 36, Width = 250, Height = 82, Visible = false,
    };

    private CutscenePlayer _player = null!;
    private Camera _camera = null!;
    private AudioListener _ears = null!;
    private CanvasSet _canvases = null!;
    private HudHandler _hud = null!;
    private PlayerRaycaster _sight = null!;
    private IWindowHandler _windows = null!;
    private IAudioSystem _audioSystem = null!;
    private Tweener _tweens = null!;
    private TimeManager _time = null!;
    private ChaptersController _chapters = null!;
    private bool _isSkipped;

    public Signal CinematicEnd { get; set; } = new();

    /// <summary>The player doesn't want to see the rest.</summary>
    public Signal Skipped { get; set; } = new();

    public Cutscene Cutscene => cutscene;

    public bool IsPlaying { get; private set; }

    /// <summary>Begins with what the player sees, not behind a curtain.</summary>
    public bool BeginsOpen { get; init; }

    /// <summary>Begins in the dark, where another scene has just ended.</summary>
    public bool BeginsDark { get; init; }

    /// <summary>Ends with what the player sees.</summary>
    public bool EndsOpen { get; init; }

    /// <summary>Ends in the dark, which lifts from whatever comes next.</summary>
    public bool EndsDark { get; init; }

    /// <summary>Lets the music of the level play on.</summary>
    public bool HoldAudioTheme { get; init; } = true;

    /// <summary>Everything else stands still meanwhile.</summary>
    public bool PauseGame { get; init; }

    /// <summary>Those who are away while it plays, besides everybody who is <see cref="IOffStage"/>.</summary>
    public IReadOnlyList<SceneObject> ObjectsToHide { get; init; } = [];

    /// <summary>Those who are there only while it plays.</summary>
    public IReadOnlyList<SceneObject> ObjectsToShow { get; init; } = [];

    /// <summary>Called in the dark, or at the last picture, before the player is back.</summary>
    public Action? Ending { get; init; }

    [Inject]
    public void Construct(
        CanvasSet canvases,
        HudHandler hud,
        PlayerRaycaster sight,
        IWindowHandler windows,
        IAudioSystem audioSystem,
        Tweener tweens,
        TimeManager time,
        ChaptersController chapters)
    {
        (_canvases, _hud, _sight, _windows) = (canvases, hud, sight, windows);
        (_audioSystem, _tweens, _time, _chapters) = (audioSystem, tweens, time, chapters);
    }

    /// <summary>
    /// With no options set the curtain goes 0, 1, 0 for the film and 1, 0 after it. If an await
    /// throws, the clean-up runs but CinematicEnd is not invoked.
    /// </summary>
    public async Task Play(CancellationToken stop)
    {
        // A second call returns at once; it neither waits for the running film nor invokes
        // CinematicEnd.
        if (IsPlaying)
        {
            return;
        }

        (IsPlaying, _isSkipped) = (true, false);
        _chapters.CurrentChapter?.OnFilm(true);
        _curtain.Alpha = BeginsDark ? 1 : 0;
        _canvases.Add(_canvas);
        var hold = PauseGame ? _time.HoldGame() : null;
        try
        {
            await Draw(BeginsOpen ? 0 : 1, stop);
            // Taken only once the curtain is drawn, so a cancel before this point leaves nothing
            // to give back.
            var giveBack = TakeOver();
            try
            {
                _player.Play(cutscene);
                await Draw(0, stop);
                await Watch(stop);
                // A skipped film closes the curtain even with EndsOpen, because the picture jumps
                // from the middle of the film to the level.
                await Draw(EndsOpen && !_isSkipped ? 0 : 1, stop);
            }
            finally
            {
                // Reached also when the film ran to its end or was cancelled; the film player has
                // to let go before the level comes back.
                _player.Skip();
                giveBack();
            }

            if (EndsDark)
            {
                // Not awaited, so Play finishes and CinematicEnd fires while it is still dark.
                // Lift then owns the canvas and removes it.
                _ = Scene.Run(Lift);
            }
            else
            {
                await Draw(0, stop);
            }
        }
        finally
        {
            hold?.Dispose();
            _skipButton.Visible = false;
            IsPlaying = false;
            _chapters.CurrentChapter?.OnFilm(false);
            // A curtain that is still dark belongs to Lift, so the canvas stays. After a cancel it
            // goes in any case, as nobody may be left to lift it.
            if (_curtain.Alpha == 0 || stop.IsCancellationRequested)
            {
                _canvases.Remove(_canvas);
            }
        }

        CinematicEnd.Invoke();
    }

    protected override void OnCreate()
    {
        _camera = Object.Add(new Camera { Enabled = false });
        _ears = Object.Add(new AudioListener { Enabled = false });
        // PauseGame stops game time, so the film must then run on real time or it would stand
        // still too.
        _player = Object.Add(new CutscenePlayer { UsesRealTime = PauseGame });
        _canvas.Children.Add([_curtain, _skipButton]);
        // Play clears the flag at its start, so a skip during the first closing of the curtain
        // counts: Watch then ends without waiting a frame.
        _canvas.Escaped = _skipButton.Clicked = () => _isSkipped = true;
        _canvas.Default = _skipButton;
    }

    protected override void OnDestroy()
    {
        // After an EndsDark film IsPlaying is already false, and Lift removes the canvas in its
        // own finally.
        if (IsPlaying)
        {
            _canvases.Remove(_canvas);
        }
    }

    private async Task Lift(CancellationToken stop)
    {
        try
        {
            await Draw(0, stop);
        }
        finally
        {
            _canvases.Remove(_canvas);
        }
    }

    private async Task Watch(CancellationToken stop)
    {
        // Real time, since the game's clock may be held while the film plays.
        var since = Runtime.Clock.Real;
        while (_player.IsPlaying && !_isSkipped)
        {
            _skipButton.Visible = Runtime.Clock.Real - since > SkipSeconds;
            await Runtime.Waits.NextFrame(stop);
        }

        _skipButton.Visible = false;
        if (_isSkipped)
        {
            // Fires before the level is given back; CinematicEnd still follows later.
            Skipped.Invoke();
        }
    }

    /// <returns>What gives the level back.</returns>
    private Action TakeOver()
    {
        // Read before anything is hidden, while the main camera is still the one the level was
        // seen through.
        _player.ViewBefore = Runtime.Single<Stage>().MainCamera?.Object;
        // Listed now, as only those active at this moment get Return at the end; somebody who was
        // away already is left alone.
        IOffStage[] cast = [.. Scene.OfType<IOffStage>().Where(static somebody => ((Component)somebody).Object.Active)];
        SceneObject[] away =
        [
            .. cast.Select(static somebody => ((Component)somebody).Object)
                .Concat(ObjectsToHide).Concat(_chapters.CurrentChapter?.GetObjectsToHideDuringCinematic() ?? [])
                .Distinct().Where(static thing => thing.Active),
        ];
        // A guest who is there already is not listed, so the end of the film doesn't take him
        // away.
        SceneObject[] guests = [.. ObjectsToShow.Where(static thing => !thing.Active)];
        Array.ForEach(away, static thing => thing.Active = false);
        Array.ForEach(guests, static thing => thing.Active = true);
        _hud.SetHudActive(false);
        _sight.enabled = false;
        _ears.Enabled = true;
        _audioSystem.SetPauseMusic(!HoldAudioTheme);
        _windows.OpenWindow(WindowType.FadeEffectView, new FadeEffectData(1, 1, 0));
        return () =>
        {
            // If the level went away during the film there is nothing to restore, and Ending isn't
            // called either.
            if (Object.IsDestroyed)
            {
                return;
            }

            Ending?.Invoke();
            _windows.CloseWindow(WindowType.FadeEffectView);
            _audioSystem.SetPauseMusic(false);
            _ears.Enabled = false;
            _sight.enabled = true;
            _hud.SetHudActive(true);
            Array.ForEach(guests, static thing => thing.Active = false);
            Array.ForEach(away, static thing => thing.Active = true);
            // Comes last, when the objects are active again.
            Array.ForEach(cast, static somebody => somebody.Return());
        };
    }

    private async Task Draw(float alpha, CancellationToken stop)
    {
        // Exact comparison serves here because callers pass just 0 and 1. The wait below likewise
        // needs the tween to end on exactly that value.
        if (_curtain.Alpha == alpha)
        {
            return;
        }

        // An older tween, such as one from Lift, would otherwise pull the same Alpha another way
        // and the wait might not end.
        _tweens.KillAllOf(_curtain);
        _ = _tweens.To(_curtain, static c => c.Alpha, static (c, v) => c.Alpha = v, alpha, CurtainSeconds).RealTime();
        await Runtime.Waits.Until(() => _curtain.Alpha == alpha, stop);
    }
}
