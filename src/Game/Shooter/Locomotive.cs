using System.Numerics;
using Engine;
using Engine.Audio;
using Engine.Rendering;

namespace GoldenApples.Shooter;

/// <summary>Pulls a carriage: its wheels turn, its rods go up and down, and it puffs.</summary>
public sealed class Locomotive(PlayerBoss carriage, float ahead, IReadOnlyList<(SceneObject Axle, float Radius)> axles, SceneObject[] rods, SceneObject chimney)
    : Component, ILateFrame
{
    private const float CrankRadius = 0.13f;

    // Two puffs for each turn of the driving wheels.
    private const float PuffMetres = 1.1f;

    // A waiting one breathes, too.
    private const float IdleSeconds = 1.4f;

    private static readonly ParticleStyle Smoke = new()
    {
        Shape = ParticleShape.Puff, Burst = 5, Duration = 0.1f, Life = new(1.1f, 2.4f), Speed = new(1.3f, 2.6f), Spread = 16, Drag = 0.9f, Pull = new(0.25f, 0.1f, 0),
        Size = new(0.3f, 1.7f), Turning = 50, Start = Color.White.WithAlpha(0.85f), End = Color.Hex("#cfd6e4").WithAlpha(0),
    };

    private readonly Vector3[] _rods = [.. rods.Select(static rod => rod.LocalPosition)];
    private Particles _smoke = null!;
    private float _due;

    public void LateFrame(float seconds)
    {
        var distance = carriage.DistanceTravelled + ahead;
        var (path, pace) = (carriage.Path, carriage.Pace);
        // It rocks a little from one rail joint to the next.
        var rock = MathF.Sin(distance * 2.1f) * MathF.Min(pace, 4) * 0.22f;
        Object.Place(path.At(distance), Turn.LookAlong(path.Forward(distance)) * Turn.Euler(0, 0, rock));
        for (var i = 0; i < axles.Count; i++)
        {
            axles[i].Axle.LocalRotation = Turn.Euler(distance / axles[i].Radius / Turn.ToRadians % 360, 0, 0);
        }

        var crank = distance / axles[1].Radius;
        for (var i = 0; i < rods.Length; i++)
        {
            // The left one is a quarter turn ahead of the right one.
            var (sin, cos) = MathF.SinCos(crank + (i * MathF.PI / 2));
            rods[i].LocalPosition = _rods[i] + (new Vector3(0, cos, sin) * CrankRadius);
        }

        _due -= (seconds / IdleSeconds) + (pace * seconds / PuffMetres);
        if (_due <= 0)
        {
            _due += 1;
            _smoke.Play();
        }
    }

    /// <summary>Says that it is about to leave.</summary>
    public void Whistle() => Runtime.Find<Speakers>()?.Play("TrainWhistle", chimney.Position);

    protected override void OnCreate() => _smoke = chimney.Add(new Particles(Smoke) { PlayOnEnable = false });
}
