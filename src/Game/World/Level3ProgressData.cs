/*
 * Two flags of story progress, both false in a default value.
 */
namespace GoldenApples.World;

public struct Level3ProgressData
{
    public bool isLianHintUsed;
    public bool isTabletTaken;
}
