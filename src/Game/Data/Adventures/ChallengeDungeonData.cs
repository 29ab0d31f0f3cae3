using Quendal.Core;

namespace Quendal.Data;

/// <summary>A dungeon with prices, limits and perhaps a shop of its own.</summary>
internal sealed class ChallengeDungeonData : DungeonData
{
    public ProductStack? EnterPrice { get; set; }
    public ProductStack? EnterAlternativePrice { get; set; }

    public bool IsShopAvailable => ShopID >= 0;

    /// <summary>Shares difficulties and quests with the dungeon that it is made from.</summary>
    public static ChallengeDungeonData Create(DungeonData data)
    {
        var dungeon = new ChallengeDungeonData();
        DI.Map(dungeon, data);
        dungeon.EnterPrice = Price(data.EnterProductID, data.EnterProductCount);
        dungeon.EnterAlternativePrice = Price(data.EnterAltProductID, data.EnterAltProductCount);
        return dungeon;

        static ProductStack? Price(int productID, int count) => productID >= 0 ? new ProductStack(productID, count) : null;
    }
}
