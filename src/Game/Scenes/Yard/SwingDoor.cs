using Engine;
using Engine.Tweens;

namespace GoldenApples.Scenes.Yard;

/// <summary>A door that swings on its hinge, there and back.</summary>
public sealed class SwingDoor : Component
{
    private const float Angle = 100;
    private const float Seconds = 0.7f;

    private Tween _swing;

    public bool IsOpen { get; private set; }

    public void Use()
    {
        IsOpen = !IsOpen;
        _swing.Kill();
        _swing = Runtime.Find<Tweener>()!
            .RotateLocal(Object, Turn.Yaw(IsOpen ? Angle : 0), Seconds)
            .Ease(IsOpen ? Ease.OutBack : Ease.InOutSine);
    }
}
