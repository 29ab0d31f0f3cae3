/*
 * Hands over the saved chance counters; without them the service starts with none.
 */
using Quendal.Meta;

namespace Quendal.Dungeon;

internal sealed class PrepareRandomizeService : PrepareService<RandomizeService>
{
    protected override RandomizeService Create() => new(Saved?.GuaranteedRandomCounters);
}
