/*
 * Sets a single leader against a hero who keeps away from him or stands and charges, and measures
 * when he strikes. Meet prepares the scene: a long ground with a level floor, the hero at Z = 12
 * and the leader at Z = 18. The tests then press keys or move the leader and wait for his leap,
 * his ray or a blow. Leap finds the slot that UntilLeap and the tests watch, and Hold and Release
 * work on keys that stay down until they are let go.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Walking backwards with a charged shot ready beats no leader who strikes at arm's length: he comes after the hero at one leap.</summary>
public class KeptOffTests : QuietRoom
{
    [Theory]
    [InlineData(Halberd, 5, false)]
    [InlineData(Halberd, 5, true)]
    [InlineData(Picker, 3, false)]
    [InlineData(Picker, 3, true)]
    public void He_reaches_a_hero_who_backs_away_and_sees_stars_when_that_one_steps_aside(int creature, int dungeon, bool stepsAside)
    {
        // The blows are collected only once Meet is done, so nothing from setting up the room is
        // among them.
        var (leader, blows) = (Meet(creature, dungeon, GameDifficulty.Medium), Blows());
        Hold(Key.S, Key.Space);
        // The hero must not turn aside before the leap has begun, or it would not be shown that he
        // can get away from one already under way.
        Host.Until(() => Leap(leader).InCastingState, limit: 4);
        if (stepsAside)
        {
            Release(Key.S);
            Hold(Key.D);
        }

        Host.Until(() => blows.Count > 0 || leader.Module<DazeModule>().Stumbles, limit: 1.5f);
        // Says both things at once: who steps aside is not struck, and who goes on backwards is.
        Assert.Equal(stepsAside, blows.Count == 0);
    }

    /// <summary>He strolled up to whoever stood there and charged, and fell to half of his health on the way.</summary>
    [Theory]
    [InlineData(Stumpwarden, 4)]
    [InlineData(Lampglass, 6)]
    public void Once_his_stars_are_out_he_is_soon_upon_a_hero_who_stands_and_charges(int creature, int dungeon)
    {
        var leader = Meet(creature, dungeon, GameDifficulty.Medium);
        var daze = leader.Module<DazeModule>();
        // That is 8 from the hero, who stands at 12, so the leader has to cover the way after his
        // stars are out.
        leader.At(0, 20);
        Hold(Key.Space);
        daze.Stumble();
        Host.Until(() => !daze.IsDazed, limit: 4);
        Host.Until(() => daze.Threatens, limit: 1.6f);
    }

    [Fact]
    public void The_ray_of_a_lampglass_reaches_whoever_stands_though_it_is_thrown_back_a_step()
    {
        var (lamp, blows) = (Meet(Lampglass, 6, GameDifficulty.Hard), Blows());
        var ray = lamp.Module<CreatureAbilitiesModule>().Slots.Single(static slot => slot.Ability is LanesAbility);
        Host.Until(() => ray.InCastingState, limit: 15);
        // Whatever struck before the ray was cast does not count. The lamp is then set 5.5 from
        // the hero in the midst of its casting.
        blows.Clear();
        lamp.At(0, Hero.Object.Position.Z + 5.5f);
        Host.Until(() => blows.Count > 0, limit: 1.5f);
    }

    /// <summary>On Easy he has more patience, and shows for longer where he will come down.</summary>
    [Fact]
    public void On_Easy_he_leaps_later_and_slower_and_sooner_once_he_is_wounded()
    {
        var (medium, easy) = (Measure(GameDifficulty.Medium), Measure(GameDifficulty.Easy));
        Assert.InRange(medium.Patience, 2.3f, 3.5f);
        Assert.InRange(medium.Wounded, 1.2f, 2.2f);
        Assert.InRange(medium.Warning, 0.8f, 1.1f);
        // The margins keep a tiny difference from passing: if Medium leaps after 2.5 seconds, Easy
        // has to wait longer than 3.5.
        Assert.True(easy.Patience > medium.Patience + 1 && easy.Wounded > medium.Wounded + 0.3f && easy.Warning > medium.Warning + 0.2f);

        (float Patience, float Wounded, float Warning) Measure(GameDifficulty difficulty)
        {
            var leader = Meet(Halberd, 5, difficulty);
            // Slowed to a crawl he does not come close on foot, so the time until he leaps shows
            // his patience and not his speed.
            leader.Grant(BonusType.MovementSpeed, -0.9f);
            leader.Module<ComebackModule>().Enabled = false; // he would run all the same
            var patience = UntilLeap(leader);
            // The clock is read as the leap begins, so the time until the first blow is how long
            // the hero was warned.
            var (blows, shown) = (Blows(), Clock.Time);
            Host.Until(() => blows.Count > 0, limit: 3);
            var warning = Clock.Time - shown;
            // The first leap has to be over, or UntilLeap would find the slot still casting and
            // measure next to nothing.
            Host.Until(() => !Leap(leader).InCastingState, limit: 3);
            leader.At(0, 18);
            var life = leader.Module<AttributesModule>().Hits;
            // Below half of his health he counts as wounded here. This has to be set before the
            // second UntilLeap, which runs when the result is put together.
            life.Value = 0.45f * life.MaxValue;
            return (patience, UntilLeap(leader), warning);
        }
    }

    private float UntilLeap(EnemyCharacter leader)
    {
        var start = Clock.Time;
        Host.Until(() => Leap(leader).InCastingState, limit: 9);
        return Clock.Time - start;
    }

    /// <summary>
    /// IfKeptOff above 0 tells this leap from others he may have. Single throws if there is none or
    /// more than one, so the tests cannot watch the wrong slot.
    /// </summary>
    private static AbilitySlot Leap(EnemyCharacter leader) =>
        leader.Module<CreatureAbilitiesModule>().Slots.Single(slot => slot.Ability is LeapAbility { IfKeptOff: > 0 });

    private static void Hold(params Key[] keys) => keys.ToList().ForEach(key => Devices.Of(key).IsPressed = true);

    private static void Release(params Key[] keys) => keys.ToList().ForEach(key => Devices.Of(key).IsPressed = false);

    /// <summary>He is alone with the hero and cannot be killed. What else he can do he does at his end, and he bids nobody to come to him.</summary>
    private EnemyCharacter Meet(int creature, int dungeon, GameDifficulty difficulty)
    {
        // The list begins with dungeon 2, so dungeon 5 is at index 3. The longest ground leaves
        // the hero the most room to walk backwards.
        var longest = CampaignPlaces.All[dungeon - 2].Chunks.Grounds.ConvertAll(faces => ((PlannedTemplate)faces[0].Asset!).Design)
            .MaxBy(ground => ground.Length)!;
        BeginAlone(new Outing(dungeon, difficulty) { Piece = longest.Name });
        LetTheHeroEndureAll();
        LevelFloor();
        Stand(new Vector3(0, 0, 12));
        var leader = Outing.Summon(creature, new Vector3(0, 0, 18), CreatureQuality.Elite, seed: 3, difficulty: difficulty);
        Get<MapEnemiesModule>().Meet(leader);
        var health = leader.Module<AttributesModule>().Hits;
        // Both the value and its maximum are raised, so he begins unhurt and shares of his health
        // still work out: 0.45 of it is 450000.
        health.Value = health.MaxValue = 1e6f;
        leader.Module<CreatureAbilitiesModule>().Slots.FindAll(slot => slot.Ability is BiddingAbility).ForEach(slot => slot.Ability.Cooldown = 1e6f);
        return leader;
    }
}
