using Engine;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Player;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>A key of the player's keyboard, to be shown beside what it does.</summary>
public sealed class KeyCap : Element
{
    private readonly string _key;
    private readonly Label _text;

    /// <param name="key">A letter by its place on a US keyboard, or a word that stands on the key.</param>
    public KeyCap(string key, float size = 44)
    {
        _key = key;
        (Height, MinWidth, Padding) = (size, size, new Edges(size * 0.24f, 0, size * 0.24f, size * 0.12f));
        Children.Add(_text = new BodyText { Size = size * 0.62f, Wraps = false, Font = new Font(Weight.Bold) });
        _text.Term = key switch
        {
            PlayerKeys.JumpName => "KEY_SPACE",
            PlayerKeys.SitName => "KEY_CTRL",
            _ => null,
        };
    }

    protected override void OnAttach()
    {
        if (_text.Term is null)
        {
            _text.Text = _key.Length == 1 ? Canvas!.Set!.LabelOf(Key.A + (_key[0] - 'A')) : _key;
        }
    }

    protected override void OnDraw(Painter painter)
    {
        var (round, edge) = (Extent.Y * 0.3f, MathF.Max(3, Extent.Y * 0.075f));
        var area = new Rect(0, 0, Extent.X, Extent.Y);
        painter.List.Box(area, new BoxStyle(Palette.Bark) { Radius = round });
        painter.List.Box(area.Grow(-edge), new BoxStyle(Palette.Hollow) { Radius = round - edge });
        painter.List.Box(area.Grow(-edge) with { Height = Extent.Y - (edge * 3.6f) }, new BoxStyle(Palette.Paper) { Radius = round - edge });
    }
}
