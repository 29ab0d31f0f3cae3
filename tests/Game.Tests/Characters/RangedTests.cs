/*
 * Checks ranged attacks from the aiming lines to the damage, including the volleys and charged
 * shots that bonuses add. Shooter owns the arena, the hero and his weapon; tests fire through
 * Attack or directly through ShotTo and then inspect the projectiles in the world. Charging runs
 * from StartCharging to StopCharging, and the time held between them decides what the next shot
 * does. Bow and Charged supply the two hero weapons with fixed settings.
 */
using Game.Tests.Abilities;
using Quendal.Abilities;
using Quendal.Characters;

namespace Game.Tests.Characters;

public class RangedTests
{
    [Fact]
    public void An_announced_volley_flies_along_its_lines_and_repeats_no_other_dice()
    {
        // The random offset gives the three shots directions that cannot be known beforehand. The
        // shown lines and the later projectiles must nevertheless agree.
        var bow = new RangedWeaponCombatModule
        {
            CanCreateProjectile = true,
            ProjectileGraphicsID = 1,
            ProjectileCount = 3,
            ProjectileAngle = 6,
            ProjectileRandomAngleOffset = 4,
            Channelling = true,
            ChannellingTime = 0.5f,
            TargetingTime = 0.3f,
            ProjectileBounces = 1,
            _aimingLineMask = Layers.Of(12),
        };
        using var range = new Shooter(bow, new AttackAreaModule());
        Shooter.Wall(3, 12);
        Shooter.Wall(-8, 12);
        range.Wait(2.1f);
        bow.Attack(null);
        // One draw is taken from the rules' dice after every frame of aiming. If redrawing the
        // lines set those dice back each time, the same number would come again, so all ten must
        // differ.
        var draws = new List<float>();
        for (var i = 0; i < 10; i++)
        {
            range.Wait(0.02f);
            draws.Add(Dice.Rules.Unit());
        }

        Assert.Equal(10, draws.Distinct().Count());
        // The points are copied now, while the aim is still shown, to be compared with the
        // projectiles after firing. Each line turns once at either wall, 0.1 before its centre.
        var lines = World.All<Polyline>().Select(line => line.Points.ToArray()).ToList();
        Assert.All(lines, line => Assert.Equal((2.9f, -7.9f), (MathF.Round(line[1].Z, 2), MathF.Round(line[2].Z, 2))));
        // Together with the 0.2 seconds of the loop this passes the announcement of 0.5, so the
        // volley has been fired and the marks must be hidden.
        range.Wait(0.36f);
        Assert.DoesNotContain(World.All<ProjectileTarget>(), line => line.IsShowed);
        Assert.Equal(
            lines.Select(line => Yaw(line[1] - line[0])),
            World.All<Projectile>().Select(shot => Yaw(shot.Object.Forward)));

        static float Yaw(Vector3 way) => MathF.Round(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 1);
    }

    /// <summary>
    /// A plain hit takes 10, a weapon without DamageOnHit takes nothing, and a Headshot value of 2
    /// kills outright.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 90)]
    [InlineData(false, 0, 100)]
    [InlineData(true, 2, 0)]
    public void A_shot_does_what_its_weapon_can(bool hurts, float headshot, float left)
    {
        using var range = new Shooter(new RangedWeaponCombatModule { CanCreateProjectile = true, ProjectileGraphicsID = 1, DamageOnHit = hurts });
        range.Hero.Grant(BonusType.Headshot, headshot);
        var creature = Arena.Creature(100).At(0.5f, -2);
        range.Wait(2.1f);
        range.Weapon.Attack(creature);
        range.Wait(1);
        Assert.Equal(left, creature.Health());
    }

    /// <summary>
    /// Extra front shots and bursts lower the damage of each shot from 10 to 5.5, while shots to
    /// the back, side or diagonal keep it whole. One diagonal step gives 45 degrees to both sides,
    /// two give 22.5 and 67.5.
    /// </summary>
    [Theory]
    [InlineData(BonusType.FrontProjectilesCount, 2, new float[] { 0, 0, 0 }, 5.5f)]
    [InlineData(BonusType.BackProjectile, 1, new float[] { 0, 180 }, 10)]
    [InlineData(BonusType.SideProjectiles, 1, new float[] { 0, 90, 270 }, 10)]
    [InlineData(BonusType.DiagonalProjectiles, 1, new float[] { 0, 45, 315 }, 10)]
    [InlineData(BonusType.DiagonalProjectiles, 2, new float[] { 0, 22.5f, 67.5f, 292.5f, 337.5f }, 10)]
    [InlineData(BonusType.BurstProjectiles, 1, new float[] { 0, 0 }, 5.5f)]
    public void Power_ups_make_volleys_of_the_heros_shots(BonusType bonus, float value, float[] ways, float damage)
    {
        using var range = new Shooter(Bow());
        range.Hero.Grant(bonus, value);
        range.Weapon.ShotTo(Vector3.Zero);
        // The second shot of a burst comes a little after the first, so the projectiles are
        // counted only now.
        range.Wait(0.2f);
        // The remainder is taken after rounding, so an angle just under 360 counts as 0.
        Assert.Equal(ways, World.All<Projectile>().Select(shot => MathF.Round(shot.Object.Yaw, 1) % 360).Order());
        range.Weapon.ComputeDamage(World.First<Projectile>()!, out var dealt, out _, DamageType.Physical);
        Assert.Equal(damage, dealt, 0.001f);
    }

