/*
 * Slides a button up or down and sets the turret to match. Using it, or calling one of the two
 * public turn methods, starts Switch, which moves the button for half a second and only then
 * applies the new state through Restore, plays the sound and raises the events. Restore alone does
 * the same without slide, sound or events, which is how TurretSaveComponent puts a saved state
 * back.
 */
using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Physics;
using Engine.Tweens;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Sound;

namespace GoldenApples.Enemies;

/// <summary>Puts a turret to sleep, and wakes it up again. Its screen shows how the turret is.</summary>
public sealed class TurrelBtn(Turret turret) : Usable
{
    private const string Model = "models/props/TurretSwitch.glb";
    private const float Depth = 0.06f;
    private const float Seconds = 0.5f;

    private static readonly Vector3 Size = new(0.64f, 1.3f, 0.46f);

    private IAudioSystem _audioSystem = null!;
    private SceneObject _button = null!;
    private SceneObject _awake = null!;
    private SceneObject _asleep = null!;
    private SignalLights _lamp = null!;
    private Vector3 _up;
    private Routine? _move;

    public event Action? OnTurretDisabled;

    /// <summary>It was switched, to this: to be kept.</summary>
    public event Action<bool>? OnSwitched;

    public static TurrelBtn AddTo(SceneObject place, Turret turret) => place.Scene.Assemble(() =>
    {
        var panel = place.Scene.PlaceModel(Model, name: nameof(TurrelBtn)).Root;
        panel.Place(place.Position, place.Rotation);
        // The box is centred half its height up, at 0.65, so it reaches from the panel's origin to
        // 1.3 above it.
        panel.Add(new BoxCollider { Size = Size, Center = new Vector3(0, Size.Y / 2, 0) });
        return panel.Add(new TurrelBtn(turret));
    });

    [Inject]
    public void InstallBindings(IAudioSystem audioSystem) => _audioSystem = audioSystem;

    public void TurnOnTurretButton() => Switch(isOn: true);

    public void TurnOffTurretButton() => Switch(isOn: false);

    /// <summary>As it was left: nobody hears about it.</summary>
    public void Restore(bool isOn)
    {
        _button.LocalPosition = Place(isOn);
        Show(isOn);
    }

    /// <summary>
    /// IsWork changes only when a slide ends, so a second use during the slide asks for the same
    /// state again and doesn't turn it round.
    /// </summary>
    protected override void Use() => Switch(!turret.IsWork);

    protected override void OnCreate()
    {
        (_button, _awake, _asleep) = (Object.Require("Button"), Object.Require("Awake"), Object.Require("Asleep"));
        _lamp = SignalLights.Of(Object);
        // The model's own button position counts as switched on. It must be read before Restore,
        // which works out both positions from it.
        _up = _button.LocalPosition;
        Restore(turret.IsWork);
    }

    private void Switch(bool isOn)
    {
        // Two slides at once would both write the button's position.
        _move?.Stop();
        _move = Run(async stop =>
        {
            var from = _button.LocalPosition;
            for (var time = 0f; time < Seconds; time += Runtime.Clock.FrameSeconds)
            {
                // OutBack runs past 1 before it settles, and Lerp doesn't clamp, so the button
                // goes a little too far and springs back.
                _button.LocalPosition = Vector3.Lerp(from, Place(isOn), Easing.Of(Ease.OutBack, time / Seconds));
                await Runtime.Waits.NextFrame(stop);
            }

            // The loop ends before it has drawn a share of 1, so this sets the exact end position.
            // It also comes before the events, so listeners already find the turret in its new
            // state.
            Restore(isOn);
            _audioSystem.PlaySound3DAtTransform(Clips.Button, Object);
            OnSwitched?.Invoke(isOn);
            if (!isOn)
            {
                OnTurretDisabled?.Invoke();
            }
        });
    }

    private void Show(bool isOn)
    {
        turret.SetState(isOn);
        (_awake.Active, _asleep.Active) = (isOn, !isOn);
        _lamp.Color = isOn ? SignalLights.Calm : SignalLights.Wary;
    }

    private Vector3 Place(bool isOn) => isOn ? _up : _up - new Vector3(0, Depth, 0);
}
