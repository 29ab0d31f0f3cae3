/*
 * Checks what becomes of a blow on its way to the health: shield, armour, reductions, dodging,
 * reflection and corruption. Each test lets a fighter enter with the modules in question, grants
 * bonuses where needed and sends one or more hits through GetHit or Strike. It then compares the
 * injury, the health and what is left of each protection. The last test calls the elemental
 * validator directly and reads the changed hit, so nobody is struck there.
 */
using Quendal.Abilities;
using Quendal.Characters;

namespace Game.Tests.Characters;

public class DamageTests
{
    [Fact]
    public void A_blow_goes_through_holy_shield_and_armour_to_the_health()
    {
        using var arena = new Arena();
        var (armour, shield) = (new ArmorModule { BaseArmorIncrement = 10 }, new HolyShieldModule { _percentFromHealth = 0.1f, _attenuation = 0 });
        var hero = Arena.Hero(100, armour, shield, new CurseModule());
        hero.Grant(BonusType.HolyShieldOnStart, 1);
        // Play is called by hand after the grant, since the bonus has to be there when the shield
        // is set up.
        shield.Play();

        var hit = new Hit(null, Vector3.Zero, Vector3.UnitY, 15, corruption: 5);
        Assert.True(hero.GetHit(hit, out var injury));
        // A tenth of 100 health makes a shield of 10. It takes 10 of the 15, and armour takes the
        // other 5 and keeps 5.
        Assert.Equal((0, 5, 100), (shield.Hits.Value, armour.Hits.Value, hero.Health()));
        // Nothing reached the health, so the blow's corruption is wiped as well.
        Assert.Equal((0, 0, 0), (injury, hit.corruption, hero.CurseModule!.Corruption.Value));
        // The shield is spent and 5 armour is left, so 10 of 15 get through.
        Assert.Equal(10, hero.Strike(15));
    }

    /// <summary>
    /// The ignored share goes straight to the health and armour meets the rest. With 0.5, 25 of 50
    /// pass, and the other 25 leave 5 of the 30 armour.
    /// </summary>
    [Theory]
    [InlineData(0, 50, 0, 20)]
    [InlineData(0.5f, 50, 5, 25)]
    [InlineData(1, 50, 30, 50)]
    public void Some_blows_pass_armour_in_part(float ignore, float damage, float left, float through)
    {
        using var arena = new Arena();
        var creature = Arena.Creature(100, new ArmorModule { BaseArmorIncrement = 30 });
        creature.GetHit(new Hit(null, Vector3.Zero, Vector3.Zero, damage, armorIgnore: ignore), out var injury);
        Assert.Equal((left, through), (creature.Module<ArmorModule>().Hits.Value, injury));
    }

    /// <summary>
    /// A reduction above 1 stops at no damage, and a negative one does not make the blow stronger.
    /// Protection from freezing does nothing against fire.
    /// </summary>
    [Theory]
    [InlineData(BonusType.DamageReductionFire, 0.3f, 70)]
    [InlineData(BonusType.DamageReductionFire, 1.5f, 0)]
    [InlineData(BonusType.DamageReductionFire, -0.5f, 100)]
    [InlineData(BonusType.DamageReductionFreeze, 0.3f, 100)]
    [InlineData(BonusType.DamageReductionPerSkullsCount, 0.25f, 75)]
    public void Bonuses_soften_blows(BonusType bonus, float value, float injury)
    {
        using var arena = new Arena();
        // With 200 health a blow of 100 cannot be cut short by death, so the injury shows the
        // reduction alone.
        var hero = Arena.Hero(200, new InjuryReductionModule());
        hero.Grant(bonus, value);
        Assert.Equal(injury, hero.Strike(100, DamageType.Fire), 0.001f);
    }

    [Fact]
    public void A_headshot_takes_everything_whatever_protects_the_target()
    {
        using var arena = new Arena();
        var creature = Arena.Creature(100, new ArmorModule { BaseArmorIncrement = 500 });
        creature.Grant(BonusType.DamageReductionPerSkullsCount, 1);
        // The blow itself is only 1, so the injury of 100 comes from the headshot.
        creature.GetHit(new Hit(null, Vector3.Zero, Vector3.Zero, 1, isHeadshot: true), out var injury);
        Assert.Equal((100, false), (injury, creature.IsAlive));
    }

