using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>
/// A hero's damage, health and level, each with what his next level adds. Damage counts per second, as on the cards of weapons: a slow one would look twice
/// as strong as it is.
/// </summary>
internal sealed class HeroStatsInfoController : BaseStatsController
{
    private Hero? _hero;

    /// <summary>If false, damage and health show no gain.</summary>
    public bool ShowHeroUpgrades { get; init; }

    /// <summary>Equipment, perks, talents and boosters count too.</summary>
    public bool ShowBonuses { get; init; }

    public ObservableProperty<int> MeleeDamage { get; } = new();

    public ObservableProperty<int> MeleeDamageBonus { get; } = new();

    public ObservableProperty<int> RangedDamage { get; } = new();

    public ObservableProperty<int> RangedDamageBonus { get; } = new();

    public ObservableProperty<int> Health { get; } = new();

    public ObservableProperty<int> HealthBonus { get; } = new();

    public ObservableProperty<int> Armor { get; } = new();

    /// <summary>How far he shoots, in metres.</summary>
    public ObservableProperty<float> Reach { get; } = new();

    /// <summary>Shots a second.</summary>
    public ObservableProperty<float> Pace { get; } = new();

    /// <summary>On foot, in metres a second.</summary>
    public ObservableProperty<float> Speed { get; } = new();

    /// <summary>Counted from 1, as shown to players.</summary>
    public ObservableProperty<int> Level { get; } = new();

    /// <summary>1 while the hero can gain a level, otherwise 0.</summary>
    public ObservableProperty<int> LevelBonus { get; } = new();

    public void SetHero(Hero? hero)
    {
        Preinitialize();
        _hero = hero;
        Refresh();
    }

    public void Refresh()
    {
        if (_hero is not { } hero)
            return;
        var level = hero.Level.Value;
        var isUpgradable = _heroService.UpgradeIsAvailable(hero.HeroID);
        var row = hero.HeroData.GetLevelData(level);
        var next = isUpgradable && ShowHeroUpgrades ? hero.HeroData.GetLevelData(level + 1) : row;

        var (blow, strongerBlow) = Damage(_equipService.MeleeWeaponType, _equipService.MeleeWeaponDamage, row.MeleeDamage, next.MeleeDamage);
        var (shot, strongerShot) = Damage(_equipService.RangedWeaponType, _equipService.RangedWeaponDamage, row.RangedDamage, next.RangedDamage);
        (MeleeDamage.Value, MeleeDamageBonus.Value) = PerSecond(blow, strongerBlow, AttackTime(EquipLayer.MeleeWeapon, row.MeleeAttackTime, row));
        (RangedDamage.Value, RangedDamageBonus.Value) = PerSecond(shot, strongerShot, AttackTime(EquipLayer.RangedWeapon, row.RangedAttackTime, row));
        (Health.Value, HealthBonus.Value) = Scale(ComputeHealth(), row.Health, next.Health);
        Armor.Value = ShowBonuses ? ComputeArmor().Total(0) : 0;
        Reach.Value = MathF.Round(row.RangedAttackRange, 1);
        Pace.Value = MathF.Round(1 / AttackTime(EquipLayer.RangedWeapon, row.RangedAttackTime, row), 1);
        var haste = SumWithoutBoosters(BonusType.MovementSpeed) + (HoldsDagger ? SumWithoutBoosters(BonusType.DaggerMovementSpeed) : 0);
        Speed.Value = MathF.Round(row.MovementSpeed * (1 + haste), 1);
        Level.Value = level + 1;
        LevelBonus.Value = isUpgradable ? 1 : 0;
    }

    protected override void Initialize() => ListenToBonuses(Refresh);

    private static (int Value, int Gain) PerSecond(int damage, int gain, float attackTime)
    {
        var now = (int)MathF.Round(damage / attackTime);
        return (now, (int)MathF.Round((damage + gain) / attackTime) - now);
    }

    private float AttackTime(EquipLayer layer, float ownTime, HeroLevelData hero)
    {
        var time = ComputeAttackTime(_equipService.Slots.GetValueOrDefault(layer), ownTime, hero);
        return WeaponCombatModule.Hasten(time, _boosterService.GetBonusValue(BonusType.AttackSpeed));
    }

    private (int Value, int Gain) Damage(WeaponType weaponType, float weaponDamage, int own, int next)
    {
        var formula = ComputeDamage(weaponType);
        return Scale(formula with { Increment = formula.Increment + weaponDamage }, own, next);
    }

    private (int Value, int Gain) Scale(StatFormula bonuses, int own, int next)
    {
        var formula = ShowBonuses ? bonuses : StatFormula.Plain;
        return (formula.Total(own), formula.Gain(own, next));
    }
}
