namespace GoldenApples.Inventory;

/// <summary>What a tool does to whom it hits. The numbers are saved in scene data.</summary>
public enum StunType
{
    Freeze = 0,
    Shocked = 1,

    /// <summary>A sticky bullet or a thrown thing.</summary>
    Hit = 2,

    /// <summary>Feet in glue.</summary>
    Glued = 3,
}

/// <summary>
/// A part that tools can hit. It sits on the object whose collider is touched, or on one above it, and decides by itself how
/// long the effect lasts and whether there is one.
/// </summary>
public interface IStunnable
{
    void Stun(StunType type);
}

/// <summary>Water and the like, as a volume: frost makes it solid for a while.</summary>
public interface IFreezable : IStunnable
{
    /// <returns>False if it is ice already, or can't be frozen now.</returns>
    bool Freeze();
}
