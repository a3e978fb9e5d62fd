using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Ui.Theme;

namespace GoldenApples.Player;

/// <summary>A key and what it does right now. Comes and goes softly.</summary>
public sealed class Prompt : Stack, IAnimated
{
    private readonly Image _icon = new() { Width = 44, Height = 44 };
    private readonly LoudText _text = new() { Size = 34 };
    private bool _isShown;

    public Prompt(string key)
    {
        (Along, Gap, Alpha, CatchesPointer) = (Along.Right, 12, 0, false);
        Children.Add(new KeyCap(key));
        Children.Add(_icon);
        Children.Add(_text);
    }

    /// <summary>Shows what the key does; without a term it fades away.</summary>
    public void Show(string? icon, string? term)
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
        Alpha = Math.Clamp(Alpha + ((_isShown ? 9 : -6) * seconds), 0, 1);
        Offset = new Vector2(0, (1 - Alpha) * 10);
        return Alpha != (_isShown ? 1 : 0);
    }
}
