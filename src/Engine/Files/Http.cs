using System.Net.Sockets;
using System.Text.Json;

namespace Quendal.Engine;

public enum HttpOutcome
{
    Success,
    ConnectionError,
    OtherFailure,

    /// <summary>The answer came, and whoever asked could not make sense of it.</summary>
    Unreadable,
}

/// <summary>A request on its way; routines wait for it.</summary>
public sealed class HttpRequest : IOperation
{
    public bool IsDone { get; private set; }

    public HttpOutcome Outcome { get; private set; } = HttpOutcome.ConnectionError;

    /// <summary>The response, or the error message.</summary>
    public string Text { get; private set; } = "";

    internal void End(HttpOutcome outcome, string text) => (Outcome, Text, IsDone) = (outcome, text, true);
}

/// <summary>Asks servers for texts. Answers arrive at the start of a frame.</summary>
public static class Http
{
    private static readonly HttpRequestOptionsKey<Uri> Asked = new("Asked");

    private static readonly HttpClient Client = new(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.Zero, ConnectCallback = ConnectOnce })
    {
        MaxResponseContentBufferSize = 8 << 20,
    };

    private static readonly TimeSpan UsualLimit = TimeSpan.FromSeconds(30);

    static Http() => Statics.OnReset(() => TimeLimit = UsualLimit);

    /// <summary>A request whose answer is not whole by then counts as a connection error.</summary>
    internal static TimeSpan TimeLimit { get; set; } = UsualLimit;

    /// <summary>Anything but a complete http or https address fails to connect, without a request.</summary>
    /// <param name="read">
    /// Takes a good answer apart, beside the frames: a long one would stop the game for a moment. A <see cref="JsonException"/> says that it is unreadable.
    /// </param>
    public static HttpRequest Get(string? address, Action<string>? read = null)
    {
        var request = new HttpRequest();
        if (WebAddress(address) is { } target)
            _ = Send(request, target, read);
        else
            News.Post(() => request.End(HttpOutcome.ConnectionError, "This is no web address"));
        return request;
    }

    internal static Uri? WebAddress(string? address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" ? uri : null;

    private static async Task Send(HttpRequest request, Uri address, Action<string>? read)
    {
        var (outcome, text) = await Task.Run(() => Ask(address, read)).ConfigureAwait(false);
        News.Post(() =>
        {
            if (outcome == HttpOutcome.Unreadable)
                Log.Warning($"A server's answer cannot be read: {text}");
            request.End(outcome, text);
        });
    }

    private static async Task<(HttpOutcome, string)> Ask(Uri address, Action<string>? read)
    {
        try
        {
            using var patience = new CancellationTokenSource(TimeLimit);
            using var answer = await Client.GetAsync(address, patience.Token).ConfigureAwait(false);
            var text = await answer.Content.ReadAsStringAsync().ConfigureAwait(false);
            if (!answer.IsSuccessStatusCode)
                return (HttpOutcome.OtherFailure, text);
            read?.Invoke(text);
            return (HttpOutcome.Success, text);
        }
        catch (JsonException failure)
        {
            return (HttpOutcome.Unreadable, failure.Message);
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException or IOException)
        {
            return (HttpOutcome.ConnectionError, failure.Message);
        }
        catch (Exception failure)
        {
            return (HttpOutcome.OtherFailure, failure.Message);
        }
    }

    /// <summary>
    /// Left to itself, the client asks anew when a server hangs up without an answer. That may have used up a code, so no request connects twice, unless it was
    /// sent on to another address.
    /// </summary>
    private static async ValueTask<Stream> ConnectOnce(SocketsHttpConnectionContext context, CancellationToken patience)
    {
        var request = context.InitialRequestMessage;
        if (request.Options.TryGetValue(Asked, out var address) && address == request.RequestUri)
            throw new IOException("The server hung up");
        request.Options.Set(Asked, request.RequestUri!);
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(context.DnsEndPoint, patience).ConfigureAwait(false);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
