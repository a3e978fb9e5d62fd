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
        _ => Of(item.Type, config) with { Picture = PictureOf(ShapeOf(item)) },
    };

    /// <summary>The name of the prop that an item looks like. Some kinds come in several.</summary>
    public static string ShapeOf(Item item) => item switch
    {
        PuzzleItem { AdditionalData.puzzleType: > 0 and var part } => $"Puzzle{(int)part + 1}",
        BrokenCardItem { AdditionalData.cardType: BrokenCardType.Right } => "BrokenCard2",
        _ => $"{item.Type}",
    };

    private static ItemFace OfParcel(AlienParcelReceiver receiver)
    {
        var (term, who) = receiver switch
        {
            AlienParcelReceiver.Mery => ("PARCEL_MARY", "Mary"),
            AlienParcelReceiver.Piter => ("PARCEL_PETER", "Peter"),
            AlienParcelReceiver.Agata => ("PARCEL_AGATHA", "Agatha"),
            AlienParcelReceiver.Brancy => ("PARCEL_BRANCY", "Brancy"),
            AlienParcelReceiver.MrCao => ("PARCEL_MRCAO", "MrCao"),
            _ => ("ALIEN_PARCEL", "Neighbor"),
        };
        return new ItemFace($"{term}_NAME", $"{term}_DESCR", PictureOf($"AlienParcel{who}"));
    }

    private static string PictureOf(string name) => $"ui/items/{name}.png";
}
