using Engine.Rendering;
using Engine.Ui;

namespace GoldenApples.Ui;

/// <summary>Dusk over the roofs of the street, for when there is no world to look at yet.</summary>
public sealed class EveningSky : Panel
{
    public EveningSky()
    {
        Anchor = Anchor.Fill;
        Style = new BoxStyle(Color.Hex("#2b2f63")) { Below = Color.Hex("#f08a4b") };
        Children.Add(new Image { Anchor = Anchor.Fill, Source = "ui/pictures/street.svg", Covers = true });
    }
}
