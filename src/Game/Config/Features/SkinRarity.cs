/*
 * Keys the three numbers of TiersDropCounter; adding under DEFAULT changes nothing.
 */
namespace GoldenApples.Config;

public enum SkinRarity
{
    UNCOMMON, RARE, EPIC, DEFAULT,
}
