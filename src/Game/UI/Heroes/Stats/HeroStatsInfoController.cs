using Quendal.Abilities;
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

    /// <summary>Damage of a single blow and of a single shot: a slow hero's are the hardest.</summary>
    public ObservableProperty<int> Blow { get; } = new();

    public ObservableProperty<int> Shot { get; } = new();

    /// <summary>Blows and shots a second. With what one of them does that makes the damage per second.</summary>
    public ObservableProperty<float> BlowPace { get; } = new();

    public ObservableProperty<float> ShotPace { get; } = new();

    /// <summary>How far he shoots, in metres.</summary>
    public ObservableProperty<float> Reach { get; } = new();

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

        var stats = Stats;
        var now = stats.Measure(row, isBare: !ShowBonuses);
        var then = stats.Measure(next, isBare: !ShowBonuses);
        (MeleeDamage.Value, MeleeDamageBonus.Value) = (now.Melee, then.Melee - now.Melee);
        (RangedDamage.Value, RangedDamageBonus.Value) = (now.Ranged, then.Ranged - now.Ranged);
        (Health.Value, HealthBonus.Value) = (now.Health, then.Health - now.Health);
        Armor.Value = now.Armor;
        (Blow.Value, BlowPace.Value) = Hit(EquipLayer.MeleeWeapon, row.MeleeDamage, row.MeleeAttackTime);
        (Shot.Value, ShotPace.Value) = Hit(EquipLayer.RangedWeapon, row.RangedDamage, row.RangedAttackTime);
        Reach.Value = MathF.Round(row.RangedAttackRange, 1);
        var haste = stats.SumWithoutBoosters(BonusType.MovementSpeed) + (stats.HoldsDagger ? stats.SumWithoutBoosters(BonusType.DaggerMovementSpeed) : 0);
        Speed.Value = MathF.Round(row.MovementSpeed * (1 + haste), 1);
        Level.Value = level + 1;
        LevelBonus.Value = isUpgradable ? 1 : 0;

        (int, float) Hit(EquipLayer weapon, float own, float ownTime) =>
            (stats.ComputeHit(weapon, own), MathF.Round(1 / stats.ComputeFinalAttackTime(weapon, ownTime, row), 2));
    }

    protected override void Initialize() => Listen(Refresh, h => _adviser.OnChanged += h, h => _adviser.OnChanged -= h);
}
