/*
 * Checks whom a melee blow hits, when it lands and when the hero may use his blade instead of his
 * bow. The blows are started with Attack and watched between short waits, except in the last test,
 * which calls TryHit directly. Shooter supplies a hero with a ranged weapon where one is needed;
 * the other tests build their own arena.
 */
using Game.Tests.Abilities;
using Quendal.Abilities;
using Quendal.Characters;

namespace Game.Tests.Characters;

public class MeleeTests
{
    /// <summary>
    /// With an area of 120 a creature straight ahead or right beside the hero is struck at 1.4
    /// units, but not one standing behind him at 1. An area of 360 reaches that one too, while 2.6
    /// is too far even in front.
    /// </summary>
    [Theory]
    [InlineData(0, 1.4f, false, true)]
    [InlineData(1.4f, 0, false, true)]
    [InlineData(0, 2.6f, false, false)]
    [InlineData(0, -1, false, false)]
    [InlineData(0, -1, true, true)]
    public void A_blow_strikes_whoever_stands_before_or_beside_when_it_lands(float x, float z, bool allAround, bool struck)
    {
        using var arena = new Arena();
        // Equal minimum and maximum damage take chance out of the result, so a hit leaves exactly
        // 90.
        var blade = new MeleeWeaponCombatModule { _areaTargetsMask = Layers.All, DamageMin = 10, DamageMax = 10, AttackArea = allAround ? 360 : 120 };
        var hero = Arena.Hero(100, blade);
        var creature = Arena.Creature(100).At(0, 9);
        arena.Wait(2.1f);
        blade.Attack(creature);
        arena.Wait(0.1f);
        // The attack began with the creature 9 units away. Moving it during the swing shows that
        // its place counts when the blow lands, between 0.18 and 0.24 seconds after the start, and
        // not when it begins.
        creature.At(x, z);
        arena.Wait(0.08f);
        // The mask covers all layers, the hero's own included, and still he must not hurt himself.
        Assert.Equal((100, 100), (creature.Health(), hero.Health()));
        arena.Wait(0.06f);
        Assert.Equal(struck ? 90 : 100, creature.Health());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_announced_blow_fills_its_mark_and_dies_with_the_attacker(bool dies)
    {
        var area = new AttackAreaModule();
        using var range = new Shooter();
        var claws = new MeleeWeaponCombatModule { _areaTargetsMask = Layers.All, Channelling = true, ChannellingTime = 1, AttackRange = 2 };
        var creature = Arena.Creature(100, claws, area).At(0, -6);
        range.Wait(2.1f);
        claws.Attack(range.Hero);
        range.Wait(0.5f);
        var mark = Assert.Single(Shooter.Marks);
        // Half of the one-second announcement has passed, so the mark is half full. It is drawn
        // wider than the attack range by the width of its rim.
        Assert.Equal((2 + Rim.Width, 180, 0.5f), (mark.Range, mark.Angle, MathF.Round(mark.Progress, 1)));
        Assert.Equal(100, range.Hero.Health());

        // The attacker dies before the announced second is over. The mark must vanish in both
        // cases, but only a living attacker does harm.
        if (dies)
            creature.Strike(100);
        range.Wait(0.8f);
        Assert.Empty(Shooter.Marks);
        Assert.Equal(!dies, range.Hero.Health() < 100);
    }

    /// <summary>
    /// At distance 1 the creature is inside the bow's minimum of 1.5, so the blade takes over; at 3
    /// the bow does. Asking for the blade turns that round, as 3 is still within its range of 4.
    /// Charging forbids both.
    /// </summary>
    [Theory]
    [InlineData(1, false, false, true, false)]
    [InlineData(3, false, false, false, true)]
    [InlineData(3, true, false, true, false)]
    [InlineData(3, false, true, false, false)]
    [InlineData(1, false, true, false, false)]
    public void The_hero_draws_the_blade_only_when_somebody_is_too_close_or_the_player_wants_it(
        float distance, bool asked, bool charges, bool blade, bool bow)
    {
        var (sword, button) = (new PlayerMeleeWeaponCombatModule { AttackRange = 4 }, new ChargeControllerModule());
        using var range = new Shooter(
            new PlayerRangedWeaponCombatModule { AttackRange = 9, MinAttackRange = 1.5f, CanCreateProjectile = true }, sword, button, new ChargeAttackModule());
        // The hero of the Shooter stands at -5 on this axis, so adding the distance places the
        // creature that far in front of him.
        var creature = Arena.Creature(100).At(0, -5 + distance);
        range.Wait(2.1f);
        if (asked)
            sword.HandleInput();
        if (charges)
            button.StartCharging(new VirtualButtonChargeModule());
        range.Wait(0.3f);
        Assert.Equal((blade, bow), (sword.CanAttack(creature), range.Weapon.CanAttack(creature)));
    }

    /// <summary>
    /// The physical blow costs 35: its own 20 and 15 more brought by the two bonuses. A blow that
    /// is fire already deals only its 20, so the additions are not stacked on it.
    /// </summary>
    [Theory]
    [InlineData(DamageType.Physical, 65)]
    [InlineData(DamageType.Fire, 80)]
    public void Physical_blows_bring_the_elements_of_power_ups_along(DamageType element, float left)
    {
        using var arena = new Arena();
        var blade = new MeleeWeaponCombatModule { DamageMin = 20, DamageMax = 20, DamageType = element };
        var hero = Arena.Hero(100, blade, new AttackBoostModule());
        hero.Grant(BonusType.LivingFlame, 2);
        hero.Grant(BonusType.AttackBoostFire, 6.5f);
        var creature = Arena.Creature(100);
        blade.TryHit(blade, creature);
        Assert.Equal(left, creature.Health());
    }
}
