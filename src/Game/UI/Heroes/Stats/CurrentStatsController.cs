using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using static Quendal.Abilities.BonusType;

namespace Quendal.UI;

/// <summary>The statistics sheet: all that the selected hero takes into a run.</summary>
internal sealed class CurrentStatsController : BaseStatsController
{
    public const string ExperienceKey = "ui/exp_current_max";

    private const string LevelKey = "ui/level_value";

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

    [Inject(DIConstants.Player)] internal LevelSystem _accountLevelSystem = null!;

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
        ListenToBonuses(Outdate);
        Listen((int _) => Outdate(), h => _accountLevelSystem.OnExperiencesChanged += h, h => _accountLevelSystem.OnExperiencesChanged -= h);
    }

    private static CurrentStatsPropertyData TextLine(string key, float value = 0, float secondValue = 0) =>
        new() { OverridenDescription = key, Value = value, SecondValue = secondValue };

    private static CurrentStatsPropertyData Scaled(BonusType increment, int total, float secondValue = 0) =>
        new() { Bonus = increment, Value = total, SecondValue = secondValue };

    private void Outdate() => OnOutdated?.Invoke();

    private void Refresh()
    {
        if (_heroService.SelectedHero.Value is not { } hero)
            return;
        var row = hero.HeroData.GetLevelData(hero.Level.Value);
        AccountProperties.Value =
        [
            TextLine(LevelKey, _accountLevelSystem.CurrentLevel + 1),
            TextLine(ExperienceKey, _accountLevelSystem.Experiences, _accountLevelSystem.NextLevelExperiences),
        ];
        HeroProperties.Value = [TextLine(hero.HeroData.Name), TextLine(LevelKey, hero.Level.Value + 1)];
        RangedOffensiveProperties.Value =
            Attack(EquipLayer.RangedWeapon, _equipService.RangedWeaponDamage + row.RangedDamage, row.RangedAttackTime, ChargingSpeed, ArmorIgnore);
        MeleeOffensiveProperties.Value = Attack(EquipLayer.MeleeWeapon, _equipService.MeleeWeaponDamage + row.MeleeDamage, row.MeleeAttackTime, ArmorIgnore);
        DefensiveProperties.Value =
        [
            Scaled(HealthIncrement, ComputeHealth().Total(row.Health)),
            Scaled(ArmorIncrement, ComputeArmor().Total(0)),
            .. Defences.Select(GetBonusData),
        ];
        UtilityProperties.Value = [.. Utilities.Select(GetBonusData)];
    }

    /// <param name="ownAttackTime">Counts while no weapon is worn there.</param>
    private List<CurrentStatsPropertyData> Attack(EquipLayer layer, float damage, float ownAttackTime, params BonusType[] last)
    {
        var weapon = _equipService.Slots.GetValueOrDefault(layer);
        var time = weapon?.Data.GetLevelData(weapon.Level).AttackTime ?? ownAttackTime;
        var total = ComputeDamage(weapon?.WeaponType ?? WeaponType.None).Total(damage);
        return
        [
            Scaled(DamageIncrement, total, ItemDetailController.PerSecond(damage, time)),
            TextLine(ItemDetailController.GetFormattedAttackTime(time)),
            .. OfEveryAttack.Concat(last).Select(GetBonusData),
        ];
    }

    private CurrentStatsPropertyData GetBonusData(BonusType type) => new() { Bonus = type, Value = ComputeBonusValue(type) };

    private float ComputeBonusValue(BonusType type) =>
        Sum(type) + ComputeWeaponBonusValue(type, _equipService.MeleeWeaponType) + ComputeWeaponBonusValue(type, _equipService.RangedWeaponType);

    private float ComputeWeaponBonusValue(BonusType type, WeaponType weapon) => (weapon, type) switch
    {
        (WeaponType.Axe, AttackSpeed) => _heroTalentsService.GetBonusValue(AxeAttackSpeed),
        (WeaponType.Dagger, MovementSpeed) => _heroTalentsService.GetBonusValue(DaggerMovementSpeed),
        _ => 0,
    };
}
