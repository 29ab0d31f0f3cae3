using Quendal.Core;
using Quendal.Data;

namespace Quendal.Online;

/// <summary>One cell of the advert ladder.</summary>
internal sealed class AdsStackReward
{
    public enum ClaimState
    {
        /// <summary>Cells before it are still to be claimed.</summary>
        None,

        Claimed,

        /// <summary>Next in line, once the cooldown is over.</summary>
        WaitingToClaim,

        ReadyToClaim,
    }

    /// <summary>For display: it is rolled when it is claimed.</summary>
    public ObservableProperty<ProductStack> Reward { get; } = new();

    public ObservableProperty<ClaimState> State { get; } = new();
}
