using Quendal.Data;

namespace Quendal.Online;

/// <summary>The shops of all challenge dungeons.</summary>
internal sealed class DungeonShops(List<DungeonShopService> shops) : IDisposable
{
    /// <summary>Null for a dungeon without a shop, whose shop number is -1.</summary>
    public DungeonShopService? GetShop(int shopID) => shops.Find(shop => shop.Data.ShopID == shopID);

    public List<DungeonShopSaveData> GetSaveData() => shops.ConvertAll(shop => shop.GetSaveData());

    public void Dispose() => shops.ForEach(shop => shop.Dispose());
}
