/*
 * Shows the mark while the daily gift can be claimed, asking the service at the start, after a
 * claim and when the last login date changes.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class DailyLoginBadgeController : BaseBadgeController
{
    [Inject] internal DailyLoginService _dailyLoginService = null!;

    protected override void Initialize()
    {
        Listen(Refresh, h => _dailyLoginService.OnLastLoginDateChanged += h, h => _dailyLoginService.OnLastLoginDateChanged -= h);
        Listen(Refresh, h => _dailyLoginService.OnRewardClaimed += h, h => _dailyLoginService.OnRewardClaimed -= h);
        Refresh();
    }

    private void Refresh() => ShowMark(_dailyLoginService.CanClaim);
}