    [Fact]
    public void Who_dodges_takes_nothing_but_grows_angry_all_the_same()
    {
        using var arena = new Arena();
        var (eyes, dodging) = (new BaseEnemyModule(), new DodgingModule());
        var creature = Arena.Creature(100, eyes, dodging);
        creature.Aggressive = true;
        // A probability above 1 makes the dodge certain, so the test does not hang on chance.
        dodging.SetDodgeProbability(2);
        Assert.False(creature.GetHit(new Hit(null, Vector3.Zero, Vector3.Zero, 50, damageSource: new Projectile()), out _));
        Assert.Equal((100, 30), (creature.Health(), eyes.DetectionRange));
    }

    [Fact]
    public void Reflected_damage_hurts_whoever_owns_the_weapon()
    {
        using var arena = new Arena();
        var (hero, creature) = (Arena.Hero(100, new ReflectDamageModule()), Arena.Creature(100));
        hero.Grant(BonusType.DamageReflect, 0.5f);
        var shot = new Projectile { Owner = creature };
        hero.GetHit(new Hit(null, Vector3.Zero, Vector3.Zero, 40, damageSource: shot, canBeReflected: true), out _);
        // The hero takes the full 40, and half of it, 20, goes to the owner of the shot.
        Assert.Equal((60, 80), (hero.Health(), creature.Health()));

        // After a frame the owner is gone. The same shot must still hurt the hero without failing
        // for want of someone to reflect to.
        creature.Destroy();
        arena.Wait(0.02f);
        hero.GetHit(new Hit(null, Vector3.Zero, Vector3.Zero, 40, damageSource: shot, canBeReflected: true), out _);
        Assert.Equal(20, hero.Health());
    }

    /// <summary>
    /// Half of 2.2 is 1.1, yet 2 are gained, so a fraction is rounded up. A reduction above 1
    /// leaves nothing. The blow of 1 meets no armour, which matters because a blow that is fully
    /// stopped brings no corruption.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 2.2f, 2)]
    [InlineData(1.5f, 2.2f, 0)]
    [InlineData(0, 3, 3)]
    public void Corrupting_blows_fill_the_heros_corruption(float reduction, float corruption, float gained)
    {
        using var arena = new Arena();
        var hero = Arena.Hero(100, new CurseModule());
        hero.Grant(BonusType.CorruptedDamageReduction, reduction);
        hero.GetHit(new Hit(null, Vector3.Zero, Vector3.Zero, 1, corruption: corruption), out _);
        Assert.Equal(gained, hero.CurseModule!.Corruption.Value);
    }

    [Fact]
    public void Bonuses_of_the_run_change_the_maximum_and_keep_the_share_of_health()
    {
        using var arena = new Arena();
        var hero = Arena.Hero(100);
        hero.Strike(50);
        hero.Grant(BonusType.HealthPercent, -0.2f, run: true);
        // The maximum falls from 100 to 80, and half of that is 40, as 50 was half of 100.
        Assert.Equal((40, 80), (hero.Health(), hero.Module<AttributesModule>().Hits.MaxValue));
    }

    /// <summary>
    /// In the first three rows tick times count is twice the blow of 100: 40 x 5, 20 x 10 and 200 x
    /// 1. Note that seconds is compared with dotCount. Holy has no such damage and triples the blow
    /// against the undead instead.
    /// </summary>
    [Theory]
    [InlineData(DamageType.Fire, 40, 5, 1)]
    [InlineData(DamageType.Poison, 20, 10, 0.5f)]
    [InlineData(DamageType.Dark, 200, 1, 2)]
    [InlineData(DamageType.Holy, 0, 0, 1)]
    public void Elements_bring_damage_over_time(DamageType element, float tick, float seconds, float interval)
    {
        using var arena = new Arena();
        var hit = FighterExtensions.Blow(100, element);
        var undead = Arena.Creature(100);
        undead.Faction = Faction.Undead;
        new ElementalAttackValidator().ValidateElementalDamage(new RangedWeaponCombatModule(), undead, hit);
        Assert.Equal((tick, seconds, interval), (hit.dotDamage, hit.dotCount, hit.dotInterval));
        Assert.Equal(element == DamageType.Holy ? 300 : 100, hit.damage);
    }
}
