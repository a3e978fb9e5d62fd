using System.Numerics;
using Engine;
using Engine.Rendering;
using GoldenApples.Ui;

namespace GoldenApples.Racing;

/// <summary>A kart, with fire from its pipes when it is boosted.</summary>
public sealed class RacingCarView(SceneObject body, IReadOnlyList<(SceneObject Wheel, float Radius)> wheels) : WheeledView(body, "CarEngine", wheels)
{
    private static readonly ParticleStyle Fire = new()
    {
        Shape = ParticleShape.Soft, Rate = 90, Loops = true, Life = new Vector2(0.12f, 0.28f), Speed = new Vector2(2, 4), Spread = 12,
        Room = new Vector3(0.5f, 0.05f, 0.05f), Size = new Vector2(0.34f, 0.05f), Start = Palette.Apple, End = Palette.Tomato.WithAlpha(0), Shines = true, Follows = true,
    };

    private Particles _fire = null!;
    private float _boostLeft;

    public override void Frame(float seconds)
    {
        base.Frame(seconds);
        _boostLeft -= seconds;
        Keep(_fire, _boostLeft > 0);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _fire = Emit(Fire, new Vector3(0, 0.55f, -1.3f), -80);
    }

    protected override void OnSpeedChanged(bool isFaster, float seconds) => _boostLeft = isFaster ? seconds : 0;
}
