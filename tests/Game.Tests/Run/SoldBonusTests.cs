/*
 * Proves in a running game that the kinds of bonus named in the sheets, those for the town aside,
 * raise some number. Proofs ties a kind to a Proof: what to read, in which outing, at what
 * strength, with which companion bonuses and worn piece. Measure enters a fresh BonusTrial for a
 * proof, hands over the bonus on entry or once inside, and returns the number. The main theory
 * compares that with a baseline, kept in Plain and shared by equal proofs. Other tests rob worn
 * pieces of a bonus, look for kinds that no sheet sells, and check that a measurement repeats
 * itself.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Sheets;
using Quendal.UI;
using static Playing.Creatures;
using static Quendal.Abilities.BonusType;

namespace Game.Tests.Run;

/// <summary>
/// Whatever a talent, perk, item, set, booster or power-up promises is measured in a real run, once without it and once with it. A row that sells a
/// new kind of bonus fails here until that kind has a proof.
/// </summary>
public sealed class SoldBonusTests
{
    /// <summary>
    /// Delver is passed as the hero of an outing, PeelKnives and Hatchets as the piece worn,
    /// NearWorkings and LongNight as the first argument of an Outing.
    /// </summary>
    private const int Delver = 2, PeelKnives = 1001007, Hatchets = 1001008, NearWorkings = 3, LongNight = 1001;

    /// <summary>Loot packs of the common kind; those of the rare and the epic one follow, for chests after ten others.</summary>
    private const int CommonChest = 200, CommonOre = 300, CommonWood = 310;

    /// <summary>
    /// Kinds from these sheets are handed over as the run is entered, those from RunSheets once it
    /// is under way. A kind sold in both groups is therefore tested twice, once each way.
    /// </summary>
    private static readonly string[] LastingSheets = ["Talents", "PlayerPerks", "WeaponLevel", "ArmorLevel", "AccessoryLevel", "ItemSetBonus"];
    private static readonly string[] RunSheets = ["AltarPowerUps", "Boosters", "AdventureBoosters"];

    /// <summary>The workshop and the magic chest have tests of their own.</summary>
    private static readonly BonusType[] InTown =
    [
        Engineering, Blacksmithing, Alchemy, Cooking, MagicChestTier, MagicChest_CoinsByLevel, MagicChest_XPByLevel, MagicChest_Gems,
        MagicChest_RandomInsigniaByLevel, MagicChest_HeroSoulShardByLevel, MagicChest_RandomCraftMaterial, MagicChest_RandomHeroCard,
    ];

    /// <summary>
    /// These shared proofs have to stand above Proofs, because static fields are set in the order
    /// of the text: below it, they would still be null when the dictionary is filled.
    /// </summary>
    private static readonly Proof Damage = new(trial => trial.Damage()), Shield = new(trial => trial.After(2, Layer<HolyShieldModule>));
    /// <summary>
    /// Armour reads what the layer holds at the moment, MostHealth the upper limit, which shows a
    /// bonus to health even if the hero is not at full strength.
    /// </summary>
    private static readonly Proof Armour = new(_ => Layer<ArmorModule>()), MostHealth = new(_ => Hero.Module<AttributesModule>().Hits.MaxValue);
    /// <summary>
    /// Both return the health that is left, so a bonus that softens blows raises the number as the
    /// comparison demands.
    /// </summary>
    private static readonly Proof AgainstBlades = new(trial => trial.HealthAfter(Picker)), AgainstShots = new(trial => trial.HealthAfter(Lampmoth));
    private static readonly Proof Walk = new(trial => trial.Walked());
    /// <summary>
    /// Finds names no product, unlike the drop value proofs below, which ask Haul for one ProductID
    /// each.
    /// </summary>
    private static readonly Proof Finds = new(trial => trial.Haul()), Whirl = new(trial => trial.DamageBehindAfterCharge());
    /// <summary>
    /// The count does not ask which power-up is active, so one proof and one baseline serve nearly
    /// all the Powerup_ kinds; the living flame has its own because it needs another hero.
    /// </summary>
    private static readonly Proof PowerUps = new(_ => Session.Get<PowerUpModule>().ActivePowerUps.Count) { IsAlone = false };
    private static readonly Proof Rerolls = new(trial => trial.Rerolls()) { IsAlone = false };

    /// <summary>
    /// Each measure has to grow when its bonus acts. Where a bonus makes something smaller, the
    /// measure is negated: a target pulled from 6 metres to 2 turns -6 into -2, which counts as
    /// more. Yes-or-no effects become 1 and 0. Value is raised where a strength of 1 is not used,
    /// as with 1000 for MagicFind, and With names the bonuses that both runs receive, so that the
    /// difference comes from the tested one alone.
    /// </summary>
    private static readonly Dictionary<BonusType, Proof> Proofs = new()
    {
        [DamagePercent] = Damage,
        [DamageIncrement] = Damage,
        [StaffDamagePercent] = Damage,
        [AttackSpeed] = Damage,
        [AxeAttackSpeed] = Damage with { Worn = Hatchets },
        [RangedAttackRadius] = new(trial => trial.DamageFarAway()) { Value = 10 },
        [CriticalHitChance] = Damage,
        [CriticalHitDamage] = Damage.With(CriticalHitChance),
        [Headshot] = Damage,
        [PowerupsCountToHeadshot] = Damage,
        [BerserkerRage] = Damage,
        [DragonHelmetAbilityCast] = Damage,
        [FrontProjectilesCount] = Damage,
        [BurstProjectiles] = Damage,
        [VenomFangs] = Damage,
        [ArmorIgnore] = new(trial => trial.Damage(armour: 1e5f)),
        [DamagePercentBasedOnCurrentSkullsCount] = new(trial => trial.WithSkulls().Damage()),
        [DamagePercentAfterRevive] = new(trial => trial.DamageAfterRevive()),
        [BackProjectile] = new(trial => trial.DamageBeside(180)),
        [SideProjectiles] = new(trial => trial.DamageBeside(80)),
        [DiagonalProjectiles] = new(trial => trial.DamageBeside(38)),
        [ProjectileTargets] = new(trial => trial.DamageBeside(0, 4)),
        [Ricochet] = new(trial => trial.DamageBeside(30, 3.5f)),
        [Bounce] = new(trial => trial.Flight()),

        [AttackBoostFire] = Damage.With(LivingFlame),
        [AttackBoostFreeze] = Damage.With(FrostBurn),
        [AttackBoostLightning] = Damage.With(LightningStrike),
        [AttackBoostPoison] = Damage.With(VenomFangs),
        [AttackBoostHoly] = Damage.With(HolyCondemn),
        [AttackBoostDark] = Damage.With(DarkGrasp),
        [OrbsFire] = Damage,
        [OrbsFrost] = Damage,
        [OrbsLightning] = Damage,
        [OrbsSpeed] = Damage.With(OrbsFrost),
        [OrbsDamagePercent] = Damage.With(OrbsFrost),
        [MeteorFire] = Damage,
        [MeteorFrost] = Damage,
        [MeteorLightning] = Damage,
        [MeteorFireOverride] = Damage.With(MeteorFrost) with { Outing = new(2, Hero: Delver) },
        [MeteorAllCollected] = Damage.With(MeteorFrost, MeteorLightning),
        [MeteorFollowTarget] = new Proof(trial => trial.DamageToWhoStepsAsideFromMeteors()).With(MeteorFrost),
        [LightningStrike] = new(trial => trial.CratesStruck()) { Value = 30, IsAlone = false },

        [ChargingSpeed] = new(trial => trial.Charge()),
        [LivingFlame] = new(trial => trial.ChargedBeside()) { Value = 2, Outing = new(2, Hero: Delver) },
        [FrostBurn] = new(trial => trial.Charged(target => target.Module<MovementModule>().CanMove() ? 0 : 1)),
        [DarkGrasp] = new(trial => trial.Charged(_ => -Hero.Health())),
        [DarkGraspDurationIncrement] = new Proof(trial => trial.Charged(BonusTrial.Lost, after: 3.9f)).With(DarkGrasp),
        [HolyCondemn] = new(trial => trial.Charged(_ => Layer<HolyShieldModule>())),
        [DisplacementCharge] = new(trial => trial.Charged(_ => trial.Moved())),
        [GraplingHookCharge] = new(trial => trial.Charged(target => -Vector3.Distance(target.Object.Position, Hero.Object.Position))),
        [Whirldwind] = Whirl,
        [WhirlwindAddsRangedDamage] = Whirl.With(Whirldwind),

        [HealthPercent] = MostHealth,
        [HealthIncrement] = MostHealth,
        [ArmorIncrement] = Armour,
        [ArmorPercent] = Armour.With(ArmorIncrement),
        [HolyShieldOnStart] = Shield,
        [HolyShieldPercent] = new Proof(_ => Hero.Module<HolyShieldModule>().Hits.MaxValue).With(HolyShieldOnStart),
        [HolyShieldSlowAttenuation] = Shield.With(HolyShieldOnStart),
        [Dodge] = AgainstShots,
        [DamageReduction] = AgainstBlades,
        [StandingDamageReduction] = AgainstBlades,
        [MeleeDamageReduction] = AgainstBlades,
        [DamageReductionBasedOnHealthMissing] = AgainstBlades,
        [DamageReductionPerSkullsCount] = new(trial => trial.WithSkulls().HealthAfter(Picker)),
        [RangedDamageReductionInWhirlwind] = new Proof(trial => trial.HealthInWhirlwind(Lampmoth)).With(Whirldwind),
        [RangedDamageReduction] = AgainstShots,
        [DamageReductionPhysical] = AgainstBlades,
        [DamageReductionFreeze] = new(trial => trial.HealthAfter(Draught, distance: 2.5f)), // farther away its winding shots would miss
        [DamageReductionLightning] = new(trial => trial.HealthAfter(Glint)),
        [DamageReductionFire] = new(trial => trial.HealthAfter(Fusekeeper)),
        [DamageReductionPoison] = new(trial => trial.HealthAfter(SporeJar)),
        [DamageReductionDark] = new(trial => trial.HealthAfter(Mirror)),
        [CorruptedDamageReduction] = new(trial => trial.Endure(Cantor, _ => -Hero.CurseModule!.Corruption.Value)),
        [CurseBonus] = new(trial => trial.DosesToCurse()) { Value = 25, IsAlone = false },
        [DamageReflect] = new(trial => trial.Endure(Picker, BonusTrial.Lost)),
        [MovementSpeed] = Walk,
        [SpeedBoostAfterEnemyKilled] = new(trial => trial.WalkedAfterKill()),
        [DaggerMovementSpeed] = Walk with { Worn = PeelKnives },

        [Lifesteal] = new(trial => trial.HealthAfterKill(3)),
        [LifestealOnMeleeKill] = new(trial => trial.HealthAfterKill(1.2f)),
        [Heal] = new(trial => trial.AfterPotion(0.1f, 1, Hero.Health)),
        [HealPotion] = new(trial => trial.AfterPotion(0.1f, 1, Hero.Health)),
        [HealOnLevelUp] = new(_ => BonusTrial.HealthAfterLevelUp()) { Outing = new(LongNight), IsAlone = false },
        [HealPotionToHolyShield] = new Proof(trial => trial.AfterPotion(1, 1, Layer<HolyShieldModule>)).With(HolyCondemn),
        [CollectItemRadiusIncrement] = new(trial => trial.AfterPotion(0.1f, 2.6f, Hero.Health)) { IsAlone = false },
        [HealPotionDropChanceFromDestructibles] = new(trial => trial.InCrates<HealingPotionMapObject>()) { IsAlone = false },
        [SecondLife] = new(trial => trial.AfterDeath(() => Hero.IsAlive)),
        [ExtraReviveForSkulls] = new(trial => trial.AfterDeath(() => World.First<GameDeathController>()!.ExtraRevivePrice.Value.PriceAsStack!.Count < 150))
        {
            // The question is whether the revive costs less than 150, so the bonus is negative to
            // bring the price down. The proof holds if the answer is no without it and yes with
            // it.
            Value = -1,
        },

        [CoinDropProbability] = new(trial => trial.InCrates<CoinsMapObject>()) { Value = 9, IsAlone = false },
        [CoinDropValue] = new(trial => trial.Haul(ProductID.Coins)),
        [SkullDropValue] = new(trial => trial.Haul(ProductID.Skull)),
        [GainExp] = new(trial => trial.Haul(ProductID.XPDungeon)),
        [ExpPerKill] = new(trial => trial.Haul(ProductID.XPDungeon)),
        [UpgHeroDropValue] = new(trial => trial.Haul(ProductID.HeroSoulShard)),
        [InsigniaDropValue] = new(trial => trial.BossInsignia()),
        [MagicFind] = Finds with { Value = 1000 },
        [SkinningChance] = Finds,
        [Skinning] = Finds.With(SkinningChance),
        [SkinningExtraPackChance] = Finds.With(SkinningChance),
        [SurvivorXPValue] = new(trial => trial.SurvivorExperience()) { Outing = new(LongNight, Room: Outing.Arena), IsAlone = false },
        [Minning] = new(trial => trial.Gathered()) { Outing = new(3), IsAlone = false },
        [Lumberjacking] = new(trial => trial.Gathered()) { IsAlone = false },
        [ChestSpawnChancePercent] = Chests(CommonChest),
        [CommonChestSpawnChanceLerpBase] = Chests(CommonChest),
        [RareChestSpawnChanceLerpBase] = Chests(CommonChest + 10),
        [EpicChestSpawnChanceLerpBase] = Chests(CommonChest + 20),
        [OreSpawnChancePercent] = Ore(CommonOre),
        [CommonOreSpawnChanceLerpBase] = Ore(CommonOre),
        [RareOreSpawnChanceLerpBase] = Ore(CommonOre + 1),
        [EpicOreSpawnChanceLerpBase] = Ore(CommonOre + 2),
        [WoodSpawnChancePercent] = Wood(CommonWood),
        [CommonWoodSpawnChanceLerpBase] = Wood(CommonWood),
        [RareWoodSpawnChanceLerpBase] = Wood(CommonWood + 1),
        [EpicWoodSpawnChaceLerpBase] = Wood(CommonWood + 2),
        [ConvertSkullsToCoins] = new(trial => trial.CoinsBroughtHome()) { IsAlone = false },

        [AltarResetCountIncrement] = Rerolls,
        [SurvivorAltarResetCountIncrement] = Rerolls with { Outing = new(LongNight) },
        [PowerUpOnStart] = new(trial => trial.After(2, () => Session.Get<WindowManager>().IsFocusedWindow(Windows.PowerUpSelection) ? 1 : 0))
        {
            // This replaces the default outing and with it the fixed piece of ground. The measure
            // is 1 if the window for choosing a power-up has the focus and 0 if not, so just 0
            // without and 1 with the bonus can pass.
            Outing = new(2),
            IsAlone = false,
        },
        [DrawLivingFlame] = Offers(DrawLivingFlame),
        [DrawVenomFangs] = Offers(DrawVenomFangs),
        [DrawMeteorFire] = Offers(DrawMeteorFire),
        [DrawFrostBurn] = Offers(DrawFrostBurn),
        [DrawOrbs] = Offers(DrawOrbs),
        [DrawMeteors] = Offers(DrawMeteors),
        [DrawFireOrbs] = Offers(DrawFireOrbs),
        [DrawCriticalHit] = Offers(DrawCriticalHit),
        [DrawBerserkerRage] = Offers(DrawBerserkerRage),
        [DrawHealingBandage] = Offers(DrawHealingBandage),
        [DrawCriticalDamage] = Offers(DrawCriticalDamage),
        [DrawMeteorLightning] = Offers(DrawMeteorLightning),
        [Powerup_LivingFlame] = PowerUps with { Outing = new(2, Hero: Delver) },
        [Powerup_LightningStrikes] = PowerUps,
        [Powerup_MeteorFire] = PowerUps,
        [Powerup_MeteorLightning] = PowerUps,
        [Powerup_OrbsFire] = PowerUps,
        [Powerup_HealingOil] = PowerUps,
        [Powerup_HolyCondemn] = PowerUps,
        [Powerup_DarkGrasp] = PowerUps,
        [Powerup_CriticalDamage] = PowerUps,
        [Powerup_Headshot] = PowerUps,
        [Powerup_CriticalHit] = PowerUps,
        [Powerup_BerserkerRage] = PowerUps,
        [Powerup_HealingBandage] = PowerUps,
        [Powerup_DrawMeteorFire] = PowerUps,
    };

    /// <summary>What each proof measures without its bonus.</summary>
    private static readonly Dictionary<Proof, float> Plain = [];

    /// <summary>Each kind once for the sheets that sell it for good, and once for those that sell it for a run.</summary>
    public static IEnumerable<object[]> Sold =>
        Kinds(LastingSheets).Select(object[] (kind) => [kind, true]).Concat(Kinds(RunSheets).Select(object[] (kind) => [kind, false]));

    /// <summary>
    /// Looked up at each use, since the proofs are built once for the class while each measurement
    /// enters a run of its own. A hero kept in a field would belong to an earlier run.
    /// </summary>
    private static PlayerCharacter Hero => Session.Get<PlayerCharacter>();

    /// <summary>
    /// Runs once for each pair that Sold yields. The kind is measured with the bonus and held
    /// against the baseline of its proof; the flag decides by which road the bonus reaches the
    /// hero.
    /// </summary>
    [Theory]
    [MemberData(nameof(Sold))]
    public void A_bonus_that_a_row_sells_acts_in_a_real_run(BonusType kind, bool isLasting)
    {
        // This comes first so that a kind without an entry fails with its name and a hint where to
        // add the proof, before any run is started.
        Assert.True(Proofs.TryGetValue(kind, out var proof), $"A row sells {kind}, and {nameof(Proofs)} has nothing that shows it act");
        // The strength comes from the proof and not from the row, so this shows that a kind acts,
        // not that the amounts in the sheets are well chosen.
        var bonus = new BonusData(kind, proof.Value);
        // Records are equal when their members are, so every kind that uses Damage as it stands
        // shares one baseline run. An array is compared by reference, which gives each call of
        // With a baseline of its own. Sharing relies on a measurement giving the same number each
        // time.
        if (!Plain.TryGetValue(proof, out var plain))
            Plain[proof] = plain = Measure(proof);

        // Exactly one of the two arguments is given; the other stays null and Measure passes over
        // it.
        var measured = isLasting ? Measure(proof, lasting: bonus) : Measure(proof, gained: bonus);

        // Equal numbers fail too: a bonus that changes nothing must not pass.
        Assert.True(measured > plain, $"{measured} with it, {plain} without");
    }

    /// <summary>The hero wears the piece both times; once its last bonus is taken from it.</summary>
    [Theory]
    [InlineData(1003011, DamagePercentBasedOnCurrentSkullsCount)]
    [InlineData(1004011, SpeedBoostAfterEnemyKilled)]
    [InlineData(1002012, RangedDamageReductionInWhirlwind)]
    [InlineData(1003012, DamageReductionPerSkullsCount)]
    [InlineData(1001017, RangedAttackRadius)]
    public void What_a_rare_piece_promises_acts_when_it_is_worn(int piece, BonusType kind)
    {
        // The copy keeps the outing and the needs of the proof, so the reduction in a whirlwind
        // still gets its Whirldwind. Value plays no part here, because no bonus is handed over:
        // the piece has to bring it.
        var proof = Proofs[kind] with { Worn = piece };
        // Plain is left out of this, as both runs wear the piece and differ just in what Rob takes
        // away.
        var (worn, robbed) = (Measure(proof), Measure(proof, robbedOf: kind));
        Assert.True(worn > robbed, $"{worn} with it, {robbed} without");
    }

    /// <summary>
    /// The opposite direction to the theory above: that one starts from the sheets, this one from
    /// the enum. A new BonusType has to appear in one of the nine sheets, in InTown or, by its name
    /// as text, in BonusRules.WithoutEffect, or it is left over and the test fails.
    /// </summary>
    [Fact]
    public void Every_kind_that_has_a_rule_is_sold() => Assert.Empty(Enum.GetValues<BonusType>()
        .Where(kind => !BonusRules.WithoutEffect.Contains($"{kind}"))
        .Except([None, .. InTown, .. Kinds(LastingSheets), .. Kinds(RunSheets)]));

    /// <summary>Without this, every proof above could pass by chance.</summary>
    [Fact]
    public void A_bonus_that_nothing_reads_changes_nothing() => Assert.Equal(Measure(Damage), Measure(Damage, lasting: new BonusData(Cartography, 1)));

    /// <summary>
    /// Plays one run from entry to reading. With no bonus and nothing to rob it gives the baseline.
    /// The order matters: what is lasting must be there on entry, robbing needs the worn piece, and
    /// what is gained needs a run that has begun.
    /// </summary>
    private static float Measure(Proof proof, BonusData? lasting = null, BonusData? gained = null, BonusType robbedOf = None)
    {
        // A new trial for each call keeps one measurement from touching the next, and it is
        // disposed of even if the measure throws.
        using var trial = new BonusTrial();
        // The needs always come at strength 1, whatever the Value of the proof, and they go in
        // with and without the tested bonus. A lasting bonus is added after them; if there is
        // none, the list ends with the needs.
        trial.Enter(proof.Outing, [.. proof.Needs.Select(kind => new BonusData(kind, 1)), .. lasting is { } bonus ? [bonus] : (BonusData[])[]], proof.Worn);
        // Ordinary measurements pass through here as well, with None as the kind.
        BonusTrial.Rob(robbedOf);
        // Proofs that look at what the room holds, such as chests, veins and crates, switch this
        // off and take the room as it was entered.
        if (proof.IsAlone)
            trial.MakeRoom();
        // Given after the room is cleared, so the bonus reaches a hero who is already in the run,
        // as it would from an altar or a booster.
        if (gained is { } gain)
            BonusTrial.Gain(gain);
        // Read last, with every bonus in place; the measure itself may let the run go on, for
        // instance until a blow has fallen.
        return proof.Measure(trial);
    }

    /// <summary>A column of kinds is followed by that of their values.</summary>
    private static IEnumerable<BonusType> Kinds(string[] sheets) => sheets.SelectMany(sheet => SheetFile.Read(Catalogue.Find(sheet)))
        .SelectMany(row => row.Columns.Zip(row.Columns.Skip(1))
            .Where(pair => pair.First.Contains("Bonus") && pair.Second.Contains("Value"))
            .Select(pair => Enum.Parse<BonusType>(row[pair.First])))
        .Except([None, .. InTown]);

    /// <summary>
    /// Gives the present value of a layer and not its maximum, so whatever has worn off by the time
    /// of reading is missing from it.
    /// </summary>
    private static float Layer<T>() where T : HitsLayerModule => Hero.Module<T>().Hits.Value;

    /// <summary>
    /// The kind is both the bonus handed over and what the trial looks for. Each call closes over
    /// its own kind, so no two of these proofs share a baseline.
    /// </summary>
    private static Proof Offers(BonusType kind) => new(_ => BonusTrial.Offers(kind)) { Value = 10, IsAlone = false };

    /// <summary>
    /// The pack tells the rarities apart: 200 is common, and the table passes 210 for rare and 220
    /// for epic chests.
    /// </summary>
    private static Proof Chests(int pack) => new(trial => trial.Found<TreasureChestSpawner>(pack)) { IsAlone = false };

    /// <summary>
    /// Looks for veins by their pack, 310 to 312 in the table, in the default outing.
    /// </summary>
    private static Proof Wood(int pack) => new(trial => trial.Found<VeinSpawner>(pack)) { IsAlone = false };

    /// <summary>
    /// Ore is found by the same spawner as wood, so just the pack, 300 to 302, and the outing
    /// differ. The copy keeps IsAlone off.
    /// </summary>
    private static Proof Ore(int pack) => Wood(pack) with { Outing = new(NearWorkings) };

    /// <summary>A number of the running game that the bonus has to raise.</summary>
    private sealed record Proof(Func<BonusTrial, float> Measure)
    {
        /// <summary>Generous, so that a chance comes true and rounding hides nothing.</summary>
        public float Value { get; init; } = 1;

        /// <summary>Other bonuses without which this one has nothing to act on.</summary>
        public BonusType[] Needs { get; private init; } = [];

        /// <summary>By default on a meadow, where nothing is in the way.</summary>
        public Outing Outing { get; init; } = new(2) { Piece = "Ground 0" };

        /// <summary>
        /// Null if the proof asks for no particular piece. The piece is worn in the baseline too,
        /// so AxeAttackSpeed is compared with the same hatchets without the bonus and not with
        /// another weapon.
        /// </summary>
        public int? Worn { get; init; }

        /// <summary>The room is cleared first.</summary>
        public bool IsAlone { get; init; } = true;

        /// <summary>
        /// Returns a copy and leaves the shared proof as it was. The needs are replaced and not
        /// added to, so several have to be named in one call, as MeteorAllCollected does; a second
        /// call would drop the first ones.
        /// </summary>
        public Proof With(params BonusType[] needs) => this with { Needs = needs };
    }
}
