/*
 * Follows curses from the corruption that opens their slots, through the draw in CurseService, to
 * their effect on health, coins, chests and bonuses. Enter fills the container, builds a hero with
 * 100 health and hands him to the test, which then changes his corruption, health or coins or
 * raises room and attack events. Tests of slots and draws mostly use the shipped curse table,
 * while tests of one effect pass a single curse made by Curse. Effects are read from the hero's
 * modules after the event, with the arena's clock moved on where they take time.
 */
using Game.Tests.Characters;
using Game.Tests.Run;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Sheets;

namespace Game.Tests.Abilities;

public sealed class CurseTests : IDisposable
{
    private const int FirstDungeon = 1;

    /// <summary>
    /// Read once and shared by the tests, which do not change it.
    /// </summary>
    private static readonly GameDesignDatabase Shipped = DataCheck.ReadDatabase();

    private readonly Arena _arena = new();
    /// <summary>
    /// Belongs to one test, as xUnit builds a new instance for each, so a test may set Survivor or
    /// the list of curses here without touching the others.
    /// </summary>
    private readonly DungeonData _dungeon = new() { ID = FirstDungeon, Difficulties = [new DungeonDifficultyData()] };

    private static DIContainer Scene => Workflow.Instance.DIContainer;

    public void Dispose() => _arena.Dispose();

    /// <summary>
    /// The measure is capped, so 90 + 30 gives 100. The slot does not open at once: at 0.1 s
    /// nothing has happened, while at 0.3 s the measure is back at 0 and one slot is open. That
    /// slot stays unused until the next room is prepared.
    /// </summary>
    [Fact]
    public void A_full_measure_opens_one_slot_and_the_next_room_brings_its_curse()
    {
        var curses = Enter(Shipped.Curses).CurseModule!;
        curses.Corruption.Value = 90;
        curses.Corruption.Value += 30;
        _arena.Wait(0.1f);
        Assert.Equal((100, 0), (curses.Corruption.Value, curses.OpenedCurseSlots));
        _arena.Wait(0.2f);
        Assert.Equal((0, 1, 0), (curses.Corruption.Value, curses.OpenedCurseSlots, curses.UsedCurseSlots));

        _arena.Map.InvokeRoomPrepared();
        Assert.Single(curses.Curses);
    }

    /// <summary>
    /// Each round fills the measure and gives the slot 0.3 s to open. After the fifth there is no
    /// slot left to pay for, so the measure stays at 100 and no more may be added. One prepared
    /// room then brings all five curses, each a different one.
    /// </summary>
    [Fact]
    public void With_all_slots_open_the_measure_stays_full_until_a_curse_is_cleansed()
    {
        var curses = Enter(Shipped.Curses).CurseModule!;
        for (var i = 0; i < 5; i++)
        {
            Assert.True(curses.CanAddCurruption());
            curses.Corruption.Value = 100;
            _arena.Wait(0.3f);
        }

        _arena.Map.InvokeRoomPrepared();
        _arena.Wait(3);
        Assert.Equal((100, 5, false), (curses.Corruption.Value, curses.Curses.Select(curse => curse.ID).Distinct().Count(), curses.CanAddCurruption()));

        // Cleansing closes the slot along with its curse, leaving 4 open and 4 used, and empties
        // the measure, so corruption can be gathered again.
        curses.CleanseCurse(curses.Curses[2].ID);
        Assert.Equal((0, 4, 4, true), (curses.Corruption.Value, curses.OpenedCurseSlots, curses.UsedCurseSlots, curses.CanAddCurruption()));
    }

    /// <summary>
    /// Three curses are restored but four slots were open, so a fourth is drawn to fill the gap.
    /// Which one depends on the draw, so the IDs of the first three alone are compared, in their
    /// saved order. The corruption of 35 is taken over as it was.
    /// </summary>
    [Fact]
    public void A_continued_run_has_its_curses_back_and_still_owes_one()
    {
        var curses = Enter(
            Shipped.Curses, new CurseModule { StartupCurses = [1, 9, 12], OpenedCurseSlotsOnStartup = 4, CorruptionOnStartup = 35 }).CurseModule!;
        Assert.True(ReinforcementEnemiesCurse.IsActive);
        Assert.Equal([1, 9, 12], curses.Curses.Take(3).Select(curse => curse.ID));
        Assert.Equal((35, 4), (curses.Corruption.Value, curses.UsedCurseSlots));
    }

