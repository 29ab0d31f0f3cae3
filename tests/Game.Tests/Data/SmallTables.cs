/*
 * Builds a nearly empty Tables for tests, which then add just the products, items and creatures
 * that they are about.
 */
using Quendal.Core;
using Quendal.Data;
using Rows = Quendal.DataModel.GoogleSpreadsheets;

namespace Game.Tests.Data;

/// <summary>The least that a database needs, and short ways to add a row.</summary>
internal static class SmallTables
{
    public static Tables Make() => new(new Spreadsheet())
    {
        ProfileLevelUps = { [0] = [new Rows.LevelUp()] },
        MagicChestTiers = { [0] = [new Rows.MagicChestTier()] },
    };

    public static void AddProduct(this Tables tables, int id, bool released = true) =>
        tables.Products.Add(id, new Rows.Product { ID = id, Title = $"product {id}", Released = released });

    public static void AddItem(this Tables tables, int id, ItemType type) =>
        tables.Item.Add(id, new Rows.Item { ID = id, Title = $"item {id}", ItemType = type });

    /// <summary>
    /// The creature gets a single level row, for level 10. Tests that need a breakup pass the ID of
    /// the creature it turns into.
    /// </summary>
    public static void AddCreature(this Tables tables, int id, int breakup = -1)
    {
        tables.Creature.Add(id, new Rows.Creature { ID = id });
        tables.CreatureLevel.Add(id, [new Rows.CreatureLevel { Level = 10, BreakupCreatureID = breakup }]);
    }

    /// <summary>
    /// Select calls the constructor once per row, so a test can change one row without changing the
    /// others. Zero gives an empty list.
    /// </summary>
    public static List<T> Rows<T>(int count)
        where T : new() => [.. Enumerable.Range(0, count).Select(_ => new T())];
}
