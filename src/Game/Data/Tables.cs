/*
 * Reads the design sheets one by one into dictionaries, one property for each sheet. Initialize
 * yields a nested routine per sheet: Keyed or Grouped chooses the parser, Download asks the
 * spreadsheet for the text, and a callback puts the parsed rows into the property. Read drives the
 * same routine to its end in one go. A sheet that is not found is noted and passed over, while one
 * that cannot be parsed throws. The properties are complete only once Initialize has run to its
 * end.
 */
using System.Collections;
using Quendal.Core;
using Rows = Quendal.DataModel.GoogleSpreadsheets;

namespace Quendal.Data;

/// <summary>The 49 design sheets as they were written: what <see cref="GameDesignDatabaseFactory"/> builds the design data from.</summary>
internal sealed class Tables(Spreadsheet spreadsheet)
{
    /// <summary>
    /// Filled by Fail with property names such as "Products", not with sheet numbers. It is not
    /// cleared, so running Initialize twice can list a name twice.
    /// </summary>
    private readonly List<string> _missing = [];

    /// <summary>The sheets that come with the game.</summary>
    public static HeadStart<Tables> Shipped { get; set; } = new(() => Read(new Spreadsheet()));

    /// <summary>Sheets that were not found; each has been logged.</summary>
    public IReadOnlyList<string> Missing => _missing;

    /// <summary>
    /// Like the other tables it starts empty, so a sheet that was not found leaves a dictionary
    /// without rows instead of null.
    /// </summary>
    public Dictionary<int, Rows.Product> Products { get; set; } = [];
    /// <summary>
    /// The four pack sheets share one row type but stay in separate dictionaries, so the same
    /// number may occur in more than one of them without a clash here.
    /// </summary>
    public Dictionary<int, List<Rows.ProductPack>> ProductPacks { get; set; } = [];
    public Dictionary<int, List<Rows.ProductPack>> ProductPacks_Chests { get; set; } = [];
    public Dictionary<int, List<Rows.ProductPack>> ProductPacks_Ores { get; set; } = [];
    public Dictionary<int, List<Rows.ProductPack>> ProductPacks_Woods { get; set; } = [];

    public Dictionary<int, Rows.Creature> Creature { get; set; } = [];
    public Dictionary<int, List<Rows.CreatureLevel>> CreatureLevel { get; set; } = [];
    public Dictionary<int, List<Rows.CreaturePack>> CreaturePack { get; set; } = [];
    public Dictionary<int, List<Rows.CreaturePackCollection>> CreaturePackCollection { get; set; } = [];

    public Dictionary<int, Rows.Dungeon> Dungeon { get; set; } = [];
    public Dictionary<int, List<Rows.DungeonDifficulty>> DungeonDifficulties { get; set; } = [];
    public Dictionary<int, List<Rows.DungeonRoom>> DungeonRoom { get; set; } = [];
    public Dictionary<int, List<Rows.DungeonXPToLevelUp>> DungeonXPToLevelUp { get; set; } = [];

    /// <summary>
    /// ProjectileData is not one of the sheet row types: the sheet is read straight into it. The
    /// same goes for the other tables whose type lacks the Rows prefix.
    /// </summary>
    public Dictionary<int, ProjectileData> Projectiles { get; set; } = [];

    public Dictionary<int, Rows.HeroRecord> Hero { get; set; } = [];
    public Dictionary<int, List<HeroLevelData>> HeroLevel { get; set; } = [];
    public Dictionary<int, Rows.HeroLevelPrice> HeroLevelPrice { get; set; } = [];
    public Dictionary<int, List<Rows.HeroSkinRecord>> HeroSkins { get; set; } = [];
    public Dictionary<int, List<Rows.TalentTree>> TalentTrees { get; set; } = [];
    public Dictionary<int, List<Rows.TalentRecord>> Talents { get; set; } = [];

    public Dictionary<int, AbilityData> Ability { get; set; } = [];
    public Dictionary<int, List<AbilityLevelData>> AbilityLevel { get; set; } = [];

    public Dictionary<int, List<Rows.LevelUp>> ProfileLevelUps { get; set; } = [];

    public Dictionary<int, List<Rows.QuestRecord>> DailyQuests { get; set; } = [];
    public Dictionary<int, List<Rows.QuestRecord>> WeeklyQuest { get; set; } = [];
    public Dictionary<int, List<Rows.QuestRecord>> DungeonQuests { get; set; } = [];

