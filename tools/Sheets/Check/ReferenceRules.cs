/*
 * Finds references between sheets that lead nowhere, in two passes over the data. The first goes
 * through every cell of every catalogued sheet, picks a target sheet by the ending of the column's
 * name and looks the number up there. The second goes the other way and reports owners, such as a
 * creature, for whose key the sheet with their levels or looks has no rows. A new kind of
 * reference needs only an entry in one of the two tables.
 */
namespace Quendal.Sheets;

/// <summary>What a cell names exists. By the name of its column one can tell what it names; -1 names nothing, and 0 is never a key of these sheets.</summary>
internal static class ReferenceRules
{
    private const string Packs = "ProductPacks";

    /// <summary>The first ending that fits decides.</summary>
    private static readonly (string Ending, string Target)[] Endings =
    [
        ("ProductPackID", Packs), ("LootpackID", Packs), ("ProductID", "Products"), ("ProjectileID", "Projectiles"), ("CreatureID", "Creature"),
        ("TalentID", "Talents"), ("SetBonusID", "ItemSetBonus"), ("CurseID", "Curses"), ("PowerupID", "AltarPowerUps"),
        ("CursesValidatorID", "CurseList"), ("PowerupsValidatorID", "PowerupList"), ("RequiredQuestID", "DungeonQuests"),
        ("Ability0ID", "Ability"), ("Ability1ID", "Ability"), ("Ability2ID", "Ability"), ("Ability3ID", "Ability"),
        ("WoundedAbilityID", "Ability"), ("LastAbilityID", "Ability"), ("MediumAbilityID", "Ability"),
        ("HardAbilityID", "Ability"), ("TurnAbilityID", "Ability"), ("TouchAbilityID", "Ability"),
        ("BoosterID0", "AdventureBoosters"), ("BoosterID1", "AdventureBoosters"), ("BoosterID2", "AdventureBoosters"), ("BoosterID", "Boosters"),
    ];

    /// <summary>Rows whose levels, looks or trees stand in another sheet.</summary>
    private static readonly (string Owner, string Part)[] Parts =
    [
        ("Creature", "CreatureLevel"), ("Hero", "HeroLevel"), ("Hero", "HeroSkins"), ("Hero", "TalentTrees"),
        ("Ability", "AbilityLevel"), ("Dungeon", "DungeonDifficulties"),
    ];

    public static void Test(DataCheck check)
    {
        foreach (var sheet in Catalogue.All)
        {
            foreach (var row in check.Rows(sheet.Name))
            {
                foreach (var column in row.Columns)
                {
                    // No match gives a default tuple with a null Target, which the pattern
                    // rejects. "UnlockHeroProductID" ends in "ProductID" and is looked up in
                    // Products. A blank cell reads as 0, not -1, and is therefore looked up as
                    // well.
                    if (Endings.FirstOrDefault(e => column.EndsWith(e.Ending)) is { Target: { } target } && row.Int(column) != -1)
                        check.Expect(IsNamed(check, target, row.Int(column)), sheet.Name, row, column, $"a key of {target}, or -1");
                }
            }
        }

        foreach (var (owner, part) in Parts)
        {
            foreach (var row in check.Rows(owner).Where(row => !check.Exists(part, row.Key)))
                check.Fail(owner, row, "ID", $"{part} has no rows for it");
        }
    }

    /// <summary>
    /// A pack may stand in any one of the pack sheets. A product must also be released: a missing
    /// row gives null, which is not "true", so both cases fail alike.
    /// </summary>
    private static bool IsNamed(DataCheck check, string target, int key) => target switch
    {
        Packs => PackRules.Sheets.Any(sheet => check.Exists(sheet, key)),
        "Products" => check.Find(target, key)?["Released"] == "true",
        _ => check.Exists(target, key),
    };
}
