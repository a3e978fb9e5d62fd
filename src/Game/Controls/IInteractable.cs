using Engine;

namespace GoldenApples.Controls;

/// <summary>
/// Something of a level that the player can use. It sits on the very object whose collider he looks at, and counts only
/// while its part is enabled.
/// </summary>
public interface IInteractable
{
    /// <summary>The player really used it.</summary>
    event Action? OnInteracted;

    SceneObject gameObject { get; }

    void Interact();

    /// <summary>Tells the input system what the buttons mean while the player looks here.</summary>
    void UpdateHud();
}

/// <summary>How a thing is held, and with how many hands.</summary>
public enum ItemSize
{
    None = 0,
    Big = 1,
    Middle = 2,
    Small = 3,
    Pistol = 4,
}
