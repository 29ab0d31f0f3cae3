/*
 * Plays fights with scripted keys, mouse and gamepad and checks what charged shots, plain shots
 * and taps do, whom they are aimed at and how the heroes differ. A usual test enters an outing,
 * calls LeaveNothingToChance to take skills and critical hits out, and gets a free direction from
 * StandBeforeLane, along which it places creatures at measured distances. A button stays down
 * until its IsPressed is set back, so a charge lasts from one assignment to the next. Results are
 * read from health, from the Target and Goal of ChargeAimModule or from events of the weapon
 * modules, which must be subscribed to before the shot.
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

/// <summary>What the choices of a player are worth in a fight: whom he takes along, and when he charges a shot.</summary>
public sealed class HeroFightTests : RealOuting
{
    /// <summary>
    /// StandBeforeLane looks for this many metres of floor, and tests that put a target farther
    /// along the way than this cannot count on ground there. A greater length leaves fewer places
    /// that fit.
    /// </summary>
    private const float LaneLength = 10;

    /// <summary>And a shot that was charged without any is no better than the plain ones that fly meanwhile.</summary>
    [Fact]
    public void Each_plain_hit_lights_a_spark_and_a_charged_shot_takes_them_through_three_creatures()
    {
        EnterAlone(new Outing(2));
        LeaveNothingToChance();
        // The bonus is granted once more with the opposite sign, so that it cancels out and the
        // first loss of health below is that of a plain shot.
        Hero.Grant(BonusType.LivingFlame, -Hero.Module<BonusesModule>().GetBonusValue(BonusType.LivingFlame));
        var way = StandBeforeLane();
        // They stand 3, 4.5 and 6 metres away, one behind the other, so that a plain shot meets
        // the first and a charged one can pass through all.
        var row = Enumerable.Range(0, 3).Select(i => Dummy(Hero.Object.Position + way * (3 + 1.5f * i))).ToList();
        var (sparks, whole) = (Hero.Module<SparksModule>(), row[0].Health());
        Host.Until(() => row[0].Health() < whole);
        // This is the loss from one plain shot, and the measure for all that follows.
        var plain = whole - row[0].Health();
        Assert.Equal(1, sparks.Lit.Value);
        // Losing more than 3.5 times that much takes a fourth hit, yet three sparks are expected:
        // further hits light no more.
        Host.Until(() => row[0].Health() < whole - 3.5f * plain);
        Assert.Equal((3, 3), (sparks.Lit.Value, World.First<ChargeAttackView>()!._sparks.Count(spark => spark.Light.ActiveInScene)));

        Assert.All(Charge(), lost => Assert.InRange(lost / plain, 4, 5.2f));
        Assert.Equal(0, sparks.Lit.Value);
        // The charge before has used up the sparks, so this one shows what a charged shot is worth
        // without them.
        var cold = Charge();
        Assert.InRange(cold[0] / plain, 1.2f, 2);
        Assert.Equal([0, 0], cold[1..]); // without sparks it ends in the first

        List<float> Charge()
        {
            Devices.Of(Key.Space).IsPressed = true;
            Wait(2);
            // Read at the end of the charge, so that whatever hit the row in the two seconds
            // before is not counted as the charged shot's work.
            var before = row.ConvertAll(creature => creature.Health());
            Devices.Of(Key.Space).IsPressed = false;
            Host.Until(() => row[0].Health() < before[0]);
            Wait(0.2f);
            // The key goes down again at once, so that he charges on instead of lighting new
            // sparks with plain shots before the next call.
            Devices.Of(Key.Space).IsPressed = true;
            return [.. row.Zip(before, (creature, health) => health - creature.Health())];
        }
    }

    [Fact]
    public void Whoever_charges_walks_slowly_until_he_lets_go()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        Devices.Of(Key.D).IsPressed = true;
        Wait(0.3f);
        var pace = Pace();
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.4f);
        // Charging leaves him about 0.7 of his pace: of 5 metres a second, between 3.4 and 3.65.
        Assert.InRange(Pace() / pace, 0.68f, 0.73f);
        Devices.Of(Key.Space).IsPressed = false;
        (Devices.Of(Key.D).IsPressed, Devices.Of(Key.A).IsPressed) = (false, true);
        Wait(0.5f);
        Assert.Equal(pace, Pace(), 0.1f);

        // The length of the velocity has no direction, so the pace to the left can be compared
        // with the one to the right.
        float Pace() => Hero.Module<MovementModule>().Velocity.Length();
    }

    [Theory]
    [InlineData(CreatureQuality.Common, 0, 1.6f)]
    [InlineData(CreatureQuality.Common, 3, 2.8f)]
    [InlineData(CreatureQuality.Elite, 3, 1.4f)]
    [InlineData(CreatureQuality.Boss, 3, 0)]
    public void A_full_charge_that_is_let_go_throws_back_who_stands_close_and_farther_with_sparks(CreatureQuality quality, int sparks, float thrown)
    {
        EnterAlone(new Outing(2));
        var way = StandBeforeLane();
        Devices.Of(Key.Space).IsPressed = true;
        // The charge is full before the creature appears, so nothing strikes or moves it until the
        // key is let go.
        Wait(2);
        var creature = Tame(Outing.Summon(102, Hero.Object.Position + way * 1.4f, quality));
        Wait(0.1f);
        var (before, weapon) = (Distance(), creature.Module<MeleeWeaponCombatModule>());
        // It is in the middle of a blow when the charge is let go, which shows whether the throw
        // also breaks off its attack.
        weapon.Attack(Hero);
        Hero.Module<SparksModule>().Lit.Value = sparks;
        Devices.Of(Key.Space).IsPressed = false;
        Host.Step(2);
        // For a common creature this demands that the attack has ended, for an elite or a boss
        // that it still goes on.
        Assert.Equal(quality == CreatureQuality.Common, !weapon.IsAttacking);
        Wait(0.3f);
        // The distance gained is compared, not the place, with a quarter of a metre of tolerance.
        // A boss has to stay where it is even with three sparks.
        Assert.Equal(thrown, Distance() - before, tolerance: 0.25f);

        float Distance() => Vector3.Distance(Hero.Object.Position, creature.Object.Position);
    }

    /// <summary>In the first rooms of the second and the third dungeon on Easy.</summary>
    [Theory]
    [InlineData(2, 101, 104)]
    [InlineData(3, 201, 204)]
    public void A_small_creature_s_touch_costs_a_beginner_far_less_than_a_big_one_s_blow(int dungeon, int small, int big)
    {
        EnterAlone(new Outing(dungeon));
        var health = Hero.Module<AttributesModule>().Hits;
        var (touch, blow) = (Cost(small), Cost(big));
        // The touch must be felt but cost at most three quarters of the blow: if the blow takes
        // 0.12 of his health, the touch may take 0.09.
        Assert.InRange(touch, 0.03f, 0.75f * blow);
        Assert.InRange(blow, 0.1f, 0.16f);

        float Cost(int id)
        {
            var weapon = Tame(Outing.Summon(id, Hero.Object.Position + Vector3.UnitZ * 8)).Module<MeleeWeaponCombatModule>();
            // After the wait his health is filled and his armour emptied, so that each of the two
            // measurements starts alike and the whole loss shows in his health.
            Wait(3);
            (health.Value, Hero.Module<ArmorModule>().Hits.Value) = (health.MaxValue, 0);
            // Blows are repeated until one gets through, and the first loss ends the loop. The
            // result is the share of full health that it took: with 0.87 left it is 0.13.
            Host.Until(() =>
            {
                weapon.TryHit(weapon, Hero); // he may dodge
                return health.Progress < 1;
            });
            return 1 - health.Progress;
        }
    }

    [Theory]
    [InlineData(CreatureQuality.Common)]
    [InlineData(CreatureQuality.Elite)]
    public void Whoever_has_charged_a_shot_shoots_it_also_at_somebody_who_touches_him(CreatureQuality quality)
    {
        EnterAlone(new Outing(2));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Devices.Of(Key.Space).IsPressed = true;
        Wait(2);
        // The creature appears within 1.2 metres only when the charge is full, so that he has had
        // no reason to strike at it before.
        var creature = Tame(Outing.Summon(102, Hero.Object.Position + way * 1.2f, quality));
        Wait(0.5f);
        var hits = 0;
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnChargeHit += () => hits++;
        Devices.Of(Key.Space).IsPressed = false;
        // A whole second is waited for instead of the first hit, so that a second hit by the same
        // shot would be counted too.
        Wait(1);
        Assert.Equal(1, hits);
        Assert.True(creature.IsAlive);
    }

    [Fact]
    public void Whoever_stands_at_arm_s_length_is_struck_also_round_a_stone()
    {
        EnterAlone(new Outing(2));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        // The stone lies on the straight line between the two, one metre from the hero and 0.9
        // before the creature. An attack that needs a clear line would not get past it.
        World.Add(new SceneObject
        {
            Layer = GameLayers.Mirror,
            Position = Hero.Object.Position + way + Vector3.UnitY,
            Components = { new SphereCollider { Radius = 0.4f } },
        });
        var creature = Dummy(Hero.Object.Position + way * 1.9f);
        // A dummy starts with 1e5 health, so anything less means that it has been struck.
        Host.Until(() => creature.Health() < 1e5f, limit: 3);
    }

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
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1);
        // The dummy is put where the hero stands, and then he steps two metres ahead. So one
        // creature is two metres behind him and three are in front, at 4, 5.5 and 7 metres.
        var alone = Dummy(Hero.Object.Position);
        Hero.Object.Position += way * 2;
        var file = Enumerable.Range(0, 3).Select(i => Dummy(Hero.Object.Position + way * (4 + 1.5f * i))).ToList();
        // With null there is no stone and the file is struck. At height 1 the stone reaches up to
        // 1.9 metres; at 0.15 it ends at 1.05, low enough to look over but still in the way of a
        // shot.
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
        // The lone creature has to be struck exactly when a stone covers the file. The loop ended
        // at the first wound, so nobody else has been hit in between.
        Assert.Equal(middle is not null, IsHurt(alone));

        static bool IsHurt(Character creature) => creature.Health() < 1e5f;
    }

    /// <summary>
    /// A post stands at his shoulder, or right before him. On one that is farther off the shot bursts, and his sparks come back, but he shoots over a railing.
    /// </summary>
    [Theory]
    [InlineData(0.9f, 0.45f, true)]
    [InlineData(0.9f, -0.45f, true)]
    [InlineData(0.9f, 0, true)]
    [InlineData(2, 0, false)]
    [InlineData(3, 0, true, Tags.Railing)]
    public void What_stands_right_beside_the_hero_stops_no_charged_shot_and_one_that_can_strike_nobody_costs_no_sparks(
        float ahead, float aside, bool strikes, string tag = "")
    {
        EnterAlone(new Outing(2));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        var target = Dummy(Hero.Object.Position + way * 6);
        Devices.Of(Key.Space).IsPressed = true;
        // The vector (way.Z, 0, -way.X) is the way turned by a quarter: for (0, 0, 1) it is (1, 0,
        // 0). With 0.45 aside and a radius of 0.3 the post's edge is 0.15 metres from the line of
        // the shot.
        World.Add(new SceneObject
        {
            Tag = tag,
            Layer = GameLayers.Mirror,
            Position = Hero.Object.Position + way * ahead + new Vector3(way.Z, 0, -way.X) * aside + Vector3.UnitY,
            Components = { new CapsuleCollider { Radius = 0.3f, Height = 3 }, new Obstacle() },
        });
        Wait(2);
        var (sparks, before) = (Hero.Module<SparksModule>(), target.Health());
        // The sparks are lit after the wait, so their number is known at the moment of release,
        // whatever he has hit before.
        sparks.LightAll();
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => !Hero.Module<ChargeAttackModule>().IsAiming, limit: 2);
        // The sparks leave him with the shot in either case. Whether they come back shows only a
        // second later.
        Assert.Equal(0, sparks.Lit.Value);
        // He charges again while the shot flies, so that plain hits do not light sparks that would
        // be mistaken for returned ones.
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1);
        // A shot that strikes has spent its sparks, so none are left; one that bursts on the post
        // gives them all back and leaves the target whole.
        Assert.Equal((strikes, strikes ? 0 : SparksModule.Most), (target.Health() < before, sparks.Lit.Value));
    }

    /// <summary>A stack of timber lies between him and somebody, whom his plain shots do not reach.</summary>
    [Fact]
    public void A_charged_shot_flies_over_whatever_is_lower_than_the_hero()
    {
        EnterAlone(new Outing(3) { Piece = "Ground 13" });
        LeaveNothingToChance();
        var stack = World.All<BoxCollider>().First(box => box.Object.Layer == GameLayers.Low).Object.Position with { Y = 0 };
        var target = Dummy(stack);
        // The agent is switched off before the body is moved, so that it cannot draw the body away
        // from the place given next.
        target.Object.Get<GroundAgent>()!.Enabled = false;
        // The target stands three metres behind the timber and the hero three metres before it, so
        // the stack is right between them.
        target.Object.Position = stack + Vector3.UnitZ * 3;
        Hero.At(stack.X, stack.Z - 3);
        Wait(2);
        // For two seconds he has been free to shoot, and the target is unhurt. This proves that
        // the stack stops plain shots, without which the rest would show nothing.
        Assert.Equal(1e5f, target.Health());
        Devices.Of(Key.Space).IsPressed = true;
        Wait(2);
        Assert.Equal(target, Hero.Module<ChargeAimModule>().Target);
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => target.Health() < 1e5f, limit: 1);
    }

    /// <summary>In both rooms he has been pushed to the edge, and the foes stand on open floor.</summary>
    /// <param name="yaw">Of the way to somebody three metres off, with a corner of what grows there between.</param>
    [Theory]
    [InlineData(2, 1, -5.4f, 3.6f, 120)]
    [InlineData(2, 1, -5, 22, 45)]
    [InlineData(3, 2, -5, 14, 30)]
    public void What_grows_at_the_hero_s_feet_and_a_crate_beside_him_stop_no_charged_shot(int dungeon, int room, float x, float z, float yaw)
    {
        EnterAlone(new Outing(dungeon, GameDifficulty.Medium, 1, room));
        LeaveNothingToChance();
        var way = Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(yaw));
        Hero.At(x, z);
        var crate = World.All<DestructibleMapObject>().First(thing => thing.CanBeHit(null));
        var target = Dummy(Hero.Object.Position + way * 3.2f);
        var hits = 0;
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnChargeHit += () => hits++;
        // Project works out the point for the camera as it stands now, so it has to be called when
        // the hero is in place.
        Devices.MousePosition = Project(target.Object.Position);
        Devices.Of(Key.Space).IsPressed = true;
        // He is put back at every step, so that nothing can push him from the edge while he
        // charges.
        for (var end = Clock.Time + 1.8f; Clock.Time < end; Host.Step())
            Hero.At(x, z);
        var whole = target.Health();
        // The crate is moved at the last moment, 0.9 metres ahead and half a metre aside, so that
        // it plays no part in the aiming.
        crate.Object.Position = Hero.Object.Position + way * 0.9f + new Vector3(way.Z, 0, -way.X) * 0.5f;
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => target.Health() < whole, limit: 1);
        // The target alone would make one hit. The second belongs to the crate, which the shot
        // strikes and passes.
        Assert.Equal(2, hits);
    }

    /// <summary>Else the first wave would be gone before it has done anything.</summary>
    [Fact]
    public void One_spark_goes_through_a_door()
    {
        EnterAlone(new Outing(2));
        var sparks = Hero.Module<SparksModule>();
        sparks.LightAll();
        // A second later the sparks are still full, so they do not go out by themselves and the
        // loss below is due to the door.
        Wait(1);
        Assert.True(sparks.AreFull);
        LeaveRoom();
        Assert.Equal(1, sparks.Lit.Value);
    }

    /// <summary>It needs a third of the shot, the other one all of it.</summary>
    [Theory]
    [InlineData(0.2f, true)]
    [InlineData(1.5f, false)]
    public void A_young_charge_turns_to_a_small_creature_that_has_come_to_bite_him_and_a_full_one_stays(float comesAfter, bool turns)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        var (aim, bow) = (Hero.Module<ChargeAimModule>(), Hero.Module<PlayerChargeRangedWeaponCombatModule>());
        var big = Dummy(Hero.Object.Position + way * 8);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(comesAfter);
        Assert.Equal(big, aim.Target);
        // The small one stands at 1.3 metres and a quarter turn aside, so that no single line can
        // serve both it and the big one eight metres off.
        var small = Dummy(Hero.Object.Position + Vector3.Transform(way * 1.3f, Turn.ByYaw(90)));
        // Its health is a third of what the bow foresees for a shot without sparks, so the charge
        // needs to be only partly full to fell it.
        small.Module<AttributesModule>().Hits.Value = bow.Foresee(0) / 3;
        Wait(0.8f);
        // After 0.2 seconds of charging the aim turns to the small one; after 1.5 the charge is
        // full and stays with the big one.
        Assert.Equal(turns ? small : big, aim.Target);
    }

    /// <summary>He has pointed at somebody far off, just now or a while ago, and charges by key; another one touches him, or is about to strike him.</summary>
    [Theory]
    [InlineData(2, 1.4f, true)]
    [InlineData(2, 3, true)]
    [InlineData(0, 1.4f, false)]
    public void A_mouse_at_rest_is_forgotten_while_somebody_presses_him(float rested, float distance, bool isForgotten)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        // He steps forward because the other creature is placed up to three metres behind him, and
        // the floor that he has just left is known to be free.
        Hero.Object.Position += way * 3;
        var far = Dummy(Hero.Object.Position + way * 6);
        Devices.MousePosition = Project(far.Object.Position);
        // This is how long the mouse has been at rest. With 0 it has only just pointed, and it
        // still counts although somebody touches him.
        Wait(rested);
        var near = Tame(Outing.Summon(104, Hero.Object.Position - way * distance));
        // The assignment runs from right to left: first the maximum is raised and then the value,
        // so the value is never above its maximum.
        near.Module<AttributesModule>().Hits.Value = near.Module<AttributesModule>().Hits.MaxValue = 1e5f;
        // At 1.4 metres its mere closeness presses him. At 3 metres it does not touch him, so it
        // has to be in the middle of an attack.
        if (distance > 2)
            near.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.5f);
        Assert.Equal(isForgotten ? near : far, Hero.Module<ChargeAimModule>().Target);
        // Moving the mouse a little makes it count again, even with the near creature still at his
        // back.
        Devices.MousePosition = Project(far.Object.Position + way * 0.8f);
        Wait(0.5f);
        Assert.Equal(far, Hero.Module<ChargeAimModule>().Target);
    }

    /// <summary>One mistake is paid once, and the light around him tells that he is safe.</summary>
    [Theory]
    [InlineData(GameDifficulty.Medium)]
    [InlineData(GameDifficulty.Hard)]
    public void After_a_heavy_blow_nothing_hurts_him_for_half_a_second(GameDifficulty difficulty)
    {
        EnterAlone(new Outing(2, difficulty));
        Wait(3);
        var life = Hero.Module<AttributesModule>().Hits;
        // The blow is worth his whole health, yet it must leave him between 70 and 88 percent, so
        // one blow cannot fell him.
        Hero.Strike(life.MaxValue);
        var after = life.Progress;
        Assert.InRange(after, 0.7f, 0.88f);
        // He is struck at each step for 0.45 seconds, and none of these blows may cost him more
        // than a hundredth of his health.
        for (var end = Clock.Time + 0.45f; Clock.Time < end; Host.Step())
            Hero.Strike(life.MaxValue);
        Assert.Equal(after, life.Progress, 0.01f);
        // This makes 0.55 seconds since the heavy blow, just past the half second, and now a blow
        // has to hurt again.
        Wait(0.1f);
        Hero.Strike(life.MaxValue);
        Assert.True(life.Progress < after);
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
        _ = (At(7, -20), At(8, -20), At(9, -20), At(3.5f, 180));
        // With all sparks lit the shot could pass through the three in the distance, which makes
        // them as tempting as they can be.
        Hero.Module<SparksModule>().Lit.Value = SparksModule.Most;
        if (held is { } key)
            Devices.Of(key).IsPressed = true;
        Devices.Of(Key.Space).IsPressed = true;
        // He is put back at each step, so a held key counts as the direction he wants while the
        // distances to the creatures stay as they were set.
        for (var end = Clock.Time + 1.6f; Clock.Time < end; Host.Step())
            Hero.At(place.X, place.Z);
        Assert.Contains(Hero.Module<ChargeAimModule>().Target, near);

        Character At(float distance, float aside)
        {
            var creature = Dummy(place + Vector3.Transform(Vector3.UnitX * distance, Turn.ByYaw(aside)));
            creature.Object.Get<GroundAgent>()!.Enabled = false;
            return creature;
        }
    }

    [Theory]
    [InlineData(0.05f, false, false)]
    [InlineData(0.5f, false, true)]
    [InlineData(0, true, true)]
    public void A_charge_stays_with_its_target_while_he_steps_aside_until_he_walks_or_points_another_way(float walked, bool points, bool changes)
    {
        EnterAlone(new Outing(2));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        // He moves four metres along the way, so that the dummy placed three metres behind him
        // stands on floor that belongs to the lane.
        Hero.Object.Position += way * 4;
        var aim = Hero.Module<ChargeAimModule>();
        var behind = Dummy(Hero.Object.Position - way * 3);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1);
        // The three appear when the charge has already chosen the one behind. They make the better
        // line, and still the target must not change by itself.
        var ahead = Enumerable.Range(0, 3).Select(i => Dummy(Hero.Object.Position + way * (3 + i))).ToList();
        Wait(1);
        Assert.Equal(behind, aim.Target);

        Key[] keys = [.. Keys(way.X, Key.D, Key.A), .. Keys(way.Z, Key.W, Key.S)];
        if (points)
            Devices.MousePosition = Project(ahead[0].Object.Position);
        // With walked at 0 no key goes down, so in that case the mouse alone has to change the
        // target.
        Array.ForEach(keys, key => Devices.Of(key).IsPressed = walked > 0);
        Wait(walked);
        Array.ForEach(keys, key => Devices.Of(key).IsPressed = false);
        Wait(0.5f);
        Assert.Equal(changes, ahead.Contains(aim.Target));

        // A part below 0.38, about the sine of 22.5 degrees, gets no key, which rounds the way to
        // one of eight directions. So (0.26, 0, 0.97) gives W alone, and (0.71, 0, 0.71) gives D
        // and W.
        static IEnumerable<Key> Keys(float part, Key more, Key less) => MathF.Abs(part) < 0.38f ? [] : [part > 0 ? more : less];
    }

    /// <summary>Three more stand in a file aside, and would be the better line.</summary>
    [Theory]
    [InlineData(-20, false)]
    [InlineData(-35, false)]
    [InlineData(12, true)]
    public void Whoever_walks_or_points_to_one_side_means_somebody_there_and_steps_do_not_overrule_his_mouse(float aside, bool points)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        var (place, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        // With the mouse the meant one stands 3 metres off, straight along X. With keys it stands
        // 6 metres off and 20 or 35 degrees away from the direction that is held.
        var meant = Dummy(place + Vector3.Transform(Vector3.UnitX * (points ? 3 : 6), Turn.ByYaw(points ? 0 : aside)));
        List<Character> others = [.. Enumerable.Range(0, 3).Select(i => Dummy(place + Vector3.Transform(Vector3.UnitX * (3 + i), Turn.ByYaw(100))))];
        // This one is closer, at 1.5 metres, and only 12 degrees from where the mouse points, so
        // nearness must not win over the pointer.
        if (points)
            others.Add(Dummy(place + Vector3.Transform(Vector3.UnitX * 1.5f, Turn.ByYaw(aside))));
        foreach (var creature in others.Append(meant))
            creature.Object.Get<GroundAgent>()!.Enabled = false;
        if (points)
            Devices.MousePosition = Project(meant.Object.Position);
        Devices.Of(Key.Space).IsPressed = true;
        // In the mouse case the key leads the opposite way from the pointer, so the test fails if
        // steps have a say against the mouse.
        var key = Devices.Of(points ? Key.A : Key.D);
        key.IsPressed = true;
        for (var end = Clock.Time + 1; Clock.Time < end; Host.Step())
            Hero.At(place.X, place.Z);
        key.IsPressed = false;
        Assert.Equal(meant, aim.Target);
        // The mark at the target's feet is checked too: of all the creatures the meant one alone
        // may wear it.
        Assert.Equal([meant], others.Append(meant).Where(one => one.Module<HitableModule>()._isTargetedIndicator!.Active));
    }

    /// <summary>A head lies over the floor far behind the feet, and whoever is struck at his edge only is missed if he takes half a step.</summary>
    [Theory]
    [InlineData(90, 1.6f, 2)]
    [InlineData(180, 2.5f, 1)]
    [InlineData(270, 2.5f, 1.7f)]
    public void A_shot_charged_with_the_mouse_on_a_body_goes_through_the_middle_of_it(float yaw, float distance, float height)
    {
        const int Halberd = 304;
        EnterAlone(new Outing(5, Hero: 3) { Piece = "Ground 0" });
        Hero.At(0, 8);
        var foe = Tame(Outing.Summon(Halberd, Hero.Object.Position + Vector3.Transform(Vector3.UnitZ * distance, Turn.ByYaw(yaw)), CreatureQuality.Elite));
        foe.Object.Get<GroundAgent>()!.Enabled = false;
        // The pointer is on the upper body and 0.4 metres beside the middle, so the floor under it
        // is not where the creature stands.
        Devices.MousePosition = Project(foe.Object.Position + new Vector3(0.4f, height, 0));
        Devices.Find("<Mouse>/rightButton")!.IsPressed = true;
        Wait(1.4f);
        var way = foe.Object.Position - Hero.Object.Position;
        var line = Turn.Unit(Hero.Module<ChargeAimModule>().Goal!.Value - Hero.Object.Position);
        // The line has length one, so the length of the cross product is how far it passes from
        // the middle of the body. At 2.5 metres an error of 10 degrees makes 0.43.
        Assert.InRange(Vector3.Cross(line, way).Length(), 0, foe.HitableRadius / 2);
    }

    [Fact]
    public void A_barrel_under_the_mouse_comes_before_the_creatures_beside_it()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        var barrel = World.All<DestructibleMapObject>().First(thing => thing.CanBeHit(null));
        barrel.Object.Position = Hero.Object.Position + way * 6;
        // At 5 metres and 15 degrees it stands about 1.3 metres beside the line to the barrel, and
        // nearer than the barrel itself.
        var beside = Dummy(Hero.Object.Position + Vector3.Transform(way * 5, Turn.ByYaw(15)));
        Devices.MousePosition = Project(barrel.Object.Position);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(2);
        Devices.Of(Key.Space).IsPressed = false;
        // A barrel that can no longer be hit is broken, which shows that the shot went where the
        // mouse was.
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
        LeaveNothingToChance();
        var way = StandBeforeLane();
        var place = Hero.Object.Position;
        // The first dummy stands ahead at the given distance; for i from 2 to 4 the negative
        // factor puts the others 2, 3 and 4 metres behind him.
        for (var i = 1; i <= 4; i++)
            Dummy(place + way * (i == 1 ? distance : -i)).Object.Get<GroundAgent>()!.Enabled = false;
        Devices.MousePosition = Project(place + Vector3.Transform(way * Math.Min(distance, 4), Turn.ByYaw(pointed)));
        var shots = new List<float>();
        // The angle between the shot and the straight way is noted for each shot, so 0 means that
        // it flew at the creature ahead.
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnShot += shot => shots.Add(Turn.Angle(shot.Object.Forward, way));
        var button = Devices.Find("<Mouse>/rightButton")!;
        button.IsPressed = true;
        Wait(2);
        button.IsPressed = false;
        Wait(0.5f);
        // Exactly one charged shot is allowed. Pointing 6 degrees aside still strikes the creature
        // at 5 metres, while 20 degrees flies as pointed; a creature at 2 metres draws a line of
        // 20 degrees to 14.
        Assert.Equal(flown, Assert.Single(shots), tolerance: 1.5f);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0.78f, true)]
    [InlineData(0.7f, false)]
    public void Whoever_lets_go_a_blink_early_has_his_shot_and_whoever_does_far_too_early_is_told_why_no_charged_shot_comes(float charge, bool isEnough)
    {
        EnterAlone(new Outing(2, Hero: 2));
        var way = StandBeforeLane();
        Devices.Of(Key.Space).IsPressed = true;
        // The dummy comes after the key is down, so that he charges from the start and does not
        // shoot at it first.
        Dummy(Hero.Object.Position + way * 4);
        var shots = 0;
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnAttack += () => shots++;
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= charge);
        Devices.Of(Key.Space).IsPressed = false;
        Wait(0.5f);
        // The two results exclude each other: from 0.78 on the shot comes without a word, and at
        // 0.7 there is no shot but the reason is shown.
        Assert.Equal((isEnough, !isEnough), (shots > 0, Shows("Hold longer")));
    }

    /// <summary>Else he would have nothing for his patience: who walks does not shoot. He loses no more than a step by it.</summary>
    [Theory]
    [InlineData(0.65f, 1)]
    [InlineData(0.35f, 0)]
    public void Whoever_walks_and_lets_go_too_early_has_a_plain_shot_at_once_the_way_he_points(float charge, int shots)
    {
        EnterAlone(new Outing(2, Hero: 2));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Object.Position += way * 4;
        var target = Dummy(Hero.Object.Position + way * 6);
        Devices.MousePosition = Project(target.Object.Position);
        (Devices.Find("<Mouse>/rightButton")!.IsPressed, Devices.Of(Key.A).IsPressed) = (true, true);
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= charge);
        var flown = new List<Vector3>();
        Hero.Module<PlayerRangedWeaponCombatModule>().OnShot += shot => flown.Add(shot.Object.Forward);
        // He has walked since the mouse was last set, so the target is projected anew to have the
        // pointer on it as he lets go.
        Devices.MousePosition = Project(target.Object.Position);
        Devices.Find("<Mouse>/rightButton")!.IsPressed = false;
        var (before, stood) = (target.Object.Position - Hero.Object.Position, 0f);
        // Each step at less than 1 metre a second adds its duration, so the sum tells how long the
        // shot has held him up. A sixth of a second would already be too long.
        for (var end = Clock.Time + 0.5f; Clock.Time < end; Host.Step())
            stood += Hero.Module<MovementModule>().Velocity.Length() < 1 ? Clock.Delta : 0;
        Assert.Equal(shots, flown.Count);
        // The direction is compared with the way to the target at the moment of release, because
        // he walks on while the shot is prepared.
        Assert.All(flown, shot => Assert.InRange(Turn.Angle(shot, before), 0, 12));
        Assert.InRange(stood, 0, 0.15f);
    }

    [Fact]
    public void Why_no_charged_shot_comes_is_read_also_beside_a_mark_and_a_wound()
    {
        EnterAlone(new Outing(2, Hero: 2));
        var (way, anchor) = (StandBeforeLane(), Hero.Module<InjuryModule>().Anchor);
        Devices.Of(Key.Space).IsPressed = true;
        Dummy(Hero.Object.Position + way * 4);
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 0.7f);
        // The mark is set up in the callback, as the factory hands it over there: a full circle of
        // one metre right under the hero.
        Get<TargetFactory>().CreateAreaTargetAsync(Hero.Object.Position, Quaternion.Identity, mark =>
        {
            (mark.Range, mark.Angle) = (1, 360);
            mark.Show();
        }, AimMarkers.Circle);
        Devices.Of(Key.Space).IsPressed = false;
        Screen<InjuriesController>().Show(anchor, 70, DamageType.Physical, InjuryType.Damage);
        Wait(0.4f);
        // Single fails if the words are missing or shown twice. An opacity of 1 means that neither
        // the mark nor the wound has dimmed them.
        Assert.Equal(1, World.All<InjuryController>().Single(text => text.Target == anchor && text.Value.Value == "Hold longer")._veil.Opacity);
    }

    /// <summary>Whichever comes first, and a moment later, too.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_announcement_of_a_charged_shot_stands_beside_the_number_of_his_wound(bool isWoundFirst)
    {
        EnterAlone(new Outing(2));
        var (numbers, anchor) = (Screen<InjuriesController>(), Hero.Module<InjuryModule>().Anchor);
        var (overhead, together) = (Hero.Module<PlayerChargeRangedWeaponCombatModule>()._chargeIndication!, 0);
        // Ten rounds are played, because where a text floats to may differ from one to the next.
        for (var i = 0; i < 10; i++)
        {
            Say(isWoundFirst);
            Wait(0.25f);
            Say(!isWoundFirst);
            Wait(0.14f); // it drifts to its place
            for (var end = Clock.Time + 0.3f; Clock.Time < end; Host.Step())
            {
                var (word, wound) = (Find("Charged!"), Find("-163"));
                if (word is null || wound is null)
                    continue;
                // The offset of its place and what it has floated since add up to where a text is
                // seen. Being apart on one axis is enough: (100, 5) passes, (60, 10) does not.
                var apart = Vector2.Abs(word._place.Offset + word._floated() - wound._place.Offset - wound._floated());
                Assert.True(apart.X > 90 || apart.Y > 24, $"{i}: {apart}");
                together++;
            }

            // Both texts get time to vanish, so that Find does not come upon those of the round
            // before.
            Wait(1.2f);
        }

        // Steps without both texts are skipped above, so this count proves that the distance has
        // really been compared often.
        Assert.True(together > 100, $"{together}");

        void Say(bool isWound) =>
            numbers.Show(isWound ? anchor : overhead, isWound ? 163 : 0, DamageType.Physical, isWound ? InjuryType.Damage : InjuryType.Charge);

        static InjuryController? Find(string text) => World.All<InjuryController>().Find(entry => entry.Object.ActiveInScene && entry.Value.Value == text);
    }

    /// <param name="strikes">Somebody before the one he points at, who is hidden.</param>
    [Theory]
    [InlineData(6, true, false, "No clear shot")]
    [InlineData(6, true, true, null)]
    [InlineData(6, false, false, null)]
    [InlineData(25, false, false, "Out of reach")]
    public void Who_lets_go_of_a_full_charge_that_strikes_nobody_is_told_why(float distance, bool isHidden, bool strikes, string? word)
    {
        EnterAlone(new Outing(2));
        var way = StandBeforeLane();
        Devices.Of(Key.Space).IsPressed = true;
        // The target is placed with the key already down, so that he charges instead of shooting
        // at it.
        var target = Place(distance);
        if (strikes)
        {
            Place(2);
            Devices.MousePosition = Project(target.Object.Position);
        }

        // The stone stands at 4 metres, between the hero and the one at 6, but beyond the second
        // creature at 2 metres, which stays open to the shot.
        if (isHidden)
            World.Add(new SceneObject
            {
                Layer = GameLayers.Mirror,
                Position = Hero.Object.Position + way * 4 + Vector3.UnitY,
                Components = { new SphereCollider { Radius = 0.9f } },
            });
        Wait(2);
        // At 25 metres there is nobody to aim at, so the target must be null. The hidden one is
        // still aimed at, which is why the reason differs.
        Assert.Equal(distance < 20 ? target : null, Hero.Module<ChargeAimModule>().Target);
        Devices.Of(Key.Space).IsPressed = false;
        List<string> said = [];
        for (var end = Clock.Time + 0.6f; Clock.Time < end; Host.Step())
            said.AddRange(new[] { "No clear shot", "Out of reach" }.Where(Shows));
        // The result is null if nothing was said, and SingleOrDefault fails if both reasons were
        // shown in turn.
        Assert.Equal(word, said.Distinct().SingleOrDefault());

        // long enough to be read
        Assert.True(word is null || said.Count > 15, $"{said.Count}");

        Character Place(float ahead)
        {
            // The place is set again once the agent is off, as 25 metres lie beyond the lane,
            // where there may be no ground for the agent to stand on.
            var dummy = Dummy(Hero.Object.Position + way * ahead);
            dummy.Object.Get<GroundAgent>()!.Enabled = false;
            dummy.Object.Position = Hero.Object.Position + way * ahead;
            return dummy;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_full_charge_is_not_lost_to_a_tap_before_or_after_it_while_somebody_touches_him(bool before)
    {
        EnterAlone(new Outing(2));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Tame(Outing.Summon(102, Hero.Object.Position + way * 1.2f, CreatureQuality.Elite));
        var (hits, charge) = (0, Hero.Module<ChargeAttackModule>());
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnChargeHit += () => hits++;
        // He has just attacked, so a tap now cannot be answered at once and is still waiting when
        // the charge begins.
        Host.Until(() => Hero.Module<PlayerRangedWeaponCombatModule>() is { IsDue: false } || Hero.Module<PlayerMeleeWeaponCombatModule>() is { IsDue: false });
        if (before)
            Host.Press(Key.Space);
        Host.Step(2);
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => charge.Progress.Value >= 1);

        // whoever walks as he lets go shoots a moment later
        Devices.Of(Key.D).IsPressed = !before;
        Host.Step(3);
        Devices.Of(Key.Space).IsPressed = false;
        Host.Step();
        // In the second case the key goes down again one step after the release, and this new
        // press must not take the charged shot away.
        Devices.Of(Key.Space).IsPressed = !before;
        Wait(0.5f);
        Assert.True(hits > 0);
    }

    /// <summary>Else the blow that the tap asked for would hold him for as long as he charges: right among those who bite him.</summary>
    [Fact]
    public void Whoever_charges_after_a_tap_can_walk_away()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        // The returned way is not needed here, but he has to be moved to a place with open floor.
        StandBeforeLane();
        Tame(Outing.Summon(102, Hero.Object.Position - Vector3.UnitX * 1.2f, CreatureQuality.Elite));
        // The tap has to come while no attack is due, or the blow would be over before the charge
        // starts.
        Host.Until(() => Hero.Module<PlayerRangedWeaponCombatModule>() is { IsDue: false } || Hero.Module<PlayerMeleeWeaponCombatModule>() is { IsDue: false });
        Host.Press(Key.Space);
        Host.Step(2);
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value > 0.4f);
        var place = Hero.Object.Position;
        Devices.Of(Key.D).IsPressed = true;
        Wait(0.5f);
        // Somebody held in place would not get a metre away. The upper bound allows for no more
        // than a normal walk.
        Assert.InRange(Vector3.Distance(place, Hero.Object.Position), 1, 3);
    }

    /// <summary>The very one it is meant for rushes through the hero and stops behind him; the others of his bunch stand.</summary>
    [Theory]
    [InlineData(0.25f)]
    [InlineData(0.5f)]
    [InlineData(1.5f)]
    public void Whoever_rushes_through_the_hero_does_not_take_the_line_of_a_full_charge_along(float releasedAfter)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Object.Position += way * 4;
        var (here, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        var side = new Vector3(way.Z, 0, -way.X);
        // One stands straight ahead and two stand a metre to either side at 4.6 metres, about 12
        // degrees off the way. So a line to any of them stays within the 20 degrees allowed below.
        Character[] bunch = [Dummy(here + way * 4), Dummy(here + way * 4.6f + side), Dummy(here + way * 4.6f - side)];
        Array.ForEach(bunch, one => one.Object.Get<GroundAgent>()!.Enabled = false);
        var flown = default(Vector3);
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnShot += shot => flown = shot.Object.Forward;
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 1, limit: 3);
        // The one that rushes is whichever the aim has chosen, so the line is tested against its
        // own target.
        var (rusher, from, start) = (aim.Target!, aim.Target!.Object.Position, Clock.Time);
        for (var after = 0f; after < releasedAfter + 0.5f; after = Clock.Time - start)
        {
            // It goes from its place to two metres behind the hero in half a second. One that
            // starts 4 metres ahead is 1 metre ahead after 0.25 seconds and stops at 0.5.
            rusher.Object.Position = Vector3.Lerp(from, here - way * 2, Math.Min(after / 0.5f, 1));
            // The three cases let go while it still comes, as it stops behind him and a second
            // after that.
            Devices.Of(Key.Space).IsPressed = after < releasedAfter;
            if (aim.Goal is { } goal)
                Assert.InRange(Turn.Angle(goal - Hero.Object.Position, way), 0, 20);
            Host.Step();
        }

        Assert.InRange(Turn.Angle(flown, way), 0, 20);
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
        for (var released = false; Clock.Time < start + 3; Host.Step())
        {
            // It walks 3.5 metres a second from 6 metres on one side. After 1.7 seconds it has
            // made 5.95 metres and is almost straight ahead, so a shot has to lead it to hit.
            walker.Object.Position = Hero.Object.Position + way * 9 + side * (3.5f * (Clock.Time - start) - 6);
            if (points)
                Devices.MousePosition = Project(walker.Object.Position);
            if (released || Clock.Time < start + 1.7f)
                continue;
            released = true;
            // The line is read right before the release. A hit on a moving target and a shot
            // within 2 degrees of this line are possible together only if the line leads the
            // target already.
            shown = Hero.Module<ChargeAimModule>().Goal!.Value - Hero.Object.Position;
            Devices.Of(Key.Space).IsPressed = false;
        }

        Assert.Equal(1, hits);
        Assert.InRange(Turn.Angle(shown, flown), 0, 2);
    }

    /// <summary>Somebody else stands far beside it. He has not seen yet that the one he aims at has gone.</summary>
    /// <param name="charge">At which the button is let go.</param>
    /// <param name="fallsBefore">Seconds before that; negative for afterwards.</param>
    [Theory]
    [InlineData("<Keyboard>/space", 1, 0.2f)]
    [InlineData("<Keyboard>/space", 0.8f, -0.04f)]
    [InlineData("<Gamepad>/buttonSouth", 1, 0.1f)]
    [InlineData("<Mouse>/rightButton", 0.8f, -0.04f)]
    public void What_the_line_shows_as_he_lets_go_is_settled_also_if_its_target_falls_in_that_moment(string path, float charge, float fallsBefore)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Object.Position += way * 4;
        var (here, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        // The other two stand at 70 degrees to either side, so a shot that changes to one of them
        // is far from the line shown.
        foreach (var place in new[] { way * 3, Vector3.Transform(way * 4, Turn.ByYaw(70)), Vector3.Transform(way * 4, Turn.ByYaw(-70)) })
            Dummy(here + place).Object.Get<GroundAgent>()!.Enabled = false;
        var (shots, button) = (new List<Vector3>(), Devices.Find(path)!);
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnShot += shot => shots.Add(shot.Object.Forward);
        // With the mouse the target has to be pointed at; key and gamepad leave the choice to the
        // game.
        if (path.StartsWith("<Mouse", StringComparison.Ordinal))
            Devices.MousePosition = Project(here + way * 3);
        button.IsPressed = true;
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= charge);
        var target = aim.Target!;
        if (fallsBefore > 0)
        {
            Kill(target);
            Wait(fallsBefore);
        }

        var shown = aim.Goal!.Value - here;
        button.IsPressed = false;
        // For a negative time, such as -0.04, the target falls 0.04 seconds after the release. For
        // a positive one the wait is 0 and the target has fallen already.
        Wait(Math.Max(-fallsBefore, 0));
        Kill(target);
        Wait(0.6f);
        Assert.InRange(Turn.Angle(Assert.Single(shots), shown), 0, 2);
        // The line itself is checked as well, as it has to lead to the one that fell and not to a
        // neighbour.
        Assert.InRange(Turn.Angle(target.Object.Position - here, shown), 0, 10);
    }

    /// <summary>He runs all the time, and the line leads where he runs to.</summary>
    [Fact]
    public void Whoever_lets_go_of_a_charge_while_he_runs_away_strikes_those_behind_him()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        Hero.Object.Position += StandBeforeLane() * 3;
        var (line, hits) = (Hero.Module<ChargeLine>()._line, 0);
        Dummy(Hero.Object.Position + Vector3.UnitZ * 3).Object.Get<GroundAgent>()!.Enabled = false;
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnChargeHit += () => hits++;
        (Devices.Of(Key.Space).IsPressed, Devices.Of(Key.S).IsPressed) = (true, true);
        Wait(1.6f);
        Assert.InRange(Turn.Angle(line.Points[1] - line.Points[0], -Vector3.UnitZ), 0, 1);
        Devices.Of(Key.Space).IsPressed = false;
        Wait(1.2f);
        // The line led away from the dummy until the release, so this hit shows that the shot was
        // turned round to the one creature there is.
        Assert.Equal(1, hits);
    }

    /// <summary>Five creatures stand to his right, and nobody anywhere else.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_held_direction_turns_the_line_there_also_where_nobody_stands_and_then_the_game_chooses_again(bool byStick)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        Hero.Object.Position += StandBeforeLane() * 3;
        var (place, line) = (Hero.Object.Position, Hero.Module<ChargeLine>()._line);
        // They stand at -24, -12, 0, 12 and 24 degrees around X, so 35 degrees cover a line to any
        // of them.
        for (var i = 0; i < 5; i++)
            Dummy(place + Vector3.Transform(Vector3.UnitX * 3, Turn.ByYaw(i * 12 - 24))).Object.Get<GroundAgent>()!.Enabled = false;
        Devices.Of(Key.Space).IsPressed = true;
        Assert.InRange(Turn.Angle(LineAfter(1), Vector3.UnitX), 0, 35);
        foreach (var (key, way) in new[] { (Key.W, Vector3.UnitZ), (Key.A, -Vector3.UnitX), (Key.S, -Vector3.UnitZ) })
        {
            Hold(key, way);
            Assert.InRange(Turn.Angle(LineAfter(0.4f), way), 0, 1);
            // The zero vector lets go: the stick returns to its centre, or the key comes up. The
            // line then has to find the five again.
            Hold(key, default);
            Assert.InRange(Turn.Angle(LineAfter(0.6f), Vector3.UnitX), 0, 35);
        }

        void Hold(Key key, Vector3 way)
        {
            // The stick takes the direction itself, with Z as its upward axis. A key is down for
            // any way but the zero vector.
            if (byStick)
                Devices.Find("<Gamepad>/leftStick")!.Stick = new Vector2(way.X, way.Z);
            else
                Devices.Of(key).IsPressed = way != default;
        }

        Vector3 LineAfter(float seconds)
        {
            // He is held in place meanwhile, so the line turns because of the held direction and
            // not because he has moved among the creatures.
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
        // Creatures and hero get so much health that nobody falls in these 25 seconds and the
        // fight goes on to the end.
        Living.ForEach(creature => creature.Module<AttributesModule>().Hits.Value = creature.Module<AttributesModule>().Hits.MaxValue = 1e5f);
        Hero.Module<AttributesModule>().Hits.Value = Hero.Module<AttributesModule>().Hits.MaxValue = 1e6f;
        var (line, charge, button) = (Hero.Module<ChargeLine>()._line, Hero.Module<ChargeAttackModule>(), Devices.Find(path)!);
        var (shown, off, full) = (default(Vector3), new List<float>(), 0f);
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnShot += shot => off.Add(Turn.Angle(shown, shot.Object.Forward));
        Key[] ways = [Key.W, Key.D, Key.S, Key.A];
        for (var second = 0f; second < 25; second += Clock.Delta)
        {
            // Each key is held for 0.7 seconds in turn, and in the fifth turn none is: at 1.5
            // seconds the quotient is 2, so he walks with S.
            for (var i = 0; i < ways.Length; i++)
                Devices.Of(ways[i]).IsPressed = path != "<Gamepad>/buttonSouth" && (int)(second / 0.7f) % 5 == i;
            // The pointer circles him at 4 metres, 200 degrees a second, so the line is in motion
            // whenever he lets go.
            if (path == "<Mouse>/rightButton")
                Devices.MousePosition = Project(Hero.Object.Position + Vector3.Transform(Vector3.UnitX * 4, Turn.ByYaw(second * 200)));
            full = charge.Progress.Value >= 1 ? full + Clock.Delta : 0;
            // The full charge is held a little longer from shot to shot, 0.05, 0.15, 0.25 and 0.35
            // seconds, and then again from the start, so that releases fall into different
            // moments.
            button.IsPressed = charge.CanMove && full < off.Count % 4 * 0.1f + 0.05f;
            Host.Step();
            // The line is noted after each step and only while it is drawn, so a shot that starts
            // in a later step is compared with the last line the player saw.
            if (line.On)
                shown = line.Points[1] - line.Points[0];
        }

        // Without a lower bound the check below would also pass if no shot had been fired at all.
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
        // The mouse is set once and then rests. In the other case it is not touched, and the
        // choice has to be as steady.
        if (points)
            Devices.MousePosition = Project(place - Vector3.UnitX * 3);
        (Devices.Of(Key.W).IsPressed, Devices.Of(Key.A).IsPressed, Devices.Of(Key.Space).IsPressed) = (true, true, true);
        List<Character> targets = [];
        for (var passed = 0f; passed < 1.6f; passed = Clock.Time - start)
        {
            Hero.At(place.X, place.Z);
            // The ten are spread 36 degrees apart and turn 30 degrees a second, while each sways a
            // metre to and fro. After one second the fourth index is at 3 + 1 + 0.41 metres and
            // 174 degrees.
            foreach (var (i, one) in crowd.Index())
                one.Object.Position = place + Vector3.Transform(Vector3.UnitZ * (3 + i % 3 + MathF.Sin(5 * passed + i)), Turn.ByYaw(36 * i + 30 * passed));
            // A target is added only when it differs from the last one, so going back to an
            // earlier one counts as a change too.
            if (aim.Target is { } target && targets.LastOrDefault() != target)
                targets.Add(target);
            Host.Step();
        }

        Assert.Single(targets);
    }

    [Theory]
    [InlineData(CreatureQuality.Boss)]
    [InlineData(CreatureQuality.Elite)]
    public void A_shot_charged_by_key_is_meant_for_the_mightiest_and_not_for_a_dying_creature_at_his_feet(CreatureQuality quality)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Object.Position += way * 3;
        // One hit would be enough for it, and it stands far closer than the mighty one, so neither
        // nearness nor an easy kill may decide.
        Dummy(Hero.Object.Position - way * 1.5f).Module<AttributesModule>().Hits.Value = 1;
        var mighty = Tame(Outing.Summon(102, Hero.Object.Position + way * 6, quality));
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1);
        Assert.Equal(mighty, Hero.Module<ChargeAimModule>().Target);
    }

    /// <summary>Also without sparks, when it ends in the first of them.</summary>
    [Fact]
    public void A_shot_charged_by_key_is_meant_for_the_heap_close_by_and_not_for_one_elite_behind_it()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Object.Position += way * 3;
        // The four stand at 4, 5, 4 and 5 metres, between 30 and 66 degrees to one side. The elite
        // is farther off and on the other side, so a line cannot serve both.
        var heap = Enumerable.Range(0, 4).Select(i => Dummy(Hero.Object.Position + Vector3.Transform(way * (4 + i % 2), Turn.ByYaw(30 + i * 12)))).ToList();
        _ = Tame(Outing.Summon(102, Hero.Object.Position + Vector3.Transform(way * 5.5f, Turn.ByYaw(-20)), CreatureQuality.Elite));
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1);
        Assert.Contains(Hero.Module<ChargeAimModule>().Target, heap);
    }

    [Fact]
    public void Aiming_a_charged_shot_at_a_crowd_leaves_no_garbage()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        for (var i = 0; i < 12; i++)
            Dummy(Hero.Object.Position + Vector3.Transform(Vector3.UnitZ * (3 + i % 4), Turn.ByYaw(i * 30)));
        // Without the behaviour tree he does not attack by himself, so the garbage of plain shots
        // does not enter the measurement.
        Hero.Module<PlayerBehaviourTreeModule>().Current = null;
        Wait(3);
        // What an idle frame allocates is taken off later, so that only the aiming is judged.
        var idle = Garbage();
        Devices.Of(Key.Space).IsPressed = true;
        Wait(3);
        Assert.NotNull(Hero.Module<ChargeAimModule>().Goal);
        // There is no lower bound, as a charging frame may well allocate less than an idle one.
        Assert.InRange(Garbage() - idle, long.MinValue, 64);

        long Garbage()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            // A hundred steps are averaged, which evens out single frames that allocate more than
            // others.
            Host.Step(100);
            return (GC.GetAllocatedBytesForCurrentThread() - before) / 100;
        }
    }

    [Fact]
    public void A_crown_outlasts_a_charged_shot_in_the_first_dungeon()
    {
        const int Thornling = 101;
        EnterAlone(new Outing(1));
        LeaveNothingToChance();
        Hero.Grant(BonusType.DamagePercent, 3);
        var way = StandBeforeLane();
        Devices.Of(Key.Space).IsPressed = true;
        Wait(2);
        // The elite is summoned after two seconds of charging, so no plain shot has weakened it
        // before the charged one strikes.
        var elite = Outing.Summon(Thornling, Hero.Object.Position + way * 4, CreatureQuality.Elite);
        elite.Module<EnemyBehaviourTreeModule>().Current = null;
        Wait(0.5f);
        var whole = elite.Health();
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => elite.Health() < whole, limit: 2);
        Assert.True(elite.IsAlive);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Every_hero_s_shot_is_charged_in_about_a_second_and_signs_tell_when_he_may_let_go_and_when_it_is_full(int hero)
    {
        EnterAlone(new Outing(2, Hero: hero));
        var (gauge, ring) = (World.First<ChargeGaugeView>()!, World.First<ChargeAttackView>()!._chargeProgress!);
        var (sign, pale) = (gauge._ready, ring.Color);
        Devices.Of(Key.Space).IsPressed = true;
        var (start, charge) = (Clock.Time, Hero.Module<ChargeAttackModule>());
        // The ring's change of colour is the sign that he may let go. It has to come when the
        // charge is enough, and not later than at 0.85.
        Host.Until(() => ring.Color != pale, limit: 1);
        Assert.InRange(charge.Progress.Value, charge.Enough, 0.85f);
        Assert.Equal((ring.Color, false), (gauge._filling.Color, sign.ActiveInScene));
        Host.Until(() => sign.ActiveInScene, limit: 1);
        // The second sign means a full charge, so this is the time it takes: one second, give or
        // take 0.15.
        Assert.InRange(Clock.Time - start, 0.85f, 1.15f);
        Devices.Of(Key.Space).IsPressed = false;
        Host.Step();
        Assert.False(sign.ActiveInScene);
    }

    /// <summary>Else he would have one thing to do: only whoever stands and strikes, and then charges, does best.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_charge_pays_once_the_sparks_are_lit_and_most_when_many_stand_in_a_row(int hero)
    {
        EnterAlone(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        LeaveNothingToChance();

        // a gust would blow the target out of reach
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var way = StandBeforeLane();
        List<EnemyCharacter> row = [Dummy(Hero.Object.Position + way * 4)];
        var (charge, sparks) = (Hero.Module<ChargeAttackModule>(), Hero.Module<SparksModule>());
        Wait(1);
        // The condition says when he starts a charge: not at all, whenever he can, or once the
        // sparks are full. The three are measured one after the other on a single target.
        var (plain, charged, both) = (Strength(() => false), Strength(() => true), Strength(() => sparks.AreFull));
        // Strength reads this same list, so from here on it adds up the losses of three creatures.
        row.AddRange([Dummy(Hero.Object.Position + way * 5.2f), Dummy(Hero.Object.Position + way * 6.4f)]);
        var (chargedAtRow, bothAtRow) = (Strength(() => true), Strength(() => sparks.AreFull));
        Assert.InRange(charged / plain, 0.55f, 1);
        Assert.InRange(both / plain, 1.2f, 1.7f);
        // In a row, charging without sparks brings hardly more than plain shots at one, but with
        // sparks more than twice as much.
        Assert.True(chargedAtRow < 1.1f * plain && bothAtRow > 2 * plain);

        float Strength(Func<bool> wants)
        {
            // The sparks are emptied first, so that no measurement profits from those lit in the
            // one before.
            sparks.Take();
            var before = row.ConvertAll(creature => creature.Health());
            for (var passed = 0f; passed < 30; passed += Clock.Delta)
            {
                // Once down, the key stays down until the charge is full, even if the condition no
                // longer holds. At a progress of 1 it comes up for the shot, and then the
                // condition is asked again.
                Devices.Of(Key.Space).IsPressed = charge.Progress.Value < 1 && charge.CanMove && (Devices.Of(Key.Space).IsPressed || wants());
                Host.Step();
            }

            Devices.Of(Key.Space).IsPressed = false;
            // The shots still in the air have to land before the health is compared.
            Wait(1);
            return row.Zip(before, (creature, health) => health - creature.Health()).Sum();
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_whirlwind_does_more_to_each_around_him_than_the_shots_that_it_takes(int hero)
    {
        EnterAlone(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        LeaveNothingToChance();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var way = StandBeforeLane();
        // One stands before him and one behind, both at 1.8 metres, so only something that goes
        // all round reaches both at a time.
        var row = new[] { 1.8f, -1.8f }.Select(distance => Dummy(Hero.Object.Position + way * distance)).ToList();
        Wait(1);
        var plain = Strength();
        Hero.Grant(BonusType.Whirldwind, 1);
        Hero.Grant(BonusType.WhirlwindAddsRangedDamage, 0.3f);
        // The key stays down through the whole second measurement, so he whirls for all of these
        // 20 seconds.
        Devices.Of(Key.Space).IsPressed = true;
        var whirl = Strength();
        // Each is compared with the one who lost more to plain shots, since those go at one
        // creature at a time. If the losses were 1000 and 0, each has to lose 1700 to 3200 now.
        Assert.All(whirl, lost => Assert.InRange(lost / plain.Max(), 1.7f, 3.2f));

        List<float> Strength()
        {
            var before = row.ConvertAll(creature => creature.Health());
            Wait(20);
            return [.. row.Zip(before, (creature, health) => health - creature.Health())];
        }
    }

    /// <summary>His light is the wider the more sparks he takes along.</summary>
    [Theory]
    [InlineData(0, 0.25f, true)]
    [InlineData(0, 0.6f, false)]
    [InlineData(SparksModule.Most, 0.55f, true)]
    [InlineData(SparksModule.Most, 1.1f, false)]
    public void A_charged_shot_strikes_whoever_its_light_touches(int sparks, float beside, bool strikes)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var (way, bow) = (StandBeforeLane(), Hero.Module<PlayerChargeRangedWeaponCombatModule>());
        LetTheHeroEndureAll();
        var creature = Dummy(Hero.Object.Position);
        creature.Object.Get<GroundAgent>()!.Enabled = false;
        // Its middle is off the line by its own radius and the given distance, so the distance is
        // the gap between the line and its edge.
        creature.Object.Position = Hero.Object.Position + way * 4 + new Vector3(way.Z, 0, -way.X) * (creature.HitableRadius + beside);
        var isStruck = false;
        bow.OnChargeHit += () => isStruck = true;
        // Sparks and shot are given to the bow directly, without a charge, so neither the aim nor
        // a plain hit can change the direction or the number.
        bow.GiveSparks(sparks);
        bow.Shot(Hero.Object.Position + Vector3.UnitY, Turn.Along(way), 1, 0, 0);
        Wait(1);
        Assert.Equal(strikes, isStruck);
    }

    /// <summary>One stands in reach of his blade, or nobody does and he only swings it.</summary>
    [Theory]
    [InlineData(1.8f, CreatureQuality.Common, 0.7f)]
    [InlineData(1.8f, CreatureQuality.Elite, 0)]
    [InlineData(5, CreatureQuality.Common, 0)]
    public void A_tap_is_seen_and_throws_a_small_creature_back(float distance, CreatureQuality quality, float thrown)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var way = StandBeforeLane();
        var creature = Tame(Outing.Summon(102, Hero.Object.Position + way * distance, quality));
        Wait(1);
        var (place, blade) = (creature.Object.Position, Hero.Module<PlayerMeleeWeaponCombatModule>());
        Assert.False(blade._slash!.Active);
        Host.Press(Key.Space);
        // The slash has to be seen in each case, also with the creature 5 metres away, where the
        // blade reaches nobody.
        Host.Until(() => blade._slash.Active, limit: 1);
        Wait(1);
        // Only the common creature within reach is moved, by 0.7 metres; the elite and the distant
        // one have to stay within 0.1 of their place.
        Assert.Equal(thrown, Vector3.Distance(place, creature.Object.Position), tolerance: 0.1f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_tap_up_close_is_a_blow_at_all_before_him_and_pays_but_does_not_double_the_damage(int hero)
    {
        EnterAlone(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        LeaveNothingToChance();

        // a gust would blow the target out of reach
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var way = StandBeforeLane();
        // The second one stands 60 degrees aside, off the line of the shots at the first, so it is
        // hurt only by something that sweeps.
        var (target, other) = (Dummy(Hero.Object.Position + way * 1.8f), Dummy(Hero.Object.Position + Vector3.Transform(way * 2, Turn.ByYaw(60))));
        Wait(1);
        var shot = Strength(taps: false);
        // This has to be checked before the taps, as it proves that plain shots alone leave the
        // second creature whole.
        Assert.Equal(other.Module<AttributesModule>().Hits.MaxValue, other.Health());
        var struck = Strength(taps: true);
        Assert.True(other.Health() < other.Module<AttributesModule>().Hits.MaxValue);
        // Tapping has to be worth at least a tenth more than plain shots, but no more than 1.6
        // times as much.
        Assert.InRange(struck / shot, 1.1f, 1.6f);

        float Strength(bool taps)
        {
            var (whole, place) = (target.Health(), target.Object.Position);
            for (var passed = 0f; passed < 20; passed += Clock.Delta)
            {
                target.Object.Position = place; // a blow throws it back
                // The key is down for the first 0.06 seconds of every 0.3, which makes a little
                // more than three taps a second.
                Devices.Of(Key.Space).IsPressed = taps && passed % 0.3f < 0.06f;
                Host.Step();
            }

            Devices.Of(Key.Space).IsPressed = false;
            Wait(1);
            return whole - target.Health();
        }
    }

    [Fact]
    public void A_ring_as_wide_as_his_blade_reaches_tells_when_a_tap_strikes_and_the_blow_leaves_a_trail()
    {
        EnterAlone(new Outing(2));
        var way = StandBeforeLane();
        var target = Dummy(Hero.Object.Position + way * 6);
        var blade = Hero.Module<PlayerMeleeWeaponCombatModule>();
        Wait(1);
        // With the creature at 6 metres a tap would strike nobody, so the ring must not be seen
        // yet.
        Assert.False(blade._rangeCircle!.Active);

        target.Object.Position = Hero.Object.Position + way * 1.8f;
        Wait(0.5f);
        // The ring is scaled by the blade's reach itself, so a change of that range has to show in
        // its size at once.
        Assert.Equal((true, blade.GetAttackRange), (blade._rangeCircle.Active, blade._rangeCircle.LocalScale.X));
        Assert.DoesNotContain(World.All<Trail>(), trail => trail == blade._trail && trail.On);
        Host.Press(Key.Space);
        Host.Until(() => World.All<Trail>().Exists(trail => trail == blade._trail && trail.On), limit: 1);
    }

    [Fact]
    public void A_second_tap_at_a_creature_that_has_just_fallen_does_not_keep_him_where_he_stands()
    {
        EnterAlone(new Outing(2));
        var way = StandBeforeLane();
        var target = Dummy(Hero.Object.Position + way * 1.8f);
        // He has just shot, so the blow that the taps ask for has to wait, and the target can fall
        // before it is struck.
        Host.Until(() => Hero.Module<PlayerRangedWeaponCombatModule>() is { IsDue: false });
        Host.Press(Key.Space);
        Devices.Of(Key.Space).IsPressed = true;
        Host.Step(2);
        Kill(target);
        Devices.Of(Key.Space).IsPressed = false;
        Wait(1);
        // A blow still waiting for the fallen creature would keep him from moving.
        Assert.True(Hero.Module<MovementModule>().CanMove());
    }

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
        // The target comes 2 centimetres nearer at each step, so the distance at which he notices
        // it is known that precisely.
        for (var distance = 11f; eyes.Enemy != target; distance -= 0.02f)
        {
            target.Object.Position = Hero.Object.Position + way * distance;
            Host.Step();
        }

        // Being noticed must already mean being in reach. The lower bound makes sure that the
        // granted radius has had its effect.
        Assert.InRange(Vector3.Distance(target.Object.Position, Hero.Object.Position), 9, bow.GetAttackRange);
    }

    [Fact]
    public void A_full_charge_flies_at_the_nearest_creature_also_beyond_reach_and_whichever_way_he_looks()
    {
        EnterAlone(new Outing(2, Hero: 2));
        var way = StandBeforeLane();
        var target = Dummy(Hero.Object.Position + way * 9);
        // He looks away from the target, so it has to be the charged shot that finds the
        // direction.
        Hero.Object.Rotation = Turn.Along(-way);
        Wait(2);
        var whole = target.Health();
        Devices.Of(Key.Space).IsPressed = true;
        Wait(2.5f);
        // At 9 metres he has no enemy and has not hurt it in all that time, so plain shots do not
        // reach so far, and the loss below is the charged shot's.
        Assert.Equal((null, whole), (Hero.Module<BaseEnemyModule>().Enemy, target.Health()));
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => target.Health() < whole, limit: 2);
    }

    [Theory]
    [InlineData(GameDifficulty.Easy)]
    [InlineData(GameDifficulty.Medium)]
    [InlineData(GameDifficulty.Nightmare2)]
    public void However_many_strike_him_he_has_the_time_to_get_away_but_not_for_ever(GameDifficulty difficulty)
    {
        EnterAlone(new Outing(2, difficulty));
        Wait(3);
        var life = Hero.Module<AttributesModule>().Hits;
        // The three calls follow on each other without healing: half his health has to be left
        // after one second, 0.15 after three, and nothing after eight.
        Assert.True(HealthAfter(1) >= 0.5f);
        Assert.True(HealthAfter(2) >= 0.15f);
        Assert.Equal(0, HealthAfter(5));

        float HealthAfter(float seconds)
        {
            // Each step brings a blow worth his whole health, so the time he lasts depends on his
            // protection and not on the strength of the blows.
            for (var end = Clock.Time + seconds; Clock.Time < end && life.Value > 0; Host.Step())
                Hero.Strike(life.MaxValue);
            return life.Progress;
        }
    }

    /// <summary>All three hold the same weapons.</summary>
    [Fact]
    public void Each_hero_has_his_own_reach_pace_speed_and_health_and_none_strikes_a_fifth_harder()
    {
        Begin(new Outing(2));
        // Measure starts a new outing for each hero in turn, so these measurements need an outing
        // to go on from.
        var heroes = Enumerable.Range(1, 3).Select(Measure).ToList();
        foreach (var kind in heroes[0].Keys)
        {
            var values = heroes.Select(hero => hero[kind]).Order().ToList();
            // The sorted values are divided by their neighbours: 4, 5 and 6 give 1.25 and 1.2,
            // both above 1.14. For damage the greatest is divided by the least instead, as it has
            // to stay close.
            var steps = values.Skip(1).Zip(values, (more, less) => more / less);
            if (kind == "damage")
                Assert.True(values[^1] / values[0] < 1.2f, $"{kind}: {string.Join(", ", values)}");
            else
                Assert.All(steps, step => Assert.True(step > 1.14f, $"{kind}: {string.Join(", ", values)}"));
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Each_skill_is_used_twice_in_the_first_quarter_of_a_minute(int hero)
    {
        Begin(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        // Tamed creatures remain as targets for the skills without ending the measurement by
        // hurting him.
        Living.ForEach(creature => Tame(creature));
        var slots = Hero.Module<PlayerAbilitiesModule>().Slots;
        var (casts, casting) = (new int[slots.Count], new bool[slots.Count]);
        for (var second = 0f; second < 15; second += Clock.Delta)
        {
            // a step towards it now and then, as skills need one
            Devices.Of(Key.W).IsPressed = second % 2 < 0.1f;
            Devices.Of(Key.S).IsPressed = second % 2 is > 1 and < 1.1f;
            // one is near; into a crowd he would not rush
            foreach (var (i, creature) in Living.Index())
                creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * (i == 0 ? 3 : 12);
            Host.Step();
            for (var i = 0; i < slots.Count; i++)
            {
                // A cast is recent for several steps, so it is counted only at the first of them,
                // when the flag from the step before is still false.
                casts[i] += slots[i].ElapsedTimeFromLastCast < 0.1f && !casting[i] ? 1 : 0;
                casting[i] = slots[i].ElapsedTimeFromLastCast < 0.1f;
            }
        }

        Assert.All(casts, count => Assert.True(count >= 2, string.Join(", ", casts)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void No_skill_is_spent_on_a_cleared_room_and_missing_in_the_next(int hero)
    {
        Begin(new Outing(2, Hero: hero));
        Living.ForEach(creature => Tame(creature));
        // Time passes with creatures about, so skills may be used, and their cooldowns run on
        // before the room is cleared.
        Wait(9);
        ClearRoom();
        Wait(2);
        // Stopping after a step is the moment when a skill would be cast, so this gives him the
        // chance to waste one in the empty room.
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
        // The first slot has just been used and the second has waited for 100 seconds, so only the
        // second can be cast when he stops.
        var slots = Hero.Module<PlayerAbilitiesModule>().Slots;
        (slots[0].ElapsedTimeFromLastCast, slots[1].ElapsedTimeFromLastCast) = (0, 100);
        StepAside();
        // Nobody at 9 metres is in reach, so the cooldown stays 0. At 3 metres the skill is cast
        // and its full 8 seconds are still to run.
        Assert.Equal(cooldown, slots[1].GetCooldownTime());
    }

    [Theory]
    [InlineData(Key.W, true)]
    [InlineData(Key.D, true)]
    [InlineData(Key.S, false)]
    public void The_delver_hooks_nobody_whom_he_has_just_left(Key way, bool hooks)
    {
        EnterAlone(new Outing(2, Hero: 2) { Piece = "Ground 0" });
        Dummy(Hero.Object.Position + Vector3.UnitZ * 4);
        // Here the first slot is ready and the second has just been used, so the hook is the skill
        // that may follow the step.
        var slots = Hero.Module<PlayerAbilitiesModule>().Slots;
        (slots[0].ElapsedTimeFromLastCast, slots[1].ElapsedTimeFromLastCast) = (100, 0);
        Devices.Of(way).IsPressed = true;
        Wait(0.2f);
        Devices.Of(way).IsPressed = false;
        // He has to stand for a moment, as the skill is cast after the step. Its cooldown then
        // tells whether it was.
        Wait(0.3f);
        Assert.Equal(hooks, slots[0].GetCooldownTime() > 0);
    }

    /// <summary>His skills are not measured either: one of them pushes away whoever stands before him.</summary>
    private static void LeaveNothingToChance()
    {
        // The hero of the running outing is changed here, so it has to be called after the outing
        // is entered, and again for each new one.
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        // The bonus and the base probability of the weapons both lead to critical hits, so both
        // are taken away; otherwise one loss of health could not be compared with another.
        Hero.Grant(BonusType.CriticalHitChance, -1);
        foreach (var weapon in Hero.Controller.Modules.OfType<WeaponCombatModule>())
            weapon.BaseCriticalHitProbability = 0;
    }

    /// <summary>Where the mouse points at that place.</summary>
    private static Vector2 Project(Vector3 place) =>
        Camera.Main!.ToView(place) is var view ? new Vector2(view.X, view.Y) * Quendal.Engine.Screen.Size : default;

    /// <summary>Skills are cast when he stops.</summary>
    private void StepAside()
    {
        // A step of 0.3 seconds and as long a rest: the rest is needed, or the test would look
        // before the skill is cast.
        Devices.Of(Key.D).IsPressed = true;
        Wait(0.3f);
        Devices.Of(Key.D).IsPressed = false;
        Wait(0.3f);
    }

    /// <summary>Puts him where nothing stands in his way for so many metres, and returns that way.</summary>
    private static Vector3 StandBeforeLane()
    {
        var start = Hero.Object.Position;
        // Spots are tried by rows, each in 24 directions, 15 degrees apart. A direction fits if
        // all 40 points at every quarter of a metre, from 0 to 9.75, have ground within a
        // centimetre. The search ends at the first that fits and throws if there is none.
        var (place, way) = (
            from z in Enumerable.Range(0, 12)
            from x in Enumerable.Range(-6, 13)
            from yaw in Enumerable.Range(0, 24)
            let spot = start + new Vector3(x, 0, z)
            let ahead = Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(yaw * 15))
            where Enumerable.Range(0, (int)(LaneLength * 4)).All(step => Ground.Nearest(spot + ahead * (step / 4f), 0.01f, out _))
            select (spot, ahead)).First();
        // He is moved here, so positions read before the call are out of date. The returned way
        // has length one, so a factor of 3 means three metres.
        Hero.At(place.X, place.Z);
        return way;
    }

    private Dictionary<string, float> Measure(int hero)
    {
        const float seconds = 12;
        GoOn(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        ClearRoom();
        Wait(5);
        LeaveNothingToChance();
        // His walking speed is the distance covered in half a second of W, divided by that time,
        // with getting up to pace included for every hero alike.
        var start = Hero.Object.Position;
        Devices.Of(Key.W).IsPressed = true;
        Wait(0.5f);
        Devices.Of(Key.W).IsPressed = false;
        var speed = Vector3.Distance(start, Hero.Object.Position) / 0.5f;

        var way = StandBeforeLane();
        var (target, eyes, reach) = (Dummy(Hero.Object.Position + way * LaneLength), Hero.Module<BaseEnemyModule>(), LaneLength);
        // The target is drawn nearer by 0.1 metres at a time, with as many seconds for him to
        // notice it, until he has an enemy.
        for (; eyes.Enemy is null; reach -= 0.1f)
        {
            // This ends the search with a failure if he still sees nobody at two metres, instead
            // of moving the target through him.
            Assert.True(reach > 2);
            target.Object.Position = Hero.Object.Position + way * reach;
            Wait(0.1f);
        }

        // Health and shots are counted from the moment the target is in reach, so the search
        // before does not lower pace or damage.
        var (shots, whole) = (0, target.Health());
        Hero.Module<PlayerRangedWeaponCombatModule>().OnAttack += () => shots++;
        Wait(seconds);
        // The keys have to be the same for all heroes, as the caller goes through those of the
        // first and treats damage apart from the rest.
        return new()
        {
            ["reach"] = reach,
            ["pace"] = shots / seconds,
            ["speed"] = speed,
            ["health"] = Hero.Module<AttributesModule>().Hits.MaxValue,
            ["damage"] = (whole - target.Health()) / seconds,
        };
    }
}
