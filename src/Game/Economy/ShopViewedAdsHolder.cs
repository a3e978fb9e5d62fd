/*
 * Works out how long a product's commercial has to wait, counting from its last full viewing.
 * Times are saved as ISO text and reckoned in Unix milliseconds; Watched and Keep convert between
 * the two.
 */
using System.Globalization;
using GoldenApples.Save;
using GoldenApples.Services;

namespace GoldenApples.Economy;

/// <summary>Remembers when each product's commercial was last seen to its end.</summary>
public sealed class ShopViewedAdsHolder(ILocalDataProvider localDataProvider, TimeHelper time) : SingleStorageDataHolder<ShopViewedAds>(localDataProvider)
{
    /// <summary>Seconds left of a product's wait.</summary>
    public long GetTimeLeft(string productId, long wait)
    {
        if (Watched(productId) is not { } watched)
        {
            return 0;
        }

        var since = watched;
        // The helper may move the start time through the ref; only then is it saved, so a plain
        // query writes nothing.
        var left = time.SecondsLeft(ref since, wait);
        if (since != watched)
        {
            Keep(productId, since);
        }

        return left;
    }

    public void SetWatched(string productId) => Keep(productId, time.UtcMilliseconds());

    protected override ShopViewedAds CreateDefault() => new() { Items = [] };

    /// <summary>
    /// Without an entry FindLast returns an empty struct whose text is null; parsing fails and the
    /// product has no wait.
    /// </summary>
    private long? Watched(string productId) =>
        DateTimeOffset.TryParse(Data.Items?.FindLast(item => item.ShopItemId == productId).lastTimeWatched, CultureInfo.InvariantCulture, out var watched)
            ? watched.ToUnixTimeMilliseconds()
            : null;

    /// <summary>
    /// Drops the product's earlier entry before adding the new one, so the list doesn't grow with
    /// each viewing.
    /// </summary>
    private void Keep(string productId, long watched) => Save(new ShopViewedAds
    {
        Items =
        [
            .. (Data.Items ?? []).Where(item => item.ShopItemId != productId),
            new ShopAdsItem { ShopItemId = productId, lastTimeWatched = DateTimeOffset.FromUnixTimeMilliseconds(watched).ToString("O", CultureInfo.InvariantCulture) },
        ],
    });
}
