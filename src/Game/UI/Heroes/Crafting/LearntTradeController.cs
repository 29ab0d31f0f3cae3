using Quendal.Abilities;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Tells whether somebody has learnt a trade yet.</summary>
internal sealed class LearntTradeController : BaseController
{
    internal required BonusType _trade;

    /// <summary>Called at once, and again with each perk.</summary>
    internal required Action<bool> _show;

    [Inject] internal PlayerPerksService _perks = null!;

    protected override void Initialize()
    {
        Listen(Refresh, h => _perks.OnChanged += h, h => _perks.OnChanged -= h);
        Refresh();
    }

    private void Refresh() => _show(_perks.GetBonusValue(_trade) > 0);
}
