namespace GoldenApples.Economy;

/// <summary>What the player earned: golden apples and backpack slots.</summary>
public struct ProtectedData
{
    public int apples;
    public int boughtSlotsNumber;
}
