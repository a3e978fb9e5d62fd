using Engine;
using GoldenApples.Common;
using GoldenApples.Config;

namespace GoldenApples.Services;

/// <summary>
/// Knows whether the player is online, by asking for a page again and again. Without an address to ask, the player
/// counts as online.
/// </summary>
public sealed class InternetCheckerController : IDisposable
{
    /// <summary>Seconds between two checks.</summary>
    public const int RequestTimeIntervals = 20;

    /// <summary>Seconds after which no answer means offline.</summary>
    public const int MAXRespondTime = 7;

    /// <summary>Seconds of game time from the loss of the connection to <see cref="OnNoInternetTimeOutEvent"/>.</summary>
    public const int NoInternetTimeOut = 10;

    private readonly string _pingAddress;
    private readonly WebClient _web;
    private readonly Waits _waits;
    private readonly GlobalAsyncProcessor _host;
    private Routine? _checking;
    private Routine? _timeOut;

    public InternetCheckerController(ServiceAddresses addresses, WebClient web, Waits waits, GlobalAsyncProcessor host)
    {
        (_pingAddress, _web, _waits, _host) = (addresses.Reachability, web, waits, host);
        StartInternetChecking();
    }

    public Signal<bool> OnInternetStatusChange { get; set; } = new();

    public Signal OnNoInternetTimeOutEvent { get; set; } = new();

    /// <summary>False until the first check succeeds.</summary>
    public bool HasInternet { get; private set; }

    /// <summary>False while the first answer is still on its way.</summary>
    public bool IsKnown { get; private set; }

    public bool IsAutoChecking => _checking is { IsDone: false };

    /// <summary>The player has been told that the connection is lost, and it still is.</summary>
    public bool IsNoInternetTimeOut { get; private set; }

    /// <summary>Checks now, and from now on.</summary>
    public void StartInternetChecking()
    {
        _checking?.Stop();
        if (_pingAddress.Length == 0)
        {
            (HasInternet, IsKnown) = (true, true);
            return;
        }

        _checking = _host.Run(async stop =>
        {
            while (true)
            {
                var answer = await _web.Get(_pingAddress, MAXRespondTime, mostBytes: 0, stop);
                stop.ThrowIfCancellationRequested();
                Take(answer.Reached);
                await _waits.RealSeconds(RequestTimeIntervals, stop);
            }
        });
    }

    public void Dispose()
    {
        _checking?.Stop();
        _timeOut?.Stop();
    }

    private void Take(bool isOnline)
    {
        IsKnown = true;
        if (isOnline == HasInternet)
        {
            return;
        }

        HasInternet = isOnline;
        OnInternetStatusChange.Invoke(isOnline);
        _timeOut?.Stop();
        if (isOnline)
        {
            IsNoInternetTimeOut = false;
            return;
        }

        _timeOut = _host.Run(async stop =>
        {
            await _waits.Seconds(NoInternetTimeOut, stop);
            OnNoInternetTimeOutEvent.Invoke();
            IsNoInternetTimeOut = true;
        });
    }
}
