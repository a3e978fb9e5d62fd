/*
 * Draws two full-screen images, frost and sparks, on one canvas, each run by its own countdown.
 * The Start methods only set the times; Frame counts them down, sets the alphas and hides the
 * canvas once both have run out.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Composition;

namespace GoldenApples.Player;

/// <summary>What covers the player's eyes when something bad happens to him: frost, or sparks.</summary>
public sealed class FreezeEffect : Component, IFrame
{
    private const float Strongest = 0.9f;
    private const float FadeIn = 1;
    private const float FadeOut = 0.95f;

    private readonly Image _frost = new() { Source = "ui/effects/frost.svg", Anchor = Anchor.Fill, Alpha = 0 };
    private readonly Image _sparks = new() { Source = "ui/effects/shock.svg", Anchor = Anchor.Fill, Alpha = 0 };
    private readonly Canvas _canvas = new() { Name = "Effects", Order = -1 };
    private CanvasSet _canvases = null!;
    private float _freezingTime;
    /// <summary>
    /// Never zero at first, since Frame divides by it even when only sparks are running.
    /// </summary>
    private float _thaw = FadeOut;
    private float _shockTime;
    private float _flash;

    [Inject]
    public void Construct(CanvasSet canvases) => _canvases = canvases;

    /// <summary>Lets frost grow over the picture; it is gone again when the time is over.</summary>
    public void StartFreezingEffect(float time) => (_freezingTime, _thaw) = (time, MathF.Min(FadeOut, time / 2));

    /// <summary>Lets sparks leap around the rim of the picture.</summary>
    public void StartShockEffect(float time) => _shockTime = time;

    public void DisableFreezeEffect()
    {
        _freezingTime = _shockTime = 0;
        _frost.Alpha = _sparks.Alpha = 0;
        _canvas.Visible = false;
    }

    public void Frame(float seconds)
    {
        if (_freezingTime <= 0 && _shockTime <= 0)
        {
            _canvas.Visible = false;
            return;
        }

        _canvas.Visible = true;
        _freezingTime -= seconds;
        // The upper bound is the present alpha, so thawing can't brighten the frost. With a time
        // of 1 the thaw is 0.5: frost grows to about 0.45, holds until 0.25 seconds are left, then
        // fades to 0.
        _frost.Alpha = _freezingTime > _thaw
            ? MathF.Min(Strongest, _frost.Alpha + (seconds * Strongest / FadeIn))
            : Math.Clamp(_freezingTime / _thaw * Strongest, 0, _frost.Alpha);

        _shockTime -= seconds;
        _flash -= seconds;
        // Sparks change every 0.04 to 0.13 seconds, not each frame, and stand still while no time
        // passes.
        if (_flash <= 0 && seconds > 0)
        {
            _flash = 0.04f + (Runtime.Random.NextSingle() * 0.09f);
            _sparks.Alpha = _shockTime > 0 ? 0.15f + (Runtime.Random.NextSingle() * 0.8f) : 0;
            _sparks.Scale = new(Runtime.Random.Next(2) == 0 ? 1 : -1, Runtime.Random.Next(2) == 0 ? 1 : -1);
        }
    }

    /// <summary>
    /// Needs the injected canvas set. Clearing the timers here drops an effect started before
    /// enabling.
    /// </summary>
    protected override void OnEnable()
    {
        _canvas.Children.Add([_frost, _sparks]);
        _canvases.Add(_canvas);
        DisableFreezeEffect();
    }

    protected override void OnDisable()
    {
        _canvases.Remove(_canvas);
        _canvas.Children.Remove(_frost);
        _canvas.Children.Remove(_sparks);
    }
}
