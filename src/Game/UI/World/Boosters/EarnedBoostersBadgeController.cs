using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>How many potions, meals and the like work at the moment.</summary>
internal sealed class EarnedBoostersBadgeController : BaseBadgeController
{
    [Inject] internal BoosterService _boosterService = null!;

    /// <summary>The only one, or null.</summary>
    public ObservableProperty<BaseBooster?> Only { get; } = new();

    protected override void Initialize()
    {
        Listen(_boosterService.ActiveBoosters, _ => Refresh());
        Refresh();
    }

    private void Refresh()
    {
        var earned = _boosterService.Earned;
        Only.Value = earned.Count == 1 ? earned[0] : null;
        ShowCount(earned.Count);
    }
}
