/*
 * Builds the curses, dungeons, quests, altar power-ups and boosters from their sheets. Most rows
 * are completed in place and become the data themselves, while altar levels are copied, and curses
 * and boosters go through Become, which finds the class by a name from the sheet. Story quests
 * need the finished dungeons, because they are hung onto them.
 */
using Quendal.Abilities;
using Quendal.Meta;
using Rows = Quendal.DataModel.GoogleSpreadsheets;

namespace Quendal.Data;

internal static partial class GameDesignDatabaseFactory
{
    /// <summary>A curse whose constructor names no curse is logged and left out.</summary>
    private static Dictionary<int, CurseData> GetCurses(Dictionary<int, CurseData> rows)
    {
        Dictionary<int, CurseData> curses = [];
        foreach (var (id, row) in rows)
        {
            // The class name is the sheet's word with "Curse" after it, so a class that is renamed
            // no longer matches its rows.
            if (Become(row, $"{row.Constructor}Curse") is { } curse)
                curses.Add(id, curse);
            else
                Log.Info($"Neexistuje classa pro Quendal.DataModel.Application.{row.Constructor}CurseData");
        }

        return curses;
    }

    private static Dictionary<int, DungeonData> GetDungeons(
        Tables tables, Dictionary<int, List<CurseListItemData>> curseList, Dictionary<int, List<PowerupListItemData>> powerupList)
    {
        // Dungeons that are not ready are left out altogether, so later lookups by their
        // identifier find nothing.
        return tables.Dungeon.Where(entry => entry.Value.ReadyToProduction).ToDictionary(entry => entry.Key, entry => Dungeon(entry.Value));

        DungeonData Dungeon(Rows.Dungeon row)
        {
            // Stays null for a dungeon without difficulty rows, so readers must allow for that, as
            // CheckShippedFiles does.
            row.Difficulties = tables.DungeonDifficulties.GetValueOrDefault(row.ID)?.ConvertAll(Difficulty);
            return row;
        }

        DungeonDifficultyData Difficulty(Rows.DungeonDifficulty row)
        {
            // An identifier without a list gives null and not an empty list; the same holds for
            // the powerups.
            row.CursesList = curseList.GetValueOrDefault(row.CursesValidatorID);
            row.PowerupsList = powerupList.GetValueOrDefault(row.PowerupsValidatorID);
            return row;
        }
    }

    /// <summary>Quests by their own identifiers; the groups only keep the sheet tidy.</summary>
    private static Dictionary<int, QuestData> GetQuests(Dictionary<int, List<Rows.QuestRecord>> groups, Dictionary<int, ProductPackData> packs)
    {
        Dictionary<int, QuestData> quests = [];
        foreach (var row in groups.Values.SelectMany(rows => rows))
        {
            row.ConditionType = QuestData.FindCondition(row.Condition);
            // Null when no pack has this identifier.
            row.Rewards = packs.GetValueOrDefault(row.RewardProductPackID);
            quests.AddOnce(row.ID, row);
        }

        return quests;
    }

    /// <summary>Here a group is a dungeon, which gets its quests in the order of the sheet.</summary>
    private static Dictionary<int, QuestData> GetStoryQuests(
        Dictionary<int, List<Rows.QuestRecord>> groups, Dictionary<int, ProductPackData> packs, Dictionary<int, DungeonData> dungeons)
    {
        var quests = GetQuests(groups, packs);
        // Quests of a dungeon that was left out are still returned, only not attached. The lookup
        // by identifier gives the dungeon the same objects that the dictionary holds.
        foreach (var (dungeonID, rows) in groups)
            if (dungeons.TryGetValue(dungeonID, out var dungeon))
                dungeon.DungeonQuests = rows.ConvertAll(row => quests[row.ID]);
        return quests;
    }

    private static Dictionary<int, AttributeAltarPowerUpData> GetAltarPowerUps(Dictionary<int, List<Rows.AltarPowerUp>> groups)
    {
        // What the levels share is read from the group's first row only, so each group needs at
        // least one row, and a differing name or rarity further down has no effect. The levels
        // keep the order of the sheet.
        return groups.ToDictionary(group => group.Key, group => new AttributeAltarPowerUpData
        {
            ID = group.Key,
            Name = group.Value[0].Name,
            IconAssetID = group.Value[0].IconAssetID,
            Rarity = group.Value[0].Rarity,
            Levels = group.Value.ConvertAll(Level),
        });

        static AltarPowerUpLevelData Level(Rows.AltarPowerUp row)
        {
            var level = Copy<AltarPowerUpLevelData>(row);
            // The two columns become one list without the empty ones: a type and None give one
            // entry, None twice gives an empty list.
            BonusType[] kinds = [row.DrawChanceBonusType, row.SecondDrawChanceBonusType];
            level.DrawChanceBonusTypes = [.. kinds.Where(kind => kind != BonusType.None)];
            return level;
        }
    }

    private static Dictionary<int, BoosterData> GetBoosters(Dictionary<int, List<BoosterLevelData>> groups)
    {
        return groups.ToDictionary(group => group.Key, group => Booster(group.Key, group.Value[0].ClassType, group.Value));

        // The first row's class applies to all levels of the booster, whatever later rows name.
        // Unlike a curse, a booster whose class is not found throws, as leaving out a level would
        // shift the ones after it.
        static BoosterData Booster(int id, string classType, List<BoosterLevelData> rows) => new()
        {
            ID = id,
            ClassType = classType,
            Levels = rows.ConvertAll(row => Become(row, classType) ?? throw new InvalidDataException($"Booster {id}: there is no class {classType}")),
        };
    }
}
