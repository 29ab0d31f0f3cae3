/*
 * Steps whole boss fights through the running game and checks the stars that a boss sees after
 * misses: when they appear, how long they last, what a charged shot gains from them and what the
 * player is told. A test opens an outing with Begin or Meet, takes modules from the boss and the
 * hero, and then moves time on with Host, Wait or a loop of its own. Many of those loops put both
 * fighters back in place before each step, so that distances stay known. Handlers on events gather
 * hits, words and bursts in locals, which are compared at the end. Tests that wait for the boss's
 * own blows do not call Tame.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>A boss who has missed sees stars. That is the moment to have a charged shot ready.</summary>
public sealed class BossStarsTests : BossOuting
{
    /// <summary>Whoever had run out of his blow read "Out of reach", and had won nothing by it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_boss_who_sees_stars_is_shot_at_from_farther_away(bool seesStars)
    {
        Begin(new Outing(OldGate, GameDifficulty.Medium, Room: Outing.Arena));
        Host.Until(() => Heal() && Abilities.IsCasting, limit: 12); // until then his name is read
        // The reach is taken from the hero as he is now, and the distance checked below is
        // measured against it.
        var (boss, reach) = (Tame(Boss), Hero.Module<BaseEnemyModule>().Reach);
        Abilities.Slots.ForEach(static slot => slot.Ability.MaxDistanceForCast = 0); // or he would miss, as he does now
        Stand(14);
        // From (-3, 10.4) to (3, 1) it is 6 across and 9.4 along, about 11.15 on the ground, so
        // this holds for a reach of roughly 8.15 to 10.15.
        Assert.InRange(Vector3.Distance(Hero.Object.Position, boss.Object.Position), reach + 1, reach + 3);
        // Gathering begins only after the first 14 seconds, so that nothing said or shot before
        // the stars counts.
        var (isShot, words) = (false, new List<string>());
        Screen<InjuriesController>().OnShowWord += (_, word) => words.Add(word);
        boss.Module<HitableModule>().OnHit += hit => isShot |= hit.hitter is PlayerRangedWeaponCombatModule;
        if (seesStars)
            boss.Module<BossStarsModule>().Show();
        Stand(3);
        Assert.Equal(!seesStars, words.Contains("combat/too_far"));
        // A shot is demanded only with stars. Without them the case is decided by the word alone.
        Assert.True(isShot || !seesStars);

        void Stand(float seconds)
        {
            // Both are put back before each step, as a single step taken freely could change the
            // distance that the test is about.
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
            {
                Heal();
                boss.At(-3, 10.4f);
                Hero.At(3, 1);
            }
        }
    }

    /// <summary>Also when they go out while it flies.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1.9f)]
    public void A_charged_shot_takes_a_twentieth_more_from_a_boss_who_sees_stars_and_the_stars_are_gone(float delay)
    {
        Begin(new Outing(NearWorkings, Room: Outing.Arena));
        // With the chance lowered by 1, a critical number has to come from the stars and not from
        // luck.
        Hero.Grant(BonusType.CriticalHitChance, -1);
        var (boss, numbers) = (Tame(Boss), new List<InjuryType>());
        Screen<InjuriesController>().OnShowInjury += (_, _, _, kind) => numbers.Add(kind);
        var plain = Shoot();
        // The lower bound proves that the shot has struck. The upper one keeps a plain shot below
        // the twentieth that the stars add.
        Assert.InRange(plain, 0.0001f, 0.05f);
        // This has to be asked before the second shot, because both shots write into the same
        // list.
        Assert.DoesNotContain(InjuryType.Damage | InjuryType.Critical | InjuryType.Charge, numbers);

        // The tolerance grows with the plain shot but stays at or below 0.025, so the added 0.05
        // cannot be lost in it. A plain 0.02 calls for 0.07, give or take 0.01.
        Assert.Equal(plain + 0.05f, Shoot(() =>
        {
            boss.Module<BossStarsModule>().Daze();
            Wait(delay);
        }), tolerance: plain / 2);
        Assert.Contains(InjuryType.Damage | InjuryType.Critical | InjuryType.Charge, numbers);
        Assert.False(boss.Module<BossStarsModule>().SeesStars);

        // Gives the loss of one shot as a share of the boss's full health. What happens in between
        // comes after the charging and before the key is let go, so the stars meet a charge that
        // is already held.
        float Shoot(Action? happens = null)
        {
            Devices.Of(Key.Space).IsPressed = true;
            for (var end = Clock.Time + 2.5f; Clock.Time < end; Host.Step())
                boss.At(Hero.Object.Position.X, Hero.Object.Position.Z + 5);
            happens?.Invoke();
            // Read only after the callback, so that the loss measured begins at the release.
            var before = boss.Health();
            Devices.Of(Key.Space).IsPressed = false;
            Host.Until(() => boss.Health() < before, limit: 2);
            return (before - boss.Health()) / boss.Module<AttributesModule>().Hits.MaxValue;
        }
    }

    /// <summary>They ended under his hands, and nothing had told him how long they would last.</summary>
    [Theory]
    [InlineData(0.6f, true)]
    [InlineData(0.8f, false)]
    public void Stars_go_out_one_after_the_other_and_wait_for_a_charge_that_was_begun_in_time(float share, bool wait)
    {
        Begin(new Outing(NearWorkings, Room: Outing.Arena));
        var (stars, hero, bursts, lit) = (Tame(Boss).Module<BossStarsModule>(), Hero.Module<ChargeAttackModule>(), 0, new List<int>());
        stars.OnBurst += _ => bursts++;
        Boss.At(Hero.Object.Position.X, Hero.Object.Position.Z + 5);
        stars.Show();
        // The share is how much of the stars' time has gone by when the charge begins: at 0.6 they
        // wait for it, at 0.8 they do not.
        Watch(share * BossStarsModule.Seconds);
        Devices.Of(Key.Space).IsPressed = true;
        // Nothing is added to the list while the charge fills, so the counts have a gap here.
        // Their order is still comparable.
        Host.Until(() => hero.Progress.Value >= 1, limit: 2);
        Watch(0.5f);
        Assert.Equal(wait, stars.SeesStars);
        Devices.Of(Key.Space).IsPressed = false;
        Wait(1);
        Assert.Equal(wait ? 1 : 0, bursts);
        // Equal neighbours pass, a rising count does not: 5, 5, 4, 3 is fine, 5, 4, 5 is not.
        Assert.Equal(lit.OrderDescending(), lit);
        Assert.Equal(5, lit[0]);
        Assert.InRange(lit.Distinct().Count(), 3, 5);

        void Watch(float seconds)
        {
            // The loop ends with the stars, before their controller is asked for again. A star
            // that has faded to 0.9 or less no longer counts as lit.
            for (var end = Clock.Time + seconds; Clock.Time < end && stars.SeesStars; Host.Step())
                lit.Add(World.First<StarsVFXController>()!._stars.Count(star => star.Color.A > 0.9f));
        }
    }

    /// <summary>The best moment of the fight went by without a shot and without a word.</summary>
    [Fact]
    public void Whoever_lets_go_too_early_under_a_boss_s_stars_is_always_told_so()
    {
        Meet(NearWorkings);
        var stars = Tame(Boss).Module<BossStarsModule>();
        // Six rounds, since a word that comes only sometimes could pass a single one.
        for (var times = 0; times < 6; times++)
        {
            Boss.At(Hero.Object.Position.X, Hero.Object.Position.Z + 5);
            stars.Show();
            Devices.Of(Key.Space).IsPressed = true;
            // Let go at a little over 0.6, well short of the 1 that stands for a full charge.
            Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value > 0.6f, limit: 2);
            Devices.Of(Key.Space).IsPressed = false;
            Host.Until(() => Shows(Localization.Get("combat/stars_wasted")), limit: 0.2f);
            // A word left over from this round could otherwise be taken for that of the next.
            Wait(2);
        }
    }

    /// <summary>They call for the charged shot, also when his head is behind his name.</summary>
    [Fact]
    public void The_stars_of_a_boss_at_the_upper_end_of_the_window_are_seen_below_his_bar()
    {
        Meet(Lanternwood);
        var (boss, camera) = (Tame(Boss), Camera.Main!);
        boss.At(0, Hero.Object.Position.Z + 13);
        Wait(1);
        boss.Module<BossStarsModule>().Show();
        Wait(0.2f);
        // The stars are found as the effect nearest to the boss, so they have to be shown before
        // this search.
        var stars = World.All<BaseVFXController>().MinBy(effect => Vector3.Distance(effect.Object.Position, boss.Object.Position))!;
        var seen = camera.ToView(stars.Object.Position);
        Assert.InRange(seen.Y, 0.7f, 0.82f);
        Assert.Equal(camera.ToView(boss.Object.Position).X, seen.X, 0.05f);
    }

    /// <summary>Four times he sees stars, and nobody shoots.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, false, 1, 3)]
    [InlineData(GameDifficulty.Easy, true, 3)]
    [InlineData(GameDifficulty.Medium, true)]
    public void Who_has_not_read_what_a_boss_s_stars_are_for_is_told_at_once_and_whoever_lets_them_go_out_on_Easy_is_told_again(
        GameDifficulty difficulty, bool hasRead, params int[] told)
    {
        Meet(NearWorkings, difficulty);
        var (hints, time, times) = (Get<HintService>(), 0, new List<int>());
        // Only a hint missing from the visited ones counts as unread, so it is taken out for that
        // case.
        if (!hasRead)
            hints.VisitedHints.RemoveAll(hint => hint == (int)HintType.Stars);
        var stars = Tame(Boss).Module<BossStarsModule>();
        for (time = 1; time <= 4; time++)
        {
            stars.Show();
            // A tenth of a second more than the stars last, so that they go out unused before the
            // next round shows them again.
            for (var end = Clock.Time + BossStarsModule.Seconds + 0.1f; Clock.Time < end;)
            {
                // Compared before and after the step, so that a caption which stays for many steps
                // is noted once, with the round in which it appeared.
                var was = Read();
                Host.Step();
                if (!was && Read())
                    times.Add(time);
            }
        }

        // On Easy, whoever has read it is told in round 3 alone, and whoever has not in rounds 1
        // and 3. On Medium the list stays empty.
        Assert.Equal(told, times);

        static bool Read() => Screen<CaptionController>().Now?.Key == "hints/stars";
    }

    /// <summary>It was still read as the next shot did nothing: he kept a hundredth of his health before the next part of his fight.</summary>
    [Fact]
    public void What_is_said_of_a_boss_s_stars_goes_with_them_and_a_charged_shot_leaves_no_scrap_before_the_next_part_of_his_fight()
    {
        Meet(LowestLamp, GameDifficulty.Medium);
        Get<HintService>().VisitedHints.Remove((int)HintType.Stars);
        var (boss, life) = (Boss, Boss.Module<AttributesModule>().Hits);
        boss.Module<BossStarsModule>().Daze();
        Host.Until(() => Screen<CaptionController>().Now?.Key == "hints/stars", limit: 2);
        // This leaves 0.015 above two thirds. The twentieth that stars add is more than that, yet
        // the blow has to end on the threshold itself, neither above nor below.
        Wound(2 / 3f + 0.015f);
        boss.GetHit(new Hit(Hero.Module<PlayerChargeRangedWeaponCombatModule>(), boss.Object.Position, Vector3.UnitY, 1), out _);
        Assert.Equal(2 / 3f, life.Progress, 0.0001f);
        Host.Step(2);
        Assert.NotEqual("hints/stars", Screen<CaptionController>().Now?.Key);
        Assert.Equal(1, Abilities.TimesRoused);
    }

    /// <summary>Not before there are some to be seen. Nothing strikes while he reads, and there is time left for the shot.</summary>
    [Fact]
    public void The_first_stars_of_a_boss_are_explained_as_they_appear_and_last_longer()
    {
        Meet(NearWorkings);
        var (hints, stars) = (Get<HintService>(), Tame(Boss).Module<BossStarsModule>());
        hints.VisitedHints.Remove((int)HintType.Stars);
        // The tuple is evaluated from left to right, so the hint is looked up after the first
        // miss. That miss gives no time of stars, hence 0.
        Assert.Equal((0, false), (stars.Miss(), hints.HasSeen(HintType.Stars)));
        var first = stars.Miss();
        Host.Until(() => hints.HasSeen(HintType.Stars), limit: 2);
        Assert.True(BossStarsModule.IsHerosTurn);
        // Clears the count, so that the next two misses are again a first and a second one. The
        // second gives the usual length, which the explained stars exceed by 2 to 3 seconds.
        stars.Steady();
        stars.Miss();
        Assert.InRange(first - stars.Miss(), 2, 3);
    }

    /// <summary>It was seen for a second, so that nobody learnt that a dodge had lit it, and that another one counts.</summary>
    [Fact]
    public void The_star_for_a_dodge_flies_from_the_hero_to_the_boss_and_stays_there_until_he_strikes()
    {
        Meet(NearWorkings);
        var stars = Tame(Boss).Module<BossStarsModule>();
        stars.Miss();
        Host.Step();
        Assert.InRange(Way(Hero), 0, 1);
        Wait(4);
        Assert.InRange(Way(Boss), 0, 1.5f);
        stars.Steady();
        Assert.Null(World.First<StarsVFXController>());

        // Height is left out, as only the way over the ground tells whom the star is with.
        float Way(Character one) => ((World.First<StarsVFXController>()!._circle.Position - one.Object.Position) with { Y = 0 }).Length();
    }

    /// <summary>Each scene's clock begins anew, and theirs may be minutes ahead of it.</summary>
    [Fact]
    public void Stars_that_went_out_in_the_last_run_keep_nobody_from_striking_in_the_next()
    {
        Meet(NearWorkings);
        // Moves this scene's clock well ahead, so that a moment kept from it would still lie in
        // the future when the next clock begins.
        Wait(20);
        Tame(Boss).Module<BossStarsModule>().Show();
        Assert.True(BossStarsModule.IsHerosTurn);
        Wait(BossStarsModule.Seconds + 0.1f);
        GoOn(new Outing(NearWorkings));
        Assert.False(BossStarsModule.IsHerosTurn);
    }

    /// <summary>
    /// A Player takes a turn before each step until the boss has begun to see stars four times.
    /// Only the change from none to some is noted, so one long spell counts once. His health is
    /// raised to a million so that he outlasts the test.
    /// </summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void Whoever_steps_out_of_a_boss_s_signs_makes_him_see_stars_again_and_again(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        var (player, stars, times, sawStars) = (new Player(), Boss.Module<BossStarsModule>(), new List<float>(), false);
        Hero.Harden();
        var life = Boss.Module<AttributesModule>().Hits;
        (life.MaxValue, life.Value) = (1e6f, 1e6f);
        Host.Until(() =>
        {
            player.Turn();
            times.AddRange(stars.SeesStars && !sawStars ? [Clock.Time] : []);
            sawStars = stars.SeesStars;
            return times.Count == 4;
        }, limit: 240);

        // he strikes between them, too
        Assert.InRange(times[^1] - times[0], 15, 240);
    }

    /// <summary>He has not got out of its way.</summary>
    [Fact]
    public void A_blow_that_falls_into_the_hero_s_breath_after_another_one_is_no_miss()
    {
        Begin(new Outing(NearWorkings, Room: Outing.Arena));
        var (place, hero, misses) = (Boss.Object.Position, Hero.Object.Position, 0);
        World.All<Trap>().ForEach(cart => cart.Object.Destroy());
        var weights = Boss.Module<CreatureAbilitiesModule>().Slots.First(slot => slot.Ability is TremorAbility);
        // The event belongs to the type and not to this boss, so the handler is taken off again
        // below. Otherwise it would stay on after the test.
        StrikingAbility.OnMissed += Count;
        // Two waits in a row, first for the cast to begin and then for it to end, cover one whole
        // cast.
        foreach (var isCasting in new[] { true, false })
            Host.Until(() =>
            {
                Boss.At(place.X, place.Z);
                Hero.At(hero.X, hero.Z);
                // Renewed at each step of the cast, so the hero is still spared when the blow
                // falls on the place where he stands.
                if (weights.InCastingState)
                    Hero.Module<AttributesModule>().Spare(0.2f);
                return weights.InCastingState == isCasting;
            }, limit: 30);
        StrikingAbility.OnMissed -= Count;
        Assert.Equal(0, misses);

        void Count() => misses++;
    }

    /// <summary>One star tells that it was the first time. A blow that strikes takes it away.</summary>
    [Fact]
    public void Whoever_walks_out_of_weighbridge_s_weights_twice_in_a_row_makes_him_see_stars()
    {
        Meet(NearWorkings);
        var (z, place, stars) = (Hero.Object.Position.Z, Boss.Object.Position, Boss.Module<BossStarsModule>());
        var moves = Boss.Module<CreatureAbilitiesModule>().Slots;
        var weights = moves.First(slot => slot.Ability is TremorAbility);
        // The other moves never come off cooldown, so each cast that is watched is one of the
        // weights.
        moves.ForEach(slot => slot.Ability.Cooldown = slot == weights ? slot.Ability.Cooldown : float.MaxValue);
        World.All<Trap>().ForEach(cart => cart.Object.Destroy());
        List<bool> walks = [true, false, true, true];
        // The first miss counts one, the blow that strikes clears it, the third walk counts one
        // again, and the fourth makes two in a row.
        Assert.Equal([false, false, false, true], walks.ConvertAll(walk => SeesStarsAfterwards(() => Hero.At(walk ? Lane(Clock.Time) : 0, z))));

        // Gives -4, 0 and 4 in turn and changes about every 0.64 seconds. At time 1, 1.57 becomes
        // 1 and gives 0; at time 2, 3.14 becomes 3, whose remainder is 0, and gives -4.
        static int Lane(float time) => (int)(1.57f * time) % 3 * 4 - 4;

        bool SeesStarsAfterwards(Action walk)
        {
            Until(() =>
            {
                Boss.At(place.X, place.Z); // nothing else of his strikes from there
                return weights.InCastingState;
            });
            // Ends with the cast even when no stars come, which is how the three false cases are
            // answered.
            Until(() => stars.SeesStars || !weights.InCastingState);
            return stars.SeesStars;

            // The walk is repeated before each check, so the hero keeps changing lanes, or keeps
            // standing still, through the whole wait.
            void Until(Func<bool> happened) => Host.Until(() =>
            {
                walk();
                return happened();
            }, limit: 30);
        }
    }
}
