namespace GoldenApples.Economy;

/// <summary>What the player earned: golden apples and backpack slots.</summary>
public struct ProtectedData
{
    public int apples;
    public int boughtSlotsNumber;

    /// <summary>What is given once and was given.</summary>
    public List<string>? gifts;
}
