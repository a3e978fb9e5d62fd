namespace GoldenApples.World;

/// <summary>The switches of a scene that stay as they were left.</summary>
public struct SaveComponentData
{
    public List<SaveComponentLockContainer> locks;
}

public struct SaveComponentLockContainer
{
    public int index;
    public bool isLocked;
}
