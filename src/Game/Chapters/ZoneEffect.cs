using System.Numerics;
using Engine;
using Engine.Rendering;
using Engine.Tweens;
using GoldenApples.Composition;

namespace GoldenApples.Chapters;

/// <summary>A ring and a pillar of light on the ground where something is to be done. It can show what it thinks of what comes there.</summary>
public sealed class ZoneEffect(float width, Color color) : Component
{
    private const float ChangeSeconds = 0.05f;
    private const float WrongSeconds = 3;
    private const float AboveGround = 0.12f;
    private const float PillarHeight = 2.6f;

    private static readonly Color _wrongColor = Color.Hex("#ff4a36");

    private static readonly ParticleStyle Sparks = new()
    {
        Rate = 14, Loops = true, Life = new Vector2(0.9f, 1.6f), Speed = new Vector2(0.3f, 0.7f), Spread = 6, Size = new Vector2(0.07f, 0.02f), Shines = true,
    };

    private FlatView _ring = null!;
    private Beam _pillar = null!;
    private Particles _sparks = null!;
    private Tweener _tweens = null!;

    /// <summary>What the ring shows now.</summary>
    public Color Color
    {
        get;
        private set
        {
            field = value;
            (_pillar.StartColor, _pillar.EndColor) = (value.WithAlpha(0.8f), value.WithAlpha(0));
            _ring.List.Clear();
            var area = new Rect(-50, -50, 100, 100);
            _ring.List.Box(area, new BoxStyle(value.WithAlpha(0.3f)) { Radius = 50 });
            _ring.List.Box(area, new BoxStyle(value.WithAlpha(0.85f)) { Radius = 50, Border = 5, Softness = 3 });
        }
    }

    [Inject]
    public void Construct(Tweener tweens) => _tweens = tweens;

    /// <summary>Takes another colour for a while.</summary>
    public void Higlight(Color highlight, float duration)
    {
        _tweens.KillAllOf(this);
        _sparks.Tint = highlight;
        _tweens.Sequence(this)
            .Append(Change(highlight))
            .Pause(duration)
            .Call(() => _sparks.Tint = color)
            .Append(Change(color));
    }

    /// <summary>That isn't what belongs here.</summary>
    public void MarkWrong() => Higlight(_wrongColor, WrongSeconds);

    protected override void OnCreate()
    {
        var ground = Object.CreateChild("Ring");
        ground.LocalPosition = new Vector3(0, AboveGround, 0);
        ground.LocalRotation = Turn.Euler(-90, 0, 0);
        _ring = ground.Add(new FlatView { UnitSize = width / 100 });
        _pillar = Object.CreateChild("Pillar").Add(new Beam { Width = width * 0.6f, InWorld = false, Shines = false });
        _pillar.SetPoints(Vector3.Zero, new Vector3(0, PillarHeight, 0));
        _sparks = Object.Add(new Particles(Sparks with { Room = new Vector3(width * 0.7f, 0.1f, width * 0.7f) }) { Tint = color });
        Color = color;
    }

    private Tween Change(Color to) => _tweens.To(this, static e => e.Color, static (e, c) => e.Color = c, to, ChangeSeconds);
}
