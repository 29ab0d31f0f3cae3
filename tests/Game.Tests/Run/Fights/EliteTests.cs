/*
 * Stages fights against elites, each with an EliteDeed such as burning steps, a slowing ring or a
 * mirror for charged shots, and checks that the hero is warned and has an answer. Many tests start
 * with Meet, which summons an elite with the wanted deed and so much health that it outlasts the
 * test. Clearing the elite's behaviour tree keeps it from acting by itself, and Blows gives a live
 * list of the hits on the hero. Tests of captains and leaders also hand the creature to
 * MapEnemiesModule.Meet. Time passes only through Wait, Host.Step and Host.Until, so whatever is
 * set between them takes effect at one moment.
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

/// <summary>An elite does something that others of its kind do not, and the hero has to move in another way.</summary>
public class EliteTests : QuietRoom
{
    /// <summary>Whoever stays where he was pays for it.</summary>
    [Fact]
    public void Its_steps_burn()
    {
        var elite = Meet<BurningSteps>(Halberd);
        var at = elite.Object.Position;
        // It has to walk a stretch first, because the flames lie along its way. Then it is
        // stopped, so that the hero, put on the flame nearest to its start, is hurt by fire and
        // not by its weapon.
        Host.Until(() => Vector3.Distance(elite.Object.Position, at) > 2.5f, limit: 5);
        elite.Module<EnemyBehaviourTreeModule>().Current = null;
        Stand(World.All<BaseAOE>().MinBy(flame => Vector3.Distance(flame.Object.Position, at))!.Object.Position);
        var blows = Blows();
        Host.Until(() => blows.Count > 0, limit: 1.5f);
        Assert.Equal(DamageType.Fire, blows[0].Hit.damageType);
    }

    /// <summary>What he does is told once nobody keeps blows from him: until then the fire came out of nothing.</summary>
    [Fact]
    public void Behind_his_guard_no_captains_steps_burn()
    {
        var waves = BeginFight(3, FightShape.Captain);
        LetTheHeroEndureAll();
        Host.Until(() => waves.Guard.Count > 0, limit: 5);
        var place = Hero.Object.Position;
        var captain = Outing.Summon(Halberd, place + Vector3.UnitZ * 2, CreatureQuality.Elite, SeedOf<BurningSteps>(Halberd));
        Get<MapEnemiesModule>().Meet(captain);
        Tame(captain);
        // The tuple is built from left to right, so the guard is counted after the walk: it proves
        // that the guard still stood while no flame came.
        Assert.Equal((0, true), (Walk(), waves.Guard.Count > 0));
        waves.Guard.ToList().ForEach(Kill);
        Wait(1);
        Assert.NotEqual(0, Walk());

        int Walk()
        {
            for (var step = 0; step < 4; step++)
            {
                // The places alternate between 2 and 3.5 in front of the hero's place, so from the
                // second step on each move covers 1.5, enough ground to leave flames once the
                // guard is dead.
                captain.Object.Position = place + Vector3.UnitZ * (2 + 1.5f * (step % 2));
                Wait(0.1f);
            }

            return World.All<BaseAOE>().Count(flame => flame is { IsComing: true } && flame.Owner == captain);
        }
    }

    [Fact]
    public void No_fire_hurts_whose_flames_are_out()
    {
        BeginAlone(new Outing(3));
        LetTheHeroEndureAll();
        var halberd = Tame(Outing.Summon(Halberd, Hero.Object.Position + Vector3.UnitZ * 6));
        var (fire, seen) = (Get<AOEFactory>(), new List<bool>());
        BaseAOE flame = null!;
        var look = new AOEData { EffectID = 11, Range = 0.6f, GetDamageType = () => DamageType.Fire };
        // Hitter and owner are set before ApplyAOE starts the fire, and the area is kept in flame
        // for the handler below, which reads it at each hit.
        fire.CreateAOEAsync(look, Hero.Object.Position, Quaternion.Identity, area =>
        {
            (flame, area.Hitter, area.Owner) = (area, halberd.Module<MeleeWeaponCombatModule>(), halberd);
            area.ApplyAOE(look);
        });
        // Notes for each hit whether the part "Char" was visible at that very moment. Looking
        // after the wait would not tell whether a blow had come without flames.
        Get<HitableModule>(DIConstants.Player).OnAnyHit += _ => seen.Add(flame.Object.Children.Any(part => part.Name == "Char" && part.Active));
        Wait(4);
        Assert.InRange(seen.Count, 3, 6);
        Assert.All(seen.Skip(1), Assert.True); // the first blow lights it
    }

    /// <summary>Both were grey and had a shield beside them, so that nobody knew whether the charge had been worth its time.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Of_a_plain_blow_a_leader_shows_that_he_hardly_feels_it_and_of_a_charged_one_that_it_is_great(bool isCharged)
    {
        BeginAlone(new Outing(3, GameDifficulty.Medium));
        LetTheHeroEndureAll();
        // The hero must not shoot by himself here: a second number over the leader would make
        // Single below throw.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var leader = Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 4, CreatureQuality.Elite));
        Get<MapEnemiesModule>().Meet(leader);
        IHitter bow = isCharged ? Hero.Module<PlayerChargeRangedWeaponCombatModule>() : Hero.Module<PlayerRangedWeaponCombatModule>();
        // Both cases deal the same damage, half the leader's health, so that only the weapon which
        // struck can make the difference in the number shown.
        leader.GetHit(new Hit(bow, leader.Object.Position, Vector3.UnitY, leader.Health() / 2), out _);
        Host.Step();
        var number = World.All<InjuryController>().Single(number => number.Target == leader.Module<InjuryModule>().Anchor && number.Amount < 0);
        Assert.Equal(!isCharged, number.Icon.Value is not null);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_bursts_a_moment_after_its_fall_and_spares_whoever_steps_back(bool stays)
    {
        var (elite, blows) = (Meet<LastBurst>(Footman), Blows());
        // A second creature stays alive, so that the elite is not the last one when it falls.
        Tame(Outing.Summon(Grit, new Vector3(5, 0, 12)));
        elite.Module<EnemyBehaviourTreeModule>().Current = null;
        Stand(elite.Object.Position - Vector3.UnitZ);
        Kill(elite);
        // At 0.7 seconds after the fall nothing has burst yet. The hero then stays 1 away or steps
        // back to 3.5, and by 1.7 seconds only the one who stayed has been struck, once.
        Wait(0.7f);
        Assert.Empty(blows);
        if (!stays)
            Stand(elite.Object.Position - Vector3.UnitZ * 3.5f);
        Wait(1);
        Assert.Equal(stays ? 1 : 0, blows.Count);
    }

    [Fact]
    public void Its_ring_slows_whoever_stands_within()
    {
        var elite = Meet<SlowingRing>(Halberd);
        elite.Module<EnemyBehaviourTreeModule>().Current = null;
        var feet = Hero.Module<MovementModule>();
        // The pace is read before he enters the ring, as the measure for both checks: at 2.5 from
        // the elite he keeps 50 to 80 per cent of it, at 4 he has all of it back within 0.8
        // seconds.
        var speed = feet.MovementSpeed;
        Stand(elite.Object.Position - Vector3.UnitZ * 2.5f);
        Wait(0.6f);
        Assert.InRange(feet.MovementSpeed, 0.5f * speed, 0.8f * speed);
        Stand(elite.Object.Position - Vector3.UnitZ * 4);
        Wait(0.8f);
        Assert.Equal(speed, feet.MovementSpeed, 0.01f);
    }

    /// <summary>He was thrown across the room, and his circle stayed and struck: it had been too wide to leave at the pace that the ring had left.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("thrown")]
    [InlineData("broken off")]
    [InlineData("left")]
    public void A_leader_who_strikes_all_that_his_ring_holds_takes_the_blow_along_and_lets_whoever_runs_get_out(string answer)
    {
        var leader = Meet<SlowingRing>(Halberd);
        Get<MapEnemiesModule>().Meet(leader);
        leader.Module<EnemyBehaviourTreeModule>().Current = null;
        // Takes the leader from 1e6 to 5e5, so half his health is gone while he is still far from
        // dying.
        leader.Module<AttributesModule>().Hits.Value /= 2;
        var (daze, start) = (leader.Module<DazeModule>(), leader.Object.Position - 1.2f * Vector3.UnitZ);
        // The hero is put back on each step, so that he is still 1.2 from where the leader stood
        // when the blow begins to threaten. The place is worked out once, beforehand, and does not
        // follow the leader.
        Host.Until(() =>
        {
            Stand(start);
            return daze.Threatens;
        }, limit: 8);
        var blows = Blows();
        Wait(0.4f);
        // The slowing ring is off while the blow threatens; otherwise the hero could not walk out
        // in time in the case "left".
        Assert.False(leader.Module<SlowingRing>()._ring.Active);
        if (answer == "thrown")
            leader.Knockback(Vector3.UnitZ, 4, 0.2f);
        if (answer == "broken off")
            Assert.True(daze.Interrupt(Vector3.UnitZ));
        Assert.Equal(answer != "broken off", daze.Threatens);
        // Only here does he walk by key instead of being put somewhere, since the question is
        // whether his own pace is enough. The check comes 2.1 seconds after the threat was seen.
        Devices.Of(Key.S).IsPressed = answer == "left";
        Wait(1.7f);
        // Only the empty answer is struck. "thrown" keeps the threat but carries it away with the
        // leader, "broken off" ends it, and "left" has walked out of reach.
        Assert.Equal(answer == "" ? 1 : 0, blows.Count);
    }

    [Fact]
    public void At_half_its_health_two_come_to_its_help_and_the_room_waits_for_them()
    {
        var (elite, room) = (Meet<CallForHelp>(Halberd), Get<MapEnemiesModule>());
        var (before, counted) = (Living.Count, room.RemainingEnemyCount);
        var health = elite.Module<AttributesModule>().Hits;
        // 60 per cent is above the threshold, so nobody may come yet. Below, the health is set to
        // 40 and then 30 per cent without a step between: two changes under one half must still
        // bring two helpers, not four.
        health.Value = 0.6f * health.MaxValue;
        Wait(1.5f);
        Assert.Equal(before, Living.Count);
        health.Value = 0.4f * health.MaxValue;
        health.Value = 0.3f * health.MaxValue;
        var place = elite.Object.Position; // it goes on to the hero meanwhile
        Wait(1.5f);
        Assert.Equal(before + 2, Living.Count);
        // The last two of Living are taken for the newcomers, so this relies on new creatures
        // being added at its end.
        Assert.All(Living[^2..], one => Assert.InRange(Vector3.Distance(one.Object.Position, place), 0.8f, 3.2f));
        Assert.True(room.RemainingEnemyCount >= counted + 2, "the next wave may count by now, too");
    }

    [Fact]
    public void It_leaps_at_whoever_stands_still_and_not_at_whoever_walks()
    {
        var elite = Meet<LearnedDeed>(Drillet);
        // Makes each ability ready at once, so that a leap which does not come is held back by the
        // hero's walking and not by a cooldown.
        elite.Module<CreatureAbilitiesModule>().Slots.ForEach(slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown);
        var (leap, side) = (elite.Module<CreatureAbilitiesModule>().Slots[0], Key.D);
        // One second to each side in turn keeps him moving without taking him far from where he
        // began. The leap is looked for at the end of each second.
        for (var second = 0; second < 4; second++, side = side == Key.D ? Key.A : Key.D)
        {
            Devices.Of(side).IsPressed = true;
            Wait(1);
            Devices.Of(side).IsPressed = false;
            Assert.False(leap.InCastingState);
        }

        Host.Until(() => leap.InCastingState, limit: 4); // it may be at its own leap
    }

    /// <summary>The hero carries one. Who stays where he is burns in the middle of the ring, and who leaves it in time has fooled the moth.</summary>
    [Theory]
    [InlineData(Lampmoth, true)]
    [InlineData(Lampmoth, false)]
    [InlineData(Draught, true)]
    [InlineData(Draught, false)]
    public void A_moth_flies_round_the_light_and_sees_stars_if_that_is_gone(int moth, bool leaves)
    {
        var (elite, blows, here) = (Meet<LearnedDeed>(moth), Blows(), Hero.Object.Position);
        // flown adds up the turn of each step as seen from the hero's place. The angle between the
        // first and the last direction could not measure a flight of more than half a circle, and
        // 190 to 330 degrees are expected.
        var (abilities, daze, flown) = (elite.Module<CreatureAbilitiesModule>(), elite.Module<DazeModule>(), 0f);
        Host.Until(() => abilities.IsCasting, limit: 10);
        var way = elite.Object.Position - here;
        var open = here + 4 * Vector3.Transform(Turn.Unit(way with { Y = 0 }), Turn.ByYaw(-45)); // it comes there last of all, and so never
        for (var end = Clock.Time + 2.2f; Clock.Time < end && !daze.Stumbles; Host.Step())
        {
            // Leaving only after 90 degrees means that the moth is well on its way round him and
            // cannot simply choose another target.
            Stand(leaves && flown > 90 ? open : here);
            flown += Turn.Angle(way, elite.Object.Position - here);
            way = elite.Object.Position - here;
        }

        Assert.InRange(flown, 190, 330);
        Assert.Equal((leaves, !leaves), (daze.Stumbles, blows.Exists(blow => blow.Hit.damageType == DamageType.Fire)));
    }

    /// <summary>He shoots the plain ones whether he wants or not. What comes back is named, also where armour takes most of it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_charged_shots_at_its_front_come_back(bool isCharged)
    {
        var elite = Meet<ShotsTurnedBack>(Halberd);
        elite.Module<EnemyBehaviourTreeModule>().Current = null;
        // Turned by 180 degrees it faces the hero, who stands on its negative Z side, so the shot
        // meets its front.
        elite.Object.Rotation = Turn.ByYaw(180);
        var (health, blows) = (elite.Health(), Blows());
        Stand(elite.Object.Position - Vector3.UnitZ * 4);
        Hero.Object.LookAt(elite.Object.Position);
        if (isCharged)
            Hero.Module<PlayerChargeRangedWeaponCombatModule>().ShotTo(elite.HitableTransform.Position);
        else
            Hero.Module<PlayerRangedWeaponCombatModule>().ShotTo(elite.HitableTransform.Position);
        var armour = Hero.Module<ArmorModule>().Hits;
        // MaxValue is assigned before Value, as assignments run from right to left. The armour
        // comes after the shot is let go but before time moves on, so it is worn when the shot
        // returns.
        armour.Value = armour.MaxValue = 5;
        Hero.Module<AttributesModule>().Hits.MaxValue = 100;
        Wait(1.4f);
        Assert.Equal(isCharged, blows.Count > 0);
        Assert.Equal(isCharged, World.First<StrikerView>()!._name.Text == "Halberd the Echo: your own shot");
        // The elite loses nothing in either case: its front stops the plain shot too, and only the
        // charged one comes back.
        Assert.Equal(health, elite.Health());
    }

    /// <summary>The line says so before he lets go. The first one is a lesson, and no halberd with a mirror strikes the blade back.</summary>
    [Fact]
    public void A_mirror_warns_of_itself_and_teaches_gently()
    {
        var elite = Meet<ShotsTurnedBack>(Halberd);
        elite.Module<EnemyBehaviourTreeModule>().Current = null;
        elite.Object.Rotation = Turn.ByYaw(180);
        Stand(elite.Object.Position - Vector3.UnitZ * 5);
        Host.Until(() => Shows("Returns charged shots: go round"), limit: 8);
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Hero.Module<ChargeLine>()._back.On, limit: 2);
        // With the shield lowered nothing would be turned back, so the warning on the charge line
        // has to go out within 0.1 seconds while the charge is still held.
        elite.Module<ShieldModule>().IsLowered = true;
        Wait(0.1f);
        Assert.False(Hero.Module<ChargeLine>()._back.On);
        elite.Module<ShieldModule>().IsLowered = false;
        Devices.Of(Key.Space).IsPressed = false;
        Wait(2);

        // Recording starts 2 seconds after the key was let go, so that what the release caused is
        // not taken for the first measured shot.
        var blows = Blows();
        // Arguments are evaluated from left to right, so the first shot is the value and the
        // second sets the upper bound. If the second costs 10, the first may cost at most 4.
        Assert.InRange(Lose(), 1, 0.4f * Lose());
        Assert.False(elite.Module<RebuffModule>().IsArmed);

        float Lose()
        {
            blows.Clear();
            elite.Object.Rotation = Turn.ByYaw(180);
            Hero.Module<PlayerChargeRangedWeaponCombatModule>().ShotTo(elite.HitableTransform.Position);
            Host.Until(() => blows.Count > 0, limit: 2);
            Wait(1);
            // What was warded off is added to the damage, so the two shots are compared by their
            // full strength. Without a blow within the limit there is no first entry and the test
            // fails here.
            return blows[0].Hit.damage + blows[0].Hit.Warded;
        }
    }

    /// <summary>They burst from him half a second after a leap, and nothing had told of them.</summary>
    [Fact]
    public void A_leader_with_a_mirror_shows_the_lines_of_the_shots_that_he_sends_all_round_and_does_nothing_else_meanwhile()
    {
        var elite = Meet<ShotsTurnedBack>(Stumpwarden);
        Get<MapEnemiesModule>().Meet(elite);
        elite.Module<AttributesModule>().Hits.Value /= 2;
        var abilities = elite.Module<CreatureAbilitiesModule>();
        for (var round = 0; round < 3; round++)
        {
            // Heal is called only once eight lines are up, because && stops at the first false.
            // Each of the three rounds thus begins with the hero healed and the warning just
            // shown.
            Host.Until(() => Lines() == 8 && Heal(), limit: 12);
            for (var end = Clock.Time + 0.8f; Clock.Time < end; Host.Step())
                Assert.Equal((8, 0, false), (Lines(), Shots(), abilities.IsBusy));
            // The lines have stood for 0.8 seconds by now, and all eight shots must be in the air
            // within 0.2 more. For half a second after that the elite still begins no other
            // ability.
            Host.Until(() => Shots() == 8, limit: 0.2f);
            for (var end = Clock.Time + 0.5f; Clock.Time < end; Host.Step())
                Assert.False(abilities.IsBusy);
            Host.Until(() => Shots() == 0 && Lines() == 0, limit: 12); // from far off the last still fly as he shows the next
        }

        int Lines() => BaseTarget.Shown.Count(mark => mark is ProjectileTarget { IsShowed: true } && mark.Striker == elite);

        int Shots() => ProjectileFactory.Instance.Flying.Count(shot => !shot.IsDestroyed && shot.Owner == elite);
    }

    /// <summary>Also before a hero who is far too strong for it. On Easy that is his good right, and a charged shot is worth its time everywhere.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0, 3)]
    [InlineData(GameDifficulty.Medium, 5.5f, 9)]
    [InlineData(GameDifficulty.Hard, 5.5f, 9)]
    public void It_lives_long_enough_to_do_twice_what_it_is_known_for(GameDifficulty difficulty, float least, float most)
    {
        BeginAlone(new Outing(5, difficulty) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var elite = Outing.Summon(Halberd, new Vector3(0, 0, 9), CreatureQuality.Elite, SeedOf<CallForHelp>(Halberd));
        elite.Module<EnemyBehaviourTreeModule>().Current = null;
        var (bow, health, start) = (Hero.Module<PlayerRangedWeaponCombatModule>(), elite.Module<AttributesModule>().Hits, Clock.Time);
        // Each hit is a fifth of the full health, so without any protection five would do: the
        // fifth falls at 1.2 seconds and the clock is read at 1.5. The 5.5 on Medium and Hard
        // therefore needs hits that are cut down. Criticals are off to keep chance out.
        for (; elite.IsAlive && Clock.Time - start < 20; Wait(0.3f))
            elite.GetHit(new Hit(bow, elite.Object.Position, Vector3.UnitY, 0.2f * health.MaxValue, DamageType.Physical, isCritical: false), out _);
        Assert.InRange(Clock.Time - start, least, most);
    }

    /// <summary>Its end is the hero's. One that is no elite does not live to see what it has done.</summary>
    [Theory]
    [InlineData(CreatureQuality.Common, 1)]
    [InlineData(CreatureQuality.Elite, 3)]
    public void A_powder_keg_that_is_an_elite_outlives_its_bursts_and_is_dazed_by_each(CreatureQuality quality, int bursts)
    {
        BeginAlone(new Outing(3, GameDifficulty.Hard) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        // The loop below takes each loss of health for a burst, so no trap may hurt the keg.
        Get<MapController>().DeactivateAllTraps();
        Tame(Outing.Summon(Grit, new Vector3(5, 0, 12)));
        var keg = Outing.Summon(PowderKeg, Hero.Object.Position + Vector3.UnitZ * 3, quality);
        for (var burst = 1; burst <= bursts; burst++)
        {
            var health = keg.Health();
            // A fall in health marks the burst. The common keg is dead after its only one, while
            // the elite has to be alive and stumbling after each of three.
            Host.Until(() => keg.Health() < health, limit: 10);
            Assert.Equal(quality == CreatureQuality.Elite, keg.IsAlive && keg.Module<DazeModule>().Stumbles);
        }

        Wait(8);
        Assert.Equal(quality == CreatureQuality.Elite, keg.Exists() && keg.IsAlive);
    }

    /// <summary>Nobody waits for the last of a room. As long as others stand beside it, it keeps its guard.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(3, false)]
    public void Left_alone_it_soon_throws_its_shield_away(int left, bool isOpen)
    {
        var elite = Meet<ShotsTurnedBack>(Halberd);
        elite.Module<EnemyBehaviourTreeModule>().Current = null;
        (elite.IgnoreSpawnCount, Get<MapEnemiesModule>().RemainingEnemyCount) = (false, left);
        // The remaining count is set by hand: 1 means only the elite itself is left, 3 that two
        // others are still counted, although nobody else is summoned. The 3 seconds give it time
        // to drop its guard.
        Wait(3);
        elite.Object.Rotation = Turn.ByYaw(180);
        Stand(elite.Object.Position - Vector3.UnitZ * 4);
        Hero.Object.LookAt(elite.Object.Position);
        var health = elite.Health();
        Hero.Module<PlayerRangedWeaponCombatModule>().ShotTo(elite.HitableTransform.Position);
        Wait(0.8f);
        // A plain shot at the front costs health only if the shield is gone, so the loss stands
        // for the open guard.
        Assert.Equal(isOpen, elite.Health() < health);
    }

    /// <summary>Every creature that may be an elite has several of them, and the bar names each.</summary>
    [Fact]
    public void Nobody_is_an_elite_without_a_deed()
    {
        Begin(new Outing(2));
        var kinds = Get<GameDesignDatabase>().Creatures.Values.Where(one => !one.Boss && !one.IsTreasureGoblin);
        Assert.All(kinds, one => Assert.InRange(EliteDeeds.All.Count(deed => deed.Sample.Suits(one)), 2, 7));
        // Looking up a key without a text is expected to give the key back, so words equal to
        // their own lookup would mean that the bar has nothing to say about this deed.
        Assert.All(EliteDeeds.All, deed => Assert.NotEqual(deed.Sample.Words, Quendal.Core.Localization.Get(deed.Sample.Words)));
    }

    /// <summary>Whoever turns shots back has to be open to the blade, and nobody whose ring slows the hero runs after him faster than others.</summary>
    [Fact]
    public void No_strength_of_an_elite_closes_the_answer_to_its_deed()
    {
        Begin(new Outing(2));
        BonusType[] closing = [BonusType.MeleeDamageReduction, BonusType.RangedDamageReduction, BonusType.MovementSpeed, BonusType.Dodge];
        foreach (var kind in Get<GameDesignDatabase>().Creatures.Values.Where(one => !one.Boss && !one.IsTreasureGoblin))
        {
            // No seed is given, so the deed and strengths are not picked by the test. Each elite
            // is destroyed before the next kind comes, so they do not gather in the room.
            var elite = Outing.Summon(kind.ID, Hero.Object.Position + Vector3.UnitZ * 5, CreatureQuality.Elite, difficulty: GameDifficulty.Nightmare5);
            Assert.Empty(elite.Module<BonusesModule>().HighlightedBonuses.Intersect(closing));
            elite.Object.Destroy();
        }
    }

    /// <summary>Most captains fell within ten seconds of their guard, and what they are known for had hardly begun.</summary>
    [Theory]
    [InlineData(Overseer)]
    [InlineData(Drillet)]
    [InlineData(Halberd)]
    public void However_hard_he_is_struck_a_captain_does_what_he_is_known_for_in_both_halves_of_his_fight(int kind)
    {
        BeginAlone(new Outing(4, GameDifficulty.Medium) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        // The hero neither shoots nor uses abilities, so the hits in the loop below are what wears
        // the captain down.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Stand(new Vector3(0, 0, 4));
        Get<MapEnemiesModule>().RemainingEnemyCount += 3; // alone he would soon mind no blow
        var captain = Outing.Summon(kind, new Vector3(0, 0, 9), CreatureQuality.Elite, kind == Halberd ? SeedOf<SlowingRing>(kind) : SeedOf<LearnedDeed>(kind));
        Get<MapEnemiesModule>().Meet(captain);
        var (deed, start, before) = (captain.Module<EliteDeed>(), Clock.Time, 0);
        // Keeps how often the deed had been done when he broke free, which divides the fight into
        // its two halves.
        captain.Module<CrownModule>().OnBrokeFree += () => before = deed.Times;
        while (captain.IsAlive && Clock.Time - start < 60)
        {
            captain.GetHit(new Hit(Hero.Module<PlayerChargeRangedWeaponCombatModule>(), captain.Object.Position, Vector3.UnitY, 1e6f), out _);
            Wait(1);
        }

        Assert.False(captain.IsAlive);
        // Demands at least one deed before he broke free and at least one after it: of 3 in all, 1
        // or 2 may fall into the first half.
        Assert.InRange(before, 1, deed.Times - 1);
        Assert.InRange(Clock.Time - start, 18, 45);
    }

    /// <summary>He had been alone for long, and lost the second half of his health within three seconds.</summary>
    [Fact]
    public void A_leader_is_on_his_guard_again_as_he_breaks_free()
    {
        Begin(new Outing(3, GameDifficulty.Medium, Room: 2));
        LetTheHeroEndureAll();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var enemies = Get<MapEnemiesModule>();
        // The order matters: no new creatures come, and the count is raised for the leader before
        // the others are killed, so it does not run out while he is not there yet.
        enemies.StopSpawning();
        enemies.RemainingEnemyCount++;
        Living.ForEach(Kill);
        var leader = Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 6, CreatureQuality.Elite));
        leader.IgnoreSpawnCount = false;
        enemies.Meet(leader);
        var (finale, life) = (leader.Module<FinaleModule>(), leader.Module<AttributesModule>().Hits);
        Host.Until(() => finale.IsOpen, limit: 15);
        // Half health makes him break free, which has to close the opening and put his brace up
        // within half a second. He then stays closed for 8 more seconds and must open again within
        // the 7 after those.
        life.Value = life.MaxValue / 2;
        Wait(0.5f);
        Assert.Equal((false, true), (finale.IsOpen, leader.Module<BraceModule>().IsUp));
        Wait(8);
        Assert.False(finale.IsOpen);
        Host.Until(() => finale.IsOpen, limit: 7);
    }

    /// <summary>Also while the hero aims at nobody.</summary>
    [Fact]
    public void What_it_does_is_told_as_soon_as_it_comes_near()
    {
        var elite = Meet<SlowingRing>(Halberd);
        elite.Module<EnemyBehaviourTreeModule>().Current = null;
        // Without an enemy in his eyes only the distance can bring up the panel: hidden at 9.5,
        // shown at 4, and hidden again at 9.5.
        var eyes = Hero.Module<BaseEnemyModule>();
        (eyes.Enemy, eyes.RoundIsActive) = (null, false);
        Stand(elite.Object.Position - Vector3.UnitZ * 9.5f);
        Wait(0.1f);
        var (bar, view) = (Screen<HPBarsManager>().MinionHpBarController, Screen<HPBarsManager>().MinionHpBarView);
        Assert.False(view.IsShowed);
        Stand(elite.Object.Position - Vector3.UnitZ * 4);
        Wait(0.1f);
        Assert.Equal((true, "elites/slowing_ring"), (view.IsShowed, bar.Deed.Value));
        Assert.Null(bar.Bonuses.Value); // "Has more health" was all that was left to read once his deed was known
        Assert.Equal(($"{Quendal.Core.Localization.Get(bar.Title.Value)} the Mire", Icons.Hourglass), (view._title!.Text!.Text, view._sign!.Sprite));
        var kinds = Get<GameDesignDatabase>().Creatures.Values.Where(static one => !one.Boss && !one.IsTreasureGoblin).ToList();
        foreach (var _ in Tongue.Each())
            foreach (var deed in EliteDeeds.All)
            {
                // The longest name is looked up inside the language loop, because another creature
                // may have it in each language. With it the title is at its widest, the hardest
                // case for the check of legibility.
                var longest = kinds.Where(one => deed.Sample.Suits(one)).MaxBy(one => Quendal.Core.Localization.Get(one.Name).Length)!;
                (bar.Title.Value, bar.Deed.Value, bar.Trait.Value) = (longest.Name, deed.Sample.Words, deed.Sample.Name);
                Host.Step();
                Assert.DoesNotContain(Legibility.Faults(), fault => !fault.Contains("Hero's corner"));
            }
        Stand(elite.Object.Position - Vector3.UnitZ * 9.5f);
        Wait(0.1f);
        Assert.False(view.IsShowed);
    }

    /// <summary>Nobody reads what changes all the time.</summary>
    [Fact]
    public void The_panel_stays_with_one_elite_until_the_hero_has_aimed_at_another_for_a_while()
    {
        var first = Meet<SlowingRing>(Halberd);
        var second = Outing.Summon(Footman, new Vector3(5, 0, 14), CreatureQuality.Elite);
        foreach (var one in (EnemyCharacter[])[first, second])
            one.Module<EnemyBehaviourTreeModule>().Current = null;
        var (eyes, title) = (Hero.Module<BaseEnemyModule>(), Screen<HPBarsManager>().MinionHpBarController.Title);
        (eyes.Enemy, eyes.RoundIsActive) = (null, false);
        Stand(first.Object.Position - Vector3.UnitZ * 5);
        Wait(0.5f);
        second.Object.Position = Hero.Object.Position + Vector3.UnitX * 2;
        // The aim changes each second, so the second elite is never aimed at for longer than that
        // in one go, and the title must not change. The last turn is on the first elite, so the
        // long aim below starts afresh.
        for (var turns = 0; turns < 4; turns++)
        {
            eyes.Enemy = turns % 2 == 0 ? second : first;
            Wait(1);
            Assert.Equal("creatures/halberd", title.Value);
        }

        eyes.Enemy = second;
        Wait(2.2f);
        Assert.Equal("creatures/footman", title.Value);
        // With the aim gone and the shown elite dead, the panel falls back to the one that is
        // still near.
        eyes.Enemy = null;
        Kill(second);
        Wait(0.2f);
        Assert.Equal("creatures/halberd", title.Value);
    }

    /// <summary>Before a hero who does nothing. It cannot be killed.</summary>
    private EnemyCharacter Meet<TDeed>(int creature) where TDeed : EliteDeed
    {
        BeginAlone(new Outing(2, GameDifficulty.Medium) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        Stand(new Vector3(0, 0, 4));
        // The seed settles which deed the elite gets, so a test can ask for its module. It appears
        // 6 in front of the hero, outside the distances at which the tests place him themselves.
        var elite = Outing.Summon(creature, new Vector3(0, 0, 10), CreatureQuality.Elite, SeedOf<TDeed>(creature));
        var health = elite.Module<AttributesModule>().Hits;
        // Value and maximum rise together, so it starts at full health and tests that halve it or
        // set a share of it cross the middle when they choose.
        health.Value = health.MaxValue = 1e6f;
        return elite;
    }
}
