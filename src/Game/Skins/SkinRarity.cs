namespace GoldenApples.Skins;

public enum SkinRarity
{
    UNCOMMON, RARE, EPIC, DEFAULT,
}
