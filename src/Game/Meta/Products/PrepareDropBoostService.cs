using Quendal.Data;

namespace Quendal.Meta;

internal sealed class PrepareDropBoostService : PrepareService<DropBoostService>
{
    /// <summary>What a new player finds more surely, so that the first runs are worth it.</summary>
    internal List<DropBoost> _boostsOnStart = [];

    protected override DropBoostService Create() => new(Saved?.DropBoosts ?? _boostsOnStart);
}
