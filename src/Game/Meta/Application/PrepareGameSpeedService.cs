/*
 * Creates the speed service; the time and no-ads steps must come first.
 */
namespace Quendal.Meta;

internal sealed class PrepareGameSpeedService : PrepareService<GameSpeedService>
{
    protected override GameSpeedService Create() => new(Need<TimeService>(), Need<NoAdsService>());
}
