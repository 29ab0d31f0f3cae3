/*
 * Plays real outings and watches BoldnessModule.Reigns, which tells whether the creatures are
 * bold: how soon it sets in on each difficulty, how it shortens the pause between shots, what ends
 * or prevents it, and how many skulls it adds. Time is taken from Clock.Time while the loops step
 * the game. Several of these loops tame the living again at every step, because creatures that
 * arrive later would otherwise attack and spoil the measurement.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Whoever is never hurt is pressed harder, and a single blow is enough to be left alone.</summary>
public sealed class BoldnessTests : RealOuting
{
    /// <summary>
    /// Where the watch gives up, in seconds. On Easy it is both bounds as well, so the test passes
    /// only if the whole 17 s go by without boldness.
    /// </summary>
    private const float Longest = 17;

    /// <summary>Seven of them shuffled about behind the lava for four seconds.</summary>
    [Theory]
    [InlineData(Grit, GameDifficulty.Medium, true)]
    [InlineData(DustPage, GameDifficulty.Hard, true)]
    [InlineData(Grit, GameDifficulty.Easy, false)]
    public void Who_cannot_reach_the_hero_yet_begins_from_afar_while_nothing_else_happens(int kind, GameDifficulty difficulty, bool begins)
    {
        EnterAlone(new Outing(3, difficulty) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var place = Hero.Object.Position + Vector3.UnitZ * 6;
        var (one, hasBegun) = (Outing.Summon(kind, place), false);
        for (var end = Clock.Time + 2; Clock.Time < end; Host.Step())
        {
            // Putting it back at every step keeps it 6 away, however it walks, so that it can
            // never reach the hero.
            one.Object.Position = place;
            // A threat at any step counts, even if it is over before the two seconds are.
            hasBegun |= one.Module<DazeModule>().Threatens;
        }

        Assert.Equal(begins, hasBegun);
    }

    [Theory]
    [InlineData(GameDifficulty.Easy, Longest, Longest)]
    [InlineData(GameDifficulty.Medium, 11, 13)]
    [InlineData(GameDifficulty.Hard, 4, 6)]
    public void Creatures_grow_bold_while_nothing_hurts_the_hero(GameDifficulty difficulty, float least, float most)
    {
        Begin(new Outing(6, difficulty));
        Get<MapController>().DeactivateAllTraps();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.Module<RootsModule>().Enabled = false; // or he would be told to move
        Hero.Module<DodgingModule>().SetDodgeProbability(-1);
        // Three are needed at least: the last one is killed below, the first one's hand deals the
        // blows, and somebody has to shoot.
        Host.Until(() => Living.Count > 2, limit: 5);
        Living.ForEach(static one => Tame(one));
        var weapon = Living.Select(static one => one.Module<RangedWeaponCombatModule>()).First(static one => one.CanCreateProjectile);

        // nothing meets him in his first moments, and on Hard they are bold by then
        Host.Until(() =>
        {
            Strike();
            return !BoldnessModule.Reigns;
        }, limit: 3);
        // The calm pace is measured first, to compare the bold one with. That takes time in which
        // nothing hurts the hero, so he is struck once more before the clock starts.
        var calm = Rest();
        Strike();
        Kill(Living[^1]); // in the first fight he has to show what he can do
        var start = Clock.Time;
        while (!BoldnessModule.Reigns && Clock.Time < start + Longest)
        {
            Living.ForEach(static one => Tame(one)); // others follow
            Host.Step();
        }

        // The extra 0.1 allows for the step in which the loop ends. On Medium 11 to 13.1 s pass,
        // on Easy 17 to 17.1.
        Assert.InRange(Clock.Time - start, least, most + 0.1f);
        if (difficulty == GameDifficulty.Easy)
            return;
        // Bold creatures rest for 30 to 85 per cent of the calm pause: after 2 s in calm, that
        // would be 0.6 to 1.7 s.
        Assert.InRange(Rest() / calm, 0.3f, 0.85f);
        Strike();
        Assert.False(BoldnessModule.Reigns);
        return;

        // seconds from a shot that meets nobody to the next
        float Rest()
        {
            Host.Until(() => weapon.IsDue && !weapon.IsAttacking, limit: 10);
            // The angle is that of the line from the hero to the weapon, so the weapon faces away
            // from him and the shot cannot end the boldness that is being measured.
            weapon.CachedTransform.Rotation = Turn.ByYaw(Turn.Angle(Vector3.UnitZ, weapon.CachedTransform.Position - Hero.Object.Position));
            var begun = Clock.Time;
            weapon.Attack(null);
            Host.Until(() => weapon.IsDue && !weapon.IsAttacking, limit: 10);
            return Clock.Time - begun;
        }

        void Strike()
        {
            // The blow is dealt directly, without a wind-up, and two steps go by before anybody
            // reads Reigns again.
            var hand = Living[0].Module<MeleeWeaponCombatModule>();
            hand.Hit(hand, Hero);
            Host.Step();
            Host.Step();
        }
    }

    /// <summary>They mocked whoever had fought nobody yet, or was nearly done for.</summary>
    [Theory]
    [InlineData(true, 1, true)]
    [InlineData(false, 1, false)]
    [InlineData(true, 0.5f, false)]
    public void Nobody_grows_bold_before_a_hero_who_has_felled_none_in_a_run_or_is_worn_out(bool hasFelled, float health, bool areBold)
    {
        Begin(new Outing(6, GameDifficulty.Hard));
        Get<MapController>().DeactivateAllTraps();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Host.Until(() => Living.Count(BoldnessModule.IsFighting) > 2, limit: 8);
        if (hasFelled)
            Kill(Living[0]);
        var (life, wereBold) = (Hero.Module<AttributesModule>().Hits, false);
        // Seven seconds are one more than the longest that boldness may take on Hard in the test
        // above, so its absence means something.
        for (var end = Clock.Time + 7; Clock.Time < end; Host.Step())
        {
            Living.ForEach(static one => Tame(one));
            // Health is set anew at every step, so neither wounds nor healing can move it off the
            // share under test.
            life.Value = health * life.MaxValue;
            wereBold |= BoldnessModule.Reigns;
        }

        Assert.Equal(areBold, wereBold);
    }

    /// <summary>Who fought well was only punished for it.</summary>
    [Fact]
    public void Of_two_who_fall_while_they_are_bold_one_leaves_another_skull()
    {
        Begin(new Outing(6, GameDifficulty.Hard));
        Hero.Module<RootsModule>().Enabled = false; // he stands there for long
        Get<MapController>().DeactivateAllTraps();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Host.Until(() => Living.Count(BoldnessModule.IsFighting) > 2, limit: 8);
        // The number left counts what the fallen carried themselves. If three carry one skull
        // each, it ends at 3 and the purse has to hold 4.
        var (purse, left) = (Get<DungeonInventory>(), 0);
        Fell();
        Await(static () => BoldnessModule.Reigns);
        // The first one fell before boldness set in, so the purse holds just what he carried.
        Assert.Equal(left, purse.CommonProductCount(ProductID.Skull));
        Fell();
        Await(static () => Living.Exists(HasSkulls));
        Fell();
        // Four seconds for the last skulls to reach the purse, with newcomers kept tame meanwhile.
        for (var end = Clock.Time + 4; Clock.Time < end; Host.Step())
            Living.ForEach(static one => Tame(one));
        Assert.Equal(left + 1, purse.CommonProductCount(ProductID.Skull));

        static bool HasSkulls(EnemyCharacter one) => one is { LeadsTheRoom: false } && one.Module<LootModule>().Skulls > 0;

        void Await(Func<bool> isSo) => Host.Until(() =>
        {
            Living.ForEach(static one => Tame(one));
            return isSo();
        }, limit: 10);

        void Fell()
        {
            var one = Living.First(HasSkulls);
            // The skulls are counted before the kill, while the creature still has them.
            left += one.Module<LootModule>().Skulls;
            Kill(one);
        }
    }
}
