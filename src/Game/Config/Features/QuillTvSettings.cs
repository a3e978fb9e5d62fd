namespace GoldenApples.Config;

/// <summary>The chain of television rewards, one for each watch.</summary>
public struct QuillTvSettings : IConfigRecord
{
    public ItemData[] items;
    public bool correctParseMarker;

    public readonly bool IsValid => correctParseMarker;
}

public struct ItemData
{
    /// <summary>"Apple" for golden apples, "RndTrap" for any trap, or the name of an item kind.</summary>
    public string id;
    public int count;
}
