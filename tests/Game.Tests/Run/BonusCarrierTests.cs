/*
 * Puts bonuses in place at their real sources, such as talents, worn sets, a dungeon prize, perks,
 * difficulties and boosters, and reads what then reaches the hero. A test usually prepares the
 * source, begins a run with GoOn and reads the sum from the hero's BonusesModule through Carried.
 * The magic chest test needs no run, because it counts the chest's rewards directly.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Meta;
using static Playing.Creatures;
using static Quendal.Abilities.BonusType;

namespace Game.Tests.Run;

/// <summary>
/// <see cref="SoldBonusTests"/> shows that each kind of bonus acts once the hero has it. These show that the real rows bring it to him, and only where
/// they say so.
/// </summary>
public sealed class BonusCarrierTests : RealOuting
{
    private const int Lamplighter = 1, Delver = 2, Bellringer = 3, Lanternwood = 2, LongNight = 1001, LongPractice = 30;

    private static readonly int[] NightShift = [1002011, 1003011, 1004011, 1006011];

    public BonusCarrierTests()
    {
        // The save has to lie in the host before the game starts, and the tests call GoOn at once,
        // so the constructor waits until a run can begin.
        Past.Beginner.Save(Host);
        Past.StartGame();
        Host.Until(() => Outing.CanBegin);
    }

    /// <summary>
    /// The talent is Delver's in all four cases and only the hero who goes out changes.
    /// </summary>
    [Theory]
    [InlineData(Delver, ArmorIgnore, true)]
    [InlineData(Lamplighter, ArmorIgnore, true)]
    [InlineData(Delver, DamageReflect, true)]
    [InlineData(Lamplighter, DamageReflect, false)]
    public void A_talent_serves_its_hero_and_the_others_only_if_it_is_for_all(int player, BonusType kind, bool serves)
    {
        var talent = FindTalent(Delver, kind);
        Get<HeroTalentsService>().UpgradeTalent(talent);
        GoOn(new Outing(Lanternwood, Hero: player));
        // Level data count from 0, so this is the rank the single upgrade bought. Exact equality
        // also asks that no other source gives this kind.
        Assert.Equal(serves ? talent.GetLevelData(0).Value : 0, Carried(kind));
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(4, true)]
    public void The_last_bonus_of_a_set_comes_with_its_last_piece(int pieces, bool comes)
    {
        var equipment = Get<EquipService>();
        // Three pieces are 1002011, 1003011 and 1004011; the fourth case adds 1006011.
        foreach (var id in NightShift[..pieces])
        {
            var piece = (EquipItem)Get<ItemService>().CreateItem(id, 1, 0, ItemRarity.Set)!;
            equipment.Equip(piece, EquipService.GetCompatibleSlots(piece.Data.ItemType)[0]);
        }

        GoOn(new Outing(Lanternwood));
        // Only the sign is compared, so the amount may change in the data, but three pieces must
        // leave attack speed at exactly zero or below.
        Assert.Equal(comes, Carried(AttackSpeed) > 0);
    }

    [Fact]
    public void The_prize_of_the_first_dungeon_circles_the_hero_in_his_next_fight()
    {
        // Takes the first piece of equipment out of the generated reward, so the test follows the
        // quest's data and names no item itself.
        var prize = Get<DungeonQuestSystem>().GetQuest(505)!.Rewards!.GenerateDrop().Find(stack => Get<ProductService>().IsEquip(stack.ProductID))!;
        Get<EquipService>().Equip((EquipItem)Get<ItemService>().CreateItem(prize.ProductID, 1, 0, prize.Rarity)!, EquipLayer.Amulet);
        GoOn(new Outing(Lanternwood));
        Assert.Equal(1, Carried(OrbsFire));
    }

    [Theory]
    [InlineData(LongNight, true)]
    [InlineData(Lanternwood, false)]
    public void A_perk_for_survivors_counts_only_in_the_long_night(int dungeon, bool counts)
    {
        // Levels count from 0, so this gives the perk its first rank and not none.
        Get<PlayerPerksService>().GetPerkByID(LongPractice)!.CurrentLevel.Value = 0;
        GoOn(new Outing(dungeon));
        Assert.Equal(counts, Carried(SurvivorXPValue) > 0);
    }

    [Fact]
    public void The_boosters_of_a_difficulty_lie_on_the_hero_once_also_in_a_continued_run_and_not_in_the_next()
    {
        GoOn(new Outing(6, GameDifficulty.Nightmare2));
        var burden = Carried(HealthPercent, BonusScope.Adventure);
        Assert.True(burden < 0);

        // A booster laid on again would double the burden and a lost one would leave 0; equality
        // rules out both.
        Resume(isKilled: true);
        Assert.Equal(burden, Carried(HealthPercent, BonusScope.Adventure));

        GoOn(new Outing(Lanternwood));
        Assert.Equal(0, Carried(HealthPercent, BonusScope.Adventure));
    }

    [Fact]
    public void Some_bonuses_wait_for_a_kill_or_for_the_whirlwind()
    {
        GoOn(new Outing(Lanternwood));
        ClearRoom();
        foreach (var kind in (BonusType[])[SpeedBoostAfterEnemyKilled, Whirldwind, RangedDamageReductionInWhirlwind])
            Hero.Grant(kind, 1);

        // Read after the grants and in an empty room, so the speed bonus is owned but not yet set
        // off.
        var speed = Carried(MovementSpeed);
        Kill(Outing.Summon(Rootboar, Hero.Object.Position));
        Assert.True(Carried(MovementSpeed) > speed);
        // The boost must have run out by now and leave nothing behind.
        Wait(3.1f);
        Assert.Equal(speed, Carried(MovementSpeed));

        Host.Hold("Gameplay", "Charge");
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 1);
        Host.LetGo("Gameplay", "Charge");
        // Letting go of the full charge starts the whirlwind; the reduction must come with it and
        // vanish again.
        Host.Until(() => Carried(RangedDamageReduction) > 0, limit: 1);
        Host.Until(() => Carried(RangedDamageReduction) == 0, limit: 4);
    }

    [Fact]
    public void Every_potion_and_dish_reaches_the_hero()
    {
        GoOn(new Outing(Lanternwood));
        var boosters = Get<BoosterService>();
        foreach (var item in Get<GameDesignDatabase>().ConsumableItems.Values)
        {
            var (kind, value) = boosters.CreateBoster(item.BoosterID, item.BoosterRank)!.GetBonusMods().Single();
            // All items act in one run and pile up. Comparing with the value just before lets
            // several share a kind.
            var before = Carried(kind);
            boosters.ActivateBooster(item.BoosterID, item.BoosterRank, group: item.BoosterID);
            Assert.Equal(before + value, Carried(kind), 1e-4f);
        }
    }

    /// <summary>The smallest chest is the hardest case: its counts are cut to whole numbers.</summary>
    [Theory]
    [InlineData(Lamplighter, MagicChest_CoinsByLevel)]
    [InlineData(Lamplighter, MagicChest_XPByLevel)]
    [InlineData(Delver, MagicChest_RandomCraftMaterial)]
    [InlineData(Delver, MagicChest_Gems)]
    [InlineData(Bellringer, MagicChest_HeroSoulShardByLevel)]
    [InlineData(Bellringer, MagicChest_RandomInsigniaByLevel)]
    [InlineData(Bellringer, MagicChest_RandomHeroCard)]
    public void Each_rank_of_a_talent_for_the_magic_chest_puts_more_into_it(int hero, BonusType kind)
    {
        var (talent, chest) = (FindTalent(hero, kind), Get<MagicChestService>());
        chest.Full();
        // Each pass buys one rank. An upgrade without effect fails the assertion, so the loop
        // cannot run forever.
        while (talent.CurrentLevel.Value < talent.MaxLevel)
        {
            var before = Content();
            Get<HeroTalentsService>().UpgradeTalent(talent);
            Assert.True(Content() > before, $"Rank {talent.CurrentLevel.Value + 1} adds nothing");
        }

        // Adds up the pieces of all stacks. A rise from 10.2 to 10.8 would be cut to 10 both times
        // and fail.
        int Content() => chest.GetRewards(rawData: false).Sum(stack => stack.Count);
    }

    private static float Carried(BonusType kind, BonusScope scope = BonusScope.All) => Hero.Module<BonusesModule>().GetBonusValue(kind, scope);

    /// <summary>Unlocks its hero.</summary>
    private static Talent FindTalent(int hero, BonusType kind)
    {
        if (Get<HeroService>().IsHeroLocked(hero))
            Get<HeroService>().Unlock(hero);
        // The node is the talent's place in its line. Single throws unless exactly one talent in
        // the hero's tree has this kind at its first rank.
        return Get<GameDesignDatabase>().TalentTrees[hero].Lines
            .SelectMany(line => line.Talents.Select((_, node) => Get<HeroTalentsService>().GetTalent(hero, line.LineID, node)!))
            .Single(talent => talent.GetLevelData(0).BonusType == kind);
    }
}
