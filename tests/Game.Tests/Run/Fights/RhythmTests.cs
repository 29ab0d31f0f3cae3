/*
 * Measures the rhythm of attacks in a crowd. Most tests surround the hero with summoned creatures,
 * then step the game frame by frame over a span of game time and read from BaseTarget.Shown who is
 * announcing an attack. Tough keeps the creatures alive for the whole count, and Walk moves the
 * hero from side to side. As fights differ from run to run, the totals are held to ranges after
 * the loop. The spacing of throwers and the pause after a second life are checked in the same
 * world without that walk.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>How many attacks a player has to watch at a time, and how long he waits for the next one.</summary>
public sealed class RhythmTests : RealOuting
{
    [Theory]
    [InlineData(GameDifficulty.Easy, 2)]
    [InlineData(GameDifficulty.Medium, 3)]
    [InlineData(GameDifficulty.Hard, 4)]
    public void Only_so_many_announce_something_that_can_meet_the_hero_and_the_others_follow_without_a_pause(GameDifficulty difficulty, int most)
    {
        Begin(new Outing(5, difficulty) { Piece = "Ground 0" });
        ClearRoom();
        LetTheHeroEndureAll();
        // Abilities can go off by themselves and would break attacks that are to be counted.
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.At(0, 6);
        int[] company = [Footman, Cantor, Halberd, CourtCarp];
        // Three of each kind, in two rows of six with x from -2.5 to 2.5: one row at z 10, the
        // other at z 2, and the hero between them at 6.
        for (var i = 0; i < 12; i++)
            Tough(Outing.Summon(company[i % company.Length], new Vector3(i % 6 - 2.5f, 0, i < 6 ? 10 : 2)));
        Wait(4);
        // The index into frames is the number of strikers at one moment, 0 to 12 for the twelve
        // summoned.
        var (before, frames, begun, last, pause) = (new HashSet<EnemyCharacter>(), new int[13], 0, Clock.Time, 0f);
        for (var end = Clock.Time + 25; Clock.Time < end; Host.Step())
        {
            Walk();
            var marks = BaseTarget.Shown.Where(mark => mark is { IsShowed: true, CrossesHero: true });
            // A set, so one creature with several marks counts once; marks without an enemy as
            // striker drop out.
            var strikers = marks.Select(mark => mark.Striker).OfType<EnemyCharacter>().ToHashSet();
            // Something begins when a striker was not there the frame before. From {A} to {A, B}
            // is one beginning, from {A, B} to {B} none, and two who start in the same frame count
            // as one.
            if (strikers.Except(before).Any())
            {
                begun++;
                (pause, last) = (Math.Max(pause, Clock.Time - last), Clock.Time);
            }

            // Counts frames, not attacks. The sum below skips the entries 0 to most, so on Medium
            // it adds up those with 4 or more strikers.
            frames[strikers.Count]++;
            before = strikers;
        }

        // The limit has to be approached too: some frame needs exactly 2 strikers on Easy and
        // Medium and 3 on Hard. Otherwise creatures that hardly attack would pass.
        Assert.True(frames[Math.Max(2, most - 1)] > 0);

        // two footmen throw as one, and for a moment he may walk into another one's mark: from place to place that makes 24 to 75 frames on Easy
        Assert.InRange(frames.Skip(most + 1).Sum(), 0, 80);
        // Over 25 seconds this is between 1.2 and 3.6 beginnings a second.
        Assert.InRange(begun, 30, 90);
        Assert.InRange(pause, 0, 5);
    }

    /// <summary>The next wave came while he lay there, and struck as he rose.</summary>
    [Fact]
    public void Whoever_gets_up_has_a_moment_before_anybody_strikes_or_comes()
    {
        var waves = BeginFight(5, FightShape.Steps, GameDifficulty.Hard);
        Hero.Grant(BonusType.SecondLife, 1);
        // The first wave has to be there in full, else arrivals would blur what happens after the
        // hero's fall.
        Host.Until(() => waves is { WavesBegun: 1, IsArriving: false });
        Kill(Hero);
        // One is spared. ToList settles who is meant before the first Kill can change Living.
        Living.Skip(1).ToList().ForEach(Kill);
        Host.Until(() => Hero.IsAlive, limit: 6);
        // Taken as he rises; any blow in the next 2.2 seconds would make the comparison fail.
        var health = Hero.Health();
        Wait(2.2f);
        Assert.Equal((1, health), (waves.WavesBegun, Hero.Health()));
        // The moment has to end as well: the second wave must come within 4 more seconds.
        Host.Until(() => waves.WavesBegun > 1, limit: 4);
    }

    /// <summary>Else nobody could answer each of them. Some attack in pairs, and what comes in bursts is announced anew: that is one attack.</summary>
    [Theory]
    [InlineData(2, GameDifficulty.Medium, 0.4f, 102, 104, 105, 108, 109, 112)]
    [InlineData(4, GameDifficulty.Medium, 0.4f, 205, 206, 208, 209, 210)]
    [InlineData(5, GameDifficulty.Medium, 0.4f, 301, 302, 303, 304, 307, 313)]
    [InlineData(6, GameDifficulty.Hard, 0.25f, 305, 306, 308, 309, 314)]
    public void One_creature_announces_something_after_the_other(int dungeon, GameDifficulty difficulty, float apart, params int[] company)
    {
        // A creature whose mark was last seen no more than 2 seconds ago is still in the same
        // attack.
        const float burst = 2;
        Begin(new Outing(dungeon, difficulty) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.At(0, 6);
        for (var i = 0; i < 8; i++)
            Tough(Outing.Summon(company[i % company.Length], new Vector3(i % 4 * 2 - 3, 0, i < 4 ? 10 : 2)));
        Wait(3);
        // Minus infinity stands for "not yet", so the very first attack is never too close to
        // another.
        var (marked, begun, together, last, lastKind) = (new Dictionary<EnemyCharacter, float>(), 0, 0, float.NegativeInfinity, 0);
        for (var end = Clock.Time + 30; Clock.Time < end; Host.Step())
        {
            Walk();
            foreach (var one in BaseTarget.Shown.Where(mark => mark.IsShowed).Select(mark => mark.Striker).OfType<EnemyCharacter>().ToHashSet())
            {
                if (Clock.Time - marked.GetValueOrDefault(one, float.NegativeInfinity) > burst)
                {
                    begun++;
                    // Too close means sooner than apart after the previous beginning and with
                    // another ID. At 0.4, ID 102 at 10.0 s and 104 at 10.3 s count; two of the
                    // same ID do not, as they may attack as a pair.
                    together += Clock.Time - last < apart && one.ID != lastKind ? 1 : 0;
                    (last, lastKind) = (Clock.Time, one.ID);
                }

                // Renewed in each frame that shows a mark, so the burst time runs from the last
                // sight and not from the beginning.
                marked[one] = Clock.Time;
            }
        }

        // Whole-number division: 47 beginnings allow 4, fewer than ten allow none.
        Assert.InRange(together, 0, begun / 10);
    }

    /// <summary>Nobody could tell which comes first, the shots that fly home through him or the blow beside them.</summary>
    [Theory]
    [InlineData(Lampglass)]
    [InlineData(Dishwarden)]
    public void No_blow_is_announced_under_the_hero_while_a_snuffer_s_shots_are_about_to_meet_him(int company)
    {
        Begin(new Outing(6, GameDifficulty.Medium) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.At(0, 6);
        // Indices 0 and 3 are the snuffers, one in each row; the other four are of the tested
        // kind.
        for (var i = 0; i < 6; i++)
            Tough(Outing.Summon(i % 3 == 0 ? Snuffer : company, new Vector3(i % 3 * 2 - 2, 0, i < 3 ? 10 : 2)));
        Wait(3);
        var (both, blows, known) = (0, 0, new HashSet<BaseTarget>());
        for (var end = Clock.Time + 120; Clock.Time < end; Host.Step())
        {
            Walk();
            // A shot is about to meet him when it crosses his way and has less than half a second
            // to fly: at a speed of 8, closer than 4.
            var comes = ProjectileFactory.Instance.Flying.Exists(static shot => shot is LightningNovaProjectile { IsDestroyed: false }
                && HerosWay.Crosses(shot) && Vector3.Distance(shot.Object.Position, HerosWay.Here) < 0.5f * shot.Speed);
            var marks = BaseTarget.Shown.Where(static mark => mark is { IsShowed: true, MeansHero: true, OnlyAnnounces: false }).ToList();
            // Add comes first in the condition, so each mark is remembered whether or not it is a
            // blow, and is judged only in the frame in which it appears.
            var begun = marks.Count(mark => known.Add(mark) && mark.Striker?.Controller.GetModule<MeleeWeaponCombatModule>() is { Threatens: true });
            // Forgets marks that are gone, so a target that is shown again counts as a new blow.
            known.IntersectWith(marks);
            (both, blows) = (both + (comes ? begun : 0), blows + begun);
        }

        // Enough blows are needed for the share below to mean anything.
        Assert.InRange(blows, 25, 100);
        Assert.InRange(both, 0, blows / 10);
    }

    /// <summary>Those who throw come to their distance one behind the other, and the one who matters most comes with them.</summary>
    [Fact]
    public void Whoever_waits_for_his_turn_hides_nobody_and_least_of_all_the_elite()
    {
        Begin(new Outing(5, GameDifficulty.Medium) { Piece = "Ground 0" });
        ClearRoom();
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.At(0, 3);
        var elite = Outing.Summon(Footman, new Vector3(0, 0, 9), CreatureQuality.Elite);
        List<EnemyCharacter> all = [elite];
        // They start bunched around the elite, with x from -0.6 to 0.6 and z 9.5 or 8.5 in turn,
        // so any room between them later is their own doing.
        for (var i = 0; i < 4; i++)
            all.Add(Outing.Summon(Footman, new Vector3(0.4f * (i - 1.5f), 0, 9.5f - i % 2)));
        all.ForEach(Tough);
        Wait(5);
        var (apart, free) = (new List<float>(), new List<float>());
        for (var end = Clock.Time + 8; Clock.Time < end; Host.Step())
        {
            // Each one is compared with those before it in the list: ten pairs among five, none
            // with itself. The closest pair speaks for the frame.
            apart.Add(all.SelectMany((one, i) => all.Take(i).Select(other => Picture.Between(one.Object.Position, other.Object.Position))).Min());
            free.Add(all.Where(one => one != elite).Min(one => Picture.Between(one.Object.Position, elite.Object.Position)));
        }

        // Averages, so that two who pass each other for a moment do no harm. The elite needs more
        // room than the rest.
        Assert.InRange(apart.Average(), 1.2, 5);
        Assert.InRange(free.Average(), 1.8, 8);
    }

    private static void Tough(EnemyCharacter one)
    {
        // The right-hand assignment runs first, so the maximum is already raised when the hits are
        // filled up to it.
        var life = one.Module<AttributesModule>().Hits;
        life.Value = life.MaxValue = 1e6f;
    }

    /// <summary>To and fro, as who steps out of one mark after the other.</summary>
    private static void Walk()
    {
        // Turns every 1.5 seconds of game time: at 10 s the rest is 1 and he goes right, at 11 s
        // it is 2 and he goes left. Both keys are set each time, so they are never down together;
        // it has to be called in each frame.
        var goesRight = Clock.Time % 3 < 1.5f;
        (Devices.Of(Key.D).IsPressed, Devices.Of(Key.A).IsPressed) = (goesRight, !goesRight);
    }
}
