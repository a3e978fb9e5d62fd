/*
 * Keeps the flag against advertisements and the premium period, and tells whether the period still
 * runs by comparing its end with the TimeHelper's clock. Write and Read convert the dates at each
 * access. The date setters change only the record in memory, so whoever uses them must save
 * afterwards, as BuyPremiumDay does.
 */
using System.Globalization;
using GoldenApples.Save;
using GoldenApples.Services;

namespace GoldenApples.Economy;

/// <summary>A time without advertisements, or no advertisements for good.</summary>
public sealed class PremiumHolder(ILocalDataProvider localDataProvider, TimeHelper time) : SingleStorageDataHolder<PremiumData>(localDataProvider)
{
    public bool Premium => CurPremiumTime > TimeSpan.Zero;

    /// <summary>What is left; negative when it is over.</summary>
    public TimeSpan CurPremiumTime => EndPremiumDate - time.NowDateTime();

    public DateTime PremiumStartDate
    {
        get => Read(Data.PremiumStartDate);
        set => Data.PremiumStartDate = Write(value);
    }

    public DateTime EndPremiumDate
    {
        get => Read(Data.EndPremiumDate);
        set => Data.EndPremiumDate = Write(value);
    }

    public bool NoAds
    {
        // Running premium time also reads as true, so ask Data.NoAds to learn whether the flag
        // itself is set.
        get => Data.NoAds || Premium;
        set
        {
            Data.NoAds = value;
            _ = Save(Data);
        }
    }

    /// <summary>Adds to the time that still runs, or begins a new one.</summary>
    public void BuyPremiumDay(int count)
    {
        var now = time.NowDateTime();
        PremiumStartDate = now;
        // With 2 days left, buying 3 gives 5 from now; after the end, the 3 days count from now.
        EndPremiumDate = (EndPremiumDate > now ? EndPremiumDate : now).AddDays(count);
        _ = Save(Data);
    }

    /// <summary>
    /// The text 0 unpacks to the earliest DateTime, so a new player has no premium.
    /// </summary>
    protected override PremiumData CreateDefault() => new() { PremiumStartDate = "0", EndPremiumDate = "0" };

    private static string Write(DateTime date) => date.ToBinary().ToString(CultureInfo.InvariantCulture);

    private static DateTime Read(string? text)
    {
        try
        {
            // FromBinary throws on a number outside the range of dates; that, like missing or
            // unreadable text, ends as the default date.
            return long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var packed) ? DateTime.FromBinary(packed) : default;
        }
        catch (ArgumentException)
        {
            return default;
        }
    }
}
