/*
 * Builds the hint service, which adds seen hints directly to the list passed here.
 */
namespace Quendal.Meta;

internal sealed class PrepareHintService : PrepareService<HintService>
{
    internal required HintStorage _hints;
    internal required HintStorage _loadingHints;

    protected override HintService Create() => new(_hints, Saved?.VisitedHints ?? [], _loadingHints);
}
