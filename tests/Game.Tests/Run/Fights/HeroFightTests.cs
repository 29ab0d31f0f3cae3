/*
 * Measures what blows cost the hero, how long he is spared after them, what his blade, bow and
 * skills achieve, and how the heroes differ. Most tests enter a room alone, set up a creature,
 * fill his health and empty his armour, and then read the share of health lost or the cooldown of
 * a skill. Attackers are mostly tamed and their weapons used directly, so that the test decides
 * when a blow falls. Waits before a measurement let the effects of the last blow pass, and must
 * stay ahead of it. Tap and Measure serve the tests that compare damage, and Measure relies on a
 * run that has already begun.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>What each hero and his blade are worth in a fight, and what he endures.</summary>
public sealed class HeroFightTests : HeroOuting
{
    /// <summary>In the first rooms of the second and the third dungeon on Easy.</summary>
    [Theory]
    [InlineData(2, 101, 104)]
    [InlineData(3, 201, 204)]
    public void A_small_creature_s_touch_costs_a_beginner_far_less_than_a_big_one_s_blow(int dungeon, int small, int big)
    {
        EnterAlone(new Outing(dungeon));
        Hero.Module<GraceModule>()._danger = 1; // each dungeon has its own
        var health = Hero.Module<AttributesModule>().Hits;
        // Both costs are shares of full health, so they can be compared although the hero is
        // healed between them.
        var (touch, blow) = (Cost(small), Cost(big));
        // If the big one's blow takes 0.1, the small one's touch may take 0.08 at most.
        Assert.InRange(touch, 0.03f, 0.8f * blow);
        Assert.InRange(blow, 0.1f, 0.16f);

        float Cost(int id)
        {
            var weapon = Tame(Outing.Summon(id, Hero.Object.Position + Vector3.UnitZ * 8)).Module<MeleeWeaponCombatModule>();
            // Both ends of the range become its middle: 4 and 6 would both be 5. The right side is
            // worked out before either is changed.
            weapon.DamageMin = weapon.DamageMax = (weapon.DamageMin + weapon.DamageMax) / 2; // no luck with either
            // After a heavy blow nothing hurts him for a while, so the second measurement has to
            // wait until the first one is forgotten.
            Wait(3);
            (health.Value, Hero.Module<ArmorModule>().Hits.Value) = (health.MaxValue, 0);
            // Tried at each check until one blow has landed. It stops at the first loss, so no
            // second blow gets into the measure.
            Host.Until(() =>
            {
                weapon.TryHit(weapon, Hero); // he may dodge
                return health.Progress < 1;
            });
            return 1 - health.Progress;
        }
    }

    /// <summary>From Medium on a run begins as it goes on: whoever comes fresh from town is struck harder. On Easy he first gets to know the place.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0, 1, 0)]
    [InlineData(GameDifficulty.Easy, 8, 0, 1)]
    [InlineData(GameDifficulty.Medium, 0, 1, 0)]
    [InlineData(GameDifficulty.Medium, 8, 0, 0.72f)]
    public void What_a_blow_costs_depends_on_the_dungeon_and_on_how_far_the_run_is(
        GameDifficulty difficulty, int room, float first, float later)
    {
        EnterAlone(new Outing(5, difficulty, Room: room));
        LeaveNothingToChance();
        // The order matters: Cost(danger: 1) overwrites the danger of the dungeon and does not put
        // it back, so the dungeon's own must be measured first.
        var (here, elsewhere) = (Cost(), Cost(danger: 1));
        var row = Get<MapDataModule>().CurrentDifficultyData;
        // Dividing by the cost at danger 1 removes what is common to both blows. In the last row,
        // for instance, the ratio must be 0.72 of the Danger of that difficulty, and FirstDanger
        // has no part in it.
        Assert.Equal(first * row.FirstDanger + later * row.Danger, here / elsewhere, tolerance: 0.01f);

        float Cost(float? danger = null)
        {
            Wait(3);
            var life = Hero.Module<AttributesModule>().Hits;
            (life.Value, Hero.Module<ArmorModule>().Hits.Value) = (life.MaxValue, 0);
            // Without an argument the danger stays as the dungeon has set it.
            Hero.Module<GraceModule>()._danger = danger ?? Hero.Module<GraceModule>()._danger;
            Host.Until(() =>
            {
                Hero.Strike(0.08f * life.MaxValue); // he may dodge
                return life.Progress < 1;
            });
            return 1 - life.Progress;
        }
    }

    /// <summary>
    /// Behind any armour, too: each blow took the same of him, whoever struck. What strikes with it adds nothing, and what his shield has
    /// taken is not charged again.
    /// </summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, Footman, CreatureQuality.Common, 0.045f)]
    [InlineData(GameDifficulty.Medium, Grit, CreatureQuality.Common, 0.036f)]
    [InlineData(GameDifficulty.Medium, Footman, CreatureQuality.Common, 0.058f)]
    [InlineData(GameDifficulty.Hard, Grit, CreatureQuality.Common, 0.05f)]
    [InlineData(GameDifficulty.Hard, Footman, CreatureQuality.Common, 0.079f)]
    [InlineData(GameDifficulty.Hard, Footman, CreatureQuality.Elite, 0.099f)]
    [InlineData(GameDifficulty.Hard, Halberd, CreatureQuality.Common, 0.131f)]
    public void The_sturdiest_hero_feels_who_has_struck_him_and_less_of_it_behind_a_shield(
        GameDifficulty difficulty, int id, CreatureQuality quality, float cost)
    {
        EnterAlone(new Outing(5, difficulty, Hero: 3));
        LeaveNothingToChance();
        var weapon = Tame(Outing.Summon(id, new Vector3(0, 0, 9), quality)).Module<MeleeWeaponCombatModule>();
        var (life, shield) = (Hero.Module<AttributesModule>().Hits, Hero.Module<HolyShieldModule>().Hits);
        // Each row strikes with a damage of 1, so the differences between rows come from who
        // strikes and from the difficulty, not from the damage handed in.
        Assert.Equal(cost, Cost(), tolerance: 0.002f);
        // Filled only after the first cost was taken, as that one is the measure without a shield.
        // Cost refills health and empties armour but leaves the shield alone.
        shield.Value = shield.MaxValue = life.MaxValue;
        // With a cost of 0.131 on Hard, he must lose between about 0.039 and 0.079 behind the
        // shield. On Easy it may take the whole blow.
        Assert.InRange(Cost() / cost, difficulty == GameDifficulty.Easy ? 0 : 0.3f, 0.6f);

        float Cost()
        {
            Wait(3);
            (life.Value, Hero.Module<ArmorModule>().Hits.Value) = (life.MaxValue, 0);
            // Both blows fall without a step between them, and the share returned is what the two
            // have cost together.
            for (var i = 0; i < 2; i++)
                Hero.Injure(new Hit(weapon, Hero.Object.Position, Vector3.UnitY, 1));
            return 1 - life.Progress;
        }
    }

    /// <summary>
    /// Two blows of a hundred times his health fall in the same step on a hero with five cracks.
    /// What he loses to both is bounded by the difficulty, not by their strength.
    /// </summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0.33f)]
    [InlineData(GameDifficulty.Medium, 0.42f)]
    [InlineData(GameDifficulty.Hard, 0.48f)]
    public void What_strikes_together_does_not_empty_a_cracked_bar(GameDifficulty difficulty, float most)
    {
        EnterAlone(new Outing(5, difficulty));
        LeaveNothingToChance();
        Hero.Module<GraceModule>()._danger = 2;
        var weapon = Tame(Outing.Summon(Halberd, Hero.Object.Position + Vector3.UnitZ * 8)).Module<MeleeWeaponCombatModule>();
        Wait(3);
        var life = Hero.Module<AttributesModule>();
        life.Cracks = 5;
        // Filled after the cracks are set, so that he starts with a full bar whatever they do to
        // its maximum.
        life.Hits.Value = life.Hits.MaxValue;
        for (var i = 0; i < 2; i++)
            Hero.GetHit(new Hit(weapon, Hero.Object.Position, Vector3.UnitY, 100 * life.Hits.MaxValue, canBeDodged: false), out _);
        // The share has to be met, not merely kept under: 0.33 allows 0.32 to 0.34, so a milder
        // rule fails as well.
        Assert.Equal(most, 1 - life.Hits.Progress, tolerance: 0.01f);
    }

    /// <summary>
    /// The first and the third hero take the same overwhelming blow in turn, and both the share
    /// lost and the time spared are compared. On Medium they lose the same within a hundredth; on
    /// Hard the slow one loses 8 to 20 percent less.
    /// </summary>
    [Theory]
    [InlineData(GameDifficulty.Medium, 0.99f, 1.01f)]
    [InlineData(GameDifficulty.Hard, 0.8f, 0.92f)]
    public void Whoever_is_slow_has_longer_to_walk_away_from_the_next_blow_and_from_hard_on_loses_less_to_each(
        GameDifficulty difficulty, float least, float most)
    {
        Begin(new Outing(2));
        var ((quick, before), (slow, after)) = (Struck(hero: 1), Struck(hero: 3));
        Assert.InRange(slow / quick, least, most);
        // The slow one stays spared for half a second to a second longer than the quick one.
        Assert.InRange(after - before, 0.5f, 1);

        (float Lost, float Seconds) Struck(int hero)
        {
            GoOn(new Outing(2, difficulty, hero));
            ClearRoom();
            LeaveNothingToChance();
            Hero.Module<GraceModule>()._danger = 0.8f; // more would take both to the utmost
            var weapon = Tame(Outing.Summon(Rootboar, Hero.Object.Position + Vector3.UnitZ * 8)).Module<MeleeWeaponCombatModule>();
            Wait(3);
            var life = Hero.Module<AttributesModule>();
            (life.Hits.Value, Hero.Module<ArmorModule>().Hits.Value) = (life.Hits.MaxValue, 0);
            Hero.Injure(new Hit(weapon, Hero.Object.Position, Vector3.UnitY, 100 * life.Hits.MaxValue)); // what else he has makes it less
            // Both are read before the next step, so the time spared is counted from the moment of
            // the blow.
            var (lost, start) = (1 - life.Hits.Progress, Clock.Time);
            Host.Until(() => !life.IsSpared, limit: 5);
            return (lost, Clock.Time - start);
        }
    }

    /// <summary>
    /// Three flames are laid on one spot, a tenth of a second apart, and what he loses is compared
    /// with what one burning floor may take.
    /// </summary>
    [Fact]
    public void However_many_flames_he_stands_in_the_floor_takes_a_tenth_of_his_health_a_second_and_he_is_seen_to_burn()
    {
        EnterAlone(new Outing(6, GameDifficulty.Hard));
        LeaveNothingToChance();
        // Grit stands 12 away and only lends the flames an owner and a weapon.
        var grit = Tame(Outing.Summon(Grit, Hero.Object.Position + Vector3.UnitZ * 12));
        Wait(3);
        var (life, fire) = (Hero.Module<AttributesModule>().Hits, Hero.Module<Ailments>()._signs[0]);
        (life.Value, Hero.Module<ArmorModule>().Hits.Value) = (life.MaxValue, 0);
        var flame = new AOEData { EffectID = 11, Range = 0.6f, GetDamageCoeff = () => 20 };
        for (var i = 0; i < 3; i++)
        {
            Get<AOEFactory>().CreateAOEAsync(flame, Hero.Object.Position, Quaternion.Identity, area =>
            {
                (area.Hitter, area.Owner) = (grit.Module<MeleeWeaponCombatModule>(), grit);
                // Applied last, when the area already knows whose it is and what it strikes with.
                area.ApplyAOE(flame);
            });
            Wait(0.1f);
        }

        // With the three short waits this makes 2 seconds since the first flame. A tenth a second
        // is about 0.2, inside the range below, while three flames added up would come near 0.6.
        Wait(1.7f);
        Assert.InRange(1 - life.Progress, 0.12f, 0.26f);
        Assert.True(fire.IsPlaying);
        // The sign of burning must also go out again, not only appear.
        Wait(4);
        Assert.False(fire.IsPlaying);
    }

    /// <summary>
    /// The stone stands between hero and creature, and he must hurt it all the same without any key
    /// being pressed.
    /// </summary>
    [Fact]
    public void Whoever_stands_at_arm_s_length_is_struck_also_round_a_stone()
    {
        EnterAlone(new Outing(2));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        // With its centre 1 away and a radius of 0.4, the stone fills the line from 0.6 to 1.4,
        // and the creature stands behind it at 1.9.
        World.Add(new SceneObject
        {
            Layer = GameLayers.Mirror,
            Position = Hero.Object.Position + way + Vector3.UnitY,
            Components = { new SphereCollider { Radius = 0.4f } },
        });
        var creature = Dummy(Hero.Object.Position + way * 1.9f);
        Host.Until(() => creature.Health() < 1e5f, limit: 3);
    }

    /// <summary>One mistake is paid once, and the light around him tells that he is safe.</summary>
    [Theory]
    [InlineData(3, GameDifficulty.Medium, 1, 1)]
    [InlineData(2, GameDifficulty.Hard, 1, 1)]
    [InlineData(6, GameDifficulty.Medium, 0.09f, 0.5f)] // the dungeon makes it a heavy one
    public void After_a_heavy_blow_nothing_hurts_him_for_a_while(int dungeon, GameDifficulty difficulty, float strength, float seconds)
    {
        EnterAlone(new Outing(dungeon, difficulty));
        // A dodged strike would look like one from which he was spared, so his chance to dodge is
        // lowered first.
        Hero.Grant(BonusType.Dodge, -1);
        Wait(3);
        var life = Hero.Module<AttributesModule>().Hits;
        Hero.Strike(strength * life.MaxValue);
        var after = life.Progress;
        // Even a strike worth his whole health takes only 12 to 35 percent.
        Assert.InRange(after, 0.65f, 0.88f);
        // He is struck at each step until 0.05 seconds before the time is up, and none of it may
        // show.
        for (var end = Clock.Time + seconds - 0.05f; Clock.Time < end; Host.Step())
            Hero.Strike(strength * life.MaxValue);
        Assert.Equal(after, life.Progress, 0.01f);
        // This carries the clock about 0.05 seconds past the end: for a time of 0.5, from 0.45 to
        // 0.55. The next strike must hurt again, so the test holds the time from both sides.
        Wait(0.1f);
        Hero.Strike(strength * life.MaxValue);
        Assert.True(life.Progress < after);
    }

    /// <summary>One stands in reach of his blade, or nobody does and he only swings it.</summary>
    [Theory]
    [InlineData(1.8f, CreatureQuality.Common, 1.3f)]
    [InlineData(1.8f, CreatureQuality.Elite, 0)]
    [InlineData(5, CreatureQuality.Common, 0)]
    public void A_tap_is_seen_and_throws_a_small_creature_back(float distance, CreatureQuality quality, float thrown)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        var creature = Tame(Outing.Summon(Rootboar, Hero.Object.Position + way * distance, quality));
        Wait(1);
        var (place, blade) = (creature.Object.Position, Hero.Module<PlayerMeleeWeaponCombatModule>());
        // If the slash were shown already, the wait after the key would end at once and prove
        // nothing.
        Assert.False(blade._slash!.Active);
        Host.Press(Key.Space);
        Host.Until(() => blade._slash.Active, limit: 1);
        Wait(1);

        // he steps up for the blow, and it makes room for him
        Assert.Equal(thrown, Vector3.Distance(place, creature.Object.Position), tolerance: 0.2f);
    }

    /// <summary>
    /// Shots and taps are measured for the same time on the same target. A second creature, 60
    /// degrees to the side, tells a blow at all before him from a shot at one.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_tap_up_close_is_a_blow_at_all_before_him_and_whoever_only_taps_does_half_the_damage(int hero)
    {
        EnterAlone(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        LeaveNothingToChance();

        // a gust would blow the target out of reach
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var way = StandBeforeLane();
        var (target, other) = (Dummy(Hero.Object.Position + way * 1.8f), Dummy(Hero.Object.Position + Vector3.Transform(way * 2, Turn.ByYaw(60))));
        Wait(1);
        var shot = Strength(taps: false);
        // Checked before the taps begin, since these are meant to hurt the other one as well.
        Assert.Equal(other.Module<AttributesModule>().Hits.MaxValue, other.Health());
        var struck = Strength(taps: true);
        Assert.True(other.Health() < other.Module<AttributesModule>().Hits.MaxValue);
        // If the shots took 1000, the taps must take between 350 and 600.
        Assert.InRange(struck / shot, 0.35f, 0.6f);

        // A pause longer than the whole time means that Tap never presses the key, so he only
        // shoots.
        float Strength(bool taps) => Tap(target, seconds: 20, pause: taps ? 0.3f : float.MaxValue);
    }

    /// <summary>
    /// The same target is first out of reach at 6 and then within it at 1.8, so the arc has to
    /// appear because of the distance alone.
    /// </summary>
    [Fact]
    public void An_arc_as_far_away_as_his_blade_reaches_tells_when_a_tap_strikes_and_the_blow_leaves_a_trail()
    {
        EnterAlone(new Outing(2));
        var way = StandBeforeLane();
        var target = Dummy(Hero.Object.Position + way * 6);
        var (blade, arc) = (Hero.Module<PlayerMeleeWeaponCombatModule>(), Hero.Module<BladeReach>()._arc);
        Wait(1);
        Assert.False(arc.Active);

        target.Object.Position = Hero.Object.Position + way * 1.8f;
        Wait(0.5f);
        Assert.True(arc.Active);
        // The first point of the arc is taken as a place in the world, and its distance from the
        // hero must match the blade's reach.
        Assert.Equal(blade.Reach, Vector3.Distance(Hero.Object.Position, arc.Get<Polyline>()!.Points[0]), 0.05f);
        // The trail must be off before the key is pressed, or the wait for it would pass without a
        // blow.
        Assert.DoesNotContain(World.All<Trail>(), trail => trail == blade._trail && trail.On);
        Host.Press(Key.Space);
        Host.Until(() => World.All<Trail>().Exists(trail => trail == blade._trail && trail.On), limit: 1);
    }

    /// <summary>
    /// The first tap is a full press. The second is held by hand, so that the target can be killed
    /// between key down and key up.
    /// </summary>
    [Fact]
    public void A_second_tap_at_a_creature_that_has_just_fallen_does_not_keep_him_where_he_stands()
    {
        EnterAlone(new Outing(2));
        var way = StandBeforeLane();
        var target = Dummy(Hero.Object.Position + way * 1.8f);
        Host.Until(() => Hero.Module<PlayerRangedWeaponCombatModule>() is { IsDue: false });
        Host.Press(Key.Space);
        Devices.Of(Key.Space).IsPressed = true;
        Host.Step(2);
        // Killed while the key is still down: the release then belongs to a tap whose target is
        // gone, and it must not leave him unable to move.
        Kill(target);
        Devices.Of(Key.Space).IsPressed = false;
        Wait(1);
        Assert.True(Hero.Module<MovementModule>().CanMove());
    }

    /// <summary>
    /// The target comes closer step by step until he aims at it, and at that moment it must already
    /// be within his bow's range.
    /// </summary>
    [Fact]
    public void Whoever_he_aims_at_is_in_reach_also_with_a_bow_that_reaches_farther()
    {
        EnterAlone(new Outing(2));
        Hero.Grant(BonusType.RangedAttackRadius, 10);
        LeaveRoom();
        ClearRoom();
        Wait(5);
        var way = StandBeforeLane();
        var target = Dummy(Hero.Object.Position + way * LaneLength);
        var (eyes, bow) = (Hero.Module<BaseEnemyModule>(), Hero.Module<PlayerRangedWeaponCombatModule>());
        // Steps of 0.02 keep the distance at which he first aims exact to about that much.
        for (var distance = 11f; eyes.Enemy != target; distance -= 0.02f)
        {
            target.Object.Position = Hero.Object.Position + way * distance;
            Host.Step();
        }

        // Taken from the places themselves, as the loop has already lowered distance once more.
        // The lower bound of 9 shows that the added radius counts for his eyes, too.
        Assert.InRange(Vector3.Distance(target.Object.Position, Hero.Object.Position), 9, bow.GetAttackRange);
    }

    [Theory]
    [InlineData(GameDifficulty.Easy)]
    [InlineData(GameDifficulty.Medium)]
    [InlineData(GameDifficulty.Nightmare2)]
    public void However_many_strike_him_he_has_the_time_to_get_away_but_not_for_ever(GameDifficulty difficulty)
    {
        EnterAlone(new Outing(2, difficulty));
        Hero.Module<GraceModule>()._danger = 1; // each dungeon has its own
        Hero.Module<RootsModule>()._long = float.MaxValue; // whoever has taken root is spared less
        Dummy(Hero.Object.Position + Vector3.UnitZ * 8); // nobody dies in a room that is won
        Wait(3);
        var life = Hero.Module<AttributesModule>().Hits;
        // The three calls follow one another without healing, so they look at him after about 1, 3
        // and 8 seconds of strikes in all.
        Assert.True(HealthAfter(1) >= 0.5f);
        Assert.True(HealthAfter(2) >= 0.15f);
        Assert.Equal(0, HealthAfter(5));

        float HealthAfter(float seconds)
        {
            // He is struck at each step with his whole health, and the loop ends early once he has
            // none left.
            for (var end = Clock.Time + seconds; Clock.Time < end && life.Value > 0; Host.Step())
                Hero.Strike(life.MaxValue);
            return life.Progress;
        }
    }

    /// <summary>All three hold the same weapons.</summary>
    [Fact]
    public void Each_hero_has_his_own_reach_pace_speed_and_health_and_none_strikes_a_fifth_harder()
    {
        // The run has to be under way first, because Measure goes on from it with each hero in
        // turn.
        Begin(new Outing(2));
        var heroes = Enumerable.Range(1, 3).Select(Measure).ToList();
        foreach (var kind in heroes[0].Keys)
        {
            var values = heroes.Select(hero => hero[kind]).Order().ToList();
            // Sorted values of 5, 6 and 7 give steps of 1.2 and 1.17, and both are above 1.14.
            // Sorting leaves open which hero is best in what.
            var steps = values.Skip(1).Zip(values, (more, less) => more / less);
            // For these two it is the other way round: the highest may exceed the lowest by less
            // than a fifth, so 100 and 119 pass.
            if (kind is "damage" or "taps")
                Assert.True(values[^1] / values[0] < 1.2f, $"{kind}: {string.Join(", ", values)}");
            else
                Assert.All(steps, step => Assert.True(step > 1.14f, $"{kind}: {string.Join(", ", values)}"));
        }
    }

    /// <summary>
    /// Twenty seconds are played with one creature kept close, and each slot's casts are counted
    /// from the time since its last one.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Each_skill_goes_off_by_itself_twice_in_the_first_third_of_a_minute(int hero)
    {
        Begin(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        Living.ForEach(creature => Tame(creature));
        var slots = Hero.Module<PlayerAbilitiesModule>().Slots;
        var (casts, casting) = (new int[slots.Count], new bool[slots.Count]);
        for (var second = 0f; second < 20; second += Clock.Delta)
        {
            // a step towards it now and then, as skills need one
            Devices.Of(Key.W).IsPressed = second % 2 < 0.1f;
            // One second after the step forward comes an equal step back, so that he stays about
            // where he was.
            Devices.Of(Key.S).IsPressed = second % 2 is > 1 and < 1.1f;
            // one is near; into a crowd he would not rush
            foreach (var (i, creature) in Living.Index())
                creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * (i == 0 ? 2.1f : 12);
            Host.Step();
            for (var i = 0; i < slots.Count; i++)
            {
                // A cast is counted only in the step in which the time falls under 0.1. Without
                // the flag, one cast would count again in each step of that tenth of a second.
                casts[i] += slots[i].ElapsedTimeFromLastCast < 0.1f && !casting[i] ? 1 : 0;
                // Updated after the count, which needs the flag of the step before.
                casting[i] = slots[i].ElapsedTimeFromLastCast < 0.1f;
            }
        }

        Assert.All(casts, count => Assert.True(count >= 2, string.Join(", ", casts)));
    }

    /// <summary>
    /// He fights for 9 seconds, the room is cleared, and a step aside gives the skills the occasion
    /// to go off for nobody.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void No_skill_is_spent_on_a_cleared_room_and_missing_in_the_next(int hero)
    {
        Begin(new Outing(2, Hero: hero));
        Living.ForEach(creature => Tame(creature));
        Wait(9);
        ClearRoom();
        Wait(2);
        // Skills need a step to go off, so without this one full cooldowns would prove little.
        StepAside();
        LeaveRoom();
        Assert.All(Hero.Module<PlayerAbilitiesModule>().Slots, slot => Assert.Equal(0, slot.GetCooldownTime()));
    }

    /// <summary>The room is cleared, so that no cooldown passes.</summary>
    [Theory]
    [InlineData(9, 0)]
    [InlineData(3, 8)]
    public void The_lamplighter_saves_her_gust_until_somebody_is_in_reach(float distance, float cooldown)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        Dummy(Hero.Object.Position + Vector3.UnitZ * distance);
        // The first skill is set as just used and the second as long due, so only the second can
        // answer the step.
        var slots = Hero.Module<PlayerAbilitiesModule>().Slots;
        (slots[0].ElapsedTimeFromLastCast, slots[1].ElapsedTimeFromLastCast) = (0, 100);
        StepAside();
        // Eight means that the gust was spent, zero that it is still ready.
        Assert.Equal(cooldown, slots[1].GetCooldownTime());
    }

    /// <summary>Round a corner only his blade reaches somebody, and farther off he does not see him.</summary>
    [Theory]
    [InlineData(1, 0, 1.2f)]
    [InlineData(1, 1, 3.5f)]
    [InlineData(2, 0, 1.2f)]
    [InlineData(3, 0, 1.2f)]
    [InlineData(3, 1, 1.2f)]
    public void No_skill_is_spent_on_somebody_behind_a_wall(int hero, int skill, float distance)
    {
        EnterAlone(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        var away = new Vector3(3, 0, distance); // to the right, where he steps
        var target = Dummy(Hero.Object.Position + away);
        var slots = Hero.Module<PlayerAbilitiesModule>().Slots;
        // The wall is 12 wide and 0.2 thick and stands halfway to the target, so it still covers
        // the line after his step to the right.
        var wall = World.Add(new SceneObject
        {
            Layer = GameLayers.Mirror,
            Position = Hero.Object.Position + new Vector3(0, 1, distance / 2),
            Components = { new BoxCollider { Size = new Vector3(12, 3, 0.2f) } },
        });
        // Only the skill under test is due. It is chosen by ID here and by index below, so the two
        // must agree for these heroes.
        foreach (var slot in slots)
            slot.ElapsedTimeFromLastCast = slot.ID == skill ? 100 : 0;
        StepAside();
        Assert.Equal(0, slots[skill].GetCooldownTime());
        // The second half repeats the step without the wall, which shows that the wall and not the
        // distance held the skill back.
        wall.Active = false;
        // His step has changed the distance, so the target is put back to the same offset from
        // him.
        target.Object.Position = Hero.Object.Position + away;
        StepAside();
        Assert.True(slots[skill].GetCooldownTime() > 0);
    }

    /// <summary>
    /// The target is 4 away along Z. W leads towards it, D past it and S away from it, and only
    /// after S must the hook stay unspent.
    /// </summary>
    [Theory]
    [InlineData(Key.W, true)]
    [InlineData(Key.D, true)]
    [InlineData(Key.S, false)]
    public void The_delver_hooks_nobody_whom_he_has_just_left(Key way, bool hooks)
    {
        EnterAlone(new Outing(2, Hero: 2) { Piece = "Ground 0" });
        Dummy(Hero.Object.Position + Vector3.UnitZ * 4);
        var slots = Hero.Module<PlayerAbilitiesModule>().Slots;
        (slots[0].ElapsedTimeFromLastCast, slots[1].ElapsedTimeFromLastCast) = (100, 0);
        Devices.Of(way).IsPressed = true;
        Wait(0.2f);
        Devices.Of(way).IsPressed = false;
        // The hook has this long after the key is up to go off, as he has to stand still for the
        // check to mean anything.
        Wait(0.3f);
        Assert.Equal(hooks, slots[0].GetCooldownTime() > 0);
    }

    /// <summary>The health that this takes.</summary>
    private float Tap(EnemyCharacter target, float seconds, float pause = 0.3f)
    {
        var (whole, place) = (target.Health(), target.Object.Position);
        for (var passed = 0f; passed < seconds; passed += Clock.Delta)
        {
            target.Object.Position = place; // a blow throws it back
            // The key is down for the first 0.06 seconds of each pause: with 0.3 and 20 seconds
            // that makes about 67 taps. A pause not shorter than the whole time presses nothing.
            Devices.Of(Key.Space).IsPressed = pause < seconds && passed % pause < 0.06f;
            Host.Step();
        }

        // The loop may end in the middle of a tap, and a key left down would spoil whatever the
        // caller does next.
        Devices.Of(Key.Space).IsPressed = false;
        // Gives blows and arrows already on their way the time to land before the health is read.
        Wait(1);
        return whole - target.Health();
    }

    /// <summary>
    /// Gives one hero's values under names that are the same for each hero, so that the caller can
    /// compare them by key. Speed is taken first, then reach, then shots, and the taps last,
    /// because each part moves the hero or the target.
    /// </summary>
    private Dictionary<string, float> Measure(int hero)
    {
        const float seconds = 12;
        GoOn(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        ClearRoom();
        Wait(5);
        LeaveNothingToChance();
        var start = Hero.Object.Position;
        Devices.Of(Key.W).IsPressed = true;
        Wait(0.5f);
        Devices.Of(Key.W).IsPressed = false;
        // The distance covered in half a second, so 2 would mean a speed of 4.
        var speed = Vector3.Distance(start, Hero.Object.Position) / 0.5f;

        var way = StandBeforeLane();
        var (target, eyes, reach) = (Dummy(Hero.Object.Position + way * LaneLength), Hero.Module<BaseEnemyModule>(), LaneLength);
        // The target comes nearer by 0.1 at a time until he aims at it, and each place is held for
        // a tenth of a second so that he can notice it.
        for (; eyes.Enemy is null; reach -= 0.1f)
        {
            // Ends the test with a failure instead of drawing the target into him if he does not
            // see it at all.
            Assert.True(reach > 2);
            target.Object.Position = Hero.Object.Position + way * reach;
            Wait(0.1f);
        }

        // Taken only now, so that nothing lost on the way in counts as damage.
        var (shots, whole) = (0, target.Health());
        Hero.Module<PlayerRangedWeaponCombatModule>().OnAttack += () => shots++;
        Wait(seconds);
        var damage = (whole - target.Health()) / seconds;
        // Only now does it come within reach of a tap, when the damage of the shots has been
        // worked out.
        target.Object.Position = Hero.Object.Position + way * 1.8f;
        return new()
        {
            ["taps"] = Tap(target, seconds) / seconds,
            ["reach"] = reach,
            ["pace"] = shots / seconds,
            ["speed"] = speed,
            ["health"] = Hero.Module<AttributesModule>().Hits.MaxValue,
            ["damage"] = damage,
        };
    }
}
