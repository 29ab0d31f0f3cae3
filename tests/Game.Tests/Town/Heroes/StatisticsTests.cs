/*
 * Compares the statistics sheet in town with what the hero really does in the run begun right
 * after it. The test dresses and strengthens a hero, copies the sheet's lines into a queue, goes
 * down and then takes the lines off one by one. CheckAttack, CheckDefence and the test itself
 * dequeue in the order of the sheet, so a line added, dropped or moved there must be matched here.
 * Most values are measured by strokes and blows, others are read from the hero's modules. The line
 * about dodging is set aside and checked last.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;
using static Quendal.Abilities.BonusType;
using static Quendal.Data.ItemRarity;

namespace Game.Tests.Town;

/// <summary>Every line of the statistics sheet as the player reads it, against the hero of the run that he then begins.</summary>
public sealed class StatisticsTests() : RealHeroPage(Past.Beginner with { Level = 12 })
{
    private const int Knife = 1001004, Staff = 1001005, ThrownKnives = 1001007, Hatchets = 1001008, Plate = 1002003, Ring = 1005002;
    // FreePerkID belongs to the perk that Strengthen builds, and Tries is the number of strokes
    // from which the chance of a critical hit is counted.
    private const int FreePerkID = 900, Tries = 20_000;

    private static PlayerCharacter Hero => Get<PlayerCharacter>();

    /// <param name="extra">Of every kind on the sheet, through a perk; with it he also has all perks and talents, and a booster of each group.</param>
    [Theory]
    [InlineData(1, 0f)]
    [InlineData(1, 0.3f, Axe, Staff, Plate, Ring)]
    [InlineData(2, 0.1f, Axe, Hatchets, Ring)]
    [InlineData(3, 0.2f, Knife, ThrownKnives)]
    [InlineData(1, 1.1f, Knife)]
    public void Each_line_says_what_the_hero_has_in_the_run(int hero, float extra, params int[] worn)
    {
        var heroes = Get<HeroService>();
        // Levels are stored from zero: the loop stops at 9 for a hero who was below it, and the
        // sheet calls that "Level 10". The guild's 12 is shown as 13 in the same way.
        while (heroes.IsHeroLocked(hero) || heroes.GetHeroLevel(hero) < 9)
            heroes.Upgrade(hero);
        Dismiss();
        heroes.SelectHero(hero);
        // With an extra of 0 the hero stays as he is, without added perks, talents or boosters.
        if (extra > 0)
            Strengthen(heroes.SelectedHero.Value!.HeroData, extra);
        Array.ForEach(worn, id => Wear(Find(id, Legendary, 30)));
        Click("ui/statistics");
        Wait(0.5f);
        // The lines are copied while the sheet is open, since going down leaves it behind.
        var lines = new Queue<string>(Lines);

        Get<DungeonService>().AddaptiveDifficultyRatio = 0; // the hidden help for those who are hit often is on no sheet
        GoDown();
        var account = Get<UserProfileService>().LevelSystem;
        Assert.Equal("Level 13", lines.Dequeue());
        // Everything but digits is dropped on the sheet's side, so "1,200 / 3,000" is compared as
        // "12003000" and separators do not matter.
        Assert.Equal($"{account.Experiences}{account.NextLevelExperiences}", Regex.Replace(lines.Dequeue(), @"\D", ""));
        Assert.Equal([Localization.Get(heroes.SelectedHero.Value!.HeroData.Name), "Level 10"], [lines.Dequeue(), lines.Dequeue()]);
        CheckAttack(lines, Hero.Module<PlayerRangedWeaponCombatModule>());
        CheckAttack(lines, Hero.Module<MeleeWeaponCombatModule>());
        var luck = CheckDefence(lines);
        var bonuses = Hero.Module<BonusesModule>();
        // Speed is taken from the multiplier the hero walks with, where 1.2 means +20%; the others
        // are read as bonuses.
        foreach (var kind in (BonusType[])[MagicFind, SkullDropValue, MovementSpeed, CoinDropProbability, CoinDropValue, HealPotion, ExpPerKill])
            Check(lines, kind, kind == MovementSpeed ? Hero.Module<SlowdownModule>().SpeedMultiplier - 1 : bonuses.GetBonusValue(kind));
        // A line left over would be one that nothing has checked.
        Assert.Empty(lines);
        Check(new([luck]), Dodge, ChanceOf(TryLuck), tolerance: 0.008f);

        bool TryLuck()
        {
            var isSpared = Hero.Module<DodgingModule>().TryDodge(new Hit(hitter: null, default, Vector3.UnitY, 1, damageSource: new Projectile()));
            // The luck of a dodge lasts for a moment. It has to run out before the next try, or
            // that one would win whatever it rolls.
            Wait(0.6f);
            return isSpared;
        }
    }

    private static void Strengthen(HeroData hero, float extra)
    {
        // These are fractions, a hundredth apart: with an extra of 0.3 DamagePercent gets 0.30,
        // AttackSpeed 0.31, CriticalHitChance 0.32. The amounts below are whole numbers in steps
        // of three, 20, 23, 26 and so on.
        BonusType[] shares =
        [
            DamagePercent, AttackSpeed, CriticalHitChance, CriticalHitDamage, AttackBoostFire, AttackBoostFreeze, AttackBoostPoison, AttackBoostLightning,
            AttackBoostDark, AttackBoostHoly, ChargingSpeed, ArmorIgnore, HealthPercent, ArmorPercent, DamageReduction, MeleeDamageReduction,
            RangedDamageReduction, StandingDamageReduction, Dodge, DamageReflect, DamageReductionFire, DamageReductionFreeze, DamageReductionPoison,
            SkullDropValue, MovementSpeed, CoinDropProbability, CoinDropValue,
        ];
        BonusType[] amounts = [DamageIncrement, HealthIncrement, ArmorIncrement, MagicFind, HealPotion, ExpPerKill];
        BonusType[] powerUps = [Powerup_HealingBandage, Powerup_BerserkerRage, Powerup_CriticalHit];

        // each kind gets another value, so that no line passes with its neighbour's
        List<PerkLevelData> ranks =
        [
            .. shares.Select((kind, i) => new PerkLevelData { BonusType = kind, Value = extra + i / 100f }),
            .. amounts.Select((kind, i) => new PerkLevelData { BonusType = kind, Value = 20 + 3 * i }),
            .. powerUps.Select(kind => new PerkLevelData { BonusType = kind, Value = 1 }),
        ];
        foreach (var perk in Get<PlayerPerksService>().Perks)
            perk.CurrentLevel.Value = perk.MaxLevel;
        Get<PlayerPerksService>().Perks.RemoveAll(perk => perk.GetBonusValue(PowerUpOnStart) > 0); // no sheet knows which card he will pick
        // Added after the loop and the removal, so that neither touches it. The level is the last
        // index of the ranks, which puts all of them in force.
        Get<PlayerPerksService>().Perks.Add(new Perk(new PerkData { ID = FreePerkID, Levels = [.. ranks] }, ranks.Count - 1));
        // Talent levels count from zero as well, so 0 means that the talent is learned.
        foreach (var (talent, _) in hero.TalentTree!.Lines.SelectMany(line => line.Talents))
            Get<HeroTalentsService>().TalentLevels[HeroTalentsService.GetTalentIdentifier(hero.ID, talent!.ID)] = 0;
        foreach (var booster in Get<GameDesignDatabase>().Boosters.Keys)
            Get<BoosterService>().ActivateBooster(booster);
    }

    private static void CheckAttack(Queue<string> lines, WeaponCombatModule weapon)
    {
        // The plain physical stroke without a critical hit is the measure for the other strokes
        // below.
        var (damage, time) = (Strike(DamageType.Physical), weapon.ComputeAttackTime());
        var strength = lines.Dequeue();
        Assert.Equal(damage, Numbers(strength)[0], tolerance: 1f);
        // Damage per second is reckoned from the damage rounded up: 41.3 in 0.5 seconds gives 42 /
        // 0.5 = 84. The tolerance covers rounding to a whole number.
        Assert.Equal(MathF.Ceiling(damage) / time, Numbers(strength)[^1], tolerance: 0.51f);
        // The name of the attack speed stands in brackets at the end of the line, so the closing
        // one is cut off first.
        Assert.EndsWith(Localization.Get(ItemDetailController.GetFormattedAttackTime(time)), lines.Dequeue().TrimEnd(')'));

        var blows = Enumerable.Range(0, Tries).Select(_ => Strike(DamageType.Physical, mayBeCritical: true)).ToList();
        // A critical stroke does at least double damage, so one and a half times separates the two
        // kinds. The tolerance holds half a percent of rounding and about three standard errors,
        // which are at most 0.0035 each for 20,000 strokes.
        Check(lines, CriticalHitChance, blows.Count(blow => blow > damage * 1.5f) / (float)Tries, tolerance: 0.016f);
        // A critical hit without any bonus does twice the damage, and the sheet names only what
        // goes beyond: 2.33 times gives 0.33.
        Check(lines, CriticalHitDamage, blows.Max() / damage - 2);
        foreach (var element in (DamageType[])[DamageType.Fire, DamageType.Freeze, DamageType.Poison, DamageType.Lightning, DamageType.Dark, DamageType.Holy])
            Check(lines, BonusesModule.GetDamageMultiplierBonusType(element), Strike(element) / damage - 1);
        // Only the ranged weapon has this line; dequeuing it for the other one would shift the
        // rest.
        if (weapon is RangedWeaponCombatModule)
            Check(lines, ChargingSpeed, Hero.Module<BonusesModule>().GetBonusValue(ChargingSpeed));
        Check(lines, ArmorIgnore, weapon.CreateHit(new PlainSource(), Hero, default, default, damage, isCritical: false).ArmorIgnore);

        float Strike(DamageType type, bool mayBeCritical = false)
        {
            weapon.ComputeDamage(new PlainSource(), out var dealt, out _, type, ignoreCritical: !mayBeCritical);
            return dealt;
        }
    }

    /// <returns>The line about his luck, which lasts for a moment each time: whoever tries that often does so last.</returns>
    private string CheckDefence(Queue<string> lines)
    {
        Check(lines, HealthIncrement, Hero.Module<AttributesModule>().Hits.MaxValue, tolerance: 1);
        Check(lines, ArmorIncrement, Hero.Module<ArmorModule>().Hits.MaxValue, tolerance: 1);

        Hero.Module<GraceModule>().LetAllThrough();
        // Measured before W is pressed. From then on the key stays down, so the later blows meet a
        // walking hero and the bonus for standing is out of them.
        var standing = Suffer();
        Devices.Of(Key.W).IsPressed = true;
        Host.Until(() => Hero.Module<MovementModule>().InMovement);
        var walking = Suffer();
        Check(lines, DamageReduction, 1 - walking);
        // Reductions multiply, so each is found by dividing by the plain share: if 0.8 gets
        // through while walking and 0.6 from a melee blow, melee alone takes off 1 - 0.6 / 0.8 =
        // 0.25.
        Check(lines, MeleeDamageReduction, 1 - Suffer(Hero.Module<MeleeWeaponCombatModule>()) / walking);
        Check(lines, RangedDamageReduction, 1 - Suffer(Hero.Module<PlayerRangedWeaponCombatModule>()) / walking);
        Check(lines, StandingDamageReduction, 1 - standing / walking);
        var luck = lines.Dequeue();
        Check(lines, DamageReflect, Hero.Module<BonusesModule>().GetBonusValue(DamageReflect));
        Check(lines, DamageReductionFire, 1 - Suffer(type: DamageType.Fire) / walking);
        Check(lines, DamageReductionFreeze, 1 - Suffer(type: DamageType.Freeze) / walking);
        Check(lines, DamageReductionPoison, 1 - Suffer(type: DamageType.Poison) / walking);
        return luck;
    }

    /// <summary>Finds the highest roll of the dice that still wins, in a dozen tries: each dodge shows a word, and thousands of them take minutes.</summary>
    private static float ChanceOf(Func<bool> wins)
    {
        // The seeds are sorted by the roll that each gives first, which lets a search by halves
        // run over the rolls.
        var seeds = Enumerable.Range(0, 4096).OrderBy(Roll).ToList();
        var highest = 0;
        // The steps 2048, 1024 down to 1 make twelve tries. A win moves the mark up, a loss leaves
        // it: at a chance of 0.25 it ends near seed 1023 of 4096. This holds only if low rolls win
        // and high ones lose.
        for (var step = seeds.Count / 2; step > 0; step /= 2)
        {
            // Seeding comes right before the try, so that its first roll is the known one.
            Dice.Rules.Seed(seeds[highest + step]);
            highest += wins() ? step : 0;
        }

        return Roll(seeds[highest]);

        static float Roll(int seed)
        {
            Dice.Rules.Seed(seed);
            return Dice.Rules.Unit();
        }
    }

    /// <summary>The share of a blow that gets through to armour and health. Nothing resists holy damage.</summary>
    private static float Suffer(IHitter? hitter = null, DamageType type = DamageType.Holy)
    {
        const float blow = 20;
        var before = Life();
        // A blow that could be dodged would make the share a matter of luck.
        Hero.GetHit(new Hit(hitter, default, default, blow, type, canBeDodged: false), out _);
        return (before - Life()) / blow;

        // Armour, health and holy shield are added up, so it does not matter which of them takes
        // the blow. A loss of 15 out of 20 is a share of 0.75.
        static float Life() => Hero.Health() + Hero.Module<ArmorModule>().Hits.Value + Hero.Module<HolyShieldModule>().Hits.Value;
    }

    /// <summary>The next line is about this kind, and its last number is the one measured, to the whole percent that it shows.</summary>
    private static void Check(Queue<string> lines, BonusType kind, float measured, float tolerance = 0.0052f)
    {
        var line = lines.Dequeue();
        Assert.Contains(BonusText.Fill(BonusTable.Bonuses.GetBonusText(kind), ""), line);
        Assert.True(MathF.Abs(Numbers(line)[^1] - measured) <= tolerance, $"The sheet says \"{line}\", the run gives {measured}");
    }

    // Separators of thousands are accepted and percentages become fractions: "1,250 (37.5%)" gives
    // 1250 and 0.375.
    private static List<float> Numbers(string line) =>
    [
        .. Regex.Matches(line, @"(-?\d[\d,.]*)(%?)")
            .Select(number => float.Parse(number.Groups[1].Value, CultureInfo.InvariantCulture) / (number.Groups[2].Length > 0 ? 100 : 1)),
    ];

    // A source with coefficient 1, so that the damage measured is the weapon's and the hero's own,
    // not scaled by an attack.
    private sealed class PlainSource : IDamageSource
    {
        public Actor Owner => Hero;
        public float DamageCoeff => 1;
        public Vector3 DamageSourcePosition => default;
        public Vector3 DamageDirection => default;
    }
}
