using System.Numerics;
using Engine;
using Engine.Tweens;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Controls;
using GoldenApples.Inventory;
using GoldenApples.Ui;

namespace GoldenApples.World;

/// <summary>The lid of the player's own chest. Whatever he puts in is there again wherever he finds a chest of his.</summary>
public sealed class Chest : Component, IInteractable, IChest
{
    private const float OpenAngle = 90;

    private IWindowHandler _windowHandler = null!;
    private InputSystem _input = null!;
    private Tweener _tweens = null!;
    private Quaternion _closed;

    public event Action? OnInteracted;

    public event Action? OnChestOpened;

    public event Action? OnChestClosed;

    public SceneObject gameObject => Object;

    /// <summary>The player has opened it before.</summary>
    public bool IsInteracted { get; private set; }

    /// <summary>The first use shows how a chest is used.</summary>
    public bool IsTutorial { get; set; }

    [Inject]
    public void InstallBindings(IWindowHandler windowHandler, InputSystem input, Tweener tweens) =>
        (_windowHandler, _input, _tweens) = (windowHandler, input, tweens);

    public void Interact()
    {
        _windowHandler.OpenWindow(WindowType.ChestView, new ChestContractor.OpenData(this, IsTutorial && !IsInteracted));
        IsInteracted = true;
        OnInteracted?.Invoke();
    }

    public void UpdateHud() => _input.SpecialButtonState = SpecialButtonStates.Interact;

    public void AnimateOpen()
    {
        Turn(OpenAngle, 1.5f, Ease.OutBounce);
        OnChestOpened?.Invoke();
    }

    public void AnimateClose()
    {
        Turn(0, 1, Ease.OutBounce);
        OnChestClosed?.Invoke();
    }

    protected override void OnCreate() => _closed = Object.LocalRotation;

    // The game waits while the window is open.
    private void Turn(float angle, float seconds, Ease ease)
    {
        _tweens.KillAllOf(Object);
        _tweens.RotateLocal(Object, _closed * Engine.Turn.Euler(angle, 0, 0), seconds).Ease(ease).RealTime();
    }
}
