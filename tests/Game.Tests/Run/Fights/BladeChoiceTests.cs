/*
 * Drives the hero's blade through simulated keys and mouse and checks who is hit, who is targeted
 * and how far the hero is carried. The tests let the game run before they place the creatures or
 * before they tap, and measure positions from wherever the hero stands at that moment. HitsOn
 * records only what lands after it is called, so the lists are made before the tap that they
 * judge. Some tests never tap and read the target from BladeInputModule instead.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Whom a tap strikes, and where it carries the hero.</summary>
public sealed class BladeChoiceTests : BladeRoom
{
    /// <summary>He has just swung by himself at somebody else, and his keys lead him past both.</summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(45, Key.W)]
    [InlineData(90, Key.W)]
    [InlineData(135, Key.D)]
    [InlineData(180, Key.A)]
    [InlineData(225, null)]
    [InlineData(270, Key.S)]
    [InlineData(315, Key.A)]
    public void A_tap_strikes_the_nearest_on_whichever_side_it_stands_and_wherever_he_walks(float yaw, Key? way)
    {
        // Both distances here are provisional: the two lines below put the creatures on opposite
        // sides of the hero. At yaw 0 the near one stands at Z + 1.6 and the far one at Z - 3.2,
        // so the far one is twice as far away in all eight directions.
        var (near, far) = (Face(1, 2), Tame(Outing.Summon(Stumpwarden, Hero.Object.Position)));
        near.Object.Position = Hero.Object.Position + Vector3.Transform(Vector3.UnitZ * 1.6f, Turn.ByYaw(yaw));
        far.Object.Position = Hero.Object.Position - Vector3.Transform(Vector3.UnitZ * 3.2f, Turn.ByYaw(yaw));
        Wait(2.5f);
        if (way is { } key)
            Devices.Of(key).IsPressed = true;
        // This swing is started on the module itself, without a key, so that the tap comes while
        // the hero is busy with the wrong creature. The lists are made 0.1 s later: a hit on the
        // far one after that fails the test.
        Hero.Module<PlayerMeleeWeaponCombatModule>().Attack(far);
        Wait(0.1f);
        var (struck, others) = (HitsOn(near), HitsOn(far));
        Host.Press(Key.Space);
        Host.Until(() => struck.Count > 0, limit: 0.3f);
        Assert.Empty(others);
    }

    /// <summary>Somebody else winds up at the end of his reach.</summary>
    [Fact]
    public void A_tap_does_not_carry_him_away_from_whom_he_touches()
    {
        var (near, far) = (Face(1, 1.1f), Tame(Outing.Summon(Stumpwarden, Hero.Object.Position)));
        Hero.At(0, 6);
        Wait(2.5f);
        // The hero was moved after Face had placed the creature, so both are set again around his
        // present place: one at 1.1, which he touches, the other at 3 behind him.
        near.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.1f;
        far.Object.Position = Hero.Object.Position - Vector3.UnitZ * 3;
        far.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Wait(0.1f);
        var (place, struck) = (Hero.Object.Position, HitsOn(near));
        Host.Press(Key.Space);
        Wait(0.25f);
        // The list takes hits from anybody, so the hitter's type has to show that it was the
        // hero's blade.
        Assert.Contains(struck, hit => hit.hitter is PlayerMeleeWeaponCombatModule);
        Assert.InRange(Vector3.Distance(place, Hero.Object.Position), 0, 0.5f);
    }

    /// <summary>Something is about to strike where the other one stands. He has just stepped out of it, and his heels may still be on its rim.</summary>
    /// <param name="range">Of the mark; 0 for none.</param>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, 2.5f)]
    [InlineData(1, 2.8f)]
    [InlineData(2, 0)]
    [InlineData(2, 2.5f)]
    [InlineData(2, 2.8f)]
    public void A_tap_carries_him_into_no_mark_and_strikes_from_before_it(int hero, float range)
    {
        // The mark is centred on the creature, 2.7 from the hero. With range 2.5 its rim lies 0.2
        // before him, with 2.8 it reaches 0.1 past him, and with 0 nothing is marked.
        var creature = Face(hero, 2.7f);
        Wait(2.5f);
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 2.7f;
        var (place, struck, farthest) = (Hero.Object.Position, HitsOn(creature), 0f);
        if (range > 0)
            Mark(creature.Object.Position, range);
        Host.Press(Key.Space);
        // The greatest distance within 0.3 s counts, not the last one, so a lunge into the mark
        // and back again would still be noticed.
        for (var end = Clock.Time + 0.3f; Clock.Time < end; Host.Step())
            farthest = Math.Max(farthest, Vector3.Distance(place, Hero.Object.Position));
        Assert.Contains(struck, hit => hit.hitter is PlayerMeleeWeaponCombatModule);
        // Without a mark he must really lunge, between 0.4 and 2. With one he may move 0.2 at
        // most, which is just the gap up to the rim of the 2.5 mark.
        Assert.InRange(farthest, range > 0 ? 0 : 0.4f, range > 0 ? 0.2f : 2);
    }

    /// <summary>A blow that he breaks off does not come. What its striker has thrown before does.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tap_into_a_wind_up_carries_him_to_whoever_strikes_but_not_into_his_bomb(bool hasThrown)
    {
        var creature = Face(1, 2.9f);
        Wait(2.5f);
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 2.9f;
        creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
        // The creature is passed as the striker, which ties this mark to the one whose blow the
        // tap is to break off. Its rim is 0.4 from the hero, as 2.9 - 2.5.
        if (hasThrown)
            Mark(creature.Object.Position, 2.5f, creature);
        Wait(0.2f);
        var (place, struck) = (Hero.Object.Position, HitsOn(creature));
        Host.Press(Key.Space);
        Wait(0.25f);
        Assert.Contains(struck, hit => hit.IsTimely);
        // The hero has to be carried more than 1 when only the blow threatens, and no more than 1
        // when the mark lies there as well. The blow is met in time in both cases.
        Assert.Equal(!hasThrown, Vector3.Distance(place, Hero.Object.Position) > 1);
    }

    /// <summary>The lunge threw him back into the danger that he had just left. Few hold the key until they tap.</summary>
    [Theory]
    [InlineData(Key.S, true, false)]
    [InlineData(Key.S, false, false)]
    [InlineData(Key.W, true, true)]
    public void A_tap_never_carries_him_back_from_where_the_player_leads_him(Key key, bool isHeld, bool isCarried)
    {
        var creature = Face(2, 2.7f);
        Wait(2.5f);
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 2.7f;
        var (place, struck) = (Hero.Object.Position, HitsOn(creature));
        Devices.Of(key).IsPressed = true;
        Wait(0.05f);
        // In the second case the key is let go here, 0.05 s before the tap, and must still count
        // as the way in which he is led.
        Devices.Of(key).IsPressed = isHeld;
        Wait(0.05f);
        Host.Press(Key.Space);
        Wait(0.3f);
        Assert.Contains(struck, hit => hit.hitter is PlayerMeleeWeaponCombatModule);
        // Only the way towards the creature is measured, along Z. A plain distance would also
        // count the steps that he walks away by himself while S is held.
        Assert.Equal(isCarried, Hero.Object.Position.Z > place.Z + 0.3f);
    }

    /// <summary>Two stand on his sides, the one whom he is not led to a little nearer.</summary>
    [Theory]
    [InlineData(Key.D, 1, false, true)]
    [InlineData(Key.A, 1, false, false)]
    [InlineData(null, 1, false, false)]
    [InlineData(null, 1, true, true)]
    public void A_tap_strikes_whom_the_player_leads_him_to_and_rather_nobody_who_strikes_back(Key? held, int hero, bool nearerStrikesBack, bool isFarther)
    {
        // The near one ends up at X - 2 and the far one at X + 2.2. The difference is small enough
        // for a held key, or an armed rebuff, to outweigh it.
        var near = Face(hero, 2);
        var far = Tame(Outing.Summon(Halberd, Hero.Object.Position + Vector3.UnitX * 2.2f));
        Wait(2.5f);
        (near.Object.Position, far.Object.Position) = (Hero.Object.Position - Vector3.UnitX * 2, Hero.Object.Position + Vector3.UnitX * 2.2f);
        near.Module<RebuffModule>().IsArmed = nearerStrikesBack;
        far.Module<RebuffModule>().IsArmed = false;
        if (held is { } key)
            Devices.Of(key).IsPressed = true;
        Wait(0.1f);
        // Nobody taps here: the target is chosen while the hero merely stands or walks, and 0.1 s
        // is enough for it to follow the key and the rebuff.
        Assert.Equal(isFarther ? far : near, Hero.Module<BladeInputModule>().Target);
    }

    /// <summary>The second of two quick taps was for the first creature, too.</summary>
    [Fact]
    public void A_tap_too_many_strikes_nobody_who_strikes_back()
    {
        // Both end up 1.6 away, one ahead and one at his side, so distance does not decide between
        // them.
        var (first, thorny) = (Face(1, 1.6f), Tame(Outing.Summon(Stumpwarden, Hero.Object.Position)));
        Wait(2.5f);
        (first.Object.Position, thorny.Object.Position) = (Hero.Object.Position + Vector3.UnitZ * 1.6f, Hero.Object.Position + Vector3.UnitX * 1.6f);
        thorny.Module<RebuffModule>().IsArmed = true;
        Wait(0.6f);
        Host.Press(Key.Space);
        Wait(0.3f);
        Kill(first);
        // The list begins after the first creature's death, so what the first tap did is left out
        // and only the second one is judged.
        var back = HitsOn(thorny);
        Host.Press(Key.Space);
        Wait(0.5f);
        Assert.Empty(back);
        // The thorny one is spared only for a while. About 1.8 s after the first tap he is the
        // target, as no other creature was summoned.
        Wait(1);
        Assert.Equal(thorny, Hero.Module<BladeInputModule>().Target);
    }

    /// <summary>He stands nearer, and the player leads the hero to him.</summary>
    [Fact]
    public void A_tap_strikes_no_captain_whose_guard_takes_every_blow_while_one_of_them_is_in_reach()
    {
        var waves = BeginFight(4, FightShape.Captain);
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Host.Until(() => waves.Guard.Count > 0 && Living.Exists(static one => one.LeadsTheRoom), limit: 5);
        Wait(1);
        Living.ForEach(static one => Tame(one));
        var (captain, guard, place) = (Living.Single(static one => one.LeadsTheRoom), waves.Guard[0], Hero.Object.Position);
        // This moves everybody out of the way, the captain too; the assignment after it brings him
        // and the one guard back, so it has to come second.
        foreach (var other in Living)
            other.Object.Position = place + Vector3.UnitZ * 9;
        (captain.Object.Position, guard.Object.Position) = (place + Vector3.UnitX * 1.5f, place - Vector3.UnitX * 2.4f);
        // The captain is at X + 1.5 and the guard at X - 2.4, so both distance and key speak for
        // the captain, and only his guard speaks against him.
        Devices.Of(Key.D).IsPressed = true;
        Host.Step(2);
        var (struck, wasted) = (HitsOn(guard), HitsOn(captain));
        Host.Press(Key.Space);
        Host.Until(() => struck.Count > 0, limit: 0.4f);
        Assert.Empty(wasted);
    }

    /// <summary>The first blow throws that one back, and somebody else stands nearer then. Only whose blow would meet the hero comes before.</summary>
    [Theory]
    [InlineData(null, false, true)]
    [InlineData(Key.W, false, true)]
    [InlineData(Key.W, true, true)]
    [InlineData(Key.S, false, false)]
    [InlineData(null, true, false)]
    public void The_next_tap_strikes_the_same_one_unless_the_player_leads_him_elsewhere(Key? held, bool otherWindsUp, bool isSame)
    {
        var (first, other) = (Face(1, 1.6f), Tame(Outing.Summon(Stumpwarden, Hero.Object.Position)));
        Wait(2.5f);
        first.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.6f;
        other.Object.Position = Hero.Object.Position - Vector3.UnitZ * 3;
        Host.Press(Key.Space);
        Wait(0.35f);
        // The places are swapped in rank: the one just struck is now 3 away and the other 1.4, on
        // the opposite side. W leads to the first, S to the other.
        first.Object.Position = Hero.Object.Position + Vector3.UnitZ * 3;
        other.Object.Position = Hero.Object.Position - Vector3.UnitZ * 1.4f;
        other.Module<MeleeWeaponCombatModule>().ChannellingTime = 0.5f; // for a heavy blow he would be told to strike first
        if (otherWindsUp)
            other.Module<MeleeWeaponCombatModule>().Attack(Hero);
        if (held is { } key)
            Devices.Of(key).IsPressed = true;
        Wait(0.1f);
        // The other one wins in two cases only: when S leads to him, or when he winds up and no
        // key is held. With W held, even his wind-up does not turn the hero.
        Assert.Equal(isSame ? first : other, Hero.Module<BladeInputModule>().Target);
    }

    /// <summary>Another one stands nearer, and the keys lead the hero to that one.</summary>
    [Fact]
    public void A_click_of_the_other_button_strikes_whoever_is_under_the_mouse()
    {
        var (near, far) = (Face(1, 2), Tame(Outing.Summon(Stumpwarden, Hero.Object.Position)));
        Wait(2.5f);
        (near.Object.Position, far.Object.Position) = (Hero.Object.Position - Vector3.UnitX * 1.5f, Hero.Object.Position + Vector3.UnitX * 2.5f);
        Wait(0.1f);
        // The mouse is set from the far one's final place, a unit above his feet, so this has to
        // follow the placing. The key A leads to the near one on the opposite side.
        Devices.MousePosition = Project(far.Object.Position + Vector3.UnitY);
        Devices.Of(Key.A).IsPressed = true;
        Wait(0.05f);
        var (struck, others) = (HitsOn(far), HitsOn(near));
        var button = Devices.Find("<Mouse>/rightButton")!;
        button.IsPressed = true;
        Wait(0.07f);
        button.IsPressed = false;
        Host.Until(() => struck.Count > 0, limit: 0.4f);
        Assert.Empty(others);
    }

    /// <summary>
    /// Lays a full circle on the floor. The factory's task is not awaited, so the callback fills in
    /// the mark when it is delivered, and shows it only after its values are set.
    /// </summary>
    private static void Mark(Vector3 place, float range, EnemyCharacter? striker = null) =>
        Get<TargetFactory>().CreateAreaTargetAsync(place, Quaternion.Identity, mark =>
        {
            (mark.Range, mark.Angle, mark.Remaining, mark.Striker) = (range, 360, 0.4f, striker);
            mark.Show();
        }, AimMarkers.Circle);
}
