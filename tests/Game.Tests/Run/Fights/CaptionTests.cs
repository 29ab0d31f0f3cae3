/*
 * Checks the queue of sentences shown during a fight: which comes first, how long each stays, what
 * interrupts it, and where it lies in the picture. The tests hand keys with a weight to
 * CaptionController.Tell, step the game, and compare its Now, which is null while nothing is read.
 * Some tell the same key at every step, as a lasting danger would, and holds lets a sentence wait
 * longer for its turn. The last three look at the CaptionView itself, in windows of several
 * shapes.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>The sentences of a fight have one place, and wait there for their turn.</summary>
public sealed class CaptionTests : RealOuting
{
    private const string Asleep = "combat/asleep", Mender = "combat/role_mender", Rooted = "combat/rooted", Fades = "combat/shield_fades",
        Sparks = "hints/sparks";

    /// <summary>
    /// Looked up at each use rather than kept, so it also serves the test that goes on from one run
    /// to the next.
    /// </summary>
    private static CaptionController Captions => Screen<CaptionController>();

    [Fact]
    public void One_sentence_at_a_time_is_read_the_weightiest_first_and_none_twice_or_too_late()
    {
        // Fades is told first but is the slightest, so it is read last, and only because it holds
        // for 9 s. Asleep weighs as much as Mender but comes after it, and is out of date before
        // its turn.
        EnterAlone(new Outing(5));
        Captions.Tell(Fades, CaptionWeight.Aside, holds: 9);
        Captions.Tell(Mender, CaptionWeight.Somebody);
        Captions.Tell(Asleep, CaptionWeight.Somebody);
        List<string> read = [];
        for (var end = Clock.Time + 14; Clock.Time < end; Host.Step())
        {
            // Only a change is noted, so a sentence that stays for many steps stands in the list
            // once, and Mender twice because Rooted came between.
            if (Captions.Now is { } now && read.LastOrDefault() != now.Key)
                read.Add(now.Key);
            // Rooted is told until it has been read, which makes the list two long and ends the
            // telling.
            if (read.Count == 1 && Captions.Now is not null)
                Captions.Tell(Rooted, CaptionWeight.Danger); // it cannot wait, and the other one comes back
            // Mender has been read to its end by now, so telling it again must not bring it back.
            if (read.Count > 3)
                Captions.Tell(Mender, CaptionWeight.Somebody);
        }

        Assert.Equal([Mender, Rooted, Mender, Fades], read);
    }

    /// <summary>The pocketer's alert waits for it in vain, and then stands beside it.</summary>
    [Fact]
    public void A_lesson_goes_after_four_seconds_whatever_else_is_to_be_read()
    {
        EnterAlone(new Outing(5));
        Captions.Tell("hints/mistakes", CaptionWeight.Advice);
        Wait(3);
        Assert.Equal("hints/mistakes", Captions.Now?.Key);
        // Holding back the others does not lengthen the lesson: 3 s have passed, and it has to go
        // within 1.3 more.
        Captions.HoldBack(2);
        Host.Until(() => Captions.Now is null, limit: 1.3f);
    }

    /// <summary>Whoever stands in the fire is not told how abilities work, not even if he knows the warning.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_warning_stays_for_as_long_as_there_is_a_danger_and_nothing_slight_comes_beside_it(bool isKnown)
    {
        EnterAlone(new Outing(5));
        // Told once and left for 6 s, the warning has been read and counts as known from here on.
        if (isKnown)
        {
            Captions.Tell(Rooted, CaptionWeight.Danger);
            Wait(6);
        }

        for (var end = Clock.Time + 8; Clock.Time < end; Host.Step())
        {
            Captions.Tell(Rooted, CaptionWeight.Danger);
            Captions.Tell(Fades, CaptionWeight.Aside);
            Assert.NotEqual(Fades, Captions.Now?.Key);
        }

        // A known warning is gone after 8 s of danger, a new one still stands. Fades was kept out
        // in both cases, so even an empty place is not given to it while the danger lasts.
        Assert.Equal(isKnown ? null : Rooted, Captions.Now?.Key);
        // The danger is no longer told from here on, and now the slight sentence gets its turn
        // within 2 s.
        Captions.Tell(Fades, CaptionWeight.Aside, holds: 3);
        Host.Until(() => Captions.Now?.Key == Fades, limit: 2);
    }

    /// <summary>And what was told of whoever fought there goes as the last one falls, long before the doors open.</summary>
    [Fact]
    public void How_something_works_waits_for_the_end_of_the_fight()
    {
        Begin(new Outing(5));
        LetTheHeroEndureAll();
        for (var end = Clock.Time + 4; Clock.Time < end; Host.Step())
        {
            Captions.Tell(Fades, CaptionWeight.Aside);
            Assert.NotEqual(Fades, Captions.Now?.Key);
        }

        // It would hold for 9 s, so its end after the last one falls is due to the fight being
        // over and not to its age.
        Captions.Tell(Rooted, CaptionWeight.Danger, holds: 9);
        Host.Until(() => Captions.Now?.Key == Rooted, limit: 4);
        var hasFallen = false;
        MapEnemiesModule.OnLastFell += () => hasFallen = true;
        // Winning once may not be enough, as others can follow; so it is repeated at each step
        // until the event comes.
        while (!hasFallen)
        {
            Win();
            Host.Step();
        }

        Host.Step();
        Assert.Null(Captions.Now);
        // This is the sentence that was refused during the fight; it was kept and not dropped.
        Host.Until(() => Captions.Now?.Key == Fades, limit: 1.2f);
    }

    /// <summary>In the midst of every dodge there was something to read.</summary>
    [Fact]
    public void A_lesson_goes_as_a_blow_comes_at_the_hero_no_other_follows_in_that_fight_and_he_reads_it_after_that()
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Living.ForEach(static one => Tame(one));
        var striker = Tame(Outing.Summon(Grit, Hero.Object.Position + 1.6f * Vector3.UnitZ));
        striker.Strike(1);
        Wait(1);
        Captions.Tell(Sparks, CaptionWeight.Advice, holds: 9);
        Host.Until(() => Captions.Now?.Key == Sparks, limit: 3);
        striker.Object.Position = Hero.Object.Position + 1.2f * Vector3.UnitZ;
        // With 2 s of channelling the lesson has to go within the first one, while the blow is
        // still on its way.
        striker.Module<MeleeWeaponCombatModule>().ChannellingTime = 2;
        striker.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Host.Until(() => Captions.Now is null, limit: 1);
        // The place stays empty for 5 s, although a weightier sentence is offered at every step.
        for (var end = Clock.Time + 5; Clock.Time < end; Host.Step())
        {
            Captions.Tell(Mender, CaptionWeight.Somebody);
            Assert.Null(Captions.Now);
        }

        // The lesson told before the blow comes back by itself, without another Tell, and only
        // when nobody is left alive.
        Host.Until(() =>
        {
            Win();
            return Captions.Now?.Key == Sparks;
        }, limit: 60);
        Assert.Empty(Living);
    }

    [Fact]
    public void A_boss_s_name_is_read_before_what_to_do_about_him()
    {
        Begin(new Outing(4, GameDifficulty.Medium, Room: Outing.Arena));
        LetTheHeroEndureAll();
        // The text is built from the boss's own title, so the test needs exactly one living
        // creature in the arena.
        var news = Localization.Get($"{Living.Single().Module<Quendal.Characters.HPBarModule>().Title}_learnt_1_description");
        Host.Until(() => Shows(news), limit: 2);
        // The news is on the screen while the queue shows nothing, so it has a place of its own,
        // and the boss's caption waits until it has gone.
        Assert.Null(Captions.Now);
        Host.Until(() => !Shows(news), limit: 5);
        Host.Until(() => Captions.Now is { Weight: CaptionWeight.Boss }, limit: 5);
    }

    /// <summary>Beginners' lessons came again on Hard, and in every eighth run for ever.</summary>
    [Theory]
    [InlineData(CaptionWeight.Boss)]
    [InlineData(CaptionWeight.Somebody)]
    public void What_has_been_read_in_two_runs_is_never_told_again_on_any_difficulty_and_to_no_hero(CaptionWeight weight)
    {
        List<int> told = [];
        EnterAlone(new Outing(5));
        for (var run = 1; run <= 5; run++)
        {
            // Runs 1 to 5 are played by heroes 2, 3, 1, 2 and 3, the first three on Easy and the
            // others on Hard. So the third run already has a new hero, and the fourth a new
            // difficulty.
            GoOn(new Outing(5, run > 3 ? GameDifficulty.Hard : GameDifficulty.Easy, Hero: 1 + run % 3));
            Living.ForEach(static one => Tame(one)); // nobody reads while he is struck
            Captions.Tell(Mender, weight, holds: 9);
            Wait(4);
            if (GuaranteedRandom.WasNoted(Mender))
                told.Add(run);
        }

        // The sentence is offered in all five runs and may be noted in the first two only.
        Assert.Equal([1, 2], told);
    }

    /// <summary>Over the creature it lay on the others that stood there.</summary>
    [Fact]
    public void A_short_sentence_about_a_creature_stands_at_the_edge_too_and_only_its_arrow_is_over_it()
    {
        EnterAlone(new Outing(5));
        var creature = Tame(Outing.Summon(Halberd, Hero.Object.Position + new Vector3(2, 0, 4)));
        Captions.Tell("combat/tough", CaptionWeight.Danger, creature, holds: 5);
        Wait(1);
        var view = World.First<CaptionView>()!;
        Assert.Equal(1, view._fade.Opacity);
        // Plate and arrow have to be more than 80 apart: the arrow goes with the creature while
        // the words stay at the edge.
        Assert.True(Vector2.Distance(view._plate.Offset, view._arrow.Offset) > 80);
    }

    /// <summary>That pushed it out of the window at the lower edge.</summary>
    [Fact]
    public void Beside_the_card_of_a_new_power_up_a_sentence_stays_in_a_tall_picture()
    {
        EnterAlone(new Outing(5));
        Quendal.Engine.Screen.Size = new Vector2(540, 960);
        Get<PowerUpModule>().AddPowerUp(new PowerUpID(3003, 0), ignoreAnalytics: true);
        Wait(1);
        Captions.Tell("combat/organ", CaptionWeight.Danger, holds: 9);
        Wait(0.5f);
        // The card has to be visible at this moment, or the plate would have nothing to make room
        // for and the test would prove nothing.
        Assert.Contains(World.First<CaptionView>()!._notices, notice => notice.Fade.Opacity > 0);
        var plate = ((Node)World.ByName("Plate")!).Corners;
        // Both edges are checked, the lower against 0 and the upper against the window's height of
        // 960, so the plate can leave it on neither side.
        Assert.InRange(plate.LowerLeft.Y, 0, plate.UpperRight.Y);
        Assert.InRange(plate.UpperRight.Y, 0, 960);
    }

    /// <summary>In every language, and wherever he stands.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1200, 1200)]
    [InlineData(720, 1280)]
    public void A_sentence_lies_neither_on_the_hero_nor_on_the_display(int width, int height)
    {
        EnterAlone(new Outing(5));
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        var start = Hero.Object.Position;
        string[] longest = [Asleep, "combat/runaway", "combat/potion_waits", "creatures/last_lamp_roused_1_description"];
        // The loop variable is not needed: going through the languages is what switches them, and
        // Localization.Get below returns the text of the present one.
        foreach (var _ in Tongue.Each())
            foreach (var (key, back) in longest.Zip([0f, -3, 4, -6]))
            {
                // Each place is reckoned from the start, so the shifts of 0, -3, 4 and -6 do not
                // add up from one sentence to the next.
                Hero.Object.Position = start + Vector3.UnitZ * back;
                Captions.Tell(key, CaptionWeight.Danger);
                Wait(0.5f);
                var plate = NumberPlaces.Box.Of((Node)World.ByName("Plate")!);
                var view = World.First<CaptionView>()!;
                Assert.True(Shows(Localization.Get(key)));
                Assert.Empty(Legibility.Faults());
                // Signs that are switched off are left out, as they cover nothing; the corners are
                // always compared.
                Assert.DoesNotContain(view._corners.Concat(view._signs.Where(sign => sign.Active)), part => NumberPlaces.Box.Of(part).Touches(plate));
                Captions.Repeat(key);
                Wait(0.3f);
            }
    }
}
