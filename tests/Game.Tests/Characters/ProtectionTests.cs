using Quendal.Abilities;
using Quendal.Characters;

namespace Game.Tests.Characters;

public class ProtectionTests
{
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
        shield.Hits.Value = 40;
        arena.Wait(1);
        Assert.Equal(40 - 40 * 0.03f, shield.Hits.Value, 0.001f);
    }
}