    [Fact]
    public void Nobody_is_corrupted_in_a_survivor_dungeon()
    {
        _dungeon.Survivor = true;
        var curses = Enter(Shipped.Curses).CurseModule!;
        // Goes through TryCorrupt rather than setting the value, since a value set directly would
        // not show that corruption is refused.
        curses.TryCorrupt(50);
        Assert.Equal(0, curses.Corruption.Value);
    }

    /// <summary>Only the first dungeon, which teaches, has none.</summary>
    [Fact]
    public void Every_difficulty_of_the_game_has_a_curse_for_every_slot()
    {
        foreach (var dungeon in Shipped.Dungeons.Values.Where(dungeon => dungeon.ID != FirstDungeon))
            for (var difficulty = 0; difficulty < dungeon.Difficulties!.Count; difficulty++)
            {
                var service = new CurseService(Shipped.Curses, Dungeons(dungeon));
                List<int> active = [];
                // The curses drawn so far are handed to the next draw, which must not repeat them.
                // If no curse fits a slot the draw returns null, and reading its ID ends the test
                // with an exception.
                for (var slot = 0; slot < 5; slot++)
                    active.Add(service.GenerateNextCurse(dungeon.ID, slot, difficulty, active, -1)!.ID);
                Assert.Equal(5, active.Distinct().Count());
            }
    }

    /// <summary>
    /// Setting the seed restarts the sequence, so two runs with 42 must agree in both curses and in
    /// the seed left behind. Nine seeds have to give more than three different results, which a
    /// draw that ignored its seed would not.
    /// </summary>
    [Fact]
    public void The_same_seed_draws_the_same_curses_one_after_the_other()
    {
        var service = new CurseService(Shipped.Curses, Dungeons(_dungeon));
        Assert.Equal(Draw(42), Draw(42));
        Assert.True(Enumerable.Range(0, 9).Select(Draw).Distinct().Count() > 3);

        (int, int, int) Draw(int seed)
        {
            service.Seed = seed;
            return (service.GenerateNextCurse(FirstDungeon, 1, 0, null, -1)!.ID, service.GenerateNextCurse(FirstDungeon, 1, 0, null, -1)!.ID, service.Seed);
        }
    }

    /// <summary>
    /// The draw is made for difficulty 0, which a curse from Easy on fits and one from Medium on
    /// does not. An entry in the dungeon's own list overrules this in both directions, and null
    /// means there is no entry. The last case starts at slot 1, while slot 0 is asked for.
    /// </summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0, null, true)]
    [InlineData(GameDifficulty.Medium, 0, null, false)]
    [InlineData(GameDifficulty.Medium, 0, true, true)]
    [InlineData(GameDifficulty.Easy, 0, false, false)]
    [InlineData(GameDifficulty.Easy, 1, null, false)]
    public void A_curse_comes_only_where_it_belongs(GameDifficulty from, int slotMin, bool? listed, bool comes)
    {
        if (listed is { } available)
            _dungeon.Difficulties![0].CursesList = [new CurseListItemData { CurseID = 7, Available = available }];
        var curse = new RandomRoomsCurseData
        {
            ID = 7,
            Constructor = "RandomRooms",
            DifficultyMin = from,
            DifficultyMax = GameDifficulty.Hard,
            SlotMin = slotMin,
            SlotMax = 4,
        };
        var service = new CurseService(new() { [7] = curse }, Dungeons(_dungeon));
        Assert.Equal(comes, service.GenerateNextCurse(FirstDungeon, 0, 0, null, -1) is not null);
        // A curse that is already active is not drawn again, however well it fits.
        Assert.Null(service.GenerateNextCurse(FirstDungeon, 0, 0, [7], -1));
    }

