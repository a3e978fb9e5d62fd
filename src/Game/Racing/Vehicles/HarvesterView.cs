/*
 * Adds a turning drum and flying straw to a wheeled vehicle. Frame runs the base first, then turns
 * the drum by the vehicle's haste and lets straw fly only while the track is open.
 */
using System.Numerics;
using Engine;
using Engine.Rendering;

namespace GoldenApples.Racing;

/// <summary>A harvester with a drum that never has enough, and straw all over.</summary>
public sealed class HarvesterView(SceneObject body, SceneObject threshingDrum, IReadOnlyList<(SceneObject Wheel, float Radius)> wheels) : WheeledView(body, "CarEngine", wheels)
{
    private const float DrumDegrees = 420;

    private static readonly ParticleStyle Straw = new()
    {
        Shape = ParticleShape.Leaf, Rate = 46, Loops = true, Life = new Vector2(0.6f, 1.3f), Speed = new Vector2(2.5f, 5), Spread = 30, Pull = new Vector3(0, -7, 0),
        Room = new Vector3(0.5f, 0.3f, 0.3f), Size = new Vector2(0.2f, 0.1f), Turning = 500, Start = Color.Hex("#f0cf6a"), End = Color.Hex("#d9a23c"),
    };

    private Particles _straw = null!;
    private float _turned;

    protected override float VoiceRange => 0.3f;

    public override void Frame(float seconds)
    {
        base.Frame(seconds);
        // Before the start the drum idles at a fifth, 84 degrees a second; at usual speed it makes
        // 420. The remainder keeps the angle small, so a long race costs it no precision.
        _turned = (_turned + (DrumDegrees * seconds * (Track.IsOpen ? Haste : 0.2f))) % 360;
        threshingDrum.LocalRotation = Engine.Turn.Euler(_turned, 0, 0);
        Keep(_straw, Track.IsOpen);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _straw = Emit(Straw, new Vector3(0.9f, 2.6f, -1.5f), -50);
    }
}
