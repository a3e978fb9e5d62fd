using GoldenApples.Config;

namespace GoldenApples.Economy;

/// <summary>
/// Hands out one kind of goods. Whoever has such goods binds one for the whole app; what nobody can hand out is neither
/// sold nor won.
/// </summary>
public interface IPayout
{
    PayoutId Id { get; }

    /// <summary>False for goods that nobody knows by this name.</summary>
    bool CanGive(ProductPayout payout) => true;

    /// <summary>True for goods that one has for good, once the player has them.</summary>
    bool IsOwned(ProductPayout payout) => false;

    /// <summary>Everything is saved, or about to be, when this returns: price and goods reach the disk together.</summary>
    void Give(ProductPayout payout);
}

/// <summary>All kinds of goods.</summary>
public sealed class Payouts(IEnumerable<IPayout> kinds)
{
    private readonly Dictionary<PayoutId, IPayout> _kinds = kinds.ToDictionary(kind => kind.Id);

    public bool CanGive(ProductPayout payout) => _kinds.TryGetValue(payout.id, out var kind) && kind.CanGive(payout);

    public bool IsOwned(ProductPayout payout) => _kinds.TryGetValue(payout.id, out var kind) && kind.IsOwned(payout);

    public void Give(ProductPayout payout) => _kinds[payout.id].Give(payout);
}

internal sealed class NoAdsPayout(PremiumHolder premium) : IPayout
{
    public PayoutId Id => PayoutId.DisableAds;

    public bool IsOwned(ProductPayout payout) => premium.Data.NoAds;

    public void Give(ProductPayout payout) => premium.NoAds = true;
}

internal sealed class PremiumPayout(PremiumHolder premium) : IPayout
{
    public PayoutId Id => PayoutId.PremiumDay;

    public void Give(ProductPayout payout) => premium.BuyPremiumDay(payout.count);
}