    /// <summary>Two bolts are one shot.</summary>
    [Theory]
    [InlineData(60, 50)]
    [InlineData(5, 1)]
    [InlineData(1, 1)]
    public void A_charged_shot_may_hurt_but_never_kills(float health, float left)
    {
        // An injury of 0.1 is a share of the full 100 health, not of what is left: 60 falls to 50.
        // From 5 the loss of 10 stops at 1, and at 1 nothing more is taken.
        var hero = Enter(Curse(new ItHurtsCurseData { Constructor = "ItHurts", Injury = 0.1f }));
        hero.Module<AttributesModule>().Hits.Value = health;
        hero.Module<PlayerChargeRangedWeaponCombatModule>().InvokeOnAttackEvent();
        hero.Module<PlayerChargeRangedWeaponCombatModule>().InvokeOnAttackEvent();
        Assert.Equal(left, hero.Health());

        // Curse gave the curse ID 1. Once it is gone, a further shot costs no health and the blood
        // effect is off.
        hero.CurseModule!.CleanseCurse(1);
        hero.Module<PlayerChargeRangedWeaponCombatModule>().InvokeOnAttackEvent();
        Assert.Equal((left, false), (hero.Health(), hero.Module<ChargeAttackModule>().UseBloodEffect));
    }

    /// <summary>
    /// One chest is made before the curse and one after it, as a curse has to mark chests that
    /// already stand there as well as those that come later. The corruption is 3 from the shot and
    /// 10 from the opened chest.
    /// </summary>
    [Fact]
    public void Chests_and_charged_shots_corrupt_as_their_curses_say()
    {
        var hero = Enter(Curse(new CorruptedChargeCurseData { Constructor = "CorruptedCharge", Corruption = 3 }));
        hero.Module<PlayerChargeRangedWeaponCombatModule>().InvokeOnAttackEvent();
        Assert.Equal(3, hero.CurseModule!.Corruption.Value);

        var before = Chest();
        hero.CurseModule.AddCurse(
            new CurseFactory().Create(new CorruptedChestCurseData { Constructor = "CorruptedChest", Corruption = 10, CoinsBonus = 0.3f }), show: false);
        var after = Chest();
        Assert.True(before._corruptionEffect!.Active && after._corruptionEffect!.Active);
        after.Open();
        Assert.False(after._corruptionEffect.Active);
        Assert.Equal((13, 0.3f), (hero.CurseModule.Corruption.Value, hero.Module<BonusesModule>().GetBonusValue(BonusType.CoinDropValue)));

        static ChestModule Chest()
        {
            // The effect starts switched off, so that finding it active proves that the curse
            // turned it on.
            var chest = new ChestModule { _corruptionEffect = new SceneObject { Active = false } };
            World.Add(new SceneObject { Components = { new UsableMapObject(), new ModulesController(), chest } });
            return chest;
        }
    }

    /// <summary>
    /// Half a coin is due per point of health. A loss of 3 comes to 1.5 and takes one coin; a loss
    /// of 40 comes to 20 but takes just the 10 that are there. The healing afterwards neither costs
    /// nor returns gold.
    /// </summary>
    [Theory]
    [InlineData(100, 3, 99)]
    [InlineData(0, 3, 0)]
    [InlineData(10, 40, 0)]
    public void Blood_costs_gold_as_long_as_there_is_any(int coins, float lost, int left)
    {
        var hero = Enter(Curse(new GoldForBloodCurseData { Constructor = "GoldForBlood", GoldPerHealthRatio = 0.5f }));
        var inventory = hero.Module<DungeonInventory>();
        inventory.Put(ProductID.Coins, coins, ItemRarity.Common, ignoreAnalytics: true);
        hero.Module<AttributesModule>().Hits.Value -= lost;
        hero.Module<AttributesModule>().Hits.Value += 1;
        Assert.Equal(left, inventory.CommonProductCount(ProductID.Coins));
    }

    /// <summary>
    /// The bonus raises his health by 20 and then 40 percent and drops back to 0, so his health
    /// falls to 100 without a wound. The real loss of 10 that follows costs 5 coins, which shows
    /// that the curse is still at work.
    /// </summary>
    [Fact]
    public void Health_that_a_power_up_takes_along_costs_no_gold()
    {
        var hero = Enter(Curse(new GoldForBloodCurseData { Constructor = "GoldForBlood", GoldPerHealthRatio = 0.5f }));
        var inventory = hero.Module<DungeonInventory>();
        inventory.Put(ProductID.Coins, 100, ItemRarity.Common, ignoreAnalytics: true);
        foreach (var level in (float[])[0.2f, 0.4f, 0])
            hero.Grant(BonusType.HealthPercent, level, run: true);
        Assert.Equal((100, 100), (hero.Health(), inventory.CommonProductCount(ProductID.Coins)));

        hero.Module<AttributesModule>().Hits.Value -= 10;
        Assert.Equal(95, inventory.CommonProductCount(ProductID.Coins));
    }

