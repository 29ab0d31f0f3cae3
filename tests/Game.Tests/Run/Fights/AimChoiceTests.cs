/*
 * Tests whom the hero aims at, both with the shots he fires by himself and with a charged one,
 * which lasts as long as Space is held. A test sets up a fight or an empty piece of ground, places
 * a few enemies by hand, drives the keys or the mouse, and reads the target from ChargeAimModule
 * or NearestEnemyModule. The local Stay functions step the game themselves and put the hero back
 * before each step, so that distances and angles hold even while a walking key is down. A key
 * stays pressed until the test sets it to false, so the order of presses and waits is part of each
 * case.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Dungeon;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Whom the hero chooses among several, by himself or by the player's steps.</summary>
public sealed class AimChoiceTests : HeroOuting
{
    /// <summary>He only looked on as they fought each other, or as a captain saw stars at the end of his reach.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(0.05f, false)]
    public void He_shoots_whoever_is_in_reach_also_if_they_have_a_quarrel_or_stand_still(float inside, bool quarrels)
    {
        BeginFight(3, FightShape.Feud);
        Hero.Harden();
        // The busy one is picked before the others are killed, because he has to be the only
        // possible target: a wrong result then comes from his state or his distance and not from a
        // rival.
        var (eyes, one) = (Hero.Module<NearestEnemyModule>(), Living.Find(static one => one.Module<RestModule>().IsBusy)!);
        Living.FindAll(other => other != one).ForEach(Kill);
        if (!quarrels)
            one.Module<RestModule>().Wake(calls: false);
        one.Module<DazeModule>().Stand(9);
        Host.Until(() =>
        {
            // The place is computed anew before each check, since he may move. With 2 the hero
            // stands well within his reach, with 0.05 only five centimetres inside its edge, where
            // the smallest error in measuring would lose the target.
            Hero.Object.Position = one.Object.Position - Vector3.UnitZ * (eyes.Reach - inside);
            return eyes.Enemy == one;
        }, limit: 1);
    }

    /// <summary>He stands at his elbow, or before the last of his guard. Once that has fallen he is the one.</summary>
    [Theory]
    [InlineData(1.5f, -90, false)]
    [InlineData(3, 0, false)]
    [InlineData(3, 45, true)]
    public void A_shot_goes_to_a_captains_last_guard_unless_the_player_chooses_him_and_is_told_that_it_is_of_no_use(float distance, float aside, bool points)
    {
        var waves = BeginFight(3, FightShape.Captain);
        LeaveNothingToChance();
        Hero.Harden();
        Host.Until(() => Living.Exists(static one => one.LeadsTheRoom), limit: 3);
        Wait(1);
        // This ends only because Kill also takes the fallen one out of waves.Guard; the first
        // entry is therefore a new one on each pass, and one guard is left.
        while (waves.Guard.Count > 1)
            Kill(waves.Guard[0]);
        var (captain, guard, way) = (Living.Single(static one => one.LeadsTheRoom), waves.Guard[0], StandBeforeLane());
        var here = Hero.Object.Position;
        // The right-hand assignment runs first, so the maximum is raised before the value. With so
        // much health the guard outlasts the hero's shots and falls only when the test kills him.
        guard.Module<AttributesModule>().Hits.Value = guard.Module<AttributesModule>().Hits.MaxValue = 1e5f;
        var (aim, eyes) = (Hero.Module<ChargeAimModule>(), Hero.Module<NearestEnemyModule>());
        Stay(1);
        // This is read before Space is pressed, so that it holds the choice for plain shots. The
        // assertion below then compares it with the choice for the charged one.
        var shotAt = eyes.Enemy;
        Devices.Of(Key.Space).IsPressed = true;
        Stay(1);
        Assert.Equal((guard, guard), (aim.Target, shotAt));

        var isTold = false;
        // The handler is added only after the first assertion, so that isTold can come only from
        // the player's own choice and not from anything that happened before it.
        captain.Module<CrownModule>().OnCovered += () => isTold = true;
        // The mouse points at the captain himself, while a tap gives only a direction, from the
        // guard, who is the present target, to the captain. In the case of 1.5 and -90 that is 5.5
        // lengths of way back and 1.5 aside, so the tap leads mainly back towards the hero.
        if (points)
            Devices.MousePosition = Project(captain.Object.Position);
        else
            Tap((captain.Object.Position - guard.Object.Position) with { Y = 0 });
        Stay(0.3f);
        Assert.Equal((captain, true), (aim.Target, isTold));
        // The choice has to outlast the guard: Space is still down, and the same charge must
        // remain on the captain.
        Kill(guard);
        Stay(1.5f);
        Assert.Equal(captain, aim.Target);

        void Tap(Vector3 side)
        {
            // Only the longer of the two parts counts, as one key is tapped: D and A stand for
            // plus and minus X, W and S for plus and minus Z. A side of (2, 0, -5) gives S, and
            // equal parts go to Z.
            var key = MathF.Abs(side.X) > MathF.Abs(side.Z) ? side.X > 0 ? Key.D : Key.A : side.Z > 0 ? Key.W : Key.S;
            Devices.Of(key).IsPressed = true;
            Stay(0.1f);
            Devices.Of(key).IsPressed = false;
        }

        void Stay(float seconds)
        {
            // Everybody is put in place before each step and not once, since captain and guard
            // walk by themselves and the tapped key moves the hero.
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
            {
                Hero.At(here.X, here.Z);
                captain.Object.Position = here + Vector3.Transform(way * distance, Turn.ByYaw(aside));
                // Stay is used again after the guard has been killed, and a fallen one must not be
                // moved about.
                if (guard.IsAlive)
                    guard.Object.Position = here + way * 5.5f;
            }
        }
    }

    /// <summary>"Strike the caller", he read, and three great shots in a row went to the small ones beside him.</summary>
    [Fact]
    public void A_charged_shot_goes_to_the_one_who_keeps_away_and_calls_others()
    {
        BeginFight(3, FightShape.Chase);
        LeaveNothingToChance();
        Hero.Harden();
        // Which of them leads the room is not enough here: the test needs the moment at which his
        // controller holds a RunawayModule that calls.
        Host.Until(static () => Living.Exists(static one => one.Controller.GetModule<RunawayModule>() is { Calls: true }), limit: 6);
        var (caller, way) = (Living.Single(static one => one.LeadsTheRoom), StandBeforeLane());
        var (here, small) = (Hero.Object.Position, Living.Find(static one => !one.LeadsTheRoom)!);
        // The rest are tamed and sent far away, which leaves a plain choice between the caller and
        // one small one.
        Living.FindAll(one => one != caller && one != small).ForEach(static one => Tame(one).At(0, -50));
        Devices.Of(Key.Space).IsPressed = true;
        for (var end = Clock.Time + 1; Clock.Time < end; Host.Step())
        {
            Hero.At(here.X, here.Z);
            // The caller stands at 11 and the small one at 3, so a choice by distance alone would
            // take the wrong one. The 60 degrees keep the small one out of the line to the caller.
            caller.Object.Position = here + way * 11;
            small.Object.Position = here + Vector3.Transform(way * 3, Turn.ByYaw(60));
        }

        Assert.Equal(caller, Hero.Module<ChargeAimModule>().Target);
    }

    /// <summary>He shot at somebody behind them, and the surprise was gone.</summary>
    [Fact]
    public void What_the_hero_shoots_by_himself_wakes_no_sleeper_on_its_way_nor_does_half_a_charge_but_a_whole_one()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        // Both stand on one line, the sleeper at 2.5 and the other at 4.5, so a shot at the
        // farther one has to pass the sleeper.
        var (sleeper, other) = (Fixed(Hero.Object.Position + way * 2.5f), Fixed(Hero.Object.Position + way * 4.5f));
        sleeper.Module<RestModule>().Rest();
        var whole = (sleeper.Health(), other.Health());
        // No key is down yet, so it is the hero's own shot that hurts the other one. Only once it
        // has landed does the sleeper's unchanged health prove anything.
        Host.Until(() => other.Health() < whole.Item2, limit: 3);
        Assert.Equal(whole.Item1, sleeper.Health());
        // From here on the sleeper is alone, and nobody else can draw the charged shots to
        // himself.
        Kill(other);
        Devices.Of(Key.Space).IsPressed = true;
        // Released as soon as the progress is above 0.7 and thus short of the 1 that the last part
        // waits for. The pause after it leaves a shot time to arrive before the health is
        // compared.
        Host.Until(static () => Hero.Module<ChargeAttackModule>().Progress.Value > 0.7f, limit: 3);
        Devices.Of(Key.Space).IsPressed = false;
        Wait(1.5f);
        Assert.Equal(whole.Item1, sleeper.Health());
        Devices.Of(Key.Space).IsPressed = true;
        // The same presses as before, but up to a full charge: this is the counterpart which shows
        // that the sleeper can be hit from here at all.
        Host.Until(static () => Hero.Module<ChargeAttackModule>().Progress.Value >= 1, limit: 3);
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => sleeper.Health() < whole.Item1, limit: 2);
    }

    /// <summary>An elite stands to his left and a small one to his right, where he steps: out of some blow, and not for the sake of the shot.</summary>
    /// <param name="stood">Seconds from the end of that step until he lets the shot go.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(0.6f)]
    public void A_charged_shot_goes_to_the_one_he_began_with_wherever_he_steps_meanwhile(float stood)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        var (place, aim, shots) = (Hero.Object.Position, Hero.Module<ChargeAimModule>(), new List<Vector3>());
        // The direction is noted at the moment of the shot, when it shows the aim; the shot itself
        // may be gone by the time of the assertion.
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnShot += shot => shots.Add(shot.Object.Forward);
        var elite = At(-3, CreatureQuality.Elite);
        At(3, CreatureQuality.Common);
        Devices.Of(Key.Space).IsPressed = true;
        Stay(1.5f);
        Assert.Equal(elite, aim.Target);
        // The key is held for 0.4 seconds, whereas the taps that turn the aim in other tests last
        // 0.1. Stay holds the hero on his place meanwhile, so only the input differs and not the
        // distances.
        Devices.Of(Key.D).IsPressed = true;
        Stay(0.4f);
        Assert.Equal(elite, aim.Target);
        Devices.Of(Key.D).IsPressed = false;
        Stay(stood);
        Devices.Of(Key.Space).IsPressed = false;
        Stay(0.5f);
        // Single also demands that one shot was fired and no more. The elite stands towards minus
        // X, and for a direction of length 1 the limit of -0.9 allows about 26 degrees to either
        // side; -1.01 leaves room for rounding.
        Assert.InRange(Assert.Single(shots).X, -1.01f, -0.9f);

        void Stay(float seconds)
        {
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
                Hero.At(place.X, place.Z);
        }

        EnemyCharacter At(float aside, CreatureQuality quality) => Fixed(place + Vector3.UnitX * aside, quality);
    }

    /// <summary>He has begun to charge at small ones. Another one flutters before the elite, but the third hero's shot strikes all around that.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void A_charge_stays_with_its_target_though_an_elite_sees_stars_and_the_next_one_begins_with_him(int hero)
    {
        EnterAlone(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        var (place, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        // The two stand close together, and either may be the first target. The test keeps
        // whichever was chosen and asks only that it does not change.
        Character[] small = [Fixed(place + new Vector3(3, 0, 0)), Fixed(place + new Vector3(3.5f, 0, 0.7f))];
        Devices.Of(Key.Space).IsPressed = true;
        Stay();
        var first = aim.Target;
        Assert.Contains(first, small);
        // This one stands at 1.4, between the hero and the elite at 3, so the elite is chosen in
        // the end although somebody is in front of him.
        if (hero == 3)
            Fixed(place - Vector3.UnitX * 1.4f);
        var elite = Fixed(place - Vector3.UnitX * 3, CreatureQuality.Elite);
        elite.Module<DazeModule>().Stumble(10);
        Stay();
        Assert.Equal(first, aim.Target);
        // Letting go ends the charge and with it the hold on the first target; the next press
        // chooses afresh among the same enemies.
        Devices.Of(Key.Space).IsPressed = false;
        Stay();
        Devices.Of(Key.Space).IsPressed = true;
        Stay();
        Assert.Equal(elite, aim.Target);

        void Stay()
        {
            for (var end = Clock.Time + 0.5f; Clock.Time < end; Host.Step())
                Hero.At(place.X, place.Z);
        }
    }

    /// <summary>The shot flew at a far sleeper, or over the water, while somebody stood before him and struck.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_charge_leaves_one_who_sleeps_or_cannot_come_for_whoever_attacks_from_nearer_but_a_tap_leads_it_back(bool sleeps)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        var (place, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        var idle = Tame(Outing.Summon(Rootboar, place + Vector3.UnitX * 3.6f));
        // The two cases give two reasons why he is no danger: he sleeps, or an obstacle lies
        // halfway, at 1.8 of 3.6. It is open above, and the hero aims at him across it all the
        // same.
        if (sleeps)
            idle.Module<RestModule>().Rest();
        else
            World.Add(new SceneObject
            {
                Position = place + new Vector3(1.8f, -3, 0),
                Components = { new Obstacle { Size = new Vector2(0.8f, 8), IsOpenAbove = true } },
            });
        Devices.Of(Key.Space).IsPressed = true;
        Stay(0.4f);
        // As long as he is alone he is a good enough target. Without this check the change to the
        // attacker would prove nothing.
        Assert.Equal(idle, aim.Target);
        var attacker = Fixed(place + Vector3.UnitZ * 2.5f);
        Stay(0.3f);
        Assert.Equal(attacker, aim.Target);
        // The attacker stands towards plus Z and the idle one towards plus X, so D names the idle
        // one clearly. The choice must then hold for half a second although the attacker is still
        // nearer.
        Devices.Of(Key.D).IsPressed = true;
        Stay(0.1f);
        Devices.Of(Key.D).IsPressed = false;
        Stay(0.5f);
        Assert.Equal(idle, aim.Target);

        void Stay(float seconds)
        {
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
                Hero.At(place.X, place.Z);
        }
    }

    /// <summary>He runs towards somebody, and another one comes across.</summary>
    [Fact]
    public void Whoever_runs_across_his_way_does_not_draw_the_line_off()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        var (place, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        // Angles are counted from plus X, the way in which D leads. The one who is meant stands 35
        // degrees to one side of it, the runner starts at 100 on the other, and both are 7 away,
        // so distance cannot decide.
        var (meant, runner) = (At(-35), At(100));
        (Devices.Of(Key.D).IsPressed, Devices.Of(Key.Space).IsPressed) = (true, true);
        for (var passed = 0f; passed < 2; passed += Clock.Delta)
        {
            Hero.At(place.X, place.Z);
            // He turns by 60 degrees a second: after about 1.1 seconds he is at 35, as near to the
            // hero's way as the other, after 1.7 he is right on it, and he ends at -20.
            runner.Object.Position = PlaceAt(100 - 60 * passed);
            Host.Step();
            // The first half second is left for the aim to settle; after that each single step is
            // checked, as a short jump to the runner would be a failure too.
            if (passed > 0.5f)
                Assert.Equal(meant, aim.Target);
        }

        Character At(float aside) => Fixed(PlaceAt(aside));

        Vector3 PlaceAt(float aside) => place + Vector3.Transform(Vector3.UnitX * 7, Turn.ByYaw(aside));
    }

    /// <summary>The shot took whom it liked, and nobody could choose the healer behind the others.</summary>
    [Fact]
    public void A_tapped_way_turns_the_charge_to_whoever_stands_there_or_to_the_next_one_on_that_side()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        var (place, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        // Seen from the hero the elite is to the left, middle almost straight ahead and last ahead
        // to the right. Nobody stands exactly to the right, so D has to find the next one on that
        // side.
        var (elite, middle, last) = (Fixed(place - Vector3.UnitX * 3, CreatureQuality.Elite), At(1, 4), At(3, 3.5f));
        Devices.Of(Key.Space).IsPressed = true;
        Stay(0.8f);
        Assert.Equal(elite, aim.Target);
        // The order matters, since each tap starts from the target of the one before. The second D
        // finds nobody further right and must leave the aim on last, and A then leads past middle
        // to the elite.
        foreach (var (key, target) in ((Key, Character)[])[(Key.W, middle), (Key.D, last), (Key.D, last), (Key.A, elite), (Key.W, middle)])
        {
            Devices.Of(key).IsPressed = true;
            Stay(0.1f);
            Devices.Of(key).IsPressed = false;
            Stay(0.6f);
            Assert.Equal(target, aim.Target);
        }

        Kill(middle);
        Stay(0.3f);
        // Asked is only that the charge has a target again, not which of the two who are left.
        Assert.NotNull(aim.Target);

        Character At(float aside, float ahead) => Fixed(place + new Vector3(aside, 0, ahead));

        void Stay(float seconds)
        {
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
                Hero.At(place.X, place.Z);
        }
    }

    /// <summary>A heap of them lies to his left, and one to his right.</summary>
    [Theory]
    [InlineData(4, 0, true)]
    [InlineData(2, -1, true)]
    [InlineData(2, 1, false)]
    public void A_shot_at_sleepers_goes_to_those_whom_he_faces_or_else_to_the_heap(int heap, int faced, bool isForHeap)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        // With his behaviour tree off he does nothing by himself that could turn him away from
        // where the test makes him look.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var here = Hero.Object.Position;
        var lone = Fixed(here + Vector3.UnitX * 3.6f);
        // They lie in rows of two: 0 and 1 at -3.8 and -4.6, then 2 and 3 at the same places 0.9
        // further ahead. The division is one of whole numbers. The nearest is still a little
        // farther off than the lone one at 3.6.
        for (var i = 0; i < heap; i++)
            Fixed(here + new Vector3(-3.8f - i % 2 * 0.8f, 0, i / 2 * 0.9f)).Module<RestModule>().Rest();
        lone.Module<RestModule>().Rest();
        // A faced of 0 looks straight ahead, with both groups to the sides, and then the heap
        // decides; -1 looks at the heap and 1 at the lone one.
        Hero.Module<MovementModule>().LookTo(here + new Vector3(faced, 0, faced == 0 ? 1 : 0), instant: true);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.5f);
        Assert.Equal(isForHeap, Hero.Module<ChargeAimModule>().Target != lone);
    }

    /// <summary>It stood there for long, also for whoever had played for hours.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(12, false)]
    public void Whoever_has_a_choice_is_told_while_he_charges_until_his_first_shot_and_never_after_many(int shots, bool isTold)
    {
        const string lesson = "combat/tap_to_aim";
        Begin(new Outing(2));
        Hero.Harden();
        // They must not fall during up to thirteen charges, or there would be no choice left and
        // no reason to tell him of it.
        Living.ForEach(static one => Tame(one).Module<AttributesModule>().Hits.Value = one.Module<AttributesModule>().Hits.MaxValue = 1e5f);
        Wait(6);
        // The bound is included: shots counts those fired before the charge that is examined, so 0
        // looks at the first charge and 12 at the thirteenth.
        for (var shot = 0; shot <= shots; shot++)
        {
            Devices.Of(Key.Space).IsPressed = true;
            Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 1, limit: 4);
            if (shot == shots)
                Assert.Equal(isTold, Screen<CaptionController>().Now?.Key == lesson);
            Devices.Of(Key.Space).IsPressed = false;
            Wait(0.5f);
            // This holds after each shot and in both cases: once he has let go, the lesson must be
            // gone within half a second.
            Assert.NotEqual(lesson, Screen<CaptionController>().Now?.Key);
        }
    }

    /// <summary>Cards would carry the shot on, and nobody else stands there.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void The_signs_of_a_charge_end_at_the_last_one_whom_it_strikes_and_a_bell_bursts_there(int hero)
    {
        EnterAlone(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        // Both bonuses would send the shot on to somebody else, but with one enemy there is
        // nobody, and so the signs must not point beyond him.
        Hero.Grant(BonusType.ProjectileTargets, 1);
        Hero.Grant(BonusType.Ricochet, 1);
        var (signs, end) = (Hero.Module<ChargeLine>(), default(Vector3));
        var target = Fixed(Hero.Object.Position + way * 4);
        target.Module<AttributesModule>().Hits.Value = target.Module<AttributesModule>().Hits.MaxValue = 1e5f;
        // The end keeps its default until a shot is gone, which is what the wait below looks for.
        // The height is dropped, as the ring is compared on the floor.
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnShot += shot => shot.OnDestroyed += place => end = place with { Y = 0 };
        Devices.Of(Key.Space).IsPressed = true;
        Wait(2.5f);
        // The second point of the line is its far end. The signs are read while Space is still
        // down, since they belong to the charge.
        Assert.InRange(Vector3.Distance(signs._line.Points[1], target.Object.Position), 0, 0.5f);
        var (isSeen, ring) = (signs._around.Object.ActiveInScene, signs._around.Object.Position with { Y = 0 });
        Assert.True(isSeen);
        Assert.InRange(Vector3.Distance(target.Object.Position, ring), 0, 0.9f);
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => end != default, limit: 3);
        if (hero == 3)
            Assert.InRange(Vector3.Distance(end, ring), 0, 0.9f);
    }
}
