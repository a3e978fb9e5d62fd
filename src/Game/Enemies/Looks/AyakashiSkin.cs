/*
 * Lights the lanterns of a character and lets him play with a ball of light when he is bored.
 * Frame dims the lanterns, flares one up at intervals and measures how long he has stood idle;
 * then it starts Perform. Perform plays the throw and runs ShootSphere beside it, since the ball
 * flies longer than the clip lasts. Another animation may take over at any moment, so Perform
 * looks again after its waits. The _sphere field tells them all whether a ball is out.
 */
using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Rendering;

namespace GoldenApples.Enemies;

/// <summary>
/// Lanterns that flare up one by one, whichever likes. When he has nothing to do he lights them all, throws a ball of light,
/// and catches it.
/// </summary>
public sealed class AyakashiSkin : Component, IFrame
{
    private const float DelayToEnableRandomLightBombEffect = 2.5f;
    private const float FlareSeconds = 1.2f;

    // Standing still for so long, he gets bored.
    private const float Patience = 5;

    private const string ThrowClip = "ThrowThing";
    private const float ClipSeconds = 1.2f;
    private const float LeavesHand = 0.55f;

    // The ball's way out and back.
    private const float FlightSeconds = 1.7f;
    private const float Far = 2.2f;
    private const float High = 0.5f;

    private static readonly Color _glow = Color.Hex("#ffb04a");

    private static readonly ParticleStyle LightBall = new()
    {
        Rate = 60, Loops = true, Life = new(0.12f, 0.5f), Speed = new(0, 0.25f), Spread = 180, Size = new(0.24f, 0.03f),
        Start = Color.Hex("#fff0c0"), End = Color.Hex("#ff7a2a").WithAlpha(0), Shines = true,
    };

    /// <summary>
    /// Flare runs from 1, just lit, down to 0. The pairs are values, so a changed one must be
    /// written back into the list.
    /// </summary>
    private readonly List<(LightPiece Light, float Flare)> _lanterns = [];
    private Animator _animator = null!;
    private SceneObject _hand = null!;
    /// <summary>
    /// Set while a ball is in the air, and null otherwise; ShootSphere ends when it finds it null.
    /// </summary>
    private SceneObject? _sphere;
    private float _still;
    private float _next = DelayToEnableRandomLightBombEffect;

    /// <summary>
    /// A blend to another clip, or an animator stopped by freezing, doesn't count as idling.
    /// </summary>
    private bool IsBored => _animator.GetNextState() is null && _animator.GetState().Name is "Idle" && _animator.Speed > 0;

    public void Frame(float seconds)
    {
        for (var i = 0; i < _lanterns.Count; i++)
        {
            var (light, flare) = _lanterns[i];
            _lanterns[i] = (light, flare = MathF.Max(0, flare - (seconds / FlareSeconds)));
            // From 1.15 when freshly lit down to a glow of 0.25 that stays.
            var strength = 0.25f + (0.9f * flare);
            light.Shine(new Color(_glow.R * strength, _glow.G * strength, _glow.B * strength));
        }

        _next -= seconds;
        if (_next < 0)
        {
            _next = DelayToEnableRandomLightBombEffect;
            var lit = Runtime.Random.Next(_lanterns.Count);
            _lanterns[lit] = (_lanterns[lit].Light, 1);
        }

        // Anything but idling sets the count back, so the 5 seconds must be unbroken.
        _still = IsBored && _sphere is null ? _still + seconds : 0;
        if (_still > Patience)
        {
            // Set back before the start, or the next frame could start a second performance.
            _still = 0;
            Run(Perform);
        }
    }

    public void ShowAllLightBombEffects()
    {
        for (var i = 0; i < _lanterns.Count; i++)
        {
            _lanterns[i] = (_lanterns[i].Light, 1);
        }
    }

    protected override void OnStart()
    {
        _animator = Object.Require<Animator>();
        _hand = Object.Require<Skeleton>().Socket(Humanoid.RightHand);
        // Lanterns are numbered from 1 without a gap: the search ends at the first number that is
        // missing.
        for (var i = 1; Object.Find($"Lantern{i}") is { } lantern; i++)
        {
            _lanterns.Add((new LightPiece(lantern), 0));
        }
    }

    /// <summary>
    /// The ball belongs to the scene and isn't his child, so it wouldn't disappear with him.
    /// </summary>
    protected override void OnDisable() => ReturnSphereEffect();

    private async Task Perform(CancellationToken stop)
    {
        var before = _animator.GetState().Name;
        ShowAllLightBombEffects();
        _animator.Play(ThrowClip, fade: 0.25f);
        await Runtime.Waits.Seconds(LeavesHand, stop);
        // If something else was played in the meantime, he has nothing in his hand to throw.
        if (!IsThrowing)
        {
            return;
        }

        // Not awaited yet: 0.65 seconds of the clip are left but the ball needs 1.7, so he is back
        // in his old pose for about a second before he catches it.
        var flight = ShootSphere(stop);
        await Runtime.Waits.Seconds(ClipSeconds - LeavesHand, stop);
        // Whatever has replaced the throw by now must not be overruled.
        if (IsThrowing)
        {
            _animator.Play(before, fade: 0.35f);
        }

        await flight;
        ShowAllLightBombEffects();
    }

    /// <summary>
    /// During a blend the current state is still the old one, so the coming one is asked first.
    /// </summary>
    private bool IsThrowing => (_animator.GetNextState() ?? _animator.GetState()).Name == ThrowClip;

    private async Task ShootSphere(CancellationToken stop)
    {
        _sphere = Scene.Create("LightBall");
        _sphere.Layer = Object.Layer;
        _sphere.Position = _hand.Position;
        _sphere.Add(new Particles(LightBall));
        _sphere.Add(new Lamp { Color = _glow, Intensity = 1.4f, Range = 3 });
        var (from, ahead) = (_hand.Position, Object.Forward);
        for (var time = 0f; time < FlightSeconds && _sphere is { } ball; time += Runtime.Clock.FrameSeconds)
        {
            var share = time / FlightSeconds;
            // Rises from 0 to 1 at half time and falls back, which carries the ball 2.2 metres
            // ahead and home again. The height goes through a whole wave: half a metre up after a
            // quarter of the flight, as much down after three quarters.
            var way = MathF.Sin(share * MathF.PI);
            // It leaves where it was thrown, and comes back to wherever the hand is by then.
            ball.Position = Vector3.Lerp(from, _hand.Position, share) + (ahead * (way * Far)) + new Vector3(0, MathF.Sin(share * MathF.PI * 2) * High, 0);
            await Runtime.Waits.NextFrame(stop);
        }

        ReturnSphereEffect();
    }

    private void ReturnSphereEffect()
    {
        _sphere?.Destroy();
        _sphere = null;
    }
}
