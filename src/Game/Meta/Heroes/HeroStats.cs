using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Adds up the lasting bonuses, those that a hero takes into every run, for what he wears or might wear.</summary>
internal sealed class HeroStats(Gear gear, PlayerPerksService perks, HeroTalentsService talents, BoosterService boosters)
{
    /// <summary>What perks and talents add up to; the same for everything that is tried on.</summary>
    private Dictionary<BonusType, float> _learnt = [];

    public bool HoldsDagger => Holds(WeaponType.Dagger);

    /// <summary>The same hero in other clothes.</summary>
    public HeroStats With(Gear other) => new(other, perks, talents, boosters) { _learnt = _learnt };

    /// <summary>False for what asks for a weapon that he does not hold.</summary>
    public bool CanUse(BonusType type) => type switch
    {
        BonusType.DaggerMovementSpeed => HoldsDagger,
        BonusType.AxeAttackSpeed => Holds(WeaponType.Axe),
        BonusType.StaffDamagePercent => Holds(WeaponType.Staff),
        _ => true,
    };

    public float Sum(BonusType type) => SumWithoutBoosters(type) + boosters.GetBonusValue(type);

    public float SumWithoutBoosters(BonusType type) => gear.GetBonus(type) + SumLearnt(type);

    /// <summary>As in a run, the talent for staffs strengthens only the attacks that are made with one.</summary>
    public StatFormula ComputeDamage(EquipLayer layer)
    {
        var formula = Compute(BonusType.DamageIncrement, BonusType.DamagePercent);
        var staff = GetWeapon(layer) == WeaponType.Staff ? talents.GetBonusValue(BonusType.StaffDamagePercent) : 0;
        return formula with { Percent = formula.Percent + staff };
    }

    /// <summary>Seconds from one attack to the next with the weapon worn there, before boosters and power-ups.</summary>
    /// <param name="ownTime">Counts while the hero holds no weapon.</param>
    public float ComputeAttackTime(EquipLayer layer, float ownTime, HeroLevelData hero)
    {
        var weapon = gear.Get(layer);
        var speed = hero.AttackSpeed + SumWithoutBoosters(BonusType.AttackSpeed);
        if (weapon is { WeaponType: WeaponType.Axe })
            speed += SumWithoutBoosters(BonusType.AxeAttackSpeed);
        return WeaponCombatModule.Hasten(weapon?.Data.GetLevelData(weapon.Level).AttackTime ?? ownTime, speed);
    }

    public StatFormula ComputeHealth() => Compute(BonusType.HealthIncrement, BonusType.HealthPercent);

    public StatFormula ComputeArmor() => Compute(BonusType.ArmorIncrement, BonusType.ArmorPercent);

    /// <param name="isBare">Only the hero's own strength counts, at the pace that he has with his weapons.</param>
    public HeroNumbers Measure(HeroLevelData hero, bool isBare = false)
    {
        return new(
            PerSecond(EquipLayer.MeleeWeapon, hero.MeleeDamage, hero.MeleeAttackTime),
            PerSecond(EquipLayer.RangedWeapon, hero.RangedDamage, hero.RangedAttackTime),
            (isBare ? StatFormula.Plain : ComputeHealth()).Total(hero.Health),
            isBare ? 0 : ComputeArmor().Total(0));

        int PerSecond(EquipLayer layer, float own, float ownTime)
        {
            var blow = isBare ? StatFormula.Plain.Total(own) : ComputeHit(layer, own);
            return (int)MathF.Round(blow / ComputeFinalAttackTime(layer, ownTime, hero));
        }
    }

    /// <summary>What one blow or shot does; critical ones and charges do more.</summary>
    public int ComputeHit(EquipLayer layer, float own) => ComputeDamage(layer).Total(own + gear.GetDamage(layer));

    public float ComputeFinalAttackTime(EquipLayer layer, float ownTime, HeroLevelData hero) =>
        WeaponCombatModule.Hasten(ComputeAttackTime(layer, ownTime, hero), boosters.GetBonusValue(BonusType.AttackSpeed));

    /// <summary>The perks for survivor dungeons are left out: no other run has them.</summary>
    private float SumLearnt(BonusType type)
    {
        if (!_learnt.TryGetValue(type, out var sum))
        {
            sum = perks.Perks.Where(perk => perk.Category != PerkCategory.Survivor).Sum(perk => perk.GetBonusValue(type)) + talents.GetBonusValue(type);
            _learnt.Add(type, sum);
        }

        return sum;
    }

    private bool Holds(WeaponType weapon) => GetWeapon(EquipLayer.MeleeWeapon) == weapon || GetWeapon(EquipLayer.RangedWeapon) == weapon;

    private WeaponType GetWeapon(EquipLayer layer) => gear.Get(layer)?.WeaponType ?? WeaponType.None;

    private StatFormula Compute(BonusType increment, BonusType percent) => new(
        SumWithoutBoosters(increment),
        1 + SumWithoutBoosters(percent),
        boosters.GetBonusValue(increment),
        1 + boosters.GetBonusValue(percent));
}
