/*
 * Plays out fights in which an announced blow is broken off by a charged shot, by a tap of the
 * blade or by a direct call of DazeModule.Interrupt. Face builds the scene, and the OnInterrupted
 * counters and the list from Blows record what came of it. Where the creature has to choose its
 * own blow, its behaviour tree keeps running; where the test needs exact timing, the tree's
 * Current is set to null and the test calls Attack itself. Threatens is the common reading of an
 * announced blow, and LetGoAtItsBlow times the charged shot by it.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>A charged shot is the bold answer to an announced blow.</summary>
public sealed class InterruptTests : QuietRoom
{
    /// <summary>Whatever it was about to do: strike, shoot, rush or shake the floor. Later it does so as if nothing had been.</summary>
    [Theory]
    [InlineData(Stumpwarden, 1.6f)]
    [InlineData(Glint, 5)]
    [InlineData(Rootboar, 5)]
    [InlineData(Snuffer, 5)]
    [InlineData(Halberd, 1.6f, CreatureQuality.Elite)]
    public void A_charged_shot_breaks_off_an_announced_blow_and_throws_the_creature_back(
        int kind, float distance, CreatureQuality quality = CreatureQuality.Common)
    {
        var creature = Face(kind, distance, quality);
        var interrupted = 0;
        creature.Module<DazeModule>().OnInterrupted += () => interrupted++;
        LetGoAtItsBlow(creature, isAbility: kind is Rootboar or Snuffer);
        // Both are taken after the shot is let go and before it arrives, so the push is measured
        // from where the creature stood when it was hit.
        var (before, blows) = (Distance(), Blows());
        Host.Until(() => interrupted > 0, limit: 1);
        Assert.True(Shows("Interrupted!"));

        // the steps of that elite burn, wherever he goes
        for (var end = Clock.Time + DazeModule.StaggerSeconds - 0.05f; Clock.Time < end; Host.Step())
            Assert.False(Threatens(creature) || (quality == CreatureQuality.Common && BaseTarget.Shown.Exists(mark => mark.IsShowed && !mark.IsHeros)));
        // The gain since the release counts: one that stood 1.6 away has to be between 1.9 and 4.1
        // away now.
        Assert.InRange(Distance() - before, 0.3f, 2.5f);
        // The order matters: a new threat has to appear while the list is still empty, which shows
        // that the old blow was dropped and not merely delayed. Only then may a blow land.
        Host.Until(() => Threatens(creature), limit: 12);
        Assert.Empty(blows);
        Host.Until(() => blows.Count > 0, limit: 12);

        float Distance() => Vector3.Distance(Hero.Object.Position, creature.Object.Position);
    }

    /// <summary>"Interrupted!" stood over it while its shot flew on and struck.</summary>
    [Theory]
    [InlineData(0.1f, false)]
    [InlineData(0.6f, true)]
    public void A_shot_that_has_just_left_goes_with_what_is_broken_off(float flown, bool fliesOn)
    {
        var creature = Face(Glint, 6, CreatureQuality.Common);
        var weapon = creature.Module<RangedWeaponCombatModule>();
        (creature.Module<EnemyBehaviourTreeModule>().Current, weapon.ProjectileSpeed) = (null, 4);
        // At speed 4 the 6 metres take about 1.5 seconds, so a shot that has flown for 0.6 is
        // still in the air and cannot have ended by striking.
        weapon.Attack(Hero);
        Host.Until(() => Shot() is not null, limit: 4);
        var shot = Shot()!;
        Host.Until(() => shot.Elapsed >= flown, limit: 1);
        // A second attack is begun so that there is something to break off even when the first one
        // is already over.
        weapon.Attack(Hero);
        Assert.True(creature.Module<DazeModule>().Interrupt(Vector3.UnitZ));
        Assert.Equal(fliesOn, !shot.IsDestroyed);

        // Elapsed above zero leaves out a projectile that has not begun to fly.
        BaseProjectile? Shot() => ProjectileFactory.Instance.Flying.Find(one => one.Owner == creature && one is { IsDestroyed: false, Elapsed: > 0 });
    }

    /// <summary>Nobody waits for the one who staggers.</summary>
    [Fact]
    public void After_a_blow_that_was_broken_off_it_is_another_s_turn()
    {
        var one = Face(Stumpwarden, 2.5f, CreatureQuality.Common);
        EnemyCharacter[] both = [one, Outing.Summon(Stumpwarden, Hero.Object.Position - Vector3.UnitX * 2.5f)];
        // The hero must not strike by himself, or his blows could break off more than the test
        // does.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        for (var i = 0; i < 3; i++)
        {
            Host.Until(() => both.Any(Threatens), limit: 12);
            var first = both.First(Threatens);
            // From the hero towards the creature, so it is pushed away from him.
            first.Module<DazeModule>().Interrupt(first.Object.Position - Hero.Object.Position);
            Host.Until(() => both.Any(Threatens), limit: 5);
            // Somebody has to threaten within 5 seconds, and it has to be the other one.
            Assert.False(Threatens(first));
            Wait(3);
        }
    }

    /// <summary>Whoever leads others gets to strike once in a while, and a boss has his stars.</summary>
    [Theory]
    [InlineData(CreatureQuality.Common, 2)]
    [InlineData(CreatureQuality.Elite, 1)]
    [InlineData(CreatureQuality.Boss, 0)]
    public void An_elite_s_next_blow_cannot_be_broken_off_and_a_boss_s_never(CreatureQuality quality, int times)
    {
        var creature = Face(Stumpwarden, 1.6f, quality);
        var (interrupted, daze, weapon) = (0, creature.Module<DazeModule>(), creature.Module<MeleeWeaponCombatModule>());
        daze.OnInterrupted += () => interrupted++;
        creature.Module<EnemyBehaviourTreeModule>().Current = null;
        for (var i = 0; i < 2; i++)
        {
            weapon.Attack(Hero);
            daze.Interrupt(Vector3.UnitZ);
            // Attacking has to stop exactly when this round's interruption counted. For an elite
            // the count is 1 after the first round, which matches, and still 1 after the second,
            // where 2 would be needed, so its weapon must still be attacking.
            Assert.Equal(interrupted == i + 1, !weapon.IsAttacking);
            Wait(1.5f);
        }

        Assert.Equal(times, interrupted);
    }

    /// <summary>Whoever only taps still has to step aside.</summary>
    [Theory]
    [InlineData(CreatureQuality.Common, 1)]
    [InlineData(CreatureQuality.Elite, 0)]
    public void A_tap_breaks_off_a_common_creature_s_blow_but_not_its_next_one(CreatureQuality quality, int times)
    {
        var creature = Face(Stumpwarden, 1.6f, quality);
        var (interrupted, weapon, blade) = (0, creature.Module<MeleeWeaponCombatModule>(), Hero.Module<PlayerMeleeWeaponCombatModule>());
        creature.Module<DazeModule>().OnInterrupted += () => interrupted++;
        creature.Module<EnemyBehaviourTreeModule>().Current = null;
        // The argument is the total so far, not the gain of one tap. A common creature goes 1, 1,
        // 2: the second tap comes too soon, and the third counts again after the longer wait. An
        // elite stays at 0.
        Tap(times);
        Tap(times);
        Wait(2);
        Tap(2 * times);

        void Tap(int expected)
        {
            creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.6f; // a blow throws either back
            Wait(1);
            var before = interrupted;
            Host.Press(Key.Space);
            // The creature starts only once the hero's swing is under way, so that the blade meets
            // it during its announcement.
            Host.Until(() => blade is { IsAttacking: true, IsAsked: true }, limit: 2);
            weapon.Attack(Hero);
            Wait(0.35f);
            Assert.Equal((expected, interrupted == before), (interrupted, weapon.IsAttacking));
            Wait(1);
        }
    }

    [Fact]
    public void A_blow_that_has_just_landed_is_not_broken_off()
    {
        var creature = Face(Stumpwarden, 1.6f, CreatureQuality.Common);
        creature.Module<EnemyBehaviourTreeModule>().Current = null;
        var blows = Blows();
        creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
        // Waits for the landing and not for the end of the attack, so Interrupt is asked right
        // after the blow and has to refuse.
        Host.Until(() => blows.Count > 0, limit: 4);
        Assert.False(creature.Module<DazeModule>().Interrupt(Vector3.UnitZ));
    }

    private static bool Threatens(EnemyCharacter creature) => creature.Module<CreatureAbilitiesModule>().Threatens
        || creature.Controller.Modules.OfType<WeaponCombatModule>().Any(weapon => weapon.Threatens);

    /// <summary>Neither of the two ever falls.</summary>
    private EnemyCharacter Face(int kind, float distance, CreatureQuality quality)
    {
        BeginAlone(new Outing(2) { Piece = "Ground 0" });
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        // The right-hand assignment runs first, so the maximum is raised before the value.
        Hero.Module<AttributesModule>().Hits.Value = Hero.Module<AttributesModule>().Hits.MaxValue = 1e6f;
        var seed = quality == CreatureQuality.Elite ? SeedOf<BurningSteps>(kind) : 0; // others send charged shots back
        var creature = Outing.Summon(kind, Hero.Object.Position + Vector3.UnitZ * distance, quality, seed);
        creature.Module<AttributesModule>().Hits.Value = creature.Module<AttributesModule>().Hits.MaxValue = 1e6f;
        return creature;
    }

    /// <summary>It stays where it is until then.</summary>
    private void LetGoAtItsBlow(EnemyCharacter creature, bool isAbility)
    {
        var (place, abilities) = (creature.Object.Position, creature.Module<CreatureAbilitiesModule>());
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 1);
        // A threat that is already running is left to pass, so that the shot answers a fresh one
        // from its beginning.
        Host.Until(() => !Threatens(creature), limit: 12);
        // Until it threatens, the creature is put back at every check, which keeps the distance
        // the test asked for. With isAbility a threatening weapon does not end the wait.
        Host.Until(() =>
        {
            if (!Threatens(creature))
                creature.At(place.X, place.Z);
            return isAbility ? abilities.Threatens : Threatens(creature);
        }, limit: 20);
        Host.Step(5);
        Devices.Of(Key.Space).IsPressed = false;
    }
}
