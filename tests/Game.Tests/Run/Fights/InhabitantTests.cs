/*
 * Plays short fights in a real room and checks which creatures a dungeon sends, how their blows
 * are announced, and whom and what those blows strike. Most tests call BeginIdle, which puts a
 * passive hero at a known place, then Summon, which sets a creature before him along Z with its
 * abilities ready. They then let game time run until a mark shows, a shot flies or a blow lands.
 * The list from Blows fills as time runs, so it is taken before the blow that is waited for.
 * Marks, lines and shots are looked up in the world anew, often in every frame, because they come
 * and go.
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

/// <summary>The creatures that each dungeon has to itself, and how they fight.</summary>
public class InhabitantTests : QuietRoom
{
    /// <summary>Of the second dungeon and those that follow.</summary>
    private static readonly int[][] Own =
    [
        [Stumpwarden, Lampmoth, Lampfrog, LanternStag, Thornbell],
        [Grit, Picker, Fusekeeper, DoorBearer, PowderKeg],
        [Gloomwing, Glint, Overseer, Drillet, Bonewhelp],
        [DustPage, Footman, Cantor, Halberd, CourtCarp, Torchbearer],
        [Draught, Mirror, Snuffer, Taper, Lampglass],
    ];

    /// <summary>Of those who live elsewhere a few come as guests.</summary>
    [Theory]
    [MemberData(nameof(AfterTheFirst))]
    public void A_dungeon_has_creatures_that_live_nowhere_else(int dungeon)
    {
        const int rooms = 9;
        const float most = 1 / 3f;
        var others = Own.Where((_, place) => place != dungeon - 2).SelectMany(others => others).ToHashSet();
        HashSet<int> met = [];
        Begin(new Outing(dungeon));
        // Each pass reads the room it stands in and only then goes on, so the first one read is
        // the room that Begin opened.
        for (var room = 1; room <= rooms; room++)
        {
            var creatures = Creatures();
            met.UnionWith(creatures);
            // Of six creatures at most two may be guests. A room without waves passes with nought
            // of nought.
            Assert.True(creatures.Count(others.Contains) <= most * creatures.Count, $"Room {room}: {string.Join(", ", creatures)}");
            GoOn(new Outing(dungeon, Room: room));
        }

        // Each creature of its own must have turned up at least once within these rooms, and the
        // piece opened next may hold no guests at all.
        Assert.Empty(Own[dungeon - 2].Except(met));
        GoOn(new Outing(dungeon) { Piece = "Hold the lamp" });
        Assert.Empty(Creatures().Intersect(others));

        // Gathers the kinds from the prepared waves, so nobody has to be fought to learn who would
        // come. A room without a spawner gives an empty list.
        static List<int> Creatures() => World.First<WaveEnemySpawner>() is { } waves
            ? [.. Enumerable.Range(0, waves.WavesCount).SelectMany(i => waves.GetWave(i)!.PreparedSpawns).Select(spawn => spawn.CreatureData.ID)] : [];
    }

    /// <summary>There no blade would reach it. It crosses the water all the same.</summary>
    [Theory]
    [InlineData(Lampmoth, 2)]
    [InlineData(Gloomwing, 4)]
    [InlineData(Draught, 6)]
    public void Whoever_has_wings_attacks_from_over_the_floor_and_not_from_over_the_water(int kind, int dungeon)
    {
        BeginAlone(new Outing(dungeon) { Piece = "Ground 0" });
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.At(0, 2);
        var water = new SceneObject { Position = new Vector3(0, -3, 6), Components = { new Obstacle { Size = new Vector2(9, 3), IsOpenAbove = true } } };
        World.Add(water);
        // The hero is at Z 2, so this is Z 6, the very middle of the water. The check below makes
        // sure that it really starts over it.
        var creature = Summon(kind, 4);
        creature.Module<AttributesModule>().Hits.Value = creature.Module<AttributesModule>().Hits.MaxValue = 1e6f;
        Assert.True(Ground.RoomAt(creature.Object.Position) < 0);
        var (weapon, abilities, attacks) = (creature.Module<RangedWeaponCombatModule>(), creature.Module<CreatureAbilitiesModule>(), 0);
        for (var (end, isBusy) = (Clock.Time + 15, false); Clock.Time < end; Host.Step())
        {
            // Only the change from idle to busy counts as a beginning. An attack begun over the
            // floor may thus go on while the creature drifts over the water.
            var begins = !isBusy && (weapon.IsAttacking || abilities.IsCasting);
            isBusy = weapon.IsAttacking || abilities.IsCasting;
            // Negative room means over the water; a tenth of a metre past the edge is let pass.
            Assert.False(begins && Ground.RoomAt(creature.Object.Position) < -0.1f, $"It attacks from {creature.Object.Position}");
            attacks += begins ? 1 : 0;
        }

        // Without a lower bound, a creature that never attacks would pass.
        Assert.InRange(attacks, 1, 100);
    }

    /// <summary>A captain hung over a chasm, where neither feet nor blades came to him.</summary>
    [Theory]
    [InlineData(Gloomwing, 4)]
    [InlineData(Overseer, 4)]
    [InlineData(Draught, 6)]
    public void An_elite_with_wings_goes_round_the_water(int kind, int dungeon)
    {
        BeginAlone(new Outing(dungeon) { Piece = "Ground 0" });
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.At(0, 2);
        World.Add(new SceneObject { Position = new Vector3(0, -3, 6), Components = { new Obstacle { Size = new Vector2(5, 3), IsOpenAbove = true } } });
        // The water lies between it and the hero, who is 9 m away. The room beneath it is checked
        // in every frame until it is within 5 m, so a short cut across fails even if it ends well.
        var elite = Outing.Summon(kind, new Vector3(0, 0, 11), CreatureQuality.Elite);
        Host.Until(() =>
        {
            Assert.InRange(Ground.RoomAt(elite.Object.Position), 0, 3);
            return Vector3.Distance(elite.Object.Position, Hero.Object.Position) < 5;
        }, limit: 15);
    }

    /// <summary>What it is about to do is seen for at least that long, and strikes whoever stands still.</summary>
    [Theory]
    [InlineData(PowderKeg, 1.5f, 1)]
    [InlineData(CourtCarp, 5, 1)]
    [InlineData(Snuffer, 4, 0.8f)]
    public void A_new_way_to_strike_is_announced(int id, float distance, float warning)
    {
        BeginIdle();
        Summon(id, distance);
        var blows = Blows();
        Host.Until(() => IsMarked, limit: 12);
        var seen = Clock.Time;
        Host.Until(() => blows.Count > 0, limit: 5);
        // The upper bound matters too: a mark that lies there for longer than 3 s no longer tells
        // when the blow comes.
        Assert.InRange(Clock.Time - seen, warning, 3);
        // a snuffer's sparks fly in the name of its weapon
        Assert.True(id == Snuffer || blows[0].Hit.hitter is StrikingAbility, $"{blows[0].Hit.hitter}");
    }

    /// <summary>A hairline is a light blow, or it grows before the shot: some 2.4 m would be the whole of the hero's health.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(6)]
    public void The_line_of_a_shot_grows_at_last_as_broad_as_it_will_hurt(int dungeon)
    {
        BeginAlone(new Outing(dungeon, GameDifficulty.Medium) { Piece = "Ground 0" });
        var health = Outing.Summon(Glint, Hero.Object.Position + Vector3.UnitZ * 5).Module<AttributesModule>().Hits;
        health.Value = health.MaxValue = 1e6f;
        ProjectileTarget? line = null;
        // The hero's own line of aim is the same kind of object, and is left out.
        Host.Until(() => (line = World.All<ProjectileTarget>().Find(one => one is { IsShowed: true, IsHeros: false })) is not null, limit: 12);
        Host.Until(() => line!.Remaining < 0.6f, limit: 2);
        // With up to 0.6 s to go it must still be a hairline; the broad width is read just before
        // the shot.
        Assert.Equal(AimLines.Width, line!._lineRenderer.Width);
        Host.Until(() => line.Remaining < 0.05f, limit: 2);
        // Health is read before the blow, as the share lost is the difference.
        var (width, blows, whole) = (line._lineRenderer.Width, Blows(), Health.Value);
        Host.Until(() => blows.Count > 0, limit: 3);
        Assert.InRange(width / ((whole - Health.Value) / Health.MaxValue), 2.2f, 2.8f);
    }

    /// <summary>Or players learn that bare floor is safe, and are struck just then.</summary>
    [Theory]
    [InlineData(Halberd, 1.2f)]
    [InlineData(Rootboar, 3)]
    [InlineData(Rootboar, 5.5f)]
    [InlineData(Steward, 5)]
    [InlineData(MotherDrill, 5)]
    public void In_the_frame_in_which_he_is_struck_the_mark_still_lies_under_the_hero(int id, float distance)
    {
        BeginIdle();
        LetTheHeroEndureAll();
        var creature = Summon(id, distance);
        // Left to itself it might strike with something else first; so its rush is cast by hand.
        if (id != Halberd)
            Rush(creature);
        var blows = Blows();

        // he does not rush at anybody: whoever is struck has got into his way
        if (id == Steward)
        {
            Host.Until(() => IsMarked, limit: 2);
            var way = World.All<Polyline>().First(line => line.On && line.Object.Get<BaseTarget>() is { IsShowed: true }).Points;
            // The middle of the line that is shown, so that the rush must pass over him.
            Hero.Object.Position = Vector3.Lerp(way[0], way[1], 0.5f);
        }

        Host.Until(() => blows.Count > 0, limit: 12);
        // Nothing may step the game between the wait and this check, or it would no longer be the
        // frame of the blow. The wait after it makes sure that the mark does not stay under him
        // for good.
        Assert.True(IsOnMark());
        Host.Until(() => !IsOnMark(), limit: 5);
    }

    [Theory]
    [InlineData(Halberd, 1.2f)]
    [InlineData(Rootboar, 5)]
    public void The_mark_of_a_blow_goes_with_whoever_dies_before_he_strikes(int id, float distance)
    {
        BeginIdle();
        var (creature, blows) = (Summon(id, distance), Blows());
        var reaction = creature.Module<ReactionModule>();
        Host.Until(() => reaction.WindsUp, limit: 12);
        // The wind-up is over but the blow has not landed yet. The creature has to die in just
        // this gap, while the mark still lies under the hero.
        Host.Until(() => !reaction.WindsUp, limit: 3);
        Assert.True(IsOnMark());
        Kill(creature);
        Host.Step();
        Assert.False(IsMarked);
        Wait(0.5f);
        Assert.Empty(blows);
    }

    [Theory]
    [InlineData(PowderKeg, 1.5f)]
    [InlineData(CourtCarp, 5)]
    public void Whoever_leaves_the_circle_is_not_hurt(int id, float distance)
    {
        BeginIdle();
        Summon(id, distance);
        var blows = Blows();
        Host.Until(() => IsMarked, limit: 12);
        // Five metres to the side of where BeginIdle put him.
        Stand(new Vector3(5, 0, 3));
        Host.Until(() => !IsMarked, limit: 5);
        Wait(0.2f);
        Assert.Empty(blows);
    }

    /// <summary>So it is worth luring a keg into the crowd, and stepping just out of the circle is enough.</summary>
    [Fact]
    public void A_powder_keg_hurts_the_creatures_around_it_and_no_hero_whose_feet_are_outside_its_circle()
    {
        BeginIdle();
        // The two others wait 5 m aside, out of the keg's way, until its circle is known, and are
        // then placed by its centre.
        var (keg, aside) = (Summon(PowderKeg, 1.5f), Hero.Object.Position + Vector3.UnitX * 5);
        var (inside, outside) = (Tame(Outing.Summon(Thornling, aside)), Tame(Outing.Summon(Thornling, aside)));
        var blows = Blows();
        Host.Until(() => IsMarked, limit: 12);
        var circle = World.All<BaseAOE>().Single().Object.Position;
        // The hero at 2.2 m and one creature at 4 m are to be spared, the other at 1.5 m is to be
        // hurt. This holds the radius between 1.5 and 2.2 m.
        Stand(circle - Vector3.UnitZ * 2.2f);
        inside.At(circle.X + 1.5f, circle.Z);
        outside.At(circle.X - 4, circle.Z);
        Host.Until(() => !keg.IsAlive, limit: 5);
        Wait(0.2f);
        Assert.Equal((true, 1e5f), (inside.Health() < 1e5f, outside.Health()));
        Assert.Empty(blows);
    }

    [Fact]
    public void A_powder_keg_goes_off_once_and_not_at_all_if_it_is_stopped_before()
    {
        BeginIdle();
        var blows = Blows();
        var first = Summon(PowderKeg, 1.5f);
        Host.Until(() => IsMarked, limit: 12);
        // Killed while its circle is shown. Three seconds are longer than such a warning may last,
        // so a late blast would be noticed.
        Kill(first);
        Wait(3);
        Assert.Empty(blows);
        Assert.False(IsMarked);

        var second = Summon(PowderKeg, 1.5f);
        // Nobody attacks this one, so its death is its own blast. The list still holds whatever
        // the first keg did, so the single blow speaks for both.
        Host.Until(() => !second.IsAlive, limit: 15);
        Wait(2);
        Assert.Single(blows);
    }

    [Fact]
    public void A_powder_keg_that_is_pushed_away_goes_off_where_it_comes_to_a_stand()
    {
        BeginIdle();
        var (keg, blows) = (Summon(PowderKeg, 1.5f), Blows());
        Host.Until(() => IsMarked, limit: 12);
        // From 1.5 m to about 5.5 m away from him. The keg must still die, which shows that it
        // went off, yet without reaching him from there.
        keg.Knockback(Vector3.UnitZ, 4, 0.2f);
        Host.Until(() => !keg.IsAlive, limit: 3);
        Wait(1);
        Assert.Empty(blows);
    }

    [Fact]
    public void A_frog_that_is_stopped_in_the_air_comes_down_and_one_that_has_landed_fights_on()
    {
        BeginIdle();
        var frog = Summon(Lampfrog, 5);
        // Higher than 1 m means in the middle of its leap.
        Host.Until(() => frog.Object.Position.Y > 1, limit: 15);
        Host.Until(() => frog.Object.Get<GroundAgent>()!.OnGround, limit: 2);
        Assert.InRange(Vector3.Distance(frog.Object.Position, Hero.Object.Position), 0.4f, 1.5f);

        // Out of its reach again, so that it has to leap once more: this shows that landing did
        // not end its fight.
        Stand(new Vector3(0, 0, 9));
        Host.Until(() => frog.Object.Position.Y > 1, limit: 15);
        // It dies in the air, and one frame later must lie on the floor instead of hanging there.
        Kill(frog);
        Host.Step();
        Assert.InRange(frog.Object.Position.Y, -0.1f, 0.1f);
    }

    [Theory]
    [InlineData(Stumpwarden, true)]
    [InlineData(Thornling, false)]
    public void Crates_break_where_somebody_heavy_walks(int id, bool isHeavy)
    {
        BeginIdle();
        var (crate, blows) = (CrateBeforeHero(), Blows());
        Summon(id, 5);
        // The crate stands between the two, so by the first blow the creature has come past it. A
        // crate that can no longer be hit is broken.
        Host.Until(() => blows.Count > 0, limit: 20);
        Assert.Equal(isHeavy, !crate.CanBeHit(null));
    }

    [Fact]
    public void No_crate_stops_a_rush()
    {
        BeginIdle();
        var (crate, blows) = (CrateBeforeHero(), Blows());
        Summon(Rootboar, 5);
        Host.Until(() => blows.Count > 0, limit: 20);
        // The first blow must be the rush itself; otherwise the broken crate would prove nothing
        // about rushes.
        Assert.IsType<ChargeAbility>(blows[0].Hit.hitter);
        Assert.False(crate.CanBeHit(null));
    }

    /// <summary>A mirror's orb goes through the crate that somebody hides behind.</summary>
    [Fact]
    public void No_crate_stops_a_mirrors_orb()
    {
        BeginIdle();
        var (crate, blows, orbs) = (CrateBeforeHero(), Blows(), 0);
        var mirror = Summon(Mirror, 5);
        // Only its weapon is left, and each attack is counted. One orb by the first blow means
        // that the orb which broke the crate also struck the hero.
        mirror.Module<CreatureAbilitiesModule>().Enabled = false;
        mirror.Module<RangedWeaponCombatModule>().OnAttack += () => orbs++;
        Host.Until(() => blows.Count > 0, limit: 20);
        Assert.Equal((1, false), (orbs, crate.CanBeHit(null)));
    }

    [Fact]
    public void A_shot_that_bounces_shows_where_it_still_flies_to()
    {
        BeginIdle();
        Summon(Glint, 5);
        Host.Until(() => ProjectileFactory.Instance.Flying.Count > 0, limit: 15);
        // Out of the line of fire, so that the shot flies on to the wall instead of ending at him.
        Stand(new Vector3(4, 0, 2));
        Host.Step(2);
        var shot = ProjectileFactory.Instance.Flying[0];
        var line = shot.Object.Get<Polyline>()!;
        // The line runs from the shot to the wall and from there onward. Corner and next way are
        // kept from before the bounce, to be compared with what the shot then does.
        var (corner, next) = (line.Points[1], Turn.Unit(line.Points[2] - line.Points[1]));
        Host.Until(() => shot.BouncesLeft == 1, limit: 2);
        Host.Step(2);
        // Some frames have passed since the bounce, so the shot is already a little way past the
        // corner.
        Assert.InRange(Vector3.Distance(corner, shot.Object.Position), 0, 1.5f);
        Assert.InRange(Vector3.Distance(next, shot.Object.Forward), 0, 0.05f);
        Assert.Equal((true, shot.Object.Position), (line.On, line.Points[0]));
    }

    /// <summary>So of many lines the one stands out that is to be left now.</summary>
    [Fact]
    public void A_line_of_aim_fills_and_lights_up_only_when_its_shot_is_at_hand()
    {
        BeginIdle();
        Summon(Glint, 5);
        Host.Until(() => IsMarked, limit: 15);
        var line = World.All<Polyline>().Single(line => line.On);
        List<(float Full, float Heat)> seen = [];
        Host.Until(() =>
        {
            if (line.On)
                seen.Add((line.Full, line.Heat));
            return ProjectileFactory.Instance.Flying.Count > 0;
        }, limit: 3);
        // Sorting changes nothing, so the line never empties again while he aims.
        Assert.Equal(seen.Select(moment => moment.Full).Order(), seen.Select(moment => moment.Full));
        // For the first half of the time it stays cold, and at the end it is nearly full and hot.
        Assert.All(seen[..(seen.Count / 2)], moment => Assert.Equal(0, moment.Heat));
        Assert.InRange(seen[^1].Full, 0.9f, 1);
        Assert.InRange(seen[^1].Heat, 0.9f, 1);
    }

    /// <summary>If they followed him until the last moment, whoever goes at once would be struck, and whoever waits first would not.</summary>
    [Theory]
    [InlineData(Lampmoth)]
    [InlineData(Gloomwing)]
    [InlineData(Glint)]
    [InlineData(Footman)]
    [InlineData(Draught)]
    [InlineData(Mirror)]
    [InlineData(HollowKeeper)]
    [InlineData(Steward)]
    [InlineData(LastLamp)]
    public void Lines_of_aim_stay_where_they_are_first_seen_and_whoever_leaves_them_at_once_is_not_struck(int id)
    {
        BeginIdle();
        Summon(id, 5).Module<CreatureAbilitiesModule>().Enabled = false;
        var blows = Blows();
        Host.Until(() => IsMarked, limit: 15);
        var (first, last) = (Ways(), Ways());
        Stand(Hero.Object.Position + (first.Length > 1 ? 0.9f : 1.3f) * Vector3.UnitX); // of three, out between two
        Host.Until(() =>
        {
            // The lines vanish when the shot leaves, so the last ones seen are kept instead of
            // being replaced by none.
            last = IsMarked ? Ways() : last;
            return ProjectileFactory.Instance.Flying.Count > 0;
        }, limit: 3);
        Assert.Equal(first, last);
        if (id != Gloomwing) // it weaves
            Assert.Equal(first.Order(), ProjectileFactory.Instance.Flying.Select(shot => Yaw(shot.Object.Forward)).Order());
        // Ends early once all shots have passed him. What comes back from the wall would strike
        // him for another reason than the one tested.
        for (var end = Clock.Time + 1; Clock.Time < end && ProjectileFactory.Instance.Flying.Exists(IsBeforeHero);)
            Host.Step(); // some bounce off the wall behind him
        Assert.Empty(blows);

        static bool IsBeforeHero(BaseProjectile shot) => shot.Object.Position.Z > Hero.Object.Position.Z;

        static int[] Ways() => [.. World.All<ProjectileTarget>().Where(line => line.IsShowed)
            .Select(line => Yaw(line._lineRenderer.Points[1] - line._lineRenderer.Points[0]))];
    }

    [Fact]
    public void The_last_lamp_shows_the_ways_of_its_three_flames_before_they_fly()
    {
        BeginIdle();
        // Seen from the lamp he is at about 165 degrees, far from the jump between 359 and 0.
        // Largest less smallest therefore gives the true spread of the three.
        Stand(new Vector3(1.1f, 0, 4));
        var lamp = Outing.Summon(LastLamp, new Vector3(0, 0, 8));
        lamp.Module<CreatureAbilitiesModule>().Enabled = false;
        Host.Until(() => IsMarked, limit: 12);
        int[] shown = [];
        Host.Until(() =>
        {
            if (ProjectileFactory.Instance.Flying.Count > 0)
                return true;
            var lines = World.All<ProjectileTarget>().ConvertAll(mark => mark._lineRenderer).FindAll(line => line.On);
            // Overwritten in each frame until something flies, so it ends as the picture the
            // player saw last.
            shown = [.. lines.Select(line => Yaw(line.Points[1] - line.Points[0]))];
            return false;
        }, limit: 2);
        int[] shot = [.. ProjectileFactory.Instance.Flying.Select(spark => Yaw(spark.Object.Forward))];
        Assert.Equal((3, 48), (shot.Length, shot.Max() - shot.Min()));
        Assert.Equal(shown.Order(), shot.Order());
    }

    /// <summary>Each flies through the gaps of the one before it, where a player has just learned to stand.</summary>
    [Fact]
    public void Every_turn_of_a_mirror_s_spiral_is_shown_before_it_flies()
    {
        BeginIdle();
        LetTheHeroEndureAll();
        Summon(Mirror, 6);
        HashSet<int> shown = [], flying = [];
        var rings = 0;
        Host.Until(() =>
        {
            var shots = ProjectileFactory.Instance.Flying.Select(shot => Yaw(shot.Object.Forward)).ToHashSet();
            // A direction that was not flying in the frame before means that a new ring has left.
            if (!shots.IsSubsetOf(flying))
            {
                // The lines noted in the frame before are compared, with one degree of leave for
                // rounding.
                Assert.All(shots.Except(flying), way => Assert.Contains(shown, line => Math.Abs(line - way) <= 1));
                rings++;
            }

            // Both are noted after the check, so that the next frame is judged by what was visible
            // before it.
            flying = shots;
            shown = [.. World.All<Polyline>().Where(line => line.On).Select(line => Yaw(line.Points[1] - line.Points[0]))];
            return rings == 8;
        }, limit: 20);
    }

    [Fact]
    public void Whoever_is_pushed_while_he_aims_takes_his_lines_along()
    {
        BeginIdle();
        var boss = Summon(Weighbridge, 6);
        // Neither its mind nor its abilities act by themselves now, so the lines seen belong to
        // the cast made below.
        boss.Module<EnemyBehaviourTreeModule>().Current = null;
        boss.Module<CreatureAbilitiesModule>().Enabled = false;
        Wait(1);
        var push = new Vector3(1.5f, 0, 0.5f);
        foreach (var slot in boss.Module<CreatureAbilitiesModule>().Slots.Where(slot => slot.Ability is not CircleAbility))
        {
            slot.Cast();
            Host.Until(() => Lines().Any(), limit: 2);
            var shown = Lines();
            boss.Object.Position += push;
            Host.Step(2);
            // The push is about 1.58 m long, and the start of each line must have moved that far,
            // give or take 0.2 m.
            Assert.All(Lines().Zip(shown), line => Assert.Equal(push.Length(), Vector3.Distance(line.First, line.Second), 0.2f));
            // Takes this ability's lines away before the next one is cast, or they would be taken
            // for its own.
            slot.StopCast();
        }

        static Vector3[] Lines() => [.. World.All<Polyline>().Where(line => line.On).Select(line => line.Points[0])];
    }

    [Theory]
    [InlineData(Rootboar)]
    [InlineData(Stumpwarden)]
    public void Nobody_stands_on_the_fallen_hero(int id)
    {
        BeginIdle();
        Stand(new Vector3(0, 0, 7));
        var creature = Summon(id, 4);
        // He is to die while it stands closer than is allowed afterwards; so it must have drawn
        // back by the time the window opens.
        Host.Until(() => Vector3.Distance(creature.Object.Position, Hero.Object.Position) < 2.2f, limit: 30);
        Kill(Hero);
        Host.Until(() => Focused == Windows.GameDeath);
        Assert.InRange(Vector3.Distance(creature.Object.Position, Hero.Object.Position), 2.2f, 6);
    }

    private static DestructibleMapObject CrateBeforeHero() =>
        World.Add(Breakables.Crate(Hero.Object.Position.X, Hero.Object.Position.Z + 1.8f)).Get<DestructibleMapObject>()!;

    /// <summary>The hero does nothing by himself.</summary>
    private void BeginIdle()
    {
        BeginAlone(new Outing(3) { Piece = "Ground 0" });
        Hero.Controller.GetModule<PlayerBehaviourTreeModule>()!.Current!.Enabled = false;
        Hero.Controller.GetModule<PlayerAbilitiesModule>()!.Enabled = false;
        LevelFloor();
        Stand(new Vector3(0, 0, 3));
    }

    /// <summary>Before the hero, who cannot kill it. What it does besides striking is ready at once.</summary>
    private static EnemyCharacter Summon(int id, float distance)
    {
        var creature = Outing.Summon(id, Hero.Object.Position + Vector3.UnitZ * distance);
        var health = creature.Controller.GetModule<AttributesModule>()!.Hits;
        health.Value = health.MaxValue = 1e6f;
        // A full cooldown counts as passed for each ability; otherwise the waits of the tests
        // would have to cover it as well.
        creature.Controller.GetModule<CreatureAbilitiesModule>()!.Slots.ForEach(slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown);
        return creature;
    }

    /// <summary>He does nothing but that, and at once.</summary>
    private void Rush(EnemyCharacter creature)
    {
        // Without its behaviour it chooses nothing else. One frame passes before the cast, which
        // needs a creature that has a rush: First throws if there is none.
        creature.Module<EnemyBehaviourTreeModule>().Current = null;
        Host.Step();
        creature.Module<CreatureAbilitiesModule>().Slots.First(slot => slot.Ability is ChargeAbility).Cast();
    }

    private static bool IsOnMark() => World.All<BaseTarget>().Exists(mark => mark.IsShowed && mark.Covers(Hero.Object.Position, 0));

    /// <summary>
    /// Whole degrees from 0 to 359, with 0 along Z and 90 along X. Straight against X gives -90,
    /// and with 360 added 270; the remainder turns 360 back into 0. Whole numbers let shown and
    /// flown ways be compared exactly.
    /// </summary>
    private static int Yaw(Vector3 way) => ((int)MathF.Round(MathF.Atan2(way.X, way.Z) * 180 / MathF.PI) + 360) % 360;

    /// <summary>
    /// The hero's own area is a mark of the same kind and would otherwise pass for a warning.
    /// </summary>
    private static bool IsMarked => World.All<BaseTarget>().Exists(mark => mark.IsShowed && mark.Object.Name != "Hero's area");
}
