using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Online;

/// <summary>The developers' news in the player's language, and whether there is any that he has not seen. Requests go on while scenes change.</summary>
/// <param name="serverUrl">Without a closing slash; empty where there is no server.</param>
internal sealed class NewsService(string serverUrl, DateTime lastVisited, TimeService timeService)
{
    /// <summary>Limits: laying out more would stall the game for a moment.</summary>
    private const int MostMessages = 30, LongestTitle = 200, LongestMessage = 4000;

    private DateTime _lastReleased;

    public bool HasServer => serverUrl != "";

    public ObservableProperty<bool> AnyNewsToVisit { get; } = new();

    /// <summary>One list, refilled by each download that arrives.</summary>
    public ObservableProperty<List<NewsMessage>> Messages { get; } = new() { Value = [] };

    public ObservableProperty<bool> DownloadingMessages { get; } = new();

    /// <summary>The last download did not arrive, or could not be read to its end.</summary>
    public ObservableProperty<bool> DownloadFailed { get; } = new();

    /// <summary>In UTC.</summary>
    public DateTime LastVisited { get; private set; } = lastVisited;

    /// <summary>The address that gives the release time of the latest news.</summary>
    public string GetLatestNewsReleadDateTimeUrl() => $"{serverUrl}/redeem/news/velmora/latestDateTime";

    public string GetLatestNewsUrl() => $"{serverUrl}/redeem/news/velmora/latest/{Localization.CurrentLanguageIsoCode}";

    /// <summary>Asks only whether there is something new.</summary>
    public void Synchronize() => QuendalApp.Instance.Run(IE_Sync());

    public void DownloadMessages() => QuendalApp.Instance.Run(IE_DownloadMessages());

    /// <summary>All that the server has told of counts as seen, also where its clock is ahead of the player's.</summary>
    public void Visit()
    {
        var now = timeService.GetCurrentTime();
        LastVisited = _lastReleased > now ? _lastReleased : now;
        ValidateVisitedState();
    }

    private void ValidateVisitedState() => AnyNewsToVisit.Value = _lastReleased > LastVisited;

    private IEnumerator IE_Sync()
    {
        LatestNewsDTO? latest = null;
        yield return Http.Get(GetLatestNewsReleadDateTimeUrl(), answer => latest = ServerAnswers.Read<LatestNewsDTO>(answer));
        if (latest is not { Success: true, LatestReleased: { } released })
            yield break;
        _lastReleased = released;
        ValidateVisitedState();
    }

    private IEnumerator IE_DownloadMessages()
    {
        DownloadingMessages.Value = true;
        List<NewsMessage> messages = [];
        var request = Http.Get(GetLatestNewsUrl(), answer => messages.AddRange(ReadMessages(answer)));
        yield return request;
        DownloadingMessages.Value = false;
        DownloadFailed.Value = request.Outcome != HttpOutcome.Success;
        if (request.Outcome is not (HttpOutcome.Success or HttpOutcome.Unreadable))
            yield break;
        Messages.Value.Clear();
        Messages.Value.AddRange(messages);
        Messages.NotifyChange();
    }

    /// <summary>What stands before an unreadable place is still shown.</summary>
    private static IEnumerable<NewsMessage> ReadMessages(string answer)
    {
        if (ServerAnswers.Read<NewsListDTO>(answer) is not { Success: true, News: { } news })
            yield break;
        foreach (var item in news.OfType<NewsDTO>().Take(MostMessages))
        {
            var gift = item.RedeemCode is { } code
                ? new NewsMessageRedeemCode(code.Code ?? "", ServerAnswers.ReadPayload(code.Payload), code.ValidUntil)
                : null;
            yield return new NewsMessage(Readable(item.Title, LongestTitle), Readable(item.Content, LongestMessage), item.Released, gift);
        }
    }

    /// <summary>
    /// Other machines end lines and join accents in other ways. What the typeface lacks shows as a box; that is right for a letter, but not for an emoji.
    /// </summary>
    private static string Readable(string? text, int longest)
    {
        const char noLetter = '\uFFFE'; // a text that holds it cannot be normalised
        var plain = (text ?? "").ReplaceLineEndings("\n").Replace('\t', ' ').Replace(noLetter, '\0').Normalize();
        var shown = string.Concat(plain.Where(sign => sign == '\n' || char.IsLetterOrDigit(sign) || Typeface.Shipped.Has(sign)));
        return shown.Length > longest ? shown[..longest] + "..." : shown;
    }
}
