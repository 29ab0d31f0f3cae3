/*
 * Checks that creatures get to act: the hero's plain hits are weakened until a creature has struck
 * or its time is up, a captain threatens again soon after he was interrupted, and a captain's
 * shield vanishes when she dies. Each test begins an outing of its own with a hero who endures
 * all. The first two also switch off his behaviour and his skills, so that the hits and
 * interruptions made by the test are what counts. Come and Lose work on the shared variable
 * creature, so Lose measures whoever was summoned last.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Everybody gets his turn: whoever falls before he has struck, thrown or leapt might as well not have come.</summary>
public sealed class FirstTurnTests : QuietRoom
{
    /// <summary>The player's own blows have their full worth.</summary>
    [Fact]
    public void What_the_hero_does_by_himself_hardly_hurts_whoever_has_not_had_his_turn()
    {
        BeginAlone(new Outing(3, GameDifficulty.Medium));
        LetTheHeroEndureAll();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        IHitter plain = Hero.Module<PlayerRangedWeaponCombatModule>();
        const float least = 0.02f, longest = 6;
        var creature = Come(5);
        // A hit worth 0.1 of its health takes only 0.02 to 0.03 while its turn is awaited; the
        // charged shot in the next check keeps its full worth.
        Assert.InRange(Lose(plain), least, 1.5f * least);
        Assert.InRange(Lose(Hero.Module<PlayerChargeRangedWeaponCombatModule>()), 0.08f, 0.12f);
        Wait(longest + 0.5f);
        Stand(Hero.Object.Position + Vector3.UnitX * 2.5f); // or he has taken root
        Wait(0.1f);
        Assert.InRange(Lose(plain), 0.08f, 0.12f);

        // The second creature ends its wait by striking: only 1.5 seconds pass, far fewer than the
        // 6 that it was granted.
        creature = Come(1.4f);
        Assert.InRange(Lose(plain), least, 1.5f * least);
        creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Wait(1.5f);
        Assert.InRange(Lose(plain), 0.08f, 0.12f);

        EnemyCharacter Come(float distance)
        {
            var one = Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * distance));
            one.Module<FirstTurnModule>().Await(longest);
            return one;
        }

        float Lose(IHitter by)
        {
            var (health, most) = (creature.Health(), creature.Module<AttributesModule>().Hits.MaxValue);
            // Neither a dodge nor armour may change the result, so a full hit costs 0.1, and
            // whatever is missing from that is due to the awaited turn.
            creature.GetHit(new Hit(by, creature.Object.Position, Vector3.UnitY, 0.1f * most, canBeDodged: false, armorIgnore: 1), out _);
            return (health - creature.Health()) / most;
        }
    }

    /// <summary>He strolled about for six seconds, and was charged at.</summary>
    [Theory]
    [InlineData(Stumpwarden)]
    [InlineData(Lampmoth)]
    [InlineData(Snuffer)]
    public void After_an_opening_a_captain_comes_again_within_two_seconds(int kind)
    {
        BeginAlone(new Outing(4, GameDifficulty.Medium) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Get<MapController>().DeactivateAllTraps();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Stand(new Vector3(0, 0, 3));
        var captain = Outing.Summon(kind, Hero.Object.Position + Vector3.UnitZ * 3, CreatureQuality.Elite);
        captain.Module<AttributesModule>().Hits.Value = captain.Module<AttributesModule>().Hits.MaxValue = 1e6f;
        Get<MapEnemiesModule>().Meet(captain);
        var daze = captain.Module<DazeModule>();
        for (var times = 0; times < 3; times++)
        {
            Host.Until(() => daze.Threatens, limit: 12);
            // The interruption is tried again at each check until it reports success.
            Host.Until(() => daze.Interrupt(Vector3.UnitZ), limit: 12);
            // The hero was put at Z 3, so the captain starts 6.5 away from him and has to threaten
            // again from there.
            captain.At(0, 9.5f);
            Host.Until(() => !daze.IsDazed, limit: 3);
            Host.Until(() => daze.Threatens, limit: 2);
        }
    }

    /// <summary>It stood in the air over the place where she had fallen.</summary>
    [Fact]
    public void A_captain_s_shield_goes_with_her()
    {
        BeginAlone(new Outing(2, GameDifficulty.Medium));
        LetTheHeroEndureAll();
        var captain = Tame(Outing.Summon(Lampmoth, Hero.Object.Position + Vector3.UnitZ * 5, CreatureQuality.Elite));
        Get<MapEnemiesModule>().Meet(captain);
        Wait(2.5f);
        captain.GetHit(new Hit(Hero.Module<PlayerChargeRangedWeaponCombatModule>(), captain.Object.Position, Vector3.UnitY, 1), out _);
        // The shield has to be seen first, or its absence after her death would prove nothing.
        Host.Until(() => IsShieldSeen(), limit: 2);
        Kill(captain);
        Wait(0.1f);
        Assert.False(IsShieldSeen());

        // A sprite whose alpha has sunk to zero counts as gone, even if it is still in the world.
        bool IsShieldSeen() => World.All<WorldSprite>().Exists(static sign => sign.Object.Name == "Shield" && sign.Color.A > 0);
    }
}
