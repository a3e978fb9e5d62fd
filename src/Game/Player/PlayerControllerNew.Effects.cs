using System.Numerics;
using Engine;
using Engine.Physics;
using GoldenApples.Common;
using GoldenApples.Services;
using GoldenApples.Sound;
using GoldenApples.Ui;

namespace GoldenApples.Player;

/// <summary>What can be done to the player.</summary>
public sealed partial class PlayerControllerNew
{
    private const float FieldShock = 10;

    // Frozen limbs take a while.
    private const float ThawSeconds = 2;

    private Routine? _effect;
    private bool _isStiff;
    private bool _isHeld;

    /// <summary>Shocked or frozen; it lasts a little longer than the stiffness itself.</summary>
    public bool Frozen { get; private set; }

    public bool IsCaught { get; private set; }

    /// <summary>Where policemen chase.</summary>
    public bool dangerousZone => _zones.IsIn(Const.DANGEROUS_ZONE);

    /// <summary>Where nobody sees him.</summary>
    public bool isPlayerInSafeZone => _zones.IsIn(Const.STOP_CHASING_ZONE);

    public bool IsInHouse => Object.Get<TargetTriggersInteractor>() is { IsInHouse: true };

    /// <summary>Holds the player where he is until <see cref="UnStopPlayer"/>, however often it was called.</summary>
    public void StopPlayer()
    {
        _isHeld = true;
        Settle();
    }

    public void UnStopPlayer()
    {
        _isHeld = IsCaught = false;
        Settle();
    }

    public void Catch()
    {
        StopAllEffects();
        StopPlayer();
        IsCaught = true;
    }

    /// <summary>Ends shock and frost at once. Whoever holds the player besides goes on holding him.</summary>
    public void StopAllEffects()
    {
        _effect?.Stop();
        EndEffect();
        Frozen = false;
    }

    public void ShockPlayer(float time)
    {
        if (IsCaught)
        {
            return;
        }

        _analytics.DesignEvent(EventId.EffectShock, $"{SubEventId.MainGame}", _sceneController.PlayedPlaceName(), Const.PLAYER_TAG);
        StopAllEffects();
        _freezeEffect.StartShockEffect(time);
        _drunkEffect.StartDrunkIn();
        _effect = Run(async cancel =>
        {
            Stiffen("SELF_SHOCKED");
            for (var left = time; left > 0; left -= Runtime.Clock.FrameSeconds)
            {
                var (sin, cos) = MathF.SinCos((float)Runtime.Clock.Game * 47);
                eyes.LocalRotation = Turn.Euler(sin, cos * MathF.Sin((float)Runtime.Clock.Game * 31), 0);
                await Runtime.Waits.NextFrame(cancel);
            }

            EndEffect();
            Frozen = false;
        });
    }

    public void Freez(float time)
    {
        // What flew already when he was caught comes too late.
        if (IsCaught)
        {
            return;
        }

        _analytics.DesignEvent(EventId.EffectFreeze, $"{SubEventId.MainGame}", _sceneController.PlayedPlaceName(), Const.PLAYER_TAG);
        StopAllEffects();
        _freezeEffect.StartFreezingEffect(time);
        _audioSystem.PlaySound(Clips.MechanicFreezeEffect);
        _effect = Run(async cancel =>
        {
            Stiffen("SELF_FROZEN");
            hands.Frost = _figure.Frost = 0.85f;
            await Runtime.Waits.Seconds(time, cancel);
            EndEffect();
            await Runtime.Waits.Seconds(ThawSeconds, cancel);
            Frozen = false;
        });
    }

    private void Stiffen(string term)
    {
        Frozen = _isStiff = true;
        Settle();
        Body.Velocity = new Vector3(0, Body.Velocity.Y, 0);
        _windowHandler.OpenWindow(WindowType.PopupText, _texts.Find(term));
        _windowHandler.OpenWindow(WindowType.ScreenBlocker, new ScreenBlocker.OpenData(ScreenBlocker.OpenData.OpenTypeEnum.Transparent));
    }

    private void EndEffect()
    {
        // While he thaws, a blocker is somebody else's.
        if (_isStiff)
        {
            _isStiff = false;
            _windowHandler.CloseWindow(WindowType.ScreenBlocker);
            Settle();
        }

        _freezeEffect.DisableFreezeEffect();
        // His head goes on humming for a while.
        _drunkEffect.StartDrunkOut();
        hands.Frost = _figure.Frost = 0;
        eyes.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Makes him as free as those allow who hold him and what he suffers from.</summary>
    private void Settle()
    {
        JumpDisabled = ControlDisabled = _isHeld || _isStiff;
        // Stiff as he may be, he falls from where he jumped to.
        Body.IsKinematic = _isHeld;
        if (ControlDisabled)
        {
            Movement.Rest();
            EndPress();
        }
        else
        {
            InteractSystem.EnableCanTakeItems();
        }

        InteractSystem.UpdateHud();
    }

    private void Enter(SceneObject zone)
    {
        if (zone.Tag == Const.ELECTRIC_FIELD)
        {
            // Thrown back to where he came from, but into no wall.
            ThrowBack(new Vector3(0, 1, 0));
            ThrowBack(zone.Forward * (Vector3.Dot(Object.Position - zone.Position, zone.Forward) > 0 ? 2 : -2));
            ShockPlayer(FieldShock);
            _audioSystem.PlaySound(Clips.MechanicElectroEffect);
        }
    }

    private void ThrowBack(Vector3 way)
    {
        var chest = Object.Position + new Vector3(0, tuning.StandingHeight / 2, 0);
        var far = way.Length();
        if (PhysicsWorld.Of(Runtime).SphereCast(chest, tuning.Radius * 0.9f, way, far, Layers.All, Triggers.Ignore, out var hit, Body))
        {
            // From here the head must fit as well.
            way *= MathF.Max(0, hit.Distance - (way.Y > 0 ? tuning.StandingHeight / 2 : 0.05f)) / far;
        }

        Object.Position += way;
    }
}
