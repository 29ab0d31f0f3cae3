/*
 * Checks the sheets that describe heroes, their cards, talent trees, skins and talents. Test takes
 * rows and groups from the DataCheck it is given and reports back to it: Expect for a rule about
 * one row, Fail for one about a whole sheet. TypeOf follows a product number in a hero's row to
 * the type of that product.
 */
namespace Quendal.Sheets;

internal static class HeroRules
{
    public static void Test(DataCheck check)
    {
        const string heroes = "Hero", trees = "TalentTrees";
        foreach (var hero in check.Rows(heroes))
        {
            check.Expect(hero.Int("ProjectileID") > 0, heroes, hero, "ProjectileID", "a projectile, or charged shots do nothing");
            check.Expect(TypeOf(check, hero, "UnlockHeroProductID") == "HeroCard", heroes, hero, "UnlockHeroProductID",
                "the hero's card, also where it costs 0: talents are paid with it");
            check.Expect(TypeOf(check, hero, "HeroProductID") == "Hero", heroes, hero, "HeroProductID", "a hero");
            for (var slot = 0; slot < 4; slot++)
            {
                var ability = check.Find("AbilityLevel", hero.Int($"Ability{slot}ID"));
                // An ability that isn't found passes, since null differs from the name; only a
                // LightningNova that is found breaks the rule.
                check.Expect(ability?["ClassType"] != "LightningNova", heroes, hero, $"Ability{slot}ID", "an ability that uses the weapon's damage");
            }
        }

        if (check.Rows("Products").Count(row => row["ProductType"] == "HeroCard") < 3)
            check.Fail("Products", "random hero cards are drawn from three or more kinds");

        // saves write these in one byte
        foreach (var sheet in (string[])[heroes, "Talents"])
        {
            // Distinct comes first because rows may share a key, which is no clash. Keys 5 and 261
            // are one: both leave 5.
            if (check.Rows(sheet).Select(row => row.Key).Distinct().GroupBy(key => key % 256).Any(same => same.Count() > 1))
                check.Fail(sheet, "two keys are equal modulo 256");
        }

        foreach (var tree in check.Groups(trees))
        {
            foreach (var (line, row) in tree.Index())
            {
                // Places count from 0, so the third row of a tree must have index 2.
                check.Expect(row.Index == line, trees, row, "Row", $"{line}, its place");
                foreach (var column in (string[])["FirstTalentID", "SecondTalentID", "ThirdTalentID"])
                    check.Expect(row.Int(column) > 0, trees, row, column, "a talent: a line has three");
            }
        }

        foreach (var skins in check.Groups("HeroSkins"))
        {
            foreach (var (place, row) in skins.Index())
                check.Expect(row.Index == place, "HeroSkins", row, "Row", $"{place}, its place");
        }

        foreach (var talent in check.Groups("Talents"))
        {
            foreach (var row in talent)
                check.Expect(row["BonusType"] == talent.First()["BonusType"], "Talents", row, "BonusType", "one kind for the whole talent");
        }
    }

    /// <summary>
    /// A number without a product doesn't throw: the fallback matches neither type that Test asks
    /// for, so the hero's row is reported.
    /// </summary>
    private static string TypeOf(DataCheck check, SheetRow row, string column) => check.Find("Products", row.Int(column))?["ProductType"] ?? "";
}
