using Engine;
using GoldenApples.Composition;
using GoldenApples.Config;

namespace GoldenApples.Economy;

/// <summary>Something was bought. Told after the price is taken and before the goods are there.</summary>
public sealed class PurchaseEvent : EventHub<PurchaseEvent, ProductConcrete>;

/// <summary>Takes the price of a product and hands out its goods, all within one frame and so all or nothing.</summary>
public sealed class PurchaseHandler(IApplesProvider apples, PurchaseEvent purchased, Payouts payouts, Log log)
{
    private readonly HashSet<string> _told = [];

    /// <summary>Where a wrong name in the catalogue is the reason why not, the log hears of it once.</summary>
    public bool CanGrant(ProductConcrete product)
    {
        var missing = product.Goods().Where(payout => payout.id != PayoutId.GoldenApple && !payouts.CanGive(payout)).ToList();
        foreach (var payout in missing)
        {
            if (FaultOf(payout, product) is { } fault && _told.Add(fault))
            {
                log.Error(fault);
            }
        }

        return missing.Count == 0;
    }

    /// <exception cref="InvalidOperationException">Some of the goods can't be handed out. Nothing was taken.</exception>
    public void PurchaseSuccessHandle(ProductConcrete product)
    {
        if (!CanGrant(product))
        {
            throw new InvalidOperationException($"Nobody can hand out all of '{product.id}'");
        }

        if (product.price > 0)
        {
            apples.ReduceGoldenApples(product.price, product);
        }

        purchased.Publish(product);
        foreach (var payout in product.Goods())
        {
            if (payout.id == PayoutId.GoldenApple)
            {
                apples.AddGoldenApples(payout.count, product);
            }
            else
            {
                payouts.Give(payout);
            }
        }
    }

    /// <returns>Null for goods that just aren't to be had here.</returns>
    private static string? FaultOf(ProductPayout payout, ProductConcrete product) => payout.id switch
    {
        PayoutId.BackPackSlot => $"Wrong BackPackSlot payout name {payout.name} for product {product.id}",
        PayoutId.BackPackItem => $"Cannot add payout. Wrong inventory item type {payout.name}",
        PayoutId.UnlockChapter when !Enum.GetNames<MissionChapter>().Contains(payout.name) => $"Wrong UnlockChapter payout name {payout.name} for product {product.id}",
        _ => Enum.IsDefined(payout.id) ? null : $"Specified argument was out of the range of valid values: {(int)payout.id}",
    };
}
