using GoldenApples.Composition;
using GoldenApples.Config;

namespace GoldenApples.Economy;

/// <summary>Something was bought. Told after the price is taken and before the goods are there.</summary>
public sealed class PurchaseEvent : EventHub<PurchaseEvent, ProductConcrete>;

/// <summary>Takes the price of a product and hands out its goods, all within one frame and so all or nothing.</summary>
public sealed class PurchaseHandler(IApplesProvider apples, PurchaseEvent purchased, Payouts payouts)
{
    public bool CanGrant(ProductConcrete product) => product.payouts.All(payout => payout.id == PayoutId.GoldenApple || payouts.CanGive(payout));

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
        foreach (var payout in product.payouts)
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
}
