/*
 * Checks how GameDesignDatabaseFactory turns raw spreadsheet tables into linked game data. Each
 * test starts from the small table set of SmallTables.Make, adds the rows it is about, calls
 * Create once and inspects the result. Covered are what is left out or replaced by null, how rows
 * find their prices, levels and partners, how class names in the sheets choose the type of a
 * record, and which errors stop the creation. Rows must be added before Create, since the tests
 * look only at what it returns.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Game.Tests.Data;

public class DesignDatabaseTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so rows added in one do not
    /// reach another.
    /// </summary>
    private readonly Tables _tables = SmallTables.Make();

    [Fact]
    public void An_unreleased_product_can_be_promised_but_not_owned()
    {
        _tables.AddProduct(1);
        _tables.AddProduct(5, released: false);
        // The entry for product 5 is dropped from the pack in spite of its chance of 100. The
        // other one stays, its percentage turned into a fraction: 12.5 becomes 0.125.
        _tables.ProductPacks_Ores.Add(7, [new() { ProductID = 5, Chance = 100 }, new() { ProductID = 1, Chance = 12.5f, CountMin = 2, CountMax = 3 }]);
        _tables.Talents.Add(3, [new() { Title = "a", PriceProductID = 5, HeroCardCount = 4 }, new() { Title = "b", PriceProductID = 1 }]);
        _tables.CookingRecipes.Add(5, new() { ID = 5 });
        _tables.SeasonRewards.Add(1, [new() { FreeProductID = 5, FreeCount = 9, AdProductID = 6 }]);

        var data = GameDesignDatabaseFactory.Create(_tables);

        Assert.Equal([1], data.Products.Keys);
        var entry = Assert.Single(data.ProductPacks[7].Content);
        Assert.Equal((1, 0.125f, 2, 3), (entry.Product.ID, entry.DropChance, entry.Minimum, entry.Maximum));
        // The talent takes its ID from the key 3. Its first level loses the price in product 5 but
        // remains in the list with its hero cards.
        Assert.Equal(("a", 3, 4, null), (data.Talents[3].Title, data.Talents[3].ID, data.Talents[3].Levels[0].HeroCardCount, data.Talents[3].Levels[0].Price));
        Assert.Equal(1, data.Talents[3].Levels[1].Price?.ProductID);
        Assert.Empty(data.CookingRecipes);
        var reward = data.SeasonRewards[1].Rows[0];
        // The promise of the unreleased product 5 stays as the free reward. Product 6 is in no
        // table, so the ad reward is null, and a skip price that was not given becomes 0 gems.
        Assert.Equal(
            (5, 9, null, ProductID.Gems, 0),
            (reward.Free?.ProductID, reward.Free?.Count, reward.Ad, reward.SkipPrice.ProductID, reward.SkipPrice.Count));
        // An unreleased product is still found as a hidden item, for showing a promise; an unknown
        // one gives null.
        Assert.Equal((ItemType.Hidden, "product 5"), (data.GetItemData(5)?.ItemType, data.GetItemData(5)?.Title));
        Assert.Null(data.GetItemData(6));
    }

    [Fact]
    public void Items_find_the_levels_and_prices_of_their_type()
    {
        _tables.AddItem(20, ItemType.Ring);
        _tables.AddItem(21, ItemType.Boots);
        _tables.AddItem(22, ItemType.Food);
        _tables.AddItem(23, ItemType.HeroCard);
        _tables.AddProduct(22);
        // Eleven rows stand for levels 0 to 100, ten apart, and values between them are
        // interpolated: level 55 lies halfway between row 5 and row 6, which gives 5.5.
        _tables.AccessoryLevel.Add(20, [.. Enumerable.Range(0, 11).Select(i => new EquipItemLevelData { Bonus0 = BonusType.Dodge, Value0 = i })]);
        _tables.ArmorLevel.Add(21, SmallTables.Rows<EquipItemLevelData>(11));
        // One price row serves several item types, each with a material column of its own: the
        // ring reads 900000 here, the boots read 900003 from the armour table.
        _tables.AccessoryLevelPrice.Add(1, new() { PriceProductID = 1, PriceProductCount = 100, MaterialProductCount = 3, RingMaterialProductID = 900000 });
        _tables.ArmorLevelPrice.Add(1, new() { BootsMaterialProductID = 900003 });
        _tables.ConsumableItems.Add(22, new() { ID = 22, BoosterID = 50 });
        _tables.AlchemyRecipes.Add(22, new() { ID = 22, PriceProductCount = 8 });

        var data = GameDesignDatabaseFactory.Create(_tables);

        Assert.Equal([20, 21], data.EquipItems.Keys);
        Assert.Equal((BonusType.Dodge, 5.5f), (data.EquipItems[20].GetLevelData(55).Bonus0, data.EquipItems[20].GetLevelData(55).Value0));
        var upgrade = data.EquipItems[20].LevelsPrice[1];
        Assert.Equal((100, 900000, 3), (upgrade.Price.Count, upgrade.Material.ProductID, upgrade.Material.Count));
        Assert.Equal(900003, data.EquipItems[21].LevelsPrice[1].Material.ProductID);
        Assert.Equal([23], data.MaterialItems.Keys);
        // With exactMatch off, subclasses are refused as well: a hero card must not be equipment
        // of any kind.
        Assert.IsNotType<EquipItemData>(data.MaterialItems[23], exactMatch: false);
        Assert.Empty(data.HiddenItems);
        // The consumable and recipe rows carry no title, so both take theirs from item 22.
        Assert.Equal((50, "item 22"), (data.ConsumableItems[22].BoosterID, data.ConsumableItems[22].Title));
        Assert.Equal((8, "item 22"), (data.AlchemyRecipes[22].PriceProductCount, data.AlchemyRecipes[22].Title));
    }

    [Fact]
    public void Heroes_and_creatures_keep_their_ability_slots_in_place()
    {
        _tables.Ability.Add(8, new AbilityData { ID = 8 });
        _tables.AbilityLevel.Add(8, [.. Enumerable.Range(0, 11).Select(i => new ChargeData { ClassType = "Charge", Distance = i })]);
        // Slots 1 and 3 stay unset and must come out as null in their places. Closing the gaps
        // would move the ability of slot 2.
        _tables.Hero.Add(2, new() { ID = 2, Ability0ID = 8, Ability2ID = 8 });
        _tables.HeroSkins.Add(2, [new() { Index = 3 }]);
        _tables.HeroLevel.Add(2, [new() { Level = 40 }]);
        // Creature 5 breaks up into 6, which is added after it, so the link must not depend on the
        // order of the rows.
        _tables.AddCreature(5, breakup: 6);
        _tables.AddCreature(6);

        var data = GameDesignDatabaseFactory.Create(_tables);

        var ability = data.Abilities[8];
        Assert.Equal([ability, null, ability, null], data.Heroes[2].Abilities);
        Assert.Equal((40, 3), (data.Heroes[2].Levels[0].Level, data.Heroes[2].Skins[0].SkinID));
        // Level 15 lies halfway between row 1 and row 2, hence 1.5. The exact type comes from the
        // ClassType "Charge".
        Assert.Equal(1.5f, Assert.IsType<ChargeData>(ability.GetLevelData(15)).Distance);
        Assert.Equal([null, null], data.Creatures[5].Abilities);
        Assert.Same(data.Creatures[6], data.Creatures[5].Levels[0].BreakupCreature);
        Assert.Null(data.Creatures[6].Levels[0].BreakupCreature);
    }

    [Theory]
    [InlineData("")]
    [InlineData("Quendal.DataModel.GoogleSpreadsheets.AbilityLevel")]
    public void An_ability_block_without_a_class_of_its_own_reads_as_base_rows(string classCell)
    {
        // Each line gives Distance the value 6, but the Class cell makes the reader use base rows,
        // which do not know that column.
        var rows = Enumerable.Range(0, 11).Select(i => $"8,{classCell},{i},{10 * i},Charge,4,6");
        var sheet = string.Join('\n', rows.Prepend("Key,Class,Row,Rank,ClassType,Cooldown,Distance"));
        _tables.Ability.Add(8, new AbilityData { ID = 8 });
        _tables.AbilityLevel = CsvUtility.GetDictionaryList<AbilityLevelData>(sheet, multiHeader: true, '\n', ',');

        var level = Assert.IsType<ChargeData>(GameDesignDatabaseFactory.Create(_tables).Abilities[8].GetLevelData(15));

        // Cooldown belongs to the base row and arrives. ClassType still makes a ChargeData of it,
        // whose Distance stays 0 because the 6 was never read.
        Assert.Equal((4, 0), (level.Cooldown, level.Distance));
    }

    [Fact]
    public void Only_finished_dungeons_are_there_and_know_their_quests_and_lists()
    {
        _tables.Dungeon.Add(3, new() { ID = 3, ReadyToProduction = true });
        // Dungeon 4 is not ready and must be missing from the dungeons, yet its quest 40 remains
        // among the story quests.
        _tables.Dungeon.Add(4, new() { ID = 4 });
        _tables.Dungeon.Add(5, new() { ID = 5, ReadyToProduction = true });
        // The curse list 1 exists and is linked as the same object. Power-up list 9 does not,
        // which gives null and no error.
        _tables.DungeonDifficulties.Add(3, [new() { CursesValidatorID = 1, PowerupsValidatorID = 9 }]);
        _tables.CurseList.Add(1, [new() { CurseID = 7 }]);
        _tables.DungeonQuests.Add(3, [new() { ID = 31 }, new() { ID = 30 }]);
        _tables.DungeonQuests.Add(4, [new() { ID = 40, Title = "kept" }]);

        var data = GameDesignDatabaseFactory.Create(_tables);

        Assert.Equal([3, 5], data.Dungeons.Keys);
        var difficulty = Assert.Single(data.Dungeons[3].Difficulties!);
        Assert.Same(data.CurseList[1], difficulty.CursesList);
        Assert.Null(difficulty.PowerupsList);
        // A dungeon without difficulty rows has null here, not an empty list.
        Assert.Null(data.Dungeons[5].Difficulties);
        // Quests keep the order of their rows and are not sorted by ID.
        Assert.Equal([31, 30], data.Dungeons[3].DungeonQuests!.Select(quest => quest.ID));
        Assert.Equal([31, 30, 40], data.StoryQuests.Keys);
        Assert.Equal("kept", data.StoryQuests[40].Title);
    }

    [Fact]
    public void A_curse_becomes_what_its_constructor_says()
    {
        List<string> logged = [];
        // A named local function, so that the same listener can be removed from the static event
        // again.
        void Listen(LogLevel level, string text) => logged.Add(text);
        _tables.Curses.Add(1, new SkullCurseData { Constructor = "Skull", SkullsCount = 4 });
        _tables.Curses.Add(2, new SkullCurseData { Constructor = "" });
        _tables.Curses.Add(3, new CurseData { Constructor = "Simple" });

        Log.Written += Listen;
        var curses = GameDesignDatabaseFactory.Create(_tables).Curses;
        Log.Written -= Listen;

        Assert.Equal([1, 2], curses.Keys);
        Assert.Equal(4, Assert.IsType<SkullCurseData>(curses[1]).SkullsCount);
        // Curse 2 goes in as a SkullCurseData but must come out as exactly CurseData: the
        // constructor column decides, not the type of the row.
        Assert.IsType<CurseData>(curses[2]);
        // No class matches "Simple", so curse 3 is left out and reported once instead of stopping
        // the creation. The text has to match letter for letter.
        Assert.Equal("Neexistuje classa pro Quendal.DataModel.Application.SimpleCurseData", Assert.Single(logged));
    }

    [Fact]
    public void Boosters_and_power_ups_take_what_is_theirs_from_the_first_row()
    {
        _tables.Boosters.Add(3,
        [
            new MultipleBonusesBoosterData { ClassType = "IntersticialAdBooster", BonusType4 = BonusType.Dodge, BonusValue4 = 2 },
            new SimpleBoosterData { ClassType = "SimpleBooster", Duration = 5 },
        ]);
        _tables.AltarPowerUps.Add(1003,
        [
            new() { Key = 1003, Name = "armour", Coins = 47, Value = 1, BonusType = BonusType.Dodge, SecondDrawChanceBonusType = BonusType.DrawOrbs },
            new() { Key = 1003, Name = "other", Coins = 4, RequiredLevel = 6 },
        ]);

        var data = GameDesignDatabaseFactory.Create(_tables);

        Assert.Equal(3, data.Boosters[3].ID);
        Assert.Equal(2, Assert.IsType<IntersticialAdBoosterData>(data.Boosters[3].Levels[0]).BonusValue4);
        Assert.Equal(5, Assert.IsType<IntersticialAdBoosterData>(data.Boosters[3].Levels[1]).Duration);
        var powerUp = data.AltarPowerUps[1003];
        // Both dictionaries share one object, so a change through either is seen in both.
        Assert.Same(powerUp, data.PowerUpUIData[1003]);
        Assert.Equal(("armour", 1), (powerUp.Name, powerUp.MaxLevel));
        Assert.Equal([BonusType.DrawOrbs], powerUp.GetDrawChanceBonusTypes(-1));
        // The 47 coins of the first row come back as 45, and a level beyond the rows costs 0.
        Assert.Equal((45, 0), (powerUp.GetPriceInCoins(0, 0), powerUp.GetPriceInCoins(9, 0)));
        Assert.Equal([new() { [BonusType.Dodge] = 1 }], powerUp.GetFactoryData());
        // Only the armour flag matters to this power-up; the last flag does not make up for it.
        Assert.Equal((true, false), (powerUp.IsValidForDraw(0, 5, hasArmor: true, false), powerUp.IsValidForDraw(0, 5, hasArmor: false, true)));
        Assert.False(powerUp.IsValidForDraw(1, 5, true, true));
    }

    /// <summary>
    /// Hands over only the messages; the test finds the matching action by its key.
    /// </summary>
    public static TheoryData<string> Errors => [.. Breaks.Keys];

    /// <summary>
    /// Each key is the exact message expected, and its action spoils the otherwise valid tables in
    /// one way. A changed message in the factory therefore needs a changed key here.
    /// </summary>
    private static readonly Dictionary<string, Action<Tables>> Breaks = new()
    {
        ["tables.HeroSkins has no 2"] = tables => tables.Hero.Add(2, new() { ID = 2 }),
        ["tables.WeaponLevel has no 4"] = tables => tables.AddItem(4, ItemType.MeleeWeapon),
        ["creatures has no 9"] = tables => tables.AddCreature(5, breakup: 9),
        ["tables.MagicChestTiers has no 0"] = tables => tables.MagicChestTiers.Clear(),
        ["ProductPackData 7 stands in the sheets twice"] = tables =>
        {
            // The same key in two separate sheets: each dictionary accepts it, and the clash shows
            // only when the factory joins them.
            tables.ProductPacks.Add(7, []);
            tables.ProductPacks_Woods.Add(7, []);
        },
        ["QuestData 1 stands in the sheets twice"] = tables =>
        {
            // The rows have different keys but share the quest ID 1, which must be unique across
            // the sheet.
            tables.DailyQuests.Add(1, [new() { ID = 1 }]);
            tables.DailyQuests.Add(2, [new() { ID = 1 }]);
        },
        ["Ability 8: there is no class AbilityLevel"] = tables =>
        {
            tables.Ability.Add(8, new AbilityData { ID = 8 });
            tables.AbilityLevel.Add(8, [new FrostNovaData { ClassType = "AbilityLevel" }]);
        },
    };

    [Theory, MemberData(nameof(Errors))]
    public void A_data_error_says_what_is_wrong(string message)
    {
        Breaks[message](_tables);
        // Throws accepts only this exact exception type, so a plain KeyNotFoundException from a
        // lookup would fail the test.
        Assert.Equal(message, Assert.Throws<InvalidDataException>(() => GameDesignDatabaseFactory.Create(_tables)).Message);
    }
}
