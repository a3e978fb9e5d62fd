using Engine;
using GoldenApples.Controls;

namespace GoldenApples.Shooter;

/// <summary>Whoever looks at it can fill up his <see cref="Weapon"/>.</summary>
public sealed class BarrelOfMissiles : Component, IInteractable
{
    public event Action? OnInteracted;

    public SceneObject gameObject => Object;

    public void Interact() => OnInteracted?.Invoke();

    public void UpdateHud()
    {
    }
}
