/*
 * Fights the bosses up to and through the moments when they become another, and checks that no
 * blow skips such a part and that each riddle can be solved, missed and understood. Most tests
 * either meet a boss and set his life close to a mark, or call Turn, which brings him into his
 * light and hands back his abilities, his life and the places on the floor. The hero is then put
 * somewhere, runs by keys or strikes through Strike, while Host.Until steps time. Conditions often
 * begin with Heal(), so it runs at each step whatever follows it.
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

/// <summary>The best part of a boss's fight is seen by whoever strikes hard, too.</summary>
public sealed class TurningPointTests : BossOuting
{
    /// <summary>The share of his health that the last lamp has left as he takes the light.</summary>
    private const float LastPart = 0.33f;

    [Theory]
    [MemberData(nameof(Campaign))]
    public void No_blow_carries_a_boss_past_a_part_of_his_fight_that_he_has_not_shown(int dungeon)
    {
        Meet(dungeon, GameDifficulty.Medium);
        var (boss, words) = (Boss, new List<string>());
        var (life, abilities) = (boss.Module<AttributesModule>().Hits, boss.Module<CreatureAbilitiesModule>());
        Screen<InjuriesController>().OnShowWord += (_, word) => words.Add(word);
        for (var (part, parts) = (1, abilities.Parts); part < parts; part++)
        {
            // Where the next part begins, as a share of his life. With three parts the marks lie
            // at 2/3 and 1/3, with two at 1/2.
            var mark = 1 - (float)part / parts;
            // The sparks are taken away first, so that they can be full further down only because
            // of this one strike.
            Hero.Module<SparksModule>().Take();
            Wait(0.2f);
            // One percent above the mark. The strike is worth his whole life, so only the mark
            // itself can stop it there.
            life.Value = (mark + 0.01f) * life.MaxValue;
            Strike();
            Assert.Equal(mark, life.Progress, 0.001f);
            Assert.True(Hero.Module<SparksModule>().AreFull);
            // Some change in the open, without a light that holds. They can be hurt again at once,
            // but a single strike may not reach the next mark, and nobody is told how to break
            // anything.
            if (abilities.TurnsOpenly)
            {
                Host.Until(() => abilities.TimesRoused == part, limit: 4);
                Wait(0.2f);
                Strike();
                // With two parts and part 1 the lower bound is 0, with three parts it is 1/3: the
                // mark that follows.
                Assert.InRange(life.Progress, (float)(parts - part - 1) / parts, mark - 0.03f);
                Assert.DoesNotContain(boss.Module<TurningPointModule>().Way, words);
                continue;
            }

            // whatever he becomes another by holds until he has begun something
            Host.Until(() => abilities.IsCasting, limit: 4);
            Strike<PlayerRangedWeaponCombatModule>();
            Assert.Equal(mark, life.Progress, 0.001f);
            // The hint may have flown up as a word or stand as the caption just now; either will
            // do.
            Assert.Contains(boss.Module<TurningPointModule>().Way, words.Append(Screen<CaptionController>().Now?.Key));
            Host.Until(() => !abilities.IsTurning, limit: 10);
            Wait(0.2f);

            // nobody has broken it, and three of them are healed by that
            var heals = boss.Module<FloorLightModule>().Light is not { Heals: false };
            // Unless his floor light says that it does not heal, a light that ran out gives him
            // back 5 to 8 percent. A boss without a floor light counts as healed too.
            Assert.InRange(life.Progress, mark + (heals ? 0.05f : 0), mark + (heals ? 0.081f : 0.001f));
            // The last slots hold what is new, one for each part after the first. With three
            // parts, part 1 looks at the second from the end and part 2 at the last.
            Host.Until(() => abilities.Slots[^(parts - part)].InCastingState, limit: 8);
            // The healing is taken back, so the loss below is measured from the mark.
            life.Value = mark * life.MaxValue;
            Strike();
            // Though the strike is worth his whole life, it takes only between 3 and 10 percent of
            // it.
            Assert.InRange(life.Progress, mark - 0.1f, mark - 0.03f);
        }

        Wait(0.2f);
        // Past the last mark nothing holds any more: the final percent can be taken, and he dies.
        life.Value = 0.01f * life.MaxValue;
        Strike();
        Assert.False(boss.IsAlive);

        // Within this test a strike is a charged one unless another weapon is named. The name
        // hides the general method, which is therefore called through the class.
        void Strike() => TurningPointTests.Strike<PlayerChargeRangedWeaponCombatModule>();
    }

    /// <summary>One reward after the other, and it was over before anybody had learnt it.</summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void However_hard_the_hero_strikes_the_last_part_of_a_boss_s_fight_shows_what_is_new_in_it_twice(int dungeon)
    {
        Meet(dungeon, GameDifficulty.Medium);
        var (boss, life, abilities) = (Boss, Boss.Module<AttributesModule>().Hits, Boss.Module<CreatureAbilitiesModule>());
        // Brings him from mark to mark without a fight. Each change has to be awaited, because the
        // next value would otherwise be set before the part had been counted.
        for (var part = 1; part < abilities.Parts; part++)
        {
            life.Value = (1 - (float)part / abilities.Parts) * life.MaxValue;
            Host.Until(() => Heal() && abilities.TimesRoused == part, limit: 15);
        }

        Wait(0.6f);
        // Those who change openly have no light to break. With the others it is broken as if by
        // the hero, so the time measured below begins with a boss who is open.
        if (abilities.IsTurning)
            boss.Module<TurningPointModule>().Break(isByDeed: true);
        // Next starts at the present moment, so the first charged shot falls at once.
        var (start, next, seen, wasCast, news, unseen) = (Clock.Time, Clock.Time, 0, false, abilities.Slots[^1], 0f);
        Host.Until(() =>
        {
            // A cast counts when it begins: wasCast remembers the step before, so one long cast
            // counts once.
            seen += news.InCastingState && !wasCast ? 1 : 0;
            wasCast = news.InCastingState;
            unseen += life.Progress < 0.03f ? Clock.Delta : 0;
            // A charged shot worth his whole life every 2.5 seconds, faster than a hero has to be
            // expected to manage.
            if (Clock.Time >= next)
            {
                next = Clock.Time + 2.5f;
                Strike<PlayerChargeRangedWeaponCombatModule>();
            }

            return Heal() && !boss.IsAlive;
        }, limit: 40);
        // At 2.5 seconds a shot the last part holds for about six to twelve of them.
        Assert.InRange(Clock.Time - start, 14, 30);
        Assert.InRange(seen, 2, 5);
        Assert.InRange(unseen, 0, 2.6f); // of so little the next blow leaves nothing
    }

    /// <summary>Nobody has to watch him. He is open at once, and what is new comes after his stars all the same.</summary>
    [Fact]
    public void A_charged_shot_breaks_the_light_around_a_boss_who_changes_and_he_sees_stars()
    {
        Meet(OldGate, GameDifficulty.Medium);
        var (life, abilities, stars) = (Boss.Module<AttributesModule>().Hits, Boss.Module<CreatureAbilitiesModule>(), Boss.Module<BossStarsModule>());
        // The first of the slots that hold something new, which belongs to the change at the first
        // mark.
        var (mark, news) = (1 - 1f / abilities.Parts, abilities.Slots[^(abilities.Parts - 1)]);
        life.Value = mark * life.MaxValue;
        Host.Until(() => abilities.TimesRoused == 1, limit: 12);
        Wait(0.6f);
        // A plain shot neither breaks the light nor takes any of his life.
        Strike<PlayerRangedWeaponCombatModule>();
        Assert.Equal((true, false, mark), (abilities.IsTurning, stars.SeesStars, life.Progress));
        Strike<PlayerChargeRangedWeaponCombatModule>();
        // The breaking shot opens him but costs him nothing at that moment: his life still stands
        // exactly at the mark.
        Assert.Equal((false, true, mark), (abilities.IsTurning, stars.SeesStars, life.Progress));
        Strike<PlayerRangedWeaponCombatModule>();
        // Now that the light is gone, even a plain shot hurts him again.
        Assert.InRange(life.Progress, 0, mark - 0.001f);
        Host.Until(() => abilities.IsCasting, limit: 8);
        // His first cast after the stars is the new one, so breaking the light has not made him
        // skip it.
        Assert.True(news.InCastingState);
    }

    /// <summary>Half a percent sooner it would have ended at the mark, and a moment later it would have dazed him: nothing to be seen told why.</summary>
    [Fact]
    public void A_charged_shot_that_is_under_way_as_an_arrow_lights_a_boss_s_light_breaks_it()
    {
        Meet(OldGate, GameDifficulty.Medium);
        // Half a percent above the half at which he changes, so the arrow that follows is enough
        // to carry him to it.
        Boss.Module<AttributesModule>().Hits.Value = 0.505f * Boss.Module<AttributesModule>().Hits.MaxValue;
        Strike<PlayerRangedWeaponCombatModule>();
        // The light is already around him after 0.2 seconds, and from then on a charged shot
        // counts as breaking it.
        Wait(0.2f);
        Assert.True(Boss.Module<TurningPointModule>().IsWrapped);
        Strike<PlayerChargeRangedWeaponCombatModule>();
        Assert.True(Boss.Module<BossStarsModule>().SeesStars);
    }

    /// <summary>He was told to charge, read a great number, and saw hardly anything of it gone.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_boss_has_kept_of_a_charged_shot_strikes_him_as_his_light_breaks_or_under_his_next_stars(bool isBroken)
    {
        Meet(OldGate, GameDifficulty.Medium);
        var (life, abilities, numbers) = (Boss.Module<AttributesModule>().Hits, Boss.Module<CreatureAbilitiesModule>(), new List<float>());
        var mark = 1 - 1f / abilities.Parts;
        // Only two percent lie between him and the mark, while the shot is worth far more. What
        // goes beyond them is what he keeps.
        life.Value = (mark + 0.02f) * life.MaxValue;
        // The numbers that fly up are written down as shares of his life, so they can be compared
        // with what he really loses.
        Screen<InjuriesController>().OnShowInjury += (_, value, _, _) => numbers.Add(value / life.MaxValue);
        Strike<PlayerChargeRangedWeaponCombatModule>();
        Assert.InRange(numbers.Max(), 0.07f, 0.09f); // all of it
        Host.Until(() => abilities.TimesRoused == 1, limit: 12);
        Wait(0.6f);
        // Nothing of what he keeps may be dealt while the light is still closed.
        Assert.Equal(mark, life.Progress, 0.001f);
        numbers.Clear();
        if (isBroken)
            Strike<PlayerChargeRangedWeaponCombatModule>();
        Host.Until(() => !abilities.IsTurning, limit: 10);
        // One more step, since what he has kept is dealt only after the light has ended.
        Host.Step();
        // Broken, he loses more than three percent below the mark. If it runs out by itself he
        // keeps the debt, and no great number is shown.
        Assert.Equal(isBroken, life.Progress < mark - 0.03f);
        Assert.Equal(isBroken, numbers.Exists(taken => taken > 0.03f));
        if (isBroken)
            return;
        numbers.Clear();
        var before = life.Progress;
        // The next stars are called up directly. What they release has to be seen as one number,
        // and that number has to match what his life has lost.
        Boss.Module<BossStarsModule>().Show();
        Host.Step(2);
        Assert.InRange(before - life.Progress, 0.03f, 0.101f);
        Assert.Equal(before - life.Progress, numbers.Single(), 0.001f);
    }

    /// <summary>
    /// She comes up where he was, again and again. Whoever stands at the ore as she dives, and then gets out of her way, has stopped her; nobody else has.
    /// </summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(true, 1, GameDifficulty.Easy)]
    [InlineData(false, 3)]
    public void Mother_drill_looks_for_the_hero_three_times_from_below_unless_he_leads_her_into_the_ore(
        bool leadsHer, int dives, GameDifficulty difficulty = GameDifficulty.Medium)
    {
        var (abilities, life, floor) = Turn(4, difficulty: difficulty);
        var (ore, count, wasBelow) = (floor.Places.Single(), 0, false);
        Assert.InRange(Vector3.Distance(ore, Boss.Object.Position), 5, 20); // he has to lead her there
        Assert.True(Shows(Localization.Get("combat/way_ore")));
        // The side on which the floor is wider: an ore at positive x sends the hero five metres
        // towards negative x, the other way round if it lies there.
        var side = ore.X > 0 ? -1 : 1;
        Host.Until(() =>
        {
            Heal();
            // More than half a metre below the floor counts as dived. A dive is counted as she
            // goes under, not at each step below.
            var isBelow = Boss.Object.Position.Y < -0.5f;
            count += isBelow && !wasBelow ? 1 : 0;
            wasBelow = isBelow;
            // Who leads her stands at the ore until she is down and then steps five metres aside.
            // Who does not lead her stands aside all the time.
            var place = leadsHer && !isBelow ? ore : ore + Vector3.UnitX * (side * 5);
            Hero.At(place.X, place.Z);
            return !abilities.IsTurning;
        }, limit: 10);
        // One dive and stars if she was led, three dives and none if not.
        Assert.Equal((dives, leadsHer), (count, Boss.Module<BossStarsModule>().SeesStars));
        // The ore costs her 12 percent of her life: 0.5 becomes 0.38. Missed, she stays at the
        // half, for her light does not heal.
        Assert.Equal(leadsHer ? 0.38f : 0.5f, life.Progress, 0.001f);
        if (!leadsHer)
            return;

        // the shot for which there is time now strikes hard, but not so that what is new in her fight would be skipped
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Heal() && Hero.Module<ChargeAttackModule>().Progress.Value >= 1, limit: 3);
        Devices.Of(Key.Space).IsPressed = false;
        // Below 0.35 is a loss that only the shot can have brought, as she stood at 0.38.
        Host.Until(() => life.Progress < 0.35f, limit: 1.5f);
        Host.Until(() => Heal() && abilities.Slots[^1].InCastingState, limit: 5);
        // Still above a quarter when the new ability is first cast, so the shot has left enough of
        // the fight to show it.
        Assert.InRange(life.Progress, 0.26f, 0.34f);
    }

    /// <summary>She went below it, struck him, and nothing came of it.</summary>
    [Fact]
    public void Mother_drill_does_not_get_past_the_ore_to_whoever_stands_behind_it()
    {
        var (abilities, _, floor) = Turn(4);
        var (ore, blows) = (floor.Places.Single(), new List<Hit>());
        Hero.Module<HitableModule>().OnHit += blows.Add;
        Host.Until(() =>
        {
            Heal();
            var behind = floor.GoalOf(ore);
            // He is moved behind the ore only while she is above the floor. During the dive he
            // stays put, so she has to come through the ore to reach him.
            if (Boss.Object.Position.Y > -0.1f)
                Hero.At(behind.X, behind.Z);
            return !abilities.IsTurning;
        }, limit: 10);
        Assert.True(Boss.Module<BossStarsModule>().SeesStars);
        // The blow could come a little after the light has ended, so half a second more is
        // watched.
        Wait(0.5f);
        Assert.Empty(blows);
    }

    /// <summary>She rushed at him instead, and he read that he was too late for the ore.</summary>
    [Fact]
    public void Mother_drill_also_dives_for_whom_she_has_struck_just_before_she_becomes_another()
    {
        // The hero has just been struck and is spared for a second as she changes. That must not
        // keep her from choosing to dive.
        var (abilities, _, floor) = Turn(4, spared: 1);
        Host.Until(() => Heal() && Boss.Object.Position.Y < -0.5f, limit: 4);
        Assert.True(abilities.IsTurning);
        Assert.Single(floor.Places);
    }

    /// <summary>Whoever has not understood it in time fights on, and soon has the chance again. She can be hurt meanwhile.</summary>
    [Fact]
    public void Whoever_has_missed_the_ore_may_lead_mother_drill_into_it_soon_after()
    {
        var (abilities, life, floor) = Turn(DeepWorkings);
        LetTheHeroEndureAll();
        // The first chance is let go by, which ends the light without stars.
        Host.Until(() => !abilities.IsTurning, limit: 10);
        Assert.False(Boss.Module<BossStarsModule>().SeesStars);
        Host.Until(() => floor.Places.Count > 0, limit: 25);
        // This time it is an ordinary attack and not a change: she is casting, but no light is
        // around her.
        Assert.True(abilities is { IsTurning: false, IsCasting: true });
        var (ore, before) = (floor.Places[0], life.Value);
        Host.Until(() => Screen<CaptionController>().Now is { Key: "combat/way_ore" }, limit: 0.5f);
        var side = ore.X > 0 ? -1 : 1;
        Host.Until(() =>
        {
            // The same way of leading her as during the change: at the ore while she is above,
            // five metres aside once she is below.
            var place = Boss.Object.Position.Y < -0.5f ? ore + Vector3.UnitX * (side * 5) : ore;
            Hero.At(place.X, place.Z);
            return Boss.Module<BossStarsModule>().SeesStars;
        }, limit: 8);
        // What the ore costs her here lies around the 12 percent that it costs during the change.
        Assert.InRange((before - life.Value) / life.MaxValue, 0.1f, 0.2f);
        Assert.Empty(floor.Places);
    }

    /// <summary>It grew beside her, and her next dive broke it by itself.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(-4, 0)]
    [InlineData(4, -2)]
    [InlineData(0, 4)]
    public void Wherever_they_stand_the_ore_lies_where_mother_drill_has_to_be_led(float x, float z)
    {
        var (_, _, floor) = Turn(4);
        // The spot where the boss comes from serves as the middle. Her place is only imagined from
        // there, as the light is asked directly where it would lay the ore.
        var (home, light, places) = (World.All<EnemySpawner>().Find(place => place.CreatureType == CreatureType.Boss)!.Object.Position, floor.Light!, 0);
        var (boss, sheltered) = (home + new Vector3(x, 0, z), 0f);
        // Nine by nine places for the hero, two metres apart. Those without ground close by or
        // with too little room around them are passed over.
        for (var across = -8f; across <= 8; across += 2)
            for (var along = -8f; along <= 8; along += 2)
            {
                if (!Ground.Nearest(home + new Vector3(across, 0, along), 0.2f, out var hero) || Ground.RoomAt(hero) < 0.5f)
                    continue;
                var ore = Assert.Single(light.Lay(boss, hero));
                Assert.InRange(Vector3.Distance(ore, boss), 5, 20);
                // An ore shelters if the place behind it is at least 1.5 metres farther from her
                // than the ore itself. Otherwise he would have to stand on top of it.
                sheltered += Vector3.Distance(FloorLight.Behind(ore, boss), boss) > Vector3.Distance(ore, boss) + 1.5f ? 1 : 0;
                places++;
            }

        // At least fifteen places must have been tried, or the checks in the loop would prove
        // little. 81 is the whole grid.
        Assert.InRange(places, 15, 81);
        Assert.InRange(sheltered / places, 0.9f, 1); // elsewhere he stands on it
    }

    /// <summary>Each that is missed costs what his other blows do. Whoever finds all three has him dazed.</summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(1, 2)]
    public void When_the_steward_puts_out_the_lights_only_his_three_tables_are_safe(int found, int struck)
    {
        var (abilities, _, floor) = Turn(5);
        var (blows, tables, health) = (new List<float>(), new List<Vector3>(), Hero.Module<AttributesModule>().Hits.MaxValue);
        // A dodged blow would not be counted, so dodging is ruled out.
        Hero.Module<DodgingModule>().SetDodgeProbability(-1);
        // Only what the dark itself does is gathered, as a share of his full health. Other blows
        // of the steward are left out.
        Hero.Module<HitableModule>().OnHit += hit => blows.AddRange(hit.hitter is RefugeAbility ? [hit.damage / health] : []);
        Host.Until(() =>
        {
            Heal();
            // The tables are lit one at a time. Each new one is remembered, so the list ends with
            // all three in their order.
            if (floor.Places is [var table] && !tables.Contains(table))
                tables.Add(table);
            // With found = 1 he goes to the first table and stays there for the other two, which
            // costs him two blows. With 3 he follows each of them and is never struck.
            if (tables.Count <= found && floor.Places.Count > 0)
                Hero.At(tables[^1].X, tables[^1].Z);
            return !abilities.IsTurning;
        }, limit: 12);
        Assert.Equal((3, struck, struck == 0), (tables.Count, blows.Count, Boss.Module<BossStarsModule>().SeesStars));
        Assert.All(blows, share => Assert.InRange(share, 0.09f, 0.16f));
    }

    /// <summary>It was gone, he was healed, and nobody knew what he had done wrong.</summary>
    [Theory]
    [InlineData(1, 0.5f, "light")]
    [InlineData(2, 0.5f, "root")]
    [InlineData(4, 0.5f, "ore")]
    [InlineData(6, LastPart, "wicks")]
    public void What_the_hero_has_to_do_while_a_boss_becomes_another_runs_out_in_a_ring_and_then_it_is_too_late(int dungeon, float part, string task)
    {
        // The last lamp is taken at its second change, the others at their first.
        var (abilities, _, floor) = Turn(dungeon, part);
        var (turn, words, rings) = (Boss.Module<TurningPointModule>(), new List<string>(), new List<float>());
        Screen<InjuriesController>().OnShowWord += (_, word) => words.Add(word);
        Host.Until(() =>
        {
            // He is kept six metres before the boss and does nothing of what is asked, so the time
            // has to run out.
            Hero.At(Boss.Object.Position.X, Boss.Object.Position.Z - 6);
            if (floor.Places is [var place, ..])
                rings.AddRange(World.All<GroundMark>().Where(mark => mark.OverBodies && mark.Shape == EffectShape.Ring && mark.Order == 5
                    && Vector3.Distance(mark.Object.Position, place) < 0.1f).Select(mark => mark.Angle));
            return Heal() && !abilities.IsTurning;
        }, limit: 12);
        Host.Step(2);
        Assert.Contains($"combat/{task}_over", words);
        Assert.False(turn.IsWrapped);
        // Who has no floor light has nothing on which a ring could lie, so the word and the end of
        // the light are all there is to check.
        if (floor.Light is null)
            return;
        // The list equals itself sorted downwards, so the ring never grows back. It begins at
        // least half full and is nearly closed at the end.
        Assert.Equal(rings.OrderDescending(), rings);
        Assert.InRange(rings[0], 180, 360);
        Assert.InRange(rings[^1], 0, 40);
    }

    /// <summary>She would be seen to burst out right beside one, and nothing would happen.</summary>
    [Fact]
    public void The_great_crystals_stop_mother_drill_as_the_ore_in_the_floor_does()
    {
        var (abilities, _, floor) = Turn(4);
        var crystal = World.All<HardRock>().MinBy(one => Vector3.Distance(one.Object.Position, Hero.Object.Position))!.Object.Position;
        // A spot on the ground about 3.5 metres from the crystal, towards the middle of the room.
        Ground.Nearest(crystal - Vector3.UnitX * (MathF.Sign(crystal.X) * 3.5f), 3, out var foot);
        // The ore must be well away from there, or it could be the ore that stops her and not the
        // crystal.
        Assert.True(floor.Places.TrueForAll(ore => Vector3.Distance(ore, foot) > 3));
        Host.Until(() =>
        {
            Heal();
            Hero.At(foot.X, foot.Z);
            return !abilities.IsTurning;
        }, limit: 10);
        Assert.True(Boss.Module<BossStarsModule>().SeesStars);
    }

    /// <summary>Nobody only waits in the dark: who stands at the lit table, or touches it, can strike him. From anywhere else he is a shadow.</summary>
    [Theory]
    [InlineData(1.9f, true)]
    [InlineData(2.5f, false)]
    public void From_the_lit_table_a_charged_shot_finds_the_steward(float away, bool isFound)
    {
        var (abilities, _, floor) = Turn(5);
        // Waits for the first table to be lit and the dark to have begun.
        Host.Until(() => Heal() && floor.Places.Count == 1 && abilities.IsCasting, limit: 3);
        var words = new List<string>();
        Screen<InjuriesController>().OnShowWord += (_, word) => words.Add(word);
        Wait(0.3f);
        // 1.9 metres from the table still counts as being at it, 2.5 does not.
        Hero.At(floor.Places[0].X + away, floor.Places[0].Z);
        Host.Step(2);
        // The sign on the boss tells which of the two it is before anybody shoots: one picture if
        // he can be found, another if he is covered.
        Assert.Contains(Boss.Object.GetBelow<WorldSprite>(inactiveToo: false), sign => sign.Sprite == (isFound ? Icons.Volley : Icons.Shield));
        Strike<PlayerRangedWeaponCombatModule>();
        // A plain shot never ends it, not even from the table.
        Assert.True(abilities.IsTurning);
        Strike<PlayerChargeRangedWeaponCombatModule>();
        Assert.Equal((!isFound, isFound), (abilities.IsTurning, Boss.Module<BossStarsModule>().SeesStars));
        Host.Step(2);
        // From elsewhere the charged shot brings up the hint about the table again instead of the
        // word for having found him.
        Assert.Contains(isFound ? "combat/dark_found" : "combat/way_table", words);
        Host.Until(() => Heal() && !abilities.IsTurning, limit: 12);
        Host.Step(2);
        // The word for being too late may come only if the dark has run out, not if the hero has
        // ended it.
        Assert.Equal(!isFound, words.Contains("combat/dark_over"));
    }

    /// <summary>He leaps back to the middle as he goes out, and would hide them beneath himself.</summary>
    [Fact]
    public void Wherever_the_hero_is_the_last_lamp_s_three_wicks_lie_beside_him_and_are_seen()
    {
        var (_, _, floor) = Turn(6, LastPart);
        var (middle, light, places) = (Boss.Object.Position, floor.Light!, 0);
        Assert.Equal(3, floor.Places.Count);
        // Seventeen by seventeen places for the hero, a metre apart, 289 at most. The lowest
        // number accepted further down makes sure that enough of them lay on usable ground.
        for (var x = -8f; x <= 8; x++)
            for (var z = -8f; z <= 8; z++)
            {
                if (!Ground.Nearest(middle + new Vector3(x, 0, z), 0.2f, out var hero) || Ground.RoomAt(hero) < 0.5f)
                    continue;
                var wicks = light.Lay(middle, hero);
                Assert.True(wicks.Count == 3, $"{wicks.Count} for a hero at {x}, {z}");
                // Neither covered by the boss's figure nor closer than 2.3 metres to him.
                Assert.All(wicks, wick => Assert.False(Berth.Hides(middle, wick) || Vector3.Distance(middle, wick) < 2.3f));
                places++;
            }

        Assert.InRange(places, 60, 289);
    }

    [Theory]
    [InlineData(0, 0.08f)]
    [InlineData(2, 0.027f)]
    [InlineData(3, 0)]
    public void Each_wick_that_the_hero_lights_leaves_the_last_lamp_less_to_heal_by(int done, float heals)
    {
        var (abilities, life, floor) = Turn(6, LastPart);
        Assert.True(Shows(Localization.Get("combat/way_cold_wicks")));
        // The number of wicks that shall remain unlit. With done = 2 of three, one is left.
        var (from, left) = (life.Progress, floor.Places.Count - done);
        Host.Until(() =>
        {
            // A lit wick disappears from the places, so the first of them is the next goal. Once
            // enough are done he waits two metres before the boss until the time is over.
            var goal = floor.Places.Count > left ? floor.Places[0] : Boss.Object.Position - Vector3.UnitZ * 2;
            Hero.At(goal.X, goal.Z);
            return Heal() && !abilities.IsTurning;
        }, limit: 8);
        Wait(0.1f);
        // Each unlit wick is worth a third of the full 8 percent: none lit 0.08, two lit 0.08 / 3
        // = 0.027, all three lit nothing.
        Assert.Equal(from + heals, life.Progress, 0.004f);
    }

    /// <summary>
    /// Brings a boss into the change at the given share of his life and returns 0.6 seconds after
    /// it has begun, while its light still has most of its time left. The floor's places may then
    /// be read at once. Spared is how many seconds the hero cannot be struck as it begins.
    /// </summary>
    private (CreatureAbilitiesModule Abilities, Trait Life, FloorLightModule Floor) Turn(
        int dungeon, float part = 0.5f, int hero = 1, GameDifficulty difficulty = GameDifficulty.Medium, float spared = 0)
    {
        Begin(new Outing(dungeon, difficulty, hero, Outing.Arena));
        var (life, abilities) = (Boss.Module<AttributesModule>().Hits, Boss.Module<CreatureAbilitiesModule>());
        Host.Until(() => Heal() && abilities.IsCasting, limit: 12); // until then his name is read
        // A share below the half means a later change. The one at 0.66 has to be gone through and
        // ended first, so that the right change is the one that is counted next.
        if (part < 0.5f)
        {
            life.Value = 0.66f * life.MaxValue;
            Host.Until(() => Heal() && abilities is { TimesRoused: 1, IsTurning: false }, limit: 20);
        }

        // Taken before his life is set, so the wait below ends with the change that this call
        // brings about and not with an earlier one.
        var times = abilities.TimesRoused + 1;
        Hero.Module<AttributesModule>().Spare(spared);
        life.Value = part * life.MaxValue;
        Host.Until(() => Heal() && abilities.TimesRoused == times, limit: 12);
        Wait(0.6f);
        return (abilities, life, Boss.Module<FloorLightModule>());
    }

    /// <summary>"Hollow Keeper, roots" covered what he had to find.</summary>
    [Fact]
    public void No_words_beside_the_hero_hide_the_root_on_which_he_is_to_tread()
    {
        var (_, _, floor) = Turn(2);
        var words = World.First<StrikerView>()!;
        // The root is moved to 2.4 metres on one side of the hero and a second is added on the
        // other, so the words have no free side to flee to.
        floor.Places[0] = Hero.Object.Position + Vector3.UnitX * 2.4f;
        floor.Places.Add(Hero.Object.Position - Vector3.UnitX * 2.4f); // whichever side they would take
        // The words that name the striker appear only after a blow, so the boss has to land one.
        Hero.GetHit(new Hit(Boss.Module<MeleeWeaponCombatModule>(), Hero.Object.Position, Vector3.UnitY, 20), out _);
        Host.Step(2);
        // Without this the check below would pass merely because the words were not there or the
        // places had been cleared.
        Assert.Equal((true, 2), (words._place.Active, floor.Places.Count));
        var corners = words._place.Corners;
        foreach (var place in floor.Places)
            for (var ahead = -FloorLight.Radius; ahead <= FloorLight.Radius; ahead += FloorLight.Radius / 4)
            {
                // The view gives shares of the screen; multiplied by its size they can be compared
                // with the corners of the words.
                var seen = Camera.Main!.ToView(place + Vector3.UnitZ * ahead) * new Vector3(Quendal.Engine.Screen.Size, 1);
                // Words that have faded out altogether may lie over a place. While anything of
                // them is seen, no point may fall inside their frame.
                Assert.False(words._fade.Opacity > 0 && seen.X > corners.LowerLeft.X && seen.X < corners.UpperRight.X
                    && seen.Y > corners.LowerLeft.Y && seen.Y < corners.UpperRight.Y);
            }
    }

    /// <summary>A root and wicks. Whoever sets out half a second after he has cried gets there, by keys, and no shot is good for that.</summary>
    [Theory]
    [InlineData(2, 0.5f)]
    [InlineData(6, LastPart)]
    public void The_light_of_some_bosses_hangs_on_something_to_which_the_hero_has_to_run(int dungeon, float part)
    {
        var (abilities, life, light) = Turn(dungeon, part);
        LetTheHeroEndureAll();
        var mark = life.Progress;
        // For these two a charged shot does nothing to the light. It stays, his life stays, and
        // the hint says what is to be done.
        Strike<PlayerChargeRangedWeaponCombatModule>();
        Assert.Equal((true, true, mark), (abilities.IsTurning, Shows(Localization.Get(light.Light!.Way)), life.Progress));
        Host.Until(() =>
        {
            // He runs to the first place that is left. As soon as one is dealt with the next moves
            // up, and with none left he stands still.
            RunTo(light.Places.Count == 0 ? null : light.Places[0]);
            return !abilities.IsTurning;
        }, limit: 5);
        Assert.True(Boss.Module<BossStarsModule>().SeesStars);
        Assert.InRange(life.Progress, 0, mark);
    }

    /// <summary>Each stands farther away than the last, and was gone as he arrived.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void Whoever_needs_a_second_to_find_each_table_of_the_steward_is_there_before_the_dark_strikes(int hero)
    {
        const float second = 1;
        var (abilities, _, floor) = Turn(Court, hero: hero);
        var (blows, last, seen) = (new List<Hit>(), default(Vector3), 0f);
        Hero.Module<HitableModule>().OnHit += blows.Add;
        Host.Until(() =>
        {
            // Between two tables nothing is lit. The last one is then kept as the goal, so the
            // pause does not count as a new table.
            var table = floor.Places.Count == 0 ? last : floor.Places[0];
            if (table != last)
                (last, seen) = (table, Clock.Time);
            // After each new table he stands still for a second, as somebody who is looking for
            // it, and only then runs.
            RunTo(Clock.Time < seen + second ? null : table);
            return !abilities.IsTurning;
        }, limit: 15);
        Assert.Empty(blows);
        Assert.True(Boss.Module<BossStarsModule>().SeesStars);
    }

    /// <summary>The second one was laid beneath him, where nobody saw it.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(-3, -2)]
    public void None_of_the_steward_s_tables_lies_beneath_him_or_beyond_him(float x, float z)
    {
        var (_, _, floor) = Turn(Court);
        var (home, places) = (World.All<EnemySpawner>().Find(place => place.CreatureType == CreatureType.Boss)!.Object.Position, 0);
        var boss = home + new Vector3(x, 0, z);
        // Nine places across and eight along, two metres apart, reach farther towards the front of
        // the room than to its back.
        for (var across = -8f; across <= 8; across += 2)
            for (var along = -10f; along <= 4; along += 2)
            {
                if (!Ground.Nearest(home + new Vector3(across, 0, along), 0.2f, out var hero) || Ground.RoomAt(hero) < 0.5f)
                    continue;
                // Each table is laid farther out than the one before. The three distances are
                // tried in turn, and each has to give exactly one table, more than 2.3 metres from
                // the boss.
                foreach (var farther in (ReadOnlySpan<float>)[0, 1.4f, 2.8f])
                    Assert.True(floor.Light!.Lay(boss, hero, farther) is [var table] && Vector3.Distance(table, boss) > 2.3f,
                        $"{farther} at {across}, {along}");
                places++;
            }

        Assert.InRange(places, 15, 81);
    }

    /// <summary>By keys; null to stand.</summary>
    private static void RunTo(Vector3? place)
    {
        // Without a goal the way is zero, so all four keys are let go.
        var way = (place ?? Hero.Object.Position) - Hero.Object.Position;
        Hold(Key.D, way.X);
        Hold(Key.A, -way.X);
        Hold(Key.W, way.Z);
        Hold(Key.S, -way.Z);

        // Within 0.3 metres along an axis neither of its keys is held, so he does not tremble
        // around the goal. A way of -2 along x holds A and releases D.
        static void Hold(Key key, float metres) => Devices.Of(key).IsPressed = metres > 0.3f;
    }

    /// <summary>
    /// From the first moment of the light to the last: a charge takes longer than it takes to read what it is good for. He drops where he stands, in reach.
    /// </summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(1.8f)]
    public void Whoever_begins_to_charge_while_a_boss_is_in_his_light_breaks_it(float after)
    {
        Begin(new Outing(OldGate, GameDifficulty.Medium, Room: Outing.Arena));
        var boss = Boss;
        Hero.Harden();
        // Half of his life is taken at once, which puts him right at his first mark.
        boss.Module<AttributesModule>().Hits.Value *= 0.5f;
        Host.Until(() => boss.Module<CreatureAbilitiesModule>().TimesRoused == 1, limit: 12);
        Hero.At(boss.Object.Position.X, boss.Object.Position.Z - 5);
        // Either at the very beginning or late in the light. The charge takes its own time on top,
        // and the light may not run out while it is under way.
        Wait(after);
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 1, limit: 3);
        Devices.Of(Key.Space).IsPressed = false;
        // The shot needs a moment to fly; within a second of letting go it has to have broken the
        // light.
        Host.Until(() => boss.Module<BossStarsModule>().SeesStars, limit: 1);
        var place = boss.Object.Position;
        Wait(1);
        // Exactly the same place after a second: dazed, he neither walks on nor is pushed away.
        Assert.Equal(place, boss.Object.Position);
    }

    /// <summary>
    /// Strikes the boss at once, without aim or flight, for as much as his whole life. So whatever
    /// he has left afterwards is due to the rules of his fight. The weapon decides whether it
    /// counts as a plain or a charged shot.
    /// </summary>
    private static void Strike<T>() where T : WeaponCombatModule =>
        Boss.GetHit(new Hit(Hero.Module<T>(), default, default, Boss.Module<AttributesModule>().Hits.MaxValue), out _);

    /// <summary>
    /// Waiting is no fight, also for a novice, who does not know how to break it: he cries, begins at once, and can be hurt as soon as that comes down. His
    /// room leaves him the first turn.
    /// </summary>
    [Theory]
    [InlineData(1, GameDifficulty.Hard)]
    [InlineData(2, GameDifficulty.Easy)]
    [InlineData(6, GameDifficulty.Easy)]
    [InlineData(6, GameDifficulty.Medium)]
    public void A_boss_who_changes_is_in_his_light_for_three_seconds_or_for_as_long_as_the_hero_needs_to_break_it(int dungeon, GameDifficulty difficulty)
    {
        Meet(dungeon, difficulty);
        var (life, abilities, player) = (Boss.Module<AttributesModule>().Hits, Boss.Module<CreatureAbilitiesModule>(), new Player { Skill = Skill.Novice });
        // Who changes openly has no light at his first mark, so for him the measuring begins with
        // the second part.
        var (stars, first) = (Boss.Module<BossStarsModule>(), abilities.TurnsOpenly ? 2 : 1);
        if (first == 2)
        {
            // Six seconds of fighting in which his life is held at its full value, so the change
            // comes only when the next line calls for it.
            Fight(6, 1, () => false);
            life.Value *= 0.6f;
            Host.Until(() => abilities.TimesRoused == 1, limit: 12);
        }

        for (var (part, parts) = (first, abilities.Parts); part < parts; part++)
        {
            var (mark, news) = (1 - (float)part / parts, abilities.Slots[^(parts - part)]);
            // Held two percent above the mark, he cannot change before the fight has gone on for
            // its full eight seconds.
            Fight(8, mark + 0.02f, () => false);
            life.Value = mark * life.MaxValue;

            // he may break it unawares, as he runs
            var begins = Fight(9, mark, () => news.InCastingState || stars.SeesStars);
            // Unless the light has been broken, what is new has to begin between 1.4 and 3 seconds
            // after his life reaches the mark.
            Assert.InRange(begins, stars.SeesStars ? 0 : 1.4f, 3);
            Assert.InRange(Fight(9, mark, () => !abilities.IsTurning), 0, dungeon == 1 ? 3.4f : 6.5f); // a shot that is charged meanwhile may break it
        }

        // Lets the novice play until it is over or the time is up, and returns the seconds that
        // took; 0 if it was over from the start. His life is lifted back to the least share after
        // each step, so he cannot pass the mark or die meanwhile.
        float Fight(float seconds, float least, Func<bool> isOver)
        {
            var start = Clock.Time;
            while (Clock.Time < start + seconds && !isOver())
            {
                player.Turn();
                Host.Step();
                life.Value = Math.Max(life.Value, least * life.MaxValue);
            }

            return Clock.Time - start;
        }
    }

    /// <summary>Or he would be safe from whoever strikes from afar. Nobody is told to break what is gone.</summary>
    [Fact]
    public void A_boss_who_finds_nobody_to_show_it_to_is_hurt_again_after_a_while()
    {
        Begin(new Outing(Lanternwood, Room: Outing.Arena));
        var (boss, abilities) = (Boss, Boss.Module<CreatureAbilitiesModule>());
        // With a reach of 0 none of his abilities finds anybody to be used on, so he can never
        // begin what would normally end his light.
        abilities.Slots.ForEach(slot => slot.Ability.MaxDistanceForCast = 0);
        boss.Module<AttributesModule>().Hits.Value *= 0.49f;
        Host.Until(() => abilities.TimesRoused == 1, limit: 12);
        Assert.True(abilities.IsTurning);
        var (way, wasTold) = (Localization.Get(boss.Module<FloorLightModule>().Light!.Way), false);
        Host.Until(() =>
        {
            wasTold |= Shows(way);
            // Plain shots go on all the while, and none of them may be what ends the light.
            if (abilities.IsTurning)
                Strike<PlayerRangedWeaponCombatModule>();
            return !abilities.IsTurning;
        }, limit: 4.6f);
        Wait(0.3f);
        // The hint was shown at some time during the light and is gone 0.3 seconds after its end.
        Assert.Equal((true, false), (wasTold, Shows(way)));
    }

    /// <summary>No light, no riddle: it is another, and it uses the doors of its own carts. Whoever stands where it comes from is run over.</summary>
    [Fact]
    public void Without_its_pans_weighbridge_is_smaller_and_faster_and_runs_out_through_one_side_and_in_through_the_other()
    {
        Meet(NearWorkings, GameDifficulty.Medium);
        var (boss, abilities, life) = (Boss, Boss.Module<CreatureAbilitiesModule>(), Boss.Module<AttributesModule>().Hits);
        Host.Until(() => abilities.IsCasting, limit: 12); // until then its name is read
        // The speed is read only while it moves. At rest it would be 0, and the division at the
        // end would have no meaning.
        Host.Until(() => boss.Module<MovementModule>().MovementSpeed > 0, limit: 8);
        var (pace, size) = (boss.Module<MovementModule>().MovementSpeed, boss.Module<EnemyGraphicsModule>().Body!.LocalScale.Y);
        life.Value = 0.5f * life.MaxValue;
        Host.Until(() => abilities.TimesRoused == 1, limit: 12);
        Host.Until(() => Shows(Localization.Get("combat/pans_off")), limit: 1);
        // The body shrinks while it is roused, so it is measured only once that time has passed.
        Wait(CreatureAbilitiesModule.RousingTime + 0.1f);
        Assert.InRange(boss.Module<EnemyGraphicsModule>().Body!.LocalScale.Y / size, 0.6f, 0.85f);
        var (run, doors, blows) = (abilities.Slots.Find(slot => slot.Ability is SidingsAbility)!, new HashSet<int>(), 0);
        // Hits are counted by the ability that dealt them, so other blows of the same boss do not
        // count for the run.
        Hero.Module<HitableModule>().OnAnyHit += hit => blows += hit.hitter == run.Ability ? 1 : 0;
        Host.Until(() => run.InCastingState, limit: 8);
        Host.Until(() =>
        {
            // No ground within 1.5 metres means that it has left the room through a door. The sign
            // of x tells through which side.
            if (!Ground.Nearest(boss.Object.Position, 1.5f, out _))
                doors.Add(MathF.Sign(boss.Object.Position.X));
            return !run.InCastingState;
        }, limit: 12);
        Assert.True(doors.Count > 0 && blows > 0, $"{doors.Count} doors, {blows} blows");
        // After the run it has to be back on the ground, and only then is its new pace compared
        // with the old one.
        Assert.True(Ground.Nearest(boss.Object.Position, 0.1f, out _));
        Host.Until(() => boss.Module<MovementModule>().MovementSpeed > 0, limit: 8);
        Assert.InRange(boss.Module<MovementModule>().MovementSpeed / pace, 1.5f, 2);
    }

    [Fact]
    public void The_last_lamp_parts_its_light_among_three_tapers_and_loses_with_each_more_than_it_had()
    {
        Meet(LowestLamp, GameDifficulty.Medium);
        var (boss, life) = (Boss, Boss.Module<AttributesModule>().Hits);
        life.Value = 0.66f * life.MaxValue;
        // Four are alive once it has parted: the boss and three tapers.
        Host.Until(() => Living.Count() == 4, limit: 15);
        Wait(0.5f);
        // The list is copied first, because the living change with each kill. Index counts from 0,
        // so left is 2 for the last taper.
        foreach (var (left, taper) in Living.Where(one => !one.Boss).ToList().Index())
        {
            // Both lives are read before the kill, as the taper's own is gone afterwards.
            var (his, own) = (life.Value, taper.Module<AttributesModule>().Hits.Value);
            Kill(taper);
            // The boss loses at least one and a half times what the taper still had, and at most
            // four times.
            Assert.InRange((his - life.Value) / own, 1.5f, 4);
            // Only the death of the third taper leaves the boss dazed.
            Assert.Equal(left == 2, boss.Module<BossStarsModule>().SeesStars);
        }
    }
}
