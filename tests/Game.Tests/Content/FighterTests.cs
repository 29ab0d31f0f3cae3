/*
 * Lets real heroes and creatures, built by the game's own factories from the design sheets, fight
 * in a room with nothing but a floor. Some tests only ask that a fight ends as it should; others
 * measure damage and compare it with what Reckoning predicts for a dungeon and difficulty. The
 * constructor opens the stage and registers the services, and MakeHero and MakeCreature then take
 * the factories from the container. The database is read once and shared, while the host is new
 * for each test case.
 */
using Game.Tests.Characters;
using Game.Tests.Core;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Sheets;

namespace Game.Tests.Content;

/// <summary>The fighters of the shipped game, in a bare room.</summary>
public sealed class FighterTests : IDisposable
{
    private const int Sword = 1001002, Staff = 1001005, Coat = 1002001, Cap = 1003001, Boots = 1004001;

    private static readonly GameDesignDatabase Data = DataCheck.ReadDatabase();

    private readonly TestHost _host = new();

    public FighterTests()
    {
        // Register comes first in the list, so the database and the adventure service are in the
        // container before the later steps run.
        Stage.Open(_host, [RunEffects.Shots], [new Step(Register), new PrepareProductService(), .. RunEffects.Steps, .. FighterFactories.Steps]);
        Arena.Floor(60);
        new MapEventsModule().InvokeRoomPrepared();
    }

    /// <summary>
    /// Taken from the sheet, so a creature that is added there is tested without a change here.
    /// </summary>
    public static TheoryData<int> Creatures => [.. Data.Creatures.Keys];

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Each_hero_strikes_down_who_comes_near_in_every_dress(int id)
    {
        foreach (var skin in Data.Heroes[id].Skins)
        {
            var hero = MakeHero(id, skin);
            var prey = MakeCreature(101, new Vector3(0, 0, 6));
            _host.Until(() => !prey.IsAlive, limit: 20);
            Assert.True(hero.IsAlive);
            // The hero has to be gone, and a step has to pass, before the next dress is tried at
            // the same spot.
            hero.Destroy();
            _host.Step();
        }
    }

    [Theory]
    [MemberData(nameof(Creatures))]
    public void Each_creature_wounds_the_hero_unless_it_only_steals(int id)
    {
        var hero = MakeHero(1, Data.Heroes[1].Skins[0]);
        // With his behaviour off the hero does not fight back, so the creature lives long enough
        // to show what it does.
        hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var health = hero.Health();
        var creature = MakeCreature(id, new Vector3(0, 0, 7));
        if (creature.IsTreasureGoblin)
        {
            // A thief is watched for 300 steps, about six seconds at 0.02 each, and must not have
            // cost the hero any health.
            _host.Step(300);
            Assert.Equal(health, hero.Health());
        }
        else
            _host.Until(() => hero.Health() < health, limit: 20);
    }

    /// <summary>
    /// The health column is the factor on the sheet's range at level 0: an elite has 1.4 times the
    /// health on Easy and 1.15 * 2.5 = 2.875 times on Nightmare5.
    /// </summary>
    [Theory]
    [InlineData(CreatureQuality.Minion, GameDifficulty.Easy, 0.8f, 0)]
    [InlineData(CreatureQuality.Elite, GameDifficulty.Easy, 1.4f, 0)]
    [InlineData(CreatureQuality.Elite, GameDifficulty.Nightmare5, 1.15f * 2.5f, 0)]
    public void Minions_and_elites_are_marked_and_differ_from_their_kind(CreatureQuality quality, GameDifficulty difficulty, float health, int shown)
    {
        var (common, special) = (MakeCreature(101, new Vector3(0, 0, 20)), MakeCreature(101, new Vector3(0, 0, 25), difficulty, quality));
        var body = special.Module<EnemyGraphicsModule>().Body!.Get<Model>()!;
        var row = Data.Creatures[101].GetLevelData(0);
        Assert.NotEqual(common.Module<EnemyGraphicsModule>().Body!.Get<Model>()!.Material, body.Material);
        Assert.InRange(special.Module<AttributesModule>().Hits.MaxValue, row.HealthMin * health - 0.01f, row.HealthMax * health + 0.01f);
        // The difficulty itself accounts for as many highlighted bonuses as its number, but no
        // more than three; what is left over must match the shown column.
        Assert.Equal(shown, special.Module<BonusesModule>().HighlightedBonuses.Count - Math.Min((int)difficulty, 3));
    }

