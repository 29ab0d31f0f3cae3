using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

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

    /// <summary>Once: then it is wary for a while. Of the blows that he strikes by himself it always is.</summary>
    [Theory]
    [InlineData(CreatureQuality.Common)]
    [InlineData(CreatureQuality.Elite)]
    public void A_tap_strikes_whoever_winds_up_much_harder(CreatureQuality quality)
    {
        var creature = Face(1, 2, quality);
        Wait(2.5f);
        Tap(creature); // takes its armour
        Wait(0.6f);
        var plain = Tap(creature);
        WindUp(creature);
        Hero.Module<PlayerMeleeWeaponCombatModule>().Attack(creature);
        Assert.InRange(Lost(creature, 0.4f) / plain, 0.7f, 0.85f);

        WindUp(creature);
        Assert.Equal(creature, Hero.Module<BladeInputModule>().Open);
        Assert.Equal(GuardModule.Harm, Tap(creature) / plain, 0.05f);
        WindUp(creature);
        Assert.Null(Hero.Module<BladeInputModule>().Open);
    }

    [Fact]
    public void A_leader_who_endures_one_blow_after_another_feels_the_one_that_finds_him_winding_up()
    {
        var leader = Face(1, 2, CreatureQuality.Elite);
        Get<MapEnemiesModule>().Meet(leader);
        Wait(2.5f);
        var life = leader.Module<AttributesModule>().Hits;
        life.MaxValue = 8 * Tap(leader);
        life.Value = life.MaxValue;
        Wait(1);
        Assert.Equal(0.08f, Tap(leader) / life.MaxValue, 0.005f);
        WindUp(leader);
        Assert.Equal(0.14f, Tap(leader) / life.MaxValue, 0.005f);
    }

    /// <summary>The health that a tap takes.</summary>
    private float Tap(EnemyCharacter creature)
    {
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 2; // a blow throws it back
        Host.Press(Key.Space);
        return Lost(creature, 0.4f);
    }

    private float Lost(EnemyCharacter creature, float seconds)
    {
        var health = creature.Health();
        Wait(seconds);
        return health - creature.Health();
    }

    private void WindUp(EnemyCharacter creature)
    {
        Wait(1); // its last blow is over
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 2;
        creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Wait(0.2f);
    }

    /// <summary>It stands there and does nothing by itself, and neither does he.</summary>
    private EnemyCharacter Face(int hero, float distance, CreatureQuality quality = CreatureQuality.Common)
    {
        BeginAlone(new Outing(2, GameDifficulty.Medium, hero) { Piece = "Ground 0" });
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        LetTheHeroEndureAll();
        foreach (var weapon in Hero.Controller.Modules.OfType<WeaponCombatModule>())
            weapon.BaseCriticalHitProbability = 0;
        Hero.At(0, 3);
        return Tame(Outing.Summon(Stump, Hero.Object.Position + Vector3.UnitZ * distance, quality));
    }
}
