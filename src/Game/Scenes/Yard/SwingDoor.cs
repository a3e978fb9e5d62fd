using Engine;
using Engine.Tweens;
using GoldenApples.Player;

namespace GoldenApples.Scenes.Yard;

/// <summary>A door that swings on its hinge, there and back.</summary>
public sealed class SwingDoor : Component, IInteractable
{
    private const float Angle = 100;
    private const float Seconds = 0.7f;

    private Tween _swing;

    public event Action? OnInteracted;

    public bool IsOpen { get; private set; }

    public SceneObject gameObject => Object;

    public void Interact()
    {
        IsOpen = !IsOpen;
        _swing.Kill();
        _swing = Runtime.Find<Tweener>()!
            .RotateLocal(Object, Turn.Yaw(IsOpen ? Angle : 0), Seconds)
            .Ease(IsOpen ? Ease.OutBack : Ease.InOutSine);
        OnInteracted?.Invoke();
    }

    public void UpdateHud() => PlayerControllerNew.Instance?.InputSystem.SpecialButtonState = SpecialButtonStates.Interact;

    // Doors of the levels rest here; what swings lies on a layer of its own.
    protected override void OnCreate() => Object.Layer = 0;
}
