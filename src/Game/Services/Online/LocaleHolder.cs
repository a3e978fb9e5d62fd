using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.Services;

/// <summary>Where the player is. All texts are empty until that is known, and stay so if it can't be found out.</summary>
public interface ILocaleHolder
{
    /// <summary>Two letters.</summary>
    string CountryCode { get; }

    string ContinentName { get; }

    /// <summary>As in "Europe/Rome".</summary>
    string TimeZone { get; }
}

/// <summary>
/// Takes the region from the system; or, with an address in the settings and the player's consent, asks there once.
/// </summary>
public sealed partial class LocaleHolder : ILocaleHolder, IDisposable
{
    private const float Patience = 5;

    private readonly Log _log;
    private readonly Routine? _asking;

    public LocaleHolder(
        ServiceAddresses addresses, WebClient web, PrivacyPolicyDataHolder policy, Waits waits, Clock clock, Log log, GlobalAsyncProcessor host)
    {
        _log = log;
        if (addresses.Location.Length == 0)
        {
            var region = RegionInfo.CurrentRegion.TwoLetterISORegionName;
            CountryCode = region.Length == 2 ? region : "";
            var zone = clock.Wall.LocalTimeZone;
            TimeZone = zone.HasIanaId ? zone.Id : TimeZoneInfo.TryConvertWindowsIdToIanaId(zone.Id, out var id) ? id : "Etc/UTC";
            return;
        }

        _asking = host.Run(async stop =>
        {
            await waits.Until(() => policy.MatureAccepted, stop);
            var answer = await web.Get(addresses.Location, Patience, cancel: stop);
            stop.ThrowIfCancellationRequested();
            Take(answer);
        });
    }

    public string CountryCode { get; private set; } = "";

    public string ContinentName { get; private set; } = "";

    public string TimeZone { get; private set; } = "";

    public void Dispose() => _asking?.Stop();

    private void Take(WebAnswer answer)
    {
        try
        {
            var country = answer.Error is null ? RecordJson.Read<Country>(answer.Body) : throw new InvalidDataException(answer.Error);
            if (!Code().IsMatch(country.country_code ?? "") || !Zone().IsMatch(country.timezone ?? ""))
            {
                throw new InvalidDataException("the answer names no country or no time zone");
            }

            CountryCode = country.country_code!;
            TimeZone = country.timezone!;
            ContinentName = country.continent_name is { Length: < 40 } name ? name : "";
        }
        catch (InvalidDataException error)
        {
            _log.Warning($"The player's region stays unknown: {error.Message}");
        }
    }

    [GeneratedRegex("^[A-Z]{2}$")]
    private static partial Regex Code();

    // It becomes part of an address.
    [GeneratedRegex("^[A-Za-z][A-Za-z0-9_+-]{0,30}(/[A-Za-z0-9_+-]{1,30}){0,2}$")]
    private static partial Regex Zone();
}

/// <summary>What the location service answers; other members don't count.</summary>
public struct Country
{
    public string? country_code;
    public string? continent_name;
    public string? timezone;
}
