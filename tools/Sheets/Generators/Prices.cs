using static Quendal.Sheets.Curves;

namespace Quendal.Sheets;

/// <summary>What the step to a level costs: a share of a usual run's coins at that level, and the material that such runs bring.</summary>
internal static class Prices
{
    private const int Coins = 1, SoulShard = 5;
    private const int Ring = 900000, Amulet = 900001, Armor = 900002, Boots = 900003, Helmet = 900004, Melee = 900005, Ranged = 900006;

    /// <summary>Below this level <see cref="Runs"/> are less than one.</summary>
    private const int FirstFullPrice = 14;

    /// <summary>
    /// Heroes start at level 0; items have a row for it, because their rows are counted. A hero's late levels add little to what he has, and never take more
    /// than a run.
    /// </summary>
    public static IEnumerable<SheetRow> Heroes() =>
        Steps(1, n => MathF.Min((.6f - .1f * Wealth(n)) * Runs(n), 1), n => (13.2f + 17 * Wealth(n)) * Runs(n) * Grow(n), ("MaterialProductID", SoulShard));

    public static IEnumerable<SheetRow> Weapons() =>
        Steps(0, n => .34f * Runs(n), Insignia, ("RangedWeaponMaterialProductID", Ranged), ("MeleeWeaponMaterialProductID", Melee));

    public static IEnumerable<SheetRow> Armour() =>
        Steps(0, n => .25f * Runs(n), Insignia, ("HelmetMaterialProductID", Helmet), ("ArmorMaterialProductID", Armor), ("BootsMaterialProductID", Boots));

    /// <summary>
    /// Their first levels are worth more than a beginner's other purchases, so they cost as much as later ones. They are paid for in insignia above all: coins
    /// go into arms and armour first, and what rings and amulets ask for would only pile up.
    /// </summary>
    public static IEnumerable<SheetRow> Accessories() =>
        Steps(0, n => .13f * MathF.Max(1, Runs(n)), n => 1.5f * Insignia(Math.Max(n, FirstFullPrice)),
            ("RingMaterialProductID", Ring), ("AmuletMaterialProductID", Amulet));

    /// <summary>Usual runs that one step takes, before the share of its track. Beginners buy cheaply: on Easy a few runs have to pay for everything.</summary>
    private static float Runs(int level) => MathF.Min(.55f + .04f * level, .2f + .055f * level);

    /// <summary>Who counts his first shards and insignia has none to spare; some levels later he has more of them than coins.</summary>
    private static float Wealth(int level) => Math.Clamp((level - 3) / 7f, 0, 1);

    private static float Insignia(int level) => .07f * (1 + Wealth(level)) * Runs(level) * (35 + 10 * Grow(level));

    private static IEnumerable<SheetRow> Steps(
        int first, Func<int, float> runs, Func<int, float> material, params (string Column, int Product)[] materials)
    {
        for (var level = first; level < 100; level++)
        {
            SheetRow row = new(level)
            {
                Cells =
                [
                    ("ID", level),
                    ("PriceProductID", Coins),
                    ("PriceProductCount", Rounded(runs(level) * RunCoins * Coin(level))),
                    ("MaterialProductCount", Math.Max(1, Rounded(material(level)))),
                ],
            };
            foreach (var (column, product) in materials)
                row.Add(column, product);
            yield return row;
        }
    }
}
