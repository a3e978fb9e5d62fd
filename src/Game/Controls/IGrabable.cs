using Engine;
using Engine.Physics;

namespace GoldenApples.Controls;

/// <summary>Something that can be lifted and hurled without hands.</summary>
public interface IGrabable
{
    event Action? Disabled;

    event Action? Destroyed;

    event Action<Contact>? CollisionEnter;

    bool IsGrabAllowed { get; }

    SceneObject gameObject { get; }

    /// <summary>The body that is on the object now; it may be replaced at any time.</summary>
    Body? Rigidbody { get; }

    void Grab();

    void Throw();
}
