/*
 * Plays short scenes between a hero and a few creatures and checks what a press of the space key
 * does: strike, break off a wind-up, parry a shot or bring up a tip. A scene sets up the room,
 * waits until it has settled, puts a creature at an exact distance and then attacks or presses.
 * The clock is driven by hand through Wait, Host.Step and Host.Until, so the order of placing,
 * attacking, pressing and waiting is part of what is checked. WindUp brings a creature into its
 * blow, Tap answers with the blade and measures the harm through Lost, and IsTold reads whether
 * the hero is invited to strike.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>What a tap does in the moment after it.</summary>
public sealed class BladeAnswersTests : BladeRoom
{
    /// <summary>
    /// Looked for on the screen by two tests: one wants it after a missed chance, the other forbids
    /// it after a successful one.
    /// </summary>
    private const string TooLate = "Tapped too late";

    /// <summary>
    /// Puts two hindrances in the way before the tap: a bow that is not due again, and a hero
    /// turned 150 degrees. The blade has to begin within 0.08 seconds all the same, and the harm
    /// has to show 0.25 seconds later.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_tap_strikes_at_once_also_when_he_has_just_shot_or_looks_away(int hero)
    {
        var creature = Face(hero, 2);
        var (bow, blade) = (Hero.Module<PlayerRangedWeaponCombatModule>(), Hero.Module<PlayerMeleeWeaponCombatModule>());
        Wait(2.5f);
        bow.Attack(creature);
        Host.Step(3);
        Assert.False(bow.IsDue);
        Hero.Object.Rotation = Turn.ByYaw(150);
        // With armour left, the blow could be soaked up and the health would stay the same.
        creature.Module<ArmorModule>().Hits.Value = 0;
        var health = creature.Health();
        Host.Press(Key.Space);
        Host.Until(() => blade is { IsAttacking: true, IsAsked: true }, limit: 0.08f);
        Wait(0.25f);
        Assert.True(creature.Health() < health);
    }

    /// <summary>
    /// The tap is made while the creature is 6 away, out of reach. Brought to a distance of 2 after
    /// 0.15 seconds it is still struck; after 0.4 seconds the tap has lapsed and no blow begins.
    /// </summary>
    [Theory]
    [InlineData(0.15f, true)]
    [InlineData(0.4f, false)]
    public void A_tap_meets_whoever_comes_close_a_moment_later(float later, bool strikes)
    {
        var creature = Face(1, 6);
        var blade = Hero.Module<PlayerMeleeWeaponCombatModule>();
        Wait(2.5f);
        Host.Press(Key.Space);
        Wait(later);
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 2;
        Wait(0.08f);
        Assert.Equal(strikes, blade is { IsAttacking: true, IsAsked: true });
    }

    /// <summary>Once: then it is wary for a while. Of the blows that he strikes by himself it always is.</summary>
    [Theory]
    [InlineData(CreatureQuality.Common)]
    [InlineData(CreatureQuality.Elite)]
    public void A_tap_strikes_whoever_winds_up_much_harder(CreatureQuality quality)
    {
        var creature = Face(1, 2, quality);
        Wait(2.5f);
        // The yardstick: what a tap takes from a creature that is not winding up. The later losses
        // are divided by it, so the test does not depend on the weapon's own numbers.
        var plain = Tap(creature);
        WindUp(creature);
        // The blade is set on the creature directly, without the key, to measure the blow that he
        // strikes by himself: 2.6 to 3.1 times the plain one.
        Hero.Module<PlayerMeleeWeaponCombatModule>().Attack(creature);
        Assert.InRange(Lost(creature, 0.4f) / plain, 2.6f, 3.1f);

        WindUp(creature);
        // The blow before this one was not tapped and so has not used up the opening. The tap that
        // follows does, which is why Open is null at the third wind-up.
        Assert.Equal(creature, Hero.Module<BladeInputModule>().Open);
        Assert.Equal(GuardModule.Harm, Tap(creature) / plain, 0.05f);
        WindUp(creature);
        Assert.Null(Hero.Module<BladeInputModule>().Open);
    }

    /// <summary>
    /// The near one stands in front and the far one behind, both in the middle of a blow. One tap
    /// reaches both, but the far one may lose only 0.2 to 0.6 of what the near one loses.
    /// </summary>
    [Fact]
    public void Of_two_who_wind_up_only_the_one_he_means_is_struck_so_hard()
    {
        var (near, far) = (Face(2, 2), Tame(Outing.Summon(Stumpwarden, Hero.Object.Position)));
        Wait(2.5f);
        far.Object.Position = Hero.Object.Position - Vector3.UnitZ * 2.2f;
        far.Module<ArmorModule>().Hits.Value = 0;
        WindUp(near);
        // WindUp has let more than a second pass, in which the creature may have moved, so it is
        // put back before its own attack begins.
        far.Object.Position = Hero.Object.Position - Vector3.UnitZ * 2.2f;
        far.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Wait(0.1f);
        // Read before the tap, because Tap returns only the loss of the creature it is given.
        var health = far.Health();
        var meant = Tap(near);
        Assert.InRange((health - far.Health()) / meant, 0.2f, 0.6f);
    }

    [Fact]
    public void A_leader_who_endures_one_blow_after_another_feels_the_one_that_finds_him_winding_up()
    {
        var leader = Face(1, 2, CreatureQuality.Elite);
        Get<MapEnemiesModule>().Meet(leader);
        Wait(2.5f);
        var life = leader.Module<AttributesModule>().Hits;
        // Life is sized by a measured tap: at 8 taps' worth, a plain blow would take 1/8, or 0.125
        // of it. The next tap takes only 0.05, so the leader shrugs off more than half, while the
        // one into his wind-up takes 0.14.
        life.MaxValue = 8 * Tap(leader);
        // Raising the maximum does not stand in for filling up, so the value is set as well and
        // the shares are taken from a full bar.
        life.Value = life.MaxValue;
        Wait(1);
        Assert.Equal(0.05f, Tap(leader) / life.MaxValue, 0.005f);
        WindUp(leader);
        Assert.Equal(0.14f, Tap(leader) / life.MaxValue, 0.005f);
    }

    /// <summary>Whoever only stood there and charged had every captain down within seconds.</summary>
    [Fact]
    public void A_leader_loses_little_to_the_next_charged_shot_until_the_blade_has_met_him()
    {
        var leader = Face(1, 2, CreatureQuality.Elite);
        Get<MapEnemiesModule>().Meet(leader);
        Wait(2.5f);
        var life = leader.Module<AttributesModule>().Hits;
        // Far below the 1e6 of the shot, which would empty the bar ten times over. The losses of
        // 0.14 and less therefore show the leader's own limits and not the strength of the shot.
        life.MaxValue = 1e5f;
        life.Value = life.MaxValue;
        leader.Module<ArmorModule>().Hits.Value = 0;
        Assert.Equal(0.14f, Shoot(), 0.01f);
        Assert.True(leader.Module<BraceModule>().IsUp);
        Assert.InRange(Shoot(), 0.02f, 0.06f);
        // The loss is of no interest here. The blow has to come between the shots, as it is what
        // brings the next one back from at most 0.06 to 0.14.
        Tap(leader);
        Assert.Equal(0.14f, Shoot(), 0.01f);

        float Shoot()
        {
            // Refilled before each shot, so that neither the last shot nor the tap in between
            // counts towards this share.
            var before = life.Value = life.MaxValue;
            leader.GetHit(new Hit(Hero.Module<PlayerChargeRangedWeaponCombatModule>(), leader.Object.Position, Vector3.UnitY, 1e6f), out _);
            Wait(0.5f);
            return (before - life.Value) / life.MaxValue;
        }
    }

    /// <summary>Of his own accord, while he turns his back on it.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void A_blow_that_he_strikes_by_himself_meets_whom_it_was_meant_for(int hero)
    {
        var creature = Face(hero, 1.4f);
        Wait(2.5f);
        // The list has to exist before the attack, since it is read only after the wait and must
        // hold the hit that falls in between.
        var struck = HitsOn(creature);
        Hero.Module<PlayerMeleeWeaponCombatModule>().Attack(creature);
        // Held down and not just pressed, so that he is moving away during the whole blow. Exactly
        // one hit must still arrive.
        Devices.Of(Key.S).IsPressed = true;
        Wait(0.3f);
        Assert.Single(struck);
    }

    /// <summary>From the first moment of its wind-up to the last before the blow lands.</summary>
    [Theory]
    [InlineData(0.1f, CreatureQuality.Common)]
    [InlineData(0.1f, CreatureQuality.Elite)]
    [InlineData(0.95f, CreatureQuality.Common)]
    [InlineData(0.95f, CreatureQuality.Elite)]
    public void Whoever_strikes_somebody_in_his_wind_up_is_not_struck_and_has_one_spark_however_hot_his_weapon_is(float share, CreatureQuality quality)
    {
        var creature = Face(1, 2, quality);
        Wait(2.5f);
        var (weapon, blows, breaks, sparks) = (creature.Module<MeleeWeaponCombatModule>(), Blows(), 0, Hero.Module<SparksModule>());
        creature.Module<DazeModule>().OnInterrupted += () => breaks++;
        weapon.Attack(Hero);
        // The share is taken of the whole span up to the blow: at 0.1 the wind-up has barely
        // begun, at 0.95 only a twentieth of it is left for the tap.
        Wait(share * (weapon.ChannellingTime + weapon.ChannellingOffset + 0.2f));
        // All sparks are lit and spent right before the tap, so the one counted afterwards can be
        // told from a full set.
        sparks.LightAll();
        sparks.Take();
        Host.Press(Key.Space);
        Wait(0.3f);
        Assert.Equal((1, 1), (breaks, sparks.Lit.Value));
        // Long enough for a blow that was merely delayed to land after all and fill the list.
        Wait(2);
        Assert.Empty(blows);
    }

    /// <summary>Its blows are none that the blade breaks off at other times. He taps as people do, and may have struck a moment ago.</summary>
    /// <param name="before">Seconds until the sign goes out.</param>
    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(0.2f, false)]
    [InlineData(0.02f, false)]
    [InlineData(0.02f, true)]
    [InlineData(-0.05f, false)]
    public void Whoever_taps_while_a_tough_creature_bears_the_ring_is_not_struck_by_it(float before, bool hasJustStruck)
    {
        // Seconds that the key stays down. With 0.02 before the sign goes out, it is released 0.1
        // after that, about when the blow is due.
        const float tap = 0.12f;
        BeginAlone(new Outing(4, GameDifficulty.Medium, 2, 1));
        LevelFloor();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        LetTheHeroEndureAll();
        Hero.Module<RootsModule>().Enabled = false;
        Hero.At(0, 6);
        var whelp = Tame(Outing.Summon(Bonewhelp, Hero.Object.Position + Vector3.UnitZ * 1.2f, CreatureQuality.Elite));
        Wait(2.5f);
        var (blows, start) = (Blows(), Attack());
        // The first attack is only measured: it gives the time from its start until the sign goes
        // out, and shows that the blow lands 0.09 to 0.16 seconds later. Hence a tap 0.05 seconds
        // after the sign is still ahead of the blow.
        Host.Until(IsTold, limit: 1);
        Host.Until(() => !IsTold(), limit: 2);
        var isOut = Clock.Time - start;
        Host.Until(() => blows.Count > 0, limit: 1);
        Assert.InRange(Clock.Time - start - isOut, 0.09f, 0.16f);

        // Lets the measured attack die away; the list is then emptied because that blow did land.
        Wait(6);
        blows.Clear();
        // Runs the same attack again and stops 0.15 seconds short of the tap. Where he has just
        // struck, an extra press falls here, so with 0.02 the two come 0.17 and 0.02 seconds
        // before the sign goes out.
        for (start = Attack(); Clock.Time < start + isOut - before - 0.15f;)
            Host.Step();
        if (hasJustStruck)
            Host.Press(Key.Space);
        while (Clock.Time < start + isOut - before)
            Host.Step();
        Devices.Of(Key.Space).IsPressed = true;
        Wait(tap);
        Devices.Of(Key.Space).IsPressed = false;
        Wait(1);
        Assert.Empty(blows);

        float Attack()
        {
            // Both attacks must start from the same distance and facing, or the time measured in
            // the first would not hold for the second.
            whelp.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.2f;
            whelp.Module<MovementModule>().LookTo(Hero.Object.Position, instant: true);
            whelp.Module<MeleeWeaponCombatModule>().Attack(Hero);
            return Clock.Time;
        }
    }

    /// <summary>It steps back as he taps.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_button_shows_the_blade_where_a_tap_strikes_somebody_and_nowhere_else(int hero)
    {
        var creature = Face(hero, 2);
        var (button, place, strikes) = (World.First<ChargeAttackController>()!, Hero.Object.Position, new List<bool>());
        // The creature is moved by hand below, and its ground agent must not interfere with that.
        creature.Object.Get<GroundAgent>()!.Enabled = false;
        Wait(2.5f);
        for (var distance = 1.9f; distance < 5.5f; distance += 0.4f)
        {
            // Sends the creature away and waits between two distances, so that the last blow is
            // over and the button is judged afresh.
            creature.Object.Position = place + Vector3.UnitZ * 9;
            Wait(1.5f);
            // A blow may have carried the hero forward, which would falsify the next distance.
            Hero.At(place.X, place.Z);
            creature.Object.Position = place + Vector3.UnitZ * distance;
            Host.Step(2);
            // What the button shows is read before the key goes down, as it is the promise that
            // the tap has to keep.
            var (shows, hits) = (button.MeansBlade, HitsOn(creature));
            Devices.Of(Key.Space).IsPressed = true;
            Host.Step(3);
            Devices.Of(Key.Space).IsPressed = false;
            // Backs off at 3 per second for 0.3 seconds, so a creature at 1.9 ends up near 2.8
            // unless the blow moves it further.
            for (var end = Clock.Time + 0.3f; Clock.Time < end; Host.Step())
                creature.Object.Position += Vector3.UnitZ * 3 * Clock.Delta;
            // Hits from other weapons do not count; only the blade makes the promise true.
            strikes.Add(hits.Exists(hit => hit.hitter is PlayerMeleeWeaponCombatModule));
            Assert.Equal(shows, strikes[^1]);
        }

        // Distinct keeps the order of first appearance: the nearest distance must be struck and a
        // later one must not. Without this, a button that never changed could pass.
        Assert.Equal([true, false], strikes.Distinct());
    }

    /// <summary>
    /// Starts with a creature that could strike at once. After the tap it is further off than the 2
    /// it stood at and its weapon is not due, but that must pass within another second.
    /// </summary>
    [Fact]
    public void Whoever_is_struck_by_a_tap_steps_back_and_begins_no_blow_for_a_moment()
    {
        var creature = Face(1, 2);
        Wait(2.5f);
        var (weapon, before) = (creature.Module<MeleeWeaponCombatModule>(), creature.Object.Position);
        Assert.True(weapon.IsDue);
        Host.Press(Key.Space);
        Wait(0.5f);
        Assert.True(Vector3.Distance(Hero.Object.Position, creature.Object.Position) > 2);
        Assert.False(weapon.IsDue);
        Host.Until(() => weapon.IsDue, limit: 1);
    }

    [Fact]
    public void A_blow_into_a_crowd_strikes_two_in_full_and_the_others_half_as_hard()
    {
        // ToList runs the selection once and in order, so Face has set up the room before the
        // other four are summoned beside the hero.
        var crowd = Enumerable.Range(0, 5).Select(i => i == 0 ? Face(2, 1.5f) : Tame(Outing.Summon(Stumpwarden, Hero.Object.Position))).ToList();
        crowd.ForEach(one => one.Object.Get<GroundAgent>()!.Enabled = false);
        Wait(2.5f);
        crowd.ForEach(one => one.Module<ArmorModule>().Hits.Value = 0);
        var lost = Strike();
        // Each loss is divided by the greatest and the shares are sorted, so it does not matter
        // which two were struck in full.
        Assert.Equal([0.5f, 0.5f, 0.5f, 1, 1], lost.Select(one => one / lost.Max()).Order(), (one, other) => MathF.Abs(one - other) < 0.02f);

        List<float> Strike()
        {
            // Spreads the five evenly round him, 360 / 5 = 72 degrees apart, at 1.6, 1.65 and so
            // on up to 1.8, so that no two are equally near.
            foreach (var (i, one) in crowd.Index())
                one.Object.Position = Hero.Object.Position + Vector3.Transform(Vector3.UnitZ * (1.6f + 0.05f * i), Turn.ByYaw(72 * i));
            var before = crowd.ConvertAll(one => one.Health());
            Host.Press(Key.Space);
            Wait(0.25f);
            return [.. crowd.Zip(before, (one, health) => health - one.Health())];
        }
    }

    /// <summary>And no other one soon after that: the right moment counts, and not how often he taps. There is no ring where no tap helps.</summary>
    [Fact]
    public void A_tap_strikes_a_shot_out_of_the_air_while_a_ring_closes_in_on_it()
    {
        BeginAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        var thrower = Tame(Outing.Summon(Gloomwing, new Vector3(0, 0, 9))).Module<RangedWeaponCombatModule>();
        Wait(2);
        var (shot, blows) = (Shoot(), Blows());
        // The tap counts only once the ring is closing, so the press waits for it.
        Host.Until(() => HasRing(shot), limit: 3);
        Host.Press(Key.Space);
        Host.Until(() => shot.IsDestroyed && Shows("Parried!"), limit: 0.6f);
        Assert.Empty(blows);
        Assert.True(thrower.Controller.GetModule<DazeModule>()!.Stumbles);

        // a blow that came with it is answered, too, and a later one is not
        Strike();
        Assert.Empty(blows);
        // The shelter of the parry covers a blow that comes along with the shot, but is over 0.4
        // seconds later.
        Wait(0.4f);
        Strike();
        Assert.Single(blows);
        blows.Clear();

        // Brought closer for a second shot soon after the parry. The key goes down and up on
        // alternate steps, and neither may a ring appear nor may the hammering stop the shot.
        thrower.Controller.Object.Position = Hero.Object.Position + Vector3.UnitZ * 3.5f;
        var next = Shoot();
        for (var isPressed = true; !next.IsDestroyed; isPressed = !isPressed)
        {
            Devices.Of(Key.Space).IsPressed = isPressed;
            Host.Step();
            Assert.False(HasRing(next));
        }

        Host.Until(() => blows.Count > 0, limit: 0.1f);

        void Strike() => Hero.GetHit(new Hit(thrower, Hero.Object.Position, Vector3.UnitY, 1), out _);

        BaseProjectile Shoot()
        {
            thrower.ShotTo(Hero.Object.Position);
            // Single demands exactly one projectile in flight, so an earlier shot has to be
            // destroyed before the next is fired.
            return World.All<ZigZagProjectile>().Single(one => !one.IsDestroyed);
        }

        static bool HasRing(BaseProjectile shot) => shot.Object.Get<ClosingRing>()!._bead.Closing > 0;
    }

    /// <summary>A common blow is not worth a word, nor is who falls by the next shot; and then there is silence for a while, whoever winds up.</summary>
    [Theory]
    [InlineData(CreatureQuality.Common, 0.5f, 1e5f, false)]
    [InlineData(CreatureQuality.Common, 0.9f, 1e5f, true)]
    [InlineData(CreatureQuality.Elite, 0.5f, 1, false)]
    [InlineData(CreatureQuality.Elite, 0.5f, 1e5f, true)]
    public void He_is_told_to_strike_first_only_when_it_decides_something(CreatureQuality quality, float windUp, float health, bool isTold)
    {
        var creature = Face(1, 2, quality);
        Wait(2.5f);
        creature.Module<AttributesModule>().Hits.Value = health;
        // Decides the case of a common creature: at 0.5 nothing is said, at 0.9 it is worth a
        // word. The elite is announced at 0.5 already, unless 1 health is all it has.
        creature.Module<MeleeWeaponCombatModule>().ChannellingTime = windUp;
        WindUp(creature);
        Assert.Equal(isTold, IsTold());
        // With the 1.2 seconds inside WindUp, the second look comes 3.2 seconds after the first
        // and falls into the silence. The third comes 5.2 seconds later still, when he may be told
        // again.
        Wait(2);
        WindUp(creature);
        Assert.False(IsTold());
        Wait(4);
        WindUp(creature);
        Assert.Equal(isTold, IsTold());
    }

    [Fact]
    public void He_is_told_to_strike_first_only_while_the_blow_would_meet_him()
    {
        var creature = Face(1, 2, CreatureQuality.Elite);
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.1f;
        Wait(2.5f);
        creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Host.Until(IsTold, limit: 0.4f);
        // The creature stands 1.1 in front of him, so a step of 2 puts him 0.9 behind it. The
        // opening remains, but the invitation has to go.
        Hero.Object.Position += Vector3.UnitZ * 2; // behind its back
        Wait(0.2f);
        Assert.Equal((creature, false), (Hero.Module<BladeInputModule>().Open, IsTold()));
    }

    /// <summary>By neither the key nor the ring.</summary>
    [Fact]
    public void Nobody_is_asked_for_a_key_that_he_holds()
    {
        var creature = Face(1, 2, CreatureQuality.Elite, GameDifficulty.Easy);
        Hero.Module<RetortModule>().Enabled = false; // it has other keys
        Wait(2.5f);
        // The key is already down when the attack begins. Invited still names the creature; only
        // the two signs that would ask for the key are held back.
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.1f);
        creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Wait(0.3f);
        Assert.Equal((creature, false, false), (Hero.Module<BladeInputModule>().Invited, ShowsKey(), Shines()));

        static bool Shines() => Hero.Module<BladeReach>()._invitation.Active;
    }

    /// <summary>
    /// Without a ring before the blow nobody knew what it was about, and while a shot can still be met it would seem to be about that one.
    /// </summary>
    [Theory]
    [InlineData(1e5f, false, true)]
    [InlineData(1e5f, true, false)]
    [InlineData(1, false, false)]
    public void A_tap_after_a_blow_that_he_was_told_to_stop_hears_that_it_came_too_late_unless_a_shot_comes(
        float health, bool comesShot, bool hears)
    {
        var creature = Face(1, 2);
        // With 1 health the creature falls to the next shot, so no invitation is due and a late
        // tap has nothing to be told about.
        creature.Module<AttributesModule>().Hits.Value = health;
        var thrower = Tame(Outing.Summon(Gloomwing, Hero.Object.Position + new Vector3(4, 0, 3))).Module<RangedWeaponCombatModule>();
        Wait(2.5f);
        var blows = Blows();
        creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Host.Until(() => blows.Count > 0, limit: 4);
        // Fired only after the blow has landed, so that it is still on its way when the tap comes.
        if (comesShot)
            thrower.ShotTo(Hero.Object.Position);
        Wait(0.1f);
        Host.Press(Key.Space);
        var isTold = false;
        // Looks at each step and remembers a hit, since the words might show only briefly.
        for (var end = Clock.Time + 0.3f; Clock.Time < end; Host.Step())
            isTold |= Shows(TooLate);
        Assert.Equal(hears, isTold);
    }

    /// <summary>What burns round the hero hurts him in the middle of the wind-up, too.</summary>
    [Fact]
    public void A_tap_that_stops_a_blow_is_not_called_late_as_well()
    {
        var leader = Face(1, 2, CreatureQuality.Elite);
        Wait(2.5f);
        WindUp(leader);
        var (weapon, stopped) = (leader.Module<MeleeWeaponCombatModule>(), 0);
        leader.Module<DazeModule>().OnInterrupted += () => stopped++;
        // A hit by the same weapon, but of fire and before its blow has landed. It must not pass
        // for the blow that he failed to stop.
        Hero.GetHit(new Hit(weapon, Hero.Object.Position, Vector3.UnitY, 10, DamageType.Fire), out _);
        Host.Press(Key.Space);
        for (var end = Clock.Time + 0.5f; Clock.Time < end; Host.Step())
            Assert.False(Shows(TooLate));
        // Shows that the tap did break off the blow; otherwise the missing words would prove
        // nothing.
        Assert.Equal(1, stopped);
    }

    [Fact]
    public void The_button_does_not_flicker_when_somebody_steps_in_and_out_of_reach()
    {
        var creature = Face(1, 2);
        Wait(2.5f);
        var button = World.First<ChargeAttackController>()!;
        Assert.True(button.MeansBlade);
        for (var i = 0; i < 60; i++)
        {
            // Ten steps at 2.9 and ten at 4.2, three times over. The button has to keep showing
            // the blade through the far stretches.
            creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * (i % 20 < 10 ? 2.9f : 4.2f);
            Host.Step();
            Assert.True(button.MeansBlade);
        }

        // Staying away for good must still turn the button back, within a second.
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 6;
        Host.Until(() => !button.MeansBlade, limit: 1);
    }

    /// <summary>The first leaps at whom he strikes, the second throws back who stands behind him, the third dazes.</summary>
    [Theory]
    [InlineData(1, 2.7f, true, false, false)]
    [InlineData(2, 1.5f, false, true, false)]
    [InlineData(3, 1.5f, false, false, true)]
    public void Each_hero_has_a_blow_of_his_own(int hero, float distance, bool leaps, bool clears, bool dazes)
    {
        var ahead = Face(hero, distance);
        Hero.At(0, 7);
        var behind = Tame(Outing.Summon(Stumpwarden, Hero.Object.Position));
        Wait(2.5f);
        // Both are put in place again after the wait, and the positions are noted right before the
        // tap, so only what the blow moves is measured.
        ahead.Object.Position = Hero.Object.Position + Vector3.UnitZ * distance;
        behind.Object.Position = Hero.Object.Position - Vector3.UnitZ * (distance + 0.3f);
        var (start, place) = (Hero.Object.Position, behind.Object.Position);
        Host.Press(Key.Space);
        Wait(0.45f);
        // Each row has one true value, so it also demands that the other two effects stay away: no
        // leap over 1, no throw over 1.2, no stumbling.
        Assert.Equal(
            (leaps, clears, dazes),
            (Vector3.Distance(start, Hero.Object.Position) > 1, Vector3.Distance(place, behind.Object.Position) > 1.2f, ahead.Module<DazeModule>().Stumbles));
    }

    /// <summary>A small ring tells where the blow carries the hero. The third one's hammer is long enough.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void Whoever_stands_beside_him_is_struck_however_short_his_arm_is_and_where_that_carries_him_is_seen_before(int hero, bool isCarried)
    {
        var creature = Face(hero, 6);
        Wait(2.5f);
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 2.78f;
        Wait(0.1f);
        var landing = Hero.Module<BladeReach>()._landing;
        Assert.Equal(isCarried, landing.Active);
        creature.Module<ArmorModule>().Hits.Value = 0;
        // The landing place is read before the press, because the blow itself moves him. Where
        // there is no ring he is expected to stay within 0.35 of where he stands.
        var (end, health) = (isCarried ? landing.Position : Hero.Object.Position, creature.Health());
        Host.Press(Key.Space);
        Wait(0.45f);
        Assert.True(creature.Health() < health);
        Assert.InRange(Vector3.Distance(end, Hero.Object.Position), 0, 0.35f);
    }

    private bool IsTold() => Hero.Module<BladeInputModule>().Invited is not null;

    private static bool ShowsKey() => World.First<OpeningView>()!._signs[0].Card.Active;

    /// <summary>The health that a tap takes.</summary>
    private float Tap(EnemyCharacter creature)
    {
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 2; // a blow throws it back
        // Emptied each time, so that the whole blow goes to health and two taps can be compared.
        creature.Module<ArmorModule>().Hits.Value = 0;
        Host.Press(Key.Space);
        return Lost(creature, 0.4f);
    }

    /// <summary>
    /// Reads the health first and then lets time pass, so it must be called before the blow lands.
    /// Anything else that hurts the creature meanwhile is counted, too.
    /// </summary>
    private float Lost(EnemyCharacter creature, float seconds)
    {
        var health = creature.Health();
        Wait(seconds);
        return health - creature.Health();
    }

    /// <summary>
    /// Returns 0.2 seconds into the creature's blow, after about 1.2 seconds in all. The caller has
    /// to act at once, and has to put back whatever else may have moved.
    /// </summary>
    private void WindUp(EnemyCharacter creature)
    {
        Wait(1); // its last blow is over
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 2;
        creature.Module<MovementModule>().LookTo(Hero.Object.Position, instant: true);
        creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Wait(0.2f);
    }

    /// <summary>It stands there and does nothing by itself, and neither does he.</summary>
    [Fact]
    public void Whoever_has_charged_a_shot_and_struck_with_a_tap_is_never_told_again_how_it_is_done()
    {
        var creature = Face(1, 14);
        // The tip is withheld once its hint counts as visited, so it is forgotten first.
        Get<HintService>().VisitedHints.Remove((int)HintType.ChargeAndTapUsed);
        Wait(3);
        Assert.True(IsToldAfterTap());
        // Held for 3 seconds, this charges a shot and looses it on release. The tip still comes
        // after that, as the blow with the blade is missing.
        Devices.Of(Key.Space).IsPressed = true;
        Wait(3);
        Devices.Of(Key.Space).IsPressed = false;
        Wait(2);
        Assert.True(IsToldAfterTap());
        // Within reach the tap strikes, which completes the pair. From here on the tip stays away,
        // with nobody near and in the next room as well.
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 2;
        Wait(0.1f);
        Assert.False(IsToldAfterTap());
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 14;
        Wait(0.5f);
        Assert.False(IsToldAfterTap());
        GoOn(new Outing(3) { Piece = "Ground 0" });
        EmptyRoom();
        Wait(4);
        Assert.False(IsToldAfterTap());
    }

    [Fact]
    public void While_a_wave_comes_in_nobody_is_told_how_the_charge_button_is_used()
    {
        Begin(new Outing(2) { Piece = "Ground 0" });
        Get<HintService>().VisitedHints.Remove((int)HintType.ChargeAndTapUsed);
        Host.Until(() => Get<MapEnemiesModule>().WaveEnemySpawner!.WavesBegun == 1);
        EmptyRoom();
        // The same question is asked twice: the first tap falls while the wave comes in and brings
        // no tip. That call takes more than 3 seconds, after which the next tap does.
        Assert.False(IsToldAfterTap());
        Assert.True(IsToldAfterTap());
    }

    /// <summary>
    /// Looks at the tip 0.3 seconds after the tap and then waits 3 more, so that it has faded
    /// before the next call looks.
    /// </summary>
    private bool IsToldAfterTap()
    {
        Host.Press(Key.Space);
        Wait(0.3f);
        var isTold = World.First<ChargeTipView>()!._fade.Opacity > 0;
        Wait(3);
        return isTold;
    }
}
