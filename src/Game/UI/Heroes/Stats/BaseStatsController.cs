using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A screen that adds up the lasting bonuses, those that the hero takes into every run.</summary>
internal abstract class BaseStatsController : BaseController
{
    [Inject] internal EquipService _equipService = null!;
    [Inject] internal PlayerPerksService _perkService = null!;
    [Inject] internal HeroService _heroService = null!;
    [Inject] internal HeroTalentsService _heroTalentsService = null!;
    [Inject] internal BoosterService _boosterService = null!;

    protected bool HoldsDagger => _equipService.MeleeWeaponType == WeaponType.Dagger || _equipService.RangedWeaponType == WeaponType.Dagger;

    protected float Sum(BonusType type) => SumWithoutBoosters(type) + _boosterService.GetBonusValue(type);

    /// <summary>The perks for survivor dungeons are left out: no other run has them.</summary>
    protected float SumWithoutBoosters(BonusType type) =>
        _equipService.GetBonus(type)
        + _perkService.Perks.Where(perk => perk.Category != PerkCategory.Survivor).Sum(perk => perk.GetBonusValue(type))
        + _heroTalentsService.GetBonusValue(type);

    /// <summary>As in a run, the talent for staffs strengthens only the attacks that are made with one.</summary>
    protected StatFormula ComputeDamage(WeaponType weaponType)
    {
        var formula = Compute(BonusType.DamageIncrement, BonusType.DamagePercent);
        var staff = weaponType == WeaponType.Staff ? _heroTalentsService.GetBonusValue(BonusType.StaffDamagePercent) : 0;
        return formula with { Percent = formula.Percent + staff };
    }

    /// <summary>Seconds from one attack to the next with that weapon, before boosters and power-ups.</summary>
    /// <param name="ownTime">Counts while the hero holds no weapon.</param>
    protected float ComputeAttackTime(EquipItem? weapon, float ownTime, HeroLevelData hero)
    {
        var speed = hero.AttackSpeed + SumWithoutBoosters(BonusType.AttackSpeed);
        if (weapon is { WeaponType: WeaponType.Axe })
            speed += SumWithoutBoosters(BonusType.AxeAttackSpeed);
        return WeaponCombatModule.Hasten(weapon?.Data.GetLevelData(weapon.Level).AttackTime ?? ownTime, speed);
    }

    protected StatFormula ComputeHealth() => Compute(BonusType.HealthIncrement, BonusType.HealthPercent);

    protected StatFormula ComputeArmor() => Compute(BonusType.ArmorIncrement, BonusType.ArmorPercent);

    /// <summary>For <see cref="BaseController.Initialize"/>: hears of whatever changes a <see cref="Sum"/> or a hero's level.</summary>
    protected void ListenToBonuses(Action changed)
    {
        Listen(changed, h => _equipService.OnBonusesChanged += h, h => _equipService.OnBonusesChanged -= h);
        Listen(changed, h => _boosterService.OnChanged += h, h => _boosterService.OnChanged -= h);
        Listen((Perk _) => changed(), h => _perkService.OnPerkBoughtUpgraded += h, h => _perkService.OnPerkBoughtUpgraded -= h);
        Listen((Talent _) => changed(), h => _heroTalentsService.OnTalentUpgraded += h, h => _heroTalentsService.OnTalentUpgraded -= h);
        Listen((Hero _) => changed(), h => _heroService.OnHeroUpgraded += h, h => _heroService.OnHeroUpgraded -= h);
        Listen((Hero _) => changed(), h => _heroService.OnHeroUnlocked += h, h => _heroService.OnHeroUnlocked -= h);
        Listen((HeroSkin _) => changed(), h => _heroService.OnHeroSkinUnlocked += h, h => _heroService.OnHeroSkinUnlocked -= h);
        Listen(_heroService.SelectedHero, _ => changed());
        Listen(_heroService.MaxHeroLevel, _ => changed());
    }

    private StatFormula Compute(BonusType increment, BonusType percent) => new(
        SumWithoutBoosters(increment),
        1 + SumWithoutBoosters(percent),
        _boosterService.GetBonusValue(increment),
        1 + _boosterService.GetBonusValue(percent));
}
