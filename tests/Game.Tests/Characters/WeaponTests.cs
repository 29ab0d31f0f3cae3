/*
 * Checks the numbers that weapon modules compute and the choice of whom they may strike. Each test
 * opens an Arena, gives a hero one weapon and asks that weapon directly, so no behaviour has to
 * run first. Probabilities are set to 2 where chance must not decide the outcome. Tests that
 * depend on time let it pass through the arena's Wait.
 */
using Quendal.Abilities;
using Quendal.Characters;

namespace Game.Tests.Characters;

public class WeaponTests
{
    /// <summary>
    /// A bonus of 1 halves the time, and a lasting one and one for the run multiply: 1 / 2 / 2 =
    /// 0.25. A malus of -1 doubles the time, where dividing by 1 + bonus would divide by zero.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0.5f)]
    [InlineData(-1, 0, 2)]
    [InlineData(0, 1, 0.5f)]
    [InlineData(1, 1, 0.25f)]
    public void Attacks_come_faster_or_slower(float lasting, float run, float time)
    {
        using var arena = new Arena();
        var weapon = new MeleeWeaponCombatModule { AttackTime = 1 };
        var hero = Arena.Hero(100, weapon);
        hero.Module<BonusesModule>().AddMod("axe", BonusType.AttackSpeed, lasting);
        hero.Module<BonusesModule>().AddMod("altar", BonusType.AttackSpeed, run, adventureOnly: true);
        Assert.Equal(time, weapon.ComputeAttackTime());
    }

    /// <summary>
    /// The percentage comes before the increment: 50 * 1.6 + 100 = 180. Fire multiplies that by 1.5
    /// to 270, and a critical hit by 2.5 to 450. The fire bonus leaves a physical blow alone.
    /// </summary>
    [Theory]
    [InlineData(DamageType.Physical, 0, 180)]
    [InlineData(DamageType.Fire, 0, 270)]
    [InlineData(DamageType.Physical, 1, 450)]
    public void Blows_are_as_hard_as_weapon_bonuses_and_luck_make_them(DamageType element, float critical, float damage)
    {
        using var arena = new Arena();
        var weapon = new MeleeWeaponCombatModule { DamageMin = 50, DamageMax = 50, BaseCriticalHitProbability = critical * 2 };
        var hero = Arena.Hero(100, weapon);
        hero.Grant(BonusType.DamagePercent, 0.6f);
        hero.Grant(BonusType.DamageIncrement, 100, run: true);
        hero.Grant(BonusType.AttackBoostFire, 0.5f);
        hero.Grant(BonusType.CriticalHitDamage, 0.5f);
        weapon.ComputeDamage(weapon, out var dealt, out var isCritical, element);
        Assert.Equal((damage, critical > 0), (dealt, isCritical));
    }

    /// <summary>
    /// The round lasts about two seconds, so 1.9 is too soon. A target at exactly the greatest
    /// range can be struck, but one at exactly the smallest cannot.
    /// </summary>
    [Theory]
    [InlineData(1.9f, 3, false)]
    [InlineData(2.1f, 3, true)]
    [InlineData(2.1f, 5, true)]
    [InlineData(2.1f, 5.1f, false)]
    [InlineData(2.1f, 1, false)]
    public void A_weapon_waits_for_the_round_and_minds_its_range(float seconds, float distance, bool can)
    {
        using var arena = new Arena();
        var weapon = new RangedWeaponCombatModule { AttackRange = 5, MinAttackRange = 1, CanCreateProjectile = true };
        Arena.Hero(100, weapon);
        var creature = Arena.Creature(100);
        creature.Object.Position = new Vector3(0, 0, distance);
        arena.Wait(seconds);
        Assert.Equal(can, weapon.CanAttack(creature));
    }

    [Fact]
    public void What_is_struck_is_slowed_and_pushed_unless_it_dodged()
    {
        using var arena = new Arena();
        var weapon = new MeleeWeaponCombatModule { DamageMin = 10, DamageMax = 10, SlowdownRatio = 0.4f, SlowdownDuration = 2, DotDamage = 1, DotCount = 2 };
        var (dodging, speed) = (new DodgingModule(), new SlowdownModule());
        Arena.Hero(100, weapon);
        var creature = Arena.Creature(100, dodging, speed);
        Assert.True(weapon.TryHit(weapon, creature));
        Assert.Equal((90, 0.6f), (creature.Health(), speed.SpeedMultiplier));

        // Longer than the slowdown of 2 seconds, so the multiplier of 0.6 has to be back at 1
        // before the second blow, which must not lower it again.
        arena.Wait(2.1f);
        dodging.SetDodgeProbability(2);
        weapon.TryHit(new Projectile(), creature);
        Assert.Equal((90, 1), (creature.Health(), speed.SpeedMultiplier));
    }

    /// <summary>
    /// The edge of the cone counts as inside: a point straight to the side is 90 degrees off, just
    /// half of 180, while a step back to z -0.1 puts it outside. An angle of zero still takes in
    /// what stands dead ahead.
    /// </summary>
    [Theory]
    [InlineData(0, 0.8f, 0, true)]
    [InlineData(0, 0.5f, 0, true)]
    [InlineData(0, -0.5f, 120, false)]
    [InlineData(1, 0, 180, true)]
    [InlineData(1, -0.1f, 180, false)]
    public void Cones_take_in_what_stands_right_before_the_attacker(float x, float z, float angle, bool inside) =>
        Assert.Equal(inside, Cone.IsInArea(new Vector3(x, 0, z), Vector3.Zero, 5, angle, Vector3.UnitZ, checkDistance: true));

    [Fact]
    public void Ricochets_look_for_the_nearest_that_no_wall_hides()
    {
        using var arena = new Arena();
        var weapon = new RangedWeaponCombatModule { _areaTargetsMask = Layers.All };
        Arena.Hero(100, weapon).Object.Position = new Vector3(0, 0, -20);
        var (struck, hidden, seen) = (Arena.Creature(100), Arena.Creature(100), Arena.Creature(100));
        hidden.Object.Position = new Vector3(0, 0, 3);
        seen.Object.Position = new Vector3(3, 0, 4);
        // The wall at z 1.5 crosses the straight line to the hidden creature at z 3. The seen one
        // is farther, 5 away, but about 37 degrees off the given direction and so within half of
        // 160.
        World.Add(new SceneObject { Position = new Vector3(0, 0, 1.5f), Components = { new BoxCollider { Size = new Vector3(1, 3, 0.2f) } } });
        Assert.Same(seen, weapon.GetNearestVisibleTargetExcept(struck.Object.Position, struck, Vector3.UnitZ, 160));
    }
}
