/*
 * Lets summoned creatures use their special throws on a hero who only moves when told to, and
 * checks whom these throws strike. Meet builds the scene: it begins a fresh outing, so it has to
 * come before anything that needs the hero or a creature, and it hands back the creatures in the
 * order asked for. A test then waits until a cast or a flight is under way, moves the hero or
 * kills a caster, and looks at blows, life or projectiles.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>What the servants of the sunk court do besides throwing straight at the hero.</summary>
public sealed class CourtTests : QuietRoom
{
    /// <summary>Two trays cross where he stands. A step out of one way leads along the other, and only between them nothing strikes.</summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0.9f, 0.9f, true)]
    [InlineData(-0.8f, -0.8f, true)]
    [InlineData(-0.8f, 0.8f, true)]
    [InlineData(0, -1.7f, false)]
    [InlineData(1.7f, 0, false)]
    public void Whoever_steps_along_one_of_two_crossing_ways_is_struck_and_nobody_between_them(float right, float ahead, bool isStruck)
    {
        // Standing as far aside as ahead, each looks at the hero along a diagonal, and the two
        // ways cross under him. The step (0.9, 0.9) stays on one of them and (-0.8, 0.8) on the
        // other, while (0, -1.7) lies about 1.2 m from both.
        var pair = Meet((Footman, 2.8f, 2.8f), (Footman, -2.8f, 2.8f));
        var (blows, here) = (Blows(), Hero.Object.Position);
        Host.Until(() => pair.TrueForAll(Crosses), limit: 3);
        Stand(here + new Vector3(right, 0, ahead));
        Wait(2.6f);
        Assert.Equal(isStruck, blows.Count > 0);
    }

    [Fact]
    public void If_one_of_two_is_broken_off_the_other_holds_back_too()
    {
        var pair = Meet((Footman, 2.8f, 2.8f), (Footman, -2.8f, 2.8f));
        Host.Until(() => pair.TrueForAll(Crosses), limit: 3);
        Kill(pair[0]);
        Host.Step(2);
        Assert.False(Crosses(pair[1]));
        // A throw that was still to come would show itself within this second.
        Wait(1);
        Assert.Empty(ProjectileFactory.Instance.Flying);
    }

    /// <summary>The hero leads somebody into its way home.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(2.5f, false)]
    public void A_page_s_plate_comes_home_through_whoever_stands_there(float aside, bool isStruck)
    {
        var pages = Meet((DustPage, 0, 4.5f), (Grit, aside, 2.5f));
        var (plate, friend) = (pages[0].Module<CreatureAbilitiesModule>(), pages[1].Module<AttributesModule>().Hits);
        // Without its tree the friend stays where it was put, in the line between page and hero or
        // 2.5 m beside it.
        pages[1].Module<EnemyBehaviourTreeModule>().Current = null;
        Host.Until(() => ProjectileFactory.Instance.Flying.Count > 0, limit: 4);
        Assert.True(plate.IsCasting);
        var flown = Clock.Time;
        Stand(Hero.Object.Position + 2 * Vector3.UnitX);
        Host.Until(() => ProjectileFactory.Instance.Flying.Count == 0, limit: 5);
        Assert.InRange(Clock.Time - flown, 1.8f, 4);
        Assert.Equal(isStruck, friend.Progress < 0.7f);
    }

    /// <summary>
    /// True only while the cast lasts, so it tells of a throw being prepared, not of one already
    /// made.
    /// </summary>
    private static bool Crosses(EnemyCharacter one) =>
        one.Module<CreatureAbilitiesModule>().Slots.Exists(static slot => slot is { InCastingState: true, Ability: CrosswiseAbility { GoesAlong: true } });

    /// <summary>They stand so many metres to the right of the hero and before him, strike no plain blow, and have rested.</summary>
    private List<EnemyCharacter> Meet(params (int Creature, float Right, float Ahead)[] all)
    {
        BeginAlone(new Outing(2, GameDifficulty.Medium) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Get<Quendal.Dungeon.MapController>().DeactivateAllTraps();
        Stand(new Vector3(0, 0, 5));
        return [.. all.Select(one =>
        {
            var creature = Outing.Summon(one.Creature, Hero.Object.Position + new Vector3(one.Right, 0, one.Ahead));
            var health = creature.Module<AttributesModule>().Hits;
            health.Value = health.MaxValue = 1e6f;
            // Fills up each cooldown, so that abilities are ready at once and the short limits of
            // the tests suffice.
            creature.Module<CreatureAbilitiesModule>().Slots.ForEach(slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown);
            // Plain blows and throws are put off beyond the end of a test; otherwise they would be
            // counted among the blows of the trays.
            creature.Module<MeleeWeaponCombatModule>().Wait(99);
            creature.Module<RangedWeaponCombatModule>().Wait(99);
            return creature;
        })];
    }
}
