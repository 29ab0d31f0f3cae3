using Quendal.Abilities;
using Quendal.Meta;

namespace Quendal.Data;

/// <summary>
/// All design data, with every identifier resolved to the record it names. Built once from the sheets and only read after that;
/// tables keep the order of their sheets, and lists on screens and random draws follow it.
/// </summary>
internal sealed class GameDesignDatabase
{
    public Dictionary<int, ProductData> Products { get; set; } = [];
    public Dictionary<int, ProductPackData> ProductPacks { get; set; } = [];
    public Dictionary<int, HeroData> Heroes { get; set; } = [];
    public Dictionary<int, TalentData> Talents { get; set; } = [];
    public Dictionary<int, TalentTreeData> TalentTrees { get; set; } = [];
    public Dictionary<int, CreatureData> Creatures { get; set; } = [];
    public Dictionary<int, CreaturePackData> CreaturePacks { get; set; } = [];
    public Dictionary<int, CreaturePackCollectionData> CreaturePackCollections { get; set; } = [];
    public Dictionary<int, DungeonData> Dungeons { get; set; } = [];
    public Dictionary<int, ProjectileData> Projectiles { get; set; } = [];
    public Dictionary<int, AbilityData> Abilities { get; set; } = [];
    public Dictionary<int, List<LevelUpData>> ProfileLevelUps { get; set; } = [];

    /// <summary>This and the next five: by level of the account, or of a room.</summary>
    public Dictionary<int, float> HealOnLevel { get; set; } = [];

    public Dictionary<int, float> TrapDamageOnLevel { get; set; } = [];
    public Dictionary<int, float> CoinsMultiplierOnLevel { get; set; } = [];
    public Dictionary<int, float> XPMultiplierOnLevel { get; set; } = [];
    public Dictionary<int, float> UpgradeMaterialMultiplierOnLevel { get; set; } = [];
    public Dictionary<int, float> HeroShardMultiplierOnLevel { get; set; } = [];
    public Dictionary<int, QuestData> DailyQuests { get; set; } = [];
    public Dictionary<int, QuestData> WeeklyQuests { get; set; } = [];

    /// <summary>Those of all dungeons; each dungeon also lists its own.</summary>
    public Dictionary<int, QuestData> StoryQuests { get; set; } = [];

    public Dictionary<int, PerkData> PlayerPerks { get; set; } = [];
    public Dictionary<int, AttributeAltarPowerUpData> AltarPowerUps { get; set; } = [];

    /// <summary>Every power-up that a screen may show.</summary>
    public Dictionary<int, IPowerUpUIData> PowerUpUIData { get; set; } = [];

    public Dictionary<int, CurseData> Curses { get; set; } = [];

    /// <summary>The lists that difficulties limit their curses with.</summary>
    public Dictionary<int, List<CurseListItemData>> CurseList { get; set; } = [];

    public Dictionary<int, List<PowerupListItemData>> PowerupList { get; set; } = [];
    public Dictionary<int, EquipItemData> EquipItems { get; set; } = [];
    public Dictionary<int, BaseItemData> MaterialItems { get; set; } = [];

    /// <summary>Holds every product that is no item of its own, too.</summary>
    public Dictionary<int, BaseItemData> HiddenItems { get; set; } = [];

    public Dictionary<int, CraftItemRecipeData> CraftItemRecipes { get; set; } = [];
    public Dictionary<int, CraftItemRecipeData> AlchemyRecipes { get; set; } = [];
    public Dictionary<int, CraftItemRecipeData> CookingRecipes { get; set; } = [];
    public Dictionary<int, ItemSetBonusData> ItemSetBonuses { get; set; } = [];
    public Dictionary<int, SeasonData> Seasons { get; set; } = [];
    public Dictionary<int, SeasonRewardsData> SeasonRewards { get; set; } = [];
    public List<MagicChestTierData> MagicChestTiers { get; set; } = [];
    public Dictionary<int, BoosterData> Boosters { get; set; } = [];
    public Dictionary<int, ConsumableItemData> ConsumableItems { get; set; } = [];

    /// <summary>Granted for a run by its difficulty.</summary>
    public Dictionary<int, BoosterData> AdventureBoosters { get; set; } = [];

    public Dictionary<int, AdsStackData> AdsStacks { get; set; } = [];

    public BaseItemData? GetItemData(int productID) =>
        EquipItems.GetValueOrDefault(productID)
        ?? MaterialItems.GetValueOrDefault(productID)
        ?? ConsumableItems.GetValueOrDefault(productID)
        ?? HiddenItems.GetValueOrDefault(productID);
}
