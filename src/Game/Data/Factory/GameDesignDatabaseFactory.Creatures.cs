/*
 * Turns the creature sheets into linked objects in three steps that build on each other: creatures
 * with their levels, packs of creatures, and collections of packs. Each step looks up the objects
 * of the one before and stores references to them, so a creature is one and the same object
 * wherever it is named.
 */
using Rows = Quendal.DataModel.GoogleSpreadsheets;

namespace Quendal.Data;

internal static partial class GameDesignDatabaseFactory
{
    /// <summary>Levels are added once all creatures exist: a creature may break into one further down the sheet.</summary>
    private static Dictionary<int, CreatureData> GetCreatures(
        Tables tables, Dictionary<int, ProjectileData> projectiles, Dictionary<int, AbilityData> abilities)
    {
        var creatures = tables.Creature.ToDictionary(entry => entry.Key, entry => Creature(entry.Value));
        // A breakup creature may still be without levels when it is linked. If creature 5 breaks
        // into 9, level rows of 5 point to the object of 9, whose own turn in this loop fills it.
        foreach (var (id, creature) in creatures)
            creature.SetLevelsData(tables.CreatureLevel.Need(id).ConvertAll(Level));
        return creatures;

        // Completes the row itself and returns it as the creature. Projectile and single abilities
        // become null when their identifier is not in the table, without any message.
        CreatureData Creature(Rows.Creature row)
        {
            row.Abilities = GetSlots(abilities, row.Ability0ID, row.Ability1ID);
            // Empty slots are dropped here, unlike in Abilities, so KeptBack holds no null and may
            // have none, one or two entries.
            row.KeptBack = [.. GetSlots(abilities, row.WoundedAbilityID, row.LastAbilityID).OfType<AbilityData>()];
            row.MediumAbility = abilities.GetValueOrDefault(row.MediumAbilityID);
            row.HardAbility = abilities.GetValueOrDefault(row.HardAbilityID);
            row.TurnAbility = abilities.GetValueOrDefault(row.TurnAbilityID);
            row.TouchAbility = abilities.GetValueOrDefault(row.TouchAbilityID);
            row.Projectile = projectiles.GetValueOrDefault(row.ProjectileID);
            return row;
        }

        CreatureLevelData Level(Rows.CreatureLevel row)
        {
            row.BreakupCreature = row.BreakupCreatureID == -1 ? null : creatures.Need(row.BreakupCreatureID);
            return row;
        }
    }

    private static Dictionary<int, CreaturePackData> GetCreaturePacks(Tables tables, Dictionary<int, CreatureData> creatures) =>
        tables.CreaturePack.ToDictionary(
            pack => pack.Key,
            pack => new CreaturePackData
            {
                Entries = pack.Value.ConvertAll(row => new CreaturePackEntryData
                {
                    Creature = creatures.Need(row.CreatureID),
                    Count = row.Count,
                    DifficultyMin = row.DifficultyMin,
                    DifficultyMax = row.DifficultyMax,
                }),
            });

    /// <summary>
    /// A pack named in several rows is listed as often: rows for 3, 3 and 7 give three entries, two
    /// of them the same object.
    /// </summary>
    private static Dictionary<int, CreaturePackCollectionData> GetCreaturePackCollections(Tables tables, Dictionary<int, CreaturePackData> packs) =>
        tables.CreaturePackCollection.ToDictionary(
            collection => collection.Key,
            collection => new CreaturePackCollectionData { CreaturePacks = collection.Value.ConvertAll(row => packs.Need(row.CreaturePackID)) });
}
