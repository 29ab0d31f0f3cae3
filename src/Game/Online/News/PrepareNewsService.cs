/*
 * Creates the news service; with no saved visit, any release the server reports counts as unseen.
 */
using Quendal.Meta;

namespace Quendal.Online;

internal sealed class PrepareNewsService : PrepareService<NewsService>
{
    internal required string _serverUrl;

    protected override NewsService Create() => new(_serverUrl, Saved?.NewsLastVisited ?? DateTime.MinValue, Need<TimeService>());
}
