/*
 * Checks the creatures of quality Bearer, who have a role in their wave, such as the shield, the
 * mender or the drummer. One group of tests plays a role out: Meet mostly sets the scene with one
 * bearer and an idle hero, Wounded adds companions, and health, speed or attacks are compared
 * before and after. The other group goes from outing to outing with GoOn and only reads the
 * prepared spawns of the waves, to see how often, where and beside whom bearers appear.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>One of a wave does something for the others, and the hero has to choose whom he strikes first.</summary>
public class RoleTests : QuietRoom
{
    /// <summary>From behind, or once a charged shot has broken the shield, nothing stops a plain shot.</summary>
    [Theory]
    [InlineData(1, false, false)]
    [InlineData(-1, false, true)]
    [InlineData(1, true, true)]
    public void Plain_shots_bounce_off_a_bearer_s_shield_until_a_charged_one_breaks_it(int side, bool isBroken, bool hurts)
    {
        var bearer = Meet(Grit);
        // Without a current behaviour nothing turns him out of the direction that is set next.
        bearer.Module<EnemyBehaviourTreeModule>().Current = null;
        bearer.Object.Rotation = Turn.ByYaw(180);
        // With side 1 the hero stands at a z lower by 4, where the shield points after the turn;
        // with -1 he stands behind the bearer.
        Stand(bearer.Object.Position - Vector3.UnitZ * 4 * side);
        Hero.Object.LookAt(bearer.Object.Position);
        if (isBroken)
        {
            Hero.Module<PlayerChargeRangedWeaponCombatModule>().ShotTo(bearer.HitableTransform.Position);
            // The stumble is the sign that the charged shot has broken the shield.
            Host.Until(() => bearer.Module<DazeModule>().Stumbles, limit: 1);
            Wait(1);
        }

        // Read only now, so that the harm of the charged shot is not taken for that of the plain
        // one.
        var health = bearer.Health();
        Hero.Module<PlayerRangedWeaponCombatModule>().ShotTo(bearer.HitableTransform.Position);
        Wait(1);
        Assert.Equal(hurts, bearer.Health() < health);
    }

    [Fact]
    public void A_mender_heals_the_one_who_is_hurt_most_until_he_is_struck_or_his_thread_is_crossed()
    {
        var mender = Meet(Fusekeeper);
        mender.Module<EnemyBehaviourTreeModule>().Current = null;
        // One is left with a fifth of its hits and the other with half, so it is clear who needs
        // the mender most.
        var (worst, other) = (Wounded(0.2f, -3), Wounded(0.5f, 3));
        var (health, others) = (worst.Health(), other.Health());
        Wait(2);
        // From 20 hits he has to come to between 26 and 60.
        Assert.InRange(worst.Health() / health, 1.3f, 3);
        // Untouched to the last point, as the healing goes to one at a time.
        Assert.Equal(others, other.Health());

        mender.GetHit(new Hit(null, default, default, 1), out _);
        // Read anew after the strike, so the healing done before it does not count.
        health = worst.Health();
        Wait(1.3f);
        Assert.Equal(health, worst.Health());

        // The silence passes: 3.3 seconds after the strike the health has to have risen again.
        Wait(2);
        Assert.True(worst.Health() > health);
        // Halfway between the two, the hero stands in the thread.
        Stand((worst.Object.Position + mender.Object.Position) / 2);
        Wait(0.1f);
        // Read after the short wait, because the crossing is noticed only when the game has moved
        // on.
        health = worst.Health();
        Assert.True(mender.Module<DazeModule>().Stumbles);
        // The hero has not moved, so the thread stays crossed for these two seconds.
        Wait(2);
        Assert.Equal(health, worst.Health());
    }

    /// <summary>Two of them kept each other alive for ever.</summary>
    [Fact]
    public void Menders_do_not_heal_each_other()
    {
        var mender = Meet(Fusekeeper);
        var other = Tame(Outing.Summon(Footman, mender.Object.Position + Vector3.UnitX * 2, CreatureQuality.Bearer));
        mender.Module<EnemyBehaviourTreeModule>().Current = null;
        var life = other.Module<AttributesModule>().Hits;
        // Half its hits are gone, so there is something to heal and the mender would have a reason
        // to turn to it.
        life.Value = life.MaxValue / 2;
        Wait(2);
        // An exact comparison works, as the same expression was written above and nothing may have
        // been added since.
        Assert.Equal(life.MaxValue / 2, life.Value);
    }

    /// <summary>Who falls silent spurs nobody on, and whoever has gone to his post for that finds the others reeling.</summary>
    [Fact]
    public void A_drummer_hastens_all_but_elites_who_reel_and_slow_down_once_he_has_fallen_at_his_post()
    {
        var drummer = Meet(Drillet);
        drummer.Module<EnemyBehaviourTreeModule>().Current = null;
        // A share of 1 wounds nobody. The elite is of the same kind as the others, so only its
        // quality can explain a different pace.
        var (far, elite) = (Wounded(1, 0), Tame(Outing.Summon(Rootboar, new Vector3(3, 0, 10), CreatureQuality.Elite)));
        // Nine away from the drummer at z 10, to show that his beat carries that far.
        far.Object.Position = new Vector3(0, 0, 1);
        Wounded(1, 2);
        // Taken before the first beat, as the measure for both the haste and the return to normal.
        var (speed, pace) = (far.Module<MovementModule>().MovementSpeed, elite.Module<MovementModule>().MovementSpeed);
        // Just longer than one beat, so that it has surely been felt.
        Wait(Drummer.Beat + 0.2f);
        Assert.InRange(far.Module<MovementModule>().MovementSpeed / speed, 1.2f, 1.6f);
        Assert.Equal(pace, elite.Module<MovementModule>().MovementSpeed, 0.01f);
        Kill(drummer);
        Wait(0.1f);
        Assert.Equal((true, false), (far.Module<DazeModule>().Stumbles, elite.Module<DazeModule>().Stumbles));
        Host.Until(() => !far.Module<DazeModule>().Stumbles, limit: 3);
        // Back to the first speed and not to the hastened one, once the reeling is over.
        Assert.Equal(speed, far.Module<MovementModule>().MovementSpeed, 0.01f);
    }

    /// <summary>In a crowd it is drawn with fewer faces: to build those in the midst of a fight would hold up a frame.</summary>
    [Fact]
    public void What_a_bearer_is_known_by_is_made_ready_with_him() =>
        Assert.All(WaveRoles.All, static role => Assert.NotEmpty(role.Sample.Object.GetBelow<Model>(inactiveToo: true)));

    /// <summary>The next one of its kind is known.</summary>
    [Fact]
    public void What_the_first_bearer_does_is_told_for_long_enough_to_read_it()
    {
        Tame(Meet(Grit));
        Hero.Module<RootsModule>()._long = float.MaxValue; // nobody tells him to move
        Assert.InRange(TimeTold(), 2, 3.5f);
        // A second one of the same kind, for whom the sentence must not come again.
        Tame(Outing.Summon(Grit, Hero.Object.Position + Vector3.UnitZ * 4, CreatureQuality.Bearer));
        Assert.Equal(0, TimeTold());

        float TimeTold()
        {
            // Adds up the length of each frame in which the sentence is the current one: 150
            // frames of 0.02 s make 3 s. The loop takes its 5 seconds in any case, so the first
            // telling, 3.5 at most, is over before the next bearer is summoned.
            var told = 0f;
            for (var end = Clock.Time + 5; Clock.Time < end; Host.Step())
                told += Screen<CaptionController>().Now?.Key == "combat/role_shield" ? Clock.Delta : 0;
            return told;
        }
    }

    /// <summary>But he defends himself, and as soon as only one other is left he fights.</summary>
    [Theory]
    [InlineData(Fusekeeper)]
    [InlineData(Drillet)]
    public void Whoever_helps_the_others_strikes_nobody_from_his_post(int kind)
    {
        var helper = Meet(kind);
        var (post, other, strikes) = (helper.Object.Position, Wounded(1, 0), 0);
        // One companion in front of the hero and one behind him, so two others are fighting while
        // the helper stays at his post.
        other.Object.Position = Hero.Object.Position + Vector3.UnitZ * 2;
        Wounded(1, 0).Object.Position = Hero.Object.Position - Vector3.UnitZ * 2;
        // Both ways of attacking feed one count, since either would be a strike.
        helper.Module<RangedWeaponCombatModule>().OnAttack += () => strikes++;
        helper.Module<MeleeWeaponCombatModule>().OnAttack += () => strikes++;
        Wait(7);
        Assert.Equal(0, strikes);
        Assert.InRange(Vector3.Distance(helper.Object.Position, post), 0, 1);
        // At 1.5 from the post the hero threatens him, and now he has to strike.
        Stand(post - Vector3.UnitZ * 1.5f);
        Host.Until(() => strikes > 0, limit: 5);
        Stand(post - Vector3.UnitZ * 6);
        // Lets an attack that has already begun come to its end before the count starts again.
        Wait(3);
        strikes = 0;
        // Of the two companions one is left, which is the moment for the helper to join the fight
        // himself.
        other.Object.Destroy();
        Host.Until(() => strikes > 0, limit: 9);
    }

    /// <summary>Who wants him has to come round, and so sees all of the room. But nobody waits for him over there when only one other is left.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Over_water_a_mender_stays_on_his_own_bank_until_he_is_nearly_alone(int hero)
    {
        const float bank = 12;
        BeginAlone(new Outing(5, GameDifficulty.Medium, hero) { Piece = "Ground 14" });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        // The hero and the two boars are at z 4, the mender at 12 on the other bank.
        Stand(new Vector3(0, 0, 4));
        var other = Tame(Outing.Summon(Rootboar, new Vector3(1.5f, 0, 4)));
        Tame(Outing.Summon(Rootboar, new Vector3(-1.5f, 0, 4)));
        var mender = Outing.Summon(Footman, new Vector3(0, 0, bank), CreatureQuality.Bearer);
        Wait(6);
        Assert.InRange(mender.Object.Position.Z, bank - 1, bank + 1);
        other.Object.Destroy();
        // Asked of the hero, as the test runs with two of them and the distance need not be the
        // same.
        var reach = Hero.Module<NearestEnemyModule>().Reach;
        // Coming within the hero's reach is enough. His death ends the wait too, since he may fall
        // before the distance is looked at.
        Host.Until(() => !mender.IsAlive || Vector3.Distance(mender.Object.Position, Hero.Object.Position) < reach, limit: 10);
    }

    /// <summary>
    /// Whoever only fights at the door did not see the rest of the room. But it was a chore where each fight asked for it, and too much to think of beside a
    /// leader.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void Every_second_fight_or_so_somebody_helps_the_others_from_the_far_half_of_the_room_where_he_is_seen(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium));
        // Remembers whether the last room with waves had a helper.
        var (posts, last) = (0, false);
        for (var room = 1; room < 9; room++)
        {
            GoOn(new Outing(dungeon, GameDifficulty.Medium, Room: room) { Run = dungeon });
            // A room without such waves is passed over and leaves last as it is, so the rule holds
            // from one fight to the next and not from room to room.
            if (Get<MapEnemiesModule>().WaveEnemySpawner is not { SpawnOnLevelLoad: true, WavesCount: > 0 } waves)
                continue;
            // Each spawn keeps its wave beside it, because PlaceFor needs both.
            var all = Enumerable.Range(0, waves.WavesCount).Select(i => waves.GetWave(i)!)
                .SelectMany(static wave => wave.PreparedSpawns, static (wave, spawn) => (wave, spawn)).ToList();
            // Only roles that stay at a post count here; other bearers may appear in any fight.
            var helpers = all.FindAll(static one => one.spawn.CreatureQuality == CreatureQuality.Bearer && WaveRole.KeepsPost(one.spawn.CreatureData.Role));
            // The condition binds before the question mark: none is allowed after a fight that had
            // a helper or beside an elite, otherwise one at most.
            Assert.InRange(helpers.Count, 0, last || all.Exists(static one => one.spawn.CreatureQuality == CreatureQuality.Elite) ? 0 : 1);
            last = helpers.Count > 0;
            if (!last)
                continue;
            posts++;
            var (wave, spawn) = helpers[0];
            var place = waves.Places.PlaceFor(spawn, wave).Object.Position;
            Assert.InRange(Vector3.Distance(place, Hero.Object.Position), 8, 20);
            // Within the picture and away from its upper and lower edge, as seen from where the
            // hero enters.
            Assert.InRange(Camera.Main!.ToView(place).Y, 0.1f, 0.8f);
        }

        Assert.InRange(posts, 2, 4);
    }

    /// <summary>One question at a time: first what a kind does, then who helps it, and its leader last, without a helper.</summary>
    [Theory]
    [MemberData(nameof(AfterTheFirst))]
    public void A_run_begins_with_common_creatures_and_only_the_last_wave_has_a_leader(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium));
        // Three runs on two difficulties, six outings for each dungeon.
        foreach (var (difficulty, run) in Enumerable.Range(0, 3).SelectMany(run => new[] { (GameDifficulty.Medium, run), (GameDifficulty.Hard, run) }))
        {
            GoOn(new Outing(dungeon, difficulty) { Run = run, IsFresh = true });
            var waves = Get<MapEnemiesModule>().WaveEnemySpawner!;
            // One list of qualities for each wave. Two waves are the least, as the second is
            // looked at by its index.
            var ranks = Enumerable.Range(0, waves.WavesCount).Select(i => waves.GetWave(i)!.PreparedSpawns.ConvertAll(one => one.CreatureQuality)).ToList();
            Assert.All(ranks[0], static rank => Assert.Equal(CreatureQuality.Common, rank));
            // Compared by the order of the enum's values, so whatever lies between the two passes
            // as well.
            Assert.All(ranks[1], static rank => Assert.InRange(rank, CreatureQuality.Bearer, CreatureQuality.Common));
            Assert.Contains(CreatureQuality.Elite, ranks[^1]);
            Assert.DoesNotContain(CreatureQuality.Bearer, ranks[^1]);
        }
    }

    /// <summary>By himself he shoots the nearest one.</summary>
    [Fact]
    public void The_player_s_steps_choose_a_bearer_and_a_shield_is_left_for_later()
    {
        var bearer = Meet(Grit);
        var eyes = Hero.Module<NearestEnemyModule>();
        // Three in front of the hero and, after the turn, with the shield towards him.
        Tame(bearer).Object.Position = Hero.Object.Position + new Vector3(0, 0, 3);
        bearer.Object.Rotation = Turn.ByYaw(180);
        eyes.FindAndApplyNearestEnemy();
        Wait(0.3f);
        // With nobody else there, even a shielded one is taken.
        Assert.Equal(bearer, eyes.Enemy);
        // About 4.5 away and so farther than the bearer at 3, yet chosen before him because of the
        // shield.
        var plain = Dummy(Hero.Object.Position + new Vector3(4, 0, 2));
        Wait(0.3f);
        Assert.Equal(plain, eyes.Enemy);

        // About 5.6 away, farther than the plain one, so distance alone would never choose him.
        var mender = Tame(Outing.Summon(Fusekeeper, Hero.Object.Position + new Vector3(-5.5f, 0, 1), CreatureQuality.Bearer));
        Wait(0.3f);
        Assert.Equal(plain, eyes.Enemy);
        // A short step towards the mender is all that changes between the two checks.
        Devices.Of(Key.A).IsPressed = true;
        Wait(0.15f);
        Devices.Of(Key.A).IsPressed = false;
        Wait(0.3f);
        Assert.Equal(mender, eyes.Enemy);
    }

    /// <summary>
    /// Never in the first dungeon, nor in the first wave of a room in the first half of a run. Beside a captain, to whose help all others come, one is enough.
    /// </summary>
    [Theory]
    [InlineData(1, GameDifficulty.Medium, 0, 0)]
    [InlineData(3, GameDifficulty.Easy, 0.15f, 0.5f)]
    [InlineData(3, GameDifficulty.Hard, 0.25f, 0.6f)]
    [InlineData(5, GameDifficulty.Medium, 0.15f, 0.5f)]
    public void Some_later_waves_have_one(int dungeon, GameDifficulty difficulty, float least, float most)
    {
        Begin(new Outing(dungeon, difficulty));
        const int pack = 8;
        List<int> bearers = [];
        // Five runs of seven rooms: i = 9 is room 3 of run 1.
        for (var i = 0; i < 35; i++)
        {
            var room = 1 + i % 7;
            GoOn(new Outing(dungeon, difficulty, Room: room) { Run = i / 7 });
            if (Get<MapEnemiesModule>().WaveEnemySpawner is not { SpawnOnLevelLoad: true, WavesCount: > 1 } waves)
                continue;
            // For each wave, the number of bearers in each pack of up to eight spawns. A wave of
            // 20 makes three packs: 8, 8 and 4.
            var counts = Enumerable.Range(0, waves.WavesCount)
                .Select(wave => waves.GetWave(wave)!.PreparedSpawns.Chunk(pack))
                .Select(packs => packs.Select(one => one.Count(spawn => spawn.CreatureQuality == CreatureQuality.Bearer)).ToList()).ToList();
            // With 10 as the last index this concerns the rooms 1 to 4.
            if (2 * room < Get<MapDataModule>().GetLastRoomIndex)
                Assert.All(counts[0], count => Assert.Equal(0, count));
            // Here the packs do not matter: one bearer at most in all the waves together.
            if (waves.BeginsWithLeader)
                Assert.InRange(counts.Sum(static wave => wave.Sum()), 0, 1);
            else
                bearers.AddRange(counts[1..^1].SelectMany(wave => wave)); // the last has one or a leader
        }

        Assert.All(bearers, count => Assert.InRange(count, 0, 1));
        // As no pack holds more than one, the average is the share of packs that have a bearer: 3
        // of 10 make 0.3. At least one pack has to be found, since the average of an empty list
        // throws.
        Assert.InRange(bearers.Average(), least, most);
    }

    /// <summary>So whoever goes on meets others.</summary>
    [Fact]
    public void No_dungeon_has_the_same_helpers_as_the_one_before_it()
    {
        Begin(new Outing(2, GameDifficulty.Hard));
        List<CreatureRole> before = [];
        for (var dungeon = 2; dungeon <= 6; dungeon++)
        {
            List<CreatureRole> roles = [];
            // Rooms 1, 3, 5 and 7 are enough of a sample for the roles of a dungeon.
            for (var room = 1; room < 9; room += 2)
            {
                GoOn(new Outing(dungeon, GameDifficulty.Hard, Room: room));
                if (Get<MapEnemiesModule>().WaveEnemySpawner is { } waves)
                    roles.AddRange(Enumerable.Range(0, waves.WavesCount).SelectMany(i => waves.GetWave(i)!.PreparedSpawns)
                        .Where(one => one.CreatureQuality == CreatureQuality.Bearer).Select(one => one.CreatureData.Role));
            }

            // Without any role the next check would pass for nothing.
            Assert.NotEmpty(roles);
            Assert.Empty(roles.Intersect(before));
            // Replaced and not added to, so only neighbours are compared and a role from dungeon 2
            // may return in 4.
            before = roles;
        }
    }

    /// <summary>One with the role of its kind, before a hero who does nothing.</summary>
    private EnemyCharacter Meet(int kind)
    {
        // The hero ends up at z 4 and the bearer at 10, six apart. The bearer is left with his own
        // will; a test that needs him still tames him or takes his behaviour away.
        BeginAlone(new Outing(3, GameDifficulty.Medium) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        Stand(new Vector3(0, 0, 4));
        return Outing.Summon(kind, new Vector3(0, 0, 10), CreatureQuality.Bearer);
    }

    /// <summary>
    /// Summons a tame companion at the depth where Meet puts the bearer, shifted sideways by aside.
    /// The share multiplies the present hits and leaves the maximum alone: 0.2 keeps a fifth, 1
    /// gives an unhurt one.
    /// </summary>
    private static EnemyCharacter Wounded(float share, float aside)
    {
        var one = Tame(Outing.Summon(Rootboar, new Vector3(aside, 0, 10)));
        one.Module<AttributesModule>().Hits.Value *= share;
        return one;
    }
}
