/*
 * Turns a product's settings into what its card shows: a title, an info text and goods with
 * picture and count. Of first looks up the item behind each payout, since pictures, names and the
 * fallbacks for both texts draw on it. A sprite set on the product then takes the first picture's
 * place.
 */
using GoldenApples.Config;
using GoldenApples.Economy;
using GoldenApples.Inventory;

namespace GoldenApples.Market;

/// <summary>How a product presents itself: terms, and all that one gets.</summary>
public readonly record struct ProductFace(string Title, string Info, IReadOnlyList<ProductGood> Goods)
{
    public static ProductFace Of(ProductConcrete product, ItemsConfig items)
    {
        var things = product.Goods().Select(payout => (Payout: payout, Thing: ThingOf(payout, items))).ToArray();
        var first = things.FirstOrDefault().Thing;
        var goods = things.Select(good => new ProductGood(PictureOf(good.Payout, good.Thing), CountOf(good.Payout), good.Thing?.Name)).ToArray();
        // The sprite replaces the first good's picture but keeps its count and name: [A ×3, B]
        // with sprite x becomes [ui/x ×3, B]. A product without goods gets one nameless good, so
        // that the sprite still shows.
        if (NotEmpty(product.image.sprite) is { } sprite)
        {
            goods = goods is [var one, ..] ? [one with { Picture = $"ui/{sprite}" }, .. goods[1..]] : [new ProductGood($"ui/{sprite}", 1, null)];
        }

        return new ProductFace(
            NotEmpty(product.description.titleId) ?? first?.Name ?? product.id, NotEmpty(product.description.descriptionId) ?? first?.Description ?? "", goods);
    }

    /// <summary>
    /// Throws when a backpack payout's name is no ItemType.
    /// </summary>
    private static ItemFace? ThingOf(ProductPayout payout, ItemsConfig items) =>
        payout.id == PayoutId.BackPackItem ? ItemFace.Of(Enum.Parse<ItemType>(payout.name), items) : null;

    private static string PictureOf(ProductPayout payout, ItemFace? thing) => payout.id switch
    {
        PayoutId.GoldenApple => "ui/items/GoldenApple.png",
        PayoutId.SkinBox => "ui/items/SkinBox.png",
        _ => thing?.Picture ?? "ui/icons/star.svg",
    };

    private static int CountOf(ProductPayout payout) => payout.id is PayoutId.GoldenApple or PayoutId.BackPackItem or PayoutId.SkinBox ? payout.count : 1;

    private static string? NotEmpty(string? text) => text is "" ? null : text;
}

/// <param name="Name">The term of a thing's name; other goods have none.</param>
public readonly record struct ProductGood(string Picture, int Count, string? Name);