    [Fact]
    public void A_power_up_charges_every_so_manieth_shot()
    {
        var charged = Charged();
        using var range = new Shooter(Bow(), charged);
        // The value is the number of plain shots between charged ones: with 2, every third shot is
        // charged.
        range.Hero.Grant(BonusType.VenomFangs, 2);
        var (shots, fired) = (new List<bool>(), 0);
        charged.OnAttack += () => fired++;
        for (var i = 0; i < 6; i++)
        {
            var before = fired;
            range.Weapon.ShotTo(Vector3.Zero);
            shots.Add(fired > before);
        }

        Assert.Equal([false, false, true, false, false, true], shots);
    }

    /// <summary>
    /// A plain shot leaves 90. Only a full charge doubles the damage and leaves 80, while 0.8
    /// seconds of holding gains nothing. Without an enemy tag no shot is fired, hence 100.
    /// </summary>
    [Theory]
    [InlineData(0.08f, true, 0, 90)]
    [InlineData(0.8f, true, 0.7f, 90)]
    [InlineData(1.1f, true, 1, 80)]
    [InlineData(1.1f, false, 1, 100)]
    public void A_full_charge_makes_the_next_shot_twice_as_hard(float held, bool hasEnemy, float progress, float left)
    {
        var (button, thumb, charge) = (new ChargeControllerModule(), new VirtualButtonChargeModule(), new ChargeAttackModule { ChargingTime = 2 });
        using var range = new Shooter(
            Bow(), Charged(), new PlayerMeleeWeaponCombatModule(), button, charge, new NearestEnemyModule { _enemyTags = hasEnemy ? ["Enemy"] : [] });
        // Shortens the charging time of 2 seconds so far that holding for 1.1 is enough to fill
        // it.
        range.Hero.Grant(BonusType.ChargingSpeed, 0.5f);
        var creature = Arena.Creature(100).At(0, -2);
        range.Wait(2.1f);
        button.StartCharging(thumb);
        range.Wait(held);
        Assert.Equal(progress, charge.Progress.Value, 0.11f);

        button.StopCharging(thumb);
        range.Wait(0.02f);
        // Releasing empties the progress in every case. Only a full charge with an enemy to shoot
        // at holds the hero in place, and the shot below sets him free again.
        Assert.Equal((0, left != 80), (charge.Progress.Value, charge.CanMove));
        if (hasEnemy)
            range.Weapon.ShotTo(creature.Object.Position);
        range.Wait(0.6f);
        Assert.Equal((left, true), (creature.Health(), charge.CanMove));
    }

    /// <summary>
    /// No shot follows the release, so nothing but time can free the hero: he is still held after
    /// 0.4 seconds and may move after 0.6.
    /// </summary>
    [Fact]
    public void A_charge_that_is_never_fired_lets_the_hero_go_on()
    {
        var (button, thumb, charge) = (new ChargeControllerModule(), new VirtualButtonChargeModule(), new ChargeAttackModule { ChargingTime = 0.2f });
        using var range = new Shooter(Bow(), button, charge, new NearestEnemyModule { _enemyTags = ["Enemy"] });
        Arena.Creature(100);
        button.StartCharging(thumb);
        range.Wait(0.4f);
        button.StopCharging(thumb);
        range.Wait(0.4f);
        Assert.False(charge.CanMove);
        range.Wait(0.2f);
        Assert.True(charge.CanMove);
    }

    [Fact]
    public void The_blind_fire_their_charge_anywhere()
    {
        var charged = Charged();
        using var range = new Shooter(Bow(), charged);
        charged.Blinded = true;
        range.Hero.Grant(BonusType.VenomFangs, 0.5f);
        for (var i = 0; i < 12; i++)
            range.Weapon.ShotTo(Vector3.Zero);
        // Plain shots fly straight along the other axis, so any sideways part marks a stray one.
        // No time passes between the shots, so all projectiles are still in the world to be
        // counted, and half as many stray ones as shots are expected.
        Assert.Equal(6, World.All<Projectile>().Count(shot => MathF.Abs(shot.Object.Forward.X) > 0.001f));
    }

    private static PlayerRangedWeaponCombatModule Bow() => new() { CanCreateProjectile = true, ProjectileGraphicsID = 1, ProjectileSpeed = 10 };

    /// <summary>
    /// Minimum and maximum damage are equal, so that chance cannot change what a charged shot
    /// deals.
    /// </summary>
    private static PlayerChargeRangedWeaponCombatModule Charged() =>
        new() { CanCreateProjectile = true, ProjectileGraphicsID = 1, ProjectileSpeed = 10, DamageMin = 10, DamageMax = 10 };
}
