/*
 * Checks what the picture tells the player in a crowd: the mark of the next blow, the thorns of
 * the creature that a tap would strike, a captain's flags and the numbers of an ailment. Each test
 * enters a room alone with a hero who endures all, summons tamed creatures round him, lets some
 * time pass for the signs to appear, and then reads their sizes, heat or presence from the scene.
 * Most checks compare two creatures in the same scene rather than fixed values, so both have to be
 * summoned before the wait.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>In a heap the player finds at a glance what strikes him next, whom he must not tap, and who leads.</summary>
public sealed class HeapTests : HeroOuting
{
    /// <summary>Most blows are light, and their marks were pale until the last moment, also the one that the hero stood in.</summary>
    [Fact]
    public void The_blow_that_falls_on_the_hero_next_has_no_pale_mark_however_light_it_is()
    {
        EnterAlone(new Outing(5, GameDifficulty.Medium) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        // One striker stands 1 from the hero and the other about 5.1, the root of 5 squared plus
        // 1. Both show the same area, so only where it lies can make the marks differ.
        var (here, beside) = (Mark(0), Mark(5));
        Wait(0.2f);
        Assert.True(here.Density > 1.4f * beside.Density && here.Breadth > beside.Breadth, $"{here.Density} and {beside.Density}");
        Assert.True(here.Heat > 0.3f && beside.Heat == 0, $"{here.Heat} and {beside.Heat}");

        static GroundMark Mark(float aside)
        {
            var striker = Tame(Outing.Summon(Footman, Hero.Object.Position + new Vector3(aside, 0, 1)));
            for (var i = 0; i < 2; i++) // the first one only fetches the mark
                striker.Module<AttackAreaModule>().ShowArea(2, 360, 0.2f, 1, isGreat: false);
            return striker.Object.GetBelow<FOVAreaTarget>().Single()._rangeCircle!;
        }
    }

    /// <summary>Three of them filled the picture with thorns, and a tap strikes one.</summary>
    [Fact]
    public void Of_many_who_send_taps_back_only_the_one_whom_a_tap_would_strike_has_large_thorns()
    {
        EnterAlone(new Outing(5, GameDifficulty.Medium) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var all = new[] { 1.6f, -2.8f, 3.2f }.Select(static far => Tame(Outing.Summon(Halberd, Hero.Object.Position + Vector3.UnitX * far))).ToList();
        Wait(2);
        var target = Hero.Module<BladeInputModule>().Target;
        // This also rules out that there is no target: then nobody would be expected to have large
        // thorns, and three equally small ones would pass the last check.
        Assert.Contains(target, all);
        var sizes = all.ConvertAll(static one => one.Object.GetBelow<WorldSprite>().Single(static sign => sign.Object.Name == "Thorn").Height);
        // Compared creature by creature in the order of summoning: heights of 3, 1 and 1 give
        // true, false, false, which is right only if the first one is the target.
        Assert.Equal(all.ConvertAll(one => one == target), sizes.ConvertAll(size => size > 1.5f * sizes.Min()));
    }

    /// <summary>He looked like any other with a crown on.</summary>
    [Theory]
    [InlineData(1, Rootboar)]
    [InlineData(4, Gloomwing)]
    [InlineData(6, Taper)]
    public void A_captain_bears_the_flags_of_his_land_above_his_head_and_nobody_else_does(int dungeon, int kind)
    {
        EnterAlone(new Outing(dungeon, GameDifficulty.Medium));
        LetTheHeroEndureAll();
        var captain = Tame(Outing.Summon(kind, Hero.Object.Position + Vector3.UnitZ * 4, CreatureQuality.Elite));
        var common = Tame(Outing.Summon(kind, Hero.Object.Position + new Vector3(3, 0, 4)));
        Wait(0.5f);
        Assert.Null(FlagsOf(common));
        var (flags, size) = (FlagsOf(captain)!, captain.Module<CreaturePaint>().Size!);
        // The top of the flags is their place plus the upper edge of their figure, and it must
        // clear the captain's height by more than 0.3.
        Assert.True(flags.Object.Position.Y + flags.Figure!.Bounds.Max.Y > size.Height + 0.3f);

        // Gives null for whoever bears no flags and throws if somebody bears two.
        static Model? FlagsOf(EnemyCharacter one) => one.Object.GetBelow<Model>().SingleOrDefault(static model => model.Object.Name == "Colours");
    }

    /// <summary>
    /// The two rows differ only in the share of full health that the fire is given: a fiftieth
    /// stays silent, a fifth is told.
    /// </summary>
    [Theory]
    [InlineData(0.02f, false)]
    [InlineData(0.2f, true)]
    public void What_an_ailment_takes_of_a_creature_has_a_number_only_where_it_is_felt(float share, bool isTold)
    {
        EnterAlone(new Outing(3) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        // With his own attacks off, the first loss of health below comes from the fire and not
        // from an arrow, which might bring a number of its own.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var footman = Tame(Outing.Summon(Footman, Hero.Object.Position + Vector3.UnitZ * 5));
        var life = footman.Module<AttributesModule>().Hits;
        Wait(1);
        var (before, tick) = (life.Value, share * life.MaxValue);
        footman.Module<FireDOTModule>().Add("Test", tick, tick, duration: 4);
        Host.Until(() => life.Value < before, limit: 3);
        Host.Step();
        // The text must be active and hang on this footman's anchor, so numbers over anybody else
        // do not count.
        Assert.Equal(isTold, World.All<InjuryController>().Exists(text => text.Object.ActiveInScene && text.Target == footman.Module<InjuryModule>().Anchor));
    }
}
