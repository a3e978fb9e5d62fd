/*
 * Asks its item in each frame whether it is activated and sets the shine of the body to match.
 */
using Engine;
using Engine.Rendering;
using GoldenApples.Config;

namespace GoldenApples.Inventory;

/// <summary>A key that isn't from around here. Charged, it glows.</summary>
public sealed class AlienKey() : BackpackItem(ItemType.AlienKey), IFrame
{
    public bool isActivated => Mediator.GetItem(this) is AlienKeyItem { AdditionalData.isActivated: true };

    public void Frame(float seconds)
    {
        // Swings between 0.3 and 0.8, as the sine runs from -1 to 1; 0 puts the shine out.
        var glow = isActivated ? 0.55f + (0.25f * MathF.Sin((float)Runtime.Clock.Game * 4)) : 0;
        Object.Look().Shine = new Color(0.2f * glow, glow, 0.7f * glow);
    }
}
