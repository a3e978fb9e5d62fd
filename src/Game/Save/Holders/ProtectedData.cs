namespace GoldenApples.Save.Holders;

/// <summary>What the player earned: golden apples and backpack slots.</summary>
public struct ProtectedData
{
    public int apples;
    public int boughtSlotsNumber;
}
