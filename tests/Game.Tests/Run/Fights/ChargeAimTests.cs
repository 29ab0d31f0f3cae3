/*
 * Plays short scenes to check whom or what a charged shot is aimed at. A test enters a level, puts
 * creatures at measured places round the hero, works simulated keys, mouse or pad, and lets game
 * time run in steps. The outcome is read from ChargeAimModule's Target or Goal, from the drawn
 * ChargeLine, from the targeting mark, or from where the shot flies and whose health drops. The
 * level has to be entered before Hero or World is used, and input that is held stays held until
 * the scene releases it.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>For whom a charged shot is meant, by mouse, keys and pad.</summary>
public sealed class ChargeAimTests : HeroOuting
{
    /// <summary>Also not if he looks over that stone, and only his shot does not pass.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(1f)]
    [InlineData(0.15f)]
    public void A_charged_shot_goes_along_the_fullest_line_but_not_at_those_behind_a_stone(float? middle)
    {
        EnterAlone(new Outing(2));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Module<SparksModule>().Lit.Value = SparksModule.Most;
        // The charge begins while only one creature exists, so the three who come later have to
        // win the shot over in the middle of it.
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1);
        var alone = Dummy(Hero.Object.Position);
        Hero.Object.Position += way * 2;
        // The hero has moved two metres on, so the first creature is now 2 metres behind him and
        // the file stands at 4, 5.5 and 7 metres ahead.
        var file = Enumerable.Range(0, 3).Select(i => Dummy(Hero.Object.Position + way * (4 + 1.5f * i))).ToList();
        // The stone's middle is 2.5 metres ahead with a radius of 0.9, so it fills the way from
        // 1.6 to 3.4 metres, short of the file. With its middle at a height of 1 it reaches up to
        // 1.9, at 0.15 only to 1.05.
        if (middle is { } height)
            World.Add(new SceneObject
            {
                Layer = GameLayers.Mirror,
                Position = Hero.Object.Position + way * 2.5f + Vector3.UnitY * height,
                Components = { new SphereCollider { Radius = 0.9f } },
            });
        Wait(1);
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => file.Append(alone).Any(IsHurt), limit: 2);
        // Without a stone the file is struck and the lone one spared; with either stone it is the
        // lone one who is hurt.
        Assert.Equal(middle is not null, IsHurt(alone));

        // The threshold is the health a dummy is taken to start with, so the smallest loss counts.
        static bool IsHurt(Character creature) => creature.Health() < 1e5f;
    }

    /// <summary>It needs a third of the shot, the other one all of it.</summary>
    [Theory]
    [InlineData(0.2f, CreatureQuality.Common)]
    [InlineData(0.2f, CreatureQuality.Elite)]
    [InlineData(1.5f, CreatureQuality.Common)]
    public void A_charge_stays_with_its_target_though_another_creature_comes_to_bite_him(float comesAfter, CreatureQuality quality)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        var (aim, bow) = (Hero.Module<ChargeAimModule>(), Hero.Module<PlayerChargeRangedWeaponCombatModule>());
        var big = Dummy(Hero.Object.Position + way * 8);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(comesAfter);
        // This has to hold before the second creature comes, or the loop below would not show that
        // the target was kept.
        Assert.Equal(big, aim.Target);
        var small = Tame(Outing.Summon(Rootboar, Hero.Object.Position + Vector3.Transform(way * 1.3f, Turn.ByYaw(90)), quality));
        // A third of the foreseen damage makes the newcomer an easy kill, which must still not
        // draw the shot to him.
        small.Module<AttributesModule>().Hits.Value = bow.Foresee(0) / 3;
        // Checked after every step, so that even a switch for a single moment fails the test.
        for (var end = Clock.Time + 0.8f; Clock.Time < end; Host.Step())
            Assert.Equal(big, aim.Target);
    }

    /// <summary>Another one touches him, or is about to strike him. A hand that walks and has long left the mouse no longer points with it.</summary>
    [Theory]
    [InlineData(2, 1.4f, true)]
    [InlineData(2, 3, true)]
    [InlineData(7, 1.4f, false)]
    public void Whoever_the_mouse_lies_on_is_meant_though_somebody_else_presses_him(float rested, float distance, bool isMeant)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Object.Position += way * 3;
        var far = Dummy(Hero.Object.Position + way * 6);
        Devices.MousePosition = Project(far.Object.Position);
        // How long the mouse has lain still before the key is touched decides the rows: after 2
        // seconds it still counts as pointing, after 7 it does not.
        Wait(rested);
        // A tap of 0.05 seconds shows that a hand is on the walking keys, without moving the hero
        // far from the distances set up here.
        Devices.Of(Key.W).IsPressed = true;
        Wait(0.05f);
        Devices.Of(Key.W).IsPressed = false;
        var near = Tame(Outing.Summon(Stumpwarden, Hero.Object.Position - way * distance));
        // The assignment on the right runs first, so the maximum is raised before the current
        // value is set to it.
        near.Module<AttributesModule>().Hits.Value = near.Module<AttributesModule>().Hits.MaxValue = 1e5f;
        // At 1.4 metres the creature presses the hero by standing there; at 3 metres it does so
        // only by an attack, which is therefore started by hand.
        if (distance > 2)
            near.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.5f);
        Assert.Equal(isMeant ? far : near, Hero.Module<ChargeAimModule>().Target);
        // The pointer moves one metre up the same body. That movement makes the mouse count again,
        // so the far one is the target in every row from here on.
        Devices.MousePosition = Project(far.Object.Position + Vector3.UnitY);
        Wait(0.5f);
        Assert.Equal(far, Hero.Module<ChargeAimModule>().Target);
    }

    /// <summary>Also when he walks away from them, towards a lone one.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(Key.D)]
    public void A_shot_charged_by_key_is_meant_for_two_close_by_before_three_in_the_distance(Key? held)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        Hero.Object.Position += StandBeforeLane() * 3;
        var place = Hero.Object.Position;
        Character[] near = [At(2.5f, 20), At(3.5f, 20)];
        // These are made only to stand there as worse choices: three in a file at 7 to 9 metres,
        // and a single one on the opposite side. The discard keeps the calls in one statement.
        _ = (At(7, -20), At(8, -20), At(9, -20), At(3.5f, 180));
        Hero.Module<SparksModule>().Lit.Value = SparksModule.Most;
        if (held is { } key)
            Devices.Of(key).IsPressed = true;
        Devices.Of(Key.Space).IsPressed = true;
        // The hero is put back at each step, so a held key gives a direction but the distances
        // stay as they were set.
        for (var end = Clock.Time + 1.6f; Clock.Time < end; Host.Step())
            Hero.At(place.X, place.Z);
        Assert.Contains(Hero.Module<ChargeAimModule>().Target, near);

        Character At(float distance, float aside)
        {
            var creature = Dummy(place + Vector3.Transform(Vector3.UnitX * distance, Turn.ByYaw(aside)));
            // With the agent off the creature keeps the spot computed above, on which the
            // comparison of distances and angles rests.
            creature.Object.Get<GroundAgent>()!.Enabled = false;
            return creature;
        }
    }

    /// <summary>
    /// Once begun, a charge aimed at a creature behind the hero survives three better placed ones
    /// ahead and a walk of half a second towards them. A tap of 0.1 seconds the same way, or the
    /// mouse laid on one of them, moves it over.
    /// </summary>
    [Theory]
    [InlineData(3, 0.5f, false, false)]
    [InlineData(7, 0.5f, false, false)]
    [InlineData(3, 0.1f, false, true)]
    [InlineData(3, 0, true, true)]
    public void A_charge_stays_with_its_target_until_he_points_another_way_or_taps_it(float away, float walked, bool points, bool changes)
    {
        EnterAlone(new Outing(2));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        // One metre more than the distance to the creature behind, so that he stands one metre in
        // front of the spot where the hero began.
        Hero.Object.Position += way * (away + 1);
        var aim = Hero.Module<ChargeAimModule>();
        var behind = Dummy(Hero.Object.Position - way * away);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1);
        // The file appears only after a second of charging, when the target has been chosen, at
        // for example 3, 4 and 5 metres ahead.
        var ahead = Enumerable.Range(0, 3).Select(i => Dummy(Hero.Object.Position + way * (away + i))).ToList();
        Wait(1);
        Assert.Equal(behind, aim.Target);

        // Turns the direction into the nearest of eight that the keys can give. A share below
        // 0.38, about the sine of 22.5 degrees, presses nothing: (0.7, 0.7) gives D and W, (0.99,
        // 0.1) gives D alone.
        Key[] keys = [.. Keys(way.X, Key.D, Key.A), .. Keys(way.Z, Key.W, Key.S)];
        if (points)
            Devices.MousePosition = Project(ahead[0].Object.Position);
        // In the row with a walk of 0 no key goes down, so there the mouse alone has to bring the
        // change.
        Array.ForEach(keys, key => Devices.Of(key).IsPressed = walked > 0);
        Wait(walked);
        Array.ForEach(keys, key => Devices.Of(key).IsPressed = false);
        // The keys are up again by now. A tap is known as one only after its release, so the
        // target is read half a second later.
        Wait(0.5f);
        Assert.Equal(changes, ahead.Contains(aim.Target));

        static IEnumerable<Key> Keys(float part, Key more, Key less) => MathF.Abs(part) < 0.38f ? [] : [part > 0 ? more : less];
    }

    /// <summary>Three more stand in a file aside, and would be the better line, and another one close by.</summary>
    [Fact]
    public void Whoever_points_at_somebody_means_him_and_steps_do_not_overrule_his_mouse()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        var (place, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        var meant = At(3, 0);
        // The first three form the fuller line, at 100 degrees from the one who is meant; the last
        // is at half his distance and only 12 degrees beside him, so nearness and angle both tempt
        // the aim.
        Character[] others = [At(3, 100), At(4, 100), At(5, 100), At(1.5f, 12)];
        Devices.MousePosition = Project(meant.Object.Position);
        (Devices.Of(Key.Space).IsPressed, Devices.Of(Key.A).IsPressed) = (true, true);
        // Key A stays down all the while, and setting the hero back cancels the steps but not the
        // direction they ask for.
        for (var end = Clock.Time + 1; Clock.Time < end; Host.Step())
            Hero.At(place.X, place.Z);
        Assert.Equal(meant, aim.Target);
        // Looks at the mark the player sees and not only at the module's target: of all five
        // creatures exactly the one who is meant may carry it.
        Assert.Equal([meant], others.Append(meant).Where(one => one.Module<HitableModule>()._isTargetedIndicator!.Active));

        Character At(float distance, float aside)
        {
            var creature = Dummy(place + Vector3.Transform(Vector3.UnitX * distance, Turn.ByYaw(aside)));
            creature.Object.Get<GroundAgent>()!.Enabled = false;
            return creature;
        }
    }

    /// <summary>His thumb is free for the stick while a finger holds the trigger. Where nobody stands it takes back nothing.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Plain_and_charged_shots_are_for_whoever_the_pad_s_right_stick_points_at(bool isCharging)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        Hero.Object.Position += StandBeforeLane() * 3;
        // They stand on opposite sides, at 3 and 5 metres, so that a push to the left or right can
        // mean only one of them.
        var (near, far) = (Fixed(Hero.Object.Position + Vector3.UnitX * 3), Fixed(Hero.Object.Position - Vector3.UnitX * 5));
        // The trigger is held or left alone for the whole test, and the marks expected below are
        // the same for both.
        Devices.Find("<Gamepad>/rightTrigger")!.IsPressed = isCharging;
        // A push of nothing only lets time pass, which shows that the nearer one is marked before
        // the stick has been used.
        Push(0, 0);
        Assert.Equal((true, false), (IsMarked(near), IsMarked(far)));
        Push(-1, 0.4f);
        Assert.Equal((false, true), (IsMarked(near), IsMarked(far)));
        // Nobody stands in this direction, so the mark has to remain where the last push put it.
        Push(0, -1);
        Assert.Equal((false, true), (IsMarked(near), IsMarked(far)));
        Push(0.8f, -0.2f);
        Assert.Equal((true, false), (IsMarked(near), IsMarked(far)));

        // The stick is let go after 0.1 seconds and the marks are read 0.4 seconds later, so a
        // choice has to outlast the push that made it.
        void Push(float x, float y)
        {
            var stick = Devices.Find("<Gamepad>/rightStick")!;
            stick.Stick = new Vector2(x, y);
            Wait(0.1f);
            stick.Stick = default;
            Wait(0.4f);
        }

        static bool IsMarked(Character one) => one.Module<HitableModule>()._isTargetedIndicator!.Active;
    }

    /// <summary>With that button held his other hand only walks.</summary>
    [Fact]
    public void A_short_step_turns_no_shot_that_is_charged_with_the_mouse()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        Hero.Object.Position += StandBeforeLane() * 3;
        var meant = Dummy(Hero.Object.Position + Vector3.UnitX * 3);
        // This one stands on the side to which key A leads, so a tap that was obeyed would bring
        // the aim over to him.
        Dummy(Hero.Object.Position - Vector3.UnitX * 3);
        Devices.MousePosition = Project(meant.Object.Position);
        Devices.Find("<Mouse>/rightButton")!.IsPressed = true;
        Wait(1);
        var start = Clock.Time;
        // The key is down for the first 0.1 seconds, and the loop goes on to 0.4, since a tap
        // could also take effect after its release.
        for (var passed = 0f; passed < 0.4f; passed = Clock.Time - start)
        {
            Devices.Of(Key.A).IsPressed = passed < 0.1f;
            Host.Step();
            Assert.Equal(meant, Hero.Module<ChargeAimModule>().Target);
        }
    }

    /// <summary>A head lies over the floor far behind the feet, and whoever is struck at his edge only is missed if he takes half a step.</summary>
    [Theory]
    [InlineData(90, 1.6f, 2)]
    [InlineData(180, 2.5f, 1)]
    [InlineData(270, 2.5f, 1.7f)]
    public void A_shot_charged_with_the_mouse_on_a_body_goes_through_the_middle_of_it(float yaw, float distance, float height)
    {
        EnterAlone(new Outing(5, Hero: 3) { Piece = "Ground 0" });
        Hero.At(0, 8);
        var foe = Tame(Outing.Summon(Halberd, Hero.Object.Position + Vector3.Transform(Vector3.UnitZ * distance, Turn.ByYaw(yaw)), CreatureQuality.Elite));
        foe.Object.Get<GroundAgent>()!.Enabled = false;
        // The pointer is laid 0.4 metres beside the middle and high up on the body, so the place
        // on the floor beneath it lies away from the feet.
        Devices.MousePosition = Project(foe.Object.Position + new Vector3(0.4f, height, 0));
        Devices.Find("<Mouse>/rightButton")!.IsPressed = true;
        Wait(1.4f);
        var way = foe.Object.Position - Hero.Object.Position;
        var line = Turn.Unit(Hero.Module<ChargeAimModule>().Goal!.Value - Hero.Object.Position);
        // As the line has length one, the length of the cross product is the distance by which it
        // passes the foe's middle: at 2.5 metres and 5 degrees off that is about 0.22. Half his
        // radius is allowed.
        Assert.InRange(Vector3.Cross(line, way).Length(), 0, foe.HitableRadius / 2);
    }

    /// <summary>
    /// The mouse can mean a thing as well as a creature. The barrel is 6 metres off; the creature
    /// is nearer, at 5 metres, but 15 degrees aside, which is about 1.3 metres beside the line.
    /// </summary>
    [Fact]
    public void A_barrel_under_the_mouse_comes_before_the_creatures_beside_it()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        // One of the level's own barrels is moved into place, so the chosen piece must contain
        // something that can still be hit; otherwise First throws.
        var barrel = World.All<DestructibleMapObject>().First(thing => thing.CanBeHit(null));
        barrel.Object.Position = Hero.Object.Position + way * 6;
        var beside = Dummy(Hero.Object.Position + Vector3.Transform(way * 5, Turn.ByYaw(15)));
        Devices.MousePosition = Project(barrel.Object.Position);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(2);
        Devices.Of(Key.Space).IsPressed = false;
        // That it can no longer be hit is the sign that the shot has broken it.
        Host.Until(() => !barrel.CanBeHit(null), limit: 2);
        Assert.InRange(beside.Health(), 1e5f - 50, 1e5f); // by a plain shot at most
    }

    /// <summary>A creature stands straight ahead of him, a file of three behind him. Somebody close by draws the line no farther to himself.</summary>
    [Theory]
    [InlineData(5, 6, 0)]
    [InlineData(5, 20, 20)]
    [InlineData(5, 90, 90)]
    [InlineData(2, 20, 14)]
    public void A_shot_charged_with_the_mouse_flies_at_whoever_is_beside_its_line_or_else_where_it_points(float distance, float pointed, float flown)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LevelFloor();
        LeaveNothingToChance();
        var way = StandBeforeLane();
        var place = Hero.Object.Position;
        // The first round puts a creature ahead at the given distance, the other three give -2, -3
        // and -4, which is the file behind the hero.
        for (var i = 1; i <= 4; i++)
            Dummy(place + way * (i == 1 ? distance : -i)).Object.Get<GroundAgent>()!.Enabled = false;
        Wait(2); // the camera has to come along first
        // The pointer is never more than 4 metres away, so with a creature at 5 metres it lies on
        // the floor in front of him and not on his body.
        Devices.MousePosition = Project(place + Vector3.Transform(way * Math.Min(distance, 4), Turn.ByYaw(pointed)));
        var shots = new List<float>();
        // Directions are kept as degrees away from the creature ahead, so 0 means straight at him.
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnShot += shot => shots.Add(Turn.Angle(shot.Object.Forward, way));
        var button = Devices.Find("<Mouse>/rightButton")!;
        button.IsPressed = true;
        Wait(2);
        button.IsPressed = false;
        Wait(0.5f);
        // Pointing 6 degrees beside the creature is drawn onto him, 20 or 90 degrees is left as it
        // is. At 2 metres, 20 becomes 14, a line that passes about 2 × sin 14° = 0.5 metres from
        // his middle. Exactly one shot must have left.
        Assert.Equal(flown, Assert.Single(shots), tolerance: 1.5f);
    }

    /// <summary>The very one it is meant for rushes through the hero and stops behind him; the others of his bunch stand.</summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(1.5f)]
    public void A_full_charge_strikes_the_one_it_was_meant_for_though_he_rushes_through_the_hero(float releasedAfter)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Object.Position += way * 4;
        var (here, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        // Swapping the two parts and negating one gives a vector of the same length at a right
        // angle to the way.
        var side = new Vector3(way.Z, 0, -way.X);
        Character[] bunch = [Dummy(here + way * 4), Dummy(here + way * 4.6f + side), Dummy(here + way * 4.6f - side)];
        Array.ForEach(bunch, one => one.Object.Get<GroundAgent>()!.Enabled = false);
        var flown = default(Vector3);
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnShot += shot => flown = shot.Object.Forward;
        Devices.Of(Key.Space).IsPressed = true;
        // The rush starts only at full charge, so the target is settled before he moves.
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 1, limit: 3);
        // The target is kept in a variable because the loop must go on moving the same creature,
        // whatever the module chooses meanwhile.
        var (rusher, from, start) = (aim.Target!, aim.Target!.Object.Position, Clock.Time);
        // The rush takes half a second and ends 2 metres behind the hero, where the clamp to 1
        // holds the creature. The button is let go just as he arrives or a second later, and half
        // a second more is left for the shot.
        for (var after = 0f; after < releasedAfter + 0.5f; after = Clock.Time - start)
        {
            rusher.Object.Position = Vector3.Lerp(from, here - way * 2, Math.Min(after / 0.5f, 1));
            Devices.Of(Key.Space).IsPressed = after < releasedAfter;
            Host.Step();
        }

        // The other two still stand ahead, so a shot that had stayed with them would be well over
        // 100 degrees off.
        Assert.InRange(Turn.Angle(flown, -way), 0, 20);
    }

    /// <summary>Nobody else stands in the room, and he lets go at any moment of its run or leap.</summary>
    [Theory]
    [InlineData(6, Taper, CreatureQuality.Common, 3)]
    [InlineData(2, Puffcap, CreatureQuality.Elite, 6)]
    public void A_charged_shot_strikes_also_whoever_runs_round_the_hero_or_leaps_at_him(int dungeon, int kind, CreatureQuality quality, float distance)
    {
        EnterAlone(new Outing(dungeon) { Piece = "Ground 0" });
        LevelFloor();
        LeaveNothingToChance();
        Hero.Harden();
        var foe = Tame(Outing.Summon(kind, new Vector3(0, 0, 15), quality));
        // Takes the run, or a leap whose IfKeptOff is above 0; that condition belongs to the leap
        // alone.
        var feat = foe.Module<CreatureAbilitiesModule>().Slots.First(slot => slot.Ability is FireRunAbility or LeapAbility { IfKeptOff: > 0 });
        var hits = 0;
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnChargeHit += () => hits++;
        // Six rounds let go 0.1 to 0.6 seconds after the foe is flung, so the shot has to meet him
        // at different points of his movement.
        for (var shots = 1; shots <= 6; shots++)
        {
            // Both are put back at the start of a round, since the last one has left them
            // elsewhere.
            Hero.At(0, 9);
            foe.At(0, 9 + distance);
            Devices.Of(Key.Space).IsPressed = true;
            Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 1, limit: 3);
            // Cast only at full charge, so that the time of release depends on the movement and
            // not on the charging.
            feat.Cast();
            Host.Until(() => ShotForecast.IsFlung(foe), limit: 2);
            Wait(shots * 0.1f);
            Devices.Of(Key.Space).IsPressed = false;
            Wait(3);
            // The count has to grow by exactly one each round, so a miss or a double hit is found
            // in the very round in which it happens.
            Assert.Equal(shots, hits);
        }
    }

    /// <summary>One walks across the hero's way, as far off as he shoots.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_charged_shot_meets_whoever_walks_across_and_flies_along_the_line_that_was_shown(bool points)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        var (side, walker) = (new Vector3(way.Z, 0, -way.X), Dummy(Hero.Object.Position + way * 9));
        walker.Object.Get<GroundAgent>()!.Enabled = false;
        var (hits, shown, flown, start) = (0, default(Vector3), default(Vector3), Clock.Time);
        var bow = Hero.Module<PlayerChargeRangedWeaponCombatModule>();
        bow.OnChargeHit += () => hits++;
        bow.OnShot += shot => flown = shot.Object.Forward;
        Devices.Of(Key.Space).IsPressed = true;
        // The step belongs to the loop header, so it also runs after the continue below, and the
        // walker keeps moving until 3 seconds are over.
        for (var released = false; Clock.Time < start + 3; Host.Step())
        {
            // He starts 6 metres to one side and crosses at 3.5 metres a second. At the release,
            // after 1.7 seconds, he is at 3.5 × 1.7 - 6 = -0.05, almost straight ahead, and he
            // walks on while the shot flies.
            walker.Object.Position = Hero.Object.Position + way * 9 + side * (3.5f * (Clock.Time - start) - 6);
            if (points)
                Devices.MousePosition = Project(walker.Object.Position);
            if (released || Clock.Time < start + 1.7f)
                continue;
            released = true;
            // The goal is read before the key goes up, because it is the line the player saw when
            // he decided to let go.
            shown = Hero.Module<ChargeAimModule>().Goal!.Value - Hero.Object.Position;
            Devices.Of(Key.Space).IsPressed = false;
        }

        Assert.Equal(1, hits);
        // Together with the hit this shows that any lead on the walker was already in the line on
        // view, and was not added after the release.
        Assert.InRange(Turn.Angle(shown, flown), 0, 2);
    }

    /// <summary>It flew into an empty corner, past somebody right beside the hero. Whoever points with the mouse means the place.</summary>
    /// <param name="charge">At which the button is let go.</param>
    /// <param name="fallsBefore">Seconds before that; negative for afterwards.</param>
    [Theory]
    [InlineData("<Keyboard>/space", 1, 0.2f, true)]
    [InlineData("<Keyboard>/space", 1, 0, true)]
    [InlineData("<Keyboard>/space", 0.8f, -0.04f, true)]
    [InlineData("<Gamepad>/buttonSouth", 1, 0.1f, true)]
    [InlineData("<Mouse>/rightButton", 0.8f, -0.04f, false)]
    public void A_charged_shot_whose_target_falls_as_he_lets_go_turns_to_the_next_one(string path, float charge, float fallsBefore, bool turns)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Object.Position += way * 4;
        var (here, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        // One stands 3 metres ahead and two at 4 metres, 70 degrees to either side, so a shot that
        // turns to another one has to turn visibly.
        foreach (var place in new[] { way * 3, Vector3.Transform(way * 4, Turn.ByYaw(70)), Vector3.Transform(way * 4, Turn.ByYaw(-70)) })
            Dummy(here + place).Object.Get<GroundAgent>()!.Enabled = false;
        var (shots, hits, button) = (new List<Vector3>(), 0, Devices.Find(path)!);
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnShot += shot => shots.Add(shot.Object.Forward);
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnChargeHit += () => hits++;
        if (path.StartsWith("<Mouse", StringComparison.Ordinal))
            Devices.MousePosition = Project(here + way * 3);
        button.IsPressed = true;
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= charge);
        var target = aim.Target!;
        var shown = aim.Goal!.Value - here;
        // The line has to lie on the target first, as the angles measured at the end are taken
        // from it.
        Assert.InRange(Turn.Angle(target.Object.Position - here, shown), 0, 10);
        if (fallsBefore > 0)
        {
            Kill(target);
            Wait(fallsBefore);
        }

        button.IsPressed = false;
        // Waits only for a negative value: -0.04 means that he falls 0.04 seconds after the
        // release. With 0 he falls at the release itself, and with a positive value he is down
        // already.
        Wait(Math.Max(-fallsBefore, 0));
        Kill(target);
        Wait(0.6f);
        // A shot that turns goes to a neighbour 70 degrees aside, hence 60 to 80, and hits. One
        // aimed with the mouse keeps to its line within 2 degrees and strikes nobody.
        Assert.InRange(Turn.Angle(Assert.Single(shots), shown), turns ? 60 : 0, turns ? 80 : 2);
        Assert.Equal(turns ? 1 : 0, hits);
    }

    /// <summary>He runs all the time, and the line stays with them, also where they are hidden: then it shows what is in the way.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_lets_go_of_a_charge_while_he_runs_away_strikes_those_behind_him(bool isHidden)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        Hero.Object.Position += StandBeforeLane() * 3;
        var (line, hits) = (Hero.Module<ChargeLine>()._line, 0);
        Dummy(Hero.Object.Position + Vector3.UnitZ * 3).Object.Get<GroundAgent>()!.Enabled = false;
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnChargeHit += () => hits++;
        // The stone lies between the two at 1.8 metres and chest height, so the line should still
        // point at the creature although the shot cannot get through.
        if (isHidden)
            World.Add(new SceneObject
            {
                Layer = GameLayers.Mirror,
                Position = Hero.Object.Position + Vector3.UnitZ * 1.8f + Vector3.UnitY,
                Components = { new SphereCollider { Radius = 0.7f } },
            });
        (Devices.Of(Key.Space).IsPressed, Devices.Of(Key.S).IsPressed) = (true, true);
        Wait(1.6f);
        // The first stretch of the line is compared, because it starts at the hero and so gives
        // the direction of the shot. S takes him the opposite way all this time.
        Assert.InRange(Turn.Angle(line.Points[1] - line.Points[0], Vector3.UnitZ), 0, 10);
        Devices.Of(Key.Space).IsPressed = false;
        Wait(1.2f);
        Assert.Equal(isHidden ? 0 : 1, hits);
    }

    /// <summary>Five creatures stand to his right, and nobody anywhere else.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_held_direction_where_nobody_stands_leaves_the_line_with_those_whom_it_strikes(bool byStick)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        Hero.Object.Position += StandBeforeLane() * 3;
        var (place, line) = (Hero.Object.Position, Hero.Module<ChargeLine>()._line);
        // They stand at -24, -12, 0, 12 and 24 degrees. The 35 degrees allowed below take in all
        // of them with a little to spare, but none of the directions that are held.
        for (var i = 0; i < 5; i++)
            Dummy(place + Vector3.Transform(Vector3.UnitX * 3, Turn.ByYaw(i * 12 - 24))).Object.Get<GroundAgent>()!.Enabled = false;
        Devices.Of(Key.Space).IsPressed = true;
        Assert.InRange(Turn.Angle(LineAfter(1), Vector3.UnitX), 0, 35);
        // The fourth direction, D, is left out, as that is where the creatures stand.
        foreach (var (key, way) in new[] { (Key.W, Vector3.UnitZ), (Key.A, -Vector3.UnitX), (Key.S, -Vector3.UnitZ) })
        {
            Hold(key, way);
            Assert.InRange(Turn.Angle(LineAfter(0.4f), Vector3.UnitX), 0, 35);
            Hold(key, default);
        }

        // An empty direction lets go: it puts the stick back to the middle or the key up, so one
        // call serves for both.
        void Hold(Key key, Vector3 way)
        {
            if (byStick)
                Devices.Find("<Gamepad>/leftStick")!.Stick = new Vector2(way.X, way.Z);
            else
                Devices.Of(key).IsPressed = way != default;
        }

        // Keeps the hero in his place while time runs, so that a held direction cannot change the
        // angles, and returns the line's first stretch.
        Vector3 LineAfter(float seconds)
        {
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
                Hero.At(place.X, place.Z);
            return line.Points[1] - line.Points[0];
        }
    }

    /// <summary>In a fight, while he walks about and points all round.</summary>
    [Theory]
    [InlineData("<Keyboard>/space")]
    [InlineData("<Mouse>/rightButton")]
    [InlineData("<Gamepad>/buttonSouth")]
    public void Whatever_moves_a_charged_shot_leaves_along_the_last_line_that_was_shown(string path)
    {
        Begin(new Outing(3));
        // So much health keeps anybody from dying within the 25 seconds, as deaths would end the
        // fight early or change the targets.
        Living.ForEach(creature => creature.Module<AttributesModule>().Hits.Value = creature.Module<AttributesModule>().Hits.MaxValue = 1e5f);
        Hero.Module<AttributesModule>().Hits.Value = Hero.Module<AttributesModule>().Hits.MaxValue = 1e6f;
        var (line, charge, button) = (Hero.Module<ChargeLine>()._line, Hero.Module<ChargeAttackModule>(), Devices.Find(path)!);
        var (shown, off, full) = (default(Vector3), new List<float>(), 0f);
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnShot += shot => off.Add(Turn.Angle(shown, shot.Object.Forward));
        Key[] ways = [Key.W, Key.D, Key.S, Key.A];
        for (var second = 0f; second < 25; second += Clock.Delta)
        {
            // The keys take turns of 0.7 seconds in a cycle of five, the fifth being a pause: at
            // second 1.5 it is S, at 2.9 none. With the pad button no key is pressed at all.
            for (var i = 0; i < ways.Length; i++)
                Devices.Of(ways[i]).IsPressed = path != "<Gamepad>/buttonSouth" && (int)(second / 0.7f) % 5 == i;
            // The pointer circles the hero at 4 metres and 200 degrees a second, so the line is
            // turning at almost any moment of release.
            if (path == "<Mouse>/rightButton")
                Devices.MousePosition = Project(Hero.Object.Position + Vector3.Transform(Vector3.UnitX * 4, Turn.ByYaw(second * 200)));
            // Measures how long the charge has been full, and falls back to 0 once it is not.
            full = charge.Progress.Value >= 1 ? full + Clock.Delta : 0;
            // Lets go 0.05, 0.15, 0.25 or 0.35 seconds after the charge is full, in turn by the
            // number of shots so far, so that releases do not fall on the same moment each time.
            button.IsPressed = charge.CanMove && full < off.Count % 4 * 0.1f + 0.05f;
            Host.Step();
            // Once the line is gone the last one is kept, and the shot that leaves during a later
            // step is compared with it.
            if (line.On)
                shown = line.Points[1] - line.Points[0];
        }

        // Without a lower bound the check below would also pass if no shot had ever been fired.
        Assert.InRange(off.Count, 6, 30);
        Assert.All(off, degrees => Assert.InRange(degrees, 0, 1));
    }

    /// <summary>Many walk about him while he runs in a bow, with the mouse at rest or never touched.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_charges_on_his_way_through_a_crowd_has_one_target_and_not_another_each_moment(bool points)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        Hero.Object.Position += StandBeforeLane() * 3;
        var (place, aim, start) = (Hero.Object.Position, Hero.Module<ChargeAimModule>(), Clock.Time);
        var crowd = Enumerable.Range(0, 10).Select(_ => Dummy(place)).ToList();
        crowd.ForEach(one => one.Object.Get<GroundAgent>()!.Enabled = false);
        if (points)
            Devices.MousePosition = Project(place - Vector3.UnitX * 3);
        (Devices.Of(Key.W).IsPressed, Devices.Of(Key.A).IsPressed, Devices.Of(Key.Space).IsPressed) = (true, true, true);
        List<Character> targets = [];
        for (var passed = 0f; passed < 1.6f; passed = Clock.Time - start)
        {
            Hero.At(place.X, place.Z);
            // Ten creatures, 36 degrees apart, circle at 30 degrees a second while each sways in
            // and out by a metre, so they are 2 to 6 metres away and the nearest one keeps
            // changing.
            foreach (var (i, one) in crowd.Index())
                one.Object.Position = place + Vector3.Transform(Vector3.UnitZ * (3 + i % 3 + MathF.Sin(5 * passed + i)), Turn.ByYaw(36 * i + 30 * passed));
            // Only a change is noted, so going from one to another and back again gives three
            // entries. Moments without a target are passed over.
            if (aim.Target is { } target && targets.LastOrDefault() != target)
                targets.Add(target);
            Host.Step();
        }

        Assert.Single(targets);
    }

    /// <summary>
    /// Strength outweighs nearness: a boss or elite 6 metres ahead is chosen before a creature with
    /// one hit point left, 1.5 metres behind.
    /// </summary>
    [Theory]
    [InlineData(CreatureQuality.Boss)]
    [InlineData(CreatureQuality.Elite)]
    public void A_shot_charged_by_key_is_meant_for_the_mightiest_and_not_for_a_dying_creature_at_his_feet(CreatureQuality quality)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Object.Position += way * 3;
        Dummy(Hero.Object.Position - way * 1.5f).Module<AttributesModule>().Hits.Value = 1;
        var mighty = Tame(Outing.Summon(Rootboar, Hero.Object.Position + way * 6, quality));
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1);
        Assert.Equal(mighty, Hero.Module<ChargeAimModule>().Target);
    }

    /// <summary>Four stand in a heap close by. Also without sparks, when it ends in the first of them.</summary>
    [Theory]
    [InlineData(5.5f, -20, true)]
    [InlineData(6.5f, 45, true)] // behind them
    [InlineData(9, -20, true)]
    [InlineData(13, -20, false)]
    public void A_shot_charged_by_key_is_meant_for_a_tough_one_as_far_as_its_line_is_seen_or_else_for_the_heap(float distance, float aside, bool isMeant)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Object.Position += way * 3;
        // They stand at 4, 5, 4 and 5 metres and at 30, 40, 50 and 60 degrees, so a tough one at
        // 45 degrees and 6.5 metres is seen through the midst of them.
        var heap = Enumerable.Range(0, 4).Select(i => Dummy(Hero.Object.Position + Vector3.Transform(way * (4 + i % 2), Turn.ByYaw(30 + i * 10)))).ToList();
        heap.ForEach(one => one.Object.Get<GroundAgent>()!.Enabled = false);
        var tough = Tame(Outing.Summon(Rootboar, Hero.Object.Position, CreatureQuality.Elite));
        tough.Object.Get<GroundAgent>()!.Enabled = false;
        // Placed only after his agent is off, so that he is not shifted from a distance on which
        // the row depends.
        tough.Object.Position = Hero.Object.Position + Vector3.Transform(way * distance, Turn.ByYaw(aside));
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1);
        if (isMeant)
            Assert.Equal(tough, Hero.Module<ChargeAimModule>().Target);
        else
            Assert.Contains(Hero.Module<ChargeAimModule>().Target, heap);
    }

    /// <summary>A wounded creature sees stars, too, and is nearer; or he has charged at one who falls right beside it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_shot_charged_by_key_is_meant_for_an_elite_who_sees_stars_and_not_for_what_is_left_of_a_small_one(bool hasBegun)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        // The elite is to stand half a metre outside the reach within which the hero picks his
        // enemy, so he cannot be chosen by that.
        var (here, aim, beyond) = (Hero.Object.Position, Hero.Module<ChargeAimModule>(), Hero.Module<BaseEnemyModule>().Reach + 0.5f);
        var (first, wounded) = (hasBegun ? At(3, 55) : null, At(4, 35));
        wounded.Module<AttributesModule>().Hits.Value = 300;
        Devices.Of(Key.Space).IsPressed = hasBegun;
        Wait(0.5f);
        // Covers both rows: with the key down the first creature is the target, without it there
        // must be none, as both sides are then null.
        Assert.Equal(first, aim.Target);
        var elite = At(beyond, 0, CreatureQuality.Elite);
        // Both are dazed alike, so being dazed cannot be what decides between them.
        wounded.Module<DazeModule>().Stumble(10);
        elite.Module<DazeModule>().Stumble(10);
        // In the row where the charge has begun its target falls, and the module has to choose
        // afresh in the middle of the charge.
        if (first is not null)
            Kill(first);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.7f);
        Assert.Equal(elite, aim.Target);

        EnemyCharacter At(float distance, float aside, CreatureQuality quality = CreatureQuality.Common)
        {
            var one = Tame(Outing.Summon(Rootboar, here, quality));
            one.Object.Get<GroundAgent>()!.Enabled = false;
            one.Object.Position = here + Vector3.Transform(way * distance, Turn.ByYaw(aside));
            return one;
        }
    }

    /// <summary>
    /// A plain hit on a tough creature marks him out for the next charge: he is chosen at 6 metres
    /// and 60 degrees aside, though another elite stands at 3 metres straight ahead.
    /// </summary>
    [Fact]
    public void A_shot_charged_by_key_is_meant_for_the_tough_one_of_whom_he_has_just_been_told_that_he_must_be_charged_at()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Object.Position += way * 3;
        var here = Hero.Object.Position;
        _ = Tame(Outing.Summon(Rootboar, here + way * 3, CreatureQuality.Elite));
        var told = Tame(Outing.Summon(Rootboar, here + Vector3.Transform(way * 6, Turn.ByYaw(60)), CreatureQuality.Elite));
        // Given directly, with the plain ranged weapon as its source, so the test need not fire
        // and wait. He has to outlast it, since he is expected as the target afterwards.
        told.GetHit(new Hit(Hero.Module<PlayerRangedWeaponCombatModule>(), told.Object.Position, Vector3.UnitY, 1e6f, DamageType.Physical), out _);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.5f);
        Assert.Equal(told, Hero.Module<ChargeAimModule>().Target);
    }

    /// <summary>Three stand in a file at the other end. Of sleepers those are meant whom he faces, though another one lies nearer.</summary>
    /// <param name="sleeper">Metres to one whom he faces; 0 if all are awake, and he faces the nearest.</param>
    [Theory]
    [InlineData(0, false)]
    [InlineData(3, true)]
    [InlineData(4.2f, true)]
    public void A_shot_charged_by_key_never_goes_across_the_room_past_somebody_who_stands_close(float sleeper, bool isMeant)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Object.Position += way * 3;
        Hero.Module<SparksModule>().LightAll();
        // The hero's own behaviour is off, so that it does not turn him from the direction he is
        // made to face below.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var here = Hero.Object.Position;
        // The first is the close one, 2.4 metres on one side; the file stands at 5.6, 6.2 and 6.8
        // metres on the other.
        List<Character> all = [At(-2.4f), At(5.6f), At(6.2f), At(6.8f)];
        // The sleeper has to be added last, because the lines below find him as the last of the
        // list.
        if (sleeper > 0)
        {
            all.Add(At(sleeper));
            all.ForEach(static one => one.Module<RestModule>().Rest());
        }

        var meant = all[isMeant ? ^1 : 0];
        // Turned at once, so that he already faces the right one when the charge begins.
        Hero.Module<MovementModule>().LookTo(all[sleeper > 0 ? ^1 : 0].Object.Position, instant: true);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.5f);
        Assert.Equal(meant, Hero.Module<ChargeAimModule>().Target);

        Character At(float ahead)
        {
            var one = Dummy(here);
            one.Object.Get<GroundAgent>()!.Enabled = false;
            one.Object.Position = here + way * ahead;
            return one;
        }
    }

    /// <summary>
    /// Holds the allocations of a step with aiming against those of a step without it, among twelve
    /// creatures in a ring at 3 to 6 metres.
    /// </summary>
    [Fact]
    public void Aiming_a_charged_shot_at_a_crowd_leaves_no_garbage()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        for (var i = 0; i < 12; i++)
            Dummy(Hero.Object.Position + Vector3.Transform(Vector3.UnitZ * (3 + i % 4), Turn.ByYaw(i * 30)));
        Hero.Module<PlayerBehaviourTreeModule>().Current = null;
        // Gives what is allocated once at the start time to pass, so that it does not count
        // towards the idle figure.
        Wait(3);
        var idle = Garbage();
        Devices.Of(Key.Space).IsPressed = true;
        Wait(3);
        // Makes sure that he really was aiming; otherwise two idle stretches would be compared and
        // the test would pass for nothing.
        Assert.NotNull(Hero.Module<ChargeAimModule>().Goal);
        // Up to 64 bytes more per step are let through, and using less than when idle is no
        // failure.
        Assert.InRange(Garbage() - idle, long.MinValue, 64);

        // The average over 100 steps, counted for this thread alone. Whole-number division drops
        // the rest, so 99 bytes in all come out as 0.
        long Garbage()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Host.Step(100);
            return (GC.GetAllocatedBytesForCurrentThread() - before) / 100;
        }
    }

    /// <summary>
    /// The target is 9 metres off and the hero is turned away from him, so neither the enemy he has
    /// in reach nor his facing can supply the aim.
    /// </summary>
    [Fact]
    public void A_full_charge_flies_at_the_nearest_creature_also_beyond_reach_and_whichever_way_he_looks()
    {
        EnterAlone(new Outing(2, Hero: 2));
        var way = StandBeforeLane();
        var target = Dummy(Hero.Object.Position + way * 9);
        Hero.Object.Rotation = Turn.Along(-way);
        Wait(2);
        // Health is read after the pause, so that only what happens during the charge and after it
        // is compared.
        var whole = target.Health();
        Devices.Of(Key.Space).IsPressed = true;
        Wait(2.5f);
        // While the key is down he must have no enemy in reach and must not have shot yet; so the
        // loss of health awaited below can be put down to the release.
        Assert.Equal((null, whole), (Hero.Module<BaseEnemyModule>().Enemy, target.Health()));
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => target.Health() < whole, limit: 2);
    }
}
