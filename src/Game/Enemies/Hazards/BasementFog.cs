/*
 * Drives a cloud that swells while the player is near, moans, and at last publishes an alert with
 * its position. One routine, kept in _life, runs Lurk and sets _anger and _moan; Frame turns these
 * two into size, mouth and tempo. A stun replaces that routine, holds the cloud still through
 * _isFrozen, and then goes on into Lurk by itself. AddTo builds the object, and the model must be
 * placed under the name Skin because OnCreate requires it.
 */
using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Models;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;

namespace GoldenApples.Enemies;

/// <summary>A cloud that lives in the dark and wants to be alone. Whoever stays close makes it swell, and moan until somebody comes.</summary>
public sealed class BasementFog : Component, IFrame, IStunnable, ITriggerEnter
{
    private const string Model = "models/props/BasementFog.glb";
    private const float Radius = 0.75f;
    private const float Height = 1.25f;
    private const float HardHit = 4;
    /// <summary>
    /// Scale of the body at rest. Full anger adds 0.3, which makes 1.02, and breathing sways it by
    /// 0.03 either way.
    /// </summary>
    private const float Calm = 0.72f;

    private AlertEvent _alertEvent = null!;
    private AlienCatSettings _settings;
    private SceneObject _body = null!;
    private SceneObject _mouth = null!;
    private SceneObject[] _puffs = [];
    private Vector3[] _places = [];
    private Particles _sparks = null!;
    private Routine? _life;
    private float _time;
    private float _anger;
    private float _moan;
    private bool _isFrozen;

    public static BasementFog AddTo(SceneObject place) => place.Scene.Assemble(() =>
    {
        var fog = place.Scene.Create(nameof(BasementFog));
        fog.Place(place.Position + new Vector3(0, Height, 0), place.Rotation);
        fog.Add(new SphereCollider { Radius = Radius, IsTrigger = true });
        place.Scene.PlaceModel(Model, fog, "Skin");
        return fog.Add(new BasementFog());
    });

    [Inject]
    public void Construct(DifficultyDataHolder difficulty, AlertEvent alertEvent) =>
        (_settings, _alertEvent) = (difficulty.GetCurrentDifficultySettings.catSettings, alertEvent);

    /// <summary>
    /// A touch alone does nothing: it takes an item with a body that is faster than HardHit.
    /// </summary>
    public void TriggerEnter(Collider own, Collider other)
    {
        if (other.Owner.Get<WorldItem>() is { Rigidbody: { } thing } && thing.Velocity.Length() > HardHit)
        {
            Stun(StunType.Hit);
        }
    }

    public void Stun(StunType type)
    {
        // The old routine has to end first, or two of them would write _anger and _moan. A stun
        // during a stun thus starts the time anew.
        _life?.Stop();
        _life = Run(async stop =>
        {
            (_isFrozen, _anger, _moan) = (true, 0, 0);
            // The zero also clears frost left by a freeze that this stun has interrupted.
            _body.Look().Frost = type == StunType.Freeze ? 0.9f : 0;
            Runtime.Find<Speakers>()?.Play(type == StunType.Freeze ? "MechanicFreezeEffect" : "MechanicElectroEffect", Object.Position);
            if (type != StunType.Freeze)
            {
                _sparks.Play();
            }

            await Runtime.Waits.Seconds(_settings.stunDuration, stop);
            _sparks.Stop();
            (_isFrozen, _body.Look().Frost) = (false, 0);
            // Lurk goes on inside this routine, so _life still stands for it and the next stun can
            // stop it.
            await Lurk(stop);
        });
    }

