/*
 * Derives a brightness factor from the light outdoors against that at the camera, and eases
 * towards it.
 */
namespace Engine.Rendering;

/// <summary>Lets the picture grow brighter in dark places and back, as eyes do.</summary>
internal sealed class Pupil
{
    private const float FollowSeconds = 0.7f;
    private const float Narrowest = 0.8f;
    private const float Widest = 1.75f;

    private float _width;

    public float Follow(Stage stage, Camera camera, float seconds)
    {
        var air = stage.Atmosphere;
        var outdoors = MovingLight.Bright((air.SunLight * MathF.Max(0, air.SunDirection.Y)) + air.SkyLight);
        var here = MovingLight.Bright(MovingLight.FloorLight(stage, camera.Object.Position));
        // A quarter of the light outdoors asks for 2, held to 1.75.
        var wanted = Math.Clamp(MathF.Sqrt(outdoors / MathF.Max(here, 1e-3f)), Narrowest, Widest);
        // 0 marks the first call, which jumps; later, 0.7 s closes 63% of the gap.
        _width = _width == 0 ? wanted : _width + ((wanted - _width) * (1 - MathF.Exp(-seconds / FollowSeconds)));
        return _width;
    }
}
