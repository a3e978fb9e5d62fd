using Engine;
using GoldenApples.Composition;
using GoldenApples.Controls;

namespace GoldenApples.Player;

/// <summary>Binoculars on a stand. What there is to see through them is up to whoever waits for a look.</summary>
public sealed class Binocular : Component, IInteractable
{
    private InputSystem _inputSystem = null!;

    public event Action? OnInteracted;

    public SceneObject gameObject => Object;

    [Inject]
    public void InstallBindings(InputSystem inputSystem) => _inputSystem = inputSystem;

    public void Interact() => OnInteracted?.Invoke();

    public void UpdateHud() => _inputSystem.SpecialButtonState = SpecialButtonStates.Interact;
}
