using Engine.Ui;
using GoldenApples.Ui;

namespace GoldenApples.Hud;

/// <summary>A round button over the game that tells which key does the same.</summary>
public sealed class HudButton : BlockButton
{
    public HudButton(float size, string icon, string key)
    {
        (Width, Height, Radius, IconSize, Icon) = (size, size, size / 2, size * 0.56f, icon);
        IsSilent = true;
        Children.Add(new KeyCap(key, MathF.Max(34, size * 0.24f)) { Anchor = new Anchor(0.5f, 1.04f) });
    }

    public override bool CanFocus => false;
}
