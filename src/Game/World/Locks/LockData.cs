/*
 * Plain data for saving locks: each entry pairs an index and description with a locked flag.
 */
namespace GoldenApples.World;

/// <summary>The locks of one scene.</summary>
public struct LockData
{
    public List<LockContainer> locks;

    public struct LockContainer
    {
        public string lockDescription;
        public int index;
        public bool isLocked;
    }
}
