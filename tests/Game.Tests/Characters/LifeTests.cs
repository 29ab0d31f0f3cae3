/*
 * Follows characters through death, revival, healing and rage. Each test puts a hero or creature
 * with 100 health into its own arena, deals exact damage with Strike and moves the game clock with
 * Wait, so the expected moments are sums of the waits before them.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Characters;

public class LifeTests
{
    /// <summary>
    /// The capsule goes out in the same moment as the deadly blow, before any time passes. After 4
    /// seconds the body lies half a unit deep, and by 5.1 seconds it has left the world.
    /// </summary>
    [Fact]
    public void A_dead_creature_lies_sinks_and_is_gone()
    {
        using var arena = new Arena();
        var creature = Arena.Creature(100, new DeathModule());
        var body = creature.Object;
        creature.Strike(100);
        Assert.False(body.Get<CharacterCapsule>()!.Enabled);

        arena.Wait(4);
        Assert.Equal(-0.5f, body.Position.Y, 0.02f);
        arena.Wait(1.1f);
        Assert.False(creature.Exists());
    }

    /// <summary>
    /// The revival falls between 1.9 and 2.1 seconds after death, which is why the waits stop on
    /// either side of it. OnFinalDeath must stay silent the first time and fire once the single
    /// second life is spent.
    /// </summary>
    [Fact]
    public void A_second_life_comes_by_itself_once()
    {
        using var arena = new Arena();
        var (second, asked) = (new SecondLifeModule(), 0);
        var hero = Arena.Hero(100, new DeathModule(), new ReviveModule(), second);
        second.OnFinalDeath += () => asked++;
        hero.Grant(BonusType.SecondLife, 1);
        hero.Strike(100);
        arena.Wait(1.9f);
        Assert.False(hero.IsAlive);

        arena.Wait(0.2f);
        Assert.Equal((100, 0), (hero.Health(), asked));
        // Right after revival a blow is refused. The following wait of 1.6 seconds outlasts this
        // protection, so that the next strike can kill.
        Assert.False(hero.GetHit(FighterExtensions.Blow(10), out _));

        arena.Wait(1.6f);
        hero.Strike(100);
        Assert.Equal(1, asked);
    }

    /// <summary>
    /// One revival by advert or gems is open on both difficulties. Having used it closes the way on
    /// Medium but not on Easy.
    /// </summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, true)]
    [InlineData(GameDifficulty.Medium, false)]
    public void Adverts_and_gems_revive_without_end_only_on_easy(GameDifficulty difficulty, bool again)
    {
        using var arena = new Arena();
        var run = new AdventureService(new AdventureData { Difficulty = (int)difficulty }, new RandomizeService(null));
        // The module is never put on a hero, so the answer can come only from the run's difficulty
        // and the flag set below.
        var revive = new ReviveModule { _adventureService = run };
        Assert.True(revive.CanReviveForAdOrGems());
        revive.RevivedByAdOrGems = true;
        Assert.Equal(again, revive.CanReviveForAdOrGems());
    }

    [Fact]
    public void Reviving_makes_stronger_if_a_bonus_says_so_and_declining_ends_it()
    {
        using var arena = new Arena();
        var revive = new ReviveModule();
        var hero = Arena.Hero(100, new DeathModule(), revive);
        // The bonus has no effect until the hero has died and come back. Then its 0.3 turns up
        // under the ordinary DamagePercent.
        hero.Grant(BonusType.DamagePercentAfterRevive, 0.3f);
        hero.Strike(100);
        revive.Revive(ReviveModule.ReviveType.Skulls);
        arena.Wait(0.1f);
        Assert.Equal(0.3f, hero.Module<BonusesModule>().GetBonusValue(BonusType.DamagePercent));
        // Skulls pay for one revival only: the hero lives, but the same way is shut from now on.
        Assert.Equal((true, false), (hero.IsAlive, revive.CanReviveForSkulls()));

        arena.Wait(2);
        hero.Strike(100);
        revive.CancelRevive();
        // Declining does not leave the hero lying about like a dead creature, which takes about
        // five seconds to vanish. He is gone within 0.02 seconds.
        arena.Wait(0.02f);
        Assert.False(hero.Exists());
    }

    [Fact]
    public void A_run_saved_at_the_moment_of_death_starts_with_it()
    {
        using var arena = new Arena();
        var died = 0;
        Character.OnCharacterDeath += _ => died++;
        var hero = Arena.Hero(100);
        // The starting health is changed after the hero was built, so Play is called by hand to
        // apply it. Zero must raise the death event exactly once, though nobody struck him.
        hero.Module<AttributesModule>().HitsOnStartup = 0;
        hero.Module<AttributesModule>().Play();
        Assert.Equal(1, died);
    }

    [Fact]
    public void Potions_heal_by_level_and_may_spill_into_the_holy_shield()
    {
        using var arena = new Arena();
        var (heal, shield) = (new HealModule(), new HolyShieldModule { _attenuation = 0 });
        var hero = Arena.Hero(100, heal, shield);
        var healed = 0f;
        heal.OnHealed += amount => healed = amount;
        heal._gdd = new GameDesignDatabase { HealOnLevel = { [0] = 9 } };
        hero.Grant(BonusType.HealPotion, 5);
        hero.Grant(BonusType.HealPotionToHolyShield, 1);
        hero.Grant(BonusType.HolyCondemn, 1);
        // The blow leaves 60 health. The potion heals 50, of which 40 close the wound and the
        // remaining 10 go into the shield, while OnHealed reports the whole 50.
        hero.Strike(40);
        heal.HealFromPotion();
        Assert.Equal((100, 50, 10), (hero.Health(), healed, shield.Hits.Value));

        // 200 is more than the 100 health and 10 shield together, so the hero dies. Healing must
        // not raise him again.
        hero.Strike(200);
        heal.Heal(50);
        Assert.Equal(0, hero.Health());
    }

    [Fact]
    public void Rage_follows_the_wounds()
    {
        using var arena = new Arena();
        // The curve runs straight from 1 at no health to 0 at full health, so the bonus equals the
        // missing share. After 20 + 40 damage 0.4 of the health is left, which gives 0.6. Before
        // the BerserkerRage grant the wound counts for nothing.
        var hero = Arena.Hero(100, new BerserkerRageModule { _damagePercentBonusValue = new Curve(new CurveKey(0, 1, -1, -1), new CurveKey(1, 0, -1, -1)) });
        hero.Strike(20);
        Assert.Equal(0, hero.Module<BonusesModule>().GetBonusValue(BonusType.DamagePercent));

        hero.Grant(BonusType.BerserkerRage, 1);
        hero.Strike(40);
        Assert.Equal(0.6f, hero.Module<BonusesModule>().GetBonusValue(BonusType.DamagePercent), 0.001f);
    }
}
