using System.Numerics;

namespace Engine.Physics;

/// <summary>
/// A part with this is told when a solid collider of its object, or of the body it belongs to, begins to touch another.
/// Parts that are switched off are told too.
/// </summary>
public interface IContactEnter
{
    void ContactEnter(in Contact contact);
}

/// <summary>
/// A part with this is told when another collider enters a trigger of its object or body, and when a collider of its
/// object or body enters a trigger. Of the two, at least one belongs to a <see cref="Body"/>.
/// </summary>
public interface ITriggerEnter
{
    void TriggerEnter(Collider own, Collider other);
}

/// <summary>Told at every step while the two overlap, beginning with the one after they met.</summary>
public interface ITriggerStay
{
    void TriggerStay(Collider own, Collider other);
}

/// <summary>Told when the two part by moving; not when one of them is switched off or destroyed.</summary>
public interface ITriggerExit
{
    void TriggerExit(Collider own, Collider other);
}

/// <summary>Two solid colliders that begin to touch, seen from one of them, with the speeds from before the impact.</summary>
public readonly record struct Contact
{
    /// <summary>The collider on the side of whoever is told.</summary>
    public required Collider Own { get; init; }

    public required Collider Other { get; init; }

    public required Vector3 Point { get; init; }

    /// <summary>Points away from the other collider.</summary>
    public required Vector3 Normal { get; init; }

    public required Vector3 OwnVelocity { get; init; }

    public required Vector3 OtherVelocity { get; init; }

    public Vector3 RelativeVelocity => OwnVelocity - OtherVelocity;

    /// <summary>How fast the two moved against each other.</summary>
    public float Speed => RelativeVelocity.Length();

    internal Contact Seen() => new()
    {
        Own = Other,
        Other = Own,
        Point = Point,
        Normal = -Normal,
        OwnVelocity = OtherVelocity,
        OtherVelocity = OwnVelocity,
    };
}
