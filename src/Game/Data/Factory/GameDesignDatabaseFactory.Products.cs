/*
 * Builds products, packs, level rewards, season tracks, chest tiers and ad stacks from their
 * sheets. GetProducts comes first, because its released products decide which pack rows survive,
 * and the packs then become the rewards of account levels. Season rewards go round that filter and
 * ask the full product sheet. Level rows are changed in place, while packs, season rows and tiers
 * are new records.
 */
using Rows = Quendal.DataModel.GoogleSpreadsheets;

namespace Quendal.Data;

internal static partial class GameDesignDatabaseFactory
{
    /// <summary>
    /// The values are the sheet rows, not copies. The lambda states its return type so that the
    /// dictionary is typed by ProductData, since dictionaries of different value types do not
    /// convert.
    /// </summary>
    private static Dictionary<int, ProductData> GetProducts(Tables tables) =>
        tables.Products.Where(entry => entry.Value.Released).ToDictionary(entry => entry.Key, ProductData (entry) => entry.Value);

    /// <summary>One table out of four sheets. Rows whose product is not released are left out, even if that empties their pack.</summary>
    private static Dictionary<int, ProductPackData> GetProductPacks(Tables tables, Dictionary<int, ProductData> products)
    {
        Dictionary<int, ProductPackData> packs = [];
        // Packs follow the order of the four sheets as joined here. An id that stands in two of
        // them throws in AddOnce, so the sheets share one range of ids.
        foreach (var (id, rows) in tables.ProductPacks.Concat(tables.ProductPacks_Chests).Concat(tables.ProductPacks_Ores).Concat(tables.ProductPacks_Woods))
        {
            var pack = new ProductPackData { ID = id };
            // The filter must run before Entry, whose indexer throws for a product that is not
            // released.
            pack.SetContent([.. rows.Where(row => products.ContainsKey(row.ProductID)).Select(Entry)]);
            packs.AddOnce(id, pack);
        }

        return packs;

        // The chance is divided by 100 on the way: 100 in the sheet becomes 1 here.
        ProductPackEntry Entry(Rows.ProductPack row) => new()
        {
            Product = products[row.ProductID],
            Minimum = row.CountMin,
            Maximum = row.CountMax,
            RarityMin = row.RarityMin,
            RarityMax = row.RarityMax,
            DropChance = row.Chance / 100,
            Group = row.Group,
        };
    }

    private static Dictionary<int, List<LevelUpData>> GetProfileLevelUps(Tables tables, Dictionary<int, ProductPackData> packs)
    {
        return tables.ProfileLevelUps.ToDictionary(ladder => ladder.Key, ladder => ladder.Value.ConvertAll(Level));

        LevelUpData Level(Rows.LevelUp row)
        {
            // Null when the level names no known pack; the level stays in the ladder.
            row.Rewards = packs.GetValueOrDefault(row.RewardsProductPackID);
            return row;
        }
    }

    /// <summary>Values by account level, from the rows of the account's ladder.</summary>
    private static Dictionary<int, float> GetOnLevelValue(Tables tables, Func<Rows.LevelUp, float> value) =>
        tables.ProfileLevelUps.Need(0).Select(value).Index().ToDictionary(entry => entry.Index, entry => entry.Item);

    /// <summary>A reward's product only has to exist; it may be released later than the season's sheet.</summary>
    private static Dictionary<int, SeasonRewardsData> GetSeasonRewards(Tables tables)
    {
        return tables.SeasonRewards.ToDictionary(track => track.Key, track => new SeasonRewardsData { Rows = track.Value.ConvertAll(Row) });

        // The row stays even if all three rewards are null, with its points and its skip price,
        // which is paid in gems.
        SeasonRewardsRowData Row(Rows.SeasonRewards row) => new()
        {
            RequiredPoints = row.RequiredPoints,
            Free = Reward(row.FreeProductID, row.FreeCount, row.FreeRarity),
            Ad = Reward(row.AdProductID, row.AdCount, row.AdRarity),
            IAP = Reward(row.IAPProductID, row.IAPCount, row.IAPRarity),
            SkipPrice = new ProductStack(ProductID.Gems, row.SkipPrice),
        };

        ProductStack? Reward(int productID, int count, ItemRarity rarity) =>
            tables.Products.ContainsKey(productID) ? new ProductStack(productID, count, rarity) : null;
    }

    /// <summary>
    /// Reads the one group with key 0; without it Need throws and no database is made.
    /// </summary>
    private static List<MagicChestTierData> GetMagicChestTiers(Tables tables) =>
        tables.MagicChestTiers.Need(0).ConvertAll(row => new MagicChestTierData
        {
            Hours = row.Hours,
            Rewards = row.GetRewards(),
            ExtraRewards = row.GetExtraRewards(),
        });

    /// <summary>
    /// Tiers keep the order of their rows within the stack.
    /// </summary>
    private static Dictionary<int, AdsStackData> GetAdsStacks(Tables tables) =>
        tables.AdsStackRewards.ToDictionary(
            stack => stack.Key,
            stack => new AdsStackData { Tiers = stack.Value.ConvertAll(row => new AdsStackTierData { Rewards = row.GetRewards() }) });
}
