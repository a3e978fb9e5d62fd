using GoldenApples.Config;
using GoldenApples.Inventory;

namespace GoldenApples.Market;

/// <summary>How a product presents itself: terms, picture, and how many there are of it.</summary>
public readonly record struct ProductFace(string Title, string Info, string Picture, int Count)
{
    public static ProductFace Of(ProductConcrete product, ItemsConfig items)
    {
        var payout = product.payouts.FirstOrDefault();
        var thing = payout.id == PayoutId.BackPackItem ? ItemFace.Of(Enum.Parse<ItemType>(payout.name), items) : default;
        return new ProductFace(
            NotEmpty(product.description.titleId) ?? thing.Name ?? product.id,
            NotEmpty(product.description.descriptionId) ?? thing.Description ?? "",
            NotEmpty(product.image.sprite) is { } sprite ? $"ui/{sprite}" : payout.id switch
            {
                PayoutId.GoldenApple => "ui/items/GoldenApple.png",
                PayoutId.SkinBox => "ui/items/SkinBox.png",
                _ => thing.Picture ?? "ui/icons/star.svg",
            },
            payout.id is PayoutId.GoldenApple or PayoutId.BackPackItem or PayoutId.SkinBox ? payout.count : 1);
    }

    private static string? NotEmpty(string? text) => text is "" ? null : text;
}
