using GoldenApples.Controls;

namespace GoldenApples.Player;

/// <summary>
/// Something that the player can keep, not just carry about. The part sits on the thing itself and knows all that hands
/// need not know: where it is kept, and what it does.
/// </summary>
public interface IBelonging
{
    bool IsThrowable { get; }

    /// <summary>Becomes the player's. False if he has no room, which he has been told then.</summary>
    bool Take();

    /// <summary>Goes from the hands to where the player keeps it.</summary>
    void PutAway();

    /// <summary>Is the player's no longer: it was thrown, or let go.</summary>
    void Leave();

    void EnterHands();

    void ExitHands();

    /// <summary>A throw was meant for it, but it may do something else with that; false if it is to be thrown itself.</summary>
    bool Hurl(float power);

    /// <summary>Tells what the buttons do while it is in the hands.</summary>
    void UpdateHud(InputSystem inputSystem);

    /// <summary>Tells what else the buttons do while the player looks at it with empty hands.</summary>
    void UpdateAimedHud(InputSystem inputSystem);
}