    public Dictionary<int, List<Rows.PerkRecord>> PlayerPerks { get; set; } = [];

    public Dictionary<int, List<Rows.AltarPowerUp>> AltarPowerUps { get; set; } = [];
    public Dictionary<int, List<PowerupListItemData>> PowerupList { get; set; } = [];

    public Dictionary<int, CurseData> Curses { get; set; } = [];
    public Dictionary<int, List<CurseListItemData>> CurseList { get; set; } = [];

    public Dictionary<int, Rows.Item> Item { get; set; } = [];
    /// <summary>
    /// Weapons, armor and accessories share one type for their levels, but each has its own row
    /// type for prices. A change to EquipItemLevelData therefore touches three sheets, a change to
    /// a price row just one.
    /// </summary>
    public Dictionary<int, List<EquipItemLevelData>> WeaponLevel { get; set; } = [];
    public Dictionary<int, Rows.WeaponLevelPrice> WeaponLevelPrice { get; set; } = [];
    public Dictionary<int, List<EquipItemLevelData>> ArmorLevel { get; set; } = [];
    public Dictionary<int, Rows.ArmorLevelPrice> ArmorLevelPrice { get; set; } = [];
    public Dictionary<int, List<EquipItemLevelData>> AccessoryLevel { get; set; } = [];
    public Dictionary<int, Rows.AccessoryLevelPrice> AccessoryLevelPrice { get; set; } = [];
    public Dictionary<int, ItemSetBonusData> ItemSetBonus { get; set; } = [];
    /// <summary>
    /// Crafting, alchemy and cooking use the same row type. The property a recipe lies in is what
    /// tells them apart here.
    /// </summary>
    public Dictionary<int, Rows.CraftItemRecipe> CraftItemRecipes { get; set; } = [];
    public Dictionary<int, Rows.CraftItemRecipe> AlchemyRecipes { get; set; } = [];
    public Dictionary<int, Rows.CraftItemRecipe> CookingRecipes { get; set; } = [];
    public Dictionary<int, Rows.ConsumableItemRecord> ConsumableItems { get; set; } = [];

    public Dictionary<int, SeasonData> Seasons { get; set; } = [];
    public Dictionary<int, List<Rows.SeasonRewards>> SeasonRewards { get; set; } = [];

    public Dictionary<int, List<Rows.MagicChestTier>> MagicChestTiers { get; set; } = [];

    public Dictionary<int, List<BoosterLevelData>> Boosters { get; set; } = [];
    public Dictionary<int, List<BoosterLevelData>> AdventureBoosters { get; set; } = [];

    public Dictionary<int, List<Rows.AdsStackRewards>> AdsStackRewards { get; set; } = [];

    /// <summary>Reads all sheets at once, for tools and tests: only a sheet from the web would have to be waited for.</summary>
    public static Tables Read(Spreadsheet spreadsheet)
    {
        // Sheets that were not found do not stop the reading, so a caller who needs them all has
        // to look at Missing on the result.
        var tables = new Tables(spreadsheet);
        // An exception from a malformed sheet passes through here to the caller, who then gets no
        // tables at all instead of half-filled ones.
        Finish(tables.Initialize());
        return tables;

        // Does the work of a routine runner without frames: a yielded routine is run to its end,
        // however deeply nested, before the outer one takes its next step.
        static void Finish(IEnumerator steps)
        {
            // Other yielded values are ignored. A routine that yields null while it waits would be
            // asked again at once, keeping the thread busy until its answer came.
            while (steps.MoveNext())
                if (steps.Current is IEnumerator inner)
                    Finish(inner);
        }
    }

