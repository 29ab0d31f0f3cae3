/*
 * Checks the three things that take damage in place of health: armour, the holy shield and a
 * carried shield. The first two keep a current and a maximum value that grow with bonuses, so the
 * tests grant bonuses and compare both. The carried shield is tested with real projectiles against
 * a turned creature.
 */
using Game.Tests.Abilities;
using Quendal.Abilities;
using Quendal.Characters;

namespace Game.Tests.Characters;

public class ProtectionTests
{
    /// <summary>
    /// The flat bonus raises only the maximum to 50 and leaves the armour empty. The percentage
    /// raises it by half to 75, and just that gain of 25 is filled in at once.
    /// </summary>
    [Fact]
    public void Armour_grows_with_its_bonuses_and_is_worn_at_once_when_gained_in_percent()
    {
        using var arena = new Arena();
        var hero = Arena.Hero(100);
        var armour = hero.Module<ArmorModule>();
        hero.Grant(BonusType.ArmorIncrement, 50, run: true);
        Assert.Equal((0, 50), (armour.Hits.Value, armour.Hits.MaxValue));

        hero.Grant(BonusType.ArmorPercent, 0.5f, run: true);
        Assert.Equal((25, 75), (armour.Hits.Value, armour.Hits.MaxValue));
    }

    [Fact]
    public void A_continued_run_starts_with_the_armour_it_had()
    {
        using var arena = new Arena();
        List<float> told = [];
        // The command is set before the module joins the hero, so it hears the very first report.
        // That must be the saved 12, told once, without the full 20 showing up first.
        var armour = new ArmorModule { BaseArmorIncrement = 20, HitsOnStartup = 12, HitsChangedCommand = told.Add };
        Arena.Hero(100, armour);
        Assert.Equal([12], told);
    }

    [Fact]
    public void The_holy_shield_exists_by_bonuses_and_drains_by_itself()
    {
        using var arena = new Arena();
        var shield = new HolyShieldModule();
        var hero = Arena.Hero(100, shield);
        Assert.Equal(0, shield.Hits.MaxValue);

        hero.Grant(BonusType.HolyCondemn, 1);
        hero.Grant(BonusType.HolyShieldPercent, 1, run: true);
        // Set by hand, so that the drain starts from a known value: 3 percent of 40 is lost in one
        // second, which leaves 38.8.
        shield.Hits.Value = 40;
        arena.Wait(1);
        Assert.Equal(40 - 40 * 0.03f, shield.Hits.Value, 0.001f);
    }

    /// <summary>
    /// Two shots of 10 fly at the creature. Turned by 180 degrees it faces them: a strength of 15
    /// ends at -5, so the shield stops the second shot whole even though that one breaks it. An
    /// unbreakable shield keeps its 0 and still blocks. Shots from the side or behind cost 20
    /// health and leave the shield as it was.
    /// </summary>
    [Theory]
    [InlineData(180, 15, true, 0, -5)]
    [InlineData(180, 25, true, 0, 5)]
    [InlineData(180, 0, false, 0, 0)]
    [InlineData(90, 15, true, 20, 15)]
    [InlineData(0, 0, false, 20, 0)]
    public void A_shield_stops_shots_from_the_front_while_it_holds(float yaw, float strength, bool breaks, float taken, float left)
    {
        var shield = new ShieldModule { UseBlock = true, IsDestructible = breaks, MaxHP = strength };
        using var range = new Shooter();
        var creature = Arena.Creature(100, shield).At(0, 0);
        creature.Object.Rotation = Turn.ByYaw(yaw);
        // The projectiles get the weapon's own TryHit as their handler, so that blocking and
        // damage go the usual way. The wait afterwards gives both of them time to arrive.
        for (var i = 0; i < 2; i++)
            range.Shoot<Projectile>(set: shot => shot.OnHit = (carrier, target) => range.Weapon.TryHit(carrier, target));
        range.Wait(1);
        Assert.Equal((100 - taken, left), (creature.Health(), shield.HP));
    }
}
