using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The window of the advert ladder. Its cells follow the service by themselves.</summary>
internal sealed class AdsStackController : BaseController
{
    [Inject] internal AdsStackService _adsStackService = null!;

    public List<AdsStackReward> Rewards => _adsStackService.Rewards;
}
