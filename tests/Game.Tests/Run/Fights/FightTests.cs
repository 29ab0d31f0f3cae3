/*
 * Lets heroes, creatures and bosses act in real rooms and checks the outcome by health, position,
 * time or the words on the screen. A test enters with Begin or EnterAlone and summons whom it
 * needs. Where the hero must not interfere, his behaviour tree is switched off, since he strikes
 * by himself as soon as he has somebody to strike. Then come keys, casts or kills, and the test
 * waits for a condition or for a span of game time. FindWall gives the tests at the edge of the
 * ground their place, and Ear stands in for a sound controller to count what would be heard.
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
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>What fighters do in real rooms.</summary>
public sealed class FightTests : RealOuting
{
    /// <summary>
    /// Leaves the room right after a kill, while the removal of the dead is still pending.
    /// </summary>
    [Fact]
    public void The_dead_go_with_their_room()
    {
        Begin(new Outing(2));
        ClearRoom();
        var dead = Outing.Summon(Rootboar, Hero.Object.Position + Vector3.UnitZ * 3);
        var removals = 0;
        // Counted from before the kill, so that no removal can be missed.
        dead.Module<DeathModule>().OnCharacterDestroyed += () => removals++;
        Kill(dead);
        LeaveRoom();
        Assert.All(World.All<EnemyCharacter>(), creature => Assert.True(creature.IsAlive));
        Wait(5);
        // Exactly one: leaving the room must neither swallow the removal nor let it happen a
        // second time when the usual time is over.
        Assert.Equal(1, removals);
    }

    [Fact]
    public void Steps_end_with_death()
    {
        Begin(new Outing(2));
        var walker = Outing.Summon(Rootboar, Hero.Object.Position + new Vector3(0, 0, 9));
        var steps = new Ear();
        walker.Module<FootstepsModule>()._soundController = steps;
        // He has to die in the middle of walking, or the silence afterwards would prove nothing.
        Host.Until(() => steps.Heard > 1 && walker.Module<MovementModule>().InMovement);
        Kill(walker);
        var heard = steps.Heard;
        Wait(2);
        Assert.Equal(heard, steps.Heard);
    }

    /// <summary>
    /// The ear sits in the charged weapon only, so plain shots are not counted.
    /// </summary>
    [Fact]
    public void A_charged_shot_is_heard()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        var voice = new Ear();
        Hero.Module<PlayerChargeRangedWeaponCombatModule>()._soundController = voice;
        Dummy(Hero.Object.Position + Vector3.UnitZ * 4);
        Wait(1);
        // With a target in reach for a second but no key pressed, the charged weapon has to be
        // silent.
        Assert.Equal(0, voice.Heard);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(2.5f);
        Devices.Of(Key.Space).IsPressed = false;
        Wait(1);
        // One release is one sound, however long the key was held.
        Assert.Equal(1, voice.Heard);
    }

    /// <summary>
    /// The key is still down when he dies and also when he rises again, so nothing but his death
    /// can end the charge.
    /// </summary>
    [Fact]
    public void Who_dies_while_he_charges_does_not_whirl()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        Hero.Grant(BonusType.Whirldwind, 1);
        // A second life lets the run go on after the death, so that there is a hero left who could
        // whirl.
        Hero.Grant(BonusType.SecondLife, 1);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.3f);
        Kill(Hero);
        Wait(1.5f);
        Assert.Equal((0, false), (Hero.Module<ChargeAttackModule>().Progress.Value, Hero.Module<WhirldwindModule>().IsWhirlwindActive));
    }

    /// <summary>Common ones whole, those with a name in part, a boss who is nearly beaten hardly at all, and on Easy half as much.</summary>
    [Theory]
    [InlineData(GameDifficulty.Medium, CreatureQuality.Common, 1, "Creatures here heal 100% of their")]
    [InlineData(GameDifficulty.Medium, CreatureQuality.Elite, 0.4f, "Creatures here heal 25% of their")]
    [InlineData(GameDifficulty.Medium, CreatureQuality.Boss, 0.32f, "The boss heals 15% of the")]
    [InlineData(GameDifficulty.Medium, CreatureQuality.Boss, 0.08f, "The boss heals 3% of the", 0.05f)]
    [InlineData(GameDifficulty.Easy, CreatureQuality.Common, 0.6f, "Creatures here heal 50% of their")]
    public void Whoever_felled_the_hero_has_recovered_as_he_gets_up_and_he_is_told(
        GameDifficulty difficulty, CreatureQuality quality, float health, string price, float left = 0.2f)
    {
        // The share in the text is that of the wounds, not of the whole health. From 0.2, an elite
        // gets back 25% of the missing 0.8, which makes 0.4; a boss gets 15% and reaches 0.32.
        // From 0.05, 3% of 0.95 gives nearly 0.08.
        EnterAlone(new Outing(2, difficulty) { Piece = "Ground 0" });
        Hero.Grant(BonusType.SecondLife, 1);
        var killer = Outing.Summon(Rootboar, Hero.Object.Position + Vector3.UnitZ * 3, quality);
        var wounds = killer.Module<AttributesModule>().Hits;
        wounds.Value = left * wounds.MaxValue;
        Kill(Hero);
        Wait(0.5f);
        // The price is told while the hero still lies there, before anybody has healed.
        Assert.True(Shows($"{price} wounds"));
        Host.Until(() => Hero.IsAlive, limit: 5);
        Assert.Equal(health, wounds.Progress, 0.01f);

        Wait(0.5f); // thrown back, he still stands in the light
        Assert.InRange(Vector3.Distance(World.ByName("Recovers")!.Position, killer.Object.Position), 0, 0.3f);
        // Only a boss is spoken of once more after the hero has risen.
        Assert.Equal(quality == CreatureQuality.Boss, Shows("Meanwhile the boss recovered a little"));
    }

    /// <summary>They were said to heal, and fell as he got up.</summary>
    [Fact]
    public void Nobody_is_said_to_recover_whose_captain_falls_after_the_hero()
    {
        EnterAlone(new Outing(2, GameDifficulty.Medium) { Piece = "Ground 0" });
        Hero.Grant(BonusType.SecondLife, 1);
        var other = Outing.Summon(Rootboar, Hero.Object.Position + Vector3.UnitZ * 3);
        var wounds = other.Module<AttributesModule>().Hits;
        wounds.Value = 0.2f * wounds.MaxValue;
        // Both creatures are counted among the room's enemies, two in all, so that the captain's
        // fall is reckoned with like that of a real group.
        var captain = Outing.Summon(Rootboar, Hero.Object.Position + Vector3.UnitZ * 5, CreatureQuality.Elite);
        (other.IgnoreSpawnCount, captain.IgnoreSpawnCount, Get<MapEnemiesModule>().RemainingEnemyCount) = (false, false, 2);
        Get<MapEnemiesModule>().Meet(captain);
        Kill(Hero);
        // The captain falls after the hero but before the announcement is looked for, and this
        // order is what the test is about.
        Kill(captain);
        Wait(0.5f);
        Assert.False(Shows("Creatures here heal 100% of their wounds"));
        Host.Until(() => Hero.IsAlive, limit: 5);
        // The other one keeps his wounds: his health is no higher than the 0.2 that he was given.
        Assert.InRange(wounds.Progress, 0, 0.2f);
    }

    /// <summary>
    /// The last value is the way in which the target is moved: 1 away from the hero, -1 toward him,
    /// 0 not at all, and null where it is not looked at.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 4, true, 0)]
    [InlineData(1, 1, 3, false, 1)]
    [InlineData(2, 0, 5, true, -1)]
    [InlineData(2, 1, 3, true, null)]
    [InlineData(3, 0, 3.5f, true, null)]
    [InlineData(3, 1, 5, true, null)]
    public void A_hero_s_abilities_reach_whom_they_are_cast_at(int hero, int slot, float distance, bool hurts, int? pushes)
    {
        EnterAlone(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        // Without his tree he neither shoots nor casts, so whatever the target loses comes from
        // the one slot below.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var target = Dummy(Hero.Object.Position + Vector3.UnitZ * distance);
        var (whole, stood) = (target.Health(), target.Object.Position.Z);
        Wait(0.5f);
        Hero.Module<PlayerAbilitiesModule>().Slots[slot].Cast();
        Wait(1);
        Assert.Equal(hurts, target.Health() < whole);
        // Rounding to whole metres comes before the sign, so that a small shift counts as none:
        // 0.4 m gives 0, and -1.6 m gives -1.
        if (pushes is { } way)
            Assert.Equal(way, Math.Sign(MathF.Round(target.Object.Position.Z - stood)));
    }

    [Fact]
    public void The_door_bearer_s_door_breaks()
    {
        EnterAlone(new Outing(3));
        var bearer = Outing.Summon(DoorBearer, Hero.Object.Position + Vector3.UnitZ * 5);
        // Without a tree the bearer stands still and the hero's own shots have to wear down the
        // door.
        bearer.Module<EnemyBehaviourTreeModule>().Current = null;
        var door = bearer.Module<EnemyGraphicsModule>().Shiled!;
        Assert.True(door.ActiveInScene);
        Host.Until(() => !door.Active);
        // The door has to break before its bearer does, not along with him.
        Assert.True(bearer.IsAlive);
    }

    /// <summary>The door takes the whole of it, however many sparks it had, and also if that is the end of the door.</summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(4, true)]
    [InlineData(1.6f, true)]
    public void A_charged_shot_that_ends_in_a_door_says_so_and_so_does_its_line(float distance, bool isMeantForTheOneBehind)
    {
        // Hero, bearer and dummy stand in one line, so that a shot meant for the dummy has to pass
        // the door.
        EnterAlone(new Outing(3) { Piece = "Ground 0" });
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var bearer = Outing.Summon(DoorBearer, Hero.Object.Position + Vector3.UnitZ * distance);
        bearer.Module<EnemyBehaviourTreeModule>().Current = null;
        // He is turned toward the hero, so that the door is between them.
        bearer.Object.Rotation = Turn.Along(-Vector3.UnitZ);
        var behind = Dummy(Hero.Object.Position + Vector3.UnitZ * 7);
        // A blow of all but one point leaves the door at 1, so that the charged shot is the end of
        // it.
        if (isMeantForTheOneBehind && bearer.Module<ShieldModule>() is var door)
            door.GetHit(new Hit(Hero.Module<PlayerChargeRangedWeaponCombatModule>(), default, Vector3.UnitY, door.HP - 1, DamageType.Physical), out _);
        // The mouse chooses whom the charge is meant for; the line has to end at the door in
        // either case.
        Devices.MousePosition = Project((isMeantForTheOneBehind ? behind : bearer).Object.Position);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1.3f);
        var line = Hero.Module<ChargeLine>();
        // The line's far end is at the bearer, give or take a metre, even if the mouse points at
        // the dummy 7 m away.
        Assert.InRange(Vector3.Distance(line._line.Points[1], Hero.Object.Position), distance - 1, distance + 1);
        // Ending at the one aimed at is no stop; ending before him is.
        Assert.Equal(isMeantForTheOneBehind, line.IsStopped);
        // He gets his tree back just before the release, so that he could not wear down the door
        // with plain shots while he was charging.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = true;
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => Shows("Charged!"), limit: 0.3f);
        Host.Until(() => Shows("Shield cracks"), limit: 0.6f);
        // A dummy starts with 1e5, so nothing at all may have come through the door.
        Assert.Equal(1e5f, behind.Health());
    }

    [Fact]
    public void Nothing_breaks_the_dishwarden_s_dish_but_he_can_be_struck_from_behind_and_after_his_blow()
    {
        EnterAlone(new Outing(5) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        // Here the hero has to strike by himself, so his tree is switched on.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = true;
        var warden = Outing.Summon(Dishwarden, Hero.Object.Position + Vector3.UnitZ * 6);
        var (health, dish) = (warden.Module<AttributesModule>().Hits, warden.Module<ShieldModule>());
        health.MaxValue = 1e5f;
        health.Value = health.MaxValue;
        Host.Until(() => Shows("Blocked"));
        Host.Until(() => dish.IsLowered);
        // Up to the moment when the dish goes down, each blow from the front was blocked, so no
        // health is missing.
        Assert.Equal(health.MaxValue, health.Value);
        // Now that the dish is lowered, the same blows from the front must hurt within a second.
        Host.Until(() => health.Value < health.MaxValue, limit: 1);

        Host.Until(() => !dish.IsLowered);
        health.Value = health.MaxValue;
        // The second way past the dish: it is up again, and the hero stands 3 m behind the
        // warden's back.
        Hero.Object.Position = warden.Object.Position - warden.Object.Forward * 3;
        Host.Until(() => health.Value < health.MaxValue, limit: 1.5f);
        // The dish was still up, so the wound came from behind and not from another lowering.
        Assert.False(dish.IsLowered);
    }

    [Fact]
    public void Reinforcements_leave_a_door_bearer_his_larger_door()
    {
        const int reinforcements = 12;
        EnterAlone(new Outing(3));
        var place = Hero.Object.Position + Vector3.UnitZ * 6;
        // One creature that brings a shield and one that has none, to see what the curse does to
        // each.
        var shields = new[] { DoorBearer, Rootboar }.Select(id => Outing.Summon(id, place).Module<ShieldModule>()).ToArray();
        var door = shields[0].HP;
        Hero.CurseModule!.AddCurse(Get<CurseService>().GetCurse(reinforcements), show: false);
        // The bearer's door keeps its strength to the point, and the boar has got a shield.
        Assert.Equal((door, true), (shields[0].HP, shields[1].HP > 0));
        // The same for a bearer who comes after the curse: his door may differ by a third at most,
        // so one of 300 has to lie between 200 and 400.
        Assert.Equal(door, Outing.Summon(DoorBearer, place).Module<ShieldModule>().MaxHP, door / 3);
    }

    /// <summary>The wall ends the dash early, so that he stands still before the cast is over.</summary>
    [Fact]
    public void One_cast_of_the_delver_is_one_dash_also_into_a_wall()
    {
        EnterAlone(new Outing(4, Hero: 2) { Piece = "Ground 0" });
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var wall = FindWall();
        // Nearer to the wall than a full dash would carry him, so that he is stopped early.
        Hero.At(wall.X, wall.Z - 2.3f);
        Dummy(wall - Vector3.UnitZ * 0.1f);
        var abilities = Hero.Module<PlayerAbilitiesModule>();
        // The hook counts as just cast and the dash as long since ready, so that the dash is the
        // slot whose turn it is.
        var (hook, dash) = (abilities.Slots[0], abilities.Slots[1]);
        (hook.ElapsedTimeFromLastCast, dash.ElapsedTimeFromLastCast) = (0, dash.Ability.Cooldown + PlayerAbilitiesModule.FirstSay);
        Host.Until(() => abilities.ActiveSlot == dash.ID);
        // A short tap moves him toward the wall and lets him stop again, after which the cast has
        // to begin.
        Devices.Of(Key.W).IsPressed = true;
        Wait(0.1f);
        Devices.Of(Key.W).IsPressed = false;
        Host.Until(() => dash.InCastingState);
        var frames = 0;
        // The limit of 100 frames ends the loop if the cast does not; the range below then fails.
        for (; dash.InCastingState && frames < 100; frames++)
            Host.Step();
        // A second dash within the same cast would make it last longer than these few frames.
        Assert.InRange(frames, 4, 6);
    }

    /// <summary>
    /// Measures the damage of one power alone and again with two bonuses for more shots, and
    /// compares them.
    /// </summary>
    [Theory]
    [InlineData(BonusType.OrbsFrost)]
    [InlineData(BonusType.MeteorFrost)]
    public void More_shots_at_once_do_not_weaken_orbs_and_meteors(BonusType power)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Grant(power, 1);
        var alone = Struck();
        Hero.Grant(BonusType.FrontProjectilesCount, 1);
        Hero.Grant(BonusType.BurstProjectiles, 1);
        // The bounds mirror each other, as 1 / 0.8 is 1.25: neither a loss nor a gain beyond that
        // is allowed.
        Assert.InRange(Struck() / alone, 0.8f, 1.25f);

        float Struck()
        {
            var target = Dummy(Hero.Object.Position + Vector3.UnitZ * 2);
            // Long enough for orbs and meteors to strike many times, so that chance evens out.
            Wait(9);
            var lost = 1e5f - target.Health();
            // The target goes away, so that the next measurement has its place and its full health
            // for itself.
            target.Object.Destroy();
            return lost;
        }
    }

    /// <summary>With its back to the wall, there is no room behind it.</summary>
    [Fact]
    public void The_delver_does_not_jump_into_a_wall()
    {
        EnterAlone(new Outing(4, Hero: 2) { Piece = "Ground 0" });
        Hero.Grant(BonusType.DisplacementCharge, 1);
        var edge = FindWall();
        var target = Dummy(edge - Vector3.UnitZ);
        // The agent would keep the target on walkable ground; without it, it can stand right at
        // the edge.
        target.Object.Get<GroundAgent>()!.Enabled = false;
        target.At(edge.X, edge.Z);
        Hero.At(edge.X, edge.Z - 5);
        var stood = Hero.Object.Position;
        Devices.Of(Key.Space).IsPressed = true;
        Wait(2.5f);
        Devices.Of(Key.Space).IsPressed = false;
        // The charged shot must have struck first, because it is the hit that could make the hero
        // jump.
        Host.Until(() => target.Health() < 1e5f);
        Assert.Equal(stood, Hero.Object.Position);
    }

    /// <summary>A fusekeeper throws grenades, which go off at the first thing that they touch.</summary>
    [Theory]
    [InlineData(SporeJar, 0, 0.5f)]
    [InlineData(Fusekeeper, 1, 2.5f)]
    public void Cover_stops_a_grenade_but_no_bomb(int kind, float nearest, float farthest)
    {
        EnterAlone(new Outing(3));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Outing.Summon(kind, Hero.Object.Position + Vector3.UnitZ * 5);
        // The cover is put up only once the throw is in the air, so that the thrower could not
        // take it into account.
        Host.Until(() => World.First<ThrowableProjectile>() is not null);
        // A wall 3 m wide and 4 m high, 1.5 m before the hero. A grenade has to burst there,
        // between 1 and 2.5 m from him; a bomb goes over it and lands within 0.5 m.
        World.Add(new SceneObject
        {
            Layer = GameLayers.Mirror,
            Position = Hero.Object.Position + new Vector3(0, 2, 1.5f),
            Components = { new BoxCollider { Size = new Vector3(3, 4, 0.5f) } },
        });
        Host.Until(() => World.First<BaseAOE>() is not null);
        Assert.InRange(Vector3.Distance(World.First<BaseAOE>()!.Object.Position, Hero.Object.Position), nearest, farthest);
    }

    [Fact]
    public void A_bomb_thrown_past_a_pillar_comes_down_on_its_mark()
    {
        EnterAlone(new Outing(3) { Piece = "Ground 0" });
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var thrower = Outing.Summon(SporeJar, Hero.Object.Position + Vector3.UnitZ * 5);
        // The pillar is 1 m wide with its middle 0.6 m aside, so it begins 0.1 m beside the
        // straight line to the hero: near, but not in the way.
        World.Add(new SceneObject
        {
            Layer = GameLayers.Mirror,
            Position = thrower.Object.Position + new Vector3(0.6f, 1.5f, -1),
            Components = { new BoxCollider { Size = new Vector3(1, 3, 1) } },
        });
        Host.Until(() => World.First<BaseAOE>() is not null);
        // The mark is where the hero stands, and the bomb may miss it by half a metre.
        Assert.Equal(0, Vector3.Distance(World.First<BaseAOE>()!.Object.Position, Hero.Object.Position), 0.5f);
    }

    [Fact]
    public void A_pocketer_never_loses_his_highest_number_of_coins()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        var pocketer = Outing.Summon(Pocketer, Hero.Object.Position + Vector3.UnitZ * 9);
        var purse = pocketer.Module<TreasureGoblinModule>();
        (purse.CoinsMin, purse.CoinsMax) = (1, 2);
        // The hero must not strike, so that the coins come from the twelve counted blows alone.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var before = Coins();
        // Twelve blows are far more than a purse of one or two coins would seem to need; the
        // pauses keep each a blow of its own.
        for (var i = 0; i < 12; i++)
        {
            Wait(0.4f);
            pocketer.Strike(1);
        }
        // The last coins need time to reach the inventory.
        Wait(4);
        Assert.InRange(Coins() - before, 10, 12);

        // Coins may lie in more than one stack, so their counts are added up.
        static int Coins() => Get<DungeonInventory>().GetAll().Where(stack => stack.ProductID == ProductID.Coins).Sum(stack => stack.Count);
    }

    [Theory]
    [InlineData(true, "Pocketer caught! Its coins are yours.")]
    [InlineData(false, "The pocketer got away with its coins: about ")]
    public void A_pocketer_does_not_go_without_a_word(bool isCaught, string word)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var pocketer = Outing.Summon(Pocketer, Hero.Object.Position + Vector3.UnitZ * 9);
        var health = pocketer.Module<AttributesModule>().Hits;
        health.Value = health.MaxValue = 1e5f; // the hero's abilities strike by themselves
        Wait(2);
        // While he is still there, neither of the two messages may be shown.
        Assert.Null(Tell());
        if (isCaught)
            Kill(pocketer);
        // A catch is told at once; an escape only after he has waited and left, hence the long
        // limit.
        Host.Until(() => Tell() is not null, limit: isCaught ? 0.1f : 20);
        Assert.DoesNotContain("about 0", Tell());

        // Only the beginning is compared, because the number of coins follows it.
        string? Tell() => World.All<Label>().Find(label => label.Text.StartsWith(word, StringComparison.Ordinal))?.Text;
    }

    [Fact]
    public void The_ring_around_a_pocketer_closes_just_as_his_portal_opens()
    {
        EnterAlone(new Outing(2));
        var clock = Outing.Summon(Pocketer, Hero.Object.Position + Vector3.UnitZ * 9).Module<TreasureGoblinModule>()._clock!;
        LetTheHeroEndureAll();
        // The ring has to start nearly full, or its closing would prove little.
        Host.Until(() => clock.Angle > 300, limit: 2);
        var last = clock.Angle;
        Host.Until(() =>
        {
            // The angle may already be back at 0 when the portal is found, so the last one above 0
            // is kept.
            last = clock.Angle > 0 ? clock.Angle : last;
            return World.ByName("Portal") is not null;
        }, limit: 15);
        // Of 360 degrees at most 5 may be left as the portal opens.
        Assert.InRange(last, 0, 5);
    }

    [Fact]
    public void The_headshot_talent_counts_the_power_ups_of_a_continued_run()
    {
        const int lamplighter = 1, lastLine = 4;
        Begin(new Outing(2, GameDifficulty.Hard));
        var talents = Get<HeroTalentsService>();
        // Talent and power-up both come before the checkpoint, since the test is about what a
        // resumed run reckons from them.
        talents.UpgradeTalent(talents.GetTalent(lamplighter, lastLine, 0)!);
        Get<PowerUpModule>().AddPowerUp(new PowerUpID(2001, 2), ignoreAnalytics: true);
        Runs.ReachCheckpoint(roomCleared: true);
        Resume();
        // three levels, and one of the power-up that his first talent brings
        Assert.Equal(4 * 0.002f, Hero.Module<BonusesModule>().GetBonusValue(BonusType.Headshot), 5);
    }

    [Fact]
    public void Wounds_from_before_a_continued_run_cost_no_gold()
    {
        const int goldForBlood = 7, thickCoat = 1002;
        Begin(new Outing(2));
        Get<PowerUpModule>().AddPowerUp(new PowerUpID(thickCoat, 1), ignoreAnalytics: true);
        Get<DungeonInventory>().Put(ProductID.Coins, 100, ItemRarity.Common, ignoreAnalytics: true);
        // Half of the health is lost before the curse comes, so this wound is one that the curse
        // has no claim to.
        Hero.Module<AttributesModule>().Hits.Value /= 2;
        Hero.CurseModule!.AddCurse(Get<CurseService>().GetCurse(goldForBlood), show: false);
        // Noted before the checkpoint, to be compared with the resumed run.
        var (health, coins) = (Hero.Health(), Get<DungeonInventory>().CommonProductCount(ProductID.Coins));
        Runs.ReachCheckpoint(roomCleared: true);

        Resume();
        Assert.Equal((health, coins), (Hero.Health(), Get<DungeonInventory>().CommonProductCount(ProductID.Coins)));
        // A new wound has to cost coins, which proves that the curse itself came through the
        // resuming.
        Hero.Module<AttributesModule>().Hits.Value -= 20;
        Assert.True(Get<DungeonInventory>().CommonProductCount(ProductID.Coins) < coins);
    }

    [Fact]
    public void An_opened_chest_does_not_keep_the_hero_from_the_crate_beside_it()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        // Other things in the room could draw the hero's blows, so they are removed.
        World.All<MapObject>().ForEach(thing => thing.Object.Destroy());
        var feet = Hero.Object.Position;
        // The chest is about 0.95 m from the hero and the crate below about 1.2 m, so the opened
        // chest stays the nearer of the two.
        var place = World.Add(Chests.Place(feet.X - 0.3f, feet.Z + 0.9f, Chests.Sure));
        place.Get<TreasureChestSpawner>()!.Template = Chests.Sure.Difficulties[0][^1].Template;
        place.Get<BaseSpawner>()!.Spawn();
        var isOpen = false;
        ChestModule.OnOpened += _ => isOpen = true;
        Host.Until(() => isOpen);
        var crate = World.Add(Breakables.Crate(feet.X + 0.8f, feet.Z + 0.9f)).Get<DestructibleMapObject>()!;
        // A crate that can no longer be hit has been broken, and the hero has to do that by
        // himself.
        Host.Until(() => !crate.CanBeHit(null));
    }

    [Fact]
    public void Shots_through_an_open_door_end_behind_it()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        var door = World.First<EndPortal>()!.Object.Position;
        Hero.At(door.X, door.Z - 4);
        // The dummy between hero and door is only there to make him shoot toward the door.
        var target = Dummy(Hero.Object.Position + Vector3.UnitZ * 2.5f);
        BaseProjectile? shot = null;
        Hero.Module<PlayerRangedWeaponCombatModule>().OnShot += it => shot = it;
        Host.Until(() => shot is not null);
        // It vanishes as soon as the shot is fired, so that the shot flies on through the door.
        target.Object.Destroy();
        var farthest = 0f;
        Host.Until(() =>
        {
            // Counted from the door along Z; before it the number is negative and the 0 stays.
            farthest = Math.Max(farthest, shot!.Object.Position.Z - door.Z);
            return shot.IsDestroyed;
        });
        Assert.InRange(farthest, 0.5f, 3);
    }

    /// <summary>They tip over backwards, where there is none.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_dead_lie_on_the_floor_also_at_its_edge(bool isHero)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        // Hero or dummy is set half a metre before the end of the ground, with his back to it, so
        // that he would fall over the edge.
        var edge = FindWall();
        Character dead = isHero ? Hero : Dummy(edge - Vector3.UnitZ * 2);
        dead.At(edge.X, edge.Z - 0.5f);
        dead.Object.Rotation = Turn.ByYaw(180);
        Kill(dead);
        Wait(1);
        var body = dead.Controller.GetModule<BaseGraphicsModule>()!.GraphicsParent.GetBelow<Model>().First().Object;
        // Measured a metre from the body toward the edge, the side to which he falls.
        Assert.InRange(Ground.RoomAt(body.Position + Vector3.UnitZ), -0.1f, 2);
    }

    /// <summary>Where the ground ends ahead of the hero.</summary>
    private static Vector3 FindWall()
    {
        // Walks from the hero along Z in steps of 5 cm until there is no ground within 1 cm. The
        // result lies just beyond the ground, so callers step back from it to place somebody.
        var edge = Hero.Object.Position;
        while (Ground.Nearest(edge, 0.01f, out _))
            edge += Vector3.UnitZ * 0.05f;
        return edge;
    }

    /// <summary>
    /// Counts the sounds that it is asked for and plays none, so that a test can tell whether
    /// something would be heard.
    /// </summary>
    private sealed class Ear : SoundController
    {
        /// <summary>
        /// Lets the class be made with a bare new, although its base has required members.
        /// </summary>
        [System.Diagnostics.CodeAnalysis.SetsRequiredMembers]
        public Ear() => _audioSource = new SoundSource();

        public int Heard { get; private set; }

        /// <summary>
        /// The base is not called, and the type is ignored: each sound counts as one.
        /// </summary>
        public override void Play(int type) => Heard++;
    }
}
