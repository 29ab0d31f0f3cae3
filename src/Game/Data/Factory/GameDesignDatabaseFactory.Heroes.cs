/*
 * Joins ability, talent, hero and perk rows with their level rows and with the records that their
 * identifiers name. Create runs these methods in order of need: talents go into trees, and trees,
 * abilities and projectiles go into heroes. Abilities and heroes are the sheet rows themselves,
 * changed in place, while talents, trees and perks are new records made from rows grouped by key.
 * An ability or hero without level rows stops the build through Need.
 */
using Rows = Quendal.DataModel.GoogleSpreadsheets;

namespace Quendal.Data;

internal static partial class GameDesignDatabaseFactory
{
    private static Dictionary<int, AbilityData> GetAbilities(Tables tables)
    {
        // AbilityData later lets its level rows interpolate themselves, so each row must have the
        // class that its ClassType names. Become returns a row that already has it, or else a
        // filled new one.
        foreach (var (id, ability) in tables.Ability)
            ability.SetLevelsData(tables.AbilityLevel.Need(id).ConvertAll(row =>
                Become(row, row.ClassType) ?? throw new InvalidDataException($"Ability {id}: there is no class {row.ClassType}")));
        return tables.Ability;
    }

    private static Dictionary<int, TalentData> GetTalents(Tables tables, Dictionary<int, ProductData> products)
    {
        return tables.Talents.ToDictionary(group => group.Key, group => Talent(group.Key, group.Value));

        TalentData Talent(int id, List<Rows.TalentRecord> rows)
        {
            // The first row of the group speaks for the whole talent. The group key is written
            // after the copy, so it stands as the ID whatever the copy brought.
            var talent = Copy<TalentData>(rows[0]);
            talent.ID = id;
            talent.SetLevelsData(rows.ConvertAll(Level));
            return talent;
        }

        TalentLevelData Level(Rows.TalentRecord row)
        {
            var level = Copy<TalentLevelData>(row);
            // The products given here are the released ones only, so a level priced in an
            // unreleased product gets no price from this step.
            if (products.ContainsKey(row.PriceProductID))
                level.Price = new ProductStack(row.PriceProductID, row.PriceProductCount);
            return level;
        }
    }

    private static Dictionary<int, TalentTreeData> GetTalentTrees(Tables tables, Dictionary<int, TalentData> talents)
    {
        return tables.TalentTrees.ToDictionary(tree => tree.Key, tree => new TalentTreeData { ID = tree.Key, Lines = tree.Value.ConvertAll(Line) });

        // A line has three places in every case: an ID that finds no talent leaves null there,
        // beside its all-heroes flag.
        TalentTreeLineData Line(Rows.TalentTree row) => new()
        {
            TreeID = row.Key,
            LineID = row.Index,
            RequiredLevel = row.RequiredLevel,
            Talents =
            [
                new(talents.GetValueOrDefault(row.FirstTalentID), row.FirstTalentAllHeroes),
                new(talents.GetValueOrDefault(row.SecondTalentID), row.SecondTalentAllHeroes),
                new(talents.GetValueOrDefault(row.ThirdTalentID), row.ThirdTalentAllHeroes),
            ],
        };
    }

    private static Dictionary<int, HeroData> GetHeroes(
        Tables tables, Dictionary<int, TalentTreeData> talentTrees, Dictionary<int, AbilityData> abilities, Dictionary<int, ProjectileData> projectiles)
    {
        // One price map serves all heroes, so a change to it would show in each of them.
        var prices = tables.HeroLevelPrice.ToDictionary(entry => entry.Key, entry => new HeroUpgradePriceData
        {
            Price = new ProductStack(entry.Value.PriceProductID, entry.Value.PriceProductCount),
            Material = new ProductStack(entry.Value.MaterialProductID, entry.Value.MaterialProductCount),
        });
        return tables.Hero.ToDictionary(entry => entry.Key, entry => Hero(entry.Value));

        HeroData Hero(Rows.HeroRecord row)
        {
            row.LevelsPrice = prices;
            // The tree is found by the hero's own ID, so the two must carry the same number.
            row.TalentTree = talentTrees.GetValueOrDefault(row.ID);
            row.Projectile = projectiles.GetValueOrDefault(row.ProjectileID);
            row.Skins = [.. tables.HeroSkins.Need(row.ID)];
            row.Abilities = GetSlots(abilities, row.Ability0ID, row.Ability1ID, row.Ability2ID, row.Ability3ID);
            row.SetLevelsData(tables.HeroLevel.Need(row.ID));
            return row;
        }
    }

    /// <summary>A slot that names no ability stays empty, so that the others keep their places.</summary>
    private static List<AbilityData?> GetSlots(Dictionary<int, AbilityData> abilities, params int[] ids) =>
        [.. ids.Select(id => abilities.GetValueOrDefault(id))];

    private static Dictionary<int, PerkData> GetPlayerPerks(Tables tables, Dictionary<int, ProductData> products)
    {
        return tables.PlayerPerks.ToDictionary(group => group.Key, group => Perk(group.Value));

        PerkData Perk(List<Rows.PerkRecord> rows)
        {
            var perk = Copy<PerkData>(rows[0]);
            perk.SetLevelsData(rows.ConvertAll(Level));
            return perk;
        }

        PerkLevelData Level(Rows.PerkRecord row)
        {
            var level = Copy<PerkLevelData>(row);
            // Null when the price product is not released; the level itself is kept.
            level.PriceProduct = products.GetValueOrDefault(row.PriceProductID);
            return level;
        }
    }
}
