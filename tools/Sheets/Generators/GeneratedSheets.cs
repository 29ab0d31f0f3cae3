namespace Quendal.Sheets;

/// <summary>
/// The sheets whose rows follow from curves and short tables. A generated row says so in its column "Generated"; a row with another word there,
/// or none, belongs to whoever wrote it: it keeps its place and its cells, and no generator touches it.
/// </summary>
internal static class GeneratedSheets
{
    public const string Mark = "Generated", Yes = "yes";

    public static readonly IReadOnlyDictionary<string, Func<IEnumerable<SheetRow>>> All = new Dictionary<string, Func<IEnumerable<SheetRow>>>
    {
        ["AbilityLevel"] = AbilityLevels.Rows,
        ["AccessoryLevel"] = () => ItemLevels.Rows("Ring", "Amulet"),
        ["AccessoryLevelPrice"] = Prices.Accessories,
        ["ArmorLevel"] = () => ItemLevels.Rows("Armor", "Helmet", "Boots"),
        ["ArmorLevelPrice"] = Prices.Armour,
        ["CreatureLevel"] = CreatureLevels.Rows,
        ["DungeonQuests"] = DungeonQuests.Rows,
        ["HeroLevel"] = HeroLevels.Rows,
        ["HeroLevelPrice"] = Prices.Heroes,
        ["PlayerPerks"] = Perks.Rows,
        ["ProfileLevelUps"] = AccountLevels.Rows,
        ["SeasonRewards"] = SeasonRewards.Rows,
        ["Talents"] = Talents.Rows,
        ["WeaponLevel"] = () => ItemLevels.Rows("MeleeWeapon", "RangedWeapon"),
        ["WeaponLevelPrice"] = Prices.Weapons,
    };

    /// <summary>Writes all generated rows anew and tells how many hand-written rows were kept.</summary>
    public static void Write(Action<string> tell)
    {
        foreach (var (name, generate) in All)
        {
            var sheet = Catalogue.Find(name);
            var kept = SheetFile.Read(sheet).Where(r => r[Mark] != Yes).ToList();
            var rows = Merge(generate(), kept);
            SheetFile.Write(sheet, rows);
            tell($"{sheet}: {rows.Count} rows{(kept.Count > 0 ? $", {kept.Count} of them written by hand" : "")}");
        }
    }

    /// <summary>Generated rows in their order, each kept row in the place of the one with its key and index, or at the end of its group.</summary>
    public static List<SheetRow> Merge(IEnumerable<SheetRow> generated, IReadOnlyCollection<SheetRow> kept)
    {
        var own = kept.ToDictionary(r => (r.Key, r.Index));
        List<SheetRow> rows = [];
        foreach (var row in generated)
        {
            if (own.Remove((row.Key, row.Index), out var hand))
            {
                rows.Add(hand);
                continue;
            }

            row.Add(Mark, Yes);
            rows.Add(row);
        }

        rows.AddRange(own.Values);
        return [.. rows.GroupBy(r => r.Key).SelectMany(g => g.OrderBy(r => r.Index))];
    }
}