    /// <summary>
    /// Full steps count: 149 coins hold two of 50, and 2 times -0.2 is -0.4, while 49 hold none. A
    /// step of 0 must give no penalty instead of a division by zero. The coin bonus applies in each
    /// case, and cleansing removes both modifiers.
    /// </summary>
    [Theory]
    [InlineData(149, 50, -0.4f)]
    [InlineData(49, 50, 0)]
    [InlineData(149, 0, 0)]
    public void Loans_weigh_more_the_more_coins_he_has(int coins, int step, float damage)
    {
        var hero = Enter(Curse(new LoansCurseData { Constructor = "Loans", CoinDropValue = 0.5f, DamagePerCoinsCount = -0.2f, CoinsCount = step }));
        hero.Module<DungeonInventory>().Put(ProductID.Coins, coins, ItemRarity.Common, ignoreAnalytics: true);
        var bonuses = hero.Module<BonusesModule>();
        Assert.Equal((damage, 0.5f), (bonuses.GetBonusValue(BonusType.DamagePercent), bonuses.GetBonusValue(BonusType.CoinDropValue)));
        hero.CurseModule!.CleanseCurse(1);
        Assert.Empty(bonuses.Mods);
    }

    /// <summary>
    /// The corpse bursts 1 s after the death, so he is unhurt at 0.9 s and struck by 1.1 s. The
    /// injury is 0.08 of 100 health, and a distance of 3 lies outside the range of 1.8.
    /// </summary>
    [Theory]
    [InlineData(1, 92)]
    [InlineData(3, 100)]
    public void A_corpse_bursts_and_hurts_a_hero_who_stays(float distance, float left)
    {
        using var range = new Shooter();
        var burst = new ExplodedCorpseCurseData { ID = 1, Constructor = "ExplodedCorpse", ChannellingTime = 1, Range = 1.8f, Injury = 0.08f };
        // The hero's attributes are registered under the player's key before the curse is
        // activated, as this test does without Enter.
        Scene.Set(range.Hero.Module<AttributesModule>(), DIConstants.Player);
        new CurseFactory().Create(burst)!.Activate();
        range.Hero.At(0, distance);
        Arena.Creature(10).At(0, 0).Strike(10);
        range.Wait(0.9f);
        Assert.Equal(100, range.Hero.Health());
        range.Wait(0.2f);
        Assert.Equal(left, range.Hero.Health());
    }

    /// <summary>
    /// The fixed ID matters: Enter fetches a lone curse by 1, and tests cleanse it by 1.
    /// </summary>
    private static Dictionary<int, CurseData> Curse(CurseData curse)
    {
        curse.ID = 1;
        return new() { [1] = curse };
    }

    private static DungeonService Dungeons(DungeonData dungeon) => new([dungeon], null, [dungeon.ID], [], 0);

    /// <summary>Given a single curse, the hero has it from the start.</summary>
    private PlayerCharacter Enter(Dictionary<int, CurseData> curses, CurseModule? module = null)
    {
        // Map, database and curse service go into the container before the hero is built, so that
        // his modules can find them. His own modules follow, and the curse is added last, when all
        // of this is in place.
        var where = new MapDataModule { _mapLayoutModule = new MapLayoutModule() };
        where.Set(nameof(MapDataModule.CurrentDungeon), _dungeon);
        where.Set(nameof(MapDataModule.CurrentDifficulty), (int)GameDifficulty.Hard); // each curse may come there
        Scene.Set(where);
        Scene.Set(Shipped);
        Scene.Set(new CurseService(curses, Dungeons(_dungeon)));
        var hero = Arena.Hero(100, module ?? new CurseModule(), new PlayerChargeRangedWeaponCombatModule(), new ChargeAttackModule(), new DungeonInventory());
        Scene.Set(hero.CurseModule!);
        Scene.Set(hero.Module<DungeonInventory>());
        foreach (var part in hero.Controller.Modules)
            Scene.Set(part, DIConstants.Player);
        // A table with one entry is taken as the curse under test, and its ID must be 1. Larger
        // tables leave the hero without a curse unless his module brings some along.
        if (curses.Count == 1)
            hero.CurseModule!.AddCurse(Scene.Get<CurseService>()!.GetCurse(1), show: false);
        return hero;
    }
}
