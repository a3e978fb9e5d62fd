using Engine;

namespace GoldenApples.Controls;

/// <summary>The switchboard of everything on the screen of a level: the game calls, the windows listen.</summary>
public sealed class HudHandler
{
    public Signal<bool> OnSitButtonAnimate { get; set; } = new();

    public Signal<bool> OnHudActiveSet { get; set; } = new();

    public Signal<bool> OnAlienTabletActiveSet { get; set; } = new();

    public bool IsHudActive { get; private set; } = true;

    public bool IsAlienTabletActive { get; private set; } = true;

    /// <summary>Shows everything, or hides it for a scene that wants the whole picture.</summary>
    public void SetHudActive(bool value)
    {
        IsHudActive = value;
        OnHudActiveSet.Invoke(value);
    }

    /// <summary>Shows the way to the alien tablet, once the player has it.</summary>
    public void AlienTabletActiveSet(bool value)
    {
        IsAlienTabletActive = value;
        OnAlienTabletActiveSet.Invoke(value);
    }

    /// <summary>Shows how to sit down, until it is called off.</summary>
    public void SitAnimate(bool status) => OnSitButtonAnimate.Invoke(status);
}
