using System.Collections;
using System.Text.Json;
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

    public void Visit()
    {
        LastVisited = timeService.GetCurrentTime();
        ValidateVisitedState();
    }

    private void ValidateVisitedState() => AnyNewsToVisit.Value = _lastReleased > LastVisited;

    private IEnumerator IE_Sync()
    {
        var request = Http.Get(GetLatestNewsReleadDateTimeUrl());
        yield return request;
        if (request.Outcome == HttpOutcome.Success)
            TryRead(ReadLatest, request.Text);
    }

    private IEnumerator IE_DownloadMessages()
    {
        DownloadingMessages.Value = true;
        var request = Http.Get(GetLatestNewsUrl());
        yield return request;
        DownloadingMessages.Value = false;
        if (request.Outcome != HttpOutcome.Success)
        {
            DownloadFailed.Value = true;
            yield break;
        }

        Messages.Value.Clear();
        DownloadFailed.Value = !TryRead(ReadMessages, request.Text);
        Messages.NotifyChange();
    }

    private void ReadLatest(string answer)
    {
        if (ServerAnswers.Read<LatestNewsDTO>(answer) is not { Success: true, LatestReleased: { } released })
            return;
        _lastReleased = released;
        ValidateVisitedState();
    }

    private void ReadMessages(string answer)
    {
        if (ServerAnswers.Read<NewsListDTO>(answer) is not { Success: true, News: { } news })
            return;
        foreach (var item in news.OfType<NewsDTO>().Take(MostMessages))
        {
            var gift = item.RedeemCode is { } code
                ? new NewsMessageRedeemCode(code.Code ?? "", ServerAnswers.ReadPayload(code.Payload), code.ValidUntil)
                : null;
            Messages.Value.Add(new NewsMessage(Cut(item.Title, LongestTitle), Cut(item.Content, LongestMessage), item.Released, gift));
        }

        static string Cut(string? text, int length) => text?.Length > length ? text[..length] + "..." : text ?? "";
    }

    private static bool TryRead(Action<string> read, string answer)
    {
        try
        {
            read(answer);
            return true;
        }
        catch (JsonException failure)
        {
            Log.Warning($"The news cannot be read: {failure.Message}");
            return false;
        }
    }
}
