using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>How many potions, meals and the like work at the moment.</summary>
internal sealed class EarnedBoostersBadgeController : BaseBadgeController
{
    [Inject] internal BoosterService _boosterService = null!;

    protected override void Initialize()
    {
        Listen(_boosterService.ActiveBoosters, _ => Refresh());
        Refresh();
    }

    private void Refresh() => ShowCount(_boosterService.Earned.Count);
}
