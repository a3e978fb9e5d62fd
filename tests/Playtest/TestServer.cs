/*
 * Answers HTTP requests on a port of the loopback address with the pages a test has put in, or
 * misbehaves as Mood says. Come opens the listener and starts Listen, which hands each connection
 * to an Answer of its own. Go closes only the listener and leaves running answers alone; Dispose
 * also cancels those. Pages, Mood and the asked paths are shared between the test and the answers,
 * hence the concurrent collections and the volatile field.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Playtest;

public enum ServerMood
{
    Helpful,

    /// <summary>Refuses everything, politely.</summary>
    Refusing,

    /// <summary>Takes the question and never answers.</summary>
    Silent,

    /// <summary>Says what isn't HTTP.</summary>
    Babbling,

    /// <summary>Answers without end.</summary>
    Endless,

    /// <summary>Sends whoever asks to an address that is none.</summary>
    Astray,
}

/// <summary>A small web server that only this machine can reach. It can go away and come back at the same address.</summary>
public sealed class TestServer : IDisposable
{
    /// <summary>
    /// Counted over the server's whole life, not anew after each Come.
    /// </summary>
    private const int MostConnections = 500;
    /// <summary>
    /// The buffer of 8192 bytes goes out 1024 times to reach this.
    /// </summary>
    private const int EndlessBytes = 8 * 1024 * 1024;

    private readonly CancellationTokenSource _end = new();
    private readonly ConcurrentQueue<string> _asked = new();
    private TcpListener? _listener;
    /// <summary>
    /// 0 lets the system choose a free port at the first Come. The number is then kept, so that a
    /// later Come listens at the same address.
    /// </summary>
    private int _port;
    private int _connections;

    public TestServer() => Come();

    /// <summary>What lies at a path such as "/time", with or without a query; anything else is not found.</summary>
    public ConcurrentDictionary<string, string> Pages { get; } = new();

    public volatile ServerMood Mood;

    public string Address => $"http://127.0.0.1:{_port}";

    /// <summary>The paths that were asked for.</summary>
    public IReadOnlyCollection<string> Asked => _asked;

    public void Come()
    {
        if (_listener is null)
        {
            _listener = new TcpListener(IPAddress.Loopback, _port);
            _listener.Start();
            _port = ((IPEndPoint)_listener.LocalEndpoint).Port;
            _ = Listen(_listener);
        }
    }

    public void Go()
    {
        _listener?.Dispose();
        _listener = null;
    }

    public void Dispose()
    {
        Go();
        _end.Cancel();
    }

    private async Task Listen(TcpListener listener)
    {
        try
        {
            while (_connections++ < MostConnections)
            {
                // Not awaited, so a silent or endless answer doesn't keep the next caller waiting.
                _ = Answer(await listener.AcceptTcpClientAsync(_end.Token).ConfigureAwait(false));
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException or OperationCanceledException)
        {
        }
    }

    private async Task Answer(TcpClient client)
    {
        using (client)
        {
            try
            {
                var stream = client.GetStream();
                var question = new byte[8192];
                // One read of at most 8192 bytes has to hold the request line: "GET /time?x=1
                // HTTP/1.1" gives "/time?x=1", and a client that closes without a word gives an
                // empty path.
                var length = await stream.ReadAsync(question, _end.Token).ConfigureAwait(false);
                var path = Encoding.ASCII.GetString(question, 0, length).Split(' ').ElementAtOrDefault(1) ?? "";
                _asked.Enqueue(path);
                // The path with its query is tried first, so a page for "/time?x=1" wins over the
                // one for "/time".
                var (status, page) = Mood == ServerMood.Refusing ? ("503 Busy", "") : Pages.TryGetValue(path, out var found) || Pages.TryGetValue(path.Split('?')[0], out found) ? ("200 OK", found) : ("404 Not found", "");
                switch (Mood)
                {
                    case ServerMood.Silent:
                        await Task.Delay(Timeout.Infinite, _end.Token).ConfigureAwait(false);
                        break;
                    case ServerMood.Babbling:
                        await stream.WriteAsync("\0\u0001Wrong number?\r\n\r\n"u8.ToArray(), _end.Token).ConfigureAwait(false);
                        break;
                    case ServerMood.Astray:
                        await stream.WriteAsync("HTTP/1.1 302 Found\r\nConnection: close\r\nLocation: https://[nowhere\r\n\r\n"u8.ToArray(), _end.Token).ConfigureAwait(false);
                        break;
                    case ServerMood.Endless:
                        await stream.WriteAsync("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n"u8.ToArray(), _end.Token).ConfigureAwait(false);
                        // No length was announced, so the client can't know how much is to come.
                        for (var sent = 0; sent < EndlessBytes; sent += question.Length)
                        {
                            await stream.WriteAsync(question, _end.Token).ConfigureAwait(false);
                        }

                        break;
                    default:
                        // The length counts bytes, not characters: "é" is one character but two
                        // bytes in UTF-8.
                        var body = Encoding.UTF8.GetBytes(page);
                        var head = Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nConnection: close\r\nContent-Length: {body.Length}\r\n\r\n");
                        await stream.WriteAsync((byte[])[.. head, .. body], _end.Token).ConfigureAwait(false);
                        break;
                }
            }
            catch (Exception error) when (error is IOException or OperationCanceledException)
            {
            }
        }
    }
}
