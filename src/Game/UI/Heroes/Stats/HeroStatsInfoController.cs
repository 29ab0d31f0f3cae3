using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>A hero's damage, health and level, each with what his next level adds.</summary>
internal sealed class HeroStatsInfoController : BaseStatsController
{
    private Hero? _hero;

    /// <summary>Without it, damage and health gain nothing.</summary>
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

    /// <summary>As it is shown, from 1.</summary>
    public ObservableProperty<int> Level { get; } = new();

    /// <summary>1 while the hero may rise, otherwise 0.</summary>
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

        (MeleeDamage.Value, MeleeDamageBonus.Value) = Damage(_equipService.MeleeWeaponType, _equipService.MeleeWeaponDamage, row.MeleeDamage, next.MeleeDamage);
        (RangedDamage.Value, RangedDamageBonus.Value) =
            Damage(_equipService.RangedWeaponType, _equipService.RangedWeaponDamage, row.RangedDamage, next.RangedDamage);
        (Health.Value, HealthBonus.Value) = Scale(ComputeHealthPercent(), ComputeHealthIncrement(), row.Health, next.Health);
        Armor.Value = (int)MathF.Ceiling(ComputeArmorPercent() * ComputeArmorIncrement());
        Level.Value = level + 1;
        LevelBonus.Value = isUpgradable ? 1 : 0;
    }

    protected override void Initialize() => ListenToBonuses(Refresh);

    private static (int Value, int Gain) Scale(float percent, float increment, int own, int next) =>
        ((int)MathF.Ceiling(percent * (increment + own)), (int)MathF.Ceiling(percent * (next - own)));

    private (int Value, int Gain) Damage(WeaponType weaponType, float weaponDamage, int own, int next) =>
        ShowBonuses ? Scale(ComputeDamagePercent(weaponType), (int)(Sum(BonusType.DamageIncrement) + weaponDamage), own, next) : Scale(1, 0, own, next);

    private float ComputeHealthIncrement() => Compute(BonusType.HealthIncrement, 0);

    private float ComputeArmorIncrement() => Compute(BonusType.ArmorIncrement, 0);

    private float ComputeHealthPercent() => Compute(BonusType.HealthPercent, 1);

    private float ComputeArmorPercent() => Compute(BonusType.ArmorPercent, 1);

    private float Compute(BonusType type, float start) => ShowBonuses ? Sum(type, start) : start;
}
