/*
 * Serves HTTP over a plain TCP listener, so that a test controls the bytes sent and the moment the
 * connection ends. One background thread accepts clients and gives each a thread of its own, which
 * reads the request, records its path and runs the answer registered for it. The test's thread
 * changes Answers and reads Asked meanwhile, hence the concurrent collections.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Game.Tests.Online;

/// <summary>A real HTTP server on this machine, which answers as well or as badly as a test wants.</summary>
internal sealed class LoopbackServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free one; Address reads it back.
    /// </summary>
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly ManualResetEventSlim _released = new();

    public LoopbackServer()
    {
        _listener.Start();
        new Thread(Accept) { IsBackground = true }.Start();
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}";

    /// <summary>By the path that is asked for; every other one gets 404.</summary>
    public ConcurrentDictionary<string, Action<Stream>> Answers { get; } = [];

    public ConcurrentQueue<string> Asked { get; } = [];

    /// <summary>Says nothing until <see cref="HangUp"/>.</summary>
    public Action<Stream> Silence => _ => _released.Wait();

    /// <summary>
    /// A positive missing promises more bytes than are sent, so the client sees the body break off.
    /// </summary>
    public static Action<Stream> Says(string body, int status = 200, int missing = 0) => stream =>
        Write(stream, $"HTTP/1.1 {status} X\r\nConnection: close\r\nContent-Length: {Encoding.UTF8.GetByteCount(body) + missing}\r\n\r\n{body}");

    /// <summary>
    /// Without a length the body lasts as long as the connection; the loop ends when a write fails
    /// after the client has left.
    /// </summary>
    public static void NeverEnds(Stream stream)
    {
        Write(stream, "HTTP/1.1 200 X\r\nConnection: close\r\n\r\n");
        for (var blanks = new string(' ', 1 << 16); ;)
            Write(stream, blanks);
    }

    /// <summary>
    /// Stays in force: later silent answers return at once.
    /// </summary>
    public void HangUp() => _released.Set();

    public void Dispose()
    {
        HangUp();
        _listener.Dispose();
    }

    private static void Write(Stream stream, string text) => stream.Write(Encoding.UTF8.GetBytes(text));

    private void Accept()
    {
        try
        {
            while (true)
            {
                var client = _listener.AcceptTcpClient();
                new Thread(() => Serve(client)) { IsBackground = true }.Start();
            }
        }
        catch (Exception failure) when (failure is SocketException or InvalidOperationException)
        {
            // the test is over
        }
    }

    private void Serve(TcpClient client)
    {
        try
        {
            using var reader = new StreamReader(client.GetStream());
            var path = reader.ReadLine()?.Split(' ')[1] ?? "";
            while (!string.IsNullOrEmpty(reader.ReadLine())) { }
            // Recorded before the answer runs, so a test can see a request that is still being
            // held.
            Asked.Enqueue(path);
            Answers.GetValueOrDefault(path, Says("", 404))(reader.BaseStream);
        }
        catch (IOException)
        {
            // the game has stopped listening
        }
        finally
        {
            client.Dispose();
        }
    }
}
