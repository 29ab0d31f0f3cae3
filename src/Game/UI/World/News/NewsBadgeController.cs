/*
 * Shows the New mark while there is news to visit, applying the current value once and then
 * following its changes.
 */
using Quendal.Core;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

internal sealed class NewsBadgeController : BaseBadgeController
{
    [Inject] internal NewsService _newsService = null!;

    protected override void Initialize()
    {
        Listen(_newsService.AnyNewsToVisit, Refresh);
        Refresh(_newsService.AnyNewsToVisit.Value);
    }

    private void Refresh(bool anyNews) => ShowMark(anyNews, ShowState.New);
}
