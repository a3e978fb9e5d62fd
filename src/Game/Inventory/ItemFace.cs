using GoldenApples.Config;

namespace GoldenApples.Inventory;

/// <summary>How a thing presents itself: the terms of its name and description, and its picture.</summary>
public readonly record struct ItemFace(string Name, string Description, string Picture)
{
    /// <summary>Of any thing of a kind.</summary>
    public static ItemFace Of(ItemType type, ItemsConfig config) =>
        config.GetConfByItemType(type) is { name: { } name, description: { } description }
            ? new(name, description, PictureOf($"{type}"))
            : new($"{type}", "", PictureOf($"{type}"));

    /// <summary>Of this very thing.</summary>
    public static ItemFace Of(Item item, ItemsConfig config) => item switch
    {
        AlienParcelItem parcel => OfParcel(parcel.AdditionalData.receiver),
        PuzzleItem { AdditionalData.puzzleType: > 0 and var part } => Of(item.Type, config) with { Picture = PictureOf($"Puzzle{(int)part + 1}") },
        BrokenCardItem { AdditionalData.cardType: BrokenCardType.Right } => Of(item.Type, config) with { Picture = PictureOf("BrokenCard2") },
        _ => Of(item.Type, config),
    };

    private static ItemFace OfParcel(AlienParcelReceiver receiver)
    {
        var who = receiver switch
        {
            AlienParcelReceiver.Mery => "PARCEL_MARY",
            AlienParcelReceiver.Piter => "PARCEL_PETER",
            AlienParcelReceiver.Agata => "PARCEL_AGATHA",
            AlienParcelReceiver.Brancy => "PARCEL_BRANCY",
            AlienParcelReceiver.MrCao => "PARCEL_MRCAO",
            _ => "ALIEN_PARCEL",
        };
        return new ItemFace($"{who}_NAME", $"{who}_DESCR", PictureOf("AlienParcel"));
    }

    private static string PictureOf(string name) => $"ui/items/{name}.png";
}
