/*
 * Plays short scenes in which the hero stands still or steps away among creatures, and checks the
 * roots at his feet, the captions and names that tell him about them, what blows cost him, and
 * when his ready abilities go off. A scene opens with BeginAlone, makes the hero and one or more
 * creatures fit for the case, and then lets simulated time run through Wait, Host.Step or
 * Host.Until. Stand puts him on a place: a new place is a step, the same place again is waiting.
 * Each expected number thus hangs on the seconds played before it, so a wait can't be changed
 * alone.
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
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>A mark on the floor is a warning, and from Medium on whoever only stands there pays for it.</summary>
public sealed class RootsTests : QuietRoom
{
    /// <summary>Its number takes the place of the one before it, and must not stand beside that one's name.</summary>
    [Fact]
    public void A_light_wound_after_a_heavy_one_has_its_own_name()
    {
        BeginAlone(new Outing(4));
        // Without his behaviour tree he does nothing of his own accord, so only the two blows
        // below decide what the view shows.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Module<ArmorModule>().Hits.Value = 0;
        var picker = Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 6));
        var trap = World.All<TrapCombatModule>()[0];
        var name = World.First<StrikerView>()!;
        Strike(picker.Module<MeleeWeaponCombatModule>(), 0.3f);
        Assert.Equal($"{Localization.Get("creatures/picker")}: blow", name._name.Text);
        // Elsewhere in this class a name is still up 0.2 seconds after the blow and gone after
        // 2.2. At 1.1 seconds the heavy blow's name may still stand there, which is the case
        // wanted here.
        Wait(1.1f);
        Strike(trap, 0.05f);
        Assert.Equal((true, "A trap: steam"), (name._place.Active, name._name.Text));

        // The share is one of full health: 0.3 of a maximum of 100 is a blow of 30. One step
        // follows, so that the view has taken up the blow before its text is read.
        void Strike(IHitter hitter, float share)
        {
            Hero.GetHit(new Hit(hitter, Hero.Object.Position, Vector3.UnitY, share * Health.MaxValue), out _);
            Host.Step();
        }
    }

    /// <summary>
    /// On Medium, counted from the step to the new place: growth is 0 after 1 second, between 0 and
    /// 1 after 3, and 1 after 5. He then steps 3 units back, the roots are tearing after 0.2
    /// seconds, and after 0.5 both numbers are 0 again. On Easy neither growing nor tearing may be
    /// seen at those same moments.
    /// </summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, false)]
    [InlineData(GameDifficulty.Medium, true)]
    public void Roots_grow_at_his_feet_until_he_steps_away(GameDifficulty difficulty, bool grow)
    {
        BeginAlone(new Outing(3, difficulty));
        LetTheHeroEndureAll();
        var (roots, place) = (Hero.Module<RootsLook>()._roots, Hero.Object.Position);
        Tame(Outing.Summon(Picker, place + Vector3.UnitZ * 5));
        // This step starts his standing anew, so the seconds below count from here and not from
        // the beginning of the outing.
        Stand(place + Vector3.UnitZ * 3);
        Wait(1);
        Assert.Equal(0, roots.Growth);
        Wait(2);
        var half = roots.Growth;
        Wait(2);
        // One flag is expected in both places: half grown after 3 seconds and full after 5 on
        // Medium, neither of them on Easy.
        Assert.Equal((grow, grow), (half is > 0 and < 1, roots.Growth == 1));
        Stand(place);
        Wait(0.2f);
        Assert.Equal(grow, roots.Torn > 0);
        Wait(0.3f);
        Assert.Equal((0, 0), (roots.Growth, roots.Torn));
    }

    /// <summary>It was explained long after it had been seen, and lay where he had stood before.</summary>
    [Fact]
    public void What_shows_at_his_feet_is_explained_as_it_is_first_seen_goes_along_with_small_steps_and_ends_with_a_great_one()
    {
        BeginAlone(new Outing(3, GameDifficulty.Medium));
        LetTheHeroEndureAll();
        var (look, words) = (Hero.Module<RootsLook>()._roots, Localization.Get("combat/rooted"));
        Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 5));
        // Waits for the first trace of growth instead of a fixed time, so that the 0.2 seconds
        // after it measure how soon the caption follows.
        Host.Until(() => look.Growth > 0, limit: 4);
        Wait(0.2f);
        Assert.True(Shows(words));
        // One unit is a small step: the caption stays, and within 0.4 seconds the roots must lie
        // no more than 0.1 from his new place.
        Stand(Hero.Object.Position + Vector3.UnitX);
        Wait(0.4f);
        Assert.True(Shows(words));
        Assert.InRange(Vector3.Distance(look.Object.Position, Hero.Object.Position), 0, 0.1f);
        // Three units are a great step: half a second later the growth is back at 0 and the
        // caption is gone.
        Stand(Hero.Object.Position + Vector3.UnitX * 3);
        Wait(0.5f);
        Assert.Equal((0, false), (look.Growth, Shows(words)));
    }

    /// <summary>It was explained in every run, also to those who had won.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void What_shows_at_his_feet_is_explained_in_two_runs_and_never_again_whether_he_steps_out_in_time_or_not(float late)
    {
        var outing = new Outing(3, GameDifficulty.Medium) { Piece = "Ground 0" };
        BeginAlone(outing);
        // Select is lazy, so the three scenes are played one after the other while Assert.Equal
        // walks the sequence. The third answer depends on what the first two left behind; played
        // alone or in another order, the scenes would prove nothing.
        Assert.Equal([true, true, false], new[] { 1, 2, 3 }.Select(IsTold));

        // The number only makes the method fit Select. All calls share the one outing, and the
        // room is emptied and levelled each time before the new creature is summoned.
        bool IsTold(int run)
        {
            GoOn(outing);
            EmptyRoom();
            LevelFloor();
            LetTheHeroEndureAll();
            Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 5));
            Host.Until(() => Hero.Module<RootsLook>()._roots.Growth > 0, limit: 6);
            Wait(0.9f);
            // Read before the wait for late, so that both rows of data look at the same moment,
            // 0.9 seconds after the roots begin. Only the moment of his stepping out differs: at
            // once, or 3 seconds later.
            var isTold = Screen<CaptionController>().Now is { Key: "combat/rooted" };
            Wait(late);
            // The great step ends the roots, and the half second after it lets them vanish, so
            // that the next run doesn't begin with growth left over from this one.
            Stand(Hero.Object.Position + Vector3.UnitX * 3);
            Wait(0.5f);
            return isTold;
        }
    }

    /// <summary>There was a number, and nobody to blame.</summary>
    [Fact]
    public void What_bites_whoever_stays_is_named_also_where_there_is_no_boss()
    {
        BeginAlone(new Outing(3, GameDifficulty.Medium));
        Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 5));
        var isBitten = false;
        // Has to be subscribed before the wait, since the bite is known only from this event.
        Hero.Module<RootsModule>().OnBitten += _ => isBitten = true;
        // Heal stands first, so that he is healed at each check, long before the bite. The other
        // way round, && would skip it until he had been bitten, and he could fall before that.
        Host.Until(() => Heal() && isBitten, limit: 15);
        Wait(0.1f);
        Assert.True(Shows("Roots: you stood still"));
    }

    /// <summary>
    /// He is held, struck, told to move, and then killed; 0.3 seconds after his death the caption
    /// must be gone.
    /// </summary>
    [Fact]
    public void Whoever_lies_there_is_not_told_to_move()
    {
        BeginAlone(new Outing(3, GameDifficulty.Medium));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var weapon = Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 5)).Module<MeleeWeaponCombatModule>();
        Host.Until(() => RootsModule.Hold(Hero), limit: 6);
        weapon.TryHit(weapon, Hero);
        // The caption has to be up before he dies, or its absence afterwards would prove nothing.
        Host.Until(() => Shows(Localization.Get("combat/rooted")), limit: 0.2f);
        Kill(Hero);
        Wait(0.3f);
        Assert.False(Shows(Localization.Get("combat/rooted")));
    }

    /// <summary>
    /// The hint is absent with a clear line to the creature, present at each step while a stone
    /// blocks that line, and gone again 1.8 seconds after the stone.
    /// </summary>
    [Fact]
    public void Whoever_stands_behind_a_stone_says_at_once_that_he_has_no_clear_shot_and_for_as_long_as_it_is_so()
    {
        BeginAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Stand(new Vector3(0, 0, 3));
        Wait(4);
        Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 5));
        Wait(0.5f);
        // Rules out a hint that was there before the stone, which would make the checks after it
        // worthless.
        Assert.False(Shows("No clear shot"));
        // Stands halfway to the creature 5 units away. With a radius of 0.9 about 2.5 it fills the
        // line from 1.6 to 3.4 units, and so touches neither of them.
        var stone = new SceneObject
        {
            Layer = GameLayers.Mirror,
            Position = Hero.Object.Position + new Vector3(0, 1, 2.5f),
            Components = { new SphereCollider { Radius = 0.9f } },
        };
        World.Add(stone);
        Wait(0.5f); // he looks round a few times in a second
        // Steps by hand instead of using Wait, so that the hint is looked for after each step. If
        // it flickered out for a single step within the 4 seconds, the test would fail.
        for (var end = Clock.Time + 4; Clock.Time < end; Host.Step())
            Assert.True(Shows("No clear shot"));

        // the cross on that stone makes room for what warns behind it
        var cross = World.First<OutOfReachMark>()!._cross;
        // The cross must be seen first, so that its vanishing can be put down to the aim marker
        // set one unit behind it.
        Assert.True(cross.ActiveInScene);
        Get<TargetFactory>().CreateAreaTargetAsync(cross.Position + Vector3.UnitZ, Quaternion.Identity, mark => mark.Show(), AimMarkers.Circle);
        Host.Step(2);
        Assert.False(cross.ActiveInScene);
        stone.Destroy();
        Wait(1.8f);
        Assert.False(Shows("No clear shot"));
    }

    /// <summary>It had not been noticed yet, and he blamed the open floor.</summary>
    [Fact]
    public void Nobody_who_comes_into_reach_over_open_floor_is_said_to_be_hidden()
    {
        // First the creature waits one unit beyond his reach, and then it hops in and out over
        // open floor. "Out of reach" may come after a while, "No clear shot" not at all.
        BeginAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Stand(new Vector3(0, 0, 3));
        Wait(4);
        var reach = Hero.Module<BaseEnemyModule>().Reach;
        var picker = Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * (reach + 1)));
        Wait(3);
        Assert.False(Shows("Out of reach")); // he has done nothing yet
        // One move to the side and one back leave him where he was, so the distance to the
        // creature is unchanged and only his having moved is new.
        foreach (var way in (float[])[1.5f, -1.5f])
        {
            Hero.Object.Position += way * Vector3.UnitX;
            Wait(0.1f);
        }

        Wait(0.6f);
        Assert.False(Shows("Out of reach")); // most are on their way
        // Counted from the first of the two moves, the hint must still be missing after 0.8
        // seconds and be there by 1.8.
        Host.Until(() => Shows("Out of reach"), limit: 1);
        // Eight changes of 0.33 seconds each: on even turns the creature stands 0.2 within his
        // reach, on odd ones 1 beyond it. With a reach of 8 that is 7.8 and 9. Nothing stands
        // between them, so being blocked may not be said at any step.
        for (var i = 0; i < 8; i++)
        {
            picker.Object.Position = Hero.Object.Position + Vector3.UnitZ * (i % 2 == 0 ? reach - 0.2f : reach + 1);
            for (var end = Clock.Time + 0.33f; Clock.Time < end; Host.Step())
                Assert.False(Shows("No clear shot"));
        }
    }

    /// <summary>What he aims waits for a step, however long he has stood there.</summary>
    [Fact]
    public void Whoever_stands_with_a_ready_ability_among_creatures_lets_it_go_with_a_step()
    {
        BeginAlone(new Outing(3) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var (place, abilities) = (Hero.Object.Position, Hero.Module<PlayerAbilitiesModule>());
        var picker = Tame(Outing.Summon(Picker, place + Vector3.UnitZ * 1.5f));
        for (var times = 0; times < 3; times++)
        {
            // Makes each ability ready again at the start of each round, since the round before
            // has spent at least one.
            abilities.Slots.ForEach(slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown + PlayerAbilitiesModule.FirstSay);
            Wait(2.4f);
            // The counterpart to the step below: after 2.4 seconds beside a creature no slot may
            // have gone off, although each was ready.
            Assert.All(abilities.Slots, slot => Assert.Equal(0, slot.GetCooldownTime()));
            Devices.Of(Key.D).IsPressed = true;
            Wait(0.2f);
            Devices.Of(Key.D).IsPressed = false;
            // One slot that has gone off is enough, as the step needn't release them all at once.
            Host.Until(() => abilities.Slots.Exists(slot => slot.GetCooldownTime() > 0), limit: 1);
            // His step has changed the distance, so the creature is put back to 1.5 units from
            // where he is now. Otherwise each round would begin under other conditions than the
            // first.
            picker.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.5f;
        }
    }

    /// <summary>Whoever is surrounded has no way to step.</summary>
    [Fact]
    public void What_strikes_all_round_the_hero_goes_off_while_he_stands_as_soon_as_somebody_is_near()
    {
        BeginAlone(new Outing(3, Hero: 3) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var slots = Hero.Module<PlayerAbilitiesModule>().Slots;
        slots.ForEach(slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown + PlayerAbilitiesModule.FirstSay);
        Wait(2.5f);
        // Nobody is near yet, so the abilities must have held back for 2.5 seconds. This shows
        // that it is the creature summoned next which sets them off, and not their being ready.
        Assert.All(slots, slot => Assert.Equal(0, slot.GetCooldownTime()));
        Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 1.5f));
        Wait(2);
        // Here each slot must have gone off within 2 seconds, while he hasn't taken a step.
        Assert.All(slots, slot => Assert.True(slot.GetCooldownTime() > 0));
    }

    /// <summary>In the longest of all languages, too.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void Who_has_struck_him_is_read_at_both_sides_of_the_window(int side)
    {
        BeginAlone(new Outing(4));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Module<ArmorModule>().Hits.Value = 0;
        var picker = Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 6));
        var name = World.First<StrikerView>()!;
        Hero.GetHit(new Hit(picker.Module<MeleeWeaponCombatModule>(), Hero.Object.Position, Vector3.UnitY, 0.3f * Health.MaxValue), out _);
        // The long text replaces the one from the blow before he is moved, so that the two steps
        // below lay out the name with both its full width and its place near the edge.
        name._name.Text = "Zündschnurhüter, Bombe, und davon eine ganze Menge";
        Hero.Object.Position += Vector3.UnitX * side * 6;
        Host.Step(2);
        Assert.True(name._place.Active);
        Assert.InRange(name._place.Corners.LowerLeft.X, 0, Quendal.Engine.Screen.Size.X);
        Assert.InRange(name._place.Corners.UpperRight.X, 0, Quendal.Engine.Screen.Size.X);
        // Screen height grows upwards here: the lower edge of the name has to lie above the point
        // 2 units over his feet.
        Assert.True(name._place.Corners.LowerLeft.Y > Project(Hero.Object.Position + 2 * Vector3.UnitY).Y, "it hides the floor at his feet");
    }

    /// <summary>
    /// Both blows are named, but only the one of 0.3 of full health outlines the striker; 0.04
    /// doesn't. The name is up 0.2 seconds after the blow and gone 2 seconds later.
    /// </summary>
    [Theory]
    [InlineData(0.04f, false)]
    [InlineData(0.3f, true)]
    public void Whoever_strikes_him_is_named_beside_him_and_outlined_if_it_was_hard(float share, bool isOutlined)
    {
        BeginAlone(new Outing(3));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Module<ArmorModule>().Hits.Value = 0;
        var picker = Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 6));
        var weapon = picker.Module<MeleeWeaponCombatModule>();
        // Equal bounds and no critical hits take chance out of the blow, so that it falls on the
        // intended side of what counts as hard.
        weapon.DamageMin = weapon.DamageMax = share * Health.MaxValue;
        weapon.BaseCriticalHitProbability = 0;
        weapon.TryHit(weapon, Hero);
        Wait(0.2f);
        var name = World.First<StrikerView>()!;
        Assert.True(name._place.Active);
        Assert.Equal(isOutlined, picker.Module<CreaturePaint>()._graphicsParent.GetBelow<Model>().First().Alarm.A > 0);
        Assert.Equal($"{Localization.Get("creatures/picker")}: blow", name._name.Text);
        Wait(2);
        Assert.False(name._place.Active);
    }

    /// <summary>
    /// In each room he is told by a blow that costs no more than any other. Later ones cost half as much again, light ones a tenth of all. Whoever steps aside
    /// in time pays for nothing.
    /// </summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0.3f, 0, 0.95f, 1.05f, false)]
    [InlineData(GameDifficulty.Medium, 0.04f, 0, 1.3f, 2.5f, true)]
    [InlineData(GameDifficulty.Medium, 0.3f, 0, 1.3f, 1.55f, true)]
    [InlineData(GameDifficulty.Medium, 0.3f, 1.2f, 0.95f, 1.05f, true)]
    [InlineData(GameDifficulty.Medium, 0.3f, 2.5f, 0.95f, 1.05f, true)]
    [InlineData(GameDifficulty.Hard, 0.9f, 0, 1.3f, 1.7f, true)]
    public void Nobody_pays_for_taking_root_before_he_has_been_told(
        GameDifficulty difficulty, float strength, float step, float least, float most, bool isTold)
    {
        // Four blows are struck in each of three rooms. The first sets the usual cost, the second
        // must still equal it, the third comes after too short a stand to cost more, and the
        // fourth has to lie between least and most. On Medium at 0.3 it may cost 1.3 to 1.55 times
        // the usual, while with a step before each blow it stays within a twentieth of it.
        BeginAlone(new Outing(3, difficulty));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        for (var room = 0; room < 3; room++)
        {
            LevelFloor();
            var place = Hero.Object.Position;
            var weapon = Tame(Outing.Summon(Picker, place + Vector3.UnitZ * 6)).Module<MeleeWeaponCombatModule>();
            weapon.DamageMin = weapon.DamageMax = strength * Health.MaxValue;
            weapon.BaseCriticalHitProbability = 0;
            // The order of the Cost calls is part of the test: each one is a further blow in the
            // same room, and what the fourth costs depends on those before it.
            var usual = Cost(3);
            Assert.InRange(Cost(3) / usual, 0.95f, 1.05f);
            Assert.InRange(Cost(0.7f) / usual, 0, 1.05f); // he has no time to step away
            Assert.InRange(Cost(3) / usual, least, most);
            MoveOn();
            EmptyRoom();

            float Cost(float seconds)
            {
                // The sign turns with each call, so he goes to and fro: 1.2 gives -1.2, then back
                // to 0, and so on, and he stays about 6 units from the creature. A step of 0 puts
                // him on the same place each time. Four calls in a room leave the sign as it was.
                Stand(place += Vector3.UnitX * (step = -step));
                Wait(seconds);
                Host.Until(() => !Hero.Module<AttributesModule>().IsSpared, limit: 1); // no blow adds to a bite
                (Health.Value, Hero.Module<ArmorModule>().Hits.Value) = (Health.MaxValue, 0);
                weapon.TryHit(weapon, Hero);
                Host.Step();
                // Health was filled just before the blow, so what is missing is the share this one
                // blow took.
                return 1 - Health.Progress;
            }
        }

        // Looked at after the last room: on Easy the explanation must not have been noted at all,
        // on the other two it must, even for a hero who kept stepping aside.
        Assert.Equal(isTold, GuaranteedRandom.WasNoted("combat/rooted"));
    }

    /// <summary>No fight is won by standing it out twice. On Hard he takes root sooner wherever he goes.</summary>
    [Theory]
    [InlineData(GameDifficulty.Medium, false, 1)]
    [InlineData(GameDifficulty.Medium, true, 4)]
    [InlineData(GameDifficulty.Hard, false, 1)]
    [InlineData(GameDifficulty.Hard, true, 3)]
    public void Whoever_falls_with_roots_has_a_second_to_step_out_of_them_once_he_is_up(GameDifficulty difficulty, bool steps, float seconds)
    {
        // He stands for 5 seconds, falls, and rises with his second life. If he stays, the roots
        // hold him again after 1 second. If he steps 3 units away, it takes 4 seconds on Medium
        // and 3 on Hard.
        BeginAlone(new Outing(3, difficulty));
        LetTheHeroEndureAll();
        Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 6));
        Wait(5);
        // The bonus has to be there before his health is set to 0, for it is what lets him rise
        // again.
        Bonuses.AddMod("Second life", BonusType.SecondLife, 1);
        Health.Value = 0;
        Host.Until(() => Hero.IsAlive, limit: 5);
        if (steps)
            Stand(Hero.Object.Position + Vector3.UnitX * 3);
        // One step passes before the clock is read, so that his new place has been noticed when
        // the measuring begins.
        Host.Step();
        var start = Clock.Time;
        Host.Until(() => RootsModule.Hold(Hero), limit: 6);
        Assert.InRange(Clock.Time - start, seconds - 0.1f, seconds + 0.2f);
    }

    [Fact]
    public void What_closes_in_on_his_feet_goes_with_the_last_creature()
    {
        BeginAlone(new Outing(5, GameDifficulty.Medium));
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 4));
        var roots = Hero.Module<RootsModule>();
        Host.Until(() => roots.Share > RootsModule.Begins, limit: 8);
        // The event is raised by hand while the creature still stands there. The roots must
        // therefore go because of the event, and not because nobody is near.
        Get<MapEventsModule>().InvokeRoomCleared();
        Host.Step();
        // The last number is a tolerance: a share of up to 0.1 still passes.
        Assert.Equal(0, roots.Share, 0.1f);
    }

    /// <summary>Where the shots leave him room he has to stand.</summary>
    [Fact]
    public void While_a_mirror_fills_the_air_nothing_closes_in_on_his_feet_and_afterwards_it_does()
    {
        // The roots must begin, fall to 0 while the mirror casts and its shots fly, and hold him
        // once that is over. His own abilities and the traps are off, so that neither disturbs
        // this order.
        BeginAlone(new Outing(6, GameDifficulty.Medium) { Piece = "Ground 7" });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        var (roots, mirror) = (Hero.Module<RootsModule>(), Outing.Summon(Mirror, Hero.Object.Position + Vector3.UnitZ * 4.5f));
        var life = mirror.Module<AttributesModule>().Hits;
        life.Value = life.MaxValue = 1e6f;
        var abilities = mirror.Module<CreatureAbilitiesModule>();
        // The roots must have begun before the cast; otherwise the zeros below could mean that
        // they had never started.
        Host.Until(() => roots.Share > RootsModule.Begins, limit: 10);
        Host.Until(() => abilities.IsCasting, limit: 20);
        for (var end = Clock.Time + 5; Clock.Time < end && !Flies(); Host.Step())
            Assert.Equal(0, roots.Share);
        // The loop above also ends when its 5 seconds are over; this makes sure that it ended
        // because of a shot.
        Assert.True(Flies());
        for (; Flies(); Host.Step())
            Assert.Equal(0, roots.Share);
        // Without this a new volley could keep the roots away, and the wait for their hold would
        // run out.
        abilities.Enabled = false;
        Host.Until(() => RootsModule.Hold(Hero), limit: 8);

        // Counts only shots of the volley that are still under way; other projectiles don't keep
        // the loops going.
        static bool Flies() => ProjectileFactory.Instance.Flying.Exists(static shot => shot is { IsDestroyed: false, Hitter: MultishotAbility });
    }

    /// <summary>Blow upon blow: as long as he moves only a little of his health goes each second, however many strike.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0.8f, 1.2f)]
    [InlineData(GameDifficulty.Medium, 1.4f, 6)]
    [InlineData(GameDifficulty.Hard, 1.5f, 6)]
    public void A_hail_of_blows_costs_him_far_more_once_he_has_taken_root(GameDifficulty difficulty, float least, float most)
    {
        // Twelve blows, one each 0.6 seconds, are added up once for a moving and once for a
        // standing hero, and the two sums are compared. On Easy they must be about equal, on
        // Medium and Hard standing costs at least 1.4 and 1.5 times as much.
        BeginAlone(new Outing(5, difficulty));
        LevelFloor();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var (place, weapon) = (Hero.Object.Position, Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 6)).Module<MeleeWeaponCombatModule>());
        weapon.DamageMin = weapon.DamageMax = 0.3f * Health.MaxValue;
        weapon.BaseCriticalHitProbability = 0;
        var whileHeMoves = Cost(3);
        // This sum is thrown away: its 7 seconds of standing let him take root, so that the next
        // one measures only a rooted hero.
        Cost(0);
        Assert.InRange(Cost(0) / whileHeMoves, least, most);

        float Cost(float step)
        {
            var lost = 0f;
            for (var i = 0; i < 12; i++)
            {
                // The remainder is taken first and then multiplied: with 3 he changes between 0
                // and 3 units, with 0 he stays on his place.
                Stand(place + i % 2 * step * Vector3.UnitZ);
                Wait(0.6f);
                (Health.Value, Hero.Module<ArmorModule>().Hits.Value) = (Health.MaxValue, 0);
                weapon.TryHit(weapon, Hero);
                lost += 1 - Health.Progress;
            }

            return lost;
        }
    }

    /// <summary>They wait for each other's blows, and rest after their own, only as long as he moves.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0.6f, 1.15f)]
    [InlineData(GameDifficulty.Medium, 1.15f, 4)]
    public void Who_never_leaves_his_spot_is_no_longer_spared(GameDifficulty difficulty, float least, float most)
    {
        // Counts how often five creatures strike in 48 seconds, first at a hero who moves every 3
        // seconds and then at one who stays. On Medium the second number must be at least 1.15
        // times the first.
        BeginAlone(new Outing(2, difficulty) { Piece = "Ground 0" });
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false; // a gust would keep them off
        var (place, blows) = (new Vector3(0, 0, 5), 0);
        Stand(place);
        for (var i = 0; i < 5; i++)
        {
            // These are not tamed, unlike in the other tests, because their own choice of when to
            // strike is what is counted. They stand in a row from 2 units left of him to 2 right.
            var one = Outing.Summon(Thornling, place + new Vector3(i - 2, 0, 4));
            var health = one.Module<AttributesModule>().Hits;
            health.Value = health.MaxValue = 1e6f;
            one.Module<MeleeWeaponCombatModule>().OnAttack += () => blows++;
        }

        var whileHeMoves = Count(2.5f);
        // The cast keeps the fraction: 30 blows against 24 are 1.25, where whole numbers would
        // give 1.
        Assert.InRange(Count(0) / (float)whileHeMoves, least, most);

        int Count(float step)
        {
            blows = 0;
            for (var i = 0; i < 16; i++)
            {
                Stand(place + i % 2 * step * Vector3.UnitZ);
                Wait(3);
            }

            return blows;
        }
    }
}
