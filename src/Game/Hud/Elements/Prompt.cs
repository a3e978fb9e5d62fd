using System.Numerics;
using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>A key and what it does right now. Comes and goes softly.</summary>
public sealed class Prompt : Ribbon, IAnimated
{
    private readonly Image _icon = new() { Width = 58, Height = 58, Margin = new Edges(0, -6) };
    private readonly LoudText _text = new() { Size = 36 };
    private bool _isShown;

    public Prompt(string key)
    {
        (Alpha, Padding) = (0, new Edges(14, 11, 26, 11));
        Line.Children.Add([new KeyCap(key, 48), _icon, _text]);
    }

    /// <summary>Shows what the key does; without a term it fades away.</summary>
    public void Show(string icon, string? term)
    {
        _isShown = term is not null;
        if (_isShown)
        {
            (_icon.Source, _text.Term) = ($"ui/icons/{icon}.svg", term);
        }

        Canvas?.Set?.Animate(this);
    }

    bool IAnimated.Animate(float seconds)
    {
        Alpha = Math.Clamp(Alpha + ((_isShown ? 10 : -7) * seconds), 0, 1);
        Offset = new Vector2(0, (1 - Alpha) * 8);
        return Alpha != (_isShown ? 1 : 0);
    }
}
