using Quendal.Data;

namespace Quendal.Meta;

internal sealed class PrepareDropBoostService : PrepareService<DropBoostService>
{
    /// <summary>The drop boosts of a new player, which make the first runs rewarding.</summary>
    internal List<DropBoost> _boostsOnStart = [];

    protected override DropBoostService Create() => new(Saved?.DropBoosts ?? _boostsOnStart);
}
