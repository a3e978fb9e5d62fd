using Engine;
using GoldenApples.Composition;

namespace GoldenApples.Controls;

/// <summary>Something that the player uses where it stands.</summary>
public abstract class Usable : Component, IInteractable
{
    public event Action? OnInteracted;

    /// <summary>The player has used it before.</summary>
    public bool IsInteracted { get; private set; }

    public SceneObject gameObject => Object;

    protected InputSystem InputSystem { get; private set; } = null!;

    [Inject]
    public void Receive(InputSystem inputSystem) => InputSystem = inputSystem;

    public void Interact()
    {
        Use();
        IsInteracted = true;
        OnInteracted?.Invoke();
    }

    public virtual void UpdateHud() => InputSystem.SpecialButtonState = SpecialButtonStates.Interact;

    /// <summary>What happens at once, before those who wait for it are told.</summary>
    protected virtual void Use()
    {
    }
}
