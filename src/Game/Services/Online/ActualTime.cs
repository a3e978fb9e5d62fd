/*
 * Keeps two corrections to the device's clock, seconds and whole hours of time zone, and offers
 * the corrected time through UtcNow. With a service address, the constructor starts reading the
 * saved corrections and follows the internet status; being online starts Ask, which fetches
 * answers and passes them to Take. Take checks an answer, updates and saves the corrections and
 * raises the event. Saved values only bridge the time until the first accepted answer.
 */
using System.Globalization;
using Engine;
using GoldenApples.Common;
using GoldenApples.Config;
using GoldenApples.Save;

namespace GoldenApples.Services;

/// <summary>
/// Learns from a time service how far this device's clock is off, so that nobody gets tomorrow's gifts by turning it.
/// Without an address in the settings, the system's clock and zone are right.
/// </summary>
public sealed class ActualTime : IDisposable
{
    private const int MaxFailRequest = 5;
    private const int IntervalRequest = 5;
    private const float Patience = 10;
    private const int SecondsOfADay = 24 * 60 * 60;

    private readonly ServiceAddresses _addresses;
    private readonly WebClient _web;
    private readonly InternetCheckerController _internet;
    private readonly ILocaleHolder _locale;
    private readonly ILocalDataProvider _storage;
    private readonly Clock _clock;
    private readonly Waits _waits;
    private readonly Log _log;
    private readonly GlobalAsyncProcessor _host;
    private ActualTimeData _data;
    private Routine? _asking;
    /// <summary>
    /// Counts over the whole life of the object: neither a new connection nor a good answer sets it
    /// back.
    /// </summary>
    private int _failures;
    private bool _hasAnswer;

    public ActualTime(
        ServiceAddresses addresses,
        WebClient web,
        InternetCheckerController internet,
        ILocaleHolder locale,
        ILocalDataProvider storage,
        Clock clock,
        Waits waits,
        Log log,
        GlobalAsyncProcessor host)
    {
        (_addresses, _web, _internet, _locale, _storage) = (addresses, web, internet, locale, storage);
        (_clock, _waits, _log, _host) = (clock, waits, log, host);
        // The seconds stay 0 here, and the event is not raised. The cast cuts towards zero: a zone
        // of +05:30 counts as 5 hours.
        if (addresses.WorldTime.Length == 0)
        {
            _data.offsetTimeZone = (int)clock.Now.Offset.TotalHours;
            return;
        }

        Load();
        internet.OnInternetStatusChange += OnInternetStatusChange;
        // The signal comes only when the status changes, so a connection that is already there has
        // to be handled by hand.
        OnInternetStatusChange(internet.HasInternet);
    }

    /// <summary>Raised after every answer of the service.</summary>
    public event Action? OnUpdateActualTime;

    /// <summary>The player's time zone, in whole hours.</summary>
    public int OffsetTimeZone => _data.offsetTimeZone;

    /// <summary>The service's clock minus the device's, in seconds.</summary>
    public long OffsetUnixTime => _data.offsetUnixTime;

    /// <summary>Unix time in seconds.</summary>
    public long UtcNow() => DeviceNow() + OffsetUnixTime;

    /// <summary>
    /// Unsubscribes first, so that no later change of status starts the routine again.
    /// </summary>
    public void Dispose()
    {
        _internet.OnInternetStatusChange -= OnInternetStatusChange;
        _asking?.Stop();
    }

    private long DeviceNow() => _clock.Now.ToUnixTimeSeconds();

    private async void Load()
    {
        try
        {
            // The flag is tested after the await: if the service answers while the file is being
            // read, the older stored values are dropped.
            if (_storage.Exist<ActualTimeData>(PathType.Persistent)
                && await _storage.Load<ActualTimeData>(PathType.Persistent) is var stored && !_hasAnswer)
            {
                _data = stored;
            }
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            // The next answer replaces it.
            _log.Warning($"The clock's corrections can't be read: {error.Message}");
        }
    }

    private void OnInternetStatusChange(bool isOnline)
    {
        // Stopping the old routine first keeps a single one asking. Going offline ends here, with
        // nothing started.
        _asking?.Stop();
        if (isOnline && _failures < MaxFailRequest)
        {
            _asking = _host.Run(Ask);
        }
    }

    private async Task Ask(CancellationToken stop)
    {
        // The zone is part of the request's address. It can stay empty, when the player's region
        // isn't found out, and then no request is made.
        await _waits.Until(() => _locale.TimeZone.Length > 0, stop);
        while (_failures <= MaxFailRequest)
        {
            var answer = await _web.Get($"{_addresses.WorldTime.TrimEnd('/')}/api/timezone/{_locale.TimeZone}", Patience, cancel: stop);
            // Leaves the loop before an answer that arrives after the stop can be taken or counted
            // as a failure.
            stop.ThrowIfCancellationRequested();
            try
            {
                // A failed request is thrown as the same exception as an unreadable body or an
                // impossible time, so one catch counts them all.
                Take(answer.Error is null ? RecordJson.Read<TimeData>(answer.Body) : throw new InvalidDataException(answer.Error));
            }
            catch (InvalidDataException error)
            {
                _failures++;
                _log.Warning("Error: " + error.Message);
            }

            await _waits.Seconds(IntervalRequest, stop);
        }
    }

    /// <summary>
    /// Throws before anything is changed, so a bad answer leaves the earlier corrections in force.
    /// An answer without unixtime reads as 0 and is refused too.
    /// </summary>
    private void Take(TimeData answer)
    {
        // A clock that says so is no clock.
        if (answer.unixtime < DateTimeOffset.UnixEpoch.AddYears(50).ToUnixTimeSeconds()
            || answer.unixtime > DateTimeOffset.MaxValue.AddYears(-100).ToUnixTimeSeconds())
        {
            throw new InvalidDataException("the answer has no time in it");
        }

        _hasAnswer = true;
        // A device 90 seconds slow gets 90, and from here on UtcNow gives the service's time,
        // which the next test relies on.
        _data.offsetUnixTime = answer.unixtime - DeviceNow();
        // The zone is taken over at most once a day of corrected time. With nothing stored the
        // last update is 0, so the first answer sets it.
        if (Math.Abs(UtcNow() - _data.lastUpdateOffsetTimeZone) >= SecondsOfADay)
        {
            // A text that can't be parsed leaves the default value, and so an offset of 0 hours.
            _ = DateTimeOffset.TryParseExact(answer.utc_offset, "zzz", CultureInfo.InvariantCulture, DateTimeStyles.None, out var zone);
            _data.offsetTimeZone = (int)zone.Offset.TotalHours;
            _data.lastUpdateOffsetTimeZone = UtcNow();
        }

        // Nobody waits for the save; listeners already find the new corrections in memory.
        _ = _storage.Save(_data, PathType.Persistent);
        OnUpdateActualTime?.Invoke();
    }
}

/// <summary>What the time service answers; other members don't count.</summary>
public struct TimeData
{
    public long unixtime;

    /// <summary>As in "+05:30".</summary>
    public string? utc_offset;
}
