using System.Runtime.CompilerServices;
using Quendal.Abilities;
using Quendal.Core;
using Rows = Quendal.DataModel.GoogleSpreadsheets;

namespace Quendal.Data;

/// <summary>
/// Turns the rows of the sheets into design data: identifiers become references, level rows move to their owner. Most rows are the design record already and
/// only get their references; the tables are used up by it. An optional reference that is missing becomes null; a required one is a data error and no database
/// is made, since a partial one would hand out wrong rewards.
/// </summary>
internal static partial class GameDesignDatabaseFactory
{
    private static readonly string[] MayBeMissing = [nameof(Tables.CraftItemRecipes), nameof(Tables.AlchemyRecipes), nameof(Tables.CookingRecipes)];

    /// <summary>Each table may use those above it.</summary>
    public static GameDesignDatabase Create(Tables tables)
    {
        if (tables.Missing.Except(MayBeMissing).ToArray() is { Length: > 0 } missing)
            throw new InvalidDataException($"Missing design sheets: {string.Join(", ", missing)}");

        var data = new GameDesignDatabase();
        data.Products = GetProducts(tables);
        data.ProductPacks = GetProductPacks(tables, data.Products);
        data.ProfileLevelUps = GetProfileLevelUps(tables, data.ProductPacks);
        data.HealOnLevel = GetOnLevelValue(tables, row => row.HealOnLevel);
        data.TrapDamageOnLevel = GetOnLevelValue(tables, row => row.TrapDamageOnLevel);
        data.CoinsMultiplierOnLevel = GetOnLevelValue(tables, row => row.CoinsMultiplier);
        data.XPMultiplierOnLevel = GetOnLevelValue(tables, row => row.XPMultiplier);
        data.UpgradeMaterialMultiplierOnLevel = GetOnLevelValue(tables, row => row.UpgMatMultiplier);
        data.HeroShardMultiplierOnLevel = GetOnLevelValue(tables, row => row.HeroShardMultiplier);
        data.Projectiles = tables.Projectiles;
        data.Abilities = GetAbilities(tables);
        data.Talents = GetTalents(tables, data.Products);
        data.TalentTrees = GetTalentTrees(tables, data.Talents);
        data.Heroes = GetHeroes(tables, data.TalentTrees, data.Abilities, data.Projectiles);
        data.Creatures = GetCreatures(tables, data.Projectiles, data.Abilities);
        data.CreaturePacks = GetCreaturePacks(tables, data.Creatures);
        data.CreaturePackCollections = GetCreaturePackCollections(tables, data.CreaturePacks);
        data.Curses = GetCurses(tables.Curses);
        data.CurseList = tables.CurseList;
        data.PowerupList = tables.PowerupList;
        data.Dungeons = GetDungeons(tables, data.CurseList, data.PowerupList);
        data.DailyQuests = GetQuests(tables.DailyQuests, data.ProductPacks);
        data.WeeklyQuests = GetQuests(tables.WeeklyQuest, data.ProductPacks);
        data.StoryQuests = GetStoryQuests(tables.DungeonQuests, data.ProductPacks, data.Dungeons);
        data.PlayerPerks = GetPlayerPerks(tables, data.Products);
        data.AltarPowerUps = GetAltarPowerUps(tables.AltarPowerUps);
        data.PowerUpUIData = data.AltarPowerUps.ToDictionary(entry => entry.Key, entry => (IPowerUpUIData)entry.Value);
        data.EquipItems = GetEquipItems(tables);
        data.MaterialItems = GetMaterialItems(tables);
        data.HiddenItems = GetHiddenItems(tables);
        data.ItemSetBonuses = tables.ItemSetBonus;
        data.CraftItemRecipes = GetRecipesData(tables, tables.CraftItemRecipes);
        data.AlchemyRecipes = GetRecipesData(tables, tables.AlchemyRecipes);
        data.CookingRecipes = GetRecipesData(tables, tables.CookingRecipes);
        data.Seasons = tables.Seasons;
        data.SeasonRewards = GetSeasonRewards(tables);
        data.MagicChestTiers = GetMagicChestTiers(tables);
        data.Boosters = GetBoosters(tables.Boosters);
        data.ConsumableItems = GetConsumableItems(tables);
        data.AdventureBoosters = GetBoosters(tables.AdventureBoosters);
        data.AdsStacks = GetAdsStacks(tables);
        return data;
    }

    /// <summary>A new record with the values of all members that the row has too.</summary>
    private static T Copy<T>(object row)
        where T : new()
    {
        var record = new T();
        DI.Map(record, row);
        return record;
    }

    /// <summary>Copies the row into a new instance of the class that one of its cells names. Null when there is no such class.</summary>
    private static T? Become<T>(T row, string className)
        where T : class
    {
        if (SheetClasses.Find($"{typeof(Rows.Item).Namespace}.{className}") is not { } type || !type.IsAssignableTo(typeof(T)))
            return null;
        if (type == row.GetType())
            return row;
        var record = (T)Activator.CreateInstance(type)!;
        DI.Map(record, row);
        return record;
    }

    /// <summary>Looks up a required row; a missing one is a data error.</summary>
    private static T Need<T>(this Dictionary<int, T> table, int id, [CallerArgumentExpression(nameof(table))] string name = "") =>
        table.TryGetValue(id, out var found) ? found : throw new InvalidDataException($"{name} has no {id}");

    private static void AddOnce<T>(this Dictionary<int, T> table, int id, T value)
    {
        if (!table.TryAdd(id, value))
            throw new InvalidDataException($"{typeof(T).Name} {id} stands in the sheets twice");
    }
}
