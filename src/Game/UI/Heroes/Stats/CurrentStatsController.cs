/*
 * Builds the lines of the statistics sheet in six lists: account, hero, ranged attack, melee
 * attack, defence and utility. Refresh does this on request for the selected hero. It first
 * gathers the bonuses of his starting power-ups in _startupBonuses, because SumOfRun reads them
 * for the lines that follow. Most lines pair a Value with a ValueInRun, made by Scaled for damage,
 * health and armour and by Lines for the other bonuses. A change in gear or experience merely
 * raises OnOutdated; whoever listens must call RefreshCommand to get new lines.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using static Quendal.Abilities.BonusType;

namespace Quendal.UI;

/// <summary>The statistics sheet: all that the selected hero takes into a run, and what the run makes of it where that is something else.</summary>
internal sealed class CurrentStatsController : BaseStatsController
{
    public const string ExperienceKey = "ui/exp_current_max";

    private const string LevelKey = "ui/level_value";

    /// <summary>
    /// Both attack lists use these, and Lines keeps the order of the array.
    /// </summary>
    private static readonly BonusType[] OfEveryAttack =
    [
        CriticalHitChance, CriticalHitDamage, AttackBoostFire, AttackBoostFreeze, AttackBoostPoison, AttackBoostLightning, AttackBoostDark, AttackBoostHoly,
    ];

    private static readonly BonusType[] Defences =
    [
        DamageReduction, MeleeDamageReduction, RangedDamageReduction, StandingDamageReduction, Dodge, DamageReflect, DamageReductionFire,
        DamageReductionFreeze, DamageReductionPoison,
    ];

    private static readonly BonusType[] Utilities = [MagicFind, SkullDropValue, MovementSpeed, CoinDropProbability, CoinDropValue, HealPotion, ExpPerKill];

    [Inject] internal EquipService _equipService = null!;
    [Inject] internal HeroTalentsService _heroTalentsService = null!;
    [Inject] internal BoosterService _boosterService = null!;
    [Inject(DIConstants.Player)] internal LevelSystem _accountLevelSystem = null!;
    [Inject] internal GameDesignDatabase _design = null!;

    /// <summary>The bonuses of each power-up that talents and perks give at the start of a run.</summary>
    private List<Dictionary<BonusType, float>> _startupBonuses = [];

    /// <summary>Something has changed that the lines were made from. They stay as they are until the next refresh.</summary>
    public event Action? OnOutdated;

    public ObservableProperty<List<CurrentStatsPropertyData>> AccountProperties { get; } = new() { Value = [] };

    public ObservableProperty<List<CurrentStatsPropertyData>> HeroProperties { get; } = new() { Value = [] };

    public ObservableProperty<List<CurrentStatsPropertyData>> RangedOffensiveProperties { get; } = new() { Value = [] };

    public ObservableProperty<List<CurrentStatsPropertyData>> MeleeOffensiveProperties { get; } = new() { Value = [] };

    public ObservableProperty<List<CurrentStatsPropertyData>> DefensiveProperties { get; } = new() { Value = [] };

    public ObservableProperty<List<CurrentStatsPropertyData>> UtilityProperties { get; } = new() { Value = [] };

    public Action RefreshCommand => Refresh;

    protected override void Initialize()
    {
        Listen(Outdate, h => _adviser.OnChanged += h, h => _adviser.OnChanged -= h);
        Listen((int _) => Outdate(), h => _accountLevelSystem.OnExperiencesChanged += h, h => _accountLevelSystem.OnExperiencesChanged -= h);
    }

    /// <summary>
    /// Bonus and ValueInRun stay unset: such a line is told by its text and has no bonus behind it.
    /// </summary>
    private static CurrentStatsPropertyData TextLine(string key, float value = 0, float secondValue = 0) =>
        new() { OverridenDescription = key, Value = value, SecondValue = secondValue };

    /// <summary>
    /// Holds a chance between none and certain: 1.05 becomes 1, and -0.1 becomes 0.
    /// </summary>
    private static float Share(float value) => Math.Clamp(value, 0, 1);

    private void Outdate() => OnOutdated?.Invoke();

    private void Refresh()
    {
        // Without a hero the lists keep what they had.
        if (_heroService.SelectedHero.Value is not { } hero)
            return;
        var row = hero.HeroData.GetLevelData(hero.Level.Value);
        // A power-up counts when the bonus that grants it sums to more than zero, and it then
        // gives the bonuses of its first factory entry. This must precede the lists, or their run
        // values would use the power-ups of the last refresh.
        _startupBonuses =
        [
            .. from gift in StartupPowerUps.ByBonus
               where Stats.Sum(gift.Key) > 0
               select _design.AltarPowerUps[gift.Value].GetFactoryData()[0],
        ];
        // Levels count from zero inside and from one on the sheet, so level 0 reads as 1.
        AccountProperties.Value =
        [
            TextLine(LevelKey, _accountLevelSystem.CurrentLevel + 1),
            TextLine(ExperienceKey, _accountLevelSystem.Experiences, _accountLevelSystem.NextLevelExperiences),
        ];
        HeroProperties.Value = [TextLine(hero.HeroData.Name), TextLine(LevelKey, hero.Level.Value + 1)];
        RangedOffensiveProperties.Value =
        [
            .. Attack(EquipLayer.RangedWeapon, _equipService.RangedWeaponDamage + row.RangedDamage, row.RangedAttackTime, row),
            .. Lines([.. OfEveryAttack, ChargingSpeed, ArmorIgnore], row),
        ];
        MeleeOffensiveProperties.Value =
        [
            .. Attack(EquipLayer.MeleeWeapon, _equipService.MeleeWeaponDamage + row.MeleeDamage, row.MeleeAttackTime, row),
            .. Lines([.. OfEveryAttack, ArmorIgnore], row),
        ];
        // Health starts from the hero's level data, armour from zero.
        DefensiveProperties.Value =
        [
            Scaled(HealthIncrement, HealthPercent, Stats.ComputeHealth(), row.Health),
            Scaled(ArmorIncrement, ArmorPercent, Stats.ComputeArmor(), 0),
            .. Lines(Defences, row),
        ];
        UtilityProperties.Value = [.. Lines(Utilities, row)];
    }

    /// <summary>The lines of damage and pace.</summary>
    /// <param name="ownAttackTime">Counts while no weapon is worn there.</param>
    private CurrentStatsPropertyData[] Attack(EquipLayer layer, float damage, float ownAttackTime, HeroLevelData hero)
    {
        var weapon = _equipService.Slots.GetValueOrDefault(layer);
        // A worn weapon sets the pace by its own level; an empty slot falls back on the hero's
        // time.
        var time = weapon?.Data.GetLevelData(weapon.Level).AttackTime ?? ownAttackTime;
        // in the same two stages as damage: boosters and power-ups hasten what the lasting bonuses have left
        var timeInRun = WeaponCombatModule.Hasten(Stats.ComputeAttackTime(layer, ownAttackTime, hero), SumOfRun(AttackSpeed));

        var strength = Scaled(DamageIncrement, DamagePercent, Stats.ComputeDamage(layer), damage);
        strength.SecondValue = ItemDetailController.PerSecond(damage, time);
        // Scaled has filled ValueInRun with the damage of one hit, and the pace of the run turns
        // it into damage per second.
        strength.ValueInRun = ItemDetailController.PerSecond(strength.ValueInRun!.Value, timeInRun);
        // The formatted time takes the place of a key, so this line needs no numbers.
        var pace = TextLine(ItemDetailController.GetFormattedAttackTime(time));
        pace.DescriptionInRun = ItemDetailController.GetFormattedAttackTime(timeInRun);
        return [strength, pace];
    }

    /// <summary>In a run the hero's first power-ups count beside the boosters.</summary>
    private CurrentStatsPropertyData Scaled(BonusType increment, BonusType percent, StatFormula formula, float baseValue)
    {
        // A changed copy, so the formula still gives the plain Value below. The percent is a
        // factor: a booster of 0.2 and a power-up of 0.1 make 1.3.
        var inRun = formula with { BoosterIncrement = SumOfRun(increment), BoosterPercent = 1 + SumOfRun(percent) };
        return new() { Bonus = increment, Value = formula.Total(baseValue), ValueInRun = inRun.Total(baseValue) };
    }

    /// <summary>
    /// Nothing is computed until the caller spreads the result into its list, which Refresh does at
    /// once.
    /// </summary>
    private IEnumerable<CurrentStatsPropertyData> Lines(BonusType[] types, HeroLevelData hero) =>
        types.Select(type => new CurrentStatsPropertyData { Bonus = type, Value = ComputeBonusValue(type, hero), ValueInRun = ComputeValueInRun(type, hero) });

    /// <summary>
    /// A run adds the hero's first power-ups and what he has by nature, bends the damage reductions that could reach the whole, and stops every chance
    /// and share there. The hidden help for players who are hit often changes from room to room, and is left out.
    /// </summary>
    private float ComputeValueInRun(BonusType type, HeroLevelData hero)
    {
        // Boosters come in through SumOfRun, so the other sum leaves them out; otherwise they
        // would count twice.
        var sum = Stats.SumWithoutBoosters(type) + SumOfRun(type);
        // Reductions against melee and ranged hits are capped at 1 but have no lower limit here,
        // unlike the values that pass through Share. A critical chance of 0.95 from bonuses and
        // 0.1 from the hero gives 1.05, shown as 1. Movement speed gains the dagger's bonus only
        // while a dagger is held, and otherwise falls through to the plain sum.
        return type switch
        {
            DamageReduction or StandingDamageReduction => BonusesModule.DamageReductionCurve.At(sum),
            MeleeDamageReduction or RangedDamageReduction => Math.Min(sum, 1),
            CriticalHitChance => Share(sum + hero.CriticalHitProbability),
            Dodge => Share(sum + hero.DodgeProbability),
            DamageReductionFire => Share(sum + hero.DamageReductionFire),
            DamageReductionFreeze => Share(sum + hero.DamageReductionFreeze),
            DamageReductionPoison => Share(sum + hero.DamageReductionPoison),
            MovementSpeed when Stats.HoldsDagger => sum + Stats.Sum(DaggerMovementSpeed),
            HealPotion => sum + HeroFactory.Draught(hero),
            _ => sum,
        };
    }

    /// <summary>
    /// A power-up without this bonus adds 0: a booster of 0.1, one power-up with 0.2 and one
    /// without it make 0.3.
    /// </summary>
    private float SumOfRun(BonusType type) => _boosterService.GetBonusValue(type) + _startupBonuses.Sum(bonuses => bonuses.GetValueOrDefault(type));

    /// <summary>
    /// Unlike the value in a run, this one is neither bent nor capped, and the hero's own chances
    /// and resistances are left out; of what he has by nature, just the draught is added.
    /// </summary>
    private float ComputeBonusValue(BonusType type, HeroLevelData hero) =>
        Stats.Sum(type) + ComputeWeaponBonusValue(type, _equipService.MeleeWeaponType) + ComputeWeaponBonusValue(type, _equipService.RangedWeaponType)
        + (type == HealPotion ? HeroFactory.Draught(hero) : 0);

    /// <summary>
    /// A talent tied to a weapon type counts while that type is worn: with a dagger,
    /// DaggerMovementSpeed joins the line of MovementSpeed, and with another weapon it adds 0.
    /// </summary>
    private float ComputeWeaponBonusValue(BonusType type, WeaponType weapon) => (weapon, type) switch
    {
        (WeaponType.Axe, AttackSpeed) => _heroTalentsService.GetBonusValue(AxeAttackSpeed),
        (WeaponType.Dagger, MovementSpeed) => _heroTalentsService.GetBonusValue(DaggerMovementSpeed),
        _ => 0,
    };
}
