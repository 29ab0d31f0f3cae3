/*
 * Plays fights with single bosses step by step and checks what their own moves, and the traps of
 * their rooms, do to the hero and to them. A test as a rule enters a dungeon with Meet, begins to
 * record hits with Blows, brings the boss to a later stage with Wound, and then steps the host
 * while it holds the fighters at chosen places. Blows returns a list that fills as hits arrive, so
 * it has to be called before the strikes that it is to count. Where a test needs somebody to stay
 * put, it sets his place again on each step. Expected counts, times and distances are mostly
 * ranges.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>What only one boss does, and what his room does for him.</summary>
public sealed class BossFightTests : BossOuting
{
    /// <summary>Metres that a hero walks in a second.</summary>
    private const float Pace = 4;

    /// <summary>The circles that are shown on the floor before something strikes them.</summary>
    private static List<(Vector3 Place, float Radius)> Circles =>
        World.All<CircleAreaTarget>().FindAll(circle => circle.IsShowed).ConvertAll(circle => (circle.Object.Position, circle.Range));

    /// <summary>The free one at the Steward's table.</summary>
    private static Vector3? Seat() => World.All<CircleAreaTarget>().Find(mark => mark is { IsShowed: true, IsHeros: true })?.Object.Position;

    /// <summary>
    /// Proves both sides with one list of hits: it must still be empty after the stand in the gap,
    /// and hold exactly one after the stand in a circle.
    /// </summary>
    [Fact]
    public void The_gatepost_opens_with_a_gate_that_strikes_who_stands_before_it_and_spares_who_goes_through()
    {
        Meet(OldGate);
        Host.Until(() => Circles.Count > 4, limit: 8);
        var (row, blows) = (Circles.ConvertAll(circle => circle.Place).OrderBy(place => place.X).ToList(), Blows(Boss));
        // The opening is the widest step between neighbours, which only works as the row is sorted
        // by X. Centres at -4, -2, 2 and 4 would give steps of 2, 4 and 2, so the gap runs from -2
        // to 2 and its middle is 0.
        var gap = row.Zip(row.Skip(1)).MaxBy(pair => pair.Second.X - pair.First.X);
        Assert.InRange(gap.Second.X - gap.First.X, 3.5f, 5);

        StandUntilStruck((gap.First + gap.Second) / 2);
        Assert.Empty(blows);
        // Circles is read anew here, so the hero goes to a circle that is on the floor now and not
        // to one remembered in row.
        Host.Until(() => Circles.Count > 4);
        StandUntilStruck(Circles[0].Place);
        Assert.Single(blows);

        // Puts the hero back before each step, or his own behaviour could carry him out of the
        // place during the 0.65 seconds.
        void StandUntilStruck(Vector3 place)
        {
            for (var end = Clock.Time + 0.65f; Clock.Time < end; Host.Step())
                Hero.At(place.X, place.Z);
        }
    }

    /// <summary>They turn after him, but not as fast as he does.</summary>
    [Theory]
    [InlineData(0, 1, 5)]
    [InlineData(4, 0, 0)]
    public void The_hollow_keeper_opens_with_roots_that_reach_who_stands_and_not_who_runs_across(float speed, int fewest, int most)
    {
        Meet(Lanternwood);
        var blows = Blows(Boss);
        Host.Until(() => Circles.Count > 2, limit: 8);
        var (from, way) = (Hero.Object.Position, -1);
        Hero.At(0, from.Z);
        // At 4 metres a second he covers 13.6 metres in this time: to -4.5 after about 1.1
        // seconds, then once across to the other side. With a speed of 0 he stays at X 0 and has
        // to be struck.
        for (var end = Clock.Time + 3.4f; Clock.Time < end; Host.Step())
        {
            // Beyond 4.5 metres on either side he turns back inwards; between them he keeps the
            // way he had. Without the last case he would forget his direction in the middle.
            way = Hero.Object.Position.X switch { < -4.5f => 1, > 4.5f => -1, _ => way };
            Hero.At(Hero.Object.Position.X + way * speed * Clock.Delta, from.Z);
        }
        Assert.InRange(blows.Count, fewest, most);
    }

    /// <summary>From one end of his court to the other, or the ends would be the places to shoot from.</summary>
    [Theory]
    [InlineData(-8)]
    [InlineData(8)]
    public void Whatever_the_gatepost_turns_or_closes_strikes_who_stands_at_the_edge_of_his_court(float edge)
    {
        Meet(OldGate, GameDifficulty.Medium);
        // A set of hitters, not a list of hits: a move that strikes ten times counts once, so the
        // final three are three different circle abilities.
        var (boss, court, moves) = (Boss, World.ByName("Arena")!.Position, new HashSet<IHitter>());
        Hero.Module<HitableModule>().OnAnyHit += hit => moves.Add(hit.hitter!);
        // The edge is looked for on walkable ground, at most a metre from the point asked for. If
        // there is none the test stops here instead of holding the hero at a meaningless place.
        Assert.True(Ground.Nearest(court + new Vector3(edge, 0, 2 * Plan.Cell), 1, out var place));
        for (var end = Clock.Time + 60; Clock.Time < end; Host.Step())
        {
            Hero.At(place.X, place.Z);
            // The boss stands a little towards the other side and 4 metres further along Z: for an
            // edge of 8 he is at X -2, so the hero is 10 metres from him sideways. Setting his
            // health again each step keeps the long fight from wearing him down.
            boss.At(-edge / 4, place.Z + 4);
            Wound(1);
        }

        Assert.Equal(3, moves.Count(move => move is CircleAbility));
    }

    /// <summary>He has hollowed out the ground, and waits where it leads to.</summary>
    [Theory]
    [InlineData(0, 3, 9, 1)]
    [InlineData(1.2f, 3, 9, 1)]
    [InlineData(2.9f, -9, 0, 0)]
    public void From_Medium_on_the_floor_slides_to_the_hollow_keeper_and_who_stops_running_outwards_is_struck(float runs, float least, float most, int struck)
    {
        Meet(Lanternwood, GameDifficulty.Medium);
        // Two of his moves are leaps, and Slide tells them apart: above 0 is the one that draws
        // the floor in, 0 is the dive that another test looks for.
        var (middle, blows, slide) = (Boss.Object.Position, Blows(Boss), Boss.Module<CreatureAbilitiesModule>().Slots.Find(slot => slot.Ability is LeapAbility
        {
            Slide: > 0,
        })!);
        // He starts on the lower side of the boss in Z, so that the negative Z movement below is
        // the way outwards.
        Hero.At(0, middle.Z - 5);
        Host.Until(() => slide.InCastingState, limit: 12);
        var (start, stops) = (Away(), Clock.Time + runs);
        // Here the hero is moved through his agent by a distance for each step. Setting his place
        // as other tests do would undo what the slide has done to him.
        for (var end = Clock.Time + 2.9f; Clock.Time < end; Host.Step())
            Hero.Object.Get<GroundAgent>()!.Move(new Vector3(0, 0, Clock.Time < stops ? -Pace * Clock.Delta : 0));
        // Positive means that he was drawn nearer. Whoever stands or runs for only 1.2 seconds
        // ends 3 to 9 metres closer; whoever runs for all 2.9 seconds ends no closer than he
        // began.
        Assert.InRange(start - Away(), least, most);
        Wait(0.4f);
        Assert.Equal(struck, blows.Count);

        float Away() => ((Hero.Object.Position - middle) with { Y = 0 }).Length();
    }

    /// <summary>
    /// The same place is tried twice, so that only the boss's wound differs: nine seconds without a
    /// hit before it, then two to seven hits within twelve. Only hits by the trap named Thorns
    /// count, whatever the boss himself does meanwhile.
    /// </summary>
    [Fact]
    public void Once_the_hollow_keeper_is_wounded_his_brambles_strike_who_stands_in_them()
    {
        Meet(Lanternwood);
        var (bramble, blows) = (World.ByName("Thorns")!.Position, Blows("Thorns"));
        StandIn(9);
        Assert.Empty(blows);
        Wound(0.45f);
        StandIn(12);
        Assert.InRange(blows.Count, 2, 7);

        void StandIn(float seconds)
        {
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
                Hero.At(bramble.X, bramble.Z);
        }
    }

    /// <summary>Whoever stands beside them as he goes below the roots has led him there. He has to be gone as he comes up.</summary>
    [Theory]
    [InlineData(4, true)]
    [InlineData(0, false)]
    public void Once_the_hollow_keeper_is_wounded_his_own_brambles_catch_him_if_he_comes_up_there_and_misses(float walks, bool isCaught)
    {
        Meet(Lanternwood, GameDifficulty.Medium);
        var (boss, stars, words) = (Boss, Boss.Module<BossStarsModule>(), new List<string>());
        Screen<InjuriesController>().OnShowWord += (_, word) => words.Add(word);
        // Of all the snares it takes the one with the highest RoomAt.
        var thorns = World.All<Snare>().Select(snare => snare.Object.Position).MaxBy(Ground.RoomAt);
        var dive = boss.Module<CreatureAbilitiesModule>().Slots.Find(slot => slot.Ability is LeapAbility { Slide: 0 })!;
        // The control: while he is unhurt the same dive beside the same brambles must not catch
        // him, whether the hero walks off or not.
        Assert.False(Dive());
        Wound(0.45f);
        // The change to his next stage has to be over before the second dive is watched, or the
        // turning itself could be mistaken for part of it.
        Host.Until(() => boss.Module<CreatureAbilitiesModule>() is { TimesRoused: 1, IsTurning: false }, limit: 15);
        Wait(5);
        var before = boss.Health();
        Assert.Equal(isCaught, Dive());
        // Both ways are checked: caught, he loses more than 7 percent of his full health; not
        // caught, he must not lose that much.
        Assert.Equal(isCaught, before - boss.Health() > 0.07f * boss.Module<AttributesModule>().Hits.MaxValue);

        // Follows one whole dive. The first wait lets a dive that is already under way end, so
        // that the second sees a new one begin. The hero stays at the brambles until the boss is
        // below the floor, and only then steps aside by walks, too late to change where he was
        // led.
        bool Dive()
        {
            Host.Until(() => Stand() && !dive.InCastingState, limit: 8);
            Host.Until(() => Stand() && dive.InCastingState, limit: 60);
            Host.Until(() => Stand() && boss.Object.Position.Y < -2, limit: 3);
            Host.Until(() => Stand(beside: walks) && !dive.InCastingState, limit: 8);
            return stars.SeesStars && words.Contains("combat/in_thorns");
        }

        // Returns true in every case, so that it can stand before the real condition in a wait and
        // put the hero in place each time that condition is asked.
        bool Stand(float beside = 0)
        {
            Hero.At(thorns.X + beside, thorns.Z);
            return true;
        }
    }

    /// <summary>
    /// Looks at each weight as its circle first appears, since the hero may walk on afterwards, and
    /// then compares the sizes in the order in which they came.
    /// </summary>
    [Fact]
    public void Weighbridge_opens_with_weights_that_come_down_where_the_hero_is_each_greater_than_the_last()
    {
        Meet(NearWorkings);
        List<float> sizes = [];
        Host.Until(() =>
        {
            // A radius that is already known is skipped, so the distance is measured once for each
            // size, and three different sizes end the wait.
            foreach (var (place, radius) in Circles)
                if (!sizes.Contains(radius))
                {
                    sizes.Add(radius);
                    Assert.InRange(Vector3.Distance(place, Hero.Object.Position), 0, 0.3f);
                }
            return sizes.Count == 3;
        }, limit: 10);
        // The list equals its sorted self only if each came greater than the one before, as equal
        // sizes were never added. Sizes of 1, 1.5 and 2 would pass, with a ratio of 2; 1.5, 1 and
        // 2 would not.
        Assert.Equal(sizes.Order(), sizes);
        Assert.InRange(sizes[2] / sizes[0], 1.5f, 3);
    }

    /// <summary>Whoever leads a boss before one of his carts sees that it was worth it.</summary>
    [Fact]
    public void Once_weighbridge_is_wounded_his_turntable_sends_carts_at_the_hero_and_they_run_over_the_boss_too()
    {
        Meet(NearWorkings);
        var (table, cart) = (World.ByName("Turntable")!, World.ByName("Carts")!.Children[0]);
        Wait(9);
        Assert.False(cart.Children[0].Active);

        Wound(0.45f);
        Host.Until(() => Boss.Module<CreatureAbilitiesModule>().TimesRoused > 0, limit: 12);
        var boss = Tame(Boss);
        var (blows, numbers) = (Blows("Turntable"), new List<InjuryType>());
        // Keeps the kinds of injuries shown within 3 metres of the boss. The hero stands further
        // off, so his own numbers do not get in.
        Screen<InjuriesController>().OnShowInjury += (target, _, _, kind) =>
            numbers.AddRange(Vector3.Distance(target.Position, boss.Object.Position) < 3 ? [kind] : []);
        // Until a cart has left the table, the boss is kept on the side away from the hero.
        Host.Until(() =>
        {
            Stand(bossAt: new(-5, 4));
            return Vector3.Distance(cart.Position, table.Position) > 0.2f;
        }, limit: 20); // he may be on the rails himself
        Host.Until(() =>
        {
            // Now he stands in the line of fire: the hero is at 7 and 2.8 from the table, the boss
            // at 3 and 1.2, and both lie nearly on one straight line, so a cart sent at the hero
            // meets the boss first.
            Stand(bossAt: new(3, 1.2f));
            return blows.Count > 0;
        }, limit: 10); // he may dodge one
        Assert.Contains(numbers, kind => kind.HasFlag(InjuryType.Critical));

        void Stand(Vector2 bossAt)
        {
            Hero.At(table.Position.X + 7, table.Position.Z + 2.8f);
            boss.At(table.Position.X + bossAt.X, table.Position.Z + bossAt.Y);
        }
    }

    /// <summary>Also where only his tall back is seen to be in its way.</summary>
    [Theory]
    [InlineData(1.2f)]
    [InlineData(-2.4f)]
    public void Each_ore_cart_that_is_seen_to_meet_weighbridge_runs_over_him_once(float beside)
    {
        Meet(NearWorkings);
        var (cart, boss) = (World.ByName("Runaway cart")!, Tame(Boss));
        var (passes, wounds, health) = (0, 0, boss.Health());
        var lane = cart.Position;
        // A pass is a change of sign in the cart's X, as it goes from one side of the room to the
        // other. The side it starts on is read first, so that its first crossing counts as well.
        for (var (side, end) = (MathF.Sign(World.ByName("Cart")!.Position.X), Clock.Time + 26); Clock.Time < end; Host.Step())
        {
            boss.At(1, lane.Z + beside);
            Hero.At(4, lane.Z);
            if (MathF.Sign(World.ByName("Cart")!.Position.X) is var now && now != side)
                (side, passes) = (now, passes + 1);
            // Counts each step on which his health is lower than before. A cart that hurt him on
            // two steps would give two wounds for one pass, and the comparison below would fail.
            if (boss.Health() < health)
                (health, wounds) = (boss.Health(), wounds + 1);
        }
        Assert.InRange(passes, 3, 5);
        Assert.Equal(passes, wounds);

        // the first in a while costs him far more
        Assert.InRange((boss.Module<AttributesModule>().Hits.MaxValue - health) / boss.Module<AttributesModule>().Hits.MaxValue / wounds, 0.05f, 0.1f);
    }

    /// <summary>He is not dazed for nothing. Whoever steps on them with him, or calls him back once the cart is on its way, has earned it.</summary>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(0, true, true)]
    [InlineData(5, false, true)]
    public void The_carts_wait_for_weighbridge_who_stands_on_their_rails_unless_the_hero_has_led_him_there(float away, bool joinsHim, bool struck)
    {
        Meet(NearWorkings);
        var (cart, boss) = (World.ByName("Runaway cart")!, Tame(Boss));
        var (lane, whole, rolls) = (cart.Position.Z, boss.Health(), false);
        for (var end = Clock.Time + 15; Clock.Time < end; Host.Step())
        {
            // The warning is asked for at the very spot where the boss is to stand, at X 1 on the
            // rails.
            var isComing = TrapMark.Shown.Exists(mark => mark.Covers(new Vector3(1, 0, lane), 0));
            // With away 0 he is on the rails all the time; with 5 he steps onto them only once the
            // warning is out. Otherwise he waits to the side: for a lane at 9 he stands at 4, for
            // one at 3 he stands at 8.
            boss.At(1, isComing ? lane : lane + (lane > 6 ? -away : away));
            // When he does not join the boss, the hero keeps to the other half of the room, at Z 3
            // or 11, so that he has no part in where the boss stands.
            Hero.At(4, joinsHim ? lane : lane > 6 ? 3 : 11);
            // Stays true once the cart has been seen away from its resting place, even if it is
            // back there at the end.
            rolls |= cart.Get<TrapMovementModule>()!._cachedTransform.LocalPosition != default;
        }
        // Both have to agree: either the cart ran and hurt him, or it never set out and he is
        // whole. A cart that ran and missed would fail too.
        Assert.Equal((struck, struck), (boss.Health() < whole, rolls));
    }

    /// <summary>
    /// The hero is put right next to him while he is dazed, where he would be an easy target. That
    /// no blow comes, and that one comes later, shows a pause and not a boss who has stopped
    /// fighting.
    /// </summary>
    [Fact]
    public void Whom_an_ore_cart_has_run_over_stands_dazed_for_a_moment_and_then_fights_on()
    {
        Meet(NearWorkings);
        var (lane, boss) = (World.ByName("Runaway cart")!.Position, Boss);
        var whole = boss.Health();
        Host.Until(() =>
        {
            boss.At(1, lane.Z);
            Hero.At(4, lane.Z);
            return boss.Health() < whole;
        }, limit: 15);
        Wait(0.5f);
        // Any hit whose hitter belongs to the boss counts here, his weapon included. The overload
        // that takes a boss would only count his abilities and could miss an ordinary blow.
        var (place, blows) = (boss.Object.Position, Blows(hit => (hit.hitter as IOwnable)?.Owner == boss));
        Hero.At(place.X + 1.6f, place.Z);
        Wait(1.3f);
        Assert.Equal((place, 0), (boss.Object.Position, blows.Count));
        Host.Until(() => blows.Count > 0, limit: 8);
    }

    /// <summary>Step by step across the whole room, in a lane that is shown first. Whoever leads her there has earned it.</summary>
    [Fact]
    public void Once_mother_drill_is_wounded_the_stairs_come_down_on_who_stays_in_their_lane_and_on_her()
    {
        Meet(DeepWorkings);
        var (front, boss) = (World.ByName("Front")!, Tame(Boss));
        var (rest, blows) = (front.Position, Blows("Stairs"));
        // While she is unhurt the stairs have to stay where they are for twelve seconds, so that
        // what moves later is due to her wound.
        Wait(12);
        Assert.Equal(rest, front.Position);

        Wound(0.45f);
        Host.Until(() => front.Position != rest, limit: 12);
        var (z, health) = (Hero.Object.Position.Z, boss.Health());
        // Hero and boss stand in the same lane, 6 metres apart, for as long as the stairs need to
        // come down. One fall has to strike both.
        for (var end = Clock.Time + 3.4f; Clock.Time < end; Host.Step())
        {
            Hero.At(3, z);
            boss.At(-3, z);
        }
        Assert.Single(blows);
        Assert.InRange((health - boss.Health()) / boss.Module<AttributesModule>().Hits.MaxValue, 0.11f, 0.12f);
        Assert.True(boss.Module<BossStarsModule>().SeesStars);

        // the next time he steps aside
        var last = front.Position;
        // The place is read after the first fall, so the wait ends with the start of the next one.
        // Then he goes 2 metres aside, to 6 from a Z of 8 or to 7 from a Z of 5, and the one hit
        // from before has to remain the only one.
        Host.Until(() => front.Position != last, limit: 12);
        Hero.At(3, z + (z > 7 ? -2 : 2));
        Wait(3);
        Assert.Single(blows);
    }

    [Fact]
    public void Mother_drill_goes_through_the_rock_and_comes_up_where_the_hero_stood()
    {
        Meet(DeepWorkings);
        Host.Until(() => Boss.Object.Position.Y < -3, limit: 12);
        // Read while she is below the floor: she has to come up near where he is at that time, not
        // where he was as she went down.
        var place = Hero.Object.Position;
        Host.Until(() => Boss.Object.Position.Y == 0, limit: 2);
        Assert.InRange(Vector3.Distance(place, Boss.Object.Position), 0, 2.6f);
    }

    /// <summary>One step would be enough otherwise.</summary>
    [Fact]
    public void Each_of_mother_drill_s_bombs_is_meant_for_where_the_hero_is_by_then()
    {
        const float Apart = 4.5f, FromBombToBomb = 0.62f;
        Meet(DeepWorkings);
        // Without her abilities only her ranged weapon is left, so a mark of radius 2 can only be
        // a bomb's.
        Boss.Module<CreatureAbilitiesModule>().Enabled = false;
        var (z, isThrowing) = (Hero.Object.Position.Z, false);
        Boss.Module<RangedWeaponCombatModule>().OnAttack += () => isThrowing = true;
        Host.Until(() => isThrowing, limit: 12);
        for (var bomb = 1; bomb < 4; bomb++)
        {
            // He goes to and fro: 4.5 for the first bomb, 0 for the second, 4.5 for the third.
            // Each bomb therefore has to follow a move of 4.5 metres or more than one step.
            Hero.At(bomb % 2 * Apart, z);
            Wait(FromBombToBomb);
            var marks = World.All<BaseAreaTarget>().FindAll(mark => mark is { IsShowed: true, Progress: < 0.2f, Range: 2 });
            // Only marks that have just begun are looked at, so there is one for this bomb. Less
            // than half of Apart, 2.25 metres, means that it lies nearer to his new place than to
            // the one he left.
            Assert.InRange(Vector3.Distance(Hero.Object.Position, Assert.Single(marks).Object.Position), 0, Apart / 2);
        }
    }

    /// <summary>Her bombs are larger than many a great blow: it is not the size that tells what is to be feared.</summary>
    [Fact]
    public void Where_mother_drill_comes_up_the_floor_glows_and_where_her_bombs_fall_it_does_not()
    {
        const float Bomb = 2, Leap = 2.3f;
        Meet(DeepWorkings);
        HashSet<(float Radius, bool Glows)> seen = [];
        for (var end = Clock.Time + 30; Clock.Time < end; Host.Step())
            foreach (var mark in World.All<BaseAreaTarget>().Where(mark => mark is { IsShowed: true, Progress: > 0.1f, Range: Bomb or Leap }))
                seen.Add((mark.Range, mark.Object.GetBelow<GroundMark>().Any(rim => rim.IsGreat)));
        // The set holds each pair of size and glow once. Had a bomb glowed even a single time, or
        // a leap not, there would be a third entry and the two would not match.
        Assert.Equal([(Bomb, false), (Leap, true)], seen.Order());
    }

    /// <summary>
    /// Follows his round by X alone: first more than 3 metres to one side, then more than 6 from
    /// there, then home, where he is dazed within a second. His household is waited for only after
    /// that.
    /// </summary>
    [Fact]
    public void The_steward_makes_his_rounds_past_the_hero_and_calls_his_household_which_falls_with_him()
    {
        Meet(Court);
        var (home, boss) = (Boss.Object.Position, Boss);
        Host.Until(() => Math.Abs(boss.Object.Position.X) > 3, limit: 20);
        var first = boss.Object.Position.X;
        Host.Until(() => Math.Abs(boss.Object.Position.X - first) > 6, limit: 20);
        Host.Until(() => Vector3.Distance(boss.Object.Position, home) < 1, limit: 20);
        Host.Until(() => boss.Module<BossStarsModule>().SeesStars, limit: 1);
        Host.Until(() => Living.Count > 3, limit: 25);
        Kill(boss);
        Wait(0.1f);
        Assert.Empty(Living);
    }

    /// <summary>From water to water, where a red lane has shown it for a second.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(12)]
    public void Once_the_steward_is_wounded_carps_cross_his_hall_where_the_hero_stands_and_strike_him_if_he_stays(float place)
    {
        Meet(Court);
        var carp = World.ByName("Carp")!;
        var (lane, blows) = (carp.Position, Blows("Leaping carp"));
        Hero.Module<DodgingModule>().SetDodgeProbability(-1);
        Wait(9);
        Assert.Equal(lane, carp.Position);

        Wound(0.45f);
        // The boss is set well away from the lane under test: at 11 when the hero stands at 7, at
        // 2 when he stands at 12.
        Boss.Object.Position = new Vector3(0, 0, place > 9 ? 2 : 11);
        Hero.Object.Position = new Vector3(0, 0, place);
        Host.Until(() => blows.Count > 0, limit: 25);
        // Three more seconds show that the same crossing does not strike him a second time.
        Wait(3);
        Assert.Single(blows);
        // It ends on the water opposite, where X is the same with the other sign, so the sum of
        // both is nearly 0.
        Host.Until(() => Math.Abs(carp.Position.X + lane.X) < 0.1f, limit: 25); // it may have been the other one
    }

    /// <summary>
    /// Hero and boss stand on the carpet 6 metres apart, in line with the throne. The crown has
    /// lain still for twelve seconds before the wound, and afterwards has to end as far beyond the
    /// middle as it began before it.
    /// </summary>
    [Fact]
    public void Once_the_steward_is_wounded_the_crown_rolls_from_the_throne_over_who_stays_on_the_carpet_and_over_him()
    {
        Meet(Court);
        var (crown, boss) = (World.ByName("Crown")!, Tame(Boss));
        var (seat, blows) = (crown.Position, Blows("Rolling crown"));
        Wait(12);
        Assert.Equal(seat, crown.Position);

        Wound(0.45f);
        Host.Until(() =>
        {
            Hero.At(-3, seat.Z);
            boss.At(3, seat.Z);
            return boss.Module<BossStarsModule>().SeesStars;
        }, limit: 12);
        Assert.Single(blows);
        Host.Until(() => Math.Abs(crown.Position.X + seat.X) < 0.1f, limit: 3);
    }

    /// <summary>As the beams of a lighthouse: also far away one can keep up with them.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(6.5f)]
    public void The_last_lamp_s_light_turns_round_him_and_spares_who_walks_with_it(float distance)
    {
        const float AsFast = 30;
        Meet(LowestLamp);
        Hero.Module<BonusesModule>().AddMod("Clumsy", BonusType.Dodge, -1);
        var (boss, blows) = (Boss, Blows(Boss));
        var light = boss.Module<CreatureAbilitiesModule>().Slots.First(slot => slot.Ability is LanesAbility);
        var start = Hero.Object.Position;
        // Three walks in one fight: with the light, standing still, and with it again but from a
        // quarter turn aside, which begins in a beam. Only the first may go without a hit.
        Assert.Equal(0, Stand(Pace));
        Hero.At(start.X, start.Z);
        Assert.InRange(Stand(0), 1, 2);

        // nor does it strike again and again whoever walks on in it
        Hero.At(start.X, start.Z);
        Assert.InRange(Stand(Pace, from: 90), 1, 2);

        // between both beams as they begin, or so many degrees aside
        int Stand(float pace, float from = 0)
        {
            Host.Until(() => light.InCastingState, limit: 25);
            // He stays where he is for the first 1.2 seconds, as the light does not turn at once,
            // and follows it from then on.
            var (middle, yaw, before, turns) = (boss.Object.Position, from, blows.Count, Clock.Time + 1.2f);
            var way = Turn.Unit((Hero.Object.Position - middle) with { Y = 0 });
            // The angle grows by what his pace allows at this distance, but by no more than 30
            // degrees a second. At 4 metres a pace of 4 would be about 57 degrees and at 6.5 about
            // 35, so both are held to 30; a pace of 0 leaves him standing.
            for (; light.InCastingState; Host.Step())
            {
                var place = middle + Vector3.Transform(way, Turn.ByYaw(yaw)) * distance;
                Hero.At(place.X, place.Z);
                if (Clock.Time > turns)
                    yaw += Math.Min(float.RadiansToDegrees(pace / distance), AsFast) * Clock.Delta;
            }
            return blows.Count - before;
        }
    }

    /// <summary>It crept on beyond the floor that was shown, and all of that in one red said no more than that the light turns.</summary>
    [Fact]
    public void All_the_floor_that_the_last_lamp_s_light_will_strike_is_outlined_and_filled_just_before_it_comes()
    {
        Meet(LowestLamp);
        Hero.Module<BonusesModule>().AddMod("Clumsy", BonusType.Dodge, -1);
        var (place, blows) = (Hero.Object.Position, Blows(Boss));
        var light = Boss.Module<CreatureAbilitiesModule>().Slots.First(slot => slot.Ability is LanesAbility);
        Host.Until(() => light.InCastingState, limit: 25);
        var (before, begun) = (blows.Count, Clock.Time);
        // Each keeps the last moment at which the warning was still missing at his place. The
        // difference to the start tells how late the outline came; the difference to the blow
        // tells how long the filled floor lay under him without a break.
        var (outlinedAt, filledAt) = (begun, begun);
        Host.Until(() =>
        {
            Hero.At(place.X, place.Z);
            var marks = World.All<ProjectileTarget>().FindAll(mark => mark.IsShowed);
            if (!marks.Exists(mark => mark.Covers(place, 0) || mark.ComesTo(place)))
                outlinedAt = Clock.Time;
            if (!marks.Exists(mark => mark.Covers(place, 0) || mark._lineRenderer.ShareTo(place) <= mark._lineRenderer.Reached))
                filledAt = Clock.Time;
            return blows.Count > before;
        }, limit: 6);
        Assert.InRange(outlinedAt - begun, 0, 0.1f);
        Assert.InRange(Clock.Time - filledAt, 0.3f, 1);
    }

    /// <summary>His bow wins no fight for him either.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 25, 0.6f)]
    [InlineData(GameDifficulty.Medium, 15, 0.85f)]
    public void Whoever_only_stands_before_the_last_lamp_is_nearly_dead_soon(GameDifficulty difficulty, float seconds, float left)
    {
        Begin(new Outing(LowestLamp, difficulty, Room: Outing.Arena));
        var life = Hero.Module<AttributesModule>().Hits;
        // The time for him to be worn down runs from the first cast, so the boss's approach does
        // not count.
        Host.Until(() => Boss.Module<CreatureAbilitiesModule>().IsCasting, limit: 12);
        Host.Until(() => life.Progress < 0.25f, limit: seconds);
        Assert.InRange(Boss.Module<AttributesModule>().Hits.Progress, left, 1);
    }

    /// <summary>
    /// Round the guest everything is served, again and again, but for one place in his reach: to touch it is enough. The first time he can read that.
    /// </summary>
    [Fact]
    public void From_Medium_on_the_steward_lays_a_table_with_one_free_seat()
    {
        Meet(Court, GameDifficulty.Medium);
        var blows = Blows(Boss);
        Host.Until(() => Seat() is not null, limit: 12);
        var (start, seat) = (Hero.Object.Position, Seat()!.Value);
        // He must not already be in the free seat, or staying would prove nothing, and it has to
        // be within a second's walk.
        Assert.InRange(Vector3.Distance(start, seat), 1.5f, Pace);
        Wait(1.8f);
        Assert.Equal(seat, Seat());
        Assert.Equal(0, Hero.Module<RootsModule>().Share); // the frame that tells him to leave his place does not close on him there
        Host.Until(() => Seat() is null, limit: 0.6f);
        Wait(0.1f);
        Assert.Single(blows);

        // Waits for a seat at another place, so that it is surely the second table and not the
        // first.
        Host.Until(() => Seat() is { } next && next != seat, limit: 2);
        seat = Seat()!.Value;
        // A point 1.55 metres from the seat's middle, on the side he came from: only his edge is
        // in it. That the count stays at one shows that this is enough.
        var touching = seat + Turn.Unit((start - seat) with { Y = 0 }) * 1.55f;
        Hero.At(touching.X, touching.Z);
        Host.Until(() => Seat() is null, limit: 2);
        Wait(0.1f);
        Assert.Single(blows);
    }

    /// <summary>
    /// The boss's place is noted at the first table and compared at the second, and then three
    /// seconds without a seat show that there is no third.
    /// </summary>
    [Fact]
    public void The_steward_lays_two_tables_and_walks_on_between_them()
    {
        Meet(Court, GameDifficulty.Medium);
        Host.Until(() => Seat() is not null, limit: 12);
        var first = Boss.Object.Position;
        Host.Until(() => Seat() is null, limit: 2.5f);
        Host.Until(() => Seat() is not null, limit: 2);
        Assert.InRange(Vector3.Distance(first, Boss.Object.Position), 1.5f, 6);
        Host.Until(() => Seat() is null, limit: 2);
        for (var end = Clock.Time + 3; Clock.Time < end; Host.Step())
            Assert.Null(Seat());
    }

    /// <summary>Whoever reads of carps looks out for them.</summary>
    [Fact]
    public void What_the_wounded_steward_s_room_does_first_is_what_was_announced()
    {
        Meet(Court, GameDifficulty.Medium);
        Wait(9);
        Wound(0.45f);
        Host.Until(() => Boss.Module<CreatureAbilitiesModule>().TimesRoused == 1, limit: 12);
        // Warnings from before the change have to be gone first, or the next line would take one
        // of them for the new stage's first deed.
        Host.Until(() => TrapMark.Shown.Count == 0, limit: 4);
        Host.Until(() => TrapMark.Shown.Count > 0, limit: 20);
        Assert.Equal("Leaping carp", TrapMark.Shown[0].Object.GetAbove<Trap>()!.Object.Name);
    }

    /// <summary>Every six seconds one comes along.</summary>
    [Fact]
    public void Carts_that_run_over_the_weighbridge_hurt_it_each_time_and_daze_it_once()
    {
        // A daze is counted only when it begins: sees is true and saw, from the step before, is
        // not. Four steps of no, yes, yes, no make one, however long he is dazed, while each hit
        // by a trap is counted on its own.
        Meet(NearWorkings);
        var (boss, cart, stars, saw, blows) = (Tame(Boss), World.ByName("Cart")!, 0, false, 0);
        boss.Module<HitableModule>().OnHit += hit => blows += hit.hitter is BaseTrapCombatModule ? 1 : 0;
        for (var end = Clock.Time + 14; Clock.Time < end; Host.Step())
        {
            Hero.At(-3, cart.Position.Z);
            boss.At(2, cart.Position.Z);
            var sees = boss.Module<BossStarsModule>().SeesStars;
            (stars, saw) = (stars + (sees && !saw ? 1 : 0), sees);
        }

        Assert.Equal(1, stars);
        Assert.InRange(blows, 2, 4);
    }

    /// <summary>Whoever fights with the blade has his large body before him.</summary>
    [Theory]
    [InlineData(0, -1.8f)]
    [InlineData(1.8f, 0)]
    public void No_free_seat_lies_under_the_steward_or_behind_him(float x, float z)
    {
        Meet(Court, GameDifficulty.Medium);
        var (boss, seats) = (Boss, new HashSet<Vector3>());
        var place = boss.Object.Position;
        // Both are held still, since seats are kept relative to the boss and a set only knows
        // equal ones by their exact place. Nine different ones are gathered before any is judged.
        Host.Until(() =>
        {
            boss.At(place.X, place.Z);
            Hero.At(place.X + x, place.Z + z);
            if (Seat() is { } seat)
                seats.Add(seat - place);
            return seats.Count == 9;
        }, limit: 90);
        Assert.DoesNotContain(seats, seat => Math.Abs(seat.X) < 1.9f && seat.Z is > -1.5f and < 4);
    }

    /// <summary>Every second slice is served, then the others. What has come down lies there for a moment.</summary>
    [Fact]
    public void On_Hard_the_steward_s_dessert_strikes_who_stays_where_it_falls_and_spares_who_goes_to_the_last_slice()
    {
        Meet(Court, GameDifficulty.Hard);
        var (blows, boss) = (Blows(Boss), Boss);
        // Four slices of 45 degrees are half the circle, and so are the six of 30 degrees that
        // follow, so as much floor is free as is struck.
        Host.Until(() => Slices(45).Count == 4, limit: 12);
        Wait(0.2f);
        Assert.All(Slices(45), static slice => Assert.Equal(1, slice.Density)); // or the gaps look like them
        Host.Until(() => Slices(45).Count == 0, limit: 2);
        Assert.Single(blows);
        var cake = World.ByName("Thing")!;
        Assert.InRange(cake.LocalScale.X, 5, 20);

        // cut anew, and finer
        Host.Until(() => Slices(30).Count == 6, limit: 2);
        Host.Until(() => Slices(30).Count == 0, limit: 2);
        Assert.Single(blows);

        static List<FOVAreaTarget> Slices(float angle) => World.All<FOVAreaTarget>().FindAll(mark => mark.IsShowed && mark.Angle == angle);
    }

    /// <summary>The rock stays open behind her for a while.</summary>
    [Fact]
    public void Where_mother_drill_has_bored_her_way_the_floor_burns_and_closes_again()
    {
        Meet(DeepWorkings);
        var (boss, blows) = (Boss, Blows(Boss));
        var bore = boss.Module<CreatureAbilitiesModule>().Slots.First(slot => slot.Ability is ChargeAbility);
        Host.Until(() => bore.InCastingState, limit: 30);
        var (from, side) = (boss.Object.Position, Hero.Object.Position);
        Host.Until(() => Vector3.Distance(from, boss.Object.Position) > 2.5f, limit: 3);
        // The middle of the way that she has gone so far, and thus surely on the burning floor.
        // The hero is first put aside, so that he is not in front of her.
        var way = (from + boss.Object.Position) / 2;
        Hero.At(side.X + 4, side.Z);
        boss.Module<EnemyBehaviourTreeModule>().Current!.Enabled = false;
        Wait(0.8f);
        // Empties the very list that the handler goes on filling, so whatever her charge itself
        // did is forgotten and only the floor counts from here.
        blows.Clear();
        Hero.At(way.X, way.Z);
        Wait(1.2f);
        Assert.InRange(blows.Count, 1, 3);
        Wait(3);
        blows.Clear();
        Wait(2);
        Assert.Empty(blows);
    }

    /// <summary>They rise when he takes the light, and a striped arc runs ahead of each.</summary>
    [Fact]
    public void The_spheres_of_the_last_lamp_s_clock_strike_who_stands_on_their_orbits_and_spare_who_stands_between_them()
    {
        Meet(LowestLamp);
        var (sun, blows) = (World.ByName("Orrery")!.Position, Blows("Orrery"));
        Wound(0.6f);
        Wait(12);
        var planets = World.All<Planet>();
        Assert.DoesNotContain(planets, planet => planet.IsUp);
        Wound(0.3f);
        Host.Until(() => planets.TrueForAll(planet => planet.IsUp), limit: 15);
        Boss.Object.Active = false; // nothing hurts the hero for a moment after a blow, and the boss's light would spare him the spheres

        var orbits = planets.Select(planet => planet.Orbit).Distinct().Order().ToList();
        // The mean of all orbits serves as the place between them: with orbits of 3 and 5 he would
        // stand at 4.
        StandAt(orbits.Average(), 14);
        Assert.Empty(blows);
        foreach (var orbit in orbits)
        {
            // The list is never emptied here, so each orbit is judged by what was added while he
            // stood on it.
            var before = blows.Count;
            StandAt(orbit, 14);
            Assert.InRange(blows.Count - before, 1, 5);
        }

        void StandAt(float far, float seconds)
        {
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
                Hero.At(sun.X + far, sun.Z);
        }
    }

    /// <summary>
    /// A row is the Z of a shot in flight. It stays the same while the shot flies, so rows of the
    /// first wave can be told from new ones by their exact values.
    /// </summary>
    [Fact]
    public void Each_toll_of_the_last_lamp_s_bell_is_a_wave_to_step_through_and_another_that_flies_through_its_gaps()
    {
        Meet(LowestLamp);
        Wait(10);
        Assert.Empty(Rows());

        Wound(0.6f);
        Host.Until(() =>
        {
            FellServants();
            return Rows().Count > 0;
        }, limit: 20);
        var first = Rows();
        Host.Until(() => Rows().Except(first).Any(), limit: 5);
        List<float> both = [.. first.Union(Rows()).Order()];
        Assert.All(both.Zip(both.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 1, 1.1f));
        // Sorted together, the waves have to take turns: a first wave at 0, 2.1 and 4.2 with a
        // second at 1.05 and 3.15 puts the first at the even places, and each step is 1.05.
        Assert.All(both.Index(), row => Assert.Equal(row.Index % 2 == 0, first.Contains(row.Item)));

        static List<float> Rows() =>
            [.. ProjectileFactory.Instance.Flying.Where(shot => shot is { Owner: not Character, IsDestroyed: false }).Select(shot => shot.Object.Position.Z)];
    }

    /// <summary>Nobody can read two warnings that lie over each other. A blow that is under way when the bell's sparks start would be one of them.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy)]
    [InlineData(GameDifficulty.Hard)]
    public void The_last_lamp_and_his_bell_strike_one_after_the_other(GameDifficulty difficulty)
    {
        Meet(LowestLamp, difficulty);
        Hero.Module<RootsModule>()._long = float.MaxValue; // whoever stays there meets another deed
        Wound(0.6f);
        var (abilities, waves) = (Boss.Module<CreatureAbilitiesModule>(), World.ByName("Waves")!.Children);
        Host.Until(() =>
        {
            FellServants();
            return abilities is { TimesRoused: 1, HasParted: false };
        }, limit: 12);
        var (tolls, casts, isTolling, isCasting) = (0, 0, false, false);
        for (var end = Clock.Time + 60; Clock.Time < end; Host.Step())
        {
            var (rings, strikes) = (waves.Any(wave => wave.Active) || Sparks() > 3, abilities.IsBusy);
            // Checked on each of the steps, not only at the start of a blow. The counts below make
            // sure that both did happen, as a bell that never tolled would pass this too.
            Assert.False(rings && strikes);
            (tolls, casts) = (tolls + (rings && !isTolling ? 1 : 0), casts + (strikes && !isCasting ? 1 : 0));
            (isTolling, isCasting) = (rings, strikes);
        }
        Assert.InRange(tolls, 3, 14);
        Assert.InRange(casts, 4, 20);

        static int Sparks() => ProjectileFactory.Instance.Flying.Count(shot => shot is { Owner: not Character, IsDestroyed: false });
    }

    /// <summary>
    /// The two wounds lie on either side of a third: at 0.4 the light has to be exactly as before,
    /// at 0.3 it falls below a quarter, and the hero has a lamp of his own. Brightness is the
    /// length of the key light's colour.
    /// </summary>
    [Fact]
    public void With_a_third_of_his_health_left_the_last_lamp_takes_the_light_and_his_end_brings_it_back()
    {
        Meet(LowestLamp);
        var light = Lighting.Current.KeyColour.Length();
        Wound(0.4f);
        Wait(3);
        Assert.Equal(light, Lighting.Current.KeyColour.Length());
        Wound(0.3f);
        Host.Until(() => Lighting.Current.KeyColour.Length() < light / 4, limit: 15);
        Assert.Contains(Hero.Object.GetBelow<Light>(), lamp => lamp.Intensity > 2);
        Kill(Boss);
        Wait(5);
        Assert.InRange(Lighting.Current.KeyColour.Length(), light, 10);
    }

    /// <summary>Those that a trap of this name deals the hero from now on.</summary>
    private static List<Hit> Blows(string trap) => Blows(hit => hit.hitter is TrapCombatModule { Object.Name: var name } && name == trap);

    /// <summary>Those that this boss deals him with what only he can do.</summary>
    private static List<Hit> Blows(EnemyCharacter boss) => Blows(hit => hit.hitter is StrikingAbility { Caster: var caster } && caster == boss);

    /// <summary>
    /// Listens to the hero who is there when it is called, so enter the dungeon first. The list
    /// stays joined to him: later hits that pass the filter are added, and clearing it starts the
    /// count again.
    /// </summary>
    private static List<Hit> Blows(Func<Hit, bool> counts)
    {
        List<Hit> blows = [];
        Hero.Module<HitableModule>().OnAnyHit += hit =>
        {
            if (counts(hit))
                blows.Add(hit);
        };
        return blows;
    }
}
