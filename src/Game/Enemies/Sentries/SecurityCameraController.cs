/*
 * Watches a box and answers a player in it with yellow light, then with a red alarm that howls
 * until he leaves. Frame tests the box, turns the camera and starts Watch when he steps in; Watch
 * follows _onTarget, which Frame keeps up to date. A stun blinds the camera, waits for the
 * Breakdown and switches it on again, unless DisableCamera was called.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Inventory;
using GoldenApples.Player;
using GoldenApples.Scenes;
using GoldenApples.Services;
using GoldenApples.Sound;

namespace GoldenApples.Enemies;

/// <summary>
/// Watches a patch of ground, drawn there in the colour of what it thinks: green; yellow while somebody is on it; red, with an
/// alarm that calls the neighbour, if he stays.
/// </summary>
/// <param name="zone">The box that it sees.</param>
public sealed class SecurityCameraController(SceneObject zone) : Component, IFrame, IStunnable, IContactEnter
{
    private const string _enemyID = "SecurityCamer";
    private const float Patience = 3;
    private const int Alarm = 3;
    private const float Haste = 3;

    // On the ground green would be an invitation.
    private static readonly Color Forbidden = Color.Hex("#ff8038");

    private static readonly Vector3 Lens = new(0.05f, 0.05f, 0.25f);

    private IAudioSystem _audioSystem = null!;
    private DesignAnalytics _analytics = null!;
    private SceneController _sceneController = null!;
    private DifficultyDataHolder _difficulty = null!;
    private Breakdown _breakdown = null!;
    private SignalLights _lights = null!;
    private SignalLights _ground = null!;
    private Quaternion _rest;
    /// <summary>
    /// The latest sound, kept so that the next one can cut it off and the alarm can wait for its
    /// length.
    /// </summary>
    private IClipHolder? _sound;
    private Routine? _watch;
    private bool _onTarget;
    /// <summary>
    /// Also stays true for good once the camera is switched off, which is why hits and visitors are
    /// then ignored.
    /// </summary>
    private bool _isStun;
    private bool _isOff;

    /// <summary>Raised with each howl of the alarm.</summary>
    public event Action? ActiveCamera;

    [Inject]
    public void InstallBindings(
        IAudioSystem audioSystem,
        DesignAnalytics analytics,
        SceneController sceneController,
        DifficultyDataHolder difficulty)
    {
        _audioSystem = audioSystem;
        (_analytics, _sceneController, _difficulty) = (analytics, sceneController, difficulty);
    }

    public void Frame(float seconds)
    {
        var player = PlayerControllerNew.Instance;
        var isInside = player is { IsDestroyed: false } && IsInZone(player.Object.Position + Vector3.UnitY);
        // Only the step from outside to inside starts a watch, or each frame would start it anew.
        var enters = isInside && !_onTarget;
        _onTarget = isInside;
        if (enters && !_isStun)
        {
            // Who leaves and soon returns may find the last watch still waiting for its howl to
            // end; two must not run at once.
            _watch?.Stop();
            _watch = Run(Watch);
        }

        // A stunned camera turns back to its rest pose, like one with nobody in its box.
        var goal = isInside && !_isStun ? Turn.LookAlong(player!.Object.Position + Vector3.UnitY - Object.Position) : _rest;
        Object.Rotation = Quaternion.Slerp(Object.Rotation, goal, 1 - MathF.Exp(-Haste * seconds));
    }

    public void Stun(StunType type)
    {
        // Read at each hit, so the current difficulty decides. Glue counts as a plain stun here,
        // though a probe ignores it.
        var settings = _difficulty.GetCurrentDifficultySettings;
        StunCamera(
            type switch
            {
                StunType.Freeze => settings.mechanismFreezeDuration,
                StunType.Shocked => settings.mechanismShockedDuration,
                _ => settings.mechanismStunnedDuration,
            },
            type);
    }

    public void ContactEnter(in Contact contact)
    {
        // Any world item will do, however slowly it comes.
        if (contact.Other.Owner.Get<WorldItem>() is not null)
        {
            Stun(StunType.Hit);
        }
    }

    public void StunCamera(float time, StunType type)
    {
        // A further hit doesn't lengthen the stun.
        if (_isStun)
        {
            return;
        }

        // Done before the routine starts, so a running watch and its howl end with the hit.
        Blind();
        Run(async stop =>
        {
            await _breakdown.Last(type, time, stop);
            // If DisableCamera was called during the breakdown, the camera stays stunned and dark;
            // otherwise both end here.
            _isStun = _isOff;
            _lights.IsOn = _ground.IsOn = !_isOff;
            Signal(SignalLights.Calm);
        });
    }

    /// <summary>Sees and says nothing any more.</summary>
    public void DisableCamera()
    {
        _isOff = true;
        Blind();
    }

    protected override void OnCreate()
    {
        _rest = Object.Rotation;
        var signal = Scene.PlaceModel("models/props/CameraSight.glb");
        var (eye, sight) = (signal.Require("Eye"), signal.Require("Sight"));
        // The eye turns with the camera; the patch isn't attached to it and so stays on the
        // ground.
        eye.SetParent(Object, keepWorldPose: false);
        eye.LocalPosition = Lens;
        // The middle of the box's underside, raised a little.
        sight.Position = zone.ToWorldPoint(new Vector3(0, -0.5f, 0)) + new Vector3(0, 0.24f, 0);
        // Half the box's width and depth: 3 for a box 6 wide.
        sight.LocalScale = new Vector3(zone.WorldScale.X / 2, 1, zone.WorldScale.Z / 2);
        sight.Look().Opacity = 0.4f;
        _breakdown = Object.Add(new Breakdown());
        (_lights, _ground) = (new SignalLights(eye.Look()), new SignalLights(sight.Look()));
        Signal(SignalLights.Calm);
    }

    private async Task Watch(CancellationToken stop)
    {
        _analytics.DesignEvent(EventId.PrepareEnemy, $"{SubEventId.MainGame}", _sceneController.ActiveSceneName(), _enemyID);
        Signal(SignalLights.Wary);
        Play(Clips.CameraYellow);
        // Ends after 3 seconds, or earlier when Frame finds him gone.
        for (var passed = 0f; passed < Patience && _onTarget; passed += Runtime.Clock.FrameSeconds)
        {
            await Runtime.Waits.NextFrame(stop);
        }

        if (_onTarget)
        {
            _analytics.DesignEvent(EventId.CaughtEnemy, $"{SubEventId.MainGame}", _sceneController.ActiveSceneName(), _enemyID);
            Signal(SignalLights.Angry);
            // Called once per watch, to where the player is at this moment; the loop below only
            // repeats howl, event and noise.
            Neighbor.Current?.StartWalkToMechanismAlarm(PlayerControllerNew.Instance!.Object.Position);
        }

        while (_onTarget)
        {
            Play(Clips.CameraRed);
            ActiveCamera?.Invoke();
            PlayerControllerNew.Instance!.SetNoise(Alarm);
            // One second at least, or a missing or empty sound would let the loop run without a
            // pause.
            await Runtime.Waits.Seconds(MathF.Max(1, _sound?.GetClipLength() ?? 0), stop);
        }

        // Reached when the player has left. A stun stops this routine before, and Blind silences
        // the sound instead.
        _sound?.Stop();
        Signal(SignalLights.Calm);
    }

    private void Blind()
    {
        _isStun = true;
        _watch?.Stop();
        _sound?.Stop();
        _lights.IsOn = _ground.IsOn = false;
    }

    /// <summary>
    /// Lens and ground share a colour except when calm, where the ground shows the orange one.
    /// </summary>
    private void Signal(Color color) => (_lights.Color, _ground.Color) = (color, color == SignalLights.Calm ? Forbidden : color);

    private void Play(Clips clip)
    {
        _sound?.Stop();
        _sound = _audioSystem.PlaySound3DAtTransform(clip, Object);
    }

    private bool IsInZone(Vector3 place)
    {
        // Measured in the box's own space, where it reaches 0.5 to each side however it is turned
        // or scaled. The edge itself is outside.
        var at = Vector3.Abs(zone.ToLocalPoint(place));
        return at.X < 0.5f && at.Y < 0.5f && at.Z < 0.5f;
    }
}
