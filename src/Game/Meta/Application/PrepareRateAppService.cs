/*
 * Rebuilds the rating service from the save, or from zeros without one, where 0 means NotOffered;
 * time and dungeon services must exist, remote configuration may be absent.
 */
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Meta;

internal sealed class PrepareRateAppService : PrepareService<RateAppService>
{
    internal RateAppSettings _settings = new();

    protected override RateAppService Create() => new(
        (RateAppService.OfferState)(Saved?.RateAppStatus ?? 0),
        Saved?.RateAppLastOffered ?? default,
        Saved?.RateAppOffersCount ?? 0,
        Saved?.RateAppStars ?? 0,
        _settings,
        Need<TimeService>(),
        Need<DungeonService>(),
        Services.Get<QuendalRemoteConfig>());
}
