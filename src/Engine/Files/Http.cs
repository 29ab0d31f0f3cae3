namespace Quendal.Engine;

public enum HttpOutcome { Success, ConnectionError, OtherFailure }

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
    private static readonly HttpClient Client = new() { MaxResponseContentBufferSize = 8 << 20 };
    private static readonly TimeSpan UsualLimit = TimeSpan.FromSeconds(30);

    static Http() => Statics.OnReset(() => TimeLimit = UsualLimit);

    /// <summary>A request whose answer is not whole by then counts as a connection error.</summary>
    internal static TimeSpan TimeLimit { get; set; } = UsualLimit;

    /// <summary>Anything but a complete http or https address fails to connect, without a request.</summary>
    public static HttpRequest Get(string? address)
    {
        var request = new HttpRequest();
        if (WebAddress(address) is { } target)
            _ = Send(request, target);
        else
            News.Post(() => request.End(HttpOutcome.ConnectionError, "This is no web address"));
        return request;
    }

    internal static Uri? WebAddress(string? address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" ? uri : null;

    private static async Task Send(HttpRequest request, Uri address)
    {
        var (outcome, text) = await Task.Run(() => Ask(address)).ConfigureAwait(false);
        News.Post(() => request.End(outcome, text));
    }

    private static async Task<(HttpOutcome, string)> Ask(Uri address)
    {
        try
        {
            using var patience = new CancellationTokenSource(TimeLimit);
            using var answer = await Client.GetAsync(address, patience.Token).ConfigureAwait(false);
            var text = await answer.Content.ReadAsStringAsync().ConfigureAwait(false);
            return (answer.IsSuccessStatusCode ? HttpOutcome.Success : HttpOutcome.OtherFailure, text);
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
}
