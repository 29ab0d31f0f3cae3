using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Sheets;

/// <summary>What the sheets promise can be had: every piece of equipment, and every bonus that it shows. What is found has a use.</summary>
internal static class SourceRules
{
    public static void Test(DataCheck check)
    {
        var recipes = check.Rows("CraftItemRecipes");
        HashSet<int> used = [.. recipes.Select(recipe => recipe.Int("MaterialsLootpackID"))];
        var drops = check.Rows(PackRules.Sheets).Where(row => !used.Contains(row.Key)).ToLookup(row => row.Int("ProductID"));
        foreach (var sheet in ItemRules.LevelSheets)
        {
            foreach (var levels in check.Groups(sheet))
            {
                if (check.Find("Item", levels.Key) is not { } item)
                    continue;
                var isOrdinary = ItemRules.Rarity(item, "RarityMin") < ItemRarity.Artifact;
                var isRandomFind = isOrdinary && !LootContext.IgnoredForRandomEquipItem.Contains(item.Key);
                if (!isRandomFind && !drops.Contains(item.Key) && !check.Exists("CraftItemRecipes", item.Key))
                    check.Fail("Item", item, "ID", "nothing drops or makes this item");
                if (isOrdinary)
                    TestBonuses(check, sheet, levels.First());
            }
        }

        TestMaterials(check);
        TestHeroes(check);
    }

    private static void TestMaterials(DataCheck check)
    {
        HashSet<int> wanted = [.. check.Rows(PackRules.Recipes).SelectMany(Materials), FuseItemCraftingSystem.GetExtraMaterial(ItemRarity.Legendary)!.ID];
        foreach (var material in check.Rows("Item").Where(item => item["ItemType"] == "CraftMaterial" && !wanted.Contains(item.Key)))
            check.Fail("Item", material, "ID", "no recipe asks for this material");

        IEnumerable<int> Materials(SheetRow recipe) => PackRules.Pack(check, recipe.Int("MaterialsLootpackID")).Rows.Select(row => row.Int("ProductID"));
    }

    /// <summary>Random cards take weeks to add up to a hero, so one of the quests brings them all.</summary>
    private static void TestHeroes(DataCheck check)
    {
        var rewards = check.Rows("DungeonQuests").SelectMany(quest => PackRules.Pack(check, quest.Int("RewardProductPackID")).Rows).ToList();
        foreach (var hero in check.Rows("Hero").Where(hero => hero.Int("UnlockHeroProductCount") > 0))
            check.Expect(
                rewards.Exists(row => row.Int("ProductID") == hero.Int("UnlockHeroProductID") && row.Int("CountMin") >= hero.Int("UnlockHeroProductCount")),
                "Hero", hero, "UnlockHeroProductCount", "no more than a quest brings");
    }

    /// <summary>Fusing ends at Legendary. A rarer find would be of no use: it stays at its first level.</summary>
    private static void TestBonuses(DataCheck check, string sheet, SheetRow row)
    {
        foreach (var (column, rarity) in (ReadOnlySpan<(string, ItemRarity)>)[("Bonus5", ItemRarity.Mythical), ("Bonus6", ItemRarity.Artifact)])
        {
            if (row[column] != "None")
                check.Fail(sheet, row, column, $"opens at {rarity}, which this item never reaches");
        }
    }
}
