namespace GoldenApples.Skins;

/// <summary>The neighbour's skins that the player owns and the one he wears.</summary>
public struct SkinsData
{
    public List<SkinContainer> skinContainers;

    /// <summary>Boxes received and not yet opened.</summary>
    public int skinboxesNeedToOpen;

    public struct SkinContainer
    {
        public string id;
        public SkinState state;
    }
}

public enum SkinState
{
    LOCKED = 0,
    UNLOCKED = 1,
    SELECTED = 2,
}
