/*
 * Builds the randomize service from the saved counters, or null without a save.
 */
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Data;

internal sealed class PrepareRandomizeService : PrepareService<RandomizeService>
{
    protected override RandomizeService Create() => new(Saved?.GuaranteedRandomCounters);
}
