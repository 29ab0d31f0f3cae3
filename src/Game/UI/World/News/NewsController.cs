/*
 * Hands the service's observables on unchanged, so the view follows the service directly, and
 * offers one command that marks a visit and reloads.
 */
using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The list of news. Its values are the service's own.</summary>
internal sealed class NewsController : BaseController
{
    [Inject] internal NewsService _newsService = null!;

    public bool HasServer => _newsService.HasServer;

    public ObservableProperty<bool> Loading => _newsService.DownloadingMessages;

    public ObservableProperty<bool> Failed => _newsService.DownloadFailed;

    public ObservableProperty<List<NewsMessage>> Messages => _newsService.Messages;

    public Action RefreshCommand => Refresh;

    private void Refresh()
    {
        // The visit counts without a server too; only the download needs one.
        _newsService.Visit();
        if (HasServer)
            _newsService.DownloadMessages();
    }
}
