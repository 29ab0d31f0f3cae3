using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Counts down to the day on which a finished ladder begins again.</summary>
internal sealed class AdsStackResetCountdownController : DailyResetCountdownController;

/// <summary>Counts down to the moment when the ladder's next reward can be claimed.</summary>
internal sealed class AdsStackClaimCountdownController : BaseCountdownController
{
    [Inject] internal AdsStackService _adsStackService = null!;

    protected override void Initialize()
    {
        Listen(_adsStackService.RewardClaimDateTime, Follow);
        Follow(_adsStackService.RewardClaimDateTime.Value);
    }

    private void Follow(DateTime? end) => Set(end ?? EndOfCountdown.Value);
}
