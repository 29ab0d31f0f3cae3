using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Game.Tests.Run;

/// <summary>What the choices of a player are worth in a fight.</summary>
public sealed class HeroFightTests : RealOuting
{
    [Fact]
    public void A_charged_shot_flies_through_three_creatures_and_is_worth_four_to_each()
    {
        EnterAlone(new Outing(2));
        Hero.Grant(BonusType.CriticalHitChance, -1);
        Hero.Grant(BonusType.LivingFlame, -Hero.Module<BonusesModule>().GetBonusValue(BonusType.LivingFlame));
        foreach (var weapon in Hero.Controller.Modules.OfType<WeaponCombatModule>())
            weapon.BaseCriticalHitProbability = 0;
        var row = Enumerable.Range(0, 3).Select(i => Dummy(Hero.Object.Position + Vector3.UnitZ * (3 + 1.5f * i))).ToList();
        var whole = row[0].Health();
        Host.Until(() => row[0].Health() < whole);
        var plain = whole - row[0].Health();

        Devices.Of(Key.Space).IsPressed = true;
        Wait(2);
        var before = row.ConvertAll(creature => creature.Health());
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => row[2].Health() < whole);
        Assert.All(row.Zip(before), pair => Assert.Equal(4 * plain, pair.Second - pair.First.Health(), tolerance: 0.1f));
    }
}
