using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Also registers the table of how bonuses are shown, which equipment asks for.</summary>
internal sealed class PrepareItemService : PrepareService<ItemService>
{
    internal required BonusStorage _bonusStorage;

    protected override ItemService Create()
    {
        Register(_bonusStorage);
        var gdd = Need<GameDesignDatabase>();
        return new ItemService(gdd, new ItemFactory(gdd), Need<ProductService>());
    }
}