    /// <summary>
    /// Measures damage per second against a target that neither acts nor dies, and allows a quarter
    /// either way from the reckoned figure, since hits and critical hits vary.
    /// </summary>
    [Theory]
    [InlineData(1, GameDifficulty.Easy)]
    [InlineData(4, GameDifficulty.Easy)]
    [InlineData(6, GameDifficulty.Easy)]
    [InlineData(4, GameDifficulty.Medium)]
    [InlineData(4, GameDifficulty.Hard)]
    [InlineData(6, GameDifficulty.Nightmare1)]
    public void Heroes_strike_as_hard_as_the_balance_reckons(int dungeon, GameDifficulty difficulty)
    {
        // Abilities is a factor put on the measured damage, Watched is the time in seconds, and
        // Endless is more health than the hero can take away in that time.
        const float Abilities = 1.12f, Watched = 20, Endless = 1e6f;
        var reckoned = Reckon(dungeon, difficulty);
        var hero = MakeHero(1, Data.Heroes[1].Skins[0], reckoned.Hero, reckoned.Weapon, (ItemRarity)reckoned.Rarity);
        // The bonus grows with the account level and stops at 0.8, which 0.009 a level reaches at
        // level 89.
        hero.Grant(BonusType.DamagePercent, Math.Min(0.009f * reckoned.Account, 0.8f));
        hero.Grant(BonusType.CriticalHitChance, 0.003f * reckoned.Account);
        var target = MakeCreature(102, new Vector3(0, 0, 5), GameDifficulty.Easy);
        target.Module<EnemyBehaviourTreeModule>().Current = null;
        var health = target.Module<AttributesModule>().Hits;
        // The maximum goes up before the value, because a value is cut to the maximum that holds
        // when it is written.
        health.MaxValue = Endless;
        health.Value = Endless;
        // Waits for the first wound and then fills the health again, so the time before the hero's
        // first hit does not lower the average.
        _host.Until(() => health.Value < Endless);
        health.Value = Endless;
        // 20 seconds at 0.02 a step make 1000 steps.
        _host.Step((int)(Watched / 0.02f));
        Assert.InRange((Endless - health.Value) / Watched * Abilities, reckoned.DamagePerSecond * 0.75f, reckoned.DamagePerSecond * 1.25f);
    }

    /// <summary>The blows of a common creature in the middle of the dungeon, and of its boss, who finds half of the armour gone.</summary>
    [Theory]
    [InlineData(1, GameDifficulty.Easy)]
    [InlineData(4, GameDifficulty.Easy)]
    [InlineData(3, GameDifficulty.Medium)]
    [InlineData(4, GameDifficulty.Hard)]
    [InlineData(6, GameDifficulty.Nightmare1)]
    public void Heroes_stand_as_many_blows_as_the_balance_reckons(int dungeon, GameDifficulty difficulty)
    {
        var reckoned = Reckon(dungeon, difficulty);

        // of all that they wear only the armour: the rest is in the bonus to health
        Workflow.Instance.DIContainer.Set(new EquipService(
            [
                (EquipLayer.Armor, new EquipItem(Data.EquipItems[Coat], reckoned.Dress[0], ItemRarity.Common)),
                (EquipLayer.Helmet, new EquipItem(Data.EquipItems[Cap], reckoned.Dress[1], ItemRarity.Common)),
                (EquipLayer.Boots, new EquipItem(Data.EquipItems[Boots], reckoned.Dress[2], ItemRarity.Common)),
            ],
            null!));
        var levels = Data.Dungeons[dungeon].Difficulties![(int)difficulty];
        // Made after the equipment service is set, so the three pieces of armour are in the
        // container when the factory runs.
        var hero = MakeHero(1, Data.Heroes[1].Skins[0], reckoned.Hero);
        hero.Grant(BonusType.HealthPercent, Math.Min(0.005f * reckoned.Account, 0.4f), run: true);
        // Count strikes hundreds of times without a step of the host in between, so no pause after
        // a blow may shield the hero.
        hero.Module<GraceModule>().LetAllThrough();
        var (health, armour) = (hero.Module<AttributesModule>().Hits, hero.Module<ArmorModule>().Hits);
        // The boss is the first entry of the pack numbered 40 plus the dungeon, so dungeon 4 looks
        // in pack 44.
        var boss = Data.CreaturePacks[40 + dungeon].Entries[0].Creature.ID;
        Assert.InRange(Count(102, (levels.LevelMin + levels.LevelMax) / 2, 1), reckoned.Hits * 0.75f, reckoned.Hits * 1.25f);
        Assert.InRange(Count(boss, levels.LevelMax, 0.5f), reckoned.BossHits * 0.75f, reckoned.BossHits * 1.25f);

        // Divides health and the remaining share of armour by the average loss per blow. With 100
        // health, 40 armour, half of it left and 12 lost per blow, that is (100 + 20) / 12 = 10
        // blows. Dodged blows count as zero in the average, as the hero gains from them in a real
        // fight too.
        float Count(int id, int creatureLevel, float armourLeft)
        {
            const int Struck = 400; // some he dodges
            var whole = health.MaxValue;
            health.MaxValue = 1e6f; // nobody falls to one blow and is spared the next
            var weapon = MakeCreature(id, new Vector3(0, 0, 20), GameDifficulty.Easy, level: creatureLevel).Module<MeleeWeaponCombatModule>();
            var taken = 0f;
            // Each round starts with full health and no armour, so the whole blow shows in the
            // health and no round depends on the one before.
            for (var i = 0; i < Struck; i++)
            {
                (health.Value, armour.Value) = (health.MaxValue, 0);
                weapon.TryHit(weapon, hero);
                taken += health.MaxValue - health.Value;
            }

            // Put back because the second call reads the maximum again as the hero's true health.
            health.MaxValue = whole;
            return (whole + armour.MaxValue * armourLeft) / (taken / Struck);
        }
    }

