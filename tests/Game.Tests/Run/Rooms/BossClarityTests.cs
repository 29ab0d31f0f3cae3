/*
 * Plays boss fights step by step and checks that what hurts the hero, or guards the boss, is
 * announced, marked and timed so that it can be answered. Most tests start with the private Begin,
 * which enters an arena, tames the boss and casts one chosen move or none. It hands back a list
 * that fills with the hits of that move while the test steps on. The conditions given to
 * Host.Until do work as well: Heal, and often the placing of the hero, run again at each check,
 * before what is waited for is looked at.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>Whoever meets a boss for the first time sees what hurts him, and what he does is not in vain.</summary>
public sealed class BossClarityTests : BossOuting
{
    /// <summary>
    /// IDs of abilities, which Begin looks up among the slots of the boss. None may be 0, since
    /// that tells Begin to cast nothing.
    /// </summary>
    private const int Weights = 16, Sidings = 53, FallingRocks = 54;

    /// <summary>It took his health without a word, and went on after he had left it.</summary>
    [Fact]
    public void The_square_that_closes_on_who_stands_still_is_explained_before_it_strikes_and_ends_a_step_away()
    {
        // With move 0 the roots keep their usual time; Begin puts it off for the moves it casts.
        Begin(Court, move: 0, out _);
        var (roots, bites, place) = (Hero.Module<RootsModule>(), 0, Hero.Object.Position);
        roots.OnBitten += _ => bites++;
        Host.Until(() => Heal() && Shows(Localization.Get("combat/rooted")), limit: 4);
        Wait(1.5f);
        // The words were already shown 1.5 seconds ago, so no bite yet means that he had at least
        // that long to read them.
        Assert.Equal(0, bites);
        Host.Until(() => Heal() && bites == 2, limit: 5);
        Host.Step();
        Assert.Equal("Steward: you stood still", World.First<StrikerView>()!._name.Text);
        // A tenth beyond the square is enough: the count has to stay at 2 for the next 3 seconds.
        Hero.At(place.X + RootsModule.Square + 0.1f, place.Z);
        Wait(3);
        Assert.Equal(2, bites);
        // With 1 left the next blow is his last, which is why the wait below does not heal him.
        Hero.Module<AttributesModule>().Hits.Value = 1;
        Host.Until(() => Focused == Windows.GameDeath, limit: 12);
        Assert.True(Shows("Last blow: Steward, you stood still"));
    }

    /// <summary>For one picture they were gone, just before it mattered most.</summary>
    [Fact]
    public void The_circles_round_a_boss_s_bombs_stay_until_they_burst()
    {
        Meet(DeepWorkings, GameDifficulty.Medium);
        Wait(2);
        Wound(0.45f);
        var pictures = 0;
        Host.Until(() =>
        {
            var bombs = World.All<BaseAOE>().FindAll(static area => area is { IsComing: true, Hitter: MultishotAbility });
            Assert.All(bombs, static bomb => Assert.True(((CircleAreaTarget)bomb._areaTarget!)._rangeCircle!.Get<GroundMark>()!.Color.A > 0.5f));
            // Assert.All passes on an empty list, so checks with fewer than two bombs are not
            // counted. The wait ends at the 31st that is.
            pictures += bombs.Count > 1 ? 1 : 0;
            return Heal() && pictures > 30;
        }, limit: 40);
    }

    /// <summary>He stopped to shoot, and four blows took nearly all that he had before he could have moved.</summary>
    [Fact]
    public void Whoever_is_bitten_for_standing_still_has_two_seconds_to_go_before_anything_makes_him_pay_for_it_again()
    {
        Begin(DeepWorkings, move: 0, out _);
        var (roots, look, bites) = (Hero.Module<RootsModule>(), Hero.Module<RootsLook>()._roots, new List<float>());
        roots.OnBitten += _ => bites.Add(Clock.Time);
        Host.Until(() => Heal() && roots.HasTakenRoot, limit: 8);
        // The lowest urgency from taking root until the bite. The look has to rise from it by 0.3
        // or more: from 0.4, say, to at least 0.7.
        var loose = look.Urgency;
        Host.Until(() =>
        {
            loose = Math.Min(loose, look.Urgency);
            return Heal() && bites.Count == 1;
        }, limit: 8);
        Assert.InRange(look.Urgency, loose + 0.3f, 1);
        Assert.False(IsHarder());
        Wait(1.9f);
        // At the bite and 1.9 seconds later a blow weighs no more than usual. After the second
        // bite it does, which shows that the first one was a warning.
        Assert.False(IsHarder());
        Assert.Single(bites);
        Host.Until(() => Heal() && bites.Count == 2, limit: 4);
        Host.Step(2);
        Assert.True(IsHarder());

        // Builds a blow of the boss's melee weapon where the hero stands and asks the roots for
        // its weight. Above 1 he pays for standing still.
        bool IsHarder() => roots.Weigh(new Hit(Boss.Module<MeleeWeaponCombatModule>(), Hero.Object.Position, Vector3.UnitY, 1)) > 1;
    }

    /// <summary>He had read it at last and was on his way, and fell to the next bite.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_last_bite_never_fells_a_hero_who_has_begun_to_walk(bool walks)
    {
        Begin(Court, move: 0, out _);
        var (roots, life, place, bites) = (Hero.Module<RootsModule>(), Hero.Module<AttributesModule>().Hits, Hero.Object.Position, 0);
        roots.OnBitten += _ => bites++;
        Host.Until(() => Heal() && bites == 1, limit: 12);
        for (var (end, aside) = (Clock.Time + 3, 0.02f); Clock.Time < end && bites == 1; Host.Step())
        {
            // Set anew before each step, so that the next bite would find a hero who has nothing
            // left to lose. Heal would spoil this and is left out of the loop.
            life.Value = 1;
            Hero.Module<AttributesModule>().Spare(0);
            // The sign changes each time, -0.02 and then 0.02, so he moves 0.04 from one step to
            // the next and yet gets nowhere. Having begun to walk is what counts, not the way
            // covered.
            if (walks)
                Hero.At(place.X + (aside = -aside), place.Z);
        }

        // The case in which he stands must reach the second bite within the 3 seconds. Without it
        // the other case would prove nothing, as the bite might not have been due.
        Assert.Equal(walks ? 1 : 2, bites);
    }

    /// <summary>He read how the light comes back, and lost nearly all that he had while he did.</summary>
    [Fact]
    public void Whoever_reads_what_to_do_as_a_boss_becomes_another_is_not_struck_for_standing_there()
    {
        Begin(LowestLamp, move: 0, out _);
        var (roots, look, bites, life) = (Hero.Module<RootsModule>(), Hero.Module<RootsLook>()._roots, 0, Boss.Module<AttributesModule>().Hits);
        roots.OnBitten += _ => bites++;
        Host.Until(() => Heal() && bites == 1, limit: 9);
        // Half of his health makes the boss turn, and TimesRoused tells when he has done so.
        life.Value = life.MaxValue / 2;
        Host.Until(() => Heal() && Boss.Module<CreatureAbilitiesModule>().TimesRoused == 1, limit: 8);
        // Bites that came during the wait for the turn are not in question. From here on there
        // must be none for 6 seconds, 0.5 and 5.5.
        bites = 0;
        Wait(0.5f);
        Assert.Equal(0, look.Growth);
        Wait(5.5f);
        Assert.Equal(0, bites);
        // The roots have to come back and bite afterwards, so it is a pause and not their end.
        Host.Until(() => look.Urgency > 0.5f, limit: 3);
        Host.Until(() => Heal() && bites == 1, limit: 4);
    }

    /// <summary>He stood between, as he was told, and was struck for that.</summary>
    [Fact]
    public void Nobody_takes_root_while_he_reads_what_a_boss_does_from_now_on()
    {
        Begin(DeepWorkings, move: 0, out _);
        var (roots, captions) = (Hero.Module<RootsModule>(), Screen<CaptionController>());
        // They must have grown past half before the caption comes, or a low share below would say
        // nothing about it.
        Host.Until(() => Heal() && roots.Share > 0.5f, limit: 8);
        captions.Tell("creatures/mother_drill_learnt_1_description", CaptionWeight.Boss, holds: 3);
        Host.Until(IsRead, limit: 2);
        // The share is checked from the step after the caption appears, so that the roots have had
        // a step in which to give way.
        Host.Step();
        for (; IsRead(); Host.Step())
            Assert.True(Heal() && roots.Share < 0.4f);
        Host.Until(() => Heal() && roots.HasTakenRoot, limit: 8);

        bool IsRead() => captions.Now is { Weight: CaptionWeight.Boss };
    }

    /// <summary>He stood between the slices of a dessert, and read that he should not stay.</summary>
    [Fact]
    public void Whoever_stands_between_what_a_boss_serves_is_not_told_to_go()
    {
        // The private Begin would set Medium and look for a move by its ID. This test needs Hard
        // and finds the slot by the type of its ability.
        Begin(new Outing(Court, GameDifficulty.Hard, Room: Outing.Arena));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Host.Until(() => Boss.Module<BaseEnemyModule>() is { Enemy: not null });
        var (abilities, roots, bites) = (Tame(Boss).Module<CreatureAbilitiesModule>(), Hero.Module<RootsModule>(), 0);
        abilities.StopCasting();
        Hero.At(Boss.Object.Position.X, Boss.Object.Position.Z - 5);
        // He has to be told to go first, so that the silence among the slices is a change.
        Host.Until(() => Heal() && roots.SendsAway, limit: 6);
        roots.OnBitten += _ => bites++;
        abilities.Slots.Find(one => one.Ability is SlicesAbility)!.Cast();

        // the first round means him, and the second leaves him out
        Host.Until(() => Heal() && BaseTarget.Shown.Count(static mark => mark.IsShowed) == 6, limit: 6);
        Host.Step(2);
        // The count starts again here, which leaves out bites from the first round. While any mark
        // is shown, both share and bites have to be exactly 0.
        for (bites = 0; BaseTarget.Shown.Exists(static mark => mark.IsShowed); Host.Step())
            Assert.Equal((0, 0), (roots.Share, bites));
        // Once the marks are gone he is sent away again, so the slices do not free him for good.
        Host.Until(() => Heal() && roots.SendsAway, limit: 4);
    }

    /// <summary>From 42 to 36 % of its health hardly a blow took anything, and nothing said why.</summary>
    [Theory]
    [InlineData(LowestLamp, 0.6f, 0.4f)]
    [InlineData(Court, 0.5f, 0.06f)]
    public void Why_a_boss_loses_hardly_anything_before_he_has_shown_what_is_new_is_read(int dungeon, float turns, float left)
    {
        Begin(dungeon, move: 0, out _);
        var (life, abilities, words) = (Boss.Module<AttributesModule>().Hits, Boss.Module<CreatureAbilitiesModule>(), Localization.Get("combat/holds_on"));
        Hero.Module<RootsModule>()._long = float.MaxValue; // that he should move would be read first
        life.Value = turns * life.MaxValue;
        Host.Until(() => Heal() && abilities is { TimesRoused: 1, IsTurning: false }, limit: 20);
        for (var end = Clock.Time + 6; Clock.Time < end; Host.Step())
        {
            // The hero goes on fighting, as move 0 leaves his behaviour tree on. Servants are
            // felled and the health is put back before each step, so that the boss stays at the
            // share at which he turned.
            Heal();
            FellServants();
            life.Value = turns * life.MaxValue;
        }

        Assert.False(Shows(words));
        // The words were absent at the first share and must come at the lower one: for the lowest
        // lamp that is 0.4 of its health after 0.6.
        life.Value = left * life.MaxValue;
        Host.Until(() => Heal() && Shows(words), limit: 6);
    }

    /// <summary>He had fought for long, and nothing had told him what hurts it.</summary>
    [Theory]
    [InlineData(OldGate, true)]
    [InlineData(NearWorkings, true)]
    [InlineData(NearWorkings, false)]
    public void Whoever_gets_nowhere_with_a_boss_reads_what_opens_it_and_sees_when_it_is_open(int dungeon, bool isStuck)
    {
        Meet(dungeon, GameDifficulty.Hard);
        var stars = Tame(Boss).Module<BossStarsModule>();
        Get<MapController>().DeactivateAllTraps();
        var (life, begun) = (Boss.Module<AttributesModule>().Hits, Clock.Time);
        // The key of the advice is made from the title on the health bar, so a boss with another
        // title needs a text under that name.
        var advice = Localization.Get(Boss.Module<HPBarModule>().Title + "_weakness_description");
        var place = Hero.Object.Position;
        float? told = null;
        for (var end = begun + 60; Clock.Time < end && told is null; Host.Step())
        {
            // He sways up to 2 to either side, so that he does not take root and get other words
            // to read.
            Hero.At(place.X + 2 * MathF.Sin(Clock.Time), place.Z);
            // Stuck, the boss stays at 97 %. Otherwise he loses 0.6 % a second, which leaves 89.2
            // % after 18 seconds and 64 % after 60.
            life.Value = (isStuck ? 0.97f : 1 - 0.006f * (Clock.Time - begun)) * life.MaxValue;
            told = Shows(advice) ? Clock.Time - begun : null;
        }

        // The pattern is false for null too. So a stuck boss needs the advice, and not before 18
        // seconds, while for the other it is enough that none came in the whole minute.
        Assert.Equal(isStuck, told is >= 18);
        stars.Show();
        Host.Until(() => Shows(Localization.Get("combat/light_broken")), limit: 0.3f);
    }

    /// <summary>
    /// He is left to his own behaviour tree and the boss is not tamed, since when to shoot is his
    /// choice here. Shots are counted where they strike the boss, by the weapon that hit.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(5)]
    public void The_hero_saves_his_shots_while_nothing_hurts_a_boss_and_goes_on_afterwards(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium, Room: Outing.Arena));
        Hero.Harden();
        var (boss, shots) = (Boss, 0);
        var (life, turn) = (boss.Module<AttributesModule>().Hits, boss.Module<TurningPointModule>());
        Host.Until(() => boss.Module<CreatureAbilitiesModule>().IsCasting, limit: 12); // until then his name is read
        boss.Module<HitableModule>().OnAnyHit += hit => shots += hit.hitter is PlayerRangedWeaponCombatModule ? 1 : 0;
        life.Value = 0.5f * life.MaxValue;
        Host.Until(() => turn.IsWrapped, limit: 8);
        Wait(0.7f); // what was in the air has come down
        shots = 0;
        Host.Until(() => !turn.IsWrapped, limit: 14);
        Assert.Equal(0, shots);
        // Shooting has to begin again once the boss is unwrapped, or a hero who had stopped for
        // good would pass.
        Host.Until(() => shots > 0, limit: 6);
    }

    /// <summary>They fell on him and did nothing, since the first had just struck him: nobody could trust a red circle any more.</summary>
    [Fact]
    public void Each_of_weighbridge_s_weights_that_falls_on_the_hero_is_felt_and_leaves_him_a_second()
    {
        var blows = Begin(NearWorkings, Weights, out var slot);
        var (place, warnings) = (Hero.Object.Position, new Dictionary<CircleAreaTarget, float>());
        Host.Until(() =>
        {
            Hero.At(place.X, place.Z);
            // TryAdd keeps the first value for a mark, so what is stored is the time left when it
            // was first seen and not the shorter times of later checks.
            foreach (var mark in World.All<CircleAreaTarget>().FindAll(circle => circle.IsShowed))
                warnings.TryAdd(mark, mark.Remaining);
            return Heal() && !slot.InCastingState;
        }, limit: 20);
        Assert.Equal(4, blows.Count);
        Assert.All(warnings.Values, seconds => Assert.InRange(seconds, 1, 1.5f));
    }

    /// <summary>He glowed for two seconds after the first, and the next plates went through him.</summary>
    [Theory]
    [InlineData(Court, 95)]
    [InlineData(Court, 9)]
    [InlineData(DeepWorkings, 2)]
    public void Whoever_pays_for_the_first_blow_of_a_series_pays_for_the_next_one_too_and_has_time_to_see_it(int dungeon, int move)
    {
        Begin(dungeon, move, out var slot);
        var (place, struck) = (Hero.Object.Position, new List<float>());
        // Other hits add an empty list, so the times belong to this move alone.
        Hero.Module<HitableModule>().OnHit += hit => struck.AddRange(hit.hitter == slot.Ability ? [Clock.Time] : []);
        Host.Until(() =>
        {
            Hero.At(place.X, place.Z);
            return Heal() && !slot.InCastingState;
        }, limit: 20);
        Assert.InRange(struck.Count, 2, 4);
        // Pairs each blow with the next: blows at 5, 7 and 9 seconds give two gaps of 2. The count
        // above makes sure that there is at least one pair.
        Assert.All(struck.Zip(struck.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 1.5f, 4));
    }

    /// <summary>It was luck, and he had learnt that her signs do no harm.</summary>
    [Fact]
    public void Luck_spares_nobody_who_stands_in_a_boss_s_signs()
    {
        var blows = Begin(NearWorkings, Weights, out var slot);
        // Begin has already put -1 on Dodge under another name, and the 2 has to outweigh that.
        Get<BonusesModule>(DIConstants.Player).AddMod("Lucky", BonusType.Dodge, 2);
        var place = Hero.Object.Position;
        Host.Until(() =>
        {
            Hero.At(place.X, place.Z);
            return Heal() && !slot.InCastingState;
        }, limit: 20);
        Assert.InRange(blows.Count, 2, 4);
    }

    /// <summary>
    /// Counts how often the boss comes through the hero's place and wants at least as many blows as
    /// passes, although he is given a high dodge.
    /// </summary>
    [Fact]
    public void Weighbridge_never_runs_through_the_hero_as_if_he_were_not_there()
    {
        var blows = Begin(NearWorkings, Sidings, out var slot);
        Get<BonusesModule>(DIConstants.Player).AddMod("Lucky", BonusType.Dodge, 2);
        var (place, passes, wasThere) = (Hero.Object.Position + Vector3.UnitX * 2, 0, false);
        Host.Until(() =>
        {
            Hero.At(place.X, place.Z);
            var isThere = Vector3.Distance(Boss.Object.Position, place) < 0.5f;
            // A pass counts when the boss comes within 0.5 and was not there at the last check.
            // Several steps spent close by are therefore one pass.
            passes += isThere && !wasThere ? 1 : 0;
            wasThere = isThere;
            return Heal() && !slot.InCastingState;
        }, limit: 20);
        Assert.InRange(passes, 2, 3);
        Assert.True(blows.Count >= passes, $"{passes} times through him, {blows.Count} blows");
    }

    /// <summary>It saw stars, and ran him over all the same.</summary>
    [Fact]
    public void A_cart_that_meets_weighbridge_on_its_run_ends_it()
    {
        var blows = Begin(NearWorkings, Sidings, out var slot);
        // The disabled GroundAgent is taken as the sign that the run has begun; 1.2 seconds later
        // the boss is in the midst of it.
        Host.Until(() => Heal() && Boss.Object.Get<GroundAgent>() is { Enabled: false }, limit: 4);
        Wait(1.2f);
        Boss.Module<BossStarsModule>().RunOver();
        // This is the list that the handler in Begin fills, so it is emptied and not replaced.
        // Blows from before the cart do not count.
        blows.Clear();
        var place = Boss.Object.Position;
        Wait(1.5f);
        // The position has to be the very same after 1.5 seconds, with the cast over and no blow
        // struck. The ground is checked next, as a run ended halfway could leave the boss off it.
        Assert.Equal((false, place, 0), (slot.InCastingState, Boss.Object.Position, blows.Count));
        Assert.True(Ground.Nearest(place, 0.1f, out _));
    }

    /// <summary>They were gone for a moment, just as he looked whether he was outside.</summary>
    [Fact]
    public void The_circles_below_mother_drill_s_rocks_are_seen_until_those_have_landed()
    {
        Begin(DeepWorkings, FallingRocks, out var slot);
        var (seen, shown) = (new Dictionary<Vector3, float>(), new HashSet<Vector3>());
        Host.Until(() =>
        {
            foreach (var mark in BaseTarget.Shown.FindAll(static mark => mark is BaseAreaTarget { IsShowed: true, IsHeros: false }))
            {
                // Marks less than 0.3 apart are taken for one place, under the position seen
                // first. A mark with no such neighbour becomes a place of its own.
                var place = seen.Keys.FirstOrDefault(other => Vector3.Distance(other, mark.Object.Position) < 0.3f, mark.Object.Position);
                // A gap of half a second or more is a new rock on an old place. A shorter one may
                // be one step at most: with a Delta of 0.02 the limit is 0.03, and a single missed
                // picture makes 0.04.
                if (seen.TryGetValue(place, out var last) && Clock.Time - last < 0.5f)
                    Assert.InRange(Clock.Time - last, 0, 1.5f * Clock.Delta);
                seen[place] = Clock.Time;
                shown.Add(place);
            }

            return Heal() && !slot.InCastingState;
        }, limit: 20);
        Assert.InRange(shown.Count, 6, 40);
    }

    /// <summary>He had done what he was told, and the table went while he did.</summary>
    [Fact]
    public void The_steward_s_table_stays_for_whoever_is_charging_a_shot_there()
    {
        Begin(new Outing(Court, GameDifficulty.Medium, Room: Outing.Arena));
        var (boss, life, floor) = (Boss, Boss.Module<AttributesModule>().Hits, Boss.Module<FloorLightModule>());
        var abilities = boss.Module<CreatureAbilitiesModule>();
        Host.Until(() => Heal() && abilities.IsCasting, limit: 12);
        life.Value = 0.5f * life.MaxValue;
        // Health alone does not tell when the table is there, so the wait is for the turn, the
        // cast and the refuge that is being bidden, together.
        Host.Until(() => Heal() && abilities is { IsTurning: true, IsCasting: true } && BiddingAbility.Now is RefugeAbility, limit: 12);
        Wait(1);
        Hero.At(floor.Places[0].X, floor.Places[0].Z);
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Heal() && Hero.Module<ChargeAttackModule>().Progress.Value >= 1, limit: 3);
        Living.FindAll(static one => !one.Boss).ForEach(Kill); // the shot would end in them
        // Letting go of the key looses the shot, which has to make the boss see stars within a
        // second.
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => Heal() && boss.Module<BossStarsModule>().SeesStars, limit: 1);
    }

    /// <summary>The line stayed where she had been.</summary>
    [Theory]
    [InlineData(2.2f)]
    [InlineData(-3)]
    public void A_charged_shot_meets_a_boss_who_walks_round_the_hero_at_arm_s_length(float pace)
    {
        Begin(DeepWorkings, move: 0, out _);
        var (boss, struck, angle) = (Boss, 0, 0f);
        boss.Module<HitableModule>().OnAnyHit += hit => struck += hit.hitter is PlayerChargeRangedWeaponCombatModule ? 1 : 0;
        for (var shot = 0; shot < 3; shot++)
        {
            // Starts at 0 for each of the three shots, while the angle runs on, so the boss is met
            // from different sides.
            struck = 0;
            Devices.Of(Key.Space).IsPressed = true;
            Host.Until(() => Circle() && Hero.Module<ChargeAttackModule>().Progress.Value >= 1, limit: 3);
            Devices.Of(Key.Space).IsPressed = false;
            Host.Until(() => Circle() && struck > 0, limit: 1);
        }

        bool Circle()
        {
            // Half the pace is the angle in radians per second: 2.2 gives 1.1, which at a distance
            // of 2.7 is about 3 a second. A negative pace leads the other way round. It stands
            // first in the conditions, so the boss moves on at each check.
            angle += pace / 2 * Clock.Delta;
            boss.Object.Position = Hero.Object.Position + 2.7f * new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
            return Heal();
        }
    }

    /// <summary>He stood in the midst of the boss, and the player looked for him.</summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void Whoever_appears_behind_a_boss_is_seen_there(int dungeon)
    {
        Begin(dungeon, move: 0, out _);
        // With this bonus the charged shot takes the hero to another place; being more than 2 from
        // where he stood shows that it has.
        Get<BonusesModule>(DIConstants.Player).AddMod("Displaced", BonusType.DisplacementCharge, 1);
        var (boss, from) = (Boss, Hero.Object.Position);
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Heal() && Hero.Module<ChargeAttackModule>().Progress.Value >= 1, limit: 3);
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => Heal() && Vector3.Distance(from, Hero.Object.Position) > 2, limit: 2);
        Assert.False(Berth.Hides(boss.Object.Position, Hero.Object.Position));
        // No nearer than both radii together, so that the bodies do not overlap, and no farther
        // than 4.5, so that he is still close behind.
        Assert.InRange(Vector3.Distance(boss.Object.Position, Hero.Object.Position), boss.HitableRadius + Hero.HitableRadius, 4.5f);
    }

    /// <summary>The boss does nothing but that.</summary>
    /// <param name="move">0 for nothing at all.</param>
    private List<Hit> Begin(int dungeon, int move, out AbilitySlot slot)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium, Room: Outing.Arena));
        // For a chosen move the hero is held still and the tests place him; with 0 he acts for
        // himself.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = move == 0;
        World.All<Quendal.Dungeon.Trap>().ForEach(trap => trap.Object.Destroy());
        Host.Until(() => Boss.Controller.GetModule<BaseEnemyModule>() is { Enemy: not null });
        var abilities = Tame(Boss).Module<CreatureAbilitiesModule>();
        abilities.StopCasting();
        // A lambda cannot capture an out parameter, hence the second variable for the handler
        // below. With move 0 there may be no such slot, and callers must not use it then.
        var his = slot = abilities.Slots.Find(one => one.Ability.ID == move)!;
        List<Hit> blows = [];
        if (move == 0)
            return blows;
        Hero.Module<RootsModule>()._long = float.MaxValue; // whoever stays there is struck by more than that
        Get<BonusesModule>(DIConstants.Player).AddMod("Clumsy", BonusType.Dodge, -1);
        Hero.At(0, Boss.Object.Position.Z - 5);
        // The handler is added before the cast, so the first blow is not missed. The list goes
        // back empty and fills while the caller steps.
        Hero.Module<HitableModule>().OnHit += hit => blows.AddRange(hit.hitter == his.Ability ? [hit] : []);
        his.Cast();
        return blows;
    }
}
