/*
 * Lets a graph go on only if the relative speed of a contact compares with a given magnitude as
 * the chosen operator says.
 */
using Engine.Physics;

namespace GoldenApples.Inventory;

/// <summary>
/// Left is the speed of the contact, right the Magnitude input.
/// </summary>
public enum EqualityOperator
{
    LeftGreater = 0,
    RightGreater = 1,
    LeftGreaterEquals = 2,
    RightGreaterEquals = 3,
    Equals = 4,
    NotEquals = 5,
}

/// <summary>Goes on if two things met at such a speed, which stands on the left.</summary>
[InputNames("Collision", "EqualityOperator", "Magnitude")]
public sealed class RelativeVelocityCondition : Processor, IProcessor, IInputProcessor<Contact?, EqualityOperator, float>
{
    public override void Invoke()
    {
        var (collision, comparison, magnitude) = this.GetData();
        // Both sides are squared, which spares the root: velocity (3, 4, 0) gives 25 and magnitude
        // 5 gives 25, so Equals holds.
        if (Holds(collision!.Value.RelativeVelocity.LengthSquared(), comparison, magnitude * magnitude))
        {
            this.NextInvoke();
        }
    }

    /// <summary>
    /// Equals and NotEquals compare floats exactly, without tolerance. A value outside the enum
    /// throws.
    /// </summary>
    private static bool Holds(float left, EqualityOperator comparison, float right) => comparison switch
    {
        EqualityOperator.LeftGreater => left > right,
        EqualityOperator.RightGreater => left < right,
        EqualityOperator.LeftGreaterEquals => left >= right,
        EqualityOperator.RightGreaterEquals => left <= right,
        EqualityOperator.Equals => left == right,
        EqualityOperator.NotEquals => left != right,
        _ => throw new ArgumentOutOfRangeException(nameof(comparison), comparison, null),
    };
}
