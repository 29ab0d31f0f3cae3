/*
 * Checks loot packs by themselves and then by their use, since each use asks for something else:
 * gifts and chests must show a definite rarity, recipes must be certain, and level-up rewards must
 * not be random. Test collects the pack numbers from the sheets that refer to them and runs a
 * condition over each pack through TestContent. That finds the rows with Pack, which searches the
 * four sheets in order.
 */
namespace Quendal.Sheets;

/// <summary>Loot packs: what creatures, chests, quests, recipes and dismantling hand out.</summary>
internal static class PackRules
{
    public static readonly string[] Sheets = ["ProductPacks", "ProductPacks_Chests", "ProductPacks_Ores", "ProductPacks_Woods"];

    /// <summary>The hundred packs from here on are gifts, pay for quests, and wares.</summary>
    private const int FirstGift = 400;

    public static readonly string[] Recipes = ["CraftItemRecipes", "AlchemyRecipes", "CookingRecipes"];

    public static void Test(DataCheck check)
    {
        // Pack stops at the first sheet that has a number, so rows under the same number in a
        // later sheet would never be read by it.
        foreach (var group in Sheets.SelectMany(sheet => check.Groups(sheet)).GroupBy(group => group.Key).Where(same => same.Count() > 1))
            check.Fail("ProductPacks", $"pack {group.Key} stands in two of the four sheets");

        foreach (var sheet in Sheets)
        {
            foreach (var row in check.Rows(sheet))
            {
                check.Expect(row.Int("CountMax") >= row.Int("CountMin") && row.Int("CountMin") > 0,
                    sheet, row, "CountMax", "at least CountMin, and that above 0");
                check.Expect(row.Number("Chance") is > 0 and <= 100, sheet, row, "Chance", "in percent, above 0");
                // Both ends are compared with the item's RarityMin alone, because ItemRules
                // demands that a material's RarityMax equals it.
                if (check.Find("Item", row.Int("ProductID")) is { } item && item["ItemType"] == "CraftMaterial")
                    check.Expect(row["RarityMin"] == item["RarityMin"] && row["RarityMax"] == item["RarityMin"], sheet, row,
                        "RarityMin", $"{item["RarityMin"]} to the same: the material has no other");
            }
        }

        // Covers 400 to 499. Numbers without a pack pass, as they have no rows to test.
        for (var gift = FirstGift; gift < FirstGift + 100; gift++)
            TestPromise(check, gift);

        foreach (var chest in check.Rows("Products").Where(row => row["ProductType"] == "Chest"))
        {
            TestPromise(check, chest.Key);
            // TestContent reports nothing for a pack without rows, so a chest with no pack has to
            // be caught here.
            check.Expect(Pack(check, chest.Key).Rows.Count > 0, "Products", chest, "ID", "the number of a loot pack: that is what the chest holds");
            TestContent(check, chest.Key, row => row.Int("ProductID") != chest.Key, "ProductID", "something else than the chest itself");
        }

        foreach (var recipe in Recipes.SelectMany(check.Rows))
        {
            // The set starts empty for each recipe. Add returns false for a product already in it,
            // which makes the second row of that product fail; this relies on TestContent calling
            // the condition once per row.
            HashSet<int> products = [];
            TestContent(check, recipe.Int("MaterialsLootpackID"), row => row.Number("Chance") == 100 && row["Group"] == "",
                "Chance", "100 and without a group: recipes need all of it");
            TestContent(check, recipe.Int("MaterialsLootpackID"), row => row["RarityMin"] == row["RarityMax"], "RarityMax", "the same as RarityMin");
            TestContent(check, recipe.Int("MaterialsLootpackID"), row => products.Add(row.Int("ProductID")), "ProductID", "in the recipe only once");
        }

        foreach (var recipe in check.Rows("CraftItemRecipes").Where(recipe => check.Find("Products", recipe.Key)?["ProductType"] == "EquipItem"))
        {
            // Row order counts here: the item to be improved must come first, and a pack without
            // rows fails as well.
            var first = Pack(check, recipe.Int("MaterialsLootpackID")).Rows.FirstOrDefault();
            check.Expect(first is not null && check.Find("Products", first.Int("ProductID"))?["ProductType"] == "EquipItem",
                "CraftItemRecipes", recipe, "MaterialsLootpackID", "a pack that begins with the item to be improved");
        }

        // Many items may share a pack; Distinct has each tested once instead of repeating its
        // reports.
        foreach (var pack in check.Rows("Item").Select(item => item.Int("DismantleLootpackID")).Distinct())
        {
            TestContent(check, pack, row => row.Number("Chance") >= 10, "Chance", "10 or more: rarer ones use up their counter at every preview");
            // The rarity rule binds insignia only; rows with other products pass whatever their
            // rarity.
            TestContent(check, pack, row => check.Find("Products", row.Int("ProductID"))?["ProductType"] != "Insignia" || row["RarityMax"] == "Common",
                "RarityMax", "Common: only then a rarer item gives more insignia");
        }

        foreach (var pack in check.Rows("ProfileLevelUps").Select(level => level.Int("RewardsProductPackID")).Distinct())
            TestContent(check, pack, row => !IsRandom(check, row), "ProductID", "no random product: the level-up shows before it grants");
    }

    /// <summary>What the player sees before he has it is listed with its highest rarity.</summary>
    private static void TestPromise(DataCheck check, int pack) =>
        TestContent(check, pack, row => row["RarityMin"] == row["RarityMax"], "RarityMin", "the same as RarityMax, which the player is shown");

    /// <summary>
    /// A row is random if it may not drop, belongs to a group, varies in count, such as 1 to 3, or
    /// gives a product whose type is itself drawn or opened. An unknown product adds no reason of
    /// its own.
    /// </summary>
    private static bool IsRandom(DataCheck check, SheetRow row) =>
        row.Number("Chance") < 100 || row["Group"].Length > 0 || row["CountMin"] != row["CountMax"]
        || check.Find("Products", row.Int("ProductID"))?["ProductType"] is { } type
            && (type.StartsWith("Random") || type.StartsWith("ShopChest") || type == "Chest");

    private static void TestContent(DataCheck check, int pack, Func<SheetRow, bool> holds, string column, string wanted)
    {
        var (sheet, rows) = Pack(check, pack);
        foreach (var row in rows)
            check.Expect(holds(row), sheet, row, column, wanted);
    }

    public static (string Sheet, IReadOnlyList<SheetRow> Rows) Pack(DataCheck check, int key)
    {
        // A number found in no sheet gives the first sheet's name and no rows, so callers needn't
        // handle null but must check for an empty pack themselves.
        var sheet = Sheets.FirstOrDefault(sheet => check.Exists(sheet, key), Sheets[0]);
        return (sheet, [.. check.Rows(sheet).Where(row => row.Key == key)]);
    }
}