    /// <summary>A routine that reads one sheet after the other. A sheet that is malformed ends it with a failure that names the sheet and the row.</summary>
    public IEnumerator Initialize()
    {
        // The number selects the sheet and the name is used for messages and Missing. Since each
        // call is yielded, one sheet is finished before the next is requested.
        yield return Keyed<Rows.Product>("974147216", nameof(Products), rows => Products = rows);
        yield return Grouped<Rows.ProductPack>("621674845", nameof(ProductPacks), rows => ProductPacks = rows, designID: true);
        yield return Grouped<Rows.ProductPack>("516972640", nameof(ProductPacks_Chests), rows => ProductPacks_Chests = rows, designID: true);
        yield return Grouped<Rows.ProductPack>("2013089955", nameof(ProductPacks_Ores), rows => ProductPacks_Ores = rows, designID: true);
        yield return Grouped<Rows.ProductPack>("1829914614", nameof(ProductPacks_Woods), rows => ProductPacks_Woods = rows, designID: true);

        // If this sheet were malformed, the five product tables above would already be filled,
        // while this one and all below would stay empty on a first run.
        yield return Keyed<Rows.Creature>("244552729", nameof(Creature), rows => Creature = rows);
        // The designID flag is chosen sheet by sheet: the packs above set it, this one does not.
        // It goes unchanged to the parser, so do not copy it from a neighbouring line without
        // checking the sheet.
        yield return Grouped<Rows.CreatureLevel>("1563953044", nameof(CreatureLevel), rows => CreatureLevel = rows);
        yield return Grouped<Rows.CreaturePack>("1922413089", nameof(CreaturePack), rows => CreaturePack = rows);
        yield return Grouped<Rows.CreaturePackCollection>("1769202816", nameof(CreaturePackCollection), rows => CreaturePackCollection = rows);

        yield return Keyed<Rows.Dungeon>("590911210", nameof(Dungeon), rows => Dungeon = rows);
        yield return Grouped<Rows.DungeonDifficulty>("1870785374", nameof(DungeonDifficulties), rows => DungeonDifficulties = rows, designID: true);
        yield return Grouped<Rows.DungeonRoom>("1593437793", nameof(DungeonRoom), rows => DungeonRoom = rows);
        yield return Grouped<Rows.DungeonXPToLevelUp>("399889817", nameof(DungeonXPToLevelUp), rows => DungeonXPToLevelUp = rows);

        yield return Keyed<ProjectileData>("48413705", nameof(Projectiles), rows => Projectiles = rows);

        yield return Keyed<Rows.HeroRecord>("1332797398", nameof(Hero), rows => Hero = rows);
        yield return Grouped<HeroLevelData>("255792469", nameof(HeroLevel), rows => HeroLevel = rows);
        yield return Keyed<Rows.HeroLevelPrice>("1863360032", nameof(HeroLevelPrice), rows => HeroLevelPrice = rows);
        yield return Grouped<Rows.HeroSkinRecord>("860463441", nameof(HeroSkins), rows => HeroSkins = rows);
        yield return Grouped<Rows.TalentTree>("1116177257", nameof(TalentTrees), rows => TalentTrees = rows);
        yield return Grouped<Rows.TalentRecord>("411213092", nameof(Talents), rows => Talents = rows, designID: true);

        yield return Keyed<AbilityData>("274653451", nameof(Ability), rows => Ability = rows);
        // Sets blocks but not designID, unlike the other grouped sheets with blocks, which set
        // both.
        yield return Grouped<AbilityLevelData>("813335565", nameof(AbilityLevel), rows => AbilityLevel = rows, blocks: true);

        yield return Grouped<Rows.LevelUp>("1533710440", nameof(ProfileLevelUps), rows => ProfileLevelUps = rows);

        yield return Grouped<Rows.QuestRecord>("90643130", nameof(DailyQuests), rows => DailyQuests = rows, designID: true);
        yield return Grouped<Rows.QuestRecord>("325876119", nameof(WeeklyQuest), rows => WeeklyQuest = rows, designID: true);
        yield return Grouped<Rows.QuestRecord>("446604797", nameof(DungeonQuests), rows => DungeonQuests = rows, designID: true);

        yield return Grouped<Rows.PerkRecord>("641783458", nameof(PlayerPerks), rows => PlayerPerks = rows, designID: true);

        yield return Grouped<Rows.AltarPowerUp>("473034313", nameof(AltarPowerUps), rows => AltarPowerUps = rows);
        yield return Grouped<PowerupListItemData>("267197717", nameof(PowerupList), rows => PowerupList = rows, blocks: true, designID: true);

        // The one keyed sheet that is read with blocks.
        yield return Keyed<CurseData>("292645966", nameof(Curses), rows => Curses = rows, blocks: true);
        yield return Grouped<CurseListItemData>("1311044698", nameof(CurseList), rows => CurseList = rows, blocks: true, designID: true);

        yield return Keyed<Rows.Item>("1729332566", nameof(Item), rows => Item = rows);
        yield return Grouped<EquipItemLevelData>("542586805", nameof(WeaponLevel), rows => WeaponLevel = rows, designID: true);
        yield return Keyed<Rows.WeaponLevelPrice>("1606206624", nameof(WeaponLevelPrice), rows => WeaponLevelPrice = rows);
        yield return Grouped<EquipItemLevelData>("485252259", nameof(ArmorLevel), rows => ArmorLevel = rows, designID: true);
        yield return Keyed<Rows.ArmorLevelPrice>("365451093", nameof(ArmorLevelPrice), rows => ArmorLevelPrice = rows);
        yield return Grouped<EquipItemLevelData>("1237287442", nameof(AccessoryLevel), rows => AccessoryLevel = rows, designID: true);
        yield return Keyed<Rows.AccessoryLevelPrice>("1047947862", nameof(AccessoryLevelPrice), rows => AccessoryLevelPrice = rows);
        yield return Keyed<ItemSetBonusData>("1225816037", nameof(ItemSetBonus), rows => ItemSetBonus = rows);
        yield return Keyed<Rows.CraftItemRecipe>("794764835", nameof(CraftItemRecipes), rows => CraftItemRecipes = rows);
        yield return Keyed<Rows.CraftItemRecipe>("1361982752", nameof(AlchemyRecipes), rows => AlchemyRecipes = rows);
        yield return Keyed<Rows.CraftItemRecipe>("474766768", nameof(CookingRecipes), rows => CookingRecipes = rows);
        yield return Keyed<Rows.ConsumableItemRecord>("81841874", nameof(ConsumableItems), rows => ConsumableItems = rows);

        yield return Keyed<SeasonData>("1153854583", nameof(Seasons), rows => Seasons = rows);
        yield return Grouped<Rows.SeasonRewards>("301315242", nameof(SeasonRewards), rows => SeasonRewards = rows, designID: true);

        yield return Grouped<Rows.MagicChestTier>("1126856992", nameof(MagicChestTiers), rows => MagicChestTiers = rows);

        yield return Grouped<BoosterLevelData>("701047976", nameof(Boosters), rows => Boosters = rows, blocks: true, designID: true);
        yield return Grouped<BoosterLevelData>("1471226314", nameof(AdventureBoosters), rows => AdventureBoosters = rows, blocks: true, designID: true);

        yield return Grouped<Rows.AdsStackRewards>("1997973377", nameof(AdsStackRewards), rows => AdsStackRewards = rows, designID: true);
    }

