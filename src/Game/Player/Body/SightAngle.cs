using Engine;
using Engine.Rendering;
using GoldenApples.Composition;
using GoldenApples.Settings;

namespace GoldenApples.Player;

/// <summary>
/// Gives the player's cameras the angle of view that he likes best. All have the same, or things would leap when they leave
/// the hands.
/// </summary>
public sealed class SightAngle : Component
{
    private DisplaySettings _display = null!;

    [Inject]
    public void Construct(DisplaySettings display) => _display = display;

    protected override void OnCreate()
    {
        _display.FieldOfViewChanged += Set;
        Set(_display.FieldOfView);
    }

    protected override void OnDestroy() => _display.FieldOfViewChanged -= Set;

    private void Set(float degrees)
    {
        foreach (var camera in Object.GetAllBelow<Camera>())
        {
            camera.FieldOfView = degrees;
        }
    }
}
