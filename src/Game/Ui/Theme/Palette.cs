using Engine.Rendering;

namespace GoldenApples.Ui;

/// <summary>The colours of everything on the screen that isn't the world itself.</summary>
public static class Palette
{
    /// <summary>Outlines, and text on light ground.</summary>
    public static readonly Color Bark = Color.Hex("#4a2412");
    public static readonly Color BarkSoft = Color.Hex("#7d5238");
    public static readonly Color Paper = Color.Hex("#fff4dc");
    public static readonly Color PaperLow = Color.Hex("#f6deb4");

    /// <summary>Sunken places on paper: tracks, fields, closed choices.</summary>
    public static readonly Color Hollow = Color.Hex("#e2c08e");
    public static readonly Color Apple = Color.Hex("#ffc93c");
    public static readonly Color AppleLow = Color.Hex("#f29a1f");
    public static readonly Color Leaf = Color.Hex("#94cf47");
    public static readonly Color LeafLow = Color.Hex("#5fa52c");
    public static readonly Color Tomato = Color.Hex("#f2694c");
    public static readonly Color TomatoLow = Color.Hex("#cf3f2c");
    public static readonly Color Sky = Color.Hex("#5cc3cf");
    public static readonly Color SkyLow = Color.Hex("#2f8fa6");

    /// <summary>Planks of signs.</summary>
    public static readonly Color Wood = Color.Hex("#c98242");
    public static readonly Color WoodLow = Color.Hex("#a5622c");

    /// <summary>Lies over the world behind a popup.</summary>
    public static readonly Color Dusk = Color.Hex("#1c1636c8");
    public static readonly Color Night = Color.Hex("#1b2145");
    public static readonly Color Shade = Color.Hex("#2a120a66");
}
