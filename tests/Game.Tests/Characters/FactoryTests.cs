/*
 * Drives the creature and hero factories inside a test arena and reads the results off the modules
 * of whatever they make. Make and MakeHero each build a fresh factory from templates composed by
 * Fighter, call CreateAsync and return the character that its callback hands over. Neither waits,
 * so both depend on the callback having run before CreateAsync returns. Creatures share the level
 * row, and expected health, coins, bonuses and damage all follow from the numbers set here.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Game.Tests.Characters;

public sealed class FactoryTests : IDisposable
{
    /// <summary>
    /// Enumerable.Repeat puts the same BonusModStorage object into all eight places, and the list
    /// is static, so a change to one entry would show in every place and in every creature that
    /// Creature builds. Treat it as read-only.
    /// </summary>
    private static readonly List<BonusModStorage> NoBonuses = [.. Enumerable.Repeat(new BonusModStorage(), 8)];

    private readonly Arena _arena = new();
    /// <summary>
    /// Field initializers run from top to bottom, so the arena exists before this object is added
    /// to the world. Keep that order when adding fields.
    /// </summary>
    private readonly Component _host = World.Add(new SceneObject { Components = { new Floater() } }).Get<Floater>()!;
    /// <summary>
    /// Health and coins are ranges, which leaves something for the seed to decide. Two bonus types
    /// are filled in because the hardest difficulty is expected to highlight two of them.
    /// </summary>
    private readonly CreatureLevelData _row = new()
    {
        HealthMin = 50,
        HealthMax = 150,
        CoinsMin = 5,
        CoinsMax = 9,
        BonusType1 = BonusType.AttackSpeed,
        BonusValue1 = 0.15f,
        BonusType2 = BonusType.DamagePercent,
        BonusValue2 = 0.2f,
    };

    public void Dispose() => _arena.Dispose();

    /// <summary>
    /// Two creatures from seed 7 must agree in all four traits, while the one from seed 8 has to
    /// differ in at least one of them, since the tuples are compared as a whole.
    /// </summary>
    [Fact]
    public void The_same_seed_makes_the_same_creature()
    {
        var (first, second, other) = (Make(seed: 7), Make(seed: 7), Make(seed: 8));
        Assert.Equal(Traits(first), Traits(second));
        Assert.NotEqual(Traits(first), Traits(other));

        // Indexing the first highlighted bonus works because Make defaults to Medium, which
        // highlights one. On Easy the list is empty and this would throw.
        static (float, int, int, BonusType) Traits(EnemyCharacter creature) => (
            creature.Module<AttributesModule>().Hits.MaxValue, creature.Module<LootModule>().Coins, creature.Module<BreakupCreatureModule>().Seed,
            creature.Module<BonusesModule>().HighlightedBonuses[0]);
    }

    /// <summary>
    /// The expected count climbs from 0 to 2, and 2 is also the number of bonuses in the level row,
    /// so Hard highlights both. A fourth step would need a richer row.
    /// </summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0)]
    [InlineData(GameDifficulty.Medium, 1)]
    [InlineData(GameDifficulty.Hard, 2)]
    public void Harder_runs_grant_creatures_more_of_their_bonuses(GameDifficulty difficulty, int count) =>
        Assert.Equal(count, Make(difficulty: difficulty).Module<BonusesModule>().HighlightedBonuses.Count);

    [Theory]
    [InlineData(false, false, false, CreatureQuality.Minion)]
    [InlineData(true, false, true, CreatureQuality.Boss)]
    [InlineData(true, true, false, CreatureQuality.Boss)]
    public void A_boss_stays_one_and_leaves_a_chest_unless_told_otherwise(bool boss, bool ignoreChest, bool chest, CreatureQuality quality)
    {
        // Minion quality is requested in each case, so a result of Boss proves that the creature's
        // data outranks the argument. Only the boss whose chest is not ignored gets a loot
        // decorator, and bosses have ApplyBonuses switched off.
        var creature = Make(new CreatureData { Boss = boss }, quality: CreatureQuality.Minion, ignoreLootDecorator: ignoreChest);
        Assert.Equal((quality, !boss, chest),
            (creature.Quality, creature.Module<MinionModule>().ApplyBonuses, creature.Module<LootModule>().LootDecorator is not null));
    }

    /// <summary>
    /// With the same ID the Flying flag decides between the first two templates, while the third
    /// row gets its own template through the ID alone. The expected names are those that Factory
    /// passes, so renaming a template there breaks a row here.
    /// </summary>
    [Theory]
    [InlineData(999999, false, "walking")]
    [InlineData(999999, true, "flying")]
    [InlineData(1000002, false, "special")]
    public void Each_kind_has_its_template(int id, bool flying, string template) =>
        Assert.Equal(template, Factory().GetTemplate(new CreatureData { ID = id, Flying = flying }).Name);

    /// <summary>
    /// The hero level brings 5 damage and the blade 10, which makes 15 for a Common one. Legendary
    /// raises the sum by 4 to 19, whereas an Artifact blade stays at the plain 15.
    /// </summary>
    [Theory]
    [InlineData(ItemRarity.Common, 15)]
    [InlineData(ItemRarity.Legendary, 19)]
    [InlineData(ItemRarity.Artifact, 15)]
    public void A_rarer_blade_adds_more_to_the_heros_own_strength(ItemRarity rarity, float damage)
    {
        var blade = new EquipItemData { WeaponType = WeaponType.Axe };
        var level = new EquipItemLevelData { Damage = 10, AttackTime = 0.4f };
        // Both levels are the same object, so the result cannot depend on which of them the item
        // picks.
        blade.SetLevelsData([level, level]);
        var weapon = MakeHero(null, new() { [EquipLayer.MeleeWeapon] = new EquipItem(blade, 0, rarity) }).Module<MeleeWeaponCombatModule>();
        Assert.Equal((damage, 0.4f, WeaponType.Axe), (weapon.DamageMax, weapon.AttackTime, weapon.WeaponType));
    }

    /// <summary>
    /// A saved health of -1 stands for nothing saved, and the hero starts with the full 100 of his
    /// level. Zero is a real value, though: it brings him back dead and not refreshed.
    /// </summary>
    [Theory]
    [InlineData(-1, 100, true)]
    [InlineData(40, 40, true)]
    [InlineData(0, 0, false)]
    public void A_continued_run_brings_the_heros_health_back(float saved, float health, bool alive)
    {
        var hero = MakeHero(new AdventureData { Health = saved });
        Assert.Equal((health, alive), (hero.Health(), hero.IsAlive));
    }

    [Fact]
    public void Every_wound_counts_against_an_unhurt_run_but_only_a_boss_keeps_them()
    {
        var (run, lost) = (new AdventureData { Health = 100 }, 0);
        // The change arrives as a negative number when health is lost, so subtracting it turns
        // lost into a positive sum.
        HeroFactory.AnalyticsOnPlayerHPChanged += change => lost -= change;
        var hero = MakeHero(run);
        hero.Strike(10);
        // A blow of zero must not count: three strikes give two hits and 10 + 5 = 15 lost health.
        hero.Strike(0);
        hero.Strike(5);
        // The run still says 100 although the hero is down to 85, because no hurt boss is recorded
        // in its wave yet.
        Assert.Equal((2, 15, 100), (run.CountOfHits, lost, run.Health));

        // With a half-hurt boss in the wave ID, the next wound also writes the health into the
        // run: 100 - 10 - 5 - 20 = 65.
        run.WaveID = HurtBoss.ToWave(0.5f);
        hero.Strike(20);
        Assert.Equal((3, 35, 65), (run.CountOfHits, lost, run.Health));
    }

    [Fact]
    public void A_template_without_a_fighter_makes_nobody()
    {
        // The expected error has to be announced before the factory is called, since the bare
        // object of this template makes it report one. The callback fails the test if a character
        // is handed over after all.
        _arena.ExpectError("Wrong prefab");
        new CreatureFactory(_host, [new Template("Empty", () => new SceneObject())], new SceneObjectList(), null).CreateAsync(
            new CreatureData { Levels = [_row] }, 0, GameDifficulty.Easy, 1, Vector3.Zero, Quaternion.Identity, _ => Assert.Fail("There is nobody"));
    }

    private EnemyCharacter Make(
        CreatureData? data = null, int seed = 1, GameDifficulty difficulty = GameDifficulty.Medium, CreatureQuality quality = CreatureQuality.Common,
        bool ignoreLootDecorator = false)
    {
        // Levels is overwritten even on data that the caller supplies, so a test cannot bring its
        // own row through this helper. Level index 0 then always finds the shared one.
        data ??= new CreatureData();
        data.Levels = [_row];
        // Stays null until the callback runs. If creation fails or comes later, the caller
        // receives null despite the declared type.
        EnemyCharacter made = null!;
        Factory().CreateAsync(
            data, 0, difficulty, seed, Vector3.Zero, Quaternion.Identity, creature => made = creature, quality, ignoreLootDecorator: ignoreLootDecorator);
        return made;
    }

    private CreatureFactory Factory() => new(_host, [Creature("walking"), Creature("flying"), Creature("special")], new SceneObjectList(), null);

    /// <summary>
    /// Builds a hero at level 0 with 100 health and 5 melee damage of his own. A null run goes to
    /// the adventure service as it is, while missing equipment becomes an empty dictionary.
    /// </summary>
    private PlayerCharacter MakeHero(AdventureData? run, Dictionary<EquipLayer, EquipItem>? equipment = null)
    {
        var level = new HeroLevelData { Health = 100, MeleeDamage = 5, RangedAttackRange = 8 };
        var hero = new HeroData { Levels = [level, level] };
        var factory = new HeroFactory(
            _host, [Fighter("hero", () => [
                new PlayerCharacter(), new BonusesModule(), new AttributesModule(), new ArmorModule(), new HitableModule(), new MeleeWeaponCombatModule(),
                new PlayerRangedWeaponCombatModule(), new PlayerChargeRangedWeaponCombatModule(),
            ])],
            new SceneObjectList(), new AdventureService(run, new RandomizeService([])), new ItemGraphicsFactory(_host, new SceneObjectList()));
        PlayerCharacter made = null!;
        factory.CreateAsync(hero, new HeroSkinData(), 0, equipment ?? [], Vector3.Zero, Quaternion.Identity, character => made = character);
        return made;
    }

    /// <summary>
    /// Gives each creature template the modules that the tests read back. Both bonus lists of the
    /// minion module point to the shared NoBonuses.
    /// </summary>
    private static Template Creature(string name) => Fighter(name, () => [
        new EnemyCharacter(), new BonusesModule(), new AttributesModule(), new ArmorModule(), new RangedWeaponCombatModule(), new LootModule(),
        new BreakupCreatureModule(), new MinionModule { _difficultyGuaranteedBonusesMods = NoBonuses, _difficultyRandomBonusesMods = NoBonuses },
    ]);

    /// <summary>
    /// parts is a function and not a ready list so that every object built from the template gets
    /// components of its own. Passing instances would make two creatures share their modules.
    /// </summary>
    private static Template Fighter(string name, Func<IEnumerable<Component>> parts) => new(name, () => new SceneObject
    {
        Components = { new ModulesController(), parts(), new CharacterCapsule(), new GroundAgent() },
    });

    private sealed class Floater : Component;
}
