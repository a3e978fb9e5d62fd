using System.Net;

namespace GoldenApples.Common;

/// <param name="Error">Why there is no usable answer; null if there is one.</param>
/// <param name="Reached">Something answered, if only to refuse.</param>
public readonly record struct WebAnswer(string Body, string? Error, bool Reached);

/// <summary>
/// Asks the game's services on the web. However slow, large or odd an answer is, asking neither throws nor holds a
/// frame.
/// </summary>
public sealed class WebClient : IDisposable
{
    /// <summary>Most answers that the game waits for fit many times.</summary>
    public const int MostBytes = 64 * 1024;

    private readonly HttpClient _client = new(new SocketsHttpHandler
    {
        MaxAutomaticRedirections = 5,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        Proxy = new ProxyForOthers(),
        UseCookies = false,
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private int _asking;

    /// <summary>Somebody still waits for an answer.</summary>
    internal bool IsAsking => _asking > 0;

    /// <param name="address">An address with HTTPS; without it, only this machine itself is asked.</param>
    /// <param name="seconds">How long all of the answer may take.</param>
    /// <param name="mostBytes">A longer answer is none; 0 where it only counts that something answers.</param>
    /// <exception cref="OperationCanceledException">The caller gave up.</exception>
    public async Task<WebAnswer> Get(string address, float seconds, int mostBytes = MostBytes, CancellationToken cancel = default)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var target)
            || !(target.Scheme == Uri.UriSchemeHttps || (target.Scheme == Uri.UriSchemeHttp && target.IsLoopback)))
        {
            return new WebAnswer("", $"'{address}' is no address with HTTPS", false);
        }

        using var patience = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        patience.CancelAfter(TimeSpan.FromSeconds(seconds));
        Interlocked.Increment(ref _asking);
        try
        {
            // Beside the frame loop: even to begin a request takes its time.
            return await Task.Run(() => Ask(target, mostBytes, patience.Token), cancel);
        }
        catch (OperationCanceledException) when (!cancel.IsCancellationRequested)
        {
            return new WebAnswer("", $"no answer within {seconds} s", false);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            return new WebAnswer("", error.Message, false);
        }
        finally
        {
            Interlocked.Decrement(ref _asking);
        }
    }

    public void Dispose() => _client.Dispose();

    private async Task<WebAnswer> Ask(Uri target, int mostBytes, CancellationToken cancel)
    {
        using var answer = await _client.GetAsync(target, HttpCompletionOption.ResponseHeadersRead, cancel);
        if (!answer.IsSuccessStatusCode)
        {
            return new WebAnswer("", $"{(int)answer.StatusCode} {answer.ReasonPhrase}", true);
        }

        if (mostBytes == 0)
        {
            return new WebAnswer("", null, true);
        }

        await using var stream = await answer.Content.ReadAsStreamAsync(cancel);
        var room = new byte[mostBytes + 1];
        var length = await stream.ReadAtLeastAsync(room, room.Length, throwOnEndOfStream: false, cancel);
        return length > mostBytes
            ? new WebAnswer("", $"the answer is larger than {mostBytes} bytes", true)
            : new WebAnswer(System.Text.Encoding.UTF8.GetString(room, 0, length), null, true);
    }

    /// <summary>The system's proxy, except on the way to this machine itself: to a proxy, that address means another.</summary>
    private sealed class ProxyForOthers : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => HttpClient.DefaultProxy.Credentials;
            set => HttpClient.DefaultProxy.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
