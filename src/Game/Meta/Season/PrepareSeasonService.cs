/*
 * Builds the season service from its save record, the design tables and the services it needs, and
 * registers it as the season's offers.
 */
using Quendal.Data;
using Quendal.Online;

namespace Quendal.Meta;

internal sealed class PrepareSeasonService : PrepareService<SeasonService>
{
    /// <summary>
    /// Read only in Create; afterwards set the service's SellsPass, which also refreshes the cells.
    /// </summary>
    internal bool _sellsPass = true;

    protected override SeasonService Create()
    {
        var design = Need<GameDesignDatabase>();
        // The constructor already enters a running season; without a remote configuration none
        // runs.
        var season = new SeasonService(
            Saved?.Season,
            design.Seasons,
            design.SeasonRewards,
            Services.Get<QuendalRemoteConfig>(),
            Need<TimeService>(),
            Need<ProductService>(),
            Need<NoAdsService>(),
            _sellsPass);
        Register<ISeasonOffers>(season);
        return season;
    }
}
