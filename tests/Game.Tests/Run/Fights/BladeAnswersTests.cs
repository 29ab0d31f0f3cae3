using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Game.Tests.Run;

/// <summary>What a tap does in the moment after it.</summary>
public sealed class BladeAnswersTests : QuietRoom
{
    private const int Stump = 104;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_tap_strikes_at_once_also_when_he_has_just_shot_or_looks_away(int hero)
    {
        var creature = Face(hero, 2);
        var (bow, blade) = (Hero.Module<PlayerRangedWeaponCombatModule>(), Hero.Module<PlayerMeleeWeaponCombatModule>());
        Wait(2.5f);
        bow.Attack(creature);
        Host.Step(3);
        Assert.False(bow.IsDue);
        Hero.Object.Rotation = Turn.ByYaw(150);
        var health = creature.Health();
        Host.Press(Key.Space);
        Host.Until(() => blade is { IsAttacking: true, IsAsked: true }, limit: 0.08f);
        Wait(0.25f);
        Assert.True(creature.Health() < health);
    }

    [Theory]
    [InlineData(0.15f, true)]
    [InlineData(0.4f, false)]
    public void A_tap_meets_whoever_comes_close_a_moment_later(float later, bool strikes)
    {
        var creature = Face(1, 6);
        var blade = Hero.Module<PlayerMeleeWeaponCombatModule>();
        Wait(2.5f);
        Host.Press(Key.Space);
        Wait(later);
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 2;
        Wait(0.08f);
        Assert.Equal(strikes, blade is { IsAttacking: true, IsAsked: true });
    }

    /// <summary>It stands there and does nothing by itself, and neither does he.</summary>
    private EnemyCharacter Face(int hero, float distance)
    {
        BeginAlone(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        return Tame(Outing.Summon(Stump, Hero.Object.Position + Vector3.UnitZ * distance));
    }
}
