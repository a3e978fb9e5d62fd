/*
 * Fades a picture over the screen while IsPoisoned is set, and out again once it is cleared.
 * Whoever owns it sets just that flag; Frame does the rest through _effectRange.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Composition;

namespace GoldenApples.Enemies;

/// <summary>What poison lets the player see: less and less.</summary>
internal sealed class PoisonedEffect : Component, IFrame
{
    private const float Strongest = 0.6f;
    private const float Haste = 0.5f;
    private const float AlphaOfOne = 1.6f;

    private readonly Image _picture = new() { Source = "ui/effects/poison.svg", Anchor = Anchor.Fill, Alpha = 0 };
    private readonly Canvas _canvas = new() { Name = "Poison", Order = -1, Visible = false };
    private CanvasSet _canvases = null!;
    private float _effectRange;

    public bool IsPoisoned { get; set; }

    [Inject]
    public void Construct(CanvasSet canvases) => _canvases = canvases;

    public void Frame(float seconds)
    {
        // Cleared but not yet faded out, it must go on, so both are asked.
        if (!IsPoisoned && _effectRange == 0)
        {
            return;
        }

        // At 0.5 a second, the full 0.6 takes 1.2 seconds.
        _effectRange = Math.Clamp(_effectRange + (IsPoisoned ? Haste * seconds : -Haste * seconds), 0, Strongest);
        // Pulses between 80 and 100 % of its strength, at most 0.6 * 1.6 = 0.96.
        _picture.Alpha = _effectRange * AlphaOfOne * (0.9f + (0.1f * MathF.Sin((float)Runtime.Clock.Game * 5)));
        _canvas.Visible = _effectRange > 0;
    }

    protected override void OnEnable()
    {
        _canvas.Children.Add(_picture);
        _canvases.Add(_canvas);
    }

    protected override void OnDisable()
    {
        _canvases.Remove(_canvas);
        _canvas.Children.Remove(_picture);
    }
}
