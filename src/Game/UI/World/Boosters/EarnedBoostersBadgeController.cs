using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>How many potions, meals and the like work at the moment.</summary>
internal sealed class EarnedBoostersBadgeController : BaseBadgeController
{
    [Inject] internal BoosterService _boosterService = null!;

    /// <summary>The key of the only one's name, or of a word for them all.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "ui/boosters" };

    protected override void Initialize()
    {
        Listen(_boosterService.ActiveBoosters, _ => Refresh());
        Refresh();
    }

    private void Refresh()
    {
        var earned = _boosterService.Earned;
        Title.Value = earned.Count == 1 ? earned[0].Title : "ui/boosters";
        ShowCount(earned.Count);
    }
}
