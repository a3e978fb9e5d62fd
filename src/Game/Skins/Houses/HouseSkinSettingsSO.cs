namespace GoldenApples.Skins;

public enum HouseSkinMode
{
    /// <summary>Decoration, put up in the ordinary level.</summary>
    Default = 0,

    /// <summary>A level of its own in place of the ordinary one.</summary>
    Vernak = 1,
}

public struct HouseSkinData
{
    public string? id;
    public HouseSkinMode mode;
}

/// <summary>The looks that there are for the neighbour's house.</summary>
public sealed class HouseSkinSettingsSO
{
    public IReadOnlyList<HouseSkinData> HouseSkinDatas { get; } =
    [
        new() { id = HouseSkinSavesHolder.SkinDefault },
        new() { id = "HOUSE_SNOW" },
        new() { id = "HOUSE_HAUNTED" },
        new() { id = "HOUSE_SWEETS" },
        new() { id = "HOUSE_VERNAK", mode = HouseSkinMode.Vernak },
    ];

    /// <summary>An unknown one counts as decoration.</summary>
    public HouseSkinData GetSkinById(string? id) => HouseSkinDatas.FirstOrDefault(skin => skin.id == id);

    public bool IsSkinIdExist(string? id) => HouseSkinDatas.Any(skin => skin.id == id);
}
