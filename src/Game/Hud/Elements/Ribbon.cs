using Engine.Rendering;
using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>A strip of dusk behind a short line, so that it can be read over anything.</summary>
public class Ribbon : Panel
{
    private const float Round = 34;

    public Ribbon()
    {
        (Solid, CatchesPointer, Padding) = (false, false, new Edges(34, 14));
        Style = new BoxStyle(Palette.Night.WithAlpha(0.62f)) { Radius = Round };
        Over = new BoxStyle(Palette.Bark.WithAlpha(0.9f)) { Radius = Round, Border = 4 };
        Children.Add(Line = new Stack { Along = Along.Right, Gap = 12 });
    }

    /// <summary>What stands on it, from left to right.</summary>
    public Stack Line { get; }
}
