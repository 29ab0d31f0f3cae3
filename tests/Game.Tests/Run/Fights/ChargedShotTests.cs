/*
 * Runs whole fights in a simulated game and checks how the hero's charged shot fills, flies,
 * strikes and is announced. A scenario enters a dungeon first, since the hero and his modules are
 * read from the running game, then places targets, holds Space or another charge button, and steps
 * the clock until the charge stands where the case wants it. Letting the button go looses the
 * shot, and the loss of health, the events counted and the texts on the screen are compared with
 * the numbers of the case. A key stays down until it is set otherwise, so the order of pressing,
 * placing and stepping decides what may be shot at. Losses are taken against a health read shortly
 * before, because plain shots fly whenever he isn't charging.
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

/// <summary>When a charged shot flies, what it passes, and what it is worth.</summary>
public sealed class ChargedShotTests : HeroOuting
{
    /// <summary>And a shot that was charged without any is no better than the plain ones that fly meanwhile.</summary>
    /// <param name="left">What each one leaves of it for the next.</param>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0.9f)]
    [InlineData(GameDifficulty.Hard, 0.5f)]
    public void Each_plain_hit_lights_a_spark_and_a_charged_shot_takes_them_through_three_creatures_and_grows_weaker(GameDifficulty difficulty, float left)
    {
        EnterAlone(new Outing(2, difficulty));
        var bow = Hero.Module<PlayerChargeRangedWeaponCombatModule>();
        // The right side is worked out first, so both ends take the mean of the old range. Each
        // hit is then worth the same and one plain hit can serve as the unit for the charged ones.
        bow.DamageMin = bow.DamageMax = (bow.DamageMin + bow.DamageMax) / 2;
        LeaveNothingToChance();
        // Grants the negative of whatever he has of this bonus, so that the sum is nothing and no
        // burning mixes with the losses measured below.
        Hero.Grant(BonusType.LivingFlame, -Hero.Module<BonusesModule>().GetBonusValue(BonusType.LivingFlame));
        var way = StandBeforeLane();
        // They stand 3, 4.5 and 6 metres off in one line, so that a single shot can pass through
        // each in turn.
        var row = Enumerable.Range(0, 3).Select(i => Dummy(Hero.Object.Position + way * (3 + 1.5f * i))).ToList();
        var (sparks, whole) = (Hero.Module<SparksModule>(), row[0].Health());
        Host.Until(() => row[0].Health() < whole);
        // Loss by the first hit is the unit for the ratios below. It has to be read before a
        // second one lands.
        var plain = whole - row[0].Health();
        Assert.Equal(1, sparks.Lit.Value);
        // With equal hits, three take 3 units and the fourth takes 4, so this waits for the
        // fourth. Three sparks lit after four hits shows that the count stops at three.
        Host.Until(() => row[0].Health() < whole - 3.5f * plain);
        Assert.Equal((3, 3), (sparks.Lit.Value, World.First<ChargeAttackView>()!._sparks.Count(spark => spark.Light.ActiveInScene)));

        var full = Charge();
        // Ratios between neighbours: on Hard a first loss of 100 is followed by 50 and 25, on Easy
        // by 90 and 81. The difficulty changes only what is left for the next, not the range for
        // the first.
        Assert.InRange(full[0] / plain, 4.2f, 5.4f);
        Assert.Equal(left, full[1] / full[0], tolerance: 0.02f);
        Assert.Equal(left, full[2] / full[1], tolerance: 0.02f);
        // The shot has used up its sparks. The next charge therefore starts with none, which is
        // what makes it the cold one to compare.
        Assert.Equal(0, sparks.Lit.Value);
        var cold = Charge();
        Assert.InRange(cold[0] / plain, 1.2f, 2);
        Assert.Equal([0, 0], cold[1..]); // without sparks it ends in the first

        // Holds for two seconds, lets go and gives what each of the three has lost. Health is read
        // at the last moment before letting go, so plain shots still in the air when the hold
        // began don't count. The 0.4 seconds after the first loss give the shot time to reach the
        // second and third.
        List<float> Charge()
        {
            Devices.Of(Key.Space).IsPressed = true;
            Wait(2);
            var before = row.ConvertAll(creature => creature.Health());
            Devices.Of(Key.Space).IsPressed = false;
            Host.Until(() => row[0].Health() < before[0]);
            Wait(0.4f);
            Devices.Of(Key.Space).IsPressed = true;
            return [.. row.Zip(before, (creature, health) => health - creature.Health())];
        }
    }

    /// <summary>Else whoever runs in circles and shoots without looking wins his fights. Who stops for it needs no advice.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Half_a_charge_fills_on_the_way_and_the_rest_once_he_stands(bool stops)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Dummy(Hero.Object.Position + new Vector3(0, 0, 6));
        var charge = Hero.Module<ChargeAttackModule>();
        Devices.Of(Key.Space).IsPressed = true;
        // Turning round every 0.3 seconds keeps him walking without leaving the place. Twelve
        // rounds are 3.6 seconds of walking; whoever stops breaks off after the fourth, at 1.2
        // seconds.
        for (var i = 0; i < 12; i++)
        {
            (Devices.Of(Key.D).IsPressed, Devices.Of(Key.A).IsPressed) = (i % 2 == 0, i % 2 == 1);
            Wait(0.3f);
            Assert.InRange(charge.Progress.Value, 0.2f, 0.7f);
            if (stops && i == 3)
                break;
        }

        // Walking carries the charge past one half, but even 3.6 seconds of it don't bring it
        // beyond 0.7.
        Assert.InRange(charge.Progress.Value, 0.5f, 0.7f);
        Devices.Of(Key.D).IsPressed = Devices.Of(Key.A).IsPressed = false;
        // Time enough for the rest to fill while he stands, though the long walk before didn't
        // fill it.
        Wait(0.65f);
        // Both cases end with a full charge. Only the one who walked all twelve rounds reads the
        // advice; after the short walk it would be needless.
        Assert.Equal((1, !stops), (charge.Progress.Value, Screen<CaptionController>().Now is { Key: "combat/stand_and_charge" }));
    }

    /// <summary>He has a plain shot, and would believe that the game has swallowed his charge.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_lets_go_of_half_a_charge_is_told_what_it_waited_for_if_he_walks(bool walks)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Dummy(Hero.Object.Position + new Vector3(0, 0, 6));
        (Devices.Of(Key.Space).IsPressed, Devices.Of(Key.D).IsPressed) = (true, walks);
        // Both the walking and the standing hero pass one half, so the two cases let go at the
        // same progress and differ only in whether he moves.
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value > 0.5f, limit: 3);
        Devices.Of(Key.Space).IsPressed = false;
        Wait(0.1f);
        // The caption is checked by its key and by the words on the screen, so a key without its
        // text would fail, too.
        Assert.Equal((walks, walks), (Screen<CaptionController>().Now is { Key: "combat/stand_and_charge" }, Shows("Stand to fill it")));
    }

    /// <summary>Somebody stands before him, and others behind that one, right beside him, and a little aside of the line.</summary>
    [Theory]
    [InlineData(1, true, false, false)]
    [InlineData(2, true, false, true)]
    [InlineData(3, false, true, false)]
    public void One_hero_s_charged_shot_goes_through_a_row_another_s_parts_in_three_and_the_third_one_s_strikes_all_around(
        int hero, bool strikesBehind, bool strikesBeside, bool strikesAside)
    {
        EnterAlone(new Outing(2, Hero: hero));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        // The way turned by a quarter on the floor: (0, 0, 1) becomes (1, 0, 0). Adding it moves a
        // place sideways, subtracting it moves it to the other side.
        var side = new Vector3(way.Z, 0, -way.X);
        // Pressed before anybody is there to shoot at. Otherwise a plain shot could take health
        // from the first one and the check on him would prove nothing.
        Devices.Of(Key.Space).IsPressed = true;
        var (feet, first) = (Hero.Object.Position, Dummy(Hero.Object.Position + way * 3.3f));
        // In the order of the three flags: 7 metres off behind the first, 2 metres beside him, and
        // 6 metres off but 1.85 to the other side. Each place is reached by another kind of shot.
        var others = new[] { way * 7, way * 3.3f + side * 2, way * 6 - side * 1.85f }.Select(place => Dummy(feet + place)).ToList();
        // With their agents off they stay where they have been put, even close to one another.
        others.ForEach(one => one.Object.Get<GroundAgent>()!.Enabled = false);
        Devices.MousePosition = Project(first.Object.Position);
        Wait(2);
        // Lit only now, after the hold, so that each hero shoots with all of his sparks whatever
        // he did before.
        Hero.Module<SparksModule>().LightAll();
        var before = others.ConvertAll(one => one.Health());
        Devices.Of(Key.Space).IsPressed = false;
        Wait(0.7f);
        // An untouched dummy has 1e5 health, so anything less means that he has been struck.
        Assert.True(first.Health() < 1e5f);
        // Compares the three in one go and in order: for the first hero it must read true, false,
        // false.
        Assert.Equal([strikesBehind, strikesBeside, strikesAside], others.Zip(before, (one, health) => one.Health() < health));
    }

    [Fact]
    public void Whoever_charges_walks_slowly_until_he_lets_go()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        Devices.Of(Key.D).IsPressed = true;
        // He needs a moment to reach his full pace. Measured at once, it would be too low and the
        // ratio below too high.
        Wait(0.3f);
        var pace = Pace();
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.4f);
        // About two thirds of his pace while he charges: from 6 metres a second, between 3.78 and
        // 4.14.
        Assert.InRange(Pace() / pace, 0.63f, 0.69f);
        Devices.Of(Key.Space).IsPressed = false;
        (Devices.Of(Key.D).IsPressed, Devices.Of(Key.A).IsPressed) = (false, true);
        // By now he has turned and is walking the other way. The pace must be the old one again,
        // so the slowing ends with the charge.
        Wait(0.5f);
        Assert.Equal(pace, Pace(), 0.1f);

        // Only the length of the velocity counts, so walking left and walking right can be
        // compared.
        float Pace() => Hero.Module<MovementModule>().Velocity.Length();
    }

    /// <summary>
    /// The last number is how many metres the creature is moved. Three sparks raise it from 1.6 to
    /// 2.8 for a common one, an elite one is moved half as far, and a boss stays where it is.
    /// </summary>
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
        Wait(2);
        // Summoned once the charge is full, so that it stands close only at the moment that
        // matters.
        var creature = Tame(Outing.Summon(Rootboar, Hero.Object.Position + way * 1.4f, quality));
        Wait(0.1f);
        var (before, weapon) = (Distance(), creature.Module<MeleeWeaponCombatModule>());
        // It has to be in the middle of a blow, or there would be nothing for the throw to break
        // off.
        weapon.Attack(Hero);
        // Set straight to the number of the case, and just before letting go, so that no hit in
        // between can change it.
        Hero.Module<SparksModule>().Lit.Value = sparks;
        Devices.Of(Key.Space).IsPressed = false;
        Host.Step(2);
        // Two steps after letting go a common creature has lost its blow, while elite ones and
        // bosses still strike.
        Assert.Equal(quality == CreatureQuality.Common, !weapon.IsAttacking);
        Wait(0.3f);
        // Measured as growth of the distance, not as a place, since the creature may have moved
        // before. The tolerance of 0.25 is far below the gaps between the cases.
        Assert.Equal(thrown, Distance() - before, tolerance: 0.25f);

        float Distance() => Vector3.Distance(Hero.Object.Position, creature.Object.Position);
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
        // Comes at 1.2 metres when the charge is already full, so what is tested is the letting go
        // beside somebody, not the charging.
        var creature = Tame(Outing.Summon(Rootboar, Hero.Object.Position + way * 1.2f, quality));
        Wait(0.5f);
        var hits = 0;
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnChargeHit += () => hits++;
        Devices.Of(Key.Space).IsPressed = false;
        Wait(1);
        // Exactly one: the shot must neither be left out because somebody is too close nor strike
        // the same creature twice.
        Assert.Equal(1, hits);
        Assert.True(creature.IsAlive);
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
        // The cases put a post at 0.9 metres to either side or straight ahead, where it is passed,
        // then one at 2 metres that stops the shot, and a railing at 3 metres that doesn't.
        EnterAlone(new Outing(2));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        var target = Dummy(Hero.Object.Position + way * 6);
        Devices.Of(Key.Space).IsPressed = true;
        // A post 0.3 metres thick to each side of its middle. Its place is counted along his way
        // and then across it, and it stands higher than the line of the shot unless its tag lets
        // shots over.
        World.Add(new SceneObject
        {
            Tag = tag,
            Layer = GameLayers.Mirror,
            Position = Hero.Object.Position + way * ahead + new Vector3(way.Z, 0, -way.X) * aside + Vector3.UnitY,
            Components = { new CapsuleCollider { Radius = 0.3f, Height = 3 }, new Obstacle() },
        });
        Wait(2);
        var (sparks, before) = (Hero.Module<SparksModule>(), target.Health());
        sparks.LightAll();
        Devices.Of(Key.Space).IsPressed = false;
        // Until he no longer aims, which is when the shot has left. His sparks must be gone at
        // that moment, in each case, also when they come back later.
        Host.Until(() => !Hero.Module<ChargeAttackModule>().IsAiming, limit: 2);
        Assert.Equal(0, sparks.Lit.Value);
        // Held again at once, so that no plain shot strikes the target or lights a spark during
        // the second of waiting.
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1);
        // Both belong together: either the target has lost health and the sparks are spent, or
        // nobody is struck and all of them are back.
        Assert.Equal((strikes, strikes ? 0 : SparksModule.Most), (target.Health() < before, sparks.Lit.Value));
    }

    /// <summary>Else he would stand idle while they come round it.</summary>
    [Theory]
    [InlineData(Tags.Railing, 3, true)]
    [InlineData(Tags.Railing, 6, true)]
    [InlineData("", 3, false)]
    public void The_hero_shoots_over_a_railing_by_himself_and_at_nobody_behind_a_wall(string tag, float ahead, bool strikes)
    {
        EnterAlone(new Outing(2));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        // Three metres wide and high, only 0.4 deep, and turned to stand across his way. It is
        // placed before the target, or he could shoot before anything is between them.
        World.Add(new SceneObject
        {
            Tag = tag,
            Layer = GameLayers.Mirror,
            Position = Hero.Object.Position + way * ahead + Vector3.UnitY,
            Rotation = Turn.Along(way),
            Components = { new BoxCollider { Size = new Vector3(3, 3, 0.4f) } },
        });
        var target = Dummy(Hero.Object.Position + way * (ahead + 2));
        // No key is pressed here: he picks his target and shoots by himself, and three seconds are
        // enough for a first hit.
        Wait(3);
        Assert.Equal(strikes, target.Health() < 1e5f);
    }

    /// <summary>They part the floor from a hollow beside it, with somebody at its other side.</summary>
    [Fact]
    public void The_hero_shoots_over_a_row_of_low_stones()
    {
        EnterAlone(new Outing(4) { Piece = "Ground 0" });
        LeaveNothingToChance();
        // These places belong to the layout of this piece of ground: he stands on one side of the
        // stones and the target on the other. Whoever changes that layout has to choose them anew.
        Hero.At(-6.4f, 5.2f);
        var target = Dummy(new Vector3(-3.2f, 0, 9.5f));
        Host.Until(() => target.Health() < 1e5f, limit: 3);
    }

    /// <summary>A stack of timber lies between him and somebody.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Plain_and_charged_shots_fly_over_whatever_is_lower_than_the_hero(bool isCharged)
    {
        Begin(new Outing(3));
        // Goes from one piece of ground to the next until there is a stack with open floor on both
        // sides. It ends only when one is found, so some piece of this dungeon has to have one.
        for (var ground = 0; !Stacks().Any(); ground++)
            GoOn(new Outing(3) { Piece = $"Ground {ground}" });
        // This room is entered with whatever lives there, so it has to be emptied before the only
        // target is placed.
        ClearRoom();
        Wait(5);
        LeaveNothingToChance();
        var stack = Stacks().First();
        var target = Dummy(stack);
        target.Object.Get<GroundAgent>()!.Enabled = false;
        // Moved only after its agent is off, so that it keeps this place. Target and hero are six
        // metres apart with the stack halfway between.
        target.Object.Position = stack + Vector3.UnitZ * 3;
        Hero.At(stack.X, stack.Z - 3);
        if (isCharged)
        {
            Devices.Of(Key.Space).IsPressed = true;
            Wait(2);
            // The target is chosen across the stack and still untouched, so the loss awaited below
            // comes from the charged shot alone.
            Assert.Equal((target, 1e5f), (Hero.Module<ChargeAimModule>().Target, target.Health()));
            Devices.Of(Key.Space).IsPressed = false;
        }

        // A charged shot is ready to fly and gets one second; a plain one has yet to be aimed and
        // gets two.
        Host.Until(() => target.Health() < 1e5f, limit: isCharged ? 1 : 2);

        // Boxes on the low layer, brought down to the floor, that have more than half a metre of
        // room three metres before and behind them. The search runs anew at each call, so it sees
        // the room that he is in at that time.
        static IEnumerable<Vector3> Stacks() =>
            World.All<BoxCollider>().Where(box => box.Object.Layer == GameLayers.Low).Select(box => box.Object.Position with { Y = 0 })
                .Where(place => Ground.RoomAt(place + Vector3.UnitZ * 3) > 0.5f && Ground.RoomAt(place - Vector3.UnitZ * 3) > 0.5f);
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
        // Turns the forward direction by the yaw of the case, so that the line passes the corner
        // of what grows there.
        var way = Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(yaw));
        Hero.Object.Position = new Vector3(x, 0, z);
        // Takes one that can be hit from the room itself. It stays where it is until the charge is
        // full and is only then put in the way.
        var crate = World.All<DestructibleMapObject>().First(thing => thing.CanBeHit(null));
        var target = Dummy(Hero.Object.Position + way * 3.2f);
        var hits = 0;
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnChargeHit += () => hits++;
        Devices.MousePosition = Project(target.Object.Position);
        Devices.Of(Key.Space).IsPressed = true;
        // His place is set again after each step, so that nothing can push him away from the edge
        // while he charges.
        for (var end = Clock.Time + 1.8f; Clock.Time < end; Host.Step())
            Hero.Object.Position = new Vector3(x, 0, z);
        var whole = target.Health();
        // 0.9 metres ahead and half a metre aside, just before he lets go. Had it stood there
        // earlier, it could have changed how he aims.
        crate.Object.Position = Hero.Object.Position + way * 0.9f + new Vector3(way.Z, 0, -way.X) * 0.5f;
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => target.Health() < whole, limit: 1);
        // One hit for the crate and one for the target: the shot takes the crate along and flies
        // on.
        Assert.Equal(2, hits);
    }

    /// <summary>Else he would have the next great one at once. The places for his sparks glow meanwhile, and whoever dodges need not wait.</summary>
    [Theory]
    [InlineData(0, 0, 1.5f)]
    [InlineData(SparksModule.Most, 2.6f, 4)]
    public void A_great_shot_leaves_the_weapon_hot_and_no_plain_hit_lights_a_spark_until_it_has_cooled(int taken, float least, float most)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        // Keeps his other abilities out of it, so that the sparks below come from plain hits.
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Dummy(Hero.Object.Position + StandBeforeLane() * 4);
        var (bow, sparks) = (Hero.Module<PlayerChargeRangedWeaponCombatModule>(), Hero.Module<SparksModule>());
        var heat = World.First<ChargeAttackView>()!._heat;
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1.5f);
        var shotAt = 0f;
        // Keeps the moment at which the shot leaves, since the cooling is counted from there and
        // not from letting go of the key.
        bow.OnAttack += () => shotAt = Clock.Time;
        sparks.Lit.Value = taken;
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => shotAt > 0, limit: 1);
        Host.Step(2);
        // The view shows heat only if the shot has taken sparks; a shot without them leaves the
        // weapon cool.
        Assert.Equal(taken > 0, heat.Opacity > 0.9f);
        // He shoots plain ones meanwhile, and the first that lights a spark ends the wait. The
        // time since the shot is thus the cooling plus whatever is left until the next hit.
        Host.Until(() => sparks.Lit.Value > 0, limit: 6);
        Assert.InRange(Clock.Time - shotAt, least, most);
        Assert.Equal(0, heat.Opacity);
        // Taking the sparks without a shot starts no cooling: a spark lit right afterwards counts
        // at once. That is the case of somebody who dodges.
        sparks.LightAll();
        sparks.Take();
        sparks.Light(Hero.Object.Position);
        Assert.Equal(1, sparks.Lit.Value);
    }

    [Fact]
    public void The_sparks_that_he_has_earned_go_with_him_through_a_door()
    {
        EnterAlone(new Outing(2));
        var sparks = Hero.Module<SparksModule>();
        sparks.Lit.Value = 2;
        LeaveRoom();
        // Read from the same module as before the door, so it must be the very one that he goes on
        // with and must keep its count.
        Assert.Equal(2, sparks.Lit.Value);
    }

    /// <param name="strength">Of the plain shot that he has in place of a charged one.</param>
    [Theory]
    [InlineData(1, true, 1, false)]
    [InlineData(0.78f, true, 1, false)]
    [InlineData(0.7f, false, 1.24f, true)]
    [InlineData(0.55f, false, 1.19f, true)]
    [InlineData(0.4f, false, 1, true)]
    public void Whoever_lets_go_a_blink_early_has_his_shot_and_sooner_a_harder_plain_one_and_is_told_to_hold_longer(
        float charge, bool isEnough, float strength, bool isTold)
    {
        EnterAlone(new Outing(2, Hero: 2));
        var way = StandBeforeLane();
        // Pressed before the target appears, so that no plain shot is under way when the shots are
        // counted.
        Devices.Of(Key.Space).IsPressed = true;
        Dummy(Hero.Object.Position + way * 4);
        // The hardest starts at 1, the strength of an ordinary shot. A case with no plain shot at
        // all and one with an ordinary shot therefore both end at 1.
        var (shots, hardest) = (0, 1f);
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnAttack += () => shots++;
        Hero.Module<PlayerRangedWeaponCombatModule>().OnShot += shot => hardest = Math.Max(hardest, shot.Strength);
        // Ends at the first step at or beyond the progress of the case. From 0.78 on, letting go
        // gives the charged shot; at 0.7 it gives a plain one of 1.24 times the strength, and at
        // 0.4 one that is no harder than usual.
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= charge);
        Devices.Of(Key.Space).IsPressed = false;
        Wait(0.5f);
        // Nobody is told to hold longer if the charged shot has come, and whoever misses it is
        // told even when his plain shot is a harder one.
        Assert.Equal((isEnough, isTold), (shots > 0, Shows("Hold longer")));
        Assert.Equal(strength, hardest, 0.02f);
    }

    [Fact]
    public void Whoever_lets_go_too_early_and_strikes_with_the_blade_is_not_told_to_hold_longer()
    {
        EnterAlone(new Outing(2, Hero: 2));
        Devices.Of(Key.Space).IsPressed = true;
        // At 1.6 metres the target is within reach of the blade, so letting go early means a blow
        // here and no failed charge.
        Dummy(Hero.Object.Position + Vector3.UnitZ * 1.6f);
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 0.4f);
        Devices.Of(Key.Space).IsPressed = false;
        var strikes = false;
        // Looks at every step: the blow may be over, and the words gone again, before the half
        // second ends.
        for (var end = Clock.Time + 0.5f; Clock.Time < end; Host.Step())
        {
            strikes |= Hero.Module<PlayerMeleeWeaponCombatModule>().IsAttacking;
            Assert.False(Shows("Hold longer"));
        }

        Assert.True(strikes);
    }

    /// <summary>He means somebody who has just fallen: the blade swings, as if he had come in time.</summary>
    [Fact]
    public void A_tap_for_the_blade_that_comes_after_the_last_moment_of_its_target_is_still_one()
    {
        EnterAlone(new Outing(2, Hero: 2));
        // One within reach of the blade, and another far beyond it who stays. Without the second
        // there would be nobody left for whom a shot could be meant.
        var near = Dummy(Hero.Object.Position + Vector3.UnitZ * 1.6f);
        Dummy(Hero.Object.Position + Vector3.UnitZ * 7);
        Wait(0.3f);
        // Taking him thirty metres away stands for his fall: from one step to the next the blade
        // has nobody in reach.
        near.Object.Position += Vector3.UnitX * 30;
        Wait(0.1f);
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 0.3f);
        Devices.Of(Key.Space).IsPressed = false;
        var swings = false;
        for (var end = Clock.Time + 0.5f; Clock.Time < end; Host.Step())
        {
            // It is the slash itself that counts, since there is nobody left to lose health by it.
            swings |= Hero.Module<PlayerMeleeWeaponCombatModule>()._slash!.Active;
            Assert.False(Shows("Hold longer"));
        }

        Assert.True(swings);
    }

    [Fact]
    public void Why_no_charged_shot_comes_is_read_also_beside_a_mark_and_a_wound()
    {
        EnterAlone(new Outing(2, Hero: 2));
        var (way, anchor) = (StandBeforeLane(), Hero.Module<InjuryModule>().Anchor);
        Devices.Of(Key.Space).IsPressed = true;
        Dummy(Hero.Object.Position + way * 4);
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 0.4f);
        // A mark round his feet, a metre wide to each side, lies where the words have to be read.
        Get<TargetFactory>().CreateAreaTargetAsync(Hero.Object.Position, Quaternion.Identity, mark =>
        {
            (mark.Range, mark.Angle) = (1, 360);
            mark.Show();
        }, AimMarkers.Circle);
        Devices.Of(Key.Space).IsPressed = false;
        // The number of a wound hangs on the same anchor and comes at the same moment, so the two
        // compete for one place.
        Screen<InjuriesController>().Show(anchor, 70, DamageType.Physical, InjuryType.Damage);
        Wait(0.4f);
        // Exactly one such text must exist, or the search itself fails. It must be at full
        // strength 0.4 seconds later, not faded or hidden by the mark or the number.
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
        // Each round shows both texts, one 0.25 seconds after the other, and looks at where they
        // stand. Ten rounds, so that one lucky placing is not enough.
        for (var i = 0; i < 10; i++)
        {
            GuaranteedRandom.Init(null); // nobody has read it before
            Say(isWoundFirst);
            Wait(0.25f);
            Say(!isWoundFirst);
            Wait(0.14f); // it drifts to its place
            for (var end = Clock.Time + 0.3f; Clock.Time < end; Host.Step())
            {
                var (word, wound) = (Find("Charged!"), Find("-163"));
                if (word is null || wound is null)
                    continue;
                // What counts is where each is drawn: its own place plus how far it has floated.
                // Being 90 apart sideways or 24 in height is enough, so (100, 0) and (0, 30) pass
                // and (80, 20) does not.
                var apart = Vector2.Abs(word._place.Offset + word._floated() - wound._place.Offset - wound._floated());
                Assert.True(apart.X > 90 || apart.Y > 24, $"{i}: {apart}");
                together++;
            }

            // Long enough for both to go, so that the next round begins with an empty place.
            Wait(1.2f);
        }

        // Steps at which one of the two is missing are passed over above. This makes sure that
        // they were seen together often enough for the comparison to mean something.
        Assert.True(together > 100, $"{together}");

        // A wound of 163 is read as "-163" on his own anchor, while the charge has no number and
        // hangs on the mark of the weapon.
        void Say(bool isWound) =>
            numbers.Show(isWound ? anchor : overhead, isWound ? 163 : 0, DamageType.Physical, isWound ? InjuryType.Damage : InjuryType.Charge);

        // Gives null for a text that isn't shown, also when its object still exists but is
        // switched off.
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
        LevelFloor();
        var way = StandBeforeLane();
        Devices.Of(Key.Space).IsPressed = true;
        var target = Place(distance);
        if (strikes)
        {
            // He points at the hidden one first. The second then stands at 2 metres, before the
            // stone at 4, so the shot strikes somebody although the one he means is out of sight.
            Devices.MousePosition = Project(target.Object.Position);
            Place(2);
        }

        if (isHidden)
            World.Add(new SceneObject
            {
                Layer = GameLayers.Mirror,
                Position = Hero.Object.Position + way * 4 + Vector3.UnitY,
                Components = { new SphereCollider { Radius = 0.9f } },
            });

        // who can still turn hears it long before the charge is full
        Wait(0.5f);
        Assert.Equal(isHidden && !strikes, Shows("No clear shot"));
        Wait(1.5f);
        // A target behind the stone is still kept as his target; one at 25 metres is none, which
        // is why the reason given there is another.
        Assert.Equal(distance < 20 ? target : null, Hero.Module<ChargeAimModule>().Target);
        Devices.Of(Key.Space).IsPressed = false;
        List<string> said = [];
        // Adds a word for each step at which it is shown, so the length of the list tells how long
        // it could be read.
        for (var end = Clock.Time + 0.6f; Clock.Time < end; Host.Step())
            said.AddRange(new[] { "No clear shot", "Out of reach" }.Where(Shows));
        // At most one reason may have been given: two different ones make this throw, and none
        // gives null.
        Assert.Equal(word, said.Distinct().SingleOrDefault());

        // long enough to be read
        Assert.True(word is null || said.Count >= 15, $"{said.Count}");

        // Sets the place once more after the agent is off, so that the distance is exactly that of
        // the case.
        Character Place(float ahead)
        {
            var dummy = Dummy(Hero.Object.Position + way * ahead);
            dummy.Object.Get<GroundAgent>()!.Enabled = false;
            dummy.Object.Position = Hero.Object.Position + way * ahead;
            return dummy;
        }
    }

    [Fact]
    public void Nobody_hears_of_no_clear_shot_while_his_line_turns_from_one_behind_a_stone_to_one_in_the_open()
    {
        EnterAlone(new Outing(2));
        var way = StandBeforeLane();
        // One straight ahead at 4 metres and another at 6, turned aside by 25 degrees, so that a
        // stone before the first leaves the second in the open.
        var (near, far) = (Dummy(Hero.Object.Position + way * 4), Dummy(Hero.Object.Position + Vector3.Transform(way * 6, Turn.ByYaw(25))));
        Devices.Of(Key.Space).IsPressed = true;
        // He has to have settled on the nearer one before the stone comes, or his line would have
        // nothing to turn from.
        Wait(0.7f);
        Assert.Equal(near, Hero.Module<ChargeAimModule>().Target);
        World.Add(new SceneObject
        {
            Layer = GameLayers.Mirror,
            Position = Hero.Object.Position + way * 2.5f + Vector3.UnitY,
            Components = { new SphereCollider { Radius = 0.5f } },
        });
        // Without this the test would pass even if the line had never met the stone. It has to be
        // stopped for at least one step while the words stay away.
        var wasStopped = false;
        for (var end = Clock.Time + 1; Clock.Time < end; Host.Step())
        {
            wasStopped |= Hero.Module<ChargeLine>().IsStopped;
            Assert.False(Shows("No clear shot"));
        }

        Assert.True(wasStopped);
        // Within that second his aim has gone over to the one in the open by itself, with the key
        // still held.
        Assert.Equal(far, Hero.Module<ChargeAimModule>().Target);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_charge_that_is_let_go_as_its_target_goes_behind_a_stone_strikes_whoever_stands_in_the_open(bool isAnybody)
    {
        EnterAlone(new Outing(2));
        var (way, bow) = (StandBeforeLane(), Hero.Module<PlayerChargeRangedWeaponCombatModule>());
        Dummy(Hero.Object.Position + way * 4);
        if (isAnybody)
            Dummy(Hero.Object.Position + Vector3.Transform(way * 6, Turn.ByYaw(25)));
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1.6f);
        // The stone comes between when the charge is already full and aimed at the one behind it.
        World.Add(new SceneObject
        {
            Layer = GameLayers.Mirror,
            Position = Hero.Object.Position + way * 2.5f + Vector3.UnitY,
            Components = { new SphereCollider { Radius = 0.5f } },
        });
        var (shots, missed) = (0, 0);
        bow.OnAttack += () => shots++;
        bow.OnMissed += () => missed++;
        // Two steps let the stone take its place but leave his aim hardly any time to turn, so
        // that it is the letting go which has to find somebody else.
        Host.Step(2);
        Devices.Of(Key.Space).IsPressed = false;
        Wait(1);
        // The shot flies in both cases and just once. It is a miss only if nobody stands in the
        // open.
        Assert.Equal((1, isAnybody ? 0 : 1), (shots, missed));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_full_charge_is_not_lost_to_a_tap_before_or_after_it_while_somebody_touches_him(bool before)
    {
        EnterAlone(new Outing(2));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Tame(Outing.Summon(Rootboar, Hero.Object.Position + way * 1.2f, CreatureQuality.Elite));
        var (hits, charge) = (0, Hero.Module<ChargeAttackModule>());
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnChargeHit += () => hits++;
        // Waits until one of his weapons has yet to get ready for its next use. A tap that comes
        // now can't be answered at once, and the charge begins while it is still open.
        Host.Until(() => Hero.Module<PlayerRangedWeaponCombatModule>() is { IsDue: false } || Hero.Module<PlayerMeleeWeaponCombatModule>() is { IsDue: false });
        if (before)
            Host.Press(Key.Space);
        Host.Step(2);
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => charge.Progress.Value >= 1);

        // whoever walks as he lets go shoots a moment later
        Devices.Of(Key.D).IsPressed = !before;
        // In the case of a tap afterwards he walks for three steps first, which puts the shot off
        // a little and leaves room for the tap to fall in between.
        Host.Step(3);
        Devices.Of(Key.Space).IsPressed = false;
        Host.Step();
        // Pressed again one step after letting go. The shot that is still to come must not be
        // dropped for it.
        Devices.Of(Key.Space).IsPressed = !before;
        Wait(0.5f);
        // Any hit will do: what matters is that the full charge was not given away for a blow.
        Assert.True(hits > 0);
    }

    /// <summary>Else the blow that the tap asked for would hold him for as long as he charges: right among those who bite him.</summary>
    [Fact]
    public void Whoever_charges_after_a_tap_can_walk_away()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        StandBeforeLane();
        // It stands on the left and he will walk to the right, so it isn't in his way and only the
        // blow asked for could hold him.
        Tame(Outing.Summon(Rootboar, Hero.Object.Position - Vector3.UnitX * 1.2f, CreatureQuality.Elite));
        // The tap has to come while a weapon isn't ready, so that its blow is still owed when he
        // begins to charge.
        Host.Until(() => Hero.Module<PlayerRangedWeaponCombatModule>() is { IsDue: false } || Hero.Module<PlayerMeleeWeaponCombatModule>() is { IsDue: false });
        Host.Press(Key.Space);
        Host.Step(2);
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value > 0.4f);
        var place = Hero.Object.Position;
        Devices.Of(Key.D).IsPressed = true;
        Wait(0.5f);
        // Half a second of walking at the slow pace of a charge is at least one metre. Held by the
        // owed blow he would hardly leave the spot.
        Assert.InRange(Vector3.Distance(place, Hero.Object.Position), 1, 3);
    }

    [Fact]
    public void A_crown_outlasts_a_charged_shot_in_the_first_dungeon()
    {
        EnterAlone(new Outing(1));
        LeaveNothingToChance();
        // Makes the shot much stronger than usual, so that the elite one has to outlast a hard
        // case.
        Hero.Grant(BonusType.DamagePercent, 3);
        var way = StandBeforeLane();
        Devices.Of(Key.Space).IsPressed = true;
        Wait(2);
        var elite = Outing.Summon(Thornling, Hero.Object.Position + way * 4, CreatureQuality.Elite);
        // Without a behaviour to follow it doesn't come closer or strike while the shot is
        // awaited.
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
        // The colour has to be kept before the key is pressed, since the change of it is the first
        // sign.
        var (sign, pale) = (gauge._ready, ring.Color);
        Devices.Of(Key.Space).IsPressed = true;
        var (start, charge) = (Clock.Time, Hero.Module<ChargeAttackModule>());
        Host.Until(() => ring.Color != pale, limit: 1);
        // First sign: the ring changes colour once letting go would be enough, and clearly before
        // the charge is full.
        Assert.InRange(charge.Progress.Value, charge.Enough, 0.85f);
        // The gauge takes the same colour at the same step, while the sign for a full charge is
        // still off.
        Assert.Equal((ring.Color, false), (gauge._filling.Color, sign.ActiveInScene));
        Host.Until(() => sign.ActiveInScene, limit: 1);
        // Second sign: full after about one second, counted from the press, for each of the three
        // heroes.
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
        // Three runs in this order against one target: never charging, charging all the time, and
        // charging only once all sparks are lit.
        var (plain, charged, both) = (Strength(() => false), Strength(() => true), Strength(() => sparks.AreFull));
        row.AddRange([Dummy(Hero.Object.Position + way * 5.2f), Dummy(Hero.Object.Position + way * 6.4f)]);
        // They must stay in one line for the whole run, since a shot through the row is what is
        // measured.
        row.ForEach(one => one.Object.Get<GroundAgent>()!.Enabled = false);
        var (chargedAtRow, bothAtRow) = (Strength(() => true), Strength(() => sparks.AreFull));
        // If plain shots do 100 in the time, charging without waiting for sparks does 55 to 100
        // and charging with all of them 115 to 170. Against the row the latter must pass 160, and
        // also be a fifth better than charging all the time.
        Assert.InRange(charged / plain, 0.55f, 1);
        Assert.InRange(both / plain, 1.15f, 1.7f);
        Assert.True(bothAtRow > 1.6f * plain && bothAtRow > 1.2f * chargedAtRow, $"{plain}, {charged}, {both}; {chargedAtRow}, {bothAtRow}");

        // Plays for thirty seconds in one manner and gives the health that the whole row has lost.
        // Each run begins by giving up the sparks, so that none profits from the one before.
        float Strength(Func<bool> wants)
        {
            sparks.Take();
            var before = row.ConvertAll(creature => creature.Health());
            for (var passed = 0f; passed < 30; passed += Clock.Delta)
            {
                // Begins to hold when the manner wants it, and then goes on although the wish may
                // end, until the charge is full. At full progress the key goes up for a step,
                // which looses the shot. While he can't move, the key stays up, too.
                Devices.Of(Key.Space).IsPressed = charge.Progress.Value < 1 && charge.CanMove && (Devices.Of(Key.Space).IsPressed || wants());
                Host.Step();
            }

            Devices.Of(Key.Space).IsPressed = false;
            // The last shot is still in the air when time is up, and its loss belongs to this run.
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
        // One before him and one behind him at 1.8 metres, so that a shot in one direction can't
        // strike both but a whirl can.
        var row = new[] { 1.8f, -1.8f }.Select(distance => Dummy(Hero.Object.Position + way * distance)).ToList();
        Wait(1);
        // Measured before the bonuses are granted. Without a charge to look at the key stays up,
        // so these are twenty seconds of plain shots.
        var plain = Strength();
        Hero.Grant(BonusType.Whirldwind, 1);
        Hero.Grant(BonusType.WhirlwindAddsRangedDamage, 0.3f);
        var (charge, signs) = (Hero.Module<ChargeAttackModule>(), Hero.Module<ChargeLine>());
        Devices.Of(Key.Space).IsPressed = true;
        Wait(4);
        Assert.Contains(World.ByName("Charged shot")!.GetBelow<Image>(inactiveToo: false), image => image.Sprite == Icons.Whirl);
        // Held for four seconds, the charge stays full and the whirl waits for him to let go. The
        // line of a shot is off, since none will fly.
        Assert.Equal((1, false, true), (charge.Progress.Value, Hero.Module<WhirldwindModule>().IsWhirlwindActive, !signs._line.On));
        // In place of the line a ring lies round him, just as wide as his blade reaches.
        Assert.Equal((true, Hero.Module<PlayerMeleeWeaponCombatModule>().GetAttackRange), (signs._around.Object.ActiveInScene, signs._around.Object.Scale.X));
        var whirl = Strength(charge);
        // Each of the two is measured against the one who lost more by plain shots, since those
        // may have gone mostly to one of them. So the whirl has to pay for each by himself.
        Assert.All(whirl, lost => Assert.InRange(lost / plain.Max(), 1.4f, 3.2f));

        List<float> Strength(ChargeAttackModule? charged = null)
        {
            var before = row.ConvertAll(creature => creature.Health());
            // Holds while the charge isn't full and lets go when it is, so one whirl follows the
            // other for the whole time.
            for (var end = Clock.Time + 20; Clock.Time < end; Host.Step())
                Devices.Of(Key.Space).IsPressed = charged is { Progress.Value: < 1 };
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
        // The distance is counted from the edge of the creature, not from its middle: its own
        // radius is added to the gap of the case. Without sparks the light reaches over 0.25
        // metres but not over 0.6, with all of them over 0.55 but not over 1.1.
        creature.Object.Position = Hero.Object.Position + way * 4 + new Vector3(way.Z, 0, -way.X) * (creature.HitableRadius + beside);
        var isStruck = false;
        bow.OnChargeHit += () => isStruck = true;
        bow.GiveSparks(sparks);
        // Shot straight along the way from one metre above the floor, past any aiming. With aiming
        // it would turn towards the creature and the gap would be lost.
        bow.Shot(Hero.Object.Position + Vector3.UnitY, Turn.Along(way), 1, 0, 0);
        Wait(1);
        Assert.Equal(strikes, isStruck);
    }

    /// <summary>One that leaves by itself is no feat of his.</summary>
    [Theory]
    [InlineData(1, 1e5f, true, 0)]
    [InlineData(1, 1, true, 1)]
    [InlineData(3, 1, true, 1)]
    [InlineData(3, 1e5f, true, 1)]
    [InlineData(3, 1, false, 0)]
    public void A_charged_shot_that_fells_somebody_or_goes_through_several_stops_everything_for_a_moment_and_once(
        int count, float health, bool isCharged, int stops)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var (way, bow, seen) = (StandBeforeLane(), Hero.Module<PlayerChargeRangedWeaponCombatModule>(), new HashSet<TimeScaleModifier>());
        // The health of the case decides whether they fall: with 1 they do, with 1e5 they survive
        // and can only count as passed through.
        for (var i = 0; i < count; i++)
            Dummy(Hero.Object.Position + way * (3 + 1.5f * i)).Module<AttributesModule>().Hits.Value = health;
        Hero.Module<SparksModule>().LightAll();
        // Taking his own lit sparks makes it a shot that he has charged. Given sparks make it as
        // strong, but it counts as one that leaves by itself and stops nothing.
        if (isCharged)
            bow.TakeSparks();
        else
            bow.GiveSparks(SparksModule.Most);
        bow.ShotTo(default);
        // A stop may last for a few steps only, so it is looked for after each one. The set keeps
        // a modifier once however often it is seen, so three who fall to one shot must still give
        // 1.
        for (var frames = 0; frames < 60; frames++)
        {
            Host.Step();
            seen.UnionWith(World.All<TimeScaleModifier>());
        }

        Assert.Equal(stops, seen.Count);
        // The stop has to end by itself: a clock left at zero would freeze the game.
        Assert.True(Clock.Scale > 0);
    }

    [Theory]
    [InlineData(2, null)]
    [InlineData(4, "4 at one blow!")]
    public void Whom_one_shot_fells_are_counted_aloud_from_three_on(int count, string? words)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var (way, bow) = (StandBeforeLane(), Hero.Module<PlayerChargeRangedWeaponCombatModule>());
        for (var i = 0; i < count; i++)
            Dummy(Hero.Object.Position + way * (3 + 1.5f * i)).Module<AttributesModule>().Hits.Value = 1;
        bow.GiveSparks(SparksModule.Most);
        bow.ShotTo(default);
        // Announced as soon as the shot leaves, before a single step has passed.
        Assert.True(Shows("Charged!"));
        Wait(0.5f);
        // The count takes the place of the announcement. With two felled there is no count, so the
        // announcement is still there.
        Assert.Equal(words is null, Shows("Charged!"));
        Assert.Equal(words, World.All<InjuryController>().Find(text => text.Object.ActiveInScene && text.Value.Value.Contains("blow"))?.Value.Value);
    }

    /// <summary>
    /// It opens a gap in a fresh pack of five, whatever burns on after it, and the rest has to be fought. Whoever has been struck before falls all the same.
    /// </summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 1, 5)]
    [InlineData(GameDifficulty.Medium, 1, 1)]
    [InlineData(GameDifficulty.Hard, 1, 1)]
    [InlineData(GameDifficulty.Hard, 2, 1)]
    [InlineData(GameDifficulty.Hard, 3, 1)]
    [InlineData(GameDifficulty.Hard, 1, 5, 0.35f)]
    public void One_shot_takes_no_more_than_half_of_a_pack_from_Medium_on(GameDifficulty difficulty, int hero, int felled, float health = 1)
    {
        EnterAlone(new Outing(2, difficulty, hero) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var (way, bow) = (StandBeforeLane(), Hero.Module<PlayerChargeRangedWeaponCombatModule>());
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var pack = Enumerable.Range(0, 5).Select(i => Dummy(Hero.Object.Position + way * (3 + 0.5f * i))).ToList();
        // Each has a thirtieth of what the shot is foreseen to do, so by strength alone it could
        // fell all five. That only one falls from Medium on must therefore come from a limit for
        // fresh ones. The highest value is set first, then the present one, which is 0.35 of it
        // for those struck before.
        foreach (var hits in pack.Select(one => one.Module<AttributesModule>().Hits))
            (hits.MaxValue, hits.Value) = (bow.Foresee(SparksModule.Most) / 30, bow.Foresee(SparksModule.Most) / 30 * health);
        // The burning goes on after the shot, and it must not fell those whom the shot has spared.
        Hero.Grant(BonusType.LivingFlame, 1.5f);
        bow.GiveSparks(SparksModule.Most);
        bow.ShotTo(default);
        Wait(0.6f);
        Assert.Equal(felled, pack.Count(one => !one.IsAlive));
        // The rest must be hurt, but not nearly dead: one fallen and four at 0.6 make an average
        // of 0.48. If all have fallen, the average is 0 and only the upper end still counts.
        Assert.InRange(pack.Average(one => one.Module<AttributesModule>().Hits.Progress), felled == pack.Count ? 0 : 0.4f, 0.8f);
    }

    /// <summary>Else he would have nothing for his patience: who walks does not shoot. He loses no more than a step by it.</summary>
    [Theory]
    [InlineData(0.5f, 6, 1)]
    [InlineData(0.5f, 2, 1)]
    [InlineData(0.35f, 6, 0)]
    public void Whoever_walks_and_lets_go_too_early_has_a_plain_shot_at_once_the_way_he_points(float charge, float distance, int shots)
    {
        EnterAlone(new Outing(2, Hero: 2));
        LeaveNothingToChance();
        var way = StandBeforeLane();
        Hero.Object.Position += way * 4;
        var target = Dummy(Hero.Object.Position + way * distance);
        Devices.MousePosition = Project(target.Object.Position);
        // He walks towards the middle of the room, from whichever side he starts, so that no wall
        // stops him and counts as standing still.
        var inwards = Devices.Of(Hero.Object.Position.X > 0 ? Key.A : Key.D);
        (Devices.Find("<Mouse>/rightButton")!.IsPressed, inwards.IsPressed) = (true, true);
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= charge);
        var flown = new List<Vector3>();
        Hero.Module<PlayerRangedWeaponCombatModule>().OnShot += shot => flown.Add(shot.Object.Forward);
        // Pointed anew, since he has walked while the charge filled and the target may lie
        // elsewhere on the screen.
        Devices.MousePosition = Project(target.Object.Position);
        Devices.Find("<Mouse>/rightButton")!.IsPressed = false;
        // The direction is kept at the moment of letting go, since he walks on while the shot is
        // made ready.
        var (before, stood) = (target.Object.Position - Hero.Object.Position, 0f);
        for (var end = Clock.Time + 0.5f; Clock.Time < end; Host.Step())
            stood += Hero.Module<MovementModule>().Velocity.Length() < 1 ? Clock.Delta : 0;
        Assert.Equal(shots, flown.Count);
        // Within 12 degrees of where he points. In the case without a shot the list is empty and
        // this holds by itself.
        Assert.All(flown, shot => Assert.InRange(Turn.Angle(shot, before), 0, 12));
        Assert.InRange(stood, 0, 0.15f);
    }

    /// <summary>Time stands still in the window. Whoever lets go there has his shot once it has closed.</summary>
    [Theory]
    [InlineData("<Keyboard>/space", true)]
    [InlineData("<Mouse>/rightButton", true)]
    [InlineData("<Gamepad>/rightTrigger", true)]
    [InlineData("<Keyboard>/space", false)]
    public void A_charge_goes_on_after_a_window_that_came_between(string path, bool holdsOn)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        Dummy(Hero.Object.Position + StandBeforeLane() * 6);
        var (charge, button, shots) = (Hero.Module<ChargeAttackModule>(), Devices.Find(path)!, 0);
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().OnAttack += () => shots++;
        button.IsPressed = true;
        // Whoever holds on is interrupted at 0.6, whoever lets go in the window has a full charge
        // before it opens.
        Host.Until(() => charge.Progress.Value >= (holdsOn ? 0.6f : 1), limit: 3);
        Host.Press(Key.Escape);
        Assert.Equal(0, Clock.Scale);
        // Changed while the clock stands still, so the game has to notice it without any time
        // passing.
        button.IsPressed = holdsOn;
        Host.Step(30);
        Host.Press(Key.Escape);
        if (holdsOn)
            Assert.InRange(charge.Progress.Value, 0.6f, 0.75f);
        Wait(0.8f);
        button.IsPressed = false;
        Wait(0.5f);
        // Just one shot in both cases: neither swallowed by the window nor shot a second time when
        // the key goes up later.
        Assert.Equal(1, shots);
    }

    /// <summary>Five who fight hand to hand stand round him, out of his reach and theirs.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, false, 0)]
    [InlineData(GameDifficulty.Medium, false, 2)]
    [InlineData(GameDifficulty.Hard, false, 2)]
    [InlineData(GameDifficulty.Hard, true, 0)]
    public void Whoever_stands_and_charges_is_rushed_by_one_or_two_of_a_crowd(GameDifficulty difficulty, bool walks, int rushing)
    {
        EnterAlone(new Outing(2, difficulty) { Piece = "Ground 0" });
        Hero.At(0, 9);
        LetTheHeroEndureAll();
        // Five metres off and 20 degrees apart, from -40 to 40, so that all come from the same
        // side.
        var pack = Enumerable.Range(0, 5).Select(i => Vector3.Transform(Vector3.UnitZ * 5, Turn.ByYaw(i * 20 - 40)))
            .Select(way => Outing.Summon(Rootboar, Hero.Object.Position + way))
            .ToList();
        // Collects whoever rushes at any step, so two who take turns count as two.
        var rushed = new HashSet<EnemyCharacter>();
        (Devices.Of(Key.Space).IsPressed, Devices.Of(Key.S).IsPressed) = (true, walks);
        for (var end = Clock.Time + 0.9f; Clock.Time < end; Host.Step())
            rushed.UnionWith(pack.Where(one => one.Module<HurryModule>().IsRushing));
        // The exact number of the case: nobody on Easy, two from Medium on, and again nobody if he
        // walks while he charges.
        Assert.Equal(rushing, rushed.Count);
        // Those who rush must have come from 5 metres to within 2.5 in time. If nobody does, the
        // condition holds at once.
        Host.Until(() => rushed.All(one => Vector3.Distance(one.Object.Position, Hero.Object.Position) < 2.5f), limit: 1.5f);
    }
}
