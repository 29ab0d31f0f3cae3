using Quendal.Meta;

namespace Quendal.Online;

/// <summary>A shop that is overdue renews itself and asks for a save at once, so this step belongs where saving is off: in the loader.</summary>
internal sealed class PrepareDungeonShops : PrepareService<DungeonShops>
{
    internal required DungeonShopDataStorage _dungeonShopsDataStorage;

    protected override DungeonShops Create() => new(_dungeonShopsDataStorage.ShopData.ConvertAll(Open));

    private DungeonShopService Open(DungeonShopData data) => new(
        data, Saved?.ChallengeDungeonShops.Find(shop => shop.ShopID == data.ShopID), Need<ProductService>(), Need<TimeService>(), Need<ItemService>());
}