    /// <summary>
    /// The far creature stands about 3.9 from the near one. Once it is wounded, the shots still in
    /// flight 20 steps later must be at height 1, so a ricochet may neither sink nor climb.
    /// </summary>
    [Fact]
    public void Ricochets_fly_on_as_high_as_the_shot()
    {
        var hero = MakeHero(1, Data.Heroes[1].Skins[0]);
        hero.Grant(BonusType.Ricochet, 3, run: true);
        var (near, far) = (MakeCreature(102, new Vector3(0, 0, 4)), MakeCreature(102, new Vector3(3, 0, 6.5f)));
        // Both stand still, so the distance between them stays as it was set.
        near.Module<EnemyBehaviourTreeModule>().Current = far.Module<EnemyBehaviourTreeModule>().Current = null;
        var whole = far.Health();
        _host.Until(() => far.Health() < whole, limit: 5);
        _host.Step(20);
        Assert.All(World.All<BaseProjectile>(), shot => Assert.Equal(1, shot.Object.Position.Y, 0.01f));
    }

    private static void Register(DIContainer scene)
    {
        scene.Set(Data);
        scene.Set(new AdventureService(null, new RandomizeService([])));
        scene.Set(BonusTable.Bonuses);
    }

    /// <summary>
    /// Plays the whole reckoning on each call. Single throws if the dungeon and difficulty have no
    /// first entry or more than one, so a case must name a pair that the reckoning reaches.
    /// </summary>
    private static Reckoning.First Reckon(int dungeon, GameDifficulty difficulty) =>
        Reckoning.Play(Data).Firsts.Single(first => first.Dungeon == dungeon && first.Difficulty == difficulty);

    /// <summary>
    /// Puts the hero at the origin with both weapons at the same level and rarity. The hero is
    /// handed over through the callback, which has to have run by the time CreateAsync returns;
    /// otherwise null comes back.
    /// </summary>
    private static PlayerCharacter MakeHero(int id, HeroSkinData skin, int level = 0, int weaponLevel = 0, ItemRarity rarity = ItemRarity.Common)
    {
        PlayerCharacter hero = null!;
        var weapons = new Dictionary<EquipLayer, EquipItem>
        {
            [EquipLayer.MeleeWeapon] = new(Data.EquipItems[Sword], weaponLevel, rarity),
            [EquipLayer.RangedWeapon] = new(Data.EquipItems[Staff], weaponLevel, rarity),
        };
        Workflow.Instance.DIContainer.Get<HeroFactory>()!.CreateAsync(
            Data.Heroes[id], skin, level, weapons, Vector3.Zero, Quaternion.Identity, made => hero = made);
        return hero;
    }

    /// <summary>
    /// Turned by 180 degrees, a creature placed at positive z looks towards the hero at the origin.
    /// The difficulty is Hard unless a test says otherwise, so tests that compare with figures for
    /// Easy must pass it. As with the hero, the callback must have run before the return.
    /// </summary>
    private static EnemyCharacter MakeCreature(
        int id, Vector3 position, GameDifficulty difficulty = GameDifficulty.Hard, CreatureQuality quality = CreatureQuality.Common, int level = 0)
    {
        EnemyCharacter creature = null!;
        Workflow.Instance.DIContainer.Get<CreatureFactory>()!.CreateAsync(
            Data.Creatures[id], level, difficulty, 1, position, Turn.ByYaw(180), made => creature = made, quality);
        return creature;
    }
}