    /// <summary>
    /// For sheets with one row per key, taken from the column "ID". Parsing comes before store, so
    /// when it throws the property keeps its former dictionary. On success the dictionary is
    /// replaced, not merged: reading again drops the old rows, and whoever still holds the old
    /// dictionary does not see the new ones.
    /// </summary>
    private IEnumerator Keyed<T>(string sheet, string name, Action<Dictionary<int, T>> store, bool blocks = false)
        where T : class =>
        Download(sheet, name, text => store(CsvUtility.GetDictionary<int, T>(text, "ID", blocks, '\n', ',')));

    /// <summary>
    /// For sheets where several rows belong to one number, such as the levels of a creature: each
    /// number leads to a list. Unlike Keyed it names no key column and leaves the grouping to the
    /// parser, which designID is passed to. The result replaces the property's dictionary here too.
    /// </summary>
    private IEnumerator Grouped<T>(string sheet, string name, Action<Dictionary<int, List<T>>> store, bool blocks = false, bool designID = false)
        where T : class =>
        Download(sheet, name, text => store(CsvUtility.GetDictionaryList<T>(text, blocks, '\n', ',', designID)));

    /// <summary>
    /// Not an iterator itself: it hands back the spreadsheet's own routine, with Take and Fail as
    /// the two ways it can answer. The rows therefore arrive through the read callback, not through
    /// the routine.
    /// </summary>
    private IEnumerator Download(string sheet, string name, Action<string> read)
    {
        return spreadsheet.Get(sheet, Take, Fail, "csv");

        void Take(string text)
        {
            // Covers both parsing and storing, since read does the two together.
            try
            {
                read(text);
            }
            catch (Exception failure)
            {
                // The parser is not told which sheet it reads, so the name and number are added
                // here. A failure in Creature begins with "Sheet Creature (244552729):", and the
                // first exception is kept inside for its stack trace.
                throw new FormatException($"Sheet {name} ({sheet}): {failure.Message}", failure);
            }
        }

        // Does not throw, so Initialize goes on with the next sheet and the property keeps what it
        // had, which is an empty dictionary on a first run.
        void Fail(string message)
        {
            // The list gets the property's name and the log the sheet's number: for the first
            // sheet these are "Products" and "[974147216]".
            _missing.Add(name);
            Log.Error($"[{sheet}] {message}");
        }
    }
}