    public void Frame(float seconds)
    {
        if (_isFrozen)
        {
            return;
        }

        // Time is summed up here instead of read from the clock, so a change of tempo doesn't make
        // the waves jump. At full anger it runs four times as fast.
        _time += seconds * (1 + (3 * _anger));
        // A moan set to 1 fades to nothing in 1.5 seconds.
        _moan = MathF.Max(0, _moan - (seconds / 1.5f));
        _body.LocalScale = new Vector3(Calm + (0.3f * _anger) + (0.03f * MathF.Sin(_time * 1.7f)));
        _body.LocalPosition = new Vector3(0, 0.08f * MathF.Sin(_time), 0);
        // At rest the mouth is 0.35 by 0.3. With full anger and a fresh moan it is 0.35 + 0.3 +
        // 1.6 = 2.25 wide and 0.3 + 0.2 + 2.2 = 2.7 high.
        _mouth.LocalScale = new Vector3(0.35f + (0.3f * _anger) + (1.6f * _moan), 0.3f + (0.2f * _anger) + (2.2f * _moan), 1);
        for (var i = 0; i < _puffs.Length; i++)
        {
            // Starts from the stored place, so the puffs sway without drifting off; the index
            // shifts the phase and keeps them out of step.
            _puffs[i].LocalPosition = _places[i] + (new Vector3(MathF.Sin(_time + i), MathF.Sin((_time * 1.3f) + (2 * i)), MathF.Cos(_time + (3 * i))) * 0.05f);
        }

        // It turns towards the player from three times the range at which he disturbs it.
        if (PlayerControllerNew.Instance is { } player && Vector3.Distance(player.Object.Position, Object.Position) < 3 * _settings.detectRange)
        {
            var way = (player.Eyes.Position - Object.Position) with { Y = 0 };
            // The exponential makes the turn independent of the frame rate: after 0.4 seconds
            // about 63 % of the way is done. Without its height, the direction keeps the body
            // upright.
            _body.Rotation = Quaternion.Slerp(_body.Rotation, Turn.LookAlong(way), 1 - MathF.Exp(-2.5f * seconds));
        }
    }

    protected override void OnCreate()
    {
        _body = Object.Require("Skin");
        _mouth = _body.Require("Mouth");
        _puffs = [.. _body.Children.Where(part => part.Name.StartsWith("Puff", StringComparison.Ordinal))];
        _places = [.. _puffs.Select(puff => puff.LocalPosition)];
        foreach (var puff in _puffs)
        {
            puff.Look().Opacity = 0.82f;
            puff.Look().Shine = Color.Hex("#0d1f1a");
            puff.Require<MeshView>().ThrowsShadow = false;
        }

        Object.Add(new Particles(new ParticleStyle
        {
            Shape = ParticleShape.Puff, Rate = 7, Loops = true, Life = new(1.5f, 3), Speed = new(0.1f, 0.4f), Spread = 180, Room = new(1.1f, 0.7f, 1.1f),
            Size = new(0.5f, 1.1f), Turning = 30, Start = Color.Hex("#7d9c90").WithAlpha(0.3f), End = Color.Hex("#5b7a72").WithAlpha(0),
        }));
        _sparks = Object.CreateChild("Sparks").Add(new Particles(Ailments.Spark) { PlayOnEnable = false });
    }

    protected override void OnStart() => _life = Run(Lurk);

    /// <summary>
    /// With a timer of 4 seconds it moans after 4 seconds of company and publishes the alert after
    /// 2 more. If the player leaves in between, or once the alert is out, it begins again with no
    /// anger.
    /// </summary>
    private async Task Lurk(CancellationToken stop)
    {
        while (true)
        {
            _anger = 0;
            await Runtime.Waits.Until(IsDisturbed, stop);
            if (await Bears(_settings.timer, stop))
            {
                Runtime.Find<Speakers>()?.Play("FogSound", Object.Position);
                _moan = 1;
                if (await Bears(_settings.timer / 2, stop))
                {
                    _alertEvent.Publish(Object.Position, true);
                }
            }
        }
    }

    /// <summary>Gets angrier, and ends early, and tells so, when it is left alone.</summary>
    private async Task<bool> Bears(float seconds, CancellationToken stop)
    {
        for (var left = seconds; left > 0; left -= Runtime.Clock.FrameSeconds)
        {
            if (!IsDisturbed())
            {
                return false;
            }

            // Grows by the share of the timer that has passed, so it is full at about the moan and
            // stays at 1 during the second wait.
            _anger = MathF.Min(_anger + (Runtime.Clock.FrameSeconds / _settings.timer), 1);
            await Runtime.Waits.NextFrame(stop);
        }

        return true;
    }

    /// <summary>
    /// The cloud hangs Height above its place, so the player's position is raised as much before
    /// the two are compared.
    /// </summary>
    private bool IsDisturbed() =>
        PlayerControllerNew.Instance is { IsOn: true } player
        && Vector3.Distance(player.Object.Position + new Vector3(0, Height, 0), Object.Position) < _settings.detectRange;
}
